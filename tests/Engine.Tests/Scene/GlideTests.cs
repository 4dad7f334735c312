/*
 * Checks turning between two vectors and smooth following of an angle, both as pure functions
 * without a scene.
 */
using System.Numerics;

namespace Engine.Tests.Scene;

public class GlideTests
{
    [Fact]
    public void A_turn_keeps_to_the_arc()
    {
        // Length goes halfway from 2 to 4, and direction halfway between the axes, so x equals z.
        var half = Glide.Turn(new(2, 0, 0), new(0, 0, 4), 0.5f);
        Assert.Equal(3, half.Length(), 4);
        Assert.Equal(half.X, half.Z, 4);
        Assert.Equal(new Vector3(1.5f, 0, 0), Glide.Turn(Vector3.UnitX, new(2, 0, 0), 0.5f));
        Assert.Equal(Vector3.Zero, Glide.Turn(Vector3.Zero, Vector3.Zero, 0.5f));
    }

    /// <summary>
    /// Ends are not wrapped to 0..360: from 350 to 20 is 30 onward, thus 380.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 10)]
    [InlineData(350, 20, 380)]
    [InlineData(10, 340, -20)]
    public void An_angle_follows_its_goal_the_short_way_and_never_passes_it(float angle, float goal, float end)
    {
        var (start, speed) = (angle, 0f);
        for (var i = 0; i < 60; i++)
        {
            var next = Glide.FollowAngle(angle, goal, ref speed, 0.3f, 1 / 30f);
            // Progress as a share of the way, which also works downward: from 10 to -20, an angle
            // of -5 is -15 / -30 = 0.5. It may neither fall back nor exceed 1.
            Assert.InRange((next - start) / (end - start), (angle - start) / (end - start), 1);
            angle = next;
        }
        Assert.Equal(end, angle, 0.01f);
    }
}
