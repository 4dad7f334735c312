using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Stands on two short legs: roots, frogs, bears. A third of it is head.</summary>
record Upright(string Face, string Coat) : Creature(Face, Coat)
{
    public required Ball Body { get; init; }

    /// <summary>From the left shoulder to the hand.</summary>
    public required Limb Arm { get; init; }

    /// <summary>From the left hip to the foot.</summary>
    public required Limb Leg { get; init; }

    /// <summary>How far its feet reach forward.</summary>
    public float Foot { get; init; } = 0.04f;

    protected override Gesture[] Gestures => CreatureMoves.Upright(MathF.Max(Body.Radii.X, HeadGirth));

    protected override Vector3 BodyAt => Body.Centre - new Vector3(0, Body.Radii.Y * 0.6f, 0);

    protected override (string, Vector3) Claw => ("RightArm", Arm.To with { X = -Arm.To.X });

    protected override void AddLimbs(Figure figure)
    {
        figure.Pair("Arm", "Body", Arm.From);
        figure.Pair("Leg", "Body", Leg.From);
    }

    protected override IEnumerable<Part> Parts(CreatureBones bones)
    {
        var foot = new Ball(Leg.To + new Vector3(0, 0, Foot), new Vector3(1.1f, 0.9f, 1) * Leg.ToRadius + new Vector3(0, 0, Foot));
        yield return Skin(
            Body with { Bone = bones["Body"] },
            Leg with { Bone = bones["LeftLeg"] },
            Leg.Mirrored with { Bone = bones["RightLeg"] },
            foot with { Bone = bones["LeftLeg"] },
            foot.Mirrored with { Bone = bones["RightLeg"] }) with
        { Cuts = [Cut.Below(0)], Melt = 0.06f };
        foreach (var arm in bones.Pair("Arm", Skin(Arm)))
            yield return arm;
    }
}
