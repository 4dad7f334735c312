namespace com.zevazozadu.qv.services;

/// <summary>An older way to let the hero fight by himself.</summary>
[Service]
public static partial class OnHookService
{
    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> getOnHookDto();
    public static partial Request<GeneralResponse> startOnHook(string npcMonsterNames, int onHookTimes, bool isTopRevive, bool isAutoStop, int itemQuality);
    public static partial Request<GeneralResponse> stopOnHook();
}
