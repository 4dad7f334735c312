/*
 * Checks how spans of seconds and points in time are written as text.
 */
namespace Game.Tests.I18n;

public class DateUtilTests : GameTest
{
    /// <summary>
    /// Negative spans count as zero. 90061 seconds are one day and 3661 seconds: 25 hours, 1501
    /// minutes, or a day and the rest.
    /// </summary>
    [Theory]
    [InlineData(-5, "00:00:00", "00:00", "00:00:00")]
    [InlineData(59, "00:00:59", "00:59", "00:00:59")]
    [InlineData(3661, "01:01:01", "61:01", "01:01:01")]
    [InlineData(90061, "25:01:01", "1501:01", "1天01:01:01")]
    public void Clock_texts(int seconds, string withHours, string minutes, string withDays)
    {
        Assert.Equal(withHours, DateUtil.getTimeString(seconds, true));
        Assert.Equal(minutes, DateUtil.getTimeString(seconds, false));
        Assert.Equal(withDays, DateUtil.getDayTime(seconds));
    }

    /// <summary>
    /// The last case is 8,640,007,200 seconds, more than an int holds, hence the long.
    /// </summary>
    [Theory]
    [InlineData(59, "59秒")]
    [InlineData(120, "2分钟")]
    [InlineData(3600, "1小时0分钟")]
    [InlineData(86400, "1天1小时")]
    [InlineData(86400L * 100000 + 7200, "100000天2小时")]
    public void The_time_left_names_two_units_at_most(long seconds, string text) => Assert.Equal(text, DateUtil.getVipTime(seconds));

    [Fact]
    public void Dates_are_local()
    {
        // Starting from a local time and converting it keeps the expected texts right in any time
        // zone.
        var local = new DateTime(2025, 3, 7, 9, 5, 0, DateTimeKind.Local);
        var time = new DateTimeOffset(local).ToUnixTimeMilliseconds();
        Assert.Equal(local, DateUtil.getDateTime(time));
        Assert.Equal("2025-03-07", DateUtil.getDate(time));
        Assert.Equal("03月07日 09:05", DateUtil.getActivityDate(time));
    }
}
