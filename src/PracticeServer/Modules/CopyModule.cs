namespace PracticeServer.Modules;

/// <summary>
/// Dungeons, each in three difficulties. A player is in one at a time; what he leaves before its end waits for him until he
/// gives it up. In the harder ways the same monsters have grown.
/// </summary>
sealed class CopyModule : Module
{
    sealed class Book
    {
        public readonly Dictionary<int, PlayerCopyDto> Records = [];
        public Run? Run;

        /// <summary>What the player has left unfinished.</summary>
        public Run? Kept => Run is { IsPassed: false } ? Run : null;
    }

    sealed class Run
    {
        public required int CopyId, Type;

        /// <summary>Where he has got to; 0 in a dungeon that is a single battle.</summary>
        public int Layer;

        public bool IsPassed;

        public bool IsOf(int copyId, int copyType) => CopyId == copyId && Type == copyType;
    }

    /// <summary>A dungeon in one of its difficulties.</summary>
    sealed class Way(Copy copy, int type)
    {
        public Copy Copy => copy;

        public List<int> Layers => Of(copy.easy, copy.hard, copy.hell);

        public List<int> Guards => Of(copy.passPets, copy.hardPassPets, copy.hellPassPets);

        public int MinGrade => Of(copy.minGrade, copy.minHardGrade, copy.minHellGrade);

        public int Point => Of(copy.easyPoint, copy.hardPoint, copy.hellPoint);

        public int Prizes => Of(copy.easyFallGroupId, copy.hardFallGroupId, copy.hellFallGroupId);

        /// <summary>The monster belongs to that layer.</summary>
        public bool Has(NpcMonster monster, int layer) => layer == 0 ? Guards.Contains(monster.id) : monster.sceneId == layer;

        T Of<T>(T easy, T hard, T hell) => type switch { Copy.CopyDifficultyType_Hard => hard, Copy.CopyDifficultyType_Hell => hell, _ => easy };
    }

    public PlayerCopyListDto copys(Player player) => new PlayerCopyListDto
    {
        keepCopyId = BookOf(player).Kept?.CopyId ?? 0,
        copys = [.. Tables.All<Copy>().Select(copy => RecordOf(player, copy)).Select(static record => new PlayerSimpleCopyDto
        {
            copyId = record.copyId,
            lastTimes = record.lastTimes,
            hasPassedBase = record.hasPassedBase,
        })],
    };

    public PlayerCopyDto openCopy(Player player, int copyId)
    {
        var (record, run) = (RecordOf(player, Find(copyId)), BookOf(player).Kept);
        (record.keepCopyId, record.challengeType) = (run?.CopyId ?? 0, run?.Type ?? 0);
        return record;
    }

    /// <summary>Into the first layer, or the one in which the player was when he left.</summary>
    public SceneDto challenge(Player player, int copyId, int copyType)
    {
        if (new Way(Find(copyId), copyType).Layers.Count == 0)
            throw new Refusal("这里只有一场战斗");
        return Server.Module<SceneModule>().enter(player, RunOf(player, copyId, copyType).Layer);
    }

    /// <summary>A dungeon that is a single battle.</summary>
    public GameVideo test(Player player, int copyId, int copyType)
    {
        if (new Way(Find(copyId), copyType).Layers.Count > 0)
            throw new Refusal("请从入口进入");
        return Server.Module<PveModule>().Begin(player, Tables.Find<NpcMonster>(WayOf(RunOf(player, copyId, copyType)).Guards[0])!);
    }

    /// <summary>Gives up what is not finished.</summary>
    public GeneralResponse quitCopySchedule(Player player)
    {
        var run = BookOf(player).Run ?? throw new Refusal("没有进行中的副本");
        BookOf(player).Run = null;
        return Leave(player, run);
    }

    public GeneralResponse pauseCopy(Player player)
    {
        var run = BookOf(player).Run ?? throw new Refusal("没有进行中的副本");
        if (run.IsPassed)
            BookOf(player).Run = null;
        return Leave(player, run);
    }

    /// <summary>The player comes into a layer. The next one opens when nobody guards the way any more.</summary>
    public void Step(Player player, int layer)
    {
        var run = BookOf(player).Run ?? throw new Refusal("此路不通");
        var layers = WayOf(run).Layers;
        var (next, here) = (layers.IndexOf(layer), layers.IndexOf(run.Layer));
        if (next < 0 || next > here + 1)
            throw new Refusal("此路不通");
        if (next > here && IsGuarded(player, run))
            throw new Refusal("还有妖灵守着前面的路");
        run.Layer = layer;
    }

    /// <summary>By how many levels a monster has grown that the player meets.</summary>
    public int GrowthOf(Player player, NpcMonster monster)
    {
        if (BookOf(player).Run is not { } run)
            return 0;
        var way = WayOf(run);
        return way.Has(monster, run.Layer) ? way.MinGrade - way.Copy.minGrade : 0;
    }

