using System.Numerics;

namespace Game.Features.Activities;

/// <summary>The load over the head of whoever brings it home, between two turning wheels.</summary>
public sealed class EscortMark : Component
{
    const float Turn = 30;

    [FromFile] public SceneObject zzLeft;
    [FromFile] public SceneObject zzRight;

    protected override void OnUpdate()
    {
        zzLeft.LocalAngles += new Vector3(0, 0, -Turn);
        zzRight.LocalAngles += new Vector3(0, 0, Turn);
    }
}
