/*
 * Holds the extra gestures that Person.Build puts after PersonMoves.All for a person who leads
 * pets. A gesture is a name, a length, "loop" or "once", and moves that each steer one bone in one
 * way through pairs of time and value. Times start at 0 and stay within the gesture's length, and
 * the loops written out here end on the values they began with, so they repeat without a jump. The
 * kneeling ones get their moves from Kneel, which scales one full pose by a depth. Bones are named
 * by strings, which have to match those that PersonBones makes.
 */
using System.Numerics;
using ContentBuilder.Bodies;

namespace ContentBuilder.Recipes;

/// <summary>How those move who send pets into battle and look on.</summary>
static class LeaderMoves
{
    /// <summary>A raised arm stays clear of the head.</summary>
    const int RaisedArm = -158, Aside = 24, KneltHips = 86;

    /// <summary>How a fan is held: up, away from an arm that hangs down, whose sleeve it would cut, or out to the side, clear of a mount's head.</summary>
    static readonly Vector3 Raised = new(-18, 0, 0), Lowered = new(40, 0, 25), Out = new(0, 0, 65);

    /// <summary>
    /// Shared by the three kneeling gestures, so that going down, staying down and rising agree. It
    /// has to stay above All, as do Raised, Lowered and Out: static fields are filled in the order
    /// they are written, and All copies their values while it is being built. Placed below it, they
    /// would still be zero at that moment, with no error to tell of it. The constants have no such
    /// order.
    /// </summary>
    static readonly (float, float) Knelt = (0.3f, 0.3f);

