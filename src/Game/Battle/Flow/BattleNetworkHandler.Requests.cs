namespace Game.Battle;

/// <content>What the player decides, and what the server says to it.</content>
public sealed partial class BattleNetworkHandler
{
    /// <summary>The server has ended the battle already.</summary>
    const int BattleIsOver = 1063, BattleIsGone = 1064;

    string _lastCatchSoldierId = "";

    static int Round => BattleManager.Instance.NextGameRound;

    /// <summary>Asks for the next round. Against players it comes as a push, when the other one is ready too.</summary>
    public void RequestBattleStart()
    {
        BattleController.CloseWindows();
        if (!BeginRound() || _isWatch)
            return;
        var id = _gameVideo.id;
        Ask(
            _isDemo && WorldManager.GameStartPlotMode ? ExampleService.start(id)
                : _isDemo ? DemoService.start(id)
                : _gameVideo is PvpGameVideo ? PvpService.start(id)
                : PveService.start(id),
            "", OnGameStartResponse, OnGameStartError);
    }

    public void RequestSkillTarget(string commands)
    {
        GameDebuger.Log("RequestSkillTarget " + commands);
        ServiceRequestAction.requestServer(CommandService.skillTarget(_gameVideo.id, Round, commands));
    }

    public void RequestAIManagement(string soldierID, int aiID) =>
        ServiceRequestAction.requestServer(CommandService.ai(_gameVideo.id, Round, soldierID, aiID));

    public void RequestPetCapture(string soldierID)
    {
        _lastCatchSoldierId = soldierID;
        if (BeginRound())
            Ask(CommandService.catchPet(_gameVideo.id, Round, soldierID), "", OnCatchPetSuccess, OnGameStartError);
    }

    public void RequestEscape() => Ask(CommandService.flee(_gameVideo.id), "", OnEscapeResponse, error =>
    {
        TipManager.ShowError(error);
        battleController?.ResetBattleStat();
    });

    /// <param name="commands">Both rows as the server reads them.</param>
    public void RequestReplacePet(List<LineupPetDto> first, List<LineupPetDto> second, string commands)
    {
        GameDebuger.Log("RequestReplacePet:" + commands);
        Ask(CommandService.replacePet(_gameVideo.id, Round, commands), I18nMessagesManager.gettext("换宠中"), _ =>
        {
            var lineup = BattleChangeModel.instance;
            (lineup.firstLineUpList, lineup.secondLineUpList) = (first, second);
            lineup.SetLineupInfoToList(commands);
            battleController?.Lineups.OnSwitchPetSuccess();
        }, error =>
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("换宠失败 ") + error.message);
            battleController?.Lineups.EndExchange();
        });
    }

    /// <summary>Has the server fight the battle to its end at once.</summary>
    /// <param name="refused">The player has not used this one up.</param>
    public void RequestBattleEnd(Action refused)
    {
        PlayerModel.Instance.GetPlayer().gameOverTimes++;
        ServiceRequestAction.requestServer(PveService.over(_gameVideo.id), I18nMessagesManager.gettext("立即结束战斗"), reply =>
        {
            if (reply is not GameVideoRound round)
                return;
            round.actions = [.. round.actions.OfType<DrawAction>().TakeLast(1), .. round.actions.OfType<GameReport>().TakeLast(1)];
            ExcuteDto(round);
        }, error =>
        {
            TipManager.ShowError(error);
            PlayerModel.Instance.GetPlayer().gameOverTimes--;
            refused();
        });
    }

    public void RequestWatchEnd(Action refused) => ServiceRequestAction.requestServer(WatchGameService.leaveWatchGame(), "leaveWatchGame",
        _ => battleController?.Ending.ExitWatchBattle(), error =>
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("观战退出错误:") + error.message);
            refused();
        });

    /// <summary>
    /// Asks for something that has closed the commands. When the link is lost instead, they open again: the server then
    /// tells how the battle stands, or at the next command that it is over. Then the player leaves it.
    /// </summary>
    void Ask(GeneralRequest request, string tip, Action<GeneralResponse> answered, Action<ErrorResponse> refused) =>
        ServiceRequestAction.requestServer(request, tip, answered, error =>
        {
            refused(error);
            if (error.errorCode is BattleIsOver or BattleIsGone)
                battleController?.Ending.ResetEscapeSuccessState();
        }, onLost: () => battleController?.ResetBattleStat());

    bool BeginRound()
    {
        if (battleController is null)
            return false;
        battleController.CloseCommands();
        return true;
    }

    void OnGameStartResponse(GeneralResponse? reply)
    {
        // Where the other player was ready first, his round has come before this answer.
        if (battleController is null || _gameVideo is PvpGameVideo && battleController.battleState != BattleController.BattleSceneStat.SERVER_RESPONSE)
            return;
        battleController.ReadyForBattle();
        if (_gameVideo is PvpGameVideo)
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("等待对方开战准备"));
        else if (reply is GameVideoRound round)
            instController?.PlayGameRound(round);
    }

    void OnGameStartError(ErrorResponse error)
    {
        TipManager.ShowError(error);
        if (battleController is null)
            return;
        battleController.ResetBattleStat();
        if (BattleController.isAIManagement)
            battleController.StartAIManagement();
    }

    /// <summary>A pet that was caught ends the battle; otherwise the round goes on with the throw that failed.</summary>
    void OnCatchPetSuccess(GeneralResponse? reply)
    {
        if (battleController is null)
            return;
        battleController.ReadyForBattle();
        var caught = reply as CatchPetResult;
        if ((caught is null ? reply as GameVideoRound : LastRound(OwnId, 0)) is not { } round)
            return;
        round.actions.Insert(0, new CheckCatchPetResultAction { catchSoldierId = _lastCatchSoldierId, result = caught, allTargetState = [] });
        instController?.PlayGameRound(round);
    }

    void OnEscapeResponse(GeneralResponse? reply)
    {
        if (battleController is null)
            return;
        if (reply is not FleeDto flee)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("逃跑返回信息错误"));
            battleController.ResetBattleStat();
        }
        else if (flee.gameReport is { } report)
            TakeRounds([LastRound("1", 1, report)]);
        else
            battleController.Ending.TakeEscape(flee.success);
    }
}
