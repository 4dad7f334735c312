using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>A movement of a skeleton, as a file holds it.</summary>
/// <param name="Wrap">What comes after its end: loop, once or clamp.</param>
record Clip(string Name, string Wrap, IReadOnlyList<Track> Tracks);

/// <summary>The keys of one bone by their seconds. Moves count from where the bone rests.</summary>
class Track(string bone)
{
    public string Bone { get; } = bone;

    public Dictionary<float, Quaternion> Turns { get; } = [];

    public Dictionary<float, Vector3> Moves { get; } = [];

    public Dictionary<float, Vector3> Sizes { get; } = [];
}
