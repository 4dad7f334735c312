using System.Globalization;

namespace Game.Net;

/// <summary>Tells developers, each second with any, how many blocks came in and how many the game has taken.</summary>
sealed class SocketTracker
{
    static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    readonly TrackLog _log = new(nameof(SocketTracker), "SocketTrackLog");
    int _pushCount, _popCount;

    public SocketTracker() => GameLoop.Current.Clock.CreateTimer(_ => FlushData(), null, Second, Second);

    /// <summary>Called on the link's thread.</summary>
    public void CountPush() => Interlocked.Increment(ref _pushCount);

    public void CountPop() => _popCount++;

    void FlushData()
    {
        var (pushed, popped) = (Interlocked.Exchange(ref _pushCount, 0), _popCount);
        _popCount = 0;
        if (pushed > 0 || popped > 0)
            _log.Write(string.Create(CultureInfo.InvariantCulture, $"{GameLoop.Current.Clock.GetLocalNow():HH:mm:ss}|in: {pushed} |out: {popped}"));
    }
}
