namespace ContentBuilder.Sounds;

/// <summary>The hall in which the players sit: sixteen walls that throw every sound on to each other, duller each time.</summary>
static class Room
{
    /// <summary>Samples from wall to wall; without a common measure, so that no pitch rings out.</summary>
    static readonly int[] Ways = [601, 691, 773, 881, 983, 1103, 1213, 1361, 1511, 1693, 1889, 2081, 2287, 2539, 2803, 3089];

    /// <summary>More than the longest way; a power of two.</summary>
    const int Memory = 4096;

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
        var walls = Array.ConvertAll(Ways, static _ => new float[Memory]);
        var kept = Array.ConvertAll(Ways, static way => MathF.Pow(10, -3 * way / (Length * Recording.Rate)));
        var (thinLeft, thinRight) = (Filter.HighPass(170), Filter.HighPass(170));
        // Beams and screens scatter what comes to them: single echoes would rattle behind every stroke.
        Scatter[] leftBeams = [new(149, 0.7f), new(211, 0.7f), new(349, 0.65f), new(521, 0.6f)], rightBeams = [new(163, 0.7f), new(229, 0.7f), new(367, 0.65f), new(547, 0.6f)];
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
            foreach (var beam in leftBeams)
                inLeft = beam.Next(inLeft);
            foreach (var beam in rightBeams)
                inRight = beam.Next(inRight);
            var (sway, other) = MathF.SinCos(MathF.Tau * (float)(breaths * at / length % 1));
            var (even, odd) = (Sway / 2 * (1 + sway), Sway / 2 * (1 + other));
            float sum = 0, outLeft = inLeft * 0.8f, outRight = inRight * 0.8f;
            for (var wall = 0; wall < walls.Length; wall++)
            {
                var nearer = (wall & 1) == 0 ? even : odd;
                var (place, part) = (at - first - Ways[wall] + (int)nearer, nearer - (int)nearer);
                var echoes = walls[wall];
                var heard = echoes[place & (Memory - 1)] * (1 - part) + echoes[(place + 1) & (Memory - 1)] * part;
                dull[wall] += (heard * kept[wall] - dull[wall]) * 0.62f;
                sum += dull[wall];
                // Each ear is nearer to other walls.
                outLeft += dull[wall] * ((wall & 1) == 0 ? 1 : -0.35f);
                outRight += dull[wall] * ((wall & 2) == 0 ? 1 : -0.35f);
            }
            for (var wall = 0; wall < walls.Length; wall++)
                walls[wall][(at - first) & (Memory - 1)] = dull[wall] - sum * 2 / walls.Length + ((wall & 1) == 0 ? inLeft : inRight);
            if (at >= 0)
                (left[at], right[at]) = (dry.Left[at] + outLeft * share * 0.3f, dry.Right[at] + outRight * share * 0.3f);
        }
        return new Recording(left, right);
    }

    /// <summary>Makes many echoes of one, and takes nothing away from any pitch.</summary>
    sealed class Scatter(int way, float share)
    {
        readonly float[] _before = new float[way];
        int _at;

        public float Next(float sound)
        {
            var before = _before[_at];
            var now = _before[_at] = sound + share * before;
            _at = _at + 1 == way ? 0 : _at + 1;
            return before - share * now;
        }
    }
}
