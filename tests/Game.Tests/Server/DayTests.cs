using com.zevazozadu.qv.services;
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>Midnight passes while somebody plays.</summary>
public class DayTests : ServerTest
{
    const int Blossoms = 1010, Easy = 1;

    [Fact]
    public void What_is_counted_by_the_day_starts_anew_while_the_player_is_there()
    {
        var hero = Enter(Collector.Account);
        hero.Do(TowerService.enter(Easy, 1));
        hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy));
        hero.Ask<SceneDto>(CopyService.quitCopySchedule());
        hero.Do(CheckInService.dailyReward());
        Server.Player(Collector.Account).Record.boughtPointTime = 2;
        var visits = Visits();
        Assert.NotEmpty(hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents);
        hero.Pushes.Clear();

        Loop.Step(1f / 30, (float)TimeSpan.FromDays(1).TotalSeconds);
        Play.Step(3);
        Assert.Single(hero.Pushes.OfType<PlayerActiveResetNotify>());
        Assert.Equal(hero.Heard<TowerNotify>().remainCount, hero.Ask<TowerDto>(TowerService.info()).remainCount);
        Assert.Single(hero.Pushes.OfType<CycleMissionProgressNotify>());
        Assert.Equal(visits + 1, Visits());
        Assert.Empty(hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents);
        Assert.False(hero.Ask<PlayerCheckInDto>(CheckInService.myCheckIn()).receiveDaily);
        Assert.Equal(0, Server.Player(Collector.Account).Record.boughtPointTime);

        int Visits() => hero.Ask<PlayerCopyDto>(CopyService.openCopy(Blossoms)).lastTimes;
    }

    [Fact]
    public void A_climb_by_itself_costs_one_gold_for_each_floor_that_is_climbed()
    {
        var hero = Enter(Collector.Account);
        hero.Do(TowerService.enter(Easy, 1));
        var gold = Server.Player(Collector.Account).Record.wealth!.gold;
        hero.Do(TowerService.autoGame(false, false));
        hero.Do(TowerService.goldExec());
        hero.Do(TowerService.goldExec());
        hero.Until(() => hero.Pushes.OfType<TowerLevelUpdateNotify>().Count() == 3);
        hero.Ask(TowerService.stopAuto());
        Assert.Equal(4, gold - Server.Player(Collector.Account).Record.wealth!.gold);
    }
}
