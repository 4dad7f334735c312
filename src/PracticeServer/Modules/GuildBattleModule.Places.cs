/*
 * Keeps the ore places and gates of the guild battle and what players do at them. Each seat and
 * each group of gates has a queue: its first entry holds the place, later ones guard it. A
 * player's action goes through Act, which checks that he may act and takes him out of his old
 * place, and then ends in Join, Fight or Pass. Once a second Work counts down the waiting times,
 * lets Dig share out ore and sends one of the server's own people to a free seat now and then.
 * Prepare empties everything for the next battle.
 */
using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <content>The ore and the gates, and who is there.</content>
sealed partial class GuildBattleModule
{
    /// <summary>So often, in seconds, somebody of the server's own people does something.</summary>
    const int Patience = 6;

    /// <summary>
    /// Limits for Prepare: with four large guilds, 3, 3, 3 and 1 of their people come.
    /// </summary>
    const int MostPeople = 10, OfOneGuild = 3;

    /// <summary>
    /// By the id of the place. OreOf fills it on first use and Prepare empties it.
    /// </summary>
    readonly Dictionary<int, ResourceNpcStateDto> _ore = [];

    /// <summary>Who defends the gates, by their group.</summary>
    readonly Dictionary<int, List<SeatPlayerInfoDto>> _gates = [];

    List<Player> _people = [];

    /// <summary>
    /// Gives null for an npc that is neither ore nor gate. The queue of a gate is copied into a new
    /// state, while ore hands out the very state that the battle works on.
    /// </summary>
    public NpcStateDto? StateOf(NpcVariable npc)
    {
        NpcStateDto? state = npc switch
        {
            NpcResourceCollect place => OreOf(place),
            NpcGate gate => new GateNpcStateDto { queue = [.. QueueAt(gate)] },
            _ => null,
        };
        // The table's z is the y of the scene.
        if (state is not null)
            (state.npcId, state.x, state.y) = (npc.id, npc.x, npc.z);
        return state;
    }

    /// <summary>Digs at a free seat, guards a friend there, or fights who holds it.</summary>
    public void collect(Player player, int npcId, int pos)
    {
        // Comes before the seats are read, so the player is in none of the queues looked at below.
        Act(player);
        var place = Tables.Find<NpcResourceCollect>(npcId) ?? throw new Refusal("这里没有秋明石");
        var state = OreOf(place);
        if (state.remainResources == 0 || pos < 0 || pos >= state.seats.Count)
            throw new Refusal("当前采集点的秋明石已经枯竭！");
        var seat = state.seats[pos];
        // The first in the seat decides whether it is hostile, but the last guard is the one to
        // fight. A win only removes a defender; the player has to call collect again to sit down.
        if (seat.playerInfos is [var holder, ..] && !IsFriend(player, holder))
            Fight(player, Server.WithId(seat.playerInfos[^1].playerId), () => Forget(Server.WithId(seat.playerInfos[^1].playerId)));
        else
            Join(player, seat.playerInfos, npcId, pos);
    }

    public void defenceGate(Player player, int npcId)
    {
        Act(player);
        Join(player, QueueAt(GateOf(npcId)), npcId, 0);
    }

    /// <summary>Whoever defends the gate has to be beaten first.</summary>
    public void passGate(Player player, int npcId)
    {
        Act(player);
        var gate = GateOf(npcId);
        // One win over the first in the queue is enough to get through; those behind him stay
        // where they are.
        if (QueueAt(gate) is [var holder, ..] && !IsFriend(player, holder))
            Fight(player, Server.WithId(holder.playerId), () =>
            {
                Forget(Server.WithId(holder.playerId));
                Pass(player, gate);
            });
        else
            Pass(player, gate);
    }

    public void leaveQueue(Player player) => Forget(player);

    /// <summary>
    /// The guild is checked before the waiting time because RecordOf needs one. Forget comes last,
    /// so a player refused here keeps his place.
    /// </summary>
    void Act(Player player)
    {
        if (_state != GuildBattleSceneDto.GuildBattleStateEnum_IN_PROGRESS)
            throw new Refusal("帮战开始后才可以行动");
        if (Server.Module<GuildModule>().GuildOf(player) is null)
            throw new Refusal("您还没有加入帮会");
        if (RecordOf(player).reliveCd > 0)
            throw new Refusal("腿脚酸软，全身无力，暂时无法行动");
        Forget(player);
    }

