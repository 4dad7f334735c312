/*
 * Runs a guild from within: it answers applicants, raises the grade, hands out ranks, counts
 * merit, moves funds and takes members out. Commands start with Allowed, which yields the player's
 * guild or refuses; those aimed at another member go through Below, where a smaller position
 * number means a higher rank. Appoint and Remove carry out the change and then call Entitle, which
 * brings the player's title in line with it. The ways out, by expel, leave or dismiss, all lead
 * through Remove. Merit passes through Contribute, and the guild's assets through Earn and Spend.
 */
namespace PracticeServer.Modules;

/// <content>Ranks, funds and the ways out.</content>
sealed partial class GuildModule
{
    /// <summary>What a member keeps of his merit when he goes, in hundredths.</summary>
    const int KeptMerit = 80;

    /// <summary>Somebody whom the server plays earns less than that on a day.</summary>
    const int DailyMerit = 120;

    public void approval(Player player, bool isPass, string byPlayerId)
    {
        var guild = Allowed(player, static rights => rights.isApproval);
        if (guild.Record.approvalPlayers.Find(asking => asking.playerId == byPlayerId) is not { } asking)
            throw new Refusal("该申请已经失效", ErrorResponse.RequestIsGone);
        // Joining comes before the request is dropped, so if Join throws, the request is still
        // there to be answered again.
        if (isPass)
            Join(guild, Server.WithId(byPlayerId), GuildPosition.GuildPositionEnum_Masses);
        guild.Record.approvalPlayers.Remove(asking);
        Answer(guild, asking, isPass);
    }

    public void clearApproval(Player player)
    {
        var guild = Allowed(player, static rights => rights.isApproval);
        // The letters are written from the list, so it can be emptied only afterwards.
        guild.Record.approvalPlayers.ForEach(asking => Answer(guild, asking, isPass: false));
        guild.Record.approvalPlayers.Clear();
    }

    /// <summary>Whoever has asked reads the answer in a letter, unless he sees at once that he has been let in.</summary>
    void Answer(Guild guild, GuildApprovalPlayerDto asking, bool isPass)
    {
        var player = Server.WithId(asking.playerId);
        if (isPass && player.Client is not null)
            return;
        Server.Module<MailModule>().Deliver(player, new()
        {
            type = MailDto.MailType_System,
            fromName = guild.Record.guildName,
            subject = "入帮申请",
            body = isPass ? "您的申请通过了。从今天起，这里也是您的家。" : "多谢您想和我们同行。可惜这次没有谈成，愿您早日找到自己的伙伴。",
        });
    }

    public void guildUpGrade(Player player)
    {
        var guild = Allowed(player, static rights => rights.isUpGrade);
        // The row of the next grade holds both its price and the new capacity: a guild of grade 3
        // pays what row 4 asks. Where no such row exists the highest grade is reached.
        var next = Tables.Find<GuildUpGrade>(guild.Record.grade + 1) ?? throw new Refusal("帮会等级已经满级");
        Spend(guild, next.consumeGuildAssets);
        (guild.Record.grade, guild.Record.capacity) = (next.id, next.capacity);
        Tell(guild, next);
    }

    public void updateNotice(Player player, string newNotice)
    {
        var guild = Allowed(player, static rights => rights.isUpNotice);
        guild.Record.notice = newNotice;
        Tell(guild, guild.Base);
    }

    public void appointPosition(Player player, string byPlayerId, int position)
    {
        var guild = Allowed(player, static rights => rights.isAppointPosition);
        var member = Below(player, byPlayerId);
        // The new rank must lie beneath the appointer's own or beneath elder, whichever of those
        // two is higher. A boss can thus name elders, but an elder cannot. A number without a row
        // in the table is refused too.
        if (position <= Math.Min(EntryOf(player)!.position, GuildPosition.GuildPositionEnum_Elder) || Tables.Find<GuildPosition>(position) is not { } rank)
            throw new Refusal("您的职位没有这个权限");
        // Counts the member himself if he already has this rank, so naming him to it again is
        // refused once it is full.
        if (guild.Record.players.Count(other => other.position == position) >= rank.playersLimit)
            throw new Refusal("这个职位已经满员");
        Appoint(guild, (member, position));
    }

