using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which pets get experience from items.</summary>
public static class ProxyPetAddExpModule
{
    static readonly Screen<PetExpAddContent> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetProperty/PetExpPrefab");

    public static void Open() => Window.Open(LayerManager.Layer_SubModule)?.Open();

    public static void Close() => Window.Close();
}
