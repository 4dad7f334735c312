namespace com.zevazozadu.qv.services;

/// <summary>Bringing loads home, and robbing those of others.</summary>
[Service]
public static partial class EscortService
{
    public static partial GeneralRequest getEscortDto();
    public static partial GeneralRequest refershTools();
    public static partial GeneralRequest startEscort(bool isSecure); // isSecure: insured
    public static partial GeneralRequest stopEscort();
    public static partial GeneralRequest abandonEscort();
    public static partial GeneralRequest rob(string strBeRobPlayerId);
}
