using Game.UI;

namespace Game.Features.Chat;

/// <summary>The whole chat: what players say, by channel, what the system tells, and the line that the player writes.</summary>
public sealed partial class ChatPanelController : UIViewController
{
    const float NarrowInput = 263, WideInput = 375;
    const int NarrowPlace = -10, WidePlace = -124;

    ChatController? mChatController;

    [FromFile] public UIChatInput _input;

    /// <summary>In which channel the player speaks.</summary>
    [FromFile] public UIChannelStatusSwitch _channelHandler;

    /// <summary>To whom he speaks in the private one.</summary>
    [FromFile] public TextInput _privateNameInput;

    [FromFile] public Sprite _privateSeparator;

    /// <summary>The panel covers the screen.</summary>
    public static bool isOpenning { get => UIManager.Instance.IsChatOpen; private set => UIManager.Instance.IsChatOpen = value; }

    /// <summary>The player is about to type to whom he wants to whisper.</summary>
    internal bool IsNaming => _privateNameInput.IsSelected;

    /// <summary>Lets the player talk to one other alone; he can begin to write at once.</summary>
    public void SetPrivatePlayer(string playerName, string playerId)
    {
        mChatController?.Whisper(playerName, playerId);
        _input.selected = true;
    }

    protected override void Init()
    {
        petButton.onButtonClicked = OnPetButtonClicked;
        propButton.onButtonClicked = OnPropButtonClicked;
        mChatController = ChatController.Instance;
        HookRows();
        HookSpeech();
        BuildPlayerMenu();
        isOpenning = true;
    }

    /// <summary>The player can write at once, unless nobody is named yet to whom he would whisper.</summary>
    protected override void ViewWillAppear(bool animated)
    {
        _input.selected |= mChatController is { IsPrivate: false } or { lastPlayerName: not "" };
        ShowSpeech();
    }

    protected override void OnDestroyed()
    {
        isOpenning = false;
        if (!mChatController.IsAlive())
            return;
        UnhookRows(mChatController);
        mChatController.onSpeechChanged -= ShowSpeech;
    }

    void OnCloseButtonClicked() => ProxyChatPanelModule.Close();

    void HookSpeech()
    {
        if (mChatController is not { } hub)
            return;
        hub.onSpeechChanged += ShowSpeech;
        _channelHandler.onStatusChanged = hub.SpeakIn;
        foreach (var tab in Tabs)
            if (tab._channelIndex != Channel_All)
                tab.onClicked = hub.SpeakWhereHeReads;
        _privateNameInput.Changed += () => hub.NameListener(_privateNameInput.Value.Trim());
        _input.Changed = () => hub.BegunLine = _input.OrignalJsonText;
    }

    /// <summary>A name takes its room from the line, and the line has the colour of its channel.</summary>
    void ShowSpeech()
    {
        // What comes while it closes, the player sees in the next one.
        if (IsDestroyed || mChatController is not { } hub)
            return;
        _channelHandler.SetToSpecifiedChannel(hub.lastSendChannel_Type);
        _privateNameInput.Value = hub.lastPlayerName;
        _input.Restore(hub.BegunLine);
        _input.SetColour(UIChatLabel.ColourOf(hub.lastSendChannel_Type));
        _privateSeparator.Alpha = hub.IsPrivate ? 1 : 0;
        _privateNameInput.Node.Active = hub.IsPrivate;
        _input.Node.LocalPosition = _input.Node.LocalPosition with { X = hub.IsPrivate ? NarrowPlace : WidePlace };
        _input.SetVisibleWidth(hub.IsPrivate ? NarrowInput : WideInput);
        if (!hub.IsForAnother)
            return;
        // Who is writing or choosing looks up before he goes on.
        hub.IsForAnother = _input.selected = _privateNameInput.IsSelected = false;
        CloseSelector();
    }

    static void Refuse(string text) => TipManager.AddRedTip(I18nMessagesManager.gettext(text));
}
