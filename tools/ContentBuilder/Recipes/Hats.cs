using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>What people wear on their heads. Green is for women: of a man in a green hat people say that his wife has another.</summary>
static class Hats
{
    /// <summary>How far from the skull a hat lies that hides the hair, which is left out then. Closer, it would show through wherever few corners are left.</summary>
    const float OverHair = 0.046f;

    /// <summary>Steel in the robe's colour, a gold rim with a red stone, cheek plates and a plume.</summary>
    public static IEnumerable<Part> Helmet(Person person, PersonBones bones)
    {
        var dome = new Part(person.Robe, PersonBones.Skull(0.034f))
        {
            Hollows = [new Ball(new(0, 1.035f, 0.265f), new(0.238f, 0.23f, 0.215f))],
            Cuts = [Hair.Nape],
        };
        Part plate = new(person.Trim, new Ball(new(0.29f, 1.06f, 0.05f), new(0.03f, 0.11f, 0.075f)));
        return
        [
            dome.On(bones.Head),
            (dome with { Hollows = [], Cuts = [] }).Band(Tone.Of(person.Trim), 1.245f, 1.285f, 0.016f).On(bones.Head),
            new Part(person.Sash, new Ball(new(0, 1.275f, 0.29f), new(0.045f, 0.055f, 0.035f))).On(bones.Head),
            .. plate.BothSides(bones.Head),
            new Part(person.Trim, new Limb(new(0, 1.42f, -0.01f), 0.042f, new(0, 1.50f, -0.01f), 0.026f)).On(bones.Head),
            new Part(person.Sash,
                new Limb(new(0, 1.46f, -0.03f), 0.030f, new(0, 1.65f, -0.05f), 0.086f),
                new Limb(new(0, 1.65f, -0.05f), 0.080f, new(0, 1.63f, -0.12f), 0.070f)).On(bones.Hair),
        ];
    }

    /// <summary>A close black cap with a red knob and a green stone, for those who trade.</summary>
    public static IEnumerable<Part> Cap(Person person, PersonBones bones)
    {
        var cap = new Part("3B3744", PersonBones.Skull(OverHair)) { Cuts = [Cut.Below(1.255f)] };
        return
        [
            cap.On(bones.Head),
            (cap with { Cuts = [] }).Band(Tone.Of(person.Sash), 1.225f, 1.275f, 0.012f).On(bones.Head),
            new Part("4F9A83", new Ball(new(0, 1.275f, 0.305f), new(0.034f, 0.036f, 0.024f))).On(bones.Head),
            new Part("C8442F", new Ball(new(0, 1.46f, 0), new(0.045f, 0.04f, 0.045f))).On(bones.Head),
        ];
    }

    /// <summary>Black gauze with a raised back and two stiff wings, for those who hold an office.</summary>
    public static IEnumerable<Part> Winged(Person person, PersonBones bones)
    {
        const string gauze = "3B3744";
        Part wing = new(gauze, new Limb(new(0.20f, 1.33f, -0.20f), 0.030f, new(0.54f, 1.36f, -0.20f), 0.062f) { Flat = new(0, 0, 0.6f) });
        return
        [
            new Part(gauze, PersonBones.Skull(OverHair)) { Cuts = [Cut.Below(1.255f)] }.On(bones.Head),
            new Part(person.Sash, PersonBones.Skull(0.050f)) { Cuts = [Cut.Below(1.235f), Cut.Above(1.275f)], Grid = 0.015f }.On(bones.Head),
            new Part(gauze, new Limb(new(0, 1.40f, -0.10f), 0.13f, new(0, 1.54f, -0.12f), 0.11f)).On(bones.Head),
            .. wing.BothSides(bones.Head),
        ];
    }

