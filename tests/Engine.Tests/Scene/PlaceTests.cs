/*
 * Checks the conversions between local, world and screen space: angles, parents, flat scales and
 * the camera. Expected vectors are written by hand or gained by going there and back. `Turned` and
 * `AssertNear` serve the tests, the latter because rounding rules out exact equality.
 */
using System.Numerics;

namespace Engine.Tests.Scene;

public class PlaceTests : SceneTest
{
    [Fact]
    public void Positive_turns_are_those_of_a_left_handed_space()
    {
        AssertNear(Vector3.UnitX, Turned(new(0, 90, 0), Vector3.UnitZ));
        AssertNear(-Vector3.UnitY, Turned(new(90, 0, 0), Vector3.UnitZ));
        AssertNear(Vector3.UnitY, Turned(new(0, 0, 90), Vector3.UnitX));
    }

    /// <summary>
    /// Read back within 0..360, so 340 does not become -20. At x = 90 the turns about y and z share
    /// one axis, and many pairs would fit; all of it is expected in y.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(30, 200, 350)]
    [InlineData(340, 90, 10)]
    [InlineData(90, 40, 0)]
    public void Angles_read_back_as_set(float x, float y, float z)
    {
        var node = new SceneObject("n") { LocalAngles = new(x, y, z) };
        AssertNear(new(x, y, z), node.LocalAngles, 0.1f);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world_or_under_it()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(1, 2, 3), LocalAngles = new(10, 50, 0), LocalScale = new(2) };
        var node = new SceneObject("n") { LocalPosition = new(5, 5, 5), LocalAngles = new(0, 20, 0) };
        node.SetParent(parent);
        AssertNear(new(5, 5, 5), node.Position);
        AssertNear(new(0, 20, 0), node.Angles, 0.01f);
        AssertNear(Vector3.One, node.WorldScale);
        // World scale 1 under a parent of 2 made the local scale 0.5. Without keeping the place,
        // that local value stays and now counts in the world.
        node.SetParent(null, keepWorldPlace: false);
        AssertNear(new Vector3(0.5f), node.LocalScale);
    }

    [Fact]
    public void A_scale_of_0_gives_no_endless_numbers()
    {
        var flat = new SceneObject("flat") { LocalScale = new(2, 2, 0) };
        var node = new SceneObject("n") { LocalPosition = new(4, 6, 8) };
        node.SetParent(flat);
        // x and y are halved; z would be 8 / 0 and is expected as 0.
        AssertNear(new(2, 3, 0), node.LocalPosition);
        AssertNear(new(1, 1, 0), flat.ToLocal(new(2, 2, 9)));
        node.SetParent(null);
        Assert.True(float.IsFinite(node.LocalScale.Length()));
    }

    [Fact]
    public void A_camera_tells_pixels_and_finds_back()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 5, -10), LocalAngles = new(20, 10, 0) }.Add<Camera>();
        var point = new Vector3(1, 0.5f, 3);
        var pixel = camera.ToScreen(point);
        // The pixel's z carries the depth, without which the way back would be ambiguous.
        AssertNear(point, camera.ToWorld(pixel), 0.001f);
        var ray = camera.RayThrough(new(pixel.X, pixel.Y));
        // The ray passes through the point if its nearest place to the point is the point itself.
        AssertNear(point, ray.At(Vector3.Dot(point - ray.Start, ray.Direction)), 0.001f);
        Assert.True(pixel.X > 0 && pixel.X < 1280 && pixel.Y > 0 && pixel.Y < 720);
        Assert.True(camera.Sees(point, 0.1f));
        // This point lies behind the camera, which looks from z = -10 towards larger z.
        Assert.False(camera.Sees(new(0, 5, -20), 1));
        Assert.True(camera.ToScreen(new(0, 5, -20)).Z < 0);
    }

    static Vector3 Turned(Vector3 angles, Vector3 direction) =>
        new SceneObject("n") { LocalAngles = angles }.DirectionToWorld(direction);

    /// <summary>
    /// The limit holds for the distance between the two vectors, not for each axis.
    /// </summary>
    static void AssertNear(Vector3 expected, Vector3 actual, float distance = 1e-4f) =>
        Assert.True(Vector3.Distance(expected, actual) <= distance, $"{actual} is not {expected}");
}
