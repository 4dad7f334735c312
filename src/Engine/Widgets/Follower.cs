using System.Numerics;

namespace Engine;

/// <summary>
/// Keeps its node, usually a holder around a widget, where a point of the world is seen: through the scene's camera to
/// the interface's. The node keeps its z, and is out of sight while the point lies behind the camera.
/// </summary>
public sealed class Follower : Component
{
    SceneObject? _target;
    Vector3 _point;
    Camera? _scene, _overlay;

    /// <summary>Starts to follow a node; the holder stands in its place when this returns.</summary>
    public void Follow(SceneObject target, Camera scene, Camera overlay)
    {
        _target = target;
        _scene = scene;
        _overlay = overlay;
        Place();
    }

    /// <summary>The same for a point that moves only when it is told to.</summary>
    public void Follow(Vector3 point, Camera scene, Camera overlay)
    {
        _target = null;
        _point = point;
        _scene = scene;
        _overlay = overlay;
        Place();
    }

    public void MovePoint(Vector3 way) => _point += way;

    protected internal override void OnLateUpdate() => Place();

    /// <summary>Without its target or a camera the holder stays where it was.</summary>
    void Place()
    {
        if (_target is { IsDestroyed: true } || !_scene.IsAlive() || !_overlay.IsAlive())
            return;
        var seen = _scene.ToScreen(_target?.Position ?? _point);
        if (seen.Z < 0)
            seen.X = -10 * GameLoop.Current.Screen.Width;
        var place = _overlay.ToWorld(seen with { Z = _overlay.ToScreen(Node.Position).Z });
        var local = Node.Parent?.ToLocal(place) ?? place;
        Node.LocalPosition = local with { Z = Node.LocalPosition.Z };
    }
}
