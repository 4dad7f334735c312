namespace com.zevazozadu.qv.services;

/// <summary>Battles against monsters.</summary>
[Service]
public static partial class PveService
{
    public static partial Request<GameVideo> ready(int npcMonsterId);
    public static partial Request<GeneralResponse> tollgate(int index); // answers a GameVideo if somebody lies in wait
    public static partial Request<GeneralResponse> start(string gameId); // answers the next GameVideoRound
    public static partial Request<GameVideoRound> over(string gameId);

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> GMready(int npcMonsterId);
}
