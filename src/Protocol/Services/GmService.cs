namespace com.zevazozadu.qv.services;

/// <summary>What only masters of the game may do.</summary>
[Service]
public static partial class GmService
{
    public static partial Request<GeneralResponse> execute(string command);
}
