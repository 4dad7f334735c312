/*
 * Brings a decided battle to its end by one of several ways. ExitPvEBattle shows a caught pet or
 * the spoils, ShowBattleReport opens the report behind a transition, and ExitBattleWithoutReport
 * only fades out. They all come to Destory, which takes down the stage. OnFinishFadeOut then tells
 * BattleManager the result, while OpenReport passes it to the report module together with the
 * reports collected before.
 */
using Game.App;

namespace Game.Battle;

/// <content>From the decision to the world: what is shown, and the stage taken down.</content>
public sealed partial class BattleController
{
    const string Interface = "Prefabs/BattleUIPrefab/BattleSceneUIPrefab";
    const float FadeTime = 0.6f, ReportDelay = 0.07f;

    GameReport? _gameReport;
    DrawAction? _drawAction;
    bool _isDestroyed;

    public void SetGameReport(GameReport report) => _gameReport = report;

    public void SetGameDrawAction(DrawAction drawAction) => _drawAction = drawAction;

    /// <summary>Monsters were beaten: what they leave is shown one after the other.</summary>
    public void ExitPvEBattle()
    {
        // A caught pet comes before all else: it is shown alone, and the spoils and rewards below
        // are passed over.
        if (_catchPetResult?.pet is { } caught)
        {
            ProxyPetGetModule.OpenAndStart(caught, OnFinishFadeOut);
            return;
        }
        if (!IsInOpening && _gameReport?.reports.Find(static entry => entry.playerDto?.id == PlayerModel.Instance.GetPlayerId()) is { } own)
        {
            // The ids are copied into a queue, so that taking them out one by one leaves the
            // report's list whole. LeaveStage is handed over as the step that follows, while the
            // rewards are announced right away.
            BattleSpoils.Show(gameVideo, new Queue<int>(own.petIds), _drawAction, LeaveStage);
            ShowReward(own.items);
        }
        else
            OnFinishFadeOut();
    }

    /// <summary>Shows how the battle has ended, and then what came of it.</summary>
    public void ShowBattleReport()
    {
        if (IsInOpening)
            ExitBattleWithoutReport();
        else
            ProxyBattleReportTransition.Open(() => CallLater(OpenReport, ReportDelay));
    }

    public void ExitBattleWithoutReport() => AppUtils.FadeOut(OnFinishFadeOut, "", FadeTime);

    /// <summary>Takes the stage and the interface down.</summary>
    public void Destory()
    {
        // Several ways out lead here, so only the first call does the work.
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        // Delayed calls and routines, such as the preloading of clips, are stopped first; later
        // they would meet fighters that are already destroyed.
        CancelCalls();
        StopRoutines();
        SystemSetting.SetTimeScale(false, 1);
        Countdown?.DestroyIt();
        CameraMask.Instance?.HideWhite();
        GiveCameraBack();
        ModuleManager.Instance.CloseModule(Interface);
        foreach (var unit in _monsters)
            if (unit.IsAlive())
                unit.DestroyMe();
        foreach (var hero in _heroes)
            if (hero.IsAlive())
                hero.DestroyMe();
        _monsters.Clear();
        _heroes.Clear();
        heroPortrait?.DestroyMe();
        SceneObject.Find("BattleScenePrefab")?.Destroy();
        SceneObject.Find("BattleStage")?.Destroy();
        battleNetworkHandler?.DestroyMe();
        // Emptied so that later calls through ?. do nothing.
        battleNetworkHandler = null;
        Resources.UnloadUnused();
    }

    void OnFinishFadeOut()
    {
        Destory();
        BattleManager.Instance.BattleDestroy(_result, null);
    }

    static void ShowReward(List<ItemDto> items)
    {
        var others = "";
        foreach (var item in items)
            switch (item.itemId)
            {
                // Has to stand before the general case for experience: from the configured grade
                // on, experience is not announced at all.
                case QVVirtualItem.VirtualItemEnum_EXP when PlayerModel.Instance.GetPlayerGrade() >= AppUtils.GetStaticConfigValue(QVStaticConfigs.PLAYER_OPEN_MAX_GRADE, 45):
                    break;
                case QVVirtualItem.VirtualItemEnum_SLIVER or QVVirtualItem.VirtualItemEnum_PETEXP or QVVirtualItem.VirtualItemEnum_EXP:
                    ProxyQuestionModule.ShowGreenTips($"{I18nMessagesManager.gettext("获得")}{item.item?.name}:{item.itemCount}");
                    break;
                default:
                    // Other items are gathered into one tip, such as "Ax2 Bx1 ", instead of one
                    // tip each.
                    others += $"{item.item?.name}x{item.itemCount} ";
                    break;
            }
        if (others != "")
            ProxyQuestionModule.ShowGreenTips(I18nMessagesManager.gettext("获得物品:") + others);
    }

    void LeaveStage()
    {
        // The else belongs to the inner test: a tower battle that was not won returns to its
        // challenge if one is known, and other battles skip both.
        if (gameVideo is TowerPveGameVideo)
            if (_result == BattleCommand.Command.BATTLE_WIN)
                ProxyTowerModule.OpenAppointTowerView();
            else if (ProxyTowerModule.challengeTowerDto is { } tower)
                ProxyTowerModule.OpenChallengeViewName(tower, tower.towerId);
        PrepareWorld();
        OnFinishFadeOut();
    }

    void OpenReport()
    {
        ProxyBattleReportTransition.Close();
        Destory();
        PrepareWorld();
        if (gameVideo is CrossPvpGameVideo && battleRound == gameVideo.maxRound)
            if (_result == BattleCommand.Command.BATTLE_WIN)
                TipManager.AddGreenTip(I18nMessagesManager.gettext("已达最大回合数，系统判定您获胜"));
            else
                TipManager.AddWhiteTip(I18nMessagesManager.gettext("已达最大回合数，系统判定对方获胜"));
        // Destory leaves the result and the reports in their fields, so they can still be handed
        // over here.
        ProxyBattleReportModule.Open(_gameReport, _result, gameVideo, _drawAction, _catchPetResult, _gameVideoTips);
    }

    static void PrepareWorld()
    {
        if (WorldManager.KeepSceneMode)
            WorldManager.Instance.PreRestoreScene();
    }
}
