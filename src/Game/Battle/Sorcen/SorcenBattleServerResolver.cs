namespace Game.Battle;

/// <summary>Timeline and resolver together, for whoever decides a whole battle.</summary>
public sealed class SorcenBattleServerResolver
{
    public SorcenBattleServerResolver() => resolver = new SorcenBattleResolver(timeline);

    public SorcenBattleTimeline timeline { get; } = new();

    public SorcenBattleResolver resolver { get; }

    public SorcenBattleUnit? GetCurrentActor(SorcenBattleContext context) => timeline.MoveToNextActor(context);

    /// <returns>Null when the actor is dead or unknown.</returns>
    public SorcenBattleStepResult? ResolveCommand(SorcenBattleContext context, SorcenBattleCommand command) =>
        context.GetUnit(command.actorId)?.IsAlive() is true ? resolver.Resolve(context, command) : null;
}
