namespace Game.Model;

/// <summary>What equipment gives to its wearer.</summary>
public static partial class EquipmentValues
{
    const int StarFactorUnit = 10000;

    public static int CalculateFormula0(int effect, int nimbus, double factor1, double factor2) =>
        (int)Math.Ceiling(Math.Pow(factor1, nimbus - 1) * effect + factor2);

    /// <summary>A percentage, with one decimal.</summary>
    public static double CalculateFormula1(int effect, int nimbus, double factor1, double factor2) =>
        Math.Ceiling((nimbus * factor1 + factor2) * effect / 10) / 10;

    /// <summary>A main value of a piece at some star, as the forge shows it.</summary>
    public static int getMainPropertyValue(
        EquipmentStar? star, Equipment equip, int effectValueIndex, double factor1, int factor2, double factor3, int playerGrade)
    {
        if (effectValueIndex < equip.ignoreStarId.Count && equip.ignoreStarId[effectValueIndex] == Equipment.StarIdAddingType_Ignore)
        {
            var starless = DataCache.getDtoByCls<EquipmentStar>(0);
            if (starless is null)
                Log.Error("EquipmentStar id = 0 is null");
            star = starless ?? star;
        }
        var effect = StarEffect(equip.mainPropertyEffect[effectValueIndex], star?.factor ?? 0);
        return (int)Math.Ceiling((star?.fixValue ?? 0) + factor2 + Math.Pow(factor1, Growth(playerGrade)) * effect * factor3);
    }

    /// <inheritdoc cref="getMainPropertyValue"/>
    public static string getMainPropertyValueString(
        EquipmentStar? star, Equipment equip, QVProperty property, int effectValueIndex, double factor1, int factor2, double factor3, int playerGrade)
    {
        var value = getMainPropertyValue(star, equip, effectValueIndex, factor1, factor2, factor3, playerGrade);
        return property.type == QVProperty.PropertyType_Rate ? value / 100 + "%" : value.ToString();
    }

    /// <summary>The steps that a value has grown at a level; above level 65 it grows slower.</summary>
    internal static float Growth(int grade)
    {
        const int slowFrom = 65;
        // In this order: another one is rounded otherwise.
        return MathF.Max(0, (grade - slowFrom) * 0.3f) + (grade - 1) - MathF.Max(0, grade - slowFrom);
    }

    static int StarEffect(int effect, int starFactor) => (int)((long)effect * starFactor / StarFactorUnit);
}
