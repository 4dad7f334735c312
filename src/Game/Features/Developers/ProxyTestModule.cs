using Game.Platform;
using Game.UI;

namespace Game.Features.Developers;

/// <summary>The developers' console; it keeps its texts while it is closed.</summary>
public static class ProxyTestModule
{
    static readonly Screen<TestWinController> Console = new("Prefabs/Module/TestModule/TestModulePrefab");
    static readonly Screen<GameResourcePoolDisplay> Pools = new("Prefabs/Module/TestModule/ResourcePoolPrefab");

    /// <summary>Only developers have it, and no build of a publishing channel.</summary>
    public static bool IsForHere => GameInfo.IsForDeveloper && !ServiceProviderManager.HasSP();

    public static TestWinController? Open() => IsForHere ? Console.OpenFull() : null;

    public static void Close() => Console.Hide();

    /// <summary>They stand behind all windows, the console too.</summary>
    public static void OpenPools() => Pools.Open(LayerManager.Layer_Module + 1);

    public static void ClosePools() => Pools.Hide();
}
