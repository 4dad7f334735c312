/*
 * Plays the escort feature from choosing goods to delivery, lateness and robbery, against a
 * practice server in the same process. Window tests go through Open, which scripts the server's
 * first answer, shows the window and drops the opening request. After that Asked holds only what
 * the test itself caused, and reading it empties it. The delivery and lateness tests leave the
 * answers to the server's own modules and look at the player's models and mailbox.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class EscortTests : PetScreenTest
{
    const int Cape = 24108, Permit = 24111;

    EscortInfoController Window => Layer.GetBelow<EscortInfoController>()!;

    [Theory]
    [InlineData(4, 0, "25%")]
    [InlineData(4, 5, "25%+[00FF00]5%[-]")]
    [InlineData(5, 5, "没有下级货物")]
    public void Goods_tell_what_they_pay(int load, int extra, string chance)
    {
        // One point short of the 5 that an escort costs, which is why the cost is expected in red.
        PlayerModel.Instance.GetWealth().point = 4;
        Open(load, extra);
        Assert.Equal((chance, "[ff4b4b]5体力"), (Window.probabilityLbl.Text, Window.pointLbl.Text));
        // For load 4 at grade 20 this would be 40 + 8000 = 8040.
        Assert.Equal($"{load * 10 + load * 100 * PlayerModel.Instance.GetPlayerGrade()}", Window.moneyLbl.Text);
        Assert.Equal("在每天12:00 - 12:30和19:00 - 19:30问途,奖励有加成", Window.AdditionTime.Text);
        // Loads count from 1 and the list from 0, so the highlight for load 4 hangs on entry 3.
        Assert.Same(Window.materialList[load - 1], Window.effectPrefab.Parent);
    }

    [Fact]
    public void Better_goods_cost_a_permit_or_gold()
    {
        Open(1);
        // With neither a permit nor the gold box ticked, the window refuses by itself and sends
        // nothing.
        Tap("Refresh");
        Assert.True(Reads("需要一个易货文书"));
        Assert.Empty(Asked);
        Assert.Equal("易货文书", Window.refreshLbl.Text);
        Tap("GoldCheckbox");
        Assert.Equal("10元宝", Window.refreshLbl.Text);
        // Staying at load 1 counts as a failed refresh and only raises the chance. The next script
        // answers with load 5, the top, so the third tap is refused on the spot and just two
        // requests are recorded.
        Server.Script("/escort/refershTools", Answers.Reply(static () => new EscortDto { toolIds = 1, failAddRate = 10, lastEscortTimes = 1 }));
        Tap("Refresh");
        Assert.True(Reads("刷新失败，下级货物几率增加"));
        Server.Script("/escort/refershTools", Answers.Reply(static () => new EscortDto { toolIds = 5, lastEscortTimes = 1 }));
        Tap("Refresh");
        Assert.Equal("明珠", Window.goodLbl.Text);
        Tap("Refresh");
        Assert.True(Reads("问途已经是最高级了"));
        Assert.Equal(["/escort/refershTools", "/escort/refershTools"], Asked);
    }

    [Fact]
    public void Nobody_is_shown_goods_that_he_may_not_bring()
    {
        // One grade below the 15 that the message names.
        PlayerModel.Instance.GetPlayer().grade = 14;
        Open(1);
        Assert.True(Reads("15级才能问途"));
        Assert.Null(Layer.GetBelow<EscortInfoController>());
    }

    /// <summary>The box says what the player will get, whatever he has tried.</summary>
    [Fact]
    public void An_insurance_is_only_sent_when_it_can_be_paid()
    {
        Open(1);
        Tap("BuyBtnCheckbox");
        Assert.True(Reads("抱歉,您没有 护镖令, 无法购买保险"));
        Assert.False(Window.BuyBtnCheckbox.IsTicked);
        // Paying with gold lifts the refusal but puts a question in between: cancelling leaves the
        // box unticked, and only confirming ticks it.
        Tap("GoldCheckbox");
        Tap("BuyBtnCheckbox");
        Tap("WindowPrefab/Cancel");
        Assert.False(Window.BuyBtnCheckbox.IsTicked);
        Tap("BuyBtnCheckbox");
        Confirm();
        Assert.True(Window.BuyBtnCheckbox.IsTicked);
        Server.Script("/escort/startEscort", Answers.Error("商会今日歇业"));
        Tap("Begin");
        Assert.True(Reads("商会今日歇业"));
        // The True is the insurance flag, so the ticked box did reach the server.
        Assert.Equal(["/escort/startEscort True"], Asked);
    }

    [Fact]
    public void Goods_are_brought_to_the_one_who_waits_for_them()
    {
        var me = Server.Player(Collector.Account);
        // One of each is enough for the refresh and the insurance, and both counts must be 0 once
        // the escort has begun.
        Server.Module<BackpackModule>().Give(me, [new() { itemId = Cape, itemCount = 1 }, new() { itemId = Permit, itemCount = 1 }], Trace.Use);
        ProxyEscortModule.Open();
        Step();
        Tap("Refresh");
        Tap("BuyBtnCheckbox");
        Tap("Begin");
        Assert.Null(Layer.GetBelow<EscortInfoController>());
        Assert.Equal((0, 0), (PacketModel.Instance.getPropNumByID(Cape), PacketModel.Instance.getPropNumByID(Permit)));
        Assert.True(ProxyEscortModule.JudgePlayerHasEscortBuff() && PlayerModel.Instance.InEscort);
        ProxyChallengeModule.Open();
        Assert.True(Reads("问途期间，不宜分心"));

        // The first try comes while the player is in another scene and is turned down. Moving his
        // server record to the receiver's scene makes the same call pay out.
        PlayerBuffControl.DoWhenEscortFinish();
        Step();
        Assert.True(Reads("收货的人不在这里"));
        me.Record.sceneId = ProxyEscortModule.GetEscortNpc()!.sceneId;
        var silver = PlayerModel.Instance.GetWealth().silver;
        PlayerBuffControl.DoWhenEscortFinish();
        Step();
        Assert.True(PlayerModel.Instance.GetWealth().silver > silver);
        Assert.True(Reads("获得角色经验"));
        Assert.False(PlayerModel.Instance.InEscort);
    }

    [Fact]
    public void Who_is_late_gets_half_of_what_was_insured()
    {
        var me = Server.Player(Collector.Account);
        ServiceRequestAction.requestServer(EscortService.startEscort(true));
        Step();
        Assert.True(PlayerModel.Instance.InEscort);
        // Ten rounds of 61 seconds make 610, just past ten minutes, and by then the escort must
        // have ended by itself.
        for (var minute = 0; minute < 10; minute++)
            Step(61 * GameLoop.FramesPerSecond);
        Assert.False(PlayerModel.Instance.InEscort);
        Assert.Equal("问途保险赔付", MailModule.Box(me)[^1].subject);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_friend_is_not_robbed_by_a_slip_of_the_hand(bool isFriend)
    {
        var victim = new SimpleQVPlayerDto { id = "7", nickname = "谢砚", escortId = 1 };
        // The friend has the same id as the victim, and that match is what brings up the question.
        // A stranger is robbed at once, with the same single request.
        PlayerModel.Instance.Friends = new() { friendRelations = isFriend ? [new() { player = new() { id = "7", nickname = "谢砚" } }] : [] };
        var (model, view) = (new WorldModel(), new WorldView { heroPlayer = new SceneObject("hero") });
        model.UpdateSceneDto(new SceneDto { id = 1, sceneMap = new() { sceneType = SceneMap.SceneType_Escort }, playerDtos = [victim] });
        view.GetCurrentPlayersObjDic()[victim.id] = new SceneObject("victim");
        WorldManager.Instance.Put(model, view);
        _ = Asked;
        ProxyEscortModule.RoleEscort(victim);
        Step();
        if (isFriend)
        {
            Assert.Empty(Asked);
            Assert.True(Reads("谢砚是您的好友，确定要盗取好友的货物吗？"));
            Confirm();
        }
        Assert.Equal(["/escort/rob 7"], Asked);
    }

    void Open(int load, int extra = 0)
    {
        // The script must be in place before the window opens, since opening asks for this dto and
        // fills the labels from it.
        Server.Script("/escort/getEscortDto", Answers.Reply(() => new EscortDto { toolIds = load, failAddRate = extra, lastEscortTimes = 1 }));
        ProxyEscortModule.Open();
        Step();
        _ = Asked;
    }
}
