/*
 * Lays out six holes around the piece and the backpack's gems beside it, and wires the slots so
 * that dropping a gem sends a request. SetEquipmentInfo tears everything down and rebuilds it from
 * the piece's record and the backpack. While a move is under way mTaskingData is set, and the
 * slots' conditions refuse further moves. Changes that arrive meanwhile only set _isOld; OnUpdate
 * rebuilds once no move is pending and the player holds nothing.
 */
using System.Numerics;
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Sets gems into the holes of a piece, on a ring around it, and takes them out again.</summary>
public sealed partial class EmbedController : AnvilPane
{
    const string BagCellTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/DraggableEquipmentItem";
    const string HoleTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/EmbedSlot";

    /// <summary>What bag cells and open holes take.</summary>
    const int ItemType_Gem = 1;

    /// <summary>
    /// Spare cells give gems from the holes a place to be dropped. With 5 gems and a capacity of
    /// 100 there are 17 cells; a capacity of 10 would cut them to 10.
    /// </summary>
    const int MostEmptyCells = 12;

    /// <summary>
    /// The index is the hole's position in the piece's record and in the requests, so reordering
    /// the entries would show gems at other places.
    /// </summary>
    static readonly Vector3[] slotPosition = [new(0, 168, 0), new(-174, 85, 0), new(-180, -100, 0), new(0, -179, 0), new(177, -100, 0), new(177, 89, 0)];

    [FromFile] public Grid _leftTableObj;
    [FromFile] public SceneObject _rightSlotGroupObj;

    protected override void SetEquipmentInfo()
    {
        base.SetEquipmentInfo();
        // Cleared here because the view is now being built from current data; otherwise OnUpdate
        // would rebuild it again and again.
        _isOld = false;
        Anvil.Glow.Active = false;
        // What the slots share is static and outlives their nodes, so it is cleared along with
        // them.
        NoxStorageSlot.ClearAll();
        _leftTableObj.Node.DestroyChildren();
        _rightSlotGroupObj.DestroyChildren();
        if (equipmentDto?.equipmentExtraDto is not { } extra)
            return;
        AddHoles(extra);
        AddBagCells();
        ShowGemInfo(null);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // PacketModel.Instance outlives the pane, and its event would go on calling a destroyed
        // one.
        PacketModel.Instance.onPacketItemUpdateNotify -= OnPacketItemUpdateNotify;
        NoxStorageSlot.ClearAll();
    }

    void AddHoles(EquipmentExtraDto extra)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(HoleTemplate) is not { } template)
            return;
        foreach (var (position, place) in slotPosition.Index())
        {
            var node = _rightSlotGroupObj.AddChild(template);
            (node.Name, node.LocalPosition) = ($"EmbedSlot{position + 1}", place);
            // Positions count from 0: with a holeCount of 3, positions 0 to 2 are open. The rest
            // are shown as disabled and get no handlers.
            node.Get<EmbedItem>()!.SetEnable(position < extra.holeCount);
            if (position >= extra.holeCount)
                continue;
            var slot = node.Get<NoxStorageSlot>()!;
            // The gem is put in before Prepare attaches onEquip, so filling the slot can't be
            // taken for a move by the player. AddBagCells keeps the same order.
            if (extra.embedGemList.Find(gem => gem.position == position) is { } set)
                Hold(slot, new GemEmbedData(set.gemId).InGemSlot(position), 1);
            Prepare(slot, OnEquipNotifyInGemSlot);
            slot.observedItem.ID = position;
            // A hole holds one gem, so only one is taken from a larger stack.
            slot.onNumberOfPutItem = static () => 1;
            slot.onCustomCondition = OnCustomConditionInGemSlot;
            slot.onCustomPickCondition = OnCustomPickConditionInGemSlot;
        }
    }

    void AddBagCells()
    {
        var capacity = PacketModel.Instance.getCapability();
        if (capacity < PacketModel.Instance.getItemCount())
        {
            Log.Error("currentItemCount > maxItemCount!");
            return;
        }
        var gems = PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Gem) ?? [];
        if (ResourcePoolManager.Instance.SpawnUIPrefab(BagCellTemplate) is not { } template)
            return;
        for (var i = 0; i < Math.Min(gems.Count + MostEmptyCells, capacity); i++)
        {
            var slot = _leftTableObj.Node.AddChild(template).Get<NoxStorageSlot>()!;
            if (i < gems.Count)
                Hold(slot, new GemEmbedData(gems[i].itemId).InPackback(gems[i]), gems[i].count);
            Prepare(slot, OnEquipNotifyInBackpack);
            // Room in the backpack is checked when a gem is picked from its hole, so a bag cell
            // only has to refuse while a move is pending.
            slot.onCustomCondition = (_, _) => !isBusy;
            slot.onCustomPickCondition = _ => !isBusy;
        }
        _leftTableObj.IsFlagged = true;
    }

    static void Hold(NoxStorageSlot slot, GemEmbedData gem, int count)
    {
        // A gem id without an item row leaves the cell empty.
        if (DataCache.getDtoByCls<GeneralItem>(gem.ItemId) is not QVItem row)
            return;
        var item = ForgeGoods.Make(row, gem, count);
        slot.Equip(item);
        item.ItemType = ItemType_Gem;
    }

    /// <summary>A part of a stack is a gem of its own from then on. One out of a hole goes to its like.</summary>
    static void Prepare(NoxStorageSlot slot, NoxStorageSlot.OnEquip onEquip)
    {
        slot.observedItem.SlotType = ItemType_Gem;
        slot.onEquip = onEquip;
        // Two separate stacks from the backpack don't count as the same, even with equal ids; only
        // a gem from a hole is matched by id.
        slot.onSameItem = static (held, put) => held.Data is GemEmbedData own && put.Data is GemEmbedData gem && (own == gem || gem.isInGemSlot && own.ItemId == gem.ItemId);
        // The copy lets Arrive mark the moved gem as set without marking the rest of its stack.
        slot.onCopyData = static data => (data as GemEmbedData)?.Copy();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Embedding);
}
