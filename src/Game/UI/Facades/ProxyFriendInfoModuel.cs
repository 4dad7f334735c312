/*
 * Three ways of opening share one window and differ only in the method they call on its
 * controller, so one Close serves them all. The window for gifts has its own name and layer and is
 * opened and closed separately.
 */
namespace Game.UI;

/// <summary>The window about another player, and the gifts that he can be given.</summary>
public static class ProxyFriendInfoModuel
{
    const string NAME = "Prefabs/Module/FriendInfoModule/FriendInfoWinPrefab";
    const string NAME2 = "Prefabs/Module/PresentModule/PresentModulePrefab";

    public static void Open(FriendRelationDto? dto) => OpenWindow()?.Open(dto);

    /// <summary>The same without a way to end the friendship.</summary>
    public static void OpenInfo(FriendRelationDto? dto) => OpenWindow()?.OpenInfo(dto);

    public static void OpenSendMail(string playerName) => OpenWindow()?.OpenSendMail(playerName);

    public static void Close() => Screens.Close(NAME);

    public static void OpenPresent(FriendRelationDto _dto) =>
        Screens.Open(NAME2, LayerManager.Layer_FourModule, Screens.Large)?.GetBelow<IPresentController>()?.Open(_dto);

    public static void ClosePresent() => Screens.Close(NAME2);

    /// <summary>
    /// Null when the screen or its controller is missing; the callers then do nothing.
    /// </summary>
    static IFriendInfoWinController? OpenWindow() =>
        Screens.Open(NAME, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<IFriendInfoWinController>();
}

interface IFriendInfoWinController
{
    void Open(FriendRelationDto? dto);

    void OpenInfo(FriendRelationDto? dto);

    void OpenSendMail(string playerName);
}

interface IPresentController
{
    void Open(FriendRelationDto dto);
}
