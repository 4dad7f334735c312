/*
 * Describes four small creatures as data, one property each, and every access builds a new
 * description. The type chosen (Upright, FourLegged or Winged) takes the common shapes, while Own
 * is a function that receives the bones and returns the extra parts fastened to them. Coordinates
 * have y upwards and z towards the face; paired parts are modelled at positive x and doubled by
 * BothSides or Pair. Markings and Patches add no shape, they colour what lies inside their ball.
 * Top stands slightly above the highest shape in each case, so a taller ornament needs a higher
 * Top as well.
 */
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Small ones that turn up in gardens.</summary>
static class GardenPets
{
    /// <summary>A bamboo shoot that outgrows its husks every night.</summary>
    public static Upright Shoot => new("shoot", "BDB463")
    {
        Head = new Ball(new(0, 0.36f, 0), new(0.225f, 0.24f, 0.21f)),
        Snout = [new Limb(new(0, 0.46f, 0), 0.165f, new(0, 0.86f, -0.01f), 0.012f)],
        Body = new Ball(new(0, 0.20f, 0), new(0.195f, 0.13f, 0.18f)),
        Arm = new Limb(new(0.22f, 0.28f, 0), 0.066f, new(0.38f, 0.29f, 0.03f), 0.014f) { Flat = new(0, 0, 0.5f) },
        Leg = new Limb(new(0.08f, 0.09f, 0), 0.045f, new(0.09f, 0.035f, 0.02f), 0.042f),
        Foot = 0.03f,
        Markings =
        [
            new Patch("6FAE4C", new Ball(new(0, 0.88f, 0), new(0.25f, 0.24f, 0.25f)), 0.05f),
            new Patch("6FAE4C", new Ball(new(0.38f, 0.28f, 0.02f), new(0.16f)), 0.02f),
            new Patch("6FAE4C", new Ball(new(-0.38f, 0.28f, 0.02f), new(0.16f)), 0.02f),
            new Patch("7A6530", new Ball(new(0, -0.02f, 0), new(0.6f, 0.085f, 0.6f)), 0.03f),
        ],
        Own = static bones =>
        [
            .. Husk(0.185f, 0.40f, -0.04f, 0.27f, 0.70f).BothSides(bones["Head"]),
            Husk(0, 0.44f, -0.20f, 0, 0.80f).On(bones["Head"]),
        ],
        Top = 0.9f,
    };

    /// <summary>A peach that blushes.</summary>
    public static Upright Peach => new("peach", "F4A597")
    {
        Head = new Ball(new(0, 0.37f, 0), new(0.275f, 0.22f, 0.24f)),
        Snout =
        [
            new Ball(new(0.10f, 0.45f, 0), new(0.17f, 0.155f, 0.19f)), new Ball(new(-0.10f, 0.45f, 0), new(0.17f, 0.155f, 0.19f)),
            new Limb(new(0, 0.29f, 0), 0.195f, new(0, 0.075f, 0.02f), 0.030f),
        ],
        Body = new Ball(new(0, 0.20f, -0.01f), new(0.09f, 0.08f, 0.08f)),
        Arm = new Limb(new(0.245f, 0.26f, 0), 0.066f, new(0.41f, 0.30f, 0.03f), 0.014f) { Flat = new(0, 0, 0.5f) },
        Leg = new Limb(new(0.075f, 0.11f, -0.01f), 0.036f, new(0.09f, 0.03f, -0.01f), 0.034f),
        Foot = 0.018f,
        Markings =
        [
            new Patch("E0705F", new Ball(new(0, 0.06f, 0), new(0.4f, 0.15f, 0.4f)), 0.16f, 0.75f),
            new Patch("FDE0CC", new Ball(new(-0.15f, 0.53f, 0.14f), new(0.085f, 0.07f, 0.09f)), 0.06f, 0.9f),
            new Patch("4F9A6A", new Ball(new(0.42f, 0.27f, 0.02f), new(0.165f)), 0.02f),
            new Patch("4F9A6A", new Ball(new(-0.42f, 0.27f, 0.02f), new(0.165f)), 0.02f),
        ],
        Own = static bones =>
        {
            // Two limbs share the point (0.14, 0.65, 0.03) and its radius 0.064, so the leaf
            // swells from 0.018 to the middle and narrows to 0.008 without a step. Change that
            // point in both limbs together.
            var leaf = new Part("4F9A6A",
                new Limb(new(0.02f, 0.595f, 0.02f), 0.018f, new(0.14f, 0.65f, 0.03f), 0.064f) { Flat = new(-0.2f, 0.6f, 0.1f) },
                new Limb(new(0.14f, 0.65f, 0.03f), 0.064f, new(0.27f, 0.625f, 0.03f), 0.008f) { Flat = new(0.1f, 0.6f, 0.1f) })
            {
                Melt = 0.02f,
                Grid = 0.014f,
            };
            // The leaf is modelled for one side and doubled here, but the stem stands in the
            // middle and is added once. In a chain the fourth number of a point is its radius.
            return
            [
                .. leaf.BothSides(bones["Crest"]),
                new Part("8A5A3C", Limb.Chain(new(0, 0.55f, 0, 0.022f), new(0.005f, 0.65f, 0, 0.018f), new(0.045f, 0.73f, 0, 0.022f))).On(bones["Crest"]),
            ];
        },
        Top = 0.8f,
    };

