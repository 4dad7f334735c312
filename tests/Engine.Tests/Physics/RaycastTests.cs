/*
 * Checks ray casts against mesh, box and capsule colliders, and the triangle mesh's own searches.
 * The scene tests place colliders and ask `Engine.Physics` at once, without stepping a frame, so
 * changes to nodes must count immediately. Expected distances come from plain geometry. The mesh
 * tests leave the scene aside: one compares the search over 300 triangles with trying them singly,
 * the other feeds in broken data.
 */
using System.Numerics;

namespace Engine.Tests;

public class RaycastTests : SceneTest
{
    /// <summary>
    /// The ray falls from y = 200 at x = 5.25. The roof's top is at 20 + 0.5 = 20.5, and the slope
    /// below it is at 5.25 * 0.5 = 2.625. The roof is a trigger and is hit all the same.
    /// </summary>
    [Fact]
    public void The_nearest_collider_on_a_wanted_layer_is_hit()
    {
        var terrain = Layers.Of("Terrain");
        var ground = new SceneObject("ground") { Layer = terrain }.Add<MeshCollider>();
        ground.Mesh = Shapes.Grid(10, 1, static (x, z) => x * 0.5f);
        var roof = new SceneObject("roof") { LocalPosition = new(5, 20, 5), LocalScale = new(2, 1, 2) }.Add<BoxCollider>();
        roof.IsTrigger = true;
        var down = new Ray(new(5.25f, 200, 5.25f), -Vector3.UnitY);

        Assert.True(Engine.Physics.Raycast(down, 250, Layers.Everything, out var hit));
        Assert.Equal((roof.Node, 20.5f), (hit.Node, hit.Point.Y));
        // The mask has one bit for each layer, so the roof drops out although it is nearer.
        Assert.True(Engine.Physics.Raycast(down, 250, 1 << terrain, out hit));
        Assert.Equal(2.625f, hit.Point.Y, 3);
        // A reach of 100 ends at y = 100, above both colliders.
        Assert.False(Engine.Physics.Raycast(down, 100, Layers.Everything, out _));
        roof.Node.Active = false;
        Assert.True(Engine.Physics.Raycast(down, 250, Layers.Everything, out hit));
        Assert.Equal(ground, hit.Collider);
        ground.Node.Destroy();
        Assert.False(Engine.Physics.Raycast(down, 250, Layers.Everything, out _));
    }

    /// <summary>
    /// Half the diagonal of the 2 x 2 base is 1.4142, so the corner facing the ray is met at 10 -
    /// 1.4142 = 8.5858. The top is at y = 2: 8 below a start at 10, and missed at 2.1. A distance
    /// of -1 means no hit, as when the ray points away or starts inside.
    /// </summary>
    [Theory]
    // From where, which way, and where a box of 2 x 4 x 2 at (10, 0, 0), turned by 45 degrees about y, is entered.
    [InlineData(0, 0, 0, 1, 0, 0, 8.5858f)]
    [InlineData(10, 10, 0, 0, -1, 0, 8)]
    [InlineData(0, 2.1f, 0, 1, 0, 0, -1)]
    [InlineData(0, 0, 0, -1, 0, 0, -1)]
    [InlineData(10, 0, 0, 1, 0, 0, -1)]
    public void A_turned_box_is_entered_from_outside_only(float x, float y, float z, float dx, float dy, float dz, float distance)
    {
        var node = new SceneObject("box") { LocalPosition = new(10, 0, 0), LocalAngles = new(0, 45, 0), LocalScale = new(2, 4, 2) };
        node.Add<BoxCollider>();
        var hits = Engine.Physics.Raycast(new Ray(new(x, y, z), new(dx, dy, dz)), 100, Layers.Everything, out var hit);
        Assert.Equal(distance >= 0, hits);
        if (hits)
            Assert.Equal(distance, hit.Distance, 3);
    }

