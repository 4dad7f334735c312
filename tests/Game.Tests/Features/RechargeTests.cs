/*
 * Follows a purchase from the list of packages to the reward for it. Sell sets what is on offer,
 * OfferSteps scripts the first payment activity, and BeginChannel turns the client into that of a
 * channel whose addresses all lead to a local web server. Without a channel the practice server
 * books the payment; with one the client fetches an order over HTTP and hands it to the
 * ChannelKit. Answers over HTTP arrive outside the game loop, so those tests wait with Await
 * before they check.
 */
using System.Text;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Web;

namespace Game.Tests.Features;

public class RechargeTests : PublisherTest
{
    static void Sell(string body) => PayInfoModel.instance.OnPayInfoGot(new() { body = body });

    /// <summary>From now on the player belongs to a channel, with all its addresses at one place.</summary>
    static ChannelKit BeginChannel(WebServer web)
    {
        var kit = new ChannelKit();
        ServiceProviderManager.Setup(kit);
        (Version.ClientMode, GameInfo.PAY_ROOT) = (33, web.Address);
        ServerManager.Instance.SetServerInfo(new() { serviceId = 3, name = "青溪村", payUrl = web.Address + "/pay" });
        // The blank here and the ampersand in the token below are there on purpose: unescaped,
        // they would break the query of the order request.
        ServerManager.Instance.SetLoginInfo("", "a b");
        PlayerModel.Instance.SetToken("t&1");
        return kit;
    }

    /// <summary>The lists of what a step brings don't run in step.</summary>
    void OfferSteps(string remarks, int count)
    {
        var activity = new ActivityDto
        {
            id = 1,
            logicId = ActivityDto.ActivityLogicEnum_FIRST_PAY,
            subject = "",
            summary = "",
            descs = "",
            remarks = remarks,
            activityPlayerRanks = [],
            rewardItemDto = [.. Enumerable.Range(0, count).Select(static _ => new ActivityRewardItemDto { itemId = [1], itemCount = [1, 2] })],
        };
        // Twice, because the client asks when the screen opens and again when the player's gold
        // changes.
        Server.Script("/activity/enter", Answers.Reply(() => new ActivityListDto { activities = [activity] }), times: 2);
    }

    [Fact]
    public void Packages_are_read_as_far_as_they_can_be_sold()
    {
        // Commas part the packages and colons the fields: price, gold, hot, icon, id, addition,
        // default. At least four fields are needed, so 1:2:3 is dropped, and so are the unreadable
        // price x and the addition "many". An eighth field is ignored and a leading blank does no
        // harm. The default flag is set by 1, not by the word true.
        Sell("6:60:1:a:p60:6:1:x, 30:300:0:b,1:2:3,x:60:0:c,0.5:5:0:d:p60,6:60:0:e:q:many,6:60:0:f:q:0:true");
        var packages = PayInfoModel.instance.GetPayInfoVO()!.GetBodys();
        Assert.Equal(["6 60 True a p60 6 True", "30 300 False b - 0 False", "0.5 5 False d p60 0 False", "6 60 False f q 0 False"], packages.Select(static package =>
            string.Join(' ', FormattableString.Invariant($"{package.rmb}"), package.gold, package.isHot, package.iconPath, package.commodityId ?? "-", package.goldAddition, package.isDefault)));
        // Two packages carry the id p60; the first one wins, with 60 gold and not 5.
        Assert.Equal(60, PayInfoModel.instance.GetPayItemVO("p60")!.gold);
        Sell("");
        Assert.Empty(PayInfoModel.instance.GetPayInfoVO()!.GetBodys());
    }

    [Fact]
    public void A_package_is_paid_once_and_its_gold_arrives()
    {
        Sell("6:60:0:package1,30:300:0:package2,98:300:0:package3,1:1:0:a,1:1:0:a:p:0:true,1:1:0:a,648:6480:0:package6");
        // Without the gifts gold grows by exactly what the package holds.
        Server.Module<ActivityModule>().Gifts.Clear();
        ProxyPayModule.Open(LayerManager.Layer_Module);
        Step();
        // Six cells are filled and the seventh package gets none. The big button offers 300, the
        // largest sum among the cells, not 6480.
        Assert.Equal(("60 300 300 1 1 1", "充值300元宝"), (Texts<PayItemCell>(static cell => cell.goldlbl.Text), Shown<PayController>().maxLbl.Text));
        var gold = Gold;
        var package = Layer.GetAllBelow<PayItemCell>()[1];
        Shown<PayController>().pay(package.GetData());
        // The second call comes before a step has passed and must not buy again: gold grows by
        // 300, not 600.
        Shown<PayController>().pay(package.GetData());
        Step();
        Assert.Equal((gold + 300, true), (Gold, package.selectSprite.Active));
        Tap("PayModulePrefab/Max");
        Assert.Equal(gold + 600, Gold);
    }

