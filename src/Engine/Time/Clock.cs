namespace Engine;

/// <summary>Game time, which follows <see cref="Scale"/> and stands still at 0, and real time since the start.</summary>
public sealed class Clock : TimeProvider
{
    readonly ClockTimers _timers;
    double _unseen;

    public Clock() => _timers = new ClockTimers(this);

    /// <summary>Game seconds since the start, as they stood when this frame began.</summary>
    public double Now { get; private set; }

    /// <summary>Game seconds that this frame adds.</summary>
    public float Delta { get; private set; }

    /// <summary>Real seconds since the start, as they stood when this frame began.</summary>
    public double RealNow { get; private set; }

    public float RealDelta { get; private set; }

    /// <summary>
    /// Real seconds in which the game could hear an answer: a frame that takes long, with a load or the machine's sleep, counts as one.
    /// Limits go by these.
    /// </summary>
    public double AwakeNow { get; private set; }

    /// <summary>
    /// How far the player had seen the game when he did what this frame hears of, in real seconds since the start. He may have done it
    /// while the last picture was being drawn, with the one before on his screen.
    /// </summary>
    public double Seen { get; private set; }

    public long Frame { get; private set; }

    /// <summary>The date and time when it begins: the device's, unless a test sets another.</summary>
    public DateTimeOffset Start { get; set => field = value.ToUniversalTime(); } = System.GetUtcNow();

    /// <summary>0 holds the game, 1 is its normal pace.</summary>
    public float Scale { get; set => field = Math.Max(0, value); } = 1;

    internal void Advance(float seconds, float realSeconds, bool wasShown)
    {
        Frame++;
        Delta = seconds * Scale;
        Now += Delta;
        RealDelta = realSeconds;
        RealNow += realSeconds;
        AwakeNow += Math.Min(1, realSeconds);
        if (wasShown)
            (Seen, _unseen) = (_unseen, RealNow);
    }

    /// <summary>For code that takes a <see cref="TimeProvider"/>: the loop's real time, so that tests can step it.</summary>
    public override long GetTimestamp() => (long)(RealNow * TimestampFrequency);

    /// <summary>Ticks on the game's thread, early in a frame.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        _timers.Create(callback, state, dueTime, period);

    internal void RunTimers() => _timers.Run();

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => Start + TimeSpan.FromSeconds(RealNow);
}
