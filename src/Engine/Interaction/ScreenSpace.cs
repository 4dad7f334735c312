using System.Numerics;

namespace Engine;

/// <summary>Between the screen's pixels and the nodes of the interface.</summary>
public static class ScreenSpace
{
    /// <summary>The front camera that shows a node as a part of the interface.</summary>
    public static Camera? InterfaceCamera(this SceneObject node)
    {
        var cameras = Camera.Active;
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i] is { DrawsInterface: true, Target: null } camera && Layers.Holds(camera.LayerMask, node.Layer))
                return camera;
        return null;
    }

    /// <summary>The point of a node's space, in the node's plane, that lies under a pixel.</summary>
    public static Vector2 FromScreen(this SceneObject space, Vector2 pixel)
    {
        if (space.InterfaceCamera() is not { } camera)
            return Vector2.Zero;
        var depth = camera.ToScreen(space.Position).Z;
        var point = space.ToLocal(camera.ToWorld(new Vector3(pixel, depth)));
        return new Vector2(point.X, point.Y);
    }
}
