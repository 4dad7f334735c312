namespace com.zevazozadu.qv.services;

/// <summary>Story scenes.</summary>
[Service]
public static partial class PlotService
{
    public static partial GeneralRequest record(int plotId); // it has been seen
    public static partial GeneralRequest doing(int plotId);
    public static partial GeneralRequest ready(int npcMonsterId);
    public static partial GeneralRequest end(int plotId);
}
