/*
 * Drives the bounty board through a logged-in Caller, with the dice seeded so that each run draws
 * the same boards. One test pays for change after change and compares the stars of each answer
 * with those before, then lets time pass to get a free draw. The other accepts and finishes the
 * best bounties, buys new boards and then looks at the purse, the day's limit and the reward.
 * Enter has to come first in both, because the record that is given gold belongs to the player it
 * logs in.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class BountyTests : ServerTest
{
    /// <summary>
    /// Best is compared with the level found in the table and, in the second test, with rewardLevel
    /// itself, which is the key of the row. Both must stay 3 for the top row.
    /// </summary>
    const int Most = 5, Best = 3;

    static readonly TimeSpan BoardStays = TimeSpan.FromHours(2);

    [Fact]
    public void Paid_changes_never_lower_the_stars_and_free_ones_draw_anew()
    {
        var hero = Enter("安娜");
        Server.Player("安娜").Record.wealth!.gold = 10_000;
        Server.Dice = new Random(1);
        var stars = Stars(hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()));
        for (var i = 0; i < 30; i++)
        {
            var next = Stars(hero.Ask<CycleRefreshMissonDto>(MissionService.cycleRefresh()));
            // Zip pairs the bounties by their place on the board, so a step from 1, 2, 3 to 2, 2,
            // 3 passes and one from 2 to 1 fails even if another place rises.
            Assert.All(next.Zip(stars), static place => Assert.True(place.First >= place.Second));
            stars = next;
        }
        Assert.All(stars, static count => Assert.Equal(Best, count));
        Pass(BoardStays);
        // One place below the best is enough to show a new draw, as all of them stood at three
        // stars before.
        Assert.Contains(Stars(hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh())), static count => count < Best);
        // A new day needn't wait for that.
        WaitUntil(new(23, 0));
        var last = hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()).missions[0].missionId;
        hero.Ask<PlayerMissionDto>(MissionService.accept(last));
        hero.Ask<SubmitRewards>(MissionService.autoFinish(last));
        // From 23:00 to 0:30 is an hour and a half, less than BoardStays, so only the new day can
        // have made the finished bounty acceptable again.
        WaitUntil(new(0, 30));
        Assert.All(hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()).missions, static bounty => Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Acceptable, bounty.status));

        List<int> Stars(CycleRefreshMissonDto board) => board.missions.ConvertAll(bounty => Server.Tables.Find<CycleRefreshRewardLevel>(bounty.rewardLevel)!.level);
    }

    /// <summary>He has the best bounties finished for gold, and buys new ones for as long as there are any.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nobody_gets_rich_by_changing_the_board(int seed)
    {
        const int Changes = 50;
        var (hero, player) = (Enter("安娜"), Server.Player("安娜"));
        var wealth = player.Record.wealth!;
        (player.Record.grade, wealth.gold, Server.Dice) = (20, 10_000, new Random(seed));
        var (gold, done) = (wealth.gold, 0);
        var board = hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh());
        for (var i = 0; i < Changes; i++)
        {
            // Accepting is asked without a type, since a refusal is expected here once the day's
            // limit is reached. Such a bounty is passed over and not counted.
            foreach (var bounty in board.missions.FindAll(static bounty => bounty is { rewardLevel: Best, status: PlayerMissionDto.PlayerMissionStatus_Acceptable }))
                if (hero.Ask(MissionService.accept(bounty.missionId)) is PlayerMissionDto)
                {
                    hero.Ask<SubmitRewards>(MissionService.autoFinish(bounty.missionId));
                    done++;
                }
            board = hero.Ask<CycleRefreshMissonDto>(MissionService.cycleRefresh());
        }
        Assert.Equal(Most, done);
        // The loss must be above 50 * 9 = 450 gold, rewards included: who began with 10,000 must
        // end below 9,550.
        Assert.True(wealth.gold < gold - Changes * 9, $"{wealth.gold - gold} gold");
        Assert.Equal("今天的悬赏已经接满了，明天再来", hero.Refused(MissionService.accept(board.missions[0].missionId)));
        hero.Do(MissionService.rewardCycleRefresh());
        Assert.Equal("还不能领取", hero.Refused(MissionService.rewardCycleRefresh()));
        Assert.Contains(hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents, static deed => deed is { activeEventId: ActiveModule.Bounty, finish: true });
        Pass(TimeSpan.FromDays(1));
        // The typed Ask throws on an error reply, so this line alone proves that the limit of the
        // day before is gone.
        hero.Ask<PlayerMissionDto>(MissionService.accept(hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()).missions[0].missionId));
    }
}
