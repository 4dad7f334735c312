using System.Numerics;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>
/// The hub of the chat, on the main screen from login to logout. It keeps what is said, hands it to the chat's panel or, while
/// that is closed, to the board beside the button that opens it, and sends what the player says.
/// </summary>
public sealed partial class ChatController : Component
{
    public const string CHAT_CONTENT_NAME = "content";
    public const string CHAT_TYPE_NAME = "type";
    public const string CHAT_TEXT_NAME = "text";
    public const string CHAT_SPRITENAME_NAME = "spriteName";
    public const string CHAT_EQUIPMENTNAME_NAME = "name";
    public const string CHAT_EQUIPMENTID_NAME = "id";

    const float BlinkSeconds = 0.5f;

    static readonly Colour Calling = new(1, 134 / 255f, 0);

    /// <summary>In a battle the corner belongs to the commands, and there is room beside the speed button.</summary>
    static readonly (Pivot Side, Vector2 Offset) Corner = (Pivot.BottomRight, new(-72, 71)), BesideSpeed = (Pivot.TopRight, new(-316, -55));

    bool isBlinking;
    bool isWhite = true;

    [FromFile] public SceneObject openingChatPanelButton;
    [FromFile] public Anchor entrancePlace;
    [FromFile] public UIMarqueeTextList marqueeTextList;
    [FromFile] public UILatestMessageBoard latestMessageBoard;

    /// <summary>Changes its colour while something unread waits.</summary>
    [FromFile] public Sprite mChatPanelSprite;

    /// <summary>Null while nobody is logged in.</summary>
    public static ChatController? Instance
    {
        get => Lifetime.Get<Hub>().Chat;
        private set => Lifetime.Get<Hub>().Chat = value;
    }

    public ChatModel model { get; private set; } = null!;

    /// <summary>The main screen has room for the button that opens the chat, or for the board in its place.</summary>
    public bool ShowChatEntrance
    {
        get;
        set
        {
            field = value;
            openingChatPanelButton.Active = value;
            HideBoard();
        }
    } = true;

    static bool IsInBattle => UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE;

    public void OpeningChatPanel()
    {
        StopBlinking();
        ShowChatEntrance = false;
    }

    public void ClosingChatPanel() => ShowChatEntrance = true;

    public void OnChatPanelButtonClicked()
    {
        if (ShowChatEntrance && !IsInBattle)
            HideBoard();
        ProxyChatPanelModule.Open("", "");
    }

    protected override void OnCreated()
    {
        Instance = this;
        model = new();
        HearMessages();
        latestMessageBoard.onMessageBoardEmpty = OnLatestMessageBoardEmpty;
        OnLatestMessageBoardEmpty();
        ShowChatEntrance = true;
    }

    protected override void OnDestroyed() => IgnoreMessages();

    protected override void OnUpdate() => (entrancePlace.Side, entrancePlace.Offset) = IsInBattle ? BesideSpeed : Corner;

    /// <summary>Shows a new line in place of the button, or lets the button call during a battle.</summary>
    void AddLastItemToMessageBoard(ChatRecord record)
    {
        if (!ShowChatEntrance)
            return;
        if (IsInBattle)
        {
            StartBlinking();
            return;
        }
        StopBlinking();
        latestMessageBoard.Node.Active = true;
        openingChatPanelButton.Active = false;
        latestMessageBoard.SetLatestMessage(record);
    }

    void OnLatestMessageBoardEmpty()
    {
        if (!ShowChatEntrance || IsInBattle)
            return;
        latestMessageBoard.Node.Active = false;
        openingChatPanelButton.Active = true;
    }

    void HideBoard()
    {
        latestMessageBoard.ClearAllLatestMessage();
        latestMessageBoard.Node.Active = false;
    }

    void StartBlinking()
    {
        if (isBlinking)
            return;
        isBlinking = true;
        CallLater(Blink, 0);
    }

    void Blink()
    {
        isWhite = !isWhite;
        if (openingChatPanelButton.ActiveInHierarchy)
            mChatPanelSprite.Colour = isWhite ? Calling : Colour.White;
        CallLater(Blink, BlinkSeconds);
    }

    void StopBlinking()
    {
        if (!isBlinking)
            return;
        isBlinking = false;
        CancelCalls(nameof(Blink));
        mChatPanelSprite.Colour = Colour.White;
    }

    sealed class Hub
    {
        public ChatController? Chat { get => field.IsAlive() ? field : null; set; }
    }
}
