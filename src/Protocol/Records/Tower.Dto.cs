namespace com.zevazozadu.qv.modules.tower.dto;

/// <summary>What the hero brought back from climbing by himself.</summary>
[Message(718)]
public partial class TowerAutoGameDto : GeneralResponse
{
    [Field(4)] public List<int> rewardPets;
    [Field(5)] public List<ItemDto> rewardItems;
    [Field(6)] public int towerId;
}

/// <summary>The hero has stopped climbing by himself.</summary>
[Message(719)]
public partial class TowerAutoGameStopNotify
{
    [Field(1)] public int currLevel;
}

/// <summary>How far the player is in the tower.</summary>
[Message(438)]
public partial class TowerDto : GeneralResponse
{
    public const int TowerState_NONE = 0;
    public const int TowerState_AUTOGAME = 1;
    public const int TowerState_STOP = 2;

    [Field(2)] public int remainCount;
    [Field(3)] public int difficultyType;
    [Field(4)] public int towerId;
    [Field(5)] public List<int> historyTop; // best floor, easy then hard; -1 is none
    [Field(6)] public int remainTime;
    [Field(7)] public int boughtChallengeTime;
    [Field(9)] public int autoGameRemainms; // seconds left of climbing by himself
    [Field(10)] public int towerState;

    [Row] public partial Tower? tower { get; set; }
}

/// <summary>Climbing by himself, the hero reached a floor.</summary>
[Message(720)]
public partial class TowerLevelUpdateNotify
{
    [Field(1)] public int newLevel;
}

[Message(439)]
public partial class TowerNotify
{
    [Field(1)] public int remainCount;
}

/// <summary>A battle of the tower.</summary>
[Message(440)]
public partial class TowerPveGameVideo : PveGameVideo;

[Message(675)]
public partial class TowerRankDto : GeneralResponse
{
    [Field(2)] public ShortQVPlayerDto? playerDto;
    [Field(3)] public int combatPower;
    [Field(4)] public int top;
    [Field(5)] public int rank;
}

[Message(676)]
public partial class TowerRankListDto : GeneralResponse
{
    [Field(2)] public List<TowerRankDto> ranks;
}

[Message(723)]
public partial class TowerStateUpdateNotify
{
    [Field(1)] public bool goldExec;
    [Field(2)] public int towerId;
}
