/*
 * Models four-legged animals from a few colours and lengths. A preset holds the measures, and a
 * public pose method passes a habit and an angle to Live. Live has Build fill one mesh that stays
 * still and one for the head, then gives both to the habit with a function that bends the head
 * about Root. Feet stand at height 0, y points up and z towards the nose.
 */
using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land.Things;

/// <summary>Somebody on four legs, by his colours and his proportions in metres. Without anything to tell, as pets have it.</summary>
record Beast(string Back, string Belly, string Legs, float Length, float Leg, float Girth)
{
    static readonly Habit Grazes = new(8, 0.35f, 2), Listens = new(6, 0.6f, 1), Hops = new(6, 0.6f, 2) { Reach = 0.8f, Walk = 0.35f, Hop = 0.14f }, Dozes = new(5, 0, 1);

    /// <summary>
    /// Measures that are not set stay 0 or null, and Build then leaves out horns, humps or tail, or
    /// falls back to the colour of the back.
    /// </summary>
    public static readonly Beast Goat = new("F1E8D6", "C9BCA8", "B9A890", 0.62f, 0.28f, 0.15f) { Neck = 0.2f, Skull = 0.105f, Ears = 0.11f, Horns = 0.16f, Tail = 0.06f },
        Sheep = new("F8F1E2", "D9CFC0", "5E504A", 0.62f, 0.2f, 0.21f) { Neck = 0.1f, Skull = 0.11f, Ears = 0.1f, Tail = 0.05f, Face = "6E5E54" },
        Deer = new("C08A58", "F0DCB8", "A8764A", 0.66f, 0.42f, 0.145f) { Neck = 0.34f, Skull = 0.1f, Ears = 0.13f, Tail = 0.07f },
        Hare = new("B99A78", "EFE3CE", "A88A6A", 0.24f, 0.05f, 0.095f) { Neck = 0.05f, Skull = 0.078f, Ears = 0.17f, Tail = 0.02f },
        SnowHare = new("FBF8F2", "D5D8DE", "E8E8EA", 0.24f, 0.05f, 0.095f) { Neck = 0.05f, Skull = 0.078f, Ears = 0.17f, Tail = 0.02f },
        Cat = new("E0A05A", "FBEBD0", "D89450", 0.28f, 0.1f, 0.08f) { Neck = 0.06f, Skull = 0.085f, Ears = 0.075f, Tail = 0.26f, Mask = "FBEBD0", EarColour = "A8683A" },
        Dog = new("F0DDB8", "FBF3E0", "E3CBA0", 0.36f, 0.18f, 0.105f) { Neck = 0.12f, Skull = 0.11f, Ears = 0.1f, Tail = 0.16f, EarColour = "A8764A" },
        Monkey = new("8C7B6C", "D2BFA6", "75665A", 0.24f, 0.13f, 0.09f) { Neck = 0.1f, Skull = 0.1f, Ears = 0.04f, Tail = 0.36f, Curl = 0.8f, Mask = "F0BFA6", EarColour = "F0BFA6" },
        Panda = new("F8F3E8", "DCD6CE", "3A3840", 0.46f, 0.14f, 0.24f) { Neck = 0.12f, Skull = 0.18f, Ears = 0.08f, Tail = 0.04f, EarColour = "3A3840" },
        Buffalo = new("918C9A", "6E6A76", "67636F", 1.1f, 0.38f, 0.32f) { Neck = 0.16f, Skull = 0.17f, Ears = 0.16f, Horns = 0.42f, Tail = 0.3f },
        Camel = new("C99A5E", "E6C590", "B98A54", 1.05f, 0.62f, 0.27f) { Neck = 0.5f, Skull = 0.14f, Ears = 0.07f, Humps = 0.24f, Tail = 0.18f };

    /// <summary>
    /// The height of the head's middle above Root. The head also moves forward by half of this.
    /// </summary>
    public float Neck { get; init; }

    /// <summary>
    /// The radius of the head. Muzzle, eyes and the thickness of ears and horns are fractions of
    /// it.
    /// </summary>
    public float Skull { get; init; }

    /// <summary>
    /// The length of an ear. Above 0.14 it stands up, as with hares and the buffalo.
    /// </summary>
    public float Ears { get; init; }

    public float Horns { get; init; }

    /// <summary>How high both of them rise above the back.</summary>
    public float Humps { get; init; }

    public float Tail { get; init; }

