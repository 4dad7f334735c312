/*
 * Lays out item cells in several states, two item tips and four storage slots. Xml gives the named
 * places, and Fill finds them by name and fills them. The items go into DataCache before any cell
 * is set, because the stacks name their items by itemId alone.
 */
using Game.Goods;
using Game.Net;

namespace Game.App.Gallery;

/// <summary>All that an item's cell can tell, and slots between which things can be moved.</summary>
sealed class ItemCellsPage() : FilePage("Items and slots")
{
    /// <summary>
    /// Fill looks up Cells, Slots, Tip and Rewards by these names. With seven columns, the ten
    /// cells that Fill adds make a row of seven and a row of three.
    /// </summary>
    protected override string Xml => """
        <node name="Items">
          <grid name="Cells" at="-640,240" cell="214,230" columns="7"/>
          <grid name="Slots" at="-620,-240" cell="180,0" columns="4"/>
          <use name="Tip" at="40,70" template="Prefabs/ui/ItemTip"/>
          <use name="Rewards" at="460,70" template="Prefabs/ui/ItemTip"/>
          <use name="Cursor" at="0,0,-50" template="Prefabs/ui/ItemCursor"/>
        </node>
        """;

    protected override void Fill(SceneObject page)
    {
        QVItem[] items =
        [
            new QVItem { name = "妖兽牙", icon = "6024", quality = 1 },
            new Props { name = "玉露葫芦", icon = "6003", quality = 2, itemType = QVItem.ItemType_Medicine, maxOverlay = 99, description = "饮一口，妖灵恢复200点生命。", salePrice = 10 },
            new Props { name = "藏宝图", icon = "6032", quality = 3, logicId = 31, rarity = 1 },
            new Equipment { name = "破阵枪", icon = "7003", quality = 4, type = 0 },
            new Equipment { name = "点苍笔", icon = "7007", quality = 5, type = 1, rarity = 2 },
            new DressProp { name = "踏浪战衣", icon = "7012", quality = 4, applyTime = 100 },
            new DressProp { name = "赤霞披风", icon = "7013", quality = 3, applyTime = 100 },
        ];
        // The id is the place in the array plus one, so the second item, the medicine, gets id 2.
        // The stacks and the rewards below rely on this order; an item put in the middle would
        // shift them all.
        foreach (var (i, item) in items.Index())
            item.id = i + 1;
        // All seven go into one table under GeneralItem, whatever their own class, and not into a
        // table for each type.
        DataCache.setup(new() { [typeof(GeneralItem).FullName!] = new DataList { items = [.. items] } });
        var worn = new EquipmentDto { equipmentExtraDto = new() { starId = 9, moveStarRefineCount = 3 } };
        // One stack for each item. The sixth runs out 2,400,000 milliseconds from now, which is
        // forty minutes, and the seventh's expireAt of 1 is long past.
        PackItemDto[] stacks =
        [
            new() { itemId = 1, count = 1 }, new() { itemId = 2, count = 99 }, new() { itemId = 3, count = 1 }, new() { itemId = 4, count = 1, extra = worn },
            new() { itemId = 5, count = 1, extra = worn }, new() { itemId = 6, count = 1, expireAt = SystemTimeManager.time + 40 * 60_000 }, new() { itemId = 7, count = 1, expireAt = 1 },
        ];
        var cells = page.FindChild("Cells")!;
        foreach (var stack in stacks)
            Add(cells, ItemCell.Template).Get<ItemCell>()!.setData(stack);
        Add(cells, ItemCell.Template).Get<ItemCell>()!.setData(stacks[1], null, true);
        // The cast picks the overload for stacks, since setData also takes an item.
        Add(cells, ItemCell.Template).Get<ItemCell>()!.setData((PackItemDto?)null);
        Add(cells, ItemCell.Template).Get<ItemCell>()!.setData(items[1]);
        page.FindChild("Tip")!.Get<ShowItemTipController>()!.SetData(items[1]);
        // The two arrays go together by position: 3 of item 1, 20 of item 2 and 1 of item 4.
        page.FindChild("Rewards")!.Get<ShowItemTipController>()!.SetData(new ItemConfig { itemId = [1, 2, 4], itemCount = [3, 20, 1] });
        for (var i = 0; i < 4; i++)
        {
            var slot = Add(page.FindChild("Slots")!, "Prefabs/ui/ItemSlot").Get<NoxStorageSlot>()!;
            slot.observedItem.SlotType = -1;
            // Two things count as the same when their icon names match, whatever their quality or
            // count.
            slot.onSameItem = static (held, put) => held.IconName == put.IconName;
            // Two slots are filled, with counts 5 and 4, and two stay empty as places to move
            // things to.
            if (i < 2)
                slot.Equip(new()
                {
                    IconAltas = Resources.Load<Atlas>("Atlas/icon/itemIcon/ItemIconAtlas"),
                    IconName = items[i].icon,
                    Quality = items[i].quality,
                    Count = 5 - i,
                });
        }
    }

    static SceneObject Add(SceneObject parent, string path) => parent.AddChild(Resources.Load<SceneObject>(path)!);
}
