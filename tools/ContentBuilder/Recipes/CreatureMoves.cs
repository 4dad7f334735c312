/*
 * Builds the gesture tables for three builds of creature, as keys of time and value on bones found
 * by name. FourLegged, Winged and Upright start from the gestures in Common and add an idle, walk,
 * run and attack_01 of their own. Flap, Steps and Swing make the mirrored or alternating moves of
 * wings, legs and arms, the last two by way of Alternate. GirthOf measures shapes for the fall in
 * die, and both depend on Fallen. A looping move ends on the value it began with, or has a single
 * key, so the cycle closes without a jump.
 */
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>How creatures move, by their build. What stands on them lags behind, what hangs trails.</summary>
static class CreatureMoves
{
    /// <summary>
    /// In degrees, about Z. The die gesture turns Base this far, rebounds to 80 at 700 ms and
    /// settles at 85 again, and GirthOf works out the room below from the same angle, so the two
    /// change together. The body's girth that FourLegged passes is Stride plus LegRadius and does
    /// not follow this angle.
    /// </summary>
    const float Fallen = 85;

    /// <summary>How much room something needs below the creature's middle when that has fallen on its side.</summary>
    public static float GirthOf(Shape shape)
    {
        // SinCos takes radians, hence the conversion. At 85 degrees the sine is about 0.996 and
        // the cosine about 0.087, so width counts almost in full and height only a little.
        var (sin, cos) = MathF.SinCos(Fallen * MathF.PI / 180);
        // The shape has to reach equally far to both sides of X = 0: the fall brings the -X side
        // lowest, but its reach is read from high.X.
        var (low, high) = (shape.Bounds.Low, shape.Bounds.High);
        // Turning about the origin takes a point (x, y) to the height x * sin + y * cos. The lower
        // flank, at x = -high.X and half way up the shape, therefore ends this far below the base.
        // The fox's cheeks reach 0.25 to the side at height 0.45 and give 0.249 - 0.039 = 0.21,
        // more than the 0.16 of its head ball, and Creature.HeadGirth takes the largest. A narrow
        // shape high up can come out negative.
        return high.X * sin - (low.Y + high.Y) / 2 * cos;
    }

