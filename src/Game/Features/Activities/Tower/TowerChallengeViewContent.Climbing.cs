/*
 * Runs the fight and the climb on the floor held in _tower, whose towerState decides what the two
 * buttons say and do. Requests start or stop a climb, but it moves to another floor only when
 * TowerModel's events call UpdateTowerLevel, UpdateTowerGoldState or CallBackStopAuto. The
 * countdowns here merely show time and never advance a floor. ClimbOn and Rest are the two
 * switches of state: each sets towerState, starts or cancels the floor's countdown, and redraws
 * through ShowState.
 */
using Game.Battle;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Activities;

/// <content>Fighting on a floor, and climbing without the player: a floor a minute, or with gold a floor a second.</content>
public sealed partial class TowerChallengeViewContent
{
    /// <summary>
    /// Names under which CoolDownManager keeps the two countdowns; setting up and cancelling must
    /// use the same one.
    /// </summary>
    const string FloorCountdown = "autoGameRemainms", WaitCountdown = "requestPanelStr";
    /// <summary>
    /// In milliseconds: ten minutes, after which the waiting panel goes away by itself.
    /// </summary>
    const long LongestWait = 600_000;

    /// <summary>Of five cards the first is free.</summary>
    const int CardsForGold = 4;

    [FromFile] public Button automaticBtn;
    [FromFile] public Button challengeBtn;

    /// <summary>How long this floor takes the pets, and how many are left up to the player's best.</summary>
    [FromFile] public Label remainTowerCountWhenMopUpLbl;

    /// <summary>Stands over all while gold works.</summary>
    [FromFile] public SceneObject requestPanelPrefab;

    [FromFile] public Label requestLbl;

    bool IsClimbing => _tower.towerState == TowerDto.TowerState_AUTOGAME;

    /// <summary>
    /// The setting is in seconds; the long factor keeps the product from overflowing an int.
    /// </summary>
    static long TimeOfFloor => GameRules.GetStaticConfigValue(QVStaticConfigs.TOWER_AUTO_GAME_SECONDS, 0) * 1000L;

    /// <summary>
    /// Reckons with the dearest card: prices of 0, 5 and 10 give 4 * 10 = 40. DefaultIfEmpty makes
    /// an empty table cost 0, where Max alone would throw.
    /// </summary>
    static int PriceOfPrizes => CardsForGold * (DataCache.getArrayByCls<FallDrawPrice>() ?? []).Select(static draw => draw.gold).DefaultIfEmpty().Max();

    void ShowState()
    {
        automaticBtn.Caption!.Text = I18nMessagesManager.gettext(IsClimbing ? "停止扫荡" : "一键扫荡");
        challengeBtn.Caption!.Text = I18nMessagesManager.gettext(IsClimbing ? "元宝完成" : "手动挑战");
        foreach (var button in (ReadOnlySpan<Button>)[automaticBtn, challengeBtn])
            button.Node.Means(IsClimbing);
        // While climbing the button must stay, as it is the one that stops. Otherwise the pets may
        // only climb floors already reached: with a best of 12 it shows on floor 12 and not on 13.
        automaticBtn.Node.Active = IsClimbing || TowerModel.BestFloor(_tower, _tower.difficultyType) >= _tower.towerId;
        ResetRemainTowerCount();
    }

    /// <summary>
    /// With a best floor of 20, floor 17 shows 3 left; above the best the count stays at 0 instead
    /// of going negative.
    /// </summary>
    void ResetRemainTowerCount() => remainTowerCountWhenMopUpLbl.Text = !IsClimbing ? "" : string.Concat(
        I18nMessagesManager.gettext("本层完成倒计时：[2aff00] "), Math.Max(0, _tower.autoGameRemainms), I18nMessagesManager.gettext("[-]     剩[2aff00] "),
        Math.Max(0, TowerModel.BestFloor(_tower, _tower.difficultyType) - _tower.towerId), I18nMessagesManager.gettext(" [-]层"));

    /// <summary>
    /// Replaces the countdown that is running. Each tick writes whole seconds into
    /// autoGameRemainms, whatever its name says: 59,400 milliseconds left become 59.
    /// </summary>
    void CountDown(long milliseconds)
    {
        CoolDownManager.Instance.CancelCoolDown(FloorCountdown);
        CoolDownManager.Instance.SetupCoolDown(FloorCountdown, milliseconds, left =>
        {
            _tower.autoGameRemainms = (int)(left / 1000);
            ResetRemainTowerCount();
        });
    }

    /// <summary>
    /// Gives the floor its full time, so it suits a fresh start or a new floor; a climb found half
    /// way goes through SetDataAndCheckAutoGameState instead.
    /// </summary>
    void ClimbOn()
    {
        _tower.towerState = TowerDto.TowerState_AUTOGAME;
        CountDown(TimeOfFloor);
        ShowState();
    }

    void Rest()
    {
        _tower.towerState = TowerDto.TowerState_NONE;
        CoolDownManager.Instance.CancelCoolDown(FloorCountdown);
        ShowState();
    }

    void OnClickChallengeBtn()
    {
        if (IsClimbing)
            FinishMopUpByGold();
        else
            ClickChallengeBtn();
    }

    void OnClickAutomaticBtn()
    {
        if (IsClimbing)
            StopOneKeyMopUp();
        else
            OnClickOneKeyMopUpAndShowTip();
    }

