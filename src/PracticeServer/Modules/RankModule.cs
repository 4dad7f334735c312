/*
 * Pays out the arena's rank reward through ChallengeModule and refuses the id of any other
 * ranking.
 */
namespace PracticeServer.Modules;

/// <summary>Rewards for ranks.</summary>
sealed class RankModule : Module
{
    const int Arena = 1;

    public void receive(Player player, int rankId)
    {
        if (rankId != Arena)
            throw new Refusal("没有这个排行榜");
        Server.Module<ChallengeModule>().PayRank(player);
    }
}
