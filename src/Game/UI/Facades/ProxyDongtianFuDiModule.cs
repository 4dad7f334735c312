namespace Game.UI;

/// <summary>The hunt for treasure in the fairyland, a tab of the newcomers' window.</summary>
public static class ProxyDongtianFuDiModule
{
    const string NAME = "Prefabs/Module/JuBaoPot/DongTianFudiPrefab";

    public static void Open() => Screens.Open(NAME);

    public static void Close() => Screens.Close(NAME);
}
