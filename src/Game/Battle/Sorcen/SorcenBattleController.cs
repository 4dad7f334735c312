/*
 * Keeps one battle's context and whose turn it is, and can be driven in two ways. Locally,
 * StartBattle asks the timeline for an actor, and each SubmitCommand has the resolver change the
 * context, hides the fallen and moves the turn on. With a server, StartBattleFromServerDto and
 * ApplyServerStep take the state and the next actor from its records, and neither timeline nor
 * resolver is asked. Both ways begin in Initialize, which replaces context, timeline and resolver
 * and makes the figures, so a start must come before commands or steps.
 */
namespace Game.Battle;

/// <summary>
/// Leads a battle in which the fighters act one at a time, by itself or as the server says, and shows who still stands.
/// Nothing in this client opens such a battle.
/// </summary>
public sealed class SorcenBattleController : Component
{
    /// <summary>
    /// Speed grows with the place in the list, so later soldiers fill their gauge sooner: the third
    /// has 110 and needs 91 ticks for 10000, the first has 100 and needs 100.
    /// </summary>
    const int SoldierHp = 1000, SoldierAttack = 120, SoldierDefense = 40, SoldierSpeed = 100, SpeedStep = 5;

    SorcenBattleTimeline timeline = new();
    SorcenBattleResolver? resolver;

    public SorcenBattleContext? Context { get; private set; }

    public SorcenBattleUnit? CurrentActor { get; private set; }

    /// <summary>The figures, by the ids of their units.</summary>
    public Dictionary<string, MonsterController> monsterMap { get; } = [];

    public void StartBattle(SorcenBattleContext context)
    {
        Initialize(context);
        MoveToNextActor();
    }

    /// <summary>Lets the soldiers of an ordinary battle fight, all alike but for their speed.</summary>
    public void StartBattleFromSoldiers(string battleId, List<SoldierDto> players, List<SoldierDto> enemies)
    {
        StartBattle(new SorcenBattleContext { battleId = battleId, units = [.. UnitsOf(players, SorcenBattleSide.Player), .. UnitsOf(enemies, SorcenBattleSide.Enemy)] });

        // Dead soldiers come along with 0 hp, so the others keep their index, speed and place; the
        // timeline passes the dead over.
        static IEnumerable<SorcenBattleUnit> UnitsOf(List<SoldierDto> soldiers, SorcenBattleSide side) => soldiers.Select((soldier, i) => new SorcenBattleUnit
        {
            id = soldier.id,
            name = soldier.name,
            side = side,
            formationIndex = i,
            maxHp = SoldierHp,
            hp = soldier.dead ? 0 : SoldierHp,
            attack = SoldierAttack,
            defense = SoldierDefense,
            speed = SoldierSpeed + SpeedStep * i,
            isLeader = i == 0,
        });
    }

    public void StartBattleFromServerDto(SorcenBattleContextDto? dto)
    {
        Initialize(SorcenBattleRecords.ToContext(dto));
        CurrentActor = Context!.GetUnit(dto?.currentActorId);
    }

    /// <returns>Null when it is nobody's turn.</returns>
    public SorcenBattleStepResult? SubmitCommand(SorcenBattleCommand command)
    {
        if (Context is null || CurrentActor is null || resolver is null)
            return null;
        // The turn decides who acts: an actor id set by the caller is overwritten, in the caller's
        // own object.
        command.actorId = CurrentActor.id;
        var result = resolver.Resolve(Context, command);
        Show(result.damages);
        if (!result.battleOver)
            MoveToNextActor();
        return result;
    }

    /// <summary>
    /// Once the battle is finished this returns null and leaves CurrentActor as it was; when the
    /// timeline finds nobody, CurrentActor becomes null too.
    /// </summary>
    public SorcenBattleUnit? MoveToNextActor() =>
        Context is null or { phase: SorcenBattlePhase.Finished } ? null : CurrentActor = timeline.MoveToNextActor(Context);

    public void ApplyServerStep(SorcenBattleStepResultDto? dto)
    {
        if (dto is null || Context is null)
            return;
        // The record bears the index of the step just done, as the resolver's results do, while
        // the context holds that of the next one: after step 4 it is 5.
        Context.stepIndex = dto.stepIndex + 1;
        Context.timelineTime = dto.timelineTime;
        Context.orb.current = dto.orbAfter;
        // Known units are changed in place, so references to them stay good. Units the record
        // leaves out keep their state.
        foreach (var record in dto.unitsAfter ?? [])
            if (Context.GetUnit(record.id) is { } known)
                SorcenBattleRecords.Update(known, record);
            else
                Context.units.Add(SorcenBattleRecords.ToUnit(record));
        Show((dto.damages ?? []).Select(SorcenBattleRecords.ToDamage));
        Context.phase = dto.battleOver ? SorcenBattlePhase.Finished : SorcenBattlePhase.WaitingCommand;
        CurrentActor = dto.battleOver ? null : Context.GetUnit(dto.nextActorId);
    }

    void Initialize(SorcenBattleContext context)
    {
        Context = context;
        CurrentActor = null;
        timeline = new SorcenBattleTimeline();
        resolver = new SorcenBattleResolver(timeline);
        monsterMap.Clear();
        // Index and count are taken within a side, in list order, since each side has its own
        // rows.
        foreach (var side in context.units.GroupBy(static unit => unit.side))
            foreach (var (index, unit) in side.Index())
                monsterMap[unit.id] = MakeFigure(unit, index, side.Count());
    }

    MonsterController MakeFigure(SorcenBattleUnit unit, int index, int count)
    {
        var node = Node.AddChild("SorcenUnit_" + unit.id);
        node.LocalPosition = SorcenBattleFormationCalculator.GetUnitPosition(unit.side, index, count);
        node.LocalRotation = SorcenBattleFormationCalculator.GetUnitRotation(unit.side);
        var figure = node.Add<MonsterController>();
        figure.actionEnd = static _ => { };
        return figure;
    }

    /// <summary>The dead are seen no more.</summary>
    void Show(IEnumerable<SorcenBattleDamage> damages)
    {
        foreach (var damage in damages)
            if (damage.targetDead && monsterMap.TryGetValue(damage.targetId, out var figure))
                figure.ShowObject(false);
    }
}