    public void transferBoss(Player player, string strTobeBossId)
    {
        var guild = Allowed(player, static rights => rights.isTransferBoss);
        var member = Below(player, strTobeBossId);
        if (member.position != GuildPosition.GuildPositionEnum_Elder)
            throw new Refusal("只能转让给长老");
        // The old boss takes the elder's place that the new one leaves. The number of elders stays
        // the same, which is why no limit is checked here.
        Appoint(guild, (member, GuildPosition.GuildPositionEnum_Boss), (EntryOf(player)!, GuildPosition.GuildPositionEnum_Elder));
        (guild.Record.bossId, guild.Record.bossNickName) = (member.playerId, member.nickName);
        Tell(guild, guild.Base);
    }

    public void expel(Player player, string strBeExpelPlayerId)
    {
        var guild = Allowed(player, static rights => rights.isExpel);
        // Called only for its refusals. As it wants a strictly lower rank, nobody can expel an
        // equal or himself.
        Below(player, strBeExpelPlayerId);
        Remove(guild, Server.WithId(strBeExpelPlayerId));
    }

    public void leave(Player player)
    {
        var guild = Allowed(player, static rights => rights.isLeave);
        Remove(guild, player);
        Of(player).Left = Server.Time.GetUtcNow();
    }

    public void dismiss(Player player)
    {
        var guild = Allowed(player, static rights => rights.idDismiss);
        if (guild.Record.players.Count > 1)
            throw new Refusal("帮会里还有别人");
        // Part removes from the very list that is walked through, so the loop needs a copy;
        // without it the enumeration would throw.
        foreach (var ally in guild.Record.alliances.ToList())
            Part(guild, Find(ally.guildId));
        // Requests of this guild lie in the records of others, and would outlive it there.
        foreach (var other in _guilds)
            TakeOff(other, guild.Id);
        Remove(guild, player);
        _guilds.Remove(guild);
    }

    /// <summary>Guilds know their members, and who wants to be one, by name.</summary>
    public void Rename(Player player)
    {
        // Goes through all guilds, not just his own, because his request may be waiting in
        // another.
        foreach (var guild in _guilds)
        {
            guild.Record.approvalPlayers.Find(asking => asking.playerId == player.Id)?.nickName = player.Record.nickname;
            guild.Member(player.Id)?.nickName = player.Record.nickname;
            if (guild.Record.bossId == player.Id)
                guild.Record.bossNickName = player.Record.nickname;
        }
    }

    /// <summary>Adds to what a player has done for his guild, or takes what he buys with it.</summary>
    public void Contribute(Player player, long count)
    {
        if (EntryOf(player) is not { } entry)
            return;
        // The total follows every count, but day and week only what is earned. With day 50, week
        // 200 and total 1000, a count of -300 leaves 50, 200 and 700. A count of 0 changes nothing
        // and only sends the numbers, which NewDay relies on.
        entry.contributionTotal = Purse.Add((int)entry.contributionTotal, count);
        if (count > 0)
            (entry.dayContribution, entry.weekContribution) = (Purse.Add(entry.dayContribution, count), Purse.Add(entry.weekContribution, count));
        Tell(GuildOf(player)!, new GuildPlayerContributionNotify
        {
            playerId = player.Id,
            dayContribution = entry.dayContribution,
            weekContribution = entry.weekContribution,
            contributionTotal = (int)entry.contributionTotal,
        });
    }

    /// <summary>The merit of the day, and with Monday that of the week, is counted anew.</summary>
    protected internal override void NewDay(Player player, DateOnly last)
    {
        if (EntryOf(player) is not { } entry)
            return;
        entry.dayContribution = 0;
        // Compares the Mondays of both weeks, not the weekday of today, so a player who was away
        // on Monday still starts anew. From Wednesday to Friday of one week the count stays.
        if (GameServer.MondayOf(last) != GameServer.MondayOf(Today))
            entry.weekContribution = 0;
        // Follows the resets, which would otherwise wipe out what is earned here. It is called
        // even with 0, so that the guild hears of the emptied counts.
        Contribute(player, Society.ActsByHimself(player) ? Server.Dice.Next(DailyMerit) : 0);
    }

