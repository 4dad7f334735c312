namespace PracticeServer.Modules;

/// <summary>The handbook: every species that the player has met or owned.</summary>
sealed class IllustrationModule : Module
{
    public DataList pets(Player player) => new DataList { items = [.. Of(player).Species.Union(Of(player).Met).Select(petId => Entry(player, petId))] };

    public void Own(Player player, int petId)
    {
        if (Of(player).Species.Add(petId))
            Server.Push(Entry(player, petId), player);
    }

    /// <summary>One has stood against him. The handbook leaves out whom nobody can own.</summary>
    public void Meet(Player player, int petId)
    {
        if (Tables.Find<Pet>(petId) is { guideOrder: not 0 } && Of(player).Met.Add(petId) && !Owns(player, petId))
            Server.Push(Entry(player, petId), player);
    }

    public bool Owns(Player player, int petId) => Of(player).Species.Contains(petId);

    PetIllustrationNotify Entry(Player player, int petId) => new()
    {
        id = petId,
        status = Owns(player, petId) ? PetIllustrationNotify.IllustrationStatus_Own : PetIllustrationNotify.IllustrationStatus_Meet,
    };

    static Handbook Of(Player player) => player.Part(static () => new Handbook());

    sealed class Handbook
    {
        /// <summary>Those that he has owned.</summary>
        public readonly HashSet<int> Species = [];

        public readonly HashSet<int> Met = [];
    }
}
