/*
 * Checks single panels and helpers of the battle interface without starting a battle. A test on a
 * panel builds a bare SceneObject, adds the component, gives it the labels or sprites it needs,
 * and then moves time on with Step or StepSeconds. Table rows come from Rows, news from the server
 * from Push and its replies from Answer. The tests of BattleManager and of the byte texts call
 * those classes directly, and TakeErrors collects the errors that bad input is meant to cause.
 */
using System.Numerics;
using Game.Tests.Model;

namespace Game.Tests.Battle;

public class BattlePanelTests : ModelTest
{
    static BattleManager Battles => BattleManager.Instance;

    /// <summary>
    /// A start with 0 falls back to 30 seconds. The second callback has run once shortly before the
    /// end of 30 or 45 seconds, but not when only 3 were given.
    /// </summary>
    [Theory]
    [InlineData(0, 30, 1)]
    [InlineData(45, 45, 1)]
    [InlineData(3, 3, 0)]
    public void Commands_have_a_time(int time, int seconds, int closings)
    {
        var (ended, closed) = (0, 0);
        var timer = NewTimer();
        timer.SetFinishEvent(() => ended++, () => closed++);
        timer.LaunchTimer(time);
        Assert.Equal(seconds, timer.GetSeconds());
        // With half a second left the label already reads "0", as it rounds down, while the finish
        // callback still waits for the real end.
        StepSeconds(seconds - 0.5);
        Assert.Equal((0, closings, "0"), (ended, closed, timer.timeLabel.Text));
        StepSeconds(5);
        Assert.Equal((1, closings, "0"), (ended, closed, timer.timeLabel.Text));
    }

    [Fact]
    public void The_time_for_commands_can_stand_still()
    {
        var timer = NewTimer();
        // ResetTimer only sets the time, so the 40 seconds that follow take nothing off. Running
        // for 4.5 seconds leaves 15.5, read as 15, and 5 more leave 10.5, read as 10.
        timer.ResetTimer(20);
        StepSeconds(40);
        timer.EnableTimer(true);
        StepSeconds(4.5);
        timer.EnableTimer(false);
        StepSeconds(40);
        Assert.Equal(15, timer.GetSeconds());
        timer.EnableTimer(true);
        StepSeconds(5);
        Assert.Equal(10, timer.GetSeconds());
        // The others begin in two seconds.
        timer.LaunchTimer(20, late: -2);
        // Two of the 2.5 seconds are the wait, so only half a second is counted: 19.5, read as 19.
        StepSeconds(2.5);
        Assert.Equal(19, timer.GetSeconds());
    }

    /// <param name="x">Where the filled part ends, on the edge of a square of 50.</param>
    /// <param name="y">The same.</param>
    [Theory]
    [InlineData(0.25f, 8, 4, 50, 0)]
    [InlineData(0.5f, 8, 6, 0, -50)]
    [InlineData(7, 2, 5, 0, 50)]
    public void A_ring_fills_clockwise_from_the_top(float percent, int elements, int vertices, float x, float y)
    {
        var ring = new SceneObject("ring").Add<CircleProgressBar>();
        (ring.percent, ring.elements) = (percent, elements);
        ring.RecalculateMesh();
        var mesh = ring.Node.Get<MeshRenderer>()!.Mesh!;
        // The vertices are the filled segments plus two: a quarter of 8 gives 2 + 2 = 4. A share
        // of 7 is cut to 1 and 2 elements are raised to 3, hence 3 + 2 = 5.
        Assert.Equal((vertices, Math.Min(1, percent), Math.Max(3, elements)), (mesh.Vertices.Length, ring.percent, ring.elements));
        Assert.True(Vector3.Distance(new Vector3(x, y, 0), mesh.Vertices[^1].Position) < 0.01f);
    }

    [Fact]
    public void Long_descriptions_come_row_by_row()
    {
        var panel = new SceneObject("panel").Add<BattleDescribeTipPanel>();
        panel.describeLbl = panel.Node.AddChild("label").Add<Label>();
        Step();
        // The 59 characters are split into rows of 30 and 29, and the second text waits behind
        // both.
        panel.SetText(new string('山', 59), isAIManagement: false);
        panel.SetText("水", isAIManagement: true);
        Assert.Equal((30, 1), (panel.describeLbl.Text.Length, panel.Node.Get<Panel>()!.Alpha));
        StepSeconds(5.3);
        Assert.Equal(29, panel.describeLbl.Text.Length);
        // A tap goes on, and a second one in the pause after it skips nothing.
        panel.Node.Send("OnClick");
        panel.Node.Send("OnClick");
        StepSeconds(0.4);
        Assert.Equal("水", panel.describeLbl.Text);
        // The last row fades out instead of vanishing, and is caught here about halfway.
        StepSeconds(3.9);
        Assert.InRange(panel.Node.Get<Panel>()!.Alpha, 0.4f, 0.6f);
    }

    [Fact]
    public void Pact_power_that_comes_back_in_a_battle_can_be_used_in_it()
    {
        Rows(new StaticConfig { id = QVStaticConfigs.PLAYER_MAX_PACT, value = "9" });
        var panel = new SceneObject("pact").Add<BattlePactController>();
        panel.pactLabel = panel.Node.AddChild("label").Add<Label>();
        Step();
        Assert.Equal("0/9", panel.pactLabel.Text);
        // The notification alone must refresh the label, since nothing is stepped or rebuilt
        // before the next check.
        Push(new WealthNotify { pact = 1 });
        Assert.Equal("1/9", panel.pactLabel.Text);
    }

