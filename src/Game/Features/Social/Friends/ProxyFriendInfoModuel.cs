using Game.UI;

namespace Game.Features.Social;

/// <summary>The window about another player, and the gifts that he can be given.</summary>
public static class ProxyFriendInfoModuel
{
    static readonly Screen<FriendInfoWinController> Info = new("Prefabs/Module/FriendInfoModule/FriendInfoWinPrefab", isLarge: true);
    static readonly Screen<PresentController> Presents = new("Prefabs/Module/PresentModule/PresentModulePrefab", isLarge: true);

    public static void Open(FriendRelationDto? dto) => OpenWindow()?.Open(dto);

    /// <summary>The same without a way to end the friendship.</summary>
    public static void OpenInfo(FriendRelationDto? dto) => OpenWindow()?.OpenInfo(dto);

    public static void OpenSendMail(string playerName, string playerId) => OpenWindow()?.OpenSendMail(playerName, playerId);

    public static void Close() => Info.Close();

    public static void OpenPresent(FriendRelationDto _dto) => Presents.Open(LayerManager.Layer_FourModule, givesRoom: true)?.Open(_dto);

    public static void ClosePresent() => Presents.Close();

    static FriendInfoWinController? OpenWindow() => Info.Open(LayerManager.Layer_SubModule, givesRoom: true);
}
