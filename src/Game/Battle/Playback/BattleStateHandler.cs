namespace Game.Battle;

/// <summary>
/// Brings home to the units what an action has done to them. A skill whose animation hits several times does so share by
/// share, and what it never gets to is made up for at its end.
/// </summary>
public sealed class BattleStateHandler(BattleController battle)
{
    /// <summary>Beyond this a single can't hold every whole number.</summary>
    const long Exact = 1 << 24;

    /// <summary>As much as all, when thirds and sevenths have been added up.</summary>
    const float Whole = 0.999f;

    readonly Dictionary<GameVideoTargetState, Booking> _bookings = new(ReferenceEqualityComparer.Instance);
    GameVideoAction _action = new();

    /// <summary>Who has used the tricks of this action, when that is known.</summary>
    internal string? TrickOwner => (_action as GameVideoGeneralAction)?.trickTrigger?.id;

    /// <summary>The lists of states for which a trick has been shown.</summary>
    internal HashSet<object> ShownTricks { get; } = new(ReferenceEqualityComparer.Instance);

    public void Begin(GameVideoAction action)
    {
        _action = action;
        _bookings.Clear();
        ShownTricks.Clear();
    }

    /// <summary>All at once, as where there is no animation.</summary>
    public void ApplyAll() => ApplyRest();

    /// <summary>What no hit has brought home yet, in full or in part.</summary>
    public void ApplyRest()
    {
        Rest(_action.allTargetState);

        void Rest(List<GameVideoTargetState> states)
        {
            foreach (var state in states)
                if (state is BatterActionState combo)
                    Rest(combo.allTargetState);
                else if (!_bookings.TryGetValue(state, out var booking) || booking.Share < Whole)
                    Apply(state, states, 1);
        }
    }

    /// <summary>Books what nobody sees.</summary>
    public void Settle(List<GameVideoTargetState> states)
    {
        foreach (var state in states)
            if (state is BatterActionState combo)
                Settle(combo.allTargetState);
            else if (battle.Units.GetMonsterFromSoldierID(state.id) is { } unit)
            {
                var (soldier, hp) = (unit.monsterData, HealthOf(state));
                soldier.dead = state.dead || soldier.dead && hp <= 0;
                soldier.hp = soldier.dead ? 0 : Math.Clamp(soldier.hp + hp, 0, Math.Max(0, soldier.maxHp));
                soldier.mp = Math.Clamp(soldier.mp + MagicOf(state), 0, Math.Max(0, soldier.maxMp));
                // Where nothing follows, nobody needs them.
                if (!battle.IsDecided)
                    ChangeBuffs(unit, state, tip: false);
            }
    }

    /// <summary>
    /// One of several hits, in the order in which it has all happened: who has drunk life from somebody may have lost it again
    /// when he was struck back.
    /// </summary>
    /// <param name="touched">Those whom it is about.</param>
    /// <param name="hits">How many hits share these states.</param>
    public void HandleBattleState(List<string> touched, List<GameVideoTargetState> states, int hits)
    {
        foreach (var state in states)
            if (touched.Contains(CausedBy(state)))
                Apply(state, states, 1f / Math.Max(1, hits));
    }

    /// <summary>What an action has done to others than those whom it hits.</summary>
    public void HanderOtherTargetState(List<string> hit, List<GameVideoTargetState> states)
    {
        foreach (var combo in states.OfType<BatterActionState>())
            HanderOtherTargetState(hit, combo.allTargetState);
        foreach (var state in states)
            if (!hit.Contains(CausedBy(state)))
                Apply(state, states, 1);
    }

    /// <summary>The one with whose hit a state belongs: whoever strikes back does so when he is hit.</summary>
    static string CausedBy(GameVideoTargetState state) => state switch
    {
        SquelchState blow => blow.squelchId,
        ReboundState blow => blow.reboundId,
        _ => state.id,
    };

    void Apply(GameVideoTargetState state, List<GameVideoTargetState> list, float share)
    {
        if (state is SkillFireMpState or MpRevertState or BatterActionState || battle.Units.GetMonsterFromSoldierID(state.id) is not { } unit)
            return;
        if (!_bookings.TryGetValue(state, out var booking))
            _bookings.Add(state, booking = new Booking());
        var isFirst = booking.Share == 0;
        booking.Share += share;
        unit.modifyHP = 0;
        unit.modifyMP = 0;
        unit.showMessageEffect = MonsterController.ShowMessageEffect.None;
        if (!Show(unit, state, list, isFirst, booking, share))
            return;
        unit.totalModifyHP = share == 1 ? unit.modifyHP : unit.totalModifyHP + unit.modifyHP;
        // Who falls under several hits stands until the last; who is called back lives from the first.
        if (!state.dead || booking.Share >= Whole)
            unit.monsterData.dead = state.dead;
        if (state.dead && booking.Share >= Whole && unit.totalModifyHP == 0)
            unit.modifyHP = unit.totalModifyHP = -unit.monsterData.hp;
        unit.PlayInjure();
    }

