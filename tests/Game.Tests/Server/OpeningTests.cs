/*
 * Tests two features that depend on level and calendar, the blessed land and the bowl of plenty.
 * Each test enters a fresh hero, lets days pass, raises grade and gold directly in the server's
 * record, and then plays through requests. The order counts, since days that pass before the grade
 * is raised are part of what is tested.
 */
namespace Game.Tests.Server;

/// <summary>What opens at some level waits for it.</summary>
public class OpeningTests : ServerTest
{
    /// <summary>The blessed land has so many places.</summary>
    const int Places = 5;

    [Fact]
    public void The_blessed_land_can_be_searched_once_a_day()
    {
        var (hero, player) = (Enter("安娜"), Server.Player("安娜"));
        Pass(TimeSpan.FromDays(3));
        Assert.Equal(1, hero.Ask<FairylandDto>(FairylandService.enter()).id);
        Assert.Equal("需要达到等级20", hero.Refused(FairylandService.fairyland()));
        player.Record.grade = 20;
        player.Record.wealth!.gold = 5000;
        // Fixed dice make the gold found in a round predictable.
        Server.Dice = new Fate(0.5);
        Assert.Equal((465, 0), (Round(), Round()));
        Assert.Equal(1, hero.Ask<FairylandDto>(FairylandService.enter()).id);

        // Searches all places in order and returns the net change in gold. The first round brings
        // 465, the second nothing.
        int Round()
        {
            var gold = player.Record.wealth!.gold;
            for (var place = 1; place <= Places; place++)
            {
                var open = hero.Ask<FairylandDto>(FairylandService.enter());
                Assert.Equal((place, true), (open.id, open.remainTimes > 0));
                hero.Do(FairylandService.fairyland());
                open = hero.Ask<FairylandDto>(FairylandService.enter());
                // It opens again when that time is over.
                Assert.Equal((0, true), (open.id, open.remainTimes > 0));
                Assert.Equal("今天已经去过洞天福地了，明天再来", hero.Refused(FairylandService.fairyland()));
                // Waits exactly as long as the server said, so the next turn finds the next place
                // open.
                Pass(TimeSpan.FromMilliseconds(open.remainTimes));
            }
            return player.Record.wealth!.gold - gold;
        }
    }

    [Fact]
    public void The_bowl_of_plenty_is_on_sale_for_three_days_after_it_opens()
    {
        var (hero, player) = (Enter("安娜"), Server.Player("安娜"));
        Pass(TimeSpan.FromDays(9));
        Assert.InRange(Age(), 0, 1000);
        player.Record.grade = 10;
        player.Record.vip!.vipId = 3;
        player.Record.wealth!.gold = 5000;
        Pass(TimeSpan.FromDays(2));
        // Buying in the evening puts midnight between the purchase and the next check, which
        // raises the rebates from 1 to 2.
        WaitUntil(new(20, 0));
        hero.Do(CornucopiaService.cornucopia(1));
        Assert.Equal(1, Rebates());
        // Tomorrow's gold is there in the morning.
        WaitUntil(new(7, 0));
        Assert.Equal(2, Rebates());
        Pass(TimeSpan.FromDays(2));
        // Two days before the purchase, the night and two more days exceed the three days of sale.
        Assert.Equal("现在不能聚宝", hero.Refused(CornucopiaService.cornucopia(2)));

        long Age() => hero.Ask<PlayerCornucopiaDto>(CornucopiaService.meCornucopia()).createPLayerTimes;

        int Rebates() => hero.Ask<PlayerCornucopiaDto>(CornucopiaService.meCornucopia()).bodyDto[0].rewards.Count;
    }
}