    /// <summary>
    /// Some gestures are phases of one movement and meet at their ends. fireStart leaves the right
    /// arm at -158, the left at 26, the legs at -26 and 20 and Base 0.08 forward; fireKeep starts
    /// and ends there, and fireEnd sets out from there. Change one of these numbers and the others
    /// must follow, or the body jumps. The arm first overshoots to -158 - 12 = -170 and then
    /// settles. fireEnd brings the legs back to -9 and 9 and the chest to 4, where SceneStandby
    /// holds them. keepSit is a copy of PersonMoves.Sit under another name.
    /// </summary>
    public static readonly Gesture[] All =
    [
        new("SceneStandby", 2800, "loop",
            new("Base", By.MoveX, (0, -0.02f), (1400, 0.02f), (2800, -0.02f)),
            new("Chest", By.Height, (0, 1), (700, 1.04f), (1400, 1), (2100, 1.04f), (2800, 1)),
            new("Chest", By.TurnX, (0, 4)),
            new("Chest", By.TurnY, (0, -9), (1400, 9), (2800, -9)),
            new("Chest", By.TurnZ, (0, -3), (1400, 3), (2800, -3)),
            new("Head", By.TurnY, (0, 6), (900, -12), (1900, 14), (2800, 6)),
            new("Head", By.TurnX, (0, 0), (900, -5), (1500, 4), (2800, 0)),
            new("LeftLeg", By.TurnX, (0, -9)),
            new("RightLeg", By.TurnX, (0, 9)),
            new("Hair", By.TurnX, (0, 2), (700, 10), (1400, 2), (2100, 10), (2800, 2)),
            new("Scarf", By.TurnX, (0, 8), (550, 24), (1100, 12), (1700, 26), (2800, 8)),
            new("Sash", By.TurnZ, (0, 7), (1400, -7), (2800, 7))),
        // The arm swings back, and then up: now!
        new("fireStart", 620, "once",
            new("Base", By.MoveZ, (0, 0), (200, -0.05f), (380, 0.10f), (620, 0.08f)),
            new("Chest", By.TurnY, (0, 0), (200, -30), (380, 22), (620, 16)),
            new("Chest", By.TurnX, (0, 4), (200, -8), (380, 14), (620, 10)),
            new("Head", By.TurnY, (0, 0), (200, 16), (380, -16), (620, -12)),
            new("RightArm", By.TurnX, (0, 0), (200, 46), (380, RaisedArm - 12), (620, RaisedArm)),
            new("LeftArm", By.TurnX, (0, 0), (200, -24), (380, 30), (620, 26)),
            new("LeftLeg", By.TurnX, (0, -9), (380, -30), (620, -26)),
            new("RightLeg", By.TurnX, (0, 9), (380, 24), (620, 20)),
            new("RightArm", By.TurnZ, (0, 0), (200, 0), (380, Aside)),
            new("Hair", By.TurnX, (0, 2), (200, -10), (380, 26), (620, 8)),
            new("Scarf", By.TurnX, (0, 8), (380, 46), (620, 26))) { TakesArms = true, Lean = Raised },
        // He cheers them on.
        new("fireKeep", 1400, "loop",
            new("Base", By.MoveZ, (0, 0.08f), (350, 0.05f), (700, 0.10f), (1050, 0.05f), (1400, 0.08f)),
            new("Base", By.MoveY, (0, 0), (350, 0.035f), (700, 0), (1050, 0.035f), (1400, 0)),
            new("Chest", By.Height, (0, 0.98f), (350, 1.04f), (700, 0.98f), (1050, 1.04f), (1400, 0.98f)),
            new("Chest", By.TurnY, (0, 16), (700, 4), (1400, 16)),
            new("Chest", By.TurnX, (0, 10)),
            new("Head", By.TurnY, (0, -12), (700, -2), (1400, -12)),
            new("RightArm", By.TurnX, (0, RaisedArm), (350, RaisedArm + 34), (700, RaisedArm - 6), (1050, RaisedArm + 30), (1400, RaisedArm)),
            new("LeftArm", By.TurnX, (0, 26), (700, 8), (1400, 26)),
            new("LeftLeg", By.TurnX, (0, -26)),
            new("RightLeg", By.TurnX, (0, 20)),
            new("RightArm", By.TurnZ, (0, Aside)),
            new("Hair", By.TurnX, (0, 8), (350, 18), (700, 4), (1050, 18), (1400, 8)),
            new("Scarf", By.TurnX, (0, 26), (350, 44), (700, 22), (1050, 44), (1400, 26))) { TakesArms = true, Lean = Raised },
        new("fireEnd", 460, "once",
            new("Base", By.MoveZ, (0, 0.08f), (460, 0)),
            new("Chest", By.TurnY, (0, 16), (460, 0)),
            new("Chest", By.TurnX, (0, 10), (460, 4)),
            new("RightArm", By.TurnX, (0, RaisedArm), (460, 0)),
            new("LeftArm", By.TurnX, (0, 26), (460, 0)),
            new("LeftLeg", By.TurnX, (0, -26), (460, -9)),
            new("RightLeg", By.TurnX, (0, 20), (460, 9)),
            new("RightArm", By.TurnZ, (0, Aside), (460, 0))) { TakesArms = true, Lean = Raised },
        new("pant", 900, "loop",
            new("Chest", By.Height, (0, 1), (450, 1.05f), (900, 1)),
            new("Chest", By.TurnX, (0, 24), (450, 18), (900, 24)),
            new("Head", By.TurnX, (0, 6), (450, -2), (900, 6)),
            new("LeftArm", By.TurnX, (0, -34), (450, -28), (900, -34)),
            new("RightArm", By.TurnX, (0, -34), (450, -28), (900, -34)),
            new("LeftLeg", By.TurnX, (0, -14)),
            new("RightLeg", By.TurnX, (0, -4)),
            new("Hair", By.TurnX, (0, -8), (450, -2), (900, -8))) { TakesArms = true, Lean = Lowered },
        // Fist in palm, and a bow: so be it.
        new("sure", 2600, "loop",
            new("Chest", By.TurnX, (0, 0), (500, 0), (900, 16), (1300, 16), (1800, 0), (2600, 0)),
            new("Head", By.TurnX, (0, 0), (500, -4), (900, 14), (1300, 14), (1800, -4), (2600, 0)),
            new("LeftArm", By.TurnX, (0, -62), (500, -66), (2600, -62)),
            new("LeftArm", By.TurnY, (0, -34)),
            new("LeftHand", By.TurnY, (0, -52)),
            new("RightArm", By.TurnX, (0, -62), (500, -66), (2600, -62)),
            new("RightArm", By.TurnY, (0, 34)),
            new("RightHand", By.TurnY, (0, 52)),
            new("Hair", By.TurnX, (0, 0), (900, -10), (1300, 6), (1800, 0), (2600, 0)),
            new("Scarf", By.TurnX, (0, 4), (1300, 12), (2600, 4))) { TakesArms = true, Lean = new(-15, 0, 160) },
        // On a mount: astride, with the legs before him, or upright. The saddle is where he has his feet on the ground.
        new("zuoqi", 2400, "loop",
            new("Base", By.MoveY, (0, -0.40f)),
            new("Chest", By.Height, (0, 1), (1200, 1.02f), (2400, 1)),
            new("Chest", By.TurnX, (0, 6)),
            new("LeftLeg", By.TurnX, (0, -64)),
            new("LeftLeg", By.TurnZ, (0, 48)),
            new("RightLeg", By.TurnX, (0, -64)),
            new("RightLeg", By.TurnZ, (0, -48)),
            new("LeftShin", By.TurnX, (0, 58)),
            new("RightShin", By.TurnX, (0, 58)),
            new("LeftArm", By.TurnX, (0, -40), (1200, -36), (2400, -40)),
            new("RightArm", By.TurnX, (0, -40), (1200, -36), (2400, -40)),
            new("Hair", By.TurnX, (0, 4), (1300, 10), (2400, 4)),
            new("Scarf", By.TurnX, (0, 14), (1000, 24), (2400, 14)),
            new("Sash", By.TurnX, (0, -40)),
            new("Skirt", By.Length, (0, 0.5f))) { TakesArms = true, InGown = (1, 1), Lean = Out },
        PersonMoves.Sit with { Name = "keepSit" },
        new("stand", 1800, "loop",
            new("Base", By.MoveY, (0, -0.03f)),
            new("Chest", By.TurnZ, (0, -3), (900, 3), (1800, -3)),
            new("LeftArm", By.TurnZ, (0, 44), (900, 52), (1800, 44)),
            new("RightArm", By.TurnZ, (0, -52), (900, -44), (1800, -52)),
            new("LeftLeg", By.TurnX, (0, -24)),
            new("RightLeg", By.TurnX, (0, 6)),
            new("LeftShin", By.TurnX, (0, 26)),
            new("RightShin", By.TurnX, (0, 14)),
            new("Scarf", By.TurnX, (0, 20), (900, 30), (1800, 20))) { TakesArms = true, Lean = Out },
        // Down on one knee.
        new("crouch", 640, "once", [.. Kneel((0, 0), (640, 1))]) { TakesArms = true, InGown = Knelt, Lean = Lowered },
        new("keepCrouch", 2400, "loop", [.. Kneel((0, 1), (1200, 1.03f), (2400, 1))]) { TakesArms = true, InGown = Knelt, Lean = Lowered },
        new("standAfterCrouch", 800, "once", [.. Kneel((0, 1), (800, 0))]) { TakesArms = true, InGown = Knelt, Lean = Lowered },
    ];

