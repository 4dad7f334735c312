using Game.UI;

namespace Game.Features.Players;

/// <summary>The window in which the player gives himself another name.</summary>
public static class ProxyPlayerChangeName
{
    static readonly Screen<PlayerChangeName> Window = new("Prefabs/Module/MainView/TabView/TabPlayerContent/playerChangeName/PlayerChangeName");

    public static void Open() => Window.Open(LayerManager.Layer_FourModule, givesRoom: true);

    public static void Close() => Window.Close();
}
