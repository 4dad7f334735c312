namespace Game.Battle;

/// <summary>One row of pets leaves the field and another enters it. Each side has its own change, and a new one takes the place of the last.</summary>
public sealed class BattleSwitchPetEffect : BattlePart
{
    const float SWITCH_EFFECT_TIMEOUT = 5, LeaveTime = 1.5f, EnterTime = 1.5f;

    readonly Dictionary<MonsterController.MonsterSide, Change> _changes = [];

    /// <summary>Somebody waits for the end of a change.</summary>
    public bool IsRunning => _changes.Count > 0;

    /// <param name="display">Who enters.</param>
    /// <param name="vanish">Who leaves.</param>
    /// <param name="callback">Called once, at the latest after some seconds.</param>
    public void Run(List<MonsterController> display, List<MonsterController> vanish, MonsterController.MonsterSide side, Action<MonsterController.MonsterSide> callback)
    {
        if (_changes.Remove(side, out var last))
        {
            Exchange(last, side);
            Stop(last);
        }
        RequestLoadingTip.Show("SwitchPetEffect", showCircle: false);
        var change = new Change(display, vanish, callback);
        _changes.Add(side, change);
        change.Steps = StartRoutine(Play(change, side));
        change.TimeOut = StartRoutine(EndInTime(side));
    }

    /// <summary>The same without a sight of it.</summary>
    public void RunAtOnce(List<MonsterController> display, List<MonsterController> vanish, MonsterController.MonsterSide side) =>
        Exchange(new Change(display, vanish, static _ => { }), side);

    IEnumerator<Wait?> Play(Change change, MonsterController.MonsterSide side)
    {
        foreach (var unit in change.Vanish)
        {
            unit.targetLine?.StopDrawing();
            if (!unit.IsDead())
                unit.FadeOut();
            unit.DestroyTargetPrefab();
            unit.PlayFadeOutEffect();
        }
        yield return Wait.Seconds(LeaveTime);
        Exchange(change, side);
        yield return Wait.Seconds(EnterTime);
        Finish(side);
    }

    /// <summary>This has to happen once, however the change ends.</summary>
    void Exchange(Change change, MonsterController.MonsterSide side)
    {
        if (change.IsMade)
            return;
        change.IsMade = true;
        Cameras.SwitchCamera("ready");
        foreach (var unit in change.Vanish)
        {
            unit.ShowObject(false);
            if (!change.Display.Contains(unit))
                unit.DestroyPetModel();
        }
        Units.ResetMonsterPosition(side);
        // Whoever rode on one of them has lost his seat.
        Units.UpdateBattleHero(side);
        if (side == MonsterController.MonsterSide.Player)
            Panels.FreshMonsterStateUI();
        foreach (var unit in change.Display)
        {
            unit.ShowObject(true);
            unit.InitPetModel();
            if (!unit.IsDead())
                unit.FadeIn();
            unit.PlayFadeInEffect();
        }
    }

    IEnumerator<Wait?> EndInTime(MonsterController.MonsterSide side)
    {
        yield return Wait.RealSeconds(SWITCH_EFFECT_TIMEOUT);
        Log.Warning($"BattleSwitchPetEffect: 换宠特效超时(>{SWITCH_EFFECT_TIMEOUT}s)，强制完成");
        Finish(side);
    }

    void Finish(MonsterController.MonsterSide side)
    {
        if (!_changes.Remove(side, out var change))
            return;
        Exchange(change, side);
        Stop(change);
        change.Callback(side);
    }

    protected override void OnDestroyed()
    {
        foreach (var change in _changes.Values)
            Stop(change);
    }

    void Stop(Change change)
    {
        StopRoutine(change.Steps);
        StopRoutine(change.TimeOut);
        RequestLoadingTip.Stop();
    }

    sealed class Change(List<MonsterController> display, List<MonsterController> vanish, Action<MonsterController.MonsterSide> callback)
    {
        public Routine? Steps, TimeOut;
        public bool IsMade;

        public List<MonsterController> Display => display;

        public List<MonsterController> Vanish => vanish;

        public Action<MonsterController.MonsterSide> Callback => callback;
    }
}
