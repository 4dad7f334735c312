/*
 * Checks where people stand and how they get about: villagers who make room, arrivals side by
 * side, jumps between explored scenes, and treasure maps. Most tests bring a villager or a player
 * to a known place, let the request or some seconds of play do their work, and measure distances
 * or the record afterwards. In the treasure tests the dice decide what a map leads to, and the bag
 * is counted before and after to see when map and stone are used up.
 */
using System.Numerics;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class MapServerTests : ServerTest
{
    [Fact]
    public void A_villager_makes_room_for_whoever_logs_in_where_he_stands()
    {
        var hero = Connect();
        // Logging in tells the place but does not yet enter the scene, which leaves time to put
        // the villager on that very spot.
        var (me, villager) = (hero.LogIn("甲"), Folk.Person(Server, "过客"));
        Server.Module<SceneModule>().Bring(villager, me.sceneId, me.x, me.y);
        hero.Ask<SceneDto>(SceneService.enter(me.sceneId));
        // The upper end is open: he only has to be at least 1.2 away.
        Assert.InRange(float.Hypot(villager.Record.x - me.x, villager.Record.y - me.y), 1.2f, float.MaxValue);
    }

    [Fact]
    public void A_villager_steps_aside_for_whoever_has_come_to_where_he_stands()
    {
        _ = new Folk(Server, "云舟");
        var (hero, villager) = (Enter("安娜"), Folk.Person(Server, "过客"));
        Server.Module<SceneModule>().Bring(villager, 1340, 15, -12);
        // The player walks onto the villager's place, who then has five seconds to step aside.
        hero.Do(SceneService.verifyWalk(1340, 15, -12, 0));
        Play.Step(5 * GameLoop.FramesPerSecond);
        // The spot is at -12, so its distance in y is y + 12.
        Assert.InRange(float.Hypot(villager.Record.x - 15, villager.Record.y + 12), 1.2f, float.MaxValue);
    }

    [Fact]
    public void Villagers_do_not_stand_behind_stalls()
    {
        var (villager, dice) = (Folk.Person(Server, "过客"), new Random(1));
        var trader = Server.Tables.All<NpcGeneral>().First(static npc => npc.name == "行商钱多多");
        villager.Record.sceneId = trader.sceneId;
        // The target is drawn by chance, so 200 draws with a fixed seed look for one that falls
        // behind the stall: less than 3 to either side and less than 1 in depth.
        for (var i = 0; i < 200; i++)
        {
            var (x, z) = Folk.Target(Server, villager, dice);
            Assert.False(Math.Abs(x - trader.x) < 3 && Math.Abs(z - trader.z) < 1, $"{x}, {z}");
        }
    }

    [Fact]
    public void The_player_jumps_to_where_he_has_been()
    {
        var anna = Enter("安娜");
        var record = Server.Player("安娜").Record;
        // The grade is checked before the scene: 1341 is unexplored too, but that reason shows
        // only once the grade is high enough.
        Assert.Equal("当前还没学会遁地术", anna.Refused(SceneService.transmit(1340)));
        record.grade = 30;
        Assert.Equal("该场景未探索", anna.Refused(SceneService.transmit(1341)));
        // Going there on foot is what makes the scene explored.
        anna.Ask<SceneDto>(SceneService.enter(1341));
        // Asked with 0, the answer is the map of the area he is in.
        var map = anna.Ask<AreaMapDto>(SceneService.areaMap(0));
        Assert.Equal((1700, 1341, true, 0), (map.areaMapId, map.sceneId, map.showTransmit, map.transimitTimes));
        Assert.Equal([1340, 1341], map.scenes.Where(static scene => scene.explored).Select(static scene => scene.sceneId).Order());

        record.wealth!.silver = 150;
        // The first three jumps are free and the fourth costs 100: 150, 150, 150, 50. A fifth
        // finds only 50 left and is refused.
        foreach (var (to, silver) in new[] { (1340, 150), (1341, 150), (1340, 150), (1341, 50) })
        {
            anna.Do(SceneService.transmit(to));
            Assert.Equal((to, silver), (anna.Heard<SceneDto>().id, (int)record.wealth.silver));
        }
        Assert.Equal("铜贝不足", anna.Refused(SceneService.transmit(1340)));
        // The refused jump is not counted, and he stays where he was. The count is the same on the
        // map of another area.
        Assert.Equal((4, 1341), (anna.Ask<AreaMapDto>(SceneService.areaMap(1800)).transimitTimes, record.sceneId));
    }

    [Fact]
    public void Who_arrives_stands_beside_those_who_are_there()
    {
        var door = Server.Tables.All<NpcDoubleTeleport>().First(static door => door is { sceneId: 1340, toSceneId: 1341 });
        // They enter one after another, each finding the earlier ones there. ToList is needed:
        // Select runs when it is read, and each later check would make them all enter again.
        var places = new[] { "安娜", "波波", "云舟" }.Select(name =>
        {
            var caller = Enter(name);
            Server.Player(name).Record.grade = 30;
            var self = caller.Ask<SceneDto>(SceneService.enter(1341)).playerDtos.Find(player => player.nickname == name)!;
            return new Vector2(self.x, self.y);
        }).ToList();
        // The first to come finds the place free and stands exactly where the door leads.
        Assert.Equal(new(door.toX, door.toY), places[0]);
        Assert.All(places, place => Assert.InRange(Vector2.Distance(places[0], place), 0, 1.01f));
        Assert.All(places, place => Assert.DoesNotContain(places, other => other != place && Vector2.Distance(place, other) < 0.9f));
        // The check above leaves out equal places, since it compares by value, so two people on
        // one spot show only here.
        Assert.Equal(3, places.Distinct().Count());
    }

    [Fact]
    public void A_treasure_map_shows_one_place_and_is_used_up_there()
    {
        var anna = Enter("安娜");
        var bag = Server.Module<PracticeServer.Modules.BackpackModule>();
        bag.Give(Server.Player("安娜"), [new() { itemId = 20032, itemCount = 1 }, new() { itemId = 24036, itemCount = 1 }], PracticeServer.Trace.Start);
        var stones = bag.Count(Server.Player("安娜"), 24036);
        var stack = anna.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == 20032)!;
        anna.Do(BackpackService.apply(stack.index, 1));
        var shown = anna.Heard<PlayerTreasureDto>();
        // Using the map again must show the same treasure and not draw a new one.
        anna.Do(BackpackService.apply(stack.index, 1));
        Assert.Equal((shown.treasureId, stack.uniqueId), (anna.Heard<PlayerTreasureDto>().treasureId, shown.packItemUniqueId));
        // A wrong scene gives a refusal and leaves the map valid for the next request.
        Assert.Equal("这里什么也没有", anna.Refused(TreasureService.digTreasure(stack.uniqueId, 999, 0)));
        Server.Dice = new Fate(0);
        Assert.Equal(Treasure.Event_Chest, anna.Ask<TreasureResultDto>(TreasureService.shortCut(stack.uniqueId)).type);
        Assert.Equal("藏宝图无效", anna.Refused(TreasureService.shortCut(stack.uniqueId)));
        Assert.DoesNotContain(anna.Ask<BackpackDto>(BackpackService.getBackpack()).dtos, held => held.uniqueId == stack.uniqueId);
        // Digging takes one stone along with the map.
        Assert.Equal(stones - 1, bag.Count(Server.Player("安娜"), 24036));
        Assert.Empty(anna.Ask<PlayerTreasuresDto>(TreasureService.getTreasures()).playerTreasures);
    }

    /// <summary>Until then neither the map nor the stone is used up, however often he loses or runs away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_beats_the_guards_of_a_treasure_gets_it(bool catchesOne)
    {
        const int Map = 20032, Stone = 24036;
        // A roll of 0.7 leads to guards, where 0 would lead to a chest.
        Server.Dice = new Fate(0.7);
        var lark = Enter(PracticeServer.Modules.Collector.Account);
        var (player, bag) = (Server.Player(PracticeServer.Modules.Collector.Account), Server.Module<PracticeServer.Modules.BackpackModule>());
        var stack = bag.getBackpack(player).dtos.Find(static stack => stack.itemId == Map)!;
        var before = (bag.Count(player, Map), bag.Count(player, Stone));
        // Uses the map and digs at once; the fight arrives as a push. The same stack is used each
        // time, so this works only while the map is still there.
        PveGameVideo Dig()
        {
            lark.Do(BackpackService.apply(stack.index, 1));
            Assert.Equal(Treasure.Event_Guards, lark.Ask<TreasureResultDto>(TreasureService.shortCut(stack.uniqueId)).type);
            return lark.Heard<PveGameVideo>();
        }
        Assert.True(lark.Ask<FleeDto>(CommandService.flee(Dig().id)).success);

        // From here 0 is rolled, yet the second digging meets guards again: what the map holds was
        // settled the first time.
        Server.Dice = new Fate(0);
        var battle = Dig();
        // Running away has cost neither map nor stone, and the guards are of the player's own
        // grade.
        Assert.Equal((before, player.Record.grade), ((bag.Count(player, Map), bag.Count(player, Stone)), battle.BContingent!.first!.soldiers[0].grade));
        var worth = Worth();
        if (catchesOne)
            Assert.True(lark.Ask<CatchPetResult>(CommandService.catchPet(battle.id, 1, battle.BContingent.first.soldiers[0].id)).success);
        else
        {
            Server.Dice = new Random(1);
            GameVideoRound round;
            // Each request plays one round, and the last one carries the report.
            do
                round = lark.Ask<GameVideoRound>(PveService.start(battle.id));
            while (!round.over);
            // He is told of all that he has got, the treasure included.
            Assert.Equal(Worth() - worth, Assert.Single(round.actions.OfType<GameReport>()).reports[0].items.FindAll(static item => item.itemId is > 100 or QVVirtualItem.VirtualItemEnum_SLIVER).Sum(static item => item.itemCount));
        }
        Assert.True(Worth() > worth);
        Assert.DoesNotContain(bag.getBackpack(player).dtos, held => held.uniqueId == stack.uniqueId);
        Assert.Equal(before.Item2 - 1, bag.Count(player, Stone));

        // Silver and things, without what was used up.
        long Worth() => player.Record.wealth!.silver + bag.getBackpack(player).dtos.Where(held => held.itemId != Stone && held.uniqueId != stack.uniqueId).Sum(static held => held.count);
    }
}
