using Game.Goods;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Opens the forge in a window of its own.</summary>
public static class ProxyIntensifyModule
{
    static readonly Screen<IntensifyDialogController> Window = new("Prefabs/Module/MainView/TabView/TabIntensifyContent/IntensifyDialogContainer");

    /// <param name="updateCallBack">Gets the piece after each change.</param>
    public static void Open(ForgedPiece piece, Action<EquipmentDto>? updateCallBack)
    {
        if (Window.Open(LayerManager.Layer_FourModule, givesRoom: true) is not { } window)
            return;
        window.piece = piece;
        window.onIntensifyEquipmentUpdate += updateCallBack;
    }

    public static void Close() => Window.Close();
}
