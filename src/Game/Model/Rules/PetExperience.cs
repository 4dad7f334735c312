namespace Game.Model;

/// <summary>How pets gain experience and levels, reckoned before the server says so.</summary>
public static class PetExperience
{
    const int NoLimit = 1000;

    /// <summary>Levels that a pet may be above its master.</summary>
    public static int Lead => GameRules.GetStaticConfigValue(QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE, 5);

    public static void UpdatePetDtoInfo(PetDto petDto, SimplePetDto updatePetDto) => Grow(petDto,
        updatePetDto.petGrade, updatePetDto.grade, updatePetDto.exp, updatePetDto.power, updatePetDto.agility,
        updatePetDto.intelligence, updatePetDto.endurance, updatePetDto.spirit, updatePetDto.bpDto);

    public static void UpdatePetDtoInfoWithShortPet(PetDto petDto, ShortPetDto updatePetDto) => Grow(petDto,
        updatePetDto.petGrade, updatePetDto.grade, updatePetDto.exp, updatePetDto.power, updatePetDto.agility,
        updatePetDto.intelligence, updatePetDto.endurance, updatePetDto.spirit, updatePetDto.bpDto);

    /// <summary>Gives a pet experience as long as it stays at its level; the server announces a new one.</summary>
    public static void AddPetExp(PetDto? petDto, int addExp)
    {
        if (petDto is not null && petDto.exp + addExp < GetPetNeedExp(petDto, petDto.grade))
            petDto.exp += addExp;
    }

    /// <summary>All the experience that has made a pet what it is; 0 when a level is unknown.</summary>
    public static long GetPetTotalExp(PetDto petDto)
    {
        var total = petDto.exp;
        for (var grade = 1; grade < petDto.grade; grade++)
        {
            if (GetPetNeedExp(petDto, grade) is not { } need)
            {
                Log.Error($"Grade {grade} is not exist in the PetGrade table");
                return 0;
            }
            total += need;
        }
        return total;
    }

    /// <summary>The level that more experience lifts a pet to. What just fills the bar leaves it full.</summary>
    public static int GetPetToLevelByExp(PetDto? petDto, long toGrowExp, out long curExp, out long maxExp)
    {
        curExp = maxExp = 0;
        if (petDto is null || toGrowExp < 1)
            return 0;
        curExp = petDto.exp + toGrowExp;
        var grade = petDto.grade;
        while (GetPetNeedExp(petDto, grade) is { } need)
        {
            maxExp = need;
            if (curExp <= need || GetPetNeedExp(petDto, grade + 1) is null)
                break;
            curExp -= need;
            grade++;
        }
        return grade;
    }

    /// <summary>What a pet makes of points fed to it.</summary>
    /// <param name="remainPoints">Not eaten.</param>
    /// <param name="actualCurPoints">On the way to the next level, of <paramref name="actualMaxPoints"/>.</param>
    /// <returns>0 when it eats all, -1 at the last level, -2 when it has to advance or its master to grow first.</returns>
    public static int GetPetToLevelByExpPoint(
        PetDto petDto, long totalPoints, out int grade, out long remainPoints, out long actualPoints, out long actualCurPoints, out long actualMaxPoints)
    {
        grade = petDto.grade;
        remainPoints = actualPoints = totalPoints;
        actualCurPoints = actualMaxPoints = 0;
        // Who is above it already, as a child of strong parents may be, fills his bar.
        var highest = Math.Max(grade, GetHighestGrade(petDto));
        for (var held = petDto.exp; ; held = 0)
        {
            if (grade > highest)
            {
                // One point short of the level that it may not reach.
                grade--;
                actualCurPoints = actualMaxPoints - 1;
                actualPoints = totalPoints - ++remainPoints;
                return -2;
            }
            if (GetPetNeedExp(petDto, grade) is not (> 0 and var need))
            {
                actualCurPoints = actualMaxPoints = 0;
                actualPoints = totalPoints - remainPoints;
                return -1;
            }
            actualMaxPoints = need;
            remainPoints += held - need;
            if (remainPoints < 0)
            {
                actualCurPoints = remainPoints + need;
                remainPoints = 0;
                return 0;
            }
            grade++;
        }
    }

