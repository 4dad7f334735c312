using System.Globalization;

namespace Engine;

/// <summary>A value that changes smoothly from key to key. Files write it as "0:0 0.2:1 1:0".</summary>
public sealed class Curve(params (float Time, float Value)[] keys)
{
    static Curve() => Values.Register(Parse);

    public static Curve Constant(float value) => new((0, value));

    /// <summary>The time of the last key.</summary>
    public float Duration => keys.Length == 0 ? 0 : keys[^1].Time;

    /// <summary>Before the first key and after the last one their values hold.</summary>
    public float At(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time)
                continue;
            var (before, after) = (keys[i - 1], keys[i]);
            var share = (time - before.Time) / (after.Time - before.Time);
            return before.Value + (after.Value - before.Value) * share * share * (3 - 2 * share);
        }
        return keys[^1].Value;
    }

    public static Curve Parse(string text) =>
        new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key =>
            key.Split(':') is [var time, var value]
                ? (float.Parse(time, CultureInfo.InvariantCulture), float.Parse(value, CultureInfo.InvariantCulture))
                : (0, float.Parse(key, CultureInfo.InvariantCulture)))]);
}
