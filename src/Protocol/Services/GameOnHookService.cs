namespace com.zevazozadu.qv.services;

/// <summary>Letting the hero fight by himself.</summary>
[Service]
public static partial class GameOnHookService
{
    public static partial GeneralRequest startOnHook();
    public static partial GeneralRequest stopOnHook();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest getOnHookDto();
}
