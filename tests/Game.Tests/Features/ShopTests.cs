/*
 * Drives the shop window and the mall pane against scripted server answers, and checks what the
 * player sees and what the client asks for. The constructor loads the shared tables and the
 * player's money before each case. A test scripts its answers, opens a screen through its Proxy
 * class, steps the loop so that the screen fills, and then clicks rows or pushes notices. Goods
 * and Offers turn the visible cells into one string to compare, while Changing, Offer and State
 * build the rows and answers behind them.
 */
using PracticeServer;
using ShopRow = com.zevazozadu.qv.modules.player.data.Shop;

namespace Game.Tests.Features;

public class ShopTests : ItemScreenTest
{
    /// <summary>
    /// The rows differ so that each stands for one case. Shop item 3 lacks sell and stays hidden,
    /// and item 2 needs stair 1. Offer 2 may be had three times and offer 3 not at all; offer 4 is
    /// seen only with VIP 1, offer 7 is seen without it but cannot be bought, and offer 5 is sold
    /// for limited days. A changed row alters the expected strings of several tests.
    /// </summary>
    static readonly object[] Tables =
    [
        new ShopRow { id = 1, name = "货担", relationShopId = [2, 9] },
        new ShopRow { id = 2, name = "奇货", relationShopId = [], itemCountLimit = 3, expandCurrencyId = QVVirtualItem.VirtualItemEnum_COPPER },
        new Props { id = 11, name = "蟠桃", itemType = QVItem.ItemType_Props, maxOverlay = 99 },
        new ShopItem { id = 1, shopId = 1, itemId = 11, sell = true, silver = 10 },
        new ShopItem { id = 2, shopId = 1, itemId = 11, sell = true, silver = 20, stairId = 1 },
        new ShopItem { id = 3, shopId = 1, itemId = 11, silver = 30 },
        new RandomShopItem { id = 4, shopId = 2, itemId = 11, sell = true, copper = 5 },
        new RandomShopItem { id = 5, shopId = 2, itemId = 11, sell = true, copper = 6 },
        new Stair { id = 1, name = "青铜" },
        new Tab { id = 1, type = 2, tagId = 1, order = 1, key = "Hot", name = "热卖" },
        new Tab { id = 2, type = 2, tagId = 6, order = 2, key = "Vip", name = "贵宾" },
        Offer(1, eachCount: -1),
        Offer(2, eachCount: 3),
        Offer(3, eachCount: 0),
        Offer(4, eachCount: -1, showVipId: 1),
        Offer(5, eachCount: -1, saleDays: 7),
        Offer(6, eachCount: -1),
        Offer(7, eachCount: -1, vipId: 1),
    ];

    public ShopTests()
    {
        Rows(Tables);
        // Shop 2 names copper as its currency, so its label has to read this 60.
        Me.wealth = new() { silver = 1000, copper = 60, gold = 500 };
        Fill(20, 20);
    }

    /// <summary>
    /// Gives the ids of the active cells in their order, with an x behind each whose sold-out
    /// sprite shows: "4 5x" means that row 4 can be had and row 5 is gone.
    /// </summary>
    string Goods => string.Join(' ', Layer.GetAllBelow<ShopItemCell>(withInactive: false).Select(static cell => cell.getData()!.id + (cell.soldOutSprite.Active ? "x" : "")));

    string Offers => string.Join(' ', Layer.GetAllBelow<MallItemCell>(withInactive: false).Select(static cell => cell.getData()!.mallItemId));

    [Fact]
    public void A_shop_shows_what_it_sells_and_to_whom()
    {
        ProxyShopModule.Open(1, LayerManager.Layer_Module);
        var shop = Shown<ShopController>();
        Step();
        // Shop 1 names no extra currency, so that group is hidden, and the buy button waits until
        // a row is chosen.
        Assert.Equal(("1 2", false, false), (Goods, shop.currencyGroup.Active, shop.buyBtn.Node.Active));
        // Rows count from zero, so this is item 2, whose stair the player has not reached. The
        // reason is shown in place of the button.
        Click(Cell(1));
        Assert.Equal(("[FF0000]需要云阶:青铜,才能购买[-]", false), (shop.ResponseLabel.Text, shop.buyBtn.Node.Active));
        Click(Cell(0));
        Assert.Equal(("", true), (shop.ResponseLabel.Text, shop.buyBtn.Node.Active));
        Click(shop.buyBtn);
        Assert.NotNull(SceneObject.FindAny<BuyAndSellController>());
    }

