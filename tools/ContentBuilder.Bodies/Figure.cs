using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>A person, creature or thing as a recipe makes it: bones, and parts that hang on them.</summary>
class Figure
{
    readonly List<Bone> _bones = [];
    readonly List<(Part Part, string Mesh)> _parts = [];
    int _boneCount;

    public IReadOnlyList<(Part Part, string Mesh)> Parts => _parts;

    /// <summary>Things have none.</summary>
    public Face? Face { get; init; }

    /// <summary>Stretches whatever hangs on a bone, such as a larger head or broader shoulders.</summary>
    public Func<string, Matrix4x4> Stretch { get; init; } = static _ => Matrix4x4.Identity;

    public Skeleton Skeleton => new([.. _bones.Select(bone => bone with { At = Vector3.Transform(bone.At, Stretch(bone.Name)) })]);

    /// <summary>What it can do, each of which becomes a clip.</summary>
    public IReadOnlyList<Gesture> Gestures { get; init; } = [];

    /// <summary>Only people have one.</summary>
    public Stance? Stance { get; init; }

    /// <returns>The number for shapes.</returns>
    public int Bone(string name, string? parent, Vector3 at)
    {
        _bones.Add(new Bone(name, parent, at));
        return _boneCount++;
    }

    /// <summary>Adds a bone on each side; the right one mirrors the left.</summary>
    public (int Left, int Right) Pair(string name, string parent, Vector3 left, bool isParentPair = false) => (
        Bone("Left" + name, isParentPair ? "Left" + parent : parent, left),
        Bone("Right" + name, isParentPair ? "Right" + parent : parent, left with { X = -left.X }));

    /// <summary>Mount points come after all bones.</summary>
    public void Mount(string name, string? parent, Vector3 at) => _bones.Add(new Bone("Mount_" + name, parent, at));

    /// <summary>The mount points of things that neither look nor fight, around the middle of a bone that moves.</summary>
    public void MountThing(string bone, float middle)
    {
        Mount("HUD", null, new(0, middle + 0.5f, 0));
        Mount("Shadow", null, Vector3.Zero);
        foreach (var name in (ReadOnlySpan<string>)["Face", "Hit", "TrailStart_01", "TrailEnd_01"])
            Mount(name, bone, new(0, middle, 0));
    }

    /// <param name="mesh">The name of the mesh it belongs to, if the figure has several.</param>
    public void Add(Part part, string mesh = "") => _parts.Add((part, mesh));

    public void Add(IEnumerable<Part> parts, string mesh = "")
    {
        foreach (var part in parts)
            Add(part, mesh);
    }
}
