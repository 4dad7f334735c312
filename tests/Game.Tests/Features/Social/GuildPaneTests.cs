/*
 * Drives the guild screens as a player would: members, join requests, notice, ranking, diplomacy,
 * founding a guild and the holy tree. Tests of a tab call Join and then Open, which loads the
 * tab's prefab, while the founding window and the tree are opened through ProxyGuildModule. Many
 * of them push a notice between what the player reads and what he presses, to check that the press
 * still means what he saw. Guild is the record that the screens show, so changing it before a
 * screen opens sets the scene.
 */
namespace Game.Tests.Features;

public class GuildPaneTests : GuildTest
{
    /// <summary>
    /// Each watering gives the player playerExpFactor1 times his level plus playerExpFactor2. At
    /// level 30 the second kind gives 1 * 30 + 100 = 130 and the first 2 * 30 + 0 = 60. The upgrade
    /// rows cost differently, 100 and 900, so that a question tells which level it was asked for.
    /// </summary>
    protected override object[] MoreRows =>
    [
        new GuildUpGrade { id = 3, consumeGuildAssets = 100 },
        new GuildUpGrade { id = 4, consumeGuildAssets = 900 },
        new GuildHolyTree { id = 1, assets = 100, maturity = 600, storageFruitCount = 10 },
        new GuildHolyTree { id = 2, maturity = 0 },
        new GuildHolyTreeGrowth { id = 1, consume = 20, playerExpFactor1 = 2, petExpFactor2 = 15, contribution = 30 },
        new GuildHolyTreeGrowth { id = 2, consume = 500, treeMaturity = 50, playerExpFactor2 = 100, playerExpFactor1 = 1, petExpFactor2 = 70 },
        new StaticConfig { id = QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PLAYER_EXP, value = "100" },
        new StaticConfig { id = QVStaticConfigs.GUILD_HOLY_TREE_FRUIT_PET_EXP, value = "40" },
        new StaticConfig { id = QVStaticConfigs.GUILD_HOLY_TREE_WATER_DAY_NUM, value = "3" },
        new PetGrade { id = 1, needExp = [100] },
        new Pet { id = 1, population = 1 },
    ];

    /// <summary>Which of the six things each rank may do with another: hand over, the ranks 2 to 5, send away.</summary>
    [Theory]
    [InlineData(1, 2, "1 4 5 6")]
    [InlineData(1, 5, "2 4 6")]
    [InlineData(2, 3, "4 5 6")]
    [InlineData(2, 4, "5 6")]
    [InlineData(3, 5, "4")]
    public void A_rank_has_power_over_those_below(int own, int other, string allowed)
    {
        // The rank he already has is left out, so are ranks not below the player's own, and rank
        // 3, whose single place is taken. A leader before rank 2 therefore gets 1 4 5 6: rank 2 is
        // the present one and rank 3 is full. A 堂主 has no right to expel, so 6 is missing and 4
        // alone is left.
        Join(own);
        var pane = Open<GuildMemberContent>("GuildMemberPanel");
        pane.guildOptPane.Open(Guild.players.Find(player => player.position == other)!);
        Step();
        Assert.Equal(allowed, string.Join(' ', pane.GetCells().Where(static cell => cell.Node.Get<BoxCollider>()!.Enabled).Select(static cell => cell.getType())));
    }

    [Fact]
    public void A_member_is_given_another_rank()
    {
        Join(1);
        var pane = Open<GuildMemberContent>("GuildMemberPanel");
        var rows = Layer.GetAllBelow<GuildMemberCell>(withInactive: false);
        // The first row is the leader himself, who can do nothing with his own entry.
        Assert.Equal([false, true, true, true, true], rows.Select(static row => row.optBtn.Node.Active));
        Click(rows[4].optBtn);
        // Nothing is chosen yet, so the press only tells him to choose and leaves the pane open
        // for the next step.
        Click(pane.guildOptPane.Node.FindChild("Ok")!);
        Assert.Equal(["red: 请选择功能"], TakeTold());
        Click(pane.GetCells()[3]);
        // Somebody coming online changes the list while the pane is open. The choice must still go
        // to p5, the member it was opened for.
        Push(new PlayerLogonNotify { logonPlayerId = "p4" });
        Answer("/guild/appointPosition", new SuccessResponse());
        _ = Asked;
        Click(pane.guildOptPane.Node.FindChild("Ok")!);
        Assert.Equal(["/guild/appointPosition p5 4"], Asked);
        Assert.False(pane.guildOptPane.Node.Active);
    }

