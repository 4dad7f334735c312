using Game.App;
using Game.Tests.Model;

namespace Game.Tests.Features;

public class RewardVideoTests : ModelTest
{
    readonly StandInVideos _kit = new();
    readonly List<string> _ends = [];

    public RewardVideoTests() => Videos.Videos = _kit;

    static RewardAdManager Videos => RewardAdManager.Instance;

    [Fact]
    public void What_the_kit_tells_is_heard_until_the_video_is_closed()
    {
        Videos.OnRewardAdLoaded += () => _ends.Add("loaded");
        Videos.OnRewardAdFailed += _ends.Add;
        Videos.OnRewardAdReward += () => _ends.Add("reward");
        Videos.OnRewardAdClosed += () => _ends.Add("closed " + Videos.IsRewardAdLoaded());
        // Nothing has been loaded yet, so there is nothing to show.
        Assert.False(Videos.ShowRewardAd());
        Videos.PreloadRewardAd((isLoaded, _) => _ends.Add(isLoaded.ToString()));
        Tell("Loaded");
        // The second call also returns true but must not start the video again: the kit has seen
        // one show.
        Assert.True(Videos.ShowRewardAd() && Videos.ShowRewardAd());
        Assert.Single(_kit.Shows);
        // NotRewarded raises none of these events, and the Rewarded after Closed is no longer
        // heard. By the time the closing is told, the video already counts as used.
        Tell("Shown NotRewarded Rewarded Closed Rewarded");
        Assert.Equal(["loaded", "True", "reward", "closed False"], _ends);
        Assert.False(Videos.ShowRewardAd());
        _ends.Clear();
        // Without a callback the failure is still told through the event.
        Videos.PreloadRewardAd(null);
        Tell("Failed");
        Assert.Equal(["no network"], _ends);
    }

    /// <summary>
    /// After a long silence the player reads of a failure, yet a reward that comes before the
    /// closing is still given, once. After Closed or Logout it is lost. Doubled news must change
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData("Loaded Shown Rewarded Closed", "reward")]
    [InlineData("Loaded Loaded Shown Shown Rewarded Rewarded Closed Closed", "reward")]
    [InlineData("Loaded NotRewarded Closed Closed", "请完整观看广告以领取奖励")]
    [InlineData("Loaded Broken Broken Closed", "广告播放失败")]
    [InlineData("Failed Failed", "广告加载失败，请稍后重试")]
    [InlineData("Silence Loaded", "广告加载失败，请稍后重试")]
    [InlineData("Loaded Silence Rewarded Rewarded Closed", "广告播放失败, reward")]
    [InlineData("Loaded Silence Closed Rewarded", "广告播放失败")]
    [InlineData("Loaded Silence Logout Rewarded", "广告播放失败")]
    [InlineData("Loaded Rewarded Silence", "reward")]
    public void A_player_gets_his_reward_or_reads_why_not(string news, string end)
    {
        Watch("reward");
        Assert.True(RequestLoadingTip.Current.IsShown);
        Tell(news);
        Assert.Equal(end, string.Join(", ", _ends));
        // However it ends, the waiting tip and the playing flag must both be gone, or the player
        // would stay blocked.
        Assert.False(RequestLoadingTip.Current.IsShown || XSocketMsgSyn.isPlayAd);
    }

    [Theory]
    [InlineData(false, "广告播放失败")]
    [InlineData(true, "广告加载失败，请稍后重试")]
    public void A_kit_that_breaks_keeps_nobody_waiting(bool breaksAtOnce, string end)
    {
        // Broken from the start, the kit fails at loading; broken only after Watch, it fails when
        // the loaded video is to be shown. Either way one error is logged.
        _kit.IsBroken = breaksAtOnce;
        Watch("reward");
        _kit.IsBroken = true;
        if (!breaksAtOnce)
            Tell("Loaded");
        Step(5);
        Assert.Equal([end], _ends);
        Assert.False(RequestLoadingTip.Current.IsShown || XSocketMsgSyn.isPlayAd);
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void A_video_that_never_ended_gives_nothing_once_the_next_one_begins()
    {
        Watch("first");
        Tell("Loaded");
        Assert.True(XSocketMsgSyn.isPlayAd);
        Tell("Silence");
        _ends.Clear();
        Watch("second");
        Tell("Loaded");
        // Tell reaches only the newest show, so the first video's late reward is sent through its
        // own callback. It must not pay out "first".
        _kit.Shows[0](RewardVideoNews.Rewarded);
        Tell("Rewarded Closed");
        Assert.Equal(["second"], _ends);
    }

    [Fact]
    public void A_video_that_came_late_is_there_for_the_next_time()
    {
        Watch("first");
        Tell("Silence Loaded");
        _ends.Clear();
        Watch("second");
        // No Loaded is told for the second watch: the late video was kept and is shown at once, so
        // the kit counts one load.
        Tell("Rewarded Closed");
        Assert.Equal((1, "second"), (_kit.Loads.Count, Assert.Single(_ends)));
    }

    /// <summary>
    /// A failure is recorded as the last message told to the player.
    /// </summary>
    void Watch(string reward) => Videos.Watch(() => _ends.Add(reward), () => _ends.Add(Told[^1]));

    /// <param name="news">What happens, one after the other.</param>
    void Tell(string news)
    {
        foreach (var one in news.Split(' '))
        {
            // The load callback takes null for success and a reason for failure. Silence lets 100
            // seconds pass, enough for the manager to give up waiting.
            if (one is "Loaded" or "Failed")
                _kit.Loads[^1](one == "Loaded" ? null : "no network");
            else if (one == "Silence")
                StepSeconds(100);
            else if (one == "Logout")
                new ShellFeature().PlayerLeaves();
            else
                _kit.Shows[^1](Enum.Parse<RewardVideoNews>(one));
            Step();
        }
    }
}
