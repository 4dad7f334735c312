using Game.Model;

namespace Game.Features.Pets;

/// <content>
/// Foretells what two pets can become together. The server decides; the player sees what it will choose from, and makes his
/// own choice among that.
/// </content>
public static partial class PetMixRule
{
    const int MostDegree = 99;

    /// <summary>Of the last pair whose own result the tables name; valid while <see cref="Special"/> is.</summary>
    public static int ComposePetId => Last.PetId;

    public static int ComposeMaterialId => Last.MaterialId;

    public static int ComposeMaterialNum => Last.MaterialNum;

    /// <summary>The tables name a result for the last pair.</summary>
    public static bool Special => Last.IsSpecial;

    static Memory Last => Lifetime.Get<Memory>();

    /// <summary>A species as it would come out of the last pair, at its very best.</summary>
    public static PetDto createPetDto(Pet pet, int degree)
    {
        var dto = createPetDto(pet);
        (dto.grade, dto.degree) = (getResultPetGrade(pet), degree);
        dto.initPower = pet.maxPower;
        dto.initIntelligence = pet.maxIntelligence;
        dto.initAgility = pet.maxAgility;
        (dto.initSpirit, dto.initEndurance) = (pet.maxSpirit, pet.maxEndurance);
        return dto;
    }

    /// <summary>The tables name a result for these two.</summary>
    public static bool IsSpecial(PetDto positive, PetDto negative) => PairOf(positive, negative) is not null || RacePairOf(positive, negative) is not null;

    /// <summary>Something comes of these two.</summary>
    public static bool GoTogether(PetDto positive, PetDto negative) =>
        positive.pet is not null && negative.pet is not null && (PairOf(positive, negative)?.resultPet is not null || petGeneralRaceCompose(positive, negative).Count > 0);

    /// <returns>At most three pets; none when the two don't go together.</returns>
    public static List<PetDto> mix(PetDto positiveDto, PetDto negativeDto)
    {
        Last.DegreeChange = GameRules.GetStaticConfigValue(QVStaticConfigs.PET_COMPASE_DEGREE_FACTOR_X, Last.DegreeChange);
        SetExps(positiveDto, negativeDto);
        Last.IsSpecial = false;
        if (positiveDto.pet is null || negativeDto.pet is null)
            return [];
        if (petSpecialPetCompose(positiveDto, negativeDto) is { } ofPair)
            return [ofPair];
        var special = petSpecialRaceCompose(positiveDto, negativeDto);
        var results = petGeneralRaceCompose(positiveDto, negativeDto);
        if (special is not null && results.FindIndex(pet => pet.raceId == special.raceId) is >= 0 and var place)
            results[place] = special;
        return results;
    }

    /// <summary>The level that the experience of the last pair is enough for.</summary>
    public static int getResultPetGrade(Pet resultPet)
    {
        var (more, less) = (Math.Max(Last.PositiveExp, Last.NegativeExp), Math.Min(Last.PositiveExp, Last.NegativeExp));
        var exp = more + (long)(GameRules.getBaseFactor(QVStaticConfigs.PET_COMEPOSE_PET_EXP_FACTOR, 0) * less);
        var grade = 0;
        foreach (var row in DataCache.getArrayByCls<PetGrade>() ?? [])
        {
            grade++;
            var need = NeedOf(row, resultPet);
            exp -= need;
            if (need == 0 || exp < 0)
                break;
        }
        return Math.Min(grade, Math.Min(
            (int)GameRules.getBaseFactor(QVStaticConfigs.PET_OPEN_MAX_GRADE, 0),
            PlayerModel.Instance.GetPlayerGrade() + (int)GameRules.getBaseFactor(QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE, 0)));
    }

    /// <summary>All experience that the two have ever got.</summary>
    static void SetExps(PetDto positive, PetDto negative)
    {
        var rows = DataCache.getArrayByCls<PetGrade>() ?? [];
        var isCounted = Math.Max(positive.grade, negative.grade) <= rows.Count;
        (Last.PositiveExp, Last.NegativeExp) = (Total(positive), Total(negative));

        long Total(PetDto pet) => rows.Take(pet.grade - 1).Sum(row => NeedOf(row, pet.pet)) + (isCounted ? pet.exp : 0);
    }

    static long NeedOf(PetGrade row, Pet? pet) => row.needExp.ElementAtOrDefault((pet?.population ?? 1) - 1);

    static PetDto? petSpecialPetCompose(PetDto positive, PetDto negative) =>
        PairOf(positive, negative) is { resultPet: { } result } pair
            ? Remember(result, Math.Min(positive.degree, negative.degree), pair.composeMaterialId, pair.composeMaterialNum)
            : null;

    static PetDto? petSpecialRaceCompose(PetDto positive, PetDto negative) =>
        RacePairOf(positive, negative) is { resultPet: { } result } pair
            ? Remember(result, result.degree, pair.composeMaterialId, pair.composeMaterialNum)
            : null;

    static PetSpecialPetCompose? PairOf(PetDto positive, PetDto negative) =>
        DataCache.getArrayByCls<PetSpecialPetCompose>()?.Find(row => IsOneOf(row.petId1, positive, negative) && IsOneOf(row.petId2, positive, negative));

    static PetSpecialRaceCompose? RacePairOf(PetDto positive, PetDto negative) =>
        DataCache.getArrayByCls<PetSpecialRaceCompose>()?.Find(row => Meets(positive, negative, row) || Meets(negative, positive, row));

    static bool IsOneOf(int petId, PetDto positive, PetDto negative) => petId == positive.petId || petId == negative.petId;

    static bool Meets(PetDto pet, PetDto other, PetSpecialRaceCompose row) => row.petId == pet.petId && row.raceId == other.raceId;

    static PetDto Remember(Pet result, int degree, int material, int count)
    {
        Last.IsSpecial = true;
        Last.PetId = result.id;
        Last.MaterialId = material;
        Last.MaterialNum = count;
        return createPetDto(result, Math.Max(0, degree));
    }

    sealed class Memory : IPlayerState
    {
        public int DegreeChange = 15;
        public int PetId, MaterialId, MaterialNum;
        public bool IsSpecial;
        public long PositiveExp, NegativeExp;
    }
}
