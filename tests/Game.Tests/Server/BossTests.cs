/*
 * Plays the hunt for the boss from its opening until everybody is brought home, and checks fights,
 * ranks, letters and onlookers on the way. Hunt.Open lets players into the lair, about a minute
 * later the boss can be fought, and the hunt ends when it falls or after 600 seconds. Another
 * minute on, those who are still there are brought back. The tests walk through these stages with
 * Wait, so its numbers and their order have to match the stages.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class BossTests : ServerTest
{
    /// <summary>
    /// The scene of the hunt, and the boss in it; the same id finds it among the scene's figures
    /// and opens the battle.
    /// </summary>
    const int Lair = 1600, Boss = 16000001;

    BossActivityModule Hunt => Server.Module<BossActivityModule>();

    /// <summary>
    /// Seeds the dice before the login, so that the fights run alike each time. It doesn't open the
    /// hunt, as some tests need to look at the time before.
    /// </summary>
    Caller Begin()
    {
        Server.Dice = new Random(1);
        return Enter(Collector.Account);
    }

    /// <summary>
    /// Runs the loop frame by frame, so that whatever falls due in these seconds happens on the
    /// way.
    /// </summary>
    void Wait(int seconds) => Play.Step(seconds * GameLoop.FramesPerSecond);

    [Fact]
    public void The_boss_is_worn_down_by_all_who_come()
    {
        var hero = Begin();
        Assert.Equal("岁阴还没有醒", hero.Refused(SceneService.enter(Lair)));
        Hunt.Open();
        Assert.Equal(Lair, hero.Ask<BossActivityEnterNotify>(BossActivityService.hasActivity()).sceneId);
        var lair = hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        Assert.Contains(lair.personalNpcStates, static state => state.npcId == Boss);
        var info = lair.activityInfo!;
        Assert.Equal((BossActivityInfoDto.BossActivityState_READY, 1), (info.status, info.playerCount));
        Assert.Equal("活动尚未开始，请耐心等待", hero.Refused(PveService.ready(Boss)));
        // The machine's clock is set right meanwhile.
        Loop.Clock.Start = Loop.Clock.Start.AddHours(-8);
        // The clock has just been put back by eight hours, but the minute of waiting still ends on
        // time and the full 600 seconds remain: the hunt goes by time passed, not by the time of
        // day.
        Wait(61);
        Assert.Equal(600, hero.Heard<BossActivityBeginNotify>().remainTime);

        hero.Do(BossActivityService.inspire());
        Assert.Equal(1000, Assert.Single(hero.Heard<PlayerBossActivityInfoDto>().buffs).buffValue);
        var battle = hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
        GameVideoRound round;
        do
            round = hero.Ask<GameVideoRound>(PveService.start(battle.id));
        while (!round.over);
        var report = Assert.IsType<BossActivityPlayerGameReport>(Assert.Single(Assert.IsType<GameReport>(round.actions[^1]).reports));
        Assert.True(report.damage > 0);
        Assert.Equal((ActiveModule.Battle, 1), (hero.Heard<ActiveEventNotify>().activeEventId, hero.Heard<ActiveEventNotify>().count));
        // The boss keeps the damage after the battle: what all players see is its full health less
        // what this report says.
        Assert.Equal(info.bossInfo!.bossMaxHp - report.damage, hero.Heard<BossUpdateNotify>().bossHp);
        Assert.Equal((1, 1, (long)report.damage), (hero.Heard<PlayerBossActivityInfoDto>().rank, hero.Heard<PlayerBossActivityInfoDto>().attackTimes, hero.Heard<BossActivityTopListUpdateNotify>().topList[0].totalDamage));

        // The battle has cost him his life. He must be revived before the next one, and a second
        // revival is refused because he is alive again.
        Assert.Equal("您的生命垂危，请耐心等待复活", hero.Refused(PveService.ready(Boss)));
        hero.Do(BossActivityService.relive());
        Assert.Equal("您还好好的", hero.Refused(BossActivityService.relive()));
        hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
        // The 600 seconds of the hunt run out here, though he is still in a battle.
        Wait(600);
        Assert.Equal(["活动已经结束", "活动已经结束"], [hero.Refused(BossActivityService.inspire()), hero.Refused(BossActivityService.relive())]);
    }

    [Fact]
    public void Who_has_struck_the_boss_gets_a_letter_when_it_falls_and_a_charm_once_a_day()
    {
        const int Charm = 21065, Pill = 24120;
        var (hero, neighbour) = (Begin(), Server.Player("顾听澜"));
        neighbour.Record.grade = 40;
        Hunt.Rouse([neighbour]);
        // Two hunts on one day give the charm first and then the pill; a day later the charm is to
        // be had again. The calls run from left to right, which this order relies on.
        Assert.Equal([(Charm, 3), (Pill, 3)], [Fell(), Fell()]);
        Pass(TimeSpan.FromDays(1));
        Assert.Equal((Charm, 3), Fell());
        // He never struck the boss, so he gets no letter, however strong he is.
        Assert.DoesNotContain(MailModule.Box(neighbour), static letter => letter.subject == "岁阴倒下了");

        (int, int) Fell()
        {
            Hunt.Open();
            hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
            Wait(70);
            // Makes his pets strong in both kinds of attack before the battle opens, so that the
            // boss falls within it.
            Server.Player(Collector.Account).Record.lineupDto!.first.ForEach(static place => (place.petDto!.bpDto!.phyAttack, place.petDto.bpDto.magicAttack) = (10_000_000, 10_000_000));
            var battle = hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
            // The condition itself fights a round each time, so the loop needs no body.
            while (!hero.Ask<GameVideoRound>(PveService.start(battle.id)).over) { }
            Assert.True(hero.Heard<BossActivityEndNotify>().killed);
            // Nor does it stand there for who comes back.
            Assert.DoesNotContain(hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair)).personalNpcStates, static state => state.npcId == Boss);
            // Lets the minute after the end go by, so that the next call can open a new hunt.
            Wait(62);
            // The newest letter is the last in the box.
            var letter = MailModule.Box(Server.Player(Collector.Account))[^1];
            Assert.Contains("您的名次：1\n", letter.body);
            var thing = Assert.Single(letter.attachment);
            return (thing.itemId, thing.count);
        }
    }

    [Fact]
    public void Who_is_in_his_first_fight_when_it_falls_has_his_letter_after_it()
    {
        var (hero, late) = (Begin(), Enter("云舟"));
        Server.Player("云舟").Record.grade = 40;
        Hunt.Open();
        hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        late.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        Wait(62);
        // Only the Collector's pets are made strong. The other one has to be still fighting when
        // the boss falls.
        Server.Player(Collector.Account).Record.lineupDto!.first.ForEach(static place => (place.petDto!.bpDto!.phyAttack, place.petDto.bpDto.magicAttack) = (10_000_000, 10_000_000));
        // Opened while the boss lives but not fought yet, so he has done no damage when the other
        // one brings it down.
        var battle = late.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
        Fight(hero, hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss)));
        Assert.Single(Thanks(Collector.Account));
        // His share isn't known before his battle is over, so his letter waits; then it names him
        // second.
        Assert.Empty(Thanks("云舟"));
        Fight(late, battle);
        Assert.Contains("您的名次：2\n", Assert.Single(Thanks("云舟")).body);

        static void Fight(Caller caller, GameVideo battle)
        {
            while (!caller.Ask<GameVideoRound>(PveService.start(battle.id)).over) { }
        }

        // Reads the box anew at each call and looks only for the letters about the boss's fall.
        IEnumerable<MailDto> Thanks(string name) => MailModule.Box(Server.Player(name)).Where(static letter => letter.subject == "岁阴倒下了");
    }

    /// <summary>Its life is for many battles, and poison takes a share.</summary>
    [Fact]
    public void Poison_does_no_more_to_the_boss_than_a_good_blow()
    {
        var hero = Begin();
        Hunt.Open();
        hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        Wait(62);
        var battle = hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
        var boss = Server.Arena.Of(Server.Player(Collector.Account))!.Other.Front[0];
        // The poison is put straight into the record of the boss, so that the test doesn't depend
        // on a skill that happens to poison.
        boss.Record.buffStates.Add(new() { id = boss.Id, buffId = Known.Buffer.Poison, effect = 500, round = 3 });
        var round = hero.Ask<GameVideoRound>(PveService.start(battle.id));
        var blows = round.actions.OfType<GameVideoGeneralAction>().SelectMany(static action => action.allTargetState).OfType<ActionState>().Where(state => state.id == boss.Id);
        var poison = round.actions.OfType<GameVideoBuffAction>().SelectMany(static action => action.allTargetState).OfType<ActionState>().First(state => state.id == boss.Id);
        // Damage is a negative change of health, so the signs are turned. The poison must hurt by
        // at least 1, and by no more than the hardest blow of the same round.
        Assert.InRange(-poison.hp, 1, blows.Max(static blow => -blow.hp));
    }

    [Fact]
    public void Some_of_the_villages_people_stand_around_the_boss_until_all_is_over()
    {
        var hero = Begin();
        // Made for what it does to the server; the test has no further use for the object.
        _ = new Society(Server);
        var scenes = Server.Module<SceneModule>();
        Hunt.Open();
        hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        Wait(240);
        // Villagers are told from players by having no client. ToList keeps those who are there
        // now, as the scene is empty later.
        var people = scenes.Present(Lair).Where(static player => player.Client is null).ToList();
        AssertApart(people, least: 6);
        Assert.All(people, player => Assert.Contains(hero.Pushes.OfType<EnterSceneNotify>(), told => told.player!.id == player.Id));
        // Whoever is restored with an old world begins like this.
        scenes.ComeOut(people[0]);
        // Coming out moves him from the lair, as nobody should begin there. He is sent back next,
        // so that the end of the hunt finds him among the others.
        Assert.NotEqual(Lair, people[0].Record.sceneId);
        scenes.Send(people[0], Lair);
        Wait(600);
        Assert.Empty(scenes.Present(Lair));
        Assert.All(people, static player => Assert.NotEqual(Lair, player.Record.sceneId));
    }

    [Fact]
    public void A_great_monster_that_somebody_has_beaten_stands_there_for_nobody()
    {
        Begin();
        var hero = Server.Player(Collector.Account);
        // Takes the first monster that is common to all players and has a scene to stand in.
        var monster = Server.Tables.All<NpcMonster>().First(static monster => monster is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 });
        Assert.True(IsSeen());
        Server.Module<PveModule>().Win(Server.Player("顾听澜"), monster);
        Assert.False(IsSeen());

        // Enters the scene anew each time, so it sees the state after the victory and not a
        // remembered one.
        bool IsSeen() => Server.Module<SceneModule>().enter(hero, monster.sceneId).commonNpcStates.Exists(state => state.npcId == monster.id);
    }

    [Fact]
    public void When_its_time_is_over_everybody_is_brought_back()
    {
        var hero = Begin();
        Hunt.Open();
        hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        // A minute of waiting and 600 seconds of hunt, with a second more for each, so the hunt
        // ends by time and the boss isn't killed.
        Wait(61 + 601);
        Assert.False(hero.Heard<BossActivityEndNotify>().killed);
        Wait(61);
        Assert.Equal(1340, hero.Heard<SceneDto>().id);
        hero.Do(BossActivityService.hasActivity());
    }

    [Fact]
    public void Who_still_fights_when_all_is_over_comes_back_after_his_battle()
    {
        var hero = Begin();
        Hunt.Open();
        hero.Ask<BossActivitySceneDto>(SceneService.enter(Lair));
        Wait(62);
        var battle = hero.Ask<BossActivityPveGameVideo>(PveService.ready(Boss));
        // The hunt ends around him while his battle stays open and can be fought on.
        Wait(601);
        Assert.Equal("活动已经结束", hero.Refused(PveService.ready(Boss)));
        Wait(61);
        // Whoever is free would have been brought back by now; he gets no new scene as long as he
        // fights.
        Assert.DoesNotContain(hero.Pushes, static push => push is SceneDto);
        while (!hero.Ask<GameVideoRound>(PveService.start(battle.id)).over) { }
        Wait(2);
        // The scene he returns to must list him as no longer in a battle.
        Assert.False(Assert.Single(hero.Heard<SceneDto>().playerDtos, player => player.id == Server.Player(Collector.Account).Id).game);
    }
}
