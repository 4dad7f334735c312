using Game.Features.Recharge;
using Game.Model;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>One window for everything that a player gets in his first days.</summary>
public sealed class ProxyNewBiePanel : IPlayerState
{
    const int Depth = -8;

    static readonly Screen<NewBiePanelController> Window = new("Prefabs/Module/NewBiePanel/NewBiePanelPrefab");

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

    static bool HasOpenTab => FunctionPermissionConst.DongTianFd() || FunctionPermissionConst.NewGuyTabToggle()
        || FunctionPermissionConst.SevenDayTabToggle() || FunctionPermissionConst.JuBaoPotTabToggle();

    public static void Open()
    {
        if (!PlayerModel.Instance.CheckAutoHangUp() && HasOpenTab)
            Window.OpenFull(Depth);
    }

    public static void Close()
    {
        if (Window.Found is null)
            return;
        CloseTabs();
        Window.Close();
    }

    /// <summary>Gives way to the window where gold is sold.</summary>
    public static void LeaveForRecharge()
    {
        if (!ProxyPayModule.CheckOpen())
            return;
        Close();
        ProxyPayModule.Open(LayerManager.Layer_FourModule);
    }

    /// <summary>Takes away what lies on the window.</summary>
    public static void CloseTabs()
    {
        ProxyNewGuyModule.Close();
        ProxySevenDayActivityModule.Close();
        ProxyJuBaoPotModule.Close();
        ProxyDongtianFuDiModule.Close();
    }
}
