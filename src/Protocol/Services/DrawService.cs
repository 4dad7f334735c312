namespace com.zevazozadu.qv.services;

/// <summary>The covered rewards after a battle.</summary>
[Service]
public static partial class DrawService
{
    public static partial GeneralRequest receiveAd(string id); // the battle
    public static partial GeneralRequest getHasBuffSkip();
    public static partial GeneralRequest receiveBuff(string id); // the battle
    public static partial GeneralRequest refresh(string id); // the battle

    // The server offers these too; this client never asks.
    public static partial GeneralRequest receive(string id);
    public static partial GeneralRequest drop(string id, int position);
}
