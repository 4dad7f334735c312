/*
 * Moves Loop.Clock.Start, the date from which the clock counts, to imitate a machine whose date
 * jumps although hardly any time has been stepped. The tests first make the server write down
 * dates, such as waits, expiries and the moment of leaving, then move the start and look at what
 * became of them. After a jump some need a few steps, in which the server catches up, before they
 * ask. The test about restarts works with worlds of its own, opened again from the same folder,
 * and the others with the shared Server.
 */
using PracticeServer.Modules;
using PracticeServer.Storage;

namespace Game.Tests.Server;

/// <summary>The machine's clock goes wrong, and is set right again.</summary>
public class ClockTests : ServerTest
{
    const int Curiosities = 1003;

    [Theory]
    [InlineData(8)]
    [InlineData(5 * 365 * 24)]
    public void What_was_done_while_it_ran_ahead_keeps_nobody_waiting(int hours)
    {
        var right = Loop.Clock.Start;
        Loop.Clock.Start = right.AddHours(hours);
        var (anna, hero, rival, wild) = (Enter("安娜"), Server.Player("安娜"), Server.Player("波波"), Server.Module<PveModule>());
        var plant = Server.Tables.All<NpcCollection>().First();
        var monster = Server.Tables.All<NpcMonster>().First(static monster => monster is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 });
        anna.Ask<PlayerOnlineBonusDto>(OnlineBonusService.onlineBonus());
        // All of this starts waits that are dated by the wrong clock. The refusal that follows
        // proves that such a wait is really running.
        DoWhatTakesTime();
        Assert.Equal("现在不能领取体力", anna.Refused(NewGuyService.receivePoint()));
        wild.SendAway(hero, plant);
        wild.Win(hero, monster);
        anna.Ask<RandomShopDto>(RandomShopService.shop(Curiosities));
        // She leaves by the wrong clock and returns by the right one, so the time of leaving lies
        // in the future when she comes back.
        Server.Disconnect(hero);

        Loop.Clock.Start = right;
        anna = Enter("安娜");
        Play.Step(2 * GameLoop.FramesPerSecond);
        DoWhatTakesTime();
        anna.Ask<PlayerOnlineBonusDto>(OnlineBonusService.receive());
        // Time away that would be negative counts as zero, and the plant and the monster are back
        // although their return was dated by the clock that ran ahead.
        Assert.Equal((0, true, true), (hero.Record.offlineTime, wild.IsThere(hero, plant), wild.IsThere(hero, monster)));
        // What is left may not exceed one whole period. A date kept from the wrong clock would add
        // the 8 hours, or the five years.
        Assert.InRange(anna.Ask<RandomShopDto>(RandomShopService.shop(Curiosities)).refreshRemainTime, 1, Server.Tables.Find<Shop>(Curiosities)!.refreshPeriod);