    /// <summary>The monster stands in the way of whoever wants to get through the player's dungeon.</summary>
    public bool Guards(Player player, NpcMonster monster) => BookOf(player).Kept is { } run && WayOf(run).Guards.Contains(monster.id);

    /// <summary>How often he can still pass a dungeon today, with the one that he has begun; 0 for any of them.</summary>
    public int RemainingOf(Player player, int copyId) => Tables.All<Copy>().Where(copy => copyId == 0 || copy.id == copyId)
        .Sum(copy => (player.Record.grade < copy.minGrade ? 0 : RecordOf(player, copy).lastTimes) + (BookOf(player).Kept?.CopyId == copy.id ? 1 : 0));

    /// <returns>The prizes, when that was the last one of his dungeon.</returns>
    public DrawAction? Won(Player player, NpcMonster monster, string battle)
    {
        if (BookOf(player).Kept is not { } run)
            return null;
        var way = WayOf(run);
        if (!way.Has(monster, run.Layer) || run.Layer != way.Layers.LastOrDefault() || IsGuarded(player, run))
            return null;
        var record = RecordOf(player, way.Copy);
        run.IsPassed = true;
        record.hasPassedBase = true;
        record.hasPassedHardBase |= run.Type >= Copy.CopyDifficultyType_Hard;
        Server.Module<ActiveModule>().Count(player, ActiveModule.Dungeon);
        Server.Module<MissionModule>().Passed(player, run.CopyId);
        Server.Push(new CopyPassNotify { items = [] }, player);
        return Server.Module<DrawModule>().Offer(player, battle, DrawAction.DrawType_COPY, way.Prizes);
    }

    static Book BookOf(Player player) => player.Part(static () => new Book());

    Way WayOf(Run run) => new(Find(run.CopyId), run.Type);

    Copy Find(int id) => Tables.Find<Copy>(id) ?? throw new Refusal("没有这个副本");

    static PlayerCopyDto RecordOf(Player player, Copy copy)
    {
        var records = BookOf(player).Records;
        if (!records.TryGetValue(copy.id, out var record))
            records[copy.id] = record = new() { copyId = copy.id, lastTimes = copy.maxCount };
        return record;
    }

    /// <summary>What the player has left unfinished there, or a new beginning.</summary>
    Run RunOf(Player player, int copyId, int type) => BookOf(player).Kept is { } kept && kept.IsOf(copyId, type) ? kept : Begin(player, copyId, type);

    Run Begin(Player player, int copyId, int type)
    {
        var way = new Way(Find(copyId), type);
        var record = RecordOf(player, way.Copy);
        if (BookOf(player).Kept is not null)
            throw new Refusal("请先放弃进行中的副本");
        if (player.Record.grade < way.MinGrade)
            throw new Refusal($"{way.MinGrade}级才能进入");
        if (type == Copy.CopyDifficultyType_Hard && !record.hasPassedBase || type == Copy.CopyDifficultyType_Hell && !record.hasPassedHardBase)
            throw new Refusal("还没有通关前一个难度");
        if (record.lastTimes < 1)
            throw new Refusal("今日挑战次数已用完");
        Server.Arena.CheckFree(player);
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_POINT, way.Point, Trace.Dungeon);
        record.lastTimes--;
        Server.Module<PveModule>().Recall(player, way.Layers.Count == 0 ? way.Guards : Tables.All<NpcMonster>().Where(monster => way.Layers.Contains(monster.sceneId)).Select(static monster => monster.id));
        return BookOf(player).Run = new() { CopyId = copyId, Type = type, Layer = way.Layers.FirstOrDefault() };
    }

    bool IsGuarded(Player player, Run run) => WayOf(run).Guards.Select(id => Tables.Find<NpcMonster>(id)!)
        .Any(guard => (run.Layer == 0 || guard.sceneId == run.Layer) && Server.Module<PveModule>().IsThere(player, guard));

    protected internal override void Restored(Player player)
    {
        if (player.Known<Book>() is not { } book)
            return;
        foreach (var id in book.Records.Keys.Where(id => Tables.Find<Copy>(id) is null))
            book.Records.Remove(id);
        if (Tables.Find<Copy>(book.Run?.CopyId ?? 0) is null)
            book.Run = null;
    }

    protected internal override void NewDay(Player player, DateOnly last)
    {
        foreach (var record in BookOf(player).Records.Values)
            record.lastTimes = Find(record.copyId).maxCount;
    }

    /// <summary>To the gate, if he is inside.</summary>
    GeneralResponse Leave(Player player, Run run) => run.Layer != 0 && player.Record.sceneId == run.Layer
        ? Server.Module<SceneModule>().Bring(player, Find(run.CopyId).exitSceneId, Find(run.CopyId).x, Find(run.CopyId).y)
        : new SuccessResponse();
}