    /// <summary>The highest level that a pet can reach at its stage.</summary>
    public static int GetPetLevelLimit(PetDto petDto)
    {
        var own = petDto.pet?.variety switch
        {
            Pet.VarietyType_God => petDto.cultivation?.maxGrade,
            Pet.VarietyType_Ghost => DataCache.getDtoByCls<PetLevel>(petDto.level)?.maxGrade,
            _ => null,
        };
        return Math.Min(Math.Min(own ?? NoLimit, NoLimit), GameRules.GetStaticConfigValue(QVStaticConfigs.PET_OPEN_MAX_GRADE, NoLimit));
    }

    /// <summary>The experience that a pet can still take: its bar is full then, at the highest level that its stage and its master allow.</summary>
    public static long GetPetRoom(PetDto petDto)
    {
        var (room, highest) = (-petDto.exp, GetHighestGrade(petDto));
        for (var grade = petDto.grade; GetPetNeedExp(petDto, grade) is > 0 and var need; grade++)
        {
            room += need;
            if (grade >= highest)
            {
                room--;
                break;
            }
        }
        return Math.Max(0, room);
    }

    /// <summary>What keeps a pet from growing any further, for the player to read.</summary>
    public static string GetPetLimitReason(PetDto petDto) => I18nMessagesManager.gettext(
        GetPetNeedExp(petDto, petDto.grade) is not > 0 ? "妖灵已经满级"
        : IsStageInTheWay(petDto) ? "妖灵已达等级上限，请先进阶"
        : "妖灵等级太高，请先提升人物等级");

    /// <summary>The pet has to advance before its master's level holds it back.</summary>
    public static bool IsStageInTheWay(PetDto petDto) => GetPetLevelLimit(petDto) <= PlayerModel.Instance.GetPlayerGrade() + Lead;

    static int GetHighestGrade(PetDto petDto) => Math.Min(GetPetLevelLimit(petDto), PlayerModel.Instance.GetPlayerGrade() + Lead);

    public static bool IsPlayerAndPetGradeLimit(int petGrade) => petGrade >= PlayerModel.Instance.GetPlayerGrade() + Lead;

    /// <summary>Takes the pets at the last level out of a list.</summary>
    public static void BreakThePetsWhichMaxLevel(List<PetDto>? pets) => pets?.RemoveAll(pet => pet.petGrade is { needExp: [0, ..] });

    /// <summary>How much a pet likes its master after a gift.</summary>
    public static int ChangeIntimacy(int current, int value)
    {
        if (GameRules.GetStaticConfigValue(QVStaticConfigs.PET_INTIMATE_LIMIT, -1) is >= 0 and var limit)
            return Math.Min(limit, current + value);
        Log.Error("QVStaticConfigs.PET_INTIMATE_LIMIT is not exist in static config");
        return current;
    }

    /// <summary>A pet of that level can wear something there.</summary>
    public static bool JudgeEquipmentIsOpenByPetGrade(int petGrade, int equipmentPartType) =>
        DataCache.getDtoByCls<PetGrade>(petGrade)?.openEquipmentPart.Contains(equipmentPartType) is true;

    public static int GetPetNeedGradeByEquipmentPart(int part) => DataCache.getDtoByCls<PetPartOpenGrade>(part)?.openGrade ?? 0;

    static void Grow(PetDto pet, PetGrade? row, int grade, long exp, int power, int agility, int intelligence, int endurance, int spirit, BattlePropertiesDto? bpDto)
    {
        pet.petGrade = row;
        pet.grade = grade;
        pet.exp = exp;
        pet.bpDto = bpDto;
        pet.power = power;
        pet.agility = agility;
        pet.intelligence = intelligence;
        pet.endurance = endurance;
        pet.spirit = spirit;
        if (row is not null && pet.pet is { population: >= 1 } species && species.population <= row.skillPoint.Count)
            pet.skillPoint = row.skillPoint[species.population - 1];
    }

    /// <summary>The experience from one level to the next, by the pet's size; 0 at the last level, null beyond it.</summary>
    public static long? GetPetNeedExp(PetDto pet, int grade)
    {
        if (DataCache.getDtoByCls<PetGrade>(grade) is not { } row)
            return null;
        var place = (pet.pet?.population ?? 0) - 1;
        return place >= 0 && place < row.needExp.Count ? row.needExp[place] : 0;
    }
}
