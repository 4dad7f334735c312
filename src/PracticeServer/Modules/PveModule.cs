using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>Battles against monsters: those who stand in the scenes, and those whom one runs into.</summary>
sealed class PveModule : Module
{
    /// <summary>Seconds until a plant has grown again. Until then one has to look for another.</summary>
    const int Growth = 15;

    /// <summary>What the wild has seen of a player.</summary>
    sealed class Tracks
    {
        /// <summary>Monsters that he has driven away and plants that he has picked, and when they come back.</summary>
        public readonly Dictionary<int, DateTimeOffset> Beaten = [];

        /// <summary>The longer he meets nobody, the sooner he will.</summary>
        public int Chance;

        /// <summary>The tollgate where he has lost last and not got up yet.</summary>
        public int? Defeat;
    }

    /// <summary>When they come back, and who has beaten them.</summary>
    [Kept] readonly Dictionary<int, (DateTimeOffset Back, string By)> _beatenBosses = [];

    public GameVideo ready(Player player, int npcMonsterId)
    {
        if (Tables.Find<NpcMonster>(npcMonsterId) is not { } monster || monster.sceneId != player.Record.sceneId || !IsThere(player, monster))
            throw new Refusal("它已经不在这里了");
        if (monster.variableType == NpcVariable.VariableType_Common && Server.Arena.IsTaken(monster, player))
            throw new Refusal("已有大侠在降服该妖灵，暂时围观一下吧");
        return BossActivityModule.IsBoss(monster) ? Server.Module<BossActivityModule>().Fight(player) : Begin(player, monster);
    }

    /// <summary>The player walks about where monsters hide. Nothing but a success means that none has shown itself.</summary>
    public GeneralResponse tollgate(Player player, int index)
    {
        if (Tables.Find<SceneMap>(player.Record.sceneId)?.randomTollgateInfo is not { } places || index < 0 || index >= places.Count)
            throw new Refusal("这里很安静");
        // Errands lead beginners through these places long before they can win there.
        if (player.Record.grade < Tables.Find<FunctionOpen>(Known.FunctionOpen.Hunting)!.grade || player.Record.buffs.Exists(static buff => buff.buffId == Known.Buffer.Incense))
            return new SuccessResponse();
        var (place, tracks) = (places[index], TracksOf(player));
        if (!Server.Dice.Happens(place.rate + tracks.Chance))
        {
            tracks.Chance += place.addRate;
            return new SuccessResponse();
        }
        tracks.Chance = 0;
        return Begin(player, Meet(Tables.Find<RandomTollgate>(place.radmonTollgateId)!));
    }

    /// <summary>Somebody jumps out at the player, wherever he is, and is a match for him.</summary>
    public GameVideo Ambush(Player player)
    {
        var monster = Meet(Server.Dice.Pick(Tables.All<RandomTollgate>().ToList()));
        return Begin(player, monster, Math.Max(0, player.Record.grade - monster.grade));
    }

    public GameVideoRound start(Player player, string gameId) => Server.Arena.Fight(Server.Arena.Of(player, gameId));

    /// <summary>Fights all the rest at once, each by his nature. It is told as one long round.</summary>
    public GameVideoRound over(Player player, string gameId)
    {
        var battle = Server.Arena.Of(player, gameId);
        var most = Tables.Find<Vip>(player.Record.vip!.vipId)?.gameOverTime ?? 0;
        if (most >= 0 && player.Record.gameOverTimes >= most)
            throw new Refusal("今日一键结束次数已用完");
        player.Record.gameOverTimes++;
        List<GameVideoAction> actions = [];
        while (true)
        {
            var round = Server.Arena.Fight(battle);
            actions.AddRange(round.actions);
            if (round.over)
                return new GameVideoRound { count = round.count, over = true, winId = round.winId, actions = actions };
        }
    }

    /// <summary>What he has beaten or picked stays away for a while, and a great monster from everybody.</summary>
    public bool IsThere(Player player, Npc npc) => !TracksOf(player).Beaten.ContainsKey(npc.id) && !_beatenBosses.ContainsKey(npc.id)
        && !(BossActivityModule.IsBoss(npc) && Server.Module<BossActivityModule>().HasFallen());

