/*
 * Builds a PetDto from a species row and derives its fighting values. Make rolls five initial
 * attributes and copies them to the current ones; SetGrade and Evolve change the grade or the
 * attributes of an existing pet. All three end in SetStrength, which computes
 * simpleBattlePropertiesDto from the attributes and bpDto from that and the grade, so code that
 * changes either must call it again.
 */
namespace PracticeServer.Modules;

/// <summary>Makes pets of their species, each a little above or below its middle.</summary>
static class NewPet
{
    const double GrowthPerGrade = 1.05;

    public static PetDto Make(Pet species, int id)
    {
        // Seeded with the id, so the same id and species give the same attributes on the same
        // runtime. The five draws share one sequence: reordering them or adding one before them
        // changes what later draws give. Next excludes its upper bound, hence the + 1.
        var dice = new Random(id);
        var pet = new PetDto
        {
            id = id.ToString(CultureInfo.InvariantCulture),
            petId = species.id,
            name = species.name,
            grade = Math.Max(1, species.grade),
            moodId = species.moodId,
            level = species.level,
            degree = species.degree,
            variety = species.variety,
            raceId = species.raceId,
            nature = species.nature,
            intimate = species.intimate,
            type = species.type,
            aiId = species.gameAiId,
            cultivationId = species.initCultivationId,
            equipmentDtos = [],
            parentPetId = [],
            initPower = dice.Next(species.minPower, species.maxPower + 1),
            initAgility = dice.Next(species.minAgility, species.maxAgility + 1),
            initIntelligence = dice.Next(species.minIntelligence, species.maxIntelligence + 1),
            initEndurance = dice.Next(species.minEndurance, species.maxEndurance + 1),
            initSpirit = dice.Next(species.minSpirit, species.maxSpirit + 1),
            petSkillDto = new()
            {
                trickId = [.. species.trickId],
                trickGrade = [.. species.trickGrade],
                skillSeriesDtos = [.. species.skillSeriesId.Select(series => new SkillSeriesDto { skillSeriesId = series, skillPoint = 1 })],
            },
        };
        (pet.power, pet.agility, pet.intelligence, pet.endurance, pet.spirit) =
            (pet.initPower, pet.initAgility, pet.initIntelligence, pet.initEndurance, pet.initSpirit);
        SetStrength(pet);
        return pet;
    }

    /// <summary>Puts a pet at a level, with the strength and the skill points that go with it.</summary>
    public static void SetGrade(PetDto pet, int grade, Tables tables)
    {
        pet.grade = grade;
        // population counts from 1 and the array from 0, so population 2 reads entry 1. The pet's
        // skill points are replaced, not added to.
        pet.skillPoint = tables.Find<PetGrade>(grade)!.skillPoint[tables.Find<Pet>(pet.petId)!.population - 1];
        SetStrength(pet);
    }

    /// <summary>Adds what the pet gains by each tier or realm.</summary>
    public static void Evolve(PetDto pet, Pet species, int stages)
    {
        // The current value is set from the new initial one: from 20 with 3 per stage, two stages
        // give 26 for both.
        pet.initPower = pet.power = pet.initPower + stages * species.evolvePowerGrowing;
        pet.initAgility = pet.agility = pet.initAgility + stages * species.evolveAgilityGrowing;
        pet.initIntelligence = pet.intelligence = pet.initIntelligence + stages * species.evolveIntelligenceGrowing;
        pet.initEndurance = pet.endurance = pet.initEndurance + stages * species.evolveEnduranceGrowing;
        pet.initSpirit = pet.spirit = pet.initSpirit + stages * species.evolveSpiritGrowing;
        SetStrength(pet);
    }

    /// <summary>What the pet fights with at its level.</summary>
    public static void SetStrength(PetDto pet)
    {
        // Halves are whole-number divisions: endurance 25 gives 180 maxHp and 5 + 12 = 17
        // phyDefense.
        var plain = pet.simpleBattlePropertiesDto = new()
        {
            maxHp = 80 + 4 * pet.endurance,
            mp = 100,
            maxMp = 100,
            actionSpeed = 10 + pet.agility,
            phyAttack = 10 + pet.power,
            phyDefense = 5 + pet.endurance / 2,
            magicAttack = 10 + pet.intelligence,
            magicDefense = 5 + pet.spirit / 2,
            treatment = 5 + pet.spirit,
        };
        // Grade 1 gives a factor of 1; grade 3 gives 1.05 * 1.05 = 1.1025, turning 180 maxHp into
        // 198 as the cast drops the fraction. hp is set full, while mp and the rates do not grow.
        var growth = Math.Pow(GrowthPerGrade, pet.grade - 1);
        pet.bpDto = new()
        {
            hp = (long)(plain.maxHp * growth),
            maxHp = (long)(plain.maxHp * growth),
            mp = plain.mp,
            maxMp = plain.maxMp,
            phyAttack = Grown(plain.phyAttack),
            phyDefense = Grown(plain.phyDefense),
            magicAttack = Grown(plain.magicAttack),
            magicDefense = Grown(plain.magicDefense),
            treatment = Grown(plain.treatment),
            actionSpeed = Grown(plain.actionSpeed),
            phyHitRate = 9500,
            magicHitRate = 9500,
            phyCritRate = 500,
            magicCritRate = 500,
            phyDodgeRate = 300,
            magicDodgeRate = 300,
        };

        int Grown(int value) => (int)(value * growth);
    }
}
