namespace Engine;

/// <summary>A path that has files, and the asset made of them as long as it lives.</summary>
sealed class ResourceEntry(string path)
{
    object? _asset;
    WeakReference? _letGo;

    public string Path => path;

    public List<(string File, string Extension)> Files { get; } = [];

    public bool IsBroken { get; set; }

    public object? Asset
    {
        get
        {
            if (_asset is null && _letGo?.Target is { } inUse)
                Asset = inUse;
            return _asset;
        }
        set => (_asset, _letGo) = (value, null);
    }

    public bool Holds(object asset) => (_asset ?? _letGo?.Target) == asset;

    /// <summary>From here on the asset lives only as long as someone else holds it.</summary>
    public void LetGo()
    {
        if (_asset is not null)
            (_letGo, _asset) = (new WeakReference(_asset), null);
    }
}
