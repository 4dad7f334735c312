using Game.Model;

namespace Game.UI;

/// <summary>
/// What the player's interface is there for right now: the world, a battle or a story. What he sees of the main screen
/// follows from that and from who needs its room; <see cref="Refresh"/> shows and hides all of it.
/// </summary>
public sealed class UIManager
{
    bool _isWorldLive = true, _isCovered, _pointsInBattle;
    Moment _stay = new();

    public UIManager()
    {
        foreach (var holds in (ReadOnlySpan<Holds>)[Lock, HudCover, ChatCover, AssistantCover, HeroBound, ModuleManager.Instance.FullScreens])
            holds.Changed += _ => Refresh();
    }

    public enum UI_MODES { WORLD, BATTLE, STORY }

    /// <summary>A battle, a story or another scene begins: whatever is open has to close. Most screens do so by themselves.</summary>
    public event Action? RoomNeeded;

    /// <summary>A battle or a story takes the place of the world; nothing can be seen in this moment.</summary>
    public event Action? WorldLeft;

    /// <summary>The world is back; false when another scene follows, for which this one need not live again.</summary>
    public event Action<bool>? WorldReturned;

    /// <summary>Something else than the main screen has the player's attention, or he has it and his hero to himself again.</summary>
    public event Action<bool>? CoverChanged;

    public static UIManager Instance => Lifetime.Get<UIManager>();

    /// <summary>
    /// Ends when a battle, a story or another scene takes the player away, and with his logout. It owns the requests whose reply opens a screen:
    /// one that comes later would find him elsewhere.
    /// </summary>
    public ILiving Stay => _stay;

    /// <summary>
    /// Ends also when another screen opens. So it owns what is asked for while the player may go on: he is not to be torn from what he
    /// has turned to since.
    /// </summary>
    public ILiving Glance => new Look(_stay, ModuleManager.Instance.Openings);

    /// <summary>The chat covers the scene: no numbers and words float over it meanwhile.</summary>
    public bool IsChatOpen { get; set; }

    /// <inheritdoc cref="Lock"/>
    public static bool UILOCK => Instance.Lock.IsHeld;

    /// <summary>Held while a battle, a story or another scene begins or ends: nothing else may begin then.</summary>
    public Holds Lock { get; } = new();

    /// <summary>Held by screens that stand in the place of the main one with all its guides.</summary>
    public Holds HudCover { get; } = new();

    /// <summary>The same for the chat's corner.</summary>
    public Holds ChatCover { get; } = new();

    /// <summary>The same for the little helper.</summary>
    public Holds AssistantCover { get; } = new();

    /// <summary>Held by what covers everything, as the picture of the next scene does, or a new pet's card, see <see cref="TakesCurtain"/>: what the player has been told waits behind it.</summary>
    public Holds Curtain { get; } = new();

    /// <summary>Held by titles that stand where messages would.</summary>
    public Holds TitleLine { get; } = new();

    /// <summary>Held by what a battle's place tells the player, where messages would stand while no window is open.</summary>
    public Holds HintLine { get; } = new();

    /// <summary>Held by the little helper, or by a guide's bubble, while it stands in the corner where messages would begin.</summary>
    public Holds HelperCorner { get; } = new();

    /// <summary>Held while the hero does something that he would leave if he moved.</summary>
    public Holds HeroBound { get; } = new();

    /// <summary>Battles and stories set it before the screen gets dark, and enter their mode then.</summary>
    public UI_MODES UIMode
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>A new player is in the opening story.</summary>
    public bool IsInOpening
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Null while nobody is logged in.</summary>
    public MainScreen? Screen
    {
        get => field.IsAlive() ? field : null;
        set
        {
            field = value;
            Refresh();
        }
    }

    public SceneObject? GetMainUIObj() => Screen?.MainUIObject;

    public SceneObject? GetVirtualJoystick() => Screen?.VirtualJoystick;

