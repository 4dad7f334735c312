namespace PracticeServer.Battles;

/// <content>What a skill does to those whom it reaches.</content>
sealed partial class Round
{
    const double Spread = 0.1, CriticalDamage = 1.5, BlockedDamage = 0.5, DefendedDamage = 0.25, StrikeBackDamage = 0.5;

    /// <summary>In a combo no hit is as hard as one alone.</summary>
    const double ComboDamage = 0.5;

    /// <summary>Ten-thousandths that everybody is born with. A pet's record tells only what it has gained.</summary>
    const double Critical = 500, Dodge = 300;

    const int ComboHits = 3, Regained = 1, RegainedWhenHit = 2;

    void Use(Fighter user, Skill skill, List<Fighter> targets)
    {
        List<GameVideoTargetState> states = [];
        _actions.Add(new GameVideoGeneralAction
        {
            trigger = new() { id = user.Id },
            skillId = skill.id,
            originalTargetIdSet = targets.ConvertAll(static target => target.Id),
            allTargetState = states,
        });
        if (skill.mp != 0)
            states.Add(new SkillFireMpState { id = user.Id, mp = user.ChangeMagic(skill.mp) });
        Regain(user, tables.Find<MpRule>(Regained)!.triggerMp, states);
        if (IsDefence(skill))
        {
            user.IsDefending = true;
            return;
        }
        if (skill.category != Skills.Combo)
        {
            foreach (var target in targets)
                Reach(user, skill, target, 1, states);
            return;
        }
        for (var hit = 0; hit < ComboHits && targets[0].IsUp && user.IsUp; hit++)
        {
            var combo = new BatterActionState { id = user.Id, allTargetState = [] };
            states.Add(combo);
            Reach(user, skill, targets[0], ComboDamage, combo.allTargetState);
        }
    }

    void Reach(Fighter user, Skill skill, Fighter target, double share, List<GameVideoTargetState> states)
    {
        var power = Skills.Number(skill.targetHp) * share;
        if (power > 0)
            states.Add(Changed(target, target.ChangeHealth((long)Around(user.Strength.treatment * power, Spread))));
        else if (power < 0)
            target = Strike(user, skill, target, -power, states);
        if (target.IsUp && (power >= 0 || states.Exists(state => state is ActionState && state.id == target.Id)))
            LayBuffs(skill, target, states);
    }

    /// <returns>Who took the blow.</returns>
    Fighter Strike(Fighter user, Skill skill, Fighter target, double power, List<GameVideoTargetState> states)
    {
        var isMagic = Skills.IsMagic(skill);
        if (skill.targetCount == 1 && MatesOf(target).Standing.Find(mate => mate != target && !mate.Has(Known.Buffer.Asleep) && Fires(mate, Known.Trick.Protect, states)) is { } protector)
        {
            states.Add(new ProtectState { id = protector.Id, protectId = target.Id });
            target = protector;
        }
        var (own, its) = (user.Strength, target.Strength);
        if (!target.Has(Known.Buffer.Asleep) && !dice.Happens((isMagic ? own.magicHitRate - its.magicDodgeRate : own.phyHitRate - its.phyDodgeRate) - Dodge))
        {
            states.Add(new DodgeState { id = target.Id });
            return target;
        }
        var isCritical = dice.Happens(Critical + (isMagic ? own.magicCritRate : own.phyCritRate));
        var isBlocked = !isMagic && dice.Happens(its.blockRate);
        var attack = user.Attack(isMagic);
        var damage = Around(power * attack * attack / (attack + target.Defence(isMagic)), Spread)
            * (isCritical ? CriticalDamage : 1) * (isBlocked ? BlockedDamage : 1) * (target.IsDefending ? DefendedDamage : 1);
        var lost = target.ChangeHealth(-Math.Max(1, (long)damage));
        states.Add(new ActionState { id = target.Id, hp = lost, cirt = isCritical, block = isBlocked, dead = !target.IsUp });
        if (Skills.Number(skill.triggerHp) is > 0 and var drunk && user.ChangeHealth((long)(-lost * drunk)) is > 0 and var gained)
            states.Add(new AbsorbState { id = user.Id, hp = gained });
        if (!target.IsUp)
            return target;
        Regain(target, tables.Find<MpRule>(RegainedWhenHit)!.targetMp, states);
        if (target.Record.buffStates.RemoveAll(static state => state.buffId == Known.Buffer.Asleep) > 0)
            states.Add(new BufferRemoveState { id = target.Id, buffId = [Known.Buffer.Asleep] });
        else if (!isMagic && MatesOf(user) != MatesOf(target) && Fires(target, Known.Trick.StrikeBack, states))
            states.Add(new SquelchState { id = user.Id, squelchId = target.Id, hp = (int)user.ChangeHealth((long)(lost * StrikeBackDamage)), dead = !user.IsUp });
        return target;
    }

    /// <summary>Buffs of one kind take each other's place.</summary>
    void LayBuffs(Skill skill, Fighter target, List<GameVideoTargetState> states)
    {
        for (var i = 0; i < skill.targetBuffId.Count; i++)
        {
            if (!dice.Happens(Skills.Number(skill.targetBuffRate)))
                continue;
            var kind = tables.Find<Buffer>(skill.targetBuffId[i])!;
            target.Record.buffStates.RemoveAll(old => old.buffId == kind.id || kind.mutexType > 0 && tables.Find<Buffer>(old.buffId)!.mutexType == kind.mutexType);
            var buff = new RoundBuffState
            {
                id = target.Id,
                buffId = kind.id,
                round = skill.targetBuffRound[i],
                effect = (long)Skills.Number(skill.targetBuffEffect[i]),
            };
            target.Record.buffStates.Add(buff);
            states.Add(Records.Copy(buff));
        }
    }

    /// <summary>A trick of his may step in, and is named then.</summary>
    bool Fires(Fighter fighter, int trick, List<GameVideoTargetState> states)
    {
        if (!fighter.Record.trickIds.Contains(trick) || !dice.Happens(Skills.Number(tables.Find<Trick>(trick)!.probability)))
            return false;
        states.Add(new TrickState { id = fighter.Id, trickId = trick, trickEffectorIdSet = [long.Parse(fighter.Id, CultureInfo.InvariantCulture)], allTargetState = [] });
        return true;
    }

    static void Regain(Fighter fighter, int mp, List<GameVideoTargetState> states)
    {
        if (fighter.ChangeMagic(mp) is > 0 and var gained)
            states.Add(new MpRevertState { id = fighter.Id, mp = gained });
    }
}
