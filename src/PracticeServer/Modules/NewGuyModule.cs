/*
 * Holds a Benefit for each player: when it ends, how many stamina claims are left and when the
 * next claim of either kind opens. receivePoint and receiveGold check it, move it on, credit the
 * player through PlayerModule and answer with the fresh state from myNewGuyBenefit. All three
 * reach it through Of, which creates it on first use.
 */
namespace PracticeServer.Modules;

/// <summary>In their first days newcomers can claim stamina every few minutes, and gold once a day.</summary>
sealed class NewGuyModule : Module
{
    static readonly TimeSpan Day = TimeSpan.FromDays(1);

    sealed class Benefit
    {
        public DateTimeOffset End, NextPoint, NextGold;
        /// <summary>
        /// GoldClaim is the id of the next NewGuyBenefitGoldConfig row, so it starts at 1 and a
        /// missing row ends the claims.
        /// </summary>
        public int PointsLeft, GoldClaim = 1;
    }

    DateTimeOffset Now => Server.Time.GetUtcNow();

    TimeSpan PointWait => TimeSpan.FromSeconds(Tables.Setting(QVStaticConfigs.NEW_GUY_POINT_CD));

    public NewGuyBenefitDto myNewGuyBenefit(Player player)
    {
        var benefit = Of(player);
        return benefit.End <= Now ? new NewGuyBenefitDto() : new NewGuyBenefitDto
        {
            remainTime = GameServer.Seconds(benefit.End - Now),
            remainPointTimes = benefit.PointsLeft,
            pointCd = GameServer.Seconds(Server.TimeTo(benefit.NextPoint, PointWait)),
            goldTimes = benefit.GoldClaim,
            goldCd = GameServer.Seconds(Server.TimeTo(benefit.NextGold, Day)),
            maxGoldTimes = Tables.All<NewGuyBenefitGoldConfig>().Count(),
        };
    }

    public NewGuyBenefitDto receivePoint(Player player)
    {
        var benefit = Of(player);
        if (benefit.End <= Now || benefit.PointsLeft < 1 || Server.TimeTo(benefit.NextPoint, PointWait) > TimeSpan.Zero)
            throw new Refusal("现在不能领取体力");
        (benefit.PointsLeft, benefit.NextPoint) = (benefit.PointsLeft - 1, Now + PointWait);
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_POINT, Tables.Setting(QVStaticConfigs.NEW_GUY_POINT_PER_TIME), Trace.Present);
        return myNewGuyBenefit(player);
    }

    public NewGuyBenefitDto receiveGold(Player player)
    {
        var benefit = Of(player);
        // After a claim the next opens at local midnight, not a full day later: at 18:00 the wait
        // is 24 - 18 = 6 hours.
        if (benefit.End <= Now || Server.TimeTo(benefit.NextGold, Day) > TimeSpan.Zero || Tables.Find<NewGuyBenefitGoldConfig>(benefit.GoldClaim) is not { } claim)
            throw new Refusal("现在不能领取元宝");
        (benefit.GoldClaim, benefit.NextGold) = (benefit.GoldClaim + 1, Now + (Day - Server.Time.GetLocalNow().TimeOfDay));
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, claim.gold, Trace.Present);
        return myNewGuyBenefit(player);
    }

    Benefit Of(Player player)
    {
        var days = TimeSpan.FromDays(Tables.Setting(QVStaticConfigs.NEW_GUY_DAYS));
        var benefit = player.Part(() => new Benefit { End = Now + days, PointsLeft = Tables.Setting(QVStaticConfigs.NEW_GUY_POINT_TIMES) });
        // The end is what is stored; Server.Since works on the start, which is the end less the
        // days.
        benefit.End = Server.Since(benefit.End - days) + days;
        return benefit;
    }
}
