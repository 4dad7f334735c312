/*
 * Checks the picture that SceneChangeEffect puts up while a map loads: when its callbacks run, how
 * long it stays, and that nothing shows through. Show passes callbacks that write to _told, and
 * the constructor sends the tips there too, so the list holds calls and messages in the order they
 * came.
 */
namespace Game.Tests.UI;

public class SceneChangeTests : ScreenTest
{
    /// <summary>
    /// Only the first is registered with Scenes; the second has no map behind it.
    /// </summary>
    const int Village = 77001, Missing = 77002;

    readonly List<string> _told = [];

    public SceneChangeTests()
    {
        Scenes.Add(Village.ToString(), static () => new SceneObject("SceneLayer"));
        TipManager.Current.Told += (text, _, _) => _told.Add(text);
    }

    void Show(int scene) => SceneChangeEffect.Show(
        new SceneDto { id = scene }, () => _told.Add("start"), (isAll, hangsUp) => _told.Add($"{isAll} {hangsUp}"), isAutoHangUp: true);

    [Fact]
    public void The_screen_stays_until_the_hero_is_there_but_not_for_ever()
    {
        // Game time stands still, so the effect has to run on a time of its own.
        Loop.Clock.Scale = 0;
        Show(Village);
        StepSeconds(1);
        Assert.Equal(["start", "False True", "True True"], _told);
        Assert.True(SceneChangeEffect.IsShown);
        // No hero is put into the scene here, so the picture goes only because its patience ends,
        // between 1 and 9 seconds.
        StepSeconds(8);
        Assert.False(SceneChangeEffect.IsShown);

        _told.Clear();
        Show(Village);
        StepSeconds(0.9);
        Assert.Empty(_told);
        StepSeconds(0.5);
        Assert.Equal(3, _told.Count);
    }

    [Fact]
    public void The_player_sees_the_picture_before_the_map_holds_the_game()
    {
        ScreenFadeInOut.FadeOut(null, "", 0);
        Step();
        Show(Village);
        // A second of frames that are not drawn must not start the load, since the player has not
        // seen the picture yet. A few drawn ones do.
        for (var step = 0; step < GameLoop.FramesPerSecond; step++)
            Loop.Step(1f / GameLoop.FramesPerSecond, draws: false);
        Assert.Equal((0, 0), (ScreenFadeInOut.Current.Alpha, _told.Count));
        Step(3);
        Assert.Equal("start", _told[0]);
    }

    [Fact]
    public void A_land_that_a_story_has_left_in_black_does_not_show_up_again()
    {
        Show(Village);
        StepSeconds(10);
        ScreenFadeInOut.FadeOut(null, "", 0);
        Step();
        ScreenFadeInOut.FadeIn(null, 0.6f);
        Step();
        Show(Village);
        for (var frame = 0; frame < GameLoop.FramesPerSecond; frame++)
        {
            Step();
            // What shows through is the product of what both covers let pass: with alphas of 0.5
            // and 0.9 that is 0.5 × 0.1 = 0.05. It is read after every frame, because a flash may
            // last just one.
            Assert.InRange((1 - ScreenFadeInOut.Current.Alpha) * (1 - SceneChangeEffect.changeEffect!._bg.Alpha), 0, 0.1f);
        }
    }

    [Fact]
    public void A_missing_map_does_not_leave_the_screen_up()
    {
        Show(Missing);
        StepSeconds(1);
        Assert.False(SceneChangeEffect.IsShown);
        Assert.Equal(["start", "False True", "True True"], _told[..3]);
        // After the same three calls as for a map that exists there is exactly one entry more.
        Assert.Single(_told[3..]);
    }
}
