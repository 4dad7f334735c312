namespace com.zevazozadu.qv.services;

/// <summary>Battles against monsters.</summary>
[Service]
public static partial class PveService
{
    public static partial GeneralRequest ready(int npcMonsterId);
    public static partial GeneralRequest tollgate(int index);
    public static partial GeneralRequest start(string gameId);
    public static partial GeneralRequest over(string gameId);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest GMready(int npcMonsterId);
}