    [Fact]
    public void Changing_goods_are_sold_out_at_last_and_come_anew()
    {
        // The goods last 2 seconds. Row 3 is no RandomShopItem and so gets no cell, and row 5 has
        // nothing left, which gives "4 5x".
        Answer("/randomShop/shop", Changing(2, (3, 1), (4, 1), (5, 0)));
        ProxyShopModule.Open(2, LayerManager.Layer_Module);
        var shop = Shown<ShopController>();
        Step();
        Assert.Equal(("4 5x", "60"), (Goods, shop.currencyLabel.Text));
        Click(Cell(1));
        Click(shop.buyBtn);
        Assert.Equal("red: 该物品已经卖完", Told[^1]);
        Click(Cell(0));
        Click(shop.buyBtn);
        Answer("/randomShop/buy", new SuccessResponse());
        // Reading Asked also empties it, so the check below sees only what the purchase sends.
        _ = Asked;
        Click(Shown<BuyAndSellController>().okBtn);
        // The first thing of the offer is none that this client knows.
        Assert.Equal(["/randomShop/buy 2 1 1 4"], Asked);
        // The answer to the purchase carries no goods, so the client itself takes the one piece of
        // row 4 off.
        Assert.Equal("4x 5x", Goods);
        Answer("/randomShop/shop", Changing(90, (5, 2)));
        // Four seconds are more than the 2 the first goods had, so the client has asked again and
        // shows the new list, in which row 5 is back and row 4 is missing.
        StepSeconds(4);
        Assert.Equal("5", Goods);
    }

    [Fact]
    public void A_shop_that_is_late_with_its_goods_is_asked_once_a_second_and_can_be_used_meanwhile()
    {
        // With 0 seconds left the goods are due at once, and each answer says so again. That would
        // make a client without a pause ask without end.
        Answer("/randomShop/shop", Changing(0, (4, 1), (5, 1)));
        ProxyShopModule.Open(2, LayerManager.Layer_Module);
        StepSeconds(0.5);
        Click(Cell(1));
        _ = Asked;
        for (var second = 0; second < 3; second++)
        {
            Answer("/randomShop/shop", Changing(0, (4, 1), (5, 1)));
            StepSeconds(1);
            // Asked is emptied by each reading, so the limit of one holds for each second by
            // itself.
            Assert.InRange(Asked.Count(), 0, 1);
        }
        // The row clicked before the three rounds is still marked, so goods that arrive anew do
        // not undo the player's choice.
        Assert.True(SceneObject.FindAll<ShopItemCell>().Single(static cell => cell.getData()!.id == 5).selectBg.Active);
    }

