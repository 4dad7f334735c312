using System.Numerics;
using ContentBuilder.Shapes;

namespace ContentBuilder.Bodies;

/// <summary>A drawing wrapped around the front of a head.</summary>
/// <param name="Name">Which one of the faces it is.</param>
/// <param name="Centre">The head's middle, from which the drawing is thrown onto it.</param>
record Face(string Name, Vector3 Centre, Vector3 Forward)
{
    /// <summary>How far the drawing's edge lies from its middle, and where nothing can be painted any more, in degrees.</summary>
    const float Reach = 58, End = 100;

    /// <summary>Whether a corner may carry the drawing; beyond its edge it is clear.</summary>
    public bool Covers(in Corner corner) => corner.Colour.W > 0 && AngleOf(corner.Position) < End;

    public Vector2 PlaceOf(Vector3 point)
    {
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Forward));
        var way = point - Centre;
        var aside = new Vector2(Vector3.Dot(way, side), -Vector3.Dot(way, Vector3.Cross(Forward, side)));
        var middle = new Vector2(0.5f);
        return aside.LengthSquared() < 1e-10f ? middle : middle + Vector2.Normalize(aside) * AngleOf(point) / (2 * Reach);
    }

    float AngleOf(Vector3 point) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(point - Centre), Forward), -1, 1)) * 180 / MathF.PI;
}
