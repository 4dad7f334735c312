/*
 * Checks the meshes that SurfaceNet makes of parts and that EdgeCollapse makes smaller. Most tests
 * look at directed sides of triangles: in a closed body each side also occurs in reverse, and one
 * that doesn't is an open edge. Others measure how even a rim is, or what WithoutFolds leaves. The
 * last compares fingerprints of recipes and needs no mesh.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Tests;

public sealed class ShapesTests
{
    [Theory]
    [InlineData(100_000)]
    [InlineData(120)]
    public void Melted_shapes_stay_one_closed_body_at_every_size(int triangles)
    {
        // The ball reaches to x = 0.1 and the limb starts within it, so the two have to melt into
        // one surface.
        var part = new Part("C8442F", new Ball(new(-0.2f, 0, 0), new(0.3f)), new Limb(Vector3.Zero, 0.1f, new(0.6f, 0, 0), 0.05f));

        var solid = EdgeCollapse.Reduce(SurfaceNet.Build(part, 0.05f), triangles);

        Assert.InRange(solid.Triangles, 20, triangles);
        var edges = solid.Indices.Chunk(3).SelectMany(corner => new[] { (corner[0], corner[1]), (corner[1], corner[2]), (corner[2], corner[0]) }).ToHashSet();
        // The set drops repeated sides, so a smaller count would mean that two triangles run along
        // a side in the same direction.
        Assert.Equal(solid.Triangles * 3, edges.Count);
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
        // A ball, and the cone that sticks out of it. Inside out it would be negative.
        Assert.InRange(solid.Indices.Chunk(3).Sum(VolumeUnder), 0.108f, 0.128f);

        // The volume between a triangle and the origin, negative if the triangle faces the origin.
        // Over a closed body the sum is its volume wherever the origin lies; the ball alone has
        // about 0.113.
        float VolumeUnder(int[] corner) =>
            Vector3.Dot(At(corner[0]), Vector3.Cross(At(corner[1]), At(corner[2]))) / 6;

        Vector3 At(int corner) => solid.Corners[corner].Position;
    }

    /// <summary>Hems and brims would have teeth if their corners stood where the grid has them.</summary>
    [Fact]
    public void What_is_cut_off_ends_in_a_smooth_edge()
    {
        var brim = new Part("C8442F", new Limb(Vector3.Zero, 0.4f, new(0, 0.3f, 0), 0.1f)) { Cuts = [Cut.Below(0.05f)] };

        // Takes the corners at the cut and finds the largest radius in each direction. Teeth would
        // make these radii differ.
        var edge = SurfaceNet.Build(brim, 0.05f).Corners.Select(static corner => corner.Position).Where(static at => MathF.Abs(at.Y - 0.05f) < 0.01f)
            .GroupBy(static at => (int)(MathF.Atan2(at.Z, at.X) * 2)).Select(static part => part.Max(static at => new Vector2(at.X, at.Z).Length())).ToList();

        // Twice the angle runs from -6.28 to 6.28, and the cast cuts off the fraction, so the
        // groups are -6 to 6.
        Assert.Equal(13, edge.Count);
        Assert.InRange(edge.Max() - edge.Min(), 0, 0.002f);
    }

    [Fact]
    public void What_is_flat_has_a_smooth_rim()
    {
        var wing = new Part("C8442F", new Plate(Vector3.Zero, new(0.4f, 0.4f, 0.03f)));

        var rim = SurfaceNet.Build(wing, 0.03f).Corners.Select(static corner => corner.Position)
            .GroupBy(static at => (int)(MathF.Atan2(at.Y, at.X) * 8)).Select(static part => part.Max(static at => new Vector2(at.X, at.Y).Length())).ToList();

        // Eight times the angle reaches 25.13, so there are at most 51 groups. The two at the ends
        // are very narrow and may get no corner.
        Assert.InRange(rim.Count, 49, 51);
        Assert.InRange(rim.Max() - rim.Min(), 0, 0.004f);
    }

    [Fact]
    public void A_bent_feather_is_whole_and_ends_in_a_point()
    {
        // Half is the width to each side of the feather's middle at its broadest point; the last
        // point has width 0.
        const float half = 0.1f, thickness = 0.015f;
        var feather = SurfaceNet.Build(new Part("C8442F", Blade.Chain(Vector3.UnitX, thickness, new(0, 0, 0, 0.02f), new(0, 0.2f, 0.1f, half), new(0, 0.2f, 0.3f, 0)))
        { Melt = 0, Grid = 0.014f }, 0.03f);

        var edges = feather.Indices.Chunk(3).SelectMany(static corner => new[] { (corner[0], corner[1]), (corner[1], corner[2]), (corner[2], corner[0]) }).ToHashSet();
        Assert.All(edges, edge => Assert.Contains((edge.Item2, edge.Item1), edges));
        // The broadest point must keep its full width, and may exceed it by no more than the
        // thickness and a small tolerance.
        Assert.InRange(feather.Corners.Max(static corner => corner.Position.X), half, half + thickness + 0.002f);
        // Beyond the last point only the thickness is left, so the feather doesn't end bluntly.
        Assert.InRange(feather.Corners.Where(static corner => corner.Position.Z > 0.3f).Max(static corner => corner.Position.X), 0, thickness + 0.002f);
    }

    /// <summary>A skirt is open where it disappears in the robe. With few triangles it was slit from there to its hem.</summary>
    [Fact]
    public void An_open_edge_stays_where_it_is()
    {
        const float waist = 0.5f;
        var skirt = SurfaceNet.Build(new Part("62AD8C", new Limb(Vector3.UnitY * 0.6f, 0.14f, Vector3.Zero, 0.3f)) { Cuts = [Cut.Below(0)] }, 0.026f);
        // Drops the triangles that touch or pass the waist, which leaves the skirt open at the
        // top. ToList has to come before Clear, as the query reads the same indices.
        var below = skirt.Indices.Chunk(3).Where(corner => corner.All(index => skirt.Corners[index].Position.Y < waist)).SelectMany(static corner => corner).ToList();
        skirt.Indices.Clear();
        skirt.Indices.AddRange(below);

        // Smaller versions are made of larger ones.
        var solid = EdgeCollapse.Reduce(EdgeCollapse.Reduce(skirt, 100), 40);

        var edges = solid.Indices.Chunk(3).SelectMany(static corner => new[] { (corner[0], corner[1]), (corner[1], corner[2]), (corner[2], corner[0]) }).ToHashSet();
        var open = edges.Where(edge => !edges.Contains((edge.Item2, edge.Item1))).ToList();
        // Assert.All passes on an empty list, so a closed skirt has to be ruled out first.
        Assert.NotEmpty(open);
        // A slit would have open sides farther down towards the hem at 0.
        Assert.All(open, edge => Assert.InRange(solid.Corners[edge.Item1].Position.Y, waist - 0.1f, waist));
    }

    /// <summary>Where a sheet folds back on itself one would see the inside of its ink line, a black speck.</summary>
    [Fact]
    public void What_lies_upside_down_goes()
    {
        var sheet = new SolidMesh();
        // The strip runs forward to 2, back to 1.5 and forward again, two corners at each x. Its
        // middle piece therefore faces against the normals of its corners.
        foreach (var x in (ReadOnlySpan<float>)[0, 2, 1.5f, 4])
            for (var y = 0; y < 2; y++)
                sheet.Add(new Corner(new(x, y, 0), Vector3.UnitZ, Vector4.One));
        for (var i = 0; i < 6; i += 2)
            sheet.Quad(i, i + 2, i + 3, i + 1);

        // Each piece has two triangles, six indices, so 6 to 11 are those of the middle one.
        Assert.Equal([.. sheet.Indices[..6], .. sheet.Indices[12..]], sheet.WithoutFolds().Indices);

        // All sides of a small body are turned away from each other.
        var body = new SolidMesh();
        foreach (var at in (ReadOnlySpan<Vector3>)[new(1, 1, 1), new(1, -1, -1), new(-1, 1, -1), new(-1, -1, 1)])
            body.Add(new Corner(at, Vector3.Normalize(at), Vector4.One));
        // The four faces point in very different directions, but each agrees with the normals of
        // its corners, so none may go.
        body.Indices.AddRange([0, 1, 2, 0, 3, 1, 0, 2, 3, 1, 3, 2]);
        Assert.Equal(body.Indices, body.WithoutFolds().Indices);
    }

    /// <summary>Else a model would stay as it was.</summary>
    [Fact]
    public void Whatever_changes_in_a_recipe_shows()
    {
        // Makes new objects on each call, so equal fingerprints show that contents count and not
        // which object it is.
        static Part Recipe() => new("C8442F", new Limb(Vector3.Zero, 0.1f, Vector3.UnitX, 0.05f)) { Patches = [new Patch("FFFFFF", new Ball(Vector3.Zero, Vector3.One))] };
        Part[] changed =
        [
            Recipe(),
            Recipe() with { Colour = Tone.Of("C8442E") },
            Recipe() with { Covers = true },
            Recipe() with { Patches = [] },
            Recipe() with { Patches = [new Patch("FFFFFF", new Ball(Vector3.Zero, Vector3.One) { Turn = Vector3.UnitX })] },
            Recipe().On(1),
        ];
        Assert.Equal(Fingerprint.Of(Recipe()), Fingerprint.Of(changed[0]));
        // The unchanged recipe is among them, so each change has to differ from it as well as from
        // the other changes.
        Assert.Equal(changed.Length, changed.Select(static part => Fingerprint.Of(part)).Distinct().Count());
    }
}
