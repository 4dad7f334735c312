using Game.Assets;
using Game.Features.MainWindow;
using Game.Model;
using Game.UI;

namespace Game.Features.Downloads;

/// <summary>The screens of the downloads that are still to come, and what the main screen shows of them.</summary>
public sealed class ProxyDownloadPanel
{
    static readonly Screen<SystemDownloadContentPane> Panel = new("Prefabs/Module/DownloadPanel/DownloadPanelPrefab");
    static readonly Screen<DownloadTipDialogue> Dialogue = new("Prefabs/Module/DownloadPanel/DownloadTipDialogue");

    bool _isNeeded, _glows;

    static ProxyDownloadPanel Current => Lifetime.Get<ProxyDownloadPanel>();

    /// <summary>The button is there.</summary>
    public static bool _needToDownLoad { get => Current._isNeeded; set => Current._isNeeded = value; }

    /// <summary>The button glows.</summary>
    public static bool _needToShowEffect { get => Current._glows; set => Current._glows = value; }

    public static void Open()
    {
        if (!Panel.Exists)
            return;
        ProxyMainModule.Close();
        Panel.OpenFull();
    }

    public static void Close()
    {
        JudgeShowOrHideDownBtnInMainUI();
        Panel.Close();
    }

    /// <summary>Offers to load what a scene still lacks.</summary>
    /// <param name="callBackFinish">Gets the four arguments that follow when the scene can be entered.</param>
    /// <param name="callBackStop">Called when it can't, also when there is no dialogue.</param>
    /// <param name="forceUpdate">The download begins by itself and can't be left.</param>
    public static void OpenDialogue(Action<int, int, bool, bool> callBackFinish, Action? callBackStop,
        string sceneId, int toSceneCameraId, bool needPause, bool singleTeleport, bool forceUpdate)
    {
        if (Dialogue.OpenFull() is { } dialogue)
        {
            dialogue.Setup(callBackFinish, callBackStop, sceneId, toSceneCameraId, needPause, singleTeleport, forceUpdate);
            return;
        }
        callBackStop?.Invoke();
    }

    public static void CloseDialogue()
    {
        JudgeShowOrHideDownBtnInMainUI();
        Dialogue.Close();
    }

    /// <summary>Shows the download button while something is missing or a reward for a download waits.</summary>
    public static void JudgeShowOrHideDownBtnInMainUI()
    {
        MapAreasDataController.Instance.TotalMissingResourceNumber(out var missing, out _);
        // A section whose download is complete and still unrewarded; the button glows when the player may have it.
        var reward = DataCache.getArrayByCls<Section>()?.Find(static section => MissingIn(section.id) == 0 && !PlayerPreferences.HasKey("DownloadReward:" + section.id));
        _needToDownLoad = missing > 0 || reward is not null;
        _needToShowEffect = reward is not null && PlayerModel.Instance.GetPlayerGrade() >= reward.grade;
        PlayerModel.Instance.UpdateDownLoadBtnInMianUI();
    }

    static int MissingIn(int section)
    {
        MapAreasDataController.Instance.MissingOf(section, out var count, out _);
        return count;
    }
}
