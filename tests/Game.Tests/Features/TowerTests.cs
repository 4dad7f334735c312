/*
 * Plays the tower from its entry screen to its floors, its automatic climb and its reports,
 * against a practice server that runs with the test. Most tests open the entry through TowerModel
 * or jump to a floor with Climb, then tap nodes by path and read the labels. Record is the
 * client's copy of the player's tower state; tests change it only after a Step has let the
 * server's answer fill it. Asked lists the requests sent, and a test reads it once beforehand to
 * drop the earlier ones. Time passes only through Step and StepSeconds.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class TowerTests : PetScreenTest
{
    /// <summary>
    /// Read anew at each use, so it follows the model when an answer replaces the record; it is
    /// null until the first one has come.
    /// </summary>
    static TowerDto Record => TowerUIInfoModel.Instance.Record!;

    [Fact]
    public void A_climb_begins_on_a_floor_that_the_player_has_reached()
    {
        // In whatever order the server has them.
        Rows([.. DataCache.getArrayByCls<Tower>()!.AsEnumerable().Reverse()]);
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        var entry = SceneObject.FindAny<TowerEntryViewContent>()!;
        // A top of 18 gives 4 floors to choose from, which fits starts five apart: 1, 6, 11 and
        // 16.
        Assert.Equal(("3", "18", 4), (entry.remainCountLbl.Text, entry.historyTopLbl.Text, entry.Floors.Node.ChildCount));
        Assert.StartsWith("成为", entry.vipLbl.Text, StringComparison.Ordinal);
        PlayerModel.Instance.UpdateVip(new() { vipId = 2 });
        // No step lies between the update and this check, so the label has to follow the player's
        // VIP level at once.
        Assert.StartsWith("【", entry.vipLbl.Text, StringComparison.Ordinal);
        Tap("Difficulty/HardBtn");
        Assert.Equal(("6", "1"), (entry.historyTopLbl.Text, entry.CurrentTowerCountLbl.Text));
        Tap("Difficulty/CommonBtn");
        Tap("TowerEntryView/Start");
        Loop.Click(SceneObject.FindAll<TowerCountItem>().Find(static item => item.currTowerCount == 11)!.Node);
        Step();
        Assert.Equal("11", entry.CurrentTowerCountLbl.Text);
        _ = Asked;
        // The scripted error answers the first tap only. The second tap reaches the practice
        // server, so both requests are listed below.
        Server.Script("/tower/enter", Answers.Error("塔门紧闭"));
        Tap("BeginChallengeBtn");
        Assert.True(Reads("塔门紧闭"));
        Tap("BeginChallengeBtn");
        Assert.Equal(["/tower/enter 1 11", "/tower/enter 1 11"], Asked);
        var floor = SceneObject.FindAny<TowerChallengeViewContent>()!;
        Assert.Equal("第11层", floor.rightTowerCountLbl.Text);
        Assert.Contains("望楼柿子鸮", floor.npcMonsterLbl.Text, StringComparison.Ordinal);
        // Two requests went out but one entry was used, 3 to 2: the refused one costs nothing and
        // leaves the entry screen open for another try.
        Assert.Equal((2, true), (Record.remainCount, entry.IsDestroyed));
    }

    /// <summary>
    /// The ranking is opened for the hard tower while the first row has climbed only the easy one.
    /// A floor reached in either is enough for a rank beyond 20; only zeros in both give none.
    /// </summary>
    [Theory]
    [InlineData(18, 0, "20名以后")]
    [InlineData(0, 0, "无")]
    public void Who_has_climbed_at_all_has_a_rank(int easy, int hard, string rank)
    {
        Server.Script("/tower/topRankList", Answers.Reply(static () => new TowerRankListDto { ranks = [new() { rank = 1, top = 20 }] }));
        ProxyTowerModule.OpenRankingView(new() { difficultyType = Tower.DifficultyType_Hard, historyTop = [easy, hard] });
        Step();
        Assert.EndsWith(rank, SceneObject.FindAny<TowerRankingController>()!.m_RankingLbl.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Each_entry_that_is_bought_costs_more_than_the_last()
    {
        // The VIP level is set on both sides, since the client decides what to offer and the
        // server whether to sell.
        Server.Player(Collector.Account).Record.vip!.vipId = 2;
        PlayerModel.Instance.UpdateVip(new() { vipId = 2 });
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        foreach (var price in (int[])[15, 20])
        {
            // Only the client's copy is emptied, which makes the next tap offer an entry for sale.
            // The price climbs from 15 to 20 because the first pass really buys one.
            Record.remainCount = 0;
            StepSeconds(0.5);
            Tap("BeginChallengeBtn");
            Assert.True(Reads($"可花费{price}元宝"));
            Confirm();
        }
    }

    /// <summary>
    /// The player's best floor is 18 and the climb starts at 16, so the pets can do 16, 17 and 18
    /// and must stop before 19.
    /// </summary>
    [Fact]
    public void Pets_climb_by_themselves_up_to_the_best_floor()
    {
        Climb(16);
        var view = SceneObject.FindAny<TowerChallengeViewContent>()!;
        Tap("TowerChallengeView/automaticBtn");
        Assert.True(Reads("元宝抽取每5层全部道具（需40元宝）"));
        // The answer takes its time, and nobody can ask twice.
        Delay = 30;
        Tap("Box2");
        _ = Asked;
        Tap("WindowWithTwoCheckBoxPrefab/Ok");
        Assert.Null(SceneObject.FindAny<WindowWithTwoCheckBoxView>());
        StepSeconds(1.5);
        // The window is gone at once, and a single request goes out during the wait. Its second
        // flag is the box ticked above.
        Assert.Equal(["/tower/autoGame False True"], Asked);
        // While the pets climb, the same two buttons change their meaning: one stops the climb,
        // the other finishes it for gold.
        Assert.Equal(("停止扫荡", "元宝完成"), (view.automaticBtn.Caption!.Text, view.challengeBtn.Caption!.Text));
        StepSeconds(61);
        Step();
        Assert.Equal("第17层", view.rightTowerCountLbl.Text);

        // With gold the rest takes a moment.
        Tap("TowerChallengeView/challengeBtn");
        Confirm();
        // The panel covers the screen while the paid finish is under way and has to be gone once
        // the result is there.
        Assert.True(view.requestPanelPrefab.Active);
        StepSeconds(3);
        Step();
        Assert.False(view.requestPanelPrefab.Active);
        var result = SceneObject.FindAny<TowerMopUpFinishController>()!;
        Assert.Equal("本次扫到[2aff00]18[-]层:", result.towerIdLbl.Text);
        Assert.StartsWith("人物经验:[2aff00] + 6120", result.rewardLbl.Text, StringComparison.Ordinal);
        // What comes now he has to win himself.
        Assert.Equal(("第19层", "手动挑战", false), (view.rightTowerCountLbl.Text, view.challengeBtn.Caption!.Text, view.automaticBtn.Node.Active));
    }

    /// <summary>
    /// The last floor is 30, so there is no next one to show. Watched or not, the player must end
    /// at the entry with the floor screen gone and the report open.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Pets_that_have_done_with_the_last_floor_lead_back_to_the_entry(bool isWatched)
    {
        // The server has to know the best floor before Climb opens the tower, because the client
        // takes its record from there.
        Server.Module<TowerModule>().Reach(Server.Player(Collector.Account), 30);
        Climb(26);
        // The requests are sent directly, without buttons, so that the floor screen can be closed
        // while the climb still runs.
        ServiceRequestAction.requestServer(TowerService.autoGame(false, false));
        ServiceRequestAction.requestServer(TowerService.goldExec());
        Step();
        if (!isWatched)
            ProxyTowerModule.CloseChallengeViewName();
        StepSeconds(6);
        Step();
        if (!isWatched)
            TowerModel.Instance.OnClickTowerBtn();
        Step();
        Assert.Equal((true, true), (SceneObject.FindAny<TowerEntryViewContent>() is not null, SceneObject.FindAny<TowerChallengeViewContent>() is null));
        Assert.Equal("本次扫到[2aff00]30[-]层:", SceneObject.FindAny<TowerMopUpFinishController>()!.towerIdLbl.Text);
    }

    [Fact]
    public void A_pet_that_can_grow_no_more_at_its_stage_is_promised_nothing()
    {
        var pet = PlayerModel.Instance.getLineupDto()!.first[0].Pet!;
        pet.grade = PetExperience.GetPetLevelLimit(pet);
        // One point short of the next level at the highest level allowed: the 4590 points of the
        // reward would surely lift the pet if the limit were not looked at.
        pet.exp = PetExperience.GetPetNeedExp(pet, pet.grade)!.Value - 1;
        ProxyTowerModule.OpenFinishMopUpView(new() { rewardPets = [], rewardItems = [new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = 4590 }] });
        Assert.Contains(pet.name + ":[2aff00] + 经验已经达到上限", SceneObject.FindAny<TowerMopUpFinishController>()!.rewardLbl.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void Pets_that_stop_for_want_of_room_say_so()
    {
        var player = Server.Player(Collector.Account);
        Server.Module<TowerModule>().Reach(player, 20);
        // There lie treasure maps, and each takes a slot.
        Server.Dice = new Fate(0.99);
        Server.Module<BackpackModule>().Grow(player, 0);
        Climb(16);
        // The first run gets as far as floor 19 before the bag is full and reports it. The second
        // cannot finish a floor, so it shows the message but no report, hence the null.
        foreach (var (seconds, floor) in ((int, string?)[])[(7, "本次扫到[2aff00]19[-]层:"), (3, null)])
        {
            ServiceRequestAction.requestServer(TowerService.autoGame(true, false));
            ServiceRequestAction.requestServer(TowerService.goldExec());
            StepSeconds(seconds);
            Assert.Equal((true, floor), (Reads("背包已满，妖灵没能继续往上爬"), SceneObject.FindAny<TowerMopUpFinishController>()?.towerIdLbl.Text));
            ProxyTowerModule.CloseMopUpView();
            // Time for the message to go, so that the next check does not read the old one.
            StepSeconds(10);
        }
        // Other servers may have other reasons.
        Server.Module<BackpackModule>().Grow(player, 100);
        // Now the bag has room, so a climb that stops must not be blamed on it.
        ProxyTowerModule.ServiveUpMopUpData();
        Step();
        Assert.False(Reads("背包已满，妖灵没能继续往上爬"));
    }

    /// <summary>Its entry and its floors are two screens.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_the_tower_is_where_he_came_from(bool isFromWindow)
    {
        if (isFromWindow)
            ProxyMainModule.Open(true);
        // The first round closes the entry. The answer scripted at its end puts the player on
        // floor 1, so the second round opens the floor screen and closes that one.
        for (var screens = 0; screens < 2; screens++)
        {
            TowerModel.Instance.OnClickTowerBtn();
            Step();
            Tap("Frame/CloseButton");
            Assert.Equal((isFromWindow, null, null), (Layer.GetBelow<UITabViewController>() is not null, Layer.GetBelow<TowerEntryViewContent>(), Layer.GetBelow<TowerChallengeViewContent>()));
            Server.Script("/tower/info", Answers.Reply(static () => new TowerDto { towerId = 1, difficultyType = 1, historyTop = [1, 0] }));
        }
    }

    [Fact]
    public void A_record_beyond_the_top_leads_to_the_top()
    {
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        // The huge value is put in behind the screen's back; the tap on the difficulty makes the
        // screen read it. It must be cut to 30 floors, with 6 starts, and not be counted through.
        Record.historyTop[0] = int.MaxValue;
        var entry = SceneObject.FindAny<TowerEntryViewContent>()!;
        Tap("Difficulty/CommonBtn");
        Assert.Equal(("30", 6), (entry.historyTopLbl.Text, entry.Floors.Node.ChildCount));
    }

    /// <summary>
    /// From floor 1 the next is 2. At floor 30 there is no next, so OpenAppointTowerView tells the
    /// player so, raises the best floor from 18 to 30 in the record and goes back to the entry.
    /// </summary>
    [Fact]
    public void A_won_floor_leads_to_the_next_and_the_top_back_to_the_entry()
    {
        Climb(1);
        Assert.Equal((2, 18), (TowerModel.GetNextManualDto(Record).towerId, Record.historyTop[0]));
        (Record.historyTop[0], Record.towerId) = (18, 30);
        ProxyTowerModule.challengeTowerDto = Record;
        ProxyTowerModule.OpenAppointTowerView();
        Step();
        Assert.True(Reads("您已经通关过一次最顶层，请重新选择！"));
        Assert.Equal((30, true), (Record.historyTop[0], SceneObject.FindAny<TowerEntryViewContent>() is not null));
    }

    /// <summary>
    /// No row exists for floor 999, so the screen cannot move on and stays at 16, but the report
    /// with the winnings is still asked for.
    /// </summary>
    [Fact]
    public void Pets_that_stop_on_an_unknown_floor_still_bring_what_they_have_won()
    {
        Climb(16);
        _ = Asked;
        TowerModel.Instance.StopAutoGameInTower(999);
        Step();
        Assert.Equal(["/tower/showAutoGameReport"], Asked);
        Assert.Equal(("第16层", true), (SceneObject.FindAny<TowerChallengeViewContent>()!.rightTowerCountLbl.Text, SceneObject.FindAny<TowerEntryViewContent>() is null));
    }

    /// <summary>
    /// A battle takes the floor screen away, and it returns only after BattleDestroy and then
    /// HandleBattleFinish. NpcView.EnableTrigger has to be off again for the screen that came back,
    /// and on once that is closed.
    /// </summary>
    [Fact]
    public void The_world_stands_still_behind_the_screen_to_which_a_climber_comes_back()
    {
        Climb(16);
        ProxyTowerModule.challengeTowerDto = Record;
        BattleManager.Instance.PlayBattle(new TowerPveGameVideo { id = "7" });
        Assert.Null(SceneObject.FindAny<TowerChallengeViewContent>());
        BattleManager.Instance.BattleDestroy(Outcome.Lost, null);
        BattleManager.Instance.HandleBattleFinish();
        Assert.NotNull(SceneObject.FindAny<TowerChallengeViewContent>());
        Assert.False(NpcView.EnableTrigger);
        ProxyTowerModule.CloseChallengeViewName();
        Assert.True(NpcView.EnableTrigger);
    }

    /// <summary>What the player has used up, or what more of it costs.</summary>
    public static TheoryData<string, Action<TowerTests>> Questions => new()
    {
        { "今日已使用挂机功能", static _ => PlayerAutoHangUpController.OfferMoreTimes() },
        { "今日已使用一键结束功能9次", static _ => EndBattle() },
        { "恢复50点体力", static _ => BuyStamina() },
        { "消耗12元宝购买1次挑战次数", static test => test.AskForDuel() },
        { "刷新任务需要消耗", static test => test.AskForBounties() },
        { "需要成为VIP才可以继续购买", static test => test.AskForEntry(0) },
        { "增加1次挑战机会", static test => test.AskForEntry(0, isVip: true) },
        { "今日已购买延维塔次数9次", static test => test.AskForEntry(9, isVip: true) },
    };

    /// <summary>
    /// The rows are static and know no test object, so each carries an action that gets the running
    /// test and opens its question there.
    /// </summary>
    [Theory]
    [MemberData(nameof(Questions))]
    public void A_question_about_the_day_closes_with_it(string question, Action<TowerTests> ask)
    {
        ask(this);
        Step();
        Assert.True(Reads(question));
        // A whole day is added to the server's clock, so the date changes whatever the hour at
        // which the test runs.
        Server.Push(new ServerTimeDto { time = Server.Time.GetUtcNow().AddDays(1).ToUnixTimeMilliseconds() });
        Step();
        Assert.False(Reads(question));
    }

    void AskForDuel()
    {
        ProxyChallengeModule.Open();
        Step();
        ChallengeUIInfoModel.Instance.Record!.challengeInfo!.remainCount = 0;
        // The message is sent by name straight to the controller, so no button has to be found or
        // be clickable.
        Layer.GetBelow<ChallengeController>()!.Receive("OnAddCountBtn");
    }

    void AskForBounties()
    {
        ProxyBountyMissionsModule.Open();
        Step();
        Layer.GetBelow<BountyMissionsInfoView>()!.Receive("RefreshBtn");
    }

    static void EndBattle()
    {
        // The 9 comes back in the text of the question, which shows that it is read from the
        // player.
        PlayerModel.Instance.GetPlayer().gameOverTimes = 9;
        new SceneObject("battle").Add<EarlyEnds>().OnEndButtonClicked();
    }

    static void BuyStamina()
    {
        PlayerModel.Instance.UpdateVip(new() { vipId = 1 });
        PlayerModel.Instance.GetWealth().point = 0;
        StaminaForSale.OfferPowerPoint();
    }

    /// <summary>
    /// Opens the entry with no tries left. Without VIP the player is told to become one; with it he
    /// is offered a try, or after 9 bought ones told that the day's number is used up.
    /// </summary>
    void AskForEntry(int bought, bool isVip = false)
    {
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        (Record.remainCount, Record.boughtChallengeTime) = (0, bought);
        if (isVip)
            PlayerModel.Instance.UpdateVip(new() { vipId = 2 });
        Tap("BeginChallengeBtn");
    }

    /// <summary>
    /// Takes the player to a floor of the easy tower without tapping. The server is entered first,
    /// so that later requests find him there; then the entry is closed and the floor screen opened
    /// by hand.
    /// </summary>
    void Climb(int floor)
    {
        TowerModel.Instance.OnClickTowerBtn();
        Step();
        ServiceRequestAction.requestServer(TowerService.enter(1, floor));
        Step();
        Record.difficultyType = 1;
        ProxyTowerModule.CloseEntryView();
        ProxyTowerModule.OpenChallengeViewName(Record, floor);
        Step();
    }
}
