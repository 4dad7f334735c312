/*
 * Opens the mall's window only if Screen finds none yet and FunctionPermissionConst.mall() agrees,
 * then has the new window set itself up through InitMainView.
 */
using Game.UI;

namespace Game.Features.Shop;

/// <summary>The mall.</summary>
public static class ProxySingleMallNavigatorContent
{
    static readonly Screen<SingleMallNavigatorContent> Mall = new("Prefabs/Module/MainView/TabView/TabMallContent/SingleMallNavigatorPanel");

    public static void Open()
    {
        if (Mall.Found is null && FunctionPermissionConst.mall())
            Mall.OpenFull()?.InitMainView();
    }

    public static void Close() => Mall.Close();
}
