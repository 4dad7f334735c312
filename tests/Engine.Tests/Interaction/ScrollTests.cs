/*
 * Checks how a scroll view, its bar and a grid of rows move together under drags, the wheel and
 * the knob. The constructor builds a window of 200 by 400 units with rows 100 high, so a list can
 * scroll by its rows times 100 less 400, and a bar Value of 1 stands for that end. AddRows only
 * asks for a layout; a step or a direct LayOut carries it out. Scrolling moves the panel's node
 * one way and its clip centre the other, which keeps the window in place.
 */
using System.Numerics;

namespace Engine.Tests;

public class ScrollTests : InterfaceTest
{
    readonly ScrollView _view;
    readonly ScrollBar _bar;
    readonly Grid _grid;

    public ScrollTests()
    {
        var panel = Root.AddChild("Panel").Add<Panel>();
        panel.ClipSize = new Vector2(200, 400);
        _view = panel.Node.Add<ScrollView>();
        _grid = (Grid)panel.Node.AddChild("Rows").Add(new Grid { CellSize = new Vector2(200, 100), CellsPerLine = 1 });
        // Puts the middle of the first row at 150, so that its upper edge meets the window's at
        // 200.
        _grid.Node.LocalPosition = new Vector3(0, 150, 0);
        _bar = (ScrollBar)Box("Bar", new Vector3(150, 0, 0), 400).Add(new ScrollBar
        {
            Track = AddSprite("Track", new Vector2(20, 400)),
            Knob = AddSprite("Knob", new Vector2(20, 20)),
        });
        // Box made it 400 wide, which would cover the rows; at 40 it reaches from 130 to 170,
        // beside them.
        _bar.Node.Get<BoxCollider>()!.Size = new Vector3(40, 400, 0);
        _view.VerticalBar = _bar;
    }

    Sprite AddSprite(string name, Vector2 size)
    {
        var sprite = Root.AddChild(name).Add<Sprite>();
        sprite.Node.LocalPosition = new Vector3(150, 0, 0);
        sprite.Size = size;
        return sprite;
    }

