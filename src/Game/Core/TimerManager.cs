namespace Game.Core;

/// <summary>The repeating timers by name; whoever asks for the same name shares one timer.</summary>
public sealed class TimerManager
{
    const string RootName = "MonoTimers";

    readonly Dictionary<string, RepeatTimer> _timers = [];

    static TimerManager Current => Lifetime.Get<TimerManager>();

    /// <summary>The timer of a name, which stands still and has no handlers when it is new.</summary>
    public static RepeatTimer GetTimer(string name)
    {
        var timers = Current._timers;
        if (timers.TryGetValue(name, out var timer) && timer.IsAlive())
            return timer;
        var root = SceneObject.Find(RootName) ?? new SceneObject(RootName) { SurvivesSceneLoads = true };
        return timers[name] = new SceneObject(name, root).Add<RepeatTimer>();
    }

    /// <summary>Nothing in this client is done with one before the game ends.</summary>
    public static void RemoveTimer(RepeatTimer timer)
    {
        if (Current._timers.GetValueOrDefault(timer.Node.Name) == timer)
            Current._timers.Remove(timer.Node.Name);
        timer.Reset();
        timer.Node.Destroy();
    }

    /// <summary>Forgets the names; timers that nobody has stopped keep running.</summary>
    public static void ResetForRelogin() => Current._timers.Clear();
}
