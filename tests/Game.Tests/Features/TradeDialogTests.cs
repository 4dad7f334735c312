/*
 * Checks the quantity dialog that buying, selling, using, and widening the backpack or pet cage
 * share. The constructor lays down prices, money and a small bag; a test then opens the dialog
 * through a module and compares its texts, or clicks and compares the request sent. The expected
 * numbers follow from the rows in Prices and the wealth set in the constructor, so a change there
 * shifts many of them.
 */
namespace Game.Tests.Features;

public class TradeDialogTests : ItemScreenTest
{
    /// <summary>
    /// Must stand before Prices: static fields are set in the order of the text, and the table
    /// would otherwise hold null here.
    /// </summary>
    static readonly QVItem Peach = new Props { id = 11, name = "蟠桃", maxOverlay = 99, salePrice = 7, buyPrice = 10 };

    static readonly object[] Prices =
    [
        Peach,
        new QVItem { id = 12, name = "剑", maxOverlay = 1 },
        new DressProp { id = 13, name = "青云袍", maxOverlay = 1, dressId = 1 },
        new Dress { id = 1, sex = QVPlayerDto.Gender_Male },
        new StaticConfig { id = QVStaticConfigs.PROPS_JINGZHUAN_ID, value = "11" },
        new StaticConfig { id = QVStaticConfigs.MI_OPEN, value = "1" },
        new StaticConfig { id = QVStaticConfigs.BACKPACK_INIT_CAPABILITY, value = "50" },
        new StaticConfig { id = QVStaticConfigs.BACKPACK_MAX_CAPABILITY, value = "60" },
        new StaticConfig { id = QVStaticConfigs.BACKPACK_FACTOR_1, value = "50000" },
        new StaticConfig { id = QVStaticConfigs.BACKPACK_FACTOR_2, value = "10" },
        new StaticConfig { id = QVStaticConfigs.AUTO_MAX_BACKPACK_GOLD, value = "300" },
        new StaticConfig { id = QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_1, value = "2500" },
        new StaticConfig { id = QVStaticConfigs.PET_CAGE_EXPAND_CAPABILITY_FACTOR_2, value = "10" },
    ];

    public TradeDialogTests()
    {
        Rows(Prices);
        Me.wealth = new() { silver = 1000, gold = 100, copper = 30, letter = 5 };
        // Three places, one taken by a sword, leave two free. That is why two swords can be
        // bought, as a sword does not stack.
        Fill(3, 3, Stack(0, 12));
    }

    static QuantityDialog Dialog => SceneObject.FindAny<QuantityDialog>()!;

    /// <summary>
    /// The label of the button is added only while it can be seen, so a text that ends with the
    /// cost also proves that the button is hidden.
    /// </summary>
    static string Texts => $"{Dialog.countLabel.Value} {Dialog.tipLabel.Text} {Dialog.CostLabel.Text}{(Dialog.okLabel.Node.ActiveInHierarchy ? " " + Dialog.okLabel.Text : "")}";

    /// <summary>
    /// With 1000 silver a price of 300 allows 3. A price of 1 would allow 1000, but the number
    /// stops at 99 for peaches. Missing copper blocks a purchase even beside a silver price, while
    /// missing guild contribution blocks it only when it is the sole price.
    /// </summary>
    public static TheoryData<ShopItem, string> Offers => new()
    {
        { new() { itemId = 11, silver = 300 }, "1 当前可购买数量 (1 ~ 3) 300 购买" },
        { new() { itemId = 11, silver = 1 }, "1 当前可购买数量 (1 ~ 99) 1 购买" },
        { new() { itemId = 12, silver = 1 }, "1 当前可购买数量 (1 ~ 2) 1 购买" },
        { new() { itemId = 11, silver = 1001 }, "0 铜贝不足，无法购买物品 0" },
        { new() { itemId = 11, copper = 40, silver = 1 }, "0 凌云签不足，无法购买物品 0" },
        { new() { itemId = 11, letter = 6 }, "0 凭虚笺不足，无法购买物品 0" },
        { new() { itemId = 11, guildContribution = 50 }, "0 帮会贡献不足，无法购买物品 0" },
        { new() { itemId = 11, guildContribution = 50, silver = 500 }, "1 当前可购买数量 (1 ~ 2) 500 购买" },
        { new() { itemId = 13, silver = 1 }, "0 这件时装不适合您 0" },
        { new() { itemId = 11 }, "0 铜贝不足，无法购买物品 0" },
    };