    /// <summary>Nobody tells of it.</summary>
    [Fact]
    public void Whom_another_officer_has_refused_asks_no_more()
    {
        Join();
        // Guild is the model's own record, so this request exists only on the client. The record
        // fetched on opening no longer has it, and the row has to vanish although no notice was
        // pushed.
        Guild.approvalPlayers.Add(new() { playerId = "a1", nickName = "客1" });
        Answer("/guild/getGuildById", new GuildDto { guildId = "1", guildName = "", players = [.. Guild.players], approvalPlayers = [], alliances = [], approvalAlliances = [], applyAllianceIds = [] });
        Open<GuildApprovalContent>("GuildApprovalPanel");
        Assert.Empty(Layer.GetAllBelow<GuildMemberApprovalCell>(withInactive: false));
    }

    [Fact]
    public void What_can_be_done_with_a_member_stays_open_beside_his_name()
    {
        Join(1);
        Open<GuildMemberContent>("GuildMemberPanel");
        var rows = Layer.GetAllBelow<GuildMemberCell>(withInactive: false);
        Click(rows[3]);
        // With p2 gone the members below move up one row. The controls must move along with 谢4 and
        // be open in exactly one row, not stay at the fourth.
        Push(new GuildRemovePlayerNotify { guildId = "1", removePlayerId = "p2" });
        Assert.Contains("谢4", Assert.Single(rows, static row => row.playerControlPanel.Active).namelbl.Text);
    }

    [Fact]
    public void Whoever_agrees_means_what_he_has_read()
    {
        Join(1);
        // Seven requests fill more than one page. After the turn the first row shows a6, which
        // makes five to a page.
        Guild.approvalPlayers.AddRange(Enumerable.Range(1, 7).Select(static i => new GuildApprovalPlayerDto { playerId = "a" + i, nickName = "客" + i }));
        Open<GuildApprovalContent>("GuildApprovalPanel").Node.Send("OnNextBtn");
        // Another one asks in the moment before the press.
        Push(new GuildApprovalPlayerDto { playerId = "a8", nickName = "客8" });
        Answer("/guild/approval", new SuccessResponse());
        _ = Asked;
        // The press must name a6, whom he was reading, although a8 has joined the list since.
        Layer.GetBelow<GuildMemberApprovalCell>()!.Node.Send("OnAgreeBtn");
        Step();
        Assert.Equal(["/guild/approval True a6"], Asked);
        // The next one has come into the row: a second press isn't meant for him.
        Answer("/guild/approval", new SuccessResponse());
        // Taps at once, before the row has shown its new content for long enough to count. The
        // same tap half a second later is taken and approves a7.
        Loop.Tap(Layer.GetBelow<GuildMemberApprovalCell>()!.Node.FindChild("Agree")!);
        Step();
        Assert.Empty(Asked);
        StepSeconds(0.5);
        Loop.Tap(Layer.GetBelow<GuildMemberApprovalCell>()!.Node.FindChild("Agree")!);
        Step();
        Assert.Equal(["/guild/approval True a7"], Asked);

        // Enough for either upgrade, so a shortage can't be the reason when nothing is sent.
        Guild.assets = 5000;
        Click(Open<GuildInfoContent>("GuildInfoPanel").upGradeBtn);
        // The guild has reached level 3 by other hands while he looks at the question for 100. His
        // yes was to that price, so it must lead to a new question for level 4, with 900 in it,
        // and to no request.
        Push(new GuildUpGrade { id = 3, capacity = 40, consumeGuildAssets = 100, attachEffect = "", channelMsg = "" });
        _ = TakeTold();
        Click(Shown<WindowView>().Node.FindChild("Ok")!);
        Assert.Contains("900", Assert.Single(TakeTold()));
        Assert.Empty(Asked);
        // Now the question outlives his membership. Agreeing has to end in a message, not in a
        // request for a guild he has left.
        Push(new GuildRemovePlayerNotify { guildId = "1", removePlayerId = MyId });
        _ = TakeTold();
        StepSeconds(0.5);
        Click(Shown<WindowView>().Node.FindChild("Ok")!);
        Assert.Equal(["red: 您当前没有加入帮会"], TakeTold());
    }

