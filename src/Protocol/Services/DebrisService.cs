namespace com.zevazozadu.qv.services;

/// <summary>Putting items together from pieces.</summary>
[Service]
public static partial class DebrisService
{
    // The server offers these too; this client never asks.
    public static partial GeneralRequest getComposeInfo();
    public static partial GeneralRequest pvpPlayers();
    public static partial GeneralRequest pvpStart(string strOpponentId, int composeItemId, int debrisId);
    public static partial GeneralRequest compose(int itemId);
}
