namespace Game.UI;

/// <summary>The screens of the downloads that are still to come, and what the main screen shows of them.</summary>
public sealed class ProxyDownloadPanel
{
    const string NAME = "Prefabs/Module/DownloadPanel/DownloadPanelPrefab";
    const string NAME2 = "Prefabs/Module/DownloadPanel/DownloadTipDialogue";

    bool _isNeeded, _glows;

    static ProxyDownloadPanel Current => Lifetime.Get<ProxyDownloadPanel>();

    /// <summary>The button is there.</summary>
    public static bool _needToDownLoad { get => Current._isNeeded; set => Current._isNeeded = value; }

    /// <summary>The button glows.</summary>
    public static bool _needToShowEffect { get => Current._glows; set => Current._glows = value; }

    public static void Open()
    {
        if (!Screens.Exists(NAME))
            return;
        ProxyMainModule.Close();
        Screens.OpenFull(NAME);
    }

    public static void Close()
    {
        AppUtils.JudgeShowOrHideDownBtnInMainUI();
        Screens.CloseFull(NAME);
    }

    /// <summary>Offers to load what a scene still lacks.</summary>
    /// <param name="callBackStop">Also called when there is no dialogue, so that nobody waits for one.</param>
    public static void OpenDialogue(
        Action? callBackFinish, Action? callBackStop, int sceneId, int toSceneCameraId, bool needPause, bool singleTeleport, bool forceUpdate)
    {
        if (Screens.OpenFull(NAME2)?.GetBelow<IDownloadTipDialogue>() is { } dialogue)
        {
            dialogue.Setup(callBackFinish, callBackStop, sceneId, toSceneCameraId, needPause, singleTeleport, forceUpdate);
            return;
        }
        GameDebuger.Log("DownLoad Dialogue Open Error ");
        callBackStop?.Invoke();
    }

    public static void CloseDialogue()
    {
        AppUtils.JudgeShowOrHideDownBtnInMainUI();
        Screens.CloseFull(NAME2);
    }
}

interface IDownloadTipDialogue
{
    void Setup(Action? callBackFinish, Action? callBackStop, int sceneId, int toSceneCameraId, bool needPause, bool singleTeleport, bool isForceUpdate);
}
