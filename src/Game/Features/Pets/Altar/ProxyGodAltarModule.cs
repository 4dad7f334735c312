/*
 * Opens and closes the altar: Open checks the permission and hides the main window only once the
 * altar is really there, and Close brings the main window back.
 */
using Game.Features.MainWindow;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The altar where a god pet grows.</summary>
public static class ProxyGodAltarModule
{
    static readonly Screen<GodAltarController> Altar = new("Prefabs/Module/GodAltarMOdule/GodAltarPrefab");

    public static void Open()
    {
        if (!FunctionPermissionConst.godAltar(true) || Altar.OpenFull() is not { } altar)
            return;
        ProxyMainModule.Hide();
        altar.Open();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Altar.Close();
    }
}
