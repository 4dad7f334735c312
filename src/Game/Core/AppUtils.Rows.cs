using System.Globalization;

namespace Game.Core;

public static partial class AppUtils
{
    /// <summary>A rule of the game that the server may change, as a whole number.</summary>
    /// <param name="key">One of <see cref="QVStaticConfigs"/>.</param>
    public static int GetStaticConfigValue(int key, int defaultValue) => (int)(FindRule(key) ?? defaultValue);

    /// <inheritdoc cref="GetStaticConfigValue"/>
    public static float getBaseFactor(int key, float defaultValue) => (float)(FindRule(key) ?? defaultValue);

    /// <summary>An attribute with what a gem or the like adds to it; "" when there is no such attribute.</summary>
    public static string GetPropertyDescription(int propertyId, int propertyValue)
    {
        if (DataCache.getDtoByCls<QVProperty>(propertyId) is not { } property)
            return "";
        var value = property.percent ? $"{propertyValue / 100f}%" : propertyValue.ToString();
        return $"[549686]{property.name}[-]    [00FF1E]+{value}[-]";
    }

    /// <summary>The colour for how good a refreshed attribute is, as "RRGGBB".</summary>
    /// <param name="percent">0 to 1, of the best possible value.</param>
    public static string GetRefreshColorStringByPercent(float percent)
    {
        ReadOnlySpan<string> colours = ["FFFFFF", "5CD880", "4CADFF", "BC7BFF", "FFA853"];
        for (var i = 0; i < colours.Length; i++)
            if (DataCache.getDtoByCls<PropertyRarity>(i + 1) is { } band && percent > band.min && percent <= band.max)
                return colours[i];
        return colours[0];
    }

    static double? FindRule(int key) => DataCache.getDtoByCls<StaticConfig>(key) is { } row
        ? double.Parse(row.value, CultureInfo.InvariantCulture)
        : null;
}
