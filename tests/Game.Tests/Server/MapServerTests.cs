using System.Numerics;

namespace Game.Tests.Server;

public class MapServerTests : ServerTest
{
    [Fact]
    public void The_player_jumps_to_where_he_has_been()
    {
        var anna = Enter("安娜");
        var record = Server.Player("安娜").Record;
        Assert.Equal("当前还没学会遁地术", anna.Refused(SceneService.transmit(1340)));
        record.grade = 30;
        Assert.Equal("该场景未探索", anna.Refused(SceneService.transmit(1341)));
        anna.Ask<SceneDto>(SceneService.enter(1341));
        var map = anna.Ask<AreaMapDto>(SceneService.areaMap(0));
        Assert.Equal((1700, 1341, true, 0), (map.areaMapId, map.sceneId, map.showTransmit, map.transimitTimes));
        Assert.Equal([1340, 1341], map.scenes.Where(static scene => scene.explored).Select(static scene => scene.sceneId).Order());

        record.wealth!.silver = 150;
        foreach (var (to, silver) in new[] { (1340, 150), (1341, 150), (1340, 150), (1341, 50) })
        {
            anna.Do(SceneService.transmit(to));
            Assert.Equal((to, silver), (anna.Heard<SceneDto>().id, (int)record.wealth.silver));
        }
        Assert.Equal("铜贝不足", anna.Refused(SceneService.transmit(1340)));
        Assert.Equal((4, 1341), (anna.Ask<AreaMapDto>(SceneService.areaMap(1800)).transimitTimes, record.sceneId));
    }

    [Fact]
    public void Who_arrives_stands_beside_those_who_are_there()
    {
        var door = Server.Tables.All<NpcDoubleTeleport>().First(static door => door is { sceneId: 1340, toSceneId: 1341 });
        var places = new[] { "安娜", "波波", "云舟" }.Select(name =>
        {
            var caller = Enter(name);
            Server.Player(name).Record.grade = 30;
            var self = caller.Ask<SceneDto>(SceneService.enter(1341)).playerDtos.Find(player => player.nickname == name)!;
            return new Vector2(self.x, self.y);
        }).ToList();
        Assert.Equal(new(door.toX, door.toY), places[0]);
        Assert.All(places, place => Assert.InRange(Vector2.Distance(places[0], place), 0, 1.01f));
        Assert.All(places, place => Assert.DoesNotContain(places, other => other != place && Vector2.Distance(place, other) < 0.9f));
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
        anna.Do(BackpackService.apply(stack.index, 1));
        Assert.Equal((shown.treasureId, stack.uniqueId), (anna.Heard<PlayerTreasureDto>().treasureId, shown.packItemUniqueId));
        Assert.Equal("这里什么也没有", anna.Refused(TreasureService.digTreasure(stack.uniqueId, 999, 0)));
        Assert.InRange(anna.Ask<TreasureResultDto>(TreasureService.shortCut(stack.uniqueId)).type, 0, 2);
        Assert.Equal("藏宝图无效", anna.Refused(TreasureService.shortCut(stack.uniqueId)));
        Assert.DoesNotContain(anna.Ask<BackpackDto>(BackpackService.getBackpack()).dtos, held => held.uniqueId == stack.uniqueId);
        Assert.Equal(stones - 1, bag.Count(Server.Player("安娜"), 24036));
        Assert.Empty(anna.Ask<PlayerTreasuresDto>(TreasureService.getTreasures()).playerTreasures);
    }
}
