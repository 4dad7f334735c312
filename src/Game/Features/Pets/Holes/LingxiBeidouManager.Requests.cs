using Game.Model;
using Game.Net;

namespace Game.Features.Pets;

/// <content>What the player does with the holes, one thing at a time.</content>
public sealed partial class LingxiBeidouManager
{
    /// <summary>What pets are to gain, by hole, until the server agrees.</summary>
    readonly Dictionary<int, GrowthingData> mGrowthingDict = [];

    /// <summary>A pet that grows under a hole.</summary>
    public readonly record struct GrowthingData(int id, string petId, long exp, int intimacy);

    /// <param name="onFinish">Runs however the request ends.</param>
    public void RequestOpenPetGrowthHole(int holeId, Action onSuccess, Action onFinish) => ServiceRequestAction.requestServer(
        PetService.openPetGrowthHole(holeId), "open pet growth hole", _ =>
        {
            RecordOf(holeId).lastCdTimes = 0;
            onSuccess();
            CheckHasHolesThatFull();
        }, ended: onFinish, refused: TipManager.ShowError);

    /// <summary>Lets a pet grow; its gain has been added before.</summary>
    /// <inheritdoc cref="RequestOpenPetGrowthHole"/>
    public void RequestUsePetGrowthHole(string playerPetId, int holeId, int toolId, Action onSuccess, Action onFinish)
    {
        var grade = PetCageModel.Instance.GetPetDto(playerPetId)?.grade;
        ServiceRequestAction.requestServer(PetService.petGrowth(playerPetId, holeId, toolId), "use pet growth hole", hole =>
        {
            RecordOf(holeId).lastCdTimes = hole.lastCdTimes;
            StartCoolDown(holeId, hole.lastCdTimes - SystemTimeManager.time);
            HandlePetExpAfterGrowthFinished(holeId, grade);
            onSuccess();
            CheckHasHolesThatFull();
        }, ended: () =>
        {
            RemoveGrowthingData(holeId);
            onFinish();
        }, refused: TipManager.ShowError);
    }

    /// <summary>Fills a hole at once.</summary>
    /// <inheritdoc cref="RequestOpenPetGrowthHole"/>
    public void RequestResetPetGrowthHole(int holeId, Action onSuccess, Action onFinish) => ServiceRequestAction.requestServer(
        PetService.resetPetGrowthHole(holeId), "reset pet growth hole", _ =>
        {
            if (!mPlayerPetGrowthDict.ContainsKey(holeId))
                Log.Warning($"The player has no hole {holeId} that the server has filled");
            RecordOf(holeId).lastCdTimes = 0;
            CoolDowns.ResetCoolDownTime(GetKey(holeId), 0);
            onSuccess();
            SetGuildAndTipMark(true);
        }, ended: onFinish, refused: TipManager.ShowError);

    /// <summary>A hole has one pet at a time; what is there stays.</summary>
    public void AddGrowthingData(int holeId, string petId, long exp, int intimacy) => mGrowthingDict.TryAdd(holeId, new(holeId, petId, exp, intimacy));

    public void RemoveGrowthingData(int holeId) => mGrowthingDict.Remove(holeId);

    /// <summary>A new level comes with the server's own push, perhaps before the answer.</summary>
    void HandlePetExpAfterGrowthFinished(int holeId, int? gradeBefore)
    {
        if (!mGrowthingDict.TryGetValue(holeId, out var growth) || PetCageModel.Instance.GetPetDto(growth.petId) is not { } pet)
            return;
        PetExperience.GetPetToLevelByExpPoint(pet, growth.exp, out var grade, out _, out _, out var points, out _);
        if (grade == pet.grade && grade == gradeBefore)
            pet.exp = points;
        pet.intimate = PetExperience.ChangeIntimacy(pet.intimate, growth.intimacy);
    }

    /// <summary>The record of a hole that is open.</summary>
    PlayerPetGrowthDto RecordOf(int holeId)
    {
        if (!mPlayerPetGrowthDict.TryGetValue(holeId, out var hole))
            mPlayerPetGrowthDict.Add(holeId, hole = new() { holeId = holeId });
        hole.hasOpen = true;
        return hole;
    }
}
