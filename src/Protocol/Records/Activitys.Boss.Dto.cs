/*
 * Carries the state of the hunt for the world boss and the changes to it. BossActivitySceneDto
 * holds a BossActivityInfoDto, which in turn holds the boss, the player's own entry and the best
 * attackers, each attacker with his buffs. The smaller notices repeat single parts of that state,
 * such as the player count, the top list or the boss's life. Field numbers have gaps, so take them
 * from the attribute and not from a field's position.
 */
namespace com.zevazozadu.qv.modules.activitys.boss.dto;

[Message(695)]
public partial class BossActivityBeginNotify
{
    [Field(1)] public int remainTime;
}

[Message(696)]
public partial class BossActivityEndNotify
{
    /// <summary>
    /// False means that the hunt ended without a kill, so this notice alone doesn't prove that the
    /// boss fell.
    /// </summary>
    [Field(1)] public bool killed;
    [Field(2)] public long elapsedTime;
    [Field(3)] public List<PlayerBossActivityInfoDto> heros;
    [Field(4)] public int remainTime;
}

/// <summary>The boss's map has opened.</summary>
[Message(694)]
public partial class BossActivityEnterNotify : GeneralResponse
{
    [Field(2)] public int sceneId;
    [Field(3)] public int remainTime;
}

/// <summary>The state of the hunt for the world boss.</summary>
[Message(698)]
public partial class BossActivityInfoDto : GeneralResponse
{
    public const int BossActivityState_CLOSED = 0;
    public const int BossActivityState_READY = 1;
    public const int BossActivityState_IN_PROGRESS = 2;
    public const int BossActivityState_END = 3;

    /// <summary>
    /// May be null, like playerInfo below, so check both before use.
    /// </summary>
    [Field(7)] public BossInfoDto? bossInfo;
    [Field(8)] public PlayerBossActivityInfoDto? playerInfo; // the player himself
    [Field(9)] public List<PlayerBossActivityInfoDto> topList; // the best attackers
    [Field(10)] public int playerCount;
    [Field(11)] public int remainTime;
    /// <summary>
    /// Holds one of the BossActivityState values above, from 0 for closed to 3 for ended.
    /// </summary>
    [Field(12)] public int status;
}

[Message(704)]
public partial class BossActivityPlayerCountUpdateNotify
{
    [Field(1)] public int playerCount;
}

/// <summary>A battle against the world boss.</summary>
[Message(708)]
public partial class BossActivityPveGameVideo : PveGameVideo;

/// <summary>The boss's map, entered while the hunt is on.</summary>
[Message(697)]
public partial class BossActivitySceneDto : SceneDto
{
    [Field(3)] public BossActivityInfoDto? activityInfo;
}

[Message(699)]
public partial class BossActivityTopListUpdateNotify
{
    /// <summary>
    /// The same kind of list as BossActivityInfoDto.topList, with whole entries and not just
    /// changed ranks.
    /// </summary>
    [Field(1)] public List<PlayerBossActivityInfoDto> topList;
}

[Message(703)]
public partial class BossInfoDto : GeneralResponse
{
    [Field(3)] public long bossHp;
    [Field(4)] public long bossMaxHp;
    [Field(5)] public int bossGrade;
    [Field(6)] public string bossName;
    [Field(7)] public int npcMonsterId;

    /// <summary>
    /// Has no field number of its own; it goes with npcMonsterId and may be null.
    /// </summary>
    [Row] public partial NpcMonster? npcMonster { get; set; }
}

/// <summary>Somebody hit the world boss.</summary>
[Message(700)]
public partial class BossUpdateNotify
{
    /// <summary>
    /// The full life isn't repeated here, so a share of it needs bossMaxHp from BossInfoDto.
    /// </summary>
    [Field(1)] public long bossHp;
    [Field(2)] public long damage;
    [Field(3)] public long attackerId;
    [Field(4)] public string attackerName;
}

/// <summary>A blessing that a hunter of the world boss carries.</summary>
[Message(706)]
public partial class BuffDto : GeneralResponse
{
    [Field(2)] public int buffId;
    [Field(3)] public int buffValue;
    [Field(4)] public int size;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(701)]
public partial class PlayerBossActivityInfoDto : GeneralResponse
{
    [Field(2)] public long playerId;
    [Field(3)] public string nickname;
    [Field(4)] public int attackTimes;
    [Field(5)] public long totalDamage;
    [Field(6)] public int rank;
    /// <summary>
    /// Number 7 is not used in this record; the numbers go from 6 to 8.
    /// </summary>
    [Field(8)] public int reliveCd; // wait before the next attack
    [Field(9)] public List<BuffDto> buffs;
}
