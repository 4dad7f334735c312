using Game.Net;

namespace Game.Model;

/// <summary>The treasure maps that the player has read, each with its treasure, and the one that he follows now.</summary>
public sealed class TreasureManager : IPlayerState
{
    readonly Dictionary<string, int> _read = [];
    readonly Inquiry _inquiry = new();
    string _using = "";

    public static TreasureManager Instance => Lifetime.Get<TreasureManager>();

    /// <summary>Asks which maps have been read already.</summary>
    public void Setup() => _inquiry.Ask(TreasureService.getTreasures(), reply =>
    {
        _read.Clear();
        foreach (var treasure in reply.playerTreasures)
            AddUsedTreasure(treasure.packItemUniqueId, treasure.treasureId);
    });

    public void AddUsedTreasure(string itemUniqueId, int treasureId) => _read.TryAdd(itemUniqueId, treasureId);

    /// <returns>0 for a map that has not been read.</returns>
    public int GetTreasureIdByUniqueId(string itemUniqueId) => _read.GetValueOrDefault(itemUniqueId);

    /// <summary>What lies where a map leads to that has been read.</summary>
    public Treasure? TreasureOf(string itemUniqueId) => _read.TryGetValue(itemUniqueId, out var treasure) ? DataCache.getDtoByCls<Treasure>(treasure) : null;

    public void RemoveUsedTreasure(string itemUniqueId) => _read.Remove(itemUniqueId);

    public void SetTreasureToUsing(string itemUniqueId)
    {
        if (TreasureIsUsing())
            Log.Error("TreasureIsUsing == true");
        else
            _using = itemUniqueId;
    }

    public bool TreasureIsUsing() => _using != "";

    public string GetCurrentUsingTreasureItemUniqueId() => _using;

    public void ClearUsingTreasure() => _using = "";
}