    void ClickChallengeBtn()
    {
        // A floor without a row is refused just like one that is not open.
        if (_tower.tower is not { open: true })
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("此层暂未开放"));
            return;
        }
        // Both buttons are locked until the request has ended, so that a second tap can't send a
        // fight or a climb as well.
        SetBtnType(false);
        // The fight may begin though its answer is lost.
        ProxyTowerModule.challengeTowerDto = _tower;
        ServiceRequestAction.requestServer(TowerService.manual(), I18nMessagesManager.gettext("请求进入手动战斗中"), battle =>
        {
            ProxyTowerModule.CloseChallengeViewName();
            BattleManager.Instance.PlayBattle(battle);
        }, ended: () => SetBtnType(true));
    }

    void SetBtnType(bool b)
    {
        // The answer to a fight closes this view before the request's end is told, so the buttons
        // may be gone by then.
        if (!IsDestroyed)
            automaticBtn.IsUsable = challengeBtn.IsUsable = b;
    }

    void OnClickOneKeyMopUpAndShowTip()
    {
        // Made anew for each window and shared by its callbacks: the boxes write them, the
        // confirmation reads them. An untouched box counts as false.
        var (goldDraw, catchPet) = (false, false);
        WindowManager.OpenConfirmWithTwoCheckBoxWindowUserDefault(
            I18nMessagesManager.gettext("扫荡提示"),
            I18nMessagesManager.gettext("1. 请保障背包有足够空间\n2. 扫荡每60秒完成一层\n3. 扫荡中关闭延维塔界面\n不影响扫荡"),
            I18nMessagesManager.gettext("确认"),
            () =>
            {
                WindowManager.ClostAllTheConfirmView();
                ServiceRequestAction.requestServer(TowerService.autoGame(goldDraw, catchPet), "autoGameing", _ =>
                {
                    // The climb goes on at the server even when the view was closed meanwhile;
                    // only the drawing is skipped.
                    if (!IsDestroyed)
                        ClimbOn();
                }, refused: TipManager.ShowError);
            },
            I18nMessagesManager.gettext("元宝抽取每5层全部道具") + I18nMessagesManager.WordGap + AppUtils.GoldNeeded(PriceOfPrizes), isChecked => goldDraw = isChecked,
            I18nMessagesManager.gettext("消耗契约力获得全部掉落妖灵"), isChecked => catchPet = isChecked);
    }

    void StopOneKeyMopUp() => ServiceRequestAction.requestServer(TowerService.stopAuto(), "stop", reply =>
    {
        // Only a report with prizes opens the window; an empty one would bring up the tip that
        // there are none. This comes before the check below because the window doesn't need this
        // view.
        if (reply is TowerAutoGameDto { rewardItems.Count: > 0 } report)
            ProxyTowerModule.OpenFinishMopUpView(report);
        if (!IsDestroyed)
            Rest();
    }, refused: TipManager.ShowError);

    void FinishMopUpByGold()
    {
        if (GoldCheck.Covers(1))
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("元宝加速：每层消耗") + "1" + I18nMessagesManager.gettext("元宝，每秒完成一层"), I18nMessagesManager.gettext("确定"), () =>
                {
                    requestPanelPrefab.Active = true;
                    // The label counts up from what is left: 597,000 of 600,000 milliseconds show
                    // 3.
                    CoolDownManager.Instance.SetupCoolDown(
                        WaitCountdown, LongestWait, left => requestLbl.Text = $"{I18nMessagesManager.gettext("耗时:  ")}{(LongestWait - left) / 1000}", StopWaiting);
                    // An answer stops the floor's countdown but leaves the panel up. The panel
                    // goes when the model reports a floor or a stop, when the link is lost, when
                    // the request is undone, or when the time runs out.
                    ServiceRequestAction.requestServer(TowerService.goldExec(), "goldExecing", static _ => CoolDownManager.Instance.CancelCoolDown(FloorCountdown),
                        undo: StopWaiting, refused: TipManager.ShowError);
                });
    }

    void StopWaiting()
    {
        CoolDownManager.Instance.CancelCoolDown(WaitCountdown);
        if (!IsDestroyed)
            requestPanelPrefab.Active = false;
    }

    void UpdateTowerCount(TowerNotify notify) => _tower.remainCount = notify.remainCount;

    /// <summary>
    /// The floor must be set first, since ClimbOn reckons the floors left from it.
    /// </summary>
    void UpdateTowerLevel(int newLevel)
    {
        ResetTower(newLevel);
        ClimbOn();
    }

    void CallBackStopAuto(int curLevel)
    {
        // Rest comes before SetUp: with the state at NONE, an entry view opened on the way doesn't
        // ask for the report, which the last line then requests once.
        StopWaiting();
        Rest();
        // After the last floor there is none.
        if (curLevel == 0)
            SetUp(_tower, TowerModel.LastFloor + 1);
        else
        {
            ResetTower(curLevel);
            ShowState();
        }
        ProxyTowerModule.ServiveUpMopUpData();
    }

    /// <summary>The pets are on another floor. One that this client doesn't know is not shown.</summary>
    void ResetTower(int floor)
    {
        if (DataCache.getDtoByCls<Tower>(floor) is not null)
            SetUp(_tower, floor);
    }

    /// <summary>The gold is spent; the pets go on as before.</summary>
    void UpdateTowerGoldState(int towerId)
    {
        StopWaiting();
        UpdateTowerLevel(towerId);
    }
}
