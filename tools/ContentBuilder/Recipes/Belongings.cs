/*
 * Builds the solids for carried things: each public method takes a Person and his PersonBones and
 * returns coloured Part objects already tied to a bone. Wears lists name these methods without
 * calling them, so the signature has to stay the same for all. Coordinates are those of the body
 * before it is posed. Things on the back go on Chest, while things in the hand are laid out around
 * Grip and go on Held, so that they follow the hand into whatever Stance is set.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>What people carry: on their backs, around their necks, in their right hands.</summary>
static class Belongings
{
    /// <summary>Where a held thing is grasped; things are made upright around it.</summary>
    public static readonly Vector3 Grip = PersonBones.Hand with { X = -PersonBones.Hand.X };

    /// <summary>
    /// The ring goes with the chest, but the tail has a bone of its own and can move apart from it.
    /// Both limbs of the tail share the point (0.13, 0.83, -0.22) with radius 0.05; move it in
    /// both, or the tail comes apart.
    /// </summary>
    public static IEnumerable<Part> Scarf(Person person, PersonBones bones) =>
    [
        new Part(person.Sash, new Limb(new(0, 0.855f, 0), 0.128f, new(0, 0.895f, 0), 0.135f))
        {
            // Keeps only a band 0.105 high, from 0.835 to 0.94, of a limb that would bulge into
            // chin and chest.
            Cuts = [Cut.Above(0.94f), Cut.Below(0.835f)],
        }.On(bones.Chest),
        new Part(person.Sash,
            new Limb(new(0.05f, 0.87f, -0.14f), 0.045f, new(0.13f, 0.83f, -0.22f), 0.05f),
            new Limb(new(0.13f, 0.83f, -0.22f), 0.05f, new(0.19f, 0.66f, -0.27f), 0.062f) { Flat = new(0, 0, 0.35f) }).On(bones.Scarf),
    ];

    /// <summary>A writing brush as long as its owner, slung across the back.</summary>
    public static IEnumerable<Part> Brush(Person person, PersonBones bones)
    {
        // Both ends have the same z, so the shaft lies flat along the back. The pieces beyond it
        // are measured from high along way, binding up to 0.05 and hair from there to 0.29, and
        // stay in line if either end is moved.
        Vector3 low = new(0.46f, 0.42f, -0.21f), high = new(-0.40f, 0.92f, -0.21f), way = Vector3.Normalize(high - low);
        return
        [
            new Part("9A6B42", new Limb(low, 0.024f, high, 0.028f))
            {
                Patches = [new Patch("D9A75C", new Ball(high, new(0.34f)), 0.12f)],
            }.On(bones.Chest),
            new Part("C8442F", new Limb(high - way * 0.02f, 0.042f, high + way * 0.05f, 0.052f)).On(bones.Chest),
            // Not as warm as a white collar, which clothes dye.
            new Part("EFF0F0",
                Limb.Chain(new(high + way * 0.05f, 0.055f), new(high + way * 0.12f, 0.070f), new(high + way * 0.29f, 0.008f)))
            {
                // Centred just past the tip with a radius of 0.14, so the ink reaches back to
                // about 0.16 along way and the root of the hair at 0.05 stays pale.
                Patches = [new Patch("35303A", new Ball(high + way * 0.30f, new(0.14f)), 0.09f)],
            }.On(bones.Chest),
        ];
    }

    /// <summary>A merchant's rolls and boxes.</summary>
    public static IEnumerable<Part> Pack(Person person, PersonBones bones) =>
    [
        new Part("B98A52", new Ball(new(0, 0.78f, -0.25f), new(0.20f, 0.22f, 0.12f))).On(bones.Chest),
        new Part("8A5A3C", new Limb(new(-0.24f, 1.02f, -0.26f), 0.055f, new(0.26f, 1.02f, -0.26f), 0.055f)).On(bones.Chest),
        new Part("4A6FA5", new Limb(new(-0.22f, 0.90f, -0.35f), 0.05f, new(0.22f, 0.90f, -0.35f), 0.05f)).On(bones.Chest),
        new Part("F0DFC0", new Limb(new(0.25f, 1.02f, -0.26f), 0.040f, new(0.285f, 1.02f, -0.26f), 0.040f)).On(bones.Chest),
    ];

    /// <summary>
    /// Heights are counted from the grasp: the shaft ends at 0.82, inside the tassel that runs from
    /// 0.76 to 0.92, and the blade begins at 0.93. The tassel thus hides the joint, and a longer
    /// shaft means shifting all three. It takes the colour of the owner's sash.
    /// </summary>
    public static IEnumerable<Part> Spear(Person person, PersonBones bones) =>
    [
        new Part("6E4632", new Limb(Grip - new Vector3(0, 0.46f, 0), 0.020f, Grip + new Vector3(0, 0.82f, 0), 0.020f)).On(bones.Held),
        new Part(person.Sash, new Limb(Grip + new Vector3(0, 0.76f, 0), 0.064f, Grip + new Vector3(0, 0.92f, 0), 0.026f)).On(bones.Held),
        new Part("E4E6E4",
            Limb.FlatChain(new(0, 0, 0.5f), Held(0, 0.93f, 0.024f), Held(0, 1.03f, 0.052f), Held(0, 1.24f, 0.006f)))
        {
            Melt = 0.01f,
        }.On(bones.Held),
    ];

    /// <summary>A round fan with a painting of two blots.</summary>
    public static IEnumerable<Part> Fan(Person person, PersonBones bones)
    {
        // The fan's lower edge is at 0.28 - 0.168 = 0.112 above the grasp, so the handle, which
        // ends at 0.14, reaches into it. The pale disc is smaller but thicker than the red one,
        // 0.024 against 0.018, and so shows on both faces inside a red rim about 0.03 wide.
        var middle = Grip + new Vector3(0, 0.28f, 0.01f);
        return
        [
            new Part("8A4E38", new Limb(Grip - new Vector3(0, 0.08f, 0), 0.013f, Grip + new Vector3(0, 0.14f, 0), 0.013f)).On(bones.Held),
            Disc("C8442F", middle, 0.168f, 0.018f).On(bones.Held),
            (Disc("EFF3F6", middle, 0.136f, 0.024f) with
            {
                Patches =
                [
                    new Patch("D9604C", new Ball(middle + new Vector3(-0.04f, 0.05f, 0), new(0.060f)), 0.05f, 0.85f),
                    new Patch("3F9C82", new Ball(middle + new Vector3(0.035f, -0.045f, 0), new(0.050f)), 0.04f, 0.85f),
                ],
            }).On(bones.Held),
        ];
    }

    /// <summary>White feathers, as gentlemen carry them.</summary>
    public static IEnumerable<Part> FeatherFan(Person person, PersonBones bones) =>
    [
        new Part("8A4E38", new Limb(Grip - new Vector3(0, 0.08f, 0), 0.015f, Grip + new Vector3(0, 0.12f, 0), 0.015f)).On(bones.Held),
        .. Enumerable.Range(-3, 7).Select(i =>
        {
            // i runs from -3 to 3, so the feathers spread up to 0.9 radians, about 52 degrees, to
            // either side. Sine goes to x and cosine to y, which makes angle zero point straight
            // up.
            var (sin, cos) = MathF.SinCos(i * 0.30f);
            // Feathers shorten from 0.28 in the middle to 0.232 at the sides. Odd ones sit 0.006
            // further forward, so that overlapping neighbours do not lie in one plane.
            Vector3 root = Grip + new Vector3(0, 0.10f, 0.006f * (i & 1)), way = new Vector3(sin, cos, 0) * (0.28f - 0.016f * Math.Abs(i));
            return new Part(i % 2 == 0 ? "FBF6EC" : "DDE3E6",
                [.. Limb.FlatChain(new(0, 0, 0.6f), new(root, 0.018f), new(root + way * 0.75f, 0.048f), new(root + way, 0.030f))]).On(bones.Held);
        }),
        new Part("C8442F", new Ball(Grip + new Vector3(0, 0.11f, 0.02f), new(0.030f))).On(bones.Held),
    ];

    /// <summary>A point beside and above the hand, with a radius.</summary>
    static Vector4 Held(float x, float y, float radius) => new(Grip + new Vector3(x, y, 0), radius);

    /// <summary>
    /// Slices a slab from the middle of a flattened ball, which leaves a slightly rounded edge. The
    /// ball is only radius * 0.5 deep, so halfThickness must stay below that for the cuts to meet
    /// it: with 0.168 the depth is 0.084, cut down to 0.018.
    /// </summary>
    static Part Disc(string colour, Vector3 middle, float radius, float halfThickness) =>
        new(colour, new Ball(middle, new(radius, radius, radius * 0.5f)))
        {
            Cuts = [Cut.InFront(middle.Z + halfThickness), Cut.Behind(middle.Z - halfThickness)],
            Grid = 0.016f,
        };

    /// <summary>A crooked staff with a gourd, which hangs on the far side of his face.</summary>
    public static IEnumerable<Part> Staff(Person person, PersonBones bones)
    {
        // Each point is set from the one before, so moving top carries the bend, the end and the
        // gourd along.
        Vector3 top = Grip + new Vector3(0, 0.62f, 0), bend = top + new Vector3(-0.06f, 0.14f, 0.01f);
        Vector3 end = bend + new Vector3(-0.13f, 0, 0.02f), waist = end - new Vector3(0, 0.17f, 0);
        // The balls overlap by only 0.008 around waist, which gives the gourd its narrow middle.
        // It is kept without a bone because it is used twice, for itself and as the shape that
        // Band follows.
        var gourd = new Part("E09A35", new Ball(waist + new Vector3(0, 0.032f, 0), new(0.034f)), new Ball(waist - new Vector3(0, 0.05f, 0), new(0.056f))) { Melt = 0.015f };
        return
        [
            new Part("7A5138", Limb.Chain(Held(0, -0.46f, 0.022f), new(top, 0.024f), new(bend, 0.024f), new(end, 0.020f))) { Melt = 0.015f }.On(bones.Held),
            new Part("7A5138", new Limb(end, 0.010f, waist + new Vector3(0, 0.06f, 0), 0.008f)).On(bones.Held),
            gourd.On(bones.Held),
            gourd.Band(Tone.Of("C8442F"), waist.Y - 0.006f, waist.Y + 0.010f, 0.008f).On(bones.Held),
        ];
    }

    public static IEnumerable<Part> Pinwheel(Person person, PersonBones bones)
    {
        // The hub is 0.03 before the hand and the stick ends 0.02 behind it, which keeps the
        // blades in front of the stick.
        var hub = Grip + new Vector3(0, 0.34f, 0.03f);
        yield return new Part("A8763F", new Limb(Grip - new Vector3(0, 0.07f, 0), 0.013f, hub - new Vector3(0, 0, 0.02f), 0.013f)).On(bones.Held);
        yield return new Part("E2AD4D", new Ball(hub + new Vector3(0, 0, 0.018f), new(0.022f))).On(bones.Held);
        for (var i = 0; i < 4; i++)
        {
            // The half step puts the blades at 45, 135, 225 and 315 degrees, so the stick shows
            // between the lower two.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 2);
            var way = new Vector3(cos, sin, 0);
            yield return new Part(i % 2 == 0 ? "D2452F" : "FBF3E2",
                new Limb(hub + way * 0.01f, 0.022f, hub + way * 0.115f, 0.042f) { Flat = new(0, 0, 0.4f) })
            {
                Grid = 0.013f,
            }.On(bones.Held);
        }
    }

    /// <summary>A basket of fruit.</summary>
    public static IEnumerable<Part> Basket(Person person, PersonBones bones) =>
    [
        new Part("C99A5B", new Ball(Grip - new Vector3(0, 0.19f, 0), new(0.115f, 0.085f, 0.095f)))
        {
            // The ball's centre is at -0.19 and its top at -0.105, so this leaves the lower bowl
            // and a little more. The fruits, centred at -0.15, stick out above the rim.
            Cuts = [Cut.Above(Grip.Y - 0.16f)],
        }.On(bones.Held),
        new Part("8A5A3C",
            Limb.Chain(Held(-0.10f, -0.17f, 0.012f), Held(-0.06f, -0.02f, 0.012f), Held(0.06f, -0.02f, 0.012f), Held(0.10f, -0.17f, 0.012f)))
        {
            Melt = 0.01f,
        }.On(bones.Held),
        new Part("D2452F", new Ball(Grip + new Vector3(-0.035f, -0.15f, 0.02f), new(0.045f))).On(bones.Held),
        new Part("E09A35", new Ball(Grip + new Vector3(0.045f, -0.15f, 0), new(0.042f))).On(bones.Held),
    ];
}
