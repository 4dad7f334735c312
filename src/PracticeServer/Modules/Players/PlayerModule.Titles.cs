namespace PracticeServer.Modules;

/// <content>Titles: earned by deeds, and one of them worn over the head.</content>
sealed partial class PlayerModule
{
    public void selectTitle(Player player, int titleId)
    {
        if (!player.Record.titleIds.Contains(titleId))
            throw new Refusal("您还没有获得这个称号");
        player.Record.titleId = titleId;
        Tell(player, TitleNotify.TitleNotifyOpType_Update, titleId);
    }

    public void hideTitle(Player player)
    {
        if (player.Record.titleId != 0)
            Tell(player, TitleNotify.TitleNotifyOpType_Remove, player.Record.titleId);
        player.Record.titleId = 0;
    }

    /// <summary>Gives the player the titles that he has earned by now.</summary>
    /// <param name="isTold">Not needed for what his record will say.</param>
    public void Honour(Player player, bool isTold = true)
    {
        var record = player.Record;
        foreach (var title in Tables.All<Title>().Where(title => !record.titleIds.Contains(title.id) && Deserves(player, title.titleUnlockCondition)))
        {
            record.titleIds.Add(title.id);
            if (!isTold)
                continue;
            // The first one is put on by itself, by the client too.
            if (record.titleId == 0)
                record.titleId = title.id;
            Server.Module<SceneModule>().Tell(player, new TitleNotify { otType = TitleNotify.TitleNotifyOpType_Add, playerId = player.Id, titleId = title.id });
        }
    }

    bool Deserves(Player player, TitleUnlockCondition? condition) => condition switch
    {
        TitleUnlockCondition_1 level => player.Record.grade >= level.playerGrade,
        TitleUnlockCondition_2 paid => player.Record.newDepositTotal >= paid.deposit,
        TitleUnlockCondition_3 pets => Server.Module<PetModule>().Count(player) >= pets.petsTotal,
        TitleUnlockCondition_4 story => MissionModule.HasDone(player, story.missionId),
        TitleUnlockCondition_5 arena => ChallengeModule.BestStreakOf(player) >= arena.winStreak,
        TitleUnlockCondition_6 robber => EscortModule.RobberiesOf(player) >= robber.winTimes,
        TitleUnlockCondition_7 carrier => EscortModule.DeliveriesOf(player) >= carrier.times,
        TitleUnlockCondition_8 faithful => CheckInModule.DaysInARow(player) >= faithful.continueCheckInTimes,
        TitleUnlockCondition_9 caller => PetDrawModule.BestTierOf(player) >= caller.level,
        TitleUnlockCondition_10 curious => BackpackModule.HasUsed(player, curious.propId),
        // That of a guild comes with it.
        _ => false,
    };

    void Tell(Player player, int change, int titleId) =>
        Server.Module<SceneModule>().Tell(player, new TitleNotify { otType = change, playerId = player.Id, titleId = titleId }, himself: false);
}
