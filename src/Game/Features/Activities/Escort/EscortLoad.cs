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
        // Only whom the scene shows with a load has been slow.
        if (PlayerModel.Instance is not { Scene.sceneMap.sceneType: SceneMap.SceneType_Escort } model || model.InScene(record.playerId) is not { escortId: > 0 } player)
            return;
        model.ChangeInScene(record.playerId, static player => player.escortId = -1);
        if (WorldManager.Instance.worldView?.GetPlayerObject(record.playerId) is { } figure && figure.Get<PlayerView>() is { } view
            && view.GetSimpleQVPlayerDto() == player)
        {
            figure.Get<PlayerNameAndTitle>()?.DestroyEscortMark();
            view.ChangePlayerSpeed(Unburdened);
        }
        else
            player.moveSpeed = (int)(player.moveSpeed / Unburdened);
    }
}
