/*
 * Carries what the arena shows and the requests for battles between players. ChallengeLobby
 * gathers the screen from three records: the best players, the player's own standing and the
 * opponents on offer. The small notices repeat single values of ChallengeInfo, such as the rank,
 * the remaining battles or the win streak. Arena invitations and duels have separate notice and
 * result records, whose codes differ.
 */
namespace com.zevazozadu.qv.modules.challenge.dto;

/// <summary>How many arena battles are left.</summary>
[Message(132, BaseField = 3)]
public partial class ChallengeCountNotify : GeneralResponse
{
    /// <summary>
    /// The numbers 1, 2 and 4 leave out 3, which BaseField names; the other records here that
    /// derive from GeneralResponse leave out 1 instead. A new field must not take 3.
    /// </summary>
    [Field(1)] public int remainCount;
    [Field(2)] public int maxCount;
    [Field(4)] public int buyCount;
}

/// <summary>The best of the arena.</summary>
[Message(133)]
public partial class ChallengeHeroRank : GeneralResponse
{
    [Field(2)] public List<ChallengePlayerDto> heroRanks;
}

/// <summary>The player's own standing in the arena.</summary>
[Message(134)]
public partial class ChallengeInfo : GeneralResponse
{
    public const int PlayerRankStatus_UnReceiveable = 0;
    public const int PlayerRankStatus_Receiveable = 1;
    public const int PlayerRankStatus_Received = 2;

    [Field(2)] public int maxCount;
    [Field(3)] public int remainCount;
    [Field(4)] public int coolTime; // wait before the next battle
    [Field(5)] public List<ChallengeRecordDto> recordDtos;
    [Field(6)] public int rank;
    [Field(7)] public int rankAwardsId;
    /// <summary>
    /// Holds one of the PlayerRankStatus values above: 0 can't be received yet, 1 can be, 2 has
    /// been.
    /// </summary>
    [Field(8)] public int status;
    [Field(9)] public int buyCount;
    [Field(10)] public int winStreak;
    [Field(11)] public int fighting; // combat power
    [Field(12)] public bool onOff;

    /// <summary>
    /// Goes with rankAwardsId and may be null, so check it before use.
    /// </summary>
    [Row] public partial RankAwards? rankAwards { get; set; }
}

/// <summary>Somebody asks for an arena battle.</summary>
[Message(595)]
public partial class ChallengeInviteNotify
{
    [Field(1)] public ShortQVPlayerDto? inviter;
    [Field(2)] public int remainTime;
}

[Message(596)]
public partial class ChallengeInviteResultDto : GeneralResponse
{
    public const int CODE_PLAYER_OFFLINE = 1;
    public const int CODE_PLAYER_IN_BATTLE = 2;
    public const int CODE_PLAYR_IN_PROTECTED = 3;
    public const int CODE_PLAYER_INVITE_REFUSE = 4;
    public const int CODE_INVITE_ACCEPT = 5;

    [Field(2)] public int remainTime;
    /// <summary>
    /// The constants start at 1, so 0, which an int holds when it isn't set, means none of them.
    /// </summary>
    [Field(3)] public int code;
    [Field(4)] public string targetId;
}

/// <summary>The opponents on offer.</summary>
[Message(135)]
public partial class ChallengeList : GeneralResponse
{
    [Field(2)] public List<ChallengePlayerDto> playerDtos;
}

/// <summary>All that the arena's screen shows.</summary>
[Message(136)]
public partial class ChallengeLobby : GeneralResponse
{
    /// <summary>
    /// Each of the three parts may be null, so a screen has to check them one by one.
    /// </summary>
    [Field(2)] public ChallengeHeroRank? heroRank;
    [Field(3)] public ChallengeInfo? challengeInfo;
    [Field(4)] public ChallengeList? challengeList;
    [Field(5)] public int topWinStreak;
    [Field(6)] public string topWinStreakPlayerNickName;
}

/// <summary>The player's new rank.</summary>
[Message(137)]
public partial class ChallengeNotify
{
    [Field(1)] public int rank;
}

[Message(138)]
public partial class ChallengePlayerDto : GeneralResponse
{
    [Field(5)] public int rank;
    [Field(6)] public int protectTime; // above 0 nobody may challenge him
    [Field(7)] public ShortQVPlayerDto? player;
    /// <summary>
    /// The same name as ChallengeInfo.fighting, but here for the listed player, so the two can be
    /// compared.
    /// </summary>
    [Field(9)] public int fighting;
}

/// <summary>A past battle of the arena.</summary>
[Message(139)]
public partial class ChallengeRecordDto
{
    public const int ChallengeType_Initiative = 0;
    public const int ChallengeType_Passive = 1;

    public const int ChallengeResult_Draw = 0;
    public const int ChallengeResult_Win = 1;
    public const int ChallengeResult_Fail = 2;

    [Field(1)] public long time;
    [Field(2)] public int type;
    /// <summary>
    /// A draw is 0, the value of an unset int, so a record that nobody filled reads as a draw.
    /// </summary>
    [Field(3)] public int result;
    /// <summary>
    /// A text here, while PlayerBossActivityInfoDto.playerId is a long; comparing the two needs a
    /// conversion.
    /// </summary>
    [Field(4)] public string playerId;
    [Field(5)] public string nickname;
    [Field(6)] public List<ItemDto> bonusList;
}

[Message(804)]
public partial class ChallengeStreakNotify
{
    /// <summary>
    /// The same switch as ChallengeInfo.onOff, sent alone.
    /// </summary>
    [Field(1)] public bool onOff;
}

[Message(735)]
public partial class ChallengeWinStreakNotify
{
    [Field(1)] public int winStreak;
}

/// <summary>A duel that both agreed on.</summary>
[Message(633)]
public partial class PvpInviteGameVideo : PvpGameVideo;

/// <summary>Somebody asks for a duel.</summary>
[Message(634)]
public partial class PvpInviteNotify
{
    [Field(1)] public ShortQVPlayerDto? inviter;
    [Field(2)] public int remainTime;
}

[Message(635)]
public partial class PvpInviteResultDto : GeneralResponse
{
    /// <summary>
    /// These codes are not those of ChallengeInviteResultDto: 1 accepts a duel here, but there it
    /// says that the player is offline and 5 accepts. Read a code only by the constants of its own
    /// record.
    /// </summary>
    public const int CODE_ACCEPT = 1;
    public const int CODE_REFUSE = 2;

    [Field(2)] public int remainTime;
    [Field(3)] public int code;
    [Field(4)] public string targetId;
}
