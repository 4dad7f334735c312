namespace Game.Battle;

/// <summary>What a unit's buffs do that can be seen: an effect on its body, a name that rises, a longer health bar.</summary>
sealed class BuffEffects(MonsterController unit)
{
    const string Folder = "ArtResources/Prefabs/Effect/Skill/";
    const int MoreHealth = 113, MoreHealthToo = 157, MoreMagic = 533;
    const float TipTime = 1, Whole = 10000;

    static readonly Colour Better = Colour.Parse("fec742"), Worse = Colour.Parse("b054ea");

    readonly Dictionary<int, SceneObject?> _effects = [];
    readonly Dictionary<int, long> _earlierMaxima = [];

    public void Add(RoundBuffState state, bool tip)
    {
        GameDebuger.Log($"{unit.monsterData.name} AddBuff {state.buff?.name} id={state.buffId} round={state.round}");
        if (tip && state is { buff: { hide: false } row, round: > 0 })
            unit.AddHUDText(row.name, row.skillAiType == Buffer.BufferSkillAiType_Increase ? Better : Worse, TipTime);
        var data = unit.monsterData;
        if (state.buffId is MoreHealth or MoreHealthToo)
        {
            _earlierMaxima[state.buffId] = data.maxHp;
            data.maxHp = Raise(data.maxHp, state);
        }
        else if (state.buffId == MoreMagic)
        {
            _earlierMaxima[state.buffId] = data.maxMp;
            data.maxMp = (int)Raise(data.maxMp, state);
        }
    }

    public void Remove(RoundBuffState state)
    {
        GameDebuger.Log($"{unit.monsterData.name} RemoveBuff {state.buff?.name} id={state.buffId} round={state.round}");
        if (_effects.Remove(state.buffId, out var effect))
            ResourcePoolManager.Instance.Despawn(effect);
        if (!_earlierMaxima.Remove(state.buffId, out var earlier))
            return;
        var data = unit.monsterData;
        if (state.buffId == MoreMagic)
        {
            data.maxMp = (int)earlier;
            data.mp = Math.Min(data.mp, data.maxMp);
        }
        else
        {
            data.maxHp = earlier;
            data.hp = Math.Min(data.hp, data.maxHp);
        }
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
            effect.GetOrAdd<ParticleScaler>().SetscaleMultiple(unit.GetUnit() switch { 2 => 1.5f, 3 => 2.5f, _ => 1 });
            _effects[state.buffId] = effect;
        }, ResourcePoolManager.PoolType.DESTROY_NO_REFERENCE);
    }

    public void Clear()
    {
        foreach (var effect in _effects.Values)
            ResourcePoolManager.Instance.Despawn(effect);
        _effects.Clear();
    }

    static long Raise(long value, RoundBuffState state) => state.buff?.type switch
    {
        Buffer.BufferType_Rate => (long)((1 + state.effect / (double)Whole) * value),
        Buffer.BufferType_Value => value + state.effect,
        _ => value,
    };
}
