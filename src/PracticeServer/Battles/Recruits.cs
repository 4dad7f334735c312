using PracticeServer.Modules;

namespace PracticeServer.Battles;

/// <summary>Makes fighters: of players' pets, of monsters, and of species that somebody only wants to try.</summary>
sealed class Recruits(Tables tables)
{
    /// <summary>Up to this level monsters go easy on newcomers. From there on each level makes them tougher, to a limit: by then pets wear good gear.</summary>
    const int LastEasyGrade = 8, LastStep = 4;

    /// <summary>What a level adds to how hard they strike, and to how much they bear.</summary>
    const double PowerStep = 0.2, HealthStep = 0.14;

    /// <summary>Monsters have names of their own, which no pet has.</summary>
    const int FirstMonster = 900001;

    int _last;

    /// <summary>A player with his line-up, which gains by his talents.</summary>
    public Team TeamOf(Player player)
    {
        var lineup = player.Record.lineupDto!;
        var talents = (player.Known<PlayerTalentDto>()?.talents ?? []).Select(known => tables.Find<TalentGrade>(known.gradeId)?.talentParam).OfType<TalentGradeParam_2>()
            .SelectMany(static talent => talent.propertyId.Zip(talent.effect, static (property, effect) => (property, (double)effect))).ToList();
        return lineup.first.Count > 0
            ? new Team(Banner(player), player, Row(lineup.first), Row(lineup.bench))
            : throw new Refusal("至少要有一只妖灵首发");

        List<Fighter> Row(List<LineupPetDto> places) => [.. places.OrderBy(static place => place.position).Select(place =>
            Of(place.petDto!, place.aiId, place.petDto!.petSkillDto!.skillSeriesDtos.Select(static series => (series.skillSeriesId, series.skillPoint)), talents))];
    }

    /// <summary>A player's side without his pets.</summary>
    public ContingentDto Banner(Player player) => new()
    {
        playerId = player.Id,
        nickname = player.Record.nickname,
        grade = player.Record.grade,
        gender = player.Record.gender,
        style = tables.Find<Hero>(player.Record.heroId)!.style,
        benchs = [],
    };

    /// <summary>A pet of that species, as strong as they are at a level.</summary>
    public Fighter Of(int petId, int grade, string? name = null)
    {
        var species = tables.Find<Pet>(petId) ?? throw new Refusal("没有这种妖灵");
        var fighter = Of(Wild(species, grade), species.gameAiId, species.skillSeriesId.Select(series => (series, grade)));
        (fighter.Record.name, fighter.Record.skillPoint) = (name ?? species.name, grade);
        return fighter;
    }

    /// <param name="seat">The wave in which it comes; 0 stands in front from the beginning.</param>
    /// <param name="growth">How many levels above its own.</param>
    public Fighter Of(Monster monster, int seat, int growth = 0)
    {
        var pet = Wild(tables.Find<Pet>(monster.petId)!, monster.grade + growth);
        var fighter = Of(pet, monster.gameAiId, monster.skillSeriesId.Select(series => (series, monster.skillPoint)));
        var (soldier, strength) = (fighter.Record, fighter.Strength);
        soldier.name = monster.name;
        soldier.monsterId = monster.id;
        soldier.skillPoint = monster.skillPoint;
        soldier.seat = seat;
        soldier.trickIds = monster.trickId;
        // A monster of the wild is no match for a pet that is looked after; the great ones are for three of them.
        var (health, power) = monster.combatType switch
        {
            Monster.CombatType_Mobs => (0.4, 0.5),
            Monster.CombatType_Elite => (0.55, 0.65),
            Monster.CombatType_Boss => (1.6, 0.8),
            // These take their time, and gather strength for great blows.
            _ => (2.0, 0.52),
        };
        // Healers don't gain by it: nobody likes a fight without an end.
        strength.treatment = (int)(strength.treatment * power * Math.Min(health, 1));
        var steps = Math.Clamp(monster.grade + growth - LastEasyGrade, 0, LastStep);
        (health, power) = (health * (1 + HealthStep * steps), power * (1 + PowerStep * steps));
        soldier.hp = soldier.maxHp = (long)(soldier.maxHp * health);
        (strength.phyAttack, strength.magicAttack) = ((int)(strength.phyAttack * power), (int)(strength.magicAttack * power));
        return fighter;
    }

