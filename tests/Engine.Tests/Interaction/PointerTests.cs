using System.Numerics;

namespace Engine.Tests;

public class PointerTests : InterfaceTest
{
    public sealed class SlipTaker : Component
    {
        void OnDrag() => InterfaceInput.Current.AllowSlip();
    }

    /// <summary>Gives another node something else to do.</summary>
    public sealed class Changer : Component
    {
        public SceneObject Changed = null!;

        void OnClick() => InterfaceInput.Current.SettleOnChange(Changed, Clock.Frame);
    }

    public sealed class Closer : Component
    {
        public void OnClick()
        {
            InterfaceInput.Current.SettleBelow(Node.Parent!);
            Node.Parent!.Active = false;
        }
    }

    public sealed class Remover : Component
    {
        void OnPress(bool isDown) => Node.Destroy();
    }

    [Theory]
    [InlineData(0, false, "a select, a press, a release, a click")]
    [InlineData(5, false, "a select, a press, a release, a click")]
    [InlineData(30, false, "a select, a press, a drag 30 0, a release")]
    [InlineData(8, false, "a select, a press, a drag 8 0, a release")]
    [InlineData(8, true, "a select, a press, a drag 8 0, a release, a click")]
    [InlineData(30, true, "a select, a press, a drag 30 0, a release")]
    public void A_press_is_a_click_or_a_drag(float way, bool allowsSlip, string told)
    {
        var node = Box("a");
        if (allowsSlip)
            node.Add<SlipTaker>();
        var point = PixelOf(node);
        Press(point);
        Move(point + new Vector2(way, 0));
        Release(point + new Vector2(way, 0));
        Step();
        Assert.Equal(told, TakeTold());
    }

    [Fact]
    public void Drags_come_once_a_frame_to_the_pressed_node_and_a_swipe_back_is_no_click()
    {
        var node = Box("a");
        var point = PixelOf(node);
        Press(point);
        Move(point + new Vector2(10, 0));
        Move(point + new Vector2(10, 200));
        Step();
        Step();
        Move(point);
        Step();
        Release(point);
        Step();
        Assert.Equal("a select, a press, a drag 10 200, a drag -10 -200, a release", TakeTold());
    }

    [Fact]
    public void Two_clicks_between_two_steps_are_two_clicks()
    {
        var (a, b) = (Box("a"), Box("b", new Vector3(200, 0, 0)));
        foreach (var node in (SceneObject[])[a, b])
        {
            Press(PixelOf(node));
            Release(PixelOf(node));
        }
        Step();
        Assert.Equal("a select, a press, a release, a click, a deselect, b select, b press, b release, b click", TakeTold());
    }

    [Theory]
    [InlineData(0.15, 5, 0.03f, false)]
    [InlineData(0.15, 12, 0.03f, true)] // aimed at something else
    [InlineData(0.35, 0, 0.03f, true)] // he has seen by now what is there
    [InlineData(0.15, 0, 2f, false)] // nothing new was shown since
    [InlineData(0.35, 0, 0.03f, false, false)] // nor was it meanwhile
    public void The_second_press_of_a_double_click_reaches_nothing_that_the_first_has_uncovered(double pause, float way, float frame, bool isMeant, bool draws = true)
    {
        foreach (var isWorld in (bool[])[false, true])
        {
            var (below, top) = (Box("below"), Box("top", new Vector3(0, 0, -5)));
            below.Active = !isWorld;
            Click(top);
            Click(top);
            Assert.EndsWith("top click, top press, top release, top click", TakeTold());
            top.Active = false;
            if (draws)
                StepSeconds(pause);
            else
                for (; pause > 0; pause -= frame)
                    Loop.Step(frame, draws: false);
            var point = PixelOf(top) + new Vector2(way, 0);
            Press(point);
            Release(point);
            Loop.Step(frame, frame);
            Assert.Equal(isMeant, isWorld ? InterfaceInput.Current.WorldPress is not null : TakeTold().EndsWith("below click", StringComparison.Ordinal));
            below.Active = false;
            StepSeconds(1);
        }
    }

