using System.Numerics;

namespace PracticeServer.Modules;

/// <summary>Who is where in the world. Players of one scene see each other come, walk and go.</summary>
sealed partial class SceneModule : Module
{
    /// <summary>Clients tell once a second where the hero is, and he may have run on since.</summary>
    const float Reach = 12;

    /// <summary>Requests don't take equally long to arrive.</summary>
    const double Haste = 0.9;

    /// <summary>Who has so much room around him stands for himself, in metres.</summary>
    const float Elbow = 1.3f;

    /// <summary>Places a metre around an entrance.</summary>
    const int Sides = 6;

    /// <summary>How many places somebody looks at to find one with room.</summary>
    const int Choices = 40;

    sealed class Way
    {
        [Passing] public bool InWorld, IsFar;
        [Passing] public DateTimeOffset Gathered;

        /// <summary>Where others have last been told that he goes; null from when he is put somewhere on.</summary>
        [Passing] public (float X, float Y)? Goal;

        public HashSet<int> Explored = [];

        /// <summary>Where he stood before he went into a dungeon, a maze or the lair of the world's boss.</summary>
        public (int Scene, float X, float Y) Outside;
    }

    public SceneDto enter(Player player, int sceneId) => Enter(player, sceneId, gate: false);

    /// <summary>His link is back: he is where he was, or outside if that has closed meanwhile.</summary>
    public SceneDto Return(Player player)
    {
        try
        {
            return enter(player, player.Record.sceneId);
        }
        catch (Refusal) when (Tables.Find<SceneMap>(player.Record.sceneId) is { } scene && IsApart(scene))
        {
            return BringBack(player);
        }
    }

    /// <summary>Through a gate that leads one way.</summary>
    public SceneDto deliver(Player player, int sceneId) => Enter(player, sceneId, gate: true);

    /// <summary>Where a story has taken the player.</summary>
    public SceneDto plot(Player player, int plotId) => Tables.Find<Plot>(plotId) is { plotScene: { Length: > 0 } scene } && player.Record.playerPlots.Contains(plotId)
        ? Enter(player, int.Parse(scene, CultureInfo.InvariantCulture), gate: false)
        : throw new Refusal("此路不通");

    public void planWalk(Player player, int sceneId, float targetX, float targetY)
    {
        if (!IsIn(player, sceneId))
            return;
        // The server's own people are there at once.
        WayOf(player).Goal = player.Client is null ? null : (targetX, targetY);
        Tell(player, new PlanWalkPointNotify { sceneId = sceneId, x = targetX, y = targetY, moveSpeed = SpeedOf(player), playerId = Halves(player.Id) }, himself: false);
    }

    /// <summary>Sets the player down in his scene, wherever he was going.</summary>
    public void Put(Player player, (float X, float Y) place)
    {
        (player.Record.x, player.Record.y) = place;
        WayOf(player).Goal = null;
    }

    public void verifyWalk(Player player, int sceneId, float toX, float toY, int shotId)
    {
        if (!IsIn(player, sceneId))
            return;
        player.Record.x = toX;
        player.Record.y = toY;
        player.Record.shotId = shotId;
        Server.Module<MissionModule>().Look(player);
    }

    public NpcTalkDto talk(Player player, int npcId)
    {
        if (Tables.Find<Npc>(npcId)?.sceneId != player.Record.sceneId)
            throw new Refusal("这里没有这个人");
        return Server.Module<MissionModule>().Talk(player, npcId);
    }

    public DataList sceneBossInfo(Player player) => new DataList { items = [.. Server.Module<PveModule>().Bosses()] };

    /// <summary>Gathers from a plant or a stone, which stays for the other players. Each takes its time.</summary>
    public void collect(Player player, int npcCollectionId)
    {
        if (Tables.Find<NpcCollection>(npcCollectionId) is not { logicParam: NpcCollectionParam_1 yield } plant
            || plant.sceneId != player.Record.sceneId || float.Hypot(plant.x - player.Record.x, plant.z - player.Record.y) > Reach)
            throw new Refusal("这里没有可以采集的东西");
        var (way, pause) = (WayOf(player), TimeSpan.FromSeconds(plant.waitTime * Haste));
        if (Server.TimeTo(way.Gathered + pause, pause) > TimeSpan.Zero)
            throw new Refusal("慢慢采，别着急");
        if (!Server.Module<PveModule>().IsThere(player, plant))
            throw new Refusal("这里没有可以采集的东西");
        Server.Module<BackpackModule>().Give(player, [new ItemDto { itemId = yield.itemId, itemCount = 1 }], Trace.Gathering);
        way.Gathered = Server.Time.GetUtcNow();
        if (plant.variableType == NpcVariable.VariableType_Personal)
            Server.Module<PveModule>().SendAway(player, plant);
        Server.Module<MissionModule>().Gathered(player, yield.itemId);
        Server.Module<ActiveModule>().Count(player, ActiveModule.Gathering);
    }

