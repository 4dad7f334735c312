/*
 * Checks the two ways to choose a pet's skill, the wheel behind the Skills button and the dial
 * behind DialButton. Each test begins a battle, chooses a pet of his own and opens one of them by
 * a click, for both work on the chosen pet. The wheel is then filled by hand and dragged until its
 * top button has gone round. The dial is clicked, turned, and closed by what lies beside it.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Battle;

public class SkillWheelTests : BattleInterfaceTest
{
    /// <summary>
    /// Up to seven buttons share a half circle: three stand 180 / 3 = 60 degrees apart, and from
    /// seven on it is 180 / 7 = 25.7. With more skills there are buttons beyond the seven, up to 4
    /// × 25.7 = 102.9 on either side.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 60f, 0, -60 })]
    [InlineData(8, new[] { 77.1f, 51.4f, 25.7f, 0, -25.7f, -51.4f, -77.1f, -102.9f })]
    [InlineData(10, new[] { 102.9f, 77.1f, 51.4f, 25.7f, 0, -25.7f, -51.4f, -77.1f, -102.9f })]
    public void The_wheel_shows_seven_skills_and_turns_when_there_are_more(int count, float[] angles)
    {
        Begin(new PveGameVideo());
        Battle.Orders.ChoosePet(Own(0));
        ClickOn("Skills");
        var wheel = Screen.GetBelow<UISkillSelectionController>()!;
        // The ids begin at 100, so with ten skills they run to 109 and none of them is 0.
        wheel.SetupSkill([.. Enumerable.Range(100, count).Select(static id => new Skill { id = id, name = $"{id}", icon = "", clientSelectType = 1 })]);
        wheel.OnHurtCheckboxDelegate(true);
        Assert.Equal(angles, Seen().Select(static button => MathF.Round(button.Angle, 1)));

        // Downwards as far as it goes, and then all the way round.
        var first = Seen()[0].Skill.id;
        List<int> tops = [];
        for (var i = 0; i < 60; i++)
        {
            wheel.OnSkillDrag(new Vector2(0, -50));
            // Notes the top skill only when it changes. On the empty list LastOrDefault gives 0,
            // which is no id here, so the first one is noted too.
            if (tops.LastOrDefault() != Seen()[0].Skill.id)
                tops.Add(Seen()[0].Skill.id);
        }
        // Fewer than ten skills don't turn this way, so the top one stays. Ten go round, from 109
        // down to 100.
        Assert.Equal(count < 10 ? [first] : [109, 108, 107, 106, 105, 104, 103, 102, 101, 100], tops.Take(10));

        // The topmost button has the greatest angle and comes first. Buttons that are already
        // destroyed are left out.
        List<UISkillButton> Seen() => [.. wheel._contentParentObject.GetAllBelow<UISkillButton>().Where(static button => button.IsAlive()).OrderByDescending(static button => button.Angle)];
    }

    [Fact]
    public void A_skill_of_the_dial_is_the_pets_command()
    {
        Begin(new PveGameVideo());
        Battle.Orders.ChoosePet(Own(0));
        ClickOn("DialButton");
        Assert.False(Shows("Anchor-Top-Left"));
        Loop.Click(Screen.GetBelow<UISelectSkillPanel>()!.Node.GetAllBelow<UISkillButton>()[1].Node);
        Play.Step(2);
        // The second button of the dial holds the skill with id 2, and the click makes it the
        // pet's command without a further confirmation.
        Assert.Equal(2, Own(0).battleTargetSelector!.GetSkill().id);
        Assert.True(Shows("Anchor-Top-Left"));
    }

    [Fact]
    public void Beside_the_open_dial_everything_else_can_be_clicked_and_a_drag_turns_it()
    {
        Begin(new PveGameVideo(), [.. Tables.Sample.All<SkillSeries>().Select(static series => series.id)]);
        Battle.Orders.ChoosePet(Own(0));
        ClickOn("DialButton");
        var dial = Screen.GetBelow<UISelectSkillPanel>()!;
        // Between its skills, where the sheet lies.
        Drag(dial.ring);
        Assert.NotEqual(0, dial.ring.LocalAngles.Z);
        PlayerModel.Instance.GetPlayer().grade = 5;
        // At this level there are two speeds, and a double click changes it once.
        ClickOn("GameUIUp");
        ClickOn("GameUIUp");
        Assert.NotEqual(1, SystemSetting.TimeScale);
        ClickOn("DialButton");
        Assert.False(dial.IsOpen);
        ClickOn("DialButton");
        ClickOn("Skills");
        Assert.Equal((false, true), (dial.IsOpen, Screen.GetBelow<UISkillSelectionController>()!.IsOpen));

        void Drag(SceneObject from)
        {
            var place = from.InterfaceCamera()!.ToScreen(from.Position);
            var start = new Vector2(place.X, place.Y);
            Press(start);
            // The finger moves while it is down, and a frame passes before it is lifted, so that
            // this is taken for a drag and not for a click.
            Move(start + new Vector2(40, 0));
            Play.Step();
            Release(start + new Vector2(40, 0));
            Play.Step();
        }
    }
}
