namespace Game.Assets;

/// <summary>Keeps loaded assets and scenes by name for as long as somebody asks for them now and then. Nothing in this client fills it.</summary>
public sealed class AssetsPoolManager : IDisposable
{
    /// <summary>Game seconds between two checks.</summary>
    const double _MaxTime = 1;

    readonly Dictionary<string, PoolEntryBase> _poolEntries = [];
    double _oldTime;
    bool _isDisposed;

    public bool IsEntryExist(string name) => _poolEntries.ContainsKey(name);

    /// <summary>Asking for an entry keeps it alive.</summary>
    public PoolEntryBase? GetEntry(string name)
    {
        var entry = _poolEntries.GetValueOrDefault(name);
        entry?.Reset();
        return entry;
    }

    /// <returns>False when there is one of that name, which stays.</returns>
    public bool AddEntry(string name, PoolEntryBase entry) => !_isDisposed && _poolEntries.TryAdd(name, entry);

    /// <summary>To be called in each frame; releases what nobody has asked for.</summary>
    public void Check()
    {
        var now = GameLoop.Current.Clock.Now;
        if (now - _oldTime < _MaxTime)
            return;
        _oldTime = now;
        foreach (var (name, entry) in _poolEntries)
            if (entry.IsOvertake())
                Delete(name);
            else
                entry.AddAccNumber();
    }

    public void Delete(string name)
    {
        if (_poolEntries.Remove(name, out var entry))
            entry.Unload();
    }

    public void Dispose()
    {
        _isDisposed = true;
        foreach (var name in _poolEntries.Keys)
            Delete(name);
    }
}
