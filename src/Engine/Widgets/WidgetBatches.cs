using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One drawing call: quads that share a clip and a few textures, or a mesh among them.</summary>
struct WidgetBatch
{
    /// <summary>How many textures the shader knows at once, so that the change from sprite to text costs no new call.</summary>
    public const int Slots = 4;

    public int First, Count;
    public int TextureCount;
    public TextureSlots Textures;
    public ViewClip Clip;
    public Renderer? Mesh;

    /// <summary>For meshes: how much the panels around them let show. Quads have it in their colours.</summary>
    public float Alpha;

    /// <summary>The mesh begins a model: it hides nothing of what came before.</summary>
    public bool IsNewModel;

    [InlineArray(Slots)]
    public struct TextureSlots
    {
        Texture? _first;
    }

    /// <returns>The texture's slot, or -1 when all are taken by others.</returns>
    public int SlotOf(Texture texture)
    {
        for (var slot = 0; slot < TextureCount; slot++)
            if (Textures[slot] == texture)
                return slot;
        if (TextureCount == Slots)
            return -1;
        Textures[TextureCount] = texture;
        return TextureCount++;
    }
}

/// <summary>A camera's widgets as the graphics device takes them: all quads in one piece, and the calls that draw them.</summary>
sealed class WidgetBatches
{
    /// <summary>As many quads as indices of two bytes can tell apart; no call goes beyond such a stretch.</summary>
    public const int Stretch = 16384;

    readonly List<WidgetBatch> _batches = [];
    WidgetVertex[] _vertices = [];

    public ReadOnlySpan<WidgetBatch> Batches => CollectionsMarshal.AsSpan(_batches);

    public ReadOnlySpan<WidgetVertex> Vertices => _vertices.AsSpan(0, 4 * Count);

    /// <summary>Quads.</summary>
    public int Count { get; private set; }

    public int Version { get; private set; }

    public void Build(ReadOnlySpan<DrawnWidget> drawn)
    {
        Version++;
        Count = 0;
        _batches.Clear();
        SceneObject? model = null;
        foreach (ref readonly var widget in drawn)
        {
            if (widget.Quads is { } quads)
                Add(quads, widget);
            else
                _batches.Add(new WidgetBatch { Mesh = (Renderer)widget.Source, Alpha = widget.PanelAlpha, Clip = widget.ViewClip, IsNewModel = widget.Model != model });
            model = widget.Model;
        }
    }

    void Add(WidgetQuads quads, in DrawnWidget widget)
    {
        if (Count / Stretch != (Count + quads.Count - 1) / Stretch)
            Count = (Count / Stretch + 1) * Stretch;
        var slot = Open(quads.Texture!, widget.ViewClip);
        if (_vertices.Length < 4 * (Count + quads.Count))
            Array.Resize(ref _vertices, Math.Max(2 * _vertices.Length, 4 * (Count + quads.Count)));
        var target = _vertices.AsSpan(4 * Count, 4 * quads.Count);
        quads.Vertices.CopyTo(target);
        foreach (ref var vertex in target)
            vertex.Slot = (byte)slot;
        if (widget.PanelAlpha < 1)
            foreach (ref var vertex in target)
                vertex.Colour = vertex.Colour with { A = (byte)(vertex.Colour.A * widget.PanelAlpha + 0.5f) };
        Count += quads.Count;
        CollectionsMarshal.AsSpan(_batches)[^1].Count += quads.Count;
    }

    /// <summary>Makes sure that the last batch can take the quads.</summary>
    int Open(Texture texture, in ViewClip clip)
    {
        var batches = CollectionsMarshal.AsSpan(_batches);
        if (batches.Length > 0)
        {
            ref var last = ref batches[^1];
            if (last.Mesh is null && last.Clip == clip && last.First / Stretch == Count / Stretch && last.SlotOf(texture) is >= 0 and var slot)
                return slot;
        }
        var batch = new WidgetBatch { First = Count, Clip = clip };
        batch.SlotOf(texture);
        _batches.Add(batch);
        return 0;
    }
}
