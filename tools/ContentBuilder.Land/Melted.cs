using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>Treetops, rocks and fruit: balls melted into each other, with few triangles.</summary>
static class Melted
{
    /// <summary>The grid has so many cells across the body for each corner that is left in the end.</summary>
    const float Fineness = 1.5f;

    /// <param name="foot">The colour below, which turns into the one above.</param>
    public static void Melt(this SolidMesh mesh, int triangles, Vector4 foot, Vector4 top, params Ball[] balls) =>
        mesh.Melt(triangles, foot, top, 0.12f, balls);

    /// <param name="melt">How far apart balls still flow together, as a share of the body's size.</param>
    public static void Melt(this SolidMesh mesh, int triangles, Vector4 foot, Vector4 top, float melt, params Ball[] balls)
    {
        var part = new Part(Vector3.One, balls);
        var box = part.Bounds;
        var size = (box.High - box.Low).Length() / MathF.Sqrt(3);
        var body = EdgeCollapse.Reduce(SurfaceNet.Build(part with { Melt = melt * size }, size / (Fineness * MathF.Sqrt(triangles))), triangles);
        float low = body.Corners.Min(static corner => corner.Position.Y), high = body.Corners.Max(static corner => corner.Position.Y);
        for (var i = 0; i < body.Corners.Count; i++)
        {
            var corner = body.Corners[i];
            var light = Math.Clamp(0.55f * (corner.Position.Y - low) / (high - low) + 0.35f * corner.Normal.Y + 0.1f, 0, 1);
            body.Corners[i] = corner with { Colour = Vector4.Lerp(foot, top, light * light * (3 - 2 * light)) };
        }
        mesh.Add(body);
    }
}
