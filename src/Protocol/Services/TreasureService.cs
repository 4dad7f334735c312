namespace com.zevazozadu.qv.services;

/// <summary>Digging for treasure.</summary>
[Service]
public static partial class TreasureService
{
    public static partial Request<PlayerTreasuresDto> getTreasures();
    [Deed] public static partial Request<TreasureResultDto> digTreasure(string strPackItem, int digX, int digZ); // the map's unique id, and the hero's place without fractions
    [Deed] public static partial Request<TreasureResultDto> shortCut(string strPackItemId); // the map's unique id
}
