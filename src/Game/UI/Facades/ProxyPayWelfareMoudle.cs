/*
 * Opens and closes a single window by its prefab path, at depth -20, handing it no data.
 */
namespace Game.UI;

/// <summary>Rewards for gold that was bought.</summary>
public static class ProxyPayWelfareMoudle
{
    const string Name = "Prefabs/Module/PayWelfarePrefab/PayWelfareMoudle";
    const int Depth = -20;

    public static void OpenPayWelfareMoudle() => Screens.Open(Name, Depth);

    public static void OnClose() => Screens.Close(Name);
}
