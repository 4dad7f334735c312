namespace Game.Assets;

/// <summary>
/// Opens bundles together with what they need. The main manifest tells what that is; it stays open, and is opened once
/// for all who need it.
/// </summary>
sealed class BundleNeeds
{
    const string ManifestBundle = "gameresources/gameresources";

    readonly Dictionary<string, BundleOpening> _kept = [];

    /// <summary>Those of the kept ones that stay open until the game ends.</summary>
    readonly HashSet<string> _common = [];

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

    /// <summary>Opens bundles with all that they need, for the rest of the run.</summary>
    public IEnumerator<Wait?> KeepCommon(IEnumerable<string> names)
    {
        var common = names.Select(BundlePath.KeyOf).ToList();
        _common.UnionWith(common);
        // A manifest that has yet to be downloaded must not pass for one that does not exist.
        if (common.Count > 0 && BundleFiles.IsHeld(ManifestBundle))
        {
            foreach (var wait in OpenNeeds(common))
                yield return wait;
            if (Keep(ManifestBundle).Bundle?.MainAsset is BundleManifest manifest)
                _common.UnionWith(common.SelectMany(manifest.AllNeedsOf).Select(BundlePath.KeyOf));
        }
        foreach (var name in common)
            Keep(name);
    }

    /// <summary>Closes what the last session has opened. A common bundle that could not be opened gets another chance.</summary>
    public void CloseForRelogin()
    {
        foreach (var (name, opening) in _kept)
            if (!_common.Contains(name) || opening is { IsDone: true, Bundle: null })
                Close(name, opening);
    }

    /// <summary>Closes all of them; what was made of them lives on.</summary>
    public void Close()
    {
        foreach (var (name, opening) in _kept)
            Close(name, opening);
    }

    void Close(string name, BundleOpening opening)
    {
        opening.Close();
        _kept.Remove(name);
    }
}
