using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>How someone holds himself: where his hands rest, from which every movement starts. Right is −x.</summary>
record Stance(Vector3? LeftHand = null, Vector3? RightHand = null)
{
    /// <summary>Degrees that the held thing leans from upright.</summary>
    public Vector3 Held { get; init; }

    /// <summary>Legs have less room in a long gown.</summary>
    public bool HasGown { get; init; }

    /// <summary>Arms hang a little away from the body. Heads look up, as the player would see nothing but hair otherwise.</summary>
    const float Lowered = 14, LookUp = -10;

    public static readonly Stance Easy = new(), HandOnBelt = new(LeftHand: new(0.03f, 0.58f, 0.24f));

    /// <param name="takesArms">The movement uses the arms itself.</param>
    public Quaternion TurnOf(Skeleton skeleton, string bone, bool takesArms)
    {
        var arms = takesArms ? Easy : this;
        return bone switch
        {
            "LeftArm" => Arm(skeleton, "Left", arms.LeftHand).Upper,
            "LeftHand" => Arm(skeleton, "Left", arms.LeftHand).Lower,
            "RightArm" => Arm(skeleton, "Right", arms.RightHand).Upper,
            "RightHand" => Arm(skeleton, "Right", arms.RightHand).Lower,
            "Head" => Angles.Turn(new(LookUp, 0, 0)),
            "Held" => HeldIn(Arm(skeleton, "Right", arms.RightHand)),
            _ => Quaternion.Identity,
        };

        Quaternion HeldIn((Quaternion Upper, Quaternion Lower) arm) => Quaternion.Inverse(arm.Upper * arm.Lower) * Angles.Turn(Held);
    }

    /// <summary>Bends an arm so that its hand comes to a place; the elbow points down, out and a little back.</summary>
    static (Quaternion Upper, Quaternion Lower) Arm(Skeleton skeleton, string side, Vector3? hand)
    {
        var isLeft = side == "Left";
        if (hand is not { } target)
            return (Angles.Turn(new(0, 0, isLeft ? -Lowered : Lowered)), Quaternion.Identity);

        var shoulder = skeleton.At(side + "Arm");
        var elbow = skeleton.At(side + "Hand");
        var held = skeleton.At("Held");
        var wrist = isLeft ? held with { X = -held.X } : held;
        float upper = Vector3.Distance(shoulder, elbow), lower = Vector3.Distance(elbow, wrist);
        var way = target - shoulder;
        var reach = Math.Clamp(way.Length(), MathF.Abs(upper - lower) + 0.001f, upper + lower - 0.001f);
        way = Vector3.Normalize(way);
        var along = (upper * upper - lower * lower + reach * reach) / (2 * reach);
        var hint = new Vector3(isLeft ? 1 : -1, -0.8f, -0.5f);
        var aside = Vector3.Normalize(hint - way * Vector3.Dot(hint, way));
        var bent = way * along + aside * MathF.Sqrt(MathF.Max(upper * upper - along * along, 0));
        var first = Between(elbow - shoulder, bent);
        return (first, Between(wrist - elbow, Vector3.Transform(way * reach - bent, Quaternion.Inverse(first))));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to)));
    }
}
