namespace PracticeServer.Modules;

/// <summary>
/// Signing in day by day; a new month begins with an empty calendar. What counts is the day that has begun for the player, not what
/// a clock shows that was set back.
/// </summary>
sealed class CheckInModule : Module
{
    /// <summary>The collector has signed in on all days of the month but every one that this number divides.</summary>
    const int Faithful = 3;

    /// <summary>When the player has last made up for a day.</summary>
    sealed class CatchUp
    {
        public DateOnly Day;
    }

    /// <summary>Days on which he has signed in one after the other, whatever month they belong to.</summary>
    sealed class Row
    {
        public DateOnly Last;
        public int Days;
    }

    public static int DaysInARow(Player player) => player.Known<Row>()?.Days ?? 0;

    public PlayerCheckInDto myCheckIn(Player player) => MonthOf(player);

    public void dailyReward(Player player)
    {
        var (record, row) = (MonthOf(player), Tables.Find<CheckInDaily>(player.Day.Day)!);
        var isVip = player.Record.vip!.vipId > 0;
        if (record.receiveDaily && (record.receiveVip || !isVip))
            throw new Refusal("今日已经领取");
        Server.Module<BackpackModule>().Give(player,
            [.. record.receiveDaily ? [] : Tables.ItemsOf(row.itemConfigId), .. isVip ? Tables.ItemsOf(row.vipItemConfigId) : []], Trace.Present);
        if (!record.receiveDaily)
        {
            GoOn(player, record.checkInDays);
            record.checkInDays.Add(player.Day.Day);
            record.accumulateCount++;
            Server.Module<ActiveModule>().Count(player, ActiveModule.SigningIn);
        }
        record.todayCheckIn = true;
        record.receiveDaily = true;
        record.receiveVip = isVip;
        Server.Module<PlayerModule>().Honour(player);
    }

    public void dailyShareReward(Player player)
    {
        var record = MonthOf(player);
        if (record.receiveShare)
            throw new Refusal("今日额外奖励已领取");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(Tables.Find<CheckInDaily>(player.Day.Day)!.shareItemConfigId), Trace.Present);
        record.receiveShare = true;
    }

    public PlayerCheckInDto accumulateReward(Player player, int days)
    {
        var record = MonthOf(player);
        if (Tables.Find<CheckInAccumulate>(days) is not { } row || record.accumulateCount < days || record.receiveAccumulateDays.Contains(days))
            throw new Refusal("累计天数不足");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(row.itemConfigId), Trace.Present);
        record.receiveAccumulateDays.Add(days);
        return record;
    }

    public PlayerCheckInDto fillAd(Player player) => fillBuff(player);

    /// <summary>Makes up for the first missed day of the month, once a day.</summary>
    public PlayerCheckInDto fillBuff(Player player)
    {
        var (record, last) = (MonthOf(player), player.Part(static () => new CatchUp()));
        var missed = Enumerable.Range(1, player.Day.Day - 1).Except(record.checkInDays).Except(record.fallCheckInDays).ToList();
        if (missed.Count == 0)
            throw new Refusal("没有可以补签的日子");
        if (last.Day == player.Day)
            throw new Refusal(player.Day.AddDays(1).Month == player.Day.Month ? "每天只能补签一天，明天可以再补" : "每天只能补签一天，这个月来不及再补了");
        last.Day = player.Day;
        record.fallCheckInDays.Add(missed[0]);
        record.accumulateCount++;
        return record;
    }

    protected internal override void NewDay(Player player, DateOnly last)
    {
        var record = MonthOf(player);
        record.todayCheckIn = false;
        record.receiveDaily = false;
        record.receiveVip = false;
        record.receiveShare = false;
        if (last != default && (last.Month != Today.Month || last.Year != Today.Year))
        {
            record.checkInDays = [];
            record.accumulateCount = 0;
            record.receiveAccumulateDays = [];
            record.fallCheckInDays = [];
        }
    }

    /// <summary>One day more in a row, or the first of a new one.</summary>
    /// <param name="days">Those of this month, which count for who has signed in before anybody counted.</param>
    void GoOn(Player player, List<int> days)
    {
        var yesterday = player.Day.AddDays(-1);
        var row = player.Part(() => new Row { Last = yesterday, Days = Enumerable.Range(1, player.Day.Day - 1).Reverse().TakeWhile(days.Contains).Count() });
        (row.Last, row.Days) = (player.Day, row.Last < yesterday ? 1 : row.Days + 1);
    }

    PlayerCheckInDto MonthOf(Player player) => player.Part(() => New(player));

    PlayerCheckInDto New(Player player)
    {
        List<int> days = player.Token == Collector.Account ? [.. Enumerable.Range(1, player.Day.Day - 1).Where(static day => day % Faithful != 0)] : [];
        return new() { checkInDays = days, accumulateCount = days.Count, receiveAccumulateDays = [], fallCheckInDays = [] };
    }
}
