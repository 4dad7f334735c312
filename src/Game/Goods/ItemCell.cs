using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.Goods;

/// <summary>The square that shows a stack of items wherever the game lists some.</summary>
public sealed partial class ItemCell : Component
{
    public const string Template = "Prefabs/Module/MainView/TabView/TabPacketContent/ItemCellPrefab";

    const float IconSize = 141, ChosenIconSize = 136, SelectTime = 0.3f;

    OnItemClick? _itemClickCallBack;
    bool _isSelect;

    [FromFile] public Sprite itemIcon;
    [FromFile] public Label numlbl;
    [FromFile] public Sprite itemQualitySprite;
    [FromFile] public Sprite choose;
    [FromFile] public Sprite bgSprite;

    /// <summary>Names what is no stack of the backpack but only stands for an item.</summary>
    [FromFile] public Label Goodslabel;

    /// <param name="dto">The stack of the cell; null for an empty one.</param>
    public delegate void OnItemClick(PackItemDto? dto);

    /// <summary>The cell whose tap is being told; null at all other times.</summary>
    public static ItemCell? currentItemCell { get; private set; }

    /// <summary>The shown stack; null for an empty cell.</summary>
    public PackItemDto? dto { get; private set; }

    IconAtlasSprite iconAtlasSprite => itemIcon.Node.GetOrAdd<IconAtlasSprite>();

    /// <summary>Makes a cell below a node; null when its file is missing.</summary>
    public static ItemCell? Make(SceneObject parent) =>
        ResourcePoolManager.Instance.SpawnUIPrefab(Template) is { } template ? parent.AddChild(template).Get<ItemCell>() : null;

    /// <summary>Shows a stack and leaves the look of a chosen cell as it is.</summary>
    public void setData(PackItemDto? dto, OnItemClick? itemClickCallBack = null)
    {
        this.dto = dto;
        _itemClickCallBack = itemClickCallBack;
        _isSelect = false;
        upDateView(false);
    }

    public void setData(PackItemDto? dto, OnItemClick? itemClickCallBack, bool isSelect)
    {
        this.dto = dto;
        _itemClickCallBack = itemClickCallBack;
        _isSelect = isSelect;
        upDateView(true);
    }

    /// <summary>Shows one of an item, with its name.</summary>
    public void setData(GeneralItem generalItem)
    {
        Node.Active = true;
        dto = PackItemUtils.getPackitemDto(generalItem.id);
        _itemClickCallBack = null;
        _isSelect = false;
        upPetDateView(false);
        Goodslabel.Node.Active = true;
        Goodslabel.Text = I18nMessagesManager.gettext(DataCache.getDtoByCls<GeneralItem>(generalItem.id)?.name) ?? "";
    }

    /// <summary>Shows another stack, or none, in a cell that keeps its callback.</summary>
    public void UpDateItem(PackItemDto? dto)
    {
        (this.dto, _isSelect) = (dto, false);
        upDateView(true);
    }

    public PackItemDto? getData() => dto;

    /// <param name="setSelect">Shows whether the cell is chosen, too.</param>
    public void upDateView(bool setSelect)
    {
        Goodslabel.Node.Active = false;
        upPetDateView(setSelect);
    }

    /// <summary>The same, but the name stays.</summary>
    public void upPetDateView(bool setSelect)
    {
        var item = dto?.item;
        Node.Name = item is null ? "ItemCell" : "ItemCell_" + dto!.itemId;
        itemIcon.Node.Active = itemQualitySprite.Node.Active = item is not null;
        bgSprite.Node.Active = item is null;
        numlbl.Text = item is not null && dto!.count > 1 ? dto.count.ToString(CultureInfo.InvariantCulture) : "";
        if (item is null)
            iconAtlasSprite.CleanIcon();
        else
        {
            iconAtlasSprite.UpdateIcon(item.icon);
            itemQualitySprite.SpriteName = AppUtils.GetIconQualityName(item.quality);
        }
        ShowMarks(item);
        if (setSelect)
            SetSelect(_isSelect && item is not null);
    }

    public void SetSelect(bool b)
    {
        _isSelect = b;
        var size = b ? ChosenIconSize : IconSize;
        ScaleTween.Begin(itemIcon.Node, b ? SelectTime : 0, new(size, size, 1));
        choose.Node.Active = b;
    }

    /// <summary>Forgets the stack and hides the cell.</summary>
    public void clear()
    {
        dto = null;
        Node.Active = false;
        Node.Name = "PetTextureCellPrefab(Clone)";
    }

    public void SetVisible(bool b) => Node.Active = b;

    public bool IsVisible() => Node.ActiveInHierarchy;

    public void Destroy() => Node.Destroy();

    void OnClick()
    {
        currentItemCell = this;
        try
        {
            _itemClickCallBack?.Invoke(dto);
        }
        finally
        {
            currentItemCell = null;
        }
    }
}