    /// <summary>How far the tail of whoever stands bends aside; 1 is all around, as of those who lie.</summary>
    public float Curl { get; init; }

    /// <summary>The colour of the whole head, if it is another one.</summary>
    public string? Face { get; init; }

    /// <summary>The colour of its front alone. Then its eyes look up from there, and not aside.</summary>
    public string? Mask { get; init; }

    public string? EarColour { get; init; }

    /// <summary>
    /// The angle is in radians about the x axis, and a positive one tips the nose down: 1.15 is
    /// about 66 degrees.
    /// </summary>
    public Model Grazing(Random dice) => Live(Grazes, 1.15f);

    public Model Listening(Random dice) => Live(Listens, 0.35f);

    public Model Hopping(Random dice) => Live(Hops, 0.5f);

    /// <summary>Lies there and breathes.</summary>
    public Model Dozing(Random dice) => (this with { Leg = 0.01f, Neck = 0.02f }).Live(Dozes, 0.12f);

    /// <summary>
    /// The joint of neck and trunk. Build places the head from it and Live turns the head about it,
    /// so both need the same point. It follows Leg: a dozing goat's sinks from 0.46 to 0.19.
    /// </summary>
    Vector3 Root => new(0, Leg + Girth * 1.2f, Length * 0.42f);

    Model Live(Habit habit, float bend)
    {
        var (still, head) = (new SolidMesh(), new SolidMesh());
        Build(still, head);
        return habit.Of(still, head, at => Root + Vector3.Transform(at - Root, Quaternion.CreateFromAxisAngle(Vector3.UnitX, bend)));
    }

    /// <summary>In an even bow through the three.</summary>
    static Vector4[] Curve(Vector4 from, Vector4 by, Vector4 to) =>
        [.. Enumerable.Range(0, 7).Select(static step => step / 6f).Select(at => (1 - at) * (1 - 2 * at) * from + 4 * at * (1 - at) * by + at * (2 * at - 1) * to)];

