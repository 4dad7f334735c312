namespace com.zevazozadu.qv.modules.cross.dto;

/// <summary>The search for an opponent on another server was called off.</summary>
[Message(759)]
public partial class CancelCrossSignupNotify;

/// <summary>The player's standing across servers.</summary>
[Message(753)]
public partial class CrossLobby : GeneralResponse
{
    [Field(2)] public int stairId;
    [Field(3)] public int localRank; // on his own server; below 1 he has none
    [Field(4)] public int joinCount;
    [Field(5)] public int score;
    [Field(6)] public bool crossStatus; // the battles are open

    [Row] public partial Stair? stair { get; set; }
}

[Message(756)]
public partial class CrossPlayerScoreRankDto : GeneralResponse
{
    [Field(2)] public int rank;
    [Field(3)] public ShortQVPlayerDto? playerDto;
    [Field(4)] public int stairId;
    [Field(5)] public int score;

    [Row] public partial Stair? stair { get; set; }
}

[Message(757)]
public partial class CrossPlayerScoreRankList : GeneralResponse
{
    [Field(2)] public List<CrossPlayerScoreRankDto> rankList;
}

[Message(760)]
public partial class CrossPvpBattleReport
{
    [Field(1)] public int serviceId;
    [Field(2)] public long playerId;
    [Field(3)] public int score;
    [Field(5)] public long overTime;
    [Field(6)] public int waitTime;
    [Field(7)] public int copper;
    [Field(8)] public long gameId;
    [Field(9)] public int letter;
}

/// <summary>A battle against a player of another server.</summary>
[Message(754)]
public partial class CrossPvpGameVideo : PvpGameVideo;
