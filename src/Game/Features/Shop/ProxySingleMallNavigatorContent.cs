using Game.UI;

namespace Game.Features.Shop;

/// <summary>The mall.</summary>
public static class ProxySingleMallNavigatorContent
{
    static readonly Screen<SingleMallNavigatorContent> Mall = new("Prefabs/Module/MainView/TabView/TabMallContent/SingleMallNavigatorPanel");

    public static void Open()
    {
        if (Mall.Found is not null || !FunctionPermissionConst.mall() || Mall.OpenFull() is not { } mall)
            return;
        // What has been bought is asked for anew.
        ShopModel.Instance.ClearMallData();
        mall.InitMainView();
    }

    public static void Close() => Mall.CloseFull();
}
