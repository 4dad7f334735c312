using System.Numerics;
using ContentBuilder.Shapes;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>A thing that stands on the land, facing +z: its surfaces by their paint, and the lamps in it.</summary>
class Model
{
    readonly Dictionary<Paint, SolidMesh> _parts = [];

    public IReadOnlyDictionary<Paint, SolidMesh> Parts => _parts;

    /// <summary>What shines in the evening.</summary>
    public List<Vector3> Lamps { get; } = [];

    /// <summary>Most things: painted in their corners' colours alone.</summary>
    public SolidMesh Plain => this[Paint.Scenery];

    public SolidMesh this[Paint paint] => _parts.TryGetValue(paint, out var surface) ? surface : _parts[paint] = new SolidMesh();

    public void Add(Model other, in Matrix4x4 place)
    {
        foreach (var (paint, surface) in other._parts)
            this[paint].Add(surface, place);
        foreach (var lamp in other.Lamps)
            Lamps.Add(Vector3.Transform(lamp, place));
    }
}

/// <summary>The colours of the land, as they are painted.</summary>
static class Colours
{
    public static readonly Vector4 Roof = Of("7E93A6"), Ridge = Of("46546A"), Wall = Of("F5EBD4"), Wood = Of("8A4E38"), DarkWood = Of("5E3A30"),
        Cinnabar = Of("C8442F"), Gold = Of("D6A24A"), Stone = Of("D3CAB8"), DarkStone = Of("A8A39B"), White = Vector4.One;

    public static Vector4 Of(string hex)
    {
        var colour = SKColor.Parse(hex);
        return new Vector4(colour.Red, colour.Green, colour.Blue, 255) / 255;
    }
}