    /// <summary>
    /// A Chinese character counts as two, so fifty of them make exactly 100. One Latin letter more
    /// makes 101, and the notice is neither sent nor shown. An empty notice is allowed.
    /// </summary>
    [Theory]
    [InlineData(50, "", true)]
    [InlineData(50, "a", false)]
    [InlineData(0, "", true)]
    public void A_notice_has_room_for_fifty_characters(int chinese, string more, bool isSent)
    {
        Join(1);
        var pane = Open<GuildInfoContent>("GuildInfoPanel");
        Click(pane.updateNoticeBtn);
        Assert.Equal("10/100", pane.countlbl.Text);
        var notice = new string('山', chinese) + more;
        pane.newNoticeInput.Value = notice;
        Answer("/guild/updateNotice", new SuccessResponse());
        _ = Asked;
        Click(pane.modifyNoticePanel.FindChild("Ok")!);
        Assert.Equal(isSent ? ["/guild/updateNotice " + notice] : [], Asked);
        Assert.Equal(isSent ? notice : "", pane.noticelbl.Text);
    }

    [Theory]
    [InlineData(1, 5, "帮主需移交职位才可离开")]
    [InlineData(1, 1, "您确定要解散帮会【青溪会】吗？\n将放弃当前帮会任务，损失20%贡献值。")]
    [InlineData(2, 5, "离开帮会将放弃当前帮会任务，损失20%贡献值，24小时后才可再次加入帮会。是否确定离开？")]
    public void The_notice_and_the_way_out_depend_on_the_rank(int rank, int members, string told)
    {
        // Join lists the members by rank, so with a count of 1 only the leader is kept, who is the
        // player in that case. With 5 the range is empty and nobody goes.
        Join(rank);
        Guild.players.RemoveRange(members, 5 - members);
        var pane = Open<GuildInfoContent>("GuildInfoPanel");
        // A leader with others must hand over first, one who is alone dissolves the guild, and
        // anybody else is warned of what leaving costs.
        Assert.Equal((rank == 1, members == 1 ? "解散帮会" : "退出帮会"), (pane.updateNoticeBtn.Node.Active, pane.leaveBtnlbl.Text));
        Click(pane.Node.FindChild("leaveBtn")!);
        Assert.Equal([told], TakeTold());
    }

    [Fact]
    public void A_page_that_has_not_come_is_asked_for_again()
    {
        Answer("/guild/getAllGuild", new GuildListDto { pageIndex = 1, pageCount = 3, list = [] });
        var list = Open<GuildRankContent>("GuildRankPanel").Node.GetBelow<GuildRankList>()!;
        Answer("/guild/getAllGuild", new ErrorResponse { message = "稍后再试" });
        _ = Asked;
        // The page that failed must not count as reached: the second press asks for page 2 again
        // and not for page 3.
        for (var i = 0; i < 2; i++)
        {
            list.Node.Send("OnNextBtn");
            Step();
        }
        Assert.Equal(["/guild/getAllGuild 2 20", "/guild/getAllGuild 2 20"], Asked);
    }