    public void Earn(Guild guild, long assets)
    {
        guild.Record.assets = Purse.Add(guild.Record.assets, assets);
        Tell(guild, guild.Base);
    }

    /// <summary>
    /// Refuses before anything is taken and, unlike Earn, tells nobody; that is left to the caller.
    /// </summary>
    static void Spend(Guild guild, int assets)
    {
        if (guild.Record.assets < assets)
            throw new Refusal("帮会资金不足");
        guild.Record.assets -= assets;
    }

    /// <summary>A member over whom the player's rank has power.</summary>
    GuildPlayerDto Below(Player player, string memberId)
    {
        var member = GuildOf(player)!.Member(memberId) ?? throw new Refusal("对方不是帮会成员");
        // Equal ranks are refused as well, and so is the player himself. He must be in a guild,
        // which callers make sure of through Allowed.
        return member.position > EntryOf(player)!.position ? member : throw new Refusal("您的职位没有这个权限");
    }

    void Appoint(Guild guild, params ReadOnlySpan<(GuildPlayerDto Member, int Position)> changes)
    {
        List<GuildPlayerPositionDto> list = [];
        foreach (var (member, position) in changes)
        {
            // Set before Entitle is called, which reads the position from the member's entry for
            // its message.
            member.position = position;
            list.Add(new() { playerId = member.playerId, position = position });
            Entitle(Server.WithId(member.playerId), TitleNotify.TitleNotifyOpType_Update);
        }
        Tell(guild, new GuildPlayerPositionUpNotify { guildId = guild.Id, list = list });
    }

    void Remove(Guild guild, Player player)
    {
        // Sent while he is still on the list of members.
        Tell(guild, new GuildRemovePlayerNotify { guildId = guild.Id, removePlayerId = player.Id });
        var entry = EntryOf(player)!;
        // Has to be worked out before the guild forgets him: of a total of 1000 he keeps 800.
        Of(player).Merit = entry.contributionTotal * KeptMerit / 100;
        guild.Record.players.Remove(entry);
        Server.Module<MissionModule>().LeaveGuild(player);
        Server.Module<GuildBattleModule>().Forget(player);
        (player.Record.guildId, player.Record.guildName) = ("", "");
        // Clients lead their players out by themselves.
        if (player.Client is null && player.Record.sceneId == guild.Record.guildSceneId)
            Server.Module<SceneModule>().TakeHome(player);
        // Comes last because the message repeats guild id and name from his record, and these must
        // be empty by now.
        Entitle(player, TitleNotify.TitleNotifyOpType_Remove);
    }

    /// <summary>A rank in a guild is a title, which everybody around can read. Who wears another one keeps it.</summary>
    void Entitle(Player player, int change)
    {
        var (record, title) = (player.Record, Tables.All<Title>().First(static title => title.titleType == Title.TitleType_GUILD).id);
        // Taken out first in every case, so that adding it again cannot list it twice.
        record.titleIds.Remove(title);
        if (change != TitleNotify.TitleNotifyOpType_Remove)
            record.titleIds.Add(title);
        var isWorn = record.titleId == 0 || record.titleId == title;
        // After a removal the title is no longer in the list, and he who wore it is left with
        // none.
        if (isWorn)
            record.titleId = record.titleIds.Contains(title) ? title : 0;
        // Clients put on and take off whatever they are told of, save what is new.
        var isShown = isWorn || change == TitleNotify.TitleNotifyOpType_Add;
        // Goes out even when the title is not shown, since it also carries guild and position. If
        // a member who wears another title is promoted, it says Update with title 0 and his new
        // position.
        Server.Module<SceneModule>().Tell(player, new GuildTitleNofity
        {
            otType = isShown ? change : TitleNotify.TitleNotifyOpType_Update,
            titleId = isShown ? title : 0,
            playerId = player.Id,
            guildId = record.guildId,
            guildName = record.guildName,
            position = EntryOf(player)?.position ?? GuildPosition.GuildPositionEnum_None,
        });
    }
}
