/*
 * Makes the parts of things that people carry, wear on the back or hold before them. What is held
 * in the hand is placed with At, relative to Grip, and fastened to bones.Held, so it follows the
 * hand; loads on the back or before the chest have fixed body coordinates and hang on bones.Chest.
 * The bow uses both, for its quiver, and the letter puts its bag on bones.Hips. Of the person,
 * Abacus reads the belly, and Broom and Washing read colours. Playing returns no parts but the
 * stance that goes with the flute.
 */
using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>What people of the country have with them: harvest, household, animals.</summary>
static class Goods
{
    const string Wood = "8A5A3C", Bamboo = "C59A5C", Steel = "B9C2C8", Gold = "E2AD4D", Paper = "FBF3E2";

    /// <summary>
    /// Origin of At, and so of what is held in the hand: another grip moves those things together,
    /// but not the loads on chest and back.
    /// </summary>
    static readonly Vector3 Grip = Belongings.Grip;

    /// <summary>
    /// The blade begins at the very point where the handle ends, 0.24 above the hand, and a little
    /// wider (0.030 against 0.022), so it encloses the wood. From there it bends sideways and down
    /// again to a tip of 0.008. Flattening along z makes it thin from front to back.
    /// </summary>
    public static IEnumerable<Part> Sickle(Person person, PersonBones bones) =>
    [
        Pole(Wood, new(At(0, -0.14f), 0.024f), new(At(0, 0.24f), 0.022f)).On(bones.Held),
        new Part(Steel, Limb.FlatChain(new(0, 0, 0.5f), new(At(0, 0.24f), 0.030f), new(At(-0.12f, 0.38f), 0.038f), new(At(-0.28f, 0.38f), 0.032f),
            new(At(-0.38f, 0.26f), 0.008f))) { Melt = 0.02f }.On(bones.Held),
    ];

    /// <summary>A copper pot whose spout is as long as an arm: the tea never misses the bowl.</summary>
    public static IEnumerable<Part> TeaPot(Person person, PersonBones bones)
    {
        // Centre of the pot, beside and below the hand. Body, spout, lid and the ends of the
        // handle are measured from it, but the two middle points of the handle come from At,
        // because they must pass through the hand. Moving the pot therefore stretches the handle.
        var pot = At(-0.14f, -0.06f);
        // The spout starts inside the belly, so its root does not show. The lid is centred 0.145
        // above the middle, exactly where the neck ends: 0.09 + 0.055.
        return
        [
            new Part("C07A45", new Ball(pot, new(0.115f, 0.10f, 0.115f)), new Limb(pot, 0.07f, pot + new Vector3(0, 0.09f, 0), 0.055f))
            {
                Melt = 0.03f,
                Patches = [new Patch("EFB67C", new Ball(pot + new Vector3(-0.03f, 0.03f, 0.11f), new(0.06f)), 0.06f)],
            }.On(bones.Held),
            Pole("C07A45", new(pot - new Vector3(0.07f, 0.04f, 0), 0.035f), new(pot + new Vector3(-0.16f, 0.04f, 0), 0.020f), new(pot + new Vector3(-0.36f, 0.40f, 0), 0.013f)).On(bones.Held),
            Pole("8F4F2E", new(pot + new Vector3(0.04f, 0.08f, 0), 0.015f), new(At(0.01f, 0.075f), 0.017f), new(At(0.02f, -0.06f), 0.017f), new(pot + new Vector3(0.09f, -0.04f, 0), 0.015f)).On(bones.Held),
            new Part("8F4F2E", new Ball(pot + new Vector3(0, 0.145f, 0), new(0.062f, 0.022f, 0.062f)), new Ball(pot + new Vector3(0, 0.185f, 0), new(0.024f))) { Melt = 0.01f }.On(bones.Held),
        ];
    }

