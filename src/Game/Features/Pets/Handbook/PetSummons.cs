using System.Globalization;
using Game.Net;

namespace Game.Features.Pets;

/// <summary>Until when a species can't be summoned again. Kept on the device, for all who play on it.</summary>
sealed class PetSummons
{
    const string FirstFlags = "PetSummonFirstFlag", CoolDowns = "PetSummonCoolDown";

    /// <summary>Ends in seconds since 1970, by species.</summary>
    readonly Dictionary<int, long> _ends = [];

    /// <summary>Species whose next summon is free of any wait.</summary>
    readonly Dictionary<int, bool> _firsts = [];

    readonly int _wait;

    /// <param name="wait">Seconds between two summons.</param>
    public PetSummons(int wait)
    {
        _wait = wait;
        Load(CoolDowns, _ends, static (string text, out long end) => long.TryParse(text, CultureInfo.InvariantCulture, out end));
        Load(FirstFlags, _firsts, bool.TryParse);
    }

    delegate bool Reader<T>(string text, out T value);

    static long Now => HaConfiguration.Instance.Time.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The seconds left; a wait that is over is forgotten.</summary>
    public int Remaining(int petId)
    {
        _firsts.TryAdd(petId, true);
        if (!_ends.TryGetValue(petId, out var end))
            return 0;
        if (DeviceWait.Left(end, Now, _wait) is > 0 and var left)
            return left;
        _ends.Remove(petId);
        _firsts[petId] = true;
        Save();
        return 0;
    }

    public bool MustWait(int petId) => Remaining(petId) > 0 && !_firsts[petId];

    /// <summary>A summon has worked; a wait that has begun before isn't made longer.</summary>
    public void Begin(int petId)
    {
        if (Remaining(petId) == 0)
            _ends[petId] = Now + _wait;
        _firsts[petId] = false;
        Save();
    }

    public void Save()
    {
        Preferences.Set(FirstFlags, string.Join('|', _firsts.Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key}_{entry.Value}"))));
        Preferences.Set(CoolDowns, string.Join('|', _ends.Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Key}_{entry.Value}"))));
        Preferences.Flush();
    }

    static void Load<T>(string key, Dictionary<int, T> values, Reader<T> read)
    {
        foreach (var item in Preferences.GetText(key).Split('|'))
            if (item.Split('_') is [var id, var text] && int.TryParse(id, CultureInfo.InvariantCulture, out var petId) && read(text, out var value))
                values[petId] = value;
    }
}