    [Theory]
    [InlineData(0, "此版本没有广告", "刷新", "4")]
    [InlineData(1, "商店刷新成功！", "05:00", "5")]
    public void New_goods_come_early_for_the_blessed_and_then_not_for_five_minutes(int blessing, string told, string caption, string goods)
    {
        Answer("/randomShop/shop", Changing(900, (4, 1)));
        ProxyShopModule.Open(2, LayerManager.Layer_Module);
        var shop = Shown<ShopController>();
        Step();
        Answer("/draw/getHasBuffSkip", new BuffDto { buffId = blessing });
        // Scripted for both cases: with blessing 0 the goods stay at row 4, which shows that this
        // answer was not used.
        Answer("/randomShop/refreshBuff", Changing(900, (5, 1)));
        Click(shop.refreshBtn);
        Assert.Equal((told, caption, goods), (Told[^1], shop.refreshBtn.Caption!.Text, Goods));
        if (blessing == 0)
            return;
        // It goes on while the shop is closed.
        ProxyShopModule.Close();
        // Of the 300 seconds 160 pass with the window closed. About 140 are left, hence the
        // caption that starts with "02:" below.
        StepSeconds(160);
        Answer("/randomShop/shop", Changing(900, (4, 1)));
        ProxyShopModule.Open(2, LayerManager.Layer_Module);
        Step();
        _ = Asked;
        Click(Shown<ShopController>().refreshBtn);
        Assert.Equal("red: 刷新冷却中，请等待", Told[^1]);
        Assert.Empty(Asked);
        Assert.StartsWith("02:", Shown<ShopController>().refreshBtn.Caption!.Text, StringComparison.Ordinal);
        // Whoever sets his clock right need not wait until it is as late again.
        Loop.Clock.Start = Loop.Clock.Start.AddHours(-8);
        StepSeconds(1.5);
        Assert.Equal("刷新", Shown<ShopController>().refreshBtn.Caption!.Text);
    }

    [Fact]
    public void A_late_answer_does_not_fill_the_next_shop()
    {
        Client? client = null;
        GeneralRequest? asked = null;
        // Keeps the request instead of answering it, so that the test can choose the moment of the
        // reply.
        Answer("/randomShop/shop", (from, request) => (client, asked) = (from, request));
        ProxyShopModule.Open(1, LayerManager.Layer_Module);
        Step();
        var tabs = Shown<ShopController>().tabBar;
        // Shop 1 lists shop 2 as related, which gives the window a tab for it. Choosing the tab
        // sends the request that is held back.
        tabs.SetSelectTab(tabs.GetDefaultTabButton("2"));
        Step();
        tabs.SetSelectTab(tabs.GetDefaultTabButton("1"));
        // Shop 1 is on show again when the goods of shop 2 arrive. They must not replace its own
        // rows 1 and 2.
        client!.Reply(asked!, Changing(60, (4, 1)));
        Step();
        Assert.Equal("1 2", Goods);
    }

    [Fact]
    public void The_mall_lists_what_this_player_can_have()
    {
        Answer("/shop/allBuyMallItem", new PlayerBuyMallItemListDto
        {
            items = [State(6, residue: 0), State(7), State(5), State(4), State(3), State(2, bought: 2), State(1, residue: 8)],
        });
        ProxySingleMallNavigatorContent.Open();
        // The second opening must not list the offers twice.
        ProxySingleMallNavigatorContent.Open();
        Step();
        Assert.Equal("1 2 7", Offers);
        var pane = Shown<MallNavigatorContent>();
        Click(Cell(2));
        Assert.False(pane.buyBtn.Node.Active);
        Click(Cell(1));
        // Offer 2 allows 3 and 2 are bought, so 1 of 3 is left.
        Assert.Equal("[549686]个人限购: [-]1/3\n", pane.countTipsLabel.Text);
        Click(pane.buyBtn);
        Answer("/shop/purchase", new SuccessResponse());
        Click(Shown<BuyAndSellController>().okBtn);
        // The purchase uses up the last of the three. The offer leaves the list, and with it go
        // the choice, the hint and the button.
        Assert.Equal(("1 7", "", false), (Offers, pane.countTipsLabel.Text, pane.buyBtn.Node.Active));
        Click(Cell(0));
        Push(new MallItemUpdateNotify { mallItemId = 1, residueNum = 5 });
        Assert.Equal("[549686]剩余数量: [-]5\n", pane.countTipsLabel.Text);
        Click(pane.buyBtn);
        // Offer 1 has no limit per player, so the stock of 5 sets the upper end.
        Assert.Equal("当前可购买数量 (1 ~ 5)", Shown<BuyAndSellController>().tipLabel.Text);
        Push(new MallItemUpdateNotify { mallItemId = 1, residueNum = 0 });
        Assert.Equal("7", Offers);

        // His payment arrives, and opens him the part for VIPs.
        Rows([.. Tables, new Vip { id = 1, openVipMall = true }]);
        var tabs = Layer.GetAllBelow<UITabButton>().Count;
        PlayerModel.Instance.UpdateVip(new() { vipId = 1 });
        // Told twice on purpose: the tab for VIPs must be added once, as tabs + 1 checks.
        PlayerModel.Instance.UpdateVip(new() { vipId = 1 });
        Assert.Equal((tabs + 1, "4 7", true), (Layer.GetAllBelow<UITabButton>().Count, Offers, pane.buyBtn.Node.Active));
    }

