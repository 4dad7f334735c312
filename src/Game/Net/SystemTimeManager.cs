namespace Game.Net;

/// <summary>The clock of the game servers. It begins with the device's time and is set right by each time they send.</summary>
public sealed class SystemTimeManager
{
    /// <summary>Seconds in which the server and the player's calendar tell of the same midnight, whichever is first.</summary>
    const double SameMidnight = 600;

    long _time = GameLoop.Current.Clock.GetUtcNow().ToUnixTimeMilliseconds();
    double _setAt = Now;
    DateTime _date;
    Action? _newDay;

    /// <summary>When a day has begun last by the player's calendar, and by what the server says.</summary>
    double _calendarsDay = double.NegativeInfinity, _serversDay = double.NegativeInfinity;

    /// <summary>When the player logged in, until the server has told the time.</summary>
    long? _login;

    public SystemTimeManager() => _date = DateUtil.getDateTime(_time).Date;

    /// <summary>The server has begun a day, or its time has come to a later date than it had last: what counts by the day starts anew.</summary>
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
        if (date <= last || IsNow(self._serversDay))
            return;
        self._calendarsDay = Now;
        self._newDay?.Invoke();
        LoginManager.Instance.CallBackReLogin();
    }

    /// <summary>The server begins a day. Its midnight may be at any hour of the player's.</summary>
    public static void BeginDay()
    {
        var self = Current;
        // It may say so again with each answer.
        if (IsNow(self._serversDay))
            return;
        self._serversDay = Now;
        if (!IsNow(self._calendarsDay))
            self._newDay?.Invoke();
        // Answers that came since the calendar's midnight may still be of the last day.
        LoginManager.Instance.CallBackReLogin();
    }

    static bool IsNow(double midnight) => Now - midnight < SameMidnight;
}
