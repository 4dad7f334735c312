namespace PracticeServer.Modules;

/// <summary>Activity points: what the player does counts until the day ends, and opens boxes.</summary>
sealed class ActiveModule : Module
{
    // The rows of the events.
    public const int Mission = 1, Battle = 2, Gathering = 3, SigningIn = 4, Arena = 5, Tower = 6, Stars = 7, Dungeon = 8, Bounty = 9, Escort = 10;

    sealed class Day
    {
        public PlayerActiveDto Record = new() { activeEvents = [], activeProcesses = [] };
    }

    public PlayerActiveDto info(Player player)
    {
        var record = DayOf(player).Record;
        // What he has begun goes on in the rows of the level that he has now.
        foreach (var entry in record.activeEvents)
            entry.activeEventId = RowOf(player, entry.activeEventId)?.id ?? entry.activeEventId;
        return record;
    }

    public void receive(Player player, int activeProcessId)
    {
        var record = DayOf(player).Record;
        if (Tables.Find<ActiveProcess>(activeProcessId) is not { } box || record.point < box.needPoint)
            throw new Refusal("活跃度不足");
        if (record.activeProcesses.Exists(known => known.activeProcessId == activeProcessId))
            throw new Refusal("已经领取过了");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(box.itemConfigId), Trace.Present);
        record.activeProcesses.Add(new() { activeProcessId = activeProcessId, received = true });
    }

    /// <summary>The player has done one more of something.</summary>
    public void Count(Player player, int activeEvent)
    {
        var (record, row) = (info(player), RowOf(player, activeEvent)!);
        var known = record.activeEvents.Find(entry => entry.activeEventId == row.id);
        if (known is { finish: true })
            return;
        if (known is null)
            record.activeEvents.Add(known = new() { activeEventId = row.id });
        known.count++;
        known.finish = known.count >= row.count;
        if (known.finish)
            record.point += row.point;
        Server.Push(known, player);
    }

    protected internal override void NewDay(Player player, DateOnly last)
    {
        var record = DayOf(player).Record;
        record.point = 0;
        record.activeEvents = [];
        record.activeProcesses = [];
    }

    /// <summary>For some events there are several rows of the same name, each for some levels.</summary>
    ActiveEvent? RowOf(Player player, int activeEvent)
    {
        var (any, grade) = (Tables.Find<ActiveEvent>(activeEvent), player.Record.grade);
        return Tables.All<ActiveEvent>().FirstOrDefault(row => row.name == any?.name && row.minGrade <= grade && grade < row.maxGrade) ?? any;
    }

    static Day DayOf(Player player) => player.Part(static () => new Day());
}
