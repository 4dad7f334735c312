using System.Numerics;

namespace Engine;

/// <summary>How much room widgets take, right in the same step in which a text, sprite or child changed.</summary>
public static class WidgetBounds
{
    /// <summary>
    /// The bounds of all widgets on and below a node, in its own space or in that of another node. The node itself may
    /// be inactive; what is switched off below it does not count.
    /// </summary>
    public static Bounds BoundsOfWidgets(this SceneObject node, SceneObject? space = null)
    {
        var bounds = Bounds.Empty;
        space ??= node;
        if (PathTo(space, node) is { } path)
            Add(node, path, ref bounds);
        else
            AddByWorld(node, space, ref bounds);
        return bounds;
    }

    /// <summary>What takes no room, as an empty text, is a point where it stands.</summary>
    internal static Bounds PlaceOf(SceneObject node, SceneObject space)
    {
        var room = node.BoundsOfWidgets(space);
        if (!room.IsEmpty)
            return room;
        var point = PathTo(space, node)?.Translation ?? space.ToLocal(node.Position);
        return new Bounds(point, point);
    }

    internal static Bounds Of(Rect rect, in Matrix4x4 matrix) =>
        new Bounds(new Vector3(rect.X, rect.Y, 0), new Vector3(rect.X + rect.Width, rect.Y + rect.Height, 0)).In(matrix);

    /// <summary>From the node to an ancestor without the way through the world, so that scales of 0 above do no harm.</summary>
    static Matrix4x4? PathTo(SceneObject ancestor, SceneObject node)
    {
        var path = Matrix4x4.Identity;
        for (var above = node; above != ancestor; above = above.Parent)
        {
            if (above is null)
                return null;
            path *= above.Local;
        }
        return path;
    }

    /// <summary>An empty text takes none.</summary>
    static bool TakesRoom(Component component, out Rect rect)
    {
        rect = component is Widget { Enabled: true } widget ? widget.LocalRect : default;
        return rect.Width > 0 || rect.Height > 0;
    }

    static void Add(SceneObject node, in Matrix4x4 path, ref Bounds bounds)
    {
        foreach (var component in node.ComponentSpan)
            if (TakesRoom(component, out var rect))
                bounds = bounds.With(Of(rect, path));
        foreach (var child in node.ChildSpan)
            if (child.Active)
                Add(child, child.Local * path, ref bounds);
    }

    static void AddByWorld(SceneObject node, SceneObject space, ref Bounds bounds)
    {
        foreach (var component in node.ComponentSpan)
            if (TakesRoom(component, out var rect))
                for (var corner = 0; corner < 4; corner++)
                    bounds = bounds.With(space.ToLocal(node.ToWorld(new Vector3(rect.X + corner % 2 * rect.Width, rect.Y + corner / 2 * rect.Height, 0))));
        foreach (var child in node.ChildSpan)
            if (child.Active)
                AddByWorld(child, space, ref bounds);
    }
}
