using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>What tells a person's trade from afar: his tool, or what he wears over his robe.</summary>
static class Trades
{
    const string Wood = "8A5A3C", Steel = "9AA3AD", Gold = "E2AD4D";

    static readonly Vector3 Grip = Belongings.Grip;

    /// <summary>A bent rod with the morning's catch.</summary>
    public static IEnumerable<Part> Rod(Person person, PersonBones bones)
    {
        Vector3 tip = At(-0.46f, 1.22f), fish = tip - new Vector3(0, 0.52f, 0);
        return
        [
            Pole("B58A4E", new(At(0.03f, -0.30f), 0.022f), new(At(0, 0.3f), 0.020f), new(At(-0.12f, 0.85f), 0.017f), new(tip, 0.012f)).On(bones.Held),
            Pole("EFE6D2", new(tip, 0.008f), new(fish + new Vector3(0, 0.11f, 0), 0.008f)).On(bones.Held),
            .. Goods.OneFish("6F9CB4", fish, bones),
        ];
    }

    /// <summary>A tall basket on the back, full of leaves and flowers.</summary>
    public static IEnumerable<Part> HerbBasket(Person person, PersonBones bones)
    {
        // Clear of the head, or leaves and flowers would be a face on its back.
        Vector3 foot = new(0, 0.50f, -0.28f), rim = new(0, 0.90f, -0.34f);
        var basket = new Part("C59A5C", new Limb(foot, 0.125f, rim, 0.185f)) { Cuts = [Cut.Above(rim.Y)] };
        return
        [
            basket.On(bones.Chest),
            basket.Band(Tone.Of(Wood), rim.Y - 0.06f, rim.Y - 0.01f, 0.016f).On(bones.Chest),
            new Part("5F9468", Limb.Star(rim + new Vector3(0, 0.01f, 0), 7, new(0.02f, 0.06f), new(0.13f, 0.035f), -0.01f)) { Melt = 0.03f }.On(bones.Chest),
            new Part("E8846A", new Ball(rim + new Vector3(0.08f, 0.045f, -0.06f), new(0.045f))).On(bones.Chest),
            new Part("F6DE9A", new Ball(rim + new Vector3(0.01f, 0.045f, -0.10f), new(0.035f))).On(bones.Chest),
        ];
    }

