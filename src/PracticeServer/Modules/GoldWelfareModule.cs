/*
 * Offers packages of items in steps, by how much a player has paid in all. welfare builds the list
 * anew on each call from Sums, the player's own claims and the total from ActivityModule. reward
 * looks its row up in that same list, so one rule decides both what is shown and what can be
 * claimed.
 */
namespace PracticeServer.Modules;

/// <summary>Rewards for all gold that a player has bought so far.</summary>
sealed class GoldWelfareModule : Module
{
    /// <summary>
    /// Claims hold a row's place here plus one, so a row put in the middle would shift the claims
    /// behind it. With 300 paid and nothing claimed, ids 1 and 2 are ready and 3 to 6 unfinished.
    /// </summary>
    static readonly (int Gold, (int Item, int Count)[] Items)[] Sums =
    [
        (60, [(2, 10000), (20003, 20)]),
        (300, [(21064, 10), (24105, 10), (2, 30000)]),
        (980, [(21065, 5), (24101, 5), (24104, 20), (2, 80000)]),
        (1980, [(20043, 2), (24122, 5), (23012, 2), (2, 150000)]),
        (3280, [(20042, 1), (24121, 5), (23013, 1), (23023, 1), (2, 300000)]),
        (6480, [(20042, 2), (24121, 10), (24122, 10), (23013, 2), (23023, 2), (23033, 2), (2, 800000)]),
    ];

    public PlayerGoldWelfareDto welfare(Player player) => new PlayerGoldWelfareDto
    {
        payWelfares =
        [
            .. Sums.Select((sum, i) => new GoldWelfareDto
            {
                id = i + 1,
                logicId = GoldWelfare.WelfareLogicType_Pay,
                minLimit = sum.Gold,
                stat = Claimed(player).Contains(i + 1) ? GoldWelfareDto.PlayerWelfareStat_Finish
                    : Server.Module<ActivityModule>().PaidBy(player) >= sum.Gold ? GoldWelfareDto.PlayerWelfareStat_Reward
                    : GoldWelfareDto.PlayerWelfareStat_UnFinished,
                items = [.. sum.Items.Select(static item => new ItemDto { itemId = item.Item, itemCount = item.Count })],
            }),
        ],
        consumeWelfares = [],
    };

    public void reward(Player player, int id)
    {
        var sum = welfare(player).payWelfares.Find(sum => sum.id == id);
        // An unknown id gives null and is refused here too.
        if (sum is not { stat: GoldWelfareDto.PlayerWelfareStat_Reward })
            throw new Refusal("现在没有可以领取的奖励");
        Server.Module<BackpackModule>().Give(player, sum.items, Trace.Present);
        // Comes after Give, so a Give that throws leaves the reward unclaimed.
        Claimed(player).Add(id);
    }

    static HashSet<int> Claimed(Player player) => player.Part(() => new Claims()).Ids;

    sealed class Claims
    {
        public readonly HashSet<int> Ids = [];
    }
}
