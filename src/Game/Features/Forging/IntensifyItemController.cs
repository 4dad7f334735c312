/*
 * Lists the equipment of the backpack, or of one pet when petId is set, and describes the chosen
 * piece. OnStart reads petId once to pick the source, so the owner must set it, and
 * parentsController, before that. Rows report their check boxes to OnEquipmentItemStateChanged,
 * which keeps the one current choice and refreshes the description. The commit button hands that
 * choice to the parent's callback. Only the backpack list follows later losses, finding its rows
 * by the piece's unique id.
 */
using System.Globalization;
using Game.Assets;
using Game.Goods;
using Game.Model;

namespace Game.Features.Forging;

/// <summary>The equipment in the backpack or on one pet, and what the chosen piece is.</summary>
public sealed class IntensifyItemController : Component
{
    const string equipmentItemPrefabAddress = "Prefabs/Module/MainView/TabView/TabIntensifyContent/EquipmentItem";
    const string emptyItemPrefabAddress = "Prefabs/Module/MainView/TabView/TabIntensifyContent/EmptyItem";
    /// <summary>
    /// Compares after the ten-digit names of pieces with smaller ids, such as "0000001203".
    /// </summary>
    const string EmptyName = "9999999999";
    const int MostEmptyCells = 12;

    /// <summary>
    /// Rows by the uniqueId of their piece; empty cells are not in it, so they can be neither
    /// chosen at the start nor removed.
    /// </summary>
    readonly Dictionary<string, SceneObject> _equipmentDict = [];
    /// <summary>
    /// Stays null for the backpack; the description is given it as the wearer.
    /// </summary>
    PetDto? mPetDto;
    EquipmentItem? mCurrentEquipmentItem;

    [FromFile] public ScrollView _draggablePanel;
    [FromFile] public SceneObject _checkboxGroupTrans;
    [FromFile] public Grid _tableEquipmentsObj;
    [FromFile] public SceneObject _equipInfoParentObj;
    [FromFile] public Label _equipContentLabel;
    [FromFile] public ScrollView _equipmentDescDraggablePanel;

    /// <summary>Empty for the backpack.</summary>
    public string? petId { get; set; }

    public IntensifyItemSelectController? parentsController { get; set; }

    bool isPetMode => !string.IsNullOrEmpty(petId);

    protected override void OnStart()
    {
        _equipInfoParentObj.Active = false;
        if (isPetMode)
            InitPetPackets();
        else
        {
            InitPackets();
            PacketModel.Instance.onPacketItemUpdateNotify += OnPacketItemUpdateNotify;
        }
        _tableEquipmentsObj.IsFlagged = true;
        // The first piece is chosen by itself.
        if (_equipmentDict.Values.MinBy(static row => row.Name)?.Get<CheckBox>() is { } first)
            (first.ReportsAtStart, first.IsTicked) = (true, true);
    }

    /// <summary>
    /// Runs for a pet's list as well, which never subscribed; removing a handler that was not added
    /// does nothing.
    /// </summary>
    protected override void OnDestroyed() => PacketModel.Instance.onPacketItemUpdateNotify -= OnPacketItemUpdateNotify;

