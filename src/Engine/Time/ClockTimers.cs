namespace Engine;

/// <summary>
/// Timers that follow a clock's real time and tick on the thread that moves it. Any thread may make, change and end them.
/// </summary>
sealed class ClockTimers(Clock clock)
{
    readonly Lock _lock = new();
    readonly List<Timer> _timers = [];

    public ITimer Create(TimerCallback callback, object? state, TimeSpan due, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(due, period);
        return timer;
    }

    public void Run()
    {
        for (var i = 0; At(i) is { } timer; i++)
            timer.Run(clock.RealNow);
        lock (_lock)
            _timers.RemoveAll(static timer => timer.Leaves());
    }

    Timer? At(int index)
    {
        lock (_lock)
            return index < _timers.Count ? _timers[index] : null;
    }

    sealed class Timer(ClockTimers owner, TimerCallback callback, object? state) : ITimer
    {
        double _due = double.PositiveInfinity;
        double _period;
        bool _isListed;

        public bool Change(TimeSpan due, TimeSpan period)
        {
            lock (owner._lock)
            {
                _due = due < TimeSpan.Zero ? double.PositiveInfinity : owner.Now + due.TotalSeconds;
                _period = period.TotalSeconds;
                if (!_isListed)
                    owner._timers.Add(this);
                _isListed = true;
            }
            return true;
        }

        public void Run(double now)
        {
            while (Take(now))
                try
                {
                    callback(state);
                }
                catch (Exception error)
                {
                    Log.Error("A timer failed", error);
                }
        }

        /// <summary>Without a next time it leaves the list.</summary>
        public bool Leaves() => !(_isListed = !double.IsInfinity(_due));

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }

        /// <summary>Whether it is due; the next time stands before the callback, which may change it.</summary>
        bool Take(double now)
        {
            lock (owner._lock)
            {
                if (_due > now + 1e-6)
                    return false;
                _due = _period > 0 ? _due + _period : double.PositiveInfinity;
                return true;
            }
        }
    }

    double Now => clock.RealNow;
}
