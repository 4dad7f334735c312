namespace PracticeServer.Modules;

/// <summary>The battle of the guilds; a plain yes means that none is on or near.</summary>
sealed class GuildBattleModule : Module
{
    public void hasActivity(Player player) { }

    public GeneralResponse guildRankList(Player player) => new DataList { items = [] };
}
