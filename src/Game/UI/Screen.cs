using System.Numerics;
using Game.Assets;

namespace Game.UI;

/// <summary>A screen that is open once at most, known by its file and by the component that runs it.</summary>
/// <param name="path">Of its file.</param>
/// <param name="isLarge">The file was drawn for an interface 800 units wide.</param>
public sealed class Screen<T>(string path, bool isLarge = false) : IScreen where T : Component
{
    /// <summary>What a screen drawn for an interface 800 units wide is enlarged by.</summary>
    const float Large = 2.2f;

    public string Path => path;

    Type IScreen.Controller => typeof(T);

    /// <summary>To be asked before another screen is closed in its favour.</summary>
    public bool Exists => ResourcePoolManager.Instance.SpawnUIPrefab(path) is not null;

    /// <summary>Null unless the screen is open or hidden.</summary>
    public T? Found => ControllerOf(ModuleManager.Instance.GetModule(path));

    /// <summary>The world goes on behind it.</summary>
    /// <inheritdoc cref="ModuleManager.OpenModule"/>
    /// <returns>Null when the file is missing.</returns>
    public T? Open(int depth = LayerManager.Layer_Module, bool givesRoom = false) => Enlarge(ModuleManager.Instance.OpenModule(path, depth, givesRoom));

    /// <summary>The world stands still behind it. A battle, a story or another scene closes it.</summary>
    /// <inheritdoc cref="ModuleManager.OpenFunModule"/>
    /// <returns>Null when the file is missing.</returns>
    public T? OpenFull(int depth = LayerManager.Layer_Module, bool comesAgain = false) =>
        Enlarge(ModuleManager.Instance.OpenFunModule(path, depth, comesAgain));

    public void Close() => ModuleManager.Instance.CloseModule(path);

    /// <summary>Keeps it for the next time.</summary>
    public void Hide() => ModuleManager.Instance.HideModule(path);

    T? Enlarge(SceneObject? screen)
    {
        if (isLarge && screen is not null)
            screen.LocalScale = new Vector3(Large, Large, 1);
        return ControllerOf(screen);
    }

    static T? ControllerOf(SceneObject? screen) => screen?.GetBelow<T>();
}

/// <summary>What all screens can be asked.</summary>
public interface IScreen
{
    string Path { get; }

    Type Controller { get; }
}
