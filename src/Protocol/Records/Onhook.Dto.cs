/*
 * Two messages carry the same pair, a player's id as text and onHookLastTimes, as notification and
 * as response.
 */
namespace com.zevazozadu.qv.modules.onhook.dto;

[Message(259)]
public partial class OnHookTimesUpdNotify
{
    [Field(1)] public string playerId;
    [Field(2)] public int onHookLastTimes;
}

[Message(260)]
public partial class PlayerOnHookDto : GeneralResponse
{
    [Field(2)] public string playerId;
    [Field(3)] public int onHookLastTimes;
}
