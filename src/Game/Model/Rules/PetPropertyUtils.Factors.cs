using System.Globalization;

namespace Game.Model;

public static partial class PetPropertyUtils
{
    const float WholeFactor = 10000;

    /// <summary>
    /// Finds what an attribute does for a battle value: half of its effect is reached at the first factor, the second is the
    /// most it can give. All are kept in one text, such as 1#100#0.5|6#120#0.6.
    /// </summary>
    public static bool TryGetGameFactor(int id, out float gameFactor1, out float gameFactor2)
    {
        gameFactor1 = gameFactor2 = 0;
        var factors = DataCache.getDtoByCls<StaticConfig>(QVStaticConfigs.GAME_FACTOR)?.value;
        if (string.IsNullOrEmpty(factors))
            return Fail("GAME_FACTOR config is empty", id);
        Span<Range> fields = stackalloc Range[4];
        foreach (var range in factors.AsSpan().Split('|'))
        {
            var item = factors.AsSpan(range);
            if (item.IsEmpty)
                continue;
            if (item.Split(fields, '#') < 3)
                Fail("GAME_FACTOR item format error", id, item);
            else if (int.TryParse(item[fields[0]], CultureInfo.InvariantCulture, out var found) && found == id)
            {
                if (float.TryParse(item[fields[1]], CultureInfo.InvariantCulture, out var first)
                    && float.TryParse(item[fields[2]], CultureInfo.InvariantCulture, out var second))
                {
                    (gameFactor1, gameFactor2) = (first, second);
                    return true;
                }
                return Fail("GAME_FACTOR value parse error", id, item);
            }
        }
        return Fail("GAME_FACTOR id not found", id);
    }

    /// <summary>What makes a pet's values grow. Nothing in this client works with these four; 0 stands for one that the server doesn't have.</summary>
    public static float BaseProFactor1() => GameRules.GetStaticConfigValue(QVStaticConfigs.PET_GROWING_PROPERTY_FACTOR1, 0) / WholeFactor;

    /// <inheritdoc cref="BaseProFactor1"/>
    public static float BaseProFactor2() => GameRules.GetStaticConfigValue(QVStaticConfigs.PET_GROWING_PROPERTY_FACTOR2, 0);

    /// <inheritdoc cref="BaseProFactor1"/>
    public static float BaseProFactor3() => GameRules.GetStaticConfigValue(QVStaticConfigs.PET_GROWING_PROPERTY_FACTOR3, 0) / WholeFactor;

    /// <inheritdoc cref="BaseProFactor1"/>
    public static float BaseProFactor4() => GameRules.GetStaticConfigValue(QVStaticConfigs.PET_GROWING_PROPERTY_FACTOR4, 0);

    static bool Fail(string what, int id, ReadOnlySpan<char> item = default)
    {
        Log.Warning(item.IsEmpty ? $"{what}, id:{id}" : $"{what}, id:{id}, item:{item}");
        return false;
    }
}
