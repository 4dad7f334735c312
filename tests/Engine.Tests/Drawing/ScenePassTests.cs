/*
 * Checks what a camera's scene pass lists for drawing, and in which order. The constructor sets up
 * one camera and keeps the pass of the draw system; each test places triangles along the Z axis
 * with Put, runs Step to have the list made, and reads the names back through Drawn. Put returns
 * the renderer so that a test can change it before the step.
 */
namespace Engine.Tests.Drawing;

public class ScenePassTests : SceneTest
{
    readonly Camera _camera;
    readonly ScenePass _pass;

    public ScenePassTests()
    {
        _camera = new SceneObject("camera").Add<Camera>();
        _pass = Loop.Get<DrawSystem>().Scene;
    }

    [Fact]
    public void Solid_things_come_from_the_front_and_what_lets_light_through_from_the_back()
    {
        Put("far wall", 20, "Paint/Scenery");
        Put("near spark", 5, "Particles/Additive");
        Put("near wall", 10, "Paint/Scenery");
        Put("far spark", 15, "Particles/Additive");
        // It is the farthest of the sparks and would come first among them by distance; the higher
        // queue number outranks distance and puts it last.
        Put("in front of all", 30, "Particles/Additive").Material!.RenderQueue = 3001;
        Step();
        Assert.Equal(["near wall", "far wall", "far spark", "near spark", "in front of all"], Drawn());
    }

    [Fact]
    public void Only_what_a_camera_looks_at_is_drawn()
    {
        // Each of these fails for a different reason: position behind or beside the view, a
        // switched-off renderer, the IsLeftOut flag, or a layer missing from the camera's mask.
        Put("behind", -5, "Paint/Scenery");
        Put("beside", 5, "Paint/Scenery").Node.LocalPosition = new(40, 0, 5);
        Put("off", 5, "Paint/Scenery").Enabled = false;
        Put("left out", 5, "Paint/Scenery").IsLeftOut = true;
        Put("other layer", 5, "Paint/Scenery").Node.Layer = Layers.Of("UnitLayer");
        _camera.LayerMask = Layers.Mask("Default");
        Step();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void A_world_whose_picture_is_kept_is_not_drawn_again()
    {
        Put("wall", 5, "Paint/Scenery");
        Step();
        _camera.KeepsPicture = true;
        // The door is nearer than the wall and would head the list, so the list shows at once
        // whether it was made anew.
        Put("door", 4, "Paint/Scenery");
        Step();
        Assert.Equal(["wall"], Drawn());
        _camera.KeepsPicture = false;
        Step();
        Assert.Equal(["door", "wall"], Drawn());
    }

    [Fact]
    public void A_crowd_of_100_costs_fewer_than_150_calls_and_no_memory()
    {
        for (var i = 0; i < 100; i++)
            Put("person", 10 + i % 10, "Paint/Unit").Node.Add<BlobShadow>();
        Step(3);
        // The 100 people alone reach the lower bound. One item for each shadow would make 200, so
        // the shadows have to be drawn together.
        Assert.InRange(_pass.Items.Count, 100, 149);
        Assert.Equal(0, MemoryFor(() => Step(10)));
    }

    [Fact]
    public void A_flattened_mesh_has_finite_bounds()
    {
        var wall = Put("wall", 5, "Paint/Scenery");
        // A scale of 0 on Z leaves a matrix without an inverse, so bounds that needed one would
        // turn infinite or NaN.
        wall.Node.SetParent(new SceneObject("flat") { LocalScale = new(0.015f, 0.015f, 0) });
        Assert.True(float.IsFinite(wall.WorldBounds.Size.Length()));
    }

    string[] Drawn() => [.. _pass.Items.Select(item => item.Renderer.Node.Name)];

    static MeshRenderer Put(string name, float distance, string shader)
    {
        var mesh = new Mesh();
        mesh.Set([new(-1, 0, 0), new(0, 1, 0), new(1, 0, 0)], [], [], [0, 1, 2]);
        var renderer = new SceneObject(name) { LocalPosition = new(0, 0, distance) }.Add<MeshRenderer>();
        renderer.SharedMesh = mesh;
        renderer.SharedMaterial = new Material(name, shader);
        return renderer;
    }
}
