using System.Globalization;
using Game.Assets;
using Game.UI;
using Game.World;

namespace Game.Features.Downloads;

/// <summary>Downloads what the area of a scene lacks before the player enters it.</summary>
public sealed class DownloadTipDialogue : Component
{
    /// <summary>The bar creeps as far by itself while the first package is on its way.</summary>
    const float FirstPercent = 10, Creep = 0.1f;

    readonly ScreenLock _lock = new(nameof(DownloadTipDialogue));
    Action<int, int, bool, bool>? _callBackFinish;
    Action? _callBackStop;
    string _curSceneId = "";
    int _toSceneCameraId;
    bool _needPause, _singleTeleport, _isForceUpdate;
    bool _downLoading, _isComplete, _isCloseWin;

    /// <summary>Below 0 before the first report.</summary>
    float _percent;

    /// <summary>Stands in for the land while the player is nowhere yet.</summary>
    [FromFile] public SceneObject painting;
    [FromFile] public SceneObject chooseButton;
    [FromFile] public SceneObject leaveButton;
    [FromFile] public SceneObject defaultStyle;
    [FromFile] public SceneObject downloadStyle;
    [FromFile] public SceneObject cancelLoadStyle;
    [FromFile] public SceneObject closeButton;
    [FromFile] public Label areaNameLabel;
    [FromFile] public Label sizeLabel;
    [FromFile] public Label percentLabel;
    [FromFile] public Slider loadingBar;

    static MapAreasDataController Areas => MapAreasDataController.Instance;

    /// <param name="callBackFinish">Gets the four arguments after the next when the scene can be entered.</param>
    /// <param name="callBackStop">Called when the player gives up.</param>
    /// <param name="isForceUpdate">The download begins by itself; only a failed one can be left.</param>
    public void Setup(Action<int, int, bool, bool> callBackFinish, Action? callBackStop,
        string sceneId, int toSceneCameraId, bool needPause, bool singleTeleport, bool isForceUpdate)
    {
        _callBackFinish = callBackFinish;
        _callBackStop = callBackStop;
        _curSceneId = sceneId;
        _toSceneCameraId = toSceneCameraId;
        _needPause = needPause;
        _singleTeleport = singleTeleport;
        _isForceUpdate = isForceUpdate;
        _downLoading = false;
        _isComplete = false;
        _isCloseWin = false;
        sizeLabel.Text = "0";
        var isNowhere = WorldStage.Current.Land is null;
        painting.Active = leaveButton.Active = isNowhere;
        chooseButton.Active = !isNowhere;
        Show();
        _lock.IsOn = true;
        UIManager.Instance.RoomNeeded -= GiveUp;
        UIManager.Instance.RoomNeeded += GiveUp;
        Areas.WaitChecking(ShowSize);
    }

    public void OnDownload() => Begin();

    public void OnPause() => Stop();

    public void OnClose()
    {
        _isCloseWin = true;
        if (_downLoading)
            Stop();
        else
            Close();
    }

    /// <summary>The player rather chooses himself what to download.</summary>
    public void OnReadRes()
    {
        ProxyDownloadPanel.Open();
        OnClose();
    }

    protected override void OnUpdate()
    {
        if (_percent is >= 0 and < FirstPercent)
            ShowPercent(Math.Min(FirstPercent, _percent + Creep));
    }

    protected override void OnDestroyed()
    {
        UIManager.Instance.RoomNeeded -= GiveUp;
        _lock.IsOn = false;
    }

    /// <summary>The player is sent elsewhere: nobody waits for this land any more.</summary>
    void GiveUp()
    {
        if (_downLoading)
            AssetbundleManager.Instance.StopDownLoadAssets();
        Close();
    }

    void ShowSize()
    {
        if (IsDestroyed)
            return;
        _lock.IsOn = false;
        Areas.GetUnFinishAssetsNumFormScene(_curSceneId, out var count, out var size);
        if (count < 1)
        {
            TipManager.AddRedTip(string.Format(I18nMessagesManager.gettext("当前场景<{0}>已经没有数据可下载， 请检查数据的正确性"), _curSceneId));
            OnClose();
            return;
        }
        sizeLabel.Text = FormattableString.Invariant($"{size / 1024f:0.00}");
        areaNameLabel.Text = string.Format(I18nMessagesManager.gettext("前往 [74E46B]{0}[-] 中"), I18nMessagesManager.gettext(Areas.GetAreaName(_curSceneId)));
        if (_isForceUpdate)
            Begin();
    }

    void Begin()
    {
        if (_downLoading)
            return;
        _downLoading = true;
        Show();
        var refIds = Areas.GetUnFinishAssetsRefIdFormScene(_curSceneId).Select(static asset => asset.refId);
        if (!AssetbundleManager.Instance.DownLoadAssets(refIds, percent => ShowPercent(Math.Max(_percent, percent)), OnFinish))
            OnFinish();
    }

    void Stop()
    {
        _lock.IsOn = true;
        AssetbundleManager.Instance.StopDownLoadAssets();
    }

    void OnFinish()
    {
        if (IsDestroyed)
            return;
        (_lock.IsOn, _downLoading) = (false, false);
        _isComplete = Areas.IsAreaComplete(_curSceneId);
        if (_isComplete || _isCloseWin)
        {
            Close();
            return;
        }
        // To begin again at once would never end without a network.
        _isForceUpdate = false;
        Show();
        ShowSize();
    }

    void Close()
    {
        if (_isComplete)
            _callBackFinish?.Invoke(int.Parse(_curSceneId, CultureInfo.InvariantCulture), _toSceneCameraId, _needPause, _singleTeleport);
        ProxyDownloadPanel.CloseDialogue();
        if (!_isComplete)
            _callBackStop?.Invoke();
    }

    void Show()
    {
        defaultStyle.Active = !_downLoading && !_isForceUpdate;
        downloadStyle.Active = _downLoading;
        cancelLoadStyle.Active = _downLoading && !_isForceUpdate;
        closeButton.Active = !_isForceUpdate;
        ShowPercent(-1);
    }

    void ShowPercent(float percent)
    {
        if (IsDestroyed)
            return;
        _percent = percent;
        loadingBar.Value = percent / 100;
        percentLabel.Text = $"{(int)Math.Max(0, percent)}%";
    }
}
