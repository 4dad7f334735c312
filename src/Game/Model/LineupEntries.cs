namespace Game.Model;

/// <summary>
/// An entry of a line-up only names a pet: what is known of it stands in the cage, whose record changes with every push. Until
/// the cage has come, the entry's own record serves.
/// </summary>
public static class LineupEntries
{
    /// <summary>What a line has room for: a big pet, a middle and a small one, or three small ones.</summary>
    public const int Room = 3;

    extension(LineupPetDto entry)
    {
        public PetDto? Pet => PetCageModel.Instance.Latest(entry.petDto);

        /// <summary>How much of a line's room it takes.</summary>
        public int Volume => entry.Pet?.pet?.population ?? 1;

        /// <summary>How the pet fights when it chooses for itself.</summary>
        public int Ai => entry.petDto is { } named && PetCageModel.Instance.GetPetDto(named.id) is { } pet ? pet.aiId : entry.aiId;
    }
}
