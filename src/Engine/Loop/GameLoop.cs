using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Steps the scene, frame by frame, in a fixed order. The window does it 30 times a second; a test does it by hand.
/// One loop runs at a time; making a new one starts with an empty scene.
/// </summary>
public sealed class GameLoop : IDisposable
{
    /// <summary>Many steps of the game count frames, so the rate is fixed.</summary>
    public const int FramesPerSecond = 30;

    static long _sequence;
    static GameLoop? _current;

    readonly ConcurrentQueue<Action> _posted = new();
    readonly Dictionary<Type, FrameSystem> _systems = [];
    readonly List<FrameSystem>[] _phases = [.. Enum.GetValues<FramePhase>().Select(_ => new List<FrameSystem>())];
    readonly StepList _updates = new(ComponentSteps.Update);
    readonly StepList _lateUpdates = new(ComponentSteps.LateUpdate);
    readonly PriorityQueue<Component, long> _starts = new();
    readonly List<Routine> _routines = [];
    readonly PriorityQueue<(DelayedCall Call, double Due, long FirstFrame), (double, long)> _calls = new();
    readonly List<object> _removals = [];
    internal CopiedOnWrite<SceneObject> RootList;

    public GameLoop()
    {
        _current?.Dispose();
        _current = this;
    }

    public static GameLoop Current => _current ??= new GameLoop();

    /// <summary>Grows whenever nodes come, go, move in the tree, switch on and off or change their layer.</summary>
    public static int TreeVersion { get; private set; }

    public Clock Clock { get; } = new();

    public Input Input { get; } = new();

    public Screen Screen { get; } = new();

    /// <summary>The window, when there is one.</summary>
    public Host Host { get; set; } = new();

    /// <summary>This frame gets a picture. One that is stepped by hand counts as seen even without a window.</summary>
    internal bool Draws { get; private set; } = true;

    /// <summary>Does beside the game what takes too long for a frame. A test has it done at once, so that the game never runs ahead of it.</summary>
    public TaskScheduler Background { get; set; } = TaskScheduler.Default;

    public Snapshot<SceneObject> Roots => RootList.Share();

    /// <summary>Runs an action on the game's thread, in a later frame; may be called from any thread.</summary>
    public void Post(Action action) => _posted.Enqueue(action);

    /// <summary>The one system of a kind.</summary>
    public T Get<T>() where T : FrameSystem, new()
    {
        if (_systems.TryGetValue(typeof(T), out var known))
            return (T)known;
        var system = new T();
        _systems.Add(typeof(T), system);
        _phases[(int)system.Phase].Add(system);
        return system;
    }

    /// <summary>One frame of the usual length.</summary>
    public void Step() => Step(1f / FramesPerSecond);

    /// <param name="seconds">The frame's length before the time scale is applied.</param>
    /// <param name="realSeconds">What the wall clock says, when that differs: after a stall.</param>
    /// <param name="draws">False for a frame without a picture: lists of what there is to draw are still made.</param>
    public void Step(float seconds, float? realSeconds = null, bool draws = true)
    {
        var posted = _posted.Count;
        Clock.Advance(seconds, realSeconds ?? seconds, wasShown: Draws);
        Draws = draws;
        Input.Take();
        // What came at the end of the last frame may lie under the pointer: nothing is clicked before it has started.
        if (Input.Events.Count > 0)
            RunStarts();
        RunPhase(FramePhase.Input);
        Clock.RunTimers();
        RunPosted(posted);
        RunStarts();
        _updates.Run();
        RunCalls();
        RunRoutines();
        for (var phase = FramePhase.Animation; phase <= FramePhase.Triggers; phase++)
            RunPhase(phase);
        RunStarts();
        RunPhase(FramePhase.Pins);
        RunPhase(FramePhase.Layout);
        RunPhase(FramePhase.Anchors);
        _lateUpdates.Run();
        // Nothing is drawn before it has started.
        RunStarts();
        RunRemovals();
        RunPhase(FramePhase.Visibility);
        RunPhase(FramePhase.Drawing);
        RunEndOfFrame();
        RunRemovals();
    }

    /// <summary>Destroys the scene and ends all systems.</summary>
    public void Dispose()
    {
        if (_current != this)
            return;
        foreach (var root in RootList.Share())
            root.DestroyNow();
        RunRemovals();
        foreach (var system in _systems.Values)
            system.End();
        _current = null;
    }

    internal static long NextSequence() => ++_sequence;

    internal static void TreeChanged() => TreeVersion++;

    /// <summary>Puts a component that has just been switched on into the lists it belongs to.</summary>
    internal void Schedule(Component component)
    {
        if (component.AwaitsStart)
        {
            if (!component.InStarts)
                _starts.Enqueue(component, component.Sequence);
            component.InStarts = true;
        }
        if (!component.Runs)
            return;
        if (component.Has(ComponentSteps.Update) && !component.InUpdates)
        {
            component.InUpdates = true;
            _updates.Add(component);
        }
        if (component.Has(ComponentSteps.LateUpdate) && !component.InLateUpdates)
        {
            component.InLateUpdates = true;
            _lateUpdates.Add(component);
        }
    }

    internal void Add(Routine routine) => _routines.Add(routine);

    internal void Add(DelayedCall call, double seconds) =>
        Enqueue(call, Clock.Now + Math.Max(0, seconds), Clock.Frame + 1);

    internal void RemoveLater(SceneObject node) => _removals.Add(node);

    internal void RemoveLater(Component component) => _removals.Add(component);

    void Enqueue(DelayedCall call, double due, long firstFrame) =>
        _calls.Enqueue((call, due, firstFrame), (due, NextSequence()));

    void RunPhase(FramePhase phase)
    {
        var systems = _phases[(int)phase];
        for (var i = 0; i < systems.Count; i++)
            systems[i].Step();
    }

    /// <summary>Runs what was posted before this frame began; the rest waits for the next one.</summary>
    void RunPosted(int count)
    {
        for (; count > 0 && _posted.TryDequeue(out var action); count--)
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Error("A posted action failed", error);
            }
    }

    void RunStarts()
    {
        while (_starts.TryDequeue(out var component, out _))
        {
            component.InStarts = false;
            if (component.AwaitsStart)
                component.Start();
        }
    }

    void RunCalls()
    {
        List<(DelayedCall, double)>? early = null;
        while (_calls.TryPeek(out var next, out _) && next.Due <= Clock.Now + 1e-6)
        {
            _calls.Dequeue();
            if (next.Call.IsCancelled)
                continue;
            if (next.FirstFrame > Clock.Frame)
            {
                (early ??= []).Add((next.Call, next.Due));
                continue;
            }
            next.Call.Run();
            if (!next.Call.IsCancelled)
                Enqueue(next.Call, next.Due + next.Call.Period, Clock.Frame);
        }
        if (early is null)
            return;
        foreach (var (call, due) in early)
            Enqueue(call, due, Clock.Frame + 1);
    }

    void RunRoutines()
    {
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            _routines[i].StepIfDue(Clock);
        _routines.RemoveAll(static routine => routine.IsOver);
    }

    void RunEndOfFrame()
    {
        var count = _routines.Count;
        for (var i = 0; i < count; i++)
            if (_routines[i].AwaitsEndOfFrame)
                _routines[i].Step(Clock);
    }

    void RunRemovals()
    {
        for (var i = 0; i < _removals.Count; i++)
            if (_removals[i] is SceneObject node)
                node.Remove();
            else
                ((Component)_removals[i]).Remove();
        _removals.Clear();
    }
}
