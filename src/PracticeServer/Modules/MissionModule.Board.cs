/*
 * Keeps a board of bounties in a player's Book. Opening it calls Hang when there is no board or
 * its time has run out, and a gold payment calls Hang at once. TakeBounty finds one that can still
 * be taken, RewardsOf works out its pay, and autoFinish pays a taken one for gold. The prize for
 * the whole board needs enough finished bounties in overCount.
 */
namespace PracticeServer.Modules;

/// <content>The board with the bounties of the day.</content>
sealed partial class MissionModule
{
    int BountiesOnBoard => Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_UI_SHOW_MAX);

    TimeSpan BoardStays => TimeSpan.FromMinutes(Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_MINS));

    public CycleRefreshMissonDto openCycleRefresh(Player player)
    {
        var book = BookOf(player);
        // Hang also moves NextBoard, so the time left has to be worked out after it.
        if (book.Board is null || Server.TimeTo(book.NextBoard, BoardStays) == TimeSpan.Zero)
            Hang(book);
        book.Board!.remainRefreshTimes = (long)Server.TimeTo(book.NextBoard, BoardStays).TotalMilliseconds;
        return book.Board;
    }

    public CycleRefreshMissonDto cycleRefresh(Player player)
    {
        // Paying comes first, so an exception from Pay leaves the old board hanging.
        Purse.Pay(Server, player, QVVirtualItem.VirtualItemEnum_GOLD, Tables.Setting(QVStaticConfigs.CYCLEREFRESHMISS_REFRESH_GOLD), Trace.Mission);
        Hang(BookOf(player));
        return openCycleRefresh(player);
    }

    public void rewardCycleRefresh(Player player)
    {
        var board = BookOf(player).Board;
        if (board is null or { rewarded: true } || board.overCount < BountyType.maxCount)
            throw new Refusal("还不能领取");
        Server.Module<BackpackModule>().Give(player, Server.Dice.Roll(Tables.Find<FallItem>(BountyType.fallItemId)!), Trace.Mission);
        // Set only after Give has returned, so a failed handout doesn't use up the prize.
        board.rewarded = true;
    }

    public SubmitRewards autoFinish(Player player, int missionId)
    {
        if (BookOf(player).Accepted.GetValueOrDefault(missionId) is not PlayerCycleRefreshMissonDto bounty)
            throw new Refusal("没有这个任务");
        return Pay(player, bounty, (QVVirtualItem.VirtualItemEnum_GOLD, Tables.Find<Mission>(missionId)!.autoSubmitGold));
    }

    CycleMissionType BountyType => Tables.All<CycleMissionType>().First(static type => type.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_CYCLE_REFRESH);

    /// <summary>Those that the player has taken stay, the others make room for new ones.</summary>
    void Hang(Book book)
    {
        var board = book.Board ??= new() { missions = [] };
        // Finished bounties go too, because they are no longer in Accepted.
        board.missions.RemoveAll(bounty => !book.Accepted.ContainsKey(bounty.missionId));
        var levels = Tables.All<CycleRefreshRewardLevel>().ToList();
        CycleMission[] bounties = [.. MissionsOf(BountyType.id)];
        Server.Dice.Shuffle(bounties);
        // The shuffled missions may include ones that were kept, so the id is compared as well.
        // With room for 5 and 2 kept, 3 others are added.
        foreach (var mission in bounties)
            if (board.missions.Count < BountiesOnBoard && board.missions.TrueForAll(bounty => bounty.missionId != mission.id))
                board.missions.Add(Fill(new PlayerCycleRefreshMissonDto { rewardLevel = Server.Dice.Pick(levels).id }, mission));
        for (var i = 0; i < board.missions.Count; i++)
            board.missions[i].orderId = i + 1;
        book.NextBoard = Server.Time.GetUtcNow() + BoardStays;
    }

    static PlayerMissionDto? TakeBounty(Book book, int missionId) =>
        book.Board?.missions.Find(bounty => bounty.missionId == missionId && bounty.status == PlayerMissionDto.PlayerMissionStatus_Acceptable);

    SubmitRewards RewardsOf(Player player, PlayerCycleRefreshMissonDto bounty)
    {
        // Pay grows in a straight line with the grade: at grade 10, factors 20 and 50 give 10 * 20
        // + 50 = 250.
        var (level, grade) = (Tables.Find<CycleRefreshRewardLevel>(bounty.rewardLevel)!, player.Record.grade);
        return Rewards(1, grade * level.expFactor1 + level.expFactor2, grade * level.sliverFactor1 + level.sliverFactor2, Tables.ItemsOf(level.itemConfigId));
    }
}
