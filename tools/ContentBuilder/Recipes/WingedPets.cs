/*
 * Recipes for an owl, a moth and a crane, each a Winged record built afresh whenever its property
 * is read. The joint positions feed the bones that Winged adds, and Own takes the bones and
 * returns the parts that hang on them. Limbs that come in pairs are written once, on the side
 * where x is positive. The private methods at the end make the pieces that repeat, such as quills,
 * plumes and the layers of the moth's wings.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

static class WingedPets
{
    /// <summary>The heights of a lantern's wooden rings.</summary>
    static readonly float[] Ribs = [0.30f, 0.385f, 0.47f];

    /// <summary>An owl as round as the persimmon that it is.</summary>
    public static Winged Owl => new("owl", "E8743B")
    {
        Head = new Ball(new(0, 0.315f, 0), new(0.265f, 0.265f, 0.25f)),
        Body = new(0, 0.30f, 0),
        WingAt = new(0.23f, 0.38f, 0),
        Hang = 50,
        TailAt = new(0, 0.2f, -0.2f),
        LegAt = new(0.08f, 0.1f, 0),
        Markings = [new Patch("FDF0D2", new Ball(new(0, 0.13f, 0.20f), new(0.17f, 0.12f, 0.16f)), 0.10f)],
        Own = static bones =>
        {
            // Flat points almost square to the limb, so it thins the wing without shortening it.
            // Its length of about 0.40 leaves 60% of the radius, 0.065 becoming 0.039; at a length
            // of 1, Distance would divide by zero.
            var wing = new Part("D9622F",
                new Limb(new(0.225f, 0.38f, 0), 0.065f, new(0.375f, 0.17f, 0.01f), 0.060f) { Flat = new(0.35f, 0.2f, 0) });
            var foot = new Part("E3A83F",
                new Limb(new(0.085f, 0.08f, 0.03f), 0.022f, new(0.085f, 0.02f, 0.05f), 0.022f),
                new Limb(new(0.085f, 0.018f, 0.05f), 0.020f, new(0.115f, 0.016f, 0.115f), 0.018f),
                new Limb(new(0.085f, 0.018f, 0.05f), 0.020f, new(0.06f, 0.016f, 0.115f), 0.018f))
            { Melt = 0.01f };
            // Positions are the creature's own, not relative to a joint: the tail limb starts at
            // (0, 0.2, -0.2) because TailAt lies there. Move a joint and its shapes together.
            return
            [
                .. bones.Pair("Wing", wing),
                .. bones.Pair("Leg", foot),
                new Part("E3A83F", new Limb(new(0, 0.315f, 0.24f), 0.028f, new(0, 0.275f, 0.285f), 0.008f)) { Melt = 0 }.On(bones["Head"]),
                new Part("D9622F",
                    new Limb(new(0, 0.2f, -0.2f), 0.07f, new(0, 0.12f, -0.31f), 0.05f) { Flat = new(0, 0.5f, 0) }).On(bones["Tail"]),
                new Part("6F9A4F", Limb.Star(new(0, 0.590f, 0), 5, new(0.03f, 0.052f), new(0.175f, 0.022f), 0.062f))
                {
                    Melt = 0.03f,
                    Grid = 0.014f,
                }.On(bones["Crest"]),
                new Part("7A5138",
                    Limb.Chain(new(0, 0.58f, 0, 0.020f), new(0.01f, 0.65f, 0, 0.018f), new(0.055f, 0.69f, 0.01f, 0.022f)))
                .On(bones["Crest"]),
            ];
        },
        Top = 0.7f,
    };

    /// <summary>A moth whose body is a paper lantern.</summary>
    public static Winged Moth => new("moth", "FBF1DC")
    {
        Head = new Ball(new(0, 0.80f, 0.04f), new(0.20f, 0.185f, 0.18f)),
        Body = new(0, 0.58f, 0),
        WingAt = new(0.08f, 0.62f, -0.08f),
        TailAt = new(0, 0.5f, 0),
        LegAt = new(0.07f, 0.58f, 0.08f),
        Own = static bones =>
        {
            // The ball spans y from 0.41 - 0.22 = 0.19 to 0.63, and the heights in Ribs have to
            // stay within that for the rings to lie on it.
            var lantern = new Part("EFA93E", new Ball(new(0, 0.41f, 0), new(0.135f, 0.22f, 0.13f)))
            {
                Patches =
                [
                    new Patch("FFE08A", new Ball(new(0, 0.42f, 0.12f), new(0.07f, 0.12f, 0.07f)), 0.08f),
                    new Patch("8A5A3C", new Ball(new(0, 0.17f, 0), new(0.07f)), 0.05f),
                ],
            };
            // One array of layers serves both wings. The two upper spots share a centre; the red
            // one is smaller but thicker, 0.042 against 0.032, so it stands out on both faces and
            // leaves a pale ring of 0.115 - 0.064 = 0.051 around it.
            Part[] wing =
            [
                Wing("7A68A6", new Patch("3A3548", new Ball(new(0.66f, 1.34f, -0.1f), new(0.19f)), 0.16f),
                    new Plate(new(0.45f, 1.06f, -0.10f), new(0.235f, 0.33f, 0.022f)) { Turn = new(0, 0, -40) },
                    new Plate(new(0.24f, 0.78f, -0.10f), new(0.15f, 0.20f, 0.020f)) { Turn = new(0, 0, -30) }),
                Wing("CFA9BC", new Patch("EBD3D6", new Ball(new(0.2f, 0.6f, -0.1f), new(0.14f)), 0.14f),
                    new Plate(new(0.43f, 0.49f, -0.115f), new(0.17f, 0.22f, 0.020f)) { Turn = new(0, 0, -125) },
                    new Plate(new(0.20f, 0.60f, -0.115f), new(0.09f, 0.15f, 0.018f)) { Turn = new(0, 0, -110) }),
                Spot("FBE6B8", new(0.46f, 1.08f, -0.10f), 0.115f, 0.032f),
                Spot("CB4531", new(0.46f, 1.08f, -0.10f), 0.064f, 0.042f),
                Spot("FBE6B8", new(0.45f, 0.49f, -0.115f), 0.055f, 0.030f),
            ];
            // The root at y = 0.95 lies about 0.02 below the head's surface there, so no gap
            // shows.
            var antenna = new Part("3A3548",
                Limb.Chain(new(0.075f, 0.95f, 0.06f, 0.015f), new(0.13f, 1.08f, 0.10f, 0.013f), new(0.24f, 1.12f, 0.14f, 0.012f)))
            {
                Melt = 0.01f,
            };
            // It wraps the antenna's last stretch at about twice its radius, so its ends must
            // follow when the antenna's points move.
            var tuft = new Part("FBF1DC", new Limb(new(0.15f, 1.09f, 0.11f), 0.026f, new(0.26f, 1.135f, 0.145f), 0.022f));
            var leg = new Part("3A3548", new Limb(new(0.065f, 0.57f, 0.12f), 0.015f, new(0.075f, 0.44f, 0.165f), 0.012f));
            // The wings go to two different bones and are many parts, so each is mirrored and hung
            // by hand. The antennae and tufts share the one crest bone on both sides.
            return
            [
                lantern.On(bones["Tail"]),
                .. Ribs.Select(height => lantern.Band(Tone.Of("C8662F"), height - 0.011f, height + 0.011f, 0.014f).On(bones["Tail"])),
                .. wing.Select(part => part.On(bones["LeftWing"])),
                .. wing.Select(part => part.Mirrored().On(bones["RightWing"])),
                new Part("FDF7EA", Limb.Star(new(0, 0.615f, 0.015f), 9, new(0.075f, 0.048f), new(0.165f, 0.034f), 0.045f))
                {
                    Melt = 0.03f,
                }.On(bones["Body"]),
                .. antenna.BothSides(bones["Crest"]),
                .. tuft.BothSides(bones["Crest"]),
                .. bones.Pair("Leg", leg),
            ];
        },
        Top = 1.25f,
    };

    /// <summary>A crane that wears five painted plumes.</summary>
    public static Winged Crane => new("crane", "FDF7EA")
    {
        Head = new Ball(new(0, 1.62f, 0.34f), new(0.145f, 0.145f, 0.155f)),
        Body = new(0, 0.95f, 0),
        WingAt = new(0.17f, 1.08f, 0.08f),
        Hang = 70,
        TailAt = new(0, 1.02f, -0.28f),
        LegAt = new(0.08f, 0.80f, 0),
        Markings = [new Patch("CF4A35", new Ball(new(0, 1.775f, 0.34f), new(0.12f, 0.07f, 0.12f)), 0.05f)],
        Own = static bones =>
        {
            // The turn around x lowers the front end and raises the rear by about 0.30 * sin 14° =
            // 0.07.
            var wing = new Part("FDF7EA", new Ball(new(0.205f, 1.00f, -0.06f), new(0.055f, 0.15f, 0.30f)) { Turn = new(14, 0, 0) });
            // One bone carries the whole leg, so the knee is only a shape and does not bend. The
            // foot's round heel touches y = 0.022 - 0.022 = 0.
            var leg = new Part("3A383F",
                new Limb(new(0.08f, 0.82f, 0), 0.034f, new(0.085f, 0.42f, -0.02f), 0.024f),
                new Limb(new(0.085f, 0.42f, -0.02f), 0.026f, new(0.09f, 0.03f, 0), 0.022f),
                new Limb(new(0.09f, 0.022f, 0), 0.022f, new(0.10f, 0.018f, 0.13f), 0.016f))
            { Melt = 0.015f };
            // Body and neck are one part on two bones, so each shape names its own and the part is
            // returned without On. The neck's two limbs meet at the same point with the same
            // radius, 0.070, where body and head share the skin.
            var neck = new Part("FDF7EA",
                new Ball(new(0, 0.97f, 0), new(0.205f, 0.215f, 0.34f)) { Turn = new(-14, 0, 0), Bone = bones["Body"] },
                new Limb(new(0, 1.08f, 0.22f), 0.115f, new(0, 1.28f, 0.33f), 0.070f) { Bone = bones["Body"] },
                new Limb(new(0, 1.28f, 0.33f), 0.070f, new(0, 1.56f, 0.31f), 0.058f) { Bone = bones["Head"] })
            {
                Melt = 0.09f,
                Patches = [new Patch("35323A", new Ball(new(0, 1.30f, 0.42f), new(0.075f, 0.19f, 0.09f)), 0.08f)],
            };
            return
            [
                neck,
                .. bones.Pair("Wing", wing),
                .. bones.Pair("Leg", leg),
                new Part("7D8468", new Limb(new(0, 1.605f, 0.47f), 0.036f, new(0, 1.565f, 0.72f), 0.007f)).On(bones["Head"]),
                .. Crest(bones),
                .. ((int[])[-1, 0, 1]).Select(side => Quill(side).On(bones["Tail"])),
                .. Plume(bones, "CF4A35", new(0, 1.06f, -0.26f), new(0, 0.84f, 0.08f)),
                .. Plume(bones, "3F8D8A", new(0.07f, 1.05f, -0.26f), new(0.35f, 0.75f, 0.08f)),
                .. Plume(bones, "3F8D8A", new(-0.07f, 1.05f, -0.26f), new(-0.35f, 0.75f, 0.08f)),
                .. Plume(bones, "CF4A35", new(0.11f, 1.03f, -0.26f), new(0.60f, 0.48f, 0.08f)),
                .. Plume(bones, "CF4A35", new(-0.11f, 1.03f, -0.26f), new(-0.60f, 0.48f, 0.08f)),
            ];
        },
        Top = 2,
        Saddle = new(0, 1.27f, -0.04f),
    };

    /// <summary>
    /// For side 0 the quill runs straight back; for -1 and 1 it spreads to x = ±0.14, and Abs drops
    /// both tips alike, to 0.92.
    /// </summary>
    static Part Quill(int side) =>
        new("35323A", new Limb(new(0.06f * side, 1.00f, -0.28f), 0.040f, new(0.14f * side, 0.95f - 0.03f * MathF.Abs(side), -0.56f), 0.016f));

    /// <summary>It bends forward, so that it stays out of its rider's face.</summary>
    static IEnumerable<Part> Crest(CreatureBones bones) => new[] { -1, 0, 1 }.SelectMany(i => new[]
    {
        new Part("CF4A35",
            new Limb(new(0.015f * i, 1.74f, 0.38f), 0.014f, new(0.075f * i, 1.83f, 0.50f - 0.03f * i * i), 0.010f)).On(bones["Crest"]),
        new Part("E0A53C", new Ball(new(0.08f * i, 1.845f, 0.52f - 0.03f * i * i), new(0.030f))).On(bones["Crest"]),
    });

    /// <summary>
    /// A flat, pointed feather with an eye, as a peacock's. It leaves the tail backwards and then stands up, so that one sees its face
    /// from before and from behind.
    /// </summary>
    /// <param name="way">To its point, from where it would stand on the tail.</param>
    static IEnumerable<Part> Plume(CreatureBones bones, string colour, Vector3 root, Vector3 way)
    {
        // Both eye shares must also stand in bends with nothing between them. That stretch is
        // about 0.15 long, enough for the larger eye's 2 * 0.056 = 0.112.
        const float thickness = 0.014f, eyeFrom = 0.68f, eyeTo = 0.82f;
        // The fixed -0.7 keeps the vector from being zero when way.X is 0, as in the middle plume.
        var back = Vector3.Normalize(new Vector3(way.X, 0, -0.7f));
        // The curve runs only along back and way, so this normal to both is the direction of the
        // feather's width. A way parallel to back would give no normal.
        var across = Vector3.Normalize(Vector3.Cross(back, way));
        // The eye lies on a straight piece.
        float[] bends = [0, 0.12f, 0.24f, 0.36f, 0.47f, 0.58f, eyeFrom, eyeTo, 0.91f, 1];
        // W is half the width: 0.022 at the root, about 0.106 near share 0.7 and practically 0 at
        // the point. Squaring the share moves the widest place from the middle up to the eye.
        var vane = Vane("FDF7EA", thickness, bends.Select(share => new Vector4(At(share), 0.022f * (1 - share) + 0.1f * MathF.Sin(share * share * MathF.PI))));
        yield return vane with { Patches = [new Patch(colour, new Ball(At(1), new(way.Length() * 0.62f)), 0.35f)] };
        // Each layer is 0.008 thicker than the one beneath, 0.014, 0.022, then 0.030, so it shows
        // on both faces.
        yield return Eye("E9B04A", 0.056f, 0.045f, 0.008f);
        yield return Eye("2F3C46", 0.031f, 0.024f, 0.016f);

        Vector3 At(float share) => root + back * (0.4f * share * (2 - share)) + way * (share * (1 + share) / 2);

        // On both sides, as one sees it from before, too.
        Part Eye(string tone, float halfLength, float halfWidth, float thicker)
        {
            Vector3 from = At(eyeFrom), to = At(eyeTo), along = Vector3.Normalize(to - from) * halfLength;
            // Nine points trace an ellipse: for a half width of 0.045 they give 0 at i = ±4, 0.039
            // at ±2 and 0.045 at 0. The float divisors matter, since whole-number division would
            // drop the steps between.
            return Vane(tone, thickness + thicker, Enumerable.Range(-4, 9).Select(i => new Vector4((from + to) / 2 + along * (i / 4f), halfWidth * MathF.Sqrt(1 - i * i / 16f))));
        }

        // Feather and eyes share across, so they face the same way.
        Part Vane(string tone, float halfThickness, IEnumerable<Vector4> points) =>
            new Part(tone, Blade.Chain(across, halfThickness, [.. points])) { Melt = 0, Grid = 0.014f }.On(bones["Tail"]);
    }

    /// <summary>
    /// Melt joins the two plates of one wing into a single outline.
    /// </summary>
    static Part Wing(string colour, Patch patch, params Ball[] shapes) => new(colour, shapes) { Patches = [patch], Grid = 0.016f, Melt = 0.03f };

    /// <summary>
    /// Equal radii in x and y make a disc that faces along z, as the wing plates do, since they
    /// turn only around z.
    /// </summary>
    static Part Spot(string colour, Vector3 centre, float radius, float thickness) =>
        new(colour, new Plate(centre, new(radius, radius, thickness))) { Grid = 0.014f };
}
