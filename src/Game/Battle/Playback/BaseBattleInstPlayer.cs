namespace Game.Battle;

/// <summary>Plays one action, and says once that it has ended.</summary>
public abstract class BaseBattleInstPlayer
{
    Routine? _ending;

    protected BattleInstController Sequencer { get; private set; } = null!;

    protected BattleController Battle => Sequencer.GetBattleController();

    protected BattleStateHandler States => Sequencer.States;

    protected GameVideoAction Action { get; private set; } = null!;

    public void Excute(BattleInstController sequencer, GameVideoAction action)
    {
        (Sequencer, Action) = (sequencer, action);
        States.Begin(action);
        DoExcute();
    }

    /// <summary>The action is given up.</summary>
    public virtual void ForceCleanup() => Battle.StopRoutine(_ending);

    protected abstract void DoExcute();

    protected virtual void Finish()
    {
        Battle.StopRoutine(_ending);
        if (Action is GameVideoStateAction)
            Rest();
        Sequencer.FinishInst(this);
    }

    /// <summary>All whom the action has touched have fallen, or stand at ease.</summary>
    protected void Rest()
    {
        var combos = Action.allTargetState.OfType<BatterActionState>().SelectMany(static hit => hit.allTargetState);
        foreach (var id in Action.allTargetState.Concat(combos).Select(static state => state.id).Distinct())
            Battle.Units.GetMonsterFromSoldierID(id)?.Rest();
    }

    /// <param name="delayTime">In seconds of the battle, which may run fast.</param>
    protected void DelayFinish(float delayTime)
    {
        if (delayTime > 0)
            _ending = Battle.StartRoutine(FinishLater(delayTime));
        else
            Finish();
    }

    IEnumerator<Wait?> FinishLater(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        Finish();
    }
}