    /// <summary>
    /// The parent's z scale of 0 squeezes the box into the plane z = 3, 4 wide and 2 high. Such a
    /// scale has no inverse, so hits and containment can't rest on dividing by it. The edge in x is
    /// at 2: 1.9 is in, 2.1 is out.
    /// </summary>
    [Fact]
    public void A_flat_box_is_hit_and_holds_points_of_its_plane()
    {
        var parent = new SceneObject("flat") { LocalScale = new(1, 1, 0), LocalPosition = new(0, 0, 3) };
        var box = parent.AddChild("box").Add<BoxCollider>();
        box.Size = new(4, 2, 1);
        Assert.True(Engine.Physics.Raycast(new Ray(new(1.9f, 0.9f, 0), Vector3.UnitZ), 10, Layers.Everything, out var hit));
        Assert.Equal(3, hit.Distance, 4);
        Assert.True(box.Contains(new(1.9f, 0.9f, 3)));
        Assert.False(box.Contains(new(2.1f, 0, 3)));
    }

    [Fact]
    public void The_capsule_is_round_at_its_ends()
    {
        var capsule = new SceneObject("hero").Add<CapsuleCollider>();
        capsule.Centre = new(0, 0.75f, 0);
        capsule.Radius = 0.4f;
        capsule.Height = 2;
        Assert.Equal(9.6f, DistanceAt(0.75f), 4);
        // The upper round end is centred at 1.35, so at 1.7 the surface is √(0.4² - 0.35²) = 0.194
        // deep and the distance about 9.81. A flat end would give 9.6. The tip is at 1.75, so 1.8
        // misses.
        Assert.True(DistanceAt(1.7f) is > 9.65f and < 10);
        Assert.Equal(-1, DistanceAt(1.8f));

        float DistanceAt(float height) =>
            Engine.Physics.Raycast(new Ray(new(0, height, -10), Vector3.UnitZ), 100, Layers.Everything, out var hit) ? hit.Distance : -1;
    }

    [Fact]
    public void The_tree_finds_what_trying_every_triangle_finds()
    {
        // The fixed seed gives the same triangles and rays on each run, so a failure can be
        // repeated.
        var random = new Random(3);
        var corners = Enumerable.Range(0, 900).Select(_ => Point() * 10).ToArray();
        // Moves the second and third corner close to the first. This makes small scattered
        // triangles instead of ones that span the whole space.
        for (var i = 0; i < 900; i += 3)
            (corners[i + 1], corners[i + 2]) = (corners[i] + Point(), corners[i] + Point());
        var mesh = new TriangleMesh(corners, [.. Enumerable.Range(0, 900)]);
        for (var i = 0; i < 200; i++)
        {
            var ray = new Ray(Point() * 12, Vector3.Normalize(Point()));
            // The value passed by reference is the limit going in and the nearest distance coming
            // out. Handing `expected` from triangle to triangle therefore leaves the smallest. 100
            // is farther than any point of the mesh can be from a start.
            float found = 100, expected = 100;
            mesh.Raycast(ray, ref found);
            float near = 100, nearest = 100;
            mesh.Nearest(ray.Start, ref near, out _);
            for (var triangle = 0; triangle < 300; triangle++)
            {
                var alone = new TriangleMesh([corners[triangle * 3], corners[triangle * 3 + 1], corners[triangle * 3 + 2]], [0, 1, 2]);
                alone.Raycast(ray, ref expected);
                alone.Nearest(ray.Start, ref nearest, out _);
            }
            // Compared without tolerance: the tree may skip triangles but must not change the
            // result by a rounding.
            Assert.Equal((expected, nearest), (found, near));
        }

        Vector3 Point() => new(random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1, random.NextSingle() * 2 - 1);
    }

    [Fact]
    public void Triangles_with_corners_that_do_not_exist_are_refused()
    {
        // Index 2 needs a third corner, and there are two.
        Assert.Throws<InvalidDataException>(() => new TriangleMesh([default, default], [0, 1, 2]));
        Assert.Throws<InvalidDataException>(() => new TriangleMesh([default, default, new(float.NaN, 0, 0)], [0, 1, 2]));
    }
}
