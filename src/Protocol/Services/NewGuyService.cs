namespace com.zevazozadu.qv.services;

/// <summary>What newcomers get for free.</summary>
[Service]
public static partial class NewGuyService
{
    public static partial GeneralRequest myNewGuyBenefit();
    public static partial GeneralRequest receivePoint();
    public static partial GeneralRequest receiveGold();
}
