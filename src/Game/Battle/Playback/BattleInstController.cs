namespace Game.Battle;

/// <summary>
/// Plays a battle's rounds as the server has decided them, and in each round one action after the other. It alone says what
/// comes next: whoever has ended something, or brings something new, asks it to go on.
/// </summary>
public sealed class BattleInstController
{
    /// <summary>Real seconds after which an action that doesn't end is given up.</summary>
    const double MAX_INST_PLAY_TIME = 30;

    static readonly Dictionary<Type, Func<BaseBattleInstPlayer>> Players = new()
    {
        [typeof(GameVideoGeneralAction)] = static () => new GameVideoGeneralActionPlayer(),
        [typeof(GameVideoBuffAction)] = static () => new GameVideoActionPlayer("Buff效果:"),
        [typeof(GameVideoApplyItemAction)] = static () => new GameVideoActionPlayer("物品效果:"),
        [typeof(GameVideoReadyTrickAction)] = static () => new GameVideoActionPlayer("特性效果:", 2),
        [typeof(GameVideoRoundTrickAction)] = static () => new GameVideoActionPlayer("特性效果:", 2),
        [typeof(GameVideoCatchPetAction)] = static () => new PausePlayer(0),
        [typeof(GameVideoFleeFailedAction)] = static () => new PausePlayer(0.5f),
        [typeof(GameVideoStopAction)] = static () => new PausePlayer(0.5f),
        [typeof(GameVideoPromoteDefenseAction)] = static () => new PausePlayer(0.5f),
        [typeof(DrawResult)] = static () => new PausePlayer(0),
        [typeof(CheckCatchPetResultAction)] = static () => new CatchPetResultPlayer(),
        [typeof(SkippedActions)] = static () => new SkippedActionsPlayer(),
        [typeof(CheckBattleMonsterAction)] = static () => new CheckBattleMonsterActionPlayer(),
        [typeof(GameVideoLineupAction)] = static () => new GameVideoLineupActionPlayer(),
        [typeof(GameReport)] = static () => new GameReportPlayer(),
        [typeof(DrawAction)] = static () => new GameDrawPlayer(),
    };

    Queue<GameVideoAction> _actions = [];
    BattleController _battleController = null!;
    BaseBattleInstPlayer? _player;
    double _playingStartTime;
    int _playRoundIndex;
    bool _isRoundOn;

    /// <summary>What is being played; null until the stage stands.</summary>
    public GameVideo? gameVideo { get; private set; }

    /// <summary>The action that was begun last.</summary>
    public GameVideoAction? CurrentAction { get; private set; }

    /// <summary>An action is under way.</summary>
    public bool IsPlaying => _player is not null;

    internal BattleStateHandler States { get; private set; } = null!;

    static double Now => GameLoop.Current.Clock.RealNow;

    List<GameVideoRound> Rounds => gameVideo?.proccess?.gameVideoRounds ?? [];

    public void Start(BattleController battleController)
    {
        _battleController = battleController;
        States = new BattleStateHandler(battleController);
        battleController.StartRoutine(WatchActions());
    }

    public BattleController GetBattleController() => _battleController;

    public void PlayGameVideo(GameVideo battle)
    {
        gameVideo = battle;
        // What is decided ends with the last round that is there.
        if (battle.auto && Rounds is [.., var last])
            last.over = true;
        CheckNextRound();
    }

    /// <summary>
    /// Goes on with the next action, with what the end of a round brings, with the next round or with the commands. Nothing
    /// happens while an action is played or pets change places: their end leads here too.
    /// </summary>
    public void CheckNextRound()
    {
        if (_player is { } stuck)
        {
            var time = Now - _playingStartTime;
            if (time <= MAX_INST_PLAY_TIME)
                return;
            Log.Error($"BattleInstController.CheckNextRound: 指令播放超时({time:0.0}s)，强制推进。actionType={CurrentAction?.GetType().Name}");
            GiveUp(stuck);
            return;
        }
        if (gameVideo is null || _battleController.Lineups.AreChanging)
            return;
        if (!PlayNextInst() && !EndRound() && !PlayNextRound())
            _battleController.AwaitCommands();
    }

    /// <summary>Skips all that is there: to what the player takes home from a battle that is decided, or to his next commands.</summary>
    public void ShowBattleResult()
    {
        List<GameVideoAction> left = [.. _actions];
        if (Rounds[_playRoundIndex..] is [.., var last] rounds)
        {
            left.AddRange(rounds.SelectMany(static round => round.actions));
            _playRoundIndex = Rounds.Count;
            Begin(last);
        }
        _actions = new(Skip(left));
        if (_player is { } player)
            GiveUp(player);
        else
            CheckNextRound();
    }

