namespace Game.Features.Chat;

/// <content>Tells the news that the server has for all players.</content>
public sealed partial class ChatController
{
    /// <summary>Shows one of the hints that come from time to time, as its table holds it.</summary>
    public void ShowTimingSystemNotice(string description)
    {
        var record = new ChatRecord { ChannelTalk = new() { channelType = ChannelTalk.ChannelType_SystemChannel } };
        record.AddData(Broadcast.Text(description));
        AddMessageToPlayer(record);
    }

    void OnReceiveSystemMessage(SystemNotify notify)
    {
        if (Broadcast.Of(notify) is not { } news)
            return;
        if (news.Line is { } line)
        {
            if (news.IsAmongPlayers)
                AddMessageToPlayer(line);
            else
                AddMessageToSystem(line);
        }
        if (news.Marquee is { } text)
            marqueeTextList.AddText(text, UIChatLabel.SystemColor);
    }
}
