/*
 * Declares the talent requests; reset is marked Repeatable and upgrade is not, which matters when
 * one is resent.
 */
namespace com.zevazozadu.qv.services;

[Service]
public static partial class TalentService
{
    public static partial Request<PlayerTalentDto> enter();
    [Deed(DeedKind.Repeatable)] public static partial Request<GeneralResponse> reset();
    [Deed] public static partial Request<PlayerTalentBodyDto> upgrade(int talendId);
}
