/*
 * Builds the open list when the component is created, and closes it again when the interface's
 * selection goes elsewhere. The node's origin is the middle of the list's upper edge, so
 * everything hangs below it at negative y. The background belongs to the node itself, while the
 * rows sit in a child with its own clipping panel and scroll view. A picked row sends its text to
 * OnPick, which hands it to the owner; the owner then destroys this node and takes the selection.
 */
using System.Numerics;

namespace Engine;

/// <summary>The open list of a <see cref="PopupList"/>, in a panel of its own.</summary>
sealed class PopupMenu : Component
{
    /// <summary>Nearer than the widgets around the list.</summary>
    const float Distance = -20;
    const float Padding = 8, TextPadding = 24, RuleHeight = 4;

    /// <summary>The share of the next row that is seen, to say that there are more.</summary>
    const float Glimpse = 0.7f;

    readonly List<(SceneObject Row, Widget Highlight, string Item)> _rows = [];

    public required PopupList Owner { get; init; }

    protected internal override void OnCreated()
    {
        var button = Owner.Node.BoundsOfWidgets();
        var width = button.Size.X;
        // With MostRows at 6, six items give 6 rows, but seven give 6.7, so the cut-off row shows
        // that the list scrolls.
        var rows = Math.Min(Owner.Items.Count, Owner.MostRows + Glimpse);
        var height = rows * Owner.RowHeight + 2 * Padding;
        Node.Add<Panel>();
        // Opening above puts the upper edge a full height over the button, so that the lower edge
        // meets the button's top.
        Place(new Vector2(button.Centre.X, Owner.OpensAbove ? button.Max.Y + height : button.Min.Y), height);
        AddSprite(Node, Owner.BackgroundSprite, Owner.BackgroundColour, new Vector2(0, -height / 2), new Vector2(width, height), 0);
        // Catches what falls between the rows.
        var box = Node.Add<BoxCollider>();
        (box.Centre, box.Size) = (new Vector3(0, -height / 2, 0), new Vector3(width, height, 0));

        var list = Node.AddChild("List");
        list.LocalPosition = new Vector3(0, -Padding, -1);
        var panel = list.Add<Panel>();
        panel.ClipSize = new Vector2(width, rows * Owner.RowHeight);
        panel.ClipCentre = new Vector2(0, -panel.ClipSize.Y / 2);
        list.Add<ScrollView>();
        foreach (var item in Owner.Items)
            AddRow(list, item, width - 2 * Padding);
    }

    protected internal override void OnUpdate()
    {
        var input = InterfaceInput.Current;
        // The owner's node counts as inside, which leaves a click on it to the owner's own
        // toggling.
        if (input.Selected is not { } selected || !(selected == Owner.Node || selected.IsWithin(Node)))
        {
            Owner.Close();
            return;
        }
        var under = input.UnderPointer;
        foreach (var (row, highlight, item) in _rows)
            highlight.Alpha = row == under || item == Owner.Selection ? Owner.HighlightColour.A : 0;
    }

    /// <summary>
    /// Called by name from the message on each row.
    /// </summary>
    void OnPick(string item) => Owner.Choose(item);

    /// <param name="corner">The middle of the upper edge, in the owner's space.</param>
    void Place(Vector2 corner, float height)
    {
        var (owner, scale, above) = (Owner.Node, Owner.Node.WorldScale, Node.Parent!.WorldScale);
        // Makes one unit here as long as one of the owner's: scales of 2 and 0.5 give 4. A parent
        // scale of zero falls back to 1.
        Node.LocalScale = new Vector3(above.X == 0 ? 1 : scale.X / above.X, above.Y == 0 ? 1 : scale.Y / above.Y, 1);
        if (owner.InterfaceCamera() is { } camera)
        {
            var screen = camera.PixelRect;
            var top = owner.FromScreen(new Vector2(screen.X, screen.Y + screen.Height)).Y;
            var bottom = owner.FromScreen(new Vector2(screen.X, screen.Y)).Y;
            // The top is applied last, so a list taller than the screen loses its lower end and
            // not its first rows.
            corner.Y = Math.Min(Math.Max(corner.Y, bottom + height), top);
        }
        Node.Position = owner.ToWorld(new Vector3(corner, 0));
        // Only x and y are kept from the world position; the depth is set afresh under the parent.
        Node.LocalPosition = Node.LocalPosition with { Z = Owner.Holder is null ? Distance : 0 };
    }

    void AddRow(SceneObject list, string item, float width)
    {
        var row = list.AddChild(item);
        // The count is this row's index until it is added below: at a height of 64 the centres lie
        // at -32, -96 and so on.
        row.LocalPosition = new Vector3(0, -(_rows.Count + 0.5f) * Owner.RowHeight, 0);
        var size = new Vector2(width, Owner.RowHeight);
        var highlight = AddSprite(row, Owner.HighlightSprite, Owner.HighlightColour, Vector2.Zero, size, 0);
        if (_rows.Count > 0)
            AddSprite(row, Owner.RuleSprite, Colour.White, new Vector2(0, Owner.RowHeight / 2), new Vector2(width - 2 * TextPadding, RuleHeight), 0);
        var text = row.AddChild("Text");
        text.Add(new Label
        {
            Text = item,
            Font = Owner.Font,
            Colour = Owner.TextColour,
            ReadsTags = false,
            Pivot = Pivot.Left,
            LineWidth = width - 2 * TextPadding,
            MostLines = 1,
            Shrinks = true,
            Depth = 1,
        });
        text.LocalPosition = new Vector3(TextPadding - width / 2, 0, 0);
        text.LocalScale = new Vector3(Owner.TextHeight, Owner.TextHeight, 1);
        row.Add<BoxCollider>().Size = new Vector3(size, 0);
        row.Add<DragScroll>();
        row.Add(new ButtonMessage { Target = Node, Operation = nameof(OnPick), Argument = item });
        _rows.Add((row, highlight, item));
    }

    Sprite AddSprite(SceneObject parent, string name, Colour colour, Vector2 place, Vector2 size, int depth)
    {
        var node = parent.AddChild("Sprite");
        node.LocalPosition = new Vector3(place, 0);
        // The size is given as scale, so each sprite needs its own node, or the row's text would
        // be stretched too.
        node.LocalScale = new Vector3(size, 1);
        return (Sprite)node.Add(new Sprite { Atlas = Owner.Atlas, SpriteName = name, Colour = colour, Depth = depth });
    }
}
