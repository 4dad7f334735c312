using System.Globalization;

namespace Game.Model;

/// <content>The values of equipment as its descriptions show them.</content>
public static partial class EquipmentValues
{
    const string BestColour = "FFA853";

    /// <summary>A refreshed attribute of a piece.</summary>
    /// <param name="colorString">Becomes the colour for how good it is; left alone when nothing is known about it.</param>
    /// <param name="maxString">The best possible value.</param>
    /// <returns>"" when the piece can't have such an attribute.</returns>
    public static string getAdditionValueString(Equipment equip, ExtraPropertyDto extra, int nimbus, ref string colorString, out string maxString)
    {
        maxString = "";
        var rules = DataCache.getArrayByClsWithoutSort<PropertyRefresh>()?.Find(rules =>
            equip.partType.Contains(rules.seat.ToString())
            && rules.gradeLowerLimit <= equip.levelLowerLimit
            && rules.gradeUpperLimit >= equip.levelUpperLimit);
        var i = rules?.propertyId.IndexOf(extra.id) ?? -1;
        if (i < 0 || i >= rules!.formula.Count || i >= rules.factor1.Count || i >= rules.factor2.Count || rules.formula[i] is not (0 or 1))
            return "";
        var range = rules.maxEffect[i] - rules.minEffect[i];
        colorString = GetRefreshColorStringByPercent(range == 0 ? 1 : (float)(extra.effect - rules.minEffect[i]) / range);
        maxString = Text(rules.maxEffect[i]);
        return Text(extra.effect);

        string Text(int effect) => rules.formula[i] == 0
            ? CalculateFormula0(effect, nimbus, rules.factor1[i], rules.factor2[i]).ToString()
            : CalculateFormula1(effect, nimbus, rules.factor1[i], rules.factor2[i]).ToString("N1", CultureInfo.InvariantCulture) + "%";
    }

    /// <summary>Whether a refreshed attribute is as good as they get.</summary>
    public static bool IsOfBestColour(Equipment equip, ExtraPropertyDto extra)
    {
        var colour = "";
        getAdditionValueString(equip, extra, 1, ref colour, out _);
        return colour == BestColour;
    }

    /// <summary>A gain with its sign; fractions are shares and shown as percentages.</summary>
    public static string getShowValue(float value) =>
        Texts.isPercent(value) ? Texts.valueStrWithSign((int)(value * 10000) / 100) + "%" : Texts.valueStrWithSign(value);

    /// <summary>An attribute with what a gem or the like adds to it; "" when there is no such attribute.</summary>
    public static string GetPropertyDescription(int propertyId, int propertyValue)
    {
        if (propertyId < 1 || DataCache.getDtoByCls<QVProperty>(propertyId) is not { } property)
            return "";
        var value = property.percent ? $"{propertyValue / 100f}%" : propertyValue.ToString();
        return $"[549686]{I18nMessagesManager.gettext(property.name)}[-]    [00FF1E]+{value}[-]";
    }

    /// <summary>The colour for how good a refreshed attribute is, as "RRGGBB".</summary>
    /// <param name="percent">0 to 1, of the best possible value.</param>
    public static string GetRefreshColorStringByPercent(float percent)
    {
        ReadOnlySpan<string> colours = ["FFFFFF", "5CD880", "4CADFF", "BC7BFF", BestColour];
        for (var i = 0; i < colours.Length; i++)
            if (DataCache.getDtoByCls<PropertyRarity>(i + 1) is { } band && percent > band.min && percent <= band.max)
                return colours[i];
        return colours[0];
    }
}
