using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>
/// Lets the mouse take hold of something in the world by its collider, and move it at the depth at which it stands. Only the gallery
/// has such things.
/// </summary>
public sealed class DragTransform : Component
{
    const float Reach = 500;

    /// <summary>From the pointer to the node, and the node's depth.</summary>
    (Vector3 Offset, float Depth)? _hold;

    /// <summary>Through which the player sees it; null for the world's own.</summary>
    public Camera? cam { get; set; }

    protected override void OnUpdate()
    {
        if ((cam ?? LayerManager.getWorldCamera()) is not { } camera)
            return;
        var input = GameLoop.Current.Input;
        if (input.WentDown() || !input.IsHeld())
            _hold = null;
        if (input.WentDown() && InterfaceInput.Current.UnderPointer is null && input.Pointer is var pressed
            && Physics.Raycast(camera.RayThrough(pressed), Reach, Layers.Everything, out var touched) && touched.Node == Node)
        {
            var distance = camera.ToScreen(Node.Position).Z;
            _hold = (Node.Position - camera.ToWorld(new Vector3(pressed, distance)), distance);
        }
        if (_hold is var (offset, depth))
            Node.Position = camera.ToWorld(new Vector3(input.Pointer, depth)) + offset;
    }
}
