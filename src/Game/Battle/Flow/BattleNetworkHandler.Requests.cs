using Game.Model;
using Game.Net;
using Game.World;

namespace Game.Battle;

/// <content>What the player decides, and what the server says to it.</content>
public sealed partial class BattleNetworkHandler
{
    string _lastCatchSoldierId = "";
    int _unanswered;

    /// <summary>The server has yet to say something to what the player has decided.</summary>
    public bool IsAsking => _unanswered > 0;

    static string Waiting => I18nMessagesManager.gettext("等待对方开战准备");

    static int Round => BattleManager.Instance.NextGameRound;

    /// <summary>Asks for the next round. Against players it comes as a push, when the other one is ready too.</summary>
    public void RequestBattleStart()
    {
        BattleController.CloseWindows();
        if (!BeginRound() || _isWatch)
            return;
        var id = _gameVideo.id;
        var start = _isDemo && WorldManager.GameStartPlotMode ? ExampleService.start(id)
            : _isDemo ? DemoService.start(id)
            : _gameVideo is PvpGameVideo ? PvpService.start(id)
            : PveService.start(id);
        Ask(start, "", reply =>
        {
            if (reply is GameVideoRound round)
                TakeRound(round);
            else
                AwaitRound();
        }, undo: ReturnCommands);
    }

    public void RequestSkillTarget(string commands)
    {
        GameDebuger.Log("RequestSkillTarget " + commands);
        ServiceRequestAction.requestServer(CommandService.skillTarget(_gameVideo.id, Round, commands), refused: TakeRefusal);
    }

    public void RequestPetCapture(string soldierID)
    {
        _lastCatchSoldierId = soldierID;
        if (BeginRound())
            Ask(CommandService.catchPet(_gameVideo.id, Round, soldierID), "", OnCatchPetSuccess, undo: ReturnCommands);
    }

    public void RequestEscape()
    {
        var last = LastCount;
        Ask(CommandService.flee(_gameVideo.id), "", reply =>
        {
            if (battleController is not { } battle)
                return;
            switch (reply)
            {
                case FleeDto { gameReport: { } report }:
                    TakeRound(LastRound("1", 1, report));
                    break;
                case FleeDto flee:
                    battle.Ending.TakeEscape(flee.success, () => GoOn(battle.StartBattle));
                    break;
                default:
                    TipManager.AddRedTip(I18nMessagesManager.gettext("逃跑返回信息错误"));
                    GoOn(battle.ResetBattleStat);
                    break;
            }
        });

        // A round that has come in between leads on by itself.
        void GoOn(Action step)
        {
            if (LastCount == last)
                step();
        }
    }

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
        }, static error => TipManager.AddRedTip(I18nMessagesManager.gettext("换宠失败 ") + error.message), () => instController?.CheckNextRound());
    }

    /// <summary>Has the server fight the battle to its end at once.</summary>
    /// <param name="refused">The player has not used this one up.</param>
    public void RequestBattleEnd(Action refused)
    {
        PlayerModel.Instance.GetPlayer().gameOverTimes++;
        ServiceRequestAction.requestServer(PveService.over(_gameVideo.id), I18nMessagesManager.gettext("立即结束战斗"), round =>
        {
            var isPlaying = instController is { IsPlaying: true };
            round.actions = BattleInstController.Skip(round.actions);
            TakeRound(round);
            // He doesn't want to see the rest of what is being played either.
            if (isPlaying)
                battleController?.BattleEnd();
        }, undo: () =>
        {
            PlayerModel.Instance.GetPlayer().gameOverTimes--;
            if (battleController is { battleState: not BattleController.BattleSceneStat.GAME_OVER })
                refused();
        }, refused: error =>
        {
            // He watches the last round already.
            if (IsOver(error) && battleController is { IsDecided: true } battle)
                battle.BattleEnd();
            else
                TakeRefusal(error);
        });
    }

    public void RequestWatchEnd(Action refused) => ServiceRequestAction.requestServer(WatchGameService.leaveWatchGame(), "leaveWatchGame",
        _ => battleController?.Ending.ExitWatchBattle(), undo: refused,
        refused: static error => TipManager.AddRedTip(I18nMessagesManager.gettext("观战退出错误:") + error.message), owner: this);

    /// <summary>Says why a wish is refused. Who still chooses in a battle that the server no longer has is led out of it.</summary>
    internal void TakeRefusal(ErrorResponse error)
    {
        TipManager.ShowError(error);
        // While a round is played, it is the last one that tells how the battle has ended.
        if (IsOver(error) && battleController is { isInBattle: false } battle)
            battle.Ending.ResetEscapeSuccessState();
    }

    /// <summary>
    /// Asks for something that has closed the commands. Whatever goes wrong, they open again: after a lost link the server
    /// tells how the battle stands, or at the next command that it is over. Then the player leaves it.
    /// </summary>
    void Ask(Request<GeneralResponse> request, string tip, Action<GeneralResponse> answered, Action<ErrorResponse>? refused = null, Action? undo = null)
    {
        var (isGone, last) = (false, LastCount);
        _unanswered++;
        // Pets that choose for themselves ask for themselves.
        var wait = battleController is { IsLeftToPets: true } ? null : QuietWaits.Begin();
        ServiceRequestAction.requestServer(request, tip, answered, () =>
        {
            // A round that has come in between leads on by itself, be it to the end.
            if (LastCount != last)
                return;
            if (isGone)
                battleController?.Ending.ResetEscapeSuccessState();
            else if (undo is not null)
                undo();
            else
                battleController?.ResetBattleStat();
        }, ended: () =>
        {
            _unanswered--;
            wait?.Dispose();
        }, refused: error =>
        {
            // With the next round he has got what he waited for.
            if (error is NoAnswer && LastCount != last)
                return;
            (refused ?? TipManager.ShowError)(error);
            isGone = IsOver(error);
        });
    }

    internal static void TellWaiting() => TipManager.AddWhiteTip(Waiting);

    static bool IsOver(ErrorResponse error) => error.errorCode is ErrorResponse.BattleIsOver or ErrorResponse.BattleIsGone;

    bool BeginRound()
    {
        if (battleController is null)
            return false;
        battleController.CloseCommands();
        return true;
    }

    /// <summary>The server has taken the commands, and pushes the round.</summary>
    void AwaitRound()
    {
        // Where the other player was ready first, it has come before this answer.
        if (battleController is not { battleState: BattleController.BattleSceneStat.SERVER_RESPONSE } battle)
            return;
        battle.ReadyForBattle();
        if (battle.IsPvP)
            TellWaiting();
    }

    /// <summary>Pets that choose for themselves would ask again and again. Without a link they go on when it is back.</summary>
    void ReturnCommands()
    {
        if (battleController is { IsLeftToPets: true } battle && XSocket.IsOnLink)
            battle.StartAIManagement();
        battleController?.ResetBattleStat();
    }

    /// <summary>A pet that was caught ends the battle; otherwise the round goes on with the throw that failed.</summary>
    void OnCatchPetSuccess(GeneralResponse reply)
    {
        var caught = reply as CatchPetResult;
        if ((caught is null ? reply as GameVideoRound : LastRound(OwnId, 0)) is not { } round)
        {
            AwaitRound();
            return;
        }
        round.actions.Insert(0, new CheckCatchPetResultAction { catchSoldierId = _lastCatchSoldierId, result = caught, allTargetState = [] });
        TakeRound(round);
    }
}
