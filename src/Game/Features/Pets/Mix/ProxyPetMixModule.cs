/*
 * Swaps the main window for the mixing window and back; Open hides the main one only if the
 * function is permitted and the window really opened.
 */
using Game.Features.MainWindow;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which two pets become one.</summary>
public static class ProxyPetMixModule
{
    static readonly Screen<PetMixController> Window = new("Prefabs/Module/PetMix/PetMixPrefab");

    public static void Open()
    {
        if (FunctionPermissionConst.petMix() && Window.OpenFull() is not null)
            ProxyMainModule.Hide();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Window.Close();
    }
}
