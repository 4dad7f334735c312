using Game.Goods;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>The window in which the player picks a piece of equipment for the forge.</summary>
public static class ProxyIntensifyItemSelectModule
{
    static readonly Screen<IntensifyItemSelectController> Window = new("Prefabs/Module/Intensify/IntensifyItemSelectContainer");

    /// <param name="callBackFun">Gets the chosen piece.</param>
    public static void Open(Action<ForgedPiece> callBackFun) =>
        Window.OpenFull(LayerManager.Layer_FourModule)?.OnIntensifyEquipmentSelect = callBackFun;

    public static void Close() => Window.Close();
}
