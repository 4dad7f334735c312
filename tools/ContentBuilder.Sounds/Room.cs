namespace ContentBuilder.Sounds;

/// <summary>The hall in which the players sit: sixteen walls that throw every sound on to each other, duller each time.</summary>
static class Room
{
    /// <summary>Samples from wall to wall; without a common measure, so that no pitch rings out.</summary>
    static readonly int[] Ways = [1289, 1433, 1579, 1777, 1951, 2203, 2389, 2687, 2879, 3163, 3467, 3701, 4049, 4373, 4691, 5003];

    /// <summary>Seconds until an echo has died away.</summary>
    const float Length = 1.8f;

    /// <summary>Seconds until the first echo is back.</summary>
    const float Distance = 0.018f;

    /// <summary>The air is never still: by so many samples the ways grow and shrink, so that no long note builds up.</summary>
    const int Sway = 36;

    /// <param name="share">How loud the hall is beside the players.</param>
    /// <param name="loops">The echo of the end is heard at the beginning.</param>
    public static Recording Add(Recording dry, float share, bool loops)
    {
        var length = dry.Left.Length;
        var (left, right) = (new float[length], new float[length]);
        var walls = Array.ConvertAll(Ways, static way => new float[way + Sway * 2]);
        var kept = Array.ConvertAll(Ways, static way => MathF.Pow(10, -3 * way / (Length * Recording.Rate)));
        var (thinLeft, thinRight) = (Filter.HighPass(170), Filter.HighPass(170));
        var dull = new float[Ways.Length];
        var late = (int)(Distance * Recording.Rate);
        // The air is at the end where it was at the beginning.
        var breaths = Math.Ceiling(0.7 * length / Recording.Rate);
        // The first time only fills the hall.
        var first = loops ? -Math.Min(length, (int)(Length * Recording.Rate)) : 0;
        for (var at = first; at < length; at++)
        {
            var source = loops ? ((at - late) % length + length) % length : at - late;
            var (inLeft, inRight) = source < 0 ? (0, 0) : (thinLeft.Next(dry.Left[source]), thinRight.Next(dry.Right[source]));
            var (sway, other) = MathF.SinCos(MathF.Tau * (float)(breaths * at / length % 1));
            float sum = 0, outLeft = 0, outRight = 0;
            for (var wall = 0; wall < Ways.Length; wall++)
            {
                var back = at - first + walls[wall].Length - Ways[wall] + Sway / 2 * (1 + ((wall & 1) == 0 ? sway : other));
                var (place, part) = ((int)back, back - (int)back);
                var heard = walls[wall][place % walls[wall].Length] * (1 - part) + walls[wall][(place + 1) % walls[wall].Length] * part;
                dull[wall] += (heard * kept[wall] - dull[wall]) * 0.62f;
                sum += dull[wall];
                // Each ear is nearer to other walls.
                outLeft += dull[wall] * ((wall & 1) == 0 ? 1 : -0.35f);
                outRight += dull[wall] * ((wall & 2) == 0 ? 1 : -0.35f);
            }
            for (var wall = 0; wall < Ways.Length; wall++)
                walls[wall][(at - first) % walls[wall].Length] = dull[wall] - sum * 2 / Ways.Length + ((wall & 1) == 0 ? inLeft : inRight);
            if (at >= 0)
                (left[at], right[at]) = (dry.Left[at] + outLeft * share * 0.3f, dry.Right[at] + outRight * share * 0.3f);
        }
        return new Recording(left, right);
    }
}
