using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Activities;

/// <summary>Keeps the marks over the hero in step with the load that he brings home.</summary>
static class EscortHooks
{
    const int Escort = Known.Buffer.Escort;

    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    /// <summary>Called once, when the game starts.</summary>
    public static void HookIn()
    {
        Guide.callShowEscortMark += static (isShown, isMoving) =>
            WorldManager.Instance.GetHeroView()?.Get<PlayerNameAndTitle>()?.CallShowEscortMark(isShown, isMoving);
        // He may have logged out on his way.
        WorldManager.Instance.Began += static () => Guide.InEscortMark = ProxyEscortModule.JudgePlayerHasEscortBuff();
    }

    /// <summary>The hero has taken on a load, or is rid of it.</summary>
    public static void OnBuff(PlayerBuffNotify buff)
    {
        if (buff.buffId != Escort)
            return;
        Guide.InMovingEscort = buff.opType != PlayerBuffNotify.PlayerBuffOpType_Remove;
        if (Guide.InMovingEscort)
            return;
        Guide.ShowOrHideEscortMark(false, true);
        Guide.JudgeMissionOrEscort(true);
    }
}

/// <summary>Another player has brought his load home, or lost it, and walks as fast as before.</summary>
sealed class EscortBuffNotifyListener : PushListener<EscortBuffNotify>
{
    const float Unburdened = 0.5f;

    protected override void process(EscortBuffNotify record)
    {
        if (WorldManager.Instance.worldModel?.sceneDto is not { sceneMap.sceneType: SceneMap.SceneType_Escort } scene)
            return;
        if (WorldManager.Instance.worldView?.GetPlayerObject(record.playerId) is { } figure)
        {
            figure.Get<PlayerNameAndTitle>()?.DestroyEscortMark();
            figure.Get<PlayerView>()?.ChangePlayerSpeed(Unburdened);
        }
        foreach (var player in scene.playerDtos.Where(player => player.id == record.playerId))
            player.escortId = -1;
    }
}
