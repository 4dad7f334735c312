namespace Game.UI;

/// <summary>The hunt for treasure in the fairyland, a tab of the newcomers' window.</summary>
public static class ProxyDongtianFuDiModule
{
    const string NAME = "Prefabs/Module/JuBaoPot/DongTianFudiPrefab";

    /// <summary>Shows what the server has told last, and asks it again for the time that is left.</summary>
    public static void Open()
    {
        Screens.Open(NAME);
        PlayerModel.Instance.UpdateDongtianFd();
    }

    public static void Close() => Screens.Close(NAME);
}
