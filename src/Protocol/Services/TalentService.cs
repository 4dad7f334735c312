namespace com.zevazozadu.qv.services;

[Service]
public static partial class TalentService
{
    public static partial Request<PlayerTalentDto> enter();
    public static partial Request<GeneralResponse> reset();
    public static partial Request<PlayerTalentBodyDto> upgrade(int talendId);
}
