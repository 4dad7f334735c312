using System.Numerics;
using Game.App;

namespace Game.Model;

/// <summary>The pets that walk beside the players of the scene, one for each player.</summary>
public sealed class PetFollowModel : IPlayerState
{
    readonly Dictionary<string, PetFollowInfo> _followers = [];

    public static PetFollowModel Instance => Lifetime.Get<PetFollowModel>();

    /// <summary>The pet chosen in the cage and not yet sent; null for none.</summary>
    public string? CurFollowPetId { get; set; }

    /// <summary>A player of the scene goes into a battle.</summary>
    public event Action<string>? OnBattleGameStart;

    public event Action<string>? OnBattleGameFinish;

    static WorldModel? Scene => WorldManager.Instance.worldModel;

    static bool IsAllowedHere => SystemSetting.ShowFollowPet && Scene?.sceneDto is not (BossActivitySceneDto or GuildBattleSceneDto);

    public void CheckBattleGameStart(string playerId) => OnBattleGameStart?.Invoke(playerId);

    public void CheckBattleGameFinish(string playerId) => OnBattleGameFinish?.Invoke(playerId);

    /// <summary>Gives a player the pet he wants, where pets may follow.</summary>
    public void InitFollowPet(string playerId, int petId)
    {
        if (WorldManager.Instance.worldView?.GetPlayerObject(playerId) is not { } owner
            || owner.Get<PlayerView>() is not { heroModelObject: not null }
            || DataCache.getDtoByCls<Pet>(petId) is not { } pet
            || !IsAllowedHere
            || Scene?.GetSimpleQVPlayerDto(playerId) is { } player && RidesOutOfReach(player)
            || Find(playerId)?.Pet == pet)
            return;
        RemoveFollowPet(playerId);
        var holder = new SceneObject($"{playerId} FollowPet: {petId}", owner.Parent) { Active = false };
        _followers[playerId] = (PetFollowInfo)holder.Add(new PetFollowInfo { Owner = owner, Pet = pet });
        holder.Active = WorldView.ShowOtherPlayer;
    }

    public void RemoveFollowPet(string playerId)
    {
        if (_followers.Remove(playerId, out var follower) && follower.IsAlive())
            follower.Leave();
    }

    /// <summary>A player has come into view.</summary>
    public void InitAllFollowWhenGameStart(SimpleQVPlayerDto dto)
    {
        if (dto.followPetId < 1)
            RemoveFollowPet(dto.id);
        else
            InitFollowPet(dto.id, dto.followPetId);
    }

    /// <summary>Another pet follows a player from now on, or none.</summary>
    public void SetShowOrHidePetFollow(PetFollowNotify notify)
    {
        if (notify.pet is null)
            RemoveFollowPet(notify.playerId);
        else
            InitFollowPet(notify.playerId, notify.petId);
    }

    /// <summary>Writes the pet that follows a player into his record of the scene.</summary>
    public void SetPlayerFollowPetId(string playerId, int petId)
    {
        if (Scene?.GetSimpleQVPlayerDto(playerId) is { } player)
            (player.followPetId, player.followPet) = (petId, DataCache.getDtoByCls<Pet>(petId));
    }

    /// <summary>Follows the settings, and the dialogue that hides all but the hero.</summary>
    public void CheckShowOrHideAllFollowPet()
    {
        foreach (var follower in _followers.Values)
            if (follower.IsAlive())
                follower.Node.Active = WorldView.ShowOtherPlayer;
        if (WorldView.ShowOtherPlayer)
            ShowOrHideAllFollowPet(SystemSetting.ShowFollowPet);
    }

    public void ShowOrHideAllFollowPet(bool b)
    {
        if (b)
            foreach (var player in Scene?.sceneDto?.playerDtos ?? [])
                InitFollowPet(player.id, player.followPetId);
        else
            foreach (var playerId in _followers.Keys.ToList())
                RemoveFollowPet(playerId);
    }

    /// <summary>The world has put a player somewhere else; his pet comes along.</summary>
    public void ResetFolloPetPosition(Vector3 playerV3, string playerId) => Find(playerId)?.MoveTo(playerV3);

    /// <summary>A pet is expected beside a player, so the scene is not complete without it.</summary>
    public bool ShouldWaitFollowPetVisual(SimpleQVPlayerDto dto) => dto.followPet is not null && IsAllowedHere && !RidesOutOfReach(dto);

    public bool IsFollowPetVisualReady(string playerId) => Find(playerId) is { IsReady: true };

    /// <summary>Tells the server which pet the player has chosen.</summary>
    /// <param name="removePetFollow">No choice means that none is to follow.</param>
    public void SetFolloDataToServies(bool removePetFollow)
    {
        if (CurFollowPetId is { } chosen)
        {
            if (chosen != PetCageModel.Instance.GetPetCageDto()?.followPetId)
                ServiceRequestAction.requestServer(
                    PetService.follow(chosen), I18nMessagesManager.gettext("设置跟随宠物中"), _ => OnChosen(chosen), refused: TipManager.ShowError);
        }
        else if (removePetFollow)
            ServiceRequestAction.requestServer(PetService.unFollow(), I18nMessagesManager.gettext("取消宠物跟随"), _ => Follow("", 0), refused: TipManager.ShowError);
    }

    /// <summary>A pet has left the cage, and with it the player's side.</summary>
    public void Lose(string petId)
    {
        if (CurFollowPetId == petId)
            CurFollowPetId = null;
        if (PetCageModel.Instance.GetPetCageDto()?.followPetId == petId)
            Follow("", 0);
    }

    /// <summary>A rider's pet stays away, but the player always sees his own.</summary>
    static bool RidesOutOfReach(SimpleQVPlayerDto player) =>
        player.mountDto is { ridingPetId: not 0 } && player.id != PlayerModel.Instance.GetPlayerId();

    PetFollowInfo? Find(string playerId) => _followers.GetValueOrDefault(playerId) is { } follower && follower.IsAlive() ? follower : null;

    void OnChosen(string chosen)
    {
        if ((PetCageModel.Instance.GetPetDto(chosen) ?? PetCageModel.Instance.CurrPet) is { } pet)
            Follow(pet.id, pet.petId);
        CurFollowPetId = null;
    }

    void Follow(string id, int petId)
    {
        var playerId = PlayerModel.Instance.GetPlayerId();
        if (PetCageModel.Instance.GetPetCageDto() is { } cage)
            cage.followPetId = id;
        SetPlayerFollowPetId(playerId, petId);
        if (petId == 0)
            RemoveFollowPet(playerId);
        else
            InitFollowPet(playerId, petId);
    }
}
