using System.Numerics;

namespace Engine;

/// <summary>The point of a widget that stands at its node's place; lines of text align with it.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

public static class Pivots
{
    /// <summary>Where the point lies, from (0, 0) at the lower left corner to (1, 1).</summary>
    public static Vector2 Share(this Pivot pivot) => new((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f);
}
