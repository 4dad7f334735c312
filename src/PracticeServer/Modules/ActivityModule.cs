using PracticeServer.Web;

namespace PracticeServer.Modules;

/// <summary>
/// What the operators run: rewards for coming back, for levels, for gold that was paid or spent, and for the first places of
/// two rankings. All steps of an activity that somebody has reached are claimed together.
/// </summary>
sealed partial class ActivityModule : Module
{
    static readonly TimeSpan Ago = TimeSpan.FromDays(3), Contest = TimeSpan.FromDays(4), Rewards = TimeSpan.FromDays(11);

    [Kept] DateTimeOffset _opened;

    DateTimeOffset Now => Server.Time.GetUtcNow();

    /// <summary>Gold that comes on top, by the gold that is paid for, as the packages on the web promise.</summary>
    internal Dictionary<int, int> Gifts { get; } = WebFiles.Gifts();

    /// <summary>What counts for a player, and what he has claimed.</summary>
    sealed class Deeds
    {
        public int Paid, LargestPayment, Spent, SpentToday, Days = 1;
        public DateOnly LastDay;

        /// <summary>How many steps have brought their reward, by the activity.</summary>
        public Dictionary<int, int> Claimed = [];
    }

    public ActivityListDto enter(Player player)
    {
        Renew();
        return new ActivityListDto { activities = [.. Offers.Select(offer => Describe(player, offer))] };
    }

    public void reward(Player player, int activityId)
    {
        if (Array.Find(Offers, offer => offer.Id == activityId) is not { } offer)
            throw new Refusal("这个活动已经结束了");
        var steps = ClaimableOf(player, offer);
        if (steps.Count == 0)
            throw new Refusal("现在没有可以领取的奖励");
        Server.Module<BackpackModule>().Give(player, [.. steps.SelectMany(step => offer.Steps[step].Items)], Trace.Present);
        var claimed = DeedsOf(player).Claimed;
        claimed[offer.Id] = claimed.GetValueOrDefault(offer.Id) + steps.Count;
    }

    /// <summary>All gold that the player has paid for.</summary>
    public int PaidBy(Player player) => DeedsOf(player).Paid;