    /// <summary>The same gauze with two soft ends that hang behind, for all who may not wear wings.</summary>
    public static IEnumerable<Part> Soft(Person person, PersonBones bones)
    {
        const string gauze = "55515F", band = "34303D";
        return
        [
            new Part(gauze, PersonBones.Skull(OverHair)) { Cuts = [Cut.Below(1.22f)] }.On(bones.Head),
            new Part(band, PersonBones.Skull(OverHair)).Band(Tone.Of(person.Sash), 1.225f, 1.275f, 0.012f).On(bones.Head),
            new Part(gauze, new Ball(new(0.07f, 1.43f, -0.09f), new(0.12f, 0.15f, 0.115f)), new Ball(new(-0.07f, 1.43f, -0.09f), new(0.12f, 0.15f, 0.115f)))
            {
                Melt = 0.02f,
            }.On(bones.Head),
            .. new Part(band, new Limb(new(0.04f, 1.26f, -0.31f), 0.026f, new(0.13f, 0.98f, -0.37f), 0.048f) { Flat = new(0, 0, 0.6f) }).BothSides(bones.Hair),
        ];
    }

    /// <summary>A dotted cloth over all the hair, lower behind, where it is tied.</summary>
    public static IEnumerable<Part> Headscarf(Person person, PersonBones bones)
    {
        var up = Vector3.Normalize(new Vector3(0, 1, -0.3f));
        Vector3 edge = up * 1.155f, knot = new(0, 1.125f, -0.335f);
        var cloth = new Part(person.Sash, PersonBones.Skull(OverHair)).On(bones.Head);
        return
        [
            cloth with
            {
                Cuts = [Cut.Beyond(-up, edge + up * 0.012f)],
                Patches = [.. Enumerable.Range(0, 16).Select(i => new Patch(person.Trim, new Ball(Dot(i), new(0.032f)), 0.01f))],
                Grid = 0.014f,
            },
            cloth.Strip(Tone.Of(person.Sash), edge, edge + up * 0.035f, 0.008f),
            new Part(person.Sash, new Ball(knot, new(0.05f, 0.042f, 0.04f))).On(bones.Head),
            .. new Part(person.Sash, new Limb(knot, 0.026f, knot + new Vector3(0.085f, -0.17f, -0.03f), 0.05f) { Flat = new(0, 0, 0.6f) }).BothSides(bones.Hair),
        ];

        static Vector3 Dot(int i)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var far = MathF.Sqrt((i + 0.5f) / 16);
            return PersonBones.HeadCentre + new Vector3(sin * far, MathF.Sqrt(1 - far * far * 0.9f), cos * far) * 0.31f;
        }
    }

    /// <summary>A flat cloth that keeps the sweat from the eyes, knotted behind, with two hanging ends.</summary>
    public static IEnumerable<Part> Headband(Person person, PersonBones bones)
    {
        // Over hair, or close to the skin.
        var off = person.Wears.Contains(Hair.Beard) ? 0.016f : 0.030f;
        var knot = new Vector3(0, 1.28f, -0.27f - off);
        return
        [
            new Part(person.Sash, PersonBones.Skull(off)).Band(Tone.Of(person.Sash), 1.245f, 1.32f, 0.014f).On(bones.Head),
            new Part(person.Sash, new Ball(knot, new(0.05f, 0.042f, 0.04f))).On(bones.Head),
            new Part(person.Sash,
                new Limb(knot + new Vector3(0.015f, -0.01f, -0.015f), 0.026f, knot + new Vector3(0.075f, -0.25f, -0.06f), 0.044f) { Flat = new(0, 0, 0.6f) },
                new Limb(knot + new Vector3(-0.015f, -0.01f, -0.015f), 0.026f, knot + new Vector3(-0.055f, -0.18f, -0.055f), 0.042f) { Flat = new(0, 0, 0.6f) })
            { Melt = 0.015f }.On(bones.Hair),
        ];
    }

    /// <summary>
    /// Dark cloth around the hair knot alone, tied in front, as craftsmen wear it. Over all the hair it would be a knitted cap with a bobble, and a
    /// red band above an apron belongs to cooks in Japan.
    /// </summary>
    public static IEnumerable<Part> Wrap(Person person, PersonBones bones)
    {
        const string cloth = "4F5F7C", cord = "36415A";
        var knot = new Vector3(0, 1.455f, 0.085f);
        return
        [
            new Part(cloth,
                new Ball(new(0, 1.545f, -0.04f), new(0.118f, 0.095f, 0.112f)),
                new Limb(new(0, 1.46f, -0.03f), 0.085f, new(0, 1.405f, -0.03f), 0.150f))
            {
                Cuts = [Cut.Below(1.385f)],
            }.On(bones.Head),
            new Part(cord, new Limb(new(0, 1.455f, -0.035f), 0.112f, new(0, 1.47f, -0.035f), 0.112f)) { Cuts = [Cut.Above(1.485f), Cut.Below(1.44f)] }.On(bones.Head),
            new Part(cord, new Ball(knot, new(0.034f, 0.030f, 0.026f))).On(bones.Head),
            .. new Part(cord, new Limb(knot, 0.018f, knot + new Vector3(0.095f, -0.045f, 0.03f), 0.030f) { Flat = new(0, 0, 0.5f) }).BothSides(bones.Head),
        ];
    }

    /// <summary>A dark band over the brow with a green stone, which keeps the cold from grandmothers.</summary>
    public static IEnumerable<Part> BrowBand(Person person, PersonBones bones) =>
    [
        new Part("4A4556", PersonBones.Skull(0.030f)).Strip(Tone.Of("4A4556"), new(0, 1.25f, 0), new(0, 1.325f, 0.011f), 0.014f).On(bones.Head),
        new Part("5FA58C", new Ball(new(0, 1.247f, 0.287f), new(0.038f, 0.032f, 0.022f))).On(bones.Head),
    ];

    /// <summary>A large flower on one side, and a golden pin through the knot with a pendant on the other.</summary>
    public static IEnumerable<Part> Flowers(Person person, PersonBones bones)
    {
        const string gold = "E2AD4D";
        Vector3 pin = new(-0.15f, 1.505f, -0.03f);
        return
        [
            new Part(gold, new Limb(pin, 0.013f, new(0.14f, 1.485f, -0.04f), 0.013f), new Ball(pin, new(0.030f))) { Melt = 0.01f }.On(bones.Head),
            new Part("FBF3E2", new Ball(pin - new Vector3(0.002f, 0.050f, 0), new(0.016f)), new Ball(pin - new Vector3(0.004f, 0.085f, 0), new(0.016f))) { Melt = 0 }.On(bones.Head),
            new Part(person.Sash, new Ball(pin - new Vector3(0.006f, 0.130f, 0), new(0.020f, 0.030f, 0.020f))).On(bones.Head),
            .. Flower(person.Sash, new(0.195f, 1.34f, 0.135f), 1, bones),
        ];
    }

    /// <summary>Five petals that look away from the head.</summary>
    public static IEnumerable<Part> Flower(string colour, Vector3 middle, float size, PersonBones bones)
    {
        var outward = Vector3.Normalize(middle - PersonBones.HeadCentre);
        Vector3 up = Vector3.Normalize(Vector3.UnitY - outward * outward.Y), aside = Vector3.Cross(up, outward);
        return
        [
            new Part(colour, [.. Enumerable.Range(0, 5).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                return new Ball(middle + (up * cos + aside * sin) * 0.056f * size, new(0.045f * size));
            })]) { Melt = 0.008f }.On(bones.Head),
            new Part("F6DE9A", new Ball(middle + outward * 0.032f * size, new(0.032f * size))).On(bones.Head),
        ];
    }

    /// <summary>A wide cone of straw that gives shade in the fields.</summary>
    public static IEnumerable<Part> Straw(Person person, PersonBones bones)
    {
        var cone = new Part("DDB877", new Limb(new(0, 1.50f, -0.02f), 0.035f, new(0, 1.285f, -0.02f), 0.44f)) { Grid = 0.024f }.On(bones.Head);
        return
        [
            cone with
            {
                Cuts = [Cut.Below(1.285f)],
                Patches = [new Patch("F0D9A4", new Ball(new(0, 1.5f, 0), new(0.2f, 0.12f, 0.2f)), 0.12f)],
            },
            cone.Band(Tone.Of("A8814A"), 1.268f, 1.298f, 0.013f),
        ];
    }

    /// <summary>A lotus leaf, fresh from the pond, on the back of her head, where its ribs are seen. With a point or a stem it would be a witch's hat.</summary>
    public static IEnumerable<Part> Leaf(Person person, PersonBones bones)
    {
        const int ribs = 9;
        const float tilt = -18;
        var turn = Matrix4x4.CreateRotationX(float.DegreesToRadians(tilt), PersonBones.HeadCentre);
        Vector3 middle = new(0, 1.13f, 0), radii = new(0.52f, 0.33f, 0.52f);
        var up = Vector3.TransformNormal(Vector3.UnitY, turn);
        return
        [
            new Part("6FA570", new Ball(Vector3.Transform(middle, turn), radii) { Turn = new(tilt, 0, 0) })
            {
                // The rim rises between the ribs.
                Cuts = [Cut.Beyond(-up, Under(0, 0)), .. Enumerable.Range(0, ribs).Select(i => Cut.Beyond(Vector3.TransformNormal(Vector3.Normalize(Way(i) with { Y = -0.55f }), turn), On(i, 0.80f)))],
                Patches = [new Patch("DCEBC0", new Ball(On(0, 0), new(0.08f)), 0.04f)],
                Grid = 0.016f,
            }.On(bones.Head),
            .. Enumerable.Range(0, ribs).Select(static i => i + 0.5f).SelectMany(i => (Part[])
            [
                Rib(new(On(i, 0.15f), 0.010f), new(On(i, 0.4f), 0.012f), new(On(i, 0.65f), 0.010f), new(On(i, 0.77f), 0.006f)),
                Rib(new(Under(i, 0.45f), 0.012f), new(Under(i, 0.74f), 0.006f)),
            ]),
        ];

        Part Rib(params Vector4[] points) => new Part("B4D69C", Limb.Chain(points)) { Melt = 0.01f }.On(bones.Head);

        static Vector3 Way(float rib) => new(MathF.Sin(rib * MathF.Tau / ribs), 0, MathF.Cos(rib * MathF.Tau / ribs));

        // At a share of the way from its middle to its rim.
        Vector3 On(float rib, float far) => Vector3.Transform(middle + radii * (Way(rib) * far + Vector3.UnitY * MathF.Sqrt(1 - far * far)), turn);

        Vector3 Under(float rib, float far) => Vector3.Transform(middle + radii * Way(rib) * far + new Vector3(0, 0.145f, 0), turn);
    }

    /// <summary>The square cap of those who read, with a piece of white jade, and two ribbons behind. It has no rim, or it would be a top hat.</summary>
    public static IEnumerable<Part> Square(Person person, PersonBones bones) =>
    [
        Box(person.Sash, 0.285f, 1.24f, 1.46f).On(bones.Head),
        new Part("F1EAD8", new Ball(new(0, 1.345f, 0.285f), new(0.036f, 0.042f, 0.02f))).On(bones.Head),
        .. new Part(person.Sash, new Limb(new(0.07f, 1.30f, -0.30f), 0.035f, new(0.13f, 0.92f, -0.36f), 0.055f) { Flat = new(0, 0, 0.6f) }).BothSides(bones.Hair),
    ];

    /// <summary>Two square walls of black gauze, the outer one lower, with a piece of jade: for those who keep the accounts of others.</summary>
    public static IEnumerable<Part> Tall(Person person, PersonBones bones) =>
    [
        Box("3B3744", 0.20f, 1.25f, 1.62f).On(bones.Head),
        Box("4A4556", 0.255f, 1.235f, 1.45f).On(bones.Head),
        new Part("5FA58C", new Ball(new(0, 1.36f, 0.25f), new(0.032f, 0.04f, 0.02f))).On(bones.Head),
    ];

    /// <summary>Four walls around the head.</summary>
    static Part Box(string colour, float half, float low, float high) =>
        new(colour, new Limb(new(0, low + 0.03f, -0.01f), half * 1.6f, new(0, high, -0.01f), half * 1.6f))
        {
            Cuts =
            [
                Cut.Below(low), Cut.Above(high), Cut.InFront(half), Cut.Behind(-half - 0.02f),
                Cut.Beyond(Vector3.UnitX, new(half, 0, 0)), Cut.Beyond(-Vector3.UnitX, new(-half, 0, 0)),
            ],
        };

    /// <summary>Antlers of carved wood, worn like a pin. Each piece is a part of its own, so that they are whole from afar, too.</summary>
    public static IEnumerable<Part> Antlers(Person person, PersonBones bones)
    {
        Vector3 root = new(0.08f, 1.40f, -0.02f), fork = new(0.20f, 1.54f, -0.03f);
        Limb[] pieces = [new(root, 0.030f, fork, 0.026f), new(fork, 0.026f, new(0.19f, 1.78f, -0.02f), 0.014f), new(fork, 0.022f, new(0.34f, 1.66f, 0), 0.014f)];
        return pieces.SelectMany(piece => new Part("A9794C", piece)
        {
            Patches = [new Patch("F0D9A4", new Ball(new(0.26f, 1.80f, 0), new(0.16f)), 0.08f)],
        }.BothSides(bones.Head));
    }

    /// <summary>Fur around the head and over the ears, for the far north.</summary>
    public static IEnumerable<Part> Fur(Person person, PersonBones bones) =>
    [
        new Part(person.Sash, PersonBones.Skull(0.050f)) { Cuts = [Cut.Below(1.28f)] }.On(bones.Head),
        new Part("8C6E58", PersonBones.Skull(0.085f)) { Cuts = [Cut.Below(1.23f), Cut.Above(1.345f)],
            Patches = [new Patch("C9AE90", new Ball(new(0, 1.34f, 0), new(0.4f, 0.03f, 0.4f)), 0.05f)] }.On(bones.Head),
        .. new Part("8C6E58", new Ball(new(0.305f, 1.10f, 0), new(0.05f, 0.15f, 0.10f))).BothSides(bones.Head),
    ];

    /// <summary>Two turns of cloth that cross above the brow, around a high cap. Flat on the hair it would be a beret.</summary>
    public static IEnumerable<Part> Turban(Person person, PersonBones bones)
    {
        const int pieces = 16;
        return
        [
            new Part(person.Sash, PersonBones.Skull(OverHair), new Ball(new(0, 1.43f, -0.04f), new(0.17f, 0.14f, 0.17f))) { Melt = 0.08f, Cuts = [Cut.Below(1.25f)] }.On(bones.Head),
            Turn(-0.08f).On(bones.Head),
            Turn(0.08f).On(bones.Head),
        ];

        Part Turn(float slope) => new(person.Trim, Limb.Chain([.. Enumerable.Range(0, pieces + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / pieces);
            return new Vector4(sin * 0.283f, 1.325f + slope * sin - 0.02f * cos, cos * 0.262f - 0.01f, 0.056f);
        })]));
    }

    /// <summary>Smooth white wood, on which his face is painted. It lies over the hair, or that would tear its edge.</summary>
    public static IEnumerable<Part> Mask(Person person, PersonBones bones) =>
        [new Part("F6F0E2", PersonBones.Skull(OverHair)) { Cuts = [Cut.Behind(0.06f)], IsHead = true }.On(bones.Head)];
}
