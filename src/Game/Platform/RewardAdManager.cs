using Game.Net;

namespace Game.Platform;

/// <summary>
/// The videos that phones show for a reward. Nobody serves them to a desktop: every load fails at once, none is ever shown,
/// and so nobody is ever rewarded. Screens look at <see cref="HasAdvertisements"/> before they offer one.
/// </summary>
public sealed class RewardAdManager
{
    /// <summary>A load has failed, for the reason given.</summary>
    public event Action<string>? OnRewardAdFailed;

    // What follows a video that is shown never happens.
    public event Action OnRewardAdReward { add { } remove { } }
    public event Action OnRewardAdClosed { add { } remove { } }
    public event Action<string> OnRewardAdError { add { } remove { } }

    public static RewardAdManager Instance => Lifetime.Get<RewardAdManager>();

    /// <summary>Videos can be had at all. Without them a button for one is hidden or grey, and nothing is claimed for one.</summary>
    public static bool HasAdvertisements => false;

    /// <summary>
    /// Goes on with what is given for watching a video, if the player carries the blessing that spares him that. All others
    /// are told why they can't have it.
    /// </summary>
    /// <param name="otherwise">Called when nothing comes of it, also when the link is lost.</param>
    public static void GoOnWithBlessing(Action then, Action otherwise)
    {
        var isBlessed = false;
        ServiceRequestAction.requestServer(DrawService.getHasBuffSkip(), I18nMessagesManager.gettext("校验中"), reply =>
        {
            isBlessed = reply is BuffDto { buffId: not 0 };
            if (isBlessed)
                then();
            else
                Instance.PreloadRewardAd(static (_, reason) => TipManager.AddWhiteTip(reason));
        }, refused: TipManager.ShowError, ended: () =>
        {
            if (!isBlessed)
                otherwise();
        });
    }

    public bool IsRewardAdLoaded() => false;

    /// <param name="callback">Told whether a video is there, and why not; after the event.</param>
    public void PreloadRewardAd(Action<bool, string>? callback)
    {
        var reason = I18nMessagesManager.gettext("此版本没有广告");
        OnRewardAdFailed?.Invoke(reason);
        callback?.Invoke(false, reason);
    }

    /// <returns>False when there is no video to show.</returns>
    public bool ShowRewardAd() => false;
}
