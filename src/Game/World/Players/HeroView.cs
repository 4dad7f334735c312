using System.Numerics;
using Game.Model;

namespace Game.World;

/// <summary>The figure of the player himself. It can walk after another one.</summary>
public sealed class HeroView : PlayerView
{
    /// <summary>Nearer than this he has caught up.</summary>
    const float Near = 2;

    const float EffectUnit = 10000;

    /// <summary>No buff makes him slower or faster than this.</summary>
    const float Slowest = 0.25f, Fastest = 4;

    SceneObject? _followTarget;
    Action? _onCaughtUp;

    /// <summary>Where he was held up, and where the player had sent him.</summary>
    (Vector3 Place, Vector3 Goal)? _heldUp;

    /// <summary>He runs after somebody.</summary>
    public bool IsFollowing => _followTarget is not null;

    /// <summary>The joystick moves him.</summary>
    public bool IsSteered { get; set; }

    public bool IsWalking => IsSteered || IsOnWay;

    protected override bool IsMovedByHand => IsSteered;

    /// <summary>Two buffs change how fast he walks, in whatever scene he is.</summary>
    protected override float BuffFactor
    {
        get
        {
            var factor = 1f;
            foreach (var buff in PlayerModel.Instance.GetBuffs())
                if (buff is { buffId: Known.Buffer.Escort or Known.Buffer.Haste, effect: > 0 })
                    factor *= Math.Clamp(EffectUnit / buff.effect, Slowest, Fastest);
            return factor;
        }
    }

    internal static void FollowBuff(PlayerBuffNotify buff) => WorldManager.Instance.GetHeroView()?.Get<HeroView>()?.SetSpeed();

    /// <summary>Walks after somebody; whatever stops the hero ends it.</summary>
    /// <param name="onCaughtUp">Called once, when he has got there.</param>
    public void SetFollowTarget(SceneObject target, Action onCaughtUp)
    {
        (_followTarget, _onCaughtUp) = (target, onCaughtUp);
        CancelCalls(nameof(Follow));
        WalkTowards(target.Position);
        CallLater(Follow, 1, 1);
    }

    /// <summary>Stands still until <see cref="GoOn"/>, and others see it.</summary>
    public void HoldUp()
    {
        // Who is held up once more has his goal already.
        var way = IsFollowing ? null : Goal is { } goal ? (Node.Position, goal) : _heldUp;
        StopAndIdle();
        WorldManager.Instance.TellPlace();
        _heldUp = way;
    }

    /// <summary>Sets out again, unless he has left the place meanwhile. Who was being led is led on.</summary>
    public void GoOn()
    {
        if (_heldUp is { } way && way.Place == Node.Position)
            WalkToPoint(way.Goal);
        _heldUp = null;
        MissionGuidePathFinder.Instance.LeadOn();
    }

    public override void StopAndIdle()
    {
        _heldUp = null;
        EndFollowing();
        base.StopAndIdle();
    }

    public override void DestroyMe()
    {
        EndFollowing();
        base.DestroyMe();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!_followTarget.IsAlive() || Vector3.Distance(Node.Position, _followTarget.Position) >= Near)
            return;
        var caughtUp = _onCaughtUp;
        StopAndIdle();
        caughtUp?.Invoke();
    }

    void Follow()
    {
        if (_followTarget.IsAlive())
            WalkTowards(_followTarget.Position);
        else
            StopAndIdle();
    }

    /// <summary>The player wants something else.</summary>
    public void EndFollowing()
    {
        (_followTarget, _onCaughtUp) = (null, null);
        CancelCalls(nameof(Follow));
    }
}
