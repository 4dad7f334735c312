/*
 * Wires the world's events to the download screens when the game starts, and clears both button
 * flags when a session begins.
 */
using Game.Net;
using Game.World;

namespace Game.Features.Downloads;

/// <summary>What the player still has to download.</summary>
sealed class DownloadFeature : IFeature
{
    public void GameStarts()
    {
        // The land keeps its own way in, so the four finish arguments are dropped.
        WorldManager.Instance.LandMissing += static land => ProxyDownloadPanel.OpenDialogue(
            (_, _, _, _) => land.Enter(), land.GiveUp, land.Scene, toSceneCameraId: -1, needPause: false, singleTeleport: false, land.IsForced);
        WorldManager.Instance.OnSceneChanged += static _ => ProxyDownloadPanel.JudgeShowOrHideDownBtnInMainUI();
    }

    public void SessionBegins() => ProxyDownloadPanel._needToDownLoad = ProxyDownloadPanel._needToShowEffect = false;
}
