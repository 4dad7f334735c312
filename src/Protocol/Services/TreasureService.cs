namespace com.zevazozadu.qv.services;

/// <summary>Digging for treasure.</summary>
[Service]
public static partial class TreasureService
{
    public static partial GeneralRequest getTreasures();
    public static partial GeneralRequest digTreasure(string strPackItem, int digX, int digZ); // the map's unique id, and the hero's place without fractions
    public static partial GeneralRequest shortCut(string strPackItemId); // the map's unique id
}
