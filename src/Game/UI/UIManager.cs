namespace Game.UI;

/// <summary>What the player's interface is there for right now.</summary>
public sealed partial class UIManager
{
    bool _isLocked;

    public enum UI_MODES { WORLD, BATTLE, STORY }

    public static UIManager Instance => Lifetime.Get<UIManager>();

    /// <summary>Set while a battle or story begins or ends: nothing else may begin then.</summary>
    public static bool UILOCK
    {
        get => Instance._isLocked;
        set => Instance._isLocked = value;
    }

    /// <summary>A battle, a story or another scene is about to begin, and no screen may stand in its way.</summary>
    public event Action? RoomNeeded;

    /// <summary>The corner of the chat's button is free, or something else stands there now.</summary>
    public event Action<bool>? ChatCornerFreed;

    public UI_MODES UIMode { get; set; }

    /// <summary>The chat covers the scene: no numbers and words float over it meanwhile.</summary>
    public bool IsChatOpen { get; set; }
}
