/*
 * Checks the backpack model: what it tells about gains, how it counts slots and room, and which
 * lists it gives out. Load scripts the server's answer and has the model fetch it; after that,
 * changes come as pushes, which ModelTest follows with a step. Some tests ask before Load on
 * purpose, because the model answers differently while no backpack has come.
 */
namespace Game.Tests.Model;

public class PacketModelTests : ModelTest
{
    /// <summary>
    /// The room tests rest on these limits: 11 and 12 stack to 99, the sword takes a slot for each
    /// piece, and 13 takes no slot at all.
    /// </summary>
    static readonly object[] Items =
    [
        new Props { id = 11, name = "灵草", quality = 2, maxOverlay = 99, itemType = QVItem.ItemType_Material, tabType = 1 },
        new Props { id = 12, name = "铁", quality = 1, maxOverlay = 99, itemType = QVItem.ItemType_Props, tabType = 2 },
        new Props { id = 13, name = "信物", quality = 1, maxOverlay = 1, ignoreCapacity = true },
        new Equipment { id = 20, name = "剑", quality = 5, maxOverlay = 1, partType = "0" },
    ];

    readonly List<bool> _fullMarks = [];

    public PacketModelTests()
    {
        Rows(Items);
        // Heard from before the first Load, so the mark raised by loading is in the list too.
        Bag.RoomChecked += _fullMarks.Add;
    }

    static PacketModel Bag => PacketModel.Instance;

    [Fact]
    public void Gains_are_told_and_stand_with_their_like()
    {
        Load(20, Stack(1, 12, 5), Stack(2, 11, 3), Stack(3, 11, 1));
        var news = new List<string>();
        // The notify event comes before the change, with 3 + 1 of item 11 still there. The update
        // event comes after it, when slot 2 holds 5 and slot 3 is gone.
        Bag.onPacketItemUpdateNotify += notify => news.Add("push " + Bag.getPropNumByID(11));
        Bag.OnPacketItemUpDate += () => news.Add("done " + Bag.getPropNumByID(11));
        Push(new PackItemNotify { updateItems = [Stack(2, 11, 5), Stack(4, 12, 2), Stack(1, 12, 4)], deleteItems = [3, 99], traceTypeId = 100 });
        Assert.Equal(["push 4", "done 5"], news);
        // Each updated slot is told by its difference, even a loss: slot 1 goes from 5 to 4 and
        // reads x-1. Deleted slots are not told, and the unknown slot 99 is ignored.
        Assert.Equal(["获得物品: [62cc67]灵草[-]x2 [ffffff]铁[-]x2 [ffffff]铁[-]x-1 "], Told);
        Assert.Equal([2, 1, 4], Bag.getData()!.Select(stack => stack.index));
    }

    [Theory]
    [InlineData(100, true, true)]
    [InlineData(1001, true, false)]
    [InlineData(604, true, false)]
    [InlineData(605, false, false)]
    public void Some_gains_have_a_show_of_their_own(int trace, bool isOffered, bool isTold)
    {
        var offered = new List<int>();
        Bag.EquipmentGained += stack => offered.Add(stack.index);
        Load(20);
        Push(new PackItemNotify { updateItems = [Stack(1, 11, 1), Stack(2, 20, 1), Stack(3, 20, 1)], traceTypeId = trace });
        // Two swords come in one push, but just the first is offered; the herb in slot 1 is no
        // equipment.
        Assert.Equal(isOffered ? [2] : [], offered);
        Assert.Equal(isTold, Told.Count == 1);
    }

    [Theory]
    [InlineData(16, false)]
    [InlineData(17, true)]
    [InlineData(20, true)]
    public void A_backpack_fills_up(int taken, bool isAlmostFull)
    {
        // The last three stacks must not count: 13 ignores capacity, slot 51 is empty and 404 has
        // no row. Of 20 slots, 17 taken is almost full and 16 is not.
        Load(20, [.. Enumerable.Range(1, taken).Select(slot => Stack(slot, 11, 1)), Stack(50, 13, 1), Stack(51, 11, 0), Stack(52, 404, 1)]);
        Assert.Equal((taken, isAlmostFull), (Bag.getItemCount(), Bag.IsAlmostFull()));
        Push(new BackpackCapabillityNotify { newCapability = 60 });
        // One mark comes from the loading and one from the new capability.
        Assert.Equal([isAlmostFull, false], _fullMarks);
    }

