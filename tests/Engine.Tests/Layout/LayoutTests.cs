/*
 * Checks where grids, tables, anchors and pins put scene nodes, by exact coordinates. The tests
 * hang nodes below the inherited Root, then either call LayOut themselves or run whole frames with
 * Step, so both ways into a layout are covered. Add prepares the children of grids and tables, and
 * Places turns the outcome into one string that shows all of them at once.
 */
using System.Numerics;

namespace Engine.Tests;

public class LayoutTests : InterfaceTest
{
    /// <summary>As the shift of pieces at a curved screen's edge does.</summary>
    public sealed class Shift : Component
    {
        /// <summary>
        /// Adds 10 in each frame and takes nothing back, so a node whose place is not set anew
        /// every frame drifts: by 30 after three steps.
        /// </summary>
        protected override void OnLateUpdate() => Node.LocalPosition += new Vector3(10, 0, 0);
    }

    SceneObject Add(SceneObject parent, string name, float width = 0, float height = 0)
    {
        var node = parent.AddChild(name);
        // A place that no layout here yields, so an untouched child still reads 7,7. The z of -3
        // has to survive a layout.
        node.LocalPosition = new Vector3(7, 7, -3);
        // The sprite sits on a child, so a layout has to measure what is below the node. Without a
        // width there is no sprite, and the height is ignored.
        if (width > 0)
            node.AddChild("Picture").Add<Sprite>().Size = new Vector2(width, height);
        return node;
    }

    static string Places(SceneObject node) =>
        string.Join(' ', node.Children.Select(child => $"{child.Name}:{child.LocalPosition.X},{child.LocalPosition.Y},{child.LocalPosition.Z}"));

    [Fact]
    public void A_grid_leaves_no_place_to_destroyed_and_inactive_children_and_keeps_their_z()
    {
        var node = Root.AddChild("Grid");
        var grid = (Grid)node.Add(new Grid { CellSize = new Vector2(100, 50), CellsPerLine = 2 });
        var children = ((string[])["a", "b", "c", "d", "e"]).Select(name => Add(node, name)).ToArray();
        children[1].Destroy();
        children[3].Active = false;
        grid.LayOut();
        Assert.Equal("a:0,0,-3 c:100,0,-3 d:7,7,-3 e:0,-50,-3", Places(node));
    }

    [Fact]
    public void Sorted_children_stand_in_the_ordinal_order_of_their_names()
    {
        var node = Root.AddChild("Grid");
        node.Add(new Grid { CellSize = new Vector2(10, 10), Sorted = true });
        foreach (var name in (string[])["9999999999", "0000000010", "0000000009", "a", "B"])
            Add(node, name);
        Step();
        // Ordinal order goes by character codes: digits first, then B (66), then a (97).
        Assert.Equal(["0000000009", "0000000010", "9999999999", "B", "a"],
            node.Children.OrderBy(child => child.LocalPosition.X).Select(child => child.Name));
    }

    [Fact]
    public void A_table_goes_by_the_room_that_widgets_take_and_inner_tables_come_first()
    {
        var node = Root.AddChild("Table");
        var table = (Table)node.Add(new Table { Columns = 2, Padding = new Vector2(5, 1) });
        Add(node, "a", 100, 40);
        Add(node, "b", 20, 20);
        var inner = Add(node, "c");
        inner.Add<Table>();
        Add(inner, "c1", 60, 10);
        Add(inner, "c2", 60, 10);
        Add(node, "d", 20, 60);
        Step();
        // The first column is 100 + 2 * 5 = 110 wide, so b stands at 110 + 5 + 10 = 125. The rows
        // are 42 and 62 high, which puts d at -42 - 31 = -73. The inner table hangs down from its
        // node: 20 high once its two rows are laid out, it starts at -73 + 10 = -63.
        Assert.Equal("a:55,-21,-3 b:125,-21,-3 c:5,-63,-3 d:125,-73,-3", Places(node));

        // Flagged in the middle of a frame, laid out at its end, told once.
        var calls = 0;
        inner.Active = false;
        table.IsFlagged = true;
        table.WhenLaidOut = () => calls++;
        Step(2);
        table.LayOut();
        // With c inactive, d takes the first cell of the second row: 5 + 10 = 15. Two frames and
        // one direct call still make a single call of WhenLaidOut.
        Assert.Equal((1, "d:15,-73,-3"), (calls, Places(node).Split(' ')[^1]));
    }

    [Fact]
    public void An_anchor_holds_its_place_at_the_edge_against_later_updates_and_other_window_sizes()
    {
        var node = Root.AddChild("Corner");
        node.LocalPosition = new Vector3(0, 0, -9);
        node.Add<Shift>();
        node.Add(new Anchor { Side = Pivot.TopRight, Offset = new Vector2(-100, 0), ShareOffset = new Vector2(0, -0.5f) });
        Step(3);
        // 880 is half the width of the view and the last 10 is one Shift, not three, since the
        // anchor sets the place anew in each frame. Half the height down from the top edge gives y
        // 0.
        Assert.Equal(new Vector3(880 - 100 + 10, 0, -9), Round(node.LocalPosition));
        Loop.Screen.Resize(1024, 768);
        Step(2);
        Assert.Equal(new Vector3(880 - 100 + 10, 0, -9), Round(node.LocalPosition));
        Loop.Screen.Resize(1440, 720);
        Step(2);
        Assert.Equal(new Vector3(990 - 100 + 10, 0, -9), Round(node.LocalPosition));
    }

    static Vector3 Round(Vector3 place) => new(MathF.Round(place.X, 2), MathF.Round(place.Y, 2), MathF.Round(place.Z, 2));

    [Fact]
    public void A_plate_pinned_to_a_text_fits_it_and_is_gone_without_it()
    {
        var text = Root.AddChild("Text").Add<Label>();
        text.Pivot = Pivot.Left;
        text.TextHeight = 20;
        text.Text = "山海";
        var node = Root.AddChild("Plate");
        var plate = node.Add<Sprite>();
        node.Add(new Pin { Of = text, Margin = new Vector2(-10, -5) });
        var width = 20 * text.UnitSize.X;
        // No step has run yet, so the pin fits the plate as soon as it is added. Negative margins
        // widen it: 10 on both sides, 5 above and below, 20 + 10 = 30.
        Assert.Equal((new Vector2(width + 20, 30), new Vector3(width / 2, 0, 0)), (plate.Size, node.LocalPosition));

        // A press or a tween may move it meanwhile.
        node.LocalPosition = new Vector3(0, -5, 0);
        Step();
        Assert.Equal(-5, node.LocalPosition.Y);
        // An empty text has no plate, and what stands beside it moves up.
        text.Text = "";
        Step();
        Assert.Equal((Vector2.Zero, Vector3.Zero), (plate.Size, node.LocalPosition));
    }
}