    /// <param name="girth">Half the body's width: so high it lies on its side.</param>
    /// <param name="head">As much of its head, which is lifted if it is wider.</param>
    static Gesture[] Common(float girth, float head = 0) =>
    [
        new("hit", 420, "once",
            new("Base", By.MoveZ, (0, 0), (70, -0.14f), (200, -0.08f), (420, 0)),
            new("Base", By.TurnX, (0, 0), (70, -16), (200, 5), (420, 0)),
            new("Base", By.Height, (0, 1), (70, 0.88f), (200, 1.05f), (420, 1)),
            new("Crest", By.TurnX, (0, 0), (70, 20), (200, -14), (420, 0))),
        new("die", 900, "clamp",
            new("Base", By.TurnZ, (0, 0), (180, -8), (600, Fallen), (700, Fallen - 5), (900, Fallen)),
            new("Base", By.MoveY, (0, 0), (180, 0.04f), (600, girth), (900, girth)),
            new("Base", By.Height, (0, 1), (180, 1.05f), (600, 0.94f), (900, 1)),
            new("Head", By.MoveX, (0, 0), (180, 0), (600, MathF.Max(head - girth, 0))),
            new("Head", By.TurnX, (0, 0), (600, 0), (900, 10))),
        new("win", 800, "once",
            new("Base", By.Height, (0, 1), (120, 0.88f), (320, 1.06f), (520, 0.92f), (680, 1), (800, 1)),
            new("Base", By.MoveY, (0, 0), (120, 0), (320, 0.24f), (520, 0), (800, 0)),
            new("LeftArm", By.TurnZ, (0, 0), (120, 0), (320, 95), (600, 95), (800, 0)),
            new("RightArm", By.TurnZ, (0, 0), (120, 0), (320, -95), (600, -95), (800, 0)),
            new("Head", By.TurnX, (0, 0), (320, -14), (800, 0)),
            new("Tail", By.TurnX, (0, 0), (320, -20), (520, 12), (800, 0)),
            new("Crest", By.TurnX, (0, 0), (320, -12), (520, 10), (800, 0))),
        // Gathers its strength, whirls up and lets go.
        new("skill_01", 1100, "once",
            new("Base", By.Height, (0, 1), (320, 0.80f), (520, 1.10f), (760, 0.94f), (900, 1.02f), (1100, 1)),
            new("Base", By.MoveY, (0, 0), (320, 0), (540, 0.18f), (660, 0.18f), (780, 0), (1100, 0)),
            new("Base", By.MoveZ, (0, 0), (320, -0.06f), (660, 0), (780, 0.12f), (920, 0.12f), (1100, 0)),
            new("Base", By.TurnY, (0, 0), (320, -24), (660, 360), (1100, 360)),
            new("Head", By.TurnX, (0, 0), (320, 16), (540, -18), (780, 12), (1100, 0)),
            new("Tail", By.TurnX, (0, 0), (320, 18), (660, -34), (1100, 0)),
            new("Crest", By.TurnX, (0, 0), (320, 14), (660, -22), (900, 8), (1100, 0)),
            new("LeftArm", By.TurnZ, (0, 0), (320, -10), (540, 100), (780, 70), (1100, 0)),
            new("RightArm", By.TurnZ, (0, 0), (320, 10), (540, -100), (780, -70), (1100, 0)),
            new("LeftWing", By.TurnZ, (0, 0), (320, -20), (540, 46), (780, -10), (1100, 0)),
            new("RightWing", By.TurnZ, (0, 0), (320, 20), (540, -46), (780, 10), (1100, 0))),
        // Lifts itself up and calls, for whatever helps or hinders others.
        new("skill_02", 1000, "once",
            new("Base", By.Height, (0, 1), (200, 0.88f), (420, 1.10f), (700, 1.08f), (1000, 1)),
            new("Base", By.MoveY, (0, 0), (200, 0), (420, 0.10f), (700, 0.12f), (1000, 0)),
            new("Body", By.TurnX, (0, 0), (200, 10), (420, -14), (700, -14), (1000, 0)),
            new("Head", By.TurnX, (0, 0), (200, 14), (420, -22), (700, -26), (1000, 0)),
            new("Tail", By.TurnZ, (0, 0), (420, 14), (560, -14), (700, 14), (1000, 0)),
            new("Crest", By.TurnZ, (0, 0), (420, 8), (560, -8), (700, 8), (1000, 0)),
            new("LeftArm", By.TurnZ, (0, 0), (200, -10), (420, 120), (700, 130), (1000, 0)),
            new("RightArm", By.TurnZ, (0, 0), (200, 10), (420, -120), (700, -130), (1000, 0)),
            new("LeftWing", By.TurnZ, (0, 0), (200, -16), (420, 40), (560, 20), (700, 44), (1000, 0)),
            new("RightWing", By.TurnZ, (0, 0), (200, 16), (420, -40), (560, -20), (700, -44), (1000, 0))),
        // Leaps up, whirls around and comes down on what stands before it.
        new("attack_02", 760, "once",
            new("Base", By.Height, (0, 1), (160, 0.82f), (300, 1.08f), (460, 0.90f), (560, 1.03f), (760, 1)),
            new("Base", By.MoveY, (0, 0), (160, 0), (320, 0.46f), (440, 0), (760, 0)),
            new("Base", By.MoveZ, (0, 0), (160, -0.10f), (320, 0.20f), (440, 0.46f), (560, 0.46f), (760, 0)),
            new("Base", By.TurnY, (0, 0), (160, 20), (440, -360), (760, -360)),
            new("Head", By.TurnX, (0, 0), (160, 10), (320, -16), (440, 18), (760, 0)),
            new("Tail", By.TurnX, (0, 0), (160, 14), (320, -40), (760, 0)),
            new("Crest", By.TurnX, (0, 0), (160, 12), (320, -22), (460, 14), (760, 0)),
            new("LeftArm", By.TurnZ, (0, 0), (160, 0), (320, 90), (440, 40), (760, 0)),
            new("RightArm", By.TurnZ, (0, 0), (160, 0), (320, -90), (440, -40), (760, 0)),
            new("LeftWing", By.TurnZ, (0, 0), (160, -14), (320, 50), (440, 0), (760, 0)),
            new("RightWing", By.TurnZ, (0, 0), (160, 14), (320, -50), (440, 0), (760, 0))),
        new("dodge", 460, "once",
            new("Base", By.MoveX, (0, 0), (120, 0.34f), (280, 0.36f), (460, 0)),
            new("Base", By.MoveY, (0, 0), (70, 0.10f), (140, 0), (360, 0.06f), (460, 0)),
            new("Base", By.TurnZ, (0, 0), (120, -18), (280, -8), (460, 0)),
            new("Base", By.Height, (0, 1), (140, 0.88f), (280, 0.96f), (460, 1)),
            new("Head", By.TurnZ, (0, 0), (120, 12), (460, 0)),
            new("Crest", By.TurnZ, (0, 0), (120, 18), (280, -10), (460, 0))),
        // Can hardly stand.
        new("pant", 900, "loop",
            new("Base", By.Height, (0, 0.90f), (450, 0.95f), (900, 0.90f)),
            new("Body", By.TurnX, (0, 10), (450, 6), (900, 10)),
            new("Head", By.TurnX, (0, 20), (450, 12), (900, 20)),
            new("Tail", By.TurnX, (0, 24), (450, 20), (900, 24)),
            new("Crest", By.TurnX, (0, 14), (450, 8), (900, 14)),
            new("LeftEar", By.TurnZ, (0, -24)),
            new("RightEar", By.TurnZ, (0, 24)),
            new("LeftArm", By.TurnX, (0, -12), (450, -6), (900, -12)),
            new("RightArm", By.TurnX, (0, -12), (450, -6), (900, -12))),
    ];

