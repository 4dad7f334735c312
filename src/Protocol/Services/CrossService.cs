namespace com.zevazozadu.qv.services;

/// <summary>Battles across servers.</summary>
[Service]
public static partial class CrossService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest signup();
    public static partial GeneralRequest cancel();
    public static partial GeneralRequest scoreRank();
}
