/*
 * Checks the table of buff icons on the main screen, and the questions and tips that come with
 * buffs. A test puts buffs into the player's record before Open, or pushes notices afterwards, and
 * then reads the icon labels or the lists of what was told and asked. Open has to come before
 * anything that looks below Hud, which is null until then. Times in the record and in the notices
 * are milliseconds, and StepSeconds moves the clock they run against.
 */
namespace Game.Tests.Features;

public class HudBuffTests : HudTest
{
    const string Buffs = "TopLeftAnchor/Buffs/Table/";

    /// <summary>
    /// Evaluated anew at each use, so the same property shows the table before and after a step.
    /// Hidden icons are skipped, which lets a buff that has ended count as gone.
    /// </summary>
    IEnumerable<string> Times => Hud.FindBelow("Table")!.GetAllBelow<TimedIcon>(withInactive: false).Select(static icon => icon.Label.Text);

    [Fact]
    public void Each_buff_has_one_icon_as_long_as_it_lasts()
    {
        Me.buffs = [new() { buffId = 5, remainTime = 90_000 }, new() { buffId = 6, remainTime = 45_900 }];
        Open();
        Assert.Equal(["1m", "45s"], Times);
        // A full five minutes already reads 4m, because a started minute is dropped as soon as a
        // moment has passed.
        Push(new PlayerBuffNotify { buffId = 5, remainTime = 300_000, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        Assert.Equal(["4m", "45s"], Times);
        // What else the record tells does not turn the clock back.
        StepSeconds(10);
        Push(new PlayerExpNotify { playerId = Me.id, grade = 30 });
        Assert.Equal(["4m", "35s"], Times);
        // Together with the ten seconds before, 46 have passed, just more than the 45.9 of buff 6.
        // Buff 5 still has about 254 and stays at 4m.
        StepSeconds(36);
        Assert.Equal(["4m"], Times);
        // Whether or not the server says so.
        Assert.Equal([5], Me.buffs.Select(static buff => buff.buffId));
        Push(new PlayerBuffNotify { buffId = 5, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        Assert.Empty(Times);
    }

    [Fact]
    public void A_buff_that_came_and_went_during_a_battle_can_come_again()
    {
        Open();
        Hud.Active = false;
        var buff = new PlayerBuffNotify { buffId = 5, remainTime = 50_500, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate };
        Push(buff);
        Push(new PlayerBuffNotify { buffId = 5, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        Push(buff);
        // The clock runs on while the screen is hidden: 50.5 less 10 seconds leaves 40.5, shown as
        // 40s.
        StepSeconds(10);
        Hud.Active = true;
        Assert.Equal(["40s"], Times);
        // He uses what he is still under again.
        Server.Push(new PlayerBuffNotify { buffId = 5, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        Push(buff);
        // The renewed buff starts from its full 50.5 seconds, so 45.5 are left here.
        StepSeconds(5);
        Assert.Equal(["45s"], Times);
    }

    /// <summary>
    /// Buff 1001 ends through a request of the escort's own, without an id, while 1009 goes through
    /// the general one, which carries the id.
    /// </summary>
    [Theory]
    [InlineData(1001, "/escort/abandonEscort")]
    [InlineData(1009, "/player/removeBuff 1009")]
    public void A_buff_can_be_ended(int id, string request)
    {
        Rows(new Buffer { id = id, icon = "", description = "Max speed for (T)" });
        Me.buffs = [new() { buffId = id, remainTime = 330_000 }];
        Open();
        Click(Buffs + "BuffItem(Clone)");
        // The (T) of the description gives way to the time left: 330,000 ms are five and a half
        // minutes, told as 5.
        Assert.Equal("Max speed for 5分钟\n是否确认取消该状态?", Told[^1]);
        Agree();
        Assert.Contains(request, Asked);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5000, false)]
    public void An_escort_that_took_too_long_is_told_of(int remainTime, bool isTold)
    {
        Me.buffs = [new() { buffId = 1001, remainTime = 330_000 }];
        Open();
        // The time left in the removal decides: with 0 the escort ran out and the player is told,
        // with 5000 it ended early and he is not.
        Push(new PlayerBuffNotify { buffId = 1001, remainTime = remainTime, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        Assert.Equal(isTold, Told.Contains("red: 押镖时间到，请重新押镖"));
        PlayerBuffControl.DoWhenEscortFinish();
        Assert.Contains("red: 您目前没有在押镖", Told);
        Assert.DoesNotContain("/escort/stopEscort", Asked);
    }

    [Fact]
    public void An_escort_without_end_is_shown_like_any_other()
    {
        Rows(new NpcGeneral { id = 1, npcFunctionId = [7] });
        Open();
        // Added to any later clock time this value would overflow, so the pattern checks that the
        // label still comes out as plain hours, minutes and seconds.
        Push(new PlayerBuffNotify { buffId = 1001, remainTime = long.MaxValue, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        Assert.Matches(@"^\d\d:\d\d:\d\d$", SceneObject.FindAny<EscortContainer>()!.remainTimeLbl.Text);
    }

    [Fact]
    public void The_question_goes_with_its_buff()
    {
        Me.buffs = [new() { buffId = 7, remainTime = 330_000 }];
        Open();
        Click(Buffs + "BuffItem(Clone)");
        Assert.NotEmpty(Layer.GetAllBelow<WindowView>(withInactive: false));
        Push(new PlayerBuffNotify { buffId = 7, opType = PlayerBuffNotify.PlayerBuffOpType_Remove });
        StepSeconds(1);
        Assert.Empty(Layer.GetAllBelow<WindowView>(withInactive: false));
    }

    [Fact]
    public void A_gift_of_stamina_waits_until_there_is_room_for_it()
    {
        Open();
        Push(new PlayerGoodsDto { id = "g1", goodsId = 1, remainTime = 120_000 });
        Assert.Equal(["1m"], Times);
        // Stamina equals the maximum of 120 that HudTest sets, so the gift is refused. One point
        // less is room enough.
        Me.wealth!.point = 120;
        Click(Buffs + "PointBuffItem(Clone)");
        Assert.Contains("您的体力已满，不能领取", Told);
        Me.wealth.point = 119;
        Answer("/goods/receive", new SuccessResponse());
        Click(Buffs + "PointBuffItem(Clone)");
        Assert.Contains("/goods/receive g1", Asked);
        Assert.Empty(Times);
    }
}
