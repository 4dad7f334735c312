/*
 * Plays one maze from the scroll to its closing through a single logged-in player. The scroll
 * opens layer 1 of 3, two kinds of delivery climb to the top, a fight with the keeper ends in a
 * draw, and gold buys more time before the maze shuts. The steps share one hero and one game
 * clock, so each relies on the layer, bag and gold that the step before has left.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class MazeTests : ServerTest
{
    const int Scroll = 24130, Stone = 24036, Keeper = 17120003;

    [Fact]
    public void A_scroll_opens_a_maze_which_closes_after_a_while()
    {
        var hero = Enter(Collector.Account);
        var player = Server.Player(Collector.Account);
        var bag = hero.Ask<BackpackDto>(BackpackService.getBackpack());
        hero.Do(BackpackService.apply(bag.dtos.Find(static stack => stack.itemId == Scroll)!.index, 1));
        var first = hero.Heard<MazeSceneDto>();
        Assert.Equal((1710, 1, 3), (first.id, first.currentLayer, first.maxLayer));
        Assert.Equal("您已经在这个场景了", hero.Refused(BackpackService.apply(bag.dtos.Find(static stack => stack.itemId == Scroll)!.index, 1)));
        hero.Do(MazeService.deliver());
        Assert.Equal(2, hero.Heard<MazeSceneDto>().currentLayer);
        var stones = Server.Module<BackpackModule>().Count(player, Stone);
        hero.Do(MazeService.directDeliver());
        // Going up directly uses up one Stone, counted just before the request.
        Assert.Equal((3, stones - 1), (hero.Heard<MazeSceneDto>().currentLayer, Server.Module<BackpackModule>().Count(player, Stone)));
        Assert.Equal("已经到达最高层", hero.Refused(MazeService.directDeliver()));

        var battle = hero.Ask<PveGameVideo>(PveService.ready(Keeper));
        Assert.Contains(hero.Ask<GameVideoRound>(PveService.over(battle.id)).actions, static action => action is DrawAction { type: DrawAction.DrawType_MAZE });

        var gold = player.Record.wealth!.gold;
        // The first delay moves the end by 300,000 ms. The two together cost 10 + 20 gold.
        Assert.Equal(first.expireAt + 5 * 60_000, hero.Ask<MazeDelayResultDto>(MazeService.delay()).expireAt);
        Assert.Equal(2, hero.Ask<MazeDelayResultDto>(MazeService.delay()).delayTimes);
        Assert.Equal(gold - 10 - 20, player.Record.wealth.gold);
        Play.Step(30 * 60 * GameLoop.FramesPerSecond + 60);
        Assert.Equal(1340, hero.Heard<SceneDto>().id);
        Assert.Equal("迷宫已经关闭", hero.Refused(MazeService.quit()));
    }
}
