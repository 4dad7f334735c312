/*
 * Plays through the windows for exchanging pets and for choosing their way to fight. Each test
 * first puts its line-up into the shared model instances, then opens a window, clicks as a player
 * would, and checks the text shown or the requests in `Asked`. `TapCell` and `Save` hold the
 * clicks that tests repeat.
 */
using Game.Tests.Features;
using PracticeServer;

namespace Game.Tests.Battle;

public class BattleExchangeTests : PetScreenTest
{
    [Fact]
    public void Two_clicks_trade_places_until_nobody_would_be_left_in_front()
    {
        var (fox, bird) = (Named("墨尾狸"), Named("云冠雀"));
        BattleChangeModel.instance.firstLineUpList = [new() { petDto = fox, position = 0 }];
        BattleChangeModel.instance.secondLineUpList = [new() { petDto = bird, position = 1 }];
        ProxyBattleChangeModule.Open();
        Step();
        var window = Layer.GetBelow<BattleChangeController>()!;
        // Moving the only pet in front to an empty bench box would leave the front empty, so this
        // must be refused with a message.
        TapCell(fox);
        // A free box of the bench.
        Loop.Click(Layer.GetAllBelow<PetLineupCell>().First(static cell => cell is { Node.ActiveInHierarchy: true, petDto: null, isFirst: false }).Node);
        Step();
        Assert.True(Reads("首发不能是空"));
        TapCell(fox);
        TapCell(bird);
        // Slots are parted by colons. The bird takes the fox's slot 0, giving "id::", and the fox
        // takes the bird's slot 1, giving ":id:".
        Assert.Equal((bird.id + "::", $":{fox.id}:"), (window.mFirst.ToString(), window.mBench.ToString()));

        // Nobody fights: there is no battle.
        Tap("Confirm");
        Assert.True(Reads("首发妖灵不能全部死亡"));
        Assert.False(window.IsDestroyed);
    }

    [Fact]
    public void Ways_to_fight_are_sent_when_they_have_changed()
    {
        var fox = Named("墨尾狸");
        var ways = DataCache.getArrayByCls<GameAi>()!.Where(static way => way.petAiable).ToList();
        fox.aiId = ways[0].id;
        PlayerModel.Instance.ResetPlayerLineupDto(new LineupDto { first = [new() { petDto = fox, position = 0 }], bench = [] });
        // Saving with the selection untouched must send nothing.
        Save(null);
        Assert.Empty(Asked);
        Save(ways[1].name);
        Assert.Equal([$"/pet/ai {fox.id}:{ways[1].id}"], Asked);
    }

    [Fact]
    public void In_a_battle_pets_may_go_back_to_the_way_that_they_came_with()
    {
        var fox = Named("墨尾狸");
        var ways = DataCache.getArrayByCls<GameAi>()!.Where(static way => way.petAiable).ToList();
        fox.aiId = ways[0].id;
        BattleChangeModel.instance.firstLineUpList = [new() { petDto = fox, position = 0, aiId = fox.aiId }];
        BattleManager.Instance.SetupBattleLineupData([new() { id = fox.id, gameAiId = fox.aiId }], []);
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        // The second round returns to the way the fox started with. It must be sent all the same,
        // since the first round has changed the way used in this battle.
        foreach (var way in (GameAi[])[ways[1], ways[0]])
        {
            // The reply has to be scripted before `Save` sends the command.
            Server.Script("/command/ai", Answers.Reply(static () => new SuccessResponse()));
            Save(way.name, "b1");
            Assert.Equal([$"/command/ai b1 0 {fox.id} {way.id}"], Asked);
        }
    }

    [Fact]
    public void Two_ways_with_one_name_are_offered_as_one()
    {
        Assert.True(I18nMessagesManager.SetLanguage("en"));
        // In English both names read "Attack". The fox has way 2, yet choosing the merged entry
        // sends 1, the id of the first row.
        Rows(new GameAi { id = 1, name = "物攻", petAiable = true }, new GameAi { id = 2, name = "攻击", petAiable = true });
        var fox = Named("墨尾狸");
        fox.aiId = 2;
        PlayerModel.Instance.ResetPlayerLineupDto(new LineupDto { first = [new() { petDto = fox, position = 0 }], bench = [] });
        Save("Attack");
        Assert.Equal([$"/pet/ai {fox.id}:1"], Asked);
    }

    /// <summary>
    /// A null `way` leaves the selection as it is; a null `battle` opens the window outside a
    /// battle. `Single` throws unless exactly one cell holds a pet, so line-ups for this helper
    /// have one pet.
    /// </summary>
    void Save(string? way, string? battle = null)
    {
        ProxyBattleAIModule.Open(battle);
        Step();
        if (way is not null)
            Layer.GetAllBelow<BattleAIPetLineupCell>().Single(static cell => cell.petDto is not null).SetSelection(way);
        Tap("Side/Save");
    }

    /// <summary>
    /// Only active cells count, and exactly one must show the pet. The step afterwards lets the
    /// window take in the click before the next one.
    /// </summary>
    void TapCell(PetDto pet)
    {
        Loop.Click(Layer.GetAllBelow<PetLineupCell>().Single(cell => cell.Node.ActiveInHierarchy && cell.petDto == pet).Node);
        Step();
    }
}
