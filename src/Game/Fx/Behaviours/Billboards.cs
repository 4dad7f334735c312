using System.Numerics;

namespace Game.Fx;

/// <summary>A part of an effect that depends on where the player looks from.</summary>
public abstract class SeenFromCamera : Component
{
    /// <summary>The world's own one until it is set.</summary>
    public Camera? _Camera;

    protected abstract void Face(Camera camera);

    protected override void OnStart() => _Camera ??= Camera.Active.LastOrDefault(static camera => camera.Node.Name == "MainCamera");

    protected override void OnUpdate()
    {
        if (_Camera.IsAlive())
            Face(_Camera);
    }

    /// <summary>Turns the node flat to the picture.</summary>
    protected void LieInPicture(Camera camera) => Node.Rotation = camera.Node.Rotation * SceneObject.FromAngles(new Vector3(0, 180, 0));
}

/// <summary>Lies flat in the picture.</summary>
public sealed class AllAxisBillboard : SeenFromCamera
{
    protected override void Face(Camera camera) => LieInPicture(camera);
}

/// <summary>Lies flat in the picture and keeps the glow below it dark.</summary>
public sealed class GlowPlaneOrient : SeenFromCamera
{
    protected override void Face(Camera camera)
    {
        LieInPicture(camera);
        if (Node.ChildCount > 0 && Node.Child(0).Get<Renderer>()?.Material is { } glow)
            glow.SetColour("_Color", default);
    }
}

/// <summary>Looks at the camera, and may spin about that way.</summary>
public sealed class BBFull : SeenFromCamera
{
    /// <summary>In degrees, and degrees a second.</summary>
    public float _Rot, _RotSpeed;

    protected override void Face(Camera camera)
    {
        _Rot += Clock.Delta * _RotSpeed;
        Node.LookAt(camera.Node.Position);
        Node.Rotation *= SceneObject.FromAngles(new Vector3(0, 0, _Rot));
    }
}

/// <summary>Stands upright, turned to the camera, and may spin about its own axis.</summary>
public sealed class BBLockY : SeenFromCamera
{
    /// <summary>In degrees, and degrees a second.</summary>
    public float _Rot, _RotSpeed;

    protected override void Face(Camera camera)
    {
        _Rot += Clock.Delta * _RotSpeed;
        Node.FaceTo(camera.Node.Position);
        Node.Rotation *= SceneObject.FromAngles(new Vector3(0, _Rot, 0));
    }
}

/// <summary>Looks at the camera while it swells and shrinks, and may glow and dim.</summary>
public sealed class FXBBSimple : SeenFromCamera
{
    public float _MinScale = 1, _MaxScale = 1, _SpdScale = 5;

    /// <summary>The colour of the material whose alpha changes; none when empty.</summary>
    public string _ClrName = "";

    public float _SpdBlink = 5, _MinAlpha = 0.5f, _MaxAlpha = 1;

    float _time;

    protected override void Face(Camera camera)
    {
        _time += Clock.Delta;
        Node.LocalScale = new Vector3(float.Lerp(_MinScale, _MaxScale, Wave(_SpdScale)));
        Node.LookAt(camera.Node.Position);
        if (_ClrName != "" && _SpdBlink > 0 && Node.Get<Renderer>()?.Material is { } material)
            material.SetColour(_ClrName, material.GetColour(_ClrName) with { A = float.Lerp(_MinAlpha, _MaxAlpha, Wave(_SpdBlink)) });
    }

    float Wave(float speed) => (MathF.Sin(_time * speed) + 1) / 2;
}

/// <summary>Looks where a unit looks that stands there in a battle: to the other side. Its pictures are drawn looking to the right.</summary>
public sealed class FacesFoes : SeenFromCamera
{
    protected override void Face(Camera camera)
    {
        var isRight = Vector3.Dot(Node.Position, camera.Node.Right) > 0;
        Node.LocalScale = Node.LocalScale with { X = MathF.Abs(Node.LocalScale.X) * (isRight ? -1 : 1) };
    }
}
