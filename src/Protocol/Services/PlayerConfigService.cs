namespace com.zevazozadu.qv.services;

/// <summary>The player's switches.</summary>
[Service]
public static partial class PlayerConfigService
{
    public static partial Request<GeneralResponse> challengeInviteEnable(bool enable);
    public static partial Request<GeneralResponse> pvpInviteEnable(bool enable);
    public static partial Request<GeneralResponse> surrenderMonster(bool enable);

    // The server offers these too; this client never asks.
    public static partial Request<GeneralResponse> globalConfig();
    public static partial Request<GeneralResponse> followPetVisible(bool visible);
}