    /// <summary>
    /// In die, Base is lifted by girth and Head moves along its X, which points up once the body
    /// lies, by whatever head exceeds girth. For the fox that is 0.21 - 0.135 = 0.075; a narrower
    /// head stays put. In walk the diagonal legs go together and the body rises twice a cycle, once
    /// for each step. In run the fore legs work against the hind legs, and the right ones turn
    /// round 20 ms after or before the left, so that a pair does not move as one. Common also moves
    /// arms and wings, which FourLegged.AddLimbs does not make.
    /// </summary>
    public static Gesture[] FourLegged(float girth, float head) =>
    [
        .. Common(girth, head),
        new("idle", 2400, "loop",
            new("Body", By.Height, (0, 1), (1200, 1.025f), (2400, 1)),
            new("Head", By.TurnZ, (0, -3), (1200, 3), (2400, -3)),
            new("Tail", By.TurnZ, (0, -9), (600, 9), (1200, -9), (1800, 9), (2400, -9)),
            new("LeftEar", By.TurnZ, (0, 0), (1700, 0), (1800, -14), (1950, 0), (2400, 0))),
        new("walk", 700, "loop",
            new("LeftFore", By.TurnX, (0, -30), (350, 30), (700, -30)),
            new("RightHind", By.TurnX, (0, -30), (350, 30), (700, -30)),
            new("RightFore", By.TurnX, (0, 30), (350, -30), (700, 30)),
            new("LeftHind", By.TurnX, (0, 30), (350, -30), (700, 30)),
            new("Body", By.MoveY, (0, 0), (175, 0.02f), (350, 0), (525, 0.02f), (700, 0)),
            new("Head", By.TurnX, (0, -2), (175, 4), (350, -2), (525, 4), (700, -2)),
            new("Tail", By.TurnZ, (0, -8), (350, 8), (700, -8))),
        new("run", 420, "loop",
            new("LeftFore", By.TurnX, (0, -58), (210, 50), (420, -58)),
            new("RightFore", By.TurnX, (0, -48), (230, 50), (420, -48)),
            new("LeftHind", By.TurnX, (0, 50), (210, -58), (420, 50)),
            new("RightHind", By.TurnX, (0, 42), (190, -58), (420, 42)),
            new("Body", By.TurnX, (0, -13), (210, 13), (420, -13)),
            new("Body", By.MoveY, (0, 0.08f), (105, 0), (210, 0.05f), (315, 0), (420, 0.08f)),
            new("Head", By.TurnX, (0, 9), (210, -11), (420, 9)),
            new("Tail", By.TurnX, (0, -42), (210, -28), (420, -42)),
            new("LeftEar", By.TurnX, (0, -20), (210, -30), (420, -20)),
            new("RightEar", By.TurnX, (0, -20), (210, -30), (420, -20)),
            new("Crest", By.TurnX, (0, -8), (210, 4), (420, -8))),
        new("attack_01", 640, "once",
            new("Base", By.Height, (0, 1), (180, 0.84f), (300, 1.06f), (420, 0.95f), (640, 1)),
            new("Base", By.MoveZ, (0, 0), (180, -0.08f), (300, 0.42f), (420, 0.42f), (640, 0)),
            new("Base", By.MoveY, (0, 0), (180, 0), (300, 0.20f), (420, 0), (640, 0)),
            new("Body", By.TurnX, (0, 0), (180, 8), (300, -16), (420, 8), (640, 0)),
            new("LeftFore", By.TurnX, (0, 0), (180, 0), (300, -70), (420, 0)),
            new("RightFore", By.TurnX, (0, 0), (180, 0), (300, -62), (420, 0)),
            new("LeftHind", By.TurnX, (0, 0), (180, -20), (300, 48), (420, 0)),
            new("RightHind", By.TurnX, (0, 0), (180, -20), (300, 48), (420, 0)),
            new("Tail", By.TurnX, (0, 0), (180, 14), (300, -30), (640, 0))),
    ];

