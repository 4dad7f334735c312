/*
 * Plays dungeons through the requests a client would send and checks scenes, refusals and counters
 * on the way. Begin fixes the dice and enters the hero; Beat opens a battle with a monster and
 * leaves it to Win, which plays it to the end. The steps within a test build on each other,
 * because beaten guards, kept dungeons and used chances stay with the player. Two tests skip the
 * client and draw cards straight from DrawModule.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class DungeonTests : ServerTest
{
    const int Blossoms = 1010, Springs = 1020, Mirror = 1055, Easy = 1, Hard = 2;

    /// <returns>The last round.</returns>
    static GameVideoRound Win(Caller hero, PveGameVideo battle)
    {
        // Asks for round after round until one is marked as over. The hero's side is contingent A,
        // and a lost battle fails here, so callers can rely on the victory.
        GameVideoRound round;
        do
            round = hero.Ask<GameVideoRound>(PveService.start(battle.id));
        while (!round.over);
        Assert.Equal(battle.AContingent!.playerId, round.winId);
        return round;
    }

    static GameVideoRound Beat(Caller hero, int monster) => Win(hero, hero.Ask<PveGameVideo>(PveService.ready(monster)));

    Caller Begin()
    {
        // Set before anybody enters, so that each run sees the same battles.
        Server.Dice = new Random(1);
        return Enter(Collector.Account);
    }

    [Fact]
    public void A_dungeon_is_passed_layer_by_layer_and_opens_the_harder_way()
    {
        var hero = Begin();
        // Read before the first challenge. The check further down finds just 10 less after two
        // successful challenges, so coming back to a kept dungeon costs nothing more.
        var energy = Server.Player(Collector.Account).Record.wealth!.point;
        Assert.Equal("还没有通关前一个难度", hero.Refused(CopyService.challenge(Blossoms, Hard)));
        Assert.Equal("此路不通", hero.Refused(SceneService.enter(10101)));
        Assert.Equal(10101, hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy)).id);
        Assert.Equal("还有妖灵守着前面的路", hero.Refused(SceneService.enter(10102)));
        // The guard of the first layer must fall before the second can be entered, which was
        // refused a moment ago.
        Beat(hero, 10101003);
        Assert.Equal(3, hero.Ask<SceneDto>(SceneService.enter(10102)).personalNpcStates.Count);

        // What is left unfinished waits for the player.
        Assert.Equal(1341, hero.Ask<SceneDto>(CopyService.pauseCopy()).id);
        Assert.Equal("请先放弃进行中的副本", hero.Refused(CopyService.challenge(Springs, Easy)));
        var kept = hero.Ask<PlayerCopyDto>(CopyService.openCopy(Springs));
        // Another dungeon is asked about, yet the answer names the kept one. The chances still
        // stand at 3, and drop to 2 only once the dungeon has been passed.
        Assert.Equal((Blossoms, Easy, 3), (kept.keepCopyId, kept.challengeType, kept.lastTimes));
        Assert.Equal(10102, hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy)).id);
        Assert.Equal(energy - 10, Server.Player(Collector.Account).Record.wealth!.point);

        Assert.Contains(Beat(hero, 10102003).actions, static action => action is DrawAction { type: DrawAction.DrawType_COPY });
        Assert.Single(hero.Pushes.OfType<CopyPassNotify>());
        Assert.Equal(1341, hero.Ask<SceneDto>(CopyService.pauseCopy()).id);
        var passed = hero.Ask<PlayerCopyDto>(CopyService.openCopy(Blossoms));
        Assert.Equal((0, 2, true, false), (passed.keepCopyId, passed.lastTimes, passed.hasPassedBase, passed.hasPassedHardBase));

        // All are there again, and have grown.
        hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Hard));
        // The monster has grade 15 on the easy way and gains 10 on the hard one. That it can be
        // fought again shows that the earlier victory over it no longer counts.
        Assert.Equal(15 + 10, hero.Ask<PveGameVideo>(PveService.ready(10101001)).BContingent!.first!.soldiers[0].grade);
    }

    [Fact]
    public void One_dungeon_is_a_single_battle_and_opens_three_times_a_day()
    {
        var hero = Begin();
        Assert.Equal("这里只有一场战斗", hero.Refused(CopyService.challenge(Mirror, Easy)));
        var record = Server.Player(Collector.Account).Record;
        // Raised to the least grade for the hard way, which the second pass of the loop needs.
        record.grade = Server.Tables.Find<Copy>(Mirror)!.minHardGrade;
        // Three victories use up the chances of the day, whichever way they were won, so the
        // fourth try is refused.
        foreach (var way in (int[])[Easy, Hard, Easy])
        {
            // Strong enough that Win can't fail for weakness; what is tested is the counting of
            // chances.
            record.lineupDto!.first.ForEach(static place => (place.petDto!.bpDto!.phyAttack, place.petDto.bpDto.maxHp) = (100_000, 100_000));
            Assert.Contains(Win(hero, hero.Ask<PveGameVideo>(CopyService.test(Mirror, way))).actions, static action => action is DrawAction);
            hero.Do(CopyService.pauseCopy());
        }
        Assert.True(hero.Ask<PlayerCopyDto>(CopyService.openCopy(Mirror)).hasPassedHardBase);
        Assert.Equal("今日挑战次数已用完", hero.Refused(CopyService.test(Mirror, Easy)));
    }

    [Fact]
    public void Cards_hold_what_the_window_shows()
    {
        const int TreasureMap = 20032;
        Server.Dice = new Random(1);
        var springs = Server.Tables.Find<Copy>(Springs)!;
        var cards = Enumerable.Range(0, 10_000).Select(_ => Server.Module<DrawModule>().Any(springs.hardFallGroupId).itemId).ToList();
        // Works in both directions: each thing in the showcase must have been drawn, and nothing
        // else may turn up but silver.
        Assert.Equal(springs.hardItemIdShowcase.Order(), cards.Distinct().Except([QVVirtualItem.VirtualItemEnum_SLIVER]).Order());
        // About one card in a hundred. At that rate 10,000 draws give 100 with a deviation of
        // about 10, so the range is three deviations wide on either side.
        Assert.InRange(cards.Count(static card => card == TreasureMap), 70, 130);
    }

    [Fact]
    public void Five_cards_leave_something_to_choose()
    {
        Server.Dice = new Random(1);
        var player = Server.Player(Collector.Account);
        // Takes only the groups that have a price for drawing. Each gets fifty offers, and none
        // may hold the same thing more than twice.
        foreach (var fall in Server.Tables.All<FallGroup>().Where(static group => group.drawPrices is [_, ..]).Select(static group => group.id))
            for (var i = 0; i < 50; i++)
                Assert.All(Server.Module<DrawModule>().Offer(player, "", 0, fall).items.CountBy(static card => card.itemId), static kind => Assert.InRange(kind.Value, 1, 2));
    }

    [Fact]
    public void Who_logs_out_in_a_dungeon_comes_back_before_it()
    {
        var hero = Begin();
        hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy));
        Assert.Equal("当前场景无法进行遁地", hero.Refused(SceneService.transmit(1341)));
        // The second login comes over a new connection while the hero still stands in the dungeon.
        Assert.Equal(1340, Connect().LogIn(Collector.Account).sceneId);
    }
}
