/*
 * Turns a label's text into quads with glyphs from the shared page. Fill notes the font, page
 * generation, view stamp and height it drew with, and IsOutdated compares them with the present
 * ones. After a change of height in a straight view Fill draws unsharp and leaves _isAtRest false,
 * which asks for another fill until the height holds still.
 */
using System.Numerics;

namespace Engine;

/// <summary>How a label turns its text into quads.</summary>
public sealed partial class Label
{
    Font? _drawnFont;
    int _drawnStamp, _drawnGeneration;
    /// <summary>
    /// NaN until the first fill, which therefore counts as at rest and may be sharp at once.
    /// </summary>
    float _drawnHeight = float.NaN;
    bool _isAtRest;

    internal override bool Draws => Text != "";

    private protected override bool IsOutdated(WidgetView view) =>
        _drawnFont != (Font ?? Font.Default) || _drawnGeneration != GlyphPage.Shared.Generation || _drawnStamp != view.Stamp || !_isAtRest
        || (!view.IsStraight && GlyphWriter.SharedHeightFor(HeightIn(view)) != GlyphWriter.SharedHeightFor(_drawnHeight));

    private protected override void Fill(WidgetQuads quads, WidgetView view)
    {
        var page = GlyphPage.Shared;
        quads.Begin(page.Texture);
        if ((Font ?? Font.Default) is not { } font)
            return;
        var world = Node.World;
        var height = HeightIn(view);
        // A size that has just changed may go on changing: new glyphs for every step would cost too much.
        _isAtRest = !view.IsStraight || float.IsNaN(_drawnHeight) || MathF.Abs(height - _drawnHeight) < 0.01f;
        _drawnFont = font;
        _drawnStamp = view.Stamp;
        _drawnGeneration = page.Generation;
        _drawnHeight = height;
        var writer = new GlyphWriter(quads, page, font.Face, Layout, LocalRect, world, view)
        {
            Height = height,
            Outline = InEms(Outline),
            Doubling = InEms(Doubling),
            IsSharp = _isAtRest && view.IsStraight && IsUpright(world),
        };
        // Written first, so that the glyphs come over it.
        if (Outline > 0)
            writer.Write(Ink.Outline, OutlineColour with { A = OutlineColour.A * Alpha }, tagged: false);
        writer.Write(Ink.Glyph, Colour, tagged: true);
    }

    /// <summary>
    /// An outline of 2 on a text 20 high gives 0.1; a height of 0 gives 0 instead of dividing by
    /// it.
    /// </summary>
    float InEms(float length) => Size.Y == 0 ? 0 : MathF.Abs(length / Size.Y);

    /// <summary>In pixels.</summary>
    float HeightIn(WidgetView view)
    {
        // The second row is the node's y axis in the world, so its length is the text's height
        // however the node is turned.
        var world = Node.World;
        return new Vector3(world.M21, world.M22, world.M23).Length() * view.ScaleAt(world.Translation);
    }

    /// <summary>Neither turned nor mirrored nor stretched.</summary>
    static bool IsUpright(in Matrix4x4 world) =>
        world.M11 > 0 && MathF.Abs(world.M11 - world.M22) < 0.02f * world.M11
        && MathF.Abs(world.M12) + MathF.Abs(world.M21) + MathF.Abs(world.M13) + MathF.Abs(world.M23) < 1e-4f * world.M11;
}