    /// <param name="hang">How far wings hang down at rest; in the air they go up and down around the horizontal.</param>
    public static Gesture[] Winged(float girth, float hang) =>
    [
        .. Common(girth),
        new("idle", 1500, "loop",
        [
            .. Flap(1500, 2, hang > 0 ? 0 : -12, hang > 0 ? 16 : 30),
            new("Body", By.MoveY, (0, 0), (750, 0.03f), (1500, 0)),
            new("Head", By.TurnZ, (0, -3), (750, 3), (1500, -3)),
            new("Tail", By.TurnX, (0, -2), (750, 4), (1500, -2)),
        ]),
        new("walk", 700, "loop",
        [
            .. Flap(700, 1, hang > 0 ? 0 : -6, 24),
            .. Steps(700, 30),
            new("Body", By.MoveY, (0, 0), (175, 0.04f), (350, 0), (525, 0.04f), (700, 0)),
            new("Body", By.TurnZ, (0, -4), (350, 4), (700, -4)),
            new("Tail", By.TurnX, (0, 4), (350, 10), (700, 4)),
        ]),
        new("run", 360, "loop",
        [
            .. Flap(360, 1, hang - 50, hang + 50),
            new("Body", By.TurnX, (0, 20)),
            new("Body", By.MoveY, (0, 0.16f), (180, 0.10f), (360, 0.16f)),
            new("Head", By.TurnX, (0, -16)),
            new("LeftLeg", By.TurnX, (0, 50)),
            new("RightLeg", By.TurnX, (0, 50)),
            new("Tail", By.TurnX, (0, 14), (180, 20), (360, 14)),
            new("Crest", By.TurnX, (0, -20)),
        ]),
        new("attack_01", 640, "once",
            new("Base", By.MoveZ, (0, 0), (180, -0.12f), (300, 0.42f), (420, 0.42f), (640, 0)),
            new("Base", By.MoveY, (0, 0), (180, 0.26f), (300, 0.06f), (420, 0.06f), (640, 0)),
            new("Body", By.TurnX, (0, 0), (180, -22), (300, 32), (420, 32), (640, 0)),
            new("Head", By.TurnX, (0, 0), (180, -10), (300, -18), (420, -18), (640, 0)),
            new("LeftWing", By.TurnZ, (0, 0), (180, hang + 62), (300, hang - 38), (420, hang - 38), (640, 0)),
            new("RightWing", By.TurnZ, (0, 0), (180, -hang - 62), (300, 38 - hang), (420, 38 - hang), (640, 0))),
    ];

