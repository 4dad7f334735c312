/*
 * Keeps a board of bounties in a player's Book and refills it place by place. Hang leaves taken
 * bounties where they are and draws others from a shuffled queue. It runs when the board is
 * missing or out of time, or when the player pays gold, and then a replaced bounty sets the least
 * number of stars for its successor. TakeBounty guards the daily limit, and overCount also decides
 * when the board's own prize may be fetched.
 */
namespace PracticeServer.Modules;

/// <content>The board with the bounties of the day.</content>
sealed partial class MissionModule
{
    TimeSpan BoardStays => TimeSpan.FromMinutes(Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_MINS));

    public CycleRefreshMissonDto openCycleRefresh(Player player)
    {
        var book = BookOf(player);
        if (book.Board is null || Server.TimeTo(book.NextBoard, BoardStays) == TimeSpan.Zero)
            Hang(book);
        // Worked out anew at each opening, after Hang may have moved NextBoard. A minute and a
        // half goes out as 90000.
        book.Board!.remainRefreshTimes = (long)Server.TimeTo(book.NextBoard, BoardStays).TotalMilliseconds;
        return book.Board;
    }

    public CycleRefreshMissonDto cycleRefresh(Player player)
    {
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_GOLD), Trace.Mission);
        // Hang also starts a new waiting time, which openCycleRefresh then reports.
        Hang(BookOf(player), isPaid: true);
        return openCycleRefresh(player);
    }

    public void rewardCycleRefresh(Player player)
    {
        var board = BookOf(player).Board;
        if (board is null or { rewarded: true } || board.overCount < BountyType.maxCount)
            throw new Refusal("还不能领取");
        Server.Module<BackpackModule>().Give(player, Server.Dice.Roll(Tables.Find<FallItem>(BountyType.fallItemId)!), Trace.Mission);
        board.rewarded = true;
    }

    public SubmitRewards autoFinish(Player player, int missionId)
    {
        // An ordinary mission in Accepted fails this type test just as a missing one does, so only
        // bounties can be finished for gold.
        if (BookOf(player).Accepted.GetValueOrDefault(missionId) is not PlayerCycleRefreshMissonDto bounty)
            throw new Refusal("没有这个任务");
        return Pay(player, bounty, (QVVirtualItem.VirtualItemEnum_GOLD, Tables.Find<Mission>(missionId)!.autoSubmitGold));
    }

    CycleMissionType BountyType => Tables.All<CycleMissionType>().First(static type => type.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH);

    /// <summary>Those that the player has taken stay, the others make room for new ones.</summary>
    /// <param name="isPaid">Who could still take one finds another in its place that has at least as many stars.</param>
    void Hang(Book book, bool isPaid = false)
    {
        var board = book.Board ??= new() { missions = [] };
        // Holds on to the old list, as its places are compared with the new ones after
        // board.missions is replaced.
        var (old, levels) = (board.missions, Tables.All<CycleRefreshRewardLevel>().ToList());
        // Taken missions keep their old place, so drawing them as well would hang them twice.
        // Untaken ones may come up again.
        CycleMission[] bounties = [.. MissionsOf(BountyType.id).Where(mission => !book.Accepted.ContainsKey(mission.id))];
        Server.Dice.Shuffle(bounties);
        var next = new Queue<CycleMission>(bounties);
        board.missions = [];
        for (var place = 0; place < Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_UI_SHOW_MAX); place++)
        {
            var before = old.ElementAtOrDefault(place);
            if (before is not null && book.Accepted.ContainsKey(before.missionId))
                board.missions.Add(before);
            else if (next.TryDequeue(out var mission))
            {
                // A paid refresh replacing an untaken bounty of 3 stars draws only from levels
                // with 3 or more. For a free refresh, an empty place or a finished bounty the
                // minimum is 0.
                var least = isPaid && before is { status: PlayerMissionDto.PlayerMissionStatus_Acceptable } ? Tables.Find<CycleRefreshRewardLevel>(before.rewardLevel)?.level ?? 0 : 0;
                board.missions.Add(Fill(new PlayerCycleRefreshMissonDto { rewardLevel = Server.Dice.Pick(levels.FindAll(level => level.level >= least)).id }, mission));
            }
        }
        // Numbered by position in the list, because places are left out when the queue runs dry.
        for (var i = 0; i < board.missions.Count; i++)
            board.missions[i].orderId = i + 1;
        book.NextBoard = Server.Time.GetUtcNow() + BoardStays;
    }

    /// <summary>
    /// Null means that no such bounty can be taken from the board, while a reached limit is refused
    /// outright. Bounties in hand count like finished ones: with a limit of 10, 7 finished and 3 in
    /// hand leave no room.
    /// </summary>
    PlayerMissionDto? TakeBounty(Book book, int missionId)
    {
        if (book.Board is not { } board || board.missions.Find(bounty => bounty.missionId == missionId && bounty.status == PlayerMissionDto.PlayerMissionStatus_Acceptable) is not { } bounty)
            return null;
        return board.overCount + book.Accepted.Values.Count(static taken => taken is PlayerCycleRefreshMissonDto) < Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_ACCEPT_MAX)
            ? bounty
            : throw new Refusal("今天的悬赏已经接满了，明天再来");
    }

    SubmitRewards RewardsOf(Player player, PlayerCycleRefreshMissonDto bounty)
    {
        // Stars set the factors and the grade scales them: at grade 30, factors 10 and 100 give 30
        // * 10 + 100 = 400.
        var (level, grade) = (Tables.Find<CycleRefreshRewardLevel>(bounty.rewardLevel)!, player.Record.grade);
        return Rewards(1, grade * level.expFactor1 + level.expFactor2, grade * level.sliverFactor1 + level.sliverFactor2, Tables.ItemsOf(level.itemConfigId));
    }
}