    /// <summary>A student's whole household on his back: a shelf of bamboo with books, and a little roof against the rain.</summary>
    public static IEnumerable<Part> BookRack(Person person, PersonBones bones)
    {
        // A thick upright limb cut down to a box. The radius must reach the box's corners: the
        // farthest is 0.19 to the side and 0.14 to the front, about 0.236 from the axis, within
        // 0.25. A wider or deeper shelf needs a larger radius, or its edges turn round.
        yield return new Part(Bamboo, new Limb(new(0, 0.50f, -0.29f), 0.25f, new(0, 0.92f, -0.29f), 0.25f))
        {
            Cuts = [Cut.Below(0.50f), Cut.Above(0.92f), Cut.InFront(-0.15f), Cut.Behind(-0.42f), Cut.Beyond(Vector3.UnitX, new(0.19f, 0, 0)),
                Cut.Beyond(-Vector3.UnitX, new(-0.19f, 0, 0))],
            Patches = [new Patch(Wood, new Ball(new(0, 0.71f, -0.42f), new(0.3f, 0.02f, 0.2f)), 0.02f)],
        }.On(bones.Chest);
        // Books lie 0.06 apart with a radius of 0.034, so they overlap slightly and leave no gap.
        // The lowest reaches down to 0.921 and rests on the shelf, which is cut off at 0.92.
        for (var i = 0; i < 3; i++)
            yield return new Part(i switch { 0 => "4A6FA5", 1 => "C8442F", _ => Paper },
                new Limb(new(-0.12f, 0.955f + 0.06f * i, -0.29f), 0.034f, new(0.12f, 0.955f + 0.06f * i, -0.29f), 0.034f)).On(bones.Chest);
        foreach (var side in (int[])[1, -1])
            yield return Pole(Wood, new(0.19f * side, 0.55f, -0.36f, 0.016f), new(0.20f * side, 1.22f, -0.46f, 0.015f)).On(bones.Chest);
        // Behind his head, or it would look like a second hat.
        yield return new Part("7F9C72", new Limb(new(0, 1.20f, -0.62f), 0.23f, new(0, 1.25f, -0.54f), 0.23f) { Flat = new(0, 0.86f, 0) }).On(bones.Chest);
    }

    /// <summary>Held before the chest: a frame with a beam, and on each rod a bead above and one below.</summary>
    public static IEnumerable<Part> Abacus(Person person, PersonBones bones)
    {
        const float half = 0.20f, high = 0.13f, beam = 0.04f;
        // Hides the At of the class: here a point is given in the plane of the frame, before the
        // chest and pushed out by the belly. The plane leans, so the upper edge at y = 0.13 lies
        // 0.0325 further forward than the middle, and the lower edge as much further back.
        Vector3 At(float x, float y) => new(x, 0.66f + y, 0.36f + person.Belly + 0.25f * y);
        Limb Bar(float x, float y, float toX, float toY, float radius) => new(At(x, y), radius, At(toX, toY), radius);
        // Neighbouring bars of the frame end in the same corner points, so it closes. The thinner
        // fifth one is the beam, above the middle.
        yield return new Part(Wood, Bar(-half, high, half, high, 0.024f), Bar(-half, -high, half, -high, 0.024f), Bar(-half, -high, -half, high, 0.024f),
            Bar(half, -high, half, high, 0.024f), Bar(-half, beam, half, beam, 0.014f))
        { Melt = 0.01f }.On(bones.Chest);
        // Five rods from -0.14 to 0.14, inside the frame at 0.20. The upper bead is at the beam on
        // every rod. The lower one touches it closely on rods -2, 0 and 2, and on -1 and 1 lies at
        // y = -0.084, where its underside (-0.106) just meets the lower bar (-0.13 + 0.024).
        for (var rod = -2; rod <= 2; rod++)
        {
            var x = rod * 0.07f;
            yield return new Part(Bamboo, Bar(x, -high, x, high, 0.007f)).On(bones.Chest);
            // Those that lie at the beam count.
            foreach (var y in (float[])[beam + 0.042f, rod % 2 == 0 ? beam - 0.042f : 0.046f - high])
                yield return new Part(Gold, new Ball(At(x, y), new(0.031f, 0.022f, 0.031f))).On(bones.Chest);
        }
    }

    /// <summary>The morning's catch, strung on a twig of willow.</summary>
    public static IEnumerable<Part> Fish(Person person, PersonBones bones) =>
    [
        Pole("6E8F5A", new(At(0.03f, 0.15f), 0.010f), new(At(0, 0), 0.014f), new(At(0, -0.14f), 0.012f)).On(bones.Held),
        .. OneFish("E0603E", At(0.07f, -0.20f) + new Vector3(0, 0, 0.03f), bones), .. OneFish("6F9CB4", At(-0.07f, -0.18f), bones),
    ];

