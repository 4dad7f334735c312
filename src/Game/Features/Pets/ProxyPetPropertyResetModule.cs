using Game.Features.MainWindow;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which a pet's attributes are drawn anew. It takes the place of the main window for so long.</summary>
public static class ProxyPetPropertyResetModule
{
    static readonly Screen<PetPropertyResetController> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetPropertyResetPane", isLarge: true);

    public static void Open()
    {
        if (Window.Found is not null || !Window.Exists)
            return;
        ProxyMainModule.Close();
        if (Window.Found is null)
            Window.Open(LayerManager.Layer_ThreeModule, givesRoom: true)?.Open();
    }

    public static void Close()
    {
        Window.Close();
        ProxyMainModule.Open(false);
    }
}
