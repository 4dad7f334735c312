/*
 * Lets the game's time pass and checks how much has come back: one point in five minutes and one
 * pact in thirty, up to limits that a VIP level raises. The tests write the amounts straight into
 * the server's live record, let the server run for two seconds so that it can take notice, and
 * only then pass longer times.
 */
using PracticeServer;

namespace Game.Tests.Server;

/// <summary>Stamina and pact power come back by themselves.</summary>
public class RecoveryTests : ServerTest
{
    const int MostPact = 10;

    static readonly TimeSpan OfPoint = TimeSpan.FromMinutes(5), OfPact = TimeSpan.FromMinutes(30);

    /// <summary>
    /// Read anew each time, so that writing to it changes the server's record.
    /// </summary>
    WealthNotify Wealth => Server.Player("安娜").Record.wealth!;

    int MostPoint => Server.Tables.Find<ExpGrade>(1)!.maxPoint;

    [Fact]
    public void All_of_it_is_back_after_a_day_without_him()
    {
        var hero = Enter("安娜");
        (Wealth.point, Wealth.pact) = (0, 0);
        Play.Step(2 * GameLoop.FramesPerSecond);
        Pass(2 * OfPoint);
        Assert.Equal((2, 0), (hero.Heard<WealthNotify>().point, Wealth.pact));
        // Together with the ten minutes before this makes thirty: six points and the first pact.
        Pass(OfPact - 2 * OfPoint);
        Assert.Equal((6, 1), (Wealth.point, Wealth.pact));
        Assert.Equal(Trace.Rested, hero.Heard<WealthNotify>().traceTypeId);

        Server.Disconnect(Server.Player("安娜"));
        // 26 hours would bring 52 pacts, so the check also shows that it stops at the limit.
        Pass(TimeSpan.FromHours(26));
        Assert.Equal((MostPoint, MostPact), (Wealth.point, Wealth.pact));
    }

    [Fact]
    public void What_was_not_missing_is_neither_taken_nor_saved_up()
    {
        Enter("安娜");
        Wealth.point = MostPoint + 50;
        Pass(TimeSpan.FromDays(1));
        Assert.Equal(MostPoint + 50, Wealth.point);
        // The day above would have brought 288 points. Had they been saved up, this gap of 60
        // would close at once.
        Wealth.point = MostPoint - 60;
        Play.Step(2 * GameLoop.FramesPerSecond);
        Assert.Equal(MostPoint - 60, Wealth.point);
        Pass(OfPoint);
        Assert.Equal(MostPoint - 59, Wealth.point);
    }

    [Fact]
    public void A_clock_that_ran_ahead_does_not_stop_it()
    {
        Enter("安娜");
        var right = Loop.Clock.Start;
        // The server runs for two seconds in a time a year ahead. After the clock is set right, it
        // must not wait for that year to come.
        Loop.Clock.Start = right.AddYears(1);
        Wealth.point = 0;
        Play.Step(2 * GameLoop.FramesPerSecond);
        Loop.Clock.Start = right;
        Play.Step(2 * GameLoop.FramesPerSecond);
        Pass(OfPoint);
        Assert.Equal(1, Wealth.point);
    }

    /// <summary>Whoever rises or becomes a VIP can have more, and gets it.</summary>
    [Fact]
    public void A_higher_limit_is_reached_too()
    {
        Enter("安娜");
        Server.Player("安娜").Record.vip!.vipId = 3;
        Pass(TimeSpan.FromSeconds(2));
        Pass(TimeSpan.FromDays(1));
        var vip = Server.Tables.Find<Vip>(3)!;
        Assert.Equal((MostPoint + vip.appendPlayerPoint, MostPact + vip.pact), (Wealth.point, Wealth.pact));
    }
}
