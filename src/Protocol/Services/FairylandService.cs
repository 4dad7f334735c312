namespace com.zevazozadu.qv.services;

/// <summary>The blessed land.</summary>
[Service]
public static partial class FairylandService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest fairyland();
}
