/*
 * Open shows the altar in place of the main window, and Close undoes both.
 */
namespace Game.UI;

/// <summary>The altar where a god pet grows.</summary>
public static class ProxyGodAltarModule
{
    const string NAME = "Prefabs/Module/GodAltarMOdule/GodAltarPrefab";

    public static void Open()
    {
        // The permission is asked first; if it is refused, no screen is created and the main
        // window stays.
        if (!FunctionPermissionConst.godAltar(true) || Screens.OpenFull(NAME) is not { } screen)
            return;
        ProxyMainModule.Hide();
        screen.GetBelow<IGodAltarController>()?.Open();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Screens.CloseFull(NAME);
    }
}

interface IGodAltarController
{
    void Open();
}
