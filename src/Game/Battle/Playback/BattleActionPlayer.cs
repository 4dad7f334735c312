using Game.Fx;

namespace Game.Battle;

/// <summary>Plays one side of a skill, step by step: what its user does, or what those do whom it hits.</summary>
sealed class BattleActionPlayer : Component
{
    /// <summary>Real seconds after which a step that doesn't end is given up.</summary>
    const double Patience = 10;

    const float StartDelay = 0.1f, ReturnTime = 0.5f, AtHome = 1e-10f;

    readonly List<BaseEffectNode> _waitingEffects = [];
    GameVideoGeneralActionPlayer _owner = null!;
    BattleInstController _sequencer = null!;
    GameVideoGeneralAction _action = null!;
    SkillConfigInfo _config = null!;
    List<BaseActionNode> _steps = [];
    List<BatterActionState> _combo = [];
    bool _isAttack, _movesCamera, _hasEnded, _hasToldOthers;
    double _startTime, _realStart;
    int _next, _hit;
    BaseActionNode? _step;

    /// <summary>Whoever plays the step and says when it has ended: where somebody is covered, his protector.</summary>
    MonsterController? _actor;

    public MonsterController? Unit { get => field.IsAlive() ? field : null; private set; }

    public bool HasBegun { get; private set; }

    public bool IsComplete { get; private set; }

    BattleController Battle => _sequencer.GetBattleController();

    MonsterController? Target => Battle.Units.GetMonsterFromSoldierID(_sequencer.GetCurrentTargetId());

    public void Init(GameVideoGeneralActionPlayer owner, BattleInstController sequencer, GameVideoGeneralAction action, SkillConfigInfo config,
        MonsterController? unit, bool isAttack, bool movesCamera)
    {
        _owner = owner;
        _sequencer = sequencer;
        _action = action;
        _config = config;
        _isAttack = isAttack;
        _movesCamera = movesCamera;
        _steps = isAttack ? config.AttackNodes : config.InjureNodes;
        _combo = [.. action.allTargetState.OfType<BatterActionState>()];
        Unit = unit;
        if (unit is null)
        {
            Log.Error(I18nMessagesManager.gettext("战斗指令对应的怪物已经不存在 怪物id=") + (isAttack ? action.trigger?.id : sequencer.GetCurrentTargetId()));
            return;
        }
        unit.targetLine?.StopDrawing();
        unit.RemoveCircleReference();
        if (!isAttack && _combo.Count > 1)
            TipManager.AddGreenTip(I18nMessagesManager.gettext("连击数:") + _combo.Count);
    }

    /// <summary>Begins, or goes on with the next step.</summary>
    public void Play()
    {
        HasBegun = true;
        _realStart = Clock.RealNow;
        if (Unit is { } unit && _next < _steps.Count)
            Begin(unit, _steps[_next++]);
        else if (Unit is { } away && !away.IsDead() && (away.Node.Position - away.originPosition).LengthSquared() >= AtHome)
        {
            _step = null;
            away.ReturnToOrigin();
            CallLater(Complete, ReturnTime);
        }
        else
            Complete();
    }

    public void DelayPlay()
    {
        HasBegun = true;
        CallLater(Play, StartDelay);
    }

    /// <summary>What the current hit of a combo does, or the whole skill. A protector may step in for each of them.</summary>
    List<GameVideoTargetState> Hit => _combo.Count > 0 ? _combo[Math.Min(_hit, _combo.Count - 1)].allTargetState : _action.allTargetState;

    /// <summary>Everybody whom the current hit reaches; a protector takes the place of the one whom he covers.</summary>
    public List<string> GetInjurerIds() => ReachedBy(Hit);

    /// <summary>The same for all hits.</summary>
    List<string> AllInjurerIds => _combo.Count == 0 ? GetInjurerIds() : [.. _combo.SelectMany(hit => ReachedBy(hit.allTargetState)).Distinct()];

    List<string> ReachedBy(List<GameVideoTargetState> hit) =>
        [.. _action.originalTargetIdSet.Select(id => hit.OfType<ProtectState>().FirstOrDefault(cover => cover.protectId == id)?.id ?? id).Distinct()];

    /// <summary>Nothing of it goes on. Those who were still about it stand at their places again.</summary>
    public void Destroy()
    {
        if (_actor.IsAlive())
            _actor.actionEnd = null;
        if (HasBegun && !IsComplete)
        {
            Unit?.ResetPlace();
            if (!_isAttack)
                foreach (var id in AllInjurerIds)
                    Battle.Units.GetMonsterFromSoldierID(id)?.ResetPlace();
        }
        IsComplete = true;
        Node.Destroy(this);
    }

    protected override void OnUpdate()
    {
        if (_step is null || IsComplete)
            return;
        if (Clock.Scale > 0 && Clock.RealNow - _realStart > Patience)
        {
            Log.Error($"BattleActionPlayer: 当前动作节点超过10秒未结束，停止残留Tween并继续下一节点。node={_step.GetType().Name}, actionIndex={_next}");
            Unit?.Node.StopMotions();
            _waitingEffects.Clear();
            GoOn();
            return;
        }
        FireEffects();
        GoOnWhenDone();
    }

    void Begin(MonsterController unit, BaseActionNode step)
    {
        _step = step;
        _hasEnded = false;
        _startTime = Clock.Now;
        _waitingEffects.Clear();
        _waitingEffects.AddRange(step.Effects);
        var hits = step is NormalActionNode && !_isAttack ? Injurers().ToList() : [];
        var actor = _actor = hits.Count == 0 || hits.Contains(unit) ? unit : hits[0];
        actor.actionEnd = _ => End(actor);
        switch (step)
        {
            case MoveActionNode move:
                if (!move.Center)
                    unit.skillTarget = Target;
                unit.PlayMoveNode(move);
                break;
            case MoveBackActionNode back:
                unit.PlayMoveBackNode(back);
                break;
            case NormalActionNode act when _isAttack:
                unit.skillTarget = Target;
                unit.PlayNormalNode(act);
                break;
            case NormalActionNode act when hits.Count > 0:
                hits.ForEach(hit => hit.PlayNormalActionNode(ClipOf(hit, act), act.DelayTime));
                break;
            case NormalActionNode:
                _hasEnded = true;
                break;
        }
        FireEffects();
    }

