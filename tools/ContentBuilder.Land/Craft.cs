/*
 * Adds simple solids and surfaces to a SolidMesh: each method appends corners with position,
 * normal and colour, then joins them into triangles or quads by their numbers. Those numbers count
 * from what the mesh already holds, so shapes can be added one after another to the same mesh.
 * Solids wind their faces counter-clockwise as seen from outside. Beam builds on Box and Tube
 * closes its ends with Cap, while Card and Disc take their picture places from a Cell.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>What carpenters and masons make: boards, poles, turned pieces and bent sheets.</summary>
static class Craft
{
    public static int Add(this SolidMesh surface, Vector3 position, Vector3 normal, Vector4 colour, Vector2 place = default) =>
        surface.Add(new Corner(position, normal, colour) { Place = place });

    /// <summary>A box around a centre, turned around its upright axis.</summary>
    public static void Box(this SolidMesh surface, Vector3 centre, Vector3 size, Vector4 colour, float turn = 0)
    {
        var half = size / 2;
        Span<Vector3> axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];
        var place = Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(centre);
        for (var axis = 0; axis < 3; axis++)
            for (var side = -1; side <= 1; side += 2)
            {
                // Across times up has to give the normal on both sides of the box. Turning across
                // round together with the normal does that; without it the three faces with side
                // -1 would wind the wrong way.
                Vector3 normal = axes[axis] * side, across = axes[(axis + 1) % 3] * side, up = axes[(axis + 2) % 3];
                surface.Quad(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));

                int Corner(float u, float v) => surface.Add(
                    Vector3.Transform((normal + across * u + up * v) * half, place), Vector3.TransformNormal(normal, place), colour);
            }
    }

    /// <summary>A square board from one point to another.</summary>
    public static void Beam(this SolidMesh surface, Vector3 from, Vector3 to, float width, float height, Vector4 colour)
    {
        // The two ends must differ, since a length of zero has no direction.
        var along = Vector3.Normalize(to - from);
        // A beam that is nearly upright is almost parallel to the y axis, and their cross product
        // would shrink towards zero, so the z axis steps in. For other beams side comes out level,
        // which makes width the horizontal measure.
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(along.Y) > 0.95f ? Vector3.UnitZ : Vector3.UnitY, along));
        var up = Vector3.Cross(along, side);
        var box = new SolidMesh();
        box.Box(Vector3.Zero, new Vector3(width, height, Vector3.Distance(from, to)), colour);
        var middle = (from + to) / 2;
        // The rows are where the box's x, y and z axes go, followed by its middle. Side, up and
        // along are a right-handed set, so the box is turned but not mirrored and its faces still
        // look outwards.
        surface.Add(box, new Matrix4x4(side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, along.X, along.Y, along.Z, 0, middle.X, middle.Y, middle.Z, 1));
    }

    /// <summary>A round pole through points, each with a radius of its own; flattened across if asked.</summary>
    public static void Tube(this SolidMesh surface, ReadOnlySpan<Vector4> points, int sides, Vector4 colour, float flat = 1)
    {
        // Everything below finds corners by counting from here, so the rings must be added without
        // a gap: in a pole of 8 sides, corner 3 of ring 2 is first + 19. At least two points are
        // needed, as the caps take their direction from neighbours.
        var first = surface.Corners.Count;
        var side = Vector3.Zero;
        for (var i = 0; i < points.Length; i++)
        {
            // A ring in the middle stands square to the line between its neighbours, which shares
            // a bend between both pieces; at the ends the point itself replaces the missing
            // neighbour.
            var (at, before, after) = (points[i].AsVector3(), points[Math.Max(i - 1, 0)].AsVector3(), points[Math.Min(i + 1, points.Length - 1)].AsVector3());
            var along = Vector3.Normalize(after - before);
            // Carried on from ring to ring, so that the pole doesn't wring.
            side = side == Vector3.Zero ? Vector3.Cross(MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, along) : side - along * Vector3.Dot(side, along);
            side = Vector3.Normalize(side);
            var up = Vector3.Cross(along, side);
            for (var k = 0; k < sides; k++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                // Flat narrows the position only; the normal stays that of a round pole.
                surface.Add(at + (side * cos * flat + up * sin) * points[i].W, Vector3.Normalize(side * cos + up * sin), colour);
            }
        }
        for (var i = 0; i + 1 < points.Length; i++)
            for (var k = 0; k < sides; k++)
            {
                // The last side wraps to corner 0 of its ring, so the pole closes without a second
                // row of corners.
                int a = first + i * sides + k, b = first + i * sides + (k + 1) % sides;
                surface.Quad(a, b, b + sides, a + sides);
            }
        Cap(surface, first, sides, points[0].AsVector3() - points[1].AsVector3(), colour, last: false);
        Cap(surface, first + (points.Length - 1) * sides, sides, points[^1].AsVector3() - points[^2].AsVector3(), colour, last: true);
    }

    /// <summary>Turned on a lathe around the y axis: radius and height from the foot to the top.</summary>
    public static void Lathe(this SolidMesh surface, Vector3 foot, ReadOnlySpan<Vector2> profile, int sides, Vector4 colour, bool crisp = false, float turn = 0)
    {
        for (var i = 0; i + 1 < profile.Length; i++)
        {
            var (low, high) = (profile[i], profile[i + 1]);
            // The profile's direction turned by a quarter, so its order decides which way is out.
            // From (0.42, 0) to (0.3, 0.12) it points outwards and up; a step that widens at one
            // height points straight down, and one that narrows points straight up.
            var slope = Vector2.Normalize(new Vector2(high.Y - low.Y, low.X - high.X));
            for (var k = 0; k < sides; k++)
            {
                float a = MathF.Tau * k / sides + turn, b = MathF.Tau * (k + 1) / sides + turn, middle = (a + b) / 2;
                var (c, d) = (Corner(b, low), Corner(b, high));
                // A radius of nearly 0 is a tip, where one of the two triangles would have no
                // area. It is left out, so a cone gets one triangle on each side.
                if (low.X > 0.001f)
                    surface.Triangle(Corner(a, low), high.X > 0.001f ? Corner(a, high) : d, c);
                if (high.X > 0.001f)
                    surface.Triangle(c, Corner(a, high), d);

                int Corner(float angle, Vector2 at)
                {
                    var (sin, cos) = MathF.SinCos(angle);
                    // Crisp gives all corners of a side the normal of its middle, so it looks
                    // flat. Otherwise neighbouring sides agree where they meet and the shading
                    // runs on around the axis.
                    var (normalSin, normalCos) = MathF.SinCos(crisp ? middle : angle);
                    return surface.Add(foot + new Vector3(cos * at.X, at.Y, sin * at.X), new Vector3(normalCos * slope.X, slope.Y, normalSin * slope.X), colour);
                }
            }
        }
    }

    /// <summary>A bent sheet, given by u (across) and v (up) from 0 to 1. One sees it from where u runs to the right, or from the other side.</summary>
    public static void Sheet(this SolidMesh surface, int columns, int rows, Func<float, float, Vector3> at, Func<float, float, Vector2> place, Func<float, float, Vector4> colour, bool inside = false)
    {
        // How far to each side of a corner the slope is measured. At the sheet's edges the range
        // is clamped, so the slope is taken from one side only.
        const float step = 0.01f;
        var first = surface.Corners.Count;
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                float u = (float)column / columns, v = (float)row / rows;
                var across = at(MathF.Min(u + step, 1), v) - at(MathF.Max(u - step, 0), v);
                var up = at(u, MathF.Min(v + step, 1)) - at(u, MathF.Max(v - step, 0));
                var normal = Vector3.Cross(across, up);
                // Where a whole row shrinks to one point, across is zero and gives no normal. The
                // direction halfway up the sheet is used in its place.
                if (normal.LengthSquared() < 1e-12f)
                    normal = Vector3.Cross(at(MathF.Min(u + step, 1), 0.5f) - at(MathF.Max(u - step, 0), 0.5f), up);
                surface.Add(at(u, v), Vector3.Normalize(inside ? -normal : normal), colour(u, v), place(u, v));
            }
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // Rows hold one corner more than there are columns, so a sheet bent into a ring
                // keeps two corners at its seam, each with its own place in the picture. With 2
                // columns the first quad is 0, 1, 4, 3.
                int a = first + row * (columns + 1) + column, b = a + 1, c = b + columns + 1, d = c - 1;
                if (inside)
                    surface.Quad(a, d, c, b);
                else
                    surface.Quad(a, b, c, d);
            }
    }

    public static void Sheet(this SolidMesh surface, int columns, int rows, Func<float, float, Vector3> at, Vector4 colour, bool inside = false) =>
        surface.Sheet(columns, rows, at, static (_, _) => default, (_, _) => colour, inside);

    /// <summary>A flat picture, given by its lower left corner and its sides.</summary>
    public static void Card(this SolidMesh surface, Vector3 corner, Vector3 across, Vector3 up, Cell cell, Vector4 colour)
    {
        var normal = Vector3.Normalize(Vector3.Cross(across, up));
        // Cell counts downwards from the top, so the lower corners take Bottom, the larger share.
        surface.Quad(
            surface.Add(corner, normal, colour, new Vector2(cell.Left, cell.Bottom)),
            surface.Add(corner + across, normal, colour, new Vector2(cell.Right, cell.Bottom)),
            surface.Add(corner + across + up, normal, colour, new Vector2(cell.Right, cell.Top)),
            surface.Add(corner + up, normal, colour, new Vector2(cell.Left, cell.Top)));
    }

    /// <summary>What a card shows within the largest circle on it.</summary>
    public static void Disc(this SolidMesh surface, Vector3 corner, Vector3 across, Vector3 up, Cell cell, Vector4 colour)
    {
        const int sides = 16;
        var normal = Vector3.Normalize(Vector3.Cross(across, up));
        var first = surface.Corners.Count;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            // Brings the circle from -1..1 to shares of the card, so it touches the middle of each
            // side: i = 0 gives u = 1, v = 0.5.
            float u = (1 + cos) / 2, v = (1 + sin) / 2;
            surface.Add(corner + across * u + up * v, normal, colour, new Vector2(float.Lerp(cell.Left, cell.Right, u), float.Lerp(cell.Bottom, cell.Top, v)));
        }
        for (var i = 2; i < sides; i++)
            surface.Triangle(first, first + i - 1, first + i);
    }

    static void Cap(SolidMesh surface, int ring, int sides, Vector3 outwards, Vector4 colour, bool last)
    {
        var normal = Vector3.Normalize(outwards);
        // The ring's positions are added again with the cap's own normal, so that the rim stays
        // sharp. The first cap looks back along the pole and therefore runs around its ring the
        // other way.
        var first = surface.Corners.Count;
        for (var k = 0; k < sides; k++)
            surface.Add(surface.Corners[ring + k].Position, normal, colour);
        for (var k = 1; k + 1 < sides; k++)
            surface.Triangle(first, first + (last ? k : k + 1), first + (last ? k + 1 : k));
    }
}

/// <summary>A part of a picture, in shares of its size from the upper left corner.</summary>
readonly record struct Cell(float Left, float Top, float Right, float Bottom);