    /// <summary>Monsters who stay away once they are beaten are there again.</summary>
    public void Recall(Player player, IEnumerable<int> monsters)
    {
        foreach (var id in monsters)
            TracksOf(player).Beaten.Remove(id);
    }

    /// <summary>The great monsters of the world, which are there for all players or for nobody.</summary>
    public IEnumerable<SceneBossDto> Bosses() => Tables.All<NpcMonster>().Where(static npc => npc is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 }).Select(npc =>
    {
        var (back, id) = _beatenBosses.GetValueOrDefault(npc.id);
        var by = id is null ? null : Server.WithId(id);
        return new SceneBossDto
        {
            sceneId = npc.sceneId,
            sceneBossId = npc.id,
            status = by is null ? SceneBossDto.SceneBossStatusEnum_Alive : SceneBossDto.SceneBossStatusEnum_Killed,
            refreshTimeRemain = by is null ? 0 : Math.Max(0, (long)(back - Server.Time.GetUtcNow()).TotalMilliseconds),
            bossRefreshTime = npc.refreshCycle * 1000L,
            killedById = by?.Id ?? "",
            killedByName = by?.Record.nickname ?? "",
        };
    });

    /// <summary>The monster is beaten or caught, and leaves the player in peace for a while.</summary>
    public void Win(Player player, NpcMonster monster)
    {
        if (monster.variableType == NpcVariable.VariableType_Personal)
            SendAway(player, monster);
        else if (monster is { variableType: NpcVariable.VariableType_Common, sceneId: > 0 })
        {
            _beatenBosses[monster.id] = (Server.Time.GetUtcNow().AddSeconds(monster.refreshCycle), player.Id);
            Server.Module<SceneModule>().Tell(player, new NpcDisappearNotify { sceneId = monster.sceneId, npcId = monster.id });
        }
        Server.Module<ActiveModule>().Count(player, ActiveModule.Battle);
        Server.Module<MissionModule>().Fought(player, monster.tollgateId, hasWon: true);
    }

    /// <summary>The player doesn't see it for a while.</summary>
    public void SendAway(Player player, Npc npc)
    {
        TracksOf(player).Beaten[npc.id] = WaitFor(npc) is > 0 and var seconds ? Server.Time.GetUtcNow().AddSeconds(seconds) : DateTimeOffset.MaxValue;
        Server.Push(new NpcDisappearNotify { sceneId = npc.sceneId, npcId = npc.id }, player);
    }

    /// <summary>Begins a battle against a monster and those who are with it, wherever that is.</summary>
    /// <param name="record">Says what kind of battle it is.</param>
    /// <param name="growth">How many levels above their own.</param>
    public GameVideo Open(Player player, NpcMonster monster, PveGameVideo record, Func<Battle, GameReport?> settle, int growth = 0)
    {
        var place = Tables.Find<Tollgate>(monster.tollgateId)!;
        foreach (var id in place.firstMonsterId.Concat(WavesOf(place).SelectMany(static wave => wave)))
            Server.Module<IllustrationModule>().Meet(player, Tables.Find<Monster>(id)!.petId);
        var recruits = new Recruits(Tables);
        var monsters = new Team(new ContingentDto { playerId = "0", nickname = monster.name, grade = place.grade + growth, style = place.style, benchs = [] }, null,
            [.. place.firstMonsterId.Select(id => recruits.Of(Tables.Find<Monster>(id)!, 0, growth))],
            [.. WavesOf(place).SelectMany((wave, seat) => wave.Select(id => recruits.Of(Tables.Find<Monster>(id)!, seat + 1, growth)))]);
        record.npcMonsterId = monster.id;
        record.gameMapId = place.gameMapId;
        record.maxRound = record.maxRound > 0 ? record.maxRound : Tables.Setting(QVStaticConfigs.GAME_PVE_MAX_ROUND);
        return Server.Arena.Open(record, recruits.TeamOf(player), monsters, settle).Picture();
    }

    /// <summary>The place where the player lies defeated; he gets up with this.</summary>
    public Tollgate TakeDefeat(Player player)
    {
        var defeat = DefeatOf(player);
        TracksOf(player).Defeat = null;
        return defeat;
    }

    /// <summary>Says no to somebody who is well.</summary>
    public Tollgate DefeatOf(Player player) => Tables.Find<Tollgate>(TracksOf(player).Defeat ?? 0) ?? throw new Refusal("您还好好的");

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        foreach (var battle in Server.Arena.TakeDue())
            if (battle.Record is PvpGameVideo)
                Server.Module<PvpModule>().EndTime(battle);
            else
                Server.Push(new GameStartNotify(), battle.One.Player!);
        foreach (var player in Server.Players)
            Return(player);
        if (_beatenBosses.Count == 0)
            return;
        foreach (var (id, _) in _beatenBosses.Where(boss => IsBack(boss.Key, boss.Value.Back)).ToList())
        {
            _beatenBosses.Remove(id);
            if (Tables.Find<NpcMonster>(id) is { } boss)
                Server.Module<SceneModule>().TellScene(boss.sceneId, new NpcAppearNotify { sceneId = boss.sceneId, npcState = new() { npcId = id, x = boss.x, y = boss.z } });
        }
    });

    NpcMonster Meet(RandomTollgate place)
    {
        var group = Tables.Find<RandomTollgateMonster>(Server.Dice.Pick(place.tollgateRandomMonsterId))!;
        return Tables.Find<NpcMonster>(Server.Dice.Pick(group.npcMonsterId, group.randomRate))!;
    }

    /// <summary>Begins the usual battle against a monster, as one begins that stands in the player's way.</summary>
    public GameVideo Begin(Player player, NpcMonster monster) => Begin(player, monster, Server.Module<CopyModule>().GrowthOf(player, monster));

    GameVideo Begin(Player player, NpcMonster monster, int growth)
    {
        var isBoss = monster.variableType == NpcVariable.VariableType_Common;
        return Open(player, monster, new PveGameVideo { commandTime = isBoss ? Tables.Setting(QVStaticConfigs.GAME_COMMAND_OPTTIME) : 0 },
            battle => Settle(battle, player, monster, Tables.Find<Tollgate>(monster.tollgateId)!), growth);
    }

    /// <summary>Who comes after the first row has fallen: waves by ";", monsters by ":".</summary>
    static IEnumerable<int[]> WavesOf(Tollgate place) => place.benchMonsterId.Split(';', StringSplitOptions.RemoveEmptyEntries)
        .Select(static wave => Array.ConvertAll(wave.Split(':'), static id => int.Parse(id, CultureInfo.InvariantCulture)));

    GameReport Settle(Battle battle, Player player, NpcMonster monster, Tollgate place)
    {
        var hasWon = battle.Winner?.Player == player;
        Server.Module<GameOnHookModule>().Count(player);
        var report = hasWon
            ? new Spoils(Server).Share(player, battle, Server.Module<CopyModule>().Guards(player, monster), Server.Module<TreasureModule>().Won(player, battle.Id, Trace.Battle))
            : Spoils.ReportOf(player);
        if (hasWon)
        {
            Win(player, monster);
            battle.Prizes = Server.Module<CopyModule>().Won(player, monster, battle.Id) ?? Server.Module<MazeModule>().Won(player, monster, battle.Id);
        }
        else
        {
            TracksOf(player).Defeat = place.id;
            Server.Module<MissionModule>().Fought(player, place.id, hasWon: false);
        }
        return new GameReport { reports = [report], allTargetState = [] };
    }

    void Return(Player player)
    {
        var beaten = TracksOf(player).Beaten;
        if (beaten.Count == 0)
            return;
        foreach (var (id, back) in beaten.Where(entry => IsBack(entry.Key, entry.Value) && Server.Arena.Of(player) is null).ToList())
        {
            beaten.Remove(id);
            if (Tables.Find<Npc>(id) is { } npc && npc.sceneId == player.Record.sceneId)
                Server.Push(new NpcAppearNotify { sceneId = npc.sceneId, npcState = new() { npcId = id, x = npc.x, y = npc.z } }, player);
        }
    }

    /// <summary>The seconds that it stays away; 0 when it has to be recalled.</summary>
    static int WaitFor(Npc? npc) => npc is NpcMonster monster ? monster.refreshCycle : Growth;

    bool IsBack(int npcId, DateTimeOffset back) => WaitFor(Tables.Find<Npc>(npcId)) is > 0 and var seconds && Server.TimeTo(back, TimeSpan.FromSeconds(seconds)) == TimeSpan.Zero;

    static Tracks TracksOf(Player player) => player.Part(() => new Tracks());
}
