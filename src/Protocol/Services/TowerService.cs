namespace com.zevazozadu.qv.services;

/// <summary>The tower.</summary>
[Service]
public static partial class TowerService
{
    public static partial Request<TowerDto> info();
    public static partial Request<GeneralResponse> enter(int difficultyType, int towerId);
    public static partial Request<GameVideo> manual();
    [Deed] public static partial Request<GeneralResponse> buyChannengeTime();
    public static partial Request<TowerRankListDto> topRankList();
    [Deed] public static partial Request<GeneralResponse> autoGame(bool goldDraw, bool catchPet); // the hero climbs by himself
    [Deed] public static partial Request<GeneralResponse> stopAuto(); // answers a TowerAutoGameDto
    [Deed] public static partial Request<GeneralResponse> goldExec();
    public static partial Request<TowerAutoGameDto> showAutoGameReport();

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> auto();
    public static partial Request<GeneralResponse> speedup();
}
