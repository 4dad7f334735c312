using System.Text;
using System.Text.Json.Nodes;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Web;

namespace Game.Tests.Features;

public class RechargeTests : PublisherTest
{
    static void Sell(string body) => PayInfoModel.instance.OnPayInfoGot(new() { body = body });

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
        Server.Script("/activity/enter", Answers.Reply(() => new ActivityListDto { activities = [activity] }), times: 2);
    }

    [Fact]
    public void Packages_are_read_as_far_as_they_can_be_sold()
    {
        Sell("6:60:1:a:p60:6:1:x, 30:300:0:b,1:2:3,x:60:0:c,0.5:5:0:d:p60,6:60:0:e:q:many,6:60:0:f:q:0:true");
        var packages = PayInfoModel.instance.GetPayInfoVO()!.GetBodys();
        Assert.Equal(["6 60 True a p60 6 True", "30 300 False b - 0 False", "0.5 5 False d p60 0 False", "6 60 False f q 0 False"], packages.Select(static package =>
            string.Join(' ', FormattableString.Invariant($"{package.rmb}"), package.gold, package.isHot, package.iconPath, package.commodityId ?? "-", package.goldAddition, package.isDefault)));
        Assert.Equal(60, PayInfoModel.instance.GetPayItemVO("p60")!.gold);
        Sell("");
        Assert.Empty(PayInfoModel.instance.GetPayInfoVO()!.GetBodys());
    }

    [Fact]
    public void A_package_is_paid_once_and_its_gold_arrives()
    {
        Sell("6:60:0:package1,30:300:0:package2,98:300:0:package3,1:1:0:a,1:1:0:a:p:0:true,1:1:0:a,648:6480:0:package6");
        Server.Module<ActivityModule>().Gifts.Clear();
        ProxyPayModule.Open(LayerManager.Layer_Module);
        Step();
        Assert.Equal(("60 300 300 1 1 1", "充值300元宝"), (Texts<PayItemCell>(static cell => cell.goldlbl.Text), Shown<PayController>().maxLbl.Text));
        var gold = Gold;
        var package = Layer.GetAllBelow<PayItemCell>()[1];
        Shown<PayController>().pay(package.GetData());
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
        Version.ClientMode = AgencyPlatform.ClientMode_test + 1;
        Tap("PayModulePrefab/Max");
        Assert.Empty(Asked);
        Assert.True(Reads("此版本暂不支持充值"));
        ProxyPayModule.Close();
        PayInfoModel.instance.OnPayInfoGot(null);
        ProxyPayModule.OpenShop(leave: static () => Assert.Fail("The player stands outside"));
        ProxyPayWelfareMoudle.OpenPayWelfareMoudle();
        Step();
        Tap("payAmTable/payamount");
        Tap("Welfare1/prizeBtn");
        Assert.NotNull(Layer.GetBelow<PayWelfareMoudle>());
    }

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
        bool IsSeen() => Math.Abs(list.Node.Parent!.ToLocal(last.Position).X) < 740;
        Assert.False(IsSeen());
        list.Press(true);
        list.Drag(new(-600, 0));
        list.Press(false);
        StepSeconds(3);
        Assert.True(IsSeen());
    }

    [Fact]
    public void The_steps_go_with_their_activity()
    {
        ProxyPayModule.OpenFirstPay();
        Step();
        Server.Script("/activity/enter", Answers.Reply(static () => new ActivityListDto { activities = [] }));
        PlayerModel.Instance.UpDateWealth(new() { gold = 7 });
        Step();
        Assert.Equal("", Texts<PayFirstCellController>(static cell => cell.valueLabel.Text));
    }

    [Theory]
    [InlineData("""{"orderId":" 77\n"}""", true, "此版本暂不支持充值")]
    [InlineData("""{"orderId":"77"}""", false, "充值失败:网络请求失败")]
    [InlineData("""{"errorMsg":"支付维护中"}""", true, "充值失败:支付维护中")]
    public void A_channel_s_payment_gets_as_far_as_the_web_does(string number, bool isPrepared, string reason)
    {
        List<string> asked = [];
        using var web = new WebServer(0);
        _ = web.Run(
            target =>
            {
                asked.Add(target);
                return Encoding.UTF8.GetBytes(number);
            },
            (path, body) =>
            {
                asked.Add($"{JsonNode.Parse(body)!["subject"]} {JsonNode.Parse(body)!["totalAmount"]}");
                return isPrepared ? WebFiles.Order(path, body) : null;
            });
        (Version.ClientMode, GameInfo.PAY_ROOT) = (AgencyPlatform.ClientMode_test + 1, web.Address);
        ServerManager.Instance.SetServerInfo(new() { serviceId = 3, name = "青溪村", payUrl = web.Address + "/pay" });
        ServerManager.Instance.SetLoginInfo("", "a b");
        PlayerModel.Instance.SetToken("t&1");
        var gold = Gold;
        ServiceProviderManager.Charge(6.9f, "", false);
        ServiceProviderManager.Charge(6.9f, "", false);
        for (var tries = 0; tries < 3000 && !Reads(reason); tries++)
        {
            Thread.Sleep(1);
            Step(1);
        }
        Assert.True(Reads(reason));
        Assert.Equal($"/pay/order/id?token=t%261&comefrom=9game&serviceId=3&uid=a%20b&payWay=9game&accountId={PlayerModel.Instance.GetPlayer().uid}", asked[0]);
        Assert.Equal(number.Contains("77") ? ["a b_3_青溪村__1 6"] : [], asked.Skip(1));
        Assert.Equal((gold, false), (Gold, RequestLoadingTip.Current.IsWaiting));
        Assert.DoesNotContain(Lines, static line => line.Contains("t%261"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_reward_closes_its_screen(bool hasMore)
    {
        PlayerModel.Instance.setFistPayActivety(true);
        ProxyPayModule.OpenFirstPay();
        Step();
        if (!hasMore)
            Server.Script("/activity/enter", Answers.Reply(static () => new ActivityListDto { activities = [] }));
        _ = Asked;
        Loop.Click(Layer.GetAllBelow<PayFirstCellController>()[0].button.Node);
        Step();
        Assert.Equal("/activity/reward 1", Asked[0]);
        Assert.Equal((null, hasMore), (Layer.GetBelow<PayFirstController>(), PlayerModel.Instance.IsFistPayActivety()));
    }

    [Fact]
    public void A_sum_that_is_reached_meanwhile_can_be_claimed()
    {
        ProxyPayWelfareMoudle.OpenPayWelfareMoudle();
        Step();
        var pane = Shown<PayWelfareMoudle>();
        Layer.GetAllBelow<PayAmountBtnContro>()[2].Node.Send("OnClick");
        Step();
        Assert.Equal("充值", pane.prizeBtn.Caption!.Text);
        ServiceProviderManager.Charge(62, "", false);
        Step();
        Layer.GetAllBelow<PayAmountBtnContro>()[2].Node.Send("OnClick");
        Step();
        Assert.Equal("领取奖励", pane.prizeBtn.Caption!.Text);
        _ = Asked;
        // An answer from before the claim comes first.
        PayWelfareModel.Instance.Update();
        Tap("Welfare1/prizeBtn");
        Assert.Equal(["/goldWelfare/welfare", "/goldWelfare/reward 3"], Asked);
        Assert.Equal(("已领取", false, true), (pane.prizeBtn.Caption!.Text, pane.prizeBtn.IsUsable, Layer.GetAllBelow<PayAmountBtnContro>()[2].paySp.Active));
    }
}
