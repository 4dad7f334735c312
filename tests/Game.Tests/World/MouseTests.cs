/*
 * Drives one figure and one camera above a flat square of ground with queued input events, and
 * checks where they end up. The constructor builds the scene and hands the ground to Navigation,
 * and Dispose takes it back. A test adds the component it is about, steps once, queues its input
 * and steps again, because queued events take effect in a later frame. Pixel and Click translate
 * world places into screen points through the same camera that the components are given.
 */
using System.Numerics;

namespace Game.Tests.World;

/// <summary>What the mouse moves in a scene of its own, without the world's camera and its hero.</summary>
public class MouseTests : GameTest
{
    const float Half = 50;

    /// <summary>
    /// Four corners at height 1, the height at which the figure stands, cut into two triangles
    /// along the diagonal from corner 0 to corner 2.
    /// </summary>
    static readonly TriangleMesh Plain = new([new(-Half, 1, -Half), new(-Half, 1, Half), new(Half, 1, Half), new(Half, 1, -Half)], [0, 1, 2, 0, 2, 3]);

    readonly Camera _camera;
    readonly SceneObject _figure;

    public MouseTests()
    {
        // Twenty up, twenty back and pitched by 45 degrees, so the line of sight runs through the
        // origin and the figure is near the middle of the picture.
        _camera = new SceneObject("camera") { Position = new Vector3(0, 20, -20), LocalAngles = new Vector3(45, 0, 0) }.Add<Camera>();
        _figure = new SceneObject("figure") { Position = new Vector3(0, 1, 0) };
        new SceneObject("ground") { Layer = Layers.Of("Terrain") }.Add(new MeshCollider { Mesh = Plain });
        Navigation.Use(Plain);
    }

    public override void Dispose()
    {
        // Navigation is static, so the mesh would otherwise outlast this test.
        Navigation.Use(null);
        base.Dispose();
    }

    [Fact]
    public void A_figure_runs_straight_to_a_click_and_stands_there_upright()
    {
        _figure.Add(new HeroController { cam = _camera });
        // Tipped over beforehand, so that the zero angles at the end prove that the run sets him
        // upright.
        _figure.Angles = new Vector3(30, 0, 0);
        Step();
        Click(new Vector3(5, 1, 0));
        var way = new List<Vector3>();
        for (var frame = 0; frame < 4; frame++)
        {
            Step();
            way.Add(_figure.Position);
        }
        // Two units a frame: 2, 4, then the remaining 1 instead of a full stride, and the fourth
        // frame shows that he stays at 5.
        Assert.Equal([2, 4, 5, 5], way.Select(static place => MathF.Round(place.X, 2)));
        Assert.All(way, static place => Assert.Equal(1, place.Y, 0.001));
        Assert.Equal(90, _figure.Angles.Y, 0.1);
        Assert.Equal((0, 0), (_figure.Angles.X, _figure.Angles.Z));
    }

    [Fact]
    public void A_figure_finds_its_way_to_a_click()
    {
        _figure.Add(new WorldController { cam = _camera });
        Step();
        Click(new Vector3(3.5f, 1, 0));
        Step();
        Assert.True(_figure.Get<NavigationAgent>()!.HasPath);
        StepSeconds(1.1);
        Assert.Equal(3.5f, _figure.Position.X, 0.01);
    }

    [Fact]
    public void A_thing_goes_with_the_mouse_that_holds_it()
    {
        _figure.Add(new BoxCollider { Size = new Vector3(2) });
        _figure.Add(new DragTransform { cam = _camera });
        Step();
        var depth = _camera.ToScreen(_figure.Position).Z;
        // Half a unit beside the centre still hits the box, which reaches one unit to either side.
        // The next check shows that the grip doesn't pull the centre under the mouse.
        var held = Pixel(_figure.Position + new Vector3(0.5f, 0, 0));
        Loop.Input.Queue(new InputEvent(InputKind.Press, held));
        Step();
        Assert.Equal(0, _figure.Position.X, 0.001);
        Loop.Input.Queue(new InputEvent(InputKind.Move, held + new Vector2(100, 50)));
        Step();
        var moved = _camera.ToScreen(_figure.Position);
        Assert.Equal(Pixel(new Vector3(0, 1, 0)) + new Vector2(100, 50), new Vector2(MathF.Round(moved.X, 1), MathF.Round(moved.Y, 1)));
        Assert.Equal(depth, moved.Z, 0.001);
        Loop.Input.Queue(new InputEvent(InputKind.Release, held));
        // This press lands in a corner of the screen, away from the figure, so nothing is held and
        // the place read below must stay the same.
        Loop.Input.Queue(new InputEvent(InputKind.Press, new Vector2(5, 5)));
        var place = _figure.Position;
        Step(2);
        Assert.Equal(place, _figure.Position);
    }

    /// <summary>
    /// The rows push the wheel or the vertical movement far past a limit: the distance stops at 2
    /// and 15, the tilt at 30 and 80. The camera starts about 27.6 from the figure, so the 10 in
    /// the rows without a wheel comes from the orbit itself.
    /// </summary>
    [Theory]
    [InlineData(20, 0, 2, 45)]
    [InlineData(-20, 0, 15, 45)]
    [InlineData(0, 2000, 10, 30)]
    [InlineData(0, -2000, 10, 80)]
    public void A_camera_goes_around_within_its_limits(int notches, int up, float distance, float tilt)
    {
        _camera.Node.Add(new CameraOrbit { pivot = _figure });
        Step();
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, default, 0, notches));
        Loop.Input.Queue(new InputEvent(InputKind.Press, default, 1));
        Step();
        Loop.Input.Queue(new InputEvent(InputKind.Move, new Vector2(360, up)));
        StepSeconds(5);
        Assert.Equal(distance, Vector3.Distance(_camera.Node.Position, _figure.Position), 0.01);
        Assert.Equal(tilt, _camera.Node.Angles.X, 0.1);
    }

    /// <summary>
    /// Drops the depth and rounds to a tenth of a pixel, so that points can be compared for
    /// equality in spite of float noise.
    /// </summary>
    Vector2 Pixel(Vector3 place)
    {
        var seen = _camera.ToScreen(place);
        return new Vector2(MathF.Round(seen.X, 1), MathF.Round(seen.Y, 1));
    }

    void Click(Vector3 place)
    {
        Loop.Input.Queue(new InputEvent(InputKind.Press, Pixel(place)));
        Loop.Input.Queue(new InputEvent(InputKind.Release, Pixel(place)));
    }
}