    [Theory]
    [MemberData(nameof(Offers))]
    public void As_many_can_be_bought_as_money_and_room_allow(ShopItem goods, string shown)
    {
        ProxyShopModule.OpenBuy(goods);
        Step();
        Assert.Equal(shown, Texts);
    }

    /// <summary>
    /// The only place holds one peach of at most 99, which leaves room for 98 more. A sword needs a
    /// place of its own and finds none.
    /// </summary>
    [Theory]
    [InlineData(11, 1, "1 当前可购买数量 (1 ~ 98) 1 购买")]
    [InlineData(11, 1001, "0 铜贝不足，无法购买物品 0")]
    [InlineData(12, 1, "0 背包已满，请清理或者扩充背包 0")]
    public void A_full_bag_has_room_on_its_stacks(int item, int silver, string shown)
    {
        Fill(1, 1, Stack(0, 11));
        ProxyShopModule.OpenBuy(new ShopItem { itemId = item, silver = silver });
        Step();
        Assert.Equal(shown, Texts);
    }

    [Fact]
    public void Money_that_comes_puts_no_other_button_under_a_click()
    {
        foreach (var open in new[] { static () => ProxyShopModule.OpenBuy(new ShopItem { itemId = 11, silver = 1001 }), static () => ProxyShopModule.OpenBuySilver(1000) })
        {
            // Each round starts without enough money, so that the wealth given further down
            // changes what the button offers.
            PlayerModel.Instance.UpDateWealth(new() { silver = 1000 });
            open();
            Step();
            var dialog = Dialog;
            PlayerModel.Instance.UpDateWealth(new() { silver = 2000, gold = 100 });
            Click(dialog.Node.FindChild("okBtn")!);
            // The button has changed under the pointer, so a click right after it must do nothing;
            // one second later the same click counts.
            Assert.True(dialog.IsAlive());
            StepSeconds(1);
            Click(dialog.Node.FindChild("okBtn")!);
            Assert.False(dialog.IsAlive());
        }
    }

    /// <summary>
    /// At 300 each, 1000 silver allows 1 to 3. Typed numbers are drawn into that range, even one
    /// too large for an int, and text that is no number becomes 1. The buttons stop at both ends.
    /// </summary>
    [Fact]
    public void The_number_stays_possible_and_is_what_is_asked_for()
    {
        ProxyShopModule.OpenBuy(new ShopItem { id = 5, itemId = 11, silver = 300 });
        foreach (var (typed, kept) in new[] { ("500", "3"), ("99999999999", "3"), ("x", "1"), ("-2", "1"), ("2", "2") })
        {
            Dialog.countLabel.Value = typed;
            Step();
            Assert.Equal(kept, Dialog.countLabel.Value);
        }
        foreach (var (sign, count) in new[] { ("More", "3"), ("More", "3"), ("Less", "2"), ("Less", "1"), ("Less", "1"), ("More", "2") })
        {
            Click(Dialog.Node.FindChild("countLabel/" + sign)!);
            Assert.Equal(count, Dialog.countLabel.Value);
        }
        Answer("/shop/buy", new SuccessResponse());
        _ = Asked;
        Click(Dialog.Node.FindChild("okBtn")!);
        // The request names the shop item, 5, and not the goods, 11, followed by the number shown.
        Assert.Equal(["/shop/buy 5 2"], Asked);
        Assert.Equal("成功购买物品", Told[^1]);
        Assert.Null(SceneObject.FindAny<QuantityDialog>());
    }

    [Fact]
    public void All_clicks_of_one_frame_count()
    {
        ProxyShopModule.OpenBuy(new ShopItem { itemId = 11, silver = 1 });
        Step();
        // All 20 clicks come before the next step, so each must raise the number itself: 1 and 20
        // make 21.
        for (var i = 0; i < 20; i++)
            Loop.Click(Dialog.Node.FindChild("countLabel/More")!);
        Step();
        Assert.Equal("21", Dialog.countLabel.Value);
    }