    [Fact]
    public void Guilds_tell_why_they_cannot_be_allies()
    {
        Join();
        SimpleGuildDto own = new() { guildId = "1" }, other = new() { guildId = "9" };
        // One guild for each caption, after his own, which must not be listed. Guild 2 is free, 3
        // is already his ally, 4 has the two allies that are the limit, and 5 has his request
        // waiting.
        Answer("/guild/getAllGuild", new GuildListDto
        {
            pageIndex = 1,
            pageCount = int.MaxValue,
            list = [Other("1"), Other("2"), Other("3", allies: [own]), Other("4", allies: [other, other]), Other("5", asking: [own])],
        });
        var pane = Open<GuildDiplomacyContent>("GuildDiplomacyPanel");
        // An ally may have another level by now.
        Assert.Equal(["/guild/getGuildById 1"], Asked);
        Click(pane.findAllyGuildButton);
        Assert.Equal("请求结盟 已结盟 已有盟友 已申请", Captions());
        Answer("/guild/ally", new SuccessResponse());
        // The caption changes with the reply to his request, without loading the list again.
        Click(Layer.GetBelow<GuildDiplomacyCell>()!.btn);
        Assert.StartsWith("已申请", Captions());

        Push(new AllyNotify { guild = new() { guildId = "7", guildName = "听松阁" } });
        Assert.Equal("1", pane.countLabel.Text);
        // The search panel is closed before the waiting offers are opened, so the rows looked up
        // next belong to the offers.
        pane.findAllyGuildPanel.Node.Active = false;
        Click(pane.approvalAlliancesButton);
        // Two new allies reach the limit of 2. He can then neither look for more nor accept the
        // offer that waits, until one of them is dismissed.
        Push(new AddAllianceNotify { guild = other });
        Push(new AddAllianceNotify { guild = new() { guildId = "8", guildName = "" } });
        Assert.Equal((false, false), (pane.findAllyGuildButton.IsUsable, Request().okBtn.Node.Active));
        Push(new DismissAllianceNotify { guildId = "9" });
        Assert.True(Request().okBtn.Node.Active);
        var ally = Assert.Single(Layer.GetAllBelow<AllyGuildCell>(withInactive: false));
        Assert.Equal(("8", true), (ally.GetData().guildId, ally.End.Active));
        // The record is scripted again in case the change of rank makes the client fetch it. He
        // becomes a 堂主, who has no ally right in Ranks, so the way to end an alliance disappears.
        Answer("/guild/getGuildById", Guild);
        Push(new GuildPlayerPositionUpNotify { guildId = "1", list = [new() { playerId = MyId, position = GuildPosition.GuildPositionEnum_Master_Tang }] });
        Step();
        Assert.False(ally.End.Active);

        static GuildDto Other(string id, List<SimpleGuildDto>? allies = null, List<SimpleGuildDto>? asking = null) =>
            new() { guildId = id, guildName = id, players = [], approvalPlayers = [], alliances = allies ?? [], approvalAlliances = asking ?? [], applyAllianceIds = [] };

        // Fails unless exactly one offer is shown, which holds here because only guild 7 has
        // asked.
        GuildApprovalAllianceCell Request() => Layer.GetAllBelow<GuildApprovalAllianceCell>(withInactive: false).Single();

        string Captions() => string.Join(' ', Layer.GetAllBelow<GuildDiplomacyCell>(withInactive: false).Select(static cell => cell.btn.Caption!.Text));
    }

    /// <summary>
    /// Length goes by width, a Chinese character counting two: 山河 is 4 and abcdefgh 8, both
    /// accepted, while 山 with 2 and 山河万里行 with 10 are refused. A space is refused even in a name of
    /// fitting length.
    /// </summary>
    [Theory]
    [InlineData("山河", true)]
    [InlineData("abcdefgh", true)]
    [InlineData("山", false)]
    [InlineData("山河万里行", false)]
    [InlineData("山 河", false)]
    public void A_guild_has_a_short_name(string name, bool isAsked)
    {
        Me.grade = 35;
        ProxyGuildModule.Open();
        Step();
        Shown<GuildCreateController>().nameInput.Value = name;
        _ = Asked;
        Click(Layer.FindBelow("createBtn")!);
        Assert.Equal(isAsked ? ["/guild/createNewGuild " + name] : [], Asked);
    }

