/*
 * Tests the gate at which pets are called: what a call costs, when its result is shown, and what
 * happens when the cage is full, a battle breaks in or the server fails. OpenGate first gives the
 * player the largest cage, then opens the window and forgets the requests made so far. Watch lets
 * the arrival play to its end, because further taps do not count before that. Me is the server's
 * side of the player, while Cage, PacketModel and PlayerModel hold what the client knows.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetDrawTests : PetScreenTest
{
    const int Charm = 21064;

    PetDrawEx2Controller Window => Layer.GetBelow<PetDrawEx2Controller>()!;

    Player Me => Server.Player(Collector.Account);

    void OpenGate()
    {
        // The cage grows on the server, and the client learns of it through UpDate and the step
        // after it. Without that order the window would open with the old room.
        Server.Module<PetModule>().autoMaxPetCage(Me);
        Cage.UpDate();
        Step();
        ProxyPetDrawModule.Open();
        Step();
        _ = Asked;
    }

    /// <summary>Until the player has seen who came.</summary>
    void Watch() => Step(9 * GameLoop.FramesPerSecond);

    [Fact]
    public void Free_calls_go_first_then_charms_then_gold()
    {
        OpenGate();
        Assert.Equal("[549686]剩余免费次数:[-]3", Window.lv1Countlbl.Text);
        Tap("Lv2Button");
        Watch();
        // The other button has free calls of its own, so the count of this one is still 3.
        // Assert.Single also empties Asked, which leaves the count further down to the loop alone.
        Assert.Equal(("/petDraw/call 2", "[549686]剩余免费次数:[-]3"), (Assert.Single(Asked), Window.lv1Countlbl.Text));
        var charms = PacketModel.Instance.getPropNumByID(Charm);
        for (var i = 0; i < 3; i++)
        {
            Tap("Lv1Button");
            // Whoever comes is to be seen before the next one is called.
            Tap("Lv1Button");
            Watch();
        }
        // Six taps make three requests, as the second of each pair comes while somebody is
        // arriving. The cage had 15 pets; one call of the second kind and three of the first make
        // 19.
        Assert.Equal((3, 19), (Asked.Count(static request => request == "/petDraw/call 1"), Cage.GetPetsCount()));
        Assert.StartsWith("[549686]免费抽取:[-]00:59:", Window.lv1Countlbl.Text);
        Assert.False(PetDrawExUIInfoModel.Instance.showTipMark);
        Tap("Lv1Button");
        Watch();
        Assert.Equal(charms - 1, PacketModel.Instance.getPropNumByID(Charm));

        // One charm went for the last call, so charms - 1 takes exactly the rest and the next call
        // has to be paid in gold.
        Server.Module<BackpackModule>().Take(Me, Charm, charms - 1, Trace.Use);
        Step();
        Assert.Equal("凡灵符 [f23939]0[-]", Window.normalItemLabel.Text);
        var gold = PlayerModel.Instance.GetWealth().gold;
        Tap("Lv1Button");
        Assert.True(Reads("本次召唤需要消耗20元宝"));
        Assert.Equal(gold, PlayerModel.Instance.GetWealth().gold);
        Tap("WindowCheckBoxPrefab/Ok");
        Assert.Equal(gold - 20, PlayerModel.Instance.GetWealth().gold);
        // One yes is for one call, and a tick for one kind.
        Watch();
        Tap("Lv1Button");
        Assert.True(Reads("本次召唤需要消耗20元宝"));
        Tap("WindowCheckBoxPrefab/checkbox");
        Tap("WindowCheckBoxPrefab/Ok");
        Watch();
        // The tick was given for the price of 20, so the call for 540 still has to ask.
        Tap("SuperButton");
        Assert.True(Reads("本次召唤需要消耗540元宝"));
    }

    [Fact]
    public void Who_comes_while_a_battle_takes_the_gate_s_room_is_told_by_name()
    {
        OpenGate();
        // Before he has come, and while he is shown.
        foreach (var seconds in new[] { 0, 3 })
        {
            // The scripted answer fixes who comes, so that the name can be looked for after the
            // battle.
            Server.Script("/petDraw/call", Answers.Reply(static () => new PetCallResultDto { petItems = [new() { petId = 1002, petCount = 1 }], goodsItem = [] }));
            Tap("Lv1Button");
            // With 0 seconds the battle starts before the pet has come, with 3 while it is on
            // show. Both times the window goes, and the name has to be told afterwards.
            StepSeconds(seconds);
            BattleManager.Instance.ForcePlayBattle(new ChallengeGameVideo { id = "7" });
            Step();
            Assert.Null(Layer.GetBelow<PetDrawEx2Controller>());
            BattleManager.Instance.BattleDestroy(Outcome.Lost, null);
            BattleManager.Instance.HandleBattleFinish();
            StepSeconds(1);
            Assert.True(Reads($"获得 {DataCache.getDtoByCls<Pet>(1002)!.name}"), $"{seconds}");
            // Both rounds expect the same words, so time passes before the second, lest it read
            // the message of the first.
            StepSeconds(5);
            ProxyPetDrawModule.Open();
            Step();
        }
    }

    [Fact]
    public void Ten_come_one_after_the_other_and_need_room()
    {
        Server.Script("/petDraw/enter", Answers.Error("门还关着"));
        ProxyPetDrawModule.Open();
        Step();
        Assert.Equal("", Window.Lv1Costlbl.Text);
        // The window knows no prices because entering was refused. This tap does not call anybody;
        // it fetches the prices.
        Tap("SuperButton");
        Assert.Equal("20", Window.Lv1Costlbl.Text);
        var wealth = PlayerModel.Instance.GetWealth();
        (wealth.gold, var gold) = (539, wealth.gold);
        // With 539 gold the price of 540 is out of reach, so no room is offered to him either.
        Tap("SuperButton");
        Assert.False(Reads("建议您扩充5个空间"));
        // He could pay for the pets or for the room.
        wealth.gold = 541;
        Tap("SuperButton");
        Assert.Equal((true, false), (Reads("妖笼已满"), Reads("建议您扩充5个空间")));
        wealth.gold = gold;
        // There is room for sale, but not enough.
        var (cage, most) = (Me.Known<PetCageDto>()!, Cage.getMaxCapability());
        // Five more places are needed. A limit 4 above the present capacity is one too few, so the
        // offer comes in the second round alone.
        foreach (var (limit, isOffered) in new[] { (cage.capability + 4, false), (most, true) })
        {
            cage.maxCapability = limit;
            Cage.UpDate();
            Step();
            Tap("SuperButton");
            Assert.Equal(isOffered, Reads("建议您扩充5个空间"));
        }
        ProxyShopModule.CloseExpand();
        ProxyPetDrawModule.Close();
        OpenGate();
        Server.Script("/petDraw/call", Answers.Error("门还关着"));
        Tap("SuperButton");
        Tap("WindowCheckBoxPrefab/checkbox");
        Tap("WindowCheckBoxPrefab/Ok");
        Assert.True(Reads("门还关着"));
        (gold, var things) = (PlayerModel.Instance.GetWealth().gold, Things());
        // The tick was given before the refused call and still holds, so no question comes. Gold
        // and things were read after the refusal, and the differences belong to this call: 15 pets
        // become 25.
        Tap("SuperButton");
        Assert.Equal((25, false), (Cage.GetPetsCount(), Window.PetDrawPanel.Active));
        Assert.Equal((gold - 540, things + 2), (PlayerModel.Instance.GetWealth().gold, Things()));
        Assert.Contains(Cage.getPets().TakeLast(25), static pet => pet.variety == Pet.VarietyType_God && pet.grade == 1);
        // Whoever reads what it is before he sees it is not surprised.
        Assert.False(Reads("花费元宝") || Reads("获得物品"));
        Watch();
        Tap("closeGroup/Close");
        Assert.True(Window.PetDrawPanel.Active && Reads("花费元宝") && Reads("获得物品"));

        // A link that breaks leaves the gate usable.
        Server.Script("/petDraw/call", Answers.CutLink);
        // The second tap finds the gate after the broken link, and the window can still be closed.
        Tap("Lv1Button");
        Tap("Lv1Button");
        Assert.True(Reads("请求超时"));
        Tap("Frame/CloseButton");
        Assert.Null(Layer.GetBelow<PetDrawEx2Controller>());

        static int Things() => PacketModel.Instance.getData()!.Sum(static stack => stack.count);
    }
}
