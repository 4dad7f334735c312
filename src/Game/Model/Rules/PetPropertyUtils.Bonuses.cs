/*
 * Sums the flat bonus to one property, which the battle formulas add to a pet's grown base value
 * before they apply the game factor. The equipment is read from the pet itself, but the mount and
 * the clothes come from the current player's state, so the total fits only his own pets. Each of
 * the three sums gives 0 for a property id without a QVProperty record.
 */
using Game.Net;

namespace Game.Model;

/// <content>What a pet gains from its equipment, and all pets from the mount and the clothes of their master.</content>
public static partial class PetPropertyUtils
{
    public static int cal(PetDto petDto, int propId) =>
        GetPetEquipmentProperty(petDto, propId) + GetPetMountProperty(propId) + GetDressProperty(propId);

    public static int GetPetEquipmentProperty(PetDto petDto, int propID)
    {
        if (DataCache.getDtoByCls<QVProperty>(propID) is null)
            return 0;
        var total = 0;
        foreach (var worn in petDto.equipmentDtos)
            if (worn is { equipment: { } row, equipmentExtraDto: { } extra })
            {
                // A nimbus of 0 counts as the row's maximum: with maxNimbus 100, 0 is reckoned as
                // 100 and 40 stays 40.
                var nimbus = extra.nimbus == 0 ? row.maxNimbus : extra.nimbus;
                total += MainValue(row, extra.star, nimbus, propID);
                foreach (var property in extra.extraPropertyList)
                    if (property.id == propID)
                        total += ExtraValue(row, property, nimbus);
                // Gems add their effect as it stands; nimbus changes only the main and extra
                // values.
                foreach (var gem in extra.embedGemList)
                    if (gem.extraProperty is { } property && property.id == propID)
                        total += property.effect;
            }
        return total;
    }

    public static int GetPetMountProperty(int propID) =>
        DataCache.getDtoByCls<QVProperty>(propID) is not null && PetRidingModel.Instance.GetCurPetMountInfo() is { } mount
            ? MasterBonus(mount.mainPropertyId, mount.mainPropertyValue, mount.factor1, mount.factor2, propID)
            : 0;

    public static int GetDressProperty(int propID)
    {
        if (DataCache.getDtoByCls<QVProperty>(propID) is null)
            return 0;
        var total = 0;
        // Read once, so that all clothes are judged by the same moment; one that expires exactly
        // now no longer counts.
        var now = SystemTimeManager.time;
        foreach (var worn in PlayerModel.Instance.GetPlayer().dress?.dress ?? [])
            if (worn.expireAt > now && worn.dressProp?.dress is { } dress)
                total += MasterBonus(dress.mainPropertyId, dress.mainPropertyValue, dress.factor1, dress.factor2, propID);
        return total;
    }

    /// <summary>Grows with the level of the player, not of the pet.</summary>
    public static int MountOrDressProperty(int baseValue, float growth, float fixValue) =>
        Round(MathF.Pow(growth, PlayerModel.Instance.GetPlayerGrade() - 1) * baseValue + fixValue);

    /// <summary>
    /// The four lists run parallel, so the others must reach as far as the id's place in the first.
    /// Value 100, growth 1.1 and fix value 5 give 1.1² × 100 + 5 = 126 at player grade 3.
    /// </summary>
    static int MasterBonus(List<int> ids, List<int> values, List<float> growths, List<float> fixValues, int propId) =>
        ids.IndexOf(propId) is >= 0 and var i ? MountOrDressProperty(values[i], growths[i], fixValues[i]) : 0;

    static int MainValue(Equipment row, EquipmentStar? star, int nimbus, int propId) => star is not null && row.mainPropertyId.IndexOf(propId) is >= 0 and var i
        ? EquipmentValues.getMainPropertyValue(star, row, i, row.factor1[i], row.factor2[i], row.factor3[i], nimbus)
        : 0;

    static int ExtraValue(Equipment row, ExtraPropertyDto property, int nimbus)
    {
        // The first rule wins whose grade range encloses the row's whole level range: 10 to 30
        // takes in a row of 20 to 30, 25 to 40 doesn't.
        var rules = DataCache.getArrayByClsWithoutSort<PropertyRefresh>()?.Find(rules =>
            row.partType.Contains(rules.seat.ToString())
            && rules.gradeLowerLimit <= row.levelLowerLimit
            && rules.gradeUpperLimit >= row.levelUpperLimit);
        // Without a rule this is -1, so the check below also guards against null.
        var i = rules?.propertyId.IndexOf(property.id) ?? -1;
        if (i < 0 || i >= rules!.formula.Count || i >= rules.factor1.Count || i >= rules.factor2.Count)
            return 0;
        // Percentages are multiplied by 100 and cut, not rounded: 0.129 gives 12.
        return property.property is { percent: true }
            ? (int)(EquipmentValues.CalculateFormula1(property.effect, nimbus, rules.factor1[i], rules.factor2[i]) * 100)
            : EquipmentValues.CalculateFormula0(property.effect, nimbus, rules.factor1[i], rules.factor2[i]);
    }
}
