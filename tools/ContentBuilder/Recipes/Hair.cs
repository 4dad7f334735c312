using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Hair of all kinds: a cap over the skull that leaves the face free, and what grows out of it.</summary>
static class Hair
{
    /// <summary>Combed back to a knot on top.</summary>
    public static IEnumerable<Part> Knot(Person person, PersonBones bones) =>
    [
        Cap(person, new Ball(new(0.095f, 1.055f, 0.255f), new(0.185f, 0.205f, 0.21f)),
            new Ball(new(-0.095f, 1.055f, 0.255f), new(0.185f, 0.205f, 0.21f))).On(bones.Head),
        new Part(person.Sash, new Limb(new(0, 1.42f, -0.03f), 0.062f, new(0, 1.455f, -0.03f), 0.058f)) { Melt = 0 }.On(bones.Head),
        new Part(person.HairColour, new Ball(new(0, 1.515f, -0.03f), new(0.092f, 0.085f, 0.09f))).On(bones.Head),
    ];

    /// <summary>Two buns with ribbons, long at the back, a flower at the side.</summary>
    public static IEnumerable<Part> Buns(Person person, PersonBones bones)
    {
        yield return Cap(person, new Ball(new(-0.105f, 1.04f, 0.265f), new(0.175f, 0.205f, 0.21f)) { Turn = new(0, 0, -28) },
            new Ball(new(0.085f, 1.055f, 0.265f), new(0.185f, 0.225f, 0.21f)) { Turn = new(0, 0, 22) }).On(bones.Head);
        yield return new Part(person.HairColour,
            Limb.FlatChain(new(0, 0, 0.3f), new(0, 1.16f, -0.19f, 0.12f), new(0, 0.86f, -0.20f, 0.10f), new(0, 0.66f, -0.17f, 0.035f)))
            .On(bones.Hair);
        foreach (var side in (int[])[1, -1])
        {
            yield return new Part(person.HairColour,
                new Ball(new(0.175f * side, 1.41f, -0.03f), new(0.098f, 0.092f, 0.095f))).On(bones.Head);
            yield return new Part(person.Sash,
                new Limb(new(0.265f * side, 1.36f, -0.02f), 0.018f, new(0.335f * side, 1.09f, -0.01f), 0.032f) { Flat = new(0.3f, 0, 0) })
                .On(bones.Hair);
            // A lock that frames the face.
            yield return new Part(person.HairColour,
                new Limb(new(0.245f * side, 1.17f, 0.09f), 0.045f, new(0.24f * side, 0.95f, 0.085f), 0.016f)).On(bones.Head);
        }
        yield return new Part("EE93A4", new Ball(new(0.195f, 1.31f, 0.165f), new(0.036f, 0.036f, 0.022f))).On(bones.Head);
    }

    /// <summary>A tail tied high, for busy girls.</summary>
    public static IEnumerable<Part> Tail(Person person, PersonBones bones) =>
    [
        Cap(person, new Ball(new(-0.04f, 1.04f, 0.265f), new(0.235f, 0.22f, 0.215f)) { Turn = new(0, 0, -12) }).On(bones.Head),
        new Part(person.Sash, new Limb(new(0, 1.38f, -0.15f), 0.066f, new(0, 1.445f, -0.21f), 0.060f)) { Melt = 0 }.On(bones.Head),
        new Part(person.HairColour,
            Limb.Chain(new(0, 1.46f, -0.22f, 0.066f), new(0, 1.47f, -0.37f, 0.088f), new(0, 1.02f, -0.45f, 0.022f))).On(bones.Head),
    ];

    /// <summary>Long and loose, with a knot in a silver ring.</summary>
    public static IEnumerable<Part> Long(Person person, PersonBones bones) =>
    [
        Cap(person, new Ball(new(0.10f, 1.05f, 0.26f), new(0.175f, 0.225f, 0.21f)) { Turn = new(0, 0, 14) },
            new Ball(new(-0.10f, 1.05f, 0.26f), new(0.175f, 0.225f, 0.21f)) { Turn = new(0, 0, -14) }).On(bones.Head),
        new Part("E4E6E4", new Limb(new(0, 1.40f, -0.03f), 0.055f, new(0, 1.45f, -0.03f), 0.050f)) { Melt = 0 }.On(bones.Head),
        new Part(person.HairColour, new Ball(new(0, 1.50f, -0.035f), new(0.080f, 0.074f, 0.078f))).On(bones.Head),
        new Part(person.HairColour,
            new Limb(new(0, 1.15f, -0.18f), 0.17f, new(0, 0.60f, -0.22f), 0.10f) { Flat = new(0, 0, 0.45f) }).On(bones.Hair),
    ];

