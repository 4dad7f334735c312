/*
 * Checks the life among players: guilds, alliances, letters, friends, the tower and the arena,
 * with real callers and with people the server plays itself. Requests go through callers, while
 * levels, money and guilds are often set directly on the server's records and modules to reach a
 * situation quickly. Creating a Folk or a Society fills the server with people as a side effect,
 * so the object itself is thrown away. These people act only as time passes, so such tests step
 * the loop before they look at letters, pushes or guilds.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class SocietyTests : ServerTest
{
    [Fact]
    public void A_guild_is_founded_joined_ruled_and_left()
    {
        var (boss, other) = (Enter("云舟"), Enter("苏小满"));
        Assert.Equal("创建帮会需要15级以上", boss.Refused(GuildService.createNewGuild("青溪会")));
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        // This is exactly the price of founding a guild, since 0 is left afterwards. The level has
        // to be raised first, because a new player is refused below 15.
        Server.Player("云舟").Record.wealth!.silver = 20_000;
        var guild = boss.Ask<GuildDto>(GuildService.createNewGuild("青溪会"));
        Assert.Equal(0, Server.Player("云舟").Record.wealth!.silver);
        // Its funds are enough for one of the next two levels.
        Server.Module<GuildModule>().Earn(Server.Module<GuildModule>().Guilds[0], 7000);
        boss.Do(GuildService.guildUpGrade());
        Assert.Equal("帮会资金不足", boss.Refused(GuildService.guildUpGrade()));

        // The boss learns the applicant's id from the push, and the later steps use that id for
        // this member.
        other.Do(GuildService.applyJoin(guild.guildId));
        var asking = boss.Heard<GuildApprovalPlayerDto>().playerId;
        boss.Do(GuildService.approval(true, asking));
        Assert.Equal(asking, other.Heard<GuildAddPlayerNotify>().newPlayerDto!.playerId);
        Assert.Equal("您的职位没有这个权限", other.Refused(GuildService.updateNotice("我来写")));
        // An ordinary member can't take over the guild. The same transfer succeeds further down,
        // once he has been made an elder.
        Assert.Equal("只能转让给长老", boss.Refused(GuildService.transferBoss(asking)));

        // Who may invite others can't send them away, and an elder has no power over his equals.
        var (guest, invited) = (Enter("程寻"), Server.Player("程寻").Id);
        boss.Do(GuildService.appointPosition(asking, GuildPosition.GuildPositionEnum_Master_Tang));
        other.Do(GuildService.invite(invited));
        // Saying no doesn't bar the guest: a second invitation can be sent and accepted.
        guest.Do(GuildService.inviteCallBack(asking, false));
        other.Do(GuildService.invite(invited));
        guest.Do(GuildService.inviteCallBack(asking, true));
        Assert.Equal("您的职位没有这个权限", other.Refused(GuildService.expel(invited)));
        Assert.Equal("您的职位没有这个权限", other.Refused(GuildService.appointPosition(invited, GuildPosition.GuildPositionEnum_Elder)));
        // As Master_Tang he may give his own rank to another but not the rank of elder. As an
        // elder he can't name another elder either; only the boss does that here.
        other.Do(GuildService.appointPosition(invited, GuildPosition.GuildPositionEnum_Master_Tang));
        boss.Do(GuildService.appointPosition(asking, GuildPosition.GuildPositionEnum_Elder));
        Assert.Equal("您的职位没有这个权限", other.Refused(GuildService.appointPosition(invited, GuildPosition.GuildPositionEnum_Elder)));
        boss.Do(GuildService.appointPosition(invited, GuildPosition.GuildPositionEnum_Elder));
        Assert.Equal("您的职位没有这个权限", other.Refused(GuildService.expel(invited)));
        boss.Do(GuildService.transferBoss(asking));
        Assert.Equal("苏小满", boss.Heard<GuildBaseDto>().bossNickName);

        // Of these 50 points 40 are left when the total is read at the end, after the player has
        // left this guild and founded another.
        Server.Module<GuildModule>().Contribute(Server.Player("云舟"), 50);
        boss.Do(GuildService.leave());
        Assert.Equal(Server.Player("云舟").Id, other.Heard<GuildRemovePlayerNotify>().removePlayerId);
        // The waiting time holds both ways: he can't apply, and the new boss can't invite him.
        Assert.Equal("离开帮会24小时后才可再次加入帮会", boss.Refused(GuildService.applyJoin(guild.guildId)));
        Assert.StartsWith("对方刚离开帮会", other.Refused(GuildService.invite(Server.Player("云舟").Id)));
        // Somebody who was sent away can be invited again at once, unlike one who left by himself.
        // The invitation is left open on purpose, so that dismissing the guild has one to make
        // void.
        other.Do(GuildService.expel(invited));
        other.Do(GuildService.invite(invited));
        other.Do(GuildService.dismiss());
        Assert.Equal("邀请已经失效", guest.Refused(GuildService.inviteCallBack(asking, true)));
        Assert.Equal(0, other.Ask<GuildListDto>(GuildService.getAllGuild(1, 20)).total);
        // Somebody may still ask for the old one by its id.
        Assert.NotEqual(guild.guildId, Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会").Id);
        // The new guild bears the old name, but the contribution belongs to the player and came
        // along with him.
        Assert.Equal(40, Server.Module<GuildModule>().EntryOf(Server.Player("云舟"))!.contributionTotal);
    }

    /// <summary>
    /// Twelve people are put at the same spot of the village and looked at through the eyes of a
    /// caller. What he is sent must show clothes, while their own records stay without any.
    /// </summary>
    [Fact]
    public void The_servers_people_wear_clothes_of_their_own_for_the_eye_only()
    {
        const int Village = 1340, Count = 12;
        var people = Enumerable.Range(0, Count).Select(number => Folk.Person(Server, $"路人{number}")).ToList();
        foreach (var person in people)
            Server.Module<SceneModule>().Bring(person, Village, 0, 0);
        var seen = Look("云舟").playerDtos.FindAll(player => people.Exists(person => person.Id == player.id));
        // Gender and the list of worn pieces together make up one look, so 12 different values
        // mean that no two people are dressed alike.
        Assert.Equal(Count, seen.DistinctBy(static player => (player.gender, string.Join(' ', player.dress!.dress.Select(static worn => worn.dressPropId)))).Count());
        // Each piece is followed from its prop to its row in the dress table, whose sex must be
        // the wearer's and whose part must be the one it is worn on.
        Assert.All(seen.SelectMany(static player => player.dress!.dress.Select(worn => (player, worn))), pair =>
            Assert.Equal((pair.player.gender, pair.worn.part), Server.Tables.Find<Dress>(Server.Tables.Find<DressProp>(pair.worn.dressPropId)!.dressId) is { } row ? (row.sex, row.part) : default));
        Assert.All(people, static person => Assert.Empty(person.Record.dress!.dress));

        // Enter would throw the scene away, and here the scene is what must be examined, so the
        // login and the entering are done by hand.
        SceneDto Look(string name)
        {
            var caller = Connect();
            caller.LogIn(name);
            return caller.Ask<SceneDto>(SceneService.enter(Village));
        }
    }

    [Fact]
    public void An_alliance_is_asked_for_settled_for_all_who_could_answer_and_ended()
    {
        var (boss, elder, other) = (Enter("云舟"), Enter("苏小满"), Enter("程寻"));
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        var guilds = Server.Module<GuildModule>();
        // Founding through the module skips the price and the level that a request has to meet, so
        // the tests can have a guild in one call.
        var (own, theirs) = (guilds.Found(Server.Player("云舟"), "青溪会"), guilds.Found(Server.Player("程寻"), "听松阁"));
        elder.Do(GuildService.applyJoin(own.Id));
        boss.Do(GuildService.approval(true, Server.Player("苏小满").Id));
        boss.Do(GuildService.appointPosition(Server.Player("苏小满").Id, GuildPosition.GuildPositionEnum_Elder));
        other.Do(GuildService.ally(own.Id));
        // The elder's no settles the matter for the boss as well, who is told to drop the request
        // from his list.
        elder.Do(GuildService.approvalAlliance(false, theirs.Id));
        Assert.Equal(theirs.Id, boss.Heard<AllyRemoveNotify>().guildId);

        // Both ask, and one yes is enough.
        other.Do(GuildService.ally(own.Id));
        boss.Do(GuildService.ally(theirs.Id));
        // The yes also uses up the request that the boss himself had sent. The other boss is told
        // that it is gone, and answering it now is refused as out of date.
        boss.Do(GuildService.approvalAlliance(true, theirs.Id));
        Assert.Equal(own.Id, other.Heard<AllyRemoveNotify>().guildId);
        Assert.Equal("该申请已经失效", other.Refused(GuildService.approvalAlliance(true, own.Id)));

        // Once it has ended either can ask again.
        boss.Do(GuildService.dismissAlliance(theirs.Id));
        other.Do(GuildService.ally(own.Id));
    }

    /// <summary>
    /// Both bosses enter the land of their guilds one after the other. The second must find only
    /// himself there; in a shared place he would see the first one too.
    /// </summary>
    [Fact]
    public void Each_guild_has_its_land_to_itself()
    {
        var (one, other) = (Enter("云舟"), Enter("苏小满"));
        Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会");
        Server.Module<GuildModule>().Found(Server.Player("苏小满"), "听松阁");
        one.Ask<SceneDto>(GuildService.corpsEnter());
        Assert.Equal("苏小满", Assert.Single(other.Ask<SceneDto>(GuildService.corpsEnter()).playerDtos).nickname);
    }

    [Fact]
    public void Guilds_and_letters_know_a_player_by_his_new_name()
    {
        var (one, other) = (Enter("云舟"), Enter("苏小满"));
        Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会");
        // The letter is sent before the name changes, so it shows whether the sender's name is
        // looked up when the letter is read. The reply goes to the name on the letter and so needs
        // the present one.
        one.Do(MailService.send("苏小满", "好友信件", "在吗"));
        one.Ask<PlayerNickNameDto>(PlayerService.modify("云二"));
        Assert.Equal("云二", other.Ask<GuildListDto>(GuildService.getAllGuild(1, 20)).list[0].bossNickName);
        // The box can hold other kinds of mail as well, so the letter is picked by its type.
        var letter = other.Ask<DataList>(MailService.mine()).items.OfType<MailDto>().Single(static letter => letter.type == MailDto.MailType_Player);
        other.Do(MailService.send(letter.fromName, "回复", "在"));
    }

    [Fact]
    public void Who_asks_to_join_a_guild_gets_his_answer_even_when_he_has_gone()
    {
        var (boss, other) = (Enter("云舟"), Enter("苏小满"));
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        var (guild, asking) = (Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会"), Server.Player("苏小满"));
        // With an empty box, the single letter found below must be the refusal.
        MailModule.Box(asking).Clear();
        other.Do(GuildService.applyJoin(guild.Id));
        boss.Do(GuildService.approval(false, asking.Id));
        Assert.StartsWith("多谢您想和我们同行", Assert.Single(MailModule.Box(asking)).body);
        other.Do(GuildService.applyJoin(guild.Id));
        // The applicant is gone before the yes comes. He still has to become a member and find the
        // news as the last letter in his box, sent in the guild's name.
        Server.Disconnect(asking);
        boss.Do(GuildService.approval(true, asking.Id));
        Assert.Equal(("青溪会", "您的申请通过了。从今天起，这里也是您的家。"), (MailModule.Box(asking)[^1].fromName, MailModule.Box(asking)[^1].body));
        Assert.Equal(guild.Id, asking.Record.guildId);
    }

    [Fact]
    public void The_tree_bears_fruit_for_everybody_who_waters_it_often_enough()
    {
        var caller = Enter("云舟");
        var guild = Server.Module<GuildModule>().Found(Server.Player("云舟"), "青溪会");
        var (wealth, gold) = (Server.Player("云舟").Record.wealth!, Server.Player("云舟").Record.wealth!.gold);
        // Three waterings are allowed in a day. Each costs 20 gold and adds 150 to the growth,
        // which makes 60 gold and 450 in all; the fourth is refused.
        for (var i = 0; i < 3; i++)
            caller.Do(GuildService.holyTreeGrowth(1));
        Assert.Equal("您今天已经浇灌过了!", caller.Refused(GuildService.holyTreeGrowth(1)));
        Assert.Equal((0, 0, 450), Tree());
        Assert.Equal(gold - 60, wealth.gold);
        // 450 and 200 make 650. Of these, 600 turn into 3 fruits and 50 stay for the next round.
        Server.Module<GuildModule>().Ripen(guild, 200);
        Assert.Equal((0, 3, 50), Tree());
        // Picking takes all three fruits but leaves the growth of 50 untouched. It tells the
        // caller both the guild's funds and his own contribution, each 150 by now.
        caller.Do(GuildService.pickFruit());
        Assert.Equal((150, 90 + 60), (caller.Heard<GuildBaseDto>().assets, caller.Heard<GuildPlayerContributionNotify>().contributionTotal));
        Assert.Equal((0, 0, 50), Tree());
        // The funds of 150 grow to 1650, which pays for one level of the tree but not for two.
        Server.Module<GuildModule>().Earn(guild, 1500);
        caller.Do(GuildService.holyTreeUpGrade());
        Assert.Equal("帮会资金不足", caller.Refused(GuildService.holyTreeUpGrade()));

        (int, int, int) Tree() => caller.Ask<GuildHolyTreeDto>(GuildService.holyTreeDto()) is var tree ? (tree.waterCount, tree.fruitCount, tree.currMaturity) : default;
    }

    [Fact]
    public void Friends_are_seen_as_they_are_now()
    {
        var caller = Enter("云舟");
        var friend = Server.Player("苏小满");
        Server.Module<FriendModule>().Befriend(Server.Player("云舟"), friend);
        var since = Seen().createTime;
        // A day goes by so that a time of friendship worked out afresh at each request would
        // differ from the first one. Name, level and line-up must follow the friend's record, and
        // only this time stays.
        Pass(TimeSpan.FromDays(1));
        (friend.Record.nickname, friend.Record.grade) = ("苏大满", 20);
        Server.Module<PetModule>().Give(friend, 1006, Trace.Start);
        Assert.Equal(("苏大满", 20, since), (Seen().player!.nickname, Seen().player!.grade, Seen().createTime));
        Assert.Equal(friend.Record.lineupDto!.first.Count, Seen().shortLineupDto!.first.Count);

        FriendRelationDto Seen() => Assert.Single(caller.Ask<PlayerFriendDto>(FriendService.enter()).friendRelations);
    }

    [Fact]
    public void Others_have_climbed_the_tower_before_the_player_but_none_as_far_as_Lark()
    {
        _ = new Society(Server);
        var ranks = Enter("云舟").Ask<TowerRankListDto>(TowerService.topRankList()).ranks;
        Assert.Equal(Server.Tables.Setting(QVStaticConfigs.TOWER_MAX_RANK), ranks.Count);
        Assert.Equal(Collector.Account, ranks[0].playerDto!.nickname);
        // The collector stands at the head of the list, and the others must have climbed at least
        // one floor but fewer than he has. The list is also exactly as long as the table's setting
        // allows.
        Assert.All(ranks.Skip(1), rank => Assert.InRange(rank.top, 1, ranks[0].top - 1));
    }

    [Fact]
    public void A_player_called_like_one_of_them_has_a_hero_of_her_own()
    {
        // The language has to be set before the society is created, since its people get their
        // names then.
        Server.IsEnglish = true;
        _ = new Society(Server);
        // Named looks for the name people see, Player for the account. Somebody who logs in as
        // Daisy must get a player of her own, under another name, and not the one the server
        // plays.
        var daisy = Server.Named("Daisy");
        Assert.NotSame(daisy, Server.Player("Daisy"));
        Assert.NotEqual("Daisy", Server.Player("Daisy").Record.nickname);
        Assert.Equal("Lark", Server.Player("lark").Record.nickname);
    }

    /// <summary>
    /// The hero is raised to the level with a fixed seed, so his power is the same in each run. At
    /// level 15 the rivals may have levels from 9 to 21; with a power of 1600 they would need
    /// between 1000 and 2560.
    /// </summary>
    [Theory]
    [InlineData(15)]
    [InlineData(32)]
    [InlineData(46)]
    public void In_the_arena_players_meet_rivals_of_about_their_own_level(int grade)
    {
        _ = new Society(Server);
        var caller = Enter("云舟");
        var hero = Server.Player("云舟");
        Folk.Raise(Server, hero, grade, new Random(1));
        var (power, lobby) = (Server.Module<PlayerModule>().PowerOf(hero), caller.Ask<ChallengeLobby>(ChallengeService.enter()));
        Assert.Equal(power, lobby.challengeInfo!.fighting);
        // Only the last two rivals of the list are held to these bounds.
        Assert.All(lobby.challengeList!.playerDtos[^2..], rival => Assert.InRange(rival.player!.grade, grade - 6, grade + 6));
        Assert.All(lobby.challengeList.playerDtos[^2..], rival => Assert.InRange(rival.fighting, power / 1.6, power * 1.6));
        // With all that the story gives one has about 2,000 at its end, and real rivals from there on.
        Assert.InRange(Server.Players.Select(Server.Module<PlayerModule>().PowerOf).OrderDescending().ElementAt(59), 1800, 2300);
    }

    [Fact]
    public void Few_strangers_want_to_be_friends_at_a_time_and_each_says_it_his_own_way()
    {
        // The dice are fixed before the society is created, so that its first draws can be
        // repeated too.
        Server.Dice = new Random(1);
        _ = new Society(Server);
        Enter("云舟");
        Server.Player("云舟").Record.grade = 12;
        // Those present are noted before time passes, and whoever asks for friendship must be one
        // of them.
        var neighbours = Server.Module<SceneModule>().Present(Server.Player("云舟").Record.sceneId).Select(static player => player.Id).ToList();
        // Each round is 5 seconds, so 2160 rounds make 3 hours. The step of play after each lets
        // the server take its turn.
        for (var breath = 0; breath < 12 * 60 * 3; breath++)
        {
            Loop.Step(1f / GameLoop.FramesPerSecond, 5);
            Play.Step();
        }
        var requests = MailModule.Box(Server.Player("云舟")).FindAll(static mail => mail.type == MailDto.MailType_Invite);
        // There must be exactly two requests, and their words must differ.
        Assert.Equal((2, 2), (requests.Count, requests.DistinctBy(static mail => mail.body).Count()));
        Assert.All(requests, request => Assert.Contains(request.fromId, neighbours));
    }

    /// <summary>
    /// The player joins a guild that isn't allied with the collector's. In the hour that follows
    /// his guild may find allies, but the number of the collector's alliances must stay as it was.
    /// </summary>
    [Fact]
    public void Nobody_looks_for_allies_in_another_players_name()
    {
        Server.Dice = new Random(1);
        _ = new Society(Server);
        Enter("云舟");
        Server.Player("云舟").Record.grade = 40;
        var guilds = Server.Module<GuildModule>();
        var collectors = guilds.GuildOf(Server.Player(Collector.Account))!;
        // An alliance already made between the two guilds would hide what is tested, since a new
        // one between them is what would raise the collector's count.
        var joined = guilds.Guilds.First(guild => guild != collectors && !guild.Record.alliances.Exists(ally => ally.guildId == collectors.Id));
        guilds.Join(joined, Server.Player("云舟"), GuildPosition.GuildPositionEnum_Masses);
        var allies = collectors.Record.alliances.Count;
        for (var breath = 0; breath < 12 * 60; breath++)
        {
            Loop.Step(1f / GameLoop.FramesPerSecond, 5);
            Play.Step();
        }
        // This shows that the guild has an ally by the end; without it an unchanged count below
        // would say little.
        Assert.NotEmpty(joined.Record.alliances);
        Assert.Equal(allies, collectors.Record.alliances.Count);
    }

    [Fact]
    public void Those_who_are_always_in_the_village_answer_too()
    {
        // Folk and Society are given the same names, so these people both stand in the village and
        // answer letters.
        _ = new Folk(Server, "顾听澜", "苏小满");
        _ = new Society(Server, "顾听澜", "苏小满");
        var (caller, neighbour, played) = (Enter("云舟"), Server.Player("顾听澜"), Server.Player("苏小满"));
        // Logging in once makes this person somebody's player, even though the link is closed
        // again at once.
        Enter("苏小满");
        Server.Disconnect(played);
        Server.Player("云舟").Record.wealth!.gold = 5000;
        MailModule.Box(Server.Player("云舟")).Clear();
        // Old worlds have letters of players who are lost.
        Server.Module<MailModule>().Deliver(neighbour, new() { type = MailDto.MailType_Invite, fromId = "70" });
        caller.Do(MailService.send("顾听澜", "好友信件", "在吗"));
        caller.Do(MailService.send("苏小满", "好友信件", "在吗"));
        caller.Do(FriendService.inviteByNickname("顾听澜"));
        caller.Do(FriendService.donate(neighbour.Id, 9, true));
        Pass(TimeSpan.FromSeconds(6));
        var letters = MailModule.Box(Server.Player("云舟")).FindAll(letter => letter.fromId == neighbour.Id);
        Assert.Contains(letters, static letter => letter.subject == "回复:好友信件");
        // Whoever wants no friend says so in a letter.
        Assert.Equal(2, letters.Count + caller.Pushes.OfType<FriendRelationDto>().Count());
        Assert.Equal(9, Server.Player("云舟").Record.charm);
        // Whom somebody has played answers for himself.
        Assert.Contains(MailModule.Box(played), static letter => letter.subject == "好友信件");
    }

    /// <summary>
    /// Two guild requests and several offers of friendship wait at the same time, and all must be
    /// settled after eleven seconds. Which way a stranger decides is left open; that he answers is
    /// not.
    /// </summary>
    [Fact]
    public void Other_players_answer_after_a_moment()
    {
        _ = new Society(Server);
        var caller = Enter("云舟");
        // He has heard of the letter that welcomes him.
        caller.Pushes.Clear();
        var strangers = caller.Ask<DataList>(FriendService.randomPlayers()).items.Cast<ShortQVPlayerDto>().ToList();
        foreach (var stranger in strangers)
            caller.Do(FriendService.inviteByNickname(stranger.nickname));
        Server.Player("云舟").Record.grade = 40;
        // The guild is taken from the second page of the list, while the newcomer asks the
        // collector's guild, so two guilds have to deal with a request.
        var guild = caller.Ask<GuildListDto>(GuildService.getAllGuild(2, 20)).list[0];
        caller.Do(GuildService.applyJoin(guild.guildId));
        var newcomer = Enter("苏小满");
        Server.Player("苏小满").Record.grade = 40;
        var collectors = Server.Module<GuildModule>().GuildOf(Server.Player(Collector.Account))!;
        newcomer.Do(GuildService.applyJoin(collectors.Id));
        for (var second = 0; second < 11; second++)
            StepSeconds(1);
        // One more step follows the last second, before the results are read.
        Play.Step();
        Assert.Same(collectors, Server.Module<GuildModule>().GuildOf(Server.Player("苏小满")));
        Assert.NotEmpty(caller.Pushes.OfType<FriendRelationDto>());
        // Whoever wants no friend says so in a letter.
        Assert.Equal(strangers.Count, caller.Pushes.OfType<FriendRelationDto>().Count() + caller.Pushes.OfType<MailNotify>().Count(static mail => mail.type == MailDto.MailType_Player));
        // Whether the guild said yes or no doesn't matter here, only that the request no longer
        // waits in any guild.
        Assert.DoesNotContain(Server.Module<GuildModule>().Guilds, static guild => guild.Record.approvalPlayers.Exists(static asking => asking.nickName == "云舟"));
    }
}