    NpcGate GateOf(int npcId) => Tables.Find<NpcGate>(npcId) ?? throw new Refusal("这里没有关口");

    /// <summary>
    /// The record is moved before the notice goes out, so the server already has him on the other
    /// side.
    /// </summary>
    void Pass(Player player, NpcGate gate)
    {
        (player.Record.x, player.Record.y) = (gate.toX, gate.toY);
        Server.Module<SceneModule>().Tell(player, new PointResetNotify
        {
            playerId = player.Id,
            sceneId = Scene,
            x = gate.toX,
            y = gate.toY,
            moveSpeed = player.Record.moveSpeed,
        });
    }

    /// <summary>
    /// The player must have a guild. Guild and alliances are copied into the entry, so IsFriend
    /// judges a holder by his alliances at the time he joined.
    /// </summary>
    void Join(Player player, List<SeatPlayerInfoDto> queue, int npcId, int pos)
    {
        var info = new SeatPlayerInfoDto
        {
            playerId = player.Id,
            guildId = player.Record.guildId,
            allianceGuildIds = [.. Server.Module<GuildModule>().GuildOf(player)!.Record.alliances.Select(static guild => guild.guildId)],
        };
        queue.Add(info);
        Server.Module<SceneModule>().TellScene(Scene, new QueueInNotify { npcId = npcId, pos = pos, playerInfo = info });
    }

    /// <summary>The player gives up his place, wherever it is.</summary>
    public void Forget(Player player)
    {
        foreach (var (npcId, state) in _ore)
            for (var pos = 0; pos < state.seats.Count; pos++)
                Leave(player, state.seats[pos].playerInfos, npcId, pos);
        // A queue belongs to a group of gates, so the notice names the first gate of that group in
        // the table.
        foreach (var (group, queue) in _gates)
            Leave(player, queue, Tables.All<NpcGate>().First(gate => gate.groupId == group).id, 0);
    }

    /// <summary>
    /// Does nothing, and tells nobody, when the player isn't in this queue; Forget relies on that
    /// as it tries them all.
    /// </summary>
    void Leave(Player player, List<SeatPlayerInfoDto> queue, int npcId, int pos)
    {
        if (queue.Find(info => info.playerId == player.Id) is not { } gone)
            return;
        queue.Remove(gone);
        Server.Module<SceneModule>().TellScene(Scene, new QueueOutNotify { npcId = npcId, pos = pos, playerInfo = gone });
    }

    /// <summary>
    /// Opens the battle and sends it to the attacker; the callback settles it at the end. Whoever
    /// isn't the winner has to wait before he acts again, which without a winner means both.
    /// whenWon runs only if the attacker won, not the holder.
    /// </summary>
    void Fight(Player player, Player holder, Action whenWon) => Server.Push(Server.Module<PvpModule>().Open(player, holder, new GuildBattlePvpGameVideo(), battle =>
    {
        foreach (var fighter in battle.Players)
        {
            var record = RecordOf(fighter);
            if (battle.Winner?.Player == fighter)
                record.winTimes++;
            else
                record.reliveCd = Tables.Setting(QVStaticConfigs.GUILD_BATTLE_RELIVE_CD);
            Server.Push(record, fighter);
        }
        if (battle.Winner?.Player == player)
            whenWon();
        return new GameReport { reports = [.. battle.Players.Select(ReportOf)], allTargetState = [] };

        GuildBattlePvpGameReport ReportOf(Player fighter) => new() { playerDto = PlayerModule.Short(fighter), items = [], petIds = [], playerPetIds = [] };
    }), player);

    static bool IsFriend(Player player, SeatPlayerInfoDto other) =>
        other.guildId == player.Record.guildId || other.allianceGuildIds.Contains(player.Record.guildId);

    GuildBattleResourceConfig RulesOf(NpcResourceCollect place) => Tables.Find<GuildBattleResourceConfig>(place.resourceId)!;

    /// <summary>
    /// Makes the state on first use, with full ore and empty seats, so callers needn't care whether
    /// the place has been touched.
    /// </summary>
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

    /// <summary>
    /// Gates of one group share this list, so whoever defends one of them defends them all.
    /// </summary>
    List<SeatPlayerInfoDto> QueueAt(NpcGate gate) => _gates.TryGetValue(gate.groupId, out var queue) ? queue : _gates[gate.groupId] = [];

