using Game.Model;
using Game.Platform;
using Game.UI;

namespace Game.Features.Recharge;

/// <summary>The windows for buying gold. They stay closed where nothing is sold.</summary>
public static class ProxyPayModule
{
    static readonly Screen<PayController> Window = new("Prefabs/Module/PayModule/PayModulePrefab", isLarge: true);
    static readonly Screen<PayFirstController> FirstTime = new("Prefabs/Module/PayModule/FirstPayModulePrefab", isLarge: true);

    /// <summary>To be asked before another screen closes in favour of this one; a tip tells the player when nothing is sold.</summary>
    public static bool CheckOpen()
    {
        var isSold = PayInfoModel.instance.GetPayInfoVO() is not null && Window.Exists;
        if (!isSold)
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本暂不支持充值"));
        return isSold;
    }

    /// <param name="back">Called when the player closes the window.</param>
    public static void Open(int depath, Action? back = null)
    {
        if (!CheckOpen() || Window.OpenFull(depath) is not { } window)
            return;
        window.Back = back;
        window.Open(PayInfoModel.instance.GetPayInfoVO()!);
    }

    /// <summary>The window where gold is sold, which is another one before the first time.</summary>
    /// <param name="leave">Closes what would lie in its way; not called when nothing is sold.</param>
    public static void OpenShop(Action? leave = null)
    {
        if (!CheckOpen())
            return;
        leave?.Invoke();
        if (PlayerModel.Instance.IsFistPayActivety())
            OpenFirstPay();
        else
            Open(LayerManager.Layer_Module);
    }

    public static void Close() => Window.Close();

    /// <summary>What a player gets on top when he buys for the first time.</summary>
    public static void OpenFirstPay()
    {
        var glance = UIManager.Instance.Glance;
        ServiceProviderManager.RequestActivitylabels(labels =>
        {
            if (labels is not null && glance.IsAlive())
                FirstTime.OpenFull()?.Open(labels);
        });
    }

    public static void CloseFirstPay() => FirstTime.Close();
}
