namespace Engine;

/// <summary>Timers that follow a clock's real time and tick on the thread that moves it.</summary>
sealed class ClockTimers(Clock clock)
{
    readonly List<Timer> _timers = [];

    public ITimer Create(TimerCallback callback, object? state, TimeSpan due, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(due, period);
        return timer;
    }

    public void Run()
    {
        for (var i = 0; i < _timers.Count; i++)
            _timers[i].RunIfDue(clock.RealNow);
        _timers.RemoveAll(static timer => timer.IsOver);
    }

    sealed class Timer(ClockTimers owner, TimerCallback callback, object? state) : ITimer
    {
        double _due = double.PositiveInfinity;
        double _period;

        public bool IsOver { get; private set; } = true;

        public bool Change(TimeSpan due, TimeSpan period)
        {
            _due = due < TimeSpan.Zero ? double.PositiveInfinity : owner.Now + due.TotalSeconds;
            _period = period.TotalSeconds;
            if (IsOver && !double.IsInfinity(_due))
            {
                IsOver = false;
                owner._timers.Add(this);
            }
            return true;
        }

        public void RunIfDue(double now)
        {
            while (!IsOver && _due <= now + 1e-6)
            {
                _due = _period > 0 ? _due + _period : double.PositiveInfinity;
                callback(state);
            }
            IsOver |= double.IsInfinity(_due);
        }

        public void Dispose()
        {
            _due = double.PositiveInfinity;
            IsOver = true;
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }

    double Now => clock.RealNow;
}
