using Game.Model;

namespace Game.Features.Forging;

/// <summary>A main property of a piece: its value, and what the next star adds.</summary>
public sealed class RisingStarPropItem : Component
{
    [FromFile] public Label propNameLbl;
    [FromFile] public Label curStarValueLbl;
    [FromFile] public Label increaseValueLbl;
    [FromFile] public Sprite thingArrowSprite;
    [FromFile] public Sprite thingUpSprite;

    /// <param name="index">Of the property, among those of the piece.</param>
    public void UpdateView(EquipmentStar star, Equipment equip, QVProperty property, int index, int nimbus)
    {
        var value = ValueAt(star, equip, property, index, nimbus);
        propNameLbl.Text = $"[549686]{I18nMessagesManager.gettext(property.name)}: [-]";
        curStarValueLbl.Text = $"[00FF00]+{value}{(property.percent ? "%" : "")}[-]";
        var next = star.propsId != 0 && equip.ignoreStarId.ElementAtOrDefault(index) != Equipment.StarIdAddingType_Ignore
            ? DataCache.getDtoByCls<EquipmentStar>(star.id + 1)
            : null;
        if (next is not null)
            increaseValueLbl.Text = $"[00FF00]{ValueAt(next, equip, property, index, nimbus) - value}[-]";
        increaseValueLbl.Alpha = thingArrowSprite.Alpha = thingUpSprite.Alpha = next is null ? 0 : 1;
    }

    /// <summary>A main property of a piece as it would be at some star.</summary>
    public static int ValueAt(EquipmentStar? star, Equipment equip, QVProperty property, int index, int nimbus)
    {
        var value = EquipmentValues.getMainPropertyValue(star, equip, index, equip.factor1[index], equip.factor2[index], equip.factor3[index], nimbus);
        return property.percent ? value / 100 : value;
    }
}