    [Fact]
    public void Where_nothing_can_be_sold_the_player_is_told_so()
    {
        ProxyPayModule.Open(LayerManager.Layer_Module);
        Step();
        _ = Asked;
        // Any mode but the test mode will do here; the button then sends nothing and explains
        // itself.
        Version.ClientMode = AgencyPlatform.ClientMode_test + 1;
        Tap("PayModulePrefab/Max");
        Assert.Empty(Asked);
        Assert.True(Reads("此版本暂不支持充值"));
        ProxyPayModule.Close();
        // With no pay info at all the shop and the welfare window must still open and bear a tap.
        PayInfoModel.instance.OnPayInfoGot(null);
        ProxyPayModule.OpenShop(leave: static () => Assert.Fail("The player stands outside"));
        ProxyPayWelfareMoudle.OpenPayWelfareMoudle();
        Step();
        Tap("payAmTable/payamount");
        Tap("Welfare1/prizeBtn");
        Assert.NotNull(Layer.GetBelow<PayWelfareMoudle>());
    }

    /// <summary>
    /// There are as many steps as rewards, and empty panels fill up to three. Of "100,abc,500" the
    /// unreadable part is skipped, so two rewards get 100 and 500 and one panel stays empty. A
    /// reward without a sum shows 0, and four rewards need no filling.
    /// </summary>
    [Theory]
    [InlineData("100,abc,500", 2, "100 500", 1)]
    [InlineData("6", 2, "6 0", 1)]
    [InlineData("", 1, "0", 2)]
    [InlineData("1,2,3,4", 4, "1 2 3 4", 0)]
    public void First_payments_have_three_steps_at_least(string remarks, int count, string values, int empty)
    {
        OfferSteps(remarks, count);
        ProxyPayModule.OpenFirstPay();
        Step();
        // More gold may mean more steps; none is shown twice.
        PlayerModel.Instance.UpDateWealth(new() { gold = 7 });
        Step();
        var cells = Layer.GetAllBelow<PayFirstCellController>();
        Assert.Equal((values, empty), (string.Join(' ', cells.Where(static cell => cell.payPanel.Active).Select(static cell => cell.valueLabel.Text)), cells.Count(static cell => cell.emptyPanel.Active)));
        // One item id against two counts makes no pair, so no reward is drawn.
        Assert.Empty(Layer.GetAllBelow<ActivityItemCell>());
    }

    [Fact]
    public void Steps_beyond_the_third_can_be_dragged_into_view()
    {
        OfferSteps("1,2,3,4,5", 5);
        ProxyPayModule.OpenFirstPay();
        Step();
        var list = Shown<PayFirstController>().cellGroup.Node.GetAbove<ScrollView>()!;
        var last = Layer.GetAllBelow<PayFirstCellController>()[^1].Node;
        // Measured from the middle of the view: a cell counts as seen if it lies less than 740 to
        // either side.
        bool IsSeen() => Math.Abs(list.Node.Parent!.ToLocal(last.Position).X) < 740;
        Assert.False(IsSeen());
        list.Press(true);
        list.Drag(new(-600, 0));
        list.Press(false);
        // The list may go on gliding after it is let go, so it gets time to come to rest.
        StepSeconds(3);
        Assert.True(IsSeen());
    }

    [Fact]
    public void The_steps_go_with_their_activity()
    {
        ProxyPayModule.OpenFirstPay();
        Step();
        Server.Script("/activity/enter", Answers.Reply(static () => new ActivityListDto { activities = [] }));
        // The change of gold makes the client ask again. The answer has no activity any more, so
        // the steps must vanish from the open screen.
        PlayerModel.Instance.UpDateWealth(new() { gold = 7 });
        Step();
        Assert.Equal("", Texts<PayFirstCellController>(static cell => cell.valueLabel.Text));
    }

