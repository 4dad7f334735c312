namespace PracticeServer.Modules;

/// <content>What pets do in battles by themselves, and those who come along after one.</content>
sealed partial class PetModule
{
    /// <summary>Pets that a player has beaten in his last battle and may take along.</summary>
    [Passing]
    sealed class Admirers
    {
        public readonly List<(string Battle, int Species)> Waiting = [];
    }

    /// <summary>Pets and what they do without an order, "id:nature,id:nature".</summary>
    public void ai(Player player, string aiInfos)
    {
        var choices = aiInfos.Split(',').Select(static entry => entry.Split(':')).ToList();
        if (choices.Exists(choice => choice.Length != 2 || !int.TryParse(choice[1], out var nature) || Tables.Find<GameAi>(nature) is not { petAiable: true }))
            throw new Refusal("没有这种战术");
        var lineup = player.Record.lineupDto!;
        foreach (var choice in choices)
        {
            var (pet, nature) = (Find(player, choice[0]), int.Parse(choice[1], CultureInfo.InvariantCulture));
            pet.aiId = nature;
            if (lineup.first.Concat(lineup.bench).FirstOrDefault(place => place.petDto!.id == pet.id) is { } place)
                place.aiId = nature;
        }
    }

    /// <summary>Takes a beaten pet along that has offered it.</summary>
    public void surrender(Player player, string id, int petId)
    {
        var waiting = AdmirersOf(player).Waiting;
        if (!waiting.Contains((id, petId)))
            throw new Refusal("它已经走远了");
        Catch(player, petId, Tables.Find<Pet>(petId)!.pact);
        waiting.Remove((id, petId));
    }

    /// <summary>After that battle the pets wait for the player's answer.</summary>
    public void Offer(Player player, string battle, IEnumerable<int> species)
    {
        var waiting = AdmirersOf(player).Waiting;
        waiting.RemoveAll(pet => pet.Battle != battle);
        waiting.AddRange(species.Select(pet => (battle, pet)));
    }

    public bool HasRoom(Player player, int count = 1) => Cage(player).pets.Count + count <= Cage(player).capability;

    /// <summary>Makes a pact with a wild pet.</summary>
    public PetDto Catch(Player player, int petId, int pact)
    {
        if (!HasRoom(player))
            throw new Refusal("妖笼已满");
        SpendPact(player, pact);
        return Give(player, petId, Trace.Catch);
    }

    public void SpendPact(Player player, int pact) => Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_PACT, pact, Trace.Catch);

    public int CountOf(Player player, int petId) => Cage(player).pets.Count(pet => pet.petId == petId);

    static Admirers AdmirersOf(Player player) => player.Part(() => new Admirers());
}
