/*
 * Plays through the arena: its list of rivals, challenges and their costs, battle records, rewards
 * and the way back to the window before it. Most tests call Enter, which scripts the lobby, opens
 * the window and steps once so that the answer arrives; then they tap nodes by name or push
 * notices. Others add players to the practice server and let it do the ranking and the fighting
 * itself. Results are read from the window through Arena and Cells, and from the model through
 * Info, which can still be read when the window has closed.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class ArenaTests : PetScreenTest
{
    /// <summary>
    /// Looked up anew at each use, because the tests close and reopen the window.
    /// </summary>
    ChallengeController Arena => Layer.GetBelow<ChallengeController>()!;

    static ChallengeInfo Info => ChallengeUIInfoModel.Instance.Record!.challengeInfo!;

    [Fact]
    public void Everybody_is_told_by_his_rank_and_left_in_peace_after_a_defeat()
    {
        // Rank 101 lies just outside the hundred that are listed, so the player reads that he has
        // no rank and what leads to the elite.
        Enter(new ChallengeInfo { rank = 101, remainCount = 3, maxCount = 10, fighting = 900, recordDtos = [] }, Rival("甲", 100), Rival("乙", 101), Rival("丙", 7, protectTime: 3));
        Assert.Equal("[549686]我的排名: [-]未上榜", Arena.rankLbl.Text);
        Assert.Equal("连胜5场可挑战百强精英", Arena.challengeTipsLbl.Text);
        // The cells run from the highest rank number to the lowest: 101, 100, 7. Rank 101 is left
        // blank, and a protected rival shows his protection and the time left where rank and name
        // would stand.
        Assert.Equal([("", "乙"), ("100名", "甲"), ("[FF0000]保护中[-]", "[FF0000]00:03[-]")], Cells.Select(static cell => (cell.rankingTF.Text, cell.nameTF.Text)));
        Assert.Equal(["button_paper", "button_red", "button_disabled"], Cells.Select(static cell => cell.Face.SpriteName));
        Assert.Equal("丙", Cells[2].SafeName.Text);
        Tap("ChallengeCell_3");
        Assert.True(Reads("对方保护中"));
        Server.Script("/challenge/challengeList", Answers.Reply(static () => new ChallengeList { playerDtos = [Rival("丁", 5, protectTime: 2)] }));
        Arena.Receive("OnLeapfrogChallenge");
        Step();
        // A slow computer takes a second for each frame. The server doesn't wait for it.
        for (var frame = 0; frame < 3; frame++)
            Loop.Step(0.03f, 1);
        // Three frames of one second use up the 3 s of 丙 and the 2 s of 丁, though the game's own
        // time has hardly moved. Both show their names again.
        Assert.Equal(("7名", "丙"), (Cells[2].rankingTF.Text, Cells[2].nameTF.Text));
        Assert.Equal("丁", Assert.Single(Arena.leapfrogGroup.Node.GetAllBelow<ChallengeCell>(withInactive: false)).nameTF.Text);

        // Whatever happens among them shows at once; what happens elsewhere doesn't matter.
        _ = Asked;
        Push(new ChallengeNotify { rank = 102 });
        Push(new ChallengeNotify { rank = 101 });
        // The list holds rank 101 but not 102, so two notices lead to one request.
        Assert.Equal(["/challenge/refreshChallengeList"], Asked);
    }

    [Theory]
    [InlineData(900, "乙")]
    [InlineData(300, "丙")]
    public void The_red_button_leads_to_the_best_whom_the_player_may_beat(int power, string called)
    {
        // With 900, 乙 of equal power is within reach and ranks better than 丙. With 300, nobody
        // open to a challenge is weak enough, and the button falls to 丙, the weakest of them. 丁 is
        // weaker still but protected.
        Enter(new ChallengeInfo { rank = 50, fighting = power, recordDtos = [] }, Rival("甲", 30, power: 2000), Rival("乙", 42, power: 900), Rival("丙", 43, power: 400), Rival("丁", 41, protectTime: 3, power: 100));
        Assert.Equal(called, Assert.Single(Cells, static cell => cell.Face.SpriteName == "button_red").nameTF.Text);
    }

    /// <summary>Such a battle has been fought before he sees it. Whoever feeds his pets has to hear it before he goes on.</summary>
    [Fact]
    public void That_a_pet_has_learnt_enough_is_told_at_once_but_for_a_battle()
    {
        List<MessageRank> told = [];
        TipManager.Current.Told += (text, rank, _) =>
        {
            // Other tips may be told meanwhile; only the one about the pet's limit counts here.
            if (text.Contains("不能超过人物", StringComparison.Ordinal))
                told.Add(rank);
        };
        var full = new PetNotUpgradeNotify { playerId = PlayerModel.Instance.GetPlayerId(), petDto = Cage.getPets()[0] };
        Enter(new ChallengeInfo { rank = 9, remainCount = 1, maxCount = 10, recordDtos = [] }, Rival("甲", 8));
        Push(full);
        Server.Script("/challenge/start", Answers.Reply(static () => new ChallengeGameVideo { id = "7", auto = true }));
        // The lock is held so that the battle is still waiting when the second notice arrives.
        UIManager.Instance.Lock.Take("test");
        Tap("ChallengeCell_1");
        Push(full);
        // The first notice comes without a battle and ranks as an outcome; the same notice after
        // the challenge is mere news.
        Assert.Equal([MessageRank.Outcome, MessageRank.News], told);
    }

    [Fact]
    public void It_gives_way_to_what_begins_together_with_the_window_that_it_covers()
    {
        ProxyMainModule.Open(true);
        Enter(new ChallengeInfo { rank = 9, recordDtos = [] });
        // Empties the list, so that what remains is what closing the window sends.
        _ = Asked;
        UIManager.Instance.CloseOtherModule();
        Step();
        // The arena lies over the main window, and neither of them may stay open.
        Assert.False(ModuleManager.Instance.IsAndModuleOpen());
        Assert.Equal(["/challenge/quit"], Asked);
    }

    /// <summary>The main window is gone with the fight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_it_is_where_he_came_from_also_after_a_fight(bool isFromWindow)
    {
        if (isFromWindow)
            ProxyMainModule.Open(true);
        // The first round opens the arena by hand, the second returns to it from a fight. Before
        // the second, CloseOtherModule has closed everything, so the main window can come back
        // only if the arena remembers where the player came from.
        for (var fights = 0; fights < 2; fights++)
        {
            if (fights == 0)
                ProxyChallengeModule.Open();
            else
                ProxyChallengeModule.Return(new ChallengeGameVideo { createId = PlayerModel.Instance.GetPlayerId() });
            Step();
            Tap("Frame/CloseButton");
            Assert.Equal((isFromWindow, null), (Layer.GetBelow<UITabViewController>() is not null, Layer.GetBelow<ChallengeController>()));
            UIManager.Instance.CloseOtherModule();
            Step();
        }

        // Somebody else has challenged him.
        ProxyChallengeModule.Return(new ChallengeGameVideo { createId = "7" });
        Step();
        Assert.Null(Layer.GetBelow<ChallengeController>());
    }

    [Fact]
    public void A_challenge_needs_a_chance_and_a_rest()
    {
        // Both obstacles at once: no chance left and 61 s of rest. The chance is asked for first,
        // the rest only after a chance has been bought.
        Enter(new ChallengeInfo { rank = 9, remainCount = 0, maxCount = 10, coolTime = 61, recordDtos = [] }, Rival("甲", 8));
        Tap("ChallengeCell_1");
        Assert.True(Reads("您的挑战次数已用尽"));

        var gold = PlayerModel.Instance.GetWealth().gold;
        Server.Script("/challenge/bought", Answers.Reply(static () => new ChallengeCountNotify { remainCount = 1, maxCount = 10, buyCount = 1 }));
        Tap("addCountBtn");
        Assert.True(Reads("消耗12元宝购买1次挑战次数，是否确定？"));
        Confirm();
        Assert.Equal((1, true), (Info.remainCount, Arena.countLbl.Text.Contains("1/10", StringComparison.Ordinal)));

        // One gold buys a minute, also a part of one.
        Tap("ChallengeCell_1");
        // 61 s are one minute and a second of the next, which makes two gold.
        Assert.True(Reads("需要花费2元宝"));
        Tap("WindowSingleGoldPrefab/Ok");
        // Time, label and button have to go together once the rest is paid for.
        Assert.Equal((0, "", false), (Info.coolTime, Arena.cdLbl.Text, Arena.speedUpBtn.Node.Active));

        Server.Script("/challenge/start", Answers.Error("对方正在更衣"));
        Tap("ChallengeCell_1");
        // A refused challenge costs no chance and leaves the window open.
        Assert.Equal((1, false), (Info.remainCount, Arena.IsDestroyed));
        var battle = new ChallengeGameVideo { id = "7", auto = true };
        Server.Script("/challenge/start", Answers.Reply(() => battle));
        UIManager.Instance.Lock.Take("test");
        Tap("ChallengeCell_1");
        // An accepted one takes the chance, closes the window and leaves its video with the
        // BattleManager.
        Assert.Equal((0, "7"), (Info.remainCount, BattleManager.Instance.tempGameVideo!.id));
        Assert.Null(Layer.GetBelow<ChallengeController>());
    }

    [Fact]
    public void The_last_three_battles_are_told()
    {
        // No result is set here, and the default reads as a draw.
        Assert.Equal("[FFA800]甲[-]挑战了你，平局了获得凌云签[22ff00]3[-],铜贝[22ff00]1[-]\n", ChallengeStory.Of(new()
        {
            type = ChallengeRecordDto.ChallengeType_Passive,
            nickname = "甲",
            bonusList = [new() { itemId = 6, itemCount = 3 }, new() { itemId = 2, itemCount = 1 }],
        }));
        Enter(new ChallengeInfo { rank = 9, recordDtos = [Draw("甲"), Draw("乙")] });
        Push(Draw("丙"));
        Push(Draw("丁"));
        // Only the letters of the four names are kept from the text, which shows both who is left
        // and in which order: the oldest, 甲, has made room.
        Assert.Equal("乙丙丁", string.Concat(Arena.resultLbl.Text.Where("甲乙丙丁".Contains)));
        // Draws, even pushed ones, leave the rank at 9.
        Assert.EndsWith("9", Arena.rankLbl.Text, StringComparison.Ordinal);
        // Whoever beats him takes his place.
        Push(new ChallengeRecordDto { type = ChallengeRecordDto.ChallengeType_Passive, result = ChallengeRecordDto.ChallengeResult_Fail, nickname = "戊", bonusList = [] });
        Assert.EndsWith("1", Arena.rankLbl.Text, StringComparison.Ordinal);
        Assert.Contains("/challenge/refreshChallengeList", Asked);

        static ChallengeRecordDto Draw(string other) => new() { nickname = other, bonusList = [] };
    }

    [Fact]
    public void Ranks_earn_a_reward_a_day()
    {
        // They join before the player opens the arena, which puts him fourth.
        foreach (var name in (string[])["云舟", "苏小满", "顾听澜"])
            Server.Player(name);
        ProxyChallengeModule.Open();
        Step();
        Assert.Equal((4, ChallengeInfo.PlayerRankStatus_Receiveable), (Info.rank, Info.status));
        Tap("Heroes");
        // Four players leave the fifth line of the top list empty.
        Assert.Equal("", Arena.topList[4].Text);
        Tap("Rows/Row1");
        // Colour codes are taken out and the lines joined, so that the words alone are compared.
        Assert.Equal("昨日排名奖励: 凌云签x1000 元宝x200 九转妖灵经验丹x2 灵韵符x1", string.Join(' ', Arena.rewardTips.Text
            .Replace("[f4d85b]", "").Replace("[37d82a]", "").Replace("[-]", "").Split('\n', StringSplitOptions.RemoveEmptyEntries)));
        Tap("rewardTipsGroup/Close");
        Assert.Equal((false, false), (Arena.rewardTipsGroup.Active, Arena.rankSelectSprite.Active));
        Tap("topPanel/Frame/CloseButton");

        var tokens = PlayerModel.Instance.GetWealth().copper;
        Tap("rewardButton");
        Assert.Equal((tokens + 500, false), (PlayerModel.Instance.GetWealth().copper, Arena.rewardButton.Active));
        Tap("Refresh");
        // Asking for the list again must not bring back a reward that was already taken.
        Assert.False(Arena.rewardButton.Active);
    }

    [Fact]
    public void Who_beats_somebody_takes_his_place()
    {
        foreach (var name in (string[])["云舟", "苏小满"])
            Server.Player(name);
        // Such an attack lets the test count on a victory.
        Server.Player(Collector.Account).Record.lineupDto!.first.ForEach(static place => place.petDto!.bpDto!.phyAttack = 100_000);
        ProxyChallengeModule.Open();
        Step();
        // While this lock is held, the battle stays in tempGameVideo and can be examined.
        // Disposing of it lets things go on.
        var otherBattle = UIManager.Instance.Lock.Take("test");
        Tap("ChallengeCell_2");
        var battle = BattleManager.Instance.tempGameVideo!;
        // The server has fought the whole battle before it answers, so the winner is already in
        // the last round.
        Assert.Equal((true, PlayerModel.Instance.GetPlayerId()), (battle.auto, battle.proccess!.gameVideoRounds[^1].winId));
        Assert.Equal(30, Assert.IsType<GameReport>(battle.proccess.gameVideoRounds[^1].actions[^1]).reports[0].items[^1].itemCount);
        otherBattle.Dispose();
        ProxyChallengeModule.Open();
        Step();
        // The winner takes first place, uses one of ten chances, starts a streak and has to rest
        // for 300 s.
        Assert.Equal((1, 9, 1, 300), (Info.rank, Info.remainCount, Info.winStreak, Info.coolTime));
        Assert.Equal("[FF0000]保护中[-]", Cells[0].rankingTF.Text);
        // Whoever becomes a VIP has rested enough.
        Server.Player(Collector.Account).Record.vip!.vipId = 1;
        // The rest is part of the lobby that the server sends on entering, so the window has to be
        // opened again to see it.
        ProxyChallengeModule.Close();
        ProxyChallengeModule.Open();
        Step();
        Assert.Equal(0, Info.coolTime);
    }

    /// <summary>
    /// Leaves out inactive cells, so that counts and positions are those of the rivals on show.
    /// </summary>
    List<ChallengeCell> Cells => Arena.EnemyGroup.Node.GetAllBelow<ChallengeCell>(withInactive: false);

    /// <summary>
    /// The name serves as the id too. Without a protectTime the rival can be challenged.
    /// </summary>
    static ChallengePlayerDto Rival(string name, int rank, int protectTime = 0, int power = 800) =>
        new() { rank = rank, protectTime = protectTime, fighting = power, player = new() { id = name, nickname = name, gender = 1 } };

    void Enter(ChallengeInfo info, params List<ChallengePlayerDto> rivals)
    {
        Server.Script("/challenge/enter", Answers.Reply(() => new ChallengeLobby { challengeInfo = info, challengeList = new() { playerDtos = rivals }, topWinStreakPlayerNickName = "" }));
        ProxyChallengeModule.Open();
        Step();
    }

    /// <summary>
    /// The step lets the window take in the notice before anything is compared.
    /// </summary>
    void Push(object record)
    {
        Server.Push(record);
        Step();
    }
}
