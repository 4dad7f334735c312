using System.Numerics;
using ContentBuilder.Bodies;
using ContentBuilder.Shapes;

namespace ContentBuilder.Recipes;

/// <summary>One person of the game: what he looks like and wears. Colours as hex, sizes as shares of the usual ones.</summary>
record Person(string Face, string Robe, string Trim, string Sash)
{
    const float ChildHeight = 0.75f;

    /// <summary>Below the belt; the robe's colour if left out.</summary>
    public string? Skirt { get; init; }

    public string Trousers { get; init; } = "6C676E";

    /// <summary>White ones are worn for the dead.</summary>
    public string Shoes { get; init; } = "3B3744";

    public string Skin { get; init; } = "F6CFA8";
    public string HairColour { get; init; } = "3A353E";

    /// <summary>Reaches to the ankles instead of the knees.</summary>
    public bool IsGown { get; init; }

    public float Height { get; init; } = 1;
    public float Width { get; init; } = 1;
    public float HeadSize { get; init; } = 1;
    public float Belly { get; init; }

    /// <summary>Hair, hats and things in the hand: whatever makes this person.</summary>
    public Func<Person, PersonBones, IEnumerable<Part>>[] Wears { get; init; } = [];

    /// <summary>How he holds himself; every movement adds to it.</summary>
    public Stance Stance { get; init; } = Stance.Easy;

    /// <summary>Has pets that fight for him.</summary>
    public bool LeadsPets { get; init; }

    /// <summary>Heroes change hair, face and clothes, so each of them is a mesh of its own.</summary>
    public (string Hair, string Face, string Body) Meshes { get; init; } = ("", "", "");

    public Figure Build()
    {
        var figure = new Figure
        {
            Face = new Face(Face, PersonBones.HeadCentre, Vector3.UnitZ),
            Stretch = StretchOf,
            Gestures = LeadsPets ? [.. PersonMoves.All, .. LeaderMoves.All] : Height < ChildHeight ? PersonMoves.OfChildren : PersonMoves.All,
            Stance = Stance with { HasGown = IsGown },
        };
        var bones = new PersonBones(figure, IsGown);
        figure.Add(Head(bones), Meshes.Face);
        figure.Add(new Garments(this, bones).Parts(), Meshes.Body);
        foreach (var wear in Wears)
            foreach (var part in wear(this, bones))
                figure.Add(part, part.Shapes[0].Bone == bones.Head || part.Shapes[0].Bone == bones.Hair ? Meshes.Hair : Meshes.Body);
        return figure;
    }

    Part Head(PersonBones bones) =>
        new Part(Skin, PersonBones.Skull(0), new Ball(new(0, 1.08f, 0.02f), new(0.248f, 0.16f, 0.22f))) { IsHead = true }.On(bones.Head);

    Matrix4x4 StretchOf(string bone)
    {
        var width = bone is "Head" or "Hair" ? HeadSize : Width;
        var height = bone is "Head" or "Hair" ? HeadSize : 1;
        var neck = PersonBones.Neck;
        return Matrix4x4.CreateTranslation(-neck) * Matrix4x4.CreateScale(width, height, MathF.Sqrt(width * height))
            * Matrix4x4.CreateTranslation(neck) * Matrix4x4.CreateScale(Height);
    }
}

/// <summary>The bones that all people share, and where they rest.</summary>
class PersonBones
{
    public static readonly Vector3 HeadCentre = new(0, 1.15f, 0), Neck = new(0, 0.92f, 0), Hand = new(0.375f, 0.47f, 0);

    public readonly int Base, Hips, Chest, Head, Hair, Scarf, Sash, Skirt, Held;
    public readonly (int Left, int Right) Arm, Hands, Leg, Shin;

    public PersonBones(Figure figure, bool isGown)
    {
        Base = figure.Bone("Base", null, Vector3.Zero);
        Hips = figure.Bone("Hips", "Base", new(0, 0.48f, 0));
        Chest = figure.Bone("Chest", "Hips", new(0, 0.60f, 0));
        Head = figure.Bone("Head", "Chest", Neck);
        Hair = figure.Bone("Hair", "Head", new(0, 1.24f, -0.22f));
        Scarf = figure.Bone("Scarf", "Chest", new(0.06f, 0.88f, -0.14f));
        Sash = figure.Bone("Sash", "Hips", new(0, 0.53f, 0.17f));
        // Long ones are gathered up where one sits; short ones need not be.
        Skirt = isGown ? figure.Bone("Skirt", "Hips", new(0, 0.53f, 0)) : Hips;
        Arm = figure.Pair("Arm", "Chest", new(0.14f, 0.80f, 0));
        Hands = figure.Pair("Hand", "Arm", new(0.25f, 0.67f, 0), isParentPair: true);
        Leg = figure.Pair("Leg", "Hips", new(0.09f, 0.45f, 0));
        Shin = figure.Pair("Shin", "Leg", new(0.092f, 0.25f, 0), isParentPair: true);
        Held = figure.Bone("Held", "RightHand", Hand with { X = -Hand.X });
        figure.Mount("HUD", null, new(0, 1.75f, 0));
        figure.Mount("Shadow", null, Vector3.Zero);
        figure.Mount("Face", "Head", new(0, 1.17f, 0.26f));
        figure.Mount("Hit", "Chest", new(0, 0.72f, 0.12f));
        figure.Mount("TrailStart_01", "Held", new(-Hand.X, Hand.Y + 0.1f, 0));
        figure.Mount("TrailEnd_01", "Held", new(-Hand.X, Hand.Y + 0.9f, 0));
    }

    /// <summary>The skull, or something that lies so far over it.</summary>
    public static Ball Skull(float thicker) => new(HeadCentre, new Vector3(0.28f, 0.255f, 0.255f) + new Vector3(thicker));
}
