/*
 * Checks what an item cell shows for a stack, and how it reports a tap. The cell is built once per
 * test from its prefab. Marks gathers whatever is visible on it into short words, which are
 * compared with the expected text in one go.
 */
namespace Game.Tests.Features;

public class ItemCellTests : ItemScreenTest
{
    readonly ItemCell _cell;

    public ItemCellTests()
    {
        _cell = Layer.AddChild(Resources.Load<SceneObject>(ItemCell.Template)!).Get<ItemCell>()!;
        Step();
    }

    /// <summary>
    /// Builds new items on each read, which matters because the test changes them. Of 100 minutes,
    /// 25 left make 75% worn, and a time already past makes it dated. Without an applyTime or an
    /// end there is no mark, and a count of 1 is not written.
    /// </summary>
    public static TheoryData<QVItem, PackItemDto, string> Cells => new()
    {
        { new QVItem(), new() { count = 1 }, "" },
        { new QVItem(), new() { count = 2 }, "2" },
        { new Equipment { type = 1, rarity = 2 }, new() { count = 1, extra = Worn(3, 1) }, "+3 精+1 ItemMagic zhenpin" },
        { new Equipment { type = 2, rarity = 3 }, new() { count = 1, extra = Worn(0, 0) }, "rare?" },
        { new Equipment { type = 0 }, new() { count = 1, extra = new PetDto() }, "ItemPhy" },
        { new Props { logicId = 31 }, new() { count = 1, uniqueId = "5" }, "treasureIdentified" },
        { new Props { logicId = 31, rarity = 1 }, new() { count = 1, uniqueId = "6" }, "rare" },
        { new DressProp { applyTime = 100 }, new() { count = 1, expireAt = 25 }, "75% worn" },
        { new DressProp { applyTime = 100 }, new() { count = 1, expireAt = -1 }, "dated" },
        { new DressProp(), new() { count = 1, expireAt = 25 }, "" },
        { new DressProp { applyTime = 100 }, new() { count = 1 }, "" },
    };

    /// <param name="stack">Its time is given in minutes from now.</param>
    [Theory]
    [MemberData(nameof(Cells))]
    public void A_cell_tells_what_there_is_to_tell(QVItem item, PackItemDto stack, string shown)
    {
        item.id = stack.itemId = 11;
        Rows(item, new Treasure { id = 3 });
        // The unique id 5 now stands for a known treasure; a map with id 6 stays unidentified and
        // shows its rarity.
        TreasureManager.Instance.AddUsedTreasure("5", 3);
        // Zero means that the stack has no end and must stay zero.
        if (stack.expireAt != 0)
            stack.expireAt = SystemTimeManager.time + stack.expireAt * 60_000;
        _cell.setData(stack);
        Assert.Equal(("ItemCell_11", true, false), (_cell.Node.Name, _cell.itemIcon.Node.Active, _cell.bgSprite.Node.Active));
        Assert.Equal(shown, string.Join(' ', Marks()));
        // Null has to undo everything the stack brought, or a reused cell would keep old marks.
        _cell.UpDateItem(null);
        Assert.Equal(("ItemCell", false, true), (_cell.Node.Name, _cell.itemIcon.Node.Active, _cell.bgSprite.Node.Active));
        Assert.Empty(Marks());
    }

    [Fact]
    public void A_tap_names_its_cell_only_while_it_is_told()
    {
        Rows(new QVItem { id = 11 });
        ItemCell? tapped = null;
        _cell.setData(Stack(0, 11), _ => tapped = ItemCell.currentItemCell);
        Click(_cell);
        // The current cell is set during the callback and is null again once the tap is over.
        Assert.Equal((_cell, null), (tapped, ItemCell.currentItemCell));
        _cell.clear();
        Assert.Equal((null, false), (_cell.dto, _cell.IsVisible()));
    }

    /// <summary>
    /// The order of these checks is the order of words in the expected texts, so moving one breaks
    /// the cases with several marks.
    /// </summary>
    IEnumerable<string> Marks()
    {
        if (_cell.numlbl.Text != "")
            yield return _cell.numlbl.Text;
        if (_cell.starBg.Node.Active)
            yield return _cell.starlbl.Text;
        if (_cell.jinLabel.Node.Active)
            yield return _cell.jinLabel.Text;
        if (_cell.typeSprite.Node.Active)
            yield return _cell.typeSprite.SpriteName;
        // A sprite that is on but has no name is told as rare?, or it would vanish from the joined
        // text.
        if (_cell.itemRaritySprite.Node.Active)
            yield return _cell.itemRaritySprite.SpriteName == "" ? "rare?" : _cell.itemRaritySprite.SpriteName;
        if (_cell.maskLayerSprite.Node.Active)
            yield return $"{_cell.maskLayerSprite.FillAmount:0%} worn";
        if (_cell.datedSprite.Node.Active)
            yield return "dated";
    }

    static EquipmentDto Worn(int star, int refined) => new() { equipmentExtraDto = new() { starId = star, moveStarRefineCount = refined } };
}
