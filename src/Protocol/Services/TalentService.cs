namespace com.zevazozadu.qv.services;

[Service]
public static partial class TalentService
{
    public static partial GeneralRequest enter();
    public static partial GeneralRequest reset();
    public static partial GeneralRequest upgrade(int talendId);
}
