/*
 * Calls the static Proxy modules as a button would and checks what comes of it: a tip, a request
 * for news or the end of a battle. The refusal test finds its opener by the name in the data row
 * and sets the states that the row lists. Where a screen must be missing, its prefab is taken out
 * of Files and the set is packaged again before the call. The news test runs a local web server,
 * and its steps build on each other, so their order matters.
 */
using System.Text.RegularExpressions;
using PracticeServer.Web;

namespace Game.Tests.UI;

/// <summary>How screens are refused, and what opening one that is not there leaves behind.</summary>
public class MainFacadeTests : MainWindowTest
{
    /// <summary>
    /// The keys are the first values of the rows in the refusal test. Copy 7 gets a row there and
    /// copy 8 doesn't, which is what sets the two dungeon cases apart.
    /// </summary>
    static readonly Dictionary<string, Action> Openers = new()
    {
        ["arena"] = ProxyChallengeModule.Open,
        ["servers"] = ProxyCrossPvPModuel.Open,
        ["gate"] = static () => ProxyPetDrawModule.Open(),
        ["guild"] = ProxyGuildModule.Open,
        ["dungeon"] = static () => ProxyCopyModule.Open(7),
        ["no dungeon"] = static () => ProxyCopyModule.Open(8),
        ["map"] = ProxyMapAndScenesModule.Open,
        ["escort"] = ProxyEscortModule.Open,
        ["no mop-up"] = static () => ProxyTowerModule.OpenFinishMopUpView(new TowerAutoGameDto { rewardItems = [] }),
    };

    /// <summary>
    /// The arena rows drop one state at a time and so fix the order of the checks: the level comes
    /// before the escort, the escort before the hunt, and with none of them there is no tip.
    /// </summary>
    [Theory]
    [InlineData("arena", "locked hunt escort", "『乾坤斗阵』要40级才能开启")]
    [InlineData("arena", "hunt escort", "问途期间，不宜分心")]
    [InlineData("arena", "hunt", "挂机状态不能进行该操作,请您停止挂机后再尝试")]
    [InlineData("servers", "escort", "问途期间，不宜分心")]
    [InlineData("gate", "locked hunt", "挂机状态不能进行该操作,请您停止挂机后再尝试")]
    [InlineData("guild", "", "35级才可以创建帮会")]
    [InlineData("dungeon", "", "31级才能进入")]
    [InlineData("no dungeon", "", "copy数据为空！！！！！！")]
    [InlineData("map", "hunt", "当前场景不能使用世界地图")]
    [InlineData("escort", "escort", "您正在问途中，无法重复问途")]
    [InlineData("no mop-up", "", "没有任何奖励")]
    [InlineData("arena", "", "")]
    public void A_screen_is_refused_with_the_first_reason(string screen, string state, string tip)
    {
        // Nothing comes of a screen that is missing.
        Files.Remove("Prefabs/Module/Challenge/ChallengePrefab.xml");
        Package(Files);
        // The player is at level 30, so a grade of 40 locks the function and 1 opens it, while a
        // minGrade of 31 is just one level too high.
        Rows(new Copy { id = 7, minGrade = 31 }, new FunctionOpen { id = 10, grade = state.Contains("locked") ? 40 : 1, name = "乾坤斗阵" });
        PlayerModel.Instance.SetAutoHangUpActive(state.Contains("hunt"));
        if (state.Contains("escort"))
            Me.buffs = [new PlayerBuffNotify { buffId = 1001 }];
        FloatingTips.Setup();
        var world = SceneObject.Find("MainUIObject")!;
        Openers[screen]();
        Step();
        // Colour codes in square brackets are cut out and empty labels dropped, so an empty
        // expected tip means that no label in the layer shows a word.
        Assert.Equal(tip, string.Join(' ', Layer.GetAllBelow<Label>(withInactive: false).Select(static label => Regex.Replace(label.Text, @"\[.*?\]", "")).Where(static text => text != "")));
        Assert.True(world.Active);
        // This matters most in the last row, where nothing refuses the arena but its prefab is
        // gone: the failed opening must not count as an open module.
        Assert.False(ModuleManager.Instance.IsAndModuleOpen());
    }

