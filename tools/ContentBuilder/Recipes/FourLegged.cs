using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>Walks on four legs: foxes, lambs, tortoises. Its head is nearly as long as its body.</summary>
record FourLegged(string Face, string Coat) : Creature(Face, Coat)
{
    /// <summary>Half the distance between shoulders and hips.</summary>
    public float HalfLength { get; init; } = 0.13f;

    public float BodyRadius { get; init; } = 0.13f;

    public float LegLength { get; init; } = 0.24f;

    public float LegRadius { get; init; } = 0.055f;

    /// <summary>How far its legs stand from the middle.</summary>
    public float Stride { get; init; } = 0.08f;

    /// <summary>Legs and neck; the coat's colour if left out.</summary>
    public string? LegColour { get; init; }

    /// <summary>Some bodies are made of other things, such as wool or a shell.</summary>
    public bool HasBody { get; init; } = true;

    public required Vector3 TailAt { get; init; }

    public required Vector3 EarAt { get; init; }

    protected override Gesture[] Gestures => CreatureMoves.FourLegged(Stride + LegRadius, HeadGirth);

    protected override Vector3 BodyAt => new(0, LegLength + BodyRadius * 0.5f, 0);

    protected override (string, Vector3) Claw => ("RightFore", new Vector3(-Stride, 0, HalfLength + 0.05f));

    protected override void AddLimbs(Figure figure)
    {
        figure.Pair("Ear", "Head", EarAt);
        figure.Bone("Tail", "Body", TailAt);
        figure.Pair("Fore", "Body", new(Stride, LegLength, HalfLength));
        figure.Pair("Hind", "Body", new(Stride, LegLength, -HalfLength));
    }

    protected override IEnumerable<Part> Parts(CreatureBones bones)
    {
        var shoulders = BodyAt with { Z = HalfLength };
        var throat = Head.Centre - new Vector3(0, Head.Radii.Y * 0.4f, Head.Radii.Z * 0.3f);
        if (HasBody)
            yield return Skin(
                new Limb(shoulders, BodyRadius * 0.95f, BodyAt with { Z = -HalfLength }, BodyRadius),
                new Limb(shoulders, BodyRadius * 0.75f, throat, Head.Radii.X * 0.45f)).On(bones["Body"]);
        foreach (var (leg, z) in new[] { ("Fore", HalfLength), ("Hind", -HalfLength) })
        {
            var part = Skin(
                new Limb(new(Stride, LegLength, z), LegRadius * 1.15f, new(Stride * 1.05f, LegRadius * 0.7f, z + 0.01f), LegRadius),
                new Ball(new(Stride * 1.05f, LegRadius * 0.6f, z + LegRadius * 0.45f), new Vector3(1.08f, 0.65f, 1.25f) * LegRadius))
                with
            { Cuts = [Cut.Below(0)], Colour = Tone.Of(LegColour ?? Coat) };
            foreach (var side in bones.Pair(leg, part))
                yield return side;
        }
    }
}