    /// <summary>One that hangs from the right hand, by its mouth.</summary>
    public static IEnumerable<Part> OneFish(string colour, Vector3 middle, PersonBones bones) =>
    [
        new Part(colour, new Ball(middle, new(0.062f, 0.125f, 0.045f)),
            new Limb(middle - new Vector3(0, 0.10f, 0), 0.022f, middle + new Vector3(0.045f, -0.20f, 0), 0.026f),
            new Limb(middle - new Vector3(0, 0.10f, 0), 0.022f, middle + new Vector3(-0.045f, -0.20f, 0), 0.026f))
        {
            // The pale belly is on the side of positive x. The two limbs of the tail fin start at
            // one point and spread. The eyes are one bar right through the head, longer than the
            // head is thick, so an end comes out on either side.
            Melt = 0.02f,
            Patches = [new Patch("F3EFE0", new Ball(middle + new Vector3(0.05f, 0.02f, 0), new(0.04f, 0.09f, 0.06f)), 0.03f)],
        }.On(bones.Held),
        // Both eyes.
        new Part("2B2530", new Limb(middle + new Vector3(-0.012f, 0.07f, -0.04f), 0.013f, middle + new Vector3(-0.012f, 0.07f, 0.04f), 0.013f)) { Grid = 0.009f }.On(bones.Held),
    ];

    /// <summary>An open shell with its pearl.</summary>
    public static IEnumerable<Part> Shell(Person person, PersonBones bones) =>
    [
        new Part("8C7A8E", new Ball(At(0, 0.06f) + new Vector3(0, 0, 0.03f), new(0.15f, 0.035f, 0.12f))).On(bones.Held),
        new Part("8C7A8E", new Ball(At(0, 0.16f) - new Vector3(0, 0, 0.07f), new(0.15f, 0.12f, 0.035f)) { Turn = new(-20, 0, 0) })
        {
            // The lining is set in front of the upper half, so its back keeps the dark colour, and
            // it is smaller (0.12 by 0.09 against 0.15 by 0.12), which leaves a dark rim. The
            // pearl sinks about 0.018 into the lower half instead of floating over it.
            Patches = [new Patch("F6E4E4", new Ball(At(0, 0.16f), new(0.12f, 0.09f, 0.06f)), 0.02f)],
        }.On(bones.Held),
        new Part("FFF8EC", new Ball(At(0, 0.125f) + new Vector3(0, 0, 0.03f), new(0.048f))).On(bones.Held),
    ];

    /// <summary>
    /// The bristles widen downwards from 0.045 to 0.13 and are cut off at 0.01. That height counts
    /// from the ground, not from the hand like the other numbers, so another grip changes how much
    /// of them is left.
    /// </summary>
    public static IEnumerable<Part> Broom(Person person, PersonBones bones) =>
    [
        Pole(Wood, new(At(0, -0.16f), 0.022f), new(At(0, 0.86f), 0.020f)).On(bones.Held),
        new Part("D6B36F", new Limb(At(0, -0.14f), 0.045f, At(0, -0.42f), 0.13f) { Flat = new(0, 0, 0.5f) }) { Cuts = [Cut.Below(0.01f)] }.On(bones.Held),
        new Part(person.Sash, new Limb(At(-0.03f, -0.17f), 0.05f, At(0.03f, -0.17f), 0.05f)).On(bones.Held),
    ];

    /// <summary>A bow in the hand, and arrows over the shoulder.</summary>
    public static IEnumerable<Part> Bow(Person person, PersonBones bones) =>
    [
        Pole(Wood, new(At(0.10f, -0.44f), 0.014f), new(At(-0.06f, -0.22f), 0.026f), new(At(0, 0), 0.026f), new(At(-0.06f, 0.34f), 0.026f),
            new(At(0.10f, 0.58f), 0.014f)).On(bones.Held),
        Pole(Paper, new(At(0.10f, -0.44f), 0.007f), new(At(0.10f, 0.58f), 0.007f)).On(bones.Held),
        new Part("7A4330", new Limb(new(0.14f, 0.62f, -0.26f), 0.07f, new(-0.16f, 1.02f, -0.26f), 0.085f)).On(bones.Chest),
        .. Enumerable.Range(0, 3).Select(i => new Part(i == 1 ? "D2452F" : Paper,
            new Limb(new(-0.15f - 0.03f * i, 1.05f, -0.28f + 0.04f * i), 0.014f, new(-0.27f - 0.03f * i, 1.24f, -0.28f + 0.04f * i),
            0.038f) { Flat = new(0, 0, 0.5f) }).On(bones.Chest)),
    ];

