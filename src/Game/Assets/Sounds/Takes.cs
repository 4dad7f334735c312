namespace Game.Assets;

/// <summary>
/// What is heard at every blow is recorded several times, as NAME, NAME_2 and so on, and noises and voices are a little higher or
/// lower each time. Notes never are: they would be out of tune with the music.
/// </summary>
/// <param name="exists">Whether there is a recording of a name.</param>
sealed class Takes(Func<string, bool> exists)
{
    const string Voices = "sound_pet/";

    static readonly HashSet<string> Noises =
    [
        "sound_effect/hit", "sound_effect/burst", "sound_effect/splash", "sound_effect/smoke", "sound_effect/throw",
        "sound_effect/flames", "sound_effect/sparks", "sound_effect/rocks", "sound_effect/gust", "sound_effect/leaves", "sound_effect/thorns",
        "sound_effect/cast_fire", "sound_effect/cast_thunder",
    ];

    readonly Dictionary<string, (string[] Names, int Last)> _known = [];

    public static bool Varies(string name) => name.StartsWith(Voices, StringComparison.Ordinal) || Noises.Contains(name);

    public string[] Of(string name)
    {
        if (!_known.TryGetValue(name, out var takes))
            _known.Add(name, takes = ([name, .. Enumerable.Range(2, 8).Select(take => $"{name}_{take}").TakeWhile(exists)], 0));
        return takes.Names;
    }

    /// <summary>Any but the last one.</summary>
    public string Next(string name)
    {
        var (names, last) = _known[name];
        var next = names.Length == 1 ? 0 : (last + Random.Shared.Next(1, names.Length)) % names.Length;
        _known[name] = (names, next);
        return names[next];
    }
}
