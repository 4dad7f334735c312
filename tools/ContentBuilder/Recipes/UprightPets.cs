/*
 * Describes four two-legged creatures as plain numbers; each property makes a new Upright whenever
 * it is read. The head, the body and the left limbs give the bare shape, which Upright mirrors to
 * the right, and Markings colour it. Own is a function because it needs the bones: it receives
 * them and returns the extra parts, each hung on the bone that it has to move with. The helpers at
 * the end make what recurs in those lists. All positions lie in one space for the whole figure,
 * with Y up, the left side at positive X and the front at positive Z.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>
/// The Own functions take nothing from the recipe around them, so places on the head or body are
/// written out in them again. Whoever moves or resizes a body must also move by hand what sits on
/// it.
/// </summary>
static class UprightPets
{
    /// <summary>A ginseng root that grew into a child with an apron.</summary>
    public static Upright Ginseng => new("ginseng", "F0C48C")
    {
        Head = new Ball(new(0, 0.405f, 0), new(0.185f, 0.18f, 0.17f)),
        Body = new Ball(new(0, 0.19f, 0), new(0.115f, 0.12f, 0.10f)),
        Arm = new Limb(new(0.07f, 0.235f, 0), 0.050f, new(0.215f, 0.13f, 0.03f), 0.026f),
        Leg = new Limb(new(0.055f, 0.13f, 0), 0.062f, new(0.085f, 0.03f, 0.01f), 0.040f),
        Foot = 0.015f,
        Markings =
        [
            new Patch("9A6B42", new Ball(new(0, -0.04f, 0), new(0.6f, 0.085f, 0.6f)), 0.06f, 0.8f),
            new Patch("B98552", new Ball(new(0.235f, 0.11f, 0.03f), new(0.05f)), 0.05f, 0.7f),
            new Patch("B98552", new Ball(new(-0.235f, 0.11f, 0.03f), new(0.05f)), 0.05f, 0.7f),
        ],
        Own = static bones =>
        {
            // The ball has the centre of Body and radii larger by 0.012 to 0.013, so the cloth
            // lies just outside the skin. If Body grows and this does not, the apron sinks into
            // it.
            var apron = new Part("D2452F",
                new Ball(new(0, 0.19f, 0), new(0.127f, 0.132f, 0.113f)), new Limb(new(0, 0.15f, 0.02f), 0.10f, new(0, 0.10f, 0.03f), 0.09f))
            {
                // The cuts leave only a bib of the closed shell: in front of Z 0.035, from 0.095
                // to 0.235 in height and 0.075 to either side of the middle.
                Cuts =
                [
                    Cut.Behind(0.035f), Cut.Above(0.235f), Cut.Below(0.095f),
                    Cut.Beyond(Vector3.UnitX, new(0.075f, 0, 0)), Cut.Beyond(-Vector3.UnitX, new(-0.075f, 0, 0)),
                ],
                Patches = [new Patch("F2B23F", new Ball(new(0, 0.17f, 0.12f), new(0.035f, 0.035f, 0.06f)), 0.03f)],
                Grid = 0.012f,
            };
            // The apron goes with the body, all the rest with the crest. The stalk starts at 0.56,
            // a little inside the head, whose top is at 0.405 + 0.18 = 0.585, so no gap shows
            // between them.
            return
            [
                apron.On(bones["Body"]),
                new Part("7FA35B", new Limb(new(0, 0.56f, 0), 0.026f, new(0, 0.67f, 0), 0.022f)).On(bones["Crest"]),
                .. Limb.Star(new(0, 0.69f, 0), 5, new(0.03f, 0.028f), new(0.165f, 0.052f), 0.01f).Select(leaf => Leaf(leaf).On(bones["Crest"])),
                new Part("D2452F",
                    new Ball(new(0, 0.725f, 0), new(0.042f, 0.038f, 0.042f)), new Ball(new(0.045f, 0.71f, 0.02f), new(0.032f)),
                    new Ball(new(-0.04f, 0.71f, 0.025f), new(0.032f)), new Ball(new(0, 0.71f, -0.045f), new(0.032f)))
                {
                    // Small against the radii of 0.032 to 0.042, so that the four balls stay a
                    // bunch; the 0.06 of the skin is more than any of these radii.
                    Melt = 0.008f,
                }.On(bones["Crest"]),
            ];
        },
        Top = 0.8f,
    };

    /// <summary>A frog under a lotus leaf.</summary>
    public static Upright Frog => new("frog", "6FB08C")
    {
        Head = new Ball(new(0, 0.72f, 0), new(0.265f, 0.20f, 0.22f)),
        Body = new Ball(new(0, 0.39f, 0), new(0.175f, 0.20f, 0.16f)),
        Arm = new Limb(new(0.13f, 0.49f, 0), 0.052f, new(0.29f, 0.30f, 0.05f), 0.050f),
        Leg = new Limb(new(0.10f, 0.27f, 0), 0.105f, new(0.155f, 0.05f, 0), 0.055f),
        Foot = 0.035f,
        Markings =
        [
            new Patch("FBF0CF", new Ball(new(0, 0.37f, 0.14f), new(0.125f, 0.16f, 0.12f)), 0.04f),
            new Patch("D6E3B4", new Ball(new(0, 0.60f, 0.19f), new(0.22f, 0.10f, 0.14f)), 0.12f),
        ],
        Own = static bones =>
        {
            // Its pupils are part of the face.
            Part[] eye =
            [
                new Part("6FB08C", new Ball(new(0.150f, 0.870f, 0.07f), new(0.100f, 0.096f, 0.090f))) { IsHead = true },
                new Part("FDFAF0", new Ball(new(0.158f, 0.872f, 0.125f), new(0.074f, 0.074f, 0.052f))) { IsHead = true },
            ];
            // Set on the ball of the lotus leaf only. The veins are placed by Vein without it.
            var tilt = new Vector3(9, 0, -9);
            // The eye is described for the left side and mirrored for the right, and both hang on
            // the head. The stalk starts at 0.88, below the head's top at 0.92, and carries the
            // leaf on the same bone, so the two tilt together.
            return
            [
                .. eye.Select(part => part.On(bones["Head"])),
                .. eye.Select(part => part.Mirrored().On(bones["Head"])),
                new Part("3F7A5C", new Limb(new(0, 0.88f, -0.05f), 0.06f, new(0.02f, 1.00f, -0.09f), 0.12f)).On(bones["Crest"]),
                new Part("4A8F68", new Ball(new(0.03f, 1.035f, -0.09f), new(0.37f, 0.045f, 0.34f)) { Turn = tilt })
                {
                    // Coarser than the 0.012 to 0.014 of the small parts here, as this leaf is
                    // 0.74 wide. The seven veins stand at i / 7 of a turn, and i stops at 6
                    // because 7 would fall on the first again.
                    Grid = 0.024f,
                    Patches = [.. Enumerable.Range(0, 7).Select(static i => Vein(i * MathF.Tau / 7))],
                }.On(bones["Crest"]),
                new Part("2F5F48",
                    Limb.Chain(new(0.04f, 1.03f, -0.11f, 0.018f), new(0.05f, 1.14f, -0.11f, 0.016f), new(0.12f, 1.21f, -0.09f, 0.020f)))
                .On(bones["Crest"]),
                new Part("EE93A0", new Limb(new(0.21f, 1.02f, 0.06f), 0.048f, new(0.22f, 1.11f, 0.06f), 0.008f)).On(bones["Crest"]),
            ];
        },
        Top = 1.25f,
    };

    /// <summary>A bear so old that moss and mushrooms grow on it.</summary>
    public static Upright Bear => new("bear", "7A6257")
    {
        Head = new Ball(new(0, 1.36f, 0.08f), new(0.365f, 0.295f, 0.30f)),
        Body = new Ball(new(0, 0.72f, 0), new(0.40f, 0.50f, 0.35f)),
        Arm = new Limb(new(0.31f, 0.97f, 0), 0.155f, new(0.485f, 0.50f, 0.10f), 0.145f),
        Leg = new Limb(new(0.22f, 0.36f, 0.02f), 0.20f, new(0.27f, 0.13f, 0.06f), 0.155f),
        Foot = 0.05f,
        Markings =
        [
            new Patch("F3E2C0", new Ball(new(0, 0.68f, 0.34f), new(0.26f, 0.34f, 0.16f)), 0.12f),
            new Patch("4F423F", new Ball(new(0.53f, 0.40f, 0.12f), new(0.2f)), 0.16f),
            new Patch("4F423F", new Ball(new(-0.53f, 0.40f, 0.12f), new(0.2f)), 0.16f),
            new Patch("8DA862", new Ball(new(0, 1.66f, 0.05f), new(0.30f, 0.10f, 0.28f)), 0.08f),
            new Patch("8DA862", new Ball(new(0.34f, 1.16f, -0.02f), new(0.17f, 0.07f, 0.2f)), 0.08f),
            new Patch("8DA862", new Ball(new(-0.34f, 1.16f, -0.02f), new(0.17f, 0.07f, 0.2f)), 0.08f),
        ],
        Own = static bones =>
        {
            // Fur first, then the paler inside, which reaches to Z 0.12 where the fur ends at
            // 0.105 and so shows in front. Both are for the left ear; BothSides adds the right
            // one.
            Part[] ear =
            [
                new Part("7A6257", new Ball(new(0.275f, 1.59f, 0.04f), new(0.105f, 0.105f, 0.065f))),
                new Part("C99A82", new Ball(new(0.278f, 1.585f, 0.085f), new(0.062f, 0.062f, 0.035f))),
            ];
            // Given for the left foot. Its place is a fixed number and does not follow Leg or Foot
            // when those change.
            var paw = new Part("D7A08A", new Ball(new(0.285f, 0.14f, 0.255f), new(0.075f, 0.065f, 0.03f)));
            // The bone decides what moves together: the mushrooms on the shoulder sit where the
            // arm begins but hang on the body, so they stay put when the arm swings. The fronds
            // share one root just inside the top of the head and therefore go with the crest.
            return
            [
                new Part("E7D2AE", new Ball(new(0, 1.285f, 0.32f), new(0.15f, 0.105f, 0.085f))) { IsHead = true }.On(bones["Head"]),
                new Part("2F2A30", new Ball(new(0, 1.345f, 0.405f), new(0.052f, 0.036f, 0.03f))).On(bones["Head"]),
                .. ear.SelectMany(part => part.BothSides(bones["Head"])),
                .. bones.Pair("Leg", paw),
                .. Mushroom(new(-0.08f, 1.63f, 0.08f), 0.095f, bones["Crest"]),
                .. Mushroom(new(0.40f, 1.06f, 0.03f), 0.075f, bones["Body"]),
                .. Mushroom(new(0.31f, 1.07f, 0.11f), 0.06f, bones["Body"]),
                Frond(0.05f, 1.76f).On(bones["Crest"]),
                Frond(0.14f, 1.78f).On(bones["Crest"]),
                Frond(0.23f, 1.74f).On(bones["Crest"]),
            ];
        },
        Top = 1.8f,
        // On his shoulders.
        Saddle = new(0, 1.18f, -0.29f),
    };

    /// <summary>All the bad luck of a year: soot on dead twigs, with embers in it, and the seals that it has torn.</summary>
    public static Upright Evil => new("evil", "3A3640")
    {
        Head = new Ball(new(0, 1.17f, 0.32f), new(0.37f, 0.28f, 0.29f)),
        Snout =
        [
            new Ball(new(0, 1.04f, 0.42f), new(0.29f, 0.16f, 0.23f)),
            // Heavy brows over the eyes.
            .. Limb.Chain(new(0, 1.30f, 0.54f, 0.055f), new(0.19f, 1.38f, 0.50f, 0.075f), new(0.37f, 1.47f, 0.34f, 0.035f)),
            .. Limb.Chain(new(0, 1.30f, 0.54f, 0.055f), new(-0.19f, 1.38f, 0.50f, 0.075f), new(-0.37f, 1.47f, 0.34f, 0.035f)),
        ],
        Body = new Ball(new(0, 0.84f, -0.04f), new(0.50f, 0.56f, 0.42f)),
        Arm = new Limb(new(0.40f, 1.10f, 0.04f), 0.21f, new(0.62f, 0.36f, 0.22f), 0.165f),
        Leg = new Limb(new(0.24f, 0.38f, 0.02f), 0.20f, new(0.29f, 0.13f, 0.05f), 0.165f),
        Foot = 0.06f,
        Markings =
        [
            new Patch("5B5662", new Ball(new(0, 1.52f, -0.20f), new(0.55f, 0.24f, 0.40f)), 0.2f, 0.8f),
            // What still glows in its chest and its claws.
            .. Glow(new(0.03f, 0.96f, 0.37f), new(-0.08f, 0.82f, 0.375f), new(0.07f, 0.68f, 0.36f), new(-0.03f, 0.48f, 0.28f)),
            .. Glow(new(-0.08f, 0.82f, 0.375f), new(-0.25f, 0.74f, 0.32f)),
            .. Glow(new(0.07f, 0.68f, 0.36f), new(0.25f, 0.62f, 0.29f)),
            new Patch("E8632C", new Ball(new(0.66f, 0.24f, 0.26f), new(0.13f)), 0.12f),
            new Patch("E8632C", new Ball(new(-0.66f, 0.24f, 0.26f), new(0.13f)), 0.12f),
        ],
        Own = static bones =>
        {
            // Grows upwards like a tusk: the thick root at 0.99 lies just inside the snout, and
            // the thin tip at 1.11 stands out of it.
            var fang = new Part("F1E4C6", new Limb(new(0.15f, 0.99f, 0.60f), 0.036f, new(0.17f, 1.11f, 0.65f), 0.008f));
            // Three spikes that start inside the head, so their thick ends are hidden, and run out
            // to points: one almost level, one upwards, one downwards.
            var tuft = new Part("2A2730",
                new Limb(new(0.30f, 1.12f, 0.20f), 0.13f, new(0.56f, 1.06f, 0.16f), 0.014f),
                new Limb(new(0.28f, 1.26f, 0.16f), 0.13f, new(0.56f, 1.32f, 0.06f), 0.014f),
                new Limb(new(0.24f, 1.02f, 0.24f), 0.12f, new(0.42f, 0.84f, 0.26f), 0.014f))
            { Melt = 0.03f };
            // The second and fourth twigs fork from the first and third, starting on their lowest
            // stretch, and each seal hangs 0.04 in front of a bend. Move a twig and its fork and
            // seal must follow. Twig needs at least two bends, as it divides by their number less
            // one; its last radius is a fifth of the first, 0.0096 after 0.048.
            return
            [
                .. fang.BothSides(bones["Head"]),
                .. tuft.BothSides(bones["Head"]),
                Twig(new(0.16f, 1.36f, -0.18f), new(0.26f, 1.72f, -0.24f), new(0.20f, 2.04f, -0.22f), new(0.34f, 2.34f, -0.26f)).On(bones["Body"]),
                Twig(new(0.23f, 1.66f, -0.23f), new(0.44f, 1.86f, -0.22f), new(0.50f, 2.10f, -0.24f)).On(bones["Body"]),
                Twig(new(-0.14f, 1.36f, -0.20f), new(-0.20f, 1.76f, -0.28f), new(-0.38f, 2.02f, -0.26f), new(-0.36f, 2.24f, -0.30f)).On(bones["Body"]),
                Twig(new(-0.19f, 1.70f, -0.27f), new(-0.06f, 1.96f, -0.26f), new(-0.10f, 2.20f, -0.28f)).On(bones["Body"]),
                Twig(new(0.40f, 1.22f, -0.16f), new(0.66f, 1.46f, -0.24f), new(0.74f, 1.74f, -0.22f), new(0.92f, 1.86f, -0.26f)).On(bones["Body"]),
                Twig(new(-0.40f, 1.22f, -0.16f), new(-0.68f, 1.42f, -0.24f), new(-0.80f, 1.66f, -0.22f), new(-0.78f, 1.88f, -0.26f)).On(bones["Body"]),
                .. Seal(new(0.50f, 2.06f, -0.20f), 0.46f, 0.10f, bones["Body"]),
                .. Seal(new(-0.37f, 2.04f, -0.22f), 0.38f, 0.10f, bones["Body"]),
                .. Seal(new(0.73f, 1.70f, -0.18f), 0.44f, 0.09f, bones["Body"]),
                .. Seal(new(-0.79f, 1.68f, -0.18f), 0.52f, 0.09f, bones["Body"]),
            ];
        },
        Top = 1.8f,
    };

    /// <summary>
    /// Pairs each point with the next, so four points give three streaks and a single point gives
    /// none. A side crack joins the main one by starting at one of its points.
    /// </summary>
    static IEnumerable<Patch> Glow(params Vector3[] way) =>
        way.Zip(way.Skip(1), static (from, to) => new Patch("F0803A", new Limb(from, 0.034f, to, 0.026f), 0.04f));

    /// <summary>Bare, and thinner at each bend.</summary>
    static Part Twig(params Vector3[] bends) =>
        new("6B5850", Limb.Chain([.. bends.Select((bend, i) => new Vector4(bend, 0.048f * (1 - 0.8f * i / (bends.Length - 1))))])) { Melt = 0.01f };

    /// <summary>A strip of red paper with a stroke of ink, torn off below.</summary>
    static IEnumerable<Part> Seal(Vector3 top, float length, float half, int bone)
    {
        // Full width down to the middle, then narrower. The last station is shifted sideways,
        // which makes the tear slant: with half 0.10 it is 0.015 to either side of a point 0.055
        // off the line.
        yield return new Part("D2402E", Blade.Chain(Vector3.UnitX, 0.016f,
            new(Down(0), half), new(Down(0.5f), half), new(Down(0.8f), half * 0.9f), new(Down(1, half * 0.55f), half * 0.15f)))
        {
            // The ink takes its ends from Down too, so it stays on the swaying strip. On a strip
            // of 0.46 it runs from about 0.07 to 0.30 below the top.
            Melt = 0,
            Grid = 0.013f,
            Patches = [new Patch("2A2730", new Limb(Down(0.16f), 0.020f, Down(0.66f), 0.014f), 0.012f)],
        }.On(bone);

        // Share runs from 0 at the top to 1 at the lower end. The sine takes radians and gives one
        // sway to the side and back past the line, while the strip drifts forward. For length 0.46
        // and share 0.5 the offset is about (0.027, -0.23, 0.025).
        Vector3 Down(float share, float aside = 0) => top + new Vector3(0.03f * MathF.Sin(share * 4) + aside, -length * share, 0.05f * share);
    }

    /// <summary>
    /// Size is the radius of the cap, and the other lengths are shares of it, except the soft edge
    /// of the dots. Stem and cap get the same bone, or they would come apart in motion.
    /// </summary>
    static IEnumerable<Part> Mushroom(Vector3 foot, float size, int bone)
    {
        // The end of the stem, the centre of the cap, its cut and its dots all start from this
        // point. A size of 0.095 puts it about 0.12 above the foot.
        var head = foot + new Vector3(0, size * 1.3f, 0);
        // Ends at the centre of the cap and is much thinner than it, so the top of the stem is
        // covered.
        yield return new Part("F6EAD2", new Limb(foot, size * 0.36f, head, size * 0.30f)).On(bone);
        yield return new Part("CF4533", new Ball(head, new(size, size * 0.72f, size)))
        {
            // Cuts through the centre, which leaves a dome that is widest at its rim. The lower
            // half would hide more than half of the stem.
            Cuts = [Cut.Below(head.Y)],
            Patches = [Dot(new(0.3f, 0.6f, 0.5f)), Dot(new(-0.5f, 0.45f, 0.5f)), Dot(new(0, 0.7f, -0.4f))],
        }.On(bone);

        // The direction is in units of size and ends near the surface of the cap. Its Y has to
        // stay above 0, as everything below the centre is cut away.
        Patch Dot(Vector3 way) => new("FBF3E2", new Ball(head + way * size, new(size * 0.2f)), 0.02f);
    }

    /// <summary>
    /// All fronds start at one root and fan out by x and top alone. They widen towards the end,
    /// from 0.020 to 0.036, and are flattened along Z.
    /// </summary>
    static Part Frond(float x, float top) =>
        new("7FA35B", new Limb(new(0.11f, 1.62f, 0.05f), 0.020f, new(x, top, 0.06f), 0.036f) { Flat = new(0, 0, 0.4f) });

    /// <summary>A ray of a star that goes on to a point.</summary>
    static Part Leaf(Limb ray)
    {
        // Goes on for another 0.6 of the ray and droops by 0.045: a level ray of 0.10 gets its tip
        // 0.06 further out and 0.045 lower.
        var tip = ray.To + (ray.To - ray.From) * 0.6f - new Vector3(0, 0.045f, 0);
        return new Part("6F9A55", ray, new Limb(ray.To, ray.ToRadius, tip, 0.008f) { Flat = ray.Flat })
        {
            // The second limb starts with the end radius and the flatness of the ray, so there is
            // no step for this to smooth, only the bend. The pale patch sits above that bend and
            // so lightens the upper side.
            Melt = 0.02f,
            Grid = 0.014f,
            Patches = [new Patch("A4C47C", new Ball(ray.To + new Vector3(0, 0.03f, 0), new(0.06f)), 0.06f)],
        };
    }

    /// <summary>
    /// The angle is in radians around the vertical, from 0 at the front towards the left side.
    /// </summary>
    static Patch Vein(float angle)
    {
        // Just above the centre of the frog's lotus leaf at (0.03, 1.035, -0.09); the two have to
        // move together.
        var middle = new Vector3(0.03f, 1.06f, -0.10f);
        // Level and of length 1, so the factors below are distances.
        var way = new Vector3(MathF.Sin(angle), 0, MathF.Cos(angle));
        // Starts 0.06 out, which keeps the veins from running into one blot, and stops at 0.30,
        // before the leaf ends at 0.34 to 0.37.
        return new Patch("8CC49B", new Limb(middle + way * 0.06f, 0.008f, middle + way * 0.30f, 0.008f), 0.05f, 0.6f);
    }
}
