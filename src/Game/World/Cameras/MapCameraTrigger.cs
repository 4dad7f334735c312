/*
 * Puts trigger boxes into the world layer, each tying a camera view to a place on the map. A hero
 * who enters is either sent back because a boss refuses him, or the box claims the controller's
 * Box and switches the view through setCamera. Leaving clears the claim.
 */
using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>A box of the map in which the camera changes its view when the hero comes into it.</summary>
public sealed class MapCameraTrigger : Component, ITriggerListener
{
    const float LeastWidth = 0.3f;

    /// <summary>Where the hero waits until a boss can be fought.</summary>
    static readonly Vector3 WaitingPlace = new(29.7f, 0, 7.8f);

    public required CameraConfigInfo View { get; init; }

    public required CameraTriggerInfo Box { get; init; }

    static CameraController? Camera => LayerManager.getWorldCamera()?.Node.Get<CameraController>();

    public static void Add(CameraConfigInfo view, CameraTriggerInfo box)
    {
        if (LayerManager.getWorldLayer() is not { } layer)
            return;
        var node = layer.AddChild("trigget_" + view.id);
        (node.Position, node.Angles) = (box.position, box.rotation);
        // Only width and depth have a least size: (0.1, 2, 5) becomes (0.3, 2, 5).
        node.Add(new BoxCollider
        {
            IsTrigger = true,
            Size = new Vector3(MathF.Max(LeastWidth, box.size.X), box.size.Y, MathF.Max(LeastWidth, box.size.Z)),
        });
        node.Add(new MapCameraTrigger { View = view, Box = box });
    }

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.Node.Get<HeroView>() is not { } hero)
            return;
        if (WorldManager.Instance.worldModel?.BossRefusal is { } reason)
        {
            hero.StopWalk(SceneGround.GetSceneStandPosition(WaitingPlace));
            TipManager.AddRedTip(I18nMessagesManager.gettext(reason));
            return;
        }
        // A claim counts only while its box is alive, so one destroyed with its layer does not
        // block the next.
        if (Camera is not { } camera || camera.Box.IsAlive() || camera.camInfo == View)
            return;
        camera.Box = this;
        // Comes before setCamera, which reads WorldView.CurrentCameraId when the box moves the
        // hero.
        WorldView.NoteCamera(View);
        camera.setCamera(View, Box);
    }

    void ITriggerListener.OnTriggerLeave(Collider other)
    {
        if (other.Node.Get<HeroView>() is not null && Camera is { } camera)
            camera.Box = null;
    }
}
