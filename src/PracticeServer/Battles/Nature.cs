namespace PracticeServer.Battles;

/// <summary>How fighters decide who have no order: by the row of their nature, which says what they like and whom they choose.</summary>
static class Nature
{
    const int Guards = 2, Heals = 3, Strongest = 2;

    /// <summary>Below these shares of health somebody is helped.</summary>
    const double Hurt = 0.6, Threatened = 0.5;

    public static Order Choose(Fighter fighter, List<Fighter> mates, List<Fighter> enemies, Tables tables)
    {
        var affordable = fighter.Skills.FindAll(skill => skill.id != Known.Skill.Defend && fighter.CanPay(skill));
        var nature = tables.Find<GameAi>(fighter.Record.gameAiId);
        var weakestMate = mates.MinBy(static mate => mate.Health)!;
        var help = nature?.actionSelectId switch
        {
            Heals when weakestMate.Health < Hurt => affordable.Where(static skill => Skills.Number(skill.targetHp) > 0)
                .OrderByDescending(skill => Skills.Number(skill.targetHp) * Reached(skill, mates.FindAll(static mate => mate.Health < Hurt))).FirstOrDefault(),
            Guards when weakestMate.Health < Threatened => affordable.Find(skill => skill.targetType == Skills.Mates && IsNew(skill, weakestMate)),
            _ => null,
        };
        if (help is not null)
            return new Order(help, [weakestMate.Id]);
        var target = Aim(nature?.targetSelectId ?? 0, enemies);
        var attack = affordable.Where(static skill => Skills.Number(skill.targetHp) < 0).MinBy(skill => Skills.Number(skill.targetHp) * Reached(skill, enemies))!;
        return new Order(attack, [target.Id]);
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

    static int Reached(Skill skill, List<Fighter> row) => skill.targetCount > 1 ? row.Count : 1;

    /// <summary>The skill lays a buff that the target doesn't have yet.</summary>
    static bool IsNew(Skill skill, Fighter target) => skill.targetBuffId.Count > 0 && !skill.targetBuffId.Exists(target.Has);
}
