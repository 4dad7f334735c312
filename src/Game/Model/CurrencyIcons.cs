using Game.Net;

namespace Game.Model;

/// <summary>The pictures of money and whatever else lies in no bag.</summary>
static class CurrencyIcons
{
    /// <summary>Some servers name none in their rows. Then they are those of the rows that the game brings.</summary>
    public static void Complete()
    {
        var bare = (DataCache.getArrayByCls<GeneralItem>() ?? []).FindAll(static row => row is VirtualItem && string.IsNullOrEmpty(row.icon));
        if (bare.Count == 0)
            return;
        var known = TableFiles.Packaged<GeneralItem>().ToDictionary(static row => row.id, static row => row.icon);
        foreach (var row in bare)
            row.icon = known.GetValueOrDefault(row.id) ?? "";
    }
}
