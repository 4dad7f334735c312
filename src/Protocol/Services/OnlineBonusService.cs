namespace com.zevazozadu.qv.services;

/// <summary>Presents for staying online.</summary>
[Service]
public static partial class OnlineBonusService
{
    public static partial Request<GeneralResponse> onlineBonus(); // answers a PlayerOnlineBonusDto while presents are left
    [Deed] public static partial Request<GeneralResponse> receive(); // answers like onlineBonus
}
