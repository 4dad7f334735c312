/*
 * Sets a cell's marks whenever upPetDateView redraws it, so they follow the stack in dto.
 * ShowMarks picks them by the kind of item: levels come from the stack's equipment record, rarity
 * from the item, wear from the stack's expiry and the clock. The helpers that read dto rely on an
 * item being there.
 */
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Goods;

/// <content>What a cell tells besides icon and count: kind, rarity and level of equipment, the life of clothes.</content>
public sealed partial class ItemCell
{
    const int TreasureMap = 31;
    const double Minute = 60_000;

    [FromFile] public Sprite itemRaritySprite;

    /// <summary>Physical or magic equipment, or a treasure map whose place is known.</summary>
    [FromFile] public Sprite typeSprite;

    [FromFile] public Label starlbl;
    [FromFile] public Sprite starBg;
    [FromFile] public Label jinLabel;

    /// <summary>Covers as much of the icon as the clothes have been worn.</summary>
    [FromFile] public Sprite maskLayerSprite;

    [FromFile] public Sprite datedSprite;

    void ShowMarks(QVItem? item)
    {
        // A cell is reused for other stacks, and the cases below, or the early return in
        // SetItemMaskLayer, may leave these untouched.
        typeSprite.Node.Active = itemRaritySprite.Node.Active = false;
        maskLayerSprite.Node.Active = datedSprite.Node.Active = false;
        // Null for anything but equipment, which empties the star and refining marks.
        ShowLevels(item is Equipment ? dto!.extra as EquipmentDto : null);
        switch (item)
        {
            case Equipment equipment:
                ShowType(AppUtils.GetEquipmentTypeSprite(equipment.type));
                ShowRarity(equipment.rarity);
                break;
            case Props prop:
                if (prop is DressProp dress)
                    SetItemMaskLayer(dress);
                ShowType(IsKnownTreasure(prop) ? "treasureIdentified" : null);
                ShowRarity(prop.rarity);
                break;
        }
    }

    void ShowLevels(EquipmentDto? equipment)
    {
        var extra = equipment?.equipmentExtraDto;
        var (star, refined) = (extra?.starId ?? 0, extra?.moveStarRefineCount ?? 0);
        starlbl.Text = star > 0 ? "+" + star : "";
        starBg.Node.Active = star > 0;
        jinLabel.Text = refined > 0 ? I18nMessagesManager.gettext("精+") + refined : "";
        jinLabel.Node.Active = refined > 0;
    }

    void ShowType(string? sprite)
    {
        typeSprite.Node.Active = sprite is not null;
        typeSprite.SpriteName = sprite ?? "";
    }

    void ShowRarity(int rarity)
    {
        itemRaritySprite.Node.Active = rarity > 0;
        itemRaritySprite.SpriteName = AppUtils.GetRarityUIAtlasName(rarity);
    }

    /// <summary>
    /// The stack's unique id finds the treasure; a map without either gets no mark.
    /// </summary>
    bool IsKnownTreasure(Props prop) => prop.logicId == TreasureMap && !string.IsNullOrEmpty(dto!.uniqueId)
        && TreasureManager.Instance.TreasureOf(dto.uniqueId) is not null;

    void SetItemMaskLayer(DressProp dress)
    {
        if (dto!.expireAt <= 0)
            return;
        // Milliseconds become minutes, the unit of applyTime.
        var minutesLeft = (dto.expireAt - SystemTimeManager.time) / Minute;
        datedSprite.Node.Active = minutesLeft < 0;
        maskLayerSprite.Node.Active = minutesLeft >= 0 && dress.applyTime > 0;
        // With an applyTime of 1440 and 360 minutes left, 1 - 360 / 1440 covers 0.75 of the icon;
        // at 0 minutes it is covered whole and datedSprite is still off.
        if (dress.applyTime > 0)
            maskLayerSprite.FillAmount = (float)(1 - minutesLeft / dress.applyTime);
    }
}
