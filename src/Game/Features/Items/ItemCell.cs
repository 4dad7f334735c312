/*
 * Draws one stack of items or an empty square, and hands the stack to a callback when it is
 * tapped. setData replaces stack and callback together and redraws the whole cell, so a cell can
 * be filled again and again; SetSelect changes only the look of the choice and can be called
 * alone.
 */
using System.Globalization;

namespace Game.Features.Items;

/// <summary>The square that shows a stack of items wherever the game lists some.</summary>
public sealed class ItemCell : Component
{
    const float IconSize = 141, ChosenIconSize = 136, SelectTime = 0.3f;

    static readonly Colour ChosenTint = new(143 / 255f, 143 / 255f, 143 / 255f);

    /// <summary>
    /// Each setData replaces it, so a call without a callback makes the cell deaf to taps.
    /// </summary>
    Action<PackItemDto?>? _itemClickCallBack;

    [FromFile] public Sprite itemIcon;
    [FromFile] public Label numlbl;
    [FromFile] public Sprite itemQualitySprite;
    [FromFile] public Sprite choose;
    [FromFile] public Sprite bgSprite;

    /// <summary>The shown stack; null for an empty cell.</summary>
    public PackItemDto? dto { get; private set; }

    /// <param name="itemClickCallBack">Gets the shown stack when the cell is tapped.</param>
    public void setData(PackItemDto? dto, Action<PackItemDto?>? itemClickCallBack = null, bool isSelect = false)
    {
        (this.dto, _itemClickCallBack) = (dto, itemClickCallBack);
        var item = dto?.item;
        Node.Name = item is null ? "ItemCell" : "ItemCell_" + dto!.itemId;
        // What counts is the item, not the stack: a stack whose item is null looks empty, yet dto
        // keeps it and a tap still hands it over.
        itemIcon.Node.Active = itemQualitySprite.Node.Active = item is not null;
        bgSprite.Node.Active = item is null;
        // A single item has no number; the text begins at 2.
        numlbl.Text = item is not null && dto!.count > 1 ? dto.count.ToString(CultureInfo.InvariantCulture) : "";
        if (item is not null)
        {
            itemIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(item.icon);
            itemQualitySprite.SpriteName = AppUtils.GetIconQualityName(item.quality);
        }
        // An empty cell is not marked here, even if the caller asks for it.
        SetSelect(isSelect && item is not null);
    }

    public void SetSelect(bool b)
    {
        var size = b ? ChosenIconSize : IconSize;
        // Choosing lets the icon shrink from 141 to 136 in 0.3 seconds; the way back has a
        // duration of 0.
        ScaleTween.Begin(itemIcon.Node, b ? SelectTime : 0, new(size, size, 1));
        itemIcon.Colour = b ? ChosenTint : Colour.White;
        choose.Node.Active = b;
    }

    public void Destroy() => Node.Destroy();

    void OnClick() => _itemClickCallBack?.Invoke(dto);
}
