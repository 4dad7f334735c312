/*
 * Plain data for a battle that goes step by step. The context holds the whole state, with whose
 * turn it is in currentActorId; a step result tells what one soldier did and names the next in
 * nextActorId. Both carry stepIndex, timelineTime and a list of the same unit class, so a step can
 * be matched to its context.
 */
namespace com.zevazozadu.qv.modules.sorcenbattle.dto;

/// <summary>A battle in which soldiers act one at a time.</summary>
public class SorcenBattleContextDto : GeneralResponse
{
    public string battleId;
    public int stepIndex;
    public int timelineTime;
    public int phase;
    public int orb; // what skills are paid with
    public int maxOrb;
    public string currentActorId;
    public List<SorcenBattleUnitDto> units;
}

public class SorcenBattleDamageDto
{
    public string sourceId;
    public string targetId;
    /// <summary>
    /// A long, as hp and maxHp of a unit are, while attack and defense are int.
    /// </summary>
    public long value;
    public bool critical;
    public bool targetDead;
}

/// <summary>What one soldier did.</summary>
public class SorcenBattleStepResultDto : GeneralResponse
{
    public int stepIndex;
    public int timelineTime;
    public string actorId;
    public int skillId;
    public int orbBefore;
    public int orbAfter;
    public bool battleOver;
    public int winSide;
    public string nextActorId;
    public List<SorcenBattleDamageDto> damages;
    public List<SorcenBattleUnitDto> unitsAfter;
}

public class SorcenBattleUnitDto
{
    public string id;
    public string name;
    public int side;
    public long ownerPlayerId;
    public int formationIndex;
    public bool leader;
    public long hp;
    public long maxHp;
    public int attack;
    public int defense;
    public int speed;
    public int actionGauge;
    public int controlState;
}
