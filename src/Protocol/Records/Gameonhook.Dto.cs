namespace com.zevazozadu.qv.modules.gameonhook.dto;

[Message(799)]
public partial class GameOnHookTimesUpdNotify
{
    [Field(1)] public string playerId;
    [Field(2)] public int onHookLastTimes;
}

[Message(800)]
public partial class PlayerGameOnHookDto : GeneralResponse
{
    [Field(2)] public string id;
    [Field(3)] public int lastAutoGameTimes; // battles that the hero fought by himself today
}
