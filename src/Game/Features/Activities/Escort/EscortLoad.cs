using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Features.Activities;

/// <summary>Keeps the marks over the hero in step with the load that he brings home.</summary>
static class EscortLoad
{
    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    /// <summary>He may have logged out on his way.</summary>
    public static void Resume() => Guide.InEscortMark = ProxyEscortModule.JudgePlayerHasEscortBuff();

    /// <summary>The hero has taken on a load, or is rid of it.</summary>
    public static void OnBuff(PlayerBuffNotify buff)
    {
        if (buff.buffId != Known.Buffer.Escort)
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
