/*
 * Checks the controls that choose a value, PopupList and Slider, and the node that follows the
 * pointer. The tests send clicks, moves and wheel turns as a player would, and step the loop so
 * that the controls can take them in and lay themselves out. They then compare what the control
 * tells its subscribers with where its nodes stand.
 */
using System.Numerics;

namespace Engine.Tests;

public class ChoiceTests : InterfaceTest
{
    [Fact]
    public void A_popup_list_opens_below_chooses_and_closes()
    {
        var node = Box("List");
        node.AddChild("Face").Add<Sprite>().Size = new Vector2(200, 60);
        var log = new List<string>();
        var list = (PopupList)node.Add(new PopupList { Items = ["全部", "1阶", "2阶"], Label = node.AddChild("Text").Add<Label>() });
        list.Selected += log.Add;
        // Setting the selection in code is told to subscribers too, which is why the log begins
        // with this entry.
        list.Selection = "全部";
        Click(node);
        Step();
        var row = node.FindBelow("2阶")!;
        // The row hangs below the list's node, and less than one world unit down.
        Assert.InRange(row.Position.Y, -1, node.Position.Y);
        Click(row);
        Step();
        Assert.Equal((false, "2阶", "2阶"), (list.IsOpen, list.Selection, list.Label!.Text));
        Assert.Equal(["全部", "2阶"], log);

        // A double click opens it.
        Click(node);
        Click(node);
        // The second click of a pair must not close what the first one opened.
        Assert.True(list.IsOpen);
        Click(Box("elsewhere", new Vector3(500, 300, 0)));
        Step();
        Assert.False(list.IsOpen);

        // It stands before everything, and goes with its window all the same.
        list.Holder = Root;
        Click(node);
        // With a Holder the rows hang below that node and not below the list's own, so hiding the
        // list does not hide them by itself; they have to be removed.
        Assert.NotNull(Root.FindBelow("2阶"));
        node.Active = false;
        Step();
        Assert.Null(Root.FindBelow("2阶"));
    }

    [Fact]
    public void A_long_popup_list_stays_on_the_screen_and_scrolls()
    {
        // Close to the lower edge, where a list opening downwards would run off the screen.
        var node = Box("List", new Vector3(0, -450, 0));
        node.AddChild("Face").Add<Sprite>().Size = new Vector2(200, 60);
        var list = (PopupList)node.Add(new PopupList { Items = [.. Enumerable.Range(0, 30).Select(i => $"choice {i}")] });
        Click(node);
        Step();
        var first = node.FindBelow("choice 0")!;
        Assert.InRange(PixelOf(node.FindBelow("choice 5")!).Y, 0, 720);
        // The pointer is put over the list before the wheel turns.
        Move(PixelOf(first));
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -30));
        // Gives the scrolling time to reach the end, so that the last row can be clicked.
        StepSeconds(3);
        Click(node.FindBelow("choice 29")!);
        Assert.Equal("choice 29", list.Selection);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_tells_every_move()
    {
        var node = Box("Slider", size: 400);
        var fill = node.AddChild("Fill").Add<Sprite>();
        fill.Size = new Vector2(400, 20);
        var slider = (Slider)node.Add(new Slider { Fill = fill, Knob = node.AddChild("Knob").Add<Sprite>() });
        var told = new List<float>();
        slider.Changed += told.Add;
        Press(PixelOf(node, new Vector2(-100, 0)));
        Step();
        Move(PixelOf(node, new Vector2(100, 0)));
        Step();
        Move(PixelOf(node, new Vector2(900, 0)));
        Step();
        // The slider is 400 wide around its centre: -100 gives (200 - 100) / 400 = 0.25 and 100
        // gives 0.75. 900 lies past the end and is held at 1.
        Assert.Equal([0.25f, 0.75f, 1], told.Select(value => MathF.Round(value, 3)));
        slider.Value = 0.5f;
        // The fill shrinks to 200 and its centre moves to -100, so its left edge stays at -200.
        // The knob stands at its right end.
        Assert.Equal((new Vector2(200, 20), -100f, 0f), (fill.Size, fill.Node.LocalPosition.X, slider.Knob!.Node.LocalPosition.X));
    }

    [Fact]
    public void A_bar_runs_to_what_code_sets_and_turns_red_when_little_is_left()
    {
        var node = Root.AddChild("Life");
        var fill = node.AddChild("Fill").Add<Sprite>();
        (fill.Size, fill.SpriteName) = (new Vector2(100, 20), "green");
        var bar = (Slider)node.Add(new Slider { Fill = fill, Value = 1, Duration = 0.3f, LowSprite = "red" });
        Step();
        bar.Value = 0.2f;
        Step(3);
        // Three steps are fewer than the 0.3 s of the run, so the width is still on its way from
        // 100 to 20.
        Assert.InRange(fill.Size.X, 21, 99);
        StepSeconds(0.3);
        Assert.Equal((20f, "red"), (fill.Size.X, fill.SpriteName));
        bar.Value = 0.5f;
        StepSeconds(0.4);
        // Above the low mark the bar takes back the sprite it had before it turned red.
        Assert.Equal((50f, "green"), (fill.Size.X, fill.SpriteName));
    }

    [Fact]
    public void A_cursor_node_follows_the_pointer_in_its_own_plane()
    {
        var cursor = Root.AddChild("Cursor");
        cursor.LocalPosition = new Vector3(0, 0, -40);
        cursor.Add<PointerFollower>();
        Move(new Vector2(740.2f, 360));
        Step();
        // The node lands in the middle of the pixel, 740.2 becoming 740.5, and keeps its depth of
        // -40.
        Assert.Equal(new Vector2(740.5f, 360.5f), PixelOf(cursor));
        Assert.Equal(-40, cursor.LocalPosition.Z);
    }
}
