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

    public void Clear()
    {
        AllData = null;
        ChannelTalk = null;
    }
}
