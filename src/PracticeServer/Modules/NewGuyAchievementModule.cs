/*
 * Keeps one record per player with the aims built from the tables and the moment they expire. Look
 * fetches it through Of, judges the open aims with IsMet and moves those whose conditions are all
 * met from NORMAL to FINISH; reward pays a finished one and marks it REWARDED. myAchievement and
 * reward call Look on request, while the timer set in Start calls it every five seconds for
 * players with a client and pushes what has newly finished.
 */
namespace PracticeServer.Modules;

/// <summary>Seven aims for a player's first days, each with its conditions and its reward.</summary>
sealed class NewGuyAchievementModule : Module
{
    const int Grade = 1, Pets = 2, PetGrade = 3, Fighters = 4, Guild = 5, Floor = 6;

    public GeneralResponse myAchievement(Player player)
    {
        var record = Look(player);
        return IsRunning(record) ? record : new SuccessResponse();
    }

    public void reward(Player player, int achievementId)
    {
        // Look runs first, so an aim met since the last tick of the timer can be claimed at once.
        if (Look(player).achievements.Find(aim => aim.achievementId == achievementId) is not { state: NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH } aim)
            throw new Refusal("目标还没有完成");
        Server.Module<BackpackModule>().Give(player, Tables.ItemsOf(Tables.Find<NewGuyAchievement>(achievementId)!.itemConfigId), Trace.Present);
        aim.state = NewGuyAchievementDto.NewGuyAchievementStateEnum_REWARDED;
    }

    /// <summary>Tells those who are there when they have reached something in time.</summary>
    protected internal override void Start() => Server.Every(TimeSpan.FromSeconds(5), () =>
    {
        foreach (var player in Server.Players.Where(player => player.Client is not null && IsRunning(Of(player))))
        {
            // Taken as a list before Look changes the states; a lazy query would run afterwards
            // and miss the aims that have just finished.
            var open = Of(player).achievements.Where(static aim => aim.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_NORMAL).ToList();
            Look(player);
            foreach (var aim in open.Where(static aim => aim.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH))
                Server.Push(new NewGuyAchievementUpdateNotify { achievementId = aim.achievementId, state = aim.state }, player);
        }
    });

    protected internal override void Restored(Player player)
    {
        // A condition whose row has left the tables must go, since Look hands the row to IsMet,
        // which would fail on null.
        foreach (var aim in player.Known<PlayerNewGuyAchievementDto>()?.achievements ?? [])
            aim.conditions.RemoveAll(condition => Tables.Find<NewGuyAchievementCondition>(condition.conditionId) is null);
    }

    bool IsRunning(PlayerNewGuyAchievementDto record) => record.expireAt > Server.Time.GetUtcNow().ToUnixTimeMilliseconds();

    PlayerNewGuyAchievementDto Look(Player player)
    {
        var record = Of(player);
        // An aim that is finished is not judged again, so it stays finished even if the player
        // later has fewer pets or leaves his guild.
        foreach (var aim in record.achievements.Where(static aim => aim.state == NewGuyAchievementDto.NewGuyAchievementStateEnum_NORMAL))
        {
            foreach (var condition in aim.conditions)
                condition.state = IsMet(player, Tables.Find<NewGuyAchievementCondition>(condition.conditionId)!)
                    ? NewGuyAchievementConditionDto.NewGuyAchievementConditionStateEnum_FINISH
                    : NewGuyAchievementConditionDto.NewGuyAchievementConditionStateEnum_NORMAL;
            if (aim.conditions.TrueForAll(static condition => condition.state == NewGuyAchievementConditionDto.NewGuyAchievementConditionStateEnum_FINISH))
                aim.state = NewGuyAchievementDto.NewGuyAchievementStateEnum_FINISH;
        }
        return record;
    }

    bool IsMet(Player player, NewGuyAchievementCondition condition)
    {
        var pets = Server.Module<PetModule>().enterCage(player).pets;
        // The switch binds tighter than the comparison: it yields what the player has, and the
        // first parameter is the least he needs. With 10 asked and grade 12, 10 <= 12 holds. No
        // pets count as grade 0 through DefaultIfEmpty, where Max alone would throw.
        return condition.logicParams[0] <= condition.logicId switch
        {
            Grade => player.Record.grade,
            Pets => pets.Count,
            PetGrade => pets.Select(static pet => pet.grade).DefaultIfEmpty().Max(),
            Fighters => player.Record.lineupDto!.first.Count + player.Record.lineupDto.bench.Count,
            Guild => player.Record.guildId == "" ? 0 : 1,
            Floor => Server.Module<TowerModule>().info(player).historyTop.Max(),
            _ => 0,
        };
    }

    PlayerNewGuyAchievementDto Of(Player player)
    {
        var (record, days) = (player.Part(New), TimeSpan.FromDays(Tables.Setting(QVStaticConfigs.NEW_GUY_ACHIEVEMENT_DAYS)));
        // The record stores its end, but Server.Since works on a start, so the days are taken off
        // before the call and added back after it.
        record.expireAt = (Server.Since(DateTimeOffset.FromUnixTimeMilliseconds(record.expireAt) - days) + days).ToUnixTimeMilliseconds();
        return record;
    }

    /// <summary>Its days begin when somebody first looks at it.</summary>
    PlayerNewGuyAchievementDto New() => new()
    {
        achievements = [.. Tables.All<NewGuyAchievement>().Select(row => new NewGuyAchievementDto
        {
            achievementId = row.id,
            conditions = [.. Tables.All<NewGuyAchievementCondition>().Where(condition => condition.achievementId == row.id)
                .Select(static condition => new NewGuyAchievementConditionDto { conditionId = condition.id })],
        })],
    };
}
