/*
 * Carries out one command on the context, changing its units, orbs, phase and step index in place,
 * and returns a record of it. Resolve lets the actor act, empties its gauge through the timeline,
 * gives back an orb, and only then decides whether a side has fallen. It doesn't choose who is
 * next: the caller asks the timeline for that afterwards.
 */
namespace Game.Battle;

/// <summary>Works out what a command does.</summary>
public sealed class SorcenBattleResolver(SorcenBattleTimeline timeline)
{
    const int SkillCost = 3, LeastDamage = 1;
    const float SkillPower = 1.8f, Protection = 0.3f;

    public static int GetOrbCost(SorcenBattleUnit actor, int skillId) => skillId >= 1 ? SkillCost : 0;

    public SorcenBattleStepResult Resolve(SorcenBattleContext context, SorcenBattleCommand command)
    {
        var orb = context.orb;
        var result = new SorcenBattleStepResult
        {
            stepIndex = context.stepIndex++,
            timelineTime = context.timelineTime,
            actorId = command.actorId,
            skillId = command.skillId,
            orbBefore = orb.current,
        };
        // With a dead or unknown actor the step index has still moved on, but nobody acts, no orb
        // comes back and the phase stays as it was.
        if (context.GetUnit(command.actorId) is { } actor && actor.IsAlive())
        {
            context.phase = SorcenBattlePhase.Resolving;
            // A stunned or frozen actor loses the blow, but its turn still ends below: were its
            // gauge left full, the timeline could choose it again and again.
            if (actor.controlState is not (SorcenControlState.Stun or SorcenControlState.Frozen))
                Act(context, command, actor, result);
            timeline.FinishActorTurn(actor);
            orb.current = Math.Min(orb.max, orb.current + orb.recoverPerAction);
            Decide(context, result);
        }
        result.orbAfter = orb.current;
        context.FillSnapshot(result.unitsAfter);
        return result;
    }

    /// <summary>Whoever can't use or pay the skill strikes an ordinary blow.</summary>
    static void Act(SorcenBattleContext context, SorcenBattleCommand command, SorcenBattleUnit actor, SorcenBattleStepResult result)
    {
        var cost = GetOrbCost(actor, command.skillId);
        if (cost > context.orb.current || (cost > 0 && actor.controlState == SorcenControlState.Silence))
        {
            // Written to both, so that the power below and the result agree on what was really
            // struck.
            command.skillId = 0;
            result.skillId = 0;
            cost = 0;
        }
        context.orb.current -= cost;
        var power = command.skillId >= 1 ? SkillPower : 1;
        foreach (var target in TargetsOf(context, command, actor))
        {
            // Attack 100 against defense 45 gives 100 - 13.5, cut to 86; with a skill it is 180 -
            // 13.5, cut to 166.
            var damage = Math.Max(LeastDamage, (int)(power * actor.attack - Protection * target.defense));
            target.hp = Math.Max(0, target.hp - damage);
            result.damages.Add(new SorcenBattleDamage { sourceId = actor.id, targetId = target.id, value = damage, targetDead = !target.IsAlive() });
        }
    }

    /// <summary>The first living enemy stands in when none of the chosen ones lives.</summary>
    static List<SorcenBattleUnit> TargetsOf(SorcenBattleContext context, SorcenBattleCommand command, SorcenBattleUnit actor)
    {
        // The list is made before the first blow, so an id given twice is struck twice, even if
        // the first blow kills.
        var targets = command.targetIds.Select(context.GetUnit).OfType<SorcenBattleUnit>().Where(static unit => unit.IsAlive()).ToList();
        return targets.Count > 0 ? targets : [.. context.units.Where(unit => unit.side != actor.side && unit.IsAlive()).Take(1)];
    }

    static void Decide(SorcenBattleContext context, SorcenBattleStepResult result)
    {
        var (own, enemies) = (context.GetAliveUnits(SorcenBattleSide.Player).Count, context.GetAliveUnits(SorcenBattleSide.Enemy).Count);
        result.battleOver = own == 0 || enemies == 0;
        // Means something only when battleOver is set; while both sides stand it reads Enemy.
        result.winSide = enemies == 0 ? SorcenBattleSide.Player : SorcenBattleSide.Enemy;
        context.phase = result.battleOver ? SorcenBattlePhase.Finished : SorcenBattlePhase.Idle;
    }
}
