/*
 * Runs FramePace against a simulated clock for 100 seconds and counts the steps and pictures it
 * grants. Each picture costs a fixed time, which moves the clock on and is reported back through
 * Waited, so the pace can tell a slow machine from a hidden window.
 */
namespace Engine.Tests;

public class FramePaceTests
{
    const double Step = 1.0 / GameLoop.FramesPerSecond;

    [Theory]
    [InlineData(0.01, true, 30, 30)]
    [InlineData(0.05, true, 30, 20)]
    [InlineData(0.12, true, 30, 8)]
    [InlineData(0.4, true, 10, 2.5)] // too slow to be made up for
    [InlineData(0.01, false, 30, 5)]
    [InlineData(0.12, false, 30, 5)]
    [InlineData(1, false, 30, 1)] // hidden by another window
    [InlineData(1, true, 30, 1)] // the screen sleeps
    public void A_slow_machine_shows_fewer_pictures_and_takes_as_many_steps(double picture, bool hasFocus, double steps, double pictures)
    {
        const int seconds = 100;
        var pace = new FramePace();
        var (now, taken, drawn, told) = (0.0, 0, 0, 0.0);
        while (now < seconds)
        {
            // The pattern does not match null, so a look at which no step is due only moves the
            // clock on by half a millisecond.
            if (pace.Take(now, hasFocus) is var (passed, draws))
            {
                taken++;
                told += passed;
                Assert.True(passed > Step * 0.999);
                if (draws)
                {
                    drawn++;
                    now += picture;
                    pace.Waited(picture);
                }
            }
            now += 0.0005;
        }
        Assert.Equal(steps, (double)taken / seconds, 0.1 * steps);
        Assert.Equal(pictures, (double)drawn / seconds, 0.1 * pictures);
        // Fewer steps have to be told longer times: at 10 a second they average 0.1 s, and the sum
        // still is the time that went by.
        Assert.Equal(seconds, told, 1.0);
    }
}
