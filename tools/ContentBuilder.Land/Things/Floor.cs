/*
 * Lays thin, flat shapes just over the ground: an ornamental ring, circles of worn slabs and
 * tracks. Ring and Slabs put theirs together from Stroke, which draws a ribbon along a path, and
 * Slab, which fills a piece of a ring; both find their places through Polar. Tracks makes its own
 * small fans instead. The shapes lie at slightly different heights, from 0.014 to 0.022, so that
 * those which overlap don't share a plane. Corners are added in an order that turns the faces
 * upwards.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What is left on the ground: a ring of an old arena, its worn slabs, or the tracks of whoever came by.</summary>
static class Floor
{
    const float Radius = 4.7f;

    /// <summary>A lotus of twelve petals between two rings, inside a band of stones that has gaps.</summary>
    public static Model Ring()
    {
        const int petals = 12;
        var model = new Model();
        var litter = model[Paints.Litter];
        Vector4 line = Colours.Of("BFA376"), faint = Colours.Of("CDB488");
        Circle(Radius * 0.91f, 0.045f, line);
        Circle(Radius * 0.40f, 0.045f, line);
        Circle(Radius * 0.36f, 0.025f, faint);
        for (var i = 0; i < petals; i++)
        {
            var middle = i * MathF.Tau / petals;
            // Stroke also asks for points 0.01 before the start and after the end, so this path
            // must hold for t from -0.01 to 1.01; the floor of 0 under far sees to that.
            Stroke(litter, 20, 0.04f, faint, t =>
            {
                // Out along one side of the petal and back along the other.
                var far = MathF.Max(1 - MathF.Abs(2 * t - 1), 0);
                // Far is 1 at the petal's tip, where the sine of MathF.PI comes out a hair below
                // 0, and Pow would make NaN of it; hence the inner Max. The petal is widest, 0.2
                // radians to each side, at about 0.42 of its length.
                var aside = MathF.Sign(2 * t - 1) * 0.2f * MathF.Pow(MathF.Max(MathF.Sin(MathF.PI * MathF.Pow(far, 0.8f)), 0), 0.8f);
                return Polar(middle + aside, Radius * (0.43f + 0.42f * far));
            });
        }
        const int stones = 44;
        // The remainder is 0 or 1 for i = 0 and 8 and again every 11 stones, so 8 of the 44 are
        // left out, in the same places each time.
        for (var i = 0; i < stones; i++)
            if (i * 7 % 11 > 1)
                Slab(litter, (i + 0.06f) * MathF.Tau / stones, (i + 0.94f) * MathF.Tau / stones, Radius * 0.955f, Radius, Colours.Of(i % 3 == 0 ? "9C958F" : "ABA399"));
        return model;

        void Circle(float radius, float half, Vector4 colour) => Stroke(litter, 56, half, colour, t => Polar(t * MathF.Tau, radius));
    }

    /// <summary>Flat stones in circles, some of them gone.</summary>
    public static Model Slabs(Random dice)
    {
        const int rings = 5;
        var model = new Model();
        var litter = model[Paints.Litter];
        for (var ring = 0; ring < rings; ring++)
        {
            float inner = ring * Radius / rings, outer = (ring + 1) * Radius / rings;
            // As many stones as keep the outer edge near 1.25 long: 4 in the innermost ring, 23 in
            // the outermost.
            var count = Math.Max(4, (int)(MathF.Tau * outer / 1.25f));
            // Turns the ring by a part of one stone, so that the joints of neighbouring rings
            // don't line up by rule.
            var turn = dice.NextSingle();
            for (var i = 0; i < count; i++)
            {
                // The tone is drawn before the stone may be skipped, so a missing stone uses up as
                // many numbers as one that stays.
                var tone = Vector4.Lerp(Colours.Of("C6BAA2"), Colours.Of("DBCFB4"), dice.NextSingle());
                // The further out, the more has been carried away.
                if (dice.NextSingle() < 0.04f + 0.07f * ring)
                    continue;
                float from = (i + turn + 0.05f / (ring + 1)) * MathF.Tau / count, to = (i + turn + 1 - 0.05f / (ring + 1)) * MathF.Tau / count;
                Slab(litter, from, to, inner + 0.05f, outer - 0.03f, Colours.Of("9D917E"));
                // The lighter face is narrower and lies 0.008 higher, which leaves the darker slab
                // beneath showing as an edge along both arcs.
                Slab(litter, from, to, inner + 0.09f, outer - 0.05f, tone with { W = 1 }, 0.022f);
            }
        }
        return model;
    }

    /// <summary>Four steps in the snow towards +z.</summary>
    /// <param name="foot">How long one of its feet is.</param>
    /// <param name="toes">Two are a hoof's halves.</param>
    public static Model Tracks(float foot, int toes)
    {
        var model = new Model();
        var shade = Colours.Of("8E9AB4");
        for (var step = 0; step < 4; step++)
        {
            // Left and right take turns, 0.75 of a foot from the middle line. The sizes scale with
            // foot, but the height of 0.02 does not.
            var heel = new Vector3((step % 2 - 0.5f) * 1.5f * foot, 0.02f, (step - 1.5f) * 1.7f * foot);
            if (toes > 2)
                Print(heel, 0.42f, 0.34f);
            for (var toe = 0; toe < toes; toe++)
            {
                // Toes fan out evenly around +z. For two the angles are -0.45 and 0.45, which puts
                // the long halves 0.22 of a foot to each side; with a half width of 0.2 a narrow
                // cleft stays open between them.
                var (sin, cos) = MathF.SinCos((toe - (toes - 1) / 2f) * (toes > 2 ? 0.42f : 0.9f));
                Print(heel + new Vector3(sin * 0.5f, 0, cos * 0.56f) * foot, toes > 2 ? 0.11f : 0.2f, toes > 2 ? 0.14f : 0.42f);
            }
        }
        return model;

        void Print(Vector3 middle, float halfWidth, float halfLength)
        {
            const int sides = 8;
            var litter = model[Paints.Litter];
            var heart = litter.Add(middle, Vector3.UnitY, shade);
            // The later rim corner comes first because the angle runs from +x to +z; the other
            // order would turn the fan face down.
            for (var i = 0; i < sides; i++)
                litter.Triangle(heart, Rim(i + 1), Rim(i));

            int Rim(int corner)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / sides);
                return litter.Add(middle + new Vector3(cos * halfWidth, 0, sin * halfLength) * foot, Vector3.UnitY, shade);
            }
        }
    }

    /// <summary>A piece of a ring, flat on the ground.</summary>
    static void Slab(SolidMesh litter, float from, float to, float inner, float outer, Vector4 colour, float height = 0.014f)
    {
        const int steps = 3;
        for (var i = 0; i < steps; i++)
        {
            float a = float.Lerp(from, to, (float)i / steps), b = float.Lerp(from, to, (i + 1f) / steps);
            litter.Quad(At(a, inner), At(b, inner), At(b, outer), At(a, outer));
        }

        int At(float angle, float radius) => litter.Add(Polar(angle, radius) with { Y = height }, Vector3.UnitY, colour);
    }

    /// <summary>A line of ink that is widest in its middle.</summary>
    static void Stroke(SolidMesh litter, int steps, float half, Vector4 colour, Func<float, Vector3> way)
    {
        // The mesh may already hold other shapes, so the quads below count from here. They rely on
        // two corners for each step, added with nothing in between.
        var first = litter.Corners.Count;
        for (var i = 0; i <= steps; i++)
        {
            var t = (float)i / steps;
            // The direction comes from two points close by, so the path must not stand still
            // there: a length of 0 would make Normalize give NaN.
            var along = way(t + 0.01f) - way(t - 0.01f);
            // A quarter turn on the ground gives the side. The sine lets the ribbon swell and thin
            // between half and the whole of its width, in some 2.7 waves.
            var side = Vector3.Normalize(new Vector3(-along.Z, 0, along.X)) * half * (0.75f + 0.25f * MathF.Sin(t * 17));
            litter.Add(way(t) - side, Vector3.UnitY, colour);
            litter.Add(way(t) + side, Vector3.UnitY, colour);
        }
        for (var i = 0; i < steps; i++)
            litter.Quad(first + 2 * i, first + 2 * i + 1, first + 2 * i + 3, first + 2 * i + 2);
    }

    static Vector3 Polar(float angle, float radius)
    {
        // Angles run from +x towards +z. The height of 0.016 holds for strokes; Slab replaces it
        // with its own.
        var (sin, cos) = MathF.SinCos(angle);
        return new Vector3(cos * radius, 0.016f, sin * radius);
    }
}
