using System.Numerics;
using ContentBuilder.Bodies;

namespace ContentBuilder.Recipes;

/// <summary>Flies or flutters: owls, moths, cranes. Its wings are its own parts.</summary>
record Winged(string Face, string Coat) : Creature(Face, Coat)
{
    public required Vector3 Body { get; init; }

    /// <summary>The left wing's joint.</summary>
    public required Vector3 WingAt { get; init; }

    public required Vector3 TailAt { get; init; }

    /// <summary>The left leg's joint.</summary>
    public required Vector3 LegAt { get; init; }

    /// <summary>How far its wings hang down at rest, in degrees.</summary>
    public float Hang { get; init; }

    protected override Gesture[] Gestures => CreatureMoves.Winged(Head.Radii.X * 0.8f, Hang);

    protected override Vector3 BodyAt => Body;

    protected override (string, Vector3) Claw => ("RightWing", new Vector3(-WingAt.X - 0.24f, WingAt.Y - 0.12f, WingAt.Z));

    protected override void AddLimbs(Figure figure)
    {
        figure.Pair("Wing", "Body", WingAt);
        figure.Bone("Tail", "Body", TailAt);
        figure.Pair("Leg", "Body", LegAt);
    }
}
