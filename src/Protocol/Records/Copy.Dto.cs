namespace com.zevazozadu.qv.modules.copy.dto;

/// <summary>A dungeon was passed; these are the rewards.</summary>
[Message(142)]
public partial class CopyPassNotify
{
    [Field(1)] public List<ItemDto> items;
}

/// <summary>How far the player is in a dungeon.</summary>
[Message(143)]
public partial class PlayerCopyDto : GeneralResponse
{
    [Field(2)] public int copyId;
    [Field(3)] public int lastTimes;
    [Field(4)] public bool hasPassedBase;
    [Field(5)] public int keepCopyId; // a run that was left and can be taken up again
    [Field(6)] public int challengeType; // the difficulty of that run
    [Field(7)] public int buyVipChannengeTime; // entries bought so far
    [Field(8)] public bool hasPassedHardBase; // opens the last difficulty
}

[Message(648)]
public partial class PlayerCopyListDto : GeneralResponse
{
    [Field(2)] public int keepCopyId; // a run that was left and can be taken up again
    [Field(3)] public List<PlayerSimpleCopyDto> copys;
}

[Message(649)]
public partial class PlayerSimpleCopyDto : GeneralResponse
{
    [Field(2)] public int copyId;
    [Field(3)] public int lastTimes;
    [Field(4)] public bool hasPassedBase;
    [Field(5)] public int buyVipChannengeTime;
}
