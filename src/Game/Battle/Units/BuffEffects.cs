using Game.Assets;
using Game.Fx;

namespace Game.Battle;

/// <summary>What a unit's buffs do that can be seen: an effect on its body, a name that rises, a longer health bar.</summary>
sealed class BuffEffects(MonsterController unit)
{
    const string Folder = "ArtResources/Prefabs/Effect/Skill/";
    const float TipTime = 1, Whole = 10000;

    static readonly Colour Better = Colour.Parse("fec742"), Worse = Colour.Parse("b054ea");

    readonly Dictionary<int, SceneObject?> _effects = [];
    readonly List<RoundBuffState> _raising = [];

    /// <summary>The most health and magic power without any buff.</summary>
    (long Hp, int Mp) _plain;

    /// <summary>Effects on the body can be seen, as long as the unit itself is seen clearly.</summary>
    public bool AreShown
    {
        get;
        set
        {
            field = value;
            foreach (var effect in _effects.Values)
                effect?.Active = value;
        }
    } = true;

    public void Add(RoundBuffState state, bool tip)
    {
        GameDebuger.Log($"{unit.monsterData.name} AddBuff {state.buff?.name} id={state.buffId} round={state.round}");
        // Who still stands behind the row can't be seen.
        if (tip && unit.isStriker && state is { buff: { hide: false } row, round: > 0 })
        {
            unit.AddHUDText(I18nMessagesManager.gettext(row.name), row.skillAiType == Buffer.BufferSkillAiType_Increase ? Better : Worse, TipTime);
            // Also where it is on him already, and his effect only goes on.
            if (row.effect is { Length: > 0 } effect)
                AudioManager.Instance.PlayEffectSound(effect);
        }
        if (state.buffId is not (Known.Buffer.Sturdy or Known.Buffer.Vital or Known.Buffer.Brimming))
            return;
        if (_raising.Count == 0)
            _plain = (unit.monsterData.maxHp, unit.monsterData.maxMp);
        _raising.Add(state);
        RaiseMaxima();
    }

    public void Remove(RoundBuffState state)
    {
        GameDebuger.Log($"{unit.monsterData.name} RemoveBuff {state.buff?.name} id={state.buffId} round={state.round}");
        if (_effects.Remove(state.buffId, out var effect))
            ResourcePoolManager.Instance.Despawn(effect);
        if (_raising.Remove(state))
            RaiseMaxima();
    }

    /// <summary>Puts a buff's effect on the model, when there is one and it is not there yet.</summary>
    public void Show(RoundBuffState state)
    {
        if (state.buff is not { effect: { Length: > 0 } name, mount: { Length: > 0 } place } || _effects.ContainsKey(state.buffId) || unit.Mount(place) is not { } mount)
            return;
        _effects.Add(state.buffId, null);
        ResourcePoolManager.Instance.Spawn(Folder + name, asset =>
        {
            if (asset is not SceneObject effect)
                return;
            if (!unit.IsAlive() || !_effects.TryGetValue(state.buffId, out var known) || known is not null || !Utility.AddPoolChild(mount, effect))
            {
                ResourcePoolManager.Instance.Despawn(effect);
                return;
            }
            var isOnGround = place == "Mount_Shadow";
            if (isOnGround)
                Utility.ResetPetMountRotation(unit.Node, mount);
            effect.GetOrAdd<NoRotation>().fixYToZero = isOnGround;
            effect.GetOrAdd<ParticleScaler>().SetscaleMultiple(unit.GetUnit() switch { 2 => 1.5f, 3 => 1.7f, _ => 1 });
            effect.Active = AreShown;
            _effects[state.buffId] = effect;
        }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    public void Clear()
    {
        foreach (var effect in _effects.Values)
            ResourcePoolManager.Instance.Despawn(effect);
        _effects.Clear();
    }

    /// <summary>The fighter has fallen: what was added to his health stays.</summary>
    public void Forget()
    {
        _raising.Clear();
        Clear();
    }

    /// <summary>Works them out from all buffs that are on, so that one of them can end before another.</summary>
    void RaiseMaxima()
    {
        var data = unit.monsterData;
        (data.maxHp, data.maxMp) = _plain;
        foreach (var state in _raising)
            if (state.buffId == Known.Buffer.Brimming)
                data.maxMp = (int)Raise(data.maxMp, state);
            else
                data.maxHp = Raise(data.maxHp, state);
        (data.hp, data.mp) = (Math.Min(data.hp, data.maxHp), Math.Min(data.mp, data.maxMp));
    }

    static long Raise(long value, RoundBuffState state) => state.buff?.type switch
    {
        Buffer.BufferType_Rate => (long)((1 + state.effect / Whole) * value),
        Buffer.BufferType_Value => value + state.effect,
        _ => value,
    };
}
