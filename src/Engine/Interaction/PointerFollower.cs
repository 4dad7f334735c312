using System.Numerics;

namespace Engine;

/// <summary>Keeps its node under the pointer, such as the picture of what is being dragged.</summary>
public sealed class PointerFollower : Component
{
    protected internal override void OnLateUpdate()
    {
        if (Node.InterfaceCamera() is not { } camera)
            return;
        // In the middle of a pixel, so that pictures stay sharp.
        var pointer = GameLoop.Current.Input.Pointer;
        var pixel = new Vector3(MathF.Floor(pointer.X) + 0.5f, MathF.Floor(pointer.Y) + 0.5f, camera.ToScreen(Node.Position).Z);
        var depth = Node.LocalPosition.Z;
        Node.Position = camera.ToWorld(pixel);
        Node.LocalPosition = Node.LocalPosition with { Z = depth };
    }
}
