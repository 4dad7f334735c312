/*
 * Moves an NPC with a NavigationAgent and matches his animation to it, while subclasses decide
 * where he goes. OnStart notes his home, makes the agent and calls StartWalkAI; OnUpdate then
 * watches the agent and calls OnReachDestination when a walk has ended. A subclass answers by
 * planning its next WalkToPoint, usually after a rest.
 */
using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Lets somebody walk about on his own.</summary>
public abstract class NpcWalkAI : Component
{
    NavigationAgent? _agent;
    /// <summary>
    /// The model that _animation, _action and _walk belong to; Play sets them up again when another
    /// one appears.
    /// </summary>
    SceneObject? _model;
    AnimationPlayer? _animation;
    string _action = "", _walk = "";
    /// <summary>
    /// True at first, so that standing before the first walk isn't taken for an arrival.
    /// </summary>
    bool _isResting = true;

    /// <summary>Where he belongs.</summary>
    protected Vector3 Home { get; private set; }

    protected virtual float Speed => 2;

    /// <summary>Gives a person the way to walk that the map says, unless he has it already.</summary>
    public static void AddTo(SceneObject node, NpcConfigInfo config)
    {
        if (node.Get<NpcWalkAI>() is not null)
            return;
        if (config.findPathType == 1)
            node.Add(new RandomFindPathingAI
            {
                Radius = config.randomFindPathRadius,
                RestOut = config.randomFindPathRunbackDelay,
                RestHome = config.randomFindPathAIDelay,
            });
        else if (config is { findPathType: 2, findPathPoints.Count: > 0 })
            node.Add(new AssignationFindPathingAI { Config = config });
    }

    /// <summary>Stops him where he is, or lets him go on.</summary>
    public virtual void SetEnabled(bool enabled)
    {
        if (Enabled == enabled)
            return;
        Enabled = enabled;
        // Drops a walk that a rest had planned, which would otherwise set him off while stopped.
        // On resuming, the place where he stands counts as reached, so a stroller halted on his
        // way out rests and then turns back.
        CancelCalls();
        if (!enabled)
        {
            _agent?.ClearPath();
            Play("idle");
        }
        else if (_agent is not null)
            OnReachDestination();
    }

    protected override void OnStart()
    {
        // Home and the agent have to be there before StartWalkAI, which may already use both.
        Home = Node.Position;
        _agent = Node.Add<NavigationAgent>();
        _agent.Speed = Speed;
        StartWalkAI();
    }

    protected override void OnUpdate()
    {
        if (_agent is not { IsActive: true })
            return;
        if (_agent.HasPath)
        {
            _isResting = false;
            Play(_walk);
            return;
        }
        Play("idle");
        if (_isResting)
            return;
        // Set before the call, because a subclass may start a walk in it and so clear the flag.
        _isResting = true;
        OnReachDestination();
    }

    protected abstract void StartWalkAI();

    /// <summary>He has come to where he went.</summary>
    protected virtual void OnReachDestination() { }

    protected void WalkToPoint(Vector3 target)
    {
        _agent?.SetDestination(target);
        // Even a target to which the agent finds no path thus ends in OnReachDestination, and the
        // routine goes on.
        _isResting = false;
    }

    void Play(string action)
    {
        if (Node.Get<BaseNpcUnit>()?.GetNpcUnitGO() is not { } model)
        {
            _model = null;
            return;
        }
        if (model != _model)
        {
            _model = model;
            _animation = AppUtils.AnimationOf(model);
            _action = "";
            _walk = AppUtils.IsAnimationExist(_animation, "walk") ? "walk" : "run";
            // Before a model was known _walk was empty, so an empty action stands for walking.
            action = action == "" ? _walk : action;
        }
        if (action == _action)
            return;
        _action = action;
        AppUtils.PlayAnimation(_animation, action, crossFade: true);
    }
}
