/*
 * Shows a fired trick as a text over the unit, a clip of the trick's owner and effects on the
 * field. Show decides whether the trick may be seen, and Play goes through the entries that
 * TrickEffect.Read takes from the row. An entry goes to PlayAnimated when its number leads to a
 * skill animation of the owner's species, otherwise to PlayDirect; both end in SkillEffects.Spawn.
 * What they return tells Show whether to mark the group of states as shown, which keeps its later
 * tricks from playing.
 */
using System.Globalization;
using Game.Model;

namespace Game.Battle;

/// <summary>Shows a pet's trick that has fired: its name, what its owner does, and the effects on those whom it touches.</summary>
static class TrickEffects
{
    const int Ground = 2, WholeRow = 2;

    static readonly Colour NameColour = new(0, 1, 0);

    /// <param name="states">What the trick is part of; of all that fire there, the first that has something to show is shown.</param>
    public static void Show(MonsterController unit, TrickState state, object states, BattleController battle)
    {
        if (state.trick is not { } trick)
        {
            Log.Error($"BattleStateHandler.PlayState: trickState 或 trick 为 null，跳过特技显示 id={state.trickId}");
            return;
        }
        // Stands before the check of ShownTricks, so a trick whose group has already been shown
        // still gets its text.
        if (trick.triggerTip || DeveloperSwitches.DebugMode)
            unit.AddHUDText(
                trick.name == "" && DeveloperSwitches.DebugMode ? I18nMessagesManager.gettext("特技") + trick.id : I18nMessagesManager.gettext(trick.name), NameColour, 1);
        var handler = battle.battleNetworkHandler?.instController?.States;
        if (handler is null || handler.ShownTricks.Contains(states))
            return;
        // The group is marked only when something was seen; a trick with nothing to show leaves
        // the chance to the next one.
        if (Play(battle.Units.GetMonsterFromSoldierID(handler.TrickOwner) ?? unit, state, trick, battle))
            handler.ShownTricks.Add(states);
    }

    /// <returns>Whether there was something to see.</returns>
    static bool Play(MonsterController owner, TrickState state, Trick trick, BattleController battle)
    {
        var isShown = !owner.IsDead() && !string.IsNullOrEmpty(trick.playAction);
        if (isShown)
            owner.PlayAnimation(trick.playAction);
        // Ids 0, 7, 7 and 9 give units 7 and 9, or 7 alone when 9 isn't found.
        var targets = state.trickEffectorIdSet.Where(static id => id > 0).Distinct()
            .Select(id => battle.Units.GetMonsterFromSoldierID(id.ToString(CultureInfo.InvariantCulture))).OfType<MonsterController>().ToList();
        // The operator |= evaluates its right side even when isShown is already true, so each
        // entry plays; || would stop at the first success. A number without a configuration goes
        // to PlayDirect, which takes it as the effect's name.
        foreach (var effect in TrickEffect.Read(trick.effectType))
            isShown |= effect.Skill is { } skill && FindConfig(owner.GetPetID(), skill, trick) is { } config
                ? PlayAnimated(effect, skill, config, owner, targets, trick, battle)
                : PlayDirect(effect, targets, trick, battle);
        return isShown;
    }

    static SkillConfigInfo? FindConfig(int petId, int skill, Trick trick)
    {
        var configs = BattleConfigManager.Instance;
        // Goes from the particular to the general: skill 1001 in a trick of category 3 tries 1001,
        // then -3, then -1. Skill 0 begins with the category.
        return (skill == 0 ? null : configs.getSkillConfigInfo(petId, skill)) ?? configs.getSkillConfigInfo(petId, -trick.category) ?? configs.getSkillConfigInfo(petId, -1);
    }

