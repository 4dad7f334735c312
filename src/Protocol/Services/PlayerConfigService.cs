namespace com.zevazozadu.qv.services;

/// <summary>The player's switches.</summary>
[Service]
public static partial class PlayerConfigService
{
    public static partial GeneralRequest challengeInviteEnable(bool enable);
    public static partial GeneralRequest pvpInviteEnable(bool enable);
    public static partial GeneralRequest surrenderMonster(bool enable);

    // The server offers these too; this client never asks.
    public static partial GeneralRequest globalConfig();
    public static partial GeneralRequest followPetVisible(bool visible);
}
