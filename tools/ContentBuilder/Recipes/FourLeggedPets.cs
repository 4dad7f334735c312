/*
 * Describes three four-legged pets as FourLegged records, built anew whenever a property is read.
 * Creature.Build makes the bones first, then joins the skull, the legs and trunk from
 * FourLegged.Parts, and what Own returns for those bones. Blossom, Wool and Ink make the pieces
 * that recur. Chiefs recolours Fox and Lamb by looking up the exact colours written here, so a
 * colour changed here has to be changed there too, or Build throws InvalidDataException.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>
/// Shapes stand in the space of the whole figure, not of their bone: left is +X, the front is +Z
/// and the feet are cut off at 0. Only the left one of two is written out; bones.Pair puts the
/// sides on bones of their own, BothSides puts both on one.
/// </summary>
static class FourLeggedPets
{
    /// <summary>A white fox whose tail is a brush full of ink.</summary>
    public static FourLegged Fox => new("fox", "FBEFD9")
    {
        Head = new Ball(new(0, 0.51f, 0.17f), new(0.205f, 0.18f, 0.175f)),
        EarAt = new(0.12f, 0.62f, 0.15f),
        TailAt = new(0, 0.34f, -0.22f),
        Snout = [new Ball(new(0, 0.45f, 0.185f), new(0.25f, 0.105f, 0.155f)), new Ball(new(0, 0.445f, 0.325f), new(0.055f, 0.038f, 0.055f))],
        Markings =
        [
            Ink(new(0, -0.02f, 0), new(1, 0.115f, 1), 0.07f),
            new Patch("F2B98A", new Ball(new(0, 0.68f, 0.24f), new(0.13f, 0.08f, 0.13f)), 0.12f, 0.8f),
        ],
        Own = static bones =>
        {
            // Its root lies close to EarAt, where the bone turns, so the ear swings without
            // leaving the head.
            var ear = new Part("FBEFD9",
                new Limb(new(0.125f, 0.61f, 0.14f), 0.092f, new(0.20f, 0.90f, 0.125f), 0.018f) { Flat = new(0, 0, 0.5f) })
            {
                // The pink lies wholly in front of the ear's axis, from Z 0.155 against 0.135, and
                // so colours the front alone. The ink is centred on the tip.
                Patches =
                [
                    new Patch("F0A898", new Ball(new(0.15f, 0.70f, 0.20f), new(0.045f, 0.09f, 0.045f)), 0.05f),
                    Ink(new(0.205f, 0.91f, 0.12f), new(0.11f, 0.11f, 0.11f), 0.06f),
                ],
                Grid = 0.014f,
            };
            // The nose reaches Z 0.395, just beyond the muzzle's 0.38, or it would be buried.
            return
            [
                new Part("2B2730", new Ball(new(0, 0.463f, 0.377f), new(0.028f, 0.019f, 0.018f))).On(bones["Head"]),
                .. bones.Pair("Ear", ear),
                new Part("FBEFD9",
                    Limb.Chain(
                        new(0, 0.33f, -0.20f, 0.045f), new(0, 0.50f, -0.33f, 0.105f),
                        new(0, 0.70f, -0.33f, 0.125f), new(0.02f, 1.02f, -0.29f, 0.010f)))
                {
                    // Reaches down to 0.95 - 0.26 = 0.69 before it softens, so the last stretch of
                    // the chain, from 0.70 up, is dipped in ink all round.
                    Patches = [Ink(new(0, 0.95f, -0.3f), new(0.3f, 0.26f, 0.3f), 0.13f)],
                }.On(bones["Tail"]),
            ];
        },
        Top = 1,
        Saddle = new(0, 0.42f, -0.05f),
    };

    /// <summary>A lamb with plum blossoms on its antlers.</summary>
    public static FourLegged Lamb => new("lamb", "B18C74")
    {
        Head = new Ball(new(0, 0.79f, 0.26f), new(0.175f, 0.19f, 0.175f)),
        EarAt = new(0.15f, 0.83f, 0.24f),
        TailAt = new(0, 0.55f, -0.30f),
        HalfLength = 0.16f,
        Stride = 0.095f,
        BodyRadius = 0.18f,
        LegLength = 0.38f,
        LegRadius = 0.046f,
        Snout = [new Ball(new(0, 0.73f, 0.36f), new(0.095f, 0.08f, 0.10f))],
        Markings = [new Patch("4E3F3C", new Ball(new(0, -0.02f, 0), new(1, 0.09f, 1)), 0.1f)],
        HasBody = false,
        Own = static bones =>
        {
            // Same colour as the coat, so one dye in Chiefs changes both.
            var ear = new Part("B18C74",
                new Limb(new(0.15f, 0.84f, 0.23f), 0.030f, new(0.35f, 0.78f, 0.22f), 0.050f) { Flat = new(0, 0.45f, 0.3f) });
            // Two twigs start where the stem ends, with its radius of 0.020, so the fork has no
            // step. The last twig springs from the middle of the outer one.
            var antler = new Part("5E443B",
                new Limb(new(0.075f, 0.95f, 0.22f), 0.026f, new(0.15f, 1.13f, 0.20f), 0.020f),
                new Limb(new(0.15f, 1.13f, 0.20f), 0.020f, new(0.30f, 1.19f, 0.20f), 0.014f),
                new Limb(new(0.15f, 1.13f, 0.20f), 0.020f, new(0.17f, 1.30f, 0.18f), 0.014f),
                new Limb(new(0.22f, 1.165f, 0.20f), 0.015f, new(0.27f, 1.31f, 0.20f), 0.012f))
            { Melt = 0.015f };
            // Three sit at the ends of the twigs and one on the stem; they are placed by hand and
            // have to be moved along with the antler. Mirroring makes eight of them.
            Vector4[] blossoms =
            [
                new(0.325f, 1.20f, 0.20f, 0.050f), new(0.17f, 1.335f, 0.18f, 0.048f),
                new(0.285f, 1.345f, 0.20f, 0.056f), new(0.115f, 1.055f, 0.225f, 0.036f),
            ];
            // With HasBody false there is neither trunk nor neck, so the wool alone fills the room
            // between legs and head. Left and right curls differ slightly and are therefore not
            // mirrored.
            return
            [
                // Each curl is a part of its own, for the ink lines between them.
                Wool(new Ball(new(0, 0.52f, 0), new(0.20f, 0.17f, 0.30f)),
                    new Ball(new(0, 0.54f, -0.22f), new(0.21f, 0.19f, 0.17f))).On(bones["Body"]),
                Wool(new Ball(new(0.01f, 0.45f, 0.20f), new(0.15f, 0.115f, 0.135f))).On(bones["Body"]),
                Wool(new Ball(new(0.125f, 0.555f, 0.20f), new(0.13f, 0.12f, 0.125f))).On(bones["Body"]),
                Wool(new Ball(new(-0.13f, 0.545f, 0.20f), new(0.125f, 0.13f, 0.125f))).On(bones["Body"]),
                Wool(new Ball(new(0.17f, 0.58f, 0.03f), new(0.13f, 0.135f, 0.15f))).On(bones["Body"]),
                Wool(new Ball(new(-0.17f, 0.56f, 0.01f), new(0.13f, 0.14f, 0.15f))).On(bones["Body"]),
                Wool(new Ball(new(0.03f, 0.66f, -0.08f), new(0.165f, 0.115f, 0.17f))).On(bones["Body"]),
                Wool(new Ball(new(0, 0.60f, -0.36f), new(0.085f))).On(bones["Tail"]),
                Wool(new Ball(new(0, 0.945f, 0.24f), new(0.125f, 0.065f, 0.125f)),
                    new Ball(new(0.075f, 0.925f, 0.29f), new(0.07f, 0.055f, 0.065f)),
                    new Ball(new(-0.075f, 0.925f, 0.29f), new(0.07f, 0.055f, 0.065f))).On(bones["Head"]),
                new Part("5B3A36", new Ball(new(0, 0.765f, 0.455f), new(0.026f, 0.018f, 0.016f))).On(bones["Head"]),
                .. bones.Pair("Ear", ear),
                .. antler.BothSides(bones["Crest"]),
                .. blossoms.SelectMany(at => Blossom(at).BothSides(bones["Crest"])),
            ];
        },
        Top = 1.4f,
        Saddle = new(0, 0.84f, -0.06f),
    };

    /// <summary>An old tortoise that carries an island: rock, pavilion and pine.</summary>
    public static FourLegged Tortoise => new("tortoise", "8FB08A")
    {
        Head = new Ball(new(0, 0.66f, 0.60f), new(0.235f, 0.22f, 0.215f)),
        EarAt = new(0.2f, 0.7f, 0.6f),
        TailAt = new(0, 0.36f, -0.55f),
        HalfLength = 0.32f,
        Stride = 0.33f,
        BodyRadius = 0.20f,
        LegLength = 0.36f,
        LegRadius = 0.115f,
        Markings = [new Patch("6F9482", new Ball(new(0, 0.02f, 0), new(2, 0.18f, 2)), 0.2f, 0.7f)],
        Own = static bones =>
        {
            // Thickest in the middle and drooping at the outer end, from 0.80 to 0.70.
            var brow = new Part("FBF6EA",
                Limb.Chain(new(0.05f, 0.775f, 0.775f, 0.022f), new(0.16f, 0.80f, 0.735f, 0.034f), new(0.235f, 0.70f, 0.665f, 0.014f)))
            {
                Melt = 0.02f,
            };
            // Rock, pavilion and pine all hang on Body, so that the island moves as one with the
            // shell.
            return
            [
                .. brow.BothSides(bones["Head"]),
                new Part("FBF6EA", new Limb(new(0, 0.49f, 0.765f), 0.042f, new(0, 0.34f, 0.79f), 0.006f)).On(bones["Head"]),
                new Part("8FB08A", new Limb(new(0, 0.34f, -0.50f), 0.06f, new(0, 0.24f, -0.72f), 0.012f)).On(bones["Tail"]),
                new Part("EFDDB6", new Ball(new(0, 0.42f, -0.03f), new(0.475f, 0.14f, 0.52f))).On(bones["Body"]),
                new Part("6C8C8E", new Ball(new(0, 0.48f, -0.05f), new(0.46f, 0.36f, 0.50f)))
                {
                    // The ball spans 0.12 to 0.84, and only the dome above 0.46 is kept. The pale
                    // ball below reaches up to 0.56 and closes it.
                    Cuts = [Cut.Below(0.46f)],
                    Patches = [new Patch("93B077", new Ball(new(0, 0.88f, -0.05f), new(0.34f, 0.14f, 0.36f)), 0.14f)],
                }.On(bones["Body"]),
                new Part("7D93A0",
                    new Limb(new(0.06f, 0.78f, -0.18f), 0.15f, new(0.05f, 1.36f, -0.20f), 0.045f),
                    new Limb(new(0.20f, 0.78f, -0.26f), 0.13f, new(0.22f, 1.05f, -0.28f), 0.05f))
                {
                    // The peaks overlap at the foot and part above. The lower patch has the green
                    // of the dome, which carries the colour across the seam.
                    Melt = 0.02f,
                    Patches =
                    [
                        new Patch("A9BDB6", new Ball(new(0.05f, 1.4f, -0.15f), new(0.2f, 0.22f, 0.2f)), 0.2f),
                        new Patch("93B077", new Ball(new(0.1f, 0.8f, -0.18f), new(0.3f, 0.08f, 0.3f)), 0.1f),
                    ],
                }.On(bones["Body"]),
                new Part("F3E7CC", new Limb(new(-0.10f, 0.80f, 0.12f), 0.060f, new(-0.10f, 0.96f, 0.12f), 0.056f))
                {
                    // The wall starts at 0.80, about where the dome's surface is at that spot, and
                    // ends inside the roof.
                    Melt = 0,
                }.On(bones["Body"]),
                new Part("5F7389", new Limb(new(-0.10f, 1.10f, 0.12f), 0.010f, new(-0.10f, 0.95f, 0.12f), 0.145f))
                {
                    // Cuts the wide end flat for the eaves, which stand out 0.145 against the
                    // wall's 0.056.
                    Cuts = [Cut.Below(0.95f)],
                    Grid = 0.02f,
                }.On(bones["Body"]),
                new Part("7A5341",
                    Limb.Chain(new(-0.23f, 0.75f, -0.12f, 0.026f), new(-0.28f, 1.02f, -0.14f, 0.020f), new(-0.22f, 1.17f, -0.14f, 0.014f)))
                .On(bones["Body"]),
                new Part("3F7A5F", new Ball(new(-0.24f, 1.19f, -0.14f), new(0.135f, 0.040f, 0.10f)))
                {
                    // Begins at 1.20, above the crown's middle at 1.19, so only the upper side is
                    // lighter.
                    Patches = [new Patch("7FA980", new Ball(new(-0.24f, 1.23f, -0.14f), new(0.1f, 0.03f, 0.08f)), 0.04f)],
                }.On(bones["Body"]),
                new Part("3F7A5F", new Ball(new(-0.35f, 1.04f, -0.12f), new(0.105f, 0.034f, 0.085f))).On(bones["Body"]),
            ];
        },
        Top = 1.4f,
        // Before the pavilion.
        Saddle = new(0, 0.70f, 0.33f),
    };

    /// <param name="at">The fourth number is its size.</param>
    static Part Blossom(Vector4 at) => new("EE8F9C", new Ball(at.AsVector3(), new(at.W)))
    {
        // Offset and radius grow with the size. The patch's middle lies about 1.17 sizes up and
        // forward and its radius is 0.75, so it colours only a cap on the upper front.
        Patches = [new Patch("C94F6A", new Ball(at.AsVector3() + new Vector3(0, 1, 0.6f) * at.W, new(at.W * 0.75f)), 0.03f)],
    };

    /// <summary>
    /// Curls given in one call blend into one part; those that need an ink line between them take
    /// separate calls.
    /// </summary>
    static Part Wool(params Shape[] curls) => new("FDF7EA", curls) { Melt = 0.02f };

    /// <summary>
    /// Chiefs does not dye this colour, so the fox's feet, ear tips and brush stay dark there as
    /// well.
    /// </summary>
    static Patch Ink(Vector3 centre, Vector3 radii, float softness) => new("35323A", new Ball(centre, radii), softness);
}