    /// <summary>A sealed jar in both arms.</summary>
    public static IEnumerable<Part> WineJar(Person person, PersonBones bones)
    {
        var jar = new Part("8F5B3E", new Ball(new(0, 0.60f, 0.34f), new(0.165f, 0.16f, 0.15f)), new Limb(new(0, 0.72f, 0.34f), 0.085f, new(0, 0.79f, 0.34f), 0.075f));
        // The label lies on the front of the belly, at 0.34 + 0.15 = 0.49. The two offsets are
        // perpendicular diagonals, so the strips between their ends cross in a square standing on
        // its corner, about 0.14 along an edge.
        Vector3 label = new(0, 0.60f, 0.49f), corner = new(0.05f, 0.05f, 0), other = new(0.05f, -0.05f, 0);
        var red = Tone.Of("C8442F");
        // A strip goes right through the jar, so the cut at its middle keeps the paper off the
        // back. The first strip makes it 0.006 thicker than the jar; the second passes 0 because
        // it just narrows the first.
        return
        [
            jar.On(bones.Chest),
            // Red paper, put on with a corner up.
            (jar with { Cuts = [Cut.Behind(0.34f)] }).Strip(red, label - corner, label + corner, 0.006f).Strip(red, label - other, label + other, 0).On(bones.Chest),
            new Part("E3C48C", new Ball(new(0, 0.82f, 0.34f), new(0.105f, 0.055f, 0.105f))).On(bones.Chest),
        ];
    }

    /// <summary>A falcon on the fist.</summary>
    public static IEnumerable<Part> Falcon(Person person, PersonBones bones) =>
    [
        new Part("7A5C48", new Ball(At(0, 0.20f), new(0.085f, 0.14f, 0.085f)), new Ball(At(0, 0.36f), new(0.068f)),
            new Limb(At(0, 0.10f), 0.05f, At(0.02f, -0.10f) - new Vector3(0, 0, 0.08f), 0.025f))
        {
            // The pale breast is centred in front of the body and leaves the back brown. The eyes
            // are centred just inside the head, 0.065 from its middle against a radius of 0.068,
            // so they bulge without coming loose.
            Melt = 0.03f,
            Patches = [new Patch("F0DFC0", new Ball(At(0, 0.22f) + new Vector3(0, 0, 0.09f), new(0.055f, 0.10f, 0.05f)), 0.03f)],
        }.On(bones.Held),
        .. Enumerable.Range(0, 2).Select(i => new Part("5A4238",
            new Ball(At(i * 0.16f - 0.08f, 0.19f) - new Vector3(0, 0, 0.02f), new(0.030f, 0.15f, 0.075f))).On(bones.Held)),
        new Part(Gold, new Limb(At(0, 0.36f) + new Vector3(0, 0, 0.06f), 0.024f, At(0, 0.325f) + new Vector3(0, 0, 0.105f), 0.008f)).On(bones.Held),
        new Part("2B2530", new Ball(At(-0.047f, 0.375f) + new Vector3(0, 0, 0.043f), new(0.014f)), new Ball(At(0.047f, 0.375f) + new Vector3(0, 0, 0.043f), new(0.014f))).On(bones.Held),
    ];

    /// <summary>A broad curved blade with a red cloth at its pommel.</summary>
    public static IEnumerable<Part> Sabre(Person person, PersonBones bones) =>
    [
        Pole(Wood, new(At(0, -0.10f), 0.026f), new(At(0, 0.06f), 0.026f)).On(bones.Held),
        new Part(Gold, new Ball(At(0, 0.08f), new(0.075f, 0.022f, 0.06f))).On(bones.Held),
        new Part(Steel, Limb.FlatChain(new(0, 0, 0.6f), new(At(0, 0.11f), 0.036f), new(At(0, 0.32f), 0.048f), new(At(-0.03f, 0.50f), 0.060f),
            new(At(-0.08f, 0.64f), 0.046f), new(At(-0.16f, 0.77f), 0.008f))) { Melt = 0.02f }.On(bones.Held),
        new Part("D2452F", new Limb(At(0, -0.12f), 0.018f, At(-0.07f, -0.25f), 0.038f) { Flat = new(0, 0, 0.5f) },
            new Limb(At(0, -0.12f), 0.018f, At(0.02f, -0.31f), 0.040f) { Flat = new(0, 0, 0.5f) }) { Melt = 0.01f }.On(bones.Held),
    ];

    /// <summary>A gourd as large as a child, on the back.</summary>
    public static IEnumerable<Part> Gourd(Person person, PersonBones bones)
    {
        // The balls overlap between 0.83 and 0.87, and there the red band goes round. It is made
        // from the gourd itself and so follows its waist; if a ball moves, the heights of the band
        // must move too.
        var gourd = new Part("D9913A", new Ball(new(0, 0.64f, -0.36f), new(0.23f, 0.23f, 0.20f)), new Ball(new(0, 0.98f, -0.34f), new(0.155f, 0.15f, 0.14f)))
        {
            Melt = 0.08f,
            Patches = [new Patch("F4C776", new Ball(new(0.10f, 0.72f, -0.52f), new(0.08f)), 0.08f)],
        };
        return
        [
            gourd.On(bones.Chest),
            gourd.Band(Tone.Of("C8442F"), 0.825f, 0.87f, 0.03f).On(bones.Chest),
            new Part(Wood, new Limb(new(0, 1.12f, -0.34f), 0.035f, new(0.03f, 1.20f, -0.34f), 0.028f)).On(bones.Chest),
        ];
    }