    /// <summary>
    /// Just the last row gives true. Each row above it differs from it in one value, the scene, its
    /// kind, the battle or the place to wake up, so each condition is proved by itself.
    /// </summary>
    [Theory]
    [InlineData(1340, 0, "field", 5, false)]
    [InlineData(1, SceneMap.SceneType_Maze, "field", 5, false)]
    [InlineData(1, 0, "tower", 5, false)]
    [InlineData(1, 0, "field", 0, false)]
    [InlineData(1, 0, "arena", 5, false)]
    [InlineData(1, 0, "field", 5, true)]
    public void The_defeated_wake_up_elsewhere_only_in_the_open(int scene, int kind, string battle, int wakesUpIn, bool isDeath)
    {
        WorldManager.Instance.Put(new WorldModel());
        WorldManager.Instance.worldModel!.UpdateSceneDto(new SceneDto { id = scene, sceneMap = new SceneMap { sceneType = kind } });
        GameVideo video = battle switch { "tower" => new TowerPveGameVideo(), "arena" => new ChallengeGameVideo(), _ => new PveGameVideo() };
        Assert.Equal(isDeath, ProxyBattleReportModule.NeedReportCheckDeath(video, new Tollgate { reliveSceneId = wakesUpIn }));
        // Without a tollgate the answer is false, even with the scene and battle of the last row.
        Assert.False(ProxyBattleReportModule.NeedReportCheckDeath(video, null));
    }

    [Fact]
    public void News_are_shown_once_and_wait_for_the_end_of_a_story()
    {
        var asked = 0;
        using var web = new WebServer(0);
        _ = web.Run(_ =>
        {
            asked++;
            return """{"list":[{"id":1}]}"""u8.ToArray();
        });
        GameInfo.CHANNEL_ROOT = web.Address;
        // Developers with assets of their own get no news.
        Files.Add("Setting/GameSettingData.json", """{"loadMode":1}""");
        Package(Files);
        GameSetting.Setup();
        OpenNotice();
        Assert.Equal(0, asked);
        ProxyOperatingActivitiesModule.SignInShowing = true;
        UIManager.Instance.UIMode = UIManager.UI_MODES.STORY;
        OpenNotice();
        Await(static () => ProxyOperatingActivitiesModule.SignInShowing);
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        OpenNotice();
        Await(static () => SceneObject.FindAny<NoticesController>() is not null);
        OpenNotice();
        // Three calls were made since the count was zero, but one of them sent no request; the
        // last found the news already on the screen.
        Assert.Equal(2, asked);
        // A battle takes them away for a while.
        var news = SceneObject.FindAny<NoticesController>()!.Node;
        UIManager.Instance.CloseOtherModule();
        Assert.False(news.Active);
        UIManager.Instance.EnterBattleMode();
        UIManager.Instance.ExitBattleMode(needStartWorld: true);
        Assert.True(news.Active);

        // Nothing is remembered, so that each look at the news can be counted.
        void OpenNotice()
        {
            ServiceProviderManager.ResetForRelogin();
            ProxyOperatingActivitiesModule.OpenNotice();
            // A hundred frames with a real pause of a millisecond each give the web request time
            // to come back; frames alone would be over too soon.
            for (var i = 0; i < 100; i++)
            {
                Step();
                Thread.Sleep(1);
            }
        }
    }

    [Theory]
    [InlineData(true, Outcome.Won)]
    [InlineData(false, Outcome.Lost)] // Without its row there is nothing to show, and the battle ends as it was.
    public void A_caught_pet_that_cannot_be_shown_still_ends_the_battle(bool isKnown, Outcome outcome)
    {
        Files.Remove("Prefabs/Module/PetGet/PetGetPrefab.xml");
        Package(Files);
        Outcome? end = null;
        WorldManager.GameStartPlotMode = true;
        BattleManager.Instance.PlayBattle(new PveGameVideo());
        // A null at the end would mean that the battle never ended. The handler can only give Won
        // or Lost, so the Drawn passed to Open can't be mistaken for a result.
        BattleManager.Instance.OnBattleResult += (_, hasWon) => end = hasWon ? Outcome.Won : Outcome.Lost;
        ProxyBattleReportModule.Open(null, Outcome.Drawn, new GameVideo(), null, new CatchPetResult { petId = 1, pet = isKnown ? new Pet() : null }, "");
        Assert.Equal(outcome, end);
    }
}
