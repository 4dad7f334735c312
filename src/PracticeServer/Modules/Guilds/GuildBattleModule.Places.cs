using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <content>The ore and the gates, and who is there.</content>
sealed partial class GuildBattleModule
{
    /// <summary>What a victory is worth to the guild.</summary>
    int MeritOfVictory => Tables.Setting(QVStaticConfigs.GUILD_BATTLE_PVP_WIN_CONTRIBUTION);

    /// <summary>Who defends a gate gets so much for so many seconds.</summary>
    const int MeritOfWatch = 2, Watch = 5;

    readonly Dictionary<int, ResourceNpcStateDto> _ore = [];

    /// <summary>Who defends the gates, by their group.</summary>
    readonly Dictionary<int, List<SeatPlayerInfoDto>> _gates = [];

    IEnumerable<Player> Guards => _gates.Values.SelectMany(static queue => queue).Select(info => Server.WithId(info.playerId));

    public NpcStateDto? StateOf(NpcVariable npc)
    {
        NpcStateDto? state = npc switch
        {
            NpcResourceCollect place => OreOf(place),
            NpcGate gate => new GateNpcStateDto { queue = [.. QueueAt(gate)] },
            _ => null,
        };
        if (state is not null)
        {
            state.npcId = npc.id;
            state.x = npc.x;
            state.y = npc.z;
        }
        return state;
    }

    /// <summary>Digs at a free seat, guards a friend there, or fights who holds it.</summary>
    public void collect(Player player, int npcId, int pos)
    {
        Act(player);
        var place = Tables.Find<NpcResourceCollect>(npcId) ?? throw new Refusal("这里没有秋明石");
        var state = OreOf(place);
        if (state.remainResources == 0 || pos < 0 || pos >= state.seats.Count)
            throw new Refusal("当前采集点的秋明石已经枯竭！");
        Claim(player, state.seats[pos].playerInfos, npcId, pos);
    }

    public void defenceGate(Player player, int npcId)
    {
        var gate = GateOf(player, npcId);
        Act(player);
        Claim(player, QueueAt(gate), npcId, 0);
    }

    /// <summary>Who wants to come in has to beat whoever defends the gate. The way out is free, also for those who have lost a fight or their guild.</summary>
    public void passGate(Player player, int npcId)
    {
        var gate = GateOf(player, npcId);
        if (LeadsOut(gate))
        {
            Server.Arena.CheckFree(player);
            Forget(player);
            Pass(player, gate);
            return;
        }
        Act(player);
        if (GuardOf(QueueAt(gate), player) is { } guard)
            Fight(player, guard, hasWon =>
            {
                if (hasWon)
                    Pass(player, gate);
            });
        else
            Pass(player, gate);
    }

    public void leaveQueue(Player player) => Forget(player);

    void Act(Player player)
    {
        if (!IsOn)
            throw new Refusal("帮战开始后才可以行动");
        var guild = Server.Module<GuildModule>().GuildOf(player) ?? throw new Refusal("您还没有加入帮会");
        if (RecordOf(player).reliveCd > 0)
            throw new Refusal("腿脚酸软，全身无力，暂时无法行动");
        Server.Arena.CheckFree(player);
        Forget(player);
        _stones.TryAdd(player, 0);
        InfoOf(guild);
    }

    NpcGate GateOf(Player player, int npcId) => IsHere(player) && Tables.Find<NpcGate>(npcId) is { } gate ? gate : throw new Refusal("这里没有关口");

    bool LeadsOut(NpcGate gate) => gate.LeadsOut(Tables.Find<SceneMap>(Scene)!);

    void Pass(Player player, NpcGate gate)
    {
        var scenes = Server.Module<SceneModule>();
        scenes.Put(player, scenes.Beside(player, Scene, new(gate.toX, gate.toY)));
        scenes.Tell(player, new PointResetNotify
        {
            playerId = player.Id,
            sceneId = Scene,
            x = player.Record.x,
            y = player.Record.y,
            moveSpeed = player.Record.moveSpeed,
        });
    }

