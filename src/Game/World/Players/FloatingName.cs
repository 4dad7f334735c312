using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>
/// Floats over somebody's head, turned so that the player can always read it, and as large on the screen wherever he stands.
/// It rises where nearer ones are in its way.
/// </summary>
public sealed class FloatingName : Component
{
    /// <summary>At this scale the files' units are metres; on the screen they are those of the interface.</summary>
    const float Metre = 0.015f;

    const float Glide = 0.3f, Close = 0.005f;

    Vector3 _home, _scale;
    float _height;
    Panel _panel = null!;

    /// <summary>Where it is as long as it has room.</summary>
    public Vector3 Home
    {
        get => Node.Parent!.ToWorld(_home);
        set => (Node.Position, _home) = (value, Node.Parent!.ToLocal(value));
    }

    /// <summary>How far above that it has room, in metres.</summary>
    public float Lift { get; set; }

    /// <summary>0 when it can't be read where it is, or belongs to somebody far away.</summary>
    public float Clarity { get; set; } = 1;

    static NameLayout? Layout => LayerManager.getWorldLayer()?.Get<NameLayout>();

    protected override void OnCreated() => (_scale, _panel) = (Node.LocalScale, Node.GetOrAdd<Panel>());

    protected override void OnEnabled() => Layout?.Names.Add(this);

    protected override void OnDisabled() => Layout?.Names.Remove(this);

    protected override void OnLateUpdate()
    {
        if (LayerManager.getWorldCamera() is not { } camera)
            return;
        if (Node.Rotation != camera.Node.Rotation)
            Node.Rotation = camera.Node.Rotation;
        Size(camera);
        if (_panel.Alpha != Clarity)
            _panel.Alpha = MathF.Abs(Clarity - _panel.Alpha) < 0.02f ? Clarity : float.Lerp(_panel.Alpha, Clarity, Glide);
        if (_height == Lift && _height == 0)
            return;
        _height = MathF.Abs(Lift - _height) < Close ? Lift : float.Lerp(_height, Lift, Glide);
        Node.Position = Home + camera.Node.Up * _height;
    }

    void Size(Camera camera)
    {
        var distance = Vector3.Dot(Node.Position - camera.Node.Position, camera.Node.Forward);
        if (distance <= 0 || InterfaceRoot.All is not [var root, ..])
            return;
        var unit = 2 * distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / root.ActiveHeight;
        var scale = _scale * (unit / Metre / Node.Parent!.WorldScale.X);
        // Standing still, nothing has to be drawn anew.
        if (MathF.Abs(scale.X - Node.LocalScale.X) > 0.002f * scale.X)
            Node.LocalScale = scale;
    }
}
