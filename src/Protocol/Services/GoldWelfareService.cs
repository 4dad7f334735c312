namespace com.zevazozadu.qv.services;

/// <summary>Rewards for gold that was paid or spent.</summary>
[Service]
public static partial class GoldWelfareService
{
    public static partial GeneralRequest welfare();
    public static partial GeneralRequest reward(int id);
}
