namespace Game.Model;

/// <content>The lists that screens show, each the caller's own.</content>
public sealed partial class PetCageModel
{
    const int Positive = 1;
    const int Negative = 2;

    public List<PetDto> getPets() => Sorted(_ => true);

    public List<PetDto> getPetsWithoutGod() => Sorted(pet => pet.variety != Pet.VarietyType_God);

    /// <summary>The pets that can still gain a level or a stage.</summary>
    public List<PetDto> getGodsWithoutMaxLv()
    {
        var stages = DataCache.getArrayByClsWithoutSort<PetLevel>()?.Count ?? 0;
        return Sorted(pet => DataCache.getDtoByCls<PetLevel>(pet.level) is { } stage && (pet.level <= stages || pet.grade < stage.maxGrade));
    }

    /// <summary>The pets that another one may use up.</summary>
    /// <param name="isGod">Only gods, in place of only others, when it is to advance.</param>
    /// <param name="isAdvance">Only pets of its own stage.</param>
    public List<PetDto> getMaterialPets(PetDto withoutPet, bool isGod, bool isAdvance) => MaterialPets(withoutPet, isGod, isAdvance, isInLine: false);

    /// <summary>Those that it could use up if they weren't in the line-up.</summary>
    /// <inheritdoc cref="getMaterialPets"/>
    public List<PetDto> GetMaterialPetsInLine(PetDto withoutPet, bool isGod, bool isAdvance) => MaterialPets(withoutPet, isGod, isAdvance, isInLine: true);

    List<PetDto> MaterialPets(PetDto withoutPet, bool isGod, bool isAdvance, bool isInLine)
    {
        var variety = isGod ? Pet.VarietyType_God : Pet.VarietyType_Ghost;
        var stage = isGod ? withoutPet.cultivationId : withoutPet.level;
        return [.. Where(pet => pet.id != withoutPet.id
            && PlayerModel.Instance.isPetInBattleLine(pet.id) == isInLine
            && (!isAdvance || pet.pet?.variety == variety && Stage(pet) == stage)).OrderBy(MaterialKey)];
    }

    /// <summary>The pets outside the line-up, in no order.</summary>
    public List<PetDto> getOffLinePets() => Where(pet => !PlayerModel.Instance.isPetInBattleLine(pet.id));

    /// <summary>In no order. Pets of mixed nature are among them. Nothing in this client lists these or their opposites.</summary>
    public List<PetDto> getPositivePets() => Where(pet => pet.nature != Negative);

    /// <inheritdoc cref="getPositivePets"/>
    public List<PetDto> getNegativePets() => Where(pet => pet.nature != Positive);

    /// <summary>The pets of positive nature that are good enough to be mixed. Whoever fights comes last: a mix uses him up.</summary>
    public List<PetDto> getMixPositivePets() => [.. Sorted(pet => pet.nature != Negative && CanMix(pet)).OrderBy(Place)];

    /// <inheritdoc cref="getMixPositivePets"/>
    public List<PetDto> getMixNegativePets() => [.. Sorted(pet => pet.nature != Positive && CanMix(pet)).OrderBy(Place)];

    /// <summary>The level from which on pets can be mixed. It follows their master.</summary>
    public static int LeastGradeToMix => Math.Max(
        GameRules.GetStaticConfigValue(QVStaticConfigs.PET_COMPOSE_PET_GRADE_LIMIT, 0),
        PlayerModel.Instance.GetPlayerGrade() - GameRules.GetStaticConfigValue(QVStaticConfigs.PET_COMPOSE_PET_GRADE_SPACE, 0));

    static bool CanMix(PetDto pet) =>
        pet.grade >= LeastGradeToMix
        && pet.pet is { materialValue: not 0 }
        && pet.variety != Pet.VarietyType_God;

    /// <summary>The order of all lists: those who fight, those on the bench, then gods before others, the strongest first.</summary>
    static (int, bool, int, int, int) StandardKey(PetDto pet) => (-Place(pet), !IsGod(pet), -pet.grade, -Stage(pet), pet.petId);

    /// <summary>The order in which pets are offered as material: the least loss first.</summary>
    static (int, bool, int, int, int) MaterialKey(PetDto pet) => (Place(pet), IsGod(pet), Stage(pet), pet.grade, -pet.petId);

    static int Place(PetDto pet) => PlayerModel.Instance.isPetInBattleLineFirst(pet.id) ? 2
        : PlayerModel.Instance.isPetInBattleLineBench(pet.id) ? 1
        : 0;

    static bool IsGod(PetDto pet) => pet.variety != Pet.VarietyType_Ghost;

    /// <summary>How far it has advanced: a god by its realm, any other pet by its tier.</summary>
    public static int Stage(PetDto pet) => IsGod(pet) ? pet.cultivationId : pet.level;

    List<PetDto> Where(Func<PetDto, bool> wanted) => [.. _petMaps.Values.Where(wanted)];

    /// <summary>Equal ones, of which a player may have dozens, stay in the order of the cage.</summary>
    List<PetDto> Sorted(Func<PetDto, bool> wanted) => [.. Where(wanted).OrderBy(StandardKey)];
}
