/*
 * Swaps the main window for the pet-mixing screen and back; the main window is set aside only once
 * the permission check and the opening have both succeeded.
 */
namespace Game.UI;

/// <summary>The window in which two pets become one.</summary>
public static class ProxyPetMixModule
{
    const string NAME = "Prefabs/Module/PetMix/PetMixPrefab";

    public static void Open()
    {
        if (FunctionPermissionConst.petMix() && Screens.OpenFull(NAME) is not null)
            ProxyMainModule.Hide();
    }

    public static void Close()
    {
        ProxyMainModule.resume();
        Screens.CloseFull(NAME);
    }
}
