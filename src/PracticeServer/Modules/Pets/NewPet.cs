namespace PracticeServer.Modules;

/// <summary>Makes pets of their species, each a little above or below its middle.</summary>
static class NewPet
{
    const float GrowthPerGrade = 1.05f;

    /// <summary>What some values are lifted by at least.</summary>
    const float Skilled = 1.5f;

    /// <summary>Ten-thousandths that everybody is born with.</summary>
    const int Critical = 500, Dodge = 300;

    /// <summary>Big pets are worth the room that they take: so much more than a small one has of everything.</summary>
    static readonly float[] Worth = [1, 1.9f, 2.5f];

    public static PetDto Make(Pet species, int id)
    {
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
            petSkillDto = BornWith(species),
        };
        pet.power = pet.initPower;
        pet.agility = pet.initAgility;
        pet.intelligence = pet.initIntelligence;
        pet.endurance = pet.initEndurance;
        pet.spirit = pet.initSpirit;
        return pet;
    }

    static PetSkillDto BornWith(Pet species) => new()
    {
        trickId = [.. species.trickId],
        trickGrade = [.. species.trickGrade],
        skillSeriesDtos = [.. species.skillSeriesId.Select(static series => new SkillSeriesDto { skillSeriesId = series, skillPoint = 1 })],
    };

    /// <summary>Adds what the pet gains by each tier or realm; its strength has to follow.</summary>
    public static void Evolve(PetDto pet, Pet species, int stages)
    {
        pet.initPower = pet.power = pet.initPower + stages * species.evolvePowerGrowing;
        pet.initAgility = pet.agility = pet.initAgility + stages * species.evolveAgilityGrowing;
        pet.initIntelligence = pet.intelligence = pet.initIntelligence + stages * species.evolveIntelligenceGrowing;
        pet.initEndurance = pet.endurance = pet.initEndurance + stages * species.evolveEnduranceGrowing;
        pet.initSpirit = pet.spirit = pet.initSpirit + stages * species.evolveSpiritGrowing;
    }

    /// <summary>Gives a pet all that has been put into another one of its kind, but no level; its strength has to follow.</summary>
    public static void Inherit(PetDto pet, PetDto from)
    {
        (pet.level, pet.evloveItemCount) = (from.level, from.evloveItemCount);
        pet.initPower = pet.power = from.initPower;
        pet.initAgility = pet.agility = from.initAgility;
        pet.initIntelligence = pet.intelligence = from.initIntelligence;
        pet.initEndurance = pet.endurance = from.initEndurance;
        pet.initSpirit = pet.spirit = from.initSpirit;
        (pet.petSkillDto!.trickId, pet.petSkillDto.trickGrade) = ([.. from.petSkillDto!.trickId], [.. from.petSkillDto.trickGrade]);
    }

    /// <summary>All first attributes together.</summary>
    public static int SumOf(PetDto pet) => pet.initPower + pet.initAgility + pet.initIntelligence + pet.initEndurance + pet.initSpirit;

    /// <summary>A pet of an older world gets what its kind has at least by now; its strength has to follow.</summary>
    /// <param name="taught">The series that pets learn from books.</param>
    public static void CatchUp(PetDto pet, Pet species, HashSet<int> taught)
    {
        pet.type = species.type;
        Relearn(pet, species, taught);
        var stages = pet.variety == Pet.VarietyType_God ? pet.cultivationId - species.initCultivationId : pet.level - species.level;
        pet.initPower = pet.power = Math.Max(pet.initPower, species.minPower + stages * species.evolvePowerGrowing);
        pet.initAgility = pet.agility = Math.Max(pet.initAgility, species.minAgility + stages * species.evolveAgilityGrowing);
        pet.initIntelligence = pet.intelligence = Math.Max(pet.initIntelligence, species.minIntelligence + stages * species.evolveIntelligenceGrowing);
        pet.initEndurance = pet.endurance = Math.Max(pet.initEndurance, species.minEndurance + stages * species.evolveEnduranceGrowing);
        pet.initSpirit = pet.spirit = Math.Max(pet.initSpirit, species.minSpirit + stages * species.evolveSpiritGrowing);
    }

    /// <summary>Its kind may be born with other series by now. They take the place of those that it has from its birth, and their points.</summary>
    static void Relearn(PetDto pet, Pet species, HashSet<int> taught)
    {
        // A damaged file may have lost all that it knew.
        var known = (pet.petSkillDto ??= BornWith(species)).skillSeriesDtos;
        // Children know what was chosen of their parents.
        foreach (var old in pet.parentPetId.Count > 0 ? [] : known.FindAll(series => !species.skillSeriesId.Contains(series.skillSeriesId) && !taught.Contains(series.skillSeriesId)))
            if (species.skillSeriesId.Find(id => !known.Exists(series => series.skillSeriesId == id)) is > 0 and var next)
                old.skillSeriesId = next;
            else
                known.Remove(old);
    }

    /// <summary>Takes from a big pet what it has for its size; its strength has to follow.</summary>
    public static void Shrink(PetDto pet, Pet species)
    {
        var worth = Worth[species.population - 1];
        pet.initPower = pet.power = (int)(pet.power / worth);
        pet.initAgility = pet.agility = (int)(pet.agility / worth);
        pet.initIntelligence = pet.intelligence = (int)(pet.intelligence / worth);
        pet.initEndurance = pet.endurance = (int)(pet.endurance / worth);
        pet.initSpirit = pet.spirit = (int)(pet.spirit / worth);
    }

    /// <summary>What the pet fights with at its level. Each value is lifted by an attribute, as the rules of the game say.</summary>
    /// <param name="gained">What the pet has besides its own strength, by property.</param>
    public static void SetStrength(PetDto pet, Tables tables, Func<int, int>? gained = null)
    {
        var (growth, factors) = (MathF.Pow(GrowthPerGrade, pet.grade - 1), FactorsOf(tables));
        var critical = Critical + (gained?.Invoke(Known.QVProperty.Critical) ?? 0);
        var plain = pet.simpleBattlePropertiesDto = new() { mp = 100, maxMp = 100 };
        var strength = pet.bpDto = new()
        {
            mp = plain.mp,
            maxMp = plain.maxMp,
            phyHitRate = 9500,
            magicHitRate = 10_000,
            phyCritRate = critical,
            magicCritRate = critical,
            phyDodgeRate = Dodge,
            magicDodgeRate = Dodge,
        };
        (plain.maxHp, strength.maxHp) = Lifted(Known.QVProperty.Health, 18, 80 + 4 * pet.endurance, pet.endurance);
        strength.hp = strength.maxHp;
        (plain.phyAttack, strength.phyAttack) = Lifted(Known.QVProperty.Attack, 1, 10 + pet.power, pet.power, Skilled);
        (plain.magicAttack, strength.magicAttack) = Lifted(Known.QVProperty.MagicAttack, 6, 10 + pet.intelligence, pet.intelligence, Skilled);
        (plain.treatment, strength.treatment) = Lifted(Known.QVProperty.Treatment, 10, 5 + pet.spirit, pet.spirit, Skilled);
        (plain.phyDefense, strength.phyDefense) = Lifted(Known.QVProperty.Defence, 13, 5 + pet.endurance / 2, 0.4f * pet.endurance + 0.3f * pet.power + 0.3f * pet.agility);
        (plain.magicDefense, strength.magicDefense) = Lifted(Known.QVProperty.MagicDefence, 16, 5 + pet.spirit / 2, pet.spirit, Skilled);
        (plain.actionSpeed, strength.actionSpeed) = Lifted(Known.QVProperty.Speed, 17, 10 + pet.agility, pet.agility, Skilled);

        (int Plain, int Grown) Lifted(int property, int factor, int wanted, float attribute, float least = 1)
        {
            var (half, most) = factors[factor];
            var lift = (float)Math.Round(most * attribute / (half + attribute) + least, 3, MidpointRounding.AwayFromZero);
            var own = (int)MathF.Round(wanted / lift);
            return (own, (int)MathF.Round((growth * own + (gained?.Invoke(property) ?? 0)) * lift));
        }
    }

    /// <summary>By the number of the value: the attribute that lifts it half-way, and the most that it is lifted by.</summary>
    static Dictionary<int, (float Half, float Most)> FactorsOf(Tables tables) => tables.Find<StaticConfig>(QVStaticConfigs.GAME_FACTOR)!.value.Split('|')
        .Select(static entry => Array.ConvertAll(entry.Split('#'), static number => float.Parse(number, CultureInfo.InvariantCulture)))
        .ToDictionary(static entry => (int)entry[0], static entry => (entry[1], entry[2]));
}
