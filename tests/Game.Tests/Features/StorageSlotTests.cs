/*
 * Checks how item slots hand items to each other by way of the one item held at the cursor. The
 * constructor sets up the cursor and two slots, and xUnit builds the class anew for each test, so
 * the slots and the list of reports start fresh. Clicks, queued input or direct calls of Replace
 * move the items. Counts then gives left slot, hand and right slot in one string, while _heard
 * keeps the callbacks in the order in which they came.
 */
using System.Numerics;

namespace Game.Tests.Features;

public class StorageSlotTests : ItemScreenTest
{
    readonly NoxStorageSlot _left, _right;
    readonly List<string> _heard = [];

    public StorageSlotTests()
    {
        Layer.AddChild(Resources.Load<SceneObject>("Prefabs/ui/ItemCursor")!);
        (_left, _right) = (Slot(1, -300), Slot(2, 300));
        Step();
    }

    /// <summary>
    /// The held item is static on the slot class, so it belongs to neither slot and both act on the
    /// same one.
    /// </summary>
    static NoxInvGameItem? Held => NoxStorageSlot.mDraggedItem?.SelfItem;

    string Counts => $"{_left.gameItem?.Count ?? 0} {Held?.Count ?? 0} {_right.gameItem?.Count ?? 0}";

    /// <summary>
    /// The first two clicks carry one of five peaches across, which gives 4, 0 and 1. With PickAll
    /// on the left and onSameItem agreeing on the right, the next two carry the other 4 and join
    /// them to 5.
    /// </summary>
    [Fact]
    public void Taps_pick_up_split_and_join()
    {
        _left.Equip(new() { Data = "peach", Count = 5 });
        _heard.Clear();
        Click(_left);
        Assert.Equal("4 1 0", Counts);
        Click(_right);
        Assert.Equal("4 0 1", Counts);
        Assert.Equal("peach", _right.gameItem!.Data);
        _right.onSameItem = static (_, _) => true;
        _left.onNumberOfPickItem = static () => NoxStorageSlot.PickAll;
        Click(_left);
        Assert.Equal("0 4 1", Counts);
        Click(_right);
        Assert.Equal("0 0 5", Counts);
        Assert.Equal(["1: -1", "1 has 4", "2: +1", "2 has 1", "1: -4", "1 has 0", "2: +4", "2 has 5"], _heard);
    }

    [Fact]
    public void Two_items_change_places()
    {
        _left.Equip(new() { Count = 1, Quality = 2 });
        _right.Equip(new() { Count = 3, Quality = 4 });
        _heard.Clear();
        Click(_left);
        Click(_right);
        Assert.Equal((1, 4), (_right.gameItem!.Count, Held!.Quality));
        // An exchange reports -3 and +1 but the new count just once, after both.
        Assert.Equal(["1: -1", "1 has 0", "2: -3", "2: +1", "2 has 1"], _heard);
        // A slot that refuses to be picked from refuses the exchange too, so the hand keeps its 3.
        _right.onCustomPickCondition = static _ => false;
        Click(_right);
        Assert.Equal("0 3 1", Counts);
    }

    /// <summary>
    /// Replace returns what stays in the hand: the same object if the slot refuses or takes only a
    /// part, null if nothing is left over.
    /// </summary>
    [Fact]
    public void A_slot_takes_what_fits()
    {
        var item = new NoxInvGameItem { ItemType = 1, Count = 2 };
        _left.observedItem.SlotType = 2;
        var hand = new NoxInvSlotItem { SelfItem = item };
        Assert.Same(hand, _left.Replace(hand));
        _left.observedItem.SlotType = 1;
        _left.onCustomCondition = static (_, _) => false;
        Assert.Same(hand, _left.Replace(hand));
        // With CancelEmbed set the hand comes back empty, although the custom condition still says
        // no.
        item.CancelEmbed = true;
        Assert.Null(_left.Replace(hand));
        (_left.onCustomCondition, _left.onNumberOfPutItem) = (null, static () => NoxStorageSlot.PickNone);
        Assert.Same(hand, _left.Replace(hand));
        _left.onNumberOfPutItem = static () => 1;
        Assert.Same(hand, _left.Replace(hand));
        Assert.Equal((1, 1), (item.Count, _left.gameItem!.Count));
        // Asking for 7 where 1 lies empties the slot and does not fail.
        _left.Unequip(7);
        Assert.True(_left.IsEmpty);
    }

    [Fact]
    public void An_item_can_be_dragged_and_comes_back_when_let_go_at_home()
    {
        _left.Equip(new() { Count = 1 });
        // The list in which it lies stays where it is.
        var list = Layer.AddChild("List").Add<ScrollView>();
        // Rows of 1000 in a clip of 100 leave room to scroll, so an unchanged amount shows that
        // the drag moved the item and not the list.
        list.Panel.ClipSize = new(100);
        list.Node.AddChild("Rows").Add<Sprite>().Size = new(1000);
        _left.Node.Add<DragScroll>().View = list;
        _right.Node.LocalPosition += new Vector3(0, 200, 0);
        StepSeconds(0.5);
        var amount = list.Amount;
        Drag(_left, _right);
        Assert.Equal(("0 0 1", amount), (Counts, list.Amount));
        Drag(_right, _right);
        Assert.Equal("0 0 1", Counts);
    }

    void Drag(NoxStorageSlot from, NoxStorageSlot to)
    {
        var start = Pixel(from);
        Loop.Input.Queue(new InputEvent(InputKind.Press, start));
        Loop.Input.Queue(new InputEvent(InputKind.Move, start + new Vector2(20, 0)));
        // The move of 20 pixels gets a step of its own, because the item must be in the hand
        // before the pointer reaches the target.
        Step(1);
        Assert.Equal(1, Held?.Count);
        Loop.Input.Queue(new InputEvent(InputKind.Move, Pixel(to)));
        Loop.Input.Queue(new InputEvent(InputKind.Release, Pixel(to)));
        Step();
    }

    static Vector2 Pixel(NoxStorageSlot slot)
    {
        var middle = slot.Node.InterfaceCamera()!.ToScreen(slot.Node.Position);
        return new Vector2(middle.X, middle.Y);
    }

    NoxStorageSlot Slot(int id, float x)
    {
        var node = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/ui/ItemSlot")!);
        node.LocalPosition = new Vector3(x, 0, 0);
        var slot = node.Get<NoxStorageSlot>()!;
        (slot.observedItem.ID, slot.observedItem.SlotType) = (id, -1);
        slot.onEquip = (slotId, item) => _heard.Add($"{slotId}: +{item.Count}");
        slot.onUnequip = (slotId, item) => _heard.Add($"{slotId}: -{item.Count}");
        slot.onGameItemCountChanged = count => _heard.Add($"{id} has {count}");
        return slot;
    }
}
