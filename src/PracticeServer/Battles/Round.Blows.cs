/*
 * Carries out one skill and records its effects, in order, as states of a single action. Act calls
 * Use, which settles magic and then sends the targets or the hits through Reach; that heals or
 * strikes, then lays buffs. Strike returns whoever took the blow, so buffs follow it to a
 * protector. Fighters change at once, so later steps work with the health, magic and buffs that
 * earlier ones left.
 */
namespace PracticeServer.Battles;

/// <content>What a skill does to those whom it reaches.</content>
sealed partial class Round
{
    const double Spread = 0.1, StrikeBackDamage = 0.5;

    /// <summary>
    /// Ids of MpRule rows: the first gives triggerMp to whoever acts, the second targetMp to
    /// whoever survives a blow. Both rows must exist.
    /// </summary>
    const int Regained = 1, RegainedWhenHit = 2;

    void Use(Fighter user, Skill skill, List<Fighter> targets)
    {
        List<GameVideoTargetState> states = [];
        // The action holds this very list, so states added below still land in it, even when the
        // method returns early.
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
            // Play lets defenders act first and clears this after the round.
            user.IsDefending = true;
            return;
        }
        if (skill.Hits == 1)
        {
            foreach (var target in targets)
                Reach(user, skill, target, states);
            return;
        }
        // A strike back can fell the user between hits, so both are checked again each time.
        for (var hit = 0; hit < skill.Hits && targets[0].IsUp && user.IsUp; hit++)
        {
            // Each hit has its own list, so a dodged hit can't pass for a landed one when Reach
            // looks for an ActionState.
            var combo = new BatterActionState { id = user.Id, allTargetState = [] };
            states.Add(combo);
            Reach(user, skill, targets[0], combo.allTargetState);
        }
    }

    void Reach(Fighter user, Skill skill, Fighter target, List<GameVideoTargetState> states)
    {
        var power = skill.Power;
        if (power > 0)
            states.Add(Changed(target, target.ChangeHealth((long)Around(user.Strength.treatment * power, Spread))));
        else if (power < 0)
            target = Strike(user, skill, target, states);
        if (target.IsUp && (power >= 0 || states.Exists(state => state is ActionState && state.id == target.Id)))
            LayBuffs(skill, target, states);
    }

    /// <returns>Who took the blow.</returns>
    Fighter Strike(Fighter user, Skill skill, Fighter target, List<GameVideoTargetState> states)
    {
        // Fires must come last: it rolls dice and records the trick, so only a mate who can really
        // step in may get that far.
        if (!skill.IsForAll && MatesOf(target).Standing.Find(mate => mate != target && mate != user && !mate.Has(Known.Buffer.Asleep) && Fires(mate, Known.Trick.Protect, states)) is { } protector)
        {
            states.Add(new ProtectState { id = protector.Id, protectId = target.Id });
            target = protector;
        }
        var blow = new Blow(user, skill, target);
        if (!dice.Happens(blow.HitRate))
        {
            states.Add(new DodgeState { id = target.Id });
            return target;
        }
        var (isCritical, isBlocked) = (dice.Happens(blow.CriticalRate), dice.Happens(blow.BlockRate));
        var damage = Around(blow.Damage, Spread) * (isCritical ? Blow.CriticalDamage : 1) * (isBlocked ? Blow.BlockedDamage : 1);
        // A blow takes at least 1, even if damage is 0.4. The result is used as a negative number:
        // with -80, a drain of 0.25 heals 20 and a strike back costs the user 40.
        var lost = target.ChangeHealth(-Math.Max(1, (long)damage));
        states.Add(new ActionState { id = target.Id, hp = lost, cirt = isCritical, block = isBlocked, dead = !target.IsUp });
        if (Skills.Number(skill.triggerHp) is > 0 and var drunk && user.ChangeHealth((long)(-lost * drunk)) is > 0 and var gained)
            states.Add(new AbsorbState { id = user.Id, hp = gained });
        if (!target.IsUp)
            return target;
        Regain(target, tables.Find<MpRule>(RegainedWhenHit)!.targetMp, states);
        // Whoever is woken doesn't strike back. Buffs are laid after this, so a sleep from the
        // same hit lasts.
        if (target.Record.buffStates.RemoveAll(static state => state.buffId == Known.Buffer.Asleep) > 0)
            states.Add(new BufferRemoveState { id = target.Id, buffId = [Known.Buffer.Asleep] });
        else if (Skills.IsClose(skill) && MatesOf(user) != MatesOf(target) && Fires(target, Known.Trick.StrikeBack, states))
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
            // Kinds sharing a positive mutexType also oust each other; with 0, only the same id is
            // replaced.
            target.Record.buffStates.RemoveAll(old => old.buffId == kind.id || kind.mutexType > 0 && tables.Find<Buffer>(old.buffId)!.mutexType == kind.mutexType);
            var buff = new RoundBuffState
            {
                id = target.Id,
                buffId = kind.id,
                round = skill.targetBuffRound[i],
                effect = (long)Skills.Number(skill.targetBuffEffect[i]),
            };
            target.Record.buffStates.Add(buff);
            // PassTime counts the fighter's own buff down later, while this record should keep the
            // starting round.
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
