namespace Game.Core;

/// <summary>Named countdowns in milliseconds of real time, which go on while the game is held.</summary>
public sealed class CoolDownManager : FrameSystem
{
    /// <summary>A longer gap, with a load or the machine's sleep, leaves so much of a countdown, for the player to see what ends.</summary>
    const long LastSecond = 1000;

    /// <summary>A thousand years: a server may send any number, and whoever shows the time left has to divide it into days.</summary>
    const long Longest = 365_000L * 24 * 60 * 60 * 1000;

    readonly List<CoolDownTask> _tasks = [];
    readonly List<CoolDownTask> _due = [];
    double _rest;

    public static CoolDownManager Instance => GameLoop.Current.Get<CoolDownManager>();

    public override FramePhase Phase => FramePhase.Input;

    /// <param name="onUpdate">Gets the time left, in every frame.</param>
    /// <returns>False, and nothing has changed, when there is a countdown of that name or no time to count.</returns>
    public bool SetupCoolDown(string name, long remainTimeInMillisecond, Action<long>? onUpdate = null, Action? onFinished = null)
    {
        if (string.IsNullOrEmpty(name) || remainTimeInMillisecond <= 0 || IsCoolDownExist(name))
            return false;
        _tasks.Add(new CoolDownTask(name) { Left = remainTimeInMillisecond, OnUpdate = onUpdate, OnFinished = onFinished });
        return true;
    }

    /// <summary>Sets the time left of a countdown that exists.</summary>
    public bool ResetCoolDownTime(string name, long remainTimeInMillisecond)
    {
        if (Find(name) is not { } task)
            return false;
        task.Left = remainTimeInMillisecond;
        return true;
    }

    /// <summary>Adds to the time left. From its own finish callback this starts the countdown anew.</summary>
    public void ChangeCoolDown(string name, long timeToChangeInMillisecond)
    {
        if (Find(name) is not { } task)
            return;
        task.Left += Math.Clamp(timeToChangeInMillisecond, -Longest, Longest);
        task.IsFinished = task.Left < 1;
    }

    public bool PauseCoolDown(string name) => SetPaused(name, true);

    public bool ResumeCoolDown(string name) => SetPaused(name, false);

    /// <summary>Ends a countdown without its callbacks.</summary>
    public void CancelCoolDown(string name)
    {
        if (Find(name) is { } task)
            Remove(task);
    }

    /// <returns>-1 when there is no such countdown.</returns>
    public long GetRemainTime(string name) => Find(name)?.Left ?? -1;

    public bool IsCoolDownExist(string name) => Find(name) is not null;

    /// <summary>Adds a callback, or moves it behind the others when it is there already.</summary>
    public void AddUpdateHandler(string name, Action<long> onUpdate)
    {
        RemoveUpdateHandler(name, onUpdate);
        if (Find(name) is { } task)
            task.OnUpdate += onUpdate;
    }

    /// <inheritdoc cref="AddUpdateHandler"/>
    public void AddFinishedHandler(string name, Action onFinished)
    {
        RemoveFinishedHandler(name, onFinished);
        if (Find(name) is { } task)
            task.OnFinished += onFinished;
    }

    public void RemoveUpdateHandler(string name, Action<long> onUpdate)
    {
        if (Find(name) is { } task)
            task.OnUpdate -= onUpdate;
    }

    public void RemoveFinishedHandler(string name, Action onFinished)
    {
        if (Find(name) is { } task)
            task.OnFinished -= onFinished;
    }

    public void ClearAllCoolDownData()
    {
        while (_tasks is [.., var last])
            Remove(last);
    }

    protected override void Step()
    {
        var exact = GameLoop.Current.Clock.RealDelta * 1000.0 + _rest;
        var step = (long)Math.Round(exact);
        _rest = exact - step;
        _due.AddRange(_tasks);
        for (var i = _due.Count - 1; i >= 0; i--)
            if (_due[i] is { IsRemoved: false, IsPaused: false } task)
                Advance(task, Math.Min(step, Math.Max(LastSecond, task.Left - LastSecond)));
        _due.Clear();
    }

    void Advance(CoolDownTask task, long step)
    {
        task.Left = Math.Max(0, task.Left - step);
        var isOver = task.Left == 0;
        Guard.Run(task.Name, task.OnUpdate, task.Left);
        if (!isOver || task.IsRemoved)
            return;
        task.IsFinished = true;
        Guard.Run(task.Name, task.OnFinished);
        if (task.IsFinished)
            Remove(task);
    }

    bool SetPaused(string name, bool paused)
    {
        if (Find(name) is not { } task)
            return false;
        task.IsPaused = paused;
        return true;
    }

    void Remove(CoolDownTask task)
    {
        task.IsRemoved = true;
        _tasks.Remove(task);
    }

    CoolDownTask? Find(string name)
    {
        foreach (var task in _tasks)
            if (task.Name == name)
                return task;
        return null;
    }

    sealed class CoolDownTask(string name)
    {
        public string Name => name;
        public long Left { get; set => field = Math.Min(value, Longest); }
        public Action<long>? OnUpdate;
        public Action? OnFinished;
        public bool IsFinished, IsPaused, IsRemoved;
    }
}
