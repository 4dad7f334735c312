namespace Game.Features.Chat;

/// <content>
/// Who hears what the player writes. The panel shows exactly this and keeps nothing of its own, so closing it changes nothing.
/// While it is open only the player turns to others.
/// </content>
public sealed partial class ChatController
{
    /// <summary>The names that players have taken since the login, by their ids. What comes back late knows only the old ones.</summary>
    readonly Dictionary<string, string> _newNames = [];

    /// <summary>The open panel listens here: who hears the player, or his line.</summary>
    public event Action? onSpeechChanged;

    /// <summary>In which channel the player speaks.</summary>
    public int lastSendChannel_Type { get; set; } = ChannelTalk.ChannelType_WorldChannel;

    /// <summary>To whom he speaks among the whispers; "" for nobody yet.</summary>
    public string lastPlayerName { get; private set; } = "";

    /// <summary>"" while nobody knows yet whose the name is.</summary>
    public string lastPlayerID { get; private set; } = "";

    /// <summary>What he has begun to write, as it is sent; null for nothing.</summary>
    public string? BegunLine { get; set; }

    /// <summary>Somebody else is to hear him than when he last saw it.</summary>
    public bool IsForAnother { get; set; }

    internal bool IsPrivate => lastSendChannel_Type == ChannelTalk.ChannelType_PrivalChannel;

    (int Channel, string Name) Listener => (lastSendChannel_Type, IsPrivate ? lastPlayerName : "");

    /// <summary>The player has chosen where he wants to be heard.</summary>
    internal void SpeakIn(int channel) => TurnTo(channel, lastPlayerName, lastPlayerID);

    /// <summary>The player reads a channel, and speaks there, too. But no more people hear by it what he has begun for others.</summary>
    internal void SpeakWhereHeReads(int channel)
    {
        // The fewer hear a channel, the higher its number.
        if (BegunLine is null || channel > lastSendChannel_Type)
            SpeakIn(channel);
    }

    /// <summary>The player talks to one other alone.</summary>
    internal void Whisper(string name, string id) => TurnTo(ChannelTalk.ChannelType_PrivalChannel, name, id);

    /// <summary>What was begun for somebody else is gone.</summary>
    internal void DropLineUnlessFor(string name)
    {
        if (Listener != (ChannelTalk.ChannelType_PrivalChannel, name))
            BegunLine = null;
    }

    /// <summary>The player types a name.</summary>
    internal void NameListener(string name)
    {
        if (name != lastPlayerName)
            (lastPlayerName, lastPlayerID) = (name, "");
    }

    /// <summary>Somebody's id has been looked up. The player may have named another one since.</summary>
    internal void Identify(string name, string id)
    {
        if (name == lastPlayerName)
            lastPlayerID = id;
    }

    /// <returns>
    /// Brings a line back that nobody has heard, for whom it is meant now, unless the player has begun another one by then. Gets the
    /// listener's id as it was known in the end.
    /// </returns>
    internal Action<string> WayBack(string line)
    {
        var (channel, name) = (lastSendChannel_Type, lastPlayerName);
        return id =>
        {
            if (BegunLine is not null)
                return;
            BegunLine = line;
            if (channel == ChannelTalk.ChannelType_PrivalChannel)
                Whisper(_newNames.GetValueOrDefault(id, name), id);
            else
                SpeakIn(channel);
        };
    }

    /// <summary>Somebody has another name, and is the same one still. The old name may be a stranger's by now.</summary>
    void FollowListener(string id, string name)
    {
        _newNames[id] = name;
        if (id != lastPlayerID)
            return;
        lastPlayerName = name;
        onSpeechChanged?.Invoke();
    }

    /// <summary>
    /// Who opens the chat after a whisper means to answer it, and can type at once unless somebody else was named before. While it is
    /// open the name only waits among the whispers, and takes nobody's place once the player is there. What is begun keeps its
    /// listener, wherever the switch stands.
    /// </summary>
    void HearWhisper(ChannelTalk? talk)
    {
        if (BegunLine is not null || IsMine(talk)
            || talk is not { channelType: ChannelTalk.ChannelType_PrivalChannel, sayerName: [_, ..] name, sayerId: [_, ..] id })
            return;
        if (ProxyChatPanelModule.Found is not { } panel)
            TurnTo(ChannelTalk.ChannelType_PrivalChannel, name, id, isExpected: Listener.Name == "");
        else if (!IsPrivate || (lastPlayerName == "" && !panel.IsNaming))
            TurnTo(lastSendChannel_Type, name, id);
    }

    void TurnTo(int channel, string name, string id, bool isExpected = false)
    {
        var before = Listener;
        (lastSendChannel_Type, lastPlayerName, lastPlayerID) = (channel, name, id);
        IsForAnother |= Listener != before && !isExpected;
        onSpeechChanged?.Invoke();
    }
}
