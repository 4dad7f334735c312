namespace Game.Platform;

/// <summary>What a publisher's kit for videos does for the game. It may answer from any thread.</summary>
public interface IRewardVideos
{
    /// <param name="loaded">Takes null when there is a video, else the reason why there is none.</param>
    void Load(Action<string?> loaded);

    /// <summary>Shows the video that was loaded last.</summary>
    void Show(Action<RewardVideoNews> told);
}

public enum RewardVideoNews
{
    Shown,
    Clicked,

    /// <summary>The player has seen enough of it. That comes before he closes it.</summary>
    Rewarded,

    NotRewarded,

    /// <summary>It can't be played.</summary>
    Broken,

    Closed,
}

/// <summary>
/// Videos that the player watches for a reward. Without a publisher's kit there are none: every load fails at once. Screens look at
/// <see cref="HasAdvertisements"/> before they offer one.
/// </summary>
public sealed partial class RewardAdManager
{
    /// <summary>Grows with each video: what is told of those before counts for nothing.</summary>
    int _video;

    bool _isLoaded, _isShown;

    public event Action? OnRewardAdLoaded;

    /// <summary>A load has failed, for the reason given.</summary>
    public event Action<string>? OnRewardAdFailed;

    public event Action? OnRewardAdShown;
    public event Action? OnRewardAdClicked;
    public event Action? OnRewardAdReward;
    public event Action? OnRewardAdClosed;
    public event Action<string>? OnRewardAdError;

    public static RewardAdManager Instance => Lifetime.Get<RewardAdManager>();

    /// <summary>Videos can be had at all. Without them a button for one is hidden or grey, and nothing is claimed for one.</summary>
    public static bool HasAdvertisements => Instance.Videos is not null;

    /// <summary>The publisher's kit; a feature puts it here when the game starts.</summary>
    public IRewardVideos? Videos { get; set; }

    public bool IsRewardAdLoaded() => _isLoaded;

    /// <summary>Loads another video in place of the one that is there.</summary>
    /// <param name="callback">Told whether a video is there, and why not; after the event.</param>
    public void PreloadRewardAd(Action<bool, string>? callback)
    {
        DisposeRewardAd();
        Load(callback);
    }

    /// <returns>False when there is no video to show.</returns>
    public bool ShowRewardAd()
    {
        if (!_isLoaded || _isShown)
            return _isLoaded;
        _isShown = true;
        var video = _video;
        Videos!.Show(news => GameLoop.Current.Post(() =>
        {
            if (video == _video)
                Take(news);
        }));
        return true;
    }

    /// <summary>Forgets the video. Whoever watches it goes on without its reward.</summary>
    public void DisposeRewardAd()
    {
        _video++;
        _isLoaded = _isShown = false;
        GoOn("");
        _then = null;
    }

    void Load(Action<bool, string>? callback)
    {
        if (Videos is null)
        {
            Tell(I18nMessagesManager.gettext("此版本没有广告"));
            return;
        }
        var (video, isTold) = (_video, false);
        Videos.Load(fault => GameLoop.Current.Post(() =>
        {
            if (video != _video || isTold)
                return;
            isTold = true;
            if (fault is not null)
                Log.Warning("激励广告加载失败: " + fault);
            Tell(fault);
        }));

        void Tell(string? fault)
        {
            _isLoaded = fault is null;
            if (fault is null)
                OnRewardAdLoaded?.Invoke();
            else
                OnRewardAdFailed?.Invoke(fault);
            callback?.Invoke(_isLoaded, fault ?? "广告加载成功");
        }
    }

    void Take(RewardVideoNews news)
    {
        switch (news)
        {
            case RewardVideoNews.Shown:
                OnRewardAdShown?.Invoke();
                break;
            case RewardVideoNews.Clicked:
                OnRewardAdClicked?.Invoke();
                break;
            case RewardVideoNews.Rewarded:
                var then = _then;
                _then = null;
                then?.Invoke();
                OnRewardAdReward?.Invoke();
                break;
            case RewardVideoNews.Broken:
                GoOn("广告播放失败");
                OnRewardAdError?.Invoke(I18nMessagesManager.gettext("视频播放出错"));
                break;
            case RewardVideoNews.Closed:
                GoOn("请完整观看广告以领取奖励");
                DisposeRewardAd();
                OnRewardAdClosed?.Invoke();
                break;
        }
    }
}