    /// <summary>
    /// Each row gives the order reply, the kit's origin, what the kit does, the text told and what
    /// the kit was charged. The order id is trimmed, so " 77\n" becomes 77, and an empty one is
    /// still passed on. Origin 1000000 lowers the price from 6.9 to 1. A kit that throws counts as
    /// a failed payment, and an errorMsg ends the matter before the kit is called, hence null.
    /// </summary>
    public static TheoryData<string, string, Action, string, string?> Payments => new()
    {
        { """{"orderId":" 77\n"}""", "10000", ServiceProviderManager.OnPaySuccess, "充值成功", "77 p60 6.9 False" },
        { """{"orderId":""}""", "1000000", ServiceProviderManager.OnPayError, "充值失败", " p60 1 False" },
        { """{"orderId":"77"}""", "", ServiceProviderManager.OnPayCancle, "充值已取消", "77 p60 6.9 False" },
        { """{"orderId":"77"}""", "", static () => throw new DllNotFoundException(), "充值失败", "77 p60 6.9 False" },
        { """{"errorMsg":"支付维护中"}""", "", ServiceProviderManager.OnPaySuccess, "充值失败:支付维护中", null },
    };

    [Theory]
    [MemberData(nameof(Payments))]
    public void A_channel_s_kit_takes_the_payment(string order, string origin, Action pays, string outcome, string? charged)
    {
        List<string> asked = [], told = [];
        using var web = new WebServer(0);
        _ = web.Run(target =>
        {
            asked.Add(target);
            return Encoding.UTF8.GetBytes(order);
        });
        var kit = BeginChannel(web);
        (kit.Origin, kit.Pays) = (origin, pays);
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        var gold = Gold;
        ServiceProviderManager.Charge(6.9f, "p60", false);
        // The second charge comes while the first is under way and is swallowed: one order is
        // asked for and one outcome told.
        ServiceProviderManager.Charge(6.9f, "p60", false);
        Await(() => told.Count > 0);
        Step();
        // Here uid is the login id "a b", escaped, while accountId is the player's own uid.
        Assert.Equal([$"/pay/order/id?token=t%261&comefrom=steam&serviceId=3&uid=a%20b&payWay=steam&accountId={PlayerModel.Instance.GetPlayer().uid}"], asked);
        Assert.Equal([outcome], told);
        Assert.Equal(charged is null ? [] : [charged], kit.Asked);
        // The client adds no gold by itself, even on success, and whatever the outcome the waiting
        // sign is gone.
        Assert.Equal((gold, false), (Gold, RequestLoadingTip.Current.IsWaiting));
        // Neither the token nor the order reply may show up in the log.
        Assert.DoesNotContain(Lines, static line => line.Contains("t%261") || line.Contains("orderId"));
        // Holds for an empty list too; the one error allowed is that of the kit that throws.
        Assert.All(TakeErrors(), static error => Assert.Contains(nameof(DllNotFoundException), error));
    }

    [Fact]
    public void A_payment_that_never_ends_keeps_nobody_from_the_next()
    {
        using var web = new WebServer(0);
        _ = web.Run(static _ => """{"orderId":"77"}"""u8.ToArray());
        var kit = BeginChannel(web);
        // The kit never reports back. Still the waiting ends within 3.5 seconds, and the second
        // charge gets through to the kit.
        for (var payments = 1; payments < 3; payments++)
        {
            ServiceProviderManager.Charge(6, "", false);
            Await(() => kit.Asked.Count == payments);
            Assert.True(RequestLoadingTip.Current.IsWaiting);
            StepSeconds(3.5);
            Assert.False(RequestLoadingTip.Current.IsWaiting);
        }
    }

