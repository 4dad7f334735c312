namespace com.zevazozadu.qv.services;

/// <summary>The tower.</summary>
[Service]
public static partial class TowerService
{
    public static partial GeneralRequest info();
    public static partial GeneralRequest enter(int difficultyType, int towerId);
    public static partial GeneralRequest manual();
    public static partial GeneralRequest buyChannengeTime();
    public static partial GeneralRequest topRankList();
    public static partial GeneralRequest autoGame(bool goldDraw, bool catchPet); // the hero climbs by himself
    public static partial GeneralRequest stopAuto();
    public static partial GeneralRequest goldExec();
    public static partial GeneralRequest showAutoGameReport();

    // The server offers these too; this client never asks.
    public static partial GeneralRequest auto();
    public static partial GeneralRequest speedup();
}
