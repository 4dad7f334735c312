namespace Game.Features.Pets;

/// <summary>One of the three places of a line: a pet, an empty box, or room that a larger pet beside it takes.</summary>
public record struct PetLineupElement(int position)
{
    public const int Status_Normal = 0;
    public const int Status_Empty = -1;
    public const int Status_CanNotBePlaced = -2;

    public int status = Status_Empty;

    /// <summary>The boxes that it takes.</summary>
    public int volume = 0;

    public string? petId = null;

    public static PetLineupElement Covered => new(-1) { status = Status_CanNotBePlaced };

    public static PetLineupElement Empty => new(-1) { volume = 1 };

    public readonly bool HoldsPet => status == Status_Normal;

    public static PetLineupElement Of(string petId, int population) => new(-1) { status = Status_Normal, volume = population, petId = petId };
}
