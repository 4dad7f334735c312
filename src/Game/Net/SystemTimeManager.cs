namespace Game.Net;

/// <summary>The clock of the game servers. It begins with the device's time and is set right by each time they send.</summary>
public sealed class SystemTimeManager
{
    long _time = GameLoop.Current.Clock.GetUtcNow().ToUnixTimeMilliseconds();
    double _setAt = Now;
    DateTime _date;
    Action? _newDay;

    /// <summary>When the player logged in, until the server has told the time.</summary>
    long? _login;

    public SystemTimeManager() => _date = DateUtil.getDateTime(_time).Date;

    /// <summary>The server's time has come to a later date than it had last: what counts by the day starts anew.</summary>
    public static event Action? NewDay { add => Current._newDay += value; remove => Current._newDay -= value; }

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public static long time => Current._time + (long)((Now - Current._setAt) * 1000);

    static SystemTimeManager Current => Lifetime.Get<SystemTimeManager>();

    static double Now => GameLoop.Current.Clock.RealNow;

    public static DateTime GetDateTime() => DateUtil.getDateTime(time);

    internal static void TakeLogin() => Current._login = time;

    /// <summary>Takes the server's time.</summary>
    public static void UpdateTime(long newTime)
    {
        if (!DateUtil.IsTime(newTime))
        {
            Log.Warning($"The server's time is none: {newTime}");
            return;
        }
        var self = Current;
        if (self._login is { } login)
            // Whatever day it was for the device, what the login has asked for is of this one.
            (self._date, self._login) = (DateUtil.getDateTime(newTime - (time - login)).Date, null);
        (self._time, self._setAt) = (newTime, Now);
        var (last, date) = (self._date, DateUtil.getDateTime(newTime).Date);
        self._date = date;
        if (date <= last)
            return;
        self._newDay?.Invoke();
        LoginManager.Instance.CallBackReLogin();
    }
}
