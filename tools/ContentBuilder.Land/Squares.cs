using System.Numerics;

namespace ContentBuilder.Land;

/// <summary>
/// Remembers what can matter in each small square of a map. Pictures ask about millions of points, and few things are near any of them.
/// </summary>
/// <param name="find">By a square's middle and the distance to its corners. Several may ask at once, and get equal answers.</param>
class Squares<T>(Func<Vector2, float, T> find) where T : class
{
    const float Side = 2;

    /// <summary>On each side of the map's middle. Whoever asks beyond them gets an answer for his point alone.</summary>
    const int Most = 96;

    readonly T?[] _squares = new T?[4 * Most * Most];

    public T At(Vector2 point)
    {
        var (x, y) = ((int)MathF.Floor(point.X / Side) + Most, (int)MathF.Floor(point.Y / Side) + Most);
        return (uint)x >= 2 * Most || (uint)y >= 2 * Most
            ? find(point, 0)
            : _squares[y * 2 * Most + x] ??= find(new Vector2(x - Most + 0.5f, y - Most + 0.5f) * Side, Side * 0.7072f);
    }
}
