using System.Globalization;

namespace Game.Model;

/// <summary>Who fights where, found at once however many monsters there are.</summary>
public sealed class SpecialDataHandler : IPlayerState
{
    readonly Dictionary<int, List<Monster>> _monsterDict = [];

    public SpecialDataHandler()
    {
        foreach (var monster in DataCache.getArrayByClsWithoutSort<Monster>() ?? [])
            if (int.TryParse(monster.tollgateId, CultureInfo.InvariantCulture, out var tollgate))
            {
                if (!_monsterDict.TryGetValue(tollgate, out var there))
                    _monsterDict.Add(tollgate, there = []);
                there.Add(monster);
            }
    }

    /// <summary>The monsters of a tollgate in the order of their table; null when it has none.</summary>
    public static List<Monster>? GetMonster(int key) => Lifetime.Get<SpecialDataHandler>()._monsterDict.GetValueOrDefault(key);
}