    /// <summary>The player has bought gold. It makes him a VIP, too.</summary>
    public void Pay(Player player, int gold)
    {
        var (deeds, record) = (DeedsOf(player), player.Record);
        Change(player, () => (deeds.Paid, deeds.LargestPayment) = (Purse.Add(deeds.Paid, gold), Math.Max(deeds.LargestPayment, gold)));
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, (long)gold + Gifts.GetValueOrDefault(gold), Trace.Present);
        var level = record.vip!.vipId;
        Count(player);
        Server.Push(new DepositNotify { depositTotal = record.deposit, newDepositTotal = record.newDepositTotal }, player);
        if (record.vip.vipId > level)
            Server.Push(record.vip);
        Server.Module<PlayerModule>().Honour(player);
    }

    /// <summary>What the player has paid makes him a VIP. Each level names the sum that leads to the next one.</summary>
    public void Count(Player player)
    {
        var (paid, record) = (DeedsOf(player).Paid, player.Record);
        record.deposit = record.newDepositTotal = paid;
        var level = Tables.All<Vip>().Count(vip => !vip.IsHighest && vip.gold <= paid);
        if (level > record.vip!.vipId)
            record.vip = new() { vipId = level, playerId = player.Id };
    }

    public void Spend(Player player, long gold)
    {
        var deeds = DeedsOf(player);
        Change(player, () => (deeds.Spent, deeds.SpentToday) = (Purse.Add(deeds.Spent, gold), Purse.Add(deeds.SpentToday, gold)));
    }

    protected internal override void Start()
    {
        Renew();
        FollowCharm();
        Server.Every(TimeSpan.FromMinutes(1), FollowCharm);
    }

    /// <summary>When the activities are over, they run once more. What has been claimed stays so.</summary>
    void Renew()
    {
        // The clock may have been wrong then.
        _opened = Server.Since(_opened);
        if (_opened - Ago + Rewards <= Now)
            _opened = Now;
    }

    /// <summary>Tells the player of rewards that he can claim from now on.</summary>
    void Change(Player player, Action change)
    {
        var before = Offers.Where(offer => CanClaim(player, offer)).ToList();
        change();
        foreach (var offer in Offers.Where(offer => CanClaim(player, offer)).Except(before))
            Server.Push(new ActivityRewardReceiveNotify { activityId = offer.Id, logicId = offer.Kind }, player);
    }

    bool CanClaim(Player player, Offer offer) => ClaimableOf(player, offer).Count > 0;

    List<int> ClaimableOf(Player player, Offer offer) =>
        [.. Enumerable.Range(0, offer.Steps.Length).Where(step => StateOf(player, offer, step) == ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE)];

    ActivityDto Describe(Player player, Offer offer)
    {
        var isCharm = offer.Kind == ActivityDto.ActivityLogicEnum_DONATE_FLOWER;
        var begin = isCharm ? _charm.Begin : _opened - Ago;
        // The contest for levels is over, and its first places can claim from its beginning on.
        var end = begin + (offer.Kind == ActivityDto.ActivityLogicEnum_PLAYER_GRADE_RANK ? Ago : Contest);
        return new()
        {
            id = offer.Id,
            logicId = offer.Kind,
            subject = offer.Subject,
            summary = offer.Descs,
            descs = offer.Descs,
            activityBeginTime = begin.ToUnixTimeMilliseconds(),
            activityEndTime = end.ToUnixTimeMilliseconds(),
            rewardBeginTime = (isCharm ? end : begin).ToUnixTimeMilliseconds(),
            rewardEndTime = (begin + Rewards).ToUnixTimeMilliseconds(),
            remarks = offer.Kind == ActivityDto.ActivityLogicEnum_FIRST_PAY ? string.Join(',', offer.Steps.Select(static step => step.Need / GoldOfYuan)) : "",
            rewardItemDto =
            [
                .. offer.Steps.Select((step, i) => new ActivityRewardItemDto
                {
                    rank = i + 1,
                    itemId = [.. step.Items.Select(static item => item.itemId)],
                    itemCount = [.. step.Items.Select(static item => item.itemCount)],
                    receiveState = StateOf(player, offer, i),
                }),
            ],
            activityPlayerRanks = offer.Kind == ActivityDto.ActivityLogicEnum_PLAYER_GRADE_RANK
                ? [.. ByGrade().Take(offer.Steps.Length).Select(static (other, i) => new ActivityPlayerRankDto { rank = i + 1, player = PlayerModule.Short(other) })]
                : [],
        };
    }

    IEnumerable<Player> ByGrade() => Server.Players.Where(static player => player.Record.type != 0).OrderByDescending(static player => player.Record.grade);

    /// <summary>The id of who has won that place; null while the contest is on.</summary>
    string? WinnerOf(Offer offer, int place) => offer.Kind == ActivityDto.ActivityLogicEnum_DONATE_FLOWER
        ? _charm.Winners?.ElementAtOrDefault(place - 1)
        : ByGrade().ElementAtOrDefault(place - 1)?.Id;

    int StateOf(Player player, Offer offer, int step)
    {
        var (need, claimed) = (offer.Steps[step].Need, DeedsOf(player).Claimed.GetValueOrDefault(offer.Id));
        if (offer.Kind is ActivityDto.ActivityLogicEnum_PLAYER_GRADE_RANK or ActivityDto.ActivityLogicEnum_DONATE_FLOWER)
            return WinnerOf(offer, need) != player.Id ? ActivityRewardItemDto.ActivityRewardStateEnum_NULL
                : claimed == 0 ? ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE
                : ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED;
        return step < claimed ? ActivityRewardItemDto.ActivityRewardStateEnum_RECEIVED
            : Reached(player, offer.Kind) >= need ? ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE
            : ActivityRewardItemDto.ActivityRewardStateEnum_NULL;
    }

    int Reached(Player player, int kind) => kind switch
    {
        ActivityDto.ActivityLogicEnum_LOGIN_GAME => DeedsOf(player).Days,
        ActivityDto.ActivityLogicEnum_PLAYER_UPGRADE => player.Record.grade,
        ActivityDto.ActivityLogicEnum_SINGLE_PAY => DeedsOf(player).LargestPayment,
        ActivityDto.ActivityLogicEnum_FIRST_PAY or ActivityDto.ActivityLogicEnum_MULTI_PAY => DeedsOf(player).Paid,
        ActivityDto.ActivityLogicEnum_DAILY_COMSUME => DeedsOf(player).SpentToday,
        _ => DeedsOf(player).Spent,
    };

    /// <summary>The collector has been here for days, and has bought a little gold.</summary>
    Deeds DeedsOf(Player player)
    {
        var deeds = player.Part(() => player.Token == Collector.Account
            ? new Deeds { LastDay = Today, Days = 3, Paid = 360, LargestPayment = 300, Spent = 260, SpentToday = 120, Claimed = { [LoginOffer] = 2, [PaidOffer] = 1 } }
            : new Deeds { LastDay = Today });
        if (!GameServer.IsNewDay(Today, deeds.LastDay))
            return deeds;
        deeds.LastDay = Today;
        deeds.Days++;
        deeds.SpentToday = 0;
        deeds.Claimed.Remove(TodaysOffer);
        return deeds;
    }
}
