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

    sealed class Run(Copy copy, int type)
    {
        public Copy Copy => copy;

        public int Type => type;

        /// <summary>Where he has got to; 0 in a dungeon that is a single battle.</summary>
        public int Layer;

        public bool IsPassed;

        public List<int> Layers => Of(copy.easy, copy.hard, copy.hell);

        public List<int> Guards => Of(copy.passPets, copy.hardPassPets, copy.hellPassPets);

        public int MinGrade => Of(copy.minGrade, copy.minHardGrade, copy.minHellGrade);

        public int Point => Of(copy.easyPoint, copy.hardPoint, copy.hellPoint);

        public int Prizes => Of(copy.easyFallGroupId, copy.hardFallGroupId, copy.hellFallGroupId);

        public bool IsOf(int copyId, int copyType) => copy.id == copyId && type == copyType;

        /// <summary>The monster belongs to where the player is in it now.</summary>
        public bool Has(NpcMonster monster) => Layer == 0 ? Guards.Contains(monster.id) : monster.sceneId == Layer;

        T Of<T>(T easy, T hard, T hell) => type switch { Copy.CopyDifficultyType_Hard => hard, Copy.CopyDifficultyType_Hell => hell, _ => easy };
    }

    public PlayerCopyListDto copys(Player player) => new PlayerCopyListDto
    {
        keepCopyId = BookOf(player).Kept?.Copy.id ?? 0,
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
        (record.keepCopyId, record.challengeType) = (run?.Copy.id ?? 0, run?.Type ?? 0);
        return record;
    }

    /// <summary>Into the first layer, or the one in which the player was when he left.</summary>
    public SceneDto challenge(Player player, int copyId, int copyType)
    {
        var run = BookOf(player).Kept is { } kept && kept.IsOf(copyId, copyType) ? kept : Begin(player, new Run(Find(copyId), copyType));
        if (run.Layer == 0)
            throw new Refusal("这里只有一场战斗");
        return Server.Module<SceneModule>().enter(player, run.Layer);
    }

    /// <summary>A dungeon that is a single battle.</summary>
    public GameVideo test(Player player, int copyId, int copyType)
    {
        var run = BookOf(player).Kept is { } kept && kept.IsOf(copyId, copyType) ? kept : Begin(player, new Run(Find(copyId), copyType));
        if (run.Layer != 0)
            throw new Refusal("请从入口进入");
        return Server.Module<PveModule>().Begin(player, Tables.Find<NpcMonster>(run.Guards[0])!);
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
        var run = BookOf(player).Run;
        var next = run?.Layers.IndexOf(layer) ?? -1;
        if (next < 0 || next > run!.Layers.IndexOf(run.Layer) + 1)
            throw new Refusal("此路不通");
        if (next > run.Layers.IndexOf(run.Layer) && IsGuarded(player, run))
            throw new Refusal("还有妖灵守着前面的路");
        run.Layer = layer;
    }

    /// <summary>By how many levels a monster has grown that the player meets.</summary>
    public int GrowthOf(Player player, NpcMonster monster) => BookOf(player).Run is { } run && run.Has(monster) ? run.MinGrade - run.Copy.minGrade : 0;

    /// <summary>The player has won a battle.</summary>
    /// <returns>The prizes, when that was the last one of his dungeon.</returns>
    public DrawAction? Won(Player player, NpcMonster monster, string battle)
    {
        if (BookOf(player).Kept is not { } run || !run.Has(monster) || run.Layer != run.Layers.LastOrDefault() || IsGuarded(player, run))
            return null;
        var record = RecordOf(player, run.Copy);
        run.IsPassed = true;
        record.hasPassedBase = true;
        record.hasPassedHardBase |= run.Type >= Copy.CopyDifficultyType_Hard;
        Server.Module<ActiveModule>().Count(player, ActiveModule.Dungeon);
        Server.Push(new CopyPassNotify { items = [] }, player);
        return Server.Module<DrawModule>().Offer(player, battle, DrawAction.DrawType_COPY, run.Prizes);
    }

    static Book BookOf(Player player) => player.Part(static () => new Book());

    Copy Find(int id) => Tables.Find<Copy>(id) ?? throw new Refusal("没有这个副本");

    static PlayerCopyDto RecordOf(Player player, Copy copy)
    {
        var records = BookOf(player).Records;
        if (!records.TryGetValue(copy.id, out var record))
            records[copy.id] = record = new() { copyId = copy.id, lastTimes = copy.maxCount };
        return record;
    }

    Run Begin(Player player, Run run)
    {
        var record = RecordOf(player, run.Copy);
        if (BookOf(player).Kept is not null)
            throw new Refusal("请先放弃进行中的副本");
        if (player.Record.grade < run.MinGrade)
            throw new Refusal($"需要{run.MinGrade}级");
        if (run.Type == Copy.CopyDifficultyType_Hard && !record.hasPassedBase || run.Type == Copy.CopyDifficultyType_Hell && !record.hasPassedHardBase)
            throw new Refusal("还没有通关前一个难度");
        if (record.lastTimes < 1)
            throw new Refusal("今日挑战次数已用完");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_POINT, run.Point, Trace.Dungeon);
        record.lastTimes--;
        run.Layer = run.Layers.FirstOrDefault();
        Server.Module<PveModule>().Recall(player, run.Layers.Count == 0 ? run.Guards : Tables.All<NpcMonster>().Where(monster => run.Layers.Contains(monster.sceneId)).Select(static monster => monster.id));
        return BookOf(player).Run = run;
    }

    bool IsGuarded(Player player, Run run) => run.Guards.Select(id => Tables.Find<NpcMonster>(id)!)
        .Any(guard => (run.Layer == 0 || guard.sceneId == run.Layer) && Server.Module<PveModule>().IsThere(player, guard));

    protected internal override void NewDay(Player player, DateOnly last)
    {
        foreach (var record in BookOf(player).Records.Values)
            record.lastTimes = Find(record.copyId).maxCount;
    }

    /// <summary>To the gate, if he is inside.</summary>
    GeneralResponse Leave(Player player, Run run) => run.Layer != 0 && player.Record.sceneId == run.Layer
        ? Server.Module<SceneModule>().Bring(player, run.Copy.exitSceneId, run.Copy.x, run.Copy.y)
        : new SuccessResponse();
}
