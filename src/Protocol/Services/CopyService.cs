namespace com.zevazozadu.qv.services;

/// <summary>Dungeons.</summary>
[Service]
public static partial class CopyService
{
    public static partial GeneralRequest copys(); // all of them with the player's progress
    public static partial GeneralRequest openCopy(int copyId);
    public static partial GeneralRequest challenge(int copyId, int copyType);
    public static partial GeneralRequest test(int copyId, int copyType);
    public static partial GeneralRequest quitCopySchedule();
    public static partial GeneralRequest pauseCopy();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest vipBuy(int copyId);
}
