/*
 * Tests the strip of functions, the recognition of swipes and the marks on tabs. MakeBar builds a
 * strip with both arrows and an Ear beside it; when the bar tells its Receiver of a choice, Ear
 * writes the function into _chosen, which the tests compare. The swipe test sends press and drag
 * messages to a bare node, and the direction arrives through a callback. Only the test of marks
 * opens the main window itself.
 */
using System.Numerics;
using static Game.UI.SwipeEventHandler;

namespace Game.Tests.UI;

public class MainTabTests : MainWindowTest
{
    readonly List<string> _chosen = [];

    /// <summary>Ten functions where seven find room.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 36)]
    [InlineData(9, 36 - 3 * 164)]
    public void A_long_strip_starts_with_the_chosen_function_in_view(int index, float left)
    {
        var bar = MakeBar(10);
        Assert.True(bar.jumpTab("Fun_" + index));
        Assert.False(bar.jumpTab("Fun_None"));
        Step(2);
        // In a strip that hasn't moved, the first tab is centred at -(1148 - 164) / 2 = -492. The
        // left value is the shift from there: 36, the width of an arrow, for index 5, and 36 - 492
        // = -456 for index 9.
        Assert.Equal(left - (1148 - 164) / 2f, bar.Node.FindChild("0(Clone)")!.LocalPosition.X);
        Assert.Equal((index > 0, index < 9), (bar.LeftArrow.Node.Active, bar.RightArrow.Node.Active));
        // The unknown Fun_None was turned down with false and told to nobody.
        Assert.Equal(["Fun_" + index], _chosen);
    }

    [Fact]
    public void A_function_is_told_once_and_comes_into_view()
    {
        var bar = MakeBar(10);
        Step(2);
        bar.jumpTab("Fun_0");
        bar.jumpTab("Fun_8");
        bar.jumpTab("Fun_8");
        Step();
        Assert.Equal(["Fun_0", "Fun_8"], _chosen);
        // Tabs centred between -492 and 492 lie wholly within the strip of 1148.
        var place = bar.Node.FindChild("8(Clone)")!.LocalPosition.X;
        Assert.InRange(place, -492, 492);
        // This is far more than the length of the strip, so the move has to stop with the last tab
        // at the right edge.
        bar.MoveRelative(-10_000);
        Step();
        Assert.Equal((492, false), (bar.Node.FindChild("9(Clone)")!.LocalPosition.X, bar.RightArrow.Node.Active));
    }

    /// <summary>
    /// Each pair is the drag of one frame. "8,6" counts as right because x is larger, "7,7" has no
    /// main direction, "8,0 0,8" turns on the way, and "-8,0" goes left, which validDirections
    /// leaves out.
    /// </summary>
    [Theory]
    [InlineData("8,1 9,2", SwipeDirection.Right)]
    [InlineData("0,-8", SwipeDirection.Down)]
    [InlineData("8,6", SwipeDirection.Right)]
    [InlineData("7,7", SwipeDirection.None)]
    [InlineData("8,0 0,8", SwipeDirection.None)]
    [InlineData("0.5,0 8,0", SwipeDirection.Right)]
    [InlineData("-8,0", SwipeDirection.None)]
    public void A_swipe_is_quick_and_straight(string way, SwipeDirection direction)
    {
        var told = SwipeDirection.None;
        var swipe = new SceneObject("List").Add<SwipeEventHandler>();
        swipe.validDirections = SwipeDirection.Right | SwipeDirection.Vertical;
        swipe.onSwipe += found => told = found;
        swipe.Node.Send("OnPress", true);
        foreach (var part in way.Split(' '))
        {
            var numbers = part.Split(',');
            swipe.Node.Send("OnDrag", new Vector2(float.Parse(numbers[0]), float.Parse(numbers[1])));
            Step();
        }
        swipe.Node.Send("OnPress", false);
        Assert.Equal(direction, told);
    }

    [Fact]
    public void A_tab_shows_its_mark_as_long_as_it_lives()
    {
        TabMarks.Set("Tab_Pet_Skill", true);
        ProxyMainModule.OpenPetCage();
        // Read for its side effect: the getter steps two frames, so the tabs are there to be
        // searched.
        _ = Shown;
        var skill = Window.GetAllBelow<UITabButton>().Find(static tab => tab.getFunName() == "Tab_Pet_Skill")!;
        Assert.True(skill.TipMark.Node.Active);
        TabMarks.Set("Tab_Pet_Skill", false);
        Assert.False(skill.TipMark.Node.Active);
        ProxyMainModule.Close();
        Step();
        TabMarks.Set("Tab_Pet_Skill", true);
        // The reference outlives the window, and a tab that still listened to TabMarks would light
        // its mark here.
        Assert.False(skill.TipMark.Node.Active);
    }

    MyTabBar MakeBar(int functions)
    {
        var group = Layer.AddChild("Group");
        var bar = new MyTabBar { Strip = new Vector2(1148, 150), Pitch = 164, Receiver = new Call(group, "Take") };
        bar.LeftArrow = group.AddChild("Left").Add<Widget>();
        bar.RightArrow = group.AddChild("Right").Add<Widget>();
        bar.LeftArrow.Size = bar.RightArrow.Size = new Vector2(36);
        group.Add<Ear>().Heard = _chosen;
        group.AddChild("Bar").Add(bar);
        for (var i = 0; i < functions; i++)
            bar.AddItem("Fun_" + i);
        return bar;
    }

    /// <summary>
    /// Take is reached by the name that MakeBar hands to Call, so the two must be renamed together.
    /// </summary>
    sealed class Ear : Component
    {
        public List<string> Heard = [];

        void Take(string function) => Heard.Add(function);
    }
}