    /// <summary>A cat the colour of night, whose tail is a burning wick.</summary>
    public static FourLegged Cat => new("cat", "59547F")
    {
        Head = new Ball(new(0, 0.51f, 0.17f), new(0.235f, 0.185f, 0.18f)),
        EarAt = new(0.13f, 0.63f, 0.15f),
        TailAt = new(0, 0.33f, -0.21f),
        Snout = [new Ball(new(0, 0.445f, 0.285f), new(0.095f, 0.062f, 0.075f))],
        Markings =
        [
            new Patch("F8E8C6", new Ball(new(0, 0.385f, 0.34f), new(0.15f, 0.085f, 0.14f)), 0.03f),
            new Patch("F8E8C6", new Ball(new(0, 0.25f, 0.27f), new(0.075f, 0.12f, 0.11f)), 0.04f),
            new Patch("F8E8C6", new Ball(new(0, -0.02f, 0), new(1, 0.075f, 1)), 0.03f),
        ],
        Own = static bones =>
        {
            // The foot of the ear lies almost at EarAt, so it stays on the head when the ear bone
            // turns. The colour repeats that of the body and must change along with it.
            var ear = new Part("59547F",
                new Limb(new(0.13f, 0.615f, 0.15f), 0.090f, new(0.195f, 0.82f, 0.14f), 0.014f) { Flat = new(0, 0, 0.5f) })
            {
                // The patch is centred at z = 0.215, about 0.07 in front of the ear's axis, so it
                // colours the inside of the ear and leaves the back dark.
                Patches = [new Patch("F09A70", new Ball(new(0.158f, 0.70f, 0.215f), new(0.042f, 0.075f, 0.05f)), 0.03f)],
                Grid = 0.014f,
            };
            // The nose pokes out of the snout by about 0.013: 0.357 + 0.016 against 0.285 + 0.075.
            // The flame hangs on the tail bone like the tail itself, and its ball reaches down to
            // 0.755, below the tail's last point at 0.76, so no gap opens between them. Its tip
            // ends at 1.098, right under Top.
            return
            [
                new Part("D9584A", new Ball(new(0, 0.475f, 0.357f), new(0.024f, 0.017f, 0.016f))).On(bones["Head"]),
                .. bones.Pair("Ear", ear),
                new Part("59547F",
                    Limb.Chain(new(0, 0.32f, -0.19f, 0.045f), new(0, 0.38f, -0.35f, 0.040f), new(0.02f, 0.58f, -0.42f, 0.036f), new(0.05f, 0.76f, -0.37f, 0.030f)))
                .On(bones["Tail"]),
                new Part("EE7A35",
                    new Ball(new(0.05f, 0.85f, -0.36f), new(0.085f, 0.095f, 0.085f)), new Limb(new(0.05f, 0.90f, -0.36f), 0.060f, new(0.08f, 1.09f, -0.35f), 0.008f))
                {
                    // Wider than the flame but low, from 0.765 to 0.895, so it makes a pale belt
                    // round the foot and leaves the tip orange.
                    Patches = [new Patch("FFE58A", new Ball(new(0.05f, 0.83f, -0.36f), new(0.12f, 0.065f, 0.12f)), 0.07f)],
                }.On(bones["Tail"]),
            ];
        },
        Top = 1.1f,
    };

