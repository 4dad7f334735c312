/*
 * Sells players bowls for gold, which then give gold back in instalments as days pass. Callers
 * reach a player's savings through Of, which also moves the start of the offer, so Begin must be
 * read after that call. A purchase adds a bowl, and a claim marks one instalment and pays it out.
 * Due decides what can be claimed, for the listing and the claim alike.
 */
namespace PracticeServer.Modules;

/// <summary>Gold that comes back day by day, an offer for the first days after it opens.</summary>
sealed class CornucopiaModule : Module
{
    sealed class Bowl
    {
        public required int Id;
        public DateTimeOffset Bought;
        /// <summary>
        /// Holds entries of the row's daysID, not day counts. Due leaves these out, which stops a
        /// second payout.
        /// </summary>
        public List<int> Claimed = [];
    }

    sealed class Savings
    {
        public DateTimeOffset Begin;
        public List<Bowl> Bowls = [];
    }

    DateTimeOffset Now => Server.Time.GetUtcNow();

    public PlayerCornucopiaDto meCornucopia(Player player)
    {
        var savings = Of(player);
        return new PlayerCornucopiaDto
        {
            createPLayerTimes = (long)(Now - savings.Begin).TotalMilliseconds,
            bodyDto = [.. savings.Bowls.Select(bowl => new PlayerCornucopiaBodyDto { id = bowl.Id, activityDay = Day(bowl), finishs = bowl.Claimed, rewards = [.. Due(bowl)] })],
        };
    }

    public void cornucopia(Player player, int cornucopiaId)
    {
        var savings = Of(player);
        if (Tables.Find<Cornucopia>(cornucopiaId) is not { } row || savings.Bowls.Exists(bowl => bowl.Id == row.id)
            || Now - savings.Begin >= TimeSpan.FromDays(Tables.Setting(QVStaticConfigs.PLAYER_ABLE_CORNUCOPIA_DAYS)))
            throw new Refusal("现在不能聚宝");
        // The flags go by place: id 1 reads flag 0, and an id beyond the last flag would throw.
        if (!Tables.Find<Vip>(player.Record.vip!.vipId)!.cornucopia[cornucopiaId - 1])
            throw new Refusal("VIP等级不足");
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, row.putGold, Trace.Shop);
        savings.Bowls.Add(new() { Id = row.id, Bought = Now });
    }

    public void reward(Player player, int cornucopiaId, int rewardDayIds)
    {
        if (Of(player).Bowls.Find(bowl => bowl.Id == cornucopiaId) is not { } bowl || !Due(bowl).Contains(rewardDayIds))
            throw new Refusal("还不能领取");
        bowl.Claimed.Add(rewardDayIds);
        // takeGold runs parallel to daysID: with daysID [4, 5], claiming 5 pays takeGold[1].
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, RowOf(bowl).takeGold[RowOf(bowl).daysID.IndexOf(rewardDayIds)], Trace.Present);
    }

    /// <summary>
    /// RowOf takes the row for granted, so a bowl whose row is gone must be dropped before Due
    /// reads it.
    /// </summary>
    protected internal override void Restored(Player player) => player.Known<Savings>()?.Bowls.RemoveAll(bowl => Tables.Find<Cornucopia>(bowl.Id) is null);

    Cornucopia RowOf(Bowl bowl) => Tables.Find<Cornucopia>(bowl.Id)!;

    /// <summary>How many midnights have passed since.</summary>
    int Day(Bowl bowl)
    {
        bowl.Bought = Server.Since(bowl.Bought);
        return Today.DayNumber - Server.DayOf(bowl.Bought).DayNumber;
    }

    /// <summary>
    /// Unclaimed instalments stay due: on day 3, those with days 1 and 3 can both be claimed.
    /// </summary>
    IEnumerable<int> Due(Bowl bowl) =>
        RowOf(bowl).daysID.Zip(RowOf(bowl).days).Where(rebate => rebate.Second <= Day(bowl) && !bowl.Claimed.Contains(rebate.First)).Select(static rebate => rebate.First);

    /// <summary>Nobody has asked for him since yesterday, perhaps, and today he rises.</summary>
    protected internal override void NewDay(Player player, DateOnly last) => Of(player);

    /// <summary>The collector has filled the smallest bowl two days ago.</summary>
    Savings Of(Player player)
    {
        var savings = player.Part(() => player.Token != Collector.Account ? new Savings { Begin = Now } : new Savings
        {
            Begin = Now.AddDays(-2),
            Bowls = [new() { Id = 1, Bought = Now.AddDays(-2), Claimed = [Tables.Find<Cornucopia>(1)!.daysID[0]] }],
        });
        var hasBegun = player.Record.grade >= Tables.Find<FunctionOpen>(Known.FunctionOpen.Cornucopia)!.grade;
        // Below the grade each call moves the start to now, so the days of the offer count from
        // the last call before the grade was reached.
        savings.Begin = hasBegun ? Server.Since(savings.Begin) : Now;
        return savings;
    }
}