    /// <summary>A flute, to be played with <see cref="Playing"/>.</summary>
    public static IEnumerable<Part> Flute(Person person, PersonBones bones) =>
    [
        Pole("6E8F5A", new(At(-0.10f, 0.01f), 0.022f), new(At(0.34f, 0.06f), 0.022f)).On(bones.Held),
        new Part("D2452F", new Limb(At(-0.10f, 0), 0.018f, At(-0.12f, -0.18f), 0.034f) { Flat = new(0, 0, 0.4f) }).On(bones.Held),
    ];

    /// <summary>Both hands at the mouth of somebody of this height.</summary>
    public static Stance Playing(float height) => new(new Vector3(0.05f, 0.955f, 0.335f) * height, new Vector3(-0.24f, 0.95f, 0.335f) * height);

    /// <summary>A tub with wet cloth at the hip.</summary>
    public static IEnumerable<Part> Washing(Person person, PersonBones bones) =>
    [
        new Part(Wood, new Limb(new(0, 0.50f, 0.35f), 0.16f, new(0, 0.66f, 0.35f), 0.20f)) { Cuts = [Cut.Below(0.50f), Cut.Above(0.66f)] }.On(bones.Chest),
        new Part(person.Trim, new Ball(new(-0.07f, 0.68f, 0.36f), new(0.10f, 0.065f, 0.11f))).On(bones.Chest),
        new Part("E8909C", new Ball(new(0.08f, 0.69f, 0.33f), new(0.10f, 0.06f, 0.10f)),
            new Limb(new(0.10f, 0.68f, 0.46f), 0.05f, new(0.12f, 0.50f, 0.56f), 0.06f) { Flat = new(0, 0, 0.5f) }) { Melt = 0.03f }.On(bones.Chest),
    ];

    /// <summary>A wide wooden rake, as salt is drawn together.</summary>
    public static IEnumerable<Part> Rake(Person person, PersonBones bones) =>
    [
        Pole(Bamboo, new(At(0, -0.46f), 0.022f), new(At(0, 0.92f), 0.022f)).On(bones.Held),
        new Part(Wood, new Limb(At(-0.22f, 0.94f), 0.036f, At(0.22f, 0.94f), 0.036f)).On(bones.Held),
        .. Enumerable.Range(0, 4).Select(tooth => Pole(Wood, new(At(0.135f * tooth - 0.2f, 0.94f), 0.022f), new(At(0.135f * tooth - 0.2f, 0.82f), 0.018f)).On(bones.Held)),
    ];

    /// <summary>A letter with a red frame for the name, and a bag of more at the belt.</summary>
    public static IEnumerable<Part> Letter(Person person, PersonBones bones) =>
    [
        Sheet("E6D3A6", At(-0.02f, 0.16f), new(0.085f, 0.15f, 0.012f)).On(bones.Held),
        Sheet("C8442F", At(-0.02f, 0.16f), new(0.042f, 0.12f, 0.017f)).On(bones.Held),
        Sheet(Paper, At(-0.02f, 0.16f), new(0.027f, 0.105f, 0.022f)).On(bones.Held),
        new Part("9A6B42", new Ball(new(0.24f, 0.52f, 0.08f), new(0.075f, 0.11f, 0.13f))).On(bones.Hips),
    ];

    /// <summary>With straight edges, half as large as given.</summary>
    static Part Sheet(string colour, Vector3 middle, Vector3 half) => new(colour, new Ball(middle, half * 2))
    {
        Cuts =
        [
            Cut.Below(middle.Y - half.Y), Cut.Above(middle.Y + half.Y), Cut.InFront(middle.Z + half.Z), Cut.Behind(middle.Z - half.Z),
            Cut.Beyond(Vector3.UnitX, middle + half), Cut.Beyond(-Vector3.UnitX, middle - half),
        ],
    };

    /// <summary>
    /// Each point carries its own radius as the fourth number, and Limb.Chain joins them in the
    /// order given, so a pole can bend and taper: the spout of the teapot runs from 0.035 to 0.013.
    /// The caller still has to fasten the result to a bone.
    /// </summary>
    static Part Pole(string colour, params Vector4[] points) => new(colour, Limb.Chain(points)) { Melt = 0.01f };

    /// <summary>A point beside and above the hand.</summary>
    static Vector3 At(float x, float y) => Grip + new Vector3(x, y, 0);
}
