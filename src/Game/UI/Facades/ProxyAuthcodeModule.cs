/*
 * Opens and closes one full screen by its path, without handing it data.
 */
namespace Game.UI;

/// <summary>The window for gift codes.</summary>
public static class ProxyAuthcodeModule
{
    const string NAME = "Prefabs/Module/Authcode/AuthcodeWin";

    public static void Open() => Screens.OpenFull(NAME);

    public static void Close() => Screens.CloseFull(NAME);
}
