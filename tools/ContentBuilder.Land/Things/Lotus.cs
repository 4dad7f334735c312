/*
 * Builds a patch of six floating leaves, the second and fifth with a flower. Build chooses each
 * place and hands it to AddLeaf and, where due, to AddFlower. They all draw from one Random, so a
 * draw added or moved changes whatever comes after it.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Leaves on the water, some with a flower.</summary>
static class Lotus
{
    const int Sides = 11;

    public static Model Build(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // Steps of 2.4 radians with a distance that grows by the root spread the leaves
            // evenly, out to 0.94 for the last. Each lies 0.004 higher than the one before, so
            // that overlapping leaves don't share a plane.
            var at = new Vector3(cos, 0, sin) * (0.42f * MathF.Sqrt(i)) + new Vector3(0, 0.012f + 0.004f * i, 0);
            var radius = 0.2f + 0.16f * dice.NextSingle();
            AddLeaf(model[Paints.Litter], at, radius, dice);
            if (i % 3 == 1)
                AddFlower(model.Plain, at, dice);
        }
        return model;
    }

    static void AddLeaf(SolidMesh litter, Vector3 at, float radius, Random dice)
    {
        var green = Vector4.Lerp(Colours.Of("5E9078"), Colours.Of("A9C585"), dice.NextSingle());
        var start = dice.NextSingle() * MathF.Tau;
        var middle = litter.Add(at, Vector3.UnitY, green * 0.93f);
        var first = litter.Corners.Count;
        // A slice is missing.
        for (var i = 0; i <= Sides; i++)
        {
            // The rim covers 5.6 of 6.28 radians. Its angle falls so that the triangles face
            // upwards.
            var (sin, cos) = MathF.SinCos(start - i * 5.6f / Sides);
            litter.Add(at + new Vector3(cos, 0, sin) * radius * (0.95f + 0.1f * dice.NextSingle()), Vector3.UnitY, green);
        }
        for (var i = 0; i < Sides; i++)
            litter.Triangle(middle, first + i, first + i + 1);
    }

    static void AddFlower(SolidMesh plain, Vector3 at, Random dice)
    {
        for (var ring = 0; ring < 2; ring++)
            for (var petal = 0; petal < 5; petal++)
            {
                var (sin, cos) = MathF.SinCos((petal + ring * 0.5f + dice.NextSingle() * 0.2f) * MathF.Tau / 5);
                var way = new Vector3(cos, 0, sin);
                var reach = ring == 0 ? 0.11f : 0.06f;
                // The fourth number is the tube's radius: thin, wide, then pointed.
                plain.Tube([new(at + way * 0.02f, 0.012f), new(at + way * reach * 0.7f + new Vector3(0, 0.06f, 0), 0.034f),
                    new(at + way * reach + new Vector3(0, 0.13f, 0), 0.004f)], 4, ring == 0 ? Colours.Of("E88C98") : Colours.Of("F6C3C6"));
            }
    }
}
