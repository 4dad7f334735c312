/*
 * Checks which messages the player gets to read, where, and for how long. Refusals and coloured
 * tips float under HudTextRoot once FloatingTips.Setup has run; gains, advice, losses and news are
 * banners, MissonTips nodes below the layer. The tests hand messages to TipManager, step the loop
 * and compare Floating and Banners, which read the active labels at that moment. Windows, curtains
 * and the interface's mode are imitated by taking HudCover or Curtain or by setting UIMode, and
 * InterfaceInput.Current.Answer separates what one click brings from the next. The last two tests
 * cover the request wait and the screen fade.
 */
using Game.App;

namespace Game.Tests.UI;

public class TipTests : ScreenTest
{
    IEnumerable<string> Floating => HudTextRoot.Current!.Node.GetAllBelow<Label>(withInactive: false).Select(static label => label.Text);

    [Fact]
    public void Tips_float_once_they_are_set_up_and_refusals_longest()
    {
        TipManager.AddRedTip("lost");
        FloatingTips.Setup();
        TipManager.AddRedTip("");
        TipManager.AddRedTip("no gold");
        TipManager.AddRedTip("no gold");
        TipManager.AddColorTip("rain", "a2fff5");
        // "lost" came before Setup and the second text was empty, so neither shows. The same
        // refusal told twice stands there twice.
        Assert.Equal(["no gold", "no gold", "rain"], Floating);
        Assert.Equal("A2FFF5FF", HudTextRoot.Current!.Node.GetAllBelow<Label>(withInactive: false)[^1].Colour.ToString());
        // Checked 1.6, 2.1 and 3.1 seconds after telling: the coloured tip goes between the first
        // two, the refusals between the last two.
        StepSeconds(1.6);
        Assert.Equal(3, Floating.Count());
        StepSeconds(0.5);
        Assert.Equal(["no gold", "no gold"], Floating);
        StepSeconds(1);
        Assert.Empty(Floating);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_mission_asks_for_stays_longer_than_a_gain(bool isWindowOpen)
    {
        // A using declaration accepts null and then disposes of nothing, so both cases share the
        // same code.
        using var window = isWindowOpen ? UIManager.Instance.HudCover.Take("missions") : null;
        TipManager.AddGreenTip("silver");
        TipManager.AddAdvice("to the west");
        TipManager.AddGreenTip("gold");
        StepSeconds(2.4);
        // Without a window both gains have had their time after 2.4 seconds. Before a window they
        // come in turn, so "gold" started later and still stands beside the advice.
        Assert.Equal(isWindowOpen ? ["to the west", "gold"] : ["to the west"], Banners);
        StepSeconds(1.1);
        Assert.Empty(Banners);
    }

    [Fact]
    public void What_is_told_before_a_scene_is_loaded_can_be_read_after_it()
    {
        FloatingTips.Setup();
        TipManager.AddRedTip("lost");
        TipManager.AddGreenTip("won");
        using (UIManager.Instance.Curtain.Take("scene"))
        {
            StepSeconds(9);
            // Nine seconds are far longer than a message lasts, so the time behind the curtain
            // must not count.
            Assert.Empty(Floating.Concat(Banners));
        }
        // One frame that takes five seconds, as at the end of a load. It must not use up the
        // message either: "lost" is still there 2 seconds later and gone after 3.
        Loop.Step(1f / GameLoop.FramesPerSecond, 5);
        StepSeconds(2);
        Assert.Equal(["lost"], Floating);
        StepSeconds(1);
        Assert.Empty(Floating);
    }

    [Fact]
    public void On_the_card_of_a_pet_stands_only_why_a_press_on_it_does_nothing()
    {
        FloatingTips.Setup();
        TipManager.AddRedTip("no stamina");
        TipManager.AddLoss("-6000");
        StepSeconds(0.5);
        // With the title line taken as well as the curtain, refusals come through while the loss
        // and the earlier messages wait.
        using (UIManager.Instance.Curtain.Take("card"))
        using (UIManager.Instance.TitleLine.Take("card"))
        {
            TipManager.AddLoss("-1");
            for (var press = 0; press < 3; press++)
            {
                TipManager.AddRedTip("no pact power");
                StepSeconds(0.5);
                // The same refusal is told three times, half a second apart, but stands there
                // once: here a new one replaces the last instead of joining it.
                Assert.Equal(["no pact power"], Floating.Concat(Banners));
            }
            // Between its title and its text.
            Assert.Equal(302, HudTextRoot.Current!.Node.GetBelow<Label>(withInactive: false)!.Node.Parent!.LocalPosition.Y, 0.5);
            StepSeconds(2.5);
            Assert.Empty(Floating);
        }
        Step();
        // Once both are released, the messages held back return, those from before the card as
        // well as the one told during it.
        Assert.Equal(["no stamina", "-6000", "-1"], Floating.Concat(Banners));
    }

    [Fact]
    public void The_next_player_reads_nothing_that_the_last_one_was_told()
    {
        FloatingTips.Setup();
        // Not a using block, because the curtain has to fall after the way back to the login, at a
        // chosen line.
        var card = UIManager.Instance.Curtain.Take("card");
        TipManager.AddGreenTip("won");
        TipManager.AddRedTip("no way");
        AppManager.GotoLoginScene();
        card.Dispose();
        Step();
        // It may say why he is back at the login.
        Assert.Equal(["no way"], Floating.Concat(Banners));
        using (UIManager.Instance.Curtain.Take("scene"))
            Step();
        Step();
        // Going on into a scene ends the refusal too, though it had been up for only a step.
        Assert.Empty(Floating.Concat(Banners));
    }

    [Fact]
    public void Five_stand_below_each_other_and_the_oldest_makes_room()
    {
        FloatingTips.Setup();
        TipManager.AddRedTip("no gold");
        InterfaceInput.Current.Answer();
        for (var i = 1; i <= 6; i++)
            TipManager.AddGreenTip(i.ToString());
        StepSeconds(0.5);
        Assert.Empty(Floating);
        // Six were told, but there is room for five, so the sixth is still waiting after half a
        // second.
        Assert.Equal(["1", "2", "3", "4", "5"], Banners);
        // The places are 56 apart: -20 - 4 × 56 = -244 for the fifth.
        Assert.Equal([-20, -76, -132, -188, -244], Layer.GetAllBelow<MissonTips>(withInactive: false).Select(static tip => MathF.Round(tip.Node.LocalPosition.Y)));
    }

    [Fact]
    public void Above_a_window_gains_take_turns_so_that_they_hide_nothing_in_it()
    {
        using var window = UIManager.Instance.HudCover.Take("book");
        foreach (var gain in (string[])["1", "2", "3"])
            TipManager.AddGreenTip(gain);
        Step();
        // Two places are free before a window, so the third gain waits for its turn.
        Assert.Equal(["1", "2"], Banners);
        StepSeconds(1.5);
        Assert.Equal(["3"], Banners);
    }

    /// <summary>One click may lead to several requests, one after the other.</summary>
    [Fact]
    public void What_comes_of_a_click_is_all_told_and_what_comes_of_the_next_one_does_not_wait_for_it()
    {
        using var window = UIManager.Instance.HudCover.Take("book");
        InterfaceInput.Current.Answer();
        foreach (var told in (string[])["1", "2", "3", "4", "5"])
        {
            TipManager.AddGreenTip(told);
            StepSeconds(0.15);
        }
        // Telling took 5 × 0.15 = 0.75 seconds, and the first pair still stands. After 0.8 more
        // the second pair has taken over.
        Assert.Equal(["1", "2"], Banners);
        StepSeconds(0.8);
        Assert.Equal(["3", "4"], Banners);
        InterfaceInput.Current.Answer();
        TipManager.AddGreenTip("6");
        Step();
        // What the new click brings gets a place at once, at the cost of "3", and does not queue
        // behind "5".
        Assert.Equal(["4", "6"], Banners);
        StepSeconds(2.5);
        Assert.Empty(Banners);
    }

    [Fact]
    public void Messages_hide_neither_the_land_nor_what_opens_before_it()
    {
        TipManager.AddLoss("-160");
        StepSeconds(0.1);
        // The second round shows that the banner has come back after the story and still moves out
        // of the window's way.
        for (var i = 0; i < 2; i++)
        {
            Assert.True(Height() < 0);
            using (UIManager.Instance.HudCover.Take("shop"))
            {
                StepSeconds(0.1);
                Assert.True(Height() > 400);
            }
            UIManager.Instance.UIMode = UIManager.UI_MODES.STORY;
            // Three seconds of story would outlast the message if they counted. Height in the next
            // round, or at the end of this one's wait, relies on it being back.
            StepSeconds(3);
            Assert.Empty(Banners);
            UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
            StepSeconds(0.1);
        }

        // Single throws unless exactly one banner is active, so asking for the height also checks
        // that the loss is shown.
        float Height() => Layer.GetAllBelow<MissonTips>(withInactive: false).Single().Node.LocalPosition.Y;
    }

    [Fact]
    public void What_has_been_read_is_not_told_again()
    {
        TipManager.AddGreenTip("won");
        // Long enough to count as read, so opening the window must not start the message again,
        // nor must closing it.
        StepSeconds(1.5);
        using (UIManager.Instance.HudCover.Take("bag"))
        {
            Step();
            Assert.Empty(Banners);
        }
        StepSeconds(0.5);
        Assert.Empty(Banners);
    }

    /// <summary>After a battle the land takes a moment to come back.</summary>
    [Fact]
    public void Nothing_counts_as_read_before_it_has_been_drawn()
    {
        TipManager.AddGreenTip("won");
        // This frame alone takes a second. Were it counted, the 0.7 seconds after it would make
        // the message read, and it would be missing before the window.
        Loop.Step(1f / GameLoop.FramesPerSecond, 1);
        StepSeconds(0.7);
        using var window = UIManager.Instance.HudCover.Take("bag");
        Step();
        Assert.Equal(["won"], Banners);
    }

    [Fact]
    public void A_message_has_its_time_once_however_often_windows_open_and_close()
    {
        TipManager.AddGreenTip("won");
        var frames = 0;
        // Thirty turns of six frames, every second one with a window that closes at the end of the
        // turn. The sum of visible frames must come to one message's time, neither cut short nor
        // started afresh by each change.
        for (var turn = 0; turn < 30; turn++)
        {
            using var window = turn % 2 == 0 ? null : UIManager.Instance.HudCover.Take("bag");
            for (var frame = 0; frame < 6; frame++)
            {
                Step();
                frames += Banners.Count();
            }
        }
        Assert.InRange((float)frames / GameLoop.FramesPerSecond, 0.8f, 1.8f);
    }

    /// <summary>A land that loads takes seconds for a frame.</summary>
    [Fact]
    public void A_slow_frame_takes_no_time_from_those_that_take_turns()
    {
        using var window = UIManager.Instance.HudCover.Take("book");
        foreach (var gain in (string[])["1", "2", "3"])
            TipManager.AddGreenTip(gain);
        Loop.Step(1f / GameLoop.FramesPerSecond, 5);
        // Only this 0.6 counts, so the first pair still has its places in spite of the five
        // seconds before.
        StepSeconds(0.6);
        Assert.Equal(["1", "2"], Banners);
    }

    [Fact]
    public void News_waits_until_the_player_has_closed_what_he_reads()
    {
        using (UIManager.Instance.HudCover.Take("book"))
        {
            TipManager.AddNews("letter");
            ProxyQuestionModule.MissionCompletesTips("two");
            Step();
            // Read from tipslbl, not through Banners, which looks at gainLabel. The completed
            // mission shows over the window while the letter waits.
            Assert.Equal(["完成任务 [ffc554]two[-]"], Layer.GetAllBelow<MissonTips>(withInactive: false).Select(static tip => tip.tipslbl.Text));
        }
        Step();
        Assert.Contains("letter", Banners);
        // Where a scene is still loading, nobody has read it yet.
        Loop.Step(1f / GameLoop.FramesPerSecond, 5);
        Assert.Contains("letter", Banners);
        StepSeconds(2.2);
        Assert.DoesNotContain("letter", Banners);
    }

    /// <summary>After some battles a story hands the mission in, and the server answers a moment after the land is back.</summary>
    [Fact]
    public void What_a_battle_has_brought_is_read_however_much_its_mission_brings()
    {
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        string[] won = ["pet", "level", "seal"];
        foreach (var news in won)
            TipManager.AddNews(news);
        UIManager.Instance.UIMode = UIManager.UI_MODES.STORY;
        // The story outlasts the usual time of a message, so the news must wait through it as
        // through the battle.
        StepSeconds(3);
        InterfaceInput.Current.Answer();
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        Step();
        for (var i = 1; i <= 5; i++)
            TipManager.AddGreenTip(i.ToString());
        // Counting starts at 0 for each, so news that is not shown at all falls below the lower
        // limit and fails too.
        var frames = won.ToDictionary(static news => news, static _ => 0);
        for (var i = 0; i < 12 * GameLoop.FramesPerSecond; i++)
        {
            Step();
            foreach (var news in Banners.Intersect(won))
                frames[news]++;
        }
        // The five gains that arrive just afterwards must neither push the news out early nor keep
        // it up too long.
        Assert.All(frames.Values, static seen => Assert.InRange((float)seen / GameLoop.FramesPerSecond, 0.8f, 2.5f));
    }

    [Fact]
    public void Of_the_worlds_boss_the_latest_news_is_enough()
    {
        using (UIManager.Instance.HudCover.Take("book"))
        {
            BossModel.Instance.ExcuteDto(new BossActivityEnterNotify());
            BossModel.Instance.ExcuteDto(new BossActivityBeginNotify());
        }
        Step();
        // Two notices came while the window was open; the later one has replaced the earlier.
        Assert.Equal(["Boss战已开始"], Banners);
        UIManager.Instance.UIMode = UIManager.UI_MODES.BATTLE;
        Step();
        BossModel.Instance.ExcuteDto(new BossActivityEndNotify());
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        Step();
        // The news of the beginning was shown before the battle and must not return beside that of
        // the end.
        Assert.Equal(["Boss战已结束"], Banners);
    }

    /// <summary>
    /// Takes out the colour marks so that tests can compare plain words. It is evaluated at each
    /// use, in the order of the nodes.
    /// </summary>
    IEnumerable<string> Banners => Layer.GetAllBelow<MissonTips>(withInactive: false).Select(static tip => tip.gainLabel.Text.Replace("[ffc554]", "").Replace("[-]", ""));

    [Fact]
    public void The_wait_is_seen_when_it_takes_long_and_keeps_clicks_away()
    {
        var wait = Layer.GetBelow<RequestWaitView>()!;
        RequestLoadingTip.Show("a");
        // The next click may come in the same frame.
        Assert.Same(wait.Cover, InterfaceInput.Current.UnderPointer);
        Step();
        // The cover takes clicks from the start, while the circle turns up only within the
        // following second, so short requests do not flicker.
        Assert.Equal((true, false), (wait.Cover.Active, wait.CircleSprite.Node.Active));
        StepSeconds(1);
        Assert.True(wait.CircleSprite.Node.Active);
        RequestLoadingTip.Stop();
        StepSeconds(0.1);
        Assert.False(wait.Cover.Active);
    }

    [Fact]
    public void A_fade_covers_the_screen_and_then_shows_its_words()
    {
        var fade = Layer.GetBelow<ScreenFadeView>()!;
        ScreenFadeInOut.FadeOut(null, "进入战斗", 0.5f);
        StepSeconds(0.25);
        // Half of the half second has passed, so the black is about half there, and the words
        // still wait for it to be full.
        Assert.InRange(fade.BlackSprite.Alpha, 0.4f, 0.6f);
        Assert.Equal("", fade.TipLabel.Text);
        StepSeconds(0.3);
        Assert.Equal((1, "进入战斗", true), (fade.BlackSprite.Alpha, fade.TipLabel.Text, fade.CircleSprite.Node.Active));
        ScreenFadeInOut.FadeInAtOnce();
        Step();
        Assert.Equal((false, "", false), (fade.BlackSprite.Node.Active, fade.TipLabel.Text, fade.CircleSprite.Node.Active));
        ScreenFadeInOut.SetTipLabelPivotToLeft();
        ScreenFadeInOut.FadeOut(null, "三个月后", 0);
        Step(2);
        // Turning to the left holds for the fade that follows; FadeIn puts the label back to the
        // centre for the next one.
        Assert.Equal((Pivot.Left, -240), (fade.TipLabel.Pivot, fade.TipLabel.Node.LocalPosition.X));
        ScreenFadeInOut.FadeIn(null);
        Step();
        Assert.Equal((Pivot.Centre, 0), (fade.TipLabel.Pivot, fade.TipLabel.Node.LocalPosition.X));
    }
}