    /// <summary>Sends a record to the player and everybody who sees him.</summary>
    public void Tell(Player player, object record, bool himself = true)
    {
        var others = Around(player, player.Record.sceneId).ToList();
        // Whom nobody meets comes and goes unseen.
        if (!others.Remove(player))
            others.Clear();
        if (himself && IsInWorld(player))
            others.Add(player);
        Server.Push(record, others);
    }

    /// <summary>Puts the player somewhere.</summary>
    public SceneDto Bring(Player player, int sceneId, float x, float y) => Enter(player, sceneId, gate: false, (x, y));

    /// <summary>Back to where he was before he went into a maze or the lair of the world's boss.</summary>
    public SceneDto BringBack(Player player)
    {
        var (scene, x, y) = WayOf(player).Outside;
        return scene > 0 ? Bring(player, scene, x, y) : Enter(player, Tables.Setting(QVStaticConfigs.LEAVE_GUILD_SCENE_ID), gate: false);
    }

    public void TellScene(int sceneId, object record) => Server.Push(record, Present(sceneId));

    public bool IsInWorld(Player player) => WayOf(player).InWorld;

    /// <summary>He is where no road leads, such as the battlefield of the guilds.</summary>
    public bool IsApart(Player player) => IsInWorld(player) && Tables.Find<SceneMap>(player.Record.sceneId) is { } scene && IsApart(scene);

    /// <summary>Puts somebody into the world who has no client of his own.</summary>
    /// <param name="isFar">He is online, but where nobody meets him.</param>
    public void Settle(Player player, bool isFar = false) => (WayOf(player).InWorld, WayOf(player).IsFar) = (true, isFar);

    /// <summary>Sends one of the server's own people to where no road leads. Who comes only for this is met nowhere else.</summary>
    public void Send(Player player, int sceneId)
    {
        if (!IsInWorld(player))
            Settle(player, isFar: true);
        enter(player, sceneId);
    }

    /// <summary>Leads one of them to a place in his scene, beside the others who are there.</summary>
    public void Lead(Player player, float x, float y, float room)
    {
        var scene = player.Record.sceneId;
        (x, y) = Roomiest(player, scene, room, Enumerable.Range(0, Choices).Select(_ => Near()));
        planWalk(player, scene, x, y);
        verifyWalk(player, scene, x, y, player.Record.shotId);

        Vector2 Near()
        {
            var (sin, cos) = MathF.SinCos(Server.Dice.NextSingle() * MathF.Tau);
            return new Vector2(x, y) + room * (1 - Server.Dice.NextSingle() / 2) * new Vector2(cos, sin);
        }
    }

    protected internal override void Left(Player player)
    {
        Leave(player);
        (WayOf(player).InWorld, WayOf(player).IsFar, WayOf(player).Goal) = (false, false, null);
    }

    protected internal override void Restored(Player player)
    {
        ComeOut(player);
        if (player.Record.sceneId > 0 && Tables.Find<SceneMap>(player.Record.sceneId) is null)
            TakeHome(player);
    }

    /// <summary>At his next login the player finds himself in the village.</summary>
    public void TakeHome(Player player)
    {
        var home = Tables.Find<SceneMap>(Tables.Setting(QVStaticConfigs.LEAVE_GUILD_SCENE_ID))!;
        (player.Record.sceneId, player.Record.x, player.Record.y) = (home.id, home.x, home.y);
    }

    /// <summary>With a new login he is among people again.</summary>
    public void ComeOut(Player player)
    {
        var (record, way) = (player.Record, WayOf(player));
        if (Tables.Find<SceneMap>(record.sceneId) is { } scene && IsApart(scene) && way.Outside.Scene > 0)
            (record.sceneId, record.x, record.y) = way.Outside;
    }

