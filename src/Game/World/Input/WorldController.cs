using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Sends a figure where the player taps, by a way that can be walked. Only the gallery has one.</summary>
public sealed class WorldController : Component
{
    NavigationAgent _man = null!;
    AnimationPlayer? _anim;

    /// <summary>Through which the player sees it; null for the world's own.</summary>
    public Camera? cam { get; set; }

    protected override void OnStart()
    {
        _man = Node.GetOrAdd<NavigationAgent>();
        _anim = AppUtils.AnimationOf(Node);
    }

    protected override void OnUpdate()
    {
        if (SceneGround.IsTapped(cam, out var goal))
        {
            var distance = Vector3.Distance(Node.Position, goal);
            GameDebuger.Log(FormattableString.Invariant($"distance:{distance}"));
            GameDebuger.Log(FormattableString.Invariant($"time:{distance / _man.Speed}"));
            _man.SetDestination(goal);
        }
        AppUtils.PlayAnimation(_anim, _man.HasPath ? "run" : "idle", crossFade: true, checkSameAnim: true);
    }
}
