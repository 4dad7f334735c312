namespace Game.Platform;

/// <summary>Calls players back into the game while it does not run. Only phones have a service that could.</summary>
public static class ShowNotificationSDK
{
    public static void StartNotification() => GameDebuger.Log("No local notifications: this machine has no service for them");
}
