namespace com.zevazozadu.qv.services;

/// <summary>Duels.</summary>
[Service]
public static partial class PvpService
{
    public static partial GeneralRequest start(string gameId);
    public static partial GeneralRequest pvp(string strOpponentId);
    public static partial GeneralRequest invite(string strOpponentId);
    public static partial GeneralRequest cancelInvite(string strOpponentId);
    public static partial GeneralRequest echoInvite(string strSrcId, bool accept);
}
