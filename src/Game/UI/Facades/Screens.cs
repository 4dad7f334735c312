using System.Numerics;

namespace Game.UI;

/// <summary>Opens the screens that are no dialogs and gives each the size it was drawn for.</summary>
static class Screens
{
    /// <summary>For screens drawn for an interface 800 units wide.</summary>
    public const float Large = 2.2f;

    /// <summary>A screen under which the world stands still.</summary>
    /// <returns>Its root, or null when it is missing.</returns>
    public static SceneObject? OpenFull(string name, int depth = LayerManager.Layer_Module, float scale = 0) =>
        Scale(ModuleManager.Instance.OpenFunModule(name, depth), scale);

    /// <summary>A screen under which the world goes on.</summary>
    /// <inheritdoc cref="OpenFull"/>
    public static SceneObject? Open(string name, int depth = LayerManager.Layer_Module, float scale = 0) =>
        Scale(ModuleManager.Instance.OpenModule(name, depth), scale);

    /// <summary>To be asked before another screen is closed in its favour.</summary>
    public static bool Exists(string name) => ResourcePoolManager.Instance.SpawnUIPrefab(name) is not null;

    public static void CloseFull(string name) => ModuleManager.Instance.CloseFunModule(name);

    public static void Close(string name) => ModuleManager.Instance.CloseModule(name);

    /// <summary>The component of a screen that is open or hidden.</summary>
    public static T? Find<T>(string name) where T : class => ModuleManager.Instance.GetModule(name)?.GetBelow<T>();

    static SceneObject? Scale(SceneObject? screen, float scale)
    {
        if (screen is not null && scale > 0)
            screen.LocalScale = new Vector3(scale, scale, 1);
        return screen;
    }
}
