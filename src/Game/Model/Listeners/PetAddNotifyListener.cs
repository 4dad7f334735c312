using Game.Net;

namespace Game.Model;

/// <summary>The player has got new pets; some ways to get them deserve a show.</summary>
sealed class PetAddNotifyListener : PushListener<PetAddNotify>
{
    protected override void process(PetAddNotify record)
    {
        if (record is { traceTypeId: 104 or 107 or 4402, pets: [{ pet: { } first }, ..] })
            PetCageModel.Instance.TellPetWon(first);
        PetCageModel.Instance.addPet(record.pets);
        record.lineupPets.ForEach(PlayerModel.Instance.addLineupPet);
    }
}
