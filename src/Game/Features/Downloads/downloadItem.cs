/*
 * Draws one DownloadItemInfo and passes clicks on through the two callbacks given to InitItem,
 * which must run before Show or a click, since these read info. The row flips the state itself;
 * its owner then acts on it and calls Show again when the figures change.
 */
namespace Game.Features.Downloads;

/// <summary>A row of the downloads.</summary>
public sealed class downloadItem : Component
{
    Action<DownloadItemInfo>? _processRewardMessage, _processControlMessage;

    [FromFile] public Label _resInfo;
    [FromFile] public Label _sizeInfo;
    [FromFile] public Label _loadingInfo;
    [FromFile] public Slider _loadingBar;
    [FromFile] public Button _controlBtn;
    [FromFile] public Sprite _controlBtnSprite;
    [FromFile] public SceneObject _rewardBtn;
    [FromFile] public DownloadItemCell itemCell;

    public DownloadItemInfo info { get; private set; }

    /// <param name="control">Called when the player has started or stopped the download; the state says which.</param>
    public void InitItem(DownloadItemInfo info, Action<DownloadItemInfo> reward, Action<DownloadItemInfo> control)
    {
        this.info = info;
        _processRewardMessage = reward;
        _processControlMessage = control;
        _resInfo.Text = info.resInfo;
        itemCell.setData(info.section.itemConfig);
        Show(true);
    }

    /// <param name="isFree">No other download is under way.</param>
    public void Show(bool isFree)
    {
        var isComplete = info.state == DownLoadState.TYPE_OK;
        _sizeInfo.Text = info.size > 0 ? FormattableString.Invariant($"({info.size:0.00}M)") : "";
        _loadingBar.Value = info.precent;
        // The text keeps its {0} through the translation and is filled in afterwards: a share of
        // 0.5 becomes 50.0.
        _loadingInfo.Text = isComplete ? I18nMessagesManager.gettext("完成")
            : I18nMessagesManager.gettext(info.state == DownLoadState.TYPE_STOP ? "下载中 ({0}%)" : "完成度 ({0}%)")
                .Replace("{0}", FormattableString.Invariant($"{info.precent * 100:0.0}"));
        _controlBtnSprite.SpriteName = info.state switch
        {
            DownLoadState.TYPE_STOP => "stop",
            DownLoadState.TYPE_OK => "ok",
            _ => "start",
        };
        _controlBtn.Node.Means(info.state);
        // A complete row offers its reward first; once that is taken, the control button comes
        // back with the ok sprite.
        _rewardBtn.Active = isComplete && !info.isGetReward;
        _controlBtn.Node.Active = !_rewardBtn.Active;
        // A complete row takes no clicks yet still looks usable, while an incomplete one blocked
        // by another download loses both.
        _controlBtn.TakesClicks = isFree && !isComplete;
        _controlBtn.LooksUsable = isFree || isComplete;
    }

    public void OnControllerClick()
    {
        if (info.state == DownLoadState.TYPE_OK)
            return;
        // From TYPE_START a click leads to TYPE_STOP, which asks the callback to begin. The flip
        // must come first, because the callback reads the state.
        info.state = info.state == DownLoadState.TYPE_START ? DownLoadState.TYPE_STOP : DownLoadState.TYPE_START;
        Show(true);
        _processControlMessage?.Invoke(info);
    }

    public void OnRewardClick()
    {
        if (info.state == DownLoadState.TYPE_OK && !info.isGetReward)
            _processRewardMessage?.Invoke(info);
        else
            itemCell.OnShowTips();
    }
}
