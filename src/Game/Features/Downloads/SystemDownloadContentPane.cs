/*
 * Runs one download at a time, for a row or for the total, each drawn from its DownloadItemInfo.
 * OnStart has the files checked before Fill builds the rows; a click flips the state of its info
 * and then reaches Control, which starts or stops the loading. OnFinish has the files checked
 * again, and Recount takes the new figures, frees _current and redraws. The screen lock covers
 * these waits, and the callbacks test IsDestroyed before they touch the screen, since they can
 * come late.
 */
using Game.Assets;
using Game.Net;

namespace Game.Features.Downloads;

/// <summary>Lets the player download parts of the game ahead of time, one at a time, and take the rewards for them.</summary>
public sealed class SystemDownloadContentPane : Component
{
    const string itemNAME = "Prefabs/Module/DownloadPanel/downloadItem";

    readonly ScreenLock _lock = new(nameof(SystemDownloadContentPane));
    readonly List<downloadItem> _items = [];

    /// <summary>Everything, which has its place below the list.</summary>
    DownloadItemInfo? _total;

    /// <summary>
    /// Null when nothing loads. Control sets it and only Recount clears it, which keeps a second
    /// download from starting.
    /// </summary>
    DownloadItemInfo? _current;

    /// <summary>How much of the current one was there when its download began.</summary>
    float _curPrecent;

    bool _isClosing;

    [FromFile] public Grid _sectionItemAnchor;
    [FromFile] public SceneObject _totalGroup;
    [FromFile] public Button _totalButton;
    [FromFile] public Label _allResPrecessLabel;
    [FromFile] public Label _allResSize;
    [FromFile] public Button _allResRewardBtn;
    [FromFile] public DownloadItemCell itemCell;

    static MapAreasDataController Areas => MapAreasDataController.Instance;

    public void OnAllDownloadClick()
    {
        if (_total is not { } total)
            return;
        // The state names what the next click does, so TYPE_STOP means that loading is wanted.
        // ShowTotal hides this button at TYPE_OK, so only two states swap here.
        total.state = total.state == DownLoadState.TYPE_START ? DownLoadState.TYPE_STOP : DownLoadState.TYPE_START;
        ShowTotal();
        Control(total);
    }

    public void OnRewardClick()
    {
        if (_total is { state: DownLoadState.TYPE_OK, isGetReward: false })
            TakeReward(_total);
        else
            itemCell.OnShowTips();
    }

    /// <summary>A download that is under way ends first.</summary>
    public void OnClose()
    {
        // While something loads, the panel closes only in Recount, after the files have been
        // counted again.
        _isClosing = true;
        if (_current is null)
            ProxyDownloadPanel.Close();
        else
            Stop();
    }

    protected override void OnStart()
    {
        _totalGroup.Active = false;
        _lock.IsOn = true;
        // Much may have come since the last check.
        Areas.Check(false);
        Areas.WaitChecking(Fill);
    }

    protected override void OnDestroyed()
    {
        _lock.IsOn = false;
        ResourcePoolManager.Instance.DesSpawnSynObject(itemNAME, "downloadItem");
    }

    void Fill()
    {
        if (IsDestroyed)
            return;
        _lock.IsOn = false;
        foreach (var section in DataCache.getArrayByCls<Section>() ?? [])
        {
            var info = new DownloadItemInfo(section);
            info.Refresh();
            if (section.id == MapAreasDataController.AllSections)
                _total = info;
            else if (ResourcePoolManager.Instance.SpawnUIGameObject(itemNAME, "downloadItem", _sectionItemAnchor.Node)?.Get<downloadItem>() is { } item)
            {
                item.InitItem(info, TakeReward, Control);
                _items.Add(item);
            }
        }
        _sectionItemAnchor.IsFlagged = true;
        itemCell.setData(_total?.section.itemConfig);
        ShowTotal();
    }

    void Control(DownloadItemInfo info)
    {
        // The click has already flipped the state, so TYPE_STOP asks for a start. A second click
        // on the same info arrives with TYPE_START and falls through to Stop; any other info is
        // ignored while one loads.
        if (info.state == DownLoadState.TYPE_STOP && _current is null)
        {
            (_current, _curPrecent) = (info, info.precent);
            ShowAll();
            // A refused start takes the same way as a finished one, so that Recount frees _current
            // and the buttons.
            if (!AssetbundleManager.Instance.DownLoadAssets(Areas.RefIdsOf(info.resID), OnProgress, OnFinish))
                OnFinish();
        }
        else if (info == _current)
            Stop();
    }

    void Stop()
    {
        _lock.IsOn = true;
        AssetbundleManager.Instance.StopDownLoadAssets();
    }

    void OnProgress(int percent)
    {
        if (IsDestroyed || _current is null)
            return;
        // The percentage covers only what was missing at the start: from 0.4, a report of 50 gives
        // 0.4 + 0.5 * 0.6 = 0.7.
        _current.precent = _curPrecent + percent / 100f * (1 - _curPrecent);
        ShowAll();
    }

    void OnFinish()
    {
        if (IsDestroyed || _current is null)
            return;
        _lock.IsOn = true;
        Areas.Check(false);
        Areas.WaitChecking(Recount);
    }

    void Recount()
    {
        if (IsDestroyed)
            return;
        _lock.IsOn = false;
        _current = null;
        foreach (var item in _items)
            item.info.Refresh();
        if (_total is { } total)
        {
            // Refresh sets no state but TYPE_OK, so an incomplete total must go back to TYPE_START
            // here, or its button would go on offering to stop.
            total.state = DownLoadState.TYPE_START;
            total.Refresh();
        }
        ShowAll();
        if (_isClosing)
            ProxyDownloadPanel.Close();
    }

    void ShowAll()
    {
        // While the total loads, no row matches _current, so the rows are all locked.
        foreach (var item in _items)
            item.Show(_current is null || _current == item.info);
        ShowTotal();
    }

    void ShowTotal()
    {
        _totalGroup.Active = _total is not null;
        if (_total is not { } total)
            return;
        var isComplete = total.state == DownLoadState.TYPE_OK;
        var isRunning = total.state == DownLoadState.TYPE_STOP;
        _allResSize.Text = total.size > 0 ? FormattableString.Invariant($"{total.size:0.00}M") : "";
        _allResPrecessLabel.Text = FormattableString.Invariant($"{total.precent * 100:0.0}%");
        _allResPrecessLabel.Node.Active = isRunning;
        _totalButton.Node.Means(isRunning);
        _totalButton.Node.Active = !isComplete;
        _totalButton.Caption!.Text = I18nMessagesManager.gettext(isRunning ? "取消下载" : "全部下载");
        _totalButton.IsUsable = _current is null || _current == total;
        _allResRewardBtn.Node.Active = isComplete;
        if (!isComplete || !total.isGetReward)
            return;
        _allResRewardBtn.IsUsable = false;
        _allResRewardBtn.Caption!.Text = I18nMessagesManager.gettext("已领取");
    }

    void TakeReward(DownloadItemInfo info) => ServiceRequestAction.requestServer(SectionService.reward(info.resID), "", _ =>
    {
        // Saved even when the screen is gone by the time the server answers; only the redraw needs
        // the screen.
        info.isGetReward = true;
        if (!IsDestroyed)
            ShowAll();
    });
}
