namespace Game.UI;

/// <summary>The window in which a pet's attributes are drawn anew. It takes the place of the main window for so long.</summary>
public static class ProxyPetPropertyResetModule
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPetContent/PetPropertyResetPane";

    public static void Open()
    {
        if (!Screens.Exists(NAME))
            return;
        ProxyMainModule.Close();
        Screens.Open(NAME, LayerManager.Layer_ThreeModule, Screens.Large)?.GetBelow<IPetPropertyResetController>()?.Open();
    }

    public static void Close()
    {
        Screens.Close(NAME);
        ProxyMainModule.Open(false);
    }
}

interface IPetPropertyResetController
{
    void Open();
}