    void InitPackets()
    {
        var free = PacketModel.Instance.getCapability() - PacketModel.Instance.getItemCount();
        // More items than room counts as broken data: the error is logged and no piece is listed.
        if (free < 0)
        {
            Log.Error("itemCount > capability");
            return;
        }
        foreach (var item in PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Equipment) ?? [])
            if (item.extra is EquipmentDto piece)
                AddItem(new(item), piece);
        // With 5 places free 5 empty cells follow the pieces, with 30 free only 12.
        AddEmptyItems(Math.Min(free, MostEmptyCells));
    }

    void InitPetPackets()
    {
        mPetDto = PetCageModel.Instance.GetPetDto(petId!);
        if (mPetDto is null)
        {
            Log.Error($"the id({petId}) is not exist!");
            return;
        }
        foreach (var piece in mPetDto.equipmentDtos)
            AddItem(new(mPetDto, piece), piece);
    }

    void AddItem(ForgedPiece piece, EquipmentDto equipDto_)
    {
        // Padding to ten digits makes names compare as numbers do: 950 becomes "0000000950" and
        // comes before "0000001203", while unpadded "950" would come after "1203". OnStart relies
        // on this to find the piece with the lowest id.
        if (Add(equipmentItemPrefabAddress, equipDto_.equipmentId.ToString("D10", CultureInfo.InvariantCulture))?.Get<EquipmentItem>() is not { } row)
            return;
        (row.piece, row.onEquipmentItemStateChanged) = (piece, OnEquipmentItemStateChanged);
        row.UpdateView();
        row.Node.Get<CheckBox>()!.Group = _checkboxGroupTrans;
        _equipmentDict[equipDto_.uniqueId] = row.Node;
    }

    void AddEmptyItems(int count)
    {
        for (var i = 0; i < count; i++)
            Add(emptyItemPrefabAddress, EmptyName);
    }

    /// <summary>
    /// Null when the prefab can't be had; the caller then goes without that cell. The DragScroll
    /// lets a drag that begins on a cell move the whole list.
    /// </summary>
    SceneObject? Add(string path, string name)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return null;
        var cell = _tableEquipmentsObj.Node.AddChild(template);
        cell.Name = name;
        cell.GetOrAdd<DragScroll>().View = _draggablePanel;
        return cell;
    }

    /// <summary>Of two pieces the one that was chosen reports first.</summary>
    void OnEquipmentItemStateChanged(bool state_, EquipmentItem selfItem)
    {
        // When the choice goes from A to B, B reports true and becomes current, then A reports
        // false and is ignored here. Without this check A's late report would clear B. Only when
        // the current piece itself is let go does the choice become null.
        if (!state_ && selfItem != mCurrentEquipmentItem)
            return;
        mCurrentEquipmentItem = state_ ? selfItem : null;
        Refresh(mCurrentEquipmentItem?.equipmentDto);
    }

    void Refresh(EquipmentDto? equipmentDto_)
    {
        var item = PackItemUtils.getPackitemDto(equipmentDto_);
        _equipInfoParentObj.Active = item is not null;
        if (item is null)
            return;
        // As something that the player owns.
        item.uniqueId = "1";
        ItemTipManager.Instance.showItem(item, _equipContentLabel, mPetDto);
        _equipmentDescDraggablePanel.Reset();
    }

    void OnIntensifyCommitButtonClicked()
    {
        if (mCurrentEquipmentItem is not { } chosen)
        {
            Log.Error("mEquipmentDtoReference == null, an error!");
            return;
        }
        // The callback gets the piece before the window closes. With nothing chosen the method has
        // already returned, and the window stays open.
        parentsController?.OnIntensifyEquipmentSelect?.Invoke(chosen.piece);
        ProxyIntensifyItemSelectModule.Close();
    }

    /// <summary>Takes away what a merge of stars has used up. The backpack still has it at this moment.</summary>
    void OnPacketItemUpdateNotify(PackItemNotify notify)
    {
        if (notify.traceType?.code != "EQUIPMENT_MERGE_STAR_LOST")
            return;
        // The notice names slots, while rows are kept by unique id, so each slot is looked up in
        // the backpack first. Items without a row here are passed over.
        foreach (var slot in notify.deleteItems)
            if (PacketModel.Instance.GetPackItemDto(slot) is { } item && _equipmentDict.Remove(item.uniqueId, out var row))
            {
                // Drops the choice before its row is destroyed, so that the commit button can't
                // hand over a piece that is gone.
                if (mCurrentEquipmentItem?.Node == row)
                    OnEquipmentItemStateChanged(false, mCurrentEquipmentItem);
                row.Destroy();
                // Puts one empty cell in for each row removed, which keeps the number of cells;
                // the limit of 12 is not applied here.
                AddEmptyItems(1);
            }
        _tableEquipmentsObj.IsFlagged = true;
    }
}
