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

    public UI_MODES UIMode { get; set; }
}
