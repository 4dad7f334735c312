/*
 * Checks what gold and claims bring: stamina, visits to the tower, room in bag and cage, and the
 * rewards of activities. The tests enter as an ordinary player, set gold and VIP level directly in
 * the server's live record, buy through requests and compare the gold left with exact prices. For
 * rewards they read the states before and after a single claim, where 0 is not reached, 1 is
 * waiting and 2 is taken.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class PurchaseTests : ServerTest
{
    [Fact]
    public void Stamina_gets_dearer_each_time_and_a_download_is_thanked_for_once()
    {
        var caller = Enter("云舟");
        var record = Server.Player("云舟").Record;
        Assert.Equal("VIP购买次数已满", caller.Refused(PlayerService.buyPoint()));
        // The first VIP level allows two purchases; without it not even one was possible.
        record.vip!.vipId = 1;
        record.wealth!.gold = 1000;
        record.wealth.point = 0;
        caller.Do(PlayerService.buyPoint());
        caller.Do(PlayerService.buyPoint());
        // The first costs 15 and the second 20, and each brings 50, so 965 gold and 100 points are
        // left.
        Assert.Equal((1000 - 15 - 20, 100, 2), (record.wealth.gold, record.wealth.point, record.boughtPointTime));
        Assert.Equal("VIP购买次数已满", caller.Refused(PlayerService.buyPoint()));

        // Another machine of his asks again: it is told that all is well.
        caller.Do(SectionService.reward(1));
        // Counted after the first reward, so an unchanged sum shows that the second request gave
        // nothing.
        var things = caller.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Sum(static stack => stack.count);
        caller.Do(SectionService.reward(1));
        Assert.Equal(things, caller.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Sum(static stack => stack.count));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 15)]
    [InlineData(2, 15 + 20)]
    [InlineData(3, 15 + 20 + 25)]
    public void Each_level_of_VIP_can_buy_one_more_visit_to_the_tower(int vip, int price)
    {
        var (caller, record) = (Enter("云舟"), Server.Player("云舟").Record);
        (record.vip!.vipId, record.wealth!.gold) = (vip, 1000);
        var visits = caller.Ask<TowerDto>(TowerService.info()).remainCount;
        // The prices rise from 15 to 20 to 25. At level 3 that is 60 in all, leaving 940; at level
        // 0 the loop does not run and the first purchase is already refused.
        for (var i = 0; i < vip; i++)
            caller.Do(TowerService.buyChannengeTime());
        Assert.Equal("今日购买次数已用完", caller.Refused(TowerService.buyChannengeTime()));
        Assert.Equal((visits + vip, 1000 - price), (caller.Ask<TowerDto>(TowerService.info()).remainCount, record.wealth.gold));
    }

    /// <summary>All places at once have a price from which those that were bought before are taken off.</summary>
    [Fact]
    public void Room_that_was_bought_place_by_place_counts_when_all_is_bought_at_once()
    {
        var caller = Enter("云舟");
        var wealth = Server.Player("云舟").Record.wealth!;
        wealth.gold = 2000;
        caller.Do(BackpackService.expandCapability(90));
        caller.Do(BackpackService.autoMaxBackpack());
        caller.Do(PetService.expandCapability(79));
        caller.Do(PetService.autoMaxPetCage());
        // Bag and cage cost 600 and 420 in full, 1020 together, although most places were bought
        // singly before. Without the deduction more gold would be gone.
        Assert.Equal(2000 - 600 - 420, wealth.gold);
    }

    [Fact]
    public void All_room_at_once_is_the_better_offer()
    {
        var caller = Enter("云舟");
        var wealth = Server.Player("云舟").Record.wealth!;
        foreach (var (places, atOnce) in new[] { (BackpackService.expandCapability(96), QVStaticConfigs.AUTO_MAX_BACKPACK_GOLD), (PetService.expandCapability(80), QVStaticConfigs.AUTO_MAX_PET_CAGE_GOLD) })
        {
            // Starting again from 2000 makes 2000 minus the rest the price of this purchase alone.
            wealth.gold = 2000;
            caller.Do(places);
            // The offer must cost something, yet at least one gold less than the places bought by
            // number.
            Assert.InRange(Server.Tables.Setting(atOnce), 1, 2000 - wealth.gold - 1);
        }
    }

    /// <summary>A claim names no day.</summary>
    [Fact]
    public void Who_claims_one_day_gets_all_that_he_has_reached()
    {
        const int Login = 101;
        // He looks in on two days, and the clock moves on after each, so the visit below is on the
        // third.
        for (var day = 1; day < 3; day++)
        {
            Enter("云舟").Ask<ActivityListDto>(ActivityService.enter());
            Loop.Clock.Start = Loop.Clock.Start.AddDays(1);
        }
        var caller = Enter("云舟");
        Assert.Equal([1, 1, 1, 0, 0, 0, 0], States());
        // One claim has to take all three days that wait, and leave the four that are not reached.
        caller.Do(ActivityService.reward(Login));
        Assert.Equal([2, 2, 2, 0, 0, 0, 0], States());

        List<int> States() => caller.Ask<ActivityListDto>(ActivityService.enter()).activities.Find(static activity => activity.id == Login)!.rewardItemDto.ConvertAll(static day => day.receiveState);
    }

    /// <summary>A claim doesn't name a gift, and a gift that was paid for must not ask for more gold.</summary>
    [Fact]
    public void All_gifts_for_the_first_payment_that_are_reached_come_together()
    {
        var caller = Enter("云舟");
        Server.Module<ActivityModule>().Pay(Server.Player("云舟"), 300);
        List<int> States() => caller.Ask<ActivityListDto>(ActivityService.enter()).activities[0].rewardItemDto.ConvertAll(static gift => gift.receiveState);
        // A payment of 300 reaches the first two gifts and not the third.
        Assert.Equal([1, 1, 0], States());
        caller.Do(ActivityService.reward(1));
        Assert.Equal([2, 2, 0], States());
    }
}