    /// <summary>A child's two little buns, with red string and bells.</summary>
    public static IEnumerable<Part> Tufts(Person person, PersonBones bones)
    {
        yield return Cap(person, new Ball(new(0, 1.06f, 0.26f), new(0.212f, 0.225f, 0.2f))).On(bones.Head);
        foreach (var side in (int[])[1, -1])
        {
            yield return new Part("D2452F", new Limb(new(0.135f * side, 1.375f, -0.02f), 0.050f, new(0.155f * side, 1.42f, -0.02f), 0.046f)) { Melt = 0 }.On(bones.Head);
            yield return new Part(person.HairColour, new Ball(new(0.18f * side, 1.475f, -0.02f), new(0.072f, 0.070f, 0.070f))).On(bones.Head);
            yield return new Part("E2AD4D", new Ball(new(0.205f * side, 1.375f, 0.035f), new(0.030f))).On(bones.Head);
        }
    }

    /// <summary>Short all around, for those who wear hats.</summary>
    public static IEnumerable<Part> Short(Person person, PersonBones bones) =>
        [Cap(person, new Ball(new(0, 1.055f, 0.265f), new(0.24f, 0.225f, 0.215f))).On(bones.Head)];

    /// <summary>A large knot that leans to one side, held by a ribbon, and a flower on the other.</summary>
    public static IEnumerable<Part> Leaning(Person person, PersonBones bones) =>
    [
        Parted(person).On(bones.Head),
        new Part(person.HairColour,
            new Ball(new(0.06f, 1.475f, -0.06f), new(0.115f, 0.10f, 0.11f)),
            new Ball(new(0.19f, 1.44f, -0.07f), new(0.095f, 0.085f, 0.09f)))
        { Melt = 0.02f }.On(bones.Head),
        new Part(person.Sash, new Limb(new(0.025f, 1.40f, -0.05f), 0.098f, new(0.035f, 1.425f, -0.05f), 0.096f)) { Cuts = [Cut.Above(1.435f)] }.On(bones.Head),
        .. Hats.Flower("F4A9AE", new(-0.17f, 1.36f, 0.115f), 0.8f, bones),
    ];

    /// <summary>Combed back to a round knot behind the crown, with a silver pin, as grandmothers wear it.</summary>
    public static IEnumerable<Part> Round(Person person, PersonBones bones) =>
    [
        Cap(person, new Ball(new(0.095f, 1.055f, 0.255f), new(0.185f, 0.205f, 0.21f)),
            new Ball(new(-0.095f, 1.055f, 0.255f), new(0.185f, 0.205f, 0.21f))).On(bones.Head),
        new Part(person.HairColour, new Ball(new(0, 1.425f, -0.15f), new(0.135f, 0.115f, 0.12f))).On(bones.Head),
        new Part("9AA3AD", new Limb(new(-0.19f, 1.47f, -0.13f), 0.016f, new(0.19f, 1.43f, -0.13f), 0.016f)).On(bones.Head),
        new Part("5FA58C", new Ball(new(-0.205f, 1.475f, -0.13f), new(0.034f))).On(bones.Head),
    ];

    /// <summary>Nothing but a shadow on the skin.</summary>
    public static IEnumerable<Part> Shaven(Person person, PersonBones bones) =>
    [
        .. Ear(person).BothSides(bones.Head),
        new Part(person.HairColour, PersonBones.Skull(0.020f))
        {
            Hollows = [new Ball(new(0, 1.04f, 0.265f), new(0.255f, 0.25f, 0.215f))],
            Cuts = [Nape],
            Grid = 0.022f,
        }.On(bones.Head),
    ];

    /// <summary>One tuft that stands up like a sprout.</summary>
    public static IEnumerable<Part> Sprout(Person person, PersonBones bones) =>
    [
        Cap(person, new Ball(new(0, 1.06f, 0.26f), new(0.212f, 0.225f, 0.2f))).On(bones.Head),
        new Part(person.Robe, new Limb(new(0, 1.41f, -0.02f), 0.05f, new(0, 1.45f, -0.02f), 0.046f)) { Melt = 0 }.On(bones.Head),
        new Part(person.HairColour, Limb.Chain(new(0, 1.45f, -0.02f, 0.04f), new(0, 1.56f, -0.03f, 0.075f), new(0.03f, 1.68f, -0.03f, 0.012f))).On(bones.Head),
    ];

