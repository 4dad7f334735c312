/*
 * Checks charm as it is won by giving flowers, and the contest that ranks players by it. The first
 * test sends gifts, waits some seconds for the answer in kind and reads the list; the second sets
 * charm directly and lets the contest run out. Society is built only for the first, where a player
 * of the server has to answer.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>Flowers, and the contest for charm.</summary>
public class CharmTests : ServerTest
{
    const int Contest = 801;

    static readonly TimeSpan Lasts = TimeSpan.FromDays(4), Claims = TimeSpan.FromDays(7);

    [Fact]
    public void Whoever_gives_flowers_to_the_servers_people_gets_as_many_back_and_is_among_the_first()
    {
        _ = new Society(Server);
        var (hero, player) = (Enter("云舟"), Server.Player("云舟"));
        player.Record.wealth!.gold = 5000;
        var friend = First(0);
        Assert.InRange(friend.charm, 100, 300);
        hero.Do(FriendService.donate(friend.id, 99, true));
        // The friend's gift comes some time after the hero's own, so the steps in between are
        // needed before charm and notice are read.
        Pass(TimeSpan.FromSeconds(6));
        Assert.Equal((99, friend.id), (player.Record.charm, hero.Heard<DonateFlowerNotify>().friendId));
        hero.Do(FriendService.donate(friend.id, 999, true));
        Pass(TimeSpan.FromSeconds(6));
        // The friend got 99 and 999 flowers on top of at least 100 charm, and so stays ahead of
        // the hero, who takes the place behind.
        Assert.Equal((friend.id, player.Id), (First(0).id, First(1).id));

        ShortQVPlayerDto First(int place) => (ShortQVPlayerDto)hero.Ask<DataList>(FriendService.charmList()).items[place];
    }

    [Fact]
    public void Who_stands_in_front_at_the_end_gets_his_prize_once()
    {
        var (hero, player, first) = (Enter("云舟"), Server.Player("云舟"), Server.Player("素心"));
        (player.Record.charm, first.Record.charm) = (1000, 2000);
        Assert.Equal("现在没有可以领取的奖励", hero.Refused(ActivityService.reward(Contest)));

        Pass(Lasts);
        Assert.Contains(hero.Pushes.OfType<ActivityRewardReceiveNotify>(), static news => news.activityId == Contest);
        // What is given now counts for the next one.
        player.Record.charm += 9999;
        var place = hero.Ask<ActivityListDto>(ActivityService.enter()).activities.Find(static activity => activity.id == Contest)!.rewardItemDto.FindIndex(static step => step.receiveState == ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE);
        // Places count from zero: with 1000 charm against 2000 the hero is second, and only the
        // reward at index 1 is open to him.
        Assert.Equal(1, place);
        hero.Do(ActivityService.reward(Contest));
        Assert.Equal("现在没有可以领取的奖励", hero.Refused(ActivityService.reward(Contest)));

        Pass(Claims);
        // The next contest gives a prize again once the time for claims and another full run are
        // over, 7 + 4 = 11 days later. Do throws if it is refused.
        Pass(Lasts);
        hero.Do(ActivityService.reward(Contest));
    }
}
