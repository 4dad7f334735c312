/*
 * Shows the things that an item can turn into and sends the player's pick to the server.
 * showUseTip opens the window and fills it through Open, which makes one cell for each id that has
 * a count. OnItemClick records the pick, OnUseBtn sends it with the slot and number given at
 * opening, and OnUsed closes the window when the server has agreed.
 */
using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Items;

/// <summary>Lets the player choose what an item of the backpack turns into.</summary>
public sealed class WindowUseTips : DialogView
{
    readonly List<ItemCell> _cells = [];
    /// <summary>
    /// Built from the lists in Open; its index is the position in those lists, not a slot of the
    /// backpack.
    /// </summary>
    PackItemDto? _choose;
    Props _prop;
    int _itemIndex;
    /// <summary>
    /// The stack that lay in the slot at opening, kept so that OnUseBtn can tell whether it is
    /// still there.
    /// </summary>
    PackItemDto? _box;
    int _useNum;
    bool _useRequesting;

    [FromFile] public Table itemTable;
    [FromFile] public ScrollView draggablePanel;

    /// <param name="index">The slot of the item that is used.</param>
    /// <param name="itemIds">Joined by ",", like their counts.</param>
    /// <param name="offsetX">How far right of the middle it stands.</param>
    public static int showUseTip(Props prop, int index, int useNum, string itemIds, string itemCounts, int offsetX = 0) =>
        WindowManager.Open<WindowUseTips>("ItemListPrefab", WINDOW_LEVEL.NORMAL_LEVEL, view =>
        {
            view.Node.LocalPosition = view.Node.LocalPosition with { X = offsetX };
            view.Open(prop, index, useNum, itemIds, itemCounts);
        });

    void Open(Props prop, int index, int useNum, string itemIds, string itemCounts)
    {
        Open("", WindowManager.CloserOf(this));
        _prop = prop;
        _itemIndex = index;
        _box = PacketModel.Instance.GetPackItemDto(index);
        _useNum = useNum;
        var counts = itemCounts.Split(',');
        // An entry is left out when its id or count is no number or the count is missing. Ids
        // "12,x,15" with counts "1,2,3" give item 12 once and item 15 three times.
        foreach (var (i, id) in itemIds.Split(',').Index())
            if (Number(id) is { } itemId && i < counts.Length && Number(counts[i]) is { } count)
                Add(new PackItemDto { index = i, itemId = itemId, count = count });
        // Choosing the first cell at once gives OnUseBtn something to send without a click; with
        // no cells, _choose stays null and the button does nothing.
        if (_cells is [var first, ..])
            OnItemClick(first.dto);
        itemTable.IsFlagged = true;
    }

    public void OnUseBtn()
    {
        if (_useRequesting || _choose is null)
            return;
        // The slot may have changed while the window was open; then it closes without a request.
        if (_box is not null && !PacketModel.Instance.IsStillThere(_box))
        {
            CloseWindow(false);
            return;
        }
        // Cleared by the ended callback, so after a refusal the window is still open and the
        // player can try again.
        _useRequesting = true;
        ServiceRequestAction.requestServer(
            BackpackService.applyNew(_itemIndex, _useNum, _choose.itemId), I18nMessagesManager.gettext("使用道具"),
            OnUsed, refused: TipManager.ShowError, ended: () => _useRequesting = false);
    }

    void Add(PackItemDto dto)
    {
        if (ResourcePoolManager.Instance.SpawnUIGameObject(ItemCell.Template, Node.Name, itemTable.Node)?.Get<ItemCell>() is not { } cell)
            return;
        cell.Node.LocalPosition = new Vector3(0, 0, -1);
        cell.Node.LocalScale = new Vector3(0.5f, 0.5f, 1);
        // Lets a drag that begins on a cell scroll the panel.
        cell.Node.GetOrAdd<DragScroll>().View = draggablePanel;
        cell.setData(dto, OnItemClick);
        _cells.Add(cell);
    }

    void OnItemClick(PackItemDto? dto)
    {
        _choose = dto;
        infoLabel.Text = $"{I18nMessagesManager.gettext(dto?.item?.name)}\n{I18nMessagesManager.gettext(dto?.item?.description)}";
        foreach (var cell in _cells)
            cell.SetSelect(cell.dto == dto);
    }

    void OnUsed(GeneralResponse reply)
    {
        CloseWindow(false);
        if (!string.IsNullOrEmpty(_prop.applyTip))
            TipManager.AddGreenTip(I18nMessagesManager.gettext(_prop.applyTip));
    }

    static int? Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
}
