/*
 * Follows a new pet from its reveal card or catch window to the callback that ends it. Each
 * opening call takes a callback, and the tests count these calls or list them in order to see when
 * a window is done and that it reports only once. Time passes only by stepped frames, so the step
 * counts decide whether a click comes too early, a card closes or a countdown runs out. Answers to
 * the catch window are judged by the requests that reach the practice server.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class PetRevealTests : PetScreenTest
{
    const int God = 1010;

    /// <summary>
    /// Counts finished windows. xUnit makes a new instance for each test, so it starts at 0.
    /// </summary>
    int _ends;

    [Fact]
    public void A_new_pet_goes_by_itself_once_it_has_been_seen()
    {
        FloatingTips.Setup();
        // The tip is added before the card opens, so that the end of the test can find it still
        // there.
        TipManager.AddGreenTip("妖灵经验");
        ProxyPetGetModule.OpenLiangYiMen(DataCache.getDtoByCls<Pet>(1010)!, () => _ends++);
        Step(100);
        Layer.GetBelow<PetGetController>()!.OnBGClick();
        Assert.Equal(0, _ends);
        Step(60);
        Assert.True(Reads("获得神灵") && Reads("境界") && Reads("弦月照影鹿"));
        // No click comes during these frames, so the callback must come from the card itself.
        while (_ends == 0)
            Step(1);
        Assert.Empty(Layer.GetAllBelow<PetGetController>());
        // Who was about to click it away clicks nothing else.
        Loop.Input.Queue(new InputEvent(InputKind.Press, new(640, 360)));
        Step(1);
        Assert.Null(InterfaceInput.Current.Pressed);
        // What he got with it stood behind the card.
        Assert.Contains(SceneObject.FindAll<Label>(), static label => label.Text.Contains("妖灵经验", StringComparison.Ordinal));
    }

    [Fact]
    public void Two_new_pets_are_shown_one_after_the_other()
    {
        var seen = new List<int>();
        // All three are asked for at once. The second and the catch window have to wait until the
        // one before has ended.
        foreach (var pet in (int[])[1002, God])
            ProxyPetGetModule.OpenAndStart(DataCache.getDtoByCls<Pet>(pet)!, () => seen.Add(pet));
        ProxyPetGetModule.OpenPetCatch("7", DataCache.getDtoByCls<Pet>(1003)!, () => seen.Add(1003));
        // Clicks that were to hurry it don't close what can be read only now.
        for (var i = 0; i < 60 && !Reads("荷盖蛙"); i++)
            Step(1);
        Tap("PetGetPrefab/Background");
        Assert.Empty(seen);
        // The same tap was ignored a moment ago; after these frames the text has stood long enough
        // and the tap closes the card.
        Step(20);
        Tap("PetGetPrefab/Background");
        Assert.Equal([1002], seen);
        Step(60);
        Assert.True(Reads("弦月照影鹿"));
        // A battle begins.
        ProxyPetGetModule.Close();
        // Far longer than the waiting cards would need. Closing drops them without their
        // callbacks, so neither the second pet nor the catch is ever reported.
        StepSeconds(20);
        Assert.Equal([1002], seen);
        Assert.Empty(Layer.GetAllBelow<PetReveal>());
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "/pet/surrender 7 1002")]
    public void The_window_answers_for_a_silent_player(bool takes, string request)
    {
        PlayerModel.Instance.getPlayerConfigDto()!.surrenderMonster = takes;
        Server.Script("/pet/surrender", Answers.Error("妖笼已满"));
        Catch();
        // One second more than the countdown. The switch then decides: off sends nothing, on sends
        // the request. The window ends once even though the server answers with an error.
        Step((Server.Tables.Setting(QVStaticConfigs.FALL_PET_SURRENDER_PER_TIME) + 1) * GameLoop.FramesPerSecond);
        Assert.Equal(request, string.Join(' ', Asked));
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void No_god_goes_because_of_a_hasty_click_or_a_look_aside()
    {
        PlayerModel.Instance.getPlayerConfigDto()!.surrenderMonster = false;
        Server.Script("/pet/surrender", Answers.Error("妖笼已满"));
        Catch(God);
        // Declining this pet only opens a question, so nothing has ended until that is confirmed.
        Tap("PetCatchGroup/Cancel");
        Assert.Equal(0, _ends);
        Confirm();
        Assert.Equal((1, ""), (_ends, string.Join(' ', Asked)));

        Catch(God);
        // Silence takes this pet although the switch is off, unlike the ordinary pet above.
        // `Asked` was emptied when it was read, so only the second window's request is left.
        Step((Server.Tables.Setting(QVStaticConfigs.FALL_PET_SURRENDER_PER_TIME) + 1) * GameLoop.FramesPerSecond);
        Assert.Equal((2, $"/pet/surrender 7 {God}"), (_ends, string.Join(' ', Asked)));
    }

    /// <summary>A yes would lose the pet. What rest brings meanwhile counts.</summary>
    [Fact]
    public void Who_lacks_the_pact_power_is_told_before_he_says_yes()
    {
        PlayerModel.Instance.getPlayerConfigDto()!.surrenderMonster = true;
        var price = DataCache.getDtoByCls<Pet>(God)!.pact;
        // One short of the price, the nearest amount that must still be refused.
        Own(price - 1);
        Catch(God);
        Assert.True(Reads("契印力不足") && Reads("秒后自动选择放弃"));
        Tap("PetCatchGroup/Catch");
        Assert.Equal((0, ""), (_ends, string.Join(' ', Asked)));
        // No frame is stepped before the next check: the open window has to change its text within
        // this call.
        Own(price);
        Assert.DoesNotContain("契印力不足", Layer.GetBelow<PetCatchController>()!.CatchTipLabel.Text);
        Own(price - 1);
        // The switch says yes, but without the power the countdown ends in giving up, and no
        // request goes out.
        Step((Server.Tables.Setting(QVStaticConfigs.FALL_PET_SURRENDER_PER_TIME) + 1) * GameLoop.FramesPerSecond);
        Assert.Equal((1, ""), (_ends, string.Join(' ', Asked)));

        void Own(int pact)
        {
            // Works on a copy, so the new amount reaches the model only through its update and not
            // by a change to the object it holds.
            var wealth = Records.Copy(PlayerModel.Instance.GetWealth());
            wealth.pact = pact;
            PlayerModel.Instance.UpDateWealth(wealth);
        }
    }

    [Fact]
    public void A_changed_switch_is_kept_after_the_answer()
    {
        Server.Script("/pet/surrender", Answers.Error("妖笼已满"));
        Catch();
        Tap("CatchCheckbox");
        Tap("PetCatchGroup/Catch");
        Step();
        // The order matters: the catch goes first and the switch second, and the switch is saved
        // even though the catch was refused.
        Assert.Equal(["/pet/surrender 7 1002", "/playerConfig/surrenderMonster True"], Asked);
        Assert.True(Server.Player(PracticeServer.Modules.Collector.Account).Record.configDto!.surrenderMonster);
    }

    [Fact]
    public void Ten_draws_are_shown_one_by_one_with_the_goods_first()
    {
        var panel = Layer.AddChild(ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/PetGet/SupperDrawPanel")!).Get<SupperDrawEffectController>()!;
        panel.Play([DataCache.getDtoByCls<Pet>(1002)!, DataCache.getDtoByCls<Pet>(1003)!], [DataCache.getDtoByCls<GeneralItem>(24109)!], () => _ends++);
        // At 50 frames only the goods can be read and there is no way to close yet. Both pets and
        // the closing group must be there 30 frames later.
        Step(50);
        Assert.True(Reads("玫瑰") && !Reads("荷盖蛙") && !panel.closeGroup.Active);
        Step(30);
        Assert.True(Reads("荷盖蛙") && Reads("蕈山熊") && panel.closeGroup.Active);
        StepSeconds(0.5);
        // As Escape does.
        Assert.True(WayOut.Leave());
        Assert.Equal(1, _ends);
    }

    /// <summary>
    /// Opens the window and gives it 100 frames to appear, so that its buttons can be tapped. The
    /// "7" comes back as the first parameter of the surrender request, followed by the pet's id.
    /// </summary>
    void Catch(int pet = 1002)
    {
        ProxyPetGetModule.OpenPetCatch("7", DataCache.getDtoByCls<Pet>(pet)!, () => _ends++);
        Step(100);
    }
}
