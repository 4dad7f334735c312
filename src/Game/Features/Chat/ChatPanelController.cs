using Game.UI;

namespace Game.Features.Chat;

/// <summary>The whole chat: what players say, by channel, what the system tells, and the line that the player writes.</summary>
public sealed partial class ChatPanelController : UIViewController
{
    const float NarrowInput = 263, WideInput = 375;
    const int NarrowPlace = -10, WidePlace = -124;

    ChatController? mChatController;
    int mSendToChannelType = ChannelTalk.ChannelType_WorldChannel;

    [FromFile] public UIChatInput _input;

    /// <summary>In which channel the player speaks.</summary>
    [FromFile] public UIChannelStatusSwitch _channelHandler;

    /// <summary>To whom he speaks in the private one.</summary>
    [FromFile] public TextInput _privateNameInput;

    [FromFile] public Sprite _privateSeparator;

    /// <summary>The panel covers the screen.</summary>
    public static bool isOpenning { get => UIManager.Instance.IsChatOpen; private set => UIManager.Instance.IsChatOpen = value; }

    bool IsPrivate => mSendToChannelType == ChannelTalk.ChannelType_PrivalChannel;

    protected override void Init()
    {
        petButton.onButtonClicked = OnPetButtonClicked;
        propButton.onButtonClicked = OnPropButtonClicked;
        _channelHandler.onStatusChanged = OnSendChannelChanged;
        _input.Changed = () => _wroteIn = mSendToChannelType;
        mChatController = ChatController.Instance;
        HookRows();
        GoOnSpeaking();
        BuildPlayerMenu();
        isOpenning = true;
    }

    /// <summary>Who was talking to somebody alone can write on at once.</summary>
    protected override void ViewWillAppear(bool animated) => _input.selected |= IsPrivate && !IsUnnamed;

    protected override void OnDestroyed()
    {
        isOpenning = false;
        if (mChatController.IsAlive())
        {
            if (HasNamedSomebody)
                RememberListener(mChatController);
            UnhookRows(mChatController);
        }
    }

    void OnCloseButtonClicked() => ProxyChatPanelModule.Close();

    /// <summary>A name takes its room from the line, and the line has the colour of its channel.</summary>
    void LayOutInput()
    {
        _input.SetColour(UIChatLabel.ColourOf(mSendToChannelType));
        _privateSeparator.Alpha = IsPrivate ? 1 : 0;
        _privateNameInput.Node.Active = IsPrivate;
        _input.Node.LocalPosition = _input.Node.LocalPosition with { X = IsPrivate ? NarrowPlace : WidePlace };
        _input.SetVisibleWidth(IsPrivate ? NarrowInput : WideInput);
    }

    static void Refuse(string text) => TipManager.AddRedTip(I18nMessagesManager.gettext(text));
}