    /// <summary>The player takes a place that is free or his friends'. Where others are he has to beat them first, one after the other.</summary>
    void Claim(Player player, List<SeatPlayerInfoDto> queue, int npcId, int pos)
    {
        var info = new SeatPlayerInfoDto
        {
            playerId = player.Id,
            guildId = player.Record.guildId,
            allianceGuildIds = [.. Server.Module<GuildModule>().GuildOf(player)!.Record.alliances.Select(static guild => guild.guildId)],
        };
        if (GuardOf(queue, player) is { } guard)
            Fight(player, guard, hasWon =>
            {
                if (hasWon && GuardOf(queue, player) is null)
                    Join();
                else
                    // His client holds him until it hears that he has no place.
                    Server.Push(new QueueOutNotify { npcId = npcId, pos = pos, playerInfo = info }, player);
            });
        else
            Join();

        void Join()
        {
            queue.Add(info);
            Server.Module<SceneModule>().TellScene(Scene, new QueueInNotify { npcId = npcId, pos = pos, playerInfo = info });
            // The ore may have run out while they fought for it.
            if (_ore.GetValueOrDefault(npcId) is { remainResources: 0 } ore)
                Measure(npcId, ore);
        }
    }

    /// <summary>Who has to be beaten by somebody who wants to have the place; null when nobody is against it.</summary>
    Player? GuardOf(List<SeatPlayerInfoDto> queue, Player comer) =>
        queue is [var holder, ..] && !IsFriend(comer, holder) ? Server.WithId(queue[^1].playerId) : null;

    /// <summary>The player gives up his place, wherever it is.</summary>
    public void Forget(Player player)
    {
        foreach (var (npcId, state) in _ore)
            for (var pos = 0; pos < state.seats.Count; pos++)
                Leave(player, state.seats[pos].playerInfos, npcId, pos);
        foreach (var (group, queue) in _gates)
            Leave(player, queue, Tables.All<NpcGate>().First(gate => gate.groupId == group).id, 0);
    }

    void Leave(Player player, List<SeatPlayerInfoDto> queue, int npcId, int pos)
    {
        if (queue.Find(info => info.playerId == player.Id) is not { } gone)
            return;
        queue.Remove(gone);
        Server.Module<SceneModule>().TellScene(Scene, new QueueOutNotify { npcId = npcId, pos = pos, playerInfo = gone });
    }

    /// <summary>Whoever is beaten gives up his place and has to rest. Without a winner only the attacker is tired.</summary>
    /// <param name="whenOver">Hears whether the player has won, while that still counts.</param>
    void Fight(Player player, Player holder, Action<bool> whenOver)
    {
        if (player.Client is not null || holder.Client is not null)
            Server.Push(Server.Module<PvpModule>().Open(player, holder, new GuildBattlePvpGameVideo(), Settle), player);
        else
            // Nobody has to see it blow by blow.
            Server.Arena.Decide(new GuildBattlePvpGameVideo { maxRound = Tables.Setting(QVStaticConfigs.GAME_PVP_MAX_ROUND) },
                new Recruits(Tables).TeamOf(player), new Recruits(Tables).TeamOf(holder), Settle);

        GameReport Settle(Battle battle)
        {
            var winner = battle.Winner?.Player;
            foreach (var fighter in battle.Players)
            {
                var record = RecordOf(fighter);
                if (winner == fighter)
                    record.winTimes++;
                else if (fighter == player || winner == player)
                    record.reliveCd = Tables.Setting(QVStaticConfigs.GUILD_BATTLE_RELIVE_CD);
                Server.Push(record, fighter);
            }
            if (winner is not null)
                Server.Module<GuildModule>().Contribute(winner, MeritOfVictory);
            if (winner == player)
                Forget(holder);
            whenOver(winner == player && IsOn && IsHere(player) && Server.Module<GuildModule>().GuildOf(player) is not null);
            return new GameReport { reports = [.. battle.Players.Select(fighter => ReportOf(fighter, fighter == winner))], allTargetState = [] };
        }

        GuildBattlePvpGameReport ReportOf(Player fighter, bool hasWon) => new()
        {
            playerDto = PlayerModule.Short(fighter),
            items = hasWon ? [new() { itemId = QVVirtualItem.VirtualItemEnum_GUILD_CONTRIBUTION, itemCount = MeritOfVictory }] : [],
            petIds = [],
            playerPetIds = [],
        };
    }

