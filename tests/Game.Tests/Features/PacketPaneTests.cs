/*
 * Tests the backpack pane: how it divides the slots into pages, which item stays chosen, and which
 * buttons that item gets. The constructor loads the table rows, a test fills the bag through Fill,
 * Open builds a pane for one tab, and Push or Answer speaks for the server. What the pane shows is
 * then read back as short strings by Page and Buttons. Open replaces _pane, so whatever outlives
 * it, such as the page number of a tab, has to be kept outside the pane.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class PacketPaneTests : ItemScreenTest
{
    static readonly object[] Tables =
    [
        new Tab { id = 1, type = 1, tagId = 1, order = 1, key = "All" },
        new Tab { id = 6, type = 1, tagId = 6, order = 2, key = "Mission" },
        new StaticConfig { id = QVStaticConfigs.MI_OPEN, value = "1" },
        new StaticConfig { id = QVStaticConfigs.DONATE_PROP_ID, value = "19" },
        new Props { id = 11, tabType = 3, itemType = QVItem.ItemType_Props, useScope = QVItem.UseScope_Backpack, salePrice = 5, applyTip = "好吃" },
        new Props { id = 12, tabType = 3, itemType = QVItem.ItemType_Props, useScope = QVItem.UseScope_Backpack, salePrice = -1, batchUseable = true },
        new Equipment { id = 13, tabType = 2, itemType = QVItem.ItemType_Equipment, salePrice = 0, partType = "0", shapeType = [], mainPropertyId = [], mainPropertyEffect = [], ignoreStarId = [], collectionPet = "", collectionRace = "" },
        new QVItem { id = 14, tabType = 4, itemType = QVItem.ItemType_Material },
    ];

    PacketNavigatorContent _pane = null!;

    public PacketPaneTests() => Rows(Tables);

    /// <summary>The filled and the empty slots of the page, and its number.</summary>
    string Page
    {
        get
        {
            // Reading this property moves the loop on. In a tuple such as (Page, Buttons()) it
            // must therefore stand first, so that the values after it belong to the redrawn pane.
            Step();
            var cells = _pane.paneContainer.Node.GetAllBelow<ItemCell>(withInactive: false);
            return $"{cells.Count(static cell => cell.dto is not null)}+{cells.Count(static cell => cell.dto is null)} {_pane.pagelbl.Text}";
        }
    }

    [Fact]
    public void Pages_are_turned_and_found_again()
    {
        // The update comes before Fill because its answer replaces what is in the bag;
        // Nothing_takes_the_place_of_what_is_used_up relies on that.
        PacketModel.Instance.update();
        Step();
        // A page has 32 slots. With 40 stacks in 50 open slots the second page gets 8 stacks and
        // 10 empty slots, hence "8+10 2/2" below.
        Fill(50, 60, [.. Enumerable.Range(0, 40).Select(static slot => Stack(slot, 14))]);
        Open("All");
        Assert.Equal(("32+0 1/2", "40/50"), (Page, _pane.capabilityLabel.Text));
        _pane.Node.Send("OnLhsBtn");
        Assert.Equal("32+0 1/2", Page);
        _pane.Node.Send("OnSwipe", SwipeEventHandler.SwipeDirection.Left);
        Assert.Equal("8+10 2/2", Page);
        // Page 2 is the last, so this press must not move the number that is found again after the
        // visit to another tab.
        _pane.Node.Send("OnRhsBtn");
        Open("Mission");
        Assert.Equal(("0+32 1/1", false), (Page, _pane.addBtn.Node.Active));
        Open("All");
        Assert.Equal("8+10 2/2", Page);

        // 60 slots less the 32 of the first page leave 28: 8 filled and 20 empty. The capacity has
        // now reached its maximum of 60, so nothing can be added.
        Push(new BackpackCapabillityNotify { newCapability = 60 });
        Assert.Equal(("8+20 2/2", false), (Page, _pane.addBtn.Node.Active));
        // 30 slots fit on one page. The remembered page 2 no longer exists, and the pane has to
        // come back to page 1.
        Fill(30, 60);
        Open("All");
        Assert.Equal(("0+30 1/1", true), (Page, _pane.addBtn.Node.Active));
    }

    [Fact]
    public void The_last_item_goes_from_the_page()
    {
        PacketModel.Instance.update();
        Step();
        Fill(4, 4, Stack(0, 14));
        Open("All");
        Push(new PackItemNotify { updateItems = [], deleteItems = [0] });
        Assert.Equal("0+4 1/1", Page);
    }

    [Fact]
    public void The_page_turns_with_the_chosen_item()
    {
        PacketModel.Instance.update();
        Step();
        Fill(50, 60, [.. Enumerable.Range(0, 32).Select(static slot => Stack(slot, 14))]);
        Open("All");
        Click(_pane.paneContainer.Node.GetAllBelow<ItemCell>()[31]);
        // The bag now has 33 stacks. The new one goes ahead of the chosen one, which slips alone
        // onto page 2. Buttons tells the two apart, as item 11 would show the use button too.
        Push(new PackItemNotify { updateItems = [Stack(40, 11)], deleteItems = [] });
        Assert.Equal(("1+17 2/2", "出售"), (Page, Buttons()));
    }

    /// <summary>
    /// A single item is used up and the choice ends, while a stack of 2 leaves one to stay chosen.
    /// Item 12 can be used in batches, so the press opens a window and sends nothing yet. Its price
    /// of -1 hides the sell button, which the price 0 of item 13 does not. A null request stands
    /// for an item without a use button.
    /// </summary>
    [Theory]
    [InlineData(11, 1, "使用 出售", "/backpack/apply 0 1", false)]
    [InlineData(11, 2, "使用 出售", "/backpack/apply 0 1", true)]
    [InlineData(12, 3, "使用", "", false)]
    [InlineData(13, 1, "装备 出售", "", true)]
    [InlineData(14, 9, "出售", null, true)]
    public void The_chosen_item_has_the_buttons_that_it_needs(int itemId, int count, string buttons, string? asked, bool staysChosen)
    {
        PacketModel.Instance.update();
        Step();
        Fill(4, 4);
        Open("All");
        Assert.Equal("", Buttons());
        Push(new PackItemNotify { updateItems = [Stack(0, itemId, count)], deleteItems = [] });
        Click(_pane.paneContainer.Node.GetBelow<ItemCell>()!);
        Assert.Equal(buttons, Buttons());
        if (asked is null)
            return;
        Answer("/backpack/apply", new SuccessResponse());
        // Reading Asked also empties it, so what is read after the click comes from the click.
        _ = Asked;
        Click(_pane.useBtn);
        Assert.Equal(asked, string.Join(' ', Asked.Where(static request => request.StartsWith("/backpack", StringComparison.Ordinal))));
        Assert.Equal(staysChosen, Buttons() != "");
        Assert.Equal(itemId == 12, SceneObject.FindAny<BuyAndSellController>() is not null);
    }

    /// <summary>The answer to what he has pressed was lost, and he presses again.</summary>
    [Fact]
    public void Nothing_takes_the_place_of_what_is_used_up()
    {
        Answer("/backpack/getBackpack", Answers.Reply(static () => new BackpackDto { capability = 4, maxCapability = 4, dtos = [Stack(1, 11)] }));
        Fill(4, 4, Stack(0, 11), Stack(1, 11));
        Open("All");
        // Nothing was clicked: the pane chose a stack by itself when it opened.
        Assert.Equal("使用 出售", Buttons());
        // The server's bag no longer has slot 0. The choice must end and not pass to the equal
        // stack in slot 1, or the repeated press would use that one up as well.
        PacketModel.Instance.update();
        Step();
        Assert.Equal(("1+3 1/1", ""), (Page, Buttons()));
    }

    string Buttons() => string.Join(' ', new[] { _pane.useBtn, _pane.sellBtn }.Where(static button => button.Node.Active).Select(static button => button.Caption!.Text));

    void Open(string tab)
    {
        // The old pane goes first, so that two of them do not stand in the layer together. At the
        // first call there is none yet.
        if (_pane.IsAlive())
            _pane.Destroy();
        _pane = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/MainView/TabView/TabPacketContent/PacketNavigatorContentPane")!).Get<PacketNavigatorContent>()!;
        _pane.InitView(tab);
        Step();
    }
}
