using System.Globalization;

namespace Game.Model;

/// <summary>The rules of the game that the server may change.</summary>
public static class GameRules
{
    /// <summary>A rule as a whole number.</summary>
    /// <param name="key">One of <see cref="QVStaticConfigs"/>.</param>
    public static int GetStaticConfigValue(int key, int defaultValue) => (int)(FindRule(key) ?? defaultValue);

    /// <inheritdoc cref="GetStaticConfigValue"/>
    public static float getBaseFactor(int key, float defaultValue) => (float)(FindRule(key) ?? defaultValue);

    /// <summary>A rule that names a thing and how many of it, as in 1001-5. Nothing in this client asks for one.</summary>
    /// <returns>Null without such a rule.</returns>
    public static PackItemDto? getBaseFactorItem(int key) =>
        DataCache.getDtoByCls<StaticConfig>(key)?.value.Split('-') is [var item, var count]
            ? new PackItemDto { itemId = int.Parse(item, CultureInfo.InvariantCulture), count = int.Parse(count, CultureInfo.InvariantCulture) }
            : null;

    static double? FindRule(int key) => DataCache.getDtoByCls<StaticConfig>(key) is { } row
        ? double.Parse(row.value, CultureInfo.InvariantCulture)
        : null;
}
