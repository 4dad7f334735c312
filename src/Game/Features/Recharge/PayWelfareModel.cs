using Game.Net;

namespace Game.Features.Recharge;

/// <summary>What the player gets for all the gold that he has bought.</summary>
public sealed class PayWelfareModel : IPlayerState
{
    public static PayWelfareModel Instance => Lifetime.Get<PayWelfareModel>();

    public Inquiry Inquiry { get; } = new();

    /// <summary>From the smallest sum to the largest.</summary>
    public List<GoldWelfareDto> Sums { get; private set; } = [];

    public void Update(string awaited = "") => Inquiry.Ask(GoldWelfareService.welfare(), welfare => Sums = welfare.payWelfares, awaited);
}