    [Fact]
    public void An_order_that_comes_after_the_logout_is_not_paid()
    {
        // Holds the order back until the player has logged out. Declared before the web server, it
        // is also disposed after it, so the handler can't meet a disposed event.
        using var isLeft = new ManualResetEventSlim();
        using var web = new WebServer(0);
        _ = web.Run(_ =>
        {
            isLeft.Wait();
            return """{"orderId":"77"}"""u8.ToArray();
        });
        var kit = BeginChannel(web);
        ServiceProviderManager.Charge(6, "", false);
        PlayerModel.Forget();
        isLeft.Set();
        // Waits for the log line that proves the reply has come in; without it, a kit not asked
        // would prove nothing.
        Await(() => Lines.Exists(static line => line.StartsWith("RequestOrderJson")));
        Step();
        Assert.Empty(kit.Asked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kit_can_have_the_text_of_an_order(bool isPrepared)
    {
        using var web = new WebServer(0);
        // The order text is fetched by a post, so the first handler has nothing to give. Where the
        // post gets no answer either, the callback must still come, with null.
        _ = web.Run(static _ => null, (path, body) => isPrepared ? WebFiles.Order(path, body) : null);
        BeginChannel(web).Origin = "10000";
        List<string?> texts = [];
        AliAppPayHttpPost.SendTest(6.9f, texts.Add);
        Await(() => texts.Count > 0);
        // The subject joins login id, server id, server name, origin and 1. The price of 6.9 goes
        // out as 6, without its fraction.
        Assert.Equal([isPrepared ? $"subject={Uri.EscapeDataString("a b_3_青溪村_10000_1")}&total_amount=6" : null], texts);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_reward_closes_its_screen(bool hasMore)
    {
        PlayerModel.Instance.setFistPayActivety(true);
        ProxyPayModule.OpenFirstPay();
        Step();
        // Scripted after the screen is open, so that the empty list answers the question that
        // follows the reward.
        if (!hasMore)
            Server.Script("/activity/enter", Answers.Reply(static () => new ActivityListDto { activities = [] }));
        _ = Asked;
        Loop.Click(Layer.GetAllBelow<PayFirstCellController>()[0].button.Node);
        Step();
        Assert.Equal("/activity/reward 1", Asked[0]);
        // The screen closes in both cases, but the mark for first payments stays as long as an
        // activity is left.
        Assert.Equal((null, hasMore), (Layer.GetBelow<PayFirstController>(), PlayerModel.Instance.IsFistPayActivety()));
    }

    [Fact]
    public void A_payment_that_arrives_late_counts_where_the_player_looks_at_his_level()
    {
        ProxyVipModule.Open(LayerManager.Layer_Module);
        Step();
        // Booked on the server, past the client, so the open window can learn of it only from what
        // the server sends.
        Server.Module<ActivityModule>().Pay(Me, 620);
        Step();
        Assert.Equal("满级", Shown<VipModuleController>().vipExpLbl.Text);
    }

    [Fact]
    public void A_sum_that_is_reached_meanwhile_can_be_claimed()
    {
        // The first sum is claimed beforehand, so the window opens on the second.
        ServiceRequestAction.requestServer(GoldWelfareService.reward(1));
        ProxyPayWelfareMoudle.OpenPayWelfareMoudle();
        Step();
        var pane = Shown<PayWelfareMoudle>();
        Assert.Equal([false, true, false, false, false, false], Layer.GetAllBelow<PayAmountBtnContro>().Select(static sum => sum.Chosen.Active));
        Layer.GetAllBelow<PayAmountBtnContro>()[2].Node.Send("OnClick");
        Step();
        Assert.Equal("充值", pane.prizeBtn.Caption!.Text);
        // Pays while the window is open. The third sum said 充值 before and must now offer its
        // reward.
        ServiceProviderManager.Charge(62, "", false);
        Step();
        Layer.GetAllBelow<PayAmountBtnContro>()[2].Node.Send("OnClick");
        Step();
        Assert.Equal("领取奖励", pane.prizeBtn.Caption!.Text);
        _ = Asked;
        // An answer from before the claim comes first.
        PayWelfareModel.Instance.Update();
        Tap("Welfare1/prizeBtn");
        // The refresh goes out before the claim. Its older answer must not turn the button back
        // from 已领取 to claimable.
        Assert.Equal(["/goldWelfare/welfare", "/goldWelfare/reward 3"], Asked);
        Assert.Equal(("已领取", false, true), (pane.prizeBtn.Caption!.Text, pane.prizeBtn.IsUsable, Layer.GetAllBelow<PayAmountBtnContro>()[2].paySp.Active));
    }
}
