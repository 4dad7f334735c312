namespace Game.Tests.UI;

public class TipTests : ScreenTest
{
    IEnumerable<string> Floating => HudTextRoot.Current!.Node.GetAllBelow<Label>(withInactive: false).Select(static label => label.Text);

    [Fact]
    public void Tips_float_for_a_second_once_they_are_set_up()
    {
        TipManager.AddRedTip("lost");
        TipManager.Setup();
        TipManager.AddRedTip("");
        TipManager.AddRedTip("no gold");
        TipManager.AddRedTip("no gold");
        TipManager.AddColorTip("rain", "a2fff5");
        Assert.Equal(["no gold", "no gold", "rain"], Floating);
        Assert.Equal("A2FFF5FF", HudTextRoot.Current!.Node.GetAllBelow<Label>(withInactive: false)[^1].Colour.ToString());
        StepSeconds(1);
        Assert.Equal(3, Floating.Count());
        StepSeconds(0.4);
        Assert.Empty(Floating);
    }

    [Fact]
    public void Gains_are_stacked_and_the_oldest_of_six_stays_where_it_was()
    {
        for (var i = 1; i <= 6; i++)
        {
            TipManager.AddGreenTip(i.ToString());
            StepSeconds(0.1);
        }
        Assert.Equal([280, 280, 210, 140, 70, 0], Banners);
        StepSeconds(2.65);
        TipManager.AddGreenTip("later");
        Assert.Equal([210, 140, 70, 0], Banners);
    }

    [Fact]
    public void A_third_mission_takes_the_place_of_the_first()
    {
        ProxyQuestionModule.MissionAcceptTips("one");
        ProxyQuestionModule.MissionCompletesTips("two");
        ProxyQuestionModule.ShowRedTips("apart");
        ProxyQuestionModule.MissionAcceptTips("three", isSkill: true);
        Assert.Equal([-30, 0, 0], Banners);
        Assert.Equal(["完成任务 [ffc554]two[-]", "", "[ffc554]three[-]"], Layer.GetAllBelow<MissonTips>(withInactive: false).Select(static tip => tip.tipslbl.Text));
        StepSeconds(3.1);
        Assert.Empty(Layer.GetAllBelow<MissonTips>());
    }

    IEnumerable<float> Banners => Layer.GetAllBelow<MissonTips>(withInactive: false).Select(static tip => tip.Node.LocalPosition.Y);

    [Fact]
    public void The_wait_is_seen_when_it_takes_long_and_keeps_clicks_away()
    {
        var wait = Layer.GetBelow<RequestWaitView>()!;
        RequestLoadingTip.Show("a");
        Step();
        Assert.Equal((true, false), (wait.Cover.Active, wait.CircleSprite.Node.Active));
        Assert.Same(wait.Cover, InterfaceInput.Current.UnderPointer);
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
        Assert.InRange(fade.BlackSprite.Alpha, 0.4f, 0.6f);
        Assert.Equal("", fade.TipLabel.Text);
        StepSeconds(0.3);
        Assert.Equal((1, "进入战斗", true), (fade.BlackSprite.Alpha, fade.TipLabel.Text, fade.CircleSprite.Node.Active));
        ScreenFadeInOut.FadeInAtOnce();
        Step();
        Assert.Equal((false, "", false), (fade.BlackSprite.Node.Active, fade.TipLabel.Text, fade.CircleSprite.Node.Active));
    }
}