    /// <summary>A string of wooden beads that hangs to the belt.</summary>
    public static IEnumerable<Part> Beads(Person person, PersonBones bones)
    {
        const int half = 9;
        // From the lowest one up on both sides, and around the neck.
        yield return new Part("7A4330", [.. Enumerable.Range(1 - half, 2 * half).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / half);
            return new Ball(new(sin * 0.115f, MathF.Min(0.63f + 0.045f * Math.Abs(i), 0.88f), 0.035f + cos * 0.14f), new(0.034f));
        })])
        {
            Melt = 0.004f,
            Grid = 0.016f,
        }.On(bones.Chest);
        yield return new Part(person.Sash, new Ball(new(0, 0.57f, 0.20f), new(0.035f, 0.05f, 0.03f))).On(bones.Chest);
    }

    /// <summary>A pilgrim's staff with a golden ring on top.</summary>
    public static IEnumerable<Part> RingStaff(Person person, PersonBones bones)
    {
        const int pieces = 12;
        Vector4 Ring(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / pieces);
            return new(At(sin * 0.12f, 0.98f + cos * 0.13f), 0.024f);
        }
        return
        [
            Pole(Wood, new(At(0, -0.46f), 0.022f), new(At(0, 0.86f), 0.020f)).On(bones.Held),
            Pole(Gold, [.. Enumerable.Range(0, pieces + 1).Select(Ring)]).On(bones.Held),
            new Part(Gold, new Ball(At(0, 1.17f), new(0.034f, 0.05f, 0.034f))).On(bones.Held),
        ];
    }

    public static IEnumerable<Part> Hammer(Person person, PersonBones bones) =>
    [
        Pole(Wood, new(At(0, -0.12f), 0.026f), new(At(0, 0.36f), 0.024f)).On(bones.Held),
        new Part(Steel, new Limb(At(-0.14f, 0.38f), 0.095f, At(0.14f, 0.38f), 0.095f))
        {
            Cuts = [Cut.Beyond(Vector3.UnitX, At(0.15f, 0)), Cut.Beyond(-Vector3.UnitX, At(-0.15f, 0))],
            Patches = [new Patch("D9DEE2", new Ball(At(0, 0.46f), new(0.2f, 0.05f, 0.1f)), 0.06f)],
        }.On(bones.Held),
    ];

    /// <summary>Leather or linen in the colour of the trim, from the belt to the knees.</summary>
    public static IEnumerable<Part> Apron(Person person, PersonBones bones) => new Garments(person, bones).Apron();

    /// <summary>A tray with a pot of tea and two bowls.</summary>
    public static IEnumerable<Part> Tray(Person person, PersonBones bones) =>
    [
        new Part(Wood, new Limb(At(0, -0.2f), 0.215f, At(0, 0.4f), 0.215f)) { Cuts = [Cut.Below(Grip.Y + 0.055f), Cut.Above(Grip.Y + 0.09f)], Grid = 0.02f }.On(bones.Held),
        new Part("5F86A6",
            new Ball(At(-0.05f, 0.175f), new(0.085f, 0.08f, 0.085f)),
            new Limb(At(-0.12f, 0.17f), 0.026f, At(-0.19f, 0.24f), 0.016f))
        { Melt = 0.02f }.On(bones.Held),
        Pole("5F86A6", new(At(0.01f, 0.22f), 0.012f), new(At(0.07f, 0.21f), 0.012f), new(At(0.065f, 0.15f), 0.012f), new(At(0.02f, 0.13f), 0.012f)).On(bones.Held),
        new Part("FBF3E2", new Ball(At(-0.05f, 0.262f), new(0.022f))).On(bones.Held),
        Cup(At(0.14f, 0.09f)).On(bones.Held),
        Cup(At(0.05f, 0.09f) + new Vector3(0, 0, 0.14f)).On(bones.Held),
    ];

    /// <summary>A small one without a handle, full of tea.</summary>
    static Part Cup(Vector3 foot)
    {
        var rim = foot + new Vector3(0, 0.065f, 0);
        return new Part("FBF3E2", new Limb(foot, 0.026f, rim, 0.046f))
        {
            Cuts = [Cut.Above(rim.Y), Cut.Below(foot.Y)],
            Patches = [new Patch("A9713A", new Limb(rim, 0.034f, rim, 0.034f) { Flat = new(0, 0.8f, 0) }, 0.008f)],
            Grid = 0.011f,
        };
    }

    /// <summary>An open scroll between both hands.</summary>
    public static IEnumerable<Part> Scroll(Person person, PersonBones bones)
    {
        var middle = new Vector3(0, 0.66f, 0.36f);
        Vector3 half = new(0.17f, 0, 0), height = new(0, 0.10f, 0.045f);
        yield return new Part("FBF3E2", new Blade(Vector3.UnitX, 0.012f, middle - height, half.X, middle + height, half.X))
        {
            Patches = [new Patch("8C8794", new Ball(middle + new Vector3(0, 0, 0.02f), new(0.11f, 0.05f, 0.06f)), 0.05f, 0.5f)],
            Grid = 0.018f,
        }.On(bones.Chest);
        foreach (var side in (int[])[1, -1])
            yield return new Part(person.Sash, new Limb(middle + half * side - height, 0.034f, middle + half * side + height, 0.034f)).On(bones.Chest);
    }

    /// <summary>A short stick whose root is its handle. With a golden knob it would be a gentleman's in the West.</summary>
    public static IEnumerable<Part> Cane(Person person, PersonBones bones) =>
        [Pole(Wood, new(At(0, -0.44f), 0.022f), new(At(0.01f, 0.16f), 0.026f), new(At(-0.02f, 0.25f), 0.040f), new(At(-0.08f, 0.27f), 0.032f), new(At(-0.16f, 0.31f), 0.044f)).On(bones.Held)];

    /// <summary>Two layers of straw against the rain.</summary>
    public static IEnumerable<Part> RainCape(Person person, PersonBones bones) =>
    [
        new Part("A9844C", new Limb(new(0, 0.78f, 0.005f), 0.155f, new(0, 0.48f, 0.01f), 0.285f) { Flat = new(0, 0, 0.14f) })
        {
            Cuts = [Cut.Below(0.465f), Cut.Above(0.78f)],
            Covers = true,
            Patches = [.. Stalks("7E5E34", 0.70f, 0.44f)],
            Grid = 0.016f,
        }.On(bones.Chest),
        Cape("D6B36F", 0.665f, bones) with { Patches = [.. Stalks("A17F42", 0.90f, 0.64f)], Grid = 0.016f },
    ];

    /// <summary>Thin lines that run down all around, as straw lies.</summary>
    static IEnumerable<Patch> Stalks(string colour, float high, float low)
    {
        const int count = 28;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / count);
            // Upright sheets from the middle outwards, of which the cloth shows the edge.
            Vector3 outward = new(sin, 0, cos), across = new(cos, 0, -sin);
            yield return new Patch(colour, new Limb(outward * 0.12f + new Vector3(0, high - 0.035f * (i % 3), 0), 0.10f, outward * 0.26f + new Vector3(0, low, 0), 0.16f) { Flat = across * 0.94f }, 0.012f, 0.8f);
        }
    }

    /// <summary>Lies over chest and shoulders with room for a collar under it, and goes along with the arms.</summary>
    static Part Cape(string colour, float hem, PersonBones bones)
    {
        return new Part(colour,
            new Limb(new(0, 0.88f, 0.005f), 0.165f, new(0, 0.66f, 0.005f), 0.245f) { Flat = new(0, 0, 0.12f), Bone = bones.Chest },
            Shoulder(1, bones.Arm.Left), Shoulder(-1, bones.Arm.Right))
        {
            Melt = 0.07f,
            Cuts = [Cut.Below(hem), Cut.Above(0.925f)],
            Covers = true,
        };

        static Limb Shoulder(int side, int arm) => new(new(0.12f * side, 0.80f, 0), 0.112f, new(0.238f * side, 0.685f, 0), 0.132f) { Bone = arm };
    }

    public static IEnumerable<Part> Oar(Person person, PersonBones bones) =>
    [
        Pole("A8763F", new(At(0, -0.46f), 0.024f), new(At(0, 0.86f), 0.024f)).On(bones.Held),
        new Part("C8965A", Blade.Chain(Vector3.UnitX, 0.018f, new(At(0, 0.78f), 0.012f), new(At(0, 0.96f), 0.085f), new(At(0, 1.34f), 0.115f)))
        {
            Grid = 0.016f,
            Patches = [new Patch(person.Sash, new Ball(At(0, 1.10f), new(0.5f, 0.035f, 0.5f)), 0.015f)],
        }.On(bones.Held),
    ];

    /// <summary>A pear-shaped lute, held across the chest.</summary>
    public static IEnumerable<Part> Lute(Person person, PersonBones bones)
    {
        Vector3 low = new(-0.09f, 0.55f, 0.29f), neck = new(0.13f, 0.83f, 0.30f), head = new(0.27f, 1.01f, 0.27f);
        Vector3 way = Vector3.Normalize(neck - low), aside = new(way.Y, -way.X, 0), bridge = (low - way * 0.09f) with { Z = 0.35f };
        return
        [
            new Part("B4553A", new Ball(low, new(0.165f, 0.165f, 0.065f)), new Limb(low, 0.13f, neck, 0.04f) { Flat = new(0, 0, 0.55f) })
            {
                Melt = 0.05f,
                Cuts = [Cut.InFront(0.335f)],
            }.On(bones.Chest),
            new Part("E3B36B", new Ball(low, new(0.135f, 0.135f, 0.2f)), new Limb(low, 0.10f, low + way * 0.24f, 0.045f))
            {
                Melt = 0.05f,
                Cuts = [Cut.Behind(0.32f), Cut.InFront(0.345f)],
                Grid = 0.016f,
            }.On(bones.Chest),
            Pole("5E3A30", new(neck, 0.036f), new(head, 0.034f), new(head + new Vector3(-0.01f, 0.07f, -0.05f), 0.03f)).On(bones.Chest),
            new Part("5E3A30", new Limb(bridge - aside * 0.05f, 0.012f, bridge + aside * 0.05f, 0.012f)).On(bones.Chest),
            .. Enumerable.Range(-1, 3).Select(i => Pole("5E3A30", new(bridge + aside * (0.032f * i), 0.007f), new(neck + aside * (0.016f * i) + new Vector3(0, 0, 0.035f), 0.007f)).On(bones.Chest)),
        ];
    }

    /// <summary>A paper lantern on a stick, for children who stay up late.</summary>
    public static IEnumerable<Part> Lantern(Person person, PersonBones bones)
    {
        Vector3 tip = At(-0.16f, 0.42f), lamp = tip - new Vector3(0, 0.20f, 0);
        return
        [
            Pole(Wood, new(At(0, -0.08f), 0.015f), new(At(-0.04f, 0.30f), 0.014f), new(tip, 0.012f)).On(bones.Held),
            Pole(Wood, new(tip, 0.008f), new(lamp, 0.008f)).On(bones.Held),
            new Part(person.Robe, new Ball(lamp, new(0.115f, 0.10f, 0.115f)))
            {
                Patches = [new Patch("FFF0C0", new Ball(lamp + new Vector3(0, 0, 0.1f), new(0.06f)), 0.07f)],
            }.On(bones.Held),
            // A rim above and below, and a thin tassel: with a cone under it, it would be an ice cream.
            new Part(Gold, new Ball(lamp + new Vector3(0, 0.092f, 0), new(0.062f, 0.024f, 0.062f)), new Ball(lamp - new Vector3(0, 0.092f, 0), new(0.062f, 0.024f, 0.062f))) { Melt = 0 }.On(bones.Held),
            new Part("C8442F", new Limb(lamp - new Vector3(0, 0.10f, 0), 0.010f, lamp - new Vector3(0, 0.24f, 0), 0.024f)).On(bones.Held),
        ];
    }

    static Part Pole(string colour, params Vector4[] points) => new(colour, Limb.Chain(points)) { Melt = 0.01f };

    /// <summary>A point beside and above the hand.</summary>
    static Vector3 At(float x, float y) => Grip + new Vector3(x, y, 0);
}