    [Theory]
    [InlineData("7", "7")]
    [InlineData("15", "15")]
    [InlineData("500", "33")]
    public void A_number_can_be_typed_as_it_is_meant(string typed, string kept)
    {
        ProxyShopModule.OpenBuy(new ShopItem { id = 5, itemId = 11, silver = 30 });
        // Makes the number 2 before the field is clicked, so the result shows that typing replaces
        // it: 7 and not 27.
        Click(Dialog.Node.FindChild("countLabel/More")!);
        Click(Dialog.countLabel.Node);
        foreach (var key in typed)
        {
            // Money news arrives between the keys and must neither move the number nor end the
            // typing.
            PlayerModel.Instance.UpDateWealth(new() { silver = 1000 });
            Loop.Input.Queue(new InputEvent(InputKind.Text, Code: key));
            Step();
        }
        Assert.Equal(kept, Dialog.countLabel.Value);
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Backspace));
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Backspace));
        Step(2);
        // The field may stay empty while someone types. The purchase then counts as 1.
        Assert.Equal("", Dialog.countLabel.Value);
        _ = Asked;
        Click(Dialog.Node.FindChild("okBtn")!);
        Assert.Equal(["/shop/buy 5 1"], Asked);
    }

    [Fact]
    public void Selling_and_using_begin_with_all()
    {
        var stack = Stack(4, 11, 45);
        ProxyShopModule.OpenSell(stack);
        Step();
        // 45 peaches at a sale price of 7 make 315.
        Assert.Equal("45 当前可出售数量 (1 ~ 45) 315 出售", Texts);
        ProxyShopModule.CloseBuyOrSell();
        ProxyShopModule.OpenSell(new() { index = 1, itemId = 12, count = 1, item = new Equipment(), extra = new EquipmentDto { equipmentExtraDto = new() { embedGemList = [new()] } } });
        Step();
        Assert.Equal("[FF0000]您正在出售的装备已镶嵌宝石![-]", Dialog.tipLabel.Text);
        ProxyShopModule.CloseBuyOrSell();

        ProxyPetAddExpModule.OpenBatchUseAddPetExp(stack, new PetDto { id = "8", grade = 2, exp = 30 });
        Step();
        Assert.StartsWith("30 当前可批量使用数量 (1 ~ 30)", Texts);
        // The levels must be known before the answer comes, as the gain is worked out from them:
        // from level 2 with 30 points to level 4 with 5 is 70 + 200 + 5 = 275.
        Rows(new Pet { id = 1001, population = 1 }, new PetGrade { id = 2, needExp = [100] }, new PetGrade { id = 3, needExp = [200] });
        Answer("/backpack/applyToPet", new PetDto { id = "8", petId = 1001, name = "墨尾狸", grade = 4, exp = 5 });
        _ = Asked;
        Click(Dialog.Node.FindChild("okBtn")!);
        Assert.Contains("/backpack/applyToPet 4 30 8", Asked);
        Assert.Contains("墨尾狸获得经验275", Told);

        // By the time he says yes his last peaches are gone, and a sword lies in their slot.
        foreach (var open in (Action[])[() => ProxyShopModule.OpenSell(stack), () => ProxyPetAddExpModule.OpenBatchUseAddPetExp(stack, new PetDto { id = "8", grade = 2 })])
        {
            Fill(5, 5, stack);
            open();
            StepSeconds(0.5);
            _ = Asked;
            Fill(5, 5, Stack(4, 12));
            Click(Dialog.Node.FindChild("okBtn")!);
            // The slot is looked at again on the click. Sending its old number would sell or use
            // the sword.
            Assert.Equal(("red: 它已经不在这里了", 0), (Told[^1], Asked.Count));
        }
    }

    /// <summary>
    /// One exchange gives 7 silver for 10 gold, the two prices of the peach. To get from 1000 to
    /// 1050 takes 8 of them, as 7 give only 49; 9000 is out of reach, so the 100 gold set the limit
    /// at 10. With 9 gold not even one is possible, and the button offers to top up.
    /// </summary>
    [Theory]
    [InlineData(1000, 100, "1 当前可购买数量 (1 ~ 10)\n获得铜贝:7 10 购买")]
    [InlineData(1050, 100, "8 当前可购买数量 (1 ~ 10)\n获得铜贝:56 80 购买")]
    [InlineData(9000, 100, "10 当前可购买数量 (1 ~ 10)\n获得铜贝:70 100 购买")]
    [InlineData(9000, 9, "0 元宝不足，无法购买物品 0 充值")]
    public void Silver_costs_gold(int wanted, int gold, string shown)
    {
        Me.wealth!.gold = gold;
        ProxyShopModule.OpenBuySilver(wanted);
        Step();
        Assert.Equal(shown, Texts);
    }

    /// <summary>
    /// The bag began with 50 places and has 52. The sums fit prices of 10, 15, 20, 25, 30 and 35
    /// for places 51 to 56: 25 is already spent, three more cost 75 and four 110, which is over the
    /// 100 gold at hand.
    /// </summary>
    [Fact]
    public void Each_place_of_the_backpack_costs_more_than_the_one_before()
    {
        Fill(52, 60);
        ProxyShopModule.OpenExpandBackpack();
        Dialog.countLabel.Value = "3";
        Step();
        Assert.Equal("3 还可扩充数量:8 75 扩充", Texts);
        Assert.Equal("一键扩充：直接消耗300元宝扩充到60格，并返还之前扩充消耗的25元宝", SceneObject.FindAny<ExpandCapabilityController>()!.maxExpandTipslbl.Text);
        Dialog.countLabel.Value = "4";
        Step();
        Assert.Equal("4 [FF0000]元宝不足[-] 110 扩充", Texts);
        _ = Asked;
        Click(Dialog.Node.FindChild("okBtn")!);
        // The button can still be clicked, but nothing is sent.
        Assert.Empty(Asked);
    }

    /// <summary>
    /// Ten places at those rising prices would come to 325, yet no more than the 300 for widening
    /// all at once is promised back.
    /// </summary>
    [Fact]
    public void Nobody_is_promised_more_gold_back_than_all_places_cost()
    {
        Fill(60, 61);
        ProxyShopModule.OpenExpandBackpack();
        Assert.EndsWith("并返还之前扩充消耗的300元宝", SceneObject.FindAny<ExpandCapabilityController>()!.maxExpandTipslbl.Text, StringComparison.Ordinal);
    }

    /// <summary>
    /// With a capacity near the largest int, adding up the price place by place would hardly end,
    /// so the cost must come out without such a walk.
    /// </summary>
    [Fact]
    public void Room_beyond_all_measure_costs_no_time()
    {
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [], initCapability = 20, capability = int.MaxValue - 1, maxCapability = int.MaxValue, followPetId = "" });
        ProxyShopModule.OpenExpandPetCage(1, "", null);
        Assert.Contains("元宝不足", Texts);
    }

    [Fact]
    public void Room_in_the_cage_is_there_before_the_next_step()
    {
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [], initCapability = 20, capability = 23, maxCapability = 25, followPetId = "" });
        var room = 0;
        // Five places are wanted but only two are left up to 25, so the dialog begins with 2. The
        // callback reads the capacity when it is called and must already find the new one.
        ProxyShopModule.OpenExpandPetCage(5, "", () => room = PetCageModel.Instance.getCapability());
        Step();
        Assert.Equal("2 还可扩充数量:2 21 扩充", Texts);
        Answer("/pet/expandCapability", new SuccessResponse());
        Click(Dialog.Node.FindChild("okBtn")!);
        Assert.Equal((25, "妖笼成功扩充容量"), (room, Told[^1]));
        ProxyShopModule.OpenExpandPetCage(1, "", null);
        Step();
        Assert.Equal("妖笼空间已达上限，无法再扩充。", SceneObject.FindAny<ExpandCapabilityController>()!.nameLabel.Text);
    }
}
