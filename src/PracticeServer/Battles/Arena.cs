namespace PracticeServer.Battles;

/// <summary>The battles that are on. A player is in one at a time, and others see that he is.</summary>
sealed class Arena(GameServer server)
{
    /// <summary>The seconds for which clients show what somebody does, what a state does to him, and how pets change places.</summary>
    const double Action = 1.8, ShortAction = 0.5, Exchange = 3;

    /// <summary>The same for the end of a battle, at least.</summary>
    const double Parting = 5;

    readonly List<Battle> _battles = [];

    /// <summary>Each player's last battle, when it is over and he had its end to see.</summary>
    readonly Dictionary<Player, Battle> _ended = [];

    /// <summary>Clients may still show a battle of the last server, and no other has its number.</summary>
    long _last = server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    public Battle? Of(Player player) => _battles.Find(battle => battle.Players.Contains(player));

    /// <summary>The player's battle, which must be this one.</summary>
    public Battle Of(Player player, string gameId) => Of(player) is { } battle && battle.Id == gameId ? battle : throw new Refusal("战斗已经结束", ErrorResponse.BattleIsOver);

    /// <summary>Nobody gets away from another player by a fight with somebody else.</summary>
    public void CheckFree(Player player)
    {
        if (Of(player) is { Record: PvpGameVideo })
            throw new Refusal("您正在战斗中");
    }

    /// <summary>Somebody else is there and fights this monster.</summary>
    public bool IsTaken(NpcMonster monster, Player player) =>
        _battles.Exists(battle => battle is { Record: PveGameVideo fight, One.Player: { Client: not null } other } && other != player && fight.npcMonsterId == monster.id);

    /// <summary>Opens a battle. Whatever monsters its players have fought before are left behind.</summary>
    /// <param name="settle">What everybody takes home in the end.</param>
    public Battle Open(GameVideo record, Team one, Team other, Func<Battle, GameReport?>? settle = null)
    {
        record.id = (++_last).ToString(CultureInfo.InvariantCulture);
        record.createId = one.Id;
        var battle = new Battle(record, one, other, server.Tables, server.Dice) { Settle = settle };
        foreach (var player in battle.Players)
            CheckFree(player);
        foreach (var player in battle.Players)
        {
            if (Of(player) is { } old)
            {
                Close(old, null);
                SendWatchersHome(old);
            }
            // Whoever looks on would see his own rounds on that stage.
            if (WatchedBy(player) is { } watched)
            {
                watched.Watchers.Remove(player);
                server.Push(new GameDestroyNotify(), player);
            }
            _ended.Remove(player);
            Tell(player, new GameStartFocusNotify { gamePlayerId = player.Id });
        }
        _battles.Add(battle);
        SetTime(battle);
        return battle;
    }

    /// <summary>Fights a whole battle at once, each by his nature. Its players are free meanwhile: they only see it played back.</summary>
    public GameVideo Decide(GameVideo record, Team one, Team other, Func<Battle, GameReport?> settle)
    {
        record.id = (++_last).ToString(CultureInfo.InvariantCulture);
        record.createId = one.Id;
        record.auto = true;
        var battle = new Battle(record, one, other, server.Tables, server.Dice);
        var (picture, rounds) = (battle.Picture(), new List<GameVideoRound>());
        while (!battle.IsOver)
            rounds.Add(battle.Fight());
        if (settle(battle) is { } report)
            rounds[^1].actions.Add(report);
        picture.proccess = new() { gameVideoRounds = rounds };
        return picture;
    }

    /// <summary>Fights the next round. Whoever looks on gets it too.</summary>
    public GameVideoRound Fight(Battle battle)
    {
        var round = battle.Fight();
        if (battle.IsOver)
            Close(battle, round);
        else
            SetTime(battle, TimeOf(round));
        ShowWatchers(battle, round);
        return round;
    }

    /// <summary>A battle ends without another blow.</summary>
    /// <param name="winner">Null when nobody has won.</param>
    /// <param name="deed">What has ended it; null when there is nothing to see.</param>
    /// <returns>What the winner is told.</returns>
    public GameVideoRound Break(Battle battle, Team? winner, GameVideoAction? deed = null)
    {
        var last = battle.Break(winner);
        if (deed is not null)
            last.actions.Add(deed);
        Close(battle, null);
        if (winner?.Player is { } player)
            Keep(player, battle);
        if (deed is not null)
            ShowWatchers(battle, last);
        else
            SendWatchersHome(battle);
        return last;
    }

    /// <summary>There is nothing more to see.</summary>
    public void SendWatchersHome(Battle battle)
    {
        foreach (var watcher in battle.Watchers)
            server.Push(new GameDestroyNotify(), watcher);
        battle.Watchers.Clear();
    }

