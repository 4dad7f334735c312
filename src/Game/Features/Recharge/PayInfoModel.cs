using Game.Platform;

namespace Game.Features.Recharge;

/// <summary>Keeps the channel's offers as long as the game runs. Without any nothing is sold.</summary>
public sealed class PayInfoModel
{
    Dictionary<string, PayItemVO> payIndexDict = [];
    PayInfoVO? _payInfoVO;

    public static PayInfoModel instance => Lifetime.Get<PayInfoModel>();

    /// <summary>Called at each login; asks until there is an answer.</summary>
    public void Setup()
    {
        if (_payInfoVO is null)
            ServiceProviderManager.RequestPayconfig(OnPayInfoGot);
    }

    public void OnPayInfoGot(PayInfoVO? config)
    {
        _payInfoVO = config;
        payIndexDict = (config?.GetBodys() ?? []).Where(static item => item.commodityId is not null)
            .DistinctBy(static item => item.commodityId).ToDictionary(static item => item.commodityId!);
    }

    public PayInfoVO? GetPayInfoVO() => _payInfoVO;

    /// <summary>The first package of that name.</summary>
    public PayItemVO? GetPayItemVO(string commodityId) => payIndexDict.GetValueOrDefault(commodityId);
}
