namespace Game.Platform;

/// <summary>What a publisher's kit for videos does for the game. It may answer from any thread, and what it throws counts as a failure.</summary>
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
        if (Videos is { } kit)
            Ask<string?>(kit.Load, Tell, "");
        else
            Tell(I18nMessagesManager.gettext("此版本没有广告"));

        void Tell(string? fault)
        {
            if (_isLoaded)
                return;
            _isLoaded = fault is null;
            if (fault is null)
            {
                OnRewardAdLoaded?.Invoke();
            }
            else
            {
                Log.Warning("激励广告加载失败: " + fault);
                OnRewardAdFailed?.Invoke(fault);
            }
            callback?.Invoke(_isLoaded, fault ?? "广告加载成功");
        }
    }

    /// <returns>False when there is no video to show.</returns>
    public bool ShowRewardAd()
    {
        if (_isLoaded && !_isShown)
        {
            _isShown = true;
            Ask<RewardVideoNews>(Videos!.Show, Take, RewardVideoNews.Broken);
        }
        return _isLoaded;
    }

    /// <summary>Forgets the video. Whoever watches it goes on without its reward.</summary>
    public void DisposeRewardAd()
    {
        _video++;
        _isLoaded = _isShown = false;
        GoOn("");
        _then = null;
    }

    /// <summary>The kit answers from any thread, and as often as it likes. What it says of a video counts until the next one.</summary>
    /// <param name="broken">Its answer when it breaks at the question.</param>
    void Ask<T>(Action<Action<T>> question, Action<T> take, T broken)
    {
        var video = _video;
        if (!Guard.Run(nameof(RewardAdManager), question, Answer))
            Answer(broken);

        void Answer(T news) => GameLoop.Current.Post(() =>
        {
            if (video == _video)
                take(news);
        });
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
