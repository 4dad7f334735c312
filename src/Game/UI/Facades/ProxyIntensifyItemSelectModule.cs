namespace Game.UI;

/// <summary>The window in which the player picks a piece of equipment for the forge.</summary>
public static class ProxyIntensifyItemSelectModule
{
    const string NAME = "Prefabs/Module/Intensify/IntensifyItemSelectContainer";

    /// <param name="callBackFun">Gets the id of the pet that wears the piece, who holds it, and the piece.</param>
    public static void Open(Action<string?, object?, object?> callBackFun)
    {
        if (Screens.OpenFull(NAME, LayerManager.Layer_FourModule)?.GetBelow<IIntensifyItemSelectController>() is { } window)
            window.OnIntensifyEquipmentSelect = callBackFun;
    }

    public static void Close() => Screens.CloseFull(NAME);
}

interface IIntensifyItemSelectController
{
    Action<string?, object?, object?>? OnIntensifyEquipmentSelect { set; }
}
