using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>Duels: one player asks, the other accepts, and both choose their commands at the same time.</summary>
sealed class PvpModule : Module
{
    /// <summary>Whom a player has asked, until when he can answer, and who has accepted.</summary>
    [Passing]
    sealed class Invitations
    {
        public readonly Dictionary<Player, DateTimeOffset> Asked = [];

        public readonly HashSet<Player> Accepted = [];
    }

    public PvpInviteResultDto invite(Player player, string strOpponentId)
    {
        var opponent = Server.WithId(strOpponentId);
        if (opponent == player)
            throw new Refusal("不能和自己切磋");
        CheckReachable(opponent);
        var seconds = Tables.Setting(QVStaticConfigs.PVP_INVITE_TIME);
        var waiting = new PvpInviteResultDto { remainTime = seconds, targetId = strOpponentId };
        if (HasAsked(opponent, player))
        {
            // Else each would wait for the other's answer.
            Answer(player, opponent, true);
            return waiting;
        }
        if (!opponent.Record.configDto!.pvpInviteEnable)
            throw new Refusal("对方不接受切磋邀请");
        InvitationsOf(player).Asked[opponent] = Server.Time.GetUtcNow().AddSeconds(seconds);
        if (opponent.Client is null)
            Answer(opponent, player, true); // The village's folk never say no.
        else
            Server.Push(new PvpInviteNotify { inviter = PlayerModule.Short(player), remainTime = seconds }, opponent);
        return waiting;
    }

    public void cancelInvite(Player player, string strOpponentId) => InvitationsOf(player).Asked.Remove(Server.WithId(strOpponentId));

    public void echoInvite(Player player, string strSrcId, bool accept)
    {
        if (!HasAsked(Server.WithId(strSrcId), player))
            throw new Refusal("邀请已经取消");
        if (accept)
            CheckReachable(Server.WithId(strSrcId));
        Answer(player, Server.WithId(strSrcId), accept);
    }

    /// <summary>The one who has asked opens the duel; it finds its way to the other by itself.</summary>
    public GameVideo pvp(Player player, string strOpponentId)
    {
        var opponent = Server.WithId(strOpponentId);
        if (!InvitationsOf(player).Accepted.Remove(opponent))
            throw new Refusal("对方还没有答应");
        return Open(player, opponent, new PvpInviteGameVideo(), static duel => new GameReport
        {
            reports = [.. duel.Players.Select(static fighter => Spoils.ReportOf(fighter))],
            allTargetState = [],
        });
    }

    /// <summary>Sets one player on another, who sees it when he is there.</summary>
    public PvpGameVideo Open(Player player, Player opponent, PvpGameVideo record, Func<Battle, GameReport?> settle)
    {
        if (Server.Arena.Of(opponent) is not null)
            throw new Refusal("对方正在战斗中");
        (record.gameMapId, record.maxRound) = (Tables.Setting(QVStaticConfigs.PVP_GAME_MAP_ID), Tables.Setting(QVStaticConfigs.GAME_PVP_MAX_ROUND));
        record.commandTime = Tables.Setting(QVStaticConfigs.GAME_COMMAND_OPTTIME);
        var recruits = new Recruits(Tables);
        var duel = Server.Arena.Open(record, recruits.TeamOf(player), recruits.TeamOf(opponent), settle);
        Server.Push(duel.Picture(), opponent);
        return (PvpGameVideo)duel.Picture();
    }

    /// <summary>The round comes to both once both are ready.</summary>
    public void start(Player player, string gameId)
    {
        var duel = Server.Arena.Of(player, gameId);
        duel.Ready.Add(player);
        BeginRound(duel);
    }

    /// <summary>Who comes back may be the one for whom the round has waited.</summary>
    public void Return(Player player)
    {
        if (Server.Arena.Of(player) is { Record: PvpGameVideo } duel && duel.Ready.Contains(player))
            BeginRound(duel);
    }

    /// <summary>
    /// The time for commands is up. Who has lost his link has as much time to come back, and then he has lost; without both of
    /// them nobody wins.
    /// </summary>
    public void EndTime(Battle duel)
    {
        var now = Server.Time.GetUtcNow();
        var away = duel.Players.Where(duel.IsAway).ToList();
        if (away.Count == 0)
            Fight(duel);
        else if (away.Exists(player => duel.Cut[player].AddSeconds(Tables.Setting(QVStaticConfigs.GAME_COMMAND_OPTTIME)) > now))
            duel.Due = now;
        else if (away is [var only])
            GiveUp(only, duel);
        else
            End(duel, null);
    }

    /// <summary>He waits for an answer.</summary>
    bool HasAsked(Player inviter, Player opponent) => InvitationsOf(inviter).Asked.GetValueOrDefault(opponent) >= Server.Time.GetUtcNow();

    void CheckReachable(Player other)
    {
        if (!Server.Module<SceneModule>().IsInWorld(other))
            throw new Refusal("该玩家当前不在线");
        if (Server.Arena.Of(other) is not null)
            throw new Refusal("对方正在战斗中");
    }

    void BeginRound(Battle duel)
    {
        if (duel.Players.All(fighter => !duel.IsAway(fighter) && (duel.Ready.Contains(fighter) || fighter.Client is null)))
            Fight(duel);
    }

    void Fight(Battle duel)
    {
        var round = Server.Arena.Fight(duel);
        foreach (var player in duel.Players)
            Server.Push(round, player);
    }

    /// <summary>Who leaves a duel of his own accord has lost it.</summary>
    public void Leave(Player player)
    {
        if (Server.Arena.Of(player) is { Record: PvpGameVideo } duel)
            GiveUp(player, duel);
    }

    public void GiveUp(Player player, Battle duel) => End(duel, duel.One.Player == player ? duel.Other : duel.One);

    void End(Battle duel, Team? winner)
    {
        var last = Server.Arena.Break(duel, winner);
        last.actions.Add(duel.Settle!(duel)!);
        if (winner?.Player is { } other)
            Server.Push(last, other);
    }

    void Answer(Player opponent, Player inviter, bool accept)
    {
        var invitations = InvitationsOf(inviter);
        invitations.Asked.Remove(opponent);
        if (accept)
            invitations.Accepted.Add(opponent);
        Server.Push(new PvpInviteResultDto { code = accept ? PvpInviteResultDto.CODE_ACCEPT : PvpInviteResultDto.CODE_REFUSE, targetId = opponent.Id }, inviter);
    }

    static Invitations InvitationsOf(Player player) => player.Part(() => new Invitations());
}
