/*
 * Holds the fixed table of activities that the rest of the class reads to describe, check and pay
 * out rewards. An offer's kind decides which of the player's figures its steps are measured
 * against, and each step pairs a threshold with the items it brings. Nothing here changes while
 * the server runs: progress is kept per player, as a count of claimed steps under the offer's id.
 * Ids and the order of steps therefore have to stay stable, or existing claims would point at
 * other rewards.
 */
using static com.zevazozadu.qv.modules.receive.dto.ActivityDto;

namespace PracticeServer.Modules;

/// <content>The activities themselves. The channel's file "activitylabels" names their kinds.</content>
sealed partial class ActivityModule
{
    /// <summary>
    /// The ids named here are those that other code singles out, to preset or drop claims or to
    /// announce the charm contest. CharmPlaces sets both how many winners are recorded and how many
    /// steps the offer has, so every winner finds a step for his place.
    /// </summary>
    const int GoldOfYuan = 10, LoginOffer = 101, PaidOffer = 501, TodaysOffer = 701, CharmOffer = 801, CharmPlaces = 30;

    const string Levels = "等级达到要求即可领取，每档奖励限领一次。";
    const string Single = "活动期间，单笔充值达到指定元宝数，即可领取对应奖励。每档限领一次。";
    const string Sum = "活动期间累计充值达到指定元宝数，即可依次领取奖励。";
    const string Spending = "活动期间累计消费达到指定元宝数，即可领取奖励。";
    /// <summary>
    /// Once a day holds because the new day clears the sum spent today together with the claim
    /// under TodaysOffer.
    /// </summary>
    const string SpendingToday = "今日累计消费达到指定元宝数，即可领取奖励，每天一次。";

    /// <summary>
    /// Steps must rise in need, since a claim count of n marks the first n as received. Someone who
    /// has paid 360 reaches 60 and 300 of offer 1, claims both at once and is left with 980.
    /// </summary>
    static readonly Offer[] Offers =
    [
        new(1, ActivityLogicEnum_FIRST_PAY, "首充有礼", "首次充值任意金额即有好礼。",
            new(60, (20043, 1), (21065, 2), (2, 20000)), new(300, (24121, 2), (21065, 5), (24105, 20)), new(980, (20042, 1), (24122, 5), (24101, 10), (2, 200000))),
        new(LoginOffer, ActivityLogicEnum_LOGIN_GAME, "登录有礼", "连续登录，天天有礼。",
            new(1, (2, 2000), (20003, 5)), new(2, (21064, 2), (20029, 5)), new(3, (24120, 5), (2, 5000)), new(4, (21064, 3), (24105, 3)),
            new(5, (20007, 2), (24104, 5)), new(6, (24101, 2), (20022, 5)), new(7, (21065, 2), (24121, 1), (1, 50))),
        new(201, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到10级", Levels, new Step(10, (2, 3000), (20003, 10))),
        new(202, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到20级", Levels, new Step(20, (2, 8000), (24120, 5), (24105, 5))),
        new(203, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到30级", Levels, new Step(30, (21064, 5), (24104, 10), (23012, 1))),
        new(204, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到40级", Levels, new Step(40, (21065, 2), (24105, 10), (23022, 1))),
        new(205, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到50级", Levels, new Step(50, (24121, 2), (24122, 2), (23013, 1))),
        new(206, ActivityLogicEnum_PLAYER_UPGRADE, "等级达到60级", Levels, new Step(60, (20042, 1), (24101, 5), (23023, 1), (1, 200))),
        new(301, ActivityLogicEnum_PLAYER_GRADE_RANK, "冲级榜", "开服冲级赛已经结束，等级最高的五位契印师可以领取奖励。",
            new(1, (20043, 3)), new(2, (20043, 2)), new(3, (20043, 1)), new(4, (24121, 2)), new(5, (24121, 1))),
        new(401, ActivityLogicEnum_SINGLE_PAY, "单笔充值60元宝", Single, new Step(60, (21064, 5))),
        new(402, ActivityLogicEnum_SINGLE_PAY, "单笔充值300元宝", Single, new Step(300, (21065, 3))),
        new(403, ActivityLogicEnum_SINGLE_PAY, "单笔充值980元宝", Single, new Step(980, (20043, 2))),
        new(404, ActivityLogicEnum_SINGLE_PAY, "单笔充值1980元宝", Single, new Step(1980, (20042, 1))),
        new(PaidOffer, ActivityLogicEnum_MULTI_PAY, "累计充值60元宝", Sum, new Step(60, (20036, 1), (2, 10000))),
        new(502, ActivityLogicEnum_MULTI_PAY, "累计充值300元宝", Sum, new Step(300, (21065, 3), (24105, 10), (2, 30000))),
        new(503, ActivityLogicEnum_MULTI_PAY, "累计充值980元宝", Sum, new Step(980, (20043, 2), (24101, 5), (24122, 3), (2, 100000))),
        new(504, ActivityLogicEnum_MULTI_PAY, "累计充值3280元宝", Sum, new Step(3280, (20042, 1), (24121, 10), (24122, 10), (23013, 2), (2, 500000))),
        new(601, ActivityLogicEnum_MULIT_COMSUME, "累计消费200元宝", Spending, new Step(200, (21064, 3), (24104, 5))),
        new(602, ActivityLogicEnum_MULIT_COMSUME, "累计消费1000元宝", Spending, new Step(1000, (21065, 3), (24105, 10))),
        new(603, ActivityLogicEnum_MULIT_COMSUME, "累计消费5000元宝", Spending, new Step(5000, (20043, 2), (24121, 3), (23013, 1))),
        new(TodaysOffer, ActivityLogicEnum_DAILY_COMSUME, "今日好礼", SpendingToday, new Step(100, (20010, 2), (21064, 2), (24120, 10), (20022, 5))),
        new(CharmOffer, ActivityLogicEnum_DONATE_FLOWER, "魅力之星", "收到的鲜花越多，魅力越高。活动结束时，魅力榜前三十名的契印师可以领取奖励。", [.. Enumerable.Range(1, CharmPlaces).Select(CharmReward)]),
    ];

    /// <param name="Kind">One of ActivityLogicEnum_.</param>
    sealed record Offer(int Id, int Kind, string Subject, string Descs, params Step[] Steps);

    /// <param name="need">The gold, the level, the day or the place that it takes.</param>
    sealed class Step(int need, params (int Item, int Count)[] items)
    {
        /// <summary>
        /// A minimum for most kinds; for the two rankings the exact place, counted from 1.
        /// </summary>
        public int Need => need;

        /// <summary>
        /// Built anew on each read, so a caller that changes the list or its items leaves the
        /// shared table alone.
        /// </summary>
        public List<ItemDto> Items => [.. items.Select(static item => new ItemDto { itemId = item.Item, itemCount = item.Count })];
    }

    /// <summary>
    /// The arms are tried from the top, so the third gets places 4 to 10 and the last 11 to 30.
    /// </summary>
    static Step CharmReward(int place) => place switch
    {
        1 => new(place, (20043, 3), (24109, 99)),
        2 or 3 => new(place, (20043, 2), (24109, 50)),
        <= 10 => new(place, (21065, 3), (24109, 20)),
        _ => new(place, (21064, 3), (24109, 9)),
    };
}
