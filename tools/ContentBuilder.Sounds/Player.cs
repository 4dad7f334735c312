namespace ContentBuilder.Sounds;

/// <summary>Somebody at an instrument: nobody plays like a clock, and nobody plays a part twice in the same way.</summary>
sealed class Player
{
    readonly string _instrument;
    readonly bool _isAgain;
    float _drift;

    public Player(int turn, int take, string instrument, float place)
    {
        (_instrument, _isAgain) = (instrument, take > 0);
        var seed = (turn + take * 100) * 7919 + (int)(place * 100);
        foreach (var letter in instrument)
            seed = seed * 31 + letter;
        Luck = new Random(seed);
    }

    public Random Luck { get; }

    /// <summary>Semitones beside the note in later takes: strokes without a pitch of their own may lie anywhere, and no cry is like the last one.</summary>
    public float OffNote => (_isAgain, _instrument) switch
    {
        (true, "brush") => Luck.Next(-4, 5),
        (true, "throat") => Luck.NextSingle() * 2 - 1,
        _ => 0,
    };

    /// <summary>Seconds behind the beat; whoever is late stays so for a while.</summary>
    public float Delay => 0.012f + (_drift = _drift * 0.7f + (Luck.NextSingle() - 0.5f) * 0.009f) + Luck.NextSingle() * 0.005f;

    /// <summary>Phrases of four bars grow and sink again, the first beat of a bar has weight, and long notes have more of it than short ones.</summary>
    public float ForceOf(float beat, float length)
    {
        var accent = (beat % 4) switch { 0 => 0.1f, 2 => 0.04f, var other => other % 1 == 0 ? 0 : -0.08f };
        return 0.66f + accent + 0.13f * MathF.Sin(MathF.PI * (beat % 16 + 0.5f) / 16) + 0.03f * Math.Min(length, 2) + (Luck.NextSingle() - 0.5f) * 0.12f;
    }
}