    [Fact]
    public void The_tree_is_watered_and_its_fruit_picked()
    {
        Join();
        var pet = new PetDto { id = "a", petId = 1, grade = 1, equipmentDtos = [] };
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [pet] });
        Me.lineupDto!.first.Add(new LineupPetDto { petDto = pet });
        // One minute before three in the morning, so the tree still counts the day before until
        // the time is moved on below.
        SetTime(179);
        (Me.wealth!.gold, Me.wealth.silver) = (20, 500);
        // The bar stands at 300 of the 600 that level 1 needs. Two waterings will go through, and
        // the third press is refused without a request.
        Answer("/guild/holyTreeDto", new GuildHolyTreeDto { guildId = "1", playerId = MyId, treeGrade = 1, currMaturity = 300, waterCount = 2 });
        ProxyGuildModule.OpenTree();
        Step(6);
        var window = Shown<GuildTreeController>();
        Assert.Equal((123f, "成熟度 [1eff38]+50[-]\n人物经验 [1eff38]+130[-]\n妖灵经验 [1eff38]+70[-]"), (window.ExpBarSprite.Node.LocalScale.X, window.rewardlbl.Text));
        Answer("/guild/holyTreeGrowth", new SuccessResponse());
        _ = Asked;
        Click(window.Node.FindChild("Care/Water")!);
        // With a full bar the pet learns nothing more.
        pet.exp = 100;
        // Waits until a press counts again after the last one.
        StepSeconds(0.5);
        Click(window.goldlbl);
        // The reward text is made anew on the choice: 2 * 30 = 60 for the player, the contribution
        // of 30, and no line for the pet, whose bar is at the 100 it needs.
        Assert.Equal((false, "人物经验 [1eff38]+60[-]\n帮会贡献 [1eff38]+30[-]"), (window.silverCheckbox.IsTicked, window.rewardlbl.Text));
        Answer("/guild/holyTreeGrowth", new SuccessResponse());
        Click(window.Node.FindChild("Care/Water")!);
        // It has lifted him to the next level.
        Push(new PlayerExpNotify { playerId = MyId, grade = Me.grade + 1 });
        Assert.StartsWith("人物经验 [1eff38]+62[-]", window.rewardlbl.Text, StringComparison.Ordinal);
        Click(window.Node.FindChild("Care/Water")!);
        Assert.Equal(["/guild/holyTreeGrowth 2", "/guild/holyTreeGrowth 1"], Asked);
        Assert.Equal(["获得成熟度:50", "获得人物经验:130", "获得妖灵经验:70", "获得人物经验:60", "获得帮会贡献:30", "red: 您今天已经浇灌过了!"], TakeTold());

        // Twelve fruits are added but level 1 stores 10, so two are lost. Picking ten at 100 each
        // makes the 1000 in the question.
        Push(new GuildHolyTreeMatureNotify { guildId = "1", addFruitCount = 12 });
        Assert.Equal("x10", window.seedlbl.Text);
        Click(window.treeSprite);
        Assert.Equal(["本次采摘将获得1000人物经验,是否采摘？"], TakeTold());
        Answer("/guild/pickFruit", new SuccessResponse());
        // The answer is scripted before he agrees, and the store is emptied only when it has come.
        Yes!();
        Step();
        Assert.Equal("x0", window.seedlbl.Text);
        window.Node.Send("OnUpgrade");
        Assert.StartsWith("升级圣树需要100帮会资金,您现在拥有100", TakeTold()[^1], StringComparison.Ordinal);
        _ = Asked;
        Push(new GuildHolyTreeUpGradeNotify { guildId = "1", newGrade = 2 });
        // Somebody else was faster.
        Yes!();
        Step();
        Assert.Empty(Asked);
        // Level 2 has a maturity of 0 and so nothing to fill, which hides the bar. The kind of
        // watering he chose stays ticked.
        Assert.Equal(("Lv2", false, true), (window.treeLvLabel.Text, window.ExpBarSprite.Node.Active, window.goldCheckbox.IsTicked));

        // At the last level there is nothing more to learn.
        Me.grade = 99;
        // The level is the same as before, the notice only makes the window write its text again
        // with the new grade.
        Push(new GuildHolyTreeUpGradeNotify { guildId = "1", newGrade = 2 });
        Assert.Equal("帮会贡献 [1eff38]+30[-]", window.rewardlbl.Text);

        // Its day begins at three.
        SetTime(181);
        _ = Asked;
        Answer("/guild/holyTreeDto", new GuildHolyTreeDto { guildId = "1", playerId = MyId, treeGrade = 2, waterCount = 1 });
        Answer("/guild/holyTreeGrowth", new SuccessResponse());
        window.Node.Send("OnWater");
        Step(6);
        Assert.Equal(["/guild/holyTreeDto", "/guild/holyTreeGrowth 1"], Asked);

        // Sets the server's clock to a minute of its present date, so 179 is 2:59 and 181 is 3:01
        // of the same day.
        void SetTime(int minutes) => Push(new ServerTimeDto { time = new DateTimeOffset(SystemTimeManager.GetDateTime().Date.AddMinutes(minutes)).ToUnixTimeMilliseconds() });
    }
}

/// <summary>
/// Gives the option cells in the order of the prefab. The test of a new rank relies on it, as it
/// picks the one for rank 4 by index 3.
/// </summary>
static class GuildPaneParts
{
    public static List<GuildOptCell> GetCells(this GuildMemberContent pane) => pane.guildOptPane.Node.GetAllBelow<GuildOptCell>();
}
