namespace Game.Core;

/// <summary>Counts what players do. Nothing leaves the machine: an event is a line in the log.</summary>
public static class UmengAnalyticsHelper
{
    public static void onEvent(string event_id) => GameDebuger.Log("1111UmengAnalyticsHelper Event=" + event_id);
}
