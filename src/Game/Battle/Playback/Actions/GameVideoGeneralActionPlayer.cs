using Game.UI;

namespace Game.Battle;

/// <summary>A unit uses a skill: it plays its side, and at the right moment those whom it hits play theirs.</summary>
sealed class GameVideoGeneralActionPlayer : BaseBattleInstPlayer
{
    const float ShortTime = 0.5f, UnseenTime = 1;

    /// <summary>The share of skills for which the camera leaves its place.</summary>
    const float CameraShare = 0.65f;

    /// <summary>The species whose animations are used when a pet has none of its own.</summary>
    const int StandardPet = 16;

    BattleActionPlayer? _attack, _injure;
    bool _waitsForAttack;

    GameVideoGeneralAction Skill => (GameVideoGeneralAction)Action;

    /// <summary>The skill reaches those at whom it is aimed.</summary>
    internal void PlayInjureAction()
    {
        if (_injure is null || _attack is null || _injure.HasBegun)
            return;
        // Who hits himself must have come to rest before he can be hit.
        if (Skill.trigger is { } trigger && _injure.GetInjurerIds().Contains(trigger.id) && !_attack.IsComplete)
        {
            _waitsForAttack = true;
            return;
        }
        var hit = _injure.Unit;
        // With nothing to play it has ended by the next line, and the action with it.
        _injure.Play();
        hit?.PlayInjureSpecialEffect(Skill.skillId);
    }

    /// <summary>One of the sides has ended.</summary>
    internal void CheckFinish()
    {
        if (_attack is not { IsComplete: true } || _injure is null)
            return;
        if (!_injure.HasBegun)
        {
            // An animation that never says when it hits does so at its end.
            if (_waitsForAttack)
                _injure.DelayPlay();
            else
                PlayInjureAction();
            return;
        }
        if (!_injure.IsComplete)
            return;
        End();
        Finish();
    }

    public override void ForceCleanup()
    {
        base.ForceCleanup();
        var attacker = _attack?.Unit;
        End();
        States.ApplyRest();
        attacker?.Rest();
        Rest();
    }

    protected override void DoExcute()
    {
        BattleInfoOutput.Write(Skill, Battle);
        if (DeveloperSwitches.DebugMode)
            BattleInfoOutput.OutputGameVideoTargetStates(Skill.allTargetState);
        ShowMp();
        var attacker = Battle.Units.GetMonsterFromSoldierID((Skill.trigger ?? Skill.trickTrigger)?.id);
        if (AppUtils.IsDefendSkill(Skill.skillId))
        {
            attacker?.PlayInjureSpecialEffect(Skill.skillId);
            DelayFinish(ShortTime);
            States.ApplyAll();
            return;
        }
        if (Skill.skill is { } row)
            Battle.Panels.SetSkillPanelText(I18nMessagesManager.gettext(row.name));
        if (attacker is null || FindConfig(attacker.GetPetID()) is not { } config)
        {
            States.ApplyAll();
            DelayFinish(attacker is null ? ShortTime : UnseenTime);
            return;
        }
        var isOwn = attacker.side == MonsterController.MonsterSide.Player;
        var movesCamera = isOwn && (DeveloperSwitches.SkillConfigMode || Random.Shared.NextSingle() <= CameraShare);
        _attack = Battle.Node.Add<BattleActionPlayer>();
        _injure = Battle.Node.Add<BattleActionPlayer>();
        _attack.Init(this, Sequencer, Skill, config, attacker, isAttack: true, movesCamera);
        _injure.Init(this, Sequencer, Skill, config, Battle.Units.GetMonsterFromSoldierID(Sequencer.GetCurrentTargetId()), isAttack: false, movesCamera);
        _attack.Play();
    }

    protected override void Finish()
    {
        States.ApplyRest();
        base.Finish();
    }

    /// <summary>What the skill has cost, and what came back.</summary>
    void ShowMp()
    {
        var costs = new Dictionary<string, int>();
        foreach (var state in Skill.allTargetState.Concat(Skill.allTargetState.OfType<BatterActionState>().SelectMany(static hit => hit.allTargetState)))
            if (state is SkillFireMpState { mp: var fired })
                costs[state.id] = costs.GetValueOrDefault(state.id) + fired;
            else if (state is MpRevertState { mp: var back })
                costs[state.id] = costs.GetValueOrDefault(state.id) + back;
        foreach (var (id, mp) in costs)
        {
            GameDebuger.Log($"{I18nMessagesManager.gettext("MP恢复 怪物=")}{id} MP={mp}");
            if (Battle.Units.GetMonsterFromSoldierID(id) is { } unit)
                PetHealthControl.ControllerBar(unit, Battle, 0, mp);
        }
    }

    /// <summary>The pet's own way to use this skill, to use skills like it, or to attack at all.</summary>
    SkillConfigInfo? FindConfig(int petId)
    {
        var configs = BattleConfigManager.Instance;
        var category = -(Skill.skill?.category ?? 0);
        return configs.getSkillConfigInfo(petId, Skill.skill is { effectType: not 0 and var look } ? look : Skill.skillId)
            ?? configs.getSkillConfigInfo(petId, category)
            ?? configs.getSkillConfigInfo(petId, 1)
            ?? configs.getSkillConfigInfo(StandardPet, category);
    }

    /// <summary>The camera and all whom the skill has moved are where they were.</summary>
    void End()
    {
        if (!Battle.Cameras.CurrentCameraName.Contains("c_ready"))
            Battle.Cameras.SwitchCamera("ready");
        _attack?.Destroy();
        _injure?.Destroy();
        (_attack, _injure) = (null, null);
    }
}
