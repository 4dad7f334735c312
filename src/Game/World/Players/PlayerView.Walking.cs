using System.Numerics;
using Game.Assets;

namespace Game.World;

/// <content>Walks over the map's mesh.</content>
public partial class PlayerView
{
    const string StepSound = "sound_character/sound_setp_01";

    /// <summary>How far away the mesh may be: at the start, from a figure that has left it, and from where it is to go.</summary>
    const float SnapAtStart = 10, SnapOnWay = 3, SnapOfGoal = 2;

    const float RetryDelay = 0.5f;

    /// <summary>How far apart the places are at which he looks for a way.</summary>
    const float Stride = 0.5f;

    NavigationAgent? _agent;
    Vector3? _targetPoint;
    float _buff = 1;
    bool _isHeard;

    /// <summary>He has gone on unseen.</summary>
    bool _wasHidden;

    /// <summary>Metres a second.</summary>
    public float Speed => (_dto?.moveSpeed ?? UsualSpeed) * BuffFactor * RidingFactor;

    /// <summary>Where he is going; null when he stands.</summary>
    protected Vector3? Goal => IsStop() ? null : _targetPoint;

    /// <summary>True also in the frame of his last step, which may take him into something.</summary>
    protected bool IsOnWay => _targetPoint is not null;

    /// <summary>What makes him faster or slower for a while.</summary>
    protected virtual float BuffFactor => _buff;

    /// <summary>The hero's steps are no longer heard.</summary>
    public static void StopStepSound() => AudioManager.Instance.StopSound(StepSound);

    public bool IsStop() => _agent is not { IsActive: true, HasPath: true };

    /// <summary>A positive scale divides the speed; another one multiplies it by its size, which takes that back.</summary>
    public void ChangePlayerSpeed(float speedScale)
    {
        if (speedScale == 0)
            return;
        _buff = speedScale > 0 ? _buff / speedScale : _buff * -speedScale;
        SetSpeed();
    }

    /// <summary>Sets out for a point, or stays where no way leads near it.</summary>
    public void WalkToPoint(Vector3 point)
    {
        if (_dto is null || !float.IsFinite(point.X + point.Y + point.Z))
            return;
        (_dto.x, _dto.y) = (point.X, point.Z);
        if (IsHero)
            WorldManager.Instance.PlanWalk(point.X, point.Z);
        if (_agent is null)
        {
            // He has only just come.
            _targetPoint = point;
            return;
        }
        CancelCalls(nameof(WalkOn));
        _agent.Enabled = true;
        if (!_agent.IsOnMesh && Navigation.Nearest(Node.Position, SnapOnWay, out var ground))
            Node.Position = ground;
        _agent.ClearPath();
        if (_agent.IsOnMesh && Navigation.Nearest(point, SnapOfGoal, out var goal))
        {
            _targetPoint = goal;
            _agent.SetDestination(goal);
        }
    }

    /// <summary>Sets out for a point. Where no way leads near it, he goes as far along the line to it as he can.</summary>
    public void WalkTowards(Vector3 point)
    {
        var (here, length) = (Node.Position, Vector3.Distance(Node.Position, point));
        var goal = point;
        for (var left = length - Stride; left > 0 && !(Navigation.Nearest(goal, SnapOfGoal, out var place) && Navigation.Connects(here, place)); left -= Stride)
            goal = SceneGround.GetSceneStandPosition(Vector3.Lerp(here, point, left / length));
        WalkToPoint(goal);
    }

    /// <summary>Stands at a point at once.</summary>
    public void StopWalk(Vector3 point)
    {
        if (_dto is not null)
            (_dto.x, _dto.y) = (point.X, point.Z);
        _targetPoint = null;
        CancelCalls(nameof(WalkOn));
        _agent?.ClearPath();
        Node.Position = point;
        PlayIdleAnimation();
    }

    public virtual void StopAndIdle() => StopWalk(Node.Position);

    public void PlayRunAnimation()
    {
        Play("run");
        if (!IsHero || _isHeard)
            return;
        _isHeard = true;
        AudioManager.Instance.PlaySound(StepSound, new AudioOption { isLoop = true, stayTime = 60 });
    }

    public void PlayIdleAnimation()
    {
        Play("idle", crossFade: true);
        StopSound();
    }

    /// <summary>Who moves the figure by hand shows it running himself.</summary>
    protected virtual bool IsMovedByHand => false;

    protected override void OnDisabled() => _wasHidden = !IsHero;

    protected override void OnUpdate()
    {
        if (_agent is not { IsActive: true } || IsMovedByHand)
            return;
        if (_wasHidden && Navigation.Mesh is not null)
            Reappear();
        if (_agent.HasPath)
            PlayRunAnimation();
        else
        {
            PlayIdleAnimation();
            Arrive();
        }
    }

    /// <summary>Figures don't walk while they are hidden. By now he is where he was going.</summary>
    void Reappear()
    {
        _wasHidden = false;
        if (!Navigation.Nearest(SceneGround.GetSceneStandPosition(new Vector3(_dto!.x, 0, _dto.y)), SnapOfGoal, out var place)
            || Vector3.Distance(place, Node.Position) < Stride)
            return;
        StopWalk(place);
        PetFollowers.Instance.ResetFolloPetPosition(_dto.id);
    }

    void Arrive()
    {
        if (_targetPoint is null || IsCallPending(nameof(WalkOn)))
            return;
        if (IsHero && MissionGuidePathFinder.Instance.IsPathFinding(Node.Position))
        {
            // He has been held up on the way.
            CallLater(WalkOn, RetryDelay);
            return;
        }
        _targetPoint = null;
        if (IsHero)
            WorldManager.Instance.GiveUpWay();
    }

    void WalkOn()
    {
        if (_targetPoint is { } goal && Vector3.Distance(goal, Node.Position) > SnapOfGoal)
            WalkToPoint(goal);
        else
            _targetPoint = null;
    }

    protected void SetSpeed()
    {
        if (_agent is not null)
            _agent.Speed = Speed;
    }

    void StopSound()
    {
        if (!_isHeard)
            return;
        _isHeard = false;
        StopStepSound();
    }
}