    PetDto Wild(Pet species, int grade)
    {
        var pet = NewPet.Make(species, FirstMonster + _last++);
        // Monsters have no tiers, and their rank says how tough they are, not their size.
        if (species.variety != Pet.VarietyType_God)
            NewPet.Evolve(pet, species, 1 - species.level);
        NewPet.Shrink(pet, species);
        pet.grade = grade;
        NewPet.SetStrength(pet, tables);
        return pet;
    }

    /// <param name="talents">What its master has learned for all his pets, by property and in ten-thousandths.</param>
    Fighter Of(PetDto pet, int nature, IEnumerable<(int Series, int Points)> learnt, IEnumerable<(int Property, double Effect)>? talents = null)
    {
        var species = tables.Find<Pet>(pet.petId)!;
        var strength = Records.Copy(pet.bpDto!);
        var tricks = pet.petSkillDto!.trickId.Select(tables.Find<Trick>).OfType<Trick>().SelectMany(static trick => trick.propertyId.Zip(trick.propertyEffect.Select(Skills.Number)));
        foreach (var (property, effect) in tricks.Concat(talents ?? []))
            Strengthen(strength, property, effect);
        List<int> known = [species.type == Pet.PetType_Phy ? Known.Skill.Attack : Known.Skill.Push, Known.Skill.Defend];
        foreach (var (id, points) in learnt)
            if (tables.Find<SkillSeries>(id) is { } series)
                known.AddRange(series.skillId.Zip(series.skillPoint).Where(step => step.Second <= points).Select(static step => step.First));
        return new Fighter(new SoldierDto
        {
            id = pet.id,
            name = pet.name,
            petId = pet.petId,
            grade = pet.grade,
            cultivationId = pet.cultivationId,
            hp = strength.maxHp,
            maxHp = strength.maxHp,
            mp = strength.mp,
            maxMp = strength.maxMp,
            phyAttack = strength.phyAttack,
            phyDefense = strength.phyDefense,
            magicAttack = strength.magicAttack,
            magicDefense = strength.magicDefense,
            actionSpeed = strength.actionSpeed,
            skillSeriesIds = [.. learnt.Select(static series => series.Series)],
            trickIds = [.. pet.petSkillDto.trickId],
            gameAiId = nature,
            buffStates = [],
        }, strength, species.population, [.. known.Distinct().Select(tables.Find<Skill>).OfType<Skill>().Where(static skill => skill.type != Skill.SkillType_Passive)]);
    }

    /// <param name="property">A row of the table QVProperty.</param>
    /// <param name="effect">In ten-thousandths: of what the fighter has, or more of a chance that he may not have at all.</param>
    static void Strengthen(BattlePropertiesDto strength, int property, double effect)
    {
        switch (property)
        {
            case Known.QVProperty.Health: strength.maxHp = Raised(strength.maxHp); break;
            case Known.QVProperty.Attack: strength.phyAttack = (int)Raised(strength.phyAttack); break;
            case Known.QVProperty.Defence: strength.phyDefense = (int)Raised(strength.phyDefense); break;
            case Known.QVProperty.MagicAttack: strength.magicAttack = (int)Raised(strength.magicAttack); break;
            case Known.QVProperty.MagicDefence: strength.magicDefense = (int)Raised(strength.magicDefense); break;
            case Known.QVProperty.Treatment: strength.treatment = (int)Raised(strength.treatment); break;
            case Known.QVProperty.Speed: strength.actionSpeed = (int)Raised(strength.actionSpeed); break;
            case Known.QVProperty.Critical:
                strength.phyCritRate += (int)effect;
                strength.magicCritRate += (int)effect;
                break;
        }

        // Up, as the first step is dear, and young pets have little that could grow.
        long Raised(long value) => (long)Math.Ceiling(value * (Fighter.Whole + effect) / Fighter.Whole);
    }
}
