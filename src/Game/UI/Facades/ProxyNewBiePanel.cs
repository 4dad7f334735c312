namespace Game.UI;

/// <summary>One window for everything that a player gets in his first days.</summary>
public sealed class ProxyNewBiePanel
{
    const string NAME = "Prefabs/Module/NewBiePanel/NewBiePanelPrefab";
    const int Depth = -8;

    readonly bool[] _rewards = new bool[4];
    bool _hasBenefits, _hasAims, _hasBowl;

    static ProxyNewBiePanel Current => Lifetime.Get<ProxyNewBiePanel>();

    /// <summary>Which of its tabs there are.</summary>
    public static bool newGuyTabToggle { get => Current._hasBenefits; set => Current._hasBenefits = value; }

    /// <inheritdoc cref="newGuyTabToggle"/>
    public static bool sevenDayTabToggle { get => Current._hasAims; set => Current._hasAims = value; }

    /// <inheritdoc cref="newGuyTabToggle"/>
    public static bool juBaoPotTabToggle { get => Current._hasBowl; set => Current._hasBowl = value; }

    /// <summary>Something can be claimed: of the benefits, the aims of seven days and the treasure bowl.</summary>
    public static bool[] rewardFlags => Current._rewards;

    public static void Open()
    {
        if (PlayerModel.Instance.CheckAutoHangUp() || Screens.OpenFull(NAME, Depth) is null)
            return;
        UIManager.Instance.HideMainUI();
        UIManager.Instance.HideChatView();
    }

    public static void Close()
    {
        if (!ModuleManager.Instance.ContainsModule(NAME))
            return;
        UIManager.Instance.ShowMainUI();
        UIManager.Instance.ShowChatView();
        ProxyNewGuyModule.Close();
        ProxySevenDayActivityModule.Close();
        Screens.CloseFull(NAME);
    }
}
