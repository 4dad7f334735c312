using System.Numerics;

namespace Engine;

/// <summary>Where a caret stands before a character of a label.</summary>
static class CaretPlace
{
    public static void Put(Widget caret, Label label, int index)
    {
        var depth = caret.Node.LocalPosition.Z;
        caret.Node.Position = label.Node.ToWorld(new Vector3(Of(label, index), 0));
        caret.Node.LocalPosition = caret.Node.LocalPosition with { Z = depth };
    }

    /// <summary>Stretches the caret over the whole text.</summary>
    public static void Cover(Widget caret, Label label)
    {
        if (caret.Node.Parent is not { } space)
            return;
        var text = label.LocalRect;
        var from = space.ToLocal(label.Node.ToWorld(new Vector3(text.X, text.Y, 0)));
        var to = space.ToLocal(label.Node.ToWorld(new Vector3(text.X + text.Width, text.Y + text.Height, 0)));
        caret.Size = new Vector2(to.X - from.X, to.Y - from.Y);
        caret.Node.LocalPosition = ((from + to) / 2) with { Z = caret.Node.LocalPosition.Z };
    }

    /// <summary>The place in a text that is nearest to a point of the label's space.</summary>
    public static int Nearest(Label label, Vector2 point)
    {
        var nearest = 0;
        for (var index = 1; index <= label.Text.Length; index++)
            if ((index == label.Text.Length || !char.IsLowSurrogate(label.Text[index]))
                && Vector2.DistanceSquared(Of(label, index), point) < Vector2.DistanceSquared(Of(label, nearest), point))
                nearest = index;
        return nearest;
    }

    /// <summary>The middle of the caret, in the label's own space.</summary>
    static Vector2 Of(Label label, int index)
    {
        var pivot = label.Pivot.Share();
        if ((label.Font ?? Font.Default) is not { } font || label.Text == "")
            return new Vector2(0, 0.5f - pivot.Y);
        var text = label.WrappedText;
        var at = 0;
        // What the wrapped text has more than the plain one are line feeds.
        for (var passed = 0; passed < index && at < text.Length; at++)
            if (text[at] == label.Text[passed])
                passed++;
        var start = at == 0 ? 0 : text.LastIndexOf('\n', at - 1) + 1;
        var end = text.IndexOf('\n', at) is var next and >= 0 ? next : text.Length;
        var line = text.AsSpan(0, start).Count('\n');
        var rect = label.LocalRect;
        var size = label.Share;
        var left = rect.X + (rect.Width - size * font.Measure(text[start..end], false).X) * pivot.X;
        return new Vector2(
            left + size * font.Measure(text[start..at], false).X,
            rect.Y + rect.Height - size * (line * (1 + label.LineSpacing) + 0.5f));
    }
}
