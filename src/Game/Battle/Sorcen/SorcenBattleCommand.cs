namespace Game.Battle;

public enum SorcenActionSource { Manual, Auto, ExtraTurn }

/// <summary>What a fighter is to do.</summary>
public sealed class SorcenBattleCommand
{
    public string actorId = "";

    /// <summary>0 for an ordinary blow.</summary>
    public int skillId;

    public List<string> targetIds = [];
    public SorcenActionSource source;
    public int predictedOrbCost;

    /// <summary>As the server reads it: actor, skill and targets, joined by ":".</summary>
    public override string ToString() => string.Join(':', [actorId, skillId.ToString(), .. targetIds]);
}

public sealed class SorcenBattleDamage
{
    public string sourceId = "", targetId = "";
    public int value;
    public bool critical, targetDead;
}

/// <summary>What has come of a command.</summary>
public sealed class SorcenBattleStepResult
{
    public int stepIndex, timelineTime;
    public string actorId = "";
    public int skillId, orbBefore, orbAfter;
    public bool battleOver;
    public SorcenBattleSide winSide;
    public List<SorcenBattleDamage> damages = [];
    public List<SorcenBattleUnit> unitsAfter = [];
}