    /// <summary>Bald but for a wreath from ear to ear, a tiny knot, eyebrows painted on the face, and a beard to the chest.</summary>
    public static IEnumerable<Part> Beard(Person person, PersonBones bones) =>
    [
        .. Ear(person).BothSides(bones.Head),
        new Part(person.HairColour, Limb.Chain([.. Enumerable.Range(0, 9).Select(static i =>
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (0.05f + 0.9f * i / 8));
            return new Vector4(0.232f * cos, 1.07f, -0.205f * sin, 0.058f + 0.022f * sin);
        })])).On(bones.Head),
        new Part(person.HairColour, new Ball(new(0, 1.455f, -0.03f), new(0.055f, 0.05f, 0.055f))).On(bones.Head),
        new Part(person.HairColour,
            new Limb(new(-0.095f, 0.995f, 0.205f), 0.030f, new(0, 1.030f, 0.235f), 0.028f),
            new Limb(new(0.095f, 0.995f, 0.205f), 0.030f, new(0, 1.030f, 0.235f), 0.028f),
            new Limb(new(0, 0.945f, 0.20f), 0.090f, new(0, 0.69f, 0.235f), 0.02f) { Flat = new(0, 0, 0.35f) })
        {
            Melt = 0.03f,
        }.On(bones.Head),
    ];

    /// <summary>Two plaits that hang over the shoulders.</summary>
    public static IEnumerable<Part> Plaits(Person person, PersonBones bones)
    {
        yield return Parted(person).On(bones.Head);
        foreach (var side in (int[])[1, -1])
        {
            yield return new Part(person.HairColour, [.. Enumerable.Range(0, 5).Select(i =>
                new Ball(new((0.262f + 0.008f * i) * side, 1.06f - 0.085f * i, 0.10f + 0.028f * i), new(0.062f, 0.055f, 0.058f)))])
            { Melt = 0.012f }.On(bones.Head);
            yield return new Part(person.Sash, new Ball(new(0.295f * side, 0.655f, 0.235f), new(0.058f, 0.05f, 0.055f))).On(bones.Head);
        }
    }

    /// <summary>Two high loops, as in old paintings, held by a golden comb.</summary>
    public static IEnumerable<Part> Loops(Person person, PersonBones bones)
    {
        yield return Parted(person).On(bones.Head);
        foreach (var side in (int[])[1, -1])
            yield return new Part(person.HairColour, Limb.Chain([.. Enumerable.Range(0, 10).Select(i =>
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
                return new Vector4((0.13f + sin * 0.095f) * side + 0.05f * cos * side, 1.55f - cos * 0.15f, -0.06f, 0.042f);
            })]))
            { Melt = 0.02f }.On(bones.Head);
        yield return new Part("E2AD4D", new Limb(new(-0.11f, 1.43f, 0.07f), 0.032f, new(0.11f, 1.43f, 0.07f), 0.032f)).On(bones.Head);
        yield return new Part(person.Sash, new Ball(new(0, 1.455f, 0.09f), new(0.045f, 0.04f, 0.03f))).On(bones.Head);
    }

    /// <summary>A thick beard on the chin, with a moustache.</summary>
    public static IEnumerable<Part> FullBeard(Person person, PersonBones bones) =>
    [
        new Part(person.HairColour,
            new Limb(new(-0.125f, 1.005f, 0.185f), 0.048f, new(0, 0.945f, 0.205f), 0.085f), new Limb(new(0.125f, 1.005f, 0.185f), 0.048f, new(0, 0.945f, 0.205f), 0.085f),
            new Limb(new(0, 0.93f, 0.20f), 0.105f, new(0, 0.80f, 0.225f), 0.055f))
        {
            Melt = 0.05f,
        }.On(bones.Head),
        .. new Part(person.HairColour, new Limb(new(0.018f, 1.088f, 0.262f), 0.020f, new(0.105f, 1.052f, 0.250f), 0.013f)).BothSides(bones.Head),
    ];

    /// <summary>Two thin ends beside the mouth and a tuft on the chin.</summary>
    public static IEnumerable<Part> Whiskers(Person person, PersonBones bones) =>
    [
        .. new Part(person.HairColour, Limb.Chain(new(0.02f, 1.075f, 0.262f, 0.020f), new(0.10f, 1.045f, 0.262f, 0.020f),
            new(0.135f, 0.90f, 0.25f, 0.008f))).BothSides(bones.Head),
        new Part(person.HairColour, new Limb(new(0, 0.955f, 0.205f), 0.038f, new(0, 0.79f, 0.235f), 0.010f)).On(bones.Head),
    ];

    static Part Ear(Person person) => new(person.Skin, new Ball(new(0.288f, 1.12f, 0.02f), new(0.035f, 0.055f, 0.035f))) { IsHead = true };

    /// <summary>Hair ends here: low at the back, higher beside the face.</summary>
    public static Plane Nape { get; } = new(-Vector3.Normalize(new Vector3(0, 1, -0.4f)), 0.94f);

    static Part Parted(Person person) => Cap(person, new Ball(new(0.10f, 1.05f, 0.26f), new(0.18f, 0.215f, 0.21f)) { Turn = new(0, 0, 18) },
        new Ball(new(-0.10f, 1.05f, 0.26f), new(0.18f, 0.215f, 0.21f)) { Turn = new(0, 0, -18) });

    /// <param name="face">What the hair leaves free.</param>
    static Part Cap(Person person, params Ball[] face) => new(person.HairColour, PersonBones.Skull(0.024f))
    {
        Hollows = face,
        Cuts = [Nape],
        Grid = 0.022f,
    };
}
