using System.Numerics;

namespace Game.World;

/// <summary>Lets the point at which the world's camera looks glide after somebody.</summary>
public sealed class CameraMove : Component
{
    /// <summary>The farther he is, the faster it follows, up to this many metres.</summary>
    const float MostLag = 2;

    SceneObject? _target;

    /// <param name="target">Null to stay here.</param>
    public void Follow(SceneObject? target) => _target = target;

    /// <summary>Goes to its target without a glide.</summary>
    public void UpdateNow()
    {
        if (_target.IsAlive())
            Node.Position = _target.Position;
    }

    protected override void OnLateUpdate()
    {
        if (!_target.IsAlive() || Node.Position == _target.Position)
            return;
        var share = MathF.Min(Vector3.Distance(Node.Position, _target.Position), MostLag) * Clock.Delta;
        Node.Position = Vector3.Lerp(Node.Position, _target.Position, share);
    }
}
