namespace com.zevazozadu.qv.services;

/// <summary>Rewards for gold that was paid or spent.</summary>
[Service]
public static partial class GoldWelfareService
{
    public static partial Request<PlayerGoldWelfareDto> welfare();
    [Deed] public static partial Request<GeneralResponse> reward(int id);
}
