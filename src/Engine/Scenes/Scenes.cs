namespace Engine;

/// <summary>
/// Loads scenes: those that the program builds itself, those of open bundles and the packaged ones below "Scenes/".
/// </summary>
public static class Scenes
{
    static readonly Dictionary<string, Action> Builders = [];

    /// <summary>Makes a scene known whose nodes the program makes itself.</summary>
    public static void Add(string name, Action build) => Builders[name] = build;

    /// <summary>
    /// Loads a scene in the frames to come. Loading it alone destroys every node whose root doesn't survive scene loads.
    /// </summary>
    /// <param name="scene">Its name, or its path in a bundle.</param>
    /// <returns>Null when there is no such scene.</returns>
    public static SceneLoad? Load(string scene, bool alone = true)
    {
        if (Builders.TryGetValue(scene, out var build))
            return new SceneLoad(scene, alone, () => build);
        if (Bundle.FindScene(scene) is { } file)
            return new SceneLoad(scene, alone, () => BuilderOf(AssetLoaders.Make(file)));
        var path = "Scenes/" + scene;
        if (Resources.Exists(path))
            return new SceneLoad(scene, alone, () => BuilderOf(Resources.Load(path)));
        Log.Warning($"No scene \"{scene}\"");
        return null;
    }

    /// <summary>A scene's template stands for the scene: what is below its root comes to the scene's root.</summary>
    public static void Place(SceneObject template) => template.CopyChildrenToRoot();

    static Action? BuilderOf(object? asset) => asset is SceneObject template ? () => Place(template) : null;
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad : SteppedOperation
{
    readonly string _scene;
    readonly bool _alone;
    readonly Func<Action?> _read;
    Action? _build;

    internal SceneLoad(string scene, bool alone, Func<Action?> read)
    {
        _scene = scene;
        _alone = alone;
        _read = read;
    }

    /// <summary>The scene could not be made; the log says why.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>Reads the file in one frame and changes the scene in the next.</summary>
    protected override void Step()
    {
        try
        {
            if (_build is null)
            {
                _build = _read() ?? throw new InvalidDataException("its file holds no scene");
                Progress = 0.5f;
                return;
            }
            if (_alone)
                foreach (var root in GameLoop.Current.Roots)
                    if (!root.SurvivesSceneLoads)
                        root.DestroyNow();
            _build();
        }
        catch (Exception error)
        {
            HasFailed = true;
            Log.Error($"Scene {_scene}", error);
        }
        Progress = 1;
        IsDone = true;
    }
}
