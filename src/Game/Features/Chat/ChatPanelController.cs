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

    /// <summary>Lets the player talk to one other alone; he can begin to write at once.</summary>
    public void SetPrivatePlayer(string playerName, string playerId)
    {
        (mLastPlayerName, mLastPlayerId) = (playerName, playerId);
        _privateNameInput.Value = playerName;
        _channelHandler.SetToSpecifiedChannel(ChannelTalk.ChannelType_PrivalChannel);
        OnSendChannelChanged(ChannelTalk.ChannelType_PrivalChannel);
        _input.selected = true;
    }

    protected override void Init()
    {
        petButton.onButtonClicked = OnPetButtonClicked;
        propButton.onButtonClicked = OnPropButtonClicked;
        _channelHandler.onStatusChanged = OnSendChannelChanged;
        mChatController = ChatController.Instance;
        HookRows();
        mSendToChannelType = mChatController?.lastSendChannel_Type ?? mSendToChannelType;
        LayOutInput();
        _channelHandler.SetToSpecifiedChannel(mSendToChannelType);
        BuildPlayerMenu();
        isOpenning = true;
    }

    protected override void OnDestroyed()
    {
        isOpenning = false;
        if (mChatController.IsAlive())
        {
            mChatController.lastSendChannel_Type = mSendToChannelType;
            // The name may have been typed, and nobody knows yet whose it is.
            var name = _privateNameInput.Value;
            (mChatController.lastPlayerID, mChatController.lastPlayerName) = (name == mLastPlayerName ? mLastPlayerId : "", name);
            UnhookRows(mChatController);
        }
    }

    void OnCloseButtonClicked() => ProxyChatPanelModule.Close();

    void OnSendChannelChanged(int channel)
    {
        if (channel == mSendToChannelType)
            return;
        mSendToChannelType = channel;
        LayOutInput();
    }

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
