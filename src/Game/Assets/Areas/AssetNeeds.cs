namespace Game.Assets;

/// <summary>The assets that belong to no area.</summary>
public enum ASSIGN_ASSET_TYPE
{
    TYPE_MODEL,
    TYPE_EFFECT,
    TYPE_AUDIO,
    TOTAL_TYPE,
}

/// <summary>An asset that the client does not have.</summary>
/// <param name="size">0 until the first check.</param>
public readonly record struct GameRefIdCom(string refId, uint size = 0);

/// <summary>A list of assets that grows shorter with each check until all have come.</summary>
sealed class AssetNeeds(IEnumerable<string> refIds)
{
    readonly List<GameRefIdCom> _missing = [.. refIds.Select(refId => new GameRefIdCom(refId))];

    public IReadOnlyList<GameRefIdCom> Missing => _missing;

    /// <summary>How many there were.</summary>
    public int Total { get; private init; }

    public bool IsComplete { get; private set; }

    /// <param name="assets">The numbers of the assets by that of their folder.</param>
    public static AssetNeeds Of(Dictionary<string, List<string>>? assets)
    {
        var refIds = (assets ?? []).SelectMany(folder => folder.Value, (folder, name) => $"{folder.Key}:{name}").ToList();
        return new AssetNeeds(refIds) { Total = refIds.Count };
    }

    /// <summary>Strikes out what is no longer missing, and learns the sizes of the rest.</summary>
    public void Check(Dictionary<string, AssetPrefab> missing)
    {
        var kept = 0;
        for (var i = 0; i < _missing.Count; i++)
            if (missing.TryGetValue(_missing[i].refId, out var entry))
                _missing[kept++] = new GameRefIdCom(_missing[i].refId, entry.size);
        _missing.RemoveRange(kept, _missing.Count - kept);
        IsComplete = kept == 0;
    }
}
