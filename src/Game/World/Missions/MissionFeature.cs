/*
 * Connects missions to the player's session: pushed records go through two listeners into the
 * mission model, while entering, loading and leaving set up, start and clear it.
 */
using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>What the people of the world want done.</summary>
sealed class MissionFeature : IFeature
{
    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PlayerMissionDtoListener(),
        new CycleMissionProgressNotifyListener(),
    ];

    public void PlayerEnters()
    {
        MissionManager.Instance.SetUp();
        PlayerModel.Instance.OnPlayerUpgrade += static (_, _) => MissionManager.Instance.model.VirtualAndGetTrunkMissionDto();
    }

    public void Load() => MissionManager.Instance.model.Start();

    public void PlayerLeaves()
    {
        // Drops the gates, the goal and any wish to go on after a dungeon, so a later LeadOn has
        // nothing to resume.
        Guide.ClearNpcPath();
        MissionManager.Instance.model.Forget();
    }
}
