/*
 * Checks the story text of CharacterLoadBeforeChoseRole: its pace, the tap that speeds it up, and
 * leaving early. Tell starts it and finds its view, and _over counts how often its end is
 * reported.
 */
namespace Game.Tests.UI;

public class PrologueTests : ScreenTest
{
    int _over;

    CharacterLoadBeforeChoseRole Tell(float seconds)
    {
        CharacterLoadBeforeChoseRole.FadeWithCharacterLoad(() => _over++, "上古之时", 1, seconds);
        return Layer.GetBelow<CharacterLoadBeforeChoseRole>()!;
    }

    [Fact]
    public void The_lines_rise_while_the_game_is_held_and_faster_after_a_tap()
    {
        var story = Tell(20);
        GamePauseController.Instance.Pause("test");
        var start = story._lblContent.Node.LocalPosition.Y;
        StepSeconds(6);
        // 150 in 6 seconds are 25 a second, although the game is paused.
        Assert.Equal(start + 150, story._lblContent.Node.LocalPosition.Y, 2f);
        Assert.Equal("跳过", story._clickLbl.Text);
        story.OnClickBgBoxCollider();
        Assert.Equal("双击正常播放", story._clickLbl.Text);
        // Of 20 seconds 14 are left. At double pace they take about 7, so the end falls between
        // the seventh and the eighth second.
        StepSeconds(7);
        Assert.Equal(0, _over);
        StepSeconds(1);
        Assert.Equal(1, _over);
        StepSeconds(1.1);
        Assert.False(story.IsAlive());
    }

    [Fact]
    public void Who_has_had_enough_goes_on_at_once()
    {
        var story = Tell(20);
        story.OnPass();
        // A second call must not report the end again.
        story.OnPass();
        StepSeconds(2);
        Assert.Equal((1, false), (_over, story.IsAlive()));
    }
}
