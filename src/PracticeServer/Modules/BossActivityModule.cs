using PracticeServer.Battles;

namespace PracticeServer.Modules;

/// <summary>
/// The world's boss. Its scene opens, a while later the fight begins, and all who are there wear it down in battles of their
/// own until it falls or its time is over.
/// </summary>
sealed class BossActivityModule : Module
{
    /// <summary>Its life is for many, and one battle against it is short.</summary>
    const int Life = 240_000, Rounds = 6;

    /// <summary>It has so much for each point of the strongest team's power, so that nobody fells it in a single battle.</summary>
    const int LifeOfPower = 30;

    /// <summary>Seconds for looking around when all is over, and between the blows of those who hunt beside the player.</summary>
    const int Rest = 60, Pause = 4;

    const int Monster = 16000001, Prizes = 3;

    /// <summary>How many of the server's own people are seen around the boss at most, and how far away from it, in metres.</summary>
    const int MostPeople = 10;
    const float Ring = 5;

    sealed class Hunter(Player player)
    {
        public Player Player => player;

        public readonly PlayerBossActivityInfoDto Record = new()
        {
            playerId = long.Parse(player.Id, CultureInfo.InvariantCulture),
            nickname = player.Record.nickname,
            buffs = [],
        };

        /// <summary>When he has got up from his last fight.</summary>
        public DateTimeOffset Up;
    }

    readonly List<Hunter> _hunters = [];
    List<Player> _people = [];
    BossInfoDto _boss = new();
    int _state;

    /// <summary>Seconds that the state still lasts.</summary>
    int _left;

