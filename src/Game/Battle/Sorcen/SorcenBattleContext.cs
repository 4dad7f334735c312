namespace Game.Battle;

public enum SorcenBattlePhase { Idle, WaitingCommand, Resolving, Finished }

/// <summary>What skills are paid with; both sides draw on it.</summary>
public sealed class SorcenOrbState
{
    public int current = 3, max = 8, recoverPerAction = 1;
}

/// <summary>A battle in which the fighters act one at a time, as it stands.</summary>
public sealed class SorcenBattleContext
{
    public string battleId = "";
    public int stepIndex, timelineTime;
    public SorcenBattlePhase phase;
    public SorcenOrbState orb = new();
    public List<SorcenBattleUnit> units = [];

    public SorcenBattleUnit? GetUnit(string? id) => units.Find(unit => unit.id == id);

    public List<SorcenBattleUnit> GetAliveUnits(SorcenBattleSide side) => units.FindAll(unit => unit.side == side && unit.IsAlive());

    /// <summary>Fills a list with copies of all units.</summary>
    public void FillSnapshot(List<SorcenBattleUnit> output)
    {
        output.Clear();
        output.AddRange(units.Select(static unit => unit.Clone()));
    }
}
