/*
 * Feeds PictureSize simulated frame times and checks the scale it chooses. Play closes the loop:
 * it asks for a width, works out what a frame of that width costs, and reports this in seconds
 * through Took, so each choice affects the next measurement.
 */
namespace Engine.Tests.Drawing;

public class PictureSizeTests
{
    const float Least = 0.75f;

    readonly PictureSize _size = new();

    /// <param name="milliseconds">What a frame takes at the screen's own size; half of it goes with the number of pixels.</param>
    [Theory]
    [InlineData(20, 1)]
    [InlineData(32, 1)]
    [InlineData(36, 0.9f)]
    [InlineData(60, Least)]
    public void It_is_the_largest_that_the_machine_can_draw_and_stays_so(double milliseconds, float expected)
    {
        Play(milliseconds, seconds: 20);
        // The first 20 seconds are for settling; from here on, a width that swings between two
        // values counts as a change.
        var (before, changes) = (_size.Choose(Least), 0);
        for (var second = 0; second < 600; second++)
        {
            Play(milliseconds, seconds: 1);
            changes += _size.Choose(Least) != before ? 1 : 0;
        }
        Assert.Equal(expected, before, 0.05f);
        Assert.Equal(0, changes);
    }

    [Fact]
    public void It_grows_back_when_the_machine_is_free_again_and_a_single_hitch_changes_nothing()
    {
        Play(60, seconds: 10);
        Assert.Equal(Least, _size.Choose(Least));
        Play(15, seconds: 120);
        Assert.Equal(1, _size.Choose(Least));
        _size.Took(2);
        Play(15, seconds: 1);
        Assert.Equal(1, _size.Choose(Least));
    }

    void Play(double milliseconds, int seconds)
    {
        for (var frame = 0; frame < seconds * GameLoop.FramesPerSecond; frame++)
        {
            var width = _size.Choose(Least);
            // At 36 ms and width 0.9 a frame costs 36 × (0.5 + 0.5 × 0.81) = 32.6 ms.
            _size.Took(milliseconds / 1000 * (0.5 + 0.5 * width * width));
        }
    }
}
