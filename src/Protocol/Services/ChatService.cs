namespace com.zevazozadu.qv.services;

/// <summary>Talking to others.</summary>
[Service]
public static partial class ChatService
{
    public static partial Request<GeneralResponse> talk(int channelType, string toId, string message); // toId: for whispers only
    public static partial Request<GeneralResponse> channelShow(int channelType, int showType, string showId, string toId); // showType: ChannelShowType_
}