    void AddRows(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var row = Box("Row" + _grid.Node.ChildCount, size: 100, parent: _grid.Node);
            row.Add<DragScroll>();
            // The picture gives the row its full width of 200, while the touch box is only 100
            // wide.
            row.AddChild("Picture").Add<Sprite>().Size = new Vector2(200, 100);
        }
        _grid.IsFlagged = true;
    }

    /// <summary>How far the content has been moved up.</summary>
    float Scrolled => MathF.Round(_view.Node.LocalPosition.Y, 1);

    /// <summary>
    /// The window's 720 pixels show 990 units, so 100 units are about 73 pixels.
    /// </summary>
    float UnitsToPixels(float units) => units * 720 / 990;

    [Fact]
    public void Rows_follow_the_pointer_run_on_and_come_back_to_the_edge()
    {
        AddRows(10);
        Step();
        var start = new Vector2(640, 360);
        Press(start);
        Step();
        Move(start + new Vector2(50, UnitsToPixels(100)));
        Step();
        // The drag also goes 50 pixels sideways, which the view must ignore.
        Assert.Equal((100f, 0f), (Scrolled, _view.Node.LocalPosition.X));
        Assert.Equal(-100, _view.Panel.ClipCentre.Y, 0.1f);
        Release(start + new Vector2(50, UnitsToPixels(100)));
        Step(5);
        // After the release the list runs on past the 100 it was dragged, but stays short of its
        // end at 600.
        Assert.InRange(Scrolled, 150, 599);
        StepSeconds(4);
        var rest = Scrolled;
        Step();
        Assert.Equal(rest, Scrolled);

        // Throws the list far beyond its end. Place and clip centre have to be shifted together,
        // or the window itself would move; it must come back to 10 times 100 less 400.
        _view.Node.LocalPosition += new Vector3(0, 5000, 0);
        _view.Panel.ClipCentre -= new Vector2(0, 5000);
        StepSeconds(2);
        Assert.Equal((600f, 1f), (Scrolled, _bar.Value));
        Assert.DoesNotContain("click", TakeTold());
    }

    /// <summary>
    /// Two rows take 200 of the 400 units, so the knob is hidden and neither a drag nor the wheel
    /// moves anything.
    /// </summary>
    [Fact]
    public void Content_that_fits_stays_and_needs_no_bar()
    {
        AddRows(2);
        Step();
        Assert.False(_bar.Knob!.Enabled);
        Press(PixelOf(_grid.Node));
        Move(PixelOf(_grid.Node, new Vector2(0, 200)));
        Step();
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -1));
        Step(10);
        Assert.Equal((0f, 0f), (Scrolled, _bar.Value));
    }

    [Fact]
    public void An_end_asked_for_before_the_layout_holds_after_it()
    {
        AddRows(10);
        // Set while the rows aren't laid out yet; the wish for the end has to outlast the layout
        // that makes an end possible.
        _bar.Value = 1;
        Step(2);
        Assert.Equal((600f, 1f), (Scrolled, _bar.Value));
        AddRows(5);
        _grid.LayOut();
        // The list stays at 600 while its end moves to 1100, so the bar falls back to about 0.55.
        Assert.InRange(_bar.Value, 0.5f, 0.6f);
        _bar.Value = 1;
        Step();
        Assert.Equal(1100, Scrolled);

        // A list that was emptied shows its few new rows from the first one on.
        _grid.Node.DestroyChildren();
        AddRows(3);
        Step();
        Assert.Equal((0f, 0f), (Scrolled, _bar.Value));
    }

    [Fact]
    public void Wheel_and_knob_scroll_and_the_bar_tells_each_change()
    {
        var told = new List<float>();
        _bar.Changed += bar => told.Add(bar.Value);
        AddRows(12);
        Step();
        // The share is the window's part of the content, 400 of 1200.
        Assert.Equal(400 / 1200f, _bar.Share, 0.001f);
        Move(PixelOf(Root));
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -1));
        StepSeconds(2);
        Assert.InRange(Scrolled, 90, 110);
        // The values are in rising order already, so the scrolling never swung back on its way.
        Assert.Equal(told.Order(), told);
        // Where a picture takes a second, too.
        _bar.Value = 0;
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -1));
        for (var i = 0; i < 3; i++)
            Loop.Step(1);
        Assert.InRange(Scrolled, 90, 110);

        _bar.Value = 0;
        var knob = _bar.Knob!.Node;
        Press(PixelOf(knob));
        // A share of a third makes the knob 133.33 long on a track of 400, which leaves it 266.67
        // to travel. Half of that gives a value of 0.5.
        Move(PixelOf(knob) - new Vector2(0, UnitsToPixels(133.33f)));
        Step();
        Assert.Equal(0.5f, _bar.Value, 0.01f);
        Assert.Equal(_bar.Value, told[^1]);
    }

    [Fact]
    public void The_nearest_page_comes_to_the_middle()
    {
        (_view.ScrollsX, _view.ScrollsY) = (true, false);
        (_grid.CellsPerLine, _grid.CellSize) = (0, new Vector2(200, 0));
        AddRows(4);
        _grid.LayOut();
        var centre = _grid.Node.Add<CentreOnChild>();
        var finished = 0;
        centre.Finished += () => finished++;
        StepSeconds(1.5);
        Assert.Equal(("Row0", 1), (centre.Centred?.Name, finished));

        Press(new Vector2(640, 360 + UnitsToPixels(150)));
        // 120 of a page's 200 units are more than half, so Row1 is nearest at the release and the
        // view settles at -200.
        Move(new Vector2(640 - UnitsToPixels(120), 360 + UnitsToPixels(150)));
        Step(10);
        Release(new Vector2(640 - UnitsToPixels(120), 360 + UnitsToPixels(150)));
        StepSeconds(1.5);
        Assert.Equal(("Row1", 2, -200), (centre.Centred?.Name, finished, (int)MathF.Round(_view.Node.LocalPosition.X)));
        // The pointer rests in the middle of the window, below the rows; one notch of the wheel
        // still goes on by one page.
        Move(PixelOf(Root));
        Loop.Input.Queue(new InputEvent(InputKind.Wheel, Amount: -1));
        StepSeconds(1.5);
        Assert.Equal("Row2", centre.Centred?.Name);
    }
}
