using System.Numerics;

namespace Game.Fx;

/// <summary>Turns its node about its own axes.</summary>
public sealed class Rotate : Component
{
    public Vector3 axis;

    /// <summary>Degrees a second for each unit of the axis.</summary>
    public float rate;

    protected override void OnUpdate() => Node.LocalRotation *= SceneObject.FromAngles(axis * (rate * Clock.Delta));
}

/// <summary>Turns its node as the sails of a windmill turn.</summary>
public sealed class FXWindmill : Component
{
    /// <summary>In degrees a second.</summary>
    public float _RotSpeed = 30;

    public float _Ang;

    protected override void OnUpdate()
    {
        Node.LocalAngles = new Vector3(90, _Ang, 0);
        _Ang += Clock.Delta * _RotSpeed;
    }
}

/// <summary>Keeps its node from turning with what carries it, such as a ring below a unit.</summary>
public sealed class NoRotation : Component
{
    const float Ground = 0.01f;

    /// <summary>Also keeps it on the ground right below its parent.</summary>
    public bool fixYToZero;

    protected override void OnLateUpdate()
    {
        Node.Rotation = Quaternion.Identity;
        if (!fixYToZero)
            return;
        Node.Position = Node.Position with { Y = Ground };
        Node.LocalPosition = new Vector3(0, Node.LocalPosition.Y, 0);
    }
}
