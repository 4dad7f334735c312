namespace Game.Assets;

/// <summary>
/// Opens bundles together with what they need. The main manifest tells what that is; it stays open, and is opened once
/// for all who need it.
/// </summary>
sealed class BundleNeeds
{
    const string ManifestBundle = "gameresources/gameresources";

    readonly Dictionary<string, BundleOpening> _kept = [];

    /// <summary>Downloads what the client misses, from the time when it may.</summary>
    public FreeAssetbundleDownLoader? Missing { get; set; }

    /// <summary>The caller closes it.</summary>
    public BundleOpening Open(string name) => new(name, Missing);

    /// <summary>Keeps a bundle open until <see cref="Close"/>.</summary>
    public BundleOpening Keep(string name)
    {
        var key = BundlePath.KeyOf(name);
        if (!_kept.TryGetValue(key, out var opening))
            _kept.Add(key, opening = Open(key));
        return opening;
    }

    /// <summary>Opens all that some bundles need.</summary>
    public IEnumerable<Wait?> OpenNeeds(params IEnumerable<string> names)
    {
        var file = Keep(ManifestBundle);
        if (!file.IsDone)
            yield return Wait.For(file);
        if (file.Bundle?.MainAsset is not BundleManifest manifest)
            yield break;
        var needed = names.SelectMany(name => manifest.AllNeedsOf(BundlePath.KeyOf(name))).Distinct().Select(Keep).ToList();
        if (!needed.TrueForAll(static bundle => bundle.IsDone))
            yield return Wait.Until(() => needed.TrueForAll(static bundle => bundle.IsDone));
    }

    /// <summary>Closes all of them; what was made of them lives on.</summary>
    public void Close()
    {
        foreach (var opening in _kept.Values)
            opening.Close();
        _kept.Clear();
    }
}