    /// <param name="place">Where the player stands then; without one, where the way leads that he comes.</param>
    SceneDto Enter(Player player, int sceneId, bool gate, (float X, float Y)? place = null)
    {
        var scene = Tables.Find<SceneMap>(sceneId) ?? throw new Refusal("此路不通");
        if (player.Record.grade < scene.grade)
            throw new Refusal($"{scene.name}: 先升到等级{scene.grade}");
        var reply = Welcome(player, scene);
        var (record, way) = (player.Record, WayOf(player));
        var arrives = !way.InWorld || way.IsFar || record.sceneId != sceneId;
        var logsIn = !way.InWorld && record.sceneId == sceneId && place is null;
        if (IsApart(scene) && Tables.Find<SceneMap>(record.sceneId) is { } here && !IsApart(here))
            way.Outside = (record.sceneId, record.x, record.y);
        if (record.sceneId != sceneId || place is not null)
        {
            if (record.sceneId != sceneId)
                Leave(player);
            Put(player, place ?? Arrival(player, scene, gate));
            (record.sceneId, record.shotId) = (sceneId, -1);
        }
        // Somebody may play one of the server's people.
        (way.InWorld, way.IsFar) = (true, way.IsFar && player.Client is null);
        Server.Module<MailModule>().Arrived(player);
        // He comes back to where he last stood; the villagers have chosen their places without him.
        if (logsIn && player.Client is not null)
            MakeRoom(player);
        if (arrives)
            Tell(player, new EnterSceneNotify { scene = Short(scene), player = Seen(player) }, himself: false);
        reply.id = sceneId;
        reply.name = scene.name;
        reply.maxPlayerSize = scene.maxPlayerSize;
        reply.weatherId = WeatherOf(scene);
        // Who plays comes before the server's own people: clients list them in this order, and may not have room for all.
        reply.playerDtos = IsLonely(scene)
            ? [Seen(player, isSelf: true)]
            : [.. Around(player, sceneId).OrderBy(static other => other.Client is null).Select(other => Seen(other, other == player))];
        reply.personalNpcStates = States(player, sceneId, static npc => npc.variableType == NpcVariable.VariableType_Personal);
        reply.commonNpcStates = States(player, sceneId, static npc => npc.variableType != NpcVariable.VariableType_Personal);
        reply.explored = !way.Explored.Add(sceneId);
        Server.Module<MissionModule>().Look(player);
        return reply;
    }

    /// <summary>The server's own people step aside for somebody who stands where one of them does.</summary>
    public void MakeRoom(Player player)
    {
        foreach (var other in Present(player.Record.sceneId).Where(static other => other.Client is null).ToList())
            if (float.Hypot(other.Record.x - player.Record.x, other.Record.y - player.Record.y) < Elbow)
                Folk.Stroll(Server, other, Server.Dice);
    }

    /// <summary>Some scenes are not open to everybody, or tell more of themselves than others do.</summary>
    SceneDto Welcome(Player player, SceneMap scene)
    {
        switch (scene.sceneType)
        {
            case SceneMap.SceneType_Duplication:
                Server.Module<CopyModule>().Step(player, scene.id);
                return new();
            case SceneMap.SceneType_Maze:
                return Server.Module<MazeModule>().LayerFor(player, scene.id);
            case SceneMap.SceneType_WorldBossActivity:
                return Server.Module<BossActivityModule>().Welcome(player);
            case SceneMap.SceneType_GuildBattlefield:
                return Server.Module<GuildBattleModule>().Welcome(player);
            default:
                return new();
        }
    }

    List<NpcStateDto> States(Player player, int sceneId, Func<NpcVariable, bool> isMeant) =>
        [.. Tables.All<NpcVariable>()
            .Where(npc => npc.sceneId == sceneId && isMeant(npc) && Server.Module<PveModule>().IsThere(player, npc))
            .Select(npc => Server.Module<GuildBattleModule>().StateOf(npc) ?? new NpcStateDto { npcId = npc.id, x = npc.x, y = npc.z })];

    void Leave(Player player)
    {
        Server.Module<GuildBattleModule>().Forget(player);
        if (WayOf(player).InWorld && Tables.Find<SceneMap>(player.Record.sceneId) is { } scene)
            Tell(player, new LeaveSceneNotify { scene = Short(scene), player = PlayerModule.Short(player) }, himself: false);
    }

    /// <summary>At the other end of the gate that was taken, else where the scene begins; beside those who stand there already.</summary>
    (float X, float Y) Arrival(Player player, SceneMap to, bool gate) => Beside(player, to.id, Entrance(player.Record.sceneId, to, gate));

    /// <summary>At an entrance, beside those who stand there already.</summary>
    public (float X, float Y) Beside(Player player, int sceneId, Vector2 entrance) => Roomiest(player, sceneId, Elbow, Enumerable.Range(0, Sides)
        .Select(side => entrance + new Vector2(MathF.Cos(side * MathF.Tau / Sides), MathF.Sin(side * MathF.Tau / Sides))).Prepend(entrance));

