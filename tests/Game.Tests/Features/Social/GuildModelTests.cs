/*
 * Tests how the guild model follows the server: the order of members, leaving and expulsion, join
 * requests, alliance offers and invitations. A test that needs a full guild calls Join first,
 * after which Guild is the record the model itself holds. It then scripts an answer or pushes a
 * notice and compares the model, the requests in Asked and the messages from TakeTold. Reading
 * either of those two also empties it, so a bare discard marks the point from which the next
 * comparison counts. An answer has to be scripted before the call that sends its request.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class GuildModelTests : GuildTest
{
    /// <summary>
    /// Higher values stand first, and Join spreads them so that each order differs from the ranks.
    /// Ranks 1 to 5 get the levels 2, 4, 1, 3, 0, hence 2 4 1 3 5, and the contributions 3, 1, 4,
    /// 2, 0, hence 3 1 4 2 5. The login times are 2, 4, 1, 3, 0 too, but rank 5 is made online and
    /// goes before everybody who isn't.
    /// </summary>
    [Theory]
    [InlineData(GuildModel.GuildMember_Sort_Null, "1 2 3 4 5")]
    [InlineData(GuildModel.GuildMember_Sort_Lv, "2 4 1 3 5")]
    [InlineData(GuildModel.GuildMember_Sort_Position, "1 2 3 4 5")]
    [InlineData(GuildModel.GuildMember_Sort_WeekContribution, "3 1 4 2 5")]
    [InlineData(GuildModel.GuildMember_Sort_LastLoginTime, "5 2 4 1 3")]
    public void Members_stand_in_the_order_asked_for(int order, string ranks)
    {
        Join();
        Guild.players[4].hasOnline = true;
        Assert.Equal(ranks, string.Join(' ', Model.getPlayers(order).Select(static player => player.position)));
    }

    /// <summary>
    /// The reply and the removal notice both mean that he is out, and they may come in either
    /// order. Whichever is first settles it, the other must add no second message. Only the wording
    /// of a leave depends on the order.
    /// </summary>
    [Theory]
    [InlineData("/guild/leave", true, "您离开了青溪会帮会")]
    [InlineData("/guild/leave", false, "您退出了【青溪会】，从此天高海阔任君遨游")]
    [InlineData("/guild/dismiss", true, "您解散帮会")]
    [InlineData("/guild/dismiss", false, "您解散帮会")]
    public void Who_leaves_is_out_once_whatever_is_told_first(string way, bool isReplyFirst, string told)
    {
        Join();
        var removal = new GuildRemovePlayerNotify { guildId = "1", removePlayerId = MyId };
        // The handler pushes the notice from within the request, which fixes its place before or
        // after the reply.
        Answer(way, (client, request) =>
        {
            if (!isReplyFirst)
                Server.Push(removal);
            client.Reply(request, new SuccessResponse());
            if (isReplyFirst)
                Server.Push(removal);
        });
        var missions = MissionManager.Instance.model;
        // A guild mission in progress has to be given up together with the membership.
        missions.AddMission(new() { missionId = 5, status = PlayerMissionDto.PlayerMissionStatus_Progress, mission = new CycleMission { cycleMissionTypeId = CycleMissionType.CycleMissionTypeEnum_GUILD } });
        // Other guilds may have asked for an alliance, which is no concern of his now.
        var isAsked = true;
        // Starts as true, so the test passes only if the model itself reports that no offer waits
        // any more.
        Model.AllyWaits += waits => isAsked = waits;
        if (way == "/guild/leave")
            Model.leaveGuild();
        else
            Model.dismissGuild();
        // The guild's record is still on its way.
        Answer("/guild/getGuildById", Guild);
        // No Step has run since he asked to go, so this fetch overlaps with his departure. The
        // late record still lists him and must not put him back, which is why getSelf has to be
        // null at the end.
        Model.upDateGuildInfo(null);
        Step();
        Assert.Equal([told], TakeTold());
        Assert.False(isAsked);
        Assert.Empty(missions.GetAcceptedmissions());
        Assert.False(PlayerModel.Instance.hasGuild());
        Assert.Null(Model.getSelf());
    }

    [Fact]
    public void An_expelled_player_has_to_leave_the_territory_even_after_a_refused_wish_to_go()
    {
        Join();
        // Scene 1343 is the guild's own territory, both in the scene rows and in the guildSceneId
        // that Join sets.
        Enter(new SceneDto { id = 1343 }, Passer(MyId));
        Answer("/guild/leave", Answers.Error("帮战期间不能离开"));
        Model.leaveGuild();
        Step();
        _ = Asked;
        // The refused wish must leave nothing behind that would make the later expulsion look like
        // his own leave. The request to quit the scene stays unanswered, so what is told can't
        // depend on its reply.
        Answer("/guild/leaveGuildScene", Answers.Silence);
        Push(new GuildRemovePlayerNotify { guildId = "1", removePlayerId = MyId });
        Assert.Equal(["/guild/leaveGuildScene"], Asked);
        Assert.Equal(["red: 帮战期间不能离开", "被请离【青溪会】，帮会任务自动放弃，个人贡献值保留80%"], TakeTold());
    }

    [Fact]
    public void Who_is_sent_away_before_the_guilds_record_has_come_is_out_as_well()
    {
        (Me.guildId, Me.guildName) = ("1", "青溪会");
        // Without Join the model has no member list to look in, only the guild id on the player.
        // The notice about p1 must leave him in, the one with his own id must take him out.
        Push(new GuildRemovePlayerNotify { guildId = "1", removePlayerId = "p1" });
        Assert.True(PlayerModel.Instance.hasGuild());
        Push(new GuildRemovePlayerNotify { guildId = "1", removePlayerId = MyId });
        Assert.Equal((false, "被请离【青溪会】，帮会任务自动放弃，个人贡献值保留80%"), (PlayerModel.Instance.hasGuild(), Assert.Single(TakeTold())));
    }

    /// <summary>
    /// Success removes the request, and so does error 1113, although its message is still shown in
    /// red. Error 2 shows the same text but keeps the request, so it's the code that decides and
    /// not the message.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1113, true)]
    [InlineData(2, false)]
    public void A_join_request_goes_when_it_is_settled(int error, bool isGone)
    {
        Join();
        Push(new GuildApprovalPlayerDto { playerId = "9", nickName = "程寻" });
        Answer("/guild/approval", error == 0 ? Answers.Reply(static () => new SuccessResponse()) : Answers.Error("已经入帮", error));
        Model.approval(true, "9", null);
        Step();
        Assert.Equal(isGone, Model.getApprovalPlayers().Count == 0);
        Assert.Equal(error != 0, Told.Contains("red: 已经入帮"));
        // Refusing all has to empty the list in each case, also when the single approval has left
        // the request in it.
        Answer("/guild/clearApproval", new SuccessResponse());
        Model.refuseAll(null);
        Step();
        Assert.Empty(Model.getApprovalPlayers());
    }

    [Fact]
    public void Pushes_keep_the_guild_up_to_date()
    {
        new SocialFeature().PlayerEnters();
        Join();
        // The upgrade costs 150 but the guild owns 100: the assets stop at 0 and don't become -50.
        Push(new GuildUpGrade { id = 3, capacity = 40, consumeGuildAssets = 150, attachEffect = "", channelMsg = "" });
        Assert.Equal((3, 40, 0), (Guild.grade, Guild.capacity, Guild.assets));
        // The id is that of another guild, so the name of his own has to stay.
        Push(new GuildBaseDto { guildId = "2", guildName = "别家" });
        Push(new GuildApprovalPlayerDto { playerId = "9", nickName = "程寻" });
        // Joining makes the sixth member and takes the same player off the list of requests.
        Push(new GuildAddPlayerNotify { guildId = "1", newPlayerDto = new() { playerId = "9", nickName = "程寻", position = 5 } });
        Assert.Equal(("青溪会", 6, 0), (Guild.guildName, Guild.players.Count, Guild.approvalPlayers.Count));
        // The new leader becomes the boss in the guild's record too. An id that isn't among the
        // members is passed over without stopping the rest of the list.
        Push(new GuildPlayerPositionUpNotify { guildId = "1", list = [new() { playerId = "9", position = 1 }, new() { playerId = "nobody", position = 2 }] });
        Push(new PlayerUpdateNicknameNotify { playerId = "9", newNickname = "程二" });
        Push(new PlayerLogonNotify { logonPlayerId = "9" });
        // The boss name was copied at the promotion, so the later change of name shows in the
        // member's entry but not here.
        Assert.Equal(("9", "程寻"), (Guild.bossId, Guild.bossNickName));
        Assert.Equal(("程二", true, "帮主"), (Guild.players[^1].nickName, Guild.players[^1].hasOnline, Guild.players[^1].playerPosition?.name));
        // He has no login time at all and still stands first, because being online counts before
        // the time.
        Assert.Equal("9", Model.getPlayers(GuildModel.GuildMember_Sort_LastLoginTime)[0].playerId);
        Push(new AddAllianceNotify { guild = new() { guildId = "5", guildName = "听松阁" } });
        // One ally of the two that MAX_ALLIANCES allows, so there is room for another.
        Assert.Equal((true, false), (PlayerModel.Instance.isAlliance("5"), Model.isAllianceFull()));
        Push(new DismissAllianceNotify { guildId = "5" });
        Assert.False(PlayerModel.Instance.isAlliance("5"));
    }

    [Fact]
    public void Nobody_waits_for_an_alliance_when_all_are_answered_or_he_has_no_say()
    {
        Join();
        bool? waits = null;
        Model.AllyWaits += now => waits = now;
        Push(new AllyNotify { guild = new() { guildId = "7", guildName = "听松阁" } });
        Push(new AllyNotify { guild = new() { guildId = "8", guildName = "望海楼" } });
        // One of two offers is withdrawn. The other still waits, so the report has to stay true.
        Push(new AllyRemoveNotify { guildId = "7" });
        Assert.True(waits);
        Model.remvoeApprovalAlliance(Guild.approvalAlliances.Single());
        Assert.False(waits);
        Push(new AllyNotify { guild = new() { guildId = "9", guildName = "归云庄" } });
        Assert.True(waits);
        // An offer is still open here, but rank 5 has no ally right in Ranks, so for him nothing
        // waits.
        Push(new GuildPlayerPositionUpNotify { guildId = "1", list = [new() { playerId = MyId, position = 5 }] });
        Assert.False(waits);
    }

    [Theory]
    [InlineData(true, "/guild/inviteCallBack p7 True", "您成功加入了【听松阁】，以后多了一个家啦")]
    [InlineData(false, "/guild/inviteCallBack p7 False", null)]
    public void An_invitation_is_answered(bool accepts, string asked, string? told)
    {
        Push(new GuildInvitaDto { invitaPlayerId = "p8", invitaNickName = "程寻", invitaGuildId = "5", guildName = "长风帮" });
        _ = TakeTold();
        StepSeconds(0.5);
        // The second question comes while he presses the answer to the first, and neither is answered by that.
        var first = Shown<WindowView>().Node.FindChild("Ok")!;
        Push(new GuildInvitaDto { invitaPlayerId = "p7", invitaNickName = "谢砚", invitaGuildId = "4", guildName = "听松阁" });
        Assert.Equal(["谢砚邀请您进入帮会【听松阁】,您确认要进入吗?"], TakeTold());
        Answer("/guild/inviteCallBack", new SuccessResponse());
        _ = Asked;
        Loop.Tap(first);
        Step();
        Assert.Empty(Asked);
        Click(Shown<WindowView>().Node.FindChild(accepts ? "Ok" : "Cancel")!);
        // Only the first request is compared, since joining may be followed by others.
        Assert.Equal(asked, Asked[0]);
        Assert.Equal(told, TakeTold().FirstOrDefault());
        Assert.Equal(accepts, PlayerModel.Instance.hasGuild());
    }

    [Fact]
    public void An_invitation_waits_for_a_player_who_fights()
    {
        var main = UIManager.Instance;
        main.EnterBattleMode();
        // The same invitation comes twice during the fight and must lead to one question after it.
        for (var i = 0; i < 2; i++)
            Push(new GuildInvitaDto { invitaPlayerId = "p7", invitaNickName = "谢砚", invitaGuildId = "4", guildName = "听松阁" });
        Assert.Empty(TakeTold());
        main.ExitBattleMode(needStartWorld: true);
        Assert.Single(TakeTold());
        // The next battle comes before his answer.
        main.CloseOtherModule();
        // Closing the window is no answer, so the question returns after the next battle. Only the
        // Cancel below settles it, and then leaving battle mode brings nothing back.
        main.EnterBattleMode();
        main.ExitBattleMode(needStartWorld: true);
        Assert.Single(TakeTold());
        Answer("/guild/inviteCallBack", new SuccessResponse());
        Click(Shown<WindowView>().Node.FindChild("Cancel")!);
        main.ExitBattleMode(needStartWorld: true);
        Assert.Empty(TakeTold());
    }

    [Fact]
    public void Who_has_asked_to_join_hears_that_he_is_in()
    {
        new SocialFeature().PlayerEnters();
        // The notice carries only ids. The name in the message can come only from this record, so
        // he is told after it has arrived.
        Answer("/guild/getGuildById", new GuildDto { guildId = "4", guildName = "听松阁", players = [], approvalPlayers = [], alliances = [], approvalAlliances = [] });
        Push(new GuildAddPlayerNotify { guildId = "4", newPlayerDto = new() { playerId = PlayerModel.Instance.GetPlayerId() } });
        Step();
        Assert.Equal(["您成功加入了【听松阁】，以后多了一个家啦"], TakeTold());
    }

    /// <summary>
    /// The sign 帮 stands between guild and rank just once. 青溪会 with 长老 gets one put in, 青溪会 with 帮主
    /// has it in the rank, and 长风帮 with 帮主 shares it, giving 长风帮主. A name in Latin letters is set
    /// off by spaces instead.
    /// </summary>
    [Theory]
    [InlineData("青溪会", "长老", "青溪会帮长老")]
    [InlineData("青溪会", "帮主", "青溪会帮主")]
    [InlineData("长风帮", "帮主", "长风帮主")]
    [InlineData("Brook Friends", "帮主", "Brook Friends 帮主")]
    public void A_rank_names_the_guild_once(string guild, string rank, string title) => Assert.Equal(title, Game.UI.AppUtils.GuildTitle(guild, rank));
}
