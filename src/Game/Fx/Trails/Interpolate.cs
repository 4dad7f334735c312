using System.Numerics;

namespace Game.Fx;

/// <summary>Smooth ways through points.</summary>
public static class Interpolate
{
    /// <summary>The points of a smooth way, one by one as they are asked for.</summary>
    /// <param name="slices">How many lie between two of the given points.</param>
    /// <param name="loop">Goes round and round without an end.</param>
    public static CatmullRomPath NewCatmullRom(ReadOnlySpan<Vector3> points, int slices, bool loop) => new(points, slices, loop);

    /// <summary>One point between <paramref name="start"/> and <paramref name="end"/>.</summary>
    public static Vector3 CatmullRom(Vector3 previous, Vector3 start, Vector3 end, Vector3 next, float elapsedTime, float duration)
    {
        var share = elapsedTime / duration;
        var square = share * share;
        var cube = square * share;
        return previous * (-0.5f * cube + square - 0.5f * share)
            + start * (1.5f * cube - 2.5f * square + 1)
            + end * (-1.5f * cube + 2 * square + 0.5f * share)
            + next * (0.5f * cube - 0.5f * square);
    }
}

/// <summary>What <see cref="Interpolate.NewCatmullRom"/> gives: walking it takes no memory.</summary>
public ref struct CatmullRomPath(ReadOnlySpan<Vector3> points, int slices, bool loop)
{
    readonly ReadOnlySpan<Vector3> _points = points;
    int _current = -1, _step;

    public Vector3 Current { get; private set; }

    public readonly CatmullRomPath GetEnumerator() => this;

    public bool MoveNext()
    {
        var last = _points.Length - 1;
        if (last < 1)
            return false;
        if (_current < 0)
        {
            (_current, Current) = (0, _points[0]);
            return true;
        }
        if (_step == slices + 1)
            (_current, _step) = (_current == last ? 0 : _current + 1, 0);
        if (_current == last && !loop)
            return false;
        var end = Next(_current);
        var previous = _current > 0 ? _current - 1 : loop ? last : 0;
        Current = Interpolate.CatmullRom(_points[previous], _points[_current], _points[end], _points[Next(end)], ++_step, slices + 1);
        return true;
    }

    readonly int Next(int index) => index < _points.Length - 1 ? index + 1 : loop ? 0 : index;
}
