namespace PracticeServer.Modules;

/// <summary>Carries what players say to those who can hear it.</summary>
sealed class ChatModule : Module
{
    public void talk(Player player, int channelType, string toId, string message)
    {
        var listener = channelType == ChannelTalk.ChannelType_PrivalChannel ? Server.WithId(toId) : null;
        var talk = new ChannelTalk
        {
            sayerId = player.Id,
            sayerName = player.Record.nickname,
            sayerVipId = player.Record.vip!.vipId,
            listenerId = listener?.Id ?? "",
            listenerName = listener?.Record.nickname ?? "",
            listenerVipId = listener?.Record.vip!.vipId ?? 0,
            message = message,
            channelType = channelType,
        };
        switch (channelType)
        {
            case ChannelTalk.ChannelType_CurrentChannel:
                Server.Module<SceneModule>().Tell(player, talk);
                break;
            case ChannelTalk.ChannelType_WorldChannel:
                Server.Push(talk);
                break;
            case ChannelTalk.ChannelType_PrivalChannel:
                Server.Push(talk, player);
                Server.Push(talk, listener!);
                break;
            default:
                throw new Refusal("这个频道里没有别人");
        }
    }
}