    /// <param name="depth">How far down at each time, from 0 to 1.</param>
    static IEnumerable<Move> Kneel(params (int At, float Value)[] depth)
    {
        // Lists the whole pose once and scales it by each depth, so crouch (0 to 1), keepCrouch
        // (1, 1.03, 1) and standAfterCrouch (1 to 0) meet without a jump. The left thigh turns by
        // -86 and its shin by 86; they cancel at every depth, so that shin stays upright. On the
        // right 4 + 86 = 90 lays the shin level behind him. The skirt can't go through Part, since
        // its length rests at 1 and not at 0: depth 1 gives 1 - 0.16 = 0.84, depth 0 gives 1.
        // PersonBones makes a Skirt bone only for a gown.
        return
        [
            Part("Base", By.MoveY, -0.15f), Part("Chest", By.TurnX, 20), Part("Head", By.TurnX, 24),
            Part("LeftLeg", By.TurnX, -KneltHips), Part("LeftShin", By.TurnX, KneltHips), Part("RightLeg", By.TurnX, 4), Part("RightShin", By.TurnX, KneltHips),
            Part("LeftArm", By.TurnX, -34), Part("RightArm", By.TurnX, -12), Part("Hair", By.TurnX, -14), Part("Sash", By.TurnX, -30),
            new("Skirt", By.Length, [.. depth.Select(static key => (key.At, 1 - key.Value * 0.16f))]),
        ];

        // Keeps the times of depth and multiplies its values by the full amount, which works for
        // turns and shifts because they rest at 0. With keepCrouch, the chest's 20 becomes (0,
        // 20), (1200, 20.6), (2400, 20): the small extra depth is his breathing. The keys are
        // worked out at once, anew for each bone.
        Move Part(string bone, By by, float whole) => new(bone, by, [.. depth.Select(key => (key.At, key.Value * whole))]);
    }
}
