namespace com.zevazozadu.qv.services;

/// <summary>Presents for staying online.</summary>
[Service]
public static partial class OnlineBonusService
{
    public static partial GeneralRequest onlineBonus();
    public static partial GeneralRequest receive();
}
