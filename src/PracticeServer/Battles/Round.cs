namespace PracticeServer.Battles;

/// <summary>
/// The rules of a round. Those who defend themselves do so before anybody strikes; then the faster act before the slower.
/// Who has no order follows his nature. A row that has fallen ends the round.
/// </summary>
sealed partial class Round(Team one, Team other, Tables tables, Random dice)
{
    /// <summary>What speed is worth, more or less.</summary>
    const double Luck = 0.05;

    readonly List<GameVideoAction> _actions = [];

    /// <returns>What happened, in order.</returns>
    public List<GameVideoAction> Play()
    {
        var fighters = one.Standing.Concat(other.Standing)
            .OrderByDescending(static fighter => IsDefence(fighter.Order?.Skill))
            .ThenByDescending(fighter => fighter.Speed * Around(1, Luck)).ToList();
        foreach (var fighter in fighters)
            if (fighter.IsUp && IsOpen)
                Act(fighter);
        PassTime();
        foreach (var fighter in one.All.Concat(other.All))
            (fighter.Order, fighter.IsDefending) = (null, false);
        return _actions;
    }

    bool IsOpen => one.Standing.Count > 0 && other.Standing.Count > 0;

    static bool IsDefence(Skill? skill) => skill?.id == Known.Skill.Defend;

    Team MatesOf(Fighter fighter) => one.Front.Contains(fighter) ? one : other;

    Team EnemiesOf(Fighter fighter) => one.Front.Contains(fighter) ? other : one;

    void Act(Fighter fighter)
    {
        if (fighter.Has(Known.Buffer.Asleep))
        {
            _actions.Add(new GameVideoStopAction { trigger = new() { id = fighter.Id }, allTargetState = [] });
            return;
        }
        if (fighter.Has(Known.Buffer.Confused))
        {
            var others = one.Standing.Concat(other.Standing).Where(near => near != fighter).ToList();
            Use(fighter, fighter.PlainAttack, [others[dice.Next(others.Count)]]);
            return;
        }
        var enemies = EnemiesOf(fighter).Standing;
        // Nobody else has been warned of a blow for which strength was gathered.
        var order = fighter.Order is { } given && (!given.IsGathered || enemies.Exists(enemy => given.Targets.Contains(enemy.Id)))
            ? given
            : Nature.Choose(fighter, MatesOf(fighter).Standing, enemies, tables);
        var skill = order.IsGathered || fighter.CanPay(order.Skill) ? order.Skill : fighter.PlainAttack;
        Use(fighter, skill, TargetsOf(fighter, skill, order.Targets));
    }

    /// <summary>Whom a skill reaches. Where the one aimed at has fallen, the weakest beside him takes his place.</summary>
    List<Fighter> TargetsOf(Fighter user, Skill skill, IReadOnlyList<string> aimed)
    {
        if (skill.targetType == Skills.None)
            return [user];
        var row = (skill.targetType == Skills.Mates ? MatesOf(user) : EnemiesOf(user)).Standing;
        return skill.targetCount > 1 ? row : [row.Find(fighter => aimed.Contains(fighter.Id)) ?? row.MinBy(static fighter => fighter.Record.hp)!];
    }

    /// <summary>Poison works, and buffs whose time has come end.</summary>
    void PassTime()
    {
        List<GameVideoTargetState> changes = [];
        foreach (var fighter in one.Standing.Concat(other.Standing))
        {
            var states = fighter.Record.buffStates;
            if (states.Find(static state => state.buffId == Known.Buffer.Poison) is { } poison && IsOpen)
                changes.Add(Changed(fighter, fighter.ChangeHealth(-Math.Max(1, (long)(fighter.OwnLife * poison.effect / Fighter.Whole)))));
            var ended = states.FindAll(static state => state.round == 0).ConvertAll(static state => state.buffId);
            states.RemoveAll(static state => state.round == 0);
            states.ForEach(static state => state.round--);
            if (ended.Count > 0 && fighter.IsUp)
                changes.Add(new BufferRemoveState { id = fighter.Id, buffId = ended });
        }
        if (changes.Count > 0)
            _actions.Add(new GameVideoBuffAction { allTargetState = changes });
    }

    static ActionState Changed(Fighter fighter, long hp) => new() { id = fighter.Id, hp = hp, dead = !fighter.IsUp };

    double Around(double value, double spread) => value * (1 - spread + dice.NextDouble() * 2 * spread);
}
