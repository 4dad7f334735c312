namespace com.zevazozadu.qv.modules.mission.dto;

[Message(522)]
public partial class CycleMissionProgressNotify
{
    [Field(1)] public List<CycleMissionTypeNotify> cycleMissionType;
}

[Message(523)]
public partial class CycleMissionTypeNotify
{
    [Field(1)] public int cycleMissionTypeId;
    [Field(2)] public int submitCount;
    [Field(3)] public int progressCount; // missions of the chain done so far
}

/// <summary>The bounty board.</summary>
[Message(733)]
public partial class CycleRefreshMissonDto : GeneralResponse
{
    public const int RefreshMissionRewardLevel_NOTE = 0;
    public const int RefreshMissionRewardLevel_LOW = 1;
    public const int RefreshMissionRewardLevel_MID = 2;
    public const int RefreshMissionRewardLevel_HIGH = 3;

    [Field(3)] public long remainRefreshTimes; // milliseconds until new bounties hang there
    [Field(4)] public List<PlayerCycleRefreshMissonDto> missions;
    [Field(5)] public int overCount;
    [Field(6)] public bool rewarded; // the reward for all of them was fetched
}

/// <summary>What is taken back when a mission is given up.</summary>
[Message(248)]
public partial class DropRewards : GeneralResponse
{
    [Field(2)] public List<ItemDto> descreaseArray;
}

/// <summary>A bounty.</summary>
[Message(734)]
public partial class PlayerCycleRefreshMissonDto : PlayerMissionDto
{
    [Field(2)] public int rewardLevel;
    [Field(3)] public int orderId; // its place on the board
}

/// <summary>A mission of the player and how far it is.</summary>
[Message(249)]
public partial class PlayerMissionDto : GeneralResponse
{
    public const int PlayerMissionStatus_Acceptable = 0;
    public const int PlayerMissionStatus_Progress = 1;
    public const int PlayerMissionStatus_Submitable = 2;
    public const int PlayerMissionStatus_Over = 3;

    [Field(2)] public int missionId;
    [Field(3)] public int status;
    [Field(4)] public SubmitConditions? completions;

    [Row] public partial Mission? mission { get; set; }
}

[Message(250)]
public partial class PlayerMissionList : GeneralResponse
{
    [Field(2, Polymorphic = true)] public List<PlayerMissionDto> acceptables; // on offer
    [Field(3, Polymorphic = true)] public List<PlayerMissionDto> acceptedmissions;
    [Field(4)] public CycleMissionProgressNotify? cycleMissionProgresses;
    [Field(5)] public CycleRefreshMissonDto? cycleRefreshMissions;
}
