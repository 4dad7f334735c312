/*
 * Turns written keys into a colour for a given time, and hands Parse to Values when the type is
 * first used. A key without a colon gets time 0, so one bare colour holds throughout.
 */
using System.Globalization;

namespace Engine;

/// <summary>Colours over a time from 0 to 1. Files write it as "0:ffffff 0.5:ff8000 1:ff800000".</summary>
public sealed class ColourRun(params (float Time, Colour Colour)[] keys)
{
    static ColourRun() => Values.Register(Parse);

    public Colour At(float time)
    {
        if (keys.Length == 0)
            return Colour.White;
        // The first key not before the time wins, so times must rise. The divisor is above 0, as
        // the key before was passed.
        for (var i = 0; i < keys.Length; i++)
            if (time <= keys[i].Time)
                return i == 0 ? keys[0].Colour
                    : Colour.Mix(keys[i - 1].Colour, keys[i].Colour, (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time));
        return keys[^1].Colour;
    }

    public static ColourRun Parse(string text) =>
        new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(key =>
            key.Split(':') is [var time, var colour]
                ? (float.Parse(time, CultureInfo.InvariantCulture), Colour.Parse(colour))
                : (0, Colour.Parse(key)))]);
}
