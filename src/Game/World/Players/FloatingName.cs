using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Floats over somebody's head, turned so that the player can always read it, and rises where nearer ones are in its way.</summary>
public sealed class FloatingName : Component
{
    const float Glide = 0.3f, Close = 0.005f;

    Vector3 _home;
    float _height;

    /// <summary>Where it is as long as it has room.</summary>
    public Vector3 Home
    {
        get => Node.Parent!.ToWorld(_home);
        set => (Node.Position, _home) = (value, Node.Parent!.ToLocal(value));
    }

    /// <summary>How far above that it has room, in metres.</summary>
    public float Lift { get; set; }

    static NameLayout? Layout => LayerManager.getWorldLayer()?.Get<NameLayout>();

    protected override void OnEnabled() => Layout?.Names.Add(this);

    protected override void OnDisabled() => Layout?.Names.Remove(this);

    protected override void OnLateUpdate()
    {
        if (LayerManager.getWorldCamera()?.Node is not { } camera)
            return;
        if (Node.Rotation != camera.Rotation)
            Node.Rotation = camera.Rotation;
        if (_height == Lift && _height == 0)
            return;
        _height = MathF.Abs(Lift - _height) < Close ? Lift : float.Lerp(_height, Lift, Glide);
        Node.Position = Home + camera.Up * _height;
    }
}
