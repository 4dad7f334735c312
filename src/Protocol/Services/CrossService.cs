namespace com.zevazozadu.qv.services;

/// <summary>Battles across servers.</summary>
[Service]
public static partial class CrossService
{
    public static partial Request<CrossLobby> enter();
    public static partial Request<GeneralResponse> signup(); // answers a CrossPvpGameVideo if the last battle still goes on
    public static partial Request<GeneralResponse> cancel();
    public static partial Request<CrossPlayerScoreRankList> scoreRank();
}
