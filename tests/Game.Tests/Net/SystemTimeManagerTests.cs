/*
 * Checks how the client follows the server's time and when it announces a new day. UpdateTime
 * takes the server's time in milliseconds, BeginDay says outright that a day begins, and TakeLogin
 * marks the moment of a login; the tests mix these with passing time and count the calls of
 * NewDay. Where the first time of the server is only the starting point, it is set before the
 * handler is added.
 */
namespace Game.Tests.Net;

public class SystemTimeManagerTests : GameTest
{
    /// <summary>
    /// Local time makes the date change at the machine's own midnight, so the tests hold in any
    /// time zone.
    /// </summary>
    static long At(int month, int day, int hour, int minute) =>
        new DateTimeOffset(new DateTime(2090, month, day, hour, minute, 0, DateTimeKind.Local)).ToUnixTimeMilliseconds();

    [Fact]
    public void A_day_begins_once_when_the_server_s_date_moves_on()
    {
        var days = 0;
        SystemTimeManager.UpdateTime(At(1, 31, 23, 59));
        SystemTimeManager.NewDay += () => days++;
        SystemTimeManager.UpdateTime(At(1, 31, 23, 59) + 30_000);
        Assert.Equal(0, days);
        SystemTimeManager.UpdateTime(At(2, 1, 0, 1));
        SystemTimeManager.UpdateTime(At(2, 1, 0, 2));
        Assert.Equal(1, days);
        // Going back to 23:58 and on again to 0:03 adds one day in all, not two.
        SystemTimeManager.UpdateTime(At(1, 31, 23, 58));
        SystemTimeManager.UpdateTime(At(2, 1, 0, 3));
        Assert.Equal(2, days);
    }

    /// <summary>It may be told first by either, and again with each answer.</summary>
    [Fact]
    public void Each_midnight_of_the_server_counts_once_whenever_it_is_for_the_player()
    {
        var days = 0;
        SystemTimeManager.UpdateTime(At(1, 31, 16, 0));
        SystemTimeManager.NewDay += () => days++;
        Wait(601);
        SystemTimeManager.BeginDay();
        SystemTimeManager.BeginDay();
        Assert.Equal(1, days);
        // 599 seconds after BeginDay the server's midnight still counts as the same one; after 601
        // seconds the next signal, from either side, is a new day.
        Wait(599);
        SystemTimeManager.UpdateTime(At(2, 1, 0, 0));
        Assert.Equal(1, days);
        Wait(601);
        SystemTimeManager.UpdateTime(At(2, 2, 0, 0));
        SystemTimeManager.BeginDay();
        Assert.Equal(2, days);
        Wait(601);
        SystemTimeManager.BeginDay();
        Assert.Equal(3, days);

        // A single frame that lasts the whole time.
        void Wait(int seconds) => Loop.Step(1f / GameLoop.FramesPerSecond, seconds);
    }

    /// <summary>A device may have lost its time, and a login may take its while.</summary>
    [Fact]
    public void A_day_begins_after_a_login_only_if_midnight_has_passed_since()
    {
        var days = 0;
        SystemTimeManager.NewDay += () => days++;
        SystemTimeManager.TakeLogin();
        // The first time is 0:01, so midnight was 60 seconds ago, but the login only 5: no day
        // begins. Below, the login is 70 seconds old, midnight lies after it, and one does.
        StepSeconds(5);
        SystemTimeManager.UpdateTime(At(1, 31, 0, 1));
        Assert.Equal(0, days);
        SystemTimeManager.TakeLogin();
        StepSeconds(70);
        SystemTimeManager.UpdateTime(At(2, 1, 0, 1));
        Assert.Equal(1, days);
    }

    [Fact]
    public void Between_two_times_of_the_server_it_goes_on_by_itself_even_while_the_game_is_held()
    {
        SystemTimeManager.UpdateTime(1000);
        // Stops game time; the server's time must still go from 1000 to about 6000 in five
        // seconds.
        Loop.Clock.Scale = 0;
        StepSeconds(5);
        Assert.InRange(SystemTimeManager.time, 5990, 6010);
    }

    /// <summary>
    /// The last number is the first millisecond of the year 10000 in UTC, just past what DateTime
    /// can hold.
    /// </summary>
    [Theory]
    [InlineData(long.MaxValue)]
    [InlineData(long.MinValue)]
    [InlineData(253402300800000)]
    public void A_number_that_is_no_time_changes_none(long number)
    {
        SystemTimeManager.UpdateTime(At(1, 31, 12, 0));
        SystemTimeManager.UpdateTime(number);
        Assert.Equal(2090, SystemTimeManager.GetDateTime().Year);
        // Every DateTime lies in this range, so the point is that the conversion does not throw.
        Assert.InRange(DateUtil.getDateTime(number), DateTime.MinValue, DateTime.MaxValue);
        // Whoever shows how long something takes divides it into days.
        CoolDownManager.Instance.SetupCoolDown("long", Math.Abs(Math.Max(number, -long.MaxValue)), left => Assert.NotEqual(0, TimeSpan.FromMilliseconds(left).Days));
        // Gives the cooldown frames in which to call back with the time left. Its length was
        // raised to -long.MaxValue before Math.Abs, which overflows on long.MinValue.
        Step(2);
        Assert.NotEqual(0, DateUtil.getTimeSpan(number).Days);
    }
}
