/*
 * Plays the drawing of prizes after a battle and checks which requests go out and that the end is
 * reported once. The view is opened with a set of prizes and a callback that counts in _ends; then
 * cards are tapped and the texts and requests compared. Reading Asked also empties it, so each
 * check covers what was asked since the one before.
 */
using Game.Tests.Features;
using PracticeServer.Modules;

namespace Game.Tests.Battle;

public class PrizeDrawTests : PetScreenTest
{
    int _ends;

    [Fact]
    public void The_first_prize_is_free_and_two_more_take_the_blessing()
    {
        Open();
        Tap("refreshBtn");
        // The second tap must bring no second request.
        Tap("refreshBtn");
        Assert.Equal(["/draw/refresh 7"], Asked);
        Tap("Cards/1");
        Assert.True(Reads("需先点击开始抽奖"));
        Tap("beginBtn");
        // Too early: the cards can't be drawn until the 90 steps below have passed.
        Tap("Cards/1");
        Assert.Empty(Asked);
        Step(90);
        // Whoever clicks around still draws one by one.
        Loop.Click(Card(1));
        Loop.Click(Card(2));
        Step(20);
        Assert.Equal(["/draw/receiveAd 7"], Asked);
        foreach (var card in (int[])[2, 3])
        {
            Tap("Cards/" + card);
            Step(20);
            Assert.Equal(["/draw/getHasBuffSkip", "/draw/receiveBuff 7"], Asked);
        }
        Assert.True(Reads("本次全部完成") || Reads("奖励已达上限，请退出"));
        Tap("Cards/4");
        Assert.True(Reads("已经锁定"));
        Tap("PremiumsView/Close");
        Step();
        Assert.Equal(1, _ends);
        Assert.Empty(Asked);
    }

    [Fact]
    public void Leaving_early_still_claims_the_free_prize()
    {
        FillBag();
        Open();
        // Nobody taps anything: once the time is up, the view claims the free prize and closes by
        // itself.
        Step(30 * 121);
        Assert.Equal(["/draw/receiveAd 7"], Asked);
        Assert.Equal((1, false), (_ends, ProxyMainPremiusView.IsInPremiumState));
    }

    /// <summary>Money takes no slot, and there are gourds in the bag already.</summary>
    [Theory]
    [InlineData(QVVirtualItem.VirtualItemEnum_SLIVER, 20029, true)]
    [InlineData(QVVirtualItem.VirtualItemEnum_SLIVER, 22022, false)]
    public void With_a_full_bag_he_draws_what_fits(int prize, int other, bool fits)
    {
        FillBag();
        ProxyMainPremiusView.Open(new DrawAction { items = [new() { itemId = prize, itemCount = 300 }, new() { itemId = other, itemCount = 1 }] }, () => _ends++, "7");
        Step();
        Tap("beginBtn");
        Step(90);
        // Throws away what was asked so far, so that the check below sees the tap on the card
        // alone.
        _ = Asked;
        Tap("Cards/1");
        Assert.Equal((fits, !fits), (Asked.Contains("/draw/receiveAd 7"), Reads("背包已满")));
    }

    [Fact]
    public void Without_anything_to_draw_the_battle_ends_at_once()
    {
        ProxyMainPremiusView.Open(null, () => _ends++, "7");
        Assert.Equal(1, _ends);
    }

    void Open()
    {
        var prizes = Server.Module<DrawModule>().Offer(Server.Player(Collector.Account), "7", DrawAction.DrawType_BOSS, 3);
        ProxyMainPremiusView.Open(prizes, () => _ends++, "7");
        Step();
    }

    void FillBag()
    {
        // Sets the capacity to the number of items he already has, which leaves no free slot.
        Server.Push(new BackpackCapabillityNotify { newCapability = PacketModel.Instance.getItemCount() });
        Step();
    }

    /// <summary>
    /// Cards are found by the name of their node; Single throws if there isn't exactly one with
    /// that number.
    /// </summary>
    SceneObject Card(int number) => Layer.GetAllBelow<PremiusItem>().Single(card => card.Node.Name == number.ToString()).Node;
}
