using System.Numerics;
using Game.Model;
using Game.UI;
using Game.World;

namespace Game.Features.Maps;

/// <summary>The window with the maps; it opens on the page that was shown last.</summary>
public sealed class ProxyMapAndScenesModule : IPlayerState
{
    /// <summary>The window was drawn for an interface 880 units wide.</summary>
    const float Size = 2;

    const int WorldMap = 1, AreaMap = 2;

    static readonly Screen<MapAndScenesWinController> Window = new("Prefabs/Module/ScenesNpc/MapAndScenesWin");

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
        if (PlayerModel.Instance.CheckAutoHangUp() || Window.OpenFull() is not { } window)
            return;
        window.Node.LocalScale = new Vector3(Size, Size, 1);
        window.setInvisible();
        switch (CurrTabType)
        {
            case WorldMap: window.OnWorldMapBtn(); break;
            case AreaMap: window.OnAreaMapBtn(); break;
            default: window.OnSceneBtn(); break;
        }
    }

    public static void Close() => Window.Close();
}
