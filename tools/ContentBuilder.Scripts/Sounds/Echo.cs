namespace ContentBuilder.Sounds;

/// <summary>The room around the players: several echoes of unequal length that feed themselves, softer each time.</summary>
static class Echo
{
    static readonly int[] Delays = [1187, 1423, 1709, 1987];

    /// <param name="loops">The echo of the end is heard at the beginning.</param>
    public static float[] Add(float[] dry, float share, int spread, bool loops)
    {
        var wet = new float[dry.Length];
        foreach (var delay in Delays)
        {
            var room = new float[delay + spread];
            float soft = 0;
            var rounds = loops ? 2 : 1;
            for (var i = 0; i < dry.Length * rounds; i++)
            {
                var at = i % dry.Length;
                var back = room[i % room.Length];
                soft += (back - soft) * 0.55f;
                room[i % room.Length] = dry[at] + soft * 0.8f;
                if (i >= dry.Length * (rounds - 1))
                    wet[at] += back / Delays.Length;
            }
        }
        for (var i = 0; i < wet.Length; i++)
            wet[i] = dry[i] + wet[i] * share;
        return wet;
    }
}
