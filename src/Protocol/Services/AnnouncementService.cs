namespace com.zevazozadu.qv.services;

[Service]
public static partial class AnnouncementService
{
    // The server offers these too; this client never asks.
    public static partial Request<AnnouncementList> enter();
}
