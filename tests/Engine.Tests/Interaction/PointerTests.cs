/*
 * Checks which node is told of a press, drag, release, click or drop, and when a press is void
 * because what lies under the pointer has only just changed. A test lays out boxes, queues input
 * in pixels and steps the loop, then compares the calls that the boxes wrote down. Boxes at a
 * smaller z are nearer to the camera. Tests about timing use Tap, which leaves the interface with
 * what it has seen so far, where Click would first make it accept the present state. The
 * StepSeconds calls before a tap are therefore part of the case and can't be shortened freely.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class PointerTests : InterfaceTest
{
    /// <summary>
    /// Allows the slip from inside the drag, so it has no effect on a press that never becomes one.
    /// </summary>
    public sealed class SlipTaker : Component
    {
        void OnDrag() => InterfaceInput.Current.AllowSlip();
    }

    /// <summary>
    /// Takes its node away in the middle of a press; the node must then hear neither the release
    /// nor the click.
    /// </summary>
    public sealed class Remover : Component
    {
        void OnPress(bool isDown) => Node.Destroy();
    }

    /// <summary>
    /// A way of 5 pixels is still no drag, one of 8 is, and after a drag the release makes no
    /// click. AllowSlip brings the click back at 8 pixels but not at 30. Press, move and release
    /// share one frame here, so the drag has to be told although no step lies between them.
    /// </summary>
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

    /// <summary>
    /// Both moves of the first frame make one drag of 10 and 200, and the frame without a move
    /// makes none. At the release the pointer is back where it began, yet there is no click,
    /// because the press has been a drag on its way.
    /// </summary>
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
        // Lets both boxes be seen first, so that neither press is void for having come too early.
        StepSeconds(1);
        foreach (var node in (SceneObject[])[a, b])
        {
            Press(PixelOf(node));
            Release(PixelOf(node));
        }
        // One step has to work through both clicks in order: a is finished, click included, before
        // it loses the selection to b.
        Step();
        Assert.Equal("a select, a press, a release, a click, a deselect, b select, b press, b release, b click", TakeTold());
    }

    /// <summary>What happens at a place, and whether a press there a tenth of a second later, or after a blink, counts for what is there then.</summary>
    [Theory]
    [InlineData("nothing", "a")]
    [InlineData("something comes by itself", "")]
    [InlineData("something comes beside it", "a")]
    [InlineData("it moves away", "")]
    [InlineData("it goes", "")]
    [InlineData("it is destroyed", "")]
    [InlineData("it means something else", "")]
    [InlineData("it means something for the first time", "a")]
    [InlineData("all above it means something else", "")]
    [InlineData("it has been scrolled there", "below")]
    public void A_press_counts_if_it_does_what_it_did_when_the_player_last_looked(string what, string reached)
    {
        // The boxes share one place on the screen, with other in front, then a, then below, except
        // that other stands 200 aside in one case. Tap(below) therefore reaches whatever is
        // foremost there at that moment, which need not be the node below.
        var (below, node) = (Box("below"), Box("a", new Vector3(0, 0, -1)));
        var other = Box("other", new Vector3(what == "something comes beside it" ? 200 : 0, 0, -2));
        other.Active = false;
        // A change from "less" to "more" makes the press void. Where the node had no meaning
        // before, the first one contradicts nothing the player knew, and the press counts.
        if (!what.Contains("for the first time", StringComparison.Ordinal))
            node.Means("less");
        Root.Means("now");
        StepSeconds(1);
        switch (what)
        {
            case "something comes by itself" or "something comes beside it": other.Active = true; break;
            case "it moves away": node.LocalPosition += new Vector3(300, 0, 0); break;
            case "it goes": node.Active = false; break;
            case "it is destroyed": node.Destroy(); break;
            case "it means something else" or "it means something for the first time": node.Means("more"); break;
            // The node keeps its own "less"; a changed meaning further up is enough to make the
            // press void.
            case "all above it means something else": Root.Means("later"); break;
            case "it has been scrolled there":
                node.Active = false;
                // Differs from "it goes" only by this call. It makes the interface take the new
                // state as known, so the press reaches below instead of being void.
                InterfaceInput.Current.Follow(Root);
                break;
        }
        StepSeconds(0.1);
        Tap(below);
        Assert.Equal(reached == "" ? "" : $"{reached} select, {reached} press, {reached} release, {reached} click", TakeTold());
        // Half a second later the state counts as seen, so a tap ends in a click whatever the case
        // was.
        StepSeconds(0.5);
        Tap(below);
        Assert.EndsWith(" click", TakeTold());
    }

    /// <summary>
    /// The scene changes the given number of frames after the click, and the second press follows
    /// after the pause, way pixels to the side. After one frame the change counts as the click's
    /// own doing, so a press 12 pixels away is meant even 0.1 seconds later, while one at the same
    /// spot is void. After eight frames the 12 pixels help no more.
    /// </summary>
    [Theory]
    [InlineData(0.1, 0, 1, false)] // the second half of a double click
    [InlineData(0.1, 12, 1, true)] // he has aimed at it
    [InlineData(0.5, 0, 1, true)] // he has seen by now what is there
    [InlineData(0.1, 12, 8, false)] // that was not the click's doing any more
    public void What_his_own_click_has_brought_he_knows_at_once_unless_he_presses_there_again(double pause, float way, int frames, bool isMeant)
    {
        // Runs both ways in which a click can change a place: a question comes up over top, or top
        // goes and bares what lies below.
        foreach (var comes in (bool[])[false, true])
        {
            var (below, top, question) = (Box("below"), Box("top", new Vector3(0, 0, -1)), Box("question", new Vector3(0, 0, -2)));
            question.Active = false;
            StepSeconds(3);
            Tap(top);
            // Tap has already made one step, so with frames at 1 this adds none.
            Step(frames - 1);
            (comes ? question : top).Active = comes;
            StepSeconds(pause);
            TakeTold();
            var point = PixelOf(top) + new Vector2(way, 0);
            Press(point);
            Release(point);
            Step();
            Assert.Equal(isMeant, TakeTold().EndsWith(comes ? "question click" : "below click", StringComparison.Ordinal));
            foreach (var node in (SceneObject[])[below, top, question])
                node.Destroy();
            // Lets the presses of this round grow old, so that the next one doesn't inherit them.
            StepSeconds(3);
        }
    }

    /// <summary>
    /// Only every fourth step counted here draws a picture, and a box comes up over the clicked one
    /// straight after the click. Ten steps later the second press falls on the new box and must
    /// tell nobody anything.
    /// </summary>
    [Fact]
    public void A_slow_machine_makes_no_two_clicks_of_a_double_click()
    {
        // Counts on through the rounds, so the drawn frames keep their rhythm instead of starting
        // anew with each one.
        var frame = 0;
        // It can begin at any time between two pictures.
        for (var phase = 0; phase < 4; phase++)
        {
            var (back, go) = (Box("back"), Box("go", new Vector3(0, 0, -1)));
            go.Active = false;
            StepSlowly(120 + phase);
            Tap(back);
            go.Active = true;
            StepSlowly(10);
            TakeTold();
            Tap(back);
            Assert.Equal("", TakeTold());
            back.Destroy();
            go.Destroy();
        }

        void StepSlowly(int frames)
        {
            for (; frames > 0; frames--)
                Loop.Step(1f / GameLoop.FramesPerSecond, draws: ++frame % 4 == 0);
        }
    }

    /// <summary>
    /// The first tap lands on the sheet, which hears nothing. What decides is the face's alpha when
    /// the sheet goes: at 0 the node behind could already be seen and takes a press after 0.1
    /// seconds, at 1 it could not.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)] // it went at once, and what lies there shows only now
    public void Through_a_sheet_that_fades_he_has_seen_what_lies_there(float alpha, bool isMeant)
    {
        var (node, sheet) = (Box("a"), Root.AddChild("sheet"));
        sheet.LocalPosition = new Vector3(0, 0, -5);
        sheet.Add<BoxCollider>().Size = new Vector3(100, 100, 0);
        var face = sheet.Add<Sprite>();
        StepSeconds(3);
        Tap(node);
        face.Alpha = alpha;
        sheet.Active = false;
        StepSeconds(0.1);
        Tap(node);
        Assert.Equal(isMeant, TakeTold().EndsWith("a click", StringComparison.Ordinal));
    }

    /// <summary>
    /// What the interface remembers of earlier frames must not keep destroyed nodes alive. Ten
    /// steps of 0.3 seconds have to be enough to drop them, though they are few frames for three
    /// seconds.
    /// </summary>
    [Fact]
    public void What_has_gone_is_forgotten_once_the_pace_falls()
    {
        var gone = Show();
        for (var i = 0; i < 10; i++)
            Loop.Step(0.3f);
        GC.Collect();
        Assert.False(gone.TryGetTarget(out _));

        // Kept as a call of its own so that no local of the test still holds the node when the
        // collector runs.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference<SceneObject> Show()
        {
            var node = Box("a");
            StepSeconds(1);
            node.Destroy();
            return new(node);
        }
    }

    /// <summary>
    /// Time alone doesn't make a node known, it needs pictures. About 0.6 seconds of drawn frames
    /// are enough, the same time without drawing is not, and neither is one frame of two seconds
    /// that brings the press along with the change.
    /// </summary>
    [Theory]
    [InlineData(0.03f, true, true)]
    [InlineData(2f, true, false)] // it hasn't been shown yet
    [InlineData(0.03f, false, false)] // nor has it without a picture
    public void What_has_come_takes_presses_once_it_was_seen(float frame, bool draws, bool isMeant)
    {
        var (node, top) = (Box("a"), Box("top", new Vector3(0, 0, -1)));
        StepSeconds(1);
        top.Active = false;
        // With the long frame nothing is stepped here, so the change and the press meet in the
        // same step.
        if (frame < 1)
            for (var seconds = 0f; seconds < 0.6f; seconds += frame)
                Loop.Step(frame, draws: draws);
        Press(PixelOf(node));
        Release(PixelOf(node));
        Loop.Step(frame, frame);
        Assert.Equal(isMeant, TakeTold().EndsWith("a click", StringComparison.Ordinal));
    }

    [Fact]
    public void What_he_has_waited_for_he_can_press_at_once_and_again_where_his_hand_has_rested()
    {
        var (below, question) = (Box("below"), Box("question", new Vector3(0, 0, -1)));
        question.Active = false;
        StepSeconds(3);
        Tap(below);
        StepSeconds(1);
        // Has to come before the question shows. It marks what follows as awaited, so that a press
        // 0.1 seconds after it appears counts. The second round checks that a repeated press at
        // the same spot isn't taken for half of a double click.
        InterfaceInput.Current.Answer();
        question.Active = true;
        for (var i = 0; i < 2; i++)
        {
            TakeTold();
            StepSeconds(0.1);
            Tap(question);
            Assert.EndsWith("question click", TakeTold());
        }
    }

    /// <summary>
    /// The first tap meets nothing that hears it. If the node comes 3 seconds later (since times
    /// 3), a press on it 0.1 seconds after that counts. If it comes after 0.6 seconds, the press is
    /// void, even 12 pixels aside.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(0.2, 0, false)] // he presses on and on, and waits for something else
    [InlineData(0.2, 12, false)] // wherever that is
    public void Where_there_was_nothing_to_press_he_means_what_comes(double since, float way, bool isMeant)
    {
        // A touch box without anyone to hear it must count as nothing to press, just like a mere
        // picture.
        foreach (var hasGround in (bool[])[false, true])
        {
            var ground = Root.AddChild("ground");
            if (hasGround)
                ground.Add<BoxCollider>().Size = new Vector3(300, 300, 0);
            ground.Add<Sprite>();
            var node = Box("a", new Vector3(0, 0, -1));
            node.Active = false;
            StepSeconds(3);
            Tap(node);
            StepSeconds(since * 3);
            node.Active = true;
            StepSeconds(0.1);
            var point = PixelOf(node) + new Vector2(way, 0);
            Press(point);
            Release(point);
            Step();
            Assert.Equal(isMeant, TakeTold().EndsWith("a click", StringComparison.Ordinal));
            node.Destroy();
            ground.Destroy();
            StepSeconds(3);
        }
    }

    /// <summary>
    /// The meaning is compared again at the release. The node still hears the release, so it can
    /// end its pressed look, but gets no click.
    /// </summary>
    [Fact]
    public void A_press_is_void_if_it_would_do_something_else_when_it_ends()
    {
        var node = Box("a");
        node.Means("less");
        Step();
        Press(PixelOf(node));
        Step();
        node.Means("more");
        Release(PixelOf(node));
        Step();
        Assert.Equal("a select, a press, a release", TakeTold());
    }

    /// <summary>
    /// The row in front came one step ago, so a press on it is void for the row. It goes to the
    /// list instead of getting lost, and no row is told anything.
    /// </summary>
    [Fact]
    public void A_list_can_be_dragged_by_a_row_that_has_just_come()
    {
        var list = Root.AddChild("list");
        list.Add<Panel>().ClipSize = new Vector2(200, 200);
        list.Add<ScrollView>();
        var (old, row) = (Box("old", parent: list), Box("row", new Vector3(0, 0, -1), parent: list));
        row.Add<DragScroll>();
        row.Active = false;
        StepSeconds(1);
        row.Active = true;
        Step();
        Press(PixelOf(old));
        Step();
        Assert.Equal(list, InterfaceInput.Current.Pressed);
        Release(PixelOf(old));
        Step();
        Assert.Equal("", TakeTold());
    }

    /// <summary>
    /// The three values are the focus before the press, when the press is handled, and at the
    /// release. Losing the focus ends a press with a release but no click, even in the frame of the
    /// press itself. Gaining it along with the press costs nothing, so the third case clicks.
    /// </summary>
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

    /// <summary>
    /// The cover swallows the first click without a word. The second comes at the same spot one
    /// step later and must count in full, not as the rest of a double click.
    /// </summary>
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

    /// <summary>
    /// The drop is told to the node under the pointer, with the dragged one as its argument, and
    /// only after the dragged one has heard its release.
    /// </summary>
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
        // A press and release with Code 1 tell the node nothing, not even that it was selected.
        Loop.Input.Queue(new InputEvent(InputKind.Press, PixelOf(node), Code: 1));
        Loop.Input.Queue(new InputEvent(InputKind.Release, PixelOf(node), Code: 1));
        Step();
        Assert.Equal("", TakeTold());

        // Let go outside the window, above which the node reaches.
        node.Get<BoxCollider>()!.Size = new Vector3(9999, 9999, 0);
        InterfaceInput.Current.Follow(Root);
        Press(new Vector2(3, 3));
        // Four pixels are too few for a drag, so it is the place outside the window that costs the
        // click.
        Release(new Vector2(-1, 3));
        Step();
        Assert.Equal("a select, a press, a release", TakeTold());

        // Never let go, as far as the game could see.
        Press(new Vector2(3, 3));
        // A second press without a release between first ends the one before, without a click, so
        // the node hears presses and releases in pairs.
        Press(new Vector2(3, 3));
        Release(new Vector2(3, 3));
        Step();
        Assert.Equal("a press, a release, a press, a release, a click", TakeTold());

        node.Add<Remover>();
        Click(node);
        Assert.Equal("a press", TakeTold());
    }

    /// <summary>
    /// A picture with an alpha of 0 doesn't keep its box from being hit; only disabling the box
    /// lets the pointer through.
    /// </summary>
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
        // The same scale as the root's makes equal positions fall on equal pixels, so the dialog
        // really covers far. It wins through its camera's Order although it lies at a z of 50.
        dialogs.LocalScale = Root.LocalScale;
        dialogs.Add(new Camera { Orthographic = true, Near = -10, DrawsInterface = true, LayerMask = Layers.Mask("Dialogs"), Order = 1 });
        Box("dialog", new Vector3(0, 0, 50), parent: dialogs);
        StepSeconds(0.5);
        Click(far);
        Assert.Contains("dialog click", TakeTold());
    }

    /// <summary>
    /// The three boxes share one z, so the order of drawing decides: the last sibling first, until
    /// a sprite's Depth of 1 lifts holder above it.
    /// </summary>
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
        // As the first sibling the panel is drawn before the others, so only its Depth can bring
        // it to the front. The 99 inside it doesn't help against holder's 1; a panel Depth of 2
        // does.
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
        // Flat in z, the panel has a matrix without an inverse, and its rows must be hit all the
        // same.
        panel.Node.LocalScale = new Vector3(1, 1, 0);
        var row = Box("row", size: 400, parent: panel.Node);
        Assert.Equal("row", Under(row));
        // A place 100 to the side is still within the row, which reaches 200, but outside the
        // window, which reaches 25.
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
        // Shows that the box does lie under that pixel, so the null above comes from the eye not
        // drawing the interface and not from a miss.
        Assert.True(Physics.Raycast(eye.RayThrough(new Vector2(640, 360)), 100, Layers.Everything, out _));
    }

    /// <summary>
    /// Moves the pointer there for one step and gives the name of the node it then lies over, or
    /// null if there is none.
    /// </summary>
    string? Under(SceneObject node, Vector2 units = default)
    {
        Move(PixelOf(node, units));
        Step();
        return InterfaceInput.Current.UnderPointer?.Name;
    }
}