    static bool PlayAnimated(TrickEffect effect, int skill, SkillConfigInfo config, MonsterController owner, List<MonsterController> targets, Trick trick,
        BattleController battle)
    {
        if (!SystemSetting.ShowEffect)
            return false;
        var isShown = false;
        // An effect that flies to a unit is spawned once for each target; any other only once,
        // with the first target, or the owner if there is none, as its goal.
        foreach (var node in EffectsOf(config.AttackNodes))
            if (!owner.IsDead())
                foreach (var target in node.Flight is { Target: EffectPlace.Unit } && targets.Count > 0 ? targets : [targets.FirstOrDefault() ?? owner])
                    Spawn(node, trick.effectPosition, 0, owner, target, isHit: false);
        foreach (var node in EffectsOf(config.InjureNodes))
        {
            // An effect for a row or the centre would lie on itself once per target, so the first
            // target stands for all. With three targets, one on the ground without the whole-row
            // scope appears three times.
            var isForAll = trick.hitEffectScope == WholeRow || trick.hitEffectPosition != Ground && node.Target != EffectPlace.Unit;
            foreach (var target in isForAll ? targets.Take(1) : targets)
                Spawn(node, trick.hitEffectPosition, trick.hitEffectScope, target, target, isHit: true);
        }
        return isShown;

        void Spawn(NormalEffectNode node, int position, int scope, MonsterController unit, MonsterController target, bool isHit)
        {
            if (node.Name == "")
                return;
            // The whole row goes before the ground, and the ground before the node's own place.
            // The entry's scale multiplies that of the node: 1.5 and 2 give 3, before the size of
            // the unit counts.
            SkillEffects.Spawn(SkillEffects.Rename(node.Name, skill), node,
                scope == WholeRow ? EffectPlace.OwnRow : position == Ground ? EffectPlace.Unit : node.Target,
                position == Ground ? "Mount_Shadow" : node.Mount, unit, target, battle, isHit, effect.Scale, effect.Delay);
            isShown = true;
        }
    }

    static bool PlayDirect(TrickEffect effect, List<MonsterController> targets, Trick trick, BattleController battle)
    {
        // There is no node here, so place and mount come from the trick's row alone.
        var isForAll = trick.hitEffectScope == WholeRow;
        foreach (var target in isForAll ? targets.Take(1) : targets)
            SkillEffects.Spawn(effect.Name.ToLowerInvariant(), null, isForAll ? EffectPlace.OwnRow : EffectPlace.Unit,
                trick.hitEffectPosition == Ground ? "Mount_Shadow" : "", target, target, battle, isHit: true, effect.Scale, effect.Delay);
        return targets.Count > 0;
    }

    /// <summary>
    /// Drops shakes, cameras and the like. The nodes' play times aren't used: only the entry's
    /// delay holds an effect back.
    /// </summary>
    static IEnumerable<NormalEffectNode> EffectsOf(List<BaseActionNode> steps) => steps.SelectMany(static step => step.Effects).OfType<NormalEffectNode>();
}

/// <summary>One of the effects that a trick's row lists: a skill whose effects it borrows, or an effect by its name.</summary>
/// <param name="Skill">Null when it is named.</param>
record TrickEffect(string Name, int? Skill, float Scale, float Delay)
{
    /// <param name="text">As in "1001|scale=1.5|delay=0.3;fx_fire_hit"; "0" is none.</param>
    public static IEnumerable<TrickEffect> Read(string? text)
    {
        if (string.IsNullOrEmpty(text) || text == "0")
            yield break;
        foreach (var entry in text.Split(';'))
        {
            // The example above gives skill 1001 with scale 1.5 and delay 0.3, then a named effect
            // with scale 1 and delay 0. An empty entry, as after a last semicolon, is passed over.
            var fields = entry.Split('|', StringSplitOptions.TrimEntries);
            if (fields[0] == "")
                continue;
            var scale = Number("scale=");
            yield return new TrickEffect(fields[0], int.TryParse(fields[0], out var skill) ? skill : null, scale > 0 ? scale : 1, Math.Max(0, Number("delay=")));

            // The last field of that name counts. A missing or unreadable one gives 0, which the
            // caller turns into scale 1 or no delay.
            float Number(string name) => fields.LastOrDefault(field => field.StartsWith(name, StringComparison.OrdinalIgnoreCase)) is { } found
                && float.TryParse(found.AsSpan(name.Length), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
        }
    }
}
