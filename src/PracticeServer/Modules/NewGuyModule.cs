namespace PracticeServer.Modules;

/// <summary>For three days newcomers can claim stamina every ten minutes, and gold once a day.</summary>
sealed class NewGuyModule : Module
{
    const int Points = 30, PointClaims = 5;

    static readonly TimeSpan Period = TimeSpan.FromDays(3), PointWait = TimeSpan.FromMinutes(10);

    sealed class Benefit
    {
        public DateTimeOffset End, NextPoint, NextGold;
        public int PointsLeft = PointClaims, GoldClaim = 1;
    }

    DateTimeOffset Now => Server.Time.GetUtcNow();

    public NewGuyBenefitDto myNewGuyBenefit(Player player)
    {
        var benefit = Of(player);
        return benefit.End <= Now ? new NewGuyBenefitDto() : new NewGuyBenefitDto
        {
            remainTime = Wait(benefit.End),
            remainPointTimes = benefit.PointsLeft,
            pointCd = Wait(benefit.NextPoint),
            goldTimes = benefit.GoldClaim,
            goldCd = Wait(benefit.NextGold),
            maxGoldTimes = Tables.All<NewGuyBenefitGoldConfig>().Count(),
        };
    }

    public NewGuyBenefitDto receivePoint(Player player)
    {
        var benefit = Of(player);
        if (benefit.End <= Now || benefit.PointsLeft < 1 || benefit.NextPoint > Now)
            throw new Refusal("现在不能领取体力");
        (benefit.PointsLeft, benefit.NextPoint) = (benefit.PointsLeft - 1, Now + PointWait);
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_POINT, Points, Trace.Present);
        return myNewGuyBenefit(player);
    }

    public NewGuyBenefitDto receiveGold(Player player)
    {
        var benefit = Of(player);
        if (benefit.End <= Now || benefit.NextGold > Now || Tables.Find<NewGuyBenefitGoldConfig>(benefit.GoldClaim) is not { } claim)
            throw new Refusal("现在不能领取元宝");
        (benefit.GoldClaim, benefit.NextGold) = (benefit.GoldClaim + 1, Now + (TimeSpan.FromDays(1) - Server.Time.GetLocalNow().TimeOfDay));
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_GOLD, claim.gold, Trace.Present);
        return myNewGuyBenefit(player);
    }

    int Wait(DateTimeOffset until) => Math.Max(0, (int)Math.Ceiling((until - Now).TotalSeconds));

    Benefit Of(Player player) => player.Part(() => new Benefit { End = Now + Period });
}
