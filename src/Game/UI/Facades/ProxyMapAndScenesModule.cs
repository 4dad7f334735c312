namespace Game.UI;

/// <summary>The window with the maps; it opens on the page that was shown last.</summary>
public sealed class ProxyMapAndScenesModule : IPlayerState
{
    const string NAME = "Prefabs/Module/ScenesNpc/MapAndScenesWin";
    const float Size = 2;
    const int WorldMap = 1, AreaMap = 2;

    int _page = AreaMap;

    /// <summary>1 for the world, 2 for the area, anything else for the scene.</summary>
    public static int CurrTabType
    {
        get => Lifetime.Get<ProxyMapAndScenesModule>()._page;
        set => Lifetime.Get<ProxyMapAndScenesModule>()._page = value;
    }

    public static void Open()
    {
        if (WorldManager.Instance.worldModel?.sceneDto?.sceneMap?.provinceMap is null)
        {
            TipManager.AddGreenTip(I18nMessagesManager.gettext("当前场景不能使用世界地图"));
            return;
        }
        if (PlayerModel.Instance.CheckAutoHangUp() || Screens.OpenFull(NAME, scale: Size)?.GetBelow<IMapAndScenesWinController>() is not { } window)
            return;
        window.setInvisible();
        switch (CurrTabType)
        {
            case WorldMap: window.OnWorldMapBtn(); break;
            case AreaMap: window.OnAreaMapBtn(); break;
            default: window.OnSceneBtn(); break;
        }
    }

    public static void Close()
    {
        var window = Screens.Find<IMapAndScenesWinController>(NAME);
        Screens.CloseFull(NAME);
        window?.Distory();
    }
}

interface IMapAndScenesWinController
{
    /// <summary>Hides all pages.</summary>
    void setInvisible();

    void OnWorldMapBtn();

    void OnAreaMapBtn();

    void OnSceneBtn();

    /// <summary>Lets go of the pictures that the maps have loaded.</summary>
    void Distory();
}
