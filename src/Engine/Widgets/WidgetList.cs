/*
 * Turns the tree of widgets into a flat list in drawing order for one camera and has batches built
 * from it. Refresh sorts the tree's items into nested blocks when the tree's version or the
 * camera's layer mask has changed, then walks the blocks from the root and adds what can be seen.
 * Each entry is compared with the one that stood in its slot, so an equal list keeps its batches.
 * The tree must be refreshed beforehand.
 */
using System.Numerics;

namespace Engine;

/// <summary>What one camera shows of the widgets, from the back to the front, and the drawing calls that this takes.</summary>
sealed class WidgetList(Camera camera)
{
    /// <summary>Outlines and high letters reach so far beyond a widget, in shares of the view.</summary>
    const float Margin = 0.03f;

    /// <summary>Meshes whose material is drawn later than this lie in front of the whole interface.</summary>
    const int InterfaceQueue = 3000;

    static readonly ViewClip WholeView = new(new Vector4(0, 0, 1, 1), Vector4.Zero);

    readonly WidgetView _view = new(camera);
    readonly List<PanelBlock> _blocks = [];
    readonly Dictionary<int, PanelBlock> _blockOf = [];
    readonly List<DrawnWidget> _front = [];
    int _treeVersion = -1, _mask;
    DrawnWidget[] _drawn = new DrawnWidget[16];
    int _count;
    bool _changed;

    /// <summary>
    /// A window on the live array: the next Refresh writes over it, so it isn't to be kept.
    /// </summary>
    public ReadOnlySpan<DrawnWidget> Drawn => _drawn.AsSpan(0, _count);

    public WidgetBatches Batches { get; } = new();

    public WidgetBuffer Buffer { get; } = new();

    public void Refresh(WidgetTree tree)
    {
        if (_treeVersion != tree.Version || _mask != camera.LayerMask)
            Arrange(tree);
        _view.Refresh();
        var before = _count;
        _changed = false;
        // When the page of glyphs starts anew on the way, texts that came before have lost theirs.
        for (int tries = 0, generation = -1; tries < 2 && generation != GlyphPage.Shared.Generation; tries++)
        {
            // Noted before the drawing, so that a page begun anew meanwhile fails the loop's test
            // and brings a second pass, but no third. _changed isn't reset in between, because the
            // batches still belong to the list from before the first pass.
            generation = GlyphPage.Shared.Generation;
            _count = 0;
            _front.Clear();
            Draw(_blocks[0], null);
            foreach (var drawn in _front)
                Add(drawn);
        }
        if (!_changed && _count == before)
            return;
        if (_count < before)
            _drawn.AsSpan(_count, before - _count).Clear();
        Batches.Build(Drawn);
    }

    /// <summary>Sorts the scene's widgets into the panels that hold them.</summary>
    void Arrange(WidgetTree tree)
    {
        (_treeVersion, _mask) = (tree.Version, camera.LayerMask);
        _blockOf.Clear();
        var used = 0;
        // The tree marks "no panel" with -1, so this block is the root and, being taken first,
        // _blocks[0].
        _blockOf[-1] = NextBlock(null);
        var items = tree.Items;
        for (var i = 0; i < items.Length; i++)
        {
            var item = items[i];
            if (item.Source is Panel panel)
                _blockOf[i] = NextBlock(panel);
            else if (!Layers.Holds(_mask, item.Source.Node.Layer) || (item.Source is Renderer && !camera.DrawsInterface))
                continue;
            // The tree lists a panel before what it holds, so the outer block is there already: an
            // item whose Panel is 3 finds the block made for index 3.
            _blockOf[item.Panel].Add(item.Source, item.Place, item.Source is Panel ? _blockOf[i] : null);
        }
        for (var i = used; i < _blocks.Count; i++)
            _blocks[i].Begin(null);

        PanelBlock NextBlock(Panel? panel)
        {
            if (used == _blocks.Count)
                _blocks.Add(new PanelBlock());
            _blocks[used].Begin(panel);
            return _blocks[used++];
        }
    }

    void Draw(PanelBlock block, PanelBlock? outer)
    {
        // Take comes before Alpha, Clip and Entries are read, and the outer block has had its turn
        // by then. Without any alpha the panels inside are skipped too.
        block.Take(outer, _view);
        if (block.Alpha <= 0)
            return;
        foreach (ref readonly var entry in block.Entries)
            if (entry.Inner is { } inner)
                Draw(inner, block);
            else if (entry.Source is Widget widget)
                Draw(widget, block);
            else
                Draw((Renderer)entry.Source, entry.Place, block);
    }

    void Draw(Renderer mesh, SceneObject model, PanelBlock block)
    {
        var drawn = new DrawnWidget { Source = mesh, Model = model, PanelAlpha = block.Alpha, ViewClip = block.Clip };
        // A queue of 3001 waits in _front, while 3000 keeps its place, as does a mesh without a
        // material.
        if (mesh.SharedMaterial is { RenderQueue: > InterfaceQueue })
            _front.Add(drawn);
        else
            Add(drawn);
    }

    void Draw(Widget widget, PanelBlock block)
    {
        if (widget.Alpha <= 0 || !widget.Draws)
            return;
        if (widget is Afterimage image)
            image.AddTo(this);
        else if (Sees(widget.WorldBounds, block.Clip) && widget.QuadsFor(_view) is { Count: > 0 } quads)
            Add(new DrawnWidget { Source = widget, PanelAlpha = block.Alpha, ViewClip = block.Clip, Quads = quads, QuadsVersion = quads.Version });
    }

    bool Sees(in Bounds bounds, in ViewClip clip)
    {
        // Any other view is tested with a ball around the widget, and the panel's clip isn't
        // asked.
        if (!_view.IsStraight)
            return camera.Sees(bounds.Centre, bounds.Extents.Length());
        var place = _view.ToView(bounds);
        return WholeView.Shows(place, Margin) && clip.Shows(place, Margin);
    }

    internal void Add(in DrawnWidget drawn)
    {
        if (_count == _drawn.Length)
            Array.Resize(ref _drawn, 2 * _count);
        // The old entry must be read before the next line replaces it.
        _changed |= _drawn[_count] != drawn;
        _drawn[_count++] = drawn;
    }
}
