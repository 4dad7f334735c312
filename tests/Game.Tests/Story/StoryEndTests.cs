/*
 * Accepts missions against the practice server and checks how the stories they start come to an
 * end: in a battle, cut short by a move to another scene, or with a ride into one. Each test calls
 * Enter first, which prepares the player's record, logs in and waits for the scene, and then steps
 * the game until a condition holds. What counts as proof is the list of requests in Play.Asked,
 * the story layer, and whether the main screen is back and unlocked.
 */
using Game.Tests.App;
using PracticeServer.Modules;

namespace Game.Tests.Story;

/// <summary>Stories of the village from the mission that begins them to what they lead to, read line by line.</summary>
public class StoryEndTests : RoadTest
{
    const int Thief = 1020201, TeaHill = 1341, News = 1020103;

    public StoryEndTests() => WalksOn = true;

    /// <summary>
    /// The scene id alone does not do: a story may still play there, or the hero may not be ready
    /// to be seen, so all three conditions must hold together.
    /// </summary>
    static bool StandsIn(int scene) => WorldManager.Instance.worldModel?.sceneDto?.id == scene
        && !SceneStoryManager.IsStoryPlaying() && WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady();

    /// <summary>Somebody who has seen the first stories, but not those of these missions.</summary>
    void Enter()
    {
        Begin(makesHeroes: true);
        var record = Play.Server.Player("云舟").Record;
        record.grade = 10;
        // Goes before LogIn, so that these plots already count as unseen when the player comes in
        // and accepting a mission can start them.
        record.playerPlots.RemoveAll(plot => Play.Server.Tables.Find<Plot>(plot)!.triggerType == Plot.PlotTriggerType_AcceptMission);
        LogIn();
        StepUntil(() => StandsIn(record.sceneId) && !UIManager.UILOCK);
    }

    void Read(Func<bool> until) => StepUntil(() =>
    {
        // A line is tapped only once it is typed out, and before the condition is tested in the
        // same step, so the story never hangs on a line while a test waits for its end.
        if (StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true, IsTyping: false })
            Click("Box/Veil");
        return until();
    });

    [Fact]
    public void Whoever_finds_the_thief_has_to_fight_it()
    {
        Enter();
        Play.Server.Module<MissionModule>().Reach(Play.Server.Player("云舟"), Thief);
        MissionManager.Instance.AcceptMission(Thief);
        Read(until: BattleManager.IsBattlePlaying);
        // The order matters too: the story is recorded before the fight is asked for.
        Assert.Equal(["/plot/doing", "/plot/record", "/plot/ready"], Play.Asked.Select(static request => request.action).Where(static action => action.StartsWith("/plot/", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_story_ends_unseen_where_the_player_is_sent_elsewhere()
    {
        Enter();
        MissionManager.Instance.AcceptMission(News);
        StepUntil(static () => SceneStoryManager.Instance.IsPlaying && WorldStage.Current.StoryLayer!.Children.Count > 0);
        var me = Play.Server.Player("云舟");
        Play.Server.Push(Play.Server.Module<PracticeServer.Modules.SceneModule>().Bring(me, TeaHill, 0, 0), me);
        StepUntil(static () => StandsIn(TeaHill));
        Assert.Empty(WorldStage.Current.StoryLayer!.Children);
        // A story that was cut off must not count as seen, so no record may have been asked for.
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/plot/record");
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active && !UIManager.UILOCK);
    }

    [Fact]
    public void A_ride_ends_where_the_cart_goes()
    {
        Enter();
        MissionManager.Instance.AcceptMission(News);
        Read(until: static () => StandsIn(TeaHill));
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active && !UIManager.UILOCK);
        // What opens with it may call him.
        Play.Step(60);
        Assert.Equal(2, Play.Asked.Count(static request => request.action == "/petDraw/enter"));
    }
}
