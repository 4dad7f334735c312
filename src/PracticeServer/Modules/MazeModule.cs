namespace PracticeServer.Modules;

/// <summary>A maze has a few layers and closes after a while. A player comes in by a scroll and finds the way on, or pays for it.</summary>
sealed class MazeModule : Module
{
    const int Minutes = 20, JumpItem = Known.GeneralItem.SeeingStone;

    /// <summary>The monster that guards what lies at its end, and the prizes.</summary>
    const int Keeper = 17120003, Prizes = 3;

    sealed class Visit
    {
        public DateTimeOffset End;
        public int Delays;
    }

    /// <summary>Layer by layer.</summary>
    int[] Layers => [.. Tables.All<SceneMap>().Where(static scene => scene.sceneType == SceneMap.SceneType_Maze).Select(static scene => scene.id).Order()];

    /// <summary>Through a gate, wherever it leads.</summary>
    public void deliver(Player player) => GoOn(player);

    public void directDeliver(Player player)
    {
        if (player.Record.sceneId == Layers[^1])
            throw new Refusal("已经到达最高层");
        var price = Purse.OrGold(Server, player, JumpItem, Tables.Setting(QVStaticConfigs.MAZE_DIRECT_DELIVER_PROP_COUNT));
        Purse.Check(Server, player, price);
        GoOn(player);
        Purse.Pay(Server, player, Trace.Dungeon, price);
    }

    public MazeDelayResultDto delay(Player player)
    {
        var visit = VisitOf(player);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.MAZE_DELAY_FEE) * (visit.Delays + 1), Trace.Dungeon);
        visit.Delays++;
        visit.End = visit.End.AddMinutes(Tables.Setting(QVStaticConfigs.MAZE_DELAY_TIME));
        return new MazeDelayResultDto { expireAt = visit.End.ToUnixTimeMilliseconds(), delayTimes = visit.Delays };
    }

    public SceneDto quit(Player player)
    {
        VisitOf(player).End = default;
        return Server.Module<SceneModule>().BringBack(player);
    }

    /// <summary>Opens a new maze for the player.</summary>
    public void Open(Player player)
    {
        var (visit, layers) = (player.Part(static () => new Visit()), Layers);
        if (layers.Contains(player.Record.sceneId))
            throw new Refusal("您已经在这个场景了");
        (visit.End, visit.Delays) = (Server.Time.GetUtcNow().AddMinutes(Minutes), 0);
        Server.Module<PveModule>().Recall(player, Tables.All<NpcMonster>().Where(monster => layers.Contains(monster.sceneId)).Select(static monster => monster.id));
        Server.Push(Server.Module<SceneModule>().enter(player, layers[0]), player);
    }

    /// <summary>What a player is told of the layer into which he comes.</summary>
    public SceneDto LayerFor(Player player, int scene)
    {
        var (visit, layers) = (VisitOf(player), Layers);
        return new MazeSceneDto
        {
            expireAt = visit.End.ToUnixTimeMilliseconds(),
            delayTimes = visit.Delays,
            currentLayer = Array.IndexOf(layers, scene) + 1,
            maxLayer = layers.Length,
        };
    }

    /// <returns>The prizes for whoever has beaten the maze's keeper.</returns>
    public DrawAction? Won(Player player, NpcMonster monster, string battle) =>
        monster.id == Keeper ? Server.Module<DrawModule>().Offer(player, battle, DrawAction.DrawType_MAZE, Prizes) : null;

    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(1), () =>
    {
        foreach (var player in Server.Players)
            if (player.Client is not null && Tables.Find<SceneMap>(player.Record.sceneId)?.sceneType == SceneMap.SceneType_Maze && player.Part(static () => new Visit()).End <= Server.Time.GetUtcNow())
                Server.Push(Server.Module<SceneModule>().BringBack(player), player);
    });

    Visit VisitOf(Player player)
    {
        var visit = player.Part(static () => new Visit());
        return visit.End > Server.Time.GetUtcNow() ? visit : throw new Refusal("迷宫已经关闭");
    }

    void GoOn(Player player)
    {
        var layers = Layers;
        var next = Array.IndexOf(layers, player.Record.sceneId) + 1;
        if (next < 1 || next == layers.Length)
            throw new Refusal("前面没有路了");
        Server.Push(Server.Module<SceneModule>().enter(player, layers[next]), player);
    }
}
