namespace com.zevazozadu.qv.services;

/// <summary>Putting items together from pieces.</summary>
[Service]
public static partial class DebrisService
{
    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> getComposeInfo();
    public static partial Request<DebrisPvpPlayersDto> pvpPlayers();
    public static partial Request<GeneralResponse> pvpStart(string strOpponentId, int composeItemId, int debrisId);
    [Deed] public static partial Request<GeneralResponse> compose(int itemId);
}
