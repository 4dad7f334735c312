using Game.UI;

namespace Game.Features.Players;

/// <summary>The window in which the player gives himself another name.</summary>
public static class ProxyPlayerChangeName
{
    const float Depth = -220;

    static readonly Screen<PlayerChangeName> Window = new("Prefabs/Module/MainView/TabView/TabPlayerContent/playerChangeName/PlayerChangeName");

    public static void Open()
    {
        if (Window.Open()?.Node is { } window)
            window.LocalPosition = window.LocalPosition with { Z = Depth };
    }

    public static void Close() => Window.Close();
}