    [Fact]
    public void Battles_run_as_fast_as_the_level_allows()
    {
        Rows(
            new GameUIUp { id = 1, grade = 1, showMulti = 1, actualMulti = 1 },
            new GameUIUp { id = 2, grade = 5, showMulti = 1.5f, actualMulti = 1.2f },
            new GameUIUp { id = 3, grade = 50, showMulti = 3, actualMulti = 2 });
        // The button stays inactive until its face is set, because activating it makes the
        // component show the speed at once.
        var button = new SceneObject("speed") { Active = false };
        var speed = button.Add<TimeScaleController>();
        speed.btnSprite = button.AddChild("face").Add<Sprite>();
        button.Active = true;
        Assert.Equal("GameUIUpx1", speed.btnSprite.SpriteName);
        // The face shows showMulti while the clock runs at actualMulti. The row for grade 50 is
        // out of reach, so the second click returns to 1 and tells what that grade would bring.
        button.Send("OnClick");
        Assert.Equal(("GameUIUpx1.5", 1.2f), (speed.btnSprite.SpriteName, SystemSetting.TimeScale));
        button.Send("OnClick");
        Assert.Equal(("GameUIUpx1", 1f), (speed.btnSprite.SpriteName, SystemSetting.TimeScale));
        Assert.Equal("red: 50级开启3倍加速", Told[^1]);
    }

    [Fact]
    public void Pets_follow_the_AI_that_the_server_has_accepted()
    {
        Battles.SetupBattleLineupData([new() { id = "5", gameAiId = 1 }], [new() { id = "6", gameAiId = 2 }]);
        Battles.NextGameRound = 3;
        // This string is what counts as already set, so asking for the same again sends nothing.
        Battles.SetAIOriginalStringForBattle("5:1,6:2");
        Battles.RequestBattlePetAi("b1", "5:1,6:2");
        Assert.Empty(Asked);
        Answer("/command/ai", new GeneralResponse());
        // Only the changed entries are sent, each with the round 3. The "?" costs one error, and
        // pet 7 is asked for but stays at -1, as it is in no lineup.
        Battles.RequestBattlePetAi("b1", "5:3,6:?,7:4");
        Battles.RequestBattlePetAi("b1", "5:3,6:?,7:4");
        Step();
        Assert.Equal(["/command/ai b1 3 5 3", "/command/ai b1 3 7 4"], Asked);
        Assert.Equal((3, 2, -1), (Battles.GetPetAiByPetId("5"), Battles.GetPetAiByPetId("6"), Battles.GetPetAiByPetId("7")));
        Assert.Single(TakeErrors());
        // A refusal changes nothing, and the same can be asked for again.
        Battles.RequestBattlePetAi("b1", "5:2");
        Step();
        Battles.RequestBattlePetAi("b1", "5:2");
        Step();
        Assert.Equal((2, 3), (Asked.Count, Battles.GetPetAiByPetId("5")));
    }

    [Fact]
    public void The_skills_used_most_outlive_the_game()
    {
        // The latest use comes first, without duplicates, and five are kept: the second 5 moves to
        // the front again, and 12 drops out when 10 arrives.
        foreach (var skill in (int[])[5, 12, 7, 5, 8, 9, 10])
            Battles.AddCommonUsedPetSkill("1001", skill);
        Assert.Equal([10, 9, 8, 5, 7], Battles.GetCommonUsedPetSkillList("1001"));
        Battles.UpdateCommonUsedPetSkill();
        Assert.Equal("10,9,8,5,7", Preferences.GetText("Pet_1001"));
        // Clearing what is held in memory forces the next read to come from the preferences.
        Lifetime.Clear();
        Assert.Equal([10, 9, 8, 5, 7], Battles.GetCommonUsedPetSkillList("1001"));
        // The empty entry and the "x" are skipped with an error each, while the blank before 6
        // does no harm.
        Preferences.Set("Pet_2", "4,,x, 6");
        Assert.Equal([4, 6], Battles.GetCommonUsedPetSkillList("2"));
        Assert.Equal(2, TakeErrors().Count);
        Assert.Null(Battles.GetCommonUsedPetSkillList("3"));
        Assert.False(PetSkillHelper.WritePetSkillInfo("2", new PetSkillInfo()));
    }

    [Fact]
    public void Texts_of_bytes_end_with_a_zero()
    {
        var stream = new MemoryStream();
        // Each character takes one byte, so é is written as 233.
        new PetSkillBinaryWriter(stream).WriteNullTerminatedString("ABé");
        Assert.Equal([65, 66, 233, 0], stream.ToArray());
        stream.Position = 0;
        var reader = new PetSkillBinaryReader(stream);
        Assert.Equal("ABé", reader.ReadNullTerminatedString());
        Assert.Throws<EndOfStreamException>(() => reader.ReadNullTerminatedString());
        stream.Position = 0;
        Assert.Equal("AB", reader.ReadString(2));
        // After "AB" only two bytes are left, and a text that is cut short throws instead of
        // coming back shortened.
        Assert.Throws<EndOfStreamException>(() => reader.ReadString(3));
    }

    static BattleLaunchTimer NewTimer()
    {
        var timer = new SceneObject("timer").Add<BattleLaunchTimer>();
        (timer.timeLabel, timer.sprite) = (timer.Node.AddChild("label").Add<Label>(), timer.Node.AddChild("ring").Add<Sprite>());
        timer.progress = timer.Node.AddChild("progress").Add<CircleProgressBar>();
        return timer;
    }
}