    /// <summary>The step has been played.</summary>
    void End(MonsterController actor)
    {
        _hasEnded = true;
        // Who is struck down as he strikes falls where he came from.
        if (_waitingEffects.Count == 0 && _next < _steps.Count && (_isAttack || !actor.IsDead()))
            actor.PlayIdleAnimation();
        else
            actor.Rest();
        GoOnWhenDone();
    }

    void GoOnWhenDone()
    {
        if (_step is not null && _hasEnded && _waitingEffects.Count == 0 && !IsComplete)
            GoOn();
    }

    void GoOn()
    {
        if (_actor.IsAlive())
            _actor.actionEnd = null;
        if (!_isAttack && _step is NormalActionNode && _hit < _combo.Count - 1)
            _hit++;
        Play();
    }

    void Complete()
    {
        if (IsComplete)
            return;
        (IsComplete, _step) = (true, null);
        Unit?.Rest();
        _owner.CheckFinish();
    }

    void FireEffects()
    {
        var time = (float)(Clock.Now - _startTime);
        for (var i = 0; i < _waitingEffects.Count;)
        {
            var effect = _waitingEffects[i];
            if (effect.PlayTime > time)
            {
                i++;
                continue;
            }
            _waitingEffects.RemoveAt(i);
            if (Unit is { } unit)
                Fire(effect, unit);
        }
    }

    void Fire(BaseEffectNode effect, MonsterController unit)
    {
        switch (effect)
        {
            case TakeDamageEffectNode:
                _owner.PlayInjureAction();
                break;
            case ShowInjureEffectNode when !_isAttack:
                ShowInjure();
                break;
            case NormalEffectNode node:
                SkillEffects.Play(node, _action, _config, unit, _isAttack, [.. Injurers().Where(hit => _isAttack || !Escapes(hit))], Battle);
                break;
            case ScreenShakeEffectNode shake:
                CameraShake.Instance.Launch(shake.DelayTime, shake.Power);
                break;
            case CameraEffectNode camera when _movesCamera:
                if (SkillCameras.NameFor(camera.Name, _action.skill, unit, _isAttack, Battle) is { } name)
                    Battle.Cameras.SwitchCamera(name, camera.Follow ? unit.Node : null);
                break;
            case HideEffectNode hide:
                unit.PlayBodyHide(hide);
                break;
            case BodyShiftEffectNode shift:
                unit.PlayBodyShift(shift);
                break;
            case GhostEffectNode ghost:
                unit.PlayShadowMotionNode(ghost);
                break;
            case TrailEffectNode trail:
                unit.PlayTrailEffect(trail);
                break;
        }
    }

    /// <summary>The hit is felt. A combo brings each of its hits home by itself, and the last step all that are left.</summary>
    void ShowInjure()
    {
        var touched = AllInjurerIds;
        if (_action.trigger is { } trigger && !touched.Contains(trigger.id))
            touched.Add(trigger.id);
        var states = _sequencer.States;
        if (!_hasToldOthers)
            states.HanderOtherTargetState(touched, _action.allTargetState);
        _hasToldOthers = true;
        var hits = _steps.Sum(static step => step.Effects.Count(static effect => effect is ShowInjureEffectNode));
        states.HandleBattleState(touched, _action.allTargetState, hits);
        if (_hit < _combo.Count)
            states.HandleBattleState(touched, _combo[_hit].allTargetState, SharesOf(_hit));
        if (_next == _steps.Count)
            foreach (var left in _combo.Skip(_hit + 1))
                states.HandleBattleState(touched, left.allTargetState, 1);
    }

    /// <summary>How often a hit of a combo is felt. With more steps than hits, the last ones share the last.</summary>
    int SharesOf(int hit)
    {
        var (current, shares) = (0, 0);
        foreach (var step in _steps)
        {
            if (current == hit)
                shares += step.Effects.Count(static effect => effect is ShowInjureEffectNode);
            if (step is NormalActionNode && current < _combo.Count - 1)
                current++;
        }
        return shares;
    }

    IEnumerable<MonsterController> Injurers() => GetInjurerIds().Select(id => Battle.Units.GetMonsterFromSoldierID(id)).OfType<MonsterController>();

    /// <summary>Strokes of a claw are seen only on whom it hits, but a bolt of lightning also where nobody stands any more.</summary>
    bool Escapes(MonsterController unit) => StateOf(unit) is DodgeState && _config.AttackNodes.Exists(static step => step is MoveActionNode);

    /// <summary>What the current hit makes of somebody. That he has stepped before another one comes first, and isn't all.</summary>
    GameVideoTargetState? StateOf(MonsterController unit) =>
        Hit.Find(state => state.id == unit.GetSoldierID() && state is not (SkillFireMpState or MpRevertState or TrickState or ProtectState));

    /// <summary>What somebody does who is hit: he dodges, falls with the last step of the hit that fells him, or does as the animation says.</summary>
    string ClipOf(MonsterController unit, NormalActionNode step) => StateOf(unit) switch
    {
        DodgeState or ParrySuccessState => "dodge",
        { dead: true } when _next == _steps.Count || _hit < _combo.Count - 1 => "die",
        ActionState { block: true } => "dodge",
        _ => step.Name,
    };
}
