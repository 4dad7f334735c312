namespace com.zevazozadu.qv.services;

/// <summary>Drawing and summoning pets.</summary>
[Service]
public static partial class PetDrawService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest exit();
    public static partial GeneralRequest call(int platformId); // 1 plain, 2 advanced, 3 ten at once

    // The server offers these too; this client never asks.
    public static partial GeneralRequest draw();
    public static partial GeneralRequest advanceRefresh();
    public static partial GeneralRequest superRefresh();
}
