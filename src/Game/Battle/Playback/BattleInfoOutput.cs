/*
 * Turns the records of an action into readable log text and keeps no state of its own. Both Write
 * overloads gather the ids concerned, have each described from a list of states and join what
 * isn't empty. Describing goes in two steps: the states that belong to one id are picked out, then
 * each is put into words by its kind. Names come from the battle's units, so a unit must still be
 * found there when its action is written.
 */
namespace Game.Battle;

/// <summary>Writes a battle into the log, a line for each action, so that it can be followed there.</summary>
static class BattleInfoOutput
{
    /// <summary>
    /// The heading gets an entry of its own. Below it each id appears once, in the order of its
    /// first state, however many states it has.
    /// </summary>
    public static void Write(string heading, GameVideoAction action, BattleController battle)
    {
        GameDebuger.Log(I18nMessagesManager.gettext(heading));
        GameDebuger.Log(string.Join(',', action.allTargetState.Select(static state => state.id).Distinct()
            .Select(id => Describe(id, action.allTargetState, battle)).Where(static text => text != "")));
    }

    public static void Write(GameVideoGeneralAction action, BattleController battle)
    {
        // Without a skill there is nothing to name, and no line is written.
        if (action.skill is not { } skill)
            return;
        if (battle.Units.GetMonsterFromSoldierID(action.trigger?.id) is not { } unit)
        {
            Log.Error("Error: attacker not exist id=" + action.trigger?.id);
            return;
        }
        var states = action.allTargetState;
        // Bystanders: neither aimed at nor acting. They come first in the line and are described
        // from the action's own list, not hit by hit.
        var others = states.Where(static state => state is not BatterActionState).Select(static state => state.id).Where(id => !action.originalTargetIdSet.Contains(id) && id != unit.GetSoldierID()).Distinct();
        // Each combo hit is a list of its own, and the action's own list comes last. With two
        // hits, target A and attacker B, the texts run A hit 1, A hit 2, A rest, then the same for
        // B.
        var hits = states.OfType<BatterActionState>().Select(static hit => hit.allTargetState).Append(states).ToList();
        var texts = others.Select(id => Describe(id, states, battle))
            .Concat(action.originalTargetIdSet.Append(unit.GetSoldierID()).Distinct().SelectMany(id => hits.Select(hit => Describe(id, hit, battle))))
            .Where(static text => text != "");
        // Texts inside a call to the log would never reach the translators.
        var line = unit.monsterData.name + I18nMessagesManager.gettext(" 使用【") + I18nMessagesManager.gettext(skill.name) + I18nMessagesManager.gettext("】耗蓝")
            + (states.OfType<SkillFireMpState>().LastOrDefault()?.mp ?? 0) + I18nMessagesManager.gettext(",造成") + string.Join(',', texts);
        GameDebuger.Log(line);
    }

    /// <summary>Lists what an action does by the kinds of its records, with each hit of a combo in braces.</summary>
    public static void OutputGameVideoTargetStates(List<GameVideoTargetState> states)
    {
        const string name = nameof(OutputGameVideoTargetStates), rule = "-----------------";
        Log.Info(string.Join('\n', [name + rule, .. GetGameVideoTargetStates(states), rule + name]));
    }

    /// <summary>
    /// Calls itself for a combo, so a combo with one record gives three lines: opening brace, type
    /// name, closing brace.
    /// </summary>
    static IEnumerable<string> GetGameVideoTargetStates(List<GameVideoTargetState> states) => states.SelectMany(static state =>
        state is BatterActionState hit ? ["-----{", .. GetGameVideoTargetStates(hit.allTargetState), "-----}"] : (string[])[state.GetType().FullName!]);

    static string Describe(string id, List<GameVideoTargetState> states, BattleController battle)
    {
        // An unknown id costs only its own text: the callers drop the empty string and still write
        // the others.
        if (battle.Units.GetMonsterFromSoldierID(id) is not { } unit)
        {
            Log.Error("Error: target not exist! id=" + id);
            return "";
        }
        // A blow struck back is listed under the one who strikes it, while its state.id names the
        // one who is hurt.
        var own = states.FindAll(state => (state switch { SquelchState blow => blow.squelchId, ReboundState blow => blow.reboundId, _ => state.id }) == id);
        var parts = own.Select(Describe).OfType<string>().ToList();
        if (own.Exists(static state => state.dead))
            parts.Add(I18nMessagesManager.gettext("死亡"));
        return parts.Count == 0 ? "" : unit.monsterData.name + " " + string.Join(',', parts);
    }

    /// <summary>
    /// A critical hit with hp -120 and mp 0 gives, untranslated, "暴击,HP-120". Null means that a
    /// kind has no text, and the caller leaves it out; a NumberEffectState without numbers ends
    /// there too.
    /// </summary>
    static string? Describe(GameVideoTargetState state) => state switch
    {
        ActionState hit => string.Join(',', new[]
        {
            hit.block ? I18nMessagesManager.gettext("格挡") : "", hit.cirt ? I18nMessagesManager.gettext("暴击") : "",
            hit.hp != 0 ? "HP" + hit.hp : "", hit.mp != 0 ? "MP" + hit.mp : "",
        }.Where(static part => part != "")),
        AbsorbState drain => I18nMessagesManager.gettext("吸血") + drain.hp + I18nMessagesManager.gettext(" 吸魔") + drain.mp,
        DodgeState => I18nMessagesManager.gettext("闪避"),
        NumberEffectState { numberEffectDtos: [var number, ..] } => (number.numberEffectId != 0 ? "MP" : "HP") + number.value,
        ParrySuccessState => I18nMessagesManager.gettext("招架"),
        ReboundState blow => I18nMessagesManager.gettext("反震hp") + blow.hp,
        SquelchState blow => I18nMessagesManager.gettext("反击hp") + blow.hp,
        ProtectState => I18nMessagesManager.gettext("保护"),
        RoundBuffState buff => I18nMessagesManager.gettext("Buff 剩余回合") + buff.round + " id:" + buff.buffId + I18nMessagesManager.gettext(" 效果:") + buff.buff?.name,
        BufferClearState => I18nMessagesManager.gettext("Buff全清"),
        BufferRemoveState removed => I18nMessagesManager.gettext("Buff移除 id:") + string.Join(',', removed.buffId),
        BufferAiTypeClearState kinds => I18nMessagesManager.gettext("Buff移除aiType id:") + string.Join(',', kinds.types),
        TrickState trick => I18nMessagesManager.gettext("特技 id:") + trick.trickId + " name:" + trick.trick?.name + I18nMessagesManager.gettext(" 作用者:") + trick.id,
        AbsorbDamageState => I18nMessagesManager.gettext("吸收伤害"),
        _ => null,
    };
}
