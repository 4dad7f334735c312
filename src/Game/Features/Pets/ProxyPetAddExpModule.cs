using Game.Features.Shop;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which pets get experience from items.</summary>
public static class ProxyPetAddExpModule
{
    static readonly Screen<PetExpAddContent> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetProperty/PetExpPrefab");

    public static void Open() => Window.Open(LayerManager.Layer_SubModule, givesRoom: true)?.Open();

    /// <summary>
    /// Feeds several of a stack to a pet at once, by default as many as do it any good. The window makes way for the pet's page behind it.
    /// </summary>
    public static void OpenBatchUseAddPetExp(PackItemDto dto, PetDto pet) => ProxyShopModule.OpenBatchUse(dto, count =>
    {
        PetFood.Give(dto, count, pet);
        Close();
    }, PetFood.PortionsFor(dto, pet));

    public static void Close() => Window.Close();
}
