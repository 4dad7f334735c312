/*
 * Checks that a rewarded video leads to its request only after it has been watched. Each entry of
 * Deeds pairs the expected request with the taps that lead to the video, and one test runs them
 * all. It puts its own video kit in place before the deed, then answers the load and reports the
 * showing by hand, so every deed must end with a load waiting in the kit.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class VideoScreenTests : PetScreenTest
{
    const int RandomShop = 1003;

    public static TheoryData<string, Action<VideoScreenTests>> Deeds => new()
    {
        { $"/randomShop/refreshAd {RandomShop}", static test => test.RefreshShop() },
        { "/checkIn/dailyShareReward", static test => test.Sign("ShareBtn") },
        { "/checkIn/fillAd", static test => test.Sign("/ReSign") },
        { "/draw/receiveAd 7", static test => test.DrawAgain() },
        { "/pet/call 1001", static test => test.SummonAgain() },
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Who_has_watched_a_video_gets_what_it_is_for(string request, Action<VideoScreenTests> deed)
    {
        var kit = new StandInVideos();
        RewardAdManager.Instance.Videos = kit;
        Server.Script("/draw/getHasBuffSkip", Answers.Reply(static () => new BuffDto()));
        deed(this);
        // Opening the screens may have sent requests of its own; they are dropped here so that the
        // next check sees only what the loaded video causes.
        _ = Asked;
        kit.Loads[0](null);
        Step();
        Assert.Empty(Asked);
        kit.Shows[0](RewardVideoNews.Rewarded);
        kit.Shows[0](RewardVideoNews.Closed);
        Step(30);
        // Only the first request is compared; others may follow it.
        Assert.Equal(request, Asked[0]);
        Assert.False(RequestLoadingTip.Current.IsShown);
    }

    void RefreshShop()
    {
        ProxyShopModule.Open(RandomShop, LayerManager.Layer_Module);
        Step();
        Tap("randomShopGroup/Refresh");
        // The question comes only while valuable goods are left in the shop, so it is confirmed
        // only if it is there.
        if (Reads("商店中有贵重物品尚未购买"))
            Confirm();
    }

    /// <summary>On the first of a month there is nothing to make up for.</summary>
    void Sign(string button)
    {
        // On the twentieth there are earlier days left to sign for, which the row for
        // /checkIn/fillAd needs.
        SystemTimeManager.UpdateTime(new DateTimeOffset(2030, 5, 20, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds());
        ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_sign);
        Step();
        Tap(button);
    }

    void DrawAgain()
    {
        ProxyMainPremiusView.Open(Server.Module<DrawModule>().Offer(Server.Player(Collector.Account), "7", DrawAction.DrawType_BOSS, 3), static () => { }, "7");
        Step();
        Tap("beginBtn");
        Step(90);
        Tap("Cards/1");
        Step(20);
        // The first card is turned without a video; it is the second one that asks for it.
        Tap("Cards/2");
    }

    void SummonAgain()
    {
        IllustrationManager.Instance.SetUp();
        Step();
        ProxyPetHandbookModule.Open();
        Step();
        // The first tap and its confirmation only bring up the offer to watch; the second tap on
        // the same button starts the video.
        Tap("GetPetButton");
        Tap("WindowCheckBoxPrefab/Ok");
        Assert.True(Reads("看广告可立即召唤"));
        Tap("GetPetButton");
    }
}
