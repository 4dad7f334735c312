/*
 * Plays the battle of the guilds through its phases: forecast, entry, beginning, end and cleaning
 * up. Rise starts it at once with the neighbours it is given, and Until steps the game until the
 * push that marks a phase has reached a caller. Requests go out through callers, while fights are
 * often cut short by GiveUp on the server, and the step after it carries out the result. Three
 * tests set up small guilds by hand; the long one lets the village's own people fight around a
 * player who digs.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class GuildBattleTests : ServerTest
{
    /// <summary>
    /// The gate has two sides. Passing Gate leads in, to x 13, and passing GateFromWithin leads
    /// out, to x 7; whoever holds either side guards the way in.
    /// </summary>
    const int Vein = 13605001, Gate = 13606001, GateFromWithin = 13606002;

    [Fact]
    public void Guilds_gather_dig_and_drive_each_other_away()
    {
        var (one, other, loner) = (Enter("云舟"), Enter("苏小满"), Enter("江照影"));
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        var guilds = Server.Module<GuildModule>();
        guilds.Found(Server.Player("云舟"), "青溪会");
        var pines = guilds.Found(Server.Player("苏小满"), "听松阁");
        var battle = Server.Module<GuildBattleModule>();
        // With an empty list no neighbours are called, so only the callers act.
        battle.Rise([]);
        Assert.IsType<SuccessResponse>(one.Ask(GuildBattleService.hasActivity()));
        Until<GuildBattleForecast>(one);
        var field = one.Ask<GuildBattleForecast>(GuildBattleService.hasActivity()).sceneId;
        // The forecast already names the scene, but the door stays shut until the next phase.
        Assert.Equal("帮战入口尚未开放", one.Refused(SceneService.enter(field)));
        Until<GuildBattleEnterNotify>(one);
        // The scene is open now, so what stops this one is the missing guild.
        Assert.Equal("您还没有加入帮会", loner.Refused(SceneService.enter(field)));
        Assert.Equal(GuildBattleSceneDto.GuildBattleStateEnum_READY, one.Ask<GuildBattleSceneDto>(SceneService.enter(field)).state);
        other.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        // READY lets players in, but nobody may act before the beginning is announced.
        Assert.Equal("帮战开始后才可以行动", one.Refused(GuildBattleService.collect(Vein, 0)));

        Until<GuildBattleBeginNotify>(one);
        one.Do(GuildBattleService.collect(Vein, 0));
        Assert.Equal(Server.Player("云舟").Id, other.Heard<QueueInNotify>().playerInfo!.playerId);
        Until<PlayerCollectResultNotify>(one);
        Assert.Equal(5, one.Heard<PlayerCollectResultNotify>().resource);
        // The first 5 have been taken out of 1800, and everyone in the field is told what is left.
        Assert.Equal(1795, other.Heard<ResourcePointUpdateNotify>().remainResource);
        // The gate is held by others, who become allies.
        var stones = guilds.Found(Server.Player("江照影"), "白石社");
        loner.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        loner.Do(GuildBattleService.defenceGate(Gate));
        // The alliance comes after the gate was taken, so the holder's side has to be judged when
        // somebody passes. An ally gets through without a fight.
        guilds.Unite(stones, pines);
        other.Do(GuildBattleService.passGate(Gate));
        Assert.Equal(13, other.Heard<PointResetNotify>().x);
        // A seat that others hold has to be won.
        other.Do(GuildBattleService.collect(Vein, 0));
        Assert.Equal(Server.Player("苏小满").Id, one.Heard<GuildBattlePvpGameVideo>().createId);
        // It is his until that is decided, though he was just about to leave it.
        Assert.Equal("您正在战斗中", one.Refused(GuildBattleService.passGate(Gate)));
        // A refused request must not cost the seat, so nobody may have heard of a leaving.
        Assert.Empty(other.Pushes.OfType<QueueOutNotify>());
        // Whoever fails to take it is free to walk, but has to rest.
        Server.Module<PvpModule>().GiveUp(Server.Player("苏小满"), Server.Arena.Of(Server.Player("苏小满"))!);
        // GiveUp only ends the fight; the seat changes hands in the next step.
        Play.Step();
        Assert.Equal(Server.Player("苏小满").Id, other.Heard<QueueOutNotify>().playerInfo!.playerId);
        // More words follow these in the refusal, so only its beginning is compared.
        Assert.StartsWith("腿脚酸软", other.Refused(GuildBattleService.passGate(Gate)));

        // Whoever wins a seat where the ore has run out meanwhile hears so.
        ((GuildBattleSceneDto)battle.Welcome(Server.Player("苏小满"))).playerInfo!.reliveCd = 0;
        other.Do(GuildBattleService.collect(Vein, 0));
        // This is the server's own state of the vein, not a copy, so the change below counts in
        // the battle.
        var ore = (ResourceNpcStateDto)battle.StateOf(Server.Tables.Find<NpcResourceCollect>(Vein)!)!;
        // The ore goes after the challenge was accepted and before it is decided; a change made
        // earlier would test digging at an empty vein instead.
        ore.remainResources = 0;
        Server.Module<PvpModule>().GiveUp(Server.Player("云舟"), Server.Arena.Of(Server.Player("云舟"))!);
        Play.Step();
        // The winner is still announced at the seat, with 0 left, and then nobody stays there.
        Assert.Equal((Server.Player("苏小满").Id, 0), (other.Heard<QueueInNotify>().playerInfo!.playerId, other.Heard<ResourcePointUpdateNotify>().remainResource));
        Assert.All(ore.seats, static seat => Assert.Empty(seat.playerInfos));

        // Who is cut off comes back to the field, and with a new login he wakes up at home.
        Server.Disconnect(Server.Player("苏小满"));
        Assert.Equal(field, Server.Player("苏小满").Record.sceneId);
        Enter("苏小满");
        Assert.Equal(1340, Server.Player("苏小满").Record.sceneId);
        Assert.Equal("青溪会", Assert.IsType<GuildBattleInfoDto>(one.Ask<DataList>(GuildBattleService.guildRankList()).items[0]).guildName);
    }

    [Fact]
    public void Whoever_holds_the_gate_keeps_others_out_and_nobody_in()
    {
        var (guard, comer, guilds) = (Enter("云舟"), Enter("苏小满"), Server.Module<GuildModule>());
        var (holder, rival, field) = (Server.Player("云舟"), Server.Player("苏小满"), Server.Tables.Setting(QVStaticConfigs.GUILD_BATTLE_SCENE_ID));
        (holder.Record.grade, rival.Record.grade) = (40, 40);
        guilds.Found(holder, "青溪会");
        guilds.Found(rival, "听松阁");
        Server.Module<GuildBattleModule>().Rise([]);
        Until<GuildBattleEnterNotify>(guard);
        guard.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        comer.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        Until<GuildBattleBeginNotify>(guard);
        guard.Do(GuildBattleService.defenceGate(GateFromWithin));
        Until<PlayerCollectResultNotify>(guard);
        // Guarding pays through the same push as digging: no ore, but 2 of contribution.
        Assert.Equal((0, 2), (guard.Heard<PlayerCollectResultNotify>().resource, guard.Heard<PlayerCollectResultNotify>().contribution));

        // The guard stands at the inner side, yet the way in through the outer one is contested.
        comer.Do(GuildBattleService.passGate(Gate));
        Assert.Equal(rival.Id, guard.Heard<GuildBattlePvpGameVideo>().createId);
        Server.Module<PvpModule>().GiveUp(holder, Server.Arena.Of(holder)!);
        Play.Step();
        // The winner goes through without asking again, and the beaten guard leaves the gate.
        Assert.Equal((13, holder.Id), (comer.Heard<PointResetNotify>().x, comer.Heard<QueueOutNotify>().playerInfo!.playerId));

        // Who has been beaten rests, and takes the gate again. The other one has lost his guild meanwhile.
        Play.Step(31 * GameLoop.FramesPerSecond);
        guard.Do(GuildBattleService.defenceGate(Gate));
        comer.Do(GuildService.dismiss());
        // The way out is free although the gate is held and the player has no guild. The way in is
        // refused right after.
        comer.Do(GuildBattleService.passGate(GateFromWithin));
        Assert.Equal(7, comer.Heard<PointResetNotify>().x);
        Assert.Equal("您还没有加入帮会", comer.Refused(GuildBattleService.passGate(Gate)));

        // Nobody defends it from afar.
        guard.Ask<SceneDto>(SceneService.enter(1340));
        Assert.Equal(holder.Id, comer.Heard<QueueOutNotify>().playerInfo!.playerId);
        Assert.Equal("这里没有关口", guard.Refused(GuildBattleService.passGate(GateFromWithin)));
        // Who has lost his link is at home when all is over, but nobody sees him there.
        Server.Disconnect(rival);
        Until<GuildBattleEndNotify>(guard);
        // The record is moved off the field even for a player without a link, but he is not put
        // into the world.
        Assert.Equal((false, true), (Server.Module<SceneModule>().IsInWorld(rival), rival.Record.sceneId != field));
    }

    [Fact]
    public void The_village_fights_to_the_last_minute_and_a_letter_tells_how_it_ended()
    {
        // The long run depends on many draws, and the seed keeps them the same.
        Server.Dice = new Random(5);
        // The object is not kept: its constructor alone ties the village to the server.
        _ = new Society(Server);
        var (lark, field) = (Enter(Collector.Account), Server.Tables.Setting(QVStaticConfigs.GUILD_BATTLE_SCENE_ID));
        var (player, scenes, home) = (Server.Player(Collector.Account), Server.Module<SceneModule>(), Server.Player(Collector.Account).Record.sceneId);
        // The set is taken before the neighbour logs in, so he has to be added by hand below. It
        // is a copy, since people come and go at home.
        var (met, neighbour) = (scenes.Present(home).ToHashSet(), Enter("云舟"));
        met.Add(Server.Player("云舟"));
        Until<GuildBattleEnterNotify>(lark);
        lark.Ask<GuildBattleSceneDto>(SceneService.enter(field));
        AssertApart(scenes.Present(field), least: 8);
        Until<GuildBattleBeginNotify>(lark);
        // An empty box makes sure that the single letter found at the end is about this battle.
        MailModule.Box(player).Clear();
        var guild = Server.Module<GuildModule>().GuildOf(player)!.Record;
        // Merit and funds are noted before the fighting to measure what it brought. The two zeros
        // become positions in the list of pushes.
        var (merit, funds, half, last) = (Server.Module<GuildModule>().EntryOf(player)!.contributionTotal, guild.assets, 0, 0);
        for (var second = 0; !lark.Pushes.OfType<GuildBattleEndNotify>().Any(); second++)
        {
            // Makes the test fail after 620 turns where it would otherwise run on for ever.
            Assert.True(second < 620);
            // In a fight he plays a round each turn; otherwise he tries for a seat at the vein
            // every tenth turn, if he has none.
            if (Server.Arena.Of(player) is { } battle)
                lark.Do(PvpService.start(battle.Id));
            else if (second % 10 == 0 && !IsSeated())
                lark.Ask(GuildBattleService.collect(Vein, 0));
            // Marks where the second half begins, as the mark below does for the last stretch, so
            // that later checks can leave out what came before.
            if (second == 300)
                half = lark.Pushes.Count;
            if (second == 540)
                last = lark.Pushes.Count;
            // Positions are copied before the step, because going through the gate overwrites
            // them. Whoever passes must have stood within 3 of a gate at that moment.
            var (told, places) = (lark.Pushes.Count, scenes.Present(field).ToDictionary(static other => other.Id, static other => new Vector2(other.Record.x, other.Record.y)));
            Play.Step(30);
            // Whoever goes through the gate has come to it before.
            Assert.All(lark.Pushes.Skip(told).OfType<PointResetNotify>(), through =>
                Assert.Contains(Server.Tables.All<NpcGate>(), gate => Vector2.Distance(places[through.playerId], new(gate.x, gate.z)) < 3));
        }

        // The others hold the gate if he is a match for them, go through it, drive each other away, leave him time to dig, and have work until the end.
        var guards = lark.Pushes.OfType<QueueInNotify>().Where(static notify => notify.npcId is Gate or GateFromWithin).ToList();
        // Assert.All is content with an empty list, so this has to be checked first.
        Assert.NotEmpty(guards);
        Assert.All(guards, guard => Assert.InRange(Server.WithId(guard.playerInfo!.playerId).Record.grade, player.Record.grade - 10, player.Record.grade + 10));
        Assert.Contains(lark.Pushes, static push => push is PointResetNotify);
        Assert.Contains(lark.Pushes.OfType<QueueOutNotify>(), notify => notify.playerInfo!.playerId != player.Id);
        // Others may start at most eight fights with him, which leaves him time to dig.
        Assert.InRange(lark.Pushes.OfType<GuildBattlePvpGameVideo>().Count(video => video.createId != player.Id), 0, 8);
        Assert.Contains(lark.Pushes.Skip(half).OfType<QueueInNotify>(), notify => notify.playerInfo!.playerId != player.Id);
        Assert.All(lark.Pushes.OfType<ResourcePointUpdateNotify>(), static vein => Assert.True(vein.remainResource > 0));
        // At least three different veins must still be worked after turn 540.
        Assert.True(lark.Pushes.Skip(last).OfType<ResourcePointUpdateNotify>().DistinctBy(static vein => vein.npcId).Count() > 2);

        var ranks = lark.Ask<DataList>(GuildBattleService.guildRankList()).items.Cast<GuildBattleInfoDto>().ToList();
        // The list is in order of rank and counts from 0, so index 0 is first place in the letter.
        var (own, letter) = (ranks.FindIndex(guild => guild.guildId == player.Record.guildId), Assert.Single(MailModule.Box(player), static mail => mail.type == MailDto.MailType_System));
        var stones = lark.Pushes.OfType<PlayerCollectResultNotify>().ToList();
        Assert.Equal(["得胜的帮会：" + ranks[0].guildName, $"您帮会的名次：{own + 1}", $"您帮会的秋明石：{ranks[own].totalRes}", $"您亲手挖到的：{stones.Sum(static dug => dug.resource)}"], letter.body.Split('\n')[2..6]);
        Assert.NotEmpty(letter.attachment);
        // Fights won also bring contribution, which is told only in the reports of their rounds.
        // They are collected here so that the sum below comes out.
        var prizes = lark.Pushes.OfType<GameVideoRound>().SelectMany(static round => round.actions).OfType<GameReport>()
            .SelectMany(static report => report.reports).Where(report => report.playerDto!.id == player.Id).SelectMany(static report => report.items).ToList();
        Assert.All(prizes, static prize => Assert.Equal(QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION, prize.itemId));
        Assert.Equal(merit + stones.Sum(static dug => dug.contribution) + prizes.Sum(static prize => prize.itemCount), Server.Module<GuildModule>().EntryOf(player)!.contributionTotal);
        Assert.Equal(funds + ranks[own].totalMoney, guild.assets);
        Assert.NotEqual(field, player.Record.sceneId);
        // The last news of the guild has to show the new funds too, not only the record.
        Assert.Equal(Server.Module<GuildModule>().GuildOf(player)!.Record.assets, lark.Heard<GuildBaseDto>().assets);
        // The ranking can be seen for a while, and then by nobody any more.
        Until<GuildBattleCleanNotify>(lark);
        Assert.Empty(lark.Ask<DataList>(GuildBattleService.guildRankList()).items);
        // The first argument is the larger set: nobody may be at home who was not met there
        // before, and the neighbour may not have heard a stranger arrive.
        Assert.Subset(met, scenes.Present(home).ToHashSet());
        Assert.Subset(met.Select(static other => other.Id).ToHashSet(), neighbour.Pushes.OfType<EnterSceneNotify>().Select(static news => news.player!.id).ToHashSet());

        // Compares his last taking of a seat with his last leaving. Without either both are -1,
        // which means not seated.
        bool IsSeated() => lark.Pushes.FindLastIndex(push => push is QueueInNotify notify && notify.playerInfo!.playerId == player.Id)
            > lark.Pushes.FindLastIndex(push => push is QueueOutNotify notify && notify.playerInfo!.playerId == player.Id);
    }

    [Fact]
    public void A_neighbour_who_likes_the_players_seat_fights_him_for_it()
    {
        var (hero, guilds) = (Enter("云舟"), Server.Module<GuildModule>());
        // These two get no caller: the battle itself moves them once Rise has been given their
        // names.
        Player[] neighbours = [Server.Player("苏小满"), Server.Player("江照影")];
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        guilds.Found(Server.Player("云舟"), "青溪会");
        // Both belong to one guild, so neither has cause to fight the other.
        guilds.Join(guilds.Found(neighbours[0], "听松阁"), neighbours[1], GuildPosition.GuildPositionEnum_Masses);
        Server.Module<GuildBattleModule>().Rise(neighbours);
        Until<GuildBattleEnterNotify>(hero);
        hero.Ask<GuildBattleSceneDto>(SceneService.enter(Server.Tables.Setting(QVStaticConfigs.GUILD_BATTLE_SCENE_ID)));
        Until<GuildBattleBeginNotify>(hero);
        hero.Do(GuildBattleService.collect(Vein, 0));
        // The first one whom it calls holds their gate, the second feels bold.
        Server.Dice = new Fate(0);
        Until<GuildBattlePvpGameVideo>(hero);
        Assert.Equal(neighbours[1].Id, hero.Heard<GuildBattlePvpGameVideo>().createId);
    }

    /// <summary>
    /// Steps the game until the caller has heard a T, at most 20,000 times, then fails if none
    /// came. A T heard earlier ends it at once, so it cannot wait for a second one.
    /// </summary>
    void Until<T>(Caller caller)
    {
        for (var i = 0; i < 20_000 && !caller.Pushes.OfType<T>().Any(); i++)
            Play.Step();
        Assert.Contains(caller.Pushes, static push => push is T);
    }
}
