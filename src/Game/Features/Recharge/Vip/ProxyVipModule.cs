/*
 * Opens the VIP window at the caller's depth and closes it again, both through one shared Screen.
 */
using Game.UI;

namespace Game.Features.Recharge;

/// <summary>What VIPs get.</summary>
public static class ProxyVipModule
{
    static readonly Screen<VipModuleController> Window = new("Prefabs/Module/VipModule/VipModulePrefab", isLarge: true);

    public static void Open(int depth) => Window.OpenFull(depth);

    public static void Close() => Window.Close();
}
