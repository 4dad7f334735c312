namespace PracticeServer;

/// <summary>
/// The machine's clock. One that has lost its time, as with an empty battery and no network yet, would end what is kept for days
/// and begin days anew; so the world goes on from where it stood until the clock is right again.
/// </summary>
/// <param name="last">When the world was saved last.</param>
sealed class WorldClock(TimeProvider machine, DateTimeOffset last) : TimeProvider
{
    /// <summary>Nobody has played before.</summary>
    public static readonly DateTimeOffset Earliest = new(2019, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly long _begin = machine.GetTimestamp();

    public override TimeZoneInfo LocalTimeZone => machine.LocalTimeZone;

    public override long TimestampFrequency => machine.TimestampFrequency;

    public override DateTimeOffset GetUtcNow()
    {
        var now = machine.GetUtcNow();
        return now >= Earliest ? now : last + machine.GetElapsedTime(_begin);
    }

    public override long GetTimestamp() => machine.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) => machine.CreateTimer(callback, state, dueTime, period);
}
