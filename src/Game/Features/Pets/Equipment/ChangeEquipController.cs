/*
 * Fills the chooser with one cell for each piece and keeps one of them selected. Show makes the
 * cells and picks the first selection, OnItemClick moves it, and Describe marks the selected cell
 * and writes its description. The change button hands the selected piece to mSelectDelegate and
 * then leaves by the same path as the close button.
 */
using System.Globalization;
using Game.Goods;

namespace Game.Features.Pets;

/// <summary>Pieces on the left, what the chosen one is on the right, and a button that hands it to whoever asked.</summary>
public sealed class ChangeEquipController : Component
{
    Action<PackItemDto>? mSelectDelegate;
    Action? mCloseViewCallBack;
    ItemCell? mCurrentItemCell;
    PetDto? _pet;
    bool _isApplying;

    [FromFile] public Label _tipLabel;
    [FromFile] public Label _changeButtonLabel;
    [FromFile] public Grid _leftGridObj;
    [FromFile] public Label _rightEquipDescLabel;
    [FromFile] public ScrollView _rightScrollbar;
    [FromFile] public Button _changeButton;

    /// <inheritdoc cref="ProxyChangeEquipModule.Open"/>
    public void Show(
        List<PackItemDto>? filteredDtos, Action<PackItemDto>? selectDelegate, string? defaultUniqueId, string tips, string buttonText, string tipOnEmpty,
        Action? closeViewCallBack, PetDto? pet)
    {
        (_tipLabel.Text, _changeButtonLabel.Text) = (tips, buttonText);
        (mSelectDelegate, mCloseViewCallBack, _pet) = (selectDelegate, closeViewCallBack, pet);
        var cells = MakeCells(filteredDtos ?? []);
        // Without a wanted id, or when no cell has it, the first cell is chosen. An empty list
        // leaves null, which disables the button below.
        mCurrentItemCell = cells.Find(cell => defaultUniqueId is not null && cell.dto!.uniqueId == defaultUniqueId) ?? cells.FirstOrDefault();
        _changeButton.IsUsable = mCurrentItemCell is not null;
        // Written before Describe, which passes the same label on to showItem.
        _rightEquipDescLabel.Text = tipOnEmpty;
        Describe();
    }

    public void OnItemClick(PackItemDto? dto)
    {
        // The clicked cell comes from ItemCell's static field and not from the argument, so that
        // field must be set before this handler runs.
        var clicked = ItemCell.currentItemCell;
        if (clicked == mCurrentItemCell)
            return;
        mCurrentItemCell?.SetSelect(false);
        mCurrentItemCell = clicked;
        Describe();
    }

    void Describe()
    {
        mCurrentItemCell?.SetSelect(true);
        ItemTipManager.Instance.showItem(mCurrentItemCell?.dto, _rightEquipDescLabel, _pet);
        _rightScrollbar.Reset();
    }

    List<ItemCell> MakeCells(List<PackItemDto> items)
    {
        _leftGridObj.Node.DestroyChildren();
        List<ItemCell> cells = [];
        foreach (var item in items)
            if (ItemCell.Make(_leftGridObj.Node) is { } cell)
            {
                cell.setData(item, OnItemClick);
                cells.Add(cell);
                // Padding makes the names sort as text in list order: 0000000002 comes before
                // 0000000010, whereas a plain 10 would come before 2.
                cell.Node.Name = cells.Count.ToString("D10", CultureInfo.InvariantCulture);
            }
        _leftGridObj.IsFlagged = true;
        return cells;
    }

    void OnApplyButtonClicked()
    {
        if (_isApplying)
            return;
        if (mCurrentItemCell?.dto is { } item && mSelectDelegate is { } select)
        {
            // Set before the call, so a further click can't hand over a piece a second time.
            _isApplying = true;
            select(item);
        }
        OnCloseButtonClicked();
    }

    void OnCloseButtonClicked()
    {
        // The window is closed first, so the callback may open another one in its place.
        ProxyChangeEquipModule.Close();
        mCloseViewCallBack?.Invoke();
    }
}
