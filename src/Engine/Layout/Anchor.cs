using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps its node at a side, a corner or the centre of what a camera shows. It places the node in every frame, before all
/// other late updates, so that these may add to the place.
/// </summary>
[InFile("anchor")]
public sealed class Anchor : Component
{
    public Pivot Side { get; set; } = Pivot.Centre;

    /// <summary>The one that shows the interface when none is given.</summary>
    public Camera? Camera { get; set; }

    /// <summary>From there, in the parent's units.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>From there, in shares of the camera's picture.</summary>
    public Vector2 ShareOffset { get; set; }

    protected internal override void OnEnabled() => GameLoop.Current.Get<AnchorSystem>().Add(this);

    /// <summary>Places the node now.</summary>
    public void Place()
    {
        var camera = Camera.IsAlive() ? Camera : Node.InterfaceCamera();
        if (camera is null || Node.Parent is not { } space)
            return;
        var picture = camera.PixelRect;
        var share = Side.Share() + ShareOffset;
        var pixel = new Vector3(picture.X + share.X * picture.Width, picture.Y + share.Y * picture.Height, camera.ToScreen(Node.Position).Z);
        var place = space.ToLocal(camera.ToWorld(pixel));
        Node.LocalPosition = new Vector3(place.X + Offset.X, place.Y + Offset.Y, Node.LocalPosition.Z);
    }
}

sealed class AnchorSystem : ComponentSystem<Anchor>
{
    public override FramePhase Phase => FramePhase.Anchors;

    protected override void Step(Anchor anchor) => anchor.Place();
}
