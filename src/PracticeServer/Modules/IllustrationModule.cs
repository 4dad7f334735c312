namespace PracticeServer.Modules;

/// <summary>The handbook: every species that the player has owned.</summary>
sealed class IllustrationModule : Module
{
    public DataList pets(Player player) => new DataList { items = [.. Owned(player).Select(Entry)] };

    public void Own(Player player, int petId)
    {
        if (Owned(player).Add(petId))
            Server.Push(Entry(petId), player);
    }

    public bool Owns(Player player, int petId) => Owned(player).Contains(petId);

    static PetIllustrationNotify Entry(int petId) => new() { id = petId, status = PetIllustrationNotify.IllustrationStatus_Own };

    static HashSet<int> Owned(Player player) => player.Part(static () => new Handbook()).Species;

    sealed class Handbook
    {
        public readonly HashSet<int> Species = [];
    }
}
