using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>What people put up and leave outside: stalls, jars, fences, vegetable beds, boats.</summary>
static class Market
{
    public static Model Stall(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Box(new Vector3(0, 0.36f, 0), new Vector3(2.3f, 0.72f, 0.82f), Colours.Of("7C4B38"));
        plain.Box(new Vector3(0, 0.75f, 0.02f), new Vector3(2.46f, 0.07f, 0.98f), Colours.Of("B98A5A"));
        for (var x = -1; x <= 1; x += 2)
            for (var z = -1; z <= 1; z += 2)
                plain.Box(new Vector3(x * 1.2f, z > 0 ? 0.88f : 1.04f, z * 0.55f), new Vector3(0.08f, z > 0 ? 1.76f : 2.08f, 0.08f), Colours.DarkWood);
        AddAwning(plain);
        Vector4[] goods = [Colours.Of("E07B3F"), Colours.Of("E8A34A"), Colours.Of("6F9A6B"), Colours.Of("CB4A3A")];
        for (var i = 0; i < goods.Length; i++)
        {
            var at = new Vector3(-0.84f + i * 0.56f, 0.79f, 0.12f);
            plain.Lathe(at, [new(0.15f, 0), new(0.22f, 0.1f), new(0.18f, 0.1f), new(0, 0.08f)], 8, Colours.Of("9B6B45"));
            for (var piece = 0; piece < 6; piece++)
            {
                var (sin, cos) = MathF.SinCos(piece * MathF.Tau / 5);
                var aside = piece == 5 ? new Vector3(0, 0.07f, 0) : new Vector3(cos * 0.1f, 0, sin * 0.1f);
                plain.Melt(24, goods[i] * 0.8f, goods[i], new Ball(at + aside + new Vector3(0, 0.13f, 0), new Vector3(0.07f)));
            }
        }
        return model;
    }

    /// <summary>Striped cloth that sags between its poles.</summary>
    static void AddAwning(SolidMesh plain)
    {
        const int stripes = 7;
        for (var i = 0; i < stripes; i++)
        {
            var stripe = i;
            var colour = i % 2 == 0 ? Colours.Of("E2A24B") : Colours.Of("F8EEDA");
            for (var side = 0; side < 2; side++)
                plain.Sheet(2, 6, (u, v) => Cloth((stripe + u) / stripes, v) - new Vector3(0, 0.05f, 0.03f) * side, colour, inside: side == 1);
        }

        // Its lowest part hangs down over the edge.
        static Vector3 Cloth(float u, float v)
        {
            const float hem = 1 / 6f;
            var up = MathF.Max(v - hem, 0) / (1 - hem);
            var down = MathF.Max(hem - v, 0) / hem * (0.13f + 0.05f * MathF.Abs(MathF.Sin(u * stripes * MathF.PI)));
            return new Vector3((u - 0.5f) * 2.8f, 1.78f + 0.48f * up - 0.12f * MathF.Sin(up * MathF.PI) - 0.05f * MathF.Sin(u * MathF.PI) - down, 0.98f - 1.66f * up);
        }
    }

    public static Model Jars(Random dice)
    {
        var model = new Model();
        Vector4[] glazes = [Colours.Of("95583C"), Colours.Of("5F7C9B"), Colours.Of("A98B5B")];
        for (var i = 0; i < 3; i++)
        {
            var size = 0.75f + 0.4f * dice.NextSingle();
            Vector2[] profile = [new(0.10f, 0), new(0.19f, 0.12f), new(0.2f, 0.24f), new(0.11f, 0.38f), new(0.13f, 0.43f), new(0.09f, 0.43f), new(0, 0.38f)];
            model.Plain.Lathe(new Vector3(i * 0.42f - 0.4f, 0, i % 2 * 0.28f), [.. profile.Select(point => point * size)], 9, glazes[i]);
        }
        return model;
    }

    /// <summary>For the way up to the tea hill: empty baskets, and room for somebody at the back. Its shafts lie along x, on a leg.</summary>
    public static Model Cart(Random dice)
    {
        const float radius = 0.42f;
        const int spokes = 6;
        var model = new Model();
        var (plain, wood) = (model.Plain, Colours.Of("9B6B45"));
        plain.Box(new Vector3(0, 0.6f, 0), new Vector3(1.7f, 0.07f, 0.78f), wood);
        for (var z = -1; z <= 1; z += 2)
        {
            plain.Tube([new(-0.85f, 0.54f, z * 0.33f, 0.035f), new(1.75f, 0.58f, z * 0.3f, 0.03f)], 5, Colours.DarkWood);
            plain.Tube([new(1.1f, 0.56f, z * 0.32f, 0.025f), new(1.16f, 0, z * 0.32f, 0.025f)], 4, Colours.DarkWood);
            plain.Tube([new(-0.2f, 0.84f, z * 0.37f, 0.022f), new(0.83f, 0.84f, z * 0.37f, 0.022f)], 4, Colours.DarkWood);
            for (var post = 0; post < 3; post++)
                plain.Tube([new(post * 0.5f - 0.18f, 0.6f, z * 0.37f, 0.022f), new(post * 0.5f - 0.18f, 0.86f, z * 0.37f, 0.022f)], 4, Colours.DarkWood);
            var hub = new Vector3(0, radius, z * 0.5f);
            plain.Tube([.. Enumerable.Range(0, 17).Select(i => new Vector4(hub + Rim(i / 16f), 0.035f))], 5, Colours.DarkWood);
            for (var i = 0; i < spokes; i++)
                plain.Tube([new(hub, 0.03f), new(hub + Rim((i + 0.5f) / spokes), 0.02f)], 4, wood);
            plain.Melt(24, Colours.DarkWood, wood, new Ball(hub, new Vector3(0.08f)));
        }
        for (var i = 0; i < 3; i++)
            plain.Lathe(new Vector3(0.02f + i * 0.32f, 0.63f, i % 2 * 0.24f - 0.12f), [new(0.13f, 0), new(0.19f, 0.34f), new(0.21f, 0.34f), new(0.21f, 0.39f), new(0.17f, 0.39f), new(0.11f, 0.05f), new(0, 0.05f)], 9, Colours.Of("C59A5C"));
        return model;

        static Vector3 Rim(float share) => new Vector3(MathF.Sin(share * MathF.Tau), MathF.Cos(share * MathF.Tau), 0) * (radius - 0.035f);
    }

