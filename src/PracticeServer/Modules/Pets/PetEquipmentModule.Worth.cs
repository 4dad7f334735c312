/*
 * Works out how much of one property a piece gives, as the sum of its gems, its main property and
 * its hidden one. The public ValueOf adds these up and leaves the hidden part to the private
 * overload, which gets its factors from RulesOf. Nimbus counts for the main and the hidden part,
 * not for the gems.
 */
namespace PracticeServer.Modules;

/// <content>What a piece gives to the pet that wears it.</content>
sealed partial class PetEquipmentModule
{
    /// <param name="property">A row of the table QVProperty.</param>
    public int ValueOf(EquipmentDto piece, int property)
    {
        var (row, extra) = (Tables.Find<Equipment>(piece.equipmentId)!, piece.equipmentExtraDto!);
        var total = extra.embedGemList.Where(gem => gem.extraProperty?.id == property).Sum(static gem => gem.extraProperty!.effect);
        // The index i picks matching entries from the row's parallel lists. At nimbus 1 the power
        // is 1, so factor1 has no effect yet. Without a row for the star the main property adds
        // nothing.
        if (row.mainPropertyId.IndexOf(property) is >= 0 and var i && Tables.Find<EquipmentStar>(extra.starId) is { } star)
            total += (int)Math.Ceiling(
                star.fixValue + row.factor2[i] + Math.Pow(row.factor1[i], extra.nimbus - 1) * (row.mainPropertyEffect[i] * star.factor / Rate) * row.factor3[i]);
        return extra.extraPropertyList.Find(known => known.id == property) is { } hidden ? total + ValueOf(row, hidden, extra.nimbus) : total;
    }

    int ValueOf(Equipment row, ExtraPropertyDto hidden, int nimbus)
    {
        var rules = RulesOf(row);
        var i = rules.propertyId.IndexOf(hidden.id);
        // A percentage is rounded up before it is scaled: 3.5 becomes 4, then 0.4, then 40.
        return Tables.Find<QVProperty>(hidden.id)!.percent
            ? (int)(Math.Ceiling((nimbus * rules.factor1[i] + rules.factor2[i]) * hidden.effect / 10) / 10 * 100)
            : (int)Math.Ceiling(Math.Pow(rules.factor1[i], nimbus - 1) * hidden.effect + rules.factor2[i]);
    }

    /// <summary>What pieces for that place may hide.</summary>
    PropertyRefresh RulesOf(Equipment row) => Tables.All<PropertyRefresh>().First(rules => row.partType.Contains($"{rules.seat}"));
}
