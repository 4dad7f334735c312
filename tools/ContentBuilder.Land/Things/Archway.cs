using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Gates of honour across a road: posts in blocks of stone, painted boards from post to post, and a roof for each part.</summary>
static class Archway
{
    static readonly Vector4 Painted = Colours.Of("3F7F8C"), Iron = Colours.Of("4A474C");

    /// <summary>Two posts under three roofs; the path runs through it along z. What it is called is told by <see cref="Sign"/>.</summary>
    public static Model Gate()
    {
        const float half = 1.75f;
        var model = new Model();
        AddSpan(model.Plain, 0, 2 * half, 2.2f);
        for (var side = -1; side <= 1; side += 2)
        {
            AddPost(model.Plain, side * half, 3, 0.14f);
            AddRoof(model, side * half, 1.5f, 2.98f, side * 0.45f);
        }
        model.Plain.Box(new Vector3(0, 3.12f, 0), new Vector3(2.4f, 0.44f, 0.4f), Painted);
        for (var i = -1; i <= 1; i++)
            model.Plain.Box(new Vector3(i * 0.5f, 3.22f, 0), new Vector3(0.2f, 0.2f, 0.6f), Colours.Gold);
        AddRoof(model, 0, 2.7f, 3.32f);
        model.Lamps.Add(new Vector3(0, 1.9f, 0.3f));
        return model;
    }

    /// <summary>Hangs before the board of a gate that stands at the same place, low enough for the eaves to leave it free.</summary>
    public static Model Sign(int sign)
    {
        var model = new Model();
        AddSign(model, 2.24f, sign);
        return model;
    }

    /// <summary>One with three ways through, where great roads meet.</summary>
    public static Model Great()
    {
        var model = new Model();
        foreach (var x in (ReadOnlySpan<float>)[-3.5f, -1.5f, 1.5f, 3.5f])
            AddPost(model.Plain, x, MathF.Abs(x) > 2 ? 3.3f : 4.1f, 0.17f);
        foreach (var (x, width, height) in (ReadOnlySpan<(float, float, float)>)[(-2.5f, 2, 2.5f), (2.5f, 2, 2.5f), (0, 3, 3.3f)])
        {
            AddSpan(model.Plain, x, width, height);
            AddRoof(model, x, width + 0.9f, height + 0.8f);
            Lantern.Hang(model, new Vector3(x, height - 0.05f, 0.14f), 1.1f);
        }
        AddSign(model, 3.36f, Writing.Road);
        model.Lamps.Add(new Vector3(0, 2.4f, 0.6f));
        return model;
    }

    /// <summary>A post whose foot stands in a square block of stone. An iron band keeps that from bursting.</summary>
    static void AddPost(SolidMesh plain, float x, float top, float radius)
    {
        var (half, foot) = (radius + 0.1f, new Vector3(x, 0, 0));
        plain.Box(foot + new Vector3(0, 0.1f, 0), new Vector3(2 * half + 0.16f, 0.2f, 2 * half + 0.16f), Colours.DarkStone);
        plain.Lathe(foot, [Square(half + 0.02f, 0.2f), Square(half, 0.76f), Square(half - 0.05f, 0.81f), Square(0, 0.81f)], 4, Colours.Stone, crisp: true, turn: MathF.PI / 4);
        plain.Box(foot + new Vector3(0, 0.62f, 0), new Vector3(2 * half + 0.07f, 0.1f, 2 * half + 0.07f), Iron);
        plain.Tube([new(x, 0.6f, 0, radius), new(x, top, 0, radius * 0.92f)], 8, Colours.Cinnabar);

        // As far out as its corners are.
        static Vector2 Square(float half, float height) => new(half * MathF.Sqrt(2), height);
    }

    /// <summary>Two beams that end in the posts, and the painted board that closes the room between them.</summary>
    static void AddSpan(SolidMesh plain, float x, float width, float height)
    {
        const float board = 0.54f;
        plain.Box(new Vector3(x, height, 0), new Vector3(width, 0.16f, 0.2f), Colours.Cinnabar);
        plain.Box(new Vector3(x, height + board / 2, 0), new Vector3(width, board, 0.1f), Painted);
        plain.Box(new Vector3(x, height + board, 0), new Vector3(width, 0.16f, 0.22f), Colours.Cinnabar);
        // Carved corners carry the lower beam.
        for (var side = -1; side <= 1; side += 2)
        {
            Vector3 corner = new(x + side * (width / 2 - 0.12f), height - 0.08f, 0), along = new(-side * 0.44f, 0, 0), down = new(0, -0.26f, 0), half = new(0, 0, 0.05f * side);
            plain.Quad(At(corner + along + half), At(corner + along - half), At(corner + down - half), At(corner + down + half));
            plain.Triangle(At(corner + half, side), At(corner + along + half, side), At(corner + down + half, side));
            plain.Triangle(At(corner - half, -side), At(corner + down - half, -side), At(corner + along - half, -side));

            int At(Vector3 place, int front = 0) => plain.Add(place, front == 0 ? Vector3.Normalize(new Vector3(-side, -1.7f, 0)) : new Vector3(0, 0, front), Colours.Gold);
        }
    }

    static void AddRoof(Model model, float x, float width, float eave, params float[] lanterns)
    {
        var roof = new Model();
        new Roof(width, 1.3f, eave, eave + 0.5f, width / 2 - 0.42f, Colours.Roof) { IsSmall = true, Lanterns = lanterns }.AddTo(roof);
        model.Add(roof, Matrix4x4.CreateTranslation(x, 0, 0));
    }

    static void AddSign(Model model, float height, int sign)
    {
        Vector3 corner = new(-0.98f, height, 0.21f), across = new(1.96f, 0, 0), up = new(0, 0.48f, -0.08f);
        model.Plain.Box(corner + across / 2 + up / 2 - new Vector3(0, 0, 0.06f), new Vector3(2.02f, 0.5f, 0.06f), Colours.Gold);
        model[Paints.Written].Card(corner, across, up, Writing.SignCell(sign), Colours.White);
    }
}
