/*
 * Tests the activities window with its tabs and panes, and the smaller windows for charm,
 * presents, gift codes and event tips. Run scripts the next list of activities, Open ties a kind
 * to the prefab of its pane and opens the window, and Window and Pane find what is on show. Tests
 * that call neither Run nor Open use the activities that the practice server has by itself. Claims
 * go to /activity/reward and are followed by another /activity/enter, so a scripted list has to be
 * given again where a test claims or refreshes.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using PracticeServer;
using PracticeServer.Web;
using static com.zevazozadu.qv.modules.receive.dto.ActivityDto;

namespace Game.Tests.Features;

public class OperatingActivityTests : PublisherTest
{
    OperationsController Window => Layer.GetBelow<OperationsController>()!;

    /// <summary>
    /// Null while no pane is shown, which some tests expect; Window, in contrast, counts on being
    /// there.
    /// </summary>
    BaseActivitesTabContentView? Pane => Window.contentLocator.GetBelow<BaseActivitesTabContentView>();

    void Choose(int kind) => Tap("TabButton_" + kind);

    /// <summary>
    /// Each step becomes one reward with its place and state, holding a single item. The id is 9
    /// for all, so a test that must tell activities of one kind apart sets its own.
    /// </summary>
    static ActivityDto Activity(int kind, params (int Place, int State)[] steps) => new()
    {
        id = 9,
        logicId = kind,
        subject = "",
        summary = "",
        descs = "",
        remarks = "",
        rewardItemDto = [.. steps.Select(static step => new ActivityRewardItemDto { rank = step.Place, receiveState = step.State, itemId = [20036], itemCount = [1] })],
        activityPlayerRanks = [],
    };

    /// <summary>
    /// Has to come before the request it answers. Without arguments the list is empty, which takes
    /// all tabs away.
    /// </summary>
    void Run(params List<ActivityDto> activities) =>
        Server.Script("/activity/enter", Answers.Reply(() => new ActivityListDto { activities = activities }));

    void Open(int kind, string prefabPath)
    {
        // The labels link a kind to the prefab of its pane, so they must be in place before the
        // window opens.
        ShowLabels(new() { ["list"] = new JsonArray(new JsonObject { ["activityTypeId"] = kind, ["prefabPath"] = prefabPath }) });
        ProxyOperatingActivitiesModule.Open();
        Step();
    }

    [Fact]
    public void Each_kind_that_runs_has_a_tab_with_its_pane()
    {
        ProxyOperatingActivitiesModule.Open();
        Step();
        Assert.Equal("登录有礼 冲级大礼 冲级榜 魅力之星 今日好礼 单笔充值 累计充值 累计消费", Texts<UITabButton>(static tab => tab.Label.Text));
        Assert.IsType<ActivityDailyLoginController>(Pane);
        // IsType wants the exact class, so a pane that merely derives from the expected one fails
        // as well.
        foreach (var (kind, pane) in new (int, Type)[]
        {
            (ActivityLogicEnum_PLAYER_UPGRADE, typeof(ActivityPlayergGradeController)), (ActivityLogicEnum_PLAYER_GRADE_RANK, typeof(ActivityController)),
            (ActivityLogicEnum_DONATE_FLOWER, typeof(CharmActivityController)), (ActivityLogicEnum_DAILY_COMSUME, typeof(FirstPayController)),
            (ActivityLogicEnum_SINGLE_PAY, typeof(SinglePayController)), (ActivityLogicEnum_MULTI_PAY, typeof(AddUpPayController)),
            (ActivityLogicEnum_MULIT_COMSUME, typeof(ActivityExController)),
        })
        {
            Choose(kind);
            Assert.IsType(pane, Pane);
        }
        Tap("Frame/CloseButton");
        // The marks belong to the player and must outlast the closed window.
        Assert.Equal((true, true), (PlayerModel.Instance.HasActivety(), PlayerModel.Instance.HasActivetyReward()));
    }

    [Fact]
    public void A_day_is_claimed_once_and_a_refusal_changes_nothing()
    {
        ProxyOperatingActivitiesModule.Open();
        Step();
        // The rows are named from 0, so Reward_day2 is the third, the only one that can be
        // claimed.
        const string states = "已领取 已领取 领取奖励 未达成";
        string States() => string.Join(' ', Layer.GetAllBelow<ActivityDailyLoginRewardCell>().Take(4).Select(static row => row.rewardButton.Caption!.Text));
        // Refuses one claim; the captions must stay as they were and the row must remain open to
        // another try.
        Server.Script("/activity/reward", Answers.Error("背包已满"));
        Tap("Reward_day2/rewardButton");
        Assert.Equal((states, true), (States(), Reads("背包已满")));
        var silver = PlayerModel.Instance.GetWealth().silver;
        _ = Asked;
        Tap("Reward_day2/rewardButton");
        Tap("Reward_day2/rewardButton");
        // Two taps, one claim: after the first the row is claimed and the list is read again. The
        // 5000 silver below must therefore arrive only once.
        Assert.Equal(["/activity/reward 101", "/activity/enter"], Asked);
        Assert.Equal(("已领取 已领取 已领取 未达成", silver + 5000), (States(), PlayerModel.Instance.GetWealth().silver));
    }

    [Theory]
    [InlineData(ActivityLogicEnum_LOGIN_GAME, "ActivityDailyLoginController", true)]
    [InlineData(ActivityLogicEnum_PLAYER_UPGRADE, "ActivityPlayergGradeController", false)]
    [InlineData(ActivityLogicEnum_SINGLE_PAY, "SinglePayController", false)]
    [InlineData(ActivityLogicEnum_MULIT_COMSUME, "ActivityController", false)]
    public void A_long_list_begins_with_the_first_reward_that_waits(int kind, string pane, bool isOneActivity)
    {
        // Gives 1 to 11 as received, 12 as waiting and 13 to 20 as not yet reached, so the waiting
        // one lies well down the list.
        var steps = Enumerable.Range(1, 20).Select(static i => (i, i.CompareTo(12) switch
        {
            < 0 => ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED,
            0 => ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE,
            _ => ActivityRewardItemDto.ActivityRewardStateEnum_NULL,
        })).ToArray();
        // The login kind holds all 20 steps in one activity, while the other kinds here have one
        // activity for each step.
        Run(isOneActivity ? [Activity(kind, steps)] : [.. steps.Select(step => Activity(kind, step))]);
        Open(kind, pane);
        var list = Pane!.Node.GetBelow<ScrollView>()!;
        // Single also proves that no other row can be claimed. The row must be in view without any
        // scrolling by the test.
        Assert.True(list.Panel.Shows(list.Node.GetAllBelow<Button>().Single(static button => button.IsUsable).Node.Position));
        // Where the player has turned it, it stays.
        list.Reset();
        // Row 12 still lies further down, but a refresh must not pull the list there once the
        // player has moved it.
        ProxyOperatingActivitiesModule.RefreshActivities();
        Step();
        Assert.Equal(0, list.Amount.Y);
    }

    [Fact]
    public void The_first_tab_with_something_to_claim_calls_and_is_open_and_takes_its_pane_along_when_it_goes()
    {
        Run(
            Activity(ActivityLogicEnum_LOGIN_GAME, (1, ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED)),
            Activity(ActivityLogicEnum_PLAYER_UPGRADE, (1, ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED), (2, ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE)));
        ProxyOperatingActivitiesModule.Open();
        Step();
        // The first tab has nothing left to claim, so it gets no mark and the second one is open.
        Assert.Equal([(false, false), (true, true)], Layer.GetAllBelow<UITabButton>().Select(static tab => (tab.TipMark.Node.Active, tab.IsSelected)));
        Run();
        ProxyOperatingActivitiesModule.RefreshActivities();
        Step();
        // The pane must go with its tab, or it would stay behind in an empty window.
        Assert.Equal((0, null), (Layer.GetAllBelow<UITabButton>().Count, Pane));
    }

    [Fact]
    public void Pages_open_at_the_first_sum_that_is_left_and_go_on_after_a_claim()
    {
        ProxyOperatingActivitiesModule.Open();
        Step();
        Choose(ActivityLogicEnum_MULTI_PAY);
        Assert.Equal(("累计充值300元宝", "领取奖励"), (Shown<AddUpPayController>().subjectlbl.Text, Shown<AddUpPayController>().btn.Caption!.Text));
        Tap("AddUpPayController/btn");
        // This second tap must be lost. The page has gone on to 980, where the same button leads
        // to the recharge window, as the last tap of this test shows.
        Tap("AddUpPayController/btn");
        Assert.Equal(("累计充值980元宝", "充值"), (Shown<AddUpPayController>().subjectlbl.Text, Shown<AddUpPayController>().btn.Caption!.Text));
        Assert.Contains("百宝匣[-] x 2\n", Shown<AddUpPayController>().itemInfolbl.Text);
        Tap("Pages/Back");
        Assert.Equal(("已经领取", false), (Shown<AddUpPayController>().btn.Caption!.Text, Shown<AddUpPayController>().btn.IsUsable));
        Tap("Pages/On");
        Tap("AddUpPayController/btn");
        // The recharge window takes the place of this one, which returns when the other is closed.
        Assert.Null(Layer.GetBelow<OperationsController>());
        Assert.NotNull(SceneObject.FindAny<Game.Features.Recharge.PayController>());
        Tap("PayModulePrefab/Frame/CloseButton");
        Step();
        Assert.NotNull(Layer.GetBelow<OperationsController>());
    }

    /// <summary>At midnight some begin and others end.</summary>
    [Fact]
    public void The_page_that_the_player_reads_stays_when_others_come_and_go()
    {
        var sums = Enumerable.Range(1, 4).Select(static id =>
        {
            // Own ids and subjects, because Activity would give all four the id 9 and the pages
            // could not be told apart.
            var sum = Activity(ActivityLogicEnum_MULTI_PAY, (0, ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE));
            (sum.id, sum.subject) = (id, $"{id}");
            return sum;
        }).ToArray();
        Run([.. sums[..3]]);
        Open(ActivityLogicEnum_MULTI_PAY, "AddUpPayController");
        Tap("Pages/On");
        Assert.Equal("2", Shown<AddUpPayController>().subjectlbl.Text);
        // Sums 1 and 3 end and 4 begins. Sum 2 moves from the second page to the first, so the
        // window must follow the activity and not the number of its page.
        Run(sums[1], sums[3]);
        Server.Push(new ActivityUIShowNotify { logicId = ActivityLogicEnum_MULTI_PAY });
        StepSeconds(1.1);
        var pane = Shown<AddUpPayController>();
        Assert.Equal(("2", 2), (pane.subjectlbl.Text, pane.mPageGroup.GetPageCount()));
        // The one that is left lies before the last.
        Tap("Pages/On");
        Server.Script("/activity/reward", Answers.Reply(static () => new SuccessResponse()));
        // The claim reads the list again, so it needs its own reply.
        Run(sums[1], sums[3]);
        Tap("AddUpPayController/btn");
        Assert.Equal("2", pane.subjectlbl.Text);
    }

    [Fact]
    public void Places_name_their_players()
    {
        var ranking = Activity(ActivityLogicEnum_PLAYER_GRADE_RANK, (1, 0), (2, 0), (3, 0));
        // Nobody holds place 2, which is listed without a name, and two players share place 3,
        // which gets a row for each: three places make four rows.
        ranking.activityPlayerRanks = [Place(1, "林知秋"), Place(3, "谢砚"), Place(3, "陆寻")];
        Run(ranking);
        Open(ActivityLogicEnum_PLAYER_GRADE_RANK, "ActivityController");
        Assert.Equal("第1名\n林知秋 第2名 第3名\n谢砚 第3名\n陆寻", Texts<RewardCell>(static row => row.topTipsLbl.Text));

        static ActivityPlayerRankDto Place(int rank, string name) => new() { rank = rank, player = new() { id = name, nickname = name } };
    }

    /// <summary>
    /// The last state that isn't 0 decides: 2, 1, 0 gives 1, which can be claimed, and 1, 2 gives
    /// 2, which is claimed already. Zeros alone mean that the condition isn't met.
    /// </summary>
    [Theory]
    [InlineData("领取奖励", true, 2, 1, 0)]
    [InlineData("已领取", false, 1, 2)]
    [InlineData("未满足", false, 0, 0)]
    public void The_last_place_that_says_something_decides_about_charm(string caption, bool isUsable, params int[] states)
    {
        Run(Activity(ActivityLogicEnum_DONATE_FLOWER, [.. states.Select(static (state, i) => (i + 1, state))]));
        Open(ActivityLogicEnum_DONATE_FLOWER, "CharmActivityController");
        Assert.Equal((caption, isUsable), (Shown<CharmActivityController>().rewardBtn.Caption!.Text, Shown<CharmActivityController>().rewardBtn.IsUsable));
    }

    /// <summary>
    /// The path is data from the web, so it can name anything: one row climbs out of the folder and
    /// one is absolute. None may bring up a pane, and the window must still close.
    /// </summary>
    [Theory]
    [InlineData("../ItemCell/RewardCell")]
    [InlineData("/etc/passwd")]
    [InlineData("Unknown")]
    [InlineData("")]
    public void A_pane_that_is_not_there_leaves_the_window_usable(string path)
    {
        Run(Activity(ActivityLogicEnum_PVE_GAME));
        Open(ActivityLogicEnum_PVE_GAME, path);
        Assert.Null(Pane);
        Tap("Frame/CloseButton");
        Assert.Null(Layer.GetBelow<OperationsController>());
    }

    [Fact]
    public void Web_files_are_read_as_far_as_they_make_sense()
    {
        static List<ActivityLogicTypeVO>? Read(string json) =>
            JsonActivityLogicTypeVOListParser.DeserializeJson_ActivityLogicTypeVOList(JsonNode.Parse(json)!.AsObject()).list;
        // A missing list stays null, while a list of the wrong type becomes empty.
        Assert.Null(Read("{}"));
        Assert.Empty(Read("""{"list":5}""")!);
        // Only the object survives out of three elements. Its id 4294967298 is 2^32 + 2 and keeps
        // its low 32 bits, 2. The number given as subject and the missing summary both become
        // empty text.
        var kind = Assert.Single(Read("""{"list":[7,{"activityTypeId":4294967298,"lable":"首充","subject":3},null]}""")!);
        Assert.Equal((2, "首充", "", ""), (kind.activityTypeId, kind.lable, kind.subject, kind.summary));
        // A word where a number belongs is not skipped but throws.
        Assert.Throws<JsonException>(() => Read("""{"list":[{"id":"x"}]}"""));
    }

    [Fact]
    public void The_ranking_shows_as_many_places_as_bring_a_reward()
    {
        // Place 2 is the player himself, which is why the second row has no button to add a
        // friend.
        Server.Script("/friend/charmList", Answers.Reply(() => new DataList
        {
            items = [.. Enumerable.Range(1, 45).Select(i => new ShortQVPlayerDto { id = i == 2 ? Me.Id : "x" + i, nickname = "客" + i, charm = 100 - i })],
        }), times: 3);
        // Up to 50 places are wanted but only 45 players come. At 20 a page that makes three
        // pages, the last with 41 to 45.
        ProxyCharmModule.Open(50);
        Step();
        Assert.Equal(("1/3", 20), (Shown<CharmRankController>().pageLbl.Text, Layer.GetAllBelow<CharmRankCell>(withInactive: false).Count));
        Assert.Equal([true, false, true], Layer.GetAllBelow<CharmRankCell>().Take(3).Select(static row => row.AddFriendBtn.Active));
        // The row on show must take the new name without asking for the list again.
        PlayerModel.Instance.UpdatePlayerName("x1", "贵客");
        Assert.StartsWith("贵客 客2 ", Texts<CharmRankCell>(static row => row.NameLabel.Text));
        Tap("CharmRankModulePrefab/On");
        Tap("CharmRankModulePrefab/On");
        // One tap more than there are pages; it must stay on the last.
        Tap("CharmRankModulePrefab/On");
        Assert.Equal(("3/3", "41 42 43 44 45"), (Shown<CharmRankController>().pageLbl.Text, Texts<CharmRankCell>(static row => row.RankLabel.Text)));
        ProxyCharmModule.Close();
        ProxyCharmModule.Open(0);
        Step();
        // No places still count as one page, so the label reads 1/1.
        Assert.Equal(("1/1", ""), (Shown<CharmRankController>().pageLbl.Text, Texts<CharmRankCell>(static row => row.RankLabel.Text)));
        Tap("CharmRankModulePrefab/Reward");
        Assert.IsType<CharmActivityController>(Pane);
        Tap("CharmActivityController/Rank");
        Tap("CharmRankModulePrefab/Reward");
        // Going back and forth between the ranking and the activities must not pile up panes or
        // tabs.
        Assert.Equal((1, 8), (Window.contentLocator.GetAllBelow<BaseActivitesTabContentView>().Count, Layer.GetAllBelow<UITabButton>().Count));
    }

    [Fact]
    public void Flowers_that_are_missing_are_paid_with_gold_if_the_player_says_so()
    {
        var friend = Server.Player("林知秋");
        // Opens the present window afresh for each gift and drops earlier requests, so that Asked
        // holds just what Ok sends.
        void Give(bool withGold, string amount)
        {
            ProxyFriendInfoModuel.OpenPresent(new() { player = new() { id = friend.Id, nickname = "林知秋" } });
            Step();
            Tap("Amounts/" + amount);
            // What is chosen stays so.
            Tap("Amounts/" + amount);
            if (withGold)
                Tap("PresentModulePrefab/goldCheckbox");
            _ = Asked;
            Tap("PresentModulePrefab/Ok");
        }
        var gold = Gold;
        Give(withGold: false, "99");
        Assert.Equal([$"/friend/donate {friend.Id} 99 False"], Asked);
        Assert.Equal((99, gold), (friend.Record.charm, Gold));
        Give(withGold: false, "99");
        // The stock no longer covers 99 flowers and gold isn't allowed, so the client refuses by
        // itself and sends nothing.
        Assert.Empty(Asked);
        Assert.True(Reads("物品不足,不能赠送"));
        Assert.Null(Layer.GetBelow<PresentController>());
        Give(withGold: true, "99");
        // The first gift left 21 flowers. The other 99 - 21 = 78 are bought at 2 gold each, 156 in
        // all.
        Assert.Equal((198, gold - 2 * (99 - 21)), (friend.Record.charm, Gold));
    }

    [Fact]
    public void A_gift_code_works_once()
    {
        // The order matters: the second code is used up by the time the third is tried. The third
        // differs only in its capitals, so case makes no difference.
        foreach (var (code, answer) in new[] { ("", "礼包码不正确"), ("qingxi888", "领取礼品成功"), ("QINGXI888", "这个礼包码已经用过了") })
        {
            ProxyAuthcodeModule.Open();
            Shown<AuthcodeWinController>().strAuthcode.Value = code;
            Step();
            _ = Asked;
            Tap("AuthcodeWin/Ok");
            // Even an empty code goes to the server, which gives the answer.
            Assert.Equal(["/authcode/gain " + code], Asked);
            Assert.True(Reads(answer), answer);
            Assert.Null(Layer.GetBelow<AuthcodeWinController>());
        }
        ProxyAuthcodeModule.Open();
        // The space at the end must not reach the server, and Enter must do the same as the Ok
        // button.
        Shown<AuthcodeWinController>().strAuthcode.Value = "QINGXI999 ";
        Step();
        _ = Asked;
        Loop.Input.Queue(new InputEvent(InputKind.KeyDown, Code: (int)Key.Enter));
        Step();
        Assert.Equal(["/authcode/gain QINGXI999"], Asked);
    }

    /// <summary>
    /// This server is 12. Names are split at the comma and compared whole: a space before 12 spoils
    /// the match, and 1 does not match 12. An empty text or ALL stands for every server.
    /// </summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("ALL", true)]
    [InlineData("3,12", true)]
    [InlineData("3, 12", false)]
    [InlineData("1", false)]
    public void Events_are_advertised_where_they_take_place(string servers, bool isShown)
    {
        ServerManager.Instance.SetServerInfo(new() { serviceId = 12 });
        ActivityTipsModel.instance.SetActivityTipsList(new() { list = [new() { servers = servers, contentTitle = "灯会" }] });
        Assert.True(HudNews.Current.HasActivityTips);
        ProxyOperatingActivitiesModule.OpenActivityTips();
        Step();
        Assert.Equal(isShown ? "灯会" : "", Texts<ActivityTipsItem>(static item => item._itemLbl.Text));
    }

    [Fact]
    public void Only_pictures_are_kept_on_the_disk()
    {
        var picture = new WebFiles(Server, "http://localhost", 0).Get("/promotion_image/flowers_icon.jpg")!;
        var asked = 0;
        using var web = new WebServer(0);
        _ = web.Run(target =>
        {
            // The count is raised by the web server's handler and read by the test, perhaps on
            // different threads, hence Interlocked here and Volatile below.
            Interlocked.Increment(ref asked);
            return target.Contains("broken") ? [1, 2, 3] : picture;
        });
        // Sends the downloads to the server above, where they are counted.
        GameInfo.CHANNEL_ROOT = web.Address;
        var shown = new List<string>();
        // The numbers are the requests so far. The second a.jpg comes from the disk and adds none.
        // The broken file and the name that leaves the folder are asked for each time, as neither
        // is kept.
        foreach (var (name, requests) in new[] { ("a.jpg", 1), ("a.jpg", 1), ("broken.jpg", 2), ("broken.jpg", 3), ("../a.jpg", 4), ("../a.jpg", 5) })
        {
            ActivityTipsModel.ReadActivityTexture(name, _ => shown.Add(name));
            // A picture has to be shown, and the broken file, the only name with b, must not be.
            Await(() => Volatile.Read(ref asked) == requests && shown.Contains(name) != name.StartsWith('b'));
        }
        Assert.Equal(["a.jpg"], Directory.GetFiles(Path.Combine(Folders.Persistent, "ActivityTipsImg")).Select(Path.GetFileName));
    }
}
