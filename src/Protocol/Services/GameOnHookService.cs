namespace com.zevazozadu.qv.services;

/// <summary>Letting the hero fight by himself.</summary>
[Service]
public static partial class GameOnHookService
{
    [Deed] public static partial Request<GeneralResponse> startOnHook();
    [Deed] public static partial Request<GeneralResponse> stopOnHook();

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> getOnHookDto();
}
