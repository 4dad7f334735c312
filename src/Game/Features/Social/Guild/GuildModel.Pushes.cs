/*
 * Applies what the server pushes to the guild record in place and then raises the event by which
 * the screens redraw. The order matters, because listeners get little or nothing with the event
 * and read the model again. Changes to a single member go through ChangeMember, and whatever may
 * end the wait for an alliance answer goes through EndAllyWait.
 */
using Game.Features.MainWindow;
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <content>What the server tells of the guild. Without one, or for another one, none of it counts.</content>
public sealed partial class GuildModel
{
    public void upDateMyGuildInfo(GuildBaseDto dto)
    {
        if (_myGuildDto is not { } guild || guild.guildId != dto.guildId)
            return;
        // The fields are copied one by one instead of exchanging the record, so the lists of
        // members, allies and requests that hang on it stay.
        guild.guildName = dto.guildName;
        guild.grade = dto.grade;
        guild.rank = dto.rank;
        guild.bossId = dto.bossId;
        guild.bossNickName = dto.bossNickName;
        guild.capacity = dto.capacity;
        guild.assets = dto.assets;
        guild.notice = dto.notice;
        OnGuildInfoUpDate?.Invoke();
    }

    public void handleGuildUpGrade(GuildUpGrade notify)
    {
        if (_myGuildDto is not { } guild)
            return;
        (guild.grade, guild.capacity) = (notify.id, notify.capacity);
        // The push tells the cost and not the new balance, so it is taken off what is known here,
        // down to 0 at the least: 500 less 800 leaves 0.
        guild.assets = Math.Max(0, guild.assets - notify.consumeGuildAssets);
        OnGuildInfoUpDate?.Invoke();
    }

    public void UpDatePlayerGrade(PlayerExpNotify notify) => ChangeMember(notify.playerId, player => player.grade = notify.grade);

    public void upDateContribution(GuildPlayerContributionNotify notify)
    {
        ChangeMember(notify.playerId, player =>
        {
            player.dayContribution = notify.dayContribution;
            player.weekContribution = notify.weekContribution;
            player.contributionTotal = notify.contributionTotal;
        });
        // Told after the change above, so that whoever shows the player's wealth reads the new
        // contribution.
        if (getSelf()?.playerId == notify.playerId)
            PlayerModel.Instance.TellWealth();
    }

    public void addPlayer(GuildAddPlayerNotify dto)
    {
        if (_myGuildDto is not { } guild || guild.guildId != dto.guildId || dto.newPlayerDto is not { } player)
            return;
        (guild.players ??= []).RemoveAll(known => known.playerId == player.playerId);
        // An entry with the same id has just been removed, so a repeated push still leaves the
        // member in the list once.
        guild.players.Add(player);
        OnGuildPlayerChange?.Invoke();
        // Joining settles his request as well. The event is raised only if there was one to
        // remove.
        if (getApprovalPlayers().RemoveAll(asking => asking.playerId == player.playerId) > 0)
            OnGuildApprovalPlayerChange?.Invoke();
    }

    public void addApprovalPlayer(GuildApprovalPlayerDto dto)
    {
        if (_myGuildDto is not { } guild)
            return;
        (guild.approvalPlayers ??= []).Add(dto);
        TellGreen("有新的入帮申请");
        OnGuildApprovalPlayerChange?.Invoke();
    }

    /// <summary>
    /// Sets the login time to the time known here, which getPlayers needs for its order by last
    /// login. The logout below leaves it alone.
    /// </summary>
    public void playerLogon(PlayerLogonNotify dto) => ChangeMember(
        dto.logonPlayerId, static player => (player.hasOnline, player.lastLoginTime) = (true, SystemTimeManager.time));

    public void playerLogout(PlayerLogoutNotify dto) => ChangeMember(dto.logoutPlayerId, static player => player.hasOnline = false);

    public void upDatePlayerPosition(GuildPlayerPositionUpNotify dto)
    {
        if (_myGuildDto is not { } guild || guild.guildId != dto.guildId || dto.list.Count == 0)
            return;
        foreach (var change in dto.list)
            if (Member(change.playerId) is { } player)
            {
                (player.position, player.playerPosition) = (change.position, change.playerPosition);
                // The guild keeps the leader's id and name a second time, and isBoss reads them
                // from there, not from the members.
                if (change.position == GuildPosition.GuildPositionEnum_Boss)
                    (guild.bossId, guild.bossNickName) = (player.playerId, player.nickName);
            }
        // Comes after the loop, as the player's own new position decides whether he still has a
        // say in alliances.
        EndAllyWait();
        ProxyMainModule.RenewTabs(UITabViewController.FUN_GUILD);
        OnGuildPlayerChange?.Invoke();
        // Nobody has told him of the requests that he had no say in.
        if (dto.list.Exists(static change => change.playerId == MyId))
            upDateGuildInfo(null);
    }

    public void UpdatePlayerName(string playerId, string newNickName)
    {
        // ChangeMember raises its event even for an unknown id, so this check keeps the names of
        // strangers from redrawing the list.
        if (Member(playerId) is not null)
            ChangeMember(playerId, player => player.nickName = newNickName);
    }

    public void TellAllyWaits() => AllyWaits?.Invoke(true);

    public void addApprovalAlliance(SimpleGuildDto dto)
    {
        if (_myGuildDto is not { } guild)
            return;
        (guild.approvalAlliances ??= []).Add(dto);
        OnAddApprovalAlliance?.Invoke();
    }

    /// <summary>The other guild is no more, or somebody else has answered it.</summary>
    public void remvoeApprovalAlliance(string guildId)
    {
        // Looks up the entry by id, because the overload below removes a record and not an id.
        // Only this way in raises the event with the guild's id.
        if (_myGuildDto?.approvalAlliances?.Find(guild => guild.guildId == guildId) is not { } gone)
            return;
        remvoeApprovalAlliance(gone);
        OnRemvoeApprovalAlliance?.Invoke(guildId);
    }

    /// <summary>The request has been answered here.</summary>
    public void remvoeApprovalAlliance(SimpleGuildDto dto)
    {
        _myGuildDto?.approvalAlliances?.Remove(dto);
        // Counts what is left after the removal: with two requests and one answered, the wait goes
        // on.
        EndAllyWait();
    }

    public void addAlliance(SimpleGuildDto dto)
    {
        if (_myGuildDto is not { } guild)
            return;
        (guild.alliances ??= []).Add(dto);
        // The ally is in the list before anybody is told, so those who read the list find him
        // there.
        PlayerModel.Instance.TellGuild();
        OnAddAlliance?.Invoke(dto);
    }

    public void dismissAlliance(string guildId)
    {
        if (_myGuildDto?.alliances?.Find(ally => ally.guildId == guildId) is not { } lost)
            return;
        _myGuildDto.alliances.Remove(lost);
        PlayerModel.Instance.TellGuild();
        OnRemoveAlliance?.Invoke(guildId);
    }

    void EndAllyWait()
    {
        // Can only end the wait, never begin one. It ends when no request is left or the player's
        // rank has no say.
        if (!IsAllyWaiting)
            AllyWaits?.Invoke(false);
    }

    void ChangeMember(string playerId, Action<GuildPlayerDto> change)
    {
        // Without loaded members there is nothing to change or redraw. Past this check the event
        // is raised even if the id is not found.
        if (_myGuildDto?.players is not { Count: > 0 })
            return;
        if (Member(playerId) is { } player)
            change(player);
        OnGuildPlayerChange?.Invoke();
    }
}