    /// <returns>False for a kind that changes nobody.</returns>
    bool Show(MonsterController unit, GameVideoTargetState state, List<GameVideoTargetState> list, bool isFirst, Booking booking, float share)
    {
        switch (state)
        {
            case ActionState hit:
                Mark(hit.cirt, MonsterController.ShowMessageEffect.CRITICAL);
                Mark(hit.block, MonsterController.ShowMessageEffect.BLOCK);
                Change();
                break;
            case AbsorbState drain:
                Mark(drain.hp != 0, MonsterController.ShowMessageEffect.ABSORB);
                Change();
                break;
            case NumberEffectState:
                Change();
                break;
            case ReboundState:
                Mark(true, MonsterController.ShowMessageEffect.REBOUND);
                Change();
                break;
            case SquelchState:
                Mark(true, MonsterController.ShowMessageEffect.SQUELCH);
                Change();
                break;
            case ProtectState:
                Mark(true, MonsterController.ShowMessageEffect.PROTECT_STATE);
                break;
            case DodgeState:
                Mark(true, MonsterController.ShowMessageEffect.DODGE);
                break;
            case ParrySuccessState:
                Mark(true, MonsterController.ShowMessageEffect.PARRAY);
                break;
            case AbsorbDamageState:
                Mark(true, MonsterController.ShowMessageEffect.ABSORB_DAMAGE);
                break;
            case RoundBuffState or BufferClearState or BufferRemoveState or BufferAiTypeClearState:
                if (isFirst)
                    ChangeBuffs(unit, state, tip: true);
                break;
            case TrickState trick:
                if (isFirst)
                    TrickEffects.Show(unit, trick, list, battle);
                break;
            default:
                return false;
        }
        return true;

        void Mark(bool isSet, MonsterController.ShowMessageEffect flag)
        {
            if (isSet)
                unit.AddMessageEffect(flag);
        }

        void Change()
        {
            unit.modifyHP = Part(HealthOf(state), share, booking.Share >= Whole, ref booking.Hp);
            unit.modifyMP = (int)Part(MagicOf(state), share, booking.Share >= Whole, ref booking.Mp);
        }
    }

    /// <summary>What a state gives somebody, or takes from him.</summary>
    static long HealthOf(GameVideoTargetState state) => state switch
    {
        ActionState hit => hit.hp,
        AbsorbState drain => drain.hp,
        NumberEffectState numbers => Sum(numbers, static id => id == NumberEffectDto.NumberEffectType_Hp),
        ReboundState blow => blow.hp,
        SquelchState blow => blow.hp,
        _ => 0,
    };

    static int MagicOf(GameVideoTargetState state) => state switch
    {
        ActionState hit => hit.mp,
        AbsorbState drain => drain.mp,
        NumberEffectState numbers => (int)Sum(numbers, static id => id != NumberEffectDto.NumberEffectType_Hp),
        SkillFireMpState fired => fired.mp,
        MpRevertState back => back.mp,
        _ => 0,
    };

    static long Sum(NumberEffectState numbers, Func<int, bool> counts) =>
        numbers.numberEffectDtos.Where(number => counts(number.numberEffectId)).Sum(static number => number.value);

    void ChangeBuffs(MonsterController unit, GameVideoTargetState state, bool tip)
    {
        switch (state)
        {
            case RoundBuffState buff:
                unit.AddBuffState(buff, tip);
                break;
            case BufferClearState:
                unit.ClearBuff();
                break;
            case BufferRemoveState removed:
                unit.RemoveBuffs(removed);
                break;
            case BufferAiTypeClearState kinds:
                unit.ClearBuffWithAiType(kinds);
                break;
            default:
                return;
        }
        battle.Panels.UpdateEnemyPetStatus(unit);
    }

    /// <summary>A share, rounded away from zero; all of them together are the whole, and the last takes what is left.</summary>
    /// <param name="booked">What earlier hits have taken.</param>
    internal static long Part(long value, float share, bool isLast, ref long booked)
    {
        var part = value - booked;
        if (!isLast)
        {
            var wanted = Math.Abs(value) > Exact ? value * (double)share : value * share;
            part = value < 0 ? Math.Max(part, (long)Math.Floor(wanted)) : Math.Min(part, (long)Math.Ceiling(wanted));
        }
        booked += part;
        return part;
    }

    sealed class Booking
    {
        public float Share;
        public long Hp, Mp;
    }
}
