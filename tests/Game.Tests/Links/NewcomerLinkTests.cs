/*
 * Follows a new player from the login through naming, the choice of a pet and the opening stories
 * to the village, with the link lost at a different point in each test. The break comes from a
 * scripted answer or from Cut, and he then presses the Ok that is offered. Early losses lead back
 * to the login, later ones to a relogin that keeps his place. How far he had come decides which
 * part of Opening is handed to ReachVillage, which skips one story for each id and waits until the
 * server has them all.
 */
using Game.App;
using Game.Tests.App;
using PracticeServer;

namespace Game.Tests.Links;

/// <summary>A new player loses his link on the way to the village, and presses the first button that he is offered.</summary>
public class NewcomerLinkTests : RoadTest
{
    const string IsNameFree = "/player/isNickNameAvailable", MakesHero = "/player/alter", AsksForBattle = "/example/ready";

    /// <summary>
    /// The order matters, because tests cut it from the front: [1..] leaves two stories to skip,
    /// and [2..] only 1601015.
    /// </summary>
    static readonly int[] Opening = [1601013, 1601014, 1601015];

    public NewcomerLinkTests() => WalksOn = true;

    [Fact]
    public void While_his_name_is_checked_he_begins_again()
    {
        Begin(makesHeroes: false);
        Play.Server.Script(IsNameFree, Answers.CutLink);
        LogIn();
        NameHero();
        var hero = Hero();
        GoOn();
        AwaitLogin();
        Assert.Null(SceneObject.FindAny<ChoseRole>());
        LogIn();
        StepUntil(static () => SceneObject.FindAny<ChoseRole>() is { IsStarted: true });
        // Both the typed name and the hero on show must outlast the return to the login, hence the
        // hero is read before the link's loss is confirmed.
        Assert.Equal(("远舟", hero), (SceneObject.FindAny<ChoseRole>()!.InputNameLbl.Value, Hero()));
        NameHero();
        ChoosePet();
        ReachVillage(Opening);

        static string Hero() => SceneObject.FindAny<ChoseRole>()!.HeroName.Text;
    }

    [Fact]
    public void The_name_that_he_has_typed_is_not_given_to_the_next_one()
    {
        Begin(makesHeroes: false);
        LogIn();
        StepUntil(static () => SceneObject.FindAny<ChoseRole>() is { IsStarted: true });
        SceneObject.FindAny<ChoseRole>()!.InputNameLbl.Value = "远山客";
        Leave();
        Screen.GmAccountInputGroup.nameInput.Value = "后到";
        LogIn();
        // While the page or its text is missing the comparison with null is false, so this waits
        // until a name of at least two characters stands there.
        StepUntil(static () => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        Assert.NotEqual("远山客", SceneObject.FindAny<ChoseRole>()!.InputNameLbl.Value);
    }

    /// <summary>
    /// The cut falls 1, 15 or 25 frames after the message appears, to meet the fading login at
    /// different stages.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(15)]
    [InlineData(25)]
    public void While_the_login_fades_out_he_logs_in_again(int frames)
    {
        Begin(makesHeroes: true);
        LogIn();
        StepUntil(static () => Message == "进入游戏...");
        for (var frame = 0; frame < frames; frame++)
            Play.Step();
        Cut();
        StepUntil(static () => SceneObject.FindAny<WindowView>() is not null);
        Loop.Click(SceneObject.FindAny<WindowView>()!.Node.FindChild("Ok")!);
        StepUntil(static () => IsInVillage, seconds: 8);
        Assert.Null(SceneObject.FindAny<Login>());
        // He came in by a full login. A relogin would mean that the client had tried to resume the
        // lost session instead.
        Assert.DoesNotContain(Play.Asked, static request => request.action == "/player/relogin");
    }

    [Fact]
    public void Of_a_hero_who_was_made_without_his_knowledge_he_hears_at_the_next_login()
    {
        Begin(makesHeroes: false);
        // Makes the hero on the server first and cuts the link afterwards, so the hero exists but
        // the client never gets an answer. The parameters must come as one name and three whole
        // numbers.
        Play.Server.Script(MakesHero, (client, request) =>
        {
            var wishes = request.xparams;
            Play.Server.Module<PracticeServer.Modules.PlayerModule>().alter(client.Player!, (string)wishes[0], (int)wishes[1], (int)wishes[2], (int)wishes[3]);
            client.Cut();
        });
        LogIn();
        NameHero();
        ChoosePet();
        GoOn();
        AwaitLogin();
        LogIn();
        ReachVillage(Opening[2..]);
        Assert.Null(SceneObject.FindAny<ChoseRole>());
    }

    [Fact]
    public void During_the_story_he_hears_it_to_its_end()
    {
        MakeHero();
        StepUntil(static () => SceneStoryManager.Instance.IsPlaying);
        StepSeconds(2);
        Cut();
        GoOn();
        AwaitReturn();
        Assert.True(SceneStoryManager.Instance.IsPlaying);
        // No scene has been entered yet, so the relogin has to resume the story without a world
        // model.
        Assert.Null(WorldManager.Instance.worldModel);
        ReachVillage(Opening);
    }

    [Fact]
    public void Before_the_battle_he_hears_how_the_story_ends()
    {
        Begin(makesHeroes: false);
        Play.Server.Script(AsksForBattle, Answers.CutLink);
        LogIn();
        NameHero();
        ChoosePet();
        SkipStory();
        GoOn();
        AwaitReturn();
        ReachVillage(Opening[1..]);
    }

    void GoOn()
    {
        // The loss may be told in either kind of window. The half second after it lets the window
        // settle before its button is clicked.
        StepUntil(static () => SceneObject.FindAny<WindowView>() is not null || SceneObject.FindAny<RoundWindowView>() is not null);
        StepSeconds(0.5);
        Click("Ok");
    }

    void AwaitReturn()
    {
        // The request alone is not enough, the link must stand too. Two more seconds leave time
        // for what follows the relogin.
        StepUntil(() => Play.Asked.Exists(static request => request.action == "/player/relogin") && XSocket.IsOnLink);
        StepSeconds(2);
    }

    /// <summary>Sees these stories, and the server hears of each.</summary>
    void ReachVillage(int[] stories)
    {
        foreach (var _ in stories)
            SkipStory();
        // Single demands exactly one player on the server. The wait ends only when he is in the
        // village and every given story is in his record.
        StepUntil(() => IsInVillage && stories.All(Play.Server.Players.Single().Record.playerPlots.Contains));
        Assert.False(WorldManager.GameStartPlotMode || UIManager.UILOCK);
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active);
    }
}
