/*
 * Plays the opening stories against the practice server, from making the hero to standing in the
 * village. One test watches every line, one leaves early and starts over, and one loses the
 * connection twice. The server's record of seen stories decides where a returning player goes on,
 * so the tests compare it with the expected order after each break. Stepping is by frames, and the
 * tests wait for a state before they act on it.
 */
using Game.Tests.App;

namespace Game.Tests.Story;

/// <summary>The stories with which the game begins, from the new hero to the village.</summary>
public class OpeningTests : RoadTest
{
    /// <summary>
    /// In the order in which they play. The tests take slices from the front as progress, so [..1]
    /// means that only the first has been told to its end.
    /// </summary>
    static readonly int[] Opening = [1601013, 1601014, 1601015];

    public OpeningTests() => WalksOn = true;

    /// <summary>
    /// Read from the server's side, so it shows what outlasts a logout. Single fails if there is
    /// any other player than the one hero.
    /// </summary>
    List<int> Seen => Play.Server.Players.Single().Record.playerPlots;

    [Fact]
    public void A_new_player_sees_all_of_it_and_then_stands_in_the_village()
    {
        MakeHero();
        var lines = new List<string>();
        // The limit of 9000 frames turns a story that hangs into a failure that lists the lines
        // told so far.
        for (var frame = 0; !IsInVillage; frame++)
        {
            Assert.True(frame < 9000, "Still telling: " + string.Join('\n', lines));
            // A line is gathered once, when its box is visible, its text differs from the last one
            // and the typing has ended. Two equal lines in a row would count as one.
            Play.Step();
            if (StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true } box && lines.LastOrDefault() != box.contentLabel.Text && !box.IsTyping)
            {
                lines.Add(box.contentLabel.Text);
                // He sees that the line has ended.
                Play.Step(5);
                Click("Box/Veil");
            }
        }
        Assert.Contains(lines, static line => line.StartsWith("远舟，你听好", StringComparison.Ordinal));
        Assert.Equal("先去桥头跟铁山打个招呼。村里的路，从那儿认起。", lines[^1]);
        // Gives closing requests and the fade time to finish, as the checks below ask that the
        // screen is clear, the lock released and the main view back.
        Play.Step(60);
        Assert.Equal(Opening, Seen);
        Assert.Single(Play.Asked, static request => request.action == "/checkIn/myCheckIn");
        Assert.Empty(LayerManager.getStoryLayer()!.Children);
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active && !UIManager.UILOCK && NpcView.EnableTrigger && ScreenFadeInOut.Current.Alpha == 0);
        Assert.False(WorldManager.GameStartPlotMode);
    }

    [Fact]
    public void Who_leaves_before_the_farewell_has_been_told_begins_the_opening_again()
    {
        MakeHero();
        SkipStory();
        StepUntil(static () => SceneStoryManager.Instance.IsPlaying);
        Leave();
        // The second story had begun but not ended, so only the first is on record.
        Assert.Equal(Opening[..1], Seen);
        Play.Server.Script("/example/ready", PracticeServer.Answers.Error("今日休战"));
        LogIn();
        // All three are told again although the first is on record. Seen must still hold each just
        // once at the end.
        foreach (var _ in Opening)
            SkipStory();
        StepUntil(() => IsInVillage && Seen.Count == Opening.Length);
        Play.Step(60);
        Assert.Equal(Opening, Seen);
        Assert.Equal("远舟", PlayerModel.Instance.GetPlayer().nickname);
        // Nobody signs in for the day during a film.
        Assert.Single(Play.Asked, static request => request.action == "/checkIn/myCheckIn");

        // With the whole opening on record, the next login leads straight to the village.
        Leave();
        LogIn();
        StepUntil(static () => IsInVillage);
        Assert.False(SceneStoryManager.Instance.IsPlaying);
    }

    [Fact]
    public void A_line_that_breaks_in_the_middle_does_no_harm()
    {
        MakeHero();
        SkipStory();
        SkipStory();
        // Two stories are done and the third is speaking, so the link breaks in the middle of a
        // line.
        StepUntil(() => StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true });

        // He connects again and goes on where he was.
        Cut();
        StepUntil(() => SceneObject.FindAny<WindowView>() is not null);
        StepSeconds(0.5);
        Click("Ok");
        // Waits for both the new login and the link, since either alone wouldn't show that the
        // player is connected again.
        StepUntil(() => Play.Asked.Exists(static request => request.action == "/player/relogin") && XSocket.IsOnLink);
        StepSeconds(2);
        Assert.True(SceneStoryManager.Instance.IsPlaying);

        // He gives up, and finds himself in the same story when he comes back.
        Cut();
        StepUntil(() => SceneObject.FindAny<WindowView>() is not null);
        StepSeconds(0.5);
        Click("Cancel");
        AwaitLogin();
        // Giving up must clear the story, the lock and the dialogue box, or they would cover the
        // login.
        Assert.False(SceneStoryManager.Instance.IsPlaying || UIManager.UILOCK || StoryNPCDialogue.CurrentNpcDialogue is not null);
        Assert.Equal(Opening[..2], Seen);
        LogIn();
        // One skip is enough: with two stories on record he goes on at the third, unlike the
        // player above who had only one.
        SkipStory();
        StepUntil(() => IsInVillage);
        Play.Step(3);
        Assert.Equal(Opening, Seen);
    }
}
