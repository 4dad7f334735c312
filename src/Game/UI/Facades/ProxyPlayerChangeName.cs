namespace Game.UI;

/// <summary>The window in which the player gives himself another name.</summary>
public static class ProxyPlayerChangeName
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPlayerContent/playerChangeName/PlayerChangeName";
    const float Depth = -220;

    public static void Open()
    {
        if (Screens.Open(NAME) is { } window)
            window.LocalPosition = window.LocalPosition with { Z = Depth };
    }

    public static void Close() => Screens.Close(NAME);
}
