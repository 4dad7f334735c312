/*
 * Describes two four-legged mounts by their measures, markings and extra parts. Each read of Deer
 * or Dragon makes a new FourLegged. Its Own function is handed the bones and returns the parts
 * that only this animal has, drawn in the same coordinates as the head and body measures above it,
 * so moving the head means moving ears, horns and whiskers too. Forward is +Z and the left side is
 * +X; things that come twice are drawn on the left only, and Pair or BothSides sees to the other
 * side.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>The dearest mounts.</summary>
static class RiddenPets
{
    /// <summary>
    /// Shared by the deer's antlers and the dragon's fin rays, horns and whiskers, so a new value
    /// recolours both animals. The static lambdas below may use it because it is a constant and
    /// needs no capture.
    /// </summary>
    const string Gold = "E6B450";

    /// <summary>A deer of the night with a crescent moon on each antler.</summary>
    public static FourLegged Deer => new("deer", "A797D4")
    {
        Head = new Ball(new(0, 0.95f, 0.29f), new(0.205f, 0.19f, 0.185f)),
        EarAt = new(0.17f, 0.98f, 0.26f),
        TailAt = new(0, 0.66f, -0.32f),
        HalfLength = 0.19f,
        Stride = 0.10f,
        BodyRadius = 0.165f,
        LegLength = 0.46f,
        LegRadius = 0.046f,
        Snout = [new Ball(new(0, 0.885f, 0.41f), new(0.105f, 0.078f, 0.09f))],
        Markings =
        [
            new Patch("5B4A84", new Ball(new(0, -0.02f, 0), new(1, 0.10f, 1)), 0.07f),
            new Patch("FBF3E0", new Ball(new(0, 0.82f, 0.45f), new(0.19f, 0.105f, 0.15f)), 0.04f),
            new Patch("FBF3E0", new Ball(new(0, 0.50f, 0.38f), new(0.10f, 0.17f, 0.13f)), 0.05f),
            new Patch("FBF3E0", new Ball(new(0, 0.36f, 0), new(0.13f, 0.08f, 0.30f)), 0.07f),
        ],
        Own = static bones =>
        {
            var ear = new Part("A797D4",
                new Limb(new(0.17f, 0.97f, 0.25f), 0.045f, new(0.31f, 0.99f, 0.23f), 0.072f) { Flat = new(0, 0, 0.5f) },
                new Limb(new(0.31f, 0.99f, 0.23f), 0.072f, new(0.42f, 0.98f, 0.22f), 0.014f) { Flat = new(0, 0, 0.5f) })
            {
                Patches = [new Patch("F2B0B6", new Ball(new(0.30f, 0.985f, 0.30f), new(0.085f, 0.04f, 0.06f)), 0.03f)],
                Grid = 0.014f,
            };
            // Each point is a place and, as the fourth number, a radius. The second chain starts
            // on the first one's second point, and the last limb starts just below its third, at
            // 1.44 against 1.47, so both branches grow out of the beam. Move a point of the beam
            // and its branch has to move along.
            var antler = new Part(Gold,
            [
                .. Limb.Chain(new(0.085f, 1.10f, 0.25f, 0.030f), new(0.165f, 1.27f, 0.22f, 0.026f), new(0.15f, 1.47f, 0.20f, 0.022f), new(0.19f, 1.60f, 0.20f, 0.012f)),
                .. Limb.Chain(new(0.165f, 1.27f, 0.22f, 0.024f), new(0.28f, 1.33f, 0.23f, 0.020f), new(0.31f, 1.43f, 0.23f, 0.012f)),
                new Limb(new(0.15f, 1.44f, 0.20f), 0.019f, new(0.06f, 1.54f, 0.21f), 0.011f),
            ])
            {
                Melt = 0.015f,
            };
            var moon = new Vector3(0.285f, 1.195f, 0.24f);
            var crescent = new Part("FFF0B8", new Ball(moon, new(0.082f, 0.082f, 0.026f)))
            {
                // A smaller disc bitten out of the moon towards the upper outer side. Its centre
                // lies about 0.05 off, so there it reaches 0.05 + 0.068 = 0.118, past the moon's
                // 0.082, and opens the rim; on the far side it ends at 0.018 and leaves the thick
                // part of the crescent. A depth of 0.2 against 0.026 takes it right through.
                Hollows = [new Ball(moon + new Vector3(0.034f, 0.036f, 0), new(0.068f, 0.068f, 0.2f))],
                Grid = 0.011f,
            };
            var spots = new Part("FBF3E0",
                new Ball(new(0.150f, 0.625f, -0.12f), new(0.016f, 0.030f, 0.030f)), new Ball(new(0.155f, 0.605f, 0.02f), new(0.016f, 0.026f, 0.026f)),
                new Ball(new(0.105f, 0.680f, -0.03f), new(0.026f, 0.016f, 0.026f)), new Ball(new(0.100f, 0.680f, -0.20f), new(0.026f, 0.016f, 0.026f)))
            {
                Melt = 0,
                Grid = 0.014f,
            };
            // Ears go through Pair because left and right have bones of their own, while antlers,
            // moons and spots come twice on a single bone. Nose and tail lie in the middle, at x
            // 0, and are hung once.
            return
            [
                new Part("2F2A38", new Ball(new(0, 0.925f, 0.493f), new(0.034f, 0.025f, 0.022f))).On(bones["Head"]),
                .. bones.Pair("Ear", ear),
                .. antler.BothSides(bones["Crest"]),
                .. crescent.BothSides(bones["Crest"]),
                .. spots.BothSides(bones["Body"]),
                new Part("FBF3E0", new Limb(new(0, 0.64f, -0.33f), 0.055f, new(0, 0.72f, -0.42f), 0.030f)).On(bones["Tail"]),
            ];
        },
        Top = 1.65f,
        Saddle = new(0, 0.72f, -0.06f),
    };

    /// <summary>A young water dragon that walks on foam and wears lightning for a tail.</summary>
    public static FourLegged Dragon => new("dragon", "4BA69E")
    {
        Head = new Ball(new(0, 0.98f, 0.50f), new(0.30f, 0.235f, 0.245f)),
        EarAt = new(0.26f, 0.97f, 0.46f),
        TailAt = new(0, 0.42f, -0.44f),
        HalfLength = 0.30f,
        Stride = 0.19f,
        BodyRadius = 0.235f,
        LegLength = 0.29f,
        LegRadius = 0.085f,
        Snout = [new Ball(new(0, 0.90f, 0.60f), new(0.225f, 0.125f, 0.17f))],
        Markings =
        [
            new Patch("F8E9B8", new Ball(new(0, 0.79f, 0.64f), new(0.32f, 0.155f, 0.30f)), 0.04f),
            new Patch("8FD4C6", new Ball(new(0.16f, 1.17f, 0.62f), new(0.055f, 0.035f, 0.07f)), 0.04f),
            new Patch("8FD4C6", new Ball(new(-0.16f, 1.17f, 0.62f), new(0.055f, 0.035f, 0.07f)), 0.04f),
        ],
        Own = static bones =>
        {
            // Two lobes from nearly one root, at 0.96 and 0.94, spread to 1.05 and 0.90, which
            // makes the fork at the outer edge.
            var fin = new Part("86D0C0",
                new Limb(new(0.27f, 0.96f, 0.45f), 0.06f, new(0.52f, 1.05f, 0.38f), 0.075f) { Flat = new(0, 0, 0.6f) },
                new Limb(new(0.27f, 0.94f, 0.45f), 0.06f, new(0.53f, 0.90f, 0.38f), 0.065f) { Flat = new(0, 0, 0.6f) })
            {
                Melt = 0.02f,
                Grid = 0.016f,
            };
            // Runs between the two lobes and 0.025 to 0.035 further forward than their middle, so
            // it has to move with the fin.
            var ray = new Part(Gold, new Limb(new(0.29f, 0.965f, 0.475f), 0.017f, new(0.54f, 0.975f, 0.415f), 0.012f));
            var horn = new Part(Gold,
                Limb.Chain(new(0.13f, 1.16f, 0.44f, 0.038f), new(0.22f, 1.34f, 0.38f, 0.034f), new(0.21f, 1.50f, 0.34f, 0.026f), new(0.15f, 1.63f, 0.34f, 0.010f)));
            var whisker = new Part(Gold,
                Limb.Chain(
                    new(0.16f, 0.885f, 0.72f, 0.030f), new(0.25f, 0.83f, 0.78f, 0.027f), new(0.34f, 0.79f, 0.79f, 0.024f), new(0.43f, 0.79f, 0.77f, 0.021f),
                    new(0.51f, 0.84f, 0.74f, 0.018f), new(0.56f, 0.92f, 0.71f, 0.012f)))
            {
                Melt = 0.02f,
                Grid = 0.013f,
            };
            // The belly plates overlap: they stand 0.12 to 0.13 apart, and each is 2 * 0.088 =
            // 0.176 high. Going up they get narrower and come forward; the last, with i = 3, is
            // 0.139 wide to each side and sits at z 0.471.
            return
            [
                .. bones.Pair("Ear", fin),
                .. bones.Pair("Ear", ray),
                .. horn.BothSides(bones["Crest"]),
                .. whisker.BothSides(bones["Head"]),
                new Part("ECB443", new Ball(new(0, 1.23f, 0.47f), new(0.065f, 0.075f, 0.06f)), new Limb(new(0, 1.26f, 0.47f), 0.05f, new(0, 1.42f, 0.43f), 0.008f))
                .On(bones["Crest"]),
                // Each plate is a part of its own, for the ink lines between them.
                .. ((float[])[0.30f, 0.43f, 0.56f, 0.68f]).Select((height, i) =>
                    new Part("F8E9B8", new Ball(new(0, height, 0.435f + 0.012f * i), new(0.175f - 0.012f * i, 0.088f, 0.135f - 0.006f * i))).On(bones["Body"])),
                .. ((Vector3[])[new(0, 0.84f, 0.21f), new(0, 0.68f, 0.14f), new(0, 0.62f, -0.32f)]).Select(root =>
                    new Part("ECB443", new Limb(root, 0.055f, root + new Vector3(0, 0.13f, -0.10f), 0.010f) { Flat = new(0.4f, 0, 0) }).On(bones["Body"])),
                new Part("4BA69E",
                    Limb.Chain(
                        new(0, 0.42f, -0.36f, 0.205f), new(0, 0.44f, -0.64f, 0.150f), new(0.03f, 0.55f, -0.87f, 0.105f),
                        new(0.05f, 0.76f, -0.98f, 0.075f), new(0.03f, 0.95f, -0.94f, 0.050f)))
                .On(bones["Tail"]),
                new Part("FFD34F",
                    Limb.FlatChain(new(0, 0, 0.4f),
                        new(0.03f, 0.95f, -0.94f, 0.060f), new(0.16f, 1.11f, -0.93f, 0.060f), new(-0.02f, 1.17f, -0.92f, 0.050f), new(0.12f, 1.45f, -0.91f, 0.008f)))
                {
                    // The bolt begins on the last point of the tail, with radius 0.060 over the
                    // tail's 0.050, and so covers its end. If the tail's tip moves, this first
                    // point must follow. The zigzag comes from x, which goes 0.03, 0.16, -0.02,
                    // 0.12.
                    Melt = 0.01f,
                    Grid = 0.016f,
                }.On(bones["Tail"]),
                .. bones.Pair("Fore", Foam(0.33f)),
                .. bones.Pair("Hind", Foam(-0.27f)),
            ];
        },
        Top = 1.7f,
        Saddle = new(0, 0.68f, -0.16f),
    };

    /// <summary>What a left foot stirs up.</summary>
    static Part Foam(float z) => new("F4FAF6",
        new Ball(new(0.20f, 0.045f, z), new(0.135f, 0.05f, 0.13f)), new Ball(new(0.30f, 0.075f, z + 0.05f), new(0.055f)),
        new Ball(new(0.25f, 0.07f, z - 0.10f), new(0.06f)), new Ball(new(0.13f, 0.07f, z + 0.11f), new(0.05f)),
        new Ball(new(0.24f, 0.065f, z + 0.13f), new(0.05f)))
    {
        // The large ball reaches down to 0.045 - 0.05 = -0.005, so the cut gives the foam a flat
        // foot on the ground.
        Cuts = [Cut.Below(0)],
        Patches = [new Patch("A9D9DC", new Ball(new(0.20f, 0, z), new(0.3f, 0.05f, 0.3f)), 0.05f)],
    };
}