    /// <summary>What is left of a battle's last actions for a player who doesn't want to see them: how everybody stands, and what he takes home.</summary>
    public static List<GameVideoAction> Skip(List<GameVideoAction> actions) =>
    [
        // Some may have been skipped before.
        new SkippedActions { Actions = [.. actions.SelectMany(static action => action is SkippedActions skipped ? skipped.Actions : [action])], allTargetState = [] },
        .. actions.OfType<DrawAction>().TakeLast(1),
        .. actions.OfType<GameReport>().TakeLast(1),
    ];

    /// <summary>At whom the action is aimed: the first who is not the one who acts.</summary>
    public string? GetCurrentTargetId() => CurrentAction switch
    {
        GameVideoGeneralAction { originalTargetIdSet: [var only] } => only,
        GameVideoGeneralAction skill => skill.originalTargetIdSet.Find(id => id != skill.trigger?.id),
        GameVideoCatchPetAction attempt => attempt.petId,
        _ => null,
    };

    /// <summary>A player tells that his action has ended. One that was given up has nothing more to say.</summary>
    internal void FinishInst(BaseBattleInstPlayer player)
    {
        if (player != _player)
            return;
        _player = null;
        _battleController.Units.ResetPetMessageState();
        CheckNextRound();
    }

    bool PlayNextRound()
    {
        if (_playRoundIndex >= Rounds.Count)
            return false;
        var round = Rounds[_playRoundIndex++];
        Begin(round);
        // Who throws a pact gets the result as his answer. If he was away then, it is all that he is told of the last round.
        if (round is { over: true, actions: [GameVideoCatchPetAction { petId: var caught }] })
            _actions.Enqueue(new CheckCatchPetResultAction
            {
                catchSoldierId = caught,
                result = new CatchPetResult { success = true, petId = _battleController.Units.GetMonsterFromSoldierID(caught)?.GetPetID() ?? 0 },
                allTargetState = [],
            });
        else
            round.actions.ForEach(_actions.Enqueue);
        FireHeroes(starts: true);
        CheckNextRound();
        return true;
    }

    void Begin(GameVideoRound round)
    {
        GameDebuger.Log($"{I18nMessagesManager.gettext("回合:")}{round.count} winId={round.winId} isGameOver={round.over} _playing={_player is not null}");
        _isRoundOn = true;
        _battleController.BeginRound(round);
    }

    /// <summary>Its last action has been played. That counts once, however long pets take to change places then.</summary>
    bool EndRound()
    {
        if (!_isRoundOn)
            return false;
        _isRoundOn = false;
        FireHeroes(starts: false);
        _battleController.CheckGameState();
        return true;
    }

    bool PlayNextInst()
    {
        if (!_actions.TryDequeue(out var action))
            return false;
        _playingStartTime = Now;
        CurrentAction = action;
        var player = _player = Players.TryGetValue(action.GetType(), out var make) ? make() : new GameVideoActionPlayer("基础效果:");
        try
        {
            player.Excute(this, action);
        }
        catch (Exception error) when (player == _player)
        {
            Log.Error("A battle's " + action.GetType().Name, error);
            GiveUp(player);
        }
        return true;
    }

    /// <summary>What the action has done counts all the same, and the next one follows.</summary>
    void GiveUp(BaseBattleInstPlayer player)
    {
        _player = null;
        Guard.Run(nameof(BattleInstController), player.ForceCleanup);
        CheckNextRound();
    }

    /// <summary>The players themselves join in while their pets fight.</summary>
    void FireHeroes(bool starts)
    {
        foreach (var side in (ReadOnlySpan<MonsterController.MonsterSide>)[MonsterController.MonsterSide.Player, MonsterController.MonsterSide.Enemy])
            if (starts)
                _battleController.Units.GetHero(side)?.PlayFireStartAnimation();
            else
                _battleController.Units.GetHero(side)?.PlayDefaultAnimation();
        if (starts)
            _battleController.heroPortrait?.PlayFireStartAnimation();
        else
            _battleController.heroPortrait?.PlayFireEndAnimation();
    }

    IEnumerator<Wait?> WatchActions()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (_player is not null && Now - _playingStartTime > MAX_INST_PLAY_TIME)
                CheckNextRound();
        }
    }
}
