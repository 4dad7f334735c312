/*
 * Plays short stories built from instructions, and replays of a stored one, in the village scene,
 * and checks their timing, their actors, their screens and what they leave behind. Tell starts a
 * story in test mode, the test then steps the game and clicks, and AwaitEnd waits for OnPlotFinish
 * and checks that the lock is gone. Start times are seconds on the story's own clock, which an
 * open line or tip holds up, so they can lag behind the seconds stepped. Replays go through
 * ReplayStory instead and are followed by IsStoryPlaying and AwaitHero.
 */
using Game.Tests.World;
using Protocol.Stories;

namespace Game.Tests.Story;

/// <summary>A story of the test's own, played in the village.</summary>
public class StoryPlayerTests : WorldTest
{
    const int Village = 1340, Elder = 13400001;

    /// <summary>
    /// Filled by OnPlotFinish and not emptied within a test, so AwaitEnd sees a story that ends
    /// twice, and a test can tell only one story to its end.
    /// </summary>
    readonly List<int> _finished = [];

    public StoryPlayerTests()
    {
        EnterVillage();
        SceneStoryManager.Instance.OnPlotFinish += _finished.Add;
    }

    static SceneStoryManager Stories => SceneStoryManager.Instance;

    /// <summary>
    /// Null also when a dialogue exists but is hidden, so waiting for null means waiting for the
    /// box to leave the screen.
    /// </summary>
    static StoryNPCDialogue? Box => StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true } box ? box : null;

    /// <summary>
    /// The first line has no time of its own and holds the story until it is tapped; the second has
    /// time = 1 and goes by itself. The tip at 4 waits for its Close button.
    /// </summary>
    [Fact]
    public void A_line_waits_for_the_player_and_the_story_with_it()
    {
        Tell(6,
            new NpcDialogueInst { startTime = 1, npcId = 1, msg = "有人吗$" },
            new NpcDialogueInst { startTime = 2, npcId = Elder, msg = "茶好了。", time = 1 },
            new TipsInst { startTime = 4, title = "茶", msg = "小心烫" });
        StepUntil(() => Box is not null);
        // The box is caught before its first letter is typed. Here npcId 1 puts the player's own
        // nickname over the line.
        Assert.Equal(("", PlayerModel.Instance.dto!.nickname, 580f), (Box!.contentLabel.Text, Box.npcNameLabel.Text, Box.contentLabel.LineWidth));
        // A double click closes no line unread.
        for (var i = 0; i < 2; i++)
            Click("Box/Veil");
        // The first click typed the line out and the second was ignored, so the box is still open.
        // The $ in the message has become the nickname.
        Assert.Equal("有人吗" + PlayerModel.Instance.dto.nickname, Box.contentLabel.Text);
        // These three seconds would take the clock past the second line's start at 2, but the
        // first line keeps its place.
        StepSeconds(3);
        Assert.NotNull(Box);
        Click("Box/Veil");
        Play.Step();

        // The next line comes at once, all of it, and takes no taps.
        Assert.Equal("茶好了。", Box!.contentLabel.Text);
        Click("Box/Veil");
        Assert.NotNull(Box);
        StepUntil(() => Box is null, seconds: 2);
        StepUntil(() => SceneObject.FindAny<StoryTipWindow>() is not null);
        // Starting at 4, four more seconds would go beyond the story's length of 6; the window
        // still has to be there to be closed.
        StepSeconds(4);
        Click("Close");
        Assert.Null(SceneObject.FindAny<StoryTipWindow>());
        AwaitEnd();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Words_and_face_stay_on_their_sheet_in_a_window_of_any_shape(int side)
    {
        // How far, in world units, a part may reach past the left or right edge of the sheet.
        const float Frame = 0.08f;
        Tell(3, new NpcDialogueInst { startTime = 1, npcId = Elder, msg = "茶好了。", avatarPos = side });
        StepUntil(() => Box is not null);
        // Types the line out at once, so that the label is measured with all its words.
        Click("Box/Veil");
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1024, 768), (2560, 1080)])
        {
            Loop.Screen.Resize(width, height);
            // Lets the layout follow the new size before the bounds are read.
            Play.Step(2);
            var sheet = Box!.Node.FindBelow("Sheet")!.Get<Widget>()!.WorldBounds;
            foreach (var part in (ReadOnlySpan<Widget>)[Box.contentLabel, Box.npcFaceTexture])
                Assert.True(part.WorldBounds.Min.X > sheet.Min.X - Frame && part.WorldBounds.Max.X < sheet.Max.X + Frame, $"{part.Node.Name} at {width}");
        }
        Click("Box/Veil");
        AwaitEnd();
    }

    /// <summary>
    /// The elder appears, acts, walks there and back and is removed at the end, while the camera is
    /// moved and given back. The move for npcId 99 has no actor: it must log one error and not stop
    /// the others.
    /// </summary>
    [Fact]
    public void People_walk_act_and_are_gone_afterwards()
    {
        // Kept to compare by reference at the end: the camera has to get this very object back,
        // not one with equal values.
        var view = LayerManager.getWorldCamera()!.Node.Get<CameraController>()!.camInfo;
        Tell(8,
            new NpcAppearInst { npcId = Elder, x = -4, y = 5, z = 1, rotateY = 90, scale = 2 },
            new NpcActionInst { startTime = 1, npcId = Elder, action = AnimationType.ANIM_WIN },
            new NpcMoveInst { startTime = 3, npcId = Elder, x = 2, z = 1, moveSpeed = 3, rotateY = 180 },
            new NpcMoveInst { startTime = 6, npcId = Elder, x = -4, z = 1 },
            new NpcMoveInst { startTime = 7, npcId = 99, x = 1 },
            new CameraInst { startTime = 1, x = 1, z = 2, distance = 8, tiltAngle = 30 });
        SceneObject Actor() => LayerManager.getStoryLayer()!.Children[0];
        StepUntil(() => LayerManager.getStoryLayer()!.Children is [{ }, ..]);
        // He was placed at y = 5, so a height below 1 shows that he was set down on the ground.
        Assert.True(Actor().Position.Y < 1, "He stands on the ground");
        Assert.Equal(1, Actor().GetBelow<BlobShadow>()!.Girth);
        var animation = Actor().GetBelow<AnimationPlayer>()!;
        StepUntil(() => animation.Current == AnimationType.ANIM_WIN);
        StepUntil(() => animation.Current == AnimationType.ANIM_IDLE, seconds: 2);
        StepUntil(() => animation.Current == AnimationType.ANIM_RUN, seconds: 2);
        StepSeconds(1);
        // The walk goes from -4 to 2 at 3 units a second: after one second he is at -4 + 3 = -1.
        Assert.Equal(-1, Actor().Position.X, 0.15);
        StepSeconds(1.6);
        // The 6 units take 2 seconds. At 2.6 seconds after the start he has arrived, turned to 180
        // and stands idle, and the walk back at 6 has not begun.
        Assert.Equal((2f, 180f, AnimationType.ANIM_IDLE), (Actor().Position.X, MathF.Round(Actor().Angles.Y), animation.Current));
        StepUntil(() => Actor().Position.X == -4, seconds: 2);
        AwaitEnd();
        Assert.Contains("Command : NpcMoveInst , Time : 7 ---- Can not get Npc : 99", Assert.Single(TakeErrors()));
        Assert.Empty(LayerManager.getStoryLayer()!.Children);
        Assert.Same(view, LayerManager.getWorldCamera()!.Node.Get<CameraController>()!.camInfo);
        // The camera's pivot must be over the hero again after its trip.
        Assert.Equal(Hero.Position.X, LayerManager.getCamPrivot()!.Position.X, 0.01);
    }

    /// <summary>
    /// Two actions are asked for just before the running one ends. The first has no clip and the
    /// second gets its clip late, after the running one is over; the late one must still be played.
    /// </summary>
    [Fact]
    public void The_last_action_that_is_asked_for_plays_however_long_its_clip_takes_to_come()
    {
        Tell(9, new NpcAppearInst { npcId = Elder });
        StepUntil(static () => LayerManager.getStoryLayer()!.Children is [{ }, ..]);
        var actor = LayerManager.getStoryLayer()!.Children[0].Get<AnimationManager>()!;
        var animation = actor.Node.GetBelow<AnimationPlayer>()!;
        Play.Step();
        actor.PlayActoin(AnimationType.ANIM_WIN, 1);
        // The length in seconds times the frames per second, less 2, stops two frames before the
        // action ends.
        Play.Step((int)(animation.LengthOf(AnimationType.ANIM_WIN) * GameLoop.FramesPerSecond) - 2);
        // There is no such clip, and the next one comes after the first action has ended.
        Ask(AnimationType.ANIM_DENY, frames: 2);
        Ask(AnimationType.ANIM_HIT, frames: 4);
        Assert.Equal(AnimationType.ANIM_WIN, animation.Current);
        StepUntil(() => animation.Current == AnimationType.ANIM_HIT, seconds: 1);
        // Takes away what the missing clip may have logged, without checking it.
        TakeErrors();

        void Ask(string action, int frames)
        {
            // The delay has to be set before the action is asked for, because asking is what loads
            // the clip.
            LoadLate("ArtResources/Animation/Model/" + AnimationManager.GetAnimationClipPath(actor.Node, action), frames);
            actor.PlayActoin(action, 1);
        }
    }

    /// <summary>
    /// Only time that is not paused counts towards stayTime. Twice one second is played and five
    /// are paused, which makes 2; 1.8 more give 3.8 and the sheet is still there, 0.4 more give 4.2
    /// and it is gone. The length of 30 keeps the story's end out of the way.
    /// </summary>
    [Fact]
    public void A_black_screen_stays_as_long_as_it_should_though_the_story_pauses()
    {
        Tell(30, new BlackScreenInst { inTime = 0, stayTime = 4, outTIme = 0, color = 0x336699, alpha = 0.5f, msg = "甲\\n乙" });
        StepUntil(() => StoryBlackScreen.blackScreen?._msgLabel.Text.Length > 0);
        // The message holds a backslash and an n as two characters; they become a line break, and
        // each line is indented by six spaces.
        Assert.Equal("      甲\n      乙", StoryBlackScreen.blackScreen!._msgLabel.Text);
        // The colour is split into bytes: 0x33 is 51 / 255 = 0.2, 0x66 gives 0.4 and 0x99 gives
        // 0.6. The alpha comes from its own field.
        Assert.Equal(new Colour(0.2f, 0.4f, 0.6f, 0.5f), StoryBlackScreen.blackScreen._bgSprite.Colour);
        for (var i = 0; i < 2; i++)
        {
            StepSeconds(1);
            StoryBlackScreen.blackScreen!.Pause();
            StepSeconds(5);
            StoryBlackScreen.blackScreen!.Play();
        }
        StepSeconds(1.8);
        Assert.NotNull(StoryBlackScreen.blackScreen);
        StepSeconds(0.4);
        Assert.Null(StoryBlackScreen.blackScreen);
    }

    /// <summary>
    /// The sheet starts at 2 and stays 4, so its time runs out just as the story reaches its length
    /// of 6. The scene must not shine through between the sheet and the closing fade.
    /// </summary>
    [Fact]
    public void A_sheet_that_is_there_at_the_end_stays_until_the_screen_is_covered()
    {
        Tell(6, new BlackScreenInst { startTime = 2, inTime = 0, stayTime = 4, outTIme = 0 });
        StepUntil(static () => StoryBlackScreen.blackScreen is not null);
        // Matches as soon as the sheet is gone or no longer opaque; at that moment the fade must
        // already cover nearly everything.
        StepUntil(static () => StoryBlackScreen.blackScreen is not { _bgSprite.Colour.A: 1 });
        Assert.True(ScreenFadeInOut.Current.Alpha >= 0.9f);
        AwaitEnd();
        Assert.Null(StoryBlackScreen.blackScreen);
    }

    [Fact]
    public void The_words_between_two_chapters_stay_long_enough_to_read()
    {
        // The table row of the told story bears the id 1601012 until the words are up, which makes
        // the ending show the words looked for below. The id is put back as soon as they have been
        // seen.
        var plot = DataCache.getDtoByCls<Plot>(1601015)!;
        plot.id = 1601012;
        // It turns black at its end, and the words stand behind that.
        Tell(1, new BlackScreenInst { startTime = 0, inTime = 0, stayTime = 4 });
        StepUntil(static () => ScreenFadeInOut.Current.Tip.Contains("三个月后", StringComparison.Ordinal), seconds: 10);
        plot.id = 1601015;
        // The words must still stand 1.8 seconds after they came up, and by then the sheet, whose
        // stayTime of 4 is longer than the story, must have been removed.
        StepSeconds(1.8);
        Assert.Contains("三个月后", ScreenFadeInOut.Current.Tip);
        Assert.Null(StoryBlackScreen.blackScreen);
        AwaitEnd();
    }

    /// <summary>The screen gets dark for its beginning, and again for its end.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mission_that_is_refused_while_the_screen_gets_dark_leaves_the_story_its_own(bool begins)
    {
        // The tip stays until it is closed, which gives the test a fixed point inside the story:
        // it either stops the story there or waits for it after the refusal.
        Tell(2, new TipsInst { startTime = 1, title = "茶", msg = "小心烫" });
        if (!begins)
        {
            StepUntil(static () => SceneObject.FindAny<StoryTipWindow>() is not null);
            Stories.StopStory();
        }
        // Five frames bring the game into the darkening, the moment in which the refusal must not
        // bring the main screen back.
        Play.Step(5);
        MissionManager.Instance.MissionError(new ErrorResponse { message = "茶还没好" });
        Assert.False(UIManager.Instance.GetMainUIObj()!.Active);
        if (begins)
        {
            StepUntil(static () => SceneObject.FindAny<StoryTipWindow>() is not null, seconds: 5);
            Assert.False(UIManager.Instance.GetMainUIObj()!.Active);
            StepSeconds(0.5);
            Click("Close");
        }
        AwaitEnd();
        // Once the story is over, the main screen has to return and the fade must be fully clear.
        Assert.Equal((true, 0), (UIManager.Instance.GetMainUIObj()!.Active, ScreenFadeInOut.Current.Alpha));
    }

    [Fact]
    public void A_story_seen_again_on_another_land_leaves_all_as_it_was()
    {
        // ToList takes a copy; comparing the live list with itself at the end would prove nothing.
        var seen = PlayerModel.Instance.GetPlayer().playerPlots.ToList();
        // Leaves only the requests made from here on, so that the check for plot requests concerns
        // the replay alone.
        Play.Asked.Clear();
        Stories.ReplayStory(1601021);
        Assert.True(UIManager.UILOCK);
        StepUntil(() => Stories.IsPlaying);
        // While one story plays, another is refused and the running one goes on.
        Assert.False(Stories.PlayStory(1601014, testMode: true));
        StepSeconds(3);
        Assert.NotEmpty(LayerManager.getStoryLayer()!.Children);
        // Starts the story over; its black screen coming up a second later shows that it runs
        // again.
        Click("StoryAnchor/StoryReplayButton/Button");
        StepSeconds(1.1);
        Assert.NotNull(StoryBlackScreen.blackScreen);
        Click("StoryAnchor/StoryExitButton/Button");
        StepUntil(static () => SceneChangeEffect.IsShown);
        // By the time the change effect covers the screen, the land of the story has been taken
        // down.
        Assert.Null(WorldStage.Current.Land);
        StepUntil(() => !SceneStoryManager.IsStoryPlaying());
        AwaitHero();
        // Leaves time for late requests or changes before the state is compared.
        Play.Step(30);
        Assert.Equal(seen, PlayerModel.Instance.GetPlayer().playerPlots);
        Assert.DoesNotContain(Play.Asked, static request => request.action.StartsWith("/plot", StringComparison.Ordinal));
        Assert.True(NpcView.EnableTrigger && PopoTrigger.CanShowPopo && !UIManager.UILOCK && UIManager.Instance.GetMainUIObj()!.Active);
        Assert.True(People.GetNpcUnit(Elder)!.Node.ActiveInHierarchy);
        Assert.Equal(Hero.Position.X, LayerManager.getCamPrivot()!.Position.X, 0.01);
    }

    /// <summary>
    /// The numbers are frames between the start of the replay and the push, so the move strikes at
    /// different stages. At each of them the move wins and the replay leaves neither a lock nor a
    /// hidden main screen.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(25)]
    [InlineData(90)]
    public void A_story_seen_again_gives_way_when_the_player_is_sent_elsewhere(int frames)
    {
        Stories.ReplayStory(1601021);
        Play.Step(frames);
        Play.Server.Push(Play.Server.Module<PracticeServer.Modules.SceneModule>().Bring(Play.Server.Players.Single(), 1342, -3, -3));
        StepUntil(static () => World.worldModel?.sceneDto?.id == 1342);
        AwaitHero();
        Assert.False(SceneStoryManager.IsStoryPlaying() || Stories.IsPlaying || UIManager.UILOCK);
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active);
    }

    [Fact]
    public void A_story_given_up_while_the_screen_gets_dark_leaves_the_player_his_own()
    {
        Stories.ReplayStory(1601021);
        Play.Step(5);
        // The machine stands still.
        Loop.Step(1f / GameLoop.FramesPerSecond, 31);
        StepUntil(static () => !SceneStoryManager.IsStoryPlaying() && !UIManager.UILOCK);
        AwaitHero();
        Play.Step(60);
        Assert.False(SceneStoryManager.IsStoryPlaying() || Stories.IsPlaying || UIManager.UILOCK);
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active);
        // Giving the story up is logged exactly once.
        Assert.Single(TakeErrors());
    }

    /// <summary>
    /// A battle pushed during the way back must not start while the scene is still changing. With
    /// hasLand false the loader's callback is taken away, so the end of loading is not reported,
    /// and the battle has to start after the timeout instead.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_duel_on_the_way_back_from_another_land_waits_for_the_scene_but_not_for_ever(bool hasLand)
    {
        Stories.ReplayStory(1601021);
        StepUntil(() => Stories.IsPlaying);
        StepSeconds(1);
        Stories.StopStory();
        StepUntil(static () => SceneChangeEffect.IsShown);
        Play.Server.Push(new PvpInviteGameVideo { id = "7" });
        Play.Step(2);
        Assert.Equal((true, false), (UIManager.UILOCK, Game.Battle.BattleManager.IsBattlePlaying()));
        if (!hasLand)
        {
            // The callback can only be removed once the loader has been given it.
            StepUntil(static () => SceneChangeEffect.Loader.loadMapFinish is not null);
            SceneChangeEffect.Loader.loadMapFinish = null;
        }
        StepUntil(Game.Battle.BattleManager.IsBattlePlaying, seconds: 32);
        Play.Step(60);
        Assert.Equal((true, false), (Game.Battle.BattleManager.IsBattlePlaying(), UIManager.Instance.GetMainUIObj()!.Active));
        // The timeout is logged once if the scene did not report back, and not at all on the
        // normal way.
        Assert.Equal(hasLand ? 0 : 1, TakeErrors().Count(static error => error.Contains("LoadMapTimeout", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Asserts that the story was accepted, so that a refusal fails here and not in a later wait.
    /// An instruction without a startTime begins at 0.
    /// </summary>
    void Tell(int length, params BaseStoryInst[] insts) => Assert.True(Stories.Play(
        new SceneStoryInfo { id = 1601015, sceneId = Village, totalTime = length, insts = [.. insts] }, testMode: true, replayMode: false));

    /// <summary>
    /// Expects exactly one finish within ten seconds and the lock released with it. The 30 frames
    /// afterwards let the clean-up settle before the caller looks at the scene.
    /// </summary>
    void AwaitEnd()
    {
        StepUntil(() => _finished.Count > 0, seconds: 10);
        Assert.Equal([1601015], _finished);
        Assert.False(SceneStoryManager.IsStoryPlaying() || UIManager.UILOCK);
        Play.Step(30);
    }
}
