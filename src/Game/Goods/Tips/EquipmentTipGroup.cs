using Game.Model;
using Game.UI;

namespace Game.Goods;

/// <summary>
/// Equipment of pets. What somebody owns is described with its own values, what a shop offers with those that it will have.
/// </summary>
sealed partial class EquipmentTipGroup : ItemBaseTipGroup
{
    const string Heading = "549686", Grey = "636363", Value = "2aff00", Plain = "d18c48";

    protected override void initUI(PackItemDto itemDto, QVItem item, PetDto? pet, bool needToShowRaritys)
    {
        var equip = (Equipment)item;
        var piece = itemDto.extra as EquipmentDto;
        var isOwned = (pet is not null && piece is not null) || !string.IsNullOrEmpty(itemDto.uniqueId);
        var extra = piece?.equipmentExtraDto ?? AsNew(equip);
        AddName(equip, extra);
        addSpaceHeight();
        addNimbus(extra);
        if (extra is { moveStarRefineCount: > 0 and var merged })
            addRichText(I18nMessagesManager.gettext("精+") + merged, Plain, Translate("（融星的次数）"), Plain);
        AddUseLevel(equip, pet);
        addSpaceHeight();
        addRefineMainAttindex(equip, extra);
        addRaritys(equip, extra, isOwned);
        if (equip.rankType == Equipment.RankType_Artifact)
            addArtifact(equip, piece is not null && string.IsNullOrEmpty(itemDto.uniqueId) ? pet : null);
        if (!needToShowRaritys)
            return;
        addHots(extra);
        addSuit(equip, pet);
        addSpaceHeight();
        addDesc(item);
        addSpaceHeight();
        addPrice(item);
    }

    /// <summary>What a piece will be like that nobody has yet, or that is only named.</summary>
    static EquipmentExtraDto AsNew(Equipment equip) => new() { nimbus = Math.Max(1, equip.levelLowerLimit), extraPropertyList = [], embedGemList = [] };

    void AddName(Equipment equip, EquipmentExtraDto extra)
    {
        Add(Texts.createColorText(I18nMessagesManager.gettext(equip.name), PackItemUtils.getNameColorStr(equip)));
        if (extra.starId > 0)
            Add(Texts.createColorText(" +" + extra.starId, Value));
        Add("   " + Texts.createColorText(PackItemUtils.getEquipmentPosName(equip), Gold) + "\n");
    }

    void addNimbus(EquipmentExtraDto extra) => addRichText(Translate("灵气: "), Plain, extra.nimbus.ToString(), Plain);

    /// <summary>Red while the one who is to wear it hasn't risen so far.</summary>
    void AddUseLevel(Equipment equip, PetDto? pet)
    {
        var colour = (pet?.grade ?? Grade) < equip.levelLowerLimit ? Red : Plain;
        if (equip.levelLowerLimit > 1)
            addRichText(Translate("使用等级: "), colour, equip.levelLowerLimit.ToString(), colour);
    }

    /// <summary>Where it is worn, on a line of its own. Nothing in this client calls it: the name is followed by the same.</summary>
    public void addEquipType(Equipment equip) => addRichText(Translate("部位: "), White, PackItemUtils.getEquipmentPosName(equip), Gold);

    /// <summary>All kinds of pets, those bright that can wear it. Nothing in this client calls it.</summary>
    public void addShapetype(Equipment equip) => Add(string.Join("   ", Enumerable.Range(1, 4).Select(shape =>
        Texts.createColorText($"[{AppUtils.getShapeType(shape)}]", getShapeColor(equip.shapeType, shape)))) + "\n");

    static int getShapeColor(List<int> shapeTypes, int shapeType) => shapeTypes.Contains(shapeType) ? 0xFFFFFF : 0x42464B;

    void AddHeading(string title) => Add(Texts.createColorText(Translate(title), Heading) + Translate("  随灵气值增加") + "\n");

    void addRefineMainAttindex(Equipment equip, EquipmentExtraDto extra)
    {
        AddHeading("基础属性");
        for (var i = 0; i < Math.Min(equip.mainPropertyId.Count, equip.mainPropertyEffect.Count); i++)
            if (DataCache.getDtoByCls<QVProperty>(equip.mainPropertyId[i]) is { } property)
            {
                var value = EquipmentValues.getMainPropertyValue(extra.star, equip, i, equip.factor1[i], equip.factor2[i], equip.factor3[i], extra.nimbus);
                addRichText(I18nMessagesManager.gettext(property.name) + ": ", White, property.percent ? value / 100 + "%" : value.ToString(), Value);
            }
    }

    void addRaritys(Equipment equip, EquipmentExtraDto extra, bool isOwned)
    {
        if (equip.extraCount < 1)
            return;
        AddHeading("附加属性");
        var known = extra.extraPropertyList ?? [];
        foreach (var property in known)
        {
            var colour = "";
            var value = EquipmentValues.getAdditionValueString(equip, property, extra.nimbus, ref colour, out _);
            addRichText(I18nMessagesManager.gettext(property.property?.name) + ": ", isOwned || colour == "" ? White : colour, value, colour == "" ? White : colour);
        }
        for (var i = known.Count; i < equip.extraCount; i++)
            addLabel(Translate("未鉴定"), Grey);
    }

    /// <summary>The gems, and the holes that wait for some.</summary>
    void addHots(EquipmentExtraDto extra)
    {
        if (extra.holeCount < 1)
            return;
        addLabel(Translate("镶嵌属性"), Heading);
        foreach (var gem in extra.embedGemList)
            if (gem.extraProperty is { property: { } property } value)
                addRichText(I18nMessagesManager.gettext(property.name) + ": ", White, ValueOf(property, value.effect), Value);
        for (var i = extra.embedGemList.Count; i < extra.holeCount; i++)
            addLabel(Translate("未镶嵌"), Grey);
    }

    /// <summary>What several pieces of one set give together; gold as far as the pet wears enough of them.</summary>
    void addSuit(Equipment equip, PetDto? pet)
    {
        if (equip.suit is not { } suit)
            return;
        addRichText(Translate("套装属性"), White, $"({I18nMessagesManager.gettext(suit.name)})", Gold);
        var gap = I18nMessagesManager.WordGap;
        var worn = pet?.equipmentDtos.Count(piece => piece.equipment?.suitId == equip.suitId) ?? 0;
        for (var i = 0; i < suit.needCount.Count; i++)
            if (DataCache.getDtoByCls<QVProperty>(suit.propertyId[i]) is { } property)
            {
                var effect = EquipmentValues.getShowValue((float)suit.propertyEffect[i] / suit.needCount[i]);
                addLabel($"  {suit.needCount[i]}{gap}{Translate("件: ")}{I18nMessagesManager.gettext(property.name)}{gap}{effect}", worn < suit.needCount[i] ? Grey : Gold);
            }
    }
}
