namespace Game.UI;

/// <summary>The handbook of pets; it keeps its page while it is closed.</summary>
public static class ProxyHandBookModule
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPetHandBookContent/PetHandBookInfoContent/PetHandBookInfoContent";

    public static void Open() => Screens.Open(NAME);

    public static void Close() => ModuleManager.Instance.HideModule(NAME);
}