    /// <summary>Their guilds may have become allies since he took his place, or are none any more.</summary>
    bool IsFriend(Player player, SeatPlayerInfoDto other) => other.guildId == player.Record.guildId
        || Server.Module<GuildModule>().GuildOf(player)?.Record.alliances.Exists(ally => ally.guildId == other.guildId) == true;

    GuildBattleResourceConfig RulesOf(NpcResourceCollect place) => Tables.Find<GuildBattleResourceConfig>(place.resourceId)!;

    ResourceNpcStateDto OreOf(NpcResourceCollect place)
    {
        if (!_ore.TryGetValue(place.id, out var state))
            _ore[place.id] = state = new()
            {
                remainResources = RulesOf(place).max,
                seats = [.. Enumerable.Range(0, RulesOf(place).slot).Select(pos => new ResourceSeatDto { npcId = place.id, pos = pos, playerInfos = [] })],
            };
        return state;
    }

    List<SeatPlayerInfoDto> QueueAt(NpcGate gate) => _gates.TryGetValue(gate.groupId, out var queue) ? queue : _gates[gate.groupId] = [];

    /// <summary>A second of work.</summary>
    void Work()
    {
        foreach (var record in _fighters.Values.Where(static record => record.reliveCd > 0))
            record.reliveCd--;
        foreach (var place in Tables.All<NpcResourceCollect>().Where(place => OreOf(place).remainResources > 0 && _left % RulesOf(place).interval == 0))
            Dig(place);
        if (_left % Watch == 0)
            foreach (var guard in Guards.Where(guard => Server.Arena.Of(guard) is null))
                Pay(guard, 0, MeritOfWatch);
        if (_left % Patience == 0)
            Stir();
    }

    void Dig(NpcResourceCollect place)
    {
        var (state, rules) = (OreOf(place), RulesOf(place));
        foreach (var seat in state.seats)
            for (var i = 0; i < seat.playerInfos.Count; i++)
            {
                var player = Server.WithId(seat.playerInfos[i].playerId);
                // Who has to fight for his seat has no hand free.
                if (Server.Module<GuildModule>().GuildOf(player) is not { } guild || Server.Arena.Of(player) is not null)
                    continue;
                var dug = i == 0 ? Math.Min(state.remainResources, rules.profit) : 0;
                state.remainResources -= dug;
                _stones[player] += dug;
                var info = InfoOf(guild);
                (info.totalRes, info.totalMoney) = (info.totalRes + dug, (info.totalRes + dug) / 2);
                Pay(player, dug, i == 0 ? rules.contribution : rules.defenseContribution);
            }
        if (state.seats.TrueForAll(static seat => seat.playerInfos.Count == 0))
            return;
        Measure(place.id, state);
    }

    void Pay(Player player, int dug, int merit)
    {
        if (player.Client is null)
            return;
        Server.Module<GuildModule>().Contribute(player, merit);
        Server.Push(new PlayerCollectResultNotify { resource = dug, contribution = merit }, player);
    }

    /// <summary>Tells how much ore is left. Where there is none nobody stays.</summary>
    void Measure(int npcId, ResourceNpcStateDto ore)
    {
        Server.Module<SceneModule>().TellScene(Scene, new ResourcePointUpdateNotify { npcId = npcId, remainResource = ore.remainResources });
        if (ore.remainResources == 0)
            ore.seats.ForEach(static seat => seat.playerInfos.Clear());
    }
}
