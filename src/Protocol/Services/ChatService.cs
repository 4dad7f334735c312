namespace com.zevazozadu.qv.services;

/// <summary>Talking to others.</summary>
[Service]
public static partial class ChatService
{
    [Deed(DeedKind.Speech)] public static partial Request<GeneralResponse> talk(int channelType, string toId, string message); // toId: for whispers only
    [Deed(DeedKind.Speech)] public static partial Request<GeneralResponse> channelShow(int channelType, int showType, string showId, string toId); // showType: ChannelShowType_
}
