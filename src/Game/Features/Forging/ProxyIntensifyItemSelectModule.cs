using Game.UI;

namespace Game.Features.Forging;

/// <summary>The window in which the player picks a piece of equipment for the forge.</summary>
public static class ProxyIntensifyItemSelectModule
{
    static readonly Screen<IntensifyItemSelectController> Window = new("Prefabs/Module/Intensify/IntensifyItemSelectContainer");

    /// <param name="callBackFun">Gets the id of the pet that wears the piece, who holds it, and the piece.</param>
    public static void Open(Action<string?, object?, EquipmentDto?> callBackFun) =>
        Window.OpenFull(LayerManager.Layer_FourModule)?.OnIntensifyEquipmentSelect = callBackFun;

    public static void Close() => Window.CloseFull();
}
