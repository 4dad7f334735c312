using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Lets a figure run straight to where the player taps, whatever lies between. Only the gallery has one.</summary>
public sealed class HeroController : Component
{
    AnimationPlayer? _anim;
    Vector3? _targetPoint;

    /// <summary>Through which the player sees it; null for the world's own.</summary>
    public Camera? cam { get; set; }

    /// <summary>Metres a frame.</summary>
    public float speed { get; set; } = 2;

    protected override void OnStart()
    {
        _anim = AppUtils.AnimationOf(Node);
        AppUtils.PlayAnimation(_anim, "idle", crossFade: true);
    }

    protected override void OnUpdate()
    {
        if (SceneGround.IsTapped(cam, out var tapped))
        {
            _targetPoint = tapped;
            Node.FaceTo(tapped);
            AppUtils.PlayAnimation(_anim, "run", crossFade: true);
        }
        if (_targetPoint is not { } target)
            return;
        var way = (target - Node.Position) with { Y = 0 };
        var arrives = way.Length() <= speed;
        // At the end of the land he can't go on either.
        if (SceneGround.SnapToTerrain(Node, arrives ? target : Node.Position + Vector3.Normalize(way) * speed) && !arrives)
            return;
        _targetPoint = null;
        AppUtils.PlayAnimation(_anim, "idle", crossFade: true);
    }
}
