using Game.Net;

namespace Game.Model;

/// <summary>The player has got new pets; some ways to get them deserve a show.</summary>
sealed class PetAddNotifyListener : PushListener<PetAddNotify>
{
    /// <summary>Mixing changes pets, and so its child is not counted.</summary>
    const int Mixed = 303;

    protected override void process(PetAddNotify record)
    {
        if (record.traceTypeId is 104 or 107 or 4402)
        {
            if (record.pets is [{ pet: not null } first, ..])
                PetCageModel.Instance.TellPetWon(first);
        }
        else if (record.traceTypeId != Mixed)
            record.pets.ForEach(pet => Count(pet, record.traceType));
        PetCageModel.Instance.addPet(record.pets);
        record.lineupPets.ForEach(PlayerModel.Instance.addLineupPet);
    }

    static void Count(PetDto pet, TraceType? way) => UmengAnalyticsHelper.onEvent(
        $"{I18nMessagesManager.gettext("妖灵获得")} {I18nMessagesManager.gettext(way?.name ?? "未知途径")} {pet.pet?.name}_{pet.pet?.level}");
}
