namespace PracticeServer.Battles;

/// <summary>How fighters decide who have no order: by the row of their nature, which says what they like and whom they choose.</summary>
static class Nature
{
    const int Guards = 2, Heals = 3, Strongest = 2;

    /// <summary>Below these shares of health somebody is helped.</summary>
    const double Hurt = 0.6, Threatened = 0.5;

    /// <summary>Slowness for a whole row lets all mates strike first. By this factor a blow is worth more for each whom it makes slow.</summary>
    const double WorthOfSlowness = 1.5;

    public static Order Choose(Fighter fighter, List<Fighter> mates, List<Fighter> enemies, Tables tables)
    {
        var affordable = fighter.Skills.FindAll(skill => skill.id != Known.Skill.Defend && fighter.CanPay(skill));
        var nature = tables.Find<GameAi>(fighter.Record.gameAiId);
        var weakestMate = mates.MinBy(static mate => mate.Health)!;
        var help = nature?.actionSelectId switch
        {
            Heals when weakestMate.Health < Hurt => affordable.Where(static skill => skill.Power > 0)
                .OrderByDescending(skill => skill.Power * Reached(skill, mates.FindAll(static mate => mate.Health < Hurt))).FirstOrDefault(),
            Guards when weakestMate.Health < Threatened => affordable.Find(skill => skill.targetType == Skills.Mates
                && (Shields(Known.Buffer.Guarded, skill) || Shields(Known.Buffer.Warded, skill) && enemies.Exists(static enemy => enemy.PlainAttack.IsMagic))),
            _ => null,
        };
        if (help is not null)
            return new Order(help, [weakestMate.Id]);
        var target = Aim(nature?.targetSelectId ?? 0, enemies);
        // Monsters know no better than what their skills are called.
        var attack = affordable.Where(static skill => skill.Power < 0)
            .MaxBy(skill => fighter.Record.monsterId == 0 ? WorthOf(fighter, skill, skill.IsForAll ? enemies : [target]) : -Skills.Number(skill.targetHp) * Reached(skill, enemies))!;
        return new Order(attack, [target.Id]);

        bool Shields(int shield, Skill skill) => skill.targetBuffId.Contains(shield) && !weakestMate.Has(shield);
    }

    /// <summary>What a monster has made up its mind to do in a round; null when that is nothing.</summary>
    public static Order? Plan(Fighter fighter, int round, List<Fighter> enemies, Tables tables, Random dice)
    {
        if (PlanOf(fighter, round, tables) is not { } plan)
            return null;
        var choice = dice.Place(plan.rates);
        var target = plan.targetSelectId[choice];
        var threatened = target == Strongest ? enemies.Find(static enemy => enemy.Has(Known.Buffer.Threatened)) : null;
        return new Order(tables.Find<Skill>(plan.skillIds[choice])!, [(threatened ?? Aim(target, enemies)).Id], IsGathered: true);
    }

    /// <summary>At whom a monster of this row will strike in a round with the strength that it gathers now; null when none does.</summary>
    public static Fighter? VictimIn(List<Fighter> monsters, int round, List<Fighter> enemies, Tables tables) =>
        enemies.Count > 0 && monsters.Exists(monster => PlanOf(monster, round, tables)?.targetSelectId.Contains(Strongest) is true) ? Aim(Strongest, enemies) : null;

    static RoundCustomer? PlanOf(Fighter fighter, int round, Tables tables) =>
        tables.Find<Monster>(fighter.Record.monsterId)?.roundCustomer?.Find(plan => plan.round == round);

    /// <summary>The strongest or the weakest enemy.</summary>
    static Fighter Aim(int choice, List<Fighter> enemies) => choice == Strongest
        ? enemies.MaxBy(static enemy => Math.Max(enemy.Attack(false), enemy.Attack(true)))!
        : enemies.MinBy(static enemy => enemy.Record.hp)!;

    /// <summary>What the skill costs all whom it reaches.</summary>
    static double WorthOf(Fighter fighter, Skill skill, List<Fighter> reached)
    {
        var slows = skill.IsForAll && skill.targetBuffId.Contains(Known.Buffer.Slow);
        return reached.Sum(enemy => new Blow(fighter, skill, enemy).Expected * (slows && !enemy.Has(Known.Buffer.Slow) ? WorthOfSlowness : 1));
    }

    static int Reached(Skill skill, List<Fighter> row) => skill.IsForAll ? row.Count : 1;
}
