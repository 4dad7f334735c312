using Game.Tests.Links;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Battle;

/// <summary>Somebody sets on the player in the worst moment, whichever that is. He has to see the battle soon, and to walk on after it.</summary>
public class SuddenBattleTests : LostLinkTest
{
    const int Village = 1340, TeaHill = 1341, Ride = 1601043;

    /// <summary>For which he may wait: the next land comes first, or the light is about to come back.</summary>
    const int Patience = 3 * GameLoop.FramesPerSecond;

    static WorldManager World => WorldManager.Instance;

    static bool IsSeen => SceneObject.FindAny<BattleController>() is { battleState: BattleController.BattleSceneStat.BATTLE_READY }
        && ScreenFadeInOut.Current.Alpha == 0 && !SceneChangeEffect.IsShown;

    [Fact]
    public void On_the_way_to_another_land() =>
        MeetAgainAndAgain(static () => World.Enter(World.worldModel!.sceneDto!.id == Village ? TeaHill : Village, -1, false));

    /// <summary>The light comes back as the screen gets dark for the battle.</summary>
    [Fact]
    public void Where_a_story_should_have_led_elsewhere() => MeetAgainAndAgain(() =>
    {
        PlayerModel.Instance.GetPlayer().playerPlots.Remove(Ride);
        AnswerLater("/scene/plot", 0.33, static () => new ErrorResponse { message = "山路断了" });
        SceneStoryManager.Instance.AddFinishPlot(Ride);
    });

    /// <summary>He fights before he leaves, or when he is there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_a_story_leads_into_a_battle_and_elsewhere(bool isBattleFirst)
    {
        Enter("云舟");
        PlayerModel.Instance.GetPlayer().playerPlots.Remove(Ride);
        var plot = DataCache.getDtoByCls<Plot>(Ride)!;
        (plot.type, plot.param) = ([Plot.PlotEndType_Battle], [1]);
        var scenes = Play.Server.Module<SceneModule>();
        AnswerLater("/plot/ready", isBattleFirst ? 0.1 : 0.2, () => Play.Server.Module<PveModule>().Ambush(Player));
        AnswerLater("/scene/plot", isBattleFirst ? 0.2 : 0.1, () => scenes.plot(Player, Ride));
        SceneStoryManager.Instance.AddFinishPlot(Ride);
        StepUntil(static () => IsSeen, seconds: 6);
        Assert.Equal(isBattleFirst ? Village : TeaHill, World.worldModel!.sceneDto!.id);
        EndBattle();
        AwaitFreedom("after the battle");
        Assert.Equal(TeaHill, World.worldModel!.sceneDto!.id);
    }

    void AnswerLater(string action, double seconds, Func<GeneralResponse> answer) => Play.Server.Script(action, (client, request) =>
        Loop.Clock.CreateTimer(_ => Answers.Reply(answer)(client, request), null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan));

    void EndBattle()
    {
        Play.Server.Arena.Break(Play.Server.Arena.Of(Player)!, null);
        Play.Server.Push(new GameDestroyNotify(), Player);
    }

    /// <summary>Begins something and sends the monsters, each time some frames later, until it has ended before.</summary>
    void MeetAgainAndAgain(Action begin)
    {
        Enter("云舟");
        for (var (frames, isOver) = (0, false); !isOver; frames += 3)
        {
            begin();
            Play.Step(frames);
            isOver = frames > 20 && IsFree;
            var (server, sight) = (Play.Server, Loop.Clock.Frame + Patience);
            server.Push(server.Module<PveModule>().Ambush(Player), Player);
            StepUntil(() =>
            {
                Assert.True(Loop.Clock.Frame < sight, $"{frames} frames later he sees no battle");
                return IsSeen;
            });
            EndBattle();
            AwaitFreedom($"after a battle that came {frames} frames later");
        }
    }
}
