/*
 * Shows an item with its icon, quality and name, and for equipment also its stars and type.
 * SetData fills the cell and keeps the stack and the callback, so that OnClick can give back the
 * very same stack. With a null callback the cell only displays.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>An item with its name.</summary>
public sealed class PropCell : Component
{
    public const string Template = "Prefabs/Chat/PropCell";

    PackItemDto? _itemDto;
    Action<PackItemDto>? _onCellClicked;

    [FromFile] public Sprite itemIcon;
    [FromFile] public Sprite itemQualitySprite;
    [FromFile] public Label itemName;
    [FromFile] public Label itemStar;
    [FromFile] public SceneObject starBg;

    /// <summary>For which kind of pet the equipment is.</summary>
    [FromFile] public Sprite itemType;

    public void SetData(PackItemDto dto, Action<PackItemDto>? onCellClicked)
    {
        (_itemDto, _onCellClicked) = (dto, onCellClicked);
        itemIcon.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(dto.item?.icon);
        itemName.Text = I18nMessagesManager.gettext(dto.item?.name) ?? "";
        itemQualitySprite.SpriteName = AppUtils.GetIconQualityName(dto.item?.quality ?? 0);
        // Reads _itemDto, so it has to come after the assignment above.
        UseColorByItemQuality(true);
        // Whatever isn't equipment, or has no extra data, counts as 0 stars, which hides both the
        // number and its background.
        var stars = (dto.extra as EquipmentDto)?.equipmentExtraDto?.starId ?? 0;
        starBg.Active = itemStar.Node.Active = stars > 0;
        itemStar.Text = $"+{stars}";
        // Both the stack's extra and its item must be equipment; otherwise there is no sprite and
        // the icon is hidden.
        var type = dto is { extra: EquipmentDto, item: Equipment worn } ? AppUtils.GetEquipmentTypeSprite(worn.type) : null;
        itemType.Node.Active = type is not null;
        itemType.SpriteName = type ?? "";
    }

    /// <param name="use">False for a white name.</param>
    public void UseColorByItemQuality(bool use)
    {
        if (_itemDto?.item is { } item)
            itemName.Colour = use ? PackItemUtils.GetColorByItemQuality(item.quality) : Colour.White;
    }

    void OnClick()
    {
        if (_itemDto is not null)
            _onCellClicked?.Invoke(_itemDto);
    }
}
