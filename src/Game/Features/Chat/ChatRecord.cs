namespace Game.Features.Chat;

/// <summary>One line of the chat.</summary>
public sealed class ChatRecord
{
    /// <summary>In the order in which they are read; null while there are none.</summary>
    public List<ChatData>? AllData { get; private set; }

    /// <summary>Who has said it, and where; null for texts that only look like chat.</summary>
    public ChannelTalk? ChannelTalk { get; set; }

    /// <summary>The line has a colour of its own in place of its channel's.</summary>
    public bool UseSpecifiedColor { get; set; }

    public Colour SpecifiedColor { get; set; }

    public void AddData(ChatData? part)
    {
        if (part is not null)
            (AllData ??= []).Add(part);
    }

    /// <summary>A player has another name, also where he has said something, heard it or is told of.</summary>
    public void Rename(string playerId, string name)
    {
        if (ChannelTalk is { } talk)
        {
            if (talk.sayerId == playerId)
                talk.sayerName = name;
            if (talk.listenerId == playerId)
                talk.listenerName = name;
        }
        foreach (var player in AllData?.OfType<ChatPlayerData>() ?? [])
            if (player.Id == playerId)
                player.playerName = name;
    }

    public void Clear()
    {
        AllData = null;
        ChannelTalk = null;
    }
}
