using Game.Net;

namespace Game.Platform;

/// <content>How a player comes to his reward.</content>
public sealed partial class RewardAdManager
{
    /// <summary>How long a video may take to come, and to end, before the player goes on without it.</summary>
    static readonly TimeSpan LoadLimit = TimeSpan.FromSeconds(15), PlayLimit = TimeSpan.FromSeconds(90);

    const string NotLoaded = "广告加载失败，请稍后重试";

    /// <summary>Gives the player what he watches the video for, once.</summary>
    Action? _then;

    /// <summary>Set while he waits.</summary>
    Action? _otherwise;

    ITimer? _limit;
    long _wait;

    /// <summary>
    /// Goes on with what is given for watching a video. Who carries the blessing that spares him that gets it at once, all others
    /// watch one, or are told why they can't.
    /// </summary>
    /// <param name="then">Hears whether he has watched one: the server wants to know.</param>
    /// <param name="otherwise">Called when nothing comes of it, also when the link is lost.</param>
    public static void GoOnWithBlessing(Action<bool> then, Action otherwise)
    {
        var isAnswered = false;
        ServiceRequestAction.requestServer(DrawService.getHasBuffSkip(), I18nMessagesManager.gettext("校验中"), reply =>
        {
            isAnswered = true;
            if (reply is BuffDto { buffId: not 0 })
                then(false);
            else
                Instance.Watch(() => then(true), otherwise);
        }, refused: TipManager.ShowError, ended: () =>
        {
            if (!isAnswered)
                otherwise();
        });
    }

    /// <summary>
    /// Shows the player a video, and he can click nothing else meanwhile. A silent one doesn't keep him for ever; its reward still
    /// counts until it is closed, the next one begins or he logs out.
    /// </summary>
    /// <param name="then">He has earned what he watches it for.</param>
    /// <param name="otherwise">He goes on without, and has read why.</param>
    public void Watch(Action then, Action otherwise)
    {
        if (Videos is null)
        {
            PreloadRewardAd(static (_, reason) => TipManager.AddWhiteTip(reason));
            otherwise();
            return;
        }
        if (_isLoaded && !_isShown)
        {
            (_then, _otherwise) = (then, otherwise);
            Play();
            return;
        }
        PreloadRewardAd((isLoaded, _) =>
        {
            // He may have gone on meanwhile; then it is there for the next time.
            if (!isLoaded)
                GoOn(NotLoaded);
            else if (_otherwise is not null)
                Play();
        });
        (_then, _otherwise) = (then, otherwise);
        TipManager.AddWhiteTip(I18nMessagesManager.gettext("广告加载中..."));
        Wait(LoadLimit, NotLoaded);
    }

    void Play()
    {
        Wait(PlayLimit, "广告播放失败");
        XSocketMsgSyn.isPlayAd = true;
        ShowRewardAd();
    }

    /// <param name="fault">What he reads who has waited in vain.</param>
    void Wait(TimeSpan limit, string fault)
    {
        EndWait();
        _wait = RequestLoadingTokenManager.Show(nameof(RewardAdManager));
        _limit = GameLoop.Current.Clock.CreateTimer(_ => GoOn(fault), null, limit, Timeout.InfiniteTimeSpan);
    }

    void EndWait()
    {
        _limit?.Dispose();
        RequestLoadingTokenManager.Stop(_wait);
    }

    /// <summary>Nobody waits for the video any more.</summary>
    /// <param name="reason">Why there is no reward, if there is none.</param>
    void GoOn(string reason)
    {
        if (_otherwise is not { } otherwise)
            return;
        _otherwise = null;
        EndWait();
        XSocketMsgSyn.isPlayAd = false;
        if (_then is null)
            return;
        if (reason != "")
            TipManager.AddWhiteTip(I18nMessagesManager.gettext(reason));
        otherwise();
    }
}