    /// <summary>
    /// Whatever has to tilt with the neck goes into head, all else into body. In the tubes, the
    /// fourth number of a point is the radius there.
    /// </summary>
    public void Build(SolidMesh body, SolidMesh head)
    {
        var (back, belly) = (Colours.Of(Back), Colours.Of(Belly));
        var middle = Leg + Girth * 0.95f;
        // The two balls overlap so that they melt into one trunk: the rear one reaches from -0.58
        // to 0.10 of the length, the front one from -0.08 to 0.52.
        body.Melt(Length > 1 ? 160 : 96, belly, back, new Ball(new(0, middle, -0.24f * Length), new(Girth, Girth, 0.34f * Length)), new Ball(new(0, middle + 0.04f * Girth, 0.22f * Length), new(Girth * 0.94f, Girth * 1.05f, 0.3f * Length)));
        for (var end = -1; end <= 1 && Humps > 0; end += 2)
            body.Tube([new(0, middle + 0.5f * Girth, end * 0.24f * Length, 0.62f * Girth), new(0, middle + Girth + 0.5f * Humps, end * 0.24f * Length, 0.42f * Girth), new(0, middle + Girth + Humps, end * 0.22f * Length, 0.16f * Girth)], 7, back);
        // Dozing sets Leg to 0.01, so whoever lies has no legs. The tail below asks for the same
        // limit; change both together. Legs start at the trunk's middle, which hides their upper
        // ends.
        if (Leg > 0.02f)
            foreach (var (side, end) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
                body.Tube([new(side * 0.56f * Girth, middle, end * 0.36f * Length, 0.42f * Girth), new(side * 0.6f * Girth, 0, end * 0.38f * Length, 0.23f * Girth + 0.008f)], 5, Colours.Of(Legs));
        if (Tail > 0)
        {
            // It lies around whoever lies.
            var (up, aside) = Leg > 0.02f ? (1f, Curl) : (0f, 1f);
            // Standing, the tail starts 0.4 of the girth above the trunk's middle; lying, as far
            // below it.
            var root = new Vector4(0, middle + (up - 0.5f) * 0.8f * Girth, -0.5f * Length, 0.026f + 0.06f * Girth);
            // With up at 0 only 0.03 of the height remains, so a lying tail rests just above the
            // ground.
            var bend = new Vector4(0.6f * aside * Tail, 0.03f + up * (middle + 0.5f * Girth + 0.5f * Tail), -0.52f * Length - 0.55f * Tail * (1 - 0.6f * aside), 0.024f);
            // Curling turns the sign of the last term. A standing cat's tip ends at z = -0.28,
            // well behind it; a dozing cat's at -0.02, beside its trunk, and 0.24 aside.
            var tip = new Vector4((0.6f * Tail + Girth) * aside, 0.03f + up * (middle + 0.6f * Girth + 0.9f * Tail), -0.52f * Length - 0.5f * Tail * (1 - 2 * aside), 0.018f);
            // Three points are enough for a short tail. Curve puts seven on a longer one and still
            // passes through bend, at its fourth point.
            body.Tube(Tail < 0.2f ? [root, bend, tip] : Curve(root, bend, tip), 4, back);
        }

        var top = Root + new Vector3(0, Neck, 0.5f * Neck + 0.3f * Skull);
        // A shorter neck is not drawn, and the head sits right at the trunk, as with hares, cats
        // and all who doze.
        if (Neck > 0.08f)
            head.Tube([new(Root - new Vector3(0, 0.3f * Girth, 0.2f * Girth), 0.72f * Girth), new(top, 0.62f * Skull)], 6, back);
        var face = Colours.Of(Face ?? Back);
        var muzzle = top + new Vector3(0, -0.24f * Skull, 0.85f * Skull);
        if (Mask is not null)
        {
            // The mask is narrower than the skull but reaches 1.14 of its radius forward, so only
            // its front shows. Its muzzle is slightly larger than the plain one below, which would
            // otherwise come through.
            var (middleOfMask, room) = (top + new Vector3(0, 0.05f, 0.42f) * Skull, new Vector3(0.78f, 0.72f, 0.72f) * Skull);
            head.Melt(40, Colours.Of(Mask), Colours.Of(Mask), new Ball(middleOfMask, room), new Ball(muzzle, new Vector3(0.57f, 0.47f, 0.62f) * Skull));
            for (var side = -1; side <= 1; side += 2)
            {
                // As look has length 1, room * look lies on the surface of the mask's ball. The
                // factor 1.03 lifts the eye out of it.
                var look = Vector3.Normalize(new(side * 0.5f, 0.5f, 0.7f));
                Eyes.Add(head, middleOfMask + 1.03f * room * look, look, 0.2f * Skull);
            }
        }
        // With a Face the whole head has one colour. Otherwise the first colour is 40 percent of
        // the way from belly to back.
        head.Melt(46, Face is null ? Vector4.Lerp(belly, back, 0.4f) : face, face, new Ball(top, new Vector3(Skull, 0.92f * Skull, Skull)), new Ball(muzzle, new Vector3(0.55f, 0.45f, 0.6f) * Skull));
        for (var side = -1; side <= 1; side += 2)
        {
            // Long ones stand, others hang aside.
            var ear = Ears > 0.14f ? new Vector3(side * 0.25f, 1, -0.2f) : new Vector3(side * 0.8f, 0.7f, -0.1f);
            // This point lies inside the skull, so the ear's lower end is hidden.
            var from = top + new Vector3(side * 0.5f * Skull, 0.62f * Skull, -0.1f * Skull);
            head.Tube([new(from, 0.32f * Skull), new(from + ear * Ears * 0.6f, 0.36f * Skull), new(from + ear * Ears, 0.1f * Skull)], 4, Colours.Of(EarColour ?? Back), 0.6f);
            // The buffalo's tips, for example, end 0.36 aside, 0.32 behind and 0.29 above the
            // middle of its head.
            if (Horns > 0)
                head.Tube([new(Horn(0.3f, 0, 0), 0.2f * Skull), new(Horn(0.4f, 0.75f, 0.2f), 0.16f * Skull), new(Horn(0.4f, 0.7f, 0.75f), 0.04f * Skull)], 4, Colours.Of("8A7A68"));

            // Aside, then back and up.
            Vector3 Horn(float root, float aside, float back) =>
                top + new Vector3(side * (root * Skull + aside * Horns), 0.7f * Skull + 0.55f * back * Horns, -back * Horns);
        }
        // Masked heads already have their eyes. These sit about 3 percent outside the skull's
        // ball, so that they are not buried.
        if (Mask is null)
            Eyes.Add(head, top + new Vector3(0, 0.12f * Skull, 0.55f * Skull), 0.86f * Skull, 0.15f * Skull);
    }
}