    [Fact]
    public void The_world_takes_one_press_of_two()
    {
        var point = PixelOf(Box("elsewhere", new(400, 0, 0))) - new Vector2(200, 0);
        // Who goes on clicking until something happens is heard again.
        foreach (var (pause, isMeant) in new[] { (1.0, true), (0.1, false), (0.1, false), (0.5, true), (0.2, false), (0.2, true) })
        {
            StepSeconds(pause);
            Press(point);
            Release(point);
            Step();
            Assert.Equal(isMeant, InterfaceInput.Current.WorldPress is not null);
        }
        // Both may come at once.
        StepSeconds(1);
        for (var i = 0; i < 2; i++)
        {
            Press(point);
            Release(point);
        }
        Step();
        Assert.Equal(point, InterfaceInput.Current.WorldPress);
    }

    [Theory]
    [InlineData("nothing", 1)]
    [InlineData("by itself", 0)]
    [InlineData("from nothing", 1)]
    [InlineData("by its own click", 0)]
    [InlineData("by a click elsewhere", 1)]
    public void What_does_something_else_now_takes_no_press_that_was_meant_for_before(string change, int clicks)
    {
        var (node, other) = (Box("a"), Box("b", new Vector3(200, 0, 0)));
        InterfaceInput.Current.SettleOnChange(node, "less");
        if (change == "from nothing")
            InterfaceInput.Current.SettleOnChange(node, null);
        if (change is "by itself" or "from nothing")
            InterfaceInput.Current.SettleOnChange(node, "more");
        else if (change != "nothing")
        {
            var clicked = change == "by its own click" ? node : other;
            clicked.Add(new Changer { Changed = node });
            Click(clicked);
        }
        TakeTold();
        Click(node);
        Assert.Equal(clicks, Told.Count(static told => told == "a click"));
        StepSeconds(0.5);
        Click(node);
        Assert.Equal(clicks + 1, Told.Count(static told => told == "a click"));
    }

