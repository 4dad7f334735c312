using System.Numerics;
using System.Runtime.InteropServices;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>Thin snow on whatever looks up: roofs, trees, walls and stones. The ground has its own.</summary>
static class Snow
{
    /// <summary>How far a surface looks up that holds the first of it, and all of it.</summary>
    const float Steep = 0.3f, Level = 0.72f;

    static readonly Vector4 White = Colours.Of("F3F5F8");

    public static void FallOn(SolidMesh surface, Paint paint)
    {
        // Blades and what lies about look out of it.
        var looksOut = paint == Paints.Grass || paint == Paints.Leaves || paint == Paints.Litter;
        if (!looksOut && paint != Paint.Scenery && paint != Paints.Roof && paint != Paints.Cliff)
            return;
        var most = looksOut ? 0.4f : 0.92f;
        foreach (ref var corner in CollectionsMarshal.AsSpan(surface.Corners))
            corner.Colour = Vector4.Lerp(corner.Colour, White with { W = corner.Colour.W }, most * Math.Clamp((corner.Normal.Y - Steep) / (Level - Steep), 0, 1));
    }
}