    /// <summary>A new field, and the first guilds on it.</summary>
    void Prepare()
    {
        // Results of the last battle stay readable until here, when the next one opens.
        _ore.Clear();
        _gates.Clear();
        _guilds.Clear();
        _fighters.Clear();
        var grade = Tables.Find<SceneMap>(Scene)!.grade;
        var able = _people.Where(player => player.Client is null && player.Record.grade >= grade && Server.Module<GuildModule>().GuildOf(player) is not null);
        foreach (var player in able.GroupBy(static player => player.Record.guildId).SelectMany(static guild => guild.Take(OfOneGuild)).Take(MostPeople))
        {
            Server.Module<SceneModule>().enter(player, Scene);
            Walk(player, player.Record.x, player.Record.y, room: 3);
        }
    }

    /// <summary>Leads one of the server's own people to a place, where others are too.</summary>
    void Walk(Player player, float x, float y, float room)
    {
        // A random direction at a fixed distance: room 1.3 puts him somewhere on a circle of that
        // radius around the spot.
        var (sin, cos) = MathF.SinCos(Server.Dice.NextSingle() * MathF.Tau);
        (x, y) = (x + cos * room, y + sin * room);
        Server.Module<SceneModule>().planWalk(player, Scene, x, y);
        Server.Module<SceneModule>().verifyWalk(player, Scene, x, y, player.Record.shotId);
    }

    void Work()
    {
        foreach (var record in _fighters.Values.Where(static record => record.reliveCd > 0))
            record.reliveCd--;
        // This asks OreOf for each place in the table, so from the first second on _ore has them
        // all. The count of free seats below depends on that.
        foreach (var place in Tables.All<NpcResourceCollect>().Where(place => OreOf(place).remainResources > 0 && _left % RulesOf(place).interval == 0))
            Dig(place);
        // _left runs from 600 down to 1 during the battle, so this lets through 600, 594 and so on
        // to 6: a hundred chances.
        if (_left % Patience != 0)
            return;
        var idle = _fighters.Keys.Where(player => player.Client is null && player.Record.sceneId == Scene && Server.Module<GuildModule>().GuildOf(player) is not null && !IsBusy(player)).ToList();
        var free = _ore.Values.Where(static state => state.remainResources > 0).SelectMany(static state => state.seats).Where(static seat => seat.playerInfos.Count == 0).ToList();
        // Some of the seats stay free for the player.
        if (idle.Count == 0 || free.Count <= _ore.Count)
            return;
        var (player, seat) = (idle[Server.Dice.Next(idle.Count)], free[Server.Dice.Next(free.Count)]);
        var ore = Tables.Find<NpcResourceCollect>(seat.npcId)!;
        Walk(player, ore.x, ore.z, room: 1.3f);
        Join(player, seat.playerInfos, seat.npcId, seat.pos);
    }

    bool IsBusy(Player player) =>
        _ore.Values.SelectMany(static state => state.seats).Select(static seat => seat.playerInfos).Concat(_gates.Values).Any(queue => queue.Exists(info => info.playerId == player.Id));

    /// <summary>
    /// One round of digging at a place. The first in each seat digs, the guards behind him only get
    /// their contribution.
    /// </summary>
    void Dig(NpcResourceCollect place)
    {
        var (state, rules) = (OreOf(place), RulesOf(place));
        foreach (var seat in state.seats)
            for (var i = 0; i < seat.playerInfos.Count; i++)
            {
                var player = Server.WithId(seat.playerInfos[i].playerId);
                // Never more than is left: with a profit of 50 and 30 remaining he digs 30, and
                // later seats get 0.
                var dug = i == 0 ? Math.Min(state.remainResources, rules.profit) : 0;
                state.remainResources -= dug;
                var info = InfoOf(Server.Module<GuildModule>().GuildOf(player)!);
                (info.totalRes, info.totalMoney) = (info.totalRes + dug, (info.totalRes + dug) / 2);
                Server.Push(new PlayerCollectResultNotify { resource = dug, contribution = i == 0 ? rules.contribution : rules.defenseContribution }, player);
            }
        if (state.seats.TrueForAll(static seat => seat.playerInfos.Count == 0))
            return;
        Server.Module<SceneModule>().TellScene(Scene, new ResourcePointUpdateNotify { npcId = place.id, remainResource = state.remainResources });
        // An exhausted place sends its people away without a notice for each.
        if (state.remainResources == 0)
            state.seats.ForEach(static seat => seat.playerInfos.Clear());
    }
}