    [Theory]
    [InlineData(0.03f, true)]
    [InlineData(2f, false)] // it hasn't been shown yet
    public void What_has_changed_takes_presses_once_it_was_seen(float frame, bool isMeant)
    {
        var node = Box("a");
        InterfaceInput.Current.Settle(node);
        if (isMeant)
            StepSeconds(0.5);
        Press(PixelOf(node));
        Release(PixelOf(node));
        Loop.Step(frame, frame);
        Assert.Equal(isMeant, TakeTold().EndsWith("a click", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_that_comes_too_late_for_a_screen_is_for_nothing_beneath_it(bool closesByItself)
    {
        var (below, before) = (Box("below"), Box("before", new Vector3(-100, 0, -10)));
        var button = Box("button", new Vector3(100, 100, -1), 10, Box("screen", new Vector3(0, 0, -5), 300)).Add<Closer>();
        if (closesByItself)
            button.OnClick();
        else
            Click(button.Node);
        Press(PixelOf(before));
        Step();
        Assert.Equal(before, InterfaceInput.Current.Pressed);
        Press(PixelOf(below));
        Step();
        Assert.Equal(!closesByItself, InterfaceInput.Current.Pressed == below);
        below.Active = false;
        Press(PixelOf(below));
        Step();
        Assert.Equal(!closesByItself, InterfaceInput.Current.WorldPress is not null);
        StepSeconds(0.5);
        Press(PixelOf(below));
        Step();
        Assert.NotNull(InterfaceInput.Current.WorldPress);
    }

    [Fact]
    public void Whoever_changes_to_another_program_lets_go_of_nothing()
    {
        var node = Box("a");
        // In the second case he changes in the frame in which he presses.
        foreach (var (before, meanwhile, after) in ((bool, bool, bool)[])[(true, true, false), (true, false, false), (false, false, true)])
        {
            Loop.Host.SetFocus(before);
            Step();
            Press(PixelOf(node));
            Loop.Host.SetFocus(meanwhile);
            Step();
            Loop.Host.SetFocus(after);
            Release(PixelOf(node));
            Step();
        }
        Assert.Equal("a select, a press, a release, a press, a release, a press, a release, a click", TakeTold());
    }

    [Fact]
    public void What_hears_nothing_takes_no_half_of_a_double_click()
    {
        var (node, cover) = (Box("a"), Root.AddChild("cover"));
        cover.LocalPosition = new Vector3(0, 0, -5);
        cover.Add<BoxCollider>().Size = new Vector3(100, 100, 0);
        Click(node);
        Assert.Equal("", TakeTold());
        cover.Active = false;
        Click(node);
        Assert.EndsWith("a click", TakeTold());
    }

    [Fact]
    public void A_dragged_node_is_dropped_on_what_lies_under_the_pointer()
    {
        var (item, slot) = (Box("item"), Box("slot", new Vector3(300, 0, 0)));
        Press(PixelOf(item));
        Move(PixelOf(slot));
        Release(PixelOf(slot));
        Step();
        Assert.EndsWith("item release, slot drop item", TakeTold());
    }

    [Fact]
    public void What_cannot_end_well_ends_quietly()
    {
        var node = Box("a");
        Loop.Input.Queue(new InputEvent(InputKind.Press, PixelOf(node), Code: 1));
        Loop.Input.Queue(new InputEvent(InputKind.Release, PixelOf(node), Code: 1));
        Step();
        Assert.Equal("", TakeTold());

        // Let go outside the window, above which the node reaches.
        node.Get<BoxCollider>()!.Size = new Vector3(9999, 9999, 0);
        Press(new Vector2(3, 3));
        Release(new Vector2(-1, 3));
        Step();
        Assert.Equal("a select, a press, a release", TakeTold());

        // Never let go, as far as the game could see.
        Press(new Vector2(3, 3));
        Press(new Vector2(3, 3));
        Release(new Vector2(3, 3));
        Step();
        Assert.Equal("a press, a release, a press, a release, a click", TakeTold());

        node.Add<Remover>();
        Click(node);
        Assert.Equal("a press", TakeTold());
    }

    [Fact]
    public void The_nearest_enabled_box_gets_the_pointer_whatever_is_seen_there()
    {
        var far = Box("far");
        var near = Box("near", new Vector3(0, 0, -5));
        near.Add<Sprite>().Alpha = 0;
        Click(near);
        Assert.Contains("near click", TakeTold());

        near.Get<BoxCollider>()!.Enabled = false;
        StepSeconds(0.5);
        Click(near);
        Assert.Contains("far click", TakeTold());

        // The camera in front comes first, whatever lies nearer for another one.
        var dialogs = new SceneObject("Dialogs") { Layer = Layers.Of("Dialogs") };
        dialogs.LocalScale = Root.LocalScale;
        dialogs.Add(new Camera { Orthographic = true, Near = -10, DrawsInterface = true, LayerMask = Layers.Mask("Dialogs"), Order = 1 });
        Box("dialog", new Vector3(0, 0, 50), parent: dialogs);
        StepSeconds(0.5);
        Click(far);
        Assert.Contains("dialog click", TakeTold());
    }

    [Fact]
    public void At_one_distance_what_is_drawn_later_gets_the_pointer()
    {
        var holder = Box("holder");
        Box("child", parent: holder);
        var other = Box("other");
        Assert.Equal("other", Under(other));
        holder.Add<Sprite>().Depth = 1;
        Assert.Equal("holder", Under(other));

        // A panel is one block: what it holds counts no more.
        var panel = Root.AddChild("panel");
        panel.Add<Panel>();
        panel.SetSiblingIndex(0);
        Box("inPanel", parent: panel).Add<Sprite>().Depth = 99;
        Assert.Equal("holder", Under(other));
        panel.Get<Panel>()!.Depth = 2;
        Assert.Equal("inPanel", Under(other));
    }

    [Fact]
    public void Outside_a_panels_window_nothing_is_hit()
    {
        var panel = Root.AddChild("panel").Add<Panel>();
        panel.ClipSize = new Vector2(50, 50);
        panel.Node.LocalScale = new Vector3(1, 1, 0);
        var row = Box("row", size: 400, parent: panel.Node);
        Assert.Equal("row", Under(row));
        Assert.Null(Under(row, new Vector2(100, 0)));
    }

    [Fact]
    public void Boxes_of_the_world_are_not_part_of_the_interface()
    {
        var eye = new SceneObject("Eye").Add<Camera>();
        eye.Node.Position = new Vector3(0, 0, -10);
        new SceneObject("npc").Add<BoxCollider>();
        Move(new Vector2(640, 360));
        Step();
        Assert.Null(InterfaceInput.Current.UnderPointer);
        Assert.True(Physics.Raycast(eye.RayThrough(new Vector2(640, 360)), 100, Layers.Everything, out _));
    }

    string? Under(SceneObject node, Vector2 units = default)
    {
        Move(PixelOf(node, units));
        Step();
        return InterfaceInput.Current.UnderPointer?.Name;
    }
}
