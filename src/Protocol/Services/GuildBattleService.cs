namespace com.zevazozadu.qv.services;

/// <summary>The battle of the guilds.</summary>
[Service]
public static partial class GuildBattleService
{
    public static partial Request<GeneralResponse> hasActivity(); // answers a GuildBattleForecast while there is one
    public static partial Request<DataList> playerRankList(); // items: PlayerGuildBattleInfoDto
    public static partial Request<DataList> guildRankList(); // items: GuildBattleInfoDto
    public static partial Request<GeneralResponse> collect(int npcId, int pos);
    public static partial Request<GeneralResponse> leaveQueue();
    public static partial Request<GeneralResponse> quit();
    public static partial Request<GeneralResponse> passGate(int npcId);
    public static partial Request<GeneralResponse> defenceGate(int npcId);
}
