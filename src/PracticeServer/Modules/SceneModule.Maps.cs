namespace PracticeServer.Modules;

/// <content>The maps of the regions, and jumps by them.</content>
sealed partial class SceneModule
{
    /// <summary>From this level on everybody has learned to jump.</summary>
    const int JumpGrade = 5;

    sealed class Jumps
    {
        public int Count;
    }

    /// <param name="areaMapId">0 for the region in which the player is.</param>
    public AreaMapDto areaMap(Player player, int areaMapId)
    {
        var here = player.Record.sceneId;
        if (Tables.Find<AreaMap>(areaMapId != 0 ? areaMapId : AreaOf(here)) is not { id: var area })
            throw new Refusal("这里没有地图");
        return new AreaMapDto
        {
            areaMapId = area,
            sceneId = here,
            showTransmit = CanJump(player),
            transimitTimes = JumpsOf(player).Count,
            scenes = [.. Tables.All<SceneMap>().Where(scene => AreaOf(scene.id) == area).Select(scene => new AreaMapSceneDto { sceneId = scene.id, explored = Knows(player, scene.id) })],
        };
    }

    /// <summary>The new scene comes as news. A day has some free jumps, more for VIPs; the others cost silver.</summary>
    public void transmit(Player player, int sceneId)
    {
        if (Tables.Find<SceneMap>(player.Record.sceneId) is { } here && IsApart(here))
            throw new Refusal("当前场景无法进行遁地");
        if (!CanJump(player))
            throw new Refusal("当前还没学会遁地术");
        if (sceneId == player.Record.sceneId)
            throw new Refusal("您已经在这个场景了");
        if (!Knows(player, sceneId))
            throw new Refusal("该场景未探索");
        var (jumps, free) = (JumpsOf(player), Tables.Find<Vip>(player.Record.vip?.vipId ?? 0)?.freeTransmitTimes ?? 0);
        var price = free >= 0 && jumps.Count >= free ? Tables.Setting(QVStaticConfigs.TRANSMIT_FEE) : 0;
        Purse.Check(Server, player, (QVVirtualItem.VirtualItemEnum_SLIVER, price));
        var scene = Enter(player, sceneId, gate: false);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_SLIVER, price, Trace.Jump);
        jumps.Count++;
        Server.Push(scene, player);
    }

    /// <summary>He has been in these scenes before.</summary>
    public void Explore(Player player, params ReadOnlySpan<int> scenes)
    {
        foreach (var scene in scenes)
            WayOf(player).Explored.Add(scene);
    }

    protected internal override void NewDay(Player player, DateOnly last) => JumpsOf(player).Count = 0;

    int AreaOf(int sceneId) => Tables.Find<ProvinceMap>(Tables.Find<SceneMap>(sceneId)?.provinceMapId ?? 0)?.areaMapId ?? 0;

    static bool CanJump(Player player) => player.Record.grade >= JumpGrade;

    static bool Knows(Player player, int sceneId) => player.Record.sceneId == sceneId || WayOf(player).Explored.Contains(sceneId);

    static Jumps JumpsOf(Player player) => player.Part(static () => new Jumps());
}