    public SceneObject? GetGuidAssistantAnchor() => Screen?.GuidAssistantAnchor;

    public void EnterBattleMode() => Leave(UI_MODES.BATTLE);

    /// <param name="needStartWorld">False when another scene follows.</param>
    public void ExitBattleMode(bool needStartWorld) => Return(needStartWorld);

    public void EnterStoryMode() => Leave(UI_MODES.STORY);

    public void ExitStoryMode() => Return(needStartWorld: true);

    /// <summary>A scene has begun, whatever has become of the last one.</summary>
    public void StartWorldTrigger()
    {
        _isWorldLive = true;
        Refresh();
        ModuleManager.Instance.BringBack();
    }

    /// <summary>Closes whatever stands in the way of a battle, a story or another scene.</summary>
    public void CloseOtherModule()
    {
        EndStay();
        Guard.Run(nameof(RoomNeeded), RoomNeeded);
        ModuleManager.Instance.GiveRoom();
    }

    /// <summary>What comes from now on finds the player elsewhere, see <see cref="Stay"/>.</summary>
    public void EndStay()
    {
        _stay.IsDestroyed = true;
        _stay = new();
    }

    /// <summary>Battles hide the tutorial's pointer otherwise.</summary>
    public void ShowPointerInBattle()
    {
        _pointsInBattle = true;
        Refresh();
    }

    /// <summary>To be called when something else has changed on which it depends, such as the hunt.</summary>
    public void Refresh()
    {
        var hasHud = UIMode == UI_MODES.WORLD && !HudCover.IsHeld;
        var isHunting = PlayerModel.Instance.IsAutoHangUp();
        var isCovered = !hasHud || ModuleManager.Instance.FullScreens.IsHeld || isHunting;
        if (Screen is { } screen)
        {
            if (!hasHud && screen.MainUIObject is { Active: true } hud)
                Afterimage.Leave(hud);
            Show(screen.MainUIObject, hasHud);
            Show(screen.GuideUIAnchor, hasHud);
            Show(screen.GuidAssistantAnchor, hasHud && !AssistantCover.IsHeld && !isHunting);
            Show(screen.GuideAnchor, UIMode switch
            {
                UI_MODES.WORLD => !Lock.IsHeld,
                // The battle of the opening story has a guide of its own.
                UI_MODES.BATTLE => IsInOpening || _pointsInBattle,
                _ => false,
            });
            Show(screen.BottomRightAnchor, !ChatCover.IsHeld && (UIMode == UI_MODES.BATTLE || UIMode == UI_MODES.WORLD && !IsInOpening));
            foreach (var part in screen.JoystickAnchor.IsAlive() ? screen.JoystickAnchor.Children : [])
                part.Active = !isCovered && _isWorldLive && !Lock.IsHeld && !HeroBound.IsHeld;
        }
        if (isCovered == _isCovered)
            return;
        _isCovered = isCovered;
        Guard.Run(nameof(CoverChanged), CoverChanged, isCovered);
    }

    void Leave(UI_MODES mode)
    {
        _isWorldLive = _pointsInBattle = false;
        UIMode = mode;
        Guard.Run(nameof(WorldLeft), WorldLeft);
    }

    void Return(bool needStartWorld)
    {
        (_isWorldLive, _pointsInBattle) = (needStartWorld, false);
        UIMode = UI_MODES.WORLD;
        ModuleManager.Instance.HoldWorld();
        Guard.Run(nameof(WorldReturned), WorldReturned, needStartWorld);
    }

    static void Show(SceneObject? piece, bool isShown)
    {
        if (piece.IsAlive())
            piece.Active = isShown;
    }

    sealed class Moment : ILiving
    {
        public bool IsDestroyed { get; set; }
    }

    sealed class Look(Moment stay, int openings) : ILiving
    {
        public bool IsDestroyed => stay.IsDestroyed || ModuleManager.Instance.Openings != openings;
    }
}