    /// <summary>A sparrow with weather of its own: a little cloud sits on its head.</summary>
    public static Winged Sparrow => new("sparrow", "FBF5E6")
    {
        Head = new Ball(new(0, 0.335f, 0), new(0.255f, 0.275f, 0.245f)),
        Body = new(0, 0.30f, 0),
        WingAt = new(0.235f, 0.40f, 0),
        Hang = 55,
        TailAt = new(0, 0.2f, -0.2f),
        LegAt = new(0.08f, 0.1f, 0),
        Markings =
        [
            new Patch("7FB0D4", new Ball(new(0, 0.64f, 0.02f), new(0.34f, 0.165f, 0.34f)), 0.03f),
            new Patch("7FB0D4", new Ball(new(0, 0.34f, -0.27f), new(0.34f, 0.40f, 0.25f)), 0.04f),
        ],
        Own = static bones =>
        {
            // Starts exactly at WingAt, so the wing turns about its own shoulder; move both
            // together.
            var wing = new Part("86B5D6",
                new Limb(new(0.235f, 0.40f, 0), 0.065f, new(0.355f, 0.16f, 0), 0.060f) { Flat = new(0.4f, 0.2f, 0) })
            {
                Patches = [new Patch("5A8AB0", new Ball(new(0.38f, 0.11f, 0), new(0.10f)), 0.06f)],
            };
            // A shank and two toes that spread from its lower end. Centre height less radius gives
            // -0.002 at the end of the shank and along the toes (0.016 - 0.018 at the tips), so
            // the bird stands on the ground at zero.
            var foot = new Part("E8A23C",
                new Limb(new(0.085f, 0.08f, 0.03f), 0.022f, new(0.085f, 0.02f, 0.05f), 0.022f),
                new Limb(new(0.085f, 0.018f, 0.05f), 0.020f, new(0.115f, 0.016f, 0.115f), 0.018f),
                new Limb(new(0.085f, 0.018f, 0.05f), 0.020f, new(0.06f, 0.016f, 0.115f), 0.018f))
            { Melt = 0.01f };
            return
            [
                .. bones.Pair("Wing", wing),
                .. bones.Pair("Leg", foot),
                new Part("E8A23C", new Limb(new(0, 0.325f, 0.235f), 0.042f, new(0, 0.285f, 0.315f), 0.008f)).On(bones["Head"]),
                new Part("6C9EC6", new Limb(new(0, 0.2f, -0.2f), 0.065f, new(0, 0.25f, -0.40f), 0.050f) { Flat = new(0, 0.5f, 0) }).On(bones["Tail"]),
                new Part("FFFFFF",
                    new Ball(new(0, 0.70f, 0), new(0.085f, 0.070f, 0.075f)), new Ball(new(0.095f, 0.675f, 0.01f), new(0.070f, 0.055f, 0.060f)),
                    new Ball(new(-0.095f, 0.670f, 0.01f), new(0.075f, 0.055f, 0.060f)), new Ball(new(0.045f, 0.755f, 0), new(0.060f)),
                    new Ball(new(-0.035f, 0.740f, 0.01f), new(0.055f)), new Ball(new(0, 0.67f, -0.06f), new(0.080f, 0.050f, 0.060f)))
                {
                    // Shades the underside of the cloud: the patch ends at 0.66, while the lower
                    // puffs begin between 0.615 and 0.63. It is wider than the cloud, so the shade
                    // runs all the way round.
                    Melt = 0.015f,
                    Patches = [new Patch("BFDCEA", new Ball(new(0, 0.615f, 0), new(0.25f, 0.045f, 0.25f)), 0.05f)],
                }.On(bones["Crest"]),
            ];
        },
        Top = 0.85f,
    };

    /// <summary>The tip of a husk that has come loose.</summary>
    static Part Husk(float x, float y, float z, float tipX, float tipY) =>
        new("9C9347", new Limb(new(x, y, z), 0.085f, new(tipX, tipY, z * 1.3f), 0.016f) { Flat = x == 0 ? new(0, 0, 0.6f) : new(0.6f, 0, 0) })
        {
            // The patch sits on the tip itself and follows it for whatever husk is asked for. The
            // factor 1.3 leans the tip back, from -0.20 at the root to -0.26 for the middle one. A
            // husk at x = 0 is flattened from front to back, one at the side from left to right,
            // so both lie flat against the shoot.
            Patches = [new Patch("6FAE4C", new Ball(new(tipX, tipY, z * 1.3f), new(0.12f)), 0.06f)],
            Grid = 0.014f,
        };
}
