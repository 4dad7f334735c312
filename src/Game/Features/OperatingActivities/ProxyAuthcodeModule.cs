/*
 * Opens and closes the gift code window through one shared Screen, which alone knows its prefab.
 */
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>The window for gift codes.</summary>
public static class ProxyAuthcodeModule
{
    static readonly Screen<AuthcodeWinController> Window = new("Prefabs/Module/Authcode/AuthcodeWin");

    public static void Open() => Window.OpenFull();

    public static void Close() => Window.Close();
}