    /// <summary>Two lengths of bamboo fence along x.</summary>
    public static Model Fence(Random dice)
    {
        var model = new Model();
        var cane = Colours.Of("BFA06A");
        for (var x = -1; x <= 1; x++)
            model.Plain.Tube([new(x * 0.98f, 0, 0, 0.045f), new(x * 0.98f + 0.02f, 0.72f + 0.08f * dice.NextSingle(), 0, 0.04f)], 5, cane);
        for (var rail = 0; rail < 2; rail++)
            model.Plain.Tube([new(-1.08f, 0.28f + rail * 0.27f, 0.04f, 0.026f), new(1.08f, 0.30f + rail * 0.27f, 0.04f, 0.026f)], 5, cane);
        model.Plain.Tube([new(-0.95f, 0.12f, 0.05f, 0.02f), new(0, 0.62f, 0.05f, 0.02f)], 4, cane);
        model.Plain.Tube([new(0.95f, 0.12f, 0.05f, 0.02f), new(0, 0.62f, 0.05f, 0.02f)], 4, cane);
        return model;
    }

    /// <summary>Four rows of cabbages and carrots along z.</summary>
    public static Model Beds(Random dice)
    {
        var model = new Model();
        for (var row = 0; row < 4; row++)
        {
            var x = (row - 1.5f) * 0.72f;
            model.Plain.Sheet(4, 1, (u, v) => new Vector3(x + (u - 0.5f) * 0.5f, 0.11f * MathF.Sin(u * MathF.PI) + 0.005f, (0.5f - v) * 3), Colours.Of("A9744A"));
            for (var plant = 0; plant < 5; plant++)
            {
                var at = new Vector3(x, 0.1f, (plant - 2) * 0.6f);
                if (row == 1)
                    AddCarrot(model, at, dice);
                else
                    AddCabbage(model, at, dice, row == 2);
            }
        }
        return model;
    }

    static void AddCabbage(Model model, Vector3 at, Random dice, bool light)
    {
        var (foot, top) = light ? (Colours.Of("6F9A5A"), Colours.Of("B4D08A")) : (Colours.Of("4F8469"), Colours.Of("93BD92"));
        // Outer leaves stand off to all sides.
        model.Plain.Melt(56, foot, Vector4.Lerp(foot, top, 0.4f), [.. Enumerable.Range(0, 5).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5 + dice.NextSingle() * 0.3f);
            return new Ball(at + new Vector3(cos * 0.14f, 0.02f, sin * 0.14f), new Vector3(0.1f, 0.07f, 0.1f));
        })]);
        model.Plain.Melt(36, foot, top, new Ball(at + new Vector3(0, 0.08f, 0), new Vector3(0.13f, 0.12f, 0.13f)));
    }

    static void AddCarrot(Model model, Vector3 at, Random dice)
    {
        model.Plain.Lathe(at, [new(0.05f, -0.05f), new(0.06f, 0.05f), new(0, 0.08f)], 6, Colours.Of("E0703A"));
        for (var leaf = 0; leaf < 5; leaf++)
        {
            var (sin, cos) = MathF.SinCos(leaf * MathF.Tau / 5 + dice.NextSingle());
            var tip = at + new Vector3(cos * 0.13f, 0.27f, sin * 0.13f);
            model.Plain.Tube([new(at + new Vector3(0, 0.05f, 0), 0.012f), new(Vector3.Lerp(at, tip, 0.6f), 0.03f), new(tip, 0.008f)], 4, Colours.Of("5E8C57"));
        }
    }

    public static Model Boat(Random dice)
    {
        var model = new Model();
        var plain = model.Plain;
        plain.Sheet(10, 4, (u, v) => Hull(u, v, 1), Colours.Of("8A5B40"), inside: true);
        plain.Sheet(10, 4, (u, v) => Hull(u, v, 0.86f) + new Vector3(0, 0.03f, 0), Colours.Of("A87B55"));
        // A mat bent over the middle.
        plain.Sheet(4, 6, static (u, v) => Mat(u, v, 0.5f), Colours.Of("8D6B4C"));
        plain.Sheet(4, 6, static (u, v) => Mat(u, v, 0.46f), Colours.Of("5C4638"), inside: true);
        plain.Tube([new(1.1f, 0.1f, 0.2f, 0.022f), new(1.75f, 1.5f, 0.1f, 0.018f)], 5, Colours.Of("A98A5E"));
        return model;

        static Vector3 Hull(float u, float v, float size)
        {
            var x = 2 * u - 1;
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            var width = 0.5f * MathF.Sqrt(MathF.Max(0, 1 - x * x * x * x)) * size + 0.02f;
            return new Vector3(x * 1.75f * (0.92f + 0.08f * size), 0.26f + 0.24f * x * x * x * x - sin * 0.3f * size * (1 - 0.7f * x * x), cos * width);
        }

        static Vector3 Mat(float u, float v, float radius)
        {
            var (sin, cos) = MathF.SinCos(v * MathF.PI);
            return new Vector3((u - 0.5f) * 1.3f, 0.26f + sin * radius, cos * radius);
        }
    }
}
