namespace com.zevazozadu.qv.services;

/// <summary>The battle of the guilds.</summary>
[Service]
public static partial class GuildBattleService
{
    public static partial GeneralRequest hasActivity();
    public static partial GeneralRequest playerRankList();
    public static partial GeneralRequest guildRankList();
    public static partial GeneralRequest collect(int npcId, int pos);
    public static partial GeneralRequest leaveQueue();
    public static partial GeneralRequest quit();
    public static partial GeneralRequest passGate(int npcId);
    public static partial GeneralRequest defenceGate(int npcId);
}
