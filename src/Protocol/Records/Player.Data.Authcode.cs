namespace com.zevazozadu.qv.modules.player.data.authcode;

/// <summary>Where a gift code came from.</summary>
[Message(448)]
public partial class AuthcodeChannel
{
    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string desc;
}

/// <summary>What a gift code gives.</summary>
[Message(449)]
public partial class AuthcodeType
{
    [Field(1)] public int id;
    [Field(2)] public int type;
    [Field(3)] public string name;
    [Field(4)] public int itemId;
    [Field(5)] public string desc;
    [Field(6)] public bool general;
    [Field(7)] public bool unique;
}
