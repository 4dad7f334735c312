namespace PracticeServer.Modules;

/// <summary>A package for each few levels, claimed one after the other.</summary>
sealed class GradeRewardModule : Module
{
    /// <summary>The collector has claimed all but the last ones that he can have.</summary>
    const int Waiting = 10;

    public PlayerGradeRewardDto myGradeRewardDto(Player player) => player.Part(() => new PlayerGradeRewardDto
    {
        grade = player.Token != Collector.Account ? 0
            : Tables.All<GradeReward>().Select(static row => row.id).Where(grade => grade <= player.Record.grade - Waiting).DefaultIfEmpty().Max(),
    });

    public void gradeReward(Player player, int grade)
    {
        var claimed = myGradeRewardDto(player);
        if (Tables.All<GradeReward>().Where(row => row.id > claimed.grade).MinBy(static row => row.id) is not { } next || next.id != grade || player.Record.grade < grade)
            throw new Refusal("现在不能领取这份奖励");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(next.itemConfigId), Trace.Present);
        claimed.grade = grade;
    }
}
