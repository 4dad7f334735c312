namespace Game.Battle;

/// <summary>Something that stands beside the battle's controller, on the same node, and has buttons or steps of its own.</summary>
public abstract class BattlePart : Component
{
    protected BattleController Battle => field ??= Node.Get<BattleController>()!;

    protected BattleUnits Units => Battle.Units;

    protected BattleCameras Cameras => Battle.Cameras;

    protected BattlePanels Panels => Battle.Panels;
}
