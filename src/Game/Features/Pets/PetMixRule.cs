namespace Game.Features.Pets;

/// <summary>Makes the records of pets that nobody has yet, to show them as if somebody had.</summary>
public static partial class PetMixRule
{
    /// <summary>A pet of a species as it is when it has just been won.</summary>
    public static PetDto createPetDto(Pet pet) => new()
    {
        petId = pet.id,
        pet = pet,
        level = pet.level,
        name = pet.name,
        raceId = pet.raceId,
        nature = pet.nature,
        grade = 1,
        intimate = -1,
        variety = pet.variety,
        cultivationId = pet.initCultivationId,
    };
}
