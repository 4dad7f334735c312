/*
 * Picks the next actor by letting the gauges of living units rise by their speed until one reaches
 * MaxGauge. Queued extra turns come first and cost no time. MoveToNextActor leaves the chosen
 * one's gauge as it is, so FinishActorTurn must follow before the next call, or the same unit may
 * be chosen again.
 */
namespace Game.Battle;

/// <summary>Says who acts next.</summary>
public sealed class SorcenBattleTimeline
{
    public const int MaxGauge = 10000;

    /// <summary>Those who may act out of turn, by their ids.</summary>
    public Queue<string> extraTurnQueue { get; } = new();

    /// <summary>Lets time pass until somebody can act; null when nobody ever can.</summary>
    public SorcenBattleUnit? MoveToNextActor(SorcenBattleContext context)
    {
        // The dead and unknown drop out of the queue here, not when they are put in.
        while (extraTurnQueue.TryDequeue(out var extra))
            if (context.GetUnit(extra) is { } unit && unit.IsAlive())
                return Choose(context, unit);
        var runners = context.units.FindAll(static unit => unit.IsAlive() && unit.speed >= 1);
        if (runners.Count == 0)
        {
            context.phase = SorcenBattlePhase.Finished;
            return null;
        }
        // The fewest ticks that fill some gauge, rounded up: from 0, speed 150 needs (150 + 9999)
        // / 150 = 67 and reaches 10050. If another gauge is still full from the last time, this is
        // 0 and no time passes.
        var ticks = runners.Min(static unit => (unit.speed - unit.actionGauge + MaxGauge - 1) / unit.speed);
        foreach (var unit in runners)
            unit.actionGauge += ticks * unit.speed;
        context.timelineTime += ticks;
        return context.units.Where(static unit => unit.IsAlive() && unit.actionGauge >= MaxGauge)
            .OrderByDescending(static unit => unit.actionGauge).ThenByDescending(static unit => unit.speed).ThenBy(static unit => unit.formationIndex)
            .FirstOrDefault() is { } next ? Choose(context, next) : null;
    }

    public void EnqueueExtraTurn(string? unitId)
    {
        if (!string.IsNullOrEmpty(unitId))
            extraTurnQueue.Enqueue(unitId);
    }

    /// <summary>
    /// What went over the top is lost too: 10050 becomes 0, not 50.
    /// </summary>
    public void FinishActorTurn(SorcenBattleUnit actor) => actor.actionGauge = 0;

    static SorcenBattleUnit Choose(SorcenBattleContext context, SorcenBattleUnit unit)
    {
        context.phase = SorcenBattlePhase.WaitingCommand;
        return unit;
    }
}
