/*
 * Models birds from a few colours and measures, alone or as a mother with three young. Live and
 * Family let Build fill a still mesh and a moving one for necks and heads, and hand both to a
 * habit together with Dip, which tells where each moving point goes when the head is down. Build
 * makes each bird at the origin, with z towards the bill, and only then puts it in its place. Eyes
 * serves any head, those of four-legged animals too.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>A bird of any kind, by its colours and its proportions in metres.</summary>
record Bird(string Back, string Belly, string Head, string Bill)
{
    static readonly Habit Pecks = new(5, 0.5f, 3) { Reach = 0.45f, Hop = 0.05f }, Swims = new(14, 0.8f, 2) { Reach = 0.5f, Walk = 0.75f },
        Fishes = new(9, 0.72f, 1), Preens = new(7, 0.55f, 2);

    static readonly Bird Hen = new("B4683C", "E2B070", "C98246", "D6A24A") { Size = 0.85f, Leg = 0.1f, Neck = 0.1f, Tail = 0.13f, Comb = "C8442F" },
        Chick = new("F3D27A", "F7E3A4", "F6DB8C", "D98A3C") { Size = 0.36f, Leg = 0.04f, Neck = 0.03f },
        Duckling = new("EFCF74", "F6E3A8", "F0D47E", "D98A3C") { Size = 0.42f, Neck = 0.05f };

    public static readonly Bird Sparrow = new("8A6248", "E6D5B8", "9A5F3C", "4A3A34") { Size = 0.46f, Leg = 0.05f, Neck = 0.02f, Tail = 0.1f },
        Magpie = new("4A6A94", "F7F2E6", "3A4058", "3A353E") { Size = 0.62f, Leg = 0.08f, Neck = 0.04f, Tail = 0.26f },
        Crow = new("35343F", "4B4A58", "35343F", "4A4650") { Size = 0.72f, Leg = 0.08f, Neck = 0.05f, Tail = 0.14f },
        Gull = new("B9C4CE", "FAF6EC", "FAF6EC", "E2A24B") { Size = 0.75f, Leg = 0.1f, Neck = 0.06f, Tail = 0.08f },
        Duck = new("F7F0E0", "D8D2CC", "5F917A", "E2A24B") { Neck = 0.15f, Tail = 0.04f },
        Goose = new("A79A8C", "EFE8DA", "6E5E54", "E09A45") { Size = 1.25f, Leg = 0.12f, Neck = 0.32f, Tail = 0.06f },
        Heron = new("8C9DB0", "EEF0EC", "F6F3EA", "E2A24B") { Size = 1.05f, Leg = 0.42f, Neck = 0.4f, Tail = 0.07f, Beak = 0.17f },
        Crane = new("FBF7EC", "DCD8D4", "F6F1E6", "6F6A60") { Size = 1.3f, Leg = 0.55f, Neck = 0.5f, Tail = 0.16f, Beak = 0.15f, Comb = "C8442F", Plumes = "35343F" };

    /// <summary>1 for the body of a duck.</summary>
    public float Size { get; init; } = 1;

    /// <summary>
    /// In metres, whatever Size is. At 0 the bird swims: no legs are drawn, its belly lies 0.01 of
    /// Size below zero, and its head dips less far.
    /// </summary>
    public float Leg { get; init; }

    /// <summary>
    /// In metres, not scaled by Size. Up to 0.06 no neck is drawn and the head sits close to the
    /// body.
    /// </summary>
    public float Neck { get; init; }

    public float Tail { get; init; }

    /// <summary>
    /// Scaled by Size only up to 1, so a goose's bill is as long as a duck's.
    /// </summary>
    public float Beak { get; init; } = 0.07f;

    /// <summary>On its head.</summary>
    public string? Comb { get; init; }

    /// <summary>The tail's colour, if it is another one.</summary>
    public string? Plumes { get; init; }

    /// <summary>Hops about and picks up what it finds.</summary>
    public Model Pecking(Random dice) => Live(Pecks);

    /// <summary>Stands at the water, until there is a fish.</summary>
    public Model Fishing(Random dice) => Live(Fishes);

    /// <summary>Stands about and looks after its feathers.</summary>
    public Model Standing(Random dice) => Live(Preens);

    /// <summary>With its young behind it.</summary>
    public static Model Ducks(Random dice) => Family(Duck, Duckling, Swims, dice);

    public static Model Hens(Random dice) => Family(Hen, Chick, Pecks with { Hop = 0.02f }, dice);

    /// <summary>
    /// All four share the two meshes and so one habit. The mother's Dip serves the young as well,
    /// since it tells them by their place.
    /// </summary>
    static Model Family(Bird mother, Bird child, Habit habit, Random dice)
    {
        var (still, head) = (new SolidMesh(), new SolidMesh());
        mother.Build(still, head, Matrix4x4.Identity);
        // The young follow at z = -0.42, -0.72 and -1.02, on alternating sides, each turned by at
        // most a quarter radian. Even the first one's bill stays behind -0.2, where Dip begins to
        // treat points as the mother's.
        for (var i = 0; i < 3; i++)
            child.Build(still, head, Matrix4x4.CreateRotationY(0.5f * dice.NextSingle() - 0.25f)
                * Matrix4x4.CreateTranslation((i % 2 == 0 ? 1 : -1) * (0.08f + 0.08f * dice.NextSingle()), 0, -0.42f - 0.3f * i));
        return habit.Of(still, head, mother.Dip);
    }

    Model Live(Habit habit)
    {
        var (still, head) = (new SolidMesh(), new SolidMesh());
        Build(still, head, Matrix4x4.Identity);
        return habit.Of(still, head, Dip);
    }

    /// <summary>
    /// The joint at which the neck leaves the body. Build starts the neck here and Dip turns about
    /// it, by about 109 degrees with legs and 63 without, so the two have to agree.
    /// </summary>
    Vector3 Root => new(0, Leg + 0.14f * Size, 0.13f * Size);

    /// <summary>Head and neck go down in front; of the young behind it they only nod.</summary>
    Vector3 Dip(Vector3 at) => at.Z < -0.2f ? at - new Vector3(0, 0.03f, -0.02f)
        : Root + Vector3.Transform(at - Root, Quaternion.CreateFromAxisAngle(Vector3.UnitX, Leg > 0 ? 1.9f : 1.1f));

    /// <summary>
    /// Adds to meshes that may already hold other birds. Body and head are therefore built apart,
    /// and place moves only this bird.
    /// </summary>
    void Build(SolidMesh still, SolidMesh moving, in Matrix4x4 place)
    {
        var (body, head) = (new SolidMesh(), new SolidMesh());
        var middle = new Vector3(0, Leg + 0.1f * Size, 0);
        body.Melt(Size < 0.5f ? 34 : 72, Colours.Of(Belly), Colours.Of(Back), new Ball(middle, new Vector3(0.135f, 0.11f, 0.19f) * Size),
            new Ball(middle + new Vector3(0, 0.05f, -0.17f) * Size, new Vector3(0.075f, 0.05f, 0.1f) * Size));
        // Tail is added to the scaled offset, so it is the length in metres by which the tip lies
        // further back.
        if (Tail > 0)
            body.Tube([new(middle + new Vector3(0, 0.06f, -0.2f) * Size, 0.05f * Size), new(middle + new Vector3(0, 0.09f * Size, -0.22f * Size - Tail), 0.034f * Size)],
                4, Colours.Of(Plumes ?? Back), 0.5f);
        if (Leg > 0)
            for (var side = -1; side <= 1; side += 2)
                body.Tube([new(0.05f * side * Size, Leg + 0.03f, 0, 0.014f), new(0.05f * side * Size, 0, 0.01f, 0.012f)], 3, Colours.Of(Bill));

        // The head leans forward with the length of its neck: a crane's by 0.09.
        var (root, top) = (Root, Root + new Vector3(0, Neck, 0.03f + 0.12f * Neck));
        // The middle point is pushed forward a little, which bows the neck. Swimmers have it in
        // the colour of the back, so a duck's differs from its head.
        if (Neck > 0.06f)
            head.Tube([new(root - new Vector3(0, 0.03f, 0.02f) * Size, 0.055f * Size), new(Vector3.Lerp(root, top, 0.5f) + new Vector3(0, 0, 0.02f), 0.036f * Size), new(top, 0.034f * Size)], 5,
                Colours.Of(Leg > 0 ? Head : Back));
        var skull = top + new Vector3(0, 0.035f, 0.02f) * Size;
        // Above a Size of about 0.88 heads stop growing. A crane's would be 0.11 wide from its
        // middle and stays at 0.075.
        var wide = MathF.Min(0.085f * Size, 0.075f);
        head.Melt(Size < 0.5f ? 20 : 32, Colours.Of(Head), Colours.Of(Head), new Ball(skull, new Vector3(wide, wide, wide * 1.15f)));
        head.Tube([new(skull + new Vector3(0, -0.1f * wide, wide * 0.8f), wide * 0.36f), new(skull + new Vector3(0, -0.3f * wide, wide * 0.8f + Beak * MathF.Min(Size, 1)), wide * 0.1f)], 3, Colours.Of(Bill));
        if (Comb is not null)
            head.Melt(14, Colours.Of(Comb), Colours.Of(Comb), new Ball(skull + new Vector3(0, wide * 0.9f, 0), new Vector3(wide * 0.4f, wide * 0.45f, wide * 0.7f)));
        // Wider than the skull at this place by a little, so that the eyes lie on it and not
        // inside.
        Eyes.Add(head, skull + new Vector3(0, 0.15f * wide, 0.45f * wide), wide * 0.94f, wide * 0.2f);
        still.Add(body, place);
        moving.Add(head, place);
    }
}

/// <summary>Two dark dots at the sides of a head.</summary>
static class Eyes
{
    static readonly Vector4 Dark = Colours.Of("2B2730");

    /// <summary>
    /// Mirrors one eye to both sides of middle, each looking straight aside.
    /// </summary>
    public static void Add(SolidMesh head, Vector3 middle, float aside, float size)
    {
        for (var side = -1; side <= 1; side += 2)
            Add(head, middle + new Vector3(side * aside, 0, 0), new Vector3(side, 0, 0), size);
    }

    /// <summary>One that looks somewhere.</summary>
    public static void Add(SolidMesh head, Vector3 at, Vector3 normal, float size)
    {
        // The normal must have length 1 and must not point straight up or down: the cross product
        // would be zero there, and normalizing it gives no number.
        var along = size * Vector3.Normalize(Vector3.Cross(normal, Vector3.UnitY));
        var up = Vector3.Cross(along, normal);
        // A diamond whose corners lie size away from its middle. Their order decides which side is
        // the front.
        head.Quad(Corner(-along), Corner(-up), Corner(along), Corner(up));

        int Corner(Vector3 off) => head.Add(at + off, normal, Dark);
    }
}