        // Ask throws on a refusal, so the second call proves that none of the waits from the wrong
        // clock still holds.
        void DoWhatTakesTime()
        {
            anna.Ask<ChallengeLobby>(ChallengeService.enter());
            anna.Ask<ChallengeGameVideo>(ChallengeService.start(rival.Id));
            anna.Ask<NewGuyBenefitDto>(NewGuyService.receivePoint());
        }
    }

    /// <summary>Its battery is empty, and there is no network yet.</summary>
    [Fact]
    public void What_is_kept_for_days_outlives_a_start_without_the_time()
    {
        const int Offer = 11;
        var right = Loop.Clock.Start = Loop.Clock.Start.AddYears(5);
        var (anna, world) = Begin();
        anna.Do(CheckInService.dailyReward());
        var before = State();
        // The first start has the date of 1970, the second the right one again. Neither may change
        // what was left before.
        foreach (var start in new[] { DateTimeOffset.UnixEpoch, right })
        {
            // The world is closed before Begin opens the same folder again, so that the next
            // server reads what this one has kept.
            world.Server.Close();
            Loop.Clock.Start = start;
            (anna, world) = Begin();
            Assert.Equal(before, State());
        }
        world.Server.Close();

        (Caller, Play) Begin()
        {
            // Assert.Fail is handed over as the callback, so whatever the database reports through
            // it ends the test.
            var play = new Play(Loop, makesHeroes: true, world: Database.Open(Path.Combine(Folder, "worlds"), isFresh: false, Assert.Fail));
            var caller = new Caller(play, Loop, () => play.Step());
            caller.Ask<SceneDto>(SceneService.enter(caller.LogIn("安娜").sceneId));
            return (caller, play);
        }

        (long, long, bool) State() => (
            Minutes(anna.Ask<PlayerBuyMallItemListDto>(ShopService.allBuyMallItem()).items.Find(static offer => offer.mallItemId == Offer)!.residueSaleSeconds),
            Minutes(anna.Ask<RandomShopDto>(RandomShopService.shop(Curiosities)).refreshRemainTime),
            anna.Ask<PlayerCheckInDto>(CheckInService.myCheckIn()).receiveDaily);

        // Rounds to the nearest minute, so that the few seconds a restart takes don't count: 3570
        // to 3629 seconds all make 60.
        static long Minutes(long seconds) => (seconds + 30) / 60;
    }

    /// <summary>Then it has no seconds to count, but the date goes on.</summary>
    [Fact]
    public void What_goes_by_itself_goes_on_while_the_machine_sleeps()
    {
        var (caller, hero) = (Enter(Collector.Account), Server.Player(Collector.Account));
        Server.Module<PlayerModule>().GiveBuff(hero, Known.Buffer.Incense, 600);
        caller.Do(TowerService.enter(Tower.DifficultyType_Easy, 1));
        caller.Do(TowerService.autoGame(false, false));
        Server.Module<BossActivityModule>().Open();
        // An hour is longer than the 600 seconds of the incense, so after the jump it must be gone
        // and the climb at its end, though only two seconds are stepped.
        Loop.Clock.Start = Loop.Clock.Start.AddHours(1);
        Play.Step(2 * GameLoop.FramesPerSecond);
        Assert.Equal(TowerDto.TowerState_STOP, caller.Ask<TowerDto>(TowerService.info()).towerState);
        Assert.DoesNotContain(hero.Record.buffs, static buff => buff.buffId == Known.Buffer.Incense);
        Assert.Equal(600, caller.Heard<BossActivityBeginNotify>().remainTime);
    }

    /// <summary>The client asks again when the seconds that it was told are over.</summary>
    [Fact]
    public void No_wait_is_told_to_be_shorter_than_it_is()
    {
        var anna = Enter("安娜");
        var told = anna.Ask<RandomShopDto>(RandomShopService.shop(Curiosities)).refreshRemainTime;
        Play.Step(GameLoop.FramesPerSecond / 2);
        // Half a second later the number must not have dropped: with 99.5 seconds left the answer
        // is 100, as after 99 the client would ask too early.
        Assert.Equal(told, anna.Ask<RandomShopDto>(RandomShopService.shop(Curiosities)).refreshRemainTime);
    }

    [Fact]
    public void A_new_world_begins_with_a_clock_that_has_lost_its_time()
    {
        const int MostHours = 3 * 24, Day = 24 * 3600, CharmContest = 801;
        var right = Loop.Clock.Start;
        Loop.Clock.Start = DateTimeOffset.UnixEpoch;
        var anna = Enter("安娜");
        // Both are taken as whole days left, by the lost clock here and by the right one later,
        // and must come out the same.
        var (benefit, aims) = (Benefit(), Aims());
        anna.Ask<PlayerCornucopiaDto>(CornucopiaService.meCornucopia());
        // With some charm she has a part in the contest, so the refusal at the end means that it
        // isn't over and not that she had no place.
        Server.Player("安娜").Record.charm = 1;
        var clothes = Server.Player(Collector.Account).Known<BackpackDto>()!.dtos.FindAll(static stack => stack.expireAt > 0);
        Server.Disconnect(Server.Player("安娜"));

        // Her pets have not gone on for fifty years, and what is for some days has yet to end.
        Loop.Clock.Start = right;
        anna = Enter("安娜");
        Assert.Equal(MostHours, Server.Player("安娜").Record.offlineTime);
        Assert.Equal((benefit, aims), (Benefit(), Aims()));
        Assert.NotEmpty(clothes);
        // expireAt is read again after the jump, so the server must have moved it on for these
        // same stacks.
        Assert.All(clothes, stack => Assert.True(stack.expireAt > Server.Time.GetUtcNow().ToUnixTimeMilliseconds()));
        Pass(TimeSpan.FromMinutes(2));
        Assert.Equal("现在没有可以领取的奖励", anna.Refused(ActivityService.reward(CharmContest)));

        int Benefit() => anna.Ask<NewGuyBenefitDto>(NewGuyService.myNewGuyBenefit()).remainTime / Day;

        // From milliseconds to seconds to whole days, rounded down: 6 days and 23 hours make 6.
        long Aims() => (anna.Ask<PlayerNewGuyAchievementDto>(NewGuyAchievementService.myAchievement()).expireAt - Server.Time.GetUtcNow().ToUnixTimeMilliseconds()) / 1000 / Day;
    }
}
