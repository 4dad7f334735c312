/*
 * Checks the offers and rewards that the player and goods models fetch from the server and then
 * follow by the clock. A test sets the answer to a request, starts the request and steps the loop
 * to let the answer in; further steps run the countdowns, some of which ask again by themselves.
 * An answer therefore has to be in place before the step in which it is wanted. The last test
 * makes sure that such countdowns end with the player they belong to.
 */
namespace Game.Tests.Model;

public class WelfareTests : ModelTest
{
    const long Day = 24 * 60 * 60 * 1000;

    static PlayerModel Model => PlayerModel.Instance;

    [Fact]
    public void A_newcomer_is_told_each_second_that_something_waits()
    {
        var heard = 0;
        Model.OnNewGuy += () => heard++;
        // The points can be taken after 2 seconds. The gold would be ready after 1, but its 4
        // times are beyond the limit of 3, so it does not count as waiting.
        Answer("/newGuy/myNewGuyBenefit", new NewGuyBenefitDto { remainTime = 4, pointCd = 2, remainPointTimes = 1, goldCd = 1, goldTimes = 4, maxGoldTimes = 3 });
        Model.upDateNewGuy();
        Step();
        Assert.Equal(1, heard);
        StepSeconds(1.1);
        Assert.Equal(1, heard);
        StepSeconds(1);
        Assert.Equal((2, 2), (heard, Model.getNewGuyBenefitDto()!.remainTime));
        StepSeconds(10);
        // One event came with the answer and one at each of seconds 2, 3 and 4. At 0 the countdown
        // stops, so the remaining seconds add none.
        Assert.Equal((4, 0), (heard, Model.getNewGuyBenefitDto()!.remainTime));
    }

    [Fact]
    public void Activities_set_the_marks_of_the_menu()
    {
        // One reward is made for each state given; without states the activity has none.
        ActivityDto Activity(int logic, params int[] states) =>
            new() { logicId = logic, rewardItemDto = [.. states.Select(state => new ActivityRewardItemDto { receiveState = state })] };
        Answer("/activity/enter", new ActivityListDto { activities = [Activity(1, 2, 1), Activity(2, 0, 1), Activity(3)] });
        Model.upDateActivity();
        Step();
        Assert.Equal((true, true, true), (Model.IsFistPayActivety(), Model.HasActivety(), Model.HasActivetyReward()));
        // No reward is in state 1 any longer, so the mark for rewards goes out. Activity 1 has
        // nothing but 2 and stops counting as first payment, while activity 2 keeps the menu
        // entry.
        Answer("/activity/enter", new ActivityListDto { activities = [Activity(1, 2, 2), Activity(2, 2, 0)] });
        Model.upDateActivity();
        Step();
        Assert.Equal((false, true, false), (Model.IsFistPayActivety(), Model.HasActivety(), Model.HasActivetyReward()));
    }

    [Fact]
    public void The_bowl_is_on_sale_for_three_days_and_then_asked_for_again()
    {
        Answer("/cornucopia/meCornucopia", new PlayerCornucopiaDto { createPLayerTimes = 3 * Day - 2000, bodyDto = [] });
        Model.UpdateCornucopia();
        Step();
        // Without a bowl that has rewards the level is 100.
        Assert.Equal((false, false, 100), (Model.IsCornucopiaOverdue, Model.isBuyCornucopia(), Model.CornucopiaRebateLevel));
        PlayerCornucopiaBodyDto Bowl(int id, params List<int> rewards) => new() { id = id, rewards = rewards, finishs = [] };
        // This answers the request that the model sends itself when the last 2 seconds are over;
        // no call here asks for it.
        Answer("/cornucopia/meCornucopia", new PlayerCornucopiaDto { createPLayerTimes = 3 * Day, bodyDto = [Bowl(2), Bowl(5, 1), Bowl(4, 1)] });
        StepSeconds(3);
        // Bowl 2 has no rewards and is passed over; of 5 and 4 the lower id is the level.
        Assert.Equal((true, true, true, 4), (Model.IsCornucopiaOverdue, Model.isBuyCornucopia(), Model.HasRebateItem(), Model.CornucopiaRebateLevel));
    }

    [Fact]
    public void The_fairyland_closes_with_its_time_or_with_an_error()
    {
        var answers = 0;
        Answer("/fairyland/enter", new FairylandDto { id = 3, remainTimes = 1000 });
        Model.UpdateDongtianFd(() => answers++);
        Step();
        Assert.Equal((3, 1000L, 1), (Model.DongTianFuDid, Model.remainTime, answers));
        // When the 1000 ms have run out the model asks again. The error closes the fairyland and
        // shows the player no message.
        Answer("/fairyland/enter", new ErrorResponse { message = "未开放" });
        StepSeconds(2);
        Assert.Equal(0, Model.DongTianFuDid);
        Assert.Empty(Told);
    }

    [Fact]
    public void One_gift_of_each_kind_waits_at_a_time()
    {
        var goods = PlayerGoodsModel.Instance;
        var heard = new List<int>();
        goods.OnAddGoods += heard.Add;
        // Removals are noted as negative ids, which keeps both events in one list and their order
        // visible.
        goods.OnRemoveGoods += goodsId => heard.Add(-goodsId);
        Answer("/goods/enter", new DataList { items = [new PlayerGoodsDto { id = "a", goodsId = 1 }] });
        goods.GetList();
        Step();
        Push(new PlayerGoodsDto { id = "b", goodsId = 1 });
        Push(new PlayerGoodsDto { id = "c", goodsId = 2 });
        Push(new PlayerGoodsExpiredNotify { ids = ["b", "a"] });
        // The second gift of kind 1 raises no event, and the kind is reported gone once, although
        // two ids expire.
        Assert.Equal([1, 2, -1], heard);
        Assert.Null(goods.GetPlayerGoodsDto(1));
        Assert.Equal("c", goods.GetPlayerGoodsDto(2)!.id);
    }

    [Fact]
    public void Nothing_of_a_player_is_left_for_the_next_one()
    {
        Model.setNewGuyBenefitDto(new NewGuyBenefitDto { remainTime = 100 });
        Model.SetCornucopiaDto(new PlayerCornucopiaDto { bodyDto = [] });
        // Kept because Model gives the new instance after Forget.
        var old = Model;
        PlayerModel.Forget();
        Assert.Null(Model.dto);
        Assert.False(CoolDownManager.Instance.IsCoolDownExist("CorRemainTimer"));
        StepSeconds(2);
        // Still 100, so the countdown no longer touches the former player's data.
        Assert.Equal(100, old.getNewGuyBenefitDto()!.remainTime);
    }
}