    [Fact]
    public void The_mall_takes_back_what_it_sells_for_some_days_only()
    {
        Answer("/shop/allBuyMallItem", new PlayerBuyMallItemListDto { items = [State(1), State(5, seconds: 130)] });
        ProxySingleMallNavigatorContent.Open();
        Step();
        Click(Cell(1));
        var pane = Shown<MallNavigatorContent>();
        var told = pane.countTipsLabel.Text;
        Loop.Step(0.03f, 65);
        Assert.NotEqual(told, pane.countTipsLabel.Text);
        // The two 65s add up to the 130 seconds that offer 5 was given. After the first its hint
        // has changed, and after the second the offer is gone together with the choice.
        Loop.Step(0.03f, 65);
        Assert.Equal(("1", "", false), (Offers, pane.countTipsLabel.Text, pane.buyBtn.Node.Active));
    }

    [Fact]
    public void An_offer_that_is_sold_out_leaves_the_list_where_he_has_scrolled_it_to()
    {
        Rows([.. Tables, .. Enumerable.Range(11, 30).Select(static id => Offer(id, eachCount: -1))]);
        Answer("/shop/allBuyMallItem", new PlayerBuyMallItemListDto { items = [State(1, residue: 1, seconds: 99), .. Enumerable.Range(11, 30).Select(static id => State(id))] });
        ProxySingleMallNavigatorContent.Open();
        Step();
        Push(new MallItemUpdateNotify { mallItemId = 1, residueNum = 0 });
        var list = Shown<MallNavigatorContent>().mallItemsContainer.Node.GetAbove<ScrollView>()!;
        // He scrolls to the end only after the offer has sold out. Two seconds later the list must
        // still be there, so no later refill may take it back to the top.
        list.Amount = new(0, 1);
        StepSeconds(2);
        Assert.Equal(1, list.Amount.Y, 0.01f);
    }

    /// <summary>
    /// Finds the nth active row in whichever list is open, counting from zero. Hidden rows do not
    /// count, so an index can mean another thing once the list has changed.
    /// </summary>
    SceneObject Cell(int index) => Layer.GetAllBelow<DragScroll>(withInactive: false).Where(static row => row.Node.Name == "Row").ElementAt(index).Node;

    static RandomShopDto Changing(int seconds, params (int Row, int Left)[] goods) =>
        new() { refreshRemainTime = seconds, items = [.. goods.Select(static item => new RandomShopItemDto { shopItemId = item.Row, remainBuyTimes = item.Left })] };

    /// <summary>
    /// For eachCount, -1 sets no limit per player and 0 lets him have none. The id serves as
    /// sortNumber too, so offers are listed by id.
    /// </summary>
    static MallItem Offer(int id, int eachCount, int showVipId = 0, int vipId = 0, int saleDays = 0) => new()
    {
        id = id,
        itemId = 11,
        type = 1,
        sell = true,
        gold = 10,
        sortNumber = id,
        eachCount = eachCount,
        showVipId = showVipId,
        vipId = vipId,
        openServerSaleDays = saleDays,
    };

    /// <summary>
    /// A residue of -1 means that the stock has no limit, while 0 means sold out. What the player
    /// has bought counts against the eachCount of the offer.
    /// </summary>
    static PlayerBuyMallItemDto State(int id, int residue = -1, int bought = 0, int seconds = 0) =>
        new() { mallItemId = id, serverResidue = residue, mallItemCount = bought, residueSaleSeconds = seconds };
}