    int Scene => Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_SCENE_ID);

    public GeneralResponse hasActivity(Player player) => MayEnter(player) && _state is BossActivityInfoDto.BossActivityState_READY or BossActivityInfoDto.BossActivityState_IN_PROGRESS
        ? new BossActivityEnterNotify { sceneId = Scene, remainTime = _left }
        : new SuccessResponse();

    public void quit(Player player) => Server.Push(Server.Module<SceneModule>().BringBack(player), player);

    /// <summary>More strength for all pets of the player, until it is over.</summary>
    public void inspire(Player player)
    {
        var hunter = HunterOf(player);
        var size = hunter.Record.buffs.Sum(static buff => buff.size);
        if (size >= Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_MAX_BUFF_SIZE))
            throw new Refusal("已经叠加到最高层");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_INSPIRE_FEE), Trace.Dungeon);
        size++;
        hunter.Record.buffs = [new() { buffId = Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_ATTACK_BUFF_ID), size = size, buffValue = size * Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_BUFF_VALUE) }];
        Tell(hunter);
    }

    public void relive(Player player)
    {
        var hunter = HunterOf(player);
        if (SecondsToRise(hunter) == 0)
            throw new Refusal("您还好好的");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_RELIVE_FEE), Trace.Revival);
        hunter.Up = default;
        Tell(hunter);
    }

    /// <param name="people">Who hunts beside the players from now on.</param>
    public void Rouse(IEnumerable<Player> people) => _people = [.. people];

    /// <summary>The boss is coming, and its scene is open.</summary>
    public void Open()
    {
        var monster = Tables.Find<NpcMonster>(Monster)!;
        _hunters.Clear();
        var life = Math.Max(Life, LifeOfPower * Server.Players.Where(MayEnter).Select(Server.Module<PlayerModule>().PowerOf).DefaultIfEmpty().Max());
        _boss = new() { bossHp = life, bossMaxHp = life, bossGrade = monster.grade, bossName = monster.name, npcMonsterId = monster.id };
        Go(BossActivityInfoDto.BossActivityState_READY, Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_READY_TIME));
        Announce(new BossActivityEnterNotify { sceneId = Scene, remainTime = _left });
    }

    /// <summary>What a player is told who comes to the boss.</summary>
    public SceneDto Welcome(Player player)
    {
        if (_state == BossActivityInfoDto.BossActivityState_CLOSED)
            throw new Refusal("岁阴还没有醒");
        if (!MayEnter(player))
            throw new Refusal($"{Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_LEVEL_LIMIT)}级才能进入");
        var hunter = Join(player);
        return new BossActivitySceneDto
        {
            activityInfo = new() { bossInfo = _boss, playerInfo = Current(hunter), topList = Best(), playerCount = _hunters.Count, remainTime = _left, status = _state },
        };
    }

    /// <summary>A battle against the boss as it stands now.</summary>
    public GameVideo Fight(Player player)
    {
        var hunter = HunterOf(player);
        if (_state == BossActivityInfoDto.BossActivityState_READY)
            throw new Refusal("活动尚未开始，请耐心等待");
        if (SecondsToRise(hunter) > 0)
            throw new Refusal("您的生命垂危，请耐心等待复活");
        var before = _boss.bossHp;
        Server.Module<PveModule>().Open(player, Tables.Find<NpcMonster>(Monster)!, new BossActivityPveGameVideo { maxRound = Rounds }, battle => Settle(battle, hunter, before));
        var battle = Server.Arena.Of(player)!;
        var boss = battle.Other.Front[0];
        boss.OwnLife = boss.Record.maxHp;
        boss.Record.hp = before;
        boss.Record.maxHp = _boss.bossMaxHp;
        foreach (var pet in battle.One.All)
            pet.Courage = 1 + hunter.Record.buffs.Sum(static buff => buff.buffValue) / Fighter.Whole;
        return battle.Picture();
    }

    public bool HasFallen() => _boss is { bossMaxHp: > 0, bossHp: 0 };

    public static bool IsBoss(Npc npc) => npc.id == Monster;

    protected internal override void Start() => Server.EverySecond(Pass);

    void Pass(int seconds)
    {
        _left = Math.Max(0, _left - seconds);
        if (_state == BossActivityInfoDto.BossActivityState_CLOSED)
        {
            SendHome();
            return;
        }
        if (_state != BossActivityInfoDto.BossActivityState_END && _left % Pause == 0)
            HuntBeside();
        if (_left > 0)
            return;
        switch (_state)
        {
            case BossActivityInfoDto.BossActivityState_READY:
                Go(BossActivityInfoDto.BossActivityState_IN_PROGRESS, Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_KILL_TIME_1));
                Announce(new BossActivityBeginNotify { remainTime = _left });
                break;
            case BossActivityInfoDto.BossActivityState_IN_PROGRESS:
                End();
                break;
            default:
                _state = BossActivityInfoDto.BossActivityState_CLOSED;
                break;
        }
    }

    /// <summary>Nobody stays when all is over. Who still fights goes after his battle.</summary>
    void SendHome()
    {
        var scenes = Server.Module<SceneModule>();
        foreach (var player in Server.Players)
            if (player.Record.sceneId == Scene && scenes.IsInWorld(player) && Server.Arena.Of(player) is null)
            {
                quit(player);
                if (player.Client is null)
                    scenes.Left(player);
            }
    }

    bool MayEnter(Player player) => player.Record.grade >= Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_LEVEL_LIMIT);

    /// <summary>Newcomers hear nothing of a fight that isn't for them yet.</summary>
    void Announce(object news)
    {
        foreach (var player in Server.Players.Where(MayEnter).ToList())
            Server.Push(news, player);
    }

    void Go(int state, int seconds) => (_state, _left) = (state, seconds);

    int SecondsToRise(Hunter hunter) => GameServer.Seconds(Server.TimeTo(hunter.Up, TimeSpan.FromSeconds(Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_RELIVE_CD))));

    void End()
    {
        Go(BossActivityInfoDto.BossActivityState_END, Rest);
        Announce(new BossActivityEndNotify { killed = _boss.bossHp == 0, heros = Best(), remainTime = _left });
        if (_boss.bossHp > 0)
            return;
        Server.Module<SceneModule>().TellScene(Scene, new NpcDisappearNotify { sceneId = Scene, npcId = Monster });
        // The server's own people never empty their boxes.
        foreach (var hunter in _hunters.Where(static hunter => hunter.Record.attackTimes > 0 && OfflineExperience.HasPlayed(hunter.Player)))
            BossThanks.Send(Server, hunter.Player, hunter.Record.rank);
    }

    /// <summary>Once the boss has fallen or gone, there is nothing more to do or to pay for.</summary>
    Hunter HunterOf(Player player) => _state is BossActivityInfoDto.BossActivityState_READY or BossActivityInfoDto.BossActivityState_IN_PROGRESS
        && player.Record.sceneId == Scene && _hunters.Find(hunter => hunter.Player == player) is { } hunter ? hunter : throw new Refusal("活动已经结束");

    Hunter Join(Player player)
    {
        if (_hunters.Find(hunter => hunter.Player == player) is { } known)
            return known;
        var hunter = new Hunter(player);
        _hunters.Add(hunter);
        Server.Module<SceneModule>().TellScene(Scene, new BossActivityPlayerCountUpdateNotify { playerCount = _hunters.Count });
        return hunter;
    }

    /// <summary>Others are there too, and strike when they have got up. Those who are nowhere else in the world can be seen.</summary>
    void HuntBeside()
    {
        var others = _people.FindAll(player => player.Client is null && MayEnter(player));
        if (others.Count == 0)
            return;
        var player = Server.Dice.Pick(others);
        var scenes = Server.Module<SceneModule>();
        if (!scenes.IsInWorld(player) && scenes.Present(Scene).Count(static other => other.Client is null) < MostPeople)
            scenes.Send(player, Scene);
        if (scenes.Present(Scene).Contains(player))
        {
            var boss = Tables.Find<NpcMonster>(Monster)!;
            scenes.Lead(player, boss.x, boss.z, Ring);
        }
        // Together they fell it a minute before its time is up, even when the player is no great help yet.
        if (_state == BossActivityInfoDto.BossActivityState_IN_PROGRESS)
            Strike(Join(player), Server.Dice.Next(30, 75) * player.Record.grade);
    }

    GameReport Settle(Battle battle, Hunter hunter, long before)
    {
        var player = hunter.Player;
        var damage = (int)(before - battle.Other.All.Sum(static fighter => fighter.Record.hp));
        var silver = Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_BONUS_FACTOR_1) + damage / Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_BONUS_FACTOR_2);
        List<ItemDto> items = [new() { itemId = QVVirtualItem.VirtualItemEnum_SLIVER, itemCount = silver }];
        Server.Module<BackpackModule>().Give(player, items, Trace.Battle);
        hunter.Up = Server.Time.GetUtcNow().AddSeconds(Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_RELIVE_CD));
        if (_boss.bossHp > 0 && damage >= _boss.bossHp)
            battle.Prizes = Server.Module<DrawModule>().Offer(player, battle.Id, DrawAction.DrawType_BOSS, Prizes);
        // Nobody wins it alone, so the fight itself counts.
        if (damage > 0)
            Server.Module<ActiveModule>().Count(player, ActiveModule.Battle);
        Strike(hunter, damage);
        return new()
        {
            reports = [new BossActivityPlayerGameReport { playerDto = PlayerModule.Short(player), items = items, petIds = [], playerPetIds = [], damage = damage, buffs = [] }],
            allTargetState = [],
        };
    }

    void Strike(Hunter hunter, long damage)
    {
        var hasFallen = _boss.bossHp == 0;
        damage = Math.Min(damage, _boss.bossHp);
        _boss.bossHp -= damage;
        hunter.Record.attackTimes++;
        hunter.Record.totalDamage += damage;
        var (scenes, best) = (Server.Module<SceneModule>(), Best());
        scenes.TellScene(Scene, new BossUpdateNotify { bossHp = _boss.bossHp, damage = damage, attackerId = hunter.Record.playerId, attackerName = hunter.Record.nickname });
        scenes.TellScene(Scene, new BossActivityTopListUpdateNotify { topList = best });
        Tell(hunter);
        // It fell during his first fight, and all others have their letters.
        if (hasFallen && hunter.Record.attackTimes == 1)
            BossThanks.Send(Server, hunter.Player, hunter.Record.rank);
        if (_boss.bossHp == 0 && _state == BossActivityInfoDto.BossActivityState_IN_PROGRESS)
            End();
    }

    void Tell(Hunter hunter)
    {
        if (hunter.Player.Client is not null)
            Server.Push(Current(hunter), hunter.Player);
    }

    PlayerBossActivityInfoDto Current(Hunter hunter)
    {
        hunter.Record.reliveCd = SecondsToRise(hunter);
        return hunter.Record;
    }

    List<PlayerBossActivityInfoDto> Best()
    {
        var hunters = _hunters.Where(static hunter => hunter.Record.attackTimes > 0).OrderByDescending(static hunter => hunter.Record.totalDamage).ToList();
        for (var i = 0; i < hunters.Count; i++)
            hunters[i].Record.rank = i + 1;
        return [.. hunters.Take(Tables.Setting(QVStaticConfigs.BOSS_ACTIVITY_TOP_LIST_SIZE)).Select(static hunter => hunter.Record)];
    }
}
