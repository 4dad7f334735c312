/*
 * Covers small shared helpers: the guard on player models at start-up, counted holds, named lists,
 * and calling subscribers one by one. Each test stands alone and uses only what it makes or the
 * singleton it names.
 */
namespace Game.Tests.Core;

public class LifetimeTests : GameTest
{
    [Fact]
    public void Nobody_subscribes_to_a_players_model_before_there_is_a_player()
    {
        // The same Instance that throws inside BeforePlayers works right after it, so the ban
        // lasts only as long as the call.
        Assert.Throws<InvalidOperationException>(static () => Lifetime.BeforePlayers(static () => PacketModel.Instance.GetBackpackDto()));
        Assert.NotNull(PacketModel.Instance);
    }

    [Fact]
    public void A_hold_lasts_until_the_last_has_let_go()
    {
        var (pause, told) = (new Holds(), new List<bool>());
        pause.Changed += told.Add;
        var (battle, story) = (pause.Take("battle"), pause.Take("story"));
        Assert.Equal("battle, story", pause.ToString());
        battle.Dispose();
        // Letting go twice counts once; otherwise this would end the story's hold too. Changed
        // tells only the first take and the last release.
        battle.Dispose();
        Assert.True(pause.IsHeld);
        story.Dispose();
        Assert.False(pause.IsHeld);
        Assert.Equal([true, false], told);
    }

    [Fact]
    public void Lists_wait_under_their_names()
    {
        var store = TmpDataManager.Instance;
        Assert.Equal((null, true, false), (store.GetDataFromType("pets"), store.IsContainerEmpty(), store.AddData("pets", null)));
        // A second list under the same name replaces the first.
        Assert.True(store.AddData("pets", [1]) && store.AddData("pets", [2, 3]));
        Assert.Equal([2, 3], store.GetDataFromType("pets")!);
        store.Clear();
        Assert.True(store.IsContainerEmpty());
    }

    [Fact]
    public void A_failing_subscriber_keeps_no_other_from_hearing()
    {
        var heard = 0;
        // Invoking the joined delegate directly would stop at the first exception.
        Guard.Run("news", (Action)(static () => throw new InvalidOperationException("torn")) + (() => heard++));
        Assert.Equal(1, heard);
        Assert.Single(TakeErrors());
    }
}
