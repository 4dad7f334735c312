/*
 * Handles what a player may do besides giving skills: catch a pet, flee, exchange pets, or cut the
 * battle short. A press is first checked against flags such as isInBattle, _isStarted and
 * _isEscapeShown, then the battle state changes, and a request goes out through
 * battleNetworkHandler. The answers come in by separate methods: SetCatchPetResult and TakeEscape
 * record the outcome, and SwitchPet moves the units between the rows. Catching takes two steps,
 * since OnCatchPet only opens the choice and a later tap, passed on by TakeTap, reaches Catch.
 */
namespace Game.Battle;

/// <content>Catching, fleeing, exchanging pets and ending a battle early.</content>
public sealed partial class BattleController
{
    const int LeastSwitchTime = 3;
    const float ChanceTime = 10, EscapeFailedTime = 1;

    /// <summary>
    /// Holds successful catches only; a failed one is kept as null.
    /// </summary>
    CatchPetResult? _catchPetResult;
    /// <summary>
    /// True from the server's answer until EscapeFailedTime after a failed attempt has been told;
    /// Escape refuses a press meanwhile.
    /// </summary>
    bool _isEscapeShown;

    public void OnCatchPet()
    {
        if (_isStarted || isInBattle)
            return;
        // Having exactly the price is enough: at a price of 10, a wealth of 10 passes and 9 is
        // refused. Nothing is deducted here.
        var price = AppUtils.GetStaticConfigValue(QVStaticConfigs.CATCH_PET_FACTOR_PACT, 0);
        if (PlayerModel.Instance.GetWealth().pact < price)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("契印力不足{0}点，不能捕捉").Replace("{0}", price.ToString()));
            return;
        }
        if (PetCageModel.Instance.isFull())
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("妖笼已满无法捕捉"));
            return;
        }
        // Set only after both checks, so a refused press leaves the commands open for another
        // choice.
        _isStarted = true;
        HideAllPanel(false, false, false, false);
        ShowMonsterSide(Own, false);
        if (BattleManager.TollgateOf(gameVideo)?.id != 31340003)
            Commands?.ShowReturnButton(true);
        // This state is what makes TakeTap hand the tapped unit to Catch.
        SetBattleStat(BattleSceneStat.ON_CAPTURE);
        ZoomIn(Enemy);
        // The dead are highlighted too but get no chance text, and Catch turns them down with a
        // tip.
        foreach (var unit in GetMonsterList(true, Enemy, true))
        {
            unit.OnSelectEffect();
            if (!unit.IsDead())
                unit.AddHUDText(unit.GetCatchStatusTip(), new Colour(0, 1, 0), ChanceTime);
        }
        Show(Pact, true);
    }

    /// <summary>The throw has been decided.</summary>
    /// <param name="result">Null when the pet got away.</param>
    public void SetCatchPetResult(CatchPetResult? result)
    {
        // An answer without success is treated like no answer at all, so the code below has to
        // tell only two cases apart.
        _catchPetResult = result is { success: true } ? result : null;
        if (_catchPetResult is not null)
            winId = PlayerModel.Instance.GetPlayerId();
        else if (gameVideo is PveGameVideo)
            _currentAlertRate += BattleManager.TollgateOf(gameVideo)?.alertRate ?? 0;
    }

    public void ShowCatchEffect(string id, bool catchSuccess) => GetMonsterFromSoldierID(id)?.ShowCatchEffect(catchSuccess);

    public void Escape()
    {
        // A press while the last attempt is still told must not close the commands.
        if (!IsChoosing || isInBattle || _isEscapeShown)
            return;
        // Raised before the request leaves, so a second press can't send another one while the
        // answer is on its way.
        isInBattle = true;
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        battleNetworkHandler?.RequestEscape();
    }

    /// <summary>The server has said whether the player gets away.</summary>
    public void TakeEscape(bool succeeds)
    {
        _isEscapeShown = true;
        if (succeeds)
            winId = "0";
        battleCommand.AddCommand(succeeds ? BattleCommand.Command.ESCAPE_SUCCESS : BattleCommand.Command.ESCAPE_FAILED);
    }

    /// <summary>He has got away, or the battle is gone: it counts as lost.</summary>
    public void ResetEscapeSuccessState()
    {
        _result = BattleCommand.Command.BATTLE_LOST;
        ExitBattleWithoutReport();
        if (IsBossBattle)
            BattleManager.Instance.ForbidBattle();
        if (PlayerModel.Instance.IsAutoHangUp())
            PlayerModel.Instance.CallBackPlayerAutoHangUp(false);
    }

    /// <summary>He has not, and the enemies have their turn.</summary>
    public void ResetEscapeFailedState()
    {
        // StartBattle moves the state on to START_ROUND and asks for the round once the clips are
        // loaded. The flag falls a little later, so a hasty press in between does nothing.
        StartBattle();
        CallLater(() => _isEscapeShown = false, EscapeFailedTime);
    }

    public void ResetControlStat() => SetBattleStat(BattleSceneStat.BATTLE_READY);

    public void ReplacePet()
    {
        if (!IsChoosing || isInBattle)
            return;
        // The limit is inclusive: with 3 seconds left the exchange is refused, with 4 it opens.
        // Without a visible countdown there is no limit.
        if (Countdown is { Node.Active: true } countdown && countdown.GetSeconds() <= LeastSwitchTime)
            TipManager.AddRedTip(I18nMessagesManager.gettext("回合剩余时间不足，不能换宠"));
        else
            ProxyBattleChangeModule.Open();
    }

    /// <summary>The player has chosen who is to stand in front; nothing is sent when they do already.</summary>
    public void SendSwitchPetRequest(List<LineupPetDto> first, List<LineupPetDto> second, string commands)
    {
        // Both rows must match as they stand for the request to be dropped. One pet in the wrong
        // row is enough to send both lists.
        if (Stand(first, isStriker: true) && Stand(second, isStriker: false))
            return;
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        battleNetworkHandler?.RequestReplacePet(first, second, commands);
    }

    /// <summary>Some of a side go to the front, and some behind it.</summary>
    public void SwitchPet(MonsterController.MonsterSide side, List<string> first, List<string> bench)
    {
        // Taken before the loop changes isStriker, so it still names those who stood in front
        // until now.
        var vanish = GetMonsterList(true, side, true);
        var display = new List<MonsterController>();
        // Only the ids decide. A unit in both lists goes to the front, and one in neither keeps
        // its row.
        foreach (var unit in _monsters)
            if (first.Contains(unit.GetSoldierID()))
            {
                unit.isStriker = true;
                display.Add(unit);
            }
            else if (bench.Contains(unit.GetSoldierID()))
                unit.isStriker = false;
        ResetPetState();
        battleSwitchPetEffect.Run(display, vanish, side, OnSwitchPetEffectFinish);
        // Read again after the loop, so the panel shows the new front row.
        if (side == Enemy)
            EnemyPets?.setData(GetMonsterList(true, Enemy, true));
    }

    /// <summary>Whether two of the player's own may change places: neither row may become too large.</summary>
    public bool CanSwitchPet(MonsterController? mc1, MonsterController? mc2)
    {
        if (mc1 is not { side: MonsterController.MonsterSide.Player } || mc2 is not { side: MonsterController.MonsterSide.Player } || mc1.isStriker == mc2.isStriker)
            return false;
        // Growth is what the front row gains, and the other row loses as much. If a striker of
        // size 1 changes with a pet of size 3, growth is 2: a front of 4 becomes 6 and a bench of
        // 5 becomes 3. Both sums must stay within MaxBattleUnit.
        var growth = mc1.isStriker ? mc2.GetUnit() - mc1.GetUnit() : mc1.GetUnit() - mc2.GetUnit();
        return GetPlayerUnit(true) + growth <= BattlePositionCalculator.MaxBattleUnit && GetPlayerUnit(false) - growth <= BattlePositionCalculator.MaxBattleUnit;
    }

    /// <summary>Has the battle fought to its end at once, so many times a day.</summary>
    public void OnEndButtonClicked()
    {
        var player = PlayerModel.Instance.GetPlayer();
        // With a limit of 3, a player who has used it twice may go on, and after the third time he
        // is shown the offer instead. A missing vip entry or a negative limit sets no bound here.
        if (player.vip?.vip is { gameOverTime: >= 0 and var limit } && player.gameOverTimes >= limit)
        {
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("今日已使用一键结束功能{0}次，剩余次数不足，提升vip等级可获得更多次数").Replace("{0}", player.gameOverTimes.ToString()),
                I18nMessagesManager.gettext("查看特权"), static () => ProxyVipModule.Open(LayerManager.Layer_FourModule));
            return;
        }
        // Remembered before Hide overwrites them, so the callback brings back only buttons that
        // were allowed before.
        var (hidesAuto, hidesTactics) = (Commands?.AlwaysHideTrusteeshipButton is true, Commands?.AlwaysHideTacticsButton is true);
        Hide(true, true, true);
        battleNetworkHandler?.RequestBattleEnd(() => Hide(false, hidesAuto, hidesTactics));

        // The flags are set before the Show calls, which ask for the buttons in either case; it is
        // the flags that keep them away while the request runs.
        void Hide(bool end, bool auto, bool tactics)
        {
            if (Commands is not { } commands)
                return;
            (commands.AlwaysHideEndButton, commands.AlwaysHideTrusteeshipButton, commands.AlwaysHideTacticsButton) = (end, auto, tactics);
            commands.ShowEndButton(true);
            commands.ShowConsignmentButton(true);
            commands.ShowTacticsButton(!isInBattle);
        }
    }

    /// <summary>Jumps to the report of a battle that is decided already.</summary>
    public void BattleEnd()
    {
        if (_skipsToEnd || battleState == BattleSceneStat.GAME_OVER)
            return;
        _skipsToEnd = true;
        if (Commands is { } commands)
        {
            commands.AlwaysHideBattleEndBtn = true;
            commands.ShowBattleEndButton(false);
        }
        battleNetworkHandler?.ShowBattleResult();
    }

    public void OnWatchEndClicked()
    {
        // Withdrawn before the request, so it can't be pressed twice; the callback offers it
        // again.
        Offer(false);
        battleNetworkHandler?.RequestWatchEnd(() => Offer(true));

        void Offer(bool isOffered)
        {
            if (Commands is not { } commands)
                return;
            commands.AlwaysHideWacthEndButton = !isOffered;
            commands.ShowWatchBtn(isOffered);
        }
    }

    internal void ExitWatchBattle()
    {
        _result = BattleCommand.Command.WATCH_EXIT;
        ExitBattleWithoutReport();
    }

    void OnSwitchPetSuccess()
    {
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        SwitchPet(Own, BattleChangeModel.instance.firstPetIdList, BattleChangeModel.instance.benchPetIdList);
    }

    void OnSwitchPetEffectFinish(MonsterController.MonsterSide side)
    {
        UpdateBattleHero(side);
        if (side != Own || IsAuto)
            return;
        // The old marker goes first, so a unit that stayed in front doesn't end up with two.
        foreach (var unit in GetMonsterList(true, Own, true))
        {
            unit.DestroyTargetPrefab();
            unit.AddTargetPrefab();
        }
    }

    /// <summary>A tap while something is to be caught.</summary>
    void Catch(MonsterController unit)
    {
        if (unit.side != Enemy)
            return;
        if (unit.IsDead())
        {
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("不能捕捉阵亡妖灵"));
            return;
        }
        SwitchCamera("ready", null);
        unit.DestroyTargetPrefab();
        // Leaving ON_CAPTURE before the request means that another tap can't throw a second time.
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        battleNetworkHandler?.RequestPetCapture(unit.GetSoldierID());
    }

    /// <summary>
    /// An id that finds none of the player's units counts as not standing, so the request is sent.
    /// An empty row counts as standing.
    /// </summary>
    bool Stand(List<LineupPetDto> row, bool isStriker) =>
        row.TrueForAll(pet => GetMonsterFromSoldierID(pet.petDto?.id) is { side: MonsterController.MonsterSide.Player } unit && unit.isStriker == isStriker);

    int GetPlayerUnit(bool isStriker) => GetMonsterList(isStriker, Own, true).Sum(static unit => unit.GetUnit());
}
