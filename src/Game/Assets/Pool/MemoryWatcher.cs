namespace Game.Assets;

/// <summary>Collects garbage before a load when the game holds much memory already. A scene that wants it carries it.</summary>
public sealed class MemoryWatcher : Component
{
    static MemoryWatcher? _instance;

    /// <summary>In MB.</summary>
    public float criticalThreshold = 500;

    /// <summary>The one watcher; null when no scene has brought one.</summary>
    public static MemoryWatcher? Instance => _instance.IsAlive() ? _instance : null;

    public static bool IsMemoryCritical => Instance?.IsOver() ?? false;

    public void BeginLoading()
    {
        if (IsOver())
            GC.Collect();
    }

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Node.Destroy();
            return;
        }
        _instance = this;
        Node.SurvivesSceneLoads = true;
    }

    bool IsOver() => GC.GetTotalMemory(forceFullCollection: false) > criticalThreshold * 1024 * 1024;
}
