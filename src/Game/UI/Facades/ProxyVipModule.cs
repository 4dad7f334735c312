/*
 * Opens one full screen by its path, enlarged 2.2 times, and closes it again.
 */
namespace Game.UI;

/// <summary>What VIPs get.</summary>
public static class ProxyVipModule
{
    const string NAME = "Prefabs/Module/VipModule/VipModulePrefab";

    public static void Open(int depth) => Screens.OpenFull(NAME, depth, Screens.Large);

    public static void Close() => Screens.CloseFull(NAME);
}