    [Fact]
    public void Room_is_in_free_slots_and_in_begun_stacks()
    {
        Assert.Equal(0, Bag.GetAvaliableSpaceForItemId(11));
        Load(3, Stack(1, 11, 40));
        // The begun stack takes 99 - 40 = 59 more, and two free slots take 99 each, 257 in all.
        Assert.Equal(59 + 198, Bag.GetAvaliableSpaceForItemId(11));
        Assert.Equal((true, false), (Bag.IsEnough(11, 257), Bag.IsEnough(11, 258)));
        Push(new BackpackCapabillityNotify { newCapability = 1 });
        Assert.Equal((59, 0), (Bag.GetAvaliableSpaceForItemId(11), Bag.GetAvaliableSpaceForItemId(12)));
        Assert.Equal(0, Bag.GetAvaliableSpaceForItemId(404));
        Assert.Equal(["item == null , the id is 404"], TakeErrors());
    }

    [Fact]
    public void Things_fit_together_or_not_at_all()
    {
        const int Silver = 2, Gourd = 11, Iron = 12, Token = 13, Sword = 20;
        // Before the backpack has come, everything fits, though GetAvaliableSpaceForItemId gives 0
        // at that point.
        Assert.True(Bag.HasRoomFor((Sword, 9)));
        Load(2, Stack(1, Gourd, 40));
        // The gourds top up their stack and the sword gets the one free slot; silver and tokens
        // need none.
        Assert.True(Bag.HasRoomFor((Silver, 300), (Gourd, 59), (Sword, 1), (Token, 5)));
        // Entries of one item are summed: 30 + 30 is one more than the 59 that fit, so the gourds
        // claim the slot that the sword needs.
        Assert.False(Bag.HasRoomFor((Gourd, 30), (Gourd, 30), (Sword, 1)));
        Assert.False(Bag.HasRoomFor((Iron, 1), (Sword, 1)));
        // The capability is now 0, below the slots in use, yet the begun stack can still be
        // filled.
        Push(new BackpackCapabillityNotify());
        Assert.Equal((true, false), (Bag.HasRoomFor((Gourd, 59)), Bag.HasRoomFor((Gourd, 60))));
    }

    [Fact]
    public void Lists_hold_what_a_screen_asks_for()
    {
        Assert.Null(Bag.getDataWithOutMissionItem());
        Load(20, Stack(1, 11, 1), Stack(2, 12, 1), Stack(3, 13, 1), Stack(4, 11, 0));
        Assert.Equal([1, 2], Bag.getDataWithOutMissionItem()!.Select(stack => stack.index));
        Assert.Equal([1], Bag.getPacketItemListByItemType(QVItem.ItemType_Material)!.Select(stack => stack.index));
        Assert.Equal([2], Bag.getPacketItemListByPackTypeID(2)!.Select(stack => stack.index));
    }

    [Fact]
    public void A_second_login_hears_each_push_once()
    {
        // Loading again must not subscribe the model a second time, or the gain would be told
        // twice.
        Load(20);
        Load(20);
        Push(new PackItemNotify { updateItems = [Stack(1, 11, 1)] });
        Assert.Single(Told);
    }

    [Fact]
    public void What_is_sold_goes_when_the_server_says_so()
    {
        Load(20, Stack(1, 11, 5));
        Answer("/backpack/sold", new SuccessResponse());
        Bag.soldProp(1, 2);
        Step();
        Assert.Equal(["/backpack/sold 1 2"], Asked.Where(request => request.Contains("sold")));
        Assert.Equal(["成功出售物品"], Told);
        // The answer to a sale brings only the message. The count stays at 5 because no
        // PackItemNotify has been pushed.
        Assert.Equal(5, Bag.getPropNumByID(11));
    }

    static PackItemDto Stack(int slot, int itemId, int count) => new() { index = slot, itemId = itemId, count = count };

    /// <summary>
    /// The answer is scripted before update sends the request, and the step lets the reply reach
    /// the model.
    /// </summary>
    void Load(int capability, params List<PackItemDto> stacks)
    {
        Answer("/backpack/getBackpack", new BackpackDto { capability = capability, maxCapability = 100, dtos = stacks });
        Bag.update();
        Step();
    }
}
