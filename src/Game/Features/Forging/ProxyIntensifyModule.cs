namespace Game.Features.Forging;

/// <summary>Opens the forge in a window of its own.</summary>
public static class ProxyIntensifyModule
{
    public const string NAME = "Prefabs/Module/MainView/TabView/TabIntensifyContent/IntensifyDialogContainer";

    /// <param name="petId_">Of the pet that wears the piece; empty for one in the backpack.</param>
    /// <param name="extraObject_">That pet, or the piece's slot in the backpack.</param>
    /// <param name="updateCallBack">Gets the piece after each change.</param>
    /// <returns>The window's root, or null when it is missing.</returns>
    public static SceneObject? Open(string? petId_, object? extraObject_, object? extraObjectForEquip_, Action<EquipmentDto>? updateCallBack)
    {
        if (Screens.Open(NAME, LayerManager.Layer_FourModule) is not { } screen)
            return null;
        UIManager.Instance.HideJoystick();
        if (screen.GetBelow<IntensifyDialogController>() is { } window)
            (window.petId, window.extraObject, window.extraObjectForEquip, window.onIntensifyEquipmentUpdate) =
                (petId_, extraObject_, extraObjectForEquip_, updateCallBack);
        return screen;
    }

    public static void Close()
    {
        Screens.Close(NAME);
        UIManager.Instance.ShowJoystick();
    }
}
