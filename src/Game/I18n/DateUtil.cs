namespace Game.I18n;

/// <summary>Turns durations in seconds and server times in milliseconds since 1970 into what the screens show.</summary>
public static class DateUtil
{
    const int Day = 24 * 60 * 60;

    static readonly long First = DateTimeOffset.MinValue.ToUnixTimeMilliseconds(), Last = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    public static string toTwoWei(int n) => n < 10 ? "0" + n : n.ToString();

    /// <summary>A clock text such as 01:05:09, or 65:09 without hours.</summary>
    public static string getTimeString(int time, bool withHour)
    {
        time = Math.Max(0, time);
        var seconds = toTwoWei(time % 60);
        return withHour
            ? $"{toTwoWei(time / 3600)}:{toTwoWei(time / 60 % 60)}:{seconds}"
            : $"{toTwoWei(time / 60)}:{seconds}";
    }

    /// <summary>A clock text with the full days before it.</summary>
    public static string getDayTime(int time) => time < Day
        ? getTimeString(time, true)
        : InWords(time / Day, "天") + I18nMessagesManager.WordGap + getTimeString(time % Day, true);

    /// <summary>The time left, in its one or two largest units.</summary>
    public static string getVipTime(long time)
    {
        var hours = time % Day / 3600;
        var minutes = time / 60 % 60;
        // A full day never reads "0 hours".
        if (time >= Day)
            return InWords(time / Day, "天") + I18nMessagesManager.WordGap + InWords(Math.Max(1, hours), "小时");
        if (hours >= 1)
            return InWords(hours, "小时") + I18nMessagesManager.WordGap + InWords(minutes, "分钟");
        return minutes >= 1 ? InWords(minutes, "分钟") : InWords(time % 60, "秒");
    }

    /// <summary>Whether a number from outside is a time at all.</summary>
    public static bool IsTime(long time) => time >= First && time <= Last;

    /// <summary>What lies before the first day or behind the last one of the calendar becomes that day.</summary>
    public static DateTime getDateTime(long time) => DateTimeOffset.FromUnixTimeMilliseconds(Math.Clamp(time, First, Last)).LocalDateTime;

    /// <summary>A duration in milliseconds, as long as one can be.</summary>
    public static TimeSpan getTimeSpan(long time) => new(Math.Clamp(time, long.MinValue / TimeSpan.TicksPerMillisecond, long.MaxValue / TimeSpan.TicksPerMillisecond) * TimeSpan.TicksPerMillisecond);

    public static string getDate(long time) => $"{getDateTime(time):yyyy-MM-dd}";

    public static string getActivityDate(long time) =>
        string.Format(I18nMessagesManager.gettext("{0:MM月dd日 HH:mm}"), getDateTime(time));

    static string InWords(long count, string unit) => count + I18nMessagesManager.WordGap + I18nMessagesManager.gettext(unit);
}
