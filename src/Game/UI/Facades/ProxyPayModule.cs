namespace Game.UI;

/// <summary>The windows for buying gold. They stay closed where nothing is sold.</summary>
public static class ProxyPayModule
{
    const string NAME = "Prefabs/Module/PayModule/PayModulePrefab";
    const string NAME_FIRST = "Prefabs/Module/PayModule/FirstPayModulePrefab";

    /// <summary>To be asked before another screen closes in favour of this one; a tip tells the player when nothing is sold.</summary>
    public static bool CheckOpen()
    {
        var isSold = Surroundings.Current.PayInfo?.Invoke() is not null && Screens.Exists(NAME);
        if (!isSold)
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本暂不支持充值"));
        return isSold;
    }

    public static void Open(int depath)
    {
        if (Surroundings.Current.PayInfo?.Invoke() is { } info)
            Screens.OpenFull(NAME, depath, Screens.Large)?.GetBelow<IPayController>()?.Open(info);
    }

    public static void Close() => Screens.CloseFull(NAME);

    /// <summary>What a player gets on top when he buys for the first time.</summary>
    public static void OpenFirstPay() => Surroundings.Current.RequestActivitylabels?.Invoke(static labels =>
    {
        if (labels is not null)
            Screens.OpenFull(NAME_FIRST, scale: Screens.Large)?.GetBelow<IPayFirstController>()?.Open(labels);
    });

    public static void CloseFirstPay() => Screens.CloseFull(NAME_FIRST);
}

interface IPayController
{
    void Open(PayInfoVO vo);
}

interface IPayFirstController
{
    void Open(ActivityLogicTypeVOList vo);
}
