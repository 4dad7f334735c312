using System.Numerics;
using System.Runtime.InteropServices;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Rocks with moss on them.</summary>
static class Stone
{
    public static Model Rock(Random dice)
    {
        var model = new Model();
        Add(Vector3.Zero, 0.42f + 0.16f * dice.NextSingle());
        if (dice.Next(2) == 0)
            Add(new Vector3(0.52f, 0, 0.18f), 0.22f + 0.1f * dice.NextSingle());
        return model;

        void Add(Vector3 at, float size) => model.Plain.Melt(130, Colours.Of("85869A"), Colours.Of("B6BB9E"), [.. Enumerable.Range(0, 4).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * 1.6f + dice.NextSingle());
            var part = size * (0.62f + 0.2f * dice.NextSingle());
            return new Ball(at + new Vector3(cos * 0.45f, 0.35f + 0.25f * dice.NextSingle(), sin * 0.3f) * size, new Vector3(part, part * 0.85f, part * 0.85f));
        })]);
    }

    /// <summary>Tall rocks, as they stand in lakes.</summary>
    public static Model Crag(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 4; i++)
        {
            var (x, z, height) = (i * 0.8f - 1.2f, (dice.NextSingle() - 0.5f) * 1.1f, 1.1f + 1.5f * dice.NextSingle());
            model.Plain.Melt(110, Colours.Of("8C93A0"), Colours.Of("B9BFAA"), [.. Enumerable.Range(0, 3).Select(ball => new Ball(
                new Vector3(x + 0.4f * (dice.NextSingle() - 0.5f), height * 0.36f * ball, z), new Vector3(0.72f - 0.14f * ball, height * 0.5f, 0.62f - 0.1f * ball)))]);
        }
        return model;
    }

    /// <summary>Steep mountains for the distance. The camera looks down, so only small ones fit into its picture.</summary>
    public static Model Peak(Random dice)
    {
        var model = new Model();
        for (var i = 0; i < 3; i++)
        {
            var (x, z, height) = ((i - 1) * 1.9f + 0.8f * dice.NextSingle(), i % 2 * -1.3f, 3 + 1.6f * dice.NextSingle());
            model[Paints.Cliff].Melt(170, Colours.Of("8FA6A0"), Colours.Of("A9B994"), [.. Enumerable.Range(0, 4).Select(ball => new Ball(
                new Vector3(x + 0.4f * (dice.NextSingle() - 0.5f), height * 0.27f * ball - 0.2f, z), new Vector3(1.4f - 0.3f * ball, height * 0.3f, 1.1f - 0.22f * ball)))]);
        }
        Wrap(model[Paints.Cliff]);
        // At its foot it is damp and dark.
        foreach (ref var corner in CollectionsMarshal.AsSpan(model[Paints.Cliff].Corners))
            corner.Colour *= new Vector4(new Vector3(0.6f + 0.4f * Math.Clamp(corner.Position.Y / 1.8f, 0, 1)), 1);
        return model;
    }

    /// <summary>Lays the ink strokes around the front, which is all that one sees of it.</summary>
    public static void Wrap(SolidMesh cliff)
    {
        foreach (ref var corner in CollectionsMarshal.AsSpan(cliff.Corners))
            corner.Place = new Vector2(corner.Position.X + 0.4f * corner.Position.Z, corner.Position.Y) / 4.5f;
    }

    /// <summary>Round hills for the distance, which run out gently at both ends.</summary>
    public static Model Hill(Random dice)
    {
        var model = new Model();
        model.Plain.Melt(260, Colours.Of("7F9C7C"), Colours.Of("BCC594"), [.. Enumerable.Range(0, 4).Select(i => i is 0 or 3
            ? new Ball(new Vector3((i - 1.5f) * 2.9f, -0.5f, 0.4f * i), new Vector3(4.6f, 1.3f + 0.8f * dice.NextSingle(), 2.6f))
            : new Ball(new Vector3((i - 1.5f) * 2.7f, -0.4f, i % 2 * 1.6f), new Vector3(3.6f, 2 + 2 * dice.NextSingle(), 2.4f)))]);
        return model;
    }
}
