using System.Numerics;

namespace Game.Fx;

/// <summary>Keeps a rider in his seat, leaning with his mount as long as that stands nearly upright.</summary>
public sealed class PlayerRidingPosControl : Component
{
    /// <summary>Off, he stands where he is, and the seat waits for him.</summary>
    public bool isControl;

    /// <summary>From this tilt on he leans no further; 0 keeps him level. In degrees.</summary>
    public float LimitAngle = 10;

    public SceneObject? heroTrans { get; private set; }

    public SceneObject? petRideTrans { get; private set; }

    /// <summary>How far the mount was tilted in the last frame.</summary>
    public float Angle { get; private set; }

    public void Setup(SceneObject hero, SceneObject mountRiding)
    {
        heroTrans = hero;
        petRideTrans = mountRiding;
        isControl = true;
    }

    public void Remove()
    {
        heroTrans = null;
        petRideTrans = null;
        isControl = false;
    }

    protected override void OnLateUpdate()
    {
        if (!isControl || !heroTrans.IsAlive() || !petRideTrans.IsAlive())
            return;
        heroTrans.Position = petRideTrans.Position;
        Angle = MathF.Acos(Math.Clamp(petRideTrans.Up.Y, -1, 1)) * 180 / MathF.PI;
        if (Angle < LimitAngle)
            heroTrans.LocalAngles = new Vector3(petRideTrans.Angles.X, 0, 0);
        else if (LimitAngle == 0)
            heroTrans.LocalRotation = Quaternion.Identity;
    }
}
