using Game.UI;

namespace Game.Features.Forging;

/// <summary>Opens the forge in a window of its own.</summary>
public static class ProxyIntensifyModule
{
    static readonly Screen<IntensifyDialogController> Window = new("Prefabs/Module/MainView/TabView/TabIntensifyContent/IntensifyDialogContainer");

    /// <param name="petId_">Of the pet that wears the piece; empty for one in the backpack.</param>
    /// <param name="extraObject_">That pet, or the piece's slot in the backpack.</param>
    /// <param name="updateCallBack">Gets the piece after each change.</param>
    public static void Open(string? petId_, object? extraObject_, EquipmentDto? extraObjectForEquip_, Action<EquipmentDto>? updateCallBack)
    {
        if (Window.Open(LayerManager.Layer_FourModule) is not { } window)
            return;
        (window.petId, window.extraObject, window.extraObjectForEquip) = (petId_, extraObject_, extraObjectForEquip_);
        window.onIntensifyEquipmentUpdate += updateCallBack;
    }

    public static void Close() => Window.Close();
}
