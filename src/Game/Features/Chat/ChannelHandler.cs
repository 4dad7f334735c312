namespace Game.Features.Chat;

/// <summary>Opens a list of the channels in which the player can speak. The chat panel has a <see cref="UIChannelStatusSwitch"/> in its place.</summary>
public sealed class ChannelHandler : UIChatBaseHandler
{
    const string NAME = "Prefabs/Chat/ChannelSelectPanel";

    /// <summary>By the names that the list reports, in whatever language it shows them.</summary>
    static readonly Dictionary<string, int> Channels = new()
    {
        ["世界"] = ChannelTalk.ChannelType_WorldChannel,
        ["帮会"] = ChannelTalk.ChannelType_GuildChannel,
        ["私聊"] = ChannelTalk.ChannelType_PrivalChannel,
    };

    /// <summary>Says which channel is chosen, by its first character.</summary>
    [FromFile] public Label mLabel;

    public Action<int>? onChannelSelectCompleted { get; set; }

    protected override void OnSwitchChanged(bool isChecked)
    {
        if (!isChecked)
            ClosePopup();
        else if (OpenPopup(NAME)?.Get<ChannelSelectController>() is { } list)
            list.onChannelSelectHandler = Choose;
    }

    void Choose(string name)
    {
        if (!Channels.TryGetValue(name, out var channel))
            return;
        onChannelSelectCompleted?.Invoke(channel);
        mLabel.Text = I18nMessagesManager.gettext(name)[..1];
        Set(false);
    }
}

/// <summary>The list of the channels.</summary>
public sealed class ChannelSelectController : Component
{
    /// <summary>Gets the channel's name.</summary>
    public Action<string>? onChannelSelectHandler { get; set; }

    public void SendHandler(string name) => onChannelSelectHandler?.Invoke(name);

    void OnWorld() => SendHandler("世界");

    void OnGuild() => SendHandler("帮会");

    void OnPrivate() => SendHandler("私聊");
}
