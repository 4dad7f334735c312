using System.Numerics;

namespace Engine;

/// <summary>What panels let through: edges in shares of the view (left, bottom, right, top), and over which way inside them content fades.</summary>
readonly record struct ViewClip(Vector4 Edges, Vector4 Fades)
{
    public static readonly ViewClip None = new(new Vector4(-1e6f, -1e6f, 1e6f, 1e6f), Vector4.Zero);

    public bool Cuts => this != None;

    public static ViewClip Of(Panel panel, WidgetView view)
    {
        var rect = panel.ClipRect;
        var seen = view.ToView(WidgetBounds.Of(rect, panel.Node.World));
        var fade = panel.ClipSoftness * new Vector2(seen.Width, seen.Height) / panel.ClipSize;
        return new ViewClip(
            new Vector4(seen.X, seen.Y, seen.X + seen.Width, seen.Y + seen.Height),
            new Vector4(fade.X, fade.Y, fade.X, fade.Y));
    }

    /// <summary>On each side the tighter edge holds.</summary>
    public ViewClip Inside(in ViewClip outer)
    {
        var edges = Edges;
        var fades = Fades;
        for (var side = 0; side < 4; side++)
            if (side < 2 ? outer.Edges[side] > edges[side] : outer.Edges[side] < edges[side])
                (edges[side], fades[side]) = (outer.Edges[side], outer.Fades[side]);
        return new ViewClip(edges, fades);
    }

    /// <param name="margin">How far outlines and the like may reach over the rectangle.</param>
    public bool Shows(in Rect rect, float margin) =>
        rect.X - margin < Edges.Z && rect.X + rect.Width + margin > Edges.X
        && rect.Y - margin < Edges.W && rect.Y + rect.Height + margin > Edges.Y;
}
