namespace Game.UI;

/// <summary>The window in which pets get experience from items.</summary>
public static class ProxyPetAddExpModule
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPetContent/PetProperty/PetExpPrefab";

    public static void Open() => Screens.Open(NAME, LayerManager.Layer_SubModule)?.GetBelow<IPetExpAddContent>()?.Open();

    public static void Close() => Screens.Close(NAME);
}

interface IPetExpAddContent
{
    void Open();
}