    /// <summary>
    /// No head is passed, so it counts as 0 and die leaves the head in line with the body, given a
    /// girth that is not negative. Steps and Swing need the same cycle as their gesture, or the
    /// limbs drift from the sway: in walk Base leans from -7 to 7 and back in 760 ms, while Body
    /// rises at 190 and 570, once for each step, and Crest turns against the lean. In attack_01 the
    /// arms are drawn to -130 while Base pulls back, then come to -50 as it lunges to 0.42 at 300
    /// ms.
    /// </summary>
    public static Gesture[] Upright(float girth) =>
    [
        .. Common(girth),
        new("idle", 2400, "loop",
            new("Body", By.Height, (0, 1), (1200, 1.03f), (2400, 1)),
            new("Head", By.TurnZ, (0, -3), (1200, 3), (2400, -3)),
            new("LeftArm", By.TurnZ, (0, 0), (1200, 7), (2400, 0)),
            new("RightArm", By.TurnZ, (0, 0), (1200, -7), (2400, 0)),
            new("Crest", By.TurnZ, (0, 3), (1200, -3), (2400, 3))),
        new("walk", 760, "loop",
        [
            .. Steps(760, 30),
            .. Swing(760, 24),
            new("Base", By.TurnZ, (0, -7), (380, 7), (760, -7)),
            new("Body", By.MoveY, (0, 0), (190, 0.03f), (380, 0), (570, 0.03f), (760, 0)),
            new("Crest", By.TurnZ, (0, 5), (380, -5), (760, 5)),
        ]),
        new("run", 480, "loop",
        [
            .. Steps(480, 50),
            .. Swing(480, 46),
            new("Base", By.TurnZ, (0, -6), (240, 6), (480, -6)),
            new("Body", By.TurnX, (0, 14)),
            new("Body", By.MoveY, (0, 0), (120, 0.07f), (240, 0), (360, 0.07f), (480, 0)),
            new("Head", By.TurnX, (0, -10)),
            new("Crest", By.TurnX, (0, -20), (120, -12), (240, -20), (360, -12), (480, -20)),
        ]),
        new("attack_01", 640, "once",
            new("Base", By.Height, (0, 1), (180, 0.86f), (300, 1.06f), (420, 0.95f), (640, 1)),
            new("Base", By.MoveZ, (0, 0), (180, -0.08f), (300, 0.42f), (420, 0.42f), (640, 0)),
            new("Base", By.MoveY, (0, 0), (180, 0), (300, 0.20f), (420, 0), (640, 0)),
            new("Body", By.TurnX, (0, 0), (180, -14), (300, 24), (420, 18), (640, 0)),
            new("LeftArm", By.TurnX, (0, 0), (180, -130), (300, -50), (420, -40), (640, 0)),
            new("RightArm", By.TurnX, (0, 0), (180, -130), (300, -50), (420, -40), (640, 0)),
            new("Crest", By.TurnX, (0, 0), (180, 12), (300, -24), (640, 0))),
    ];

    /// <summary>Both wings, down and up.</summary>
    static IEnumerable<Move> Flap(int milliseconds, int times, float low, float high)
    {
        (int, float)[] Keys(int side) =>
            [.. Enumerable.Range(0, times * 2 + 1).Select(i => (milliseconds * i / (times * 2), side * (i % 2 == 0 ? low : high)))];
        // Keys begin and end on low, so the loop closes: two beats in 1500 ms put them at 0, 375,
        // 750, 1125 and 1500. Multiplying before dividing keeps the last key exactly on the
        // cycle's end. times must be at least 1, as zero would divide by zero. The right wing
        // takes the negated angles, being a mirror image turned about Z. Angles count from the
        // wing's rest, so Winged adds hang to reach the horizontal: with a hang of 30, run beats
        // from -20 to 80, which is 50 to either side of level.
        return [new("LeftWing", By.TurnZ, Keys(1)), new("RightWing", By.TurnZ, Keys(-1))];
    }

    /// <summary>
    /// The angle is negated here and not in Swing, so that leg and arm of the same side swing
    /// opposite ways when a gesture uses both. Winged takes only the steps, for its walk.
    /// </summary>
    static IEnumerable<Move> Steps(int milliseconds, float angle) => Alternate("Leg", milliseconds, -angle);

    /// <summary>
    /// Give it the same cycle as Steps, so that an arm keeps time with the leg of the other side:
    /// in Upright's walk LeftArm starts at 24 with RightLeg at 30 and LeftLeg at -30, and they turn
    /// round together at 380 ms.
    /// </summary>
    static IEnumerable<Move> Swing(int milliseconds, float angle) => Alternate("Arm", milliseconds, angle);

    /// <summary>
    /// The limb is a bone's name without its side, with the same Left and Right in front as in
    /// CreatureBones.Pair. Steps(700, 30) turns LeftLeg to -30, 30 and -30 at 0, 350 and 700 ms,
    /// and RightLeg the other way. Equal first and last keys let the loop close. An odd cycle would
    /// have its middle key rounded down, and a negative angle only swaps the side that begins.
    /// </summary>
    static IEnumerable<Move> Alternate(string limb, int milliseconds, float angle) =>
    [
        new("Left" + limb, By.TurnX, (0, angle), (milliseconds / 2, -angle), (milliseconds, angle)),
        new("Right" + limb, By.TurnX, (0, -angle), (milliseconds / 2, angle), (milliseconds, -angle)),
    ];
}
