namespace com.zevazozadu.qv.modules.active.dto;

[Message(124)]
public partial class ActiveEventNotify
{
    [Field(1)] public int activeEventId;
    [Field(2)] public int count; // times done so far
    [Field(3)] public bool finish;

    [Row] public partial ActiveEvent? activeEvent { get; set; }
}

[Message(125)]
public partial class ActiveProcessNotify
{
    [Field(1)] public int activeProcessId;
    [Field(2)] public bool received; // the box has been opened
}

/// <summary>The player's stay in the blessed land.</summary>
[Message(821)]
public partial class FairylandDto : GeneralResponse
{
    [Field(2)] public int id;
    [Field(3)] public long remainTimes; // time left
}

[Message(822)]
public partial class GoldWelfareDto : GeneralResponse
{
    public const int PlayerWelfareStat_UnFinished = 0;
    public const int PlayerWelfareStat_Reward = 1;
    public const int PlayerWelfareStat_Finish = 2;

    [Field(2)] public int id;
    [Field(3)] public int logicId;
    [Field(4)] public int stat;
    [Field(5)] public int minLimit; // from how much gold on
    [Field(6)] public List<ItemDto> items;
}

/// <summary>The day's activity points with all that gives them.</summary>
[Message(126)]
public partial class PlayerActiveDto : GeneralResponse
{
    [Field(2)] public int point;
    [Field(3)] public List<ActiveEventNotify> activeEvents;
    [Field(4)] public List<ActiveProcessNotify> activeProcesses;
}

/// <summary>A new day: all points are gone.</summary>
[Message(127)]
public partial class PlayerActiveResetNotify;

[Message(823)]
public partial class PlayerGoldWelfareDto : GeneralResponse
{
    [Field(2)] public List<GoldWelfareDto> payWelfares;
    [Field(3)] public List<GoldWelfareDto> consumeWelfares;
}
