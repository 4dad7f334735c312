namespace com.zevazozadu.qv.modules.escort.dto;

[Message(551)]
public partial class EscortBuffNotify
{
    [Field(1)] public string playerId;
    [Field(2)] public int opType;
}

/// <summary>The player's escorts and robberies of today.</summary>
[Message(149)]
public partial class EscortDto : GeneralResponse
{
    [Field(2)] public int toolIds; // the one load drawn for the next escort
    [Field(3)] public int failAddRate; // percent on top of the load's chance
    [Field(4)] public int lastEscortTimes;
    [Field(5)] public int lastRobTimes;
    [Field(6)] public int beRobAmount;

    [Row(nameof(toolIds))] public partial EscortTools? tools { get; set; }
}

[Message(150)]
public partial class EscortResultDto : GeneralResponse
{
    [Field(2)] public bool success;
    [Field(3)] public List<ItemDto> items;
}

/// <summary>A robbery.</summary>
[Message(552)]
public partial class EscortRobPvpGameVideo : PvpGameVideo;
