using Game.UI;

namespace Game.Features.Pets;

/// <summary>Lets the player choose one piece of equipment or clothing out of several.</summary>
public static class ProxyChangeEquipModule
{
    static readonly Screen<ChangeEquipController> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetEquipment/ChangeEquipContainer");

    /// <param name="defaultUniqueId">The piece that is chosen at first; the first one when there is no such piece.</param>
    /// <param name="tipOnEmpty">Stands in place of a description when there is nothing to choose from.</param>
    /// <param name="closeViewCallBack">Runs however the window is closed.</param>
    /// <param name="pet">Is to wear the piece.</param>
    public static void Open(
        List<PackItemDto>? filteredDtos, Action<PackItemDto>? selectDelegate, string? defaultUniqueId, string tips, string buttonText, string tipOnEmpty,
        int depth, Action? closeViewCallBack = null, PetDto? pet = null) =>
        Window.Open(depth, givesRoom: true)?.Show(filteredDtos, selectDelegate, defaultUniqueId, tips, buttonText, tipOnEmpty, closeViewCallBack, pet);

    public static void Close() => Window.Close();
}
