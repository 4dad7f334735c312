using System.Globalization;

namespace Game.Net;

/// <summary>Tells developers how long each request took. Only its path is noted: what it carries may be secret.</summary>
sealed class ActionTracker
{
    readonly TrackLog _log = new(nameof(ActionTracker), "ActionTrackLog");

    /// <param name="sent">The clock's timestamp; null for what was never sent.</param>
    public static void Push(string action, long? sent)
    {
        if (!GameInfo.IsForDeveloper)
            return;
        var clock = GameLoop.Current.Clock;
        var now = clock.GetLocalNow();
        var taken = sent is { } begin ? clock.GetElapsedTime(begin) : TimeSpan.Zero;
        Lifetime.Get<ActionTracker>()._log.Write(string.Create(CultureInfo.InvariantCulture,
            $"{(sent is null ? default : now - taken):HH:mm:ss fff}|{now:HH:mm:ss fff}|{action}|{taken.TotalMilliseconds:0}"));
    }
}
