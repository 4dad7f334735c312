namespace Game.Battle;

/// <content>Its buffs: at most one of an id, and some drive others out.</content>
public sealed partial class MonsterController
{
    /// <summary>Up to this id buffs are afflictions that rob a fighter of his will.</summary>
    const int LastControl = 13;

    const int Endless = -1;

    BuffEffects _buffEffects = null!;

    /// <summary>By the buff's id.</summary>
    public Dictionary<int, RoundBuffState> buffStateMaps { get; } = [];

    /// <param name="tip">Its name rises over the unit.</param>
    public void AddBuffState(RoundBuffState buff, bool tip)
    {
        Take(buff, tip);
        _buffEffects.Show(buff);
    }

    public void RemoveBuff(int buffId)
    {
        if (buffStateMaps.Remove(buffId, out var buff))
            _buffEffects.Remove(buff);
    }

    public void RemoveBuffs(BufferRemoveState removeState) => removeState.buffId.ForEach(RemoveBuff);

    public void ClearBuff() => RemoveWhere(static buff => buff.round != Endless);

    public void ClearBuffWithAiType(BufferAiTypeClearState state) =>
        RemoveWhere(buff => buff.round != Endless && buff.buff is { } row && state.types.Contains(row.skillAiType));

    /// <summary>The unit falls. What its buffs have added to its health stays.</summary>
    public void RemoveAllBuff()
    {
        buffStateMaps.Clear();
        _buffEffects.Forget();
    }

    /// <summary>A round is over. The enemies' buffs end when the server says so.</summary>
    public void UpdateBuffState()
    {
        if (side != MonsterSide.Enemy)
            RemoveWhere(static buff => buff.round == 0);
        foreach (var buff in buffStateMaps.Values)
            if (buff.round >= 0)
                buff.round--;
    }

    public override void DestroyPetModel()
    {
        _buffEffects.Clear();
        DropTexts();
        base.DestroyPetModel();
    }

    protected override void ShowStates(bool isShown) => _buffEffects.AreShown = isShown;

    void Take(RoundBuffState buff, bool tip)
    {
        var id = buff.buffId;
        if (id is Known.Buffer.GoldenBody or Known.Buffer.Invincible)
            RemoveWhere(static other => other.buffId <= LastControl);
        else if (id is > Known.Buffer.Poison and <= LastControl)
            RemoveWhere(static other => other.buffId is not Known.Buffer.Poison and <= LastControl);
        else if (id > LastControl && buff.buff is { mutexType: not 0 and var kind })
            RemoveWhere(other => other.buff?.mutexType == kind);
        RemoveBuff(id);
        buffStateMaps[id] = buff;
        _buffEffects.Add(buff, tip);
    }

    void RemoveWhere(Func<RoundBuffState, bool> isGone)
    {
        foreach (var id in buffStateMaps.Values.Where(isGone).Select(static buff => buff.buffId).ToList())
            RemoveBuff(id);
    }
}