    /// <summary>The player's link is gone. He may be back.</summary>
    public void Leave(Player player)
    {
        if ((Of(player) ?? WatchedBy(player) ?? _ended.GetValueOrDefault(player)) is { } battle)
            battle.Cut[player] = server.Time.GetUtcNow();
    }

    /// <summary>What the player has to see when he is back: his battle, be it only how it has ended when his link broke, or another's.</summary>
    public Battle? Awaiting(Player player) => Of(player) ?? WatchedBy(player)
        ?? (_ended.GetValueOrDefault(player) is { } battle && battle.Cut.TryGetValue(player, out var cut) && cut <= battle.Due ? battle : null);

    /// <summary>Brings a player who was away back to it.</summary>
    public void Resume(Player player)
    {
        if (Awaiting(player) is not { } battle)
            return;
        server.Push(new LogonPvpGameVideo { gameVideo = Seen(player) ?? battle.LastSeen() }, player);
        battle.Cut.Remove(player);
        if (battle.IsOver)
            Keep(player, battle);
    }

    public void Watch(Player player, Battle battle)
    {
        battle.Watchers.Add(player);
        _ended.Remove(player);
    }

    /// <summary>What a client is shown that has yet to learn of the player's battle, with the time that he has for his next commands; null without one.</summary>
    public GameVideo? Seen(Player player)
    {
        if (Of(player) is not { } battle)
            return null;
        var seen = battle.LastSeen(player);
        if (battle.Record.commandTime == 0)
            return seen;
        var show = battle.Last is { } last ? TimeOf(last) : 0;
        if (battle.Due is null)
            SetTime(battle, show);
        seen.commandTime = Math.Max(1, (int)((battle.Due!.Value - server.Time.GetUtcNow()).TotalSeconds - show));
        return seen;
    }

    /// <summary>
    /// The player has started the game anew, and looks on at nobody's battle. In his own, monsters give him time until he sees it; an
    /// opponent doesn't.
    /// </summary>
    public void AwaitLogon(Player player)
    {
        Unwatch(player);
        if (Of(player) is { Record: not PvpGameVideo } battle)
            battle.Due = null;
    }

    /// <summary>The battles whose players have thought long enough. One against monsters goes on when its player is there.</summary>
    public List<Battle> TakeDue()
    {
        var due = _battles.FindAll(battle => battle.Due <= server.Time.GetUtcNow() && (battle.Record is PvpGameVideo || battle.One.Player!.Client is not null));
        due.ForEach(static battle => battle.Due = null);
        return due;
    }

    public void Unwatch(Player player) => _battles.ForEach(battle => battle.Watchers.Remove(player));

    void ShowWatchers(Battle battle, GameVideoRound round)
    {
        foreach (var watcher in battle.Watchers.Where(watcher => !battle.Cut.ContainsKey(watcher)))
            server.Push(round, watcher);
    }

    /// <summary>The seconds that it takes to show a round.</summary>
    static double TimeOf(GameVideoRound round) =>
        round.actions.Sum(static action => action switch { GameVideoBuffAction => ShortAction, GameVideoLineupAction => Exchange, _ => Action });

    /// <summary>The first commands are asked for at once, later ones when the players have seen the round.</summary>
    /// <param name="show">The seconds that it takes to show it.</param>
    void SetTime(Battle battle, double show = 0)
    {
        if (battle.Record.commandTime > 0)
            battle.Due = server.Time.GetUtcNow().AddSeconds(server.Tables.Setting(QVStaticConfigs.GAME_COMMAND_OPTTIME) + show);
    }

    void Close(Battle battle, GameVideoRound? round)
    {
        _battles.Remove(battle);
        if (round is not null && battle.Settle?.Invoke(battle) is { } report)
            round.actions.AddRange(battle.Prizes is { } prizes ? [prizes, report] : [report]);
        foreach (var player in battle.Players)
        {
            if (round is not null)
                Keep(player, battle);
            Tell(player, new GameFinishFocusNotify { gamePlayerId = player.Id });
        }
    }

    /// <summary>He sees the end now.</summary>
    void Keep(Player player, Battle battle) =>
        (_ended[player], battle.Due) = (battle, server.Time.GetUtcNow().AddSeconds(Math.Max(Parting, TimeOf(battle.Last!))));

    Battle? WatchedBy(Player player) => _battles.Find(battle => battle.Watchers.Contains(player));

    void Tell(Player player, object record) => server.Module<Modules.SceneModule>().Tell(player, record, himself: false);
}