    /// <summary>The place with the most room to all others in a scene.</summary>
    /// <param name="enough">A place with this much room, in metres, is as good as one with more.</param>
    public (float X, float Y) Roomiest(Player player, int sceneId, float enough, IEnumerable<Vector2> places)
    {
        var others = Present(sceneId).Where(other => other != player).Select(static other => new Vector2(other.Record.x, other.Record.y)).ToList();
        var place = places.MaxBy(place => others.Aggregate(enough, (room, other) => Math.Min(room, Vector2.Distance(place, other))));
        return (place.X, place.Y);
    }

    Vector2 Entrance(int from, SceneMap to, bool gate)
    {
        if (gate && Tables.All<NpcSingleTeleport>().FirstOrDefault(npc => npc.sceneId == from && npc.toSceneId.Contains(to.id)) is { } way)
            return new(way.toX[way.toSceneId.IndexOf(to.id)], way.toY[way.toSceneId.IndexOf(to.id)]);
        return Tables.All<NpcDoubleTeleport>().FirstOrDefault(npc => npc.sceneId == from && npc.toSceneId == to.id) is { } door
            ? new(door.toX, door.toY)
            : new(to.x, to.y);
    }

    /// <summary>Who can be met there. On the battlefield of the guilds that is everybody.</summary>
    public IEnumerable<Player> Present(int sceneId) => Tables.Find<SceneMap>(sceneId) is { } scene && !IsLonely(scene)
        ? Server.Players.Where(player => IsIn(player, sceneId) && (!WayOf(player).IsFar || IsApart(scene)))
        : [];

    /// <summary>Whom a player meets there. Each guild has its land to itself; who has just lost his guild is still seen to go.</summary>
    IEnumerable<Player> Around(Player player, int sceneId) => Tables.Find<SceneMap>(sceneId) is { sceneType: SceneMap.SceneType_Guild }
        ? Present(sceneId).Where(other => player.Record.guildId == "" || player.Record.guildId == other.Record.guildId)
        : Present(sceneId);

    static bool IsIn(Player player, int sceneId) => WayOf(player).InWorld && player.Record.sceneId == sceneId;

    /// <summary>Each player has such a scene to himself.</summary>
    static bool IsLonely(SceneMap scene) => scene.sceneType is SceneMap.SceneType_Duplication or SceneMap.SceneType_Maze;

    /// <summary>No road leads there.</summary>
    static bool IsApart(SceneMap scene) => IsLonely(scene) || scene.sceneType is SceneMap.SceneType_WorldBossActivity or SceneMap.SceneType_GuildBattlefield;

    static Way WayOf(Player player) => player.Part(() => new Way());

    /// <summary>
    /// How fast others see him walk. On the traders' road a load halves it, and they double it again when he has delivered;
    /// his own client knows by the state that he is in.
    /// </summary>
    int SpeedOf(Player player) =>
        player.Record.moveSpeed / (EscortModule.LoadOf(player) > 0 && Tables.Find<SceneMap>(player.Record.sceneId)?.sceneType == SceneMap.SceneType_Escort ? 2 : 1);

    SimpleQVPlayerDto Seen(Player player, bool isSelf = false)
    {
        var record = player.Record;
        var (x, y) = (isSelf ? null : WayOf(player).Goal) ?? (record.x, record.y);
        return new()
        {
            id = record.id,
            nickname = record.nickname,
            grade = record.grade,
            x = x,
            y = y,
            sceneId = record.sceneId,
            moveSpeed = isSelf ? record.moveSpeed : SpeedOf(player),
            gender = record.gender,
            heroId = record.heroId,
            vip = record.vip,
            shotId = record.shotId,
            followPetId = Server.Module<PetModule>().Following(player),
            titleId = record.titleId,
            titleIds = record.titleIds,
            mountDto = record.mountDto,
            dress = Server.Module<DressModule>().SeenOn(player),
            charm = record.charm,
            game = Server.Arena.Of(player) is not null,
            escortId = EscortModule.LoadOf(player),
            guildId = record.guildId,
            guildName = record.guildName,
            position = Server.Module<GuildModule>().EntryOf(player)?.position ?? GuildPosition.GuildPositionEnum_None,
        };
    }

    static ShortSceneDto Short(SceneMap scene) => new() { id = scene.id, name = scene.name };

    /// <summary>An id travels here as two numbers, which the client writes one behind the other.</summary>
    static List<int> Halves(string id) => [int.Parse(id[..1], CultureInfo.InvariantCulture), int.Parse(id[1..], CultureInfo.InvariantCulture)];
}
