/*
 * Leads the player from the opening of a round's command phase to the request for the round.
 * SetReadyState clears the last commands and returns to BATTLE_READY; ChoosePet then opens one
 * pet's skills, and the return and cancel methods lead back. When no own pet lacks a target,
 * CheckBattleStart presses SkillButton itself or asks the player. SkillButton locks the phase and
 * calls StartBattle, whose routine preloads clips before it sends the request. The state in
 * battleState and the flag isInBattle decide whether commands still count.
 */
using Game.App;

namespace Game.Battle;

/// <content>The command phase: which pet acts, and when the round begins.</content>
public sealed partial class BattleController
{
    const int Alarmed = 10000, LaterCommandTime = 30;
    const float AutoStartDelay = 0.7f, AskStartDelay = 0.4f;

    /// <summary>Real seconds for which a round waits for the clips of its fighters.</summary>
    const double PreloadPatience = 6;

    /// <summary>What nearly every fighter does in a round.</summary>
    static readonly string[] BattleStartPreloadActions = ["pant", "run", "hit", "dodge", "die", "attack_01", "attack_02", "skill_01", "skill_02", "win"];

    /// <summary>
    /// Only ever a pet of the player's side. Read it through GetChoosePet where the pet may have
    /// been destroyed meanwhile.
    /// </summary>
    MonsterController? _choosePet;
    /// <summary>
    /// ResetBattleStat sets the first two back for the next phase; _isPreloading belongs to the
    /// routine alone and keeps a second one from starting.
    /// </summary>
    bool _isStarted, _needCheckBattleStart = true, _isPreloading;

    /// <summary>No commands are taken: a request is under way, or a round is played.</summary>
    public bool isInBattle { get; private set; }

    public MonsterController? GetChoosePet() => _choosePet.IsAlive() ? _choosePet : null;

    /// <summary>Opens the phase.</summary>
    public void SetReadyState()
    {
        // The && binds first: a battle between players gets its countdown even when watched, a
        // boss battle only when it is not.
        if (IsPvP || IsBossBattle && !IsWatching)
        {
            // The countdown starts before commandTime is overwritten, so the 30 is meant for the
            // phases after this one.
            StartCountdown();
            gameVideo.commandTime = LaterCommandTime;
            Show(Countdown, true);
            Show(Turn, false);
        }
        if (_currentAlertRate >= Alarmed && Commands is { AlwaysHideCatchPetButton: false } commands)
        {
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("怪物发生了警惕，无法捕捉"));
            commands.AlwaysHideCatchPetButton = true;
            commands.ShowCatchPetButton(false);
        }
        foreach (var unit in GetMonsterList(true, Own, true))
            unit.AddTargetPrefab();
        battlePortraitManager.ShowAllGuide(!IsWatching);
        JudgePveTollgate();
        ResetBattleStat();
        ResetPetState();
        if (IsInOpening)
            BattleNeighbours.Current.GuideRound?.Invoke(battleRound + 1);
        else if (BattleManager.TollgateOf(gameVideo)?.id == 31340003)
            BattleNeighbours.Current.GuideCatching?.Invoke();
    }

    /// <summary>The player may give commands, again or still.</summary>
    public void ResetBattleStat()
    {
        Commands?.ShowBattleStartButtonStatus(false);
        (isInBattle, _isStarted, _needCheckBattleStart) = (false, false, true);
        ReturnToChoice();
    }

    /// <summary>Asks for the next round, when the clips for it are there.</summary>
    public void StartBattle()
    {
        CloseStartTip();
        if (battleState != BattleSceneStat.ON_PET_SWITCH && !_isPreloading)
            StartRoutine(PreloadAndStart());
    }

    /// <summary>The button that begins the round.</summary>
    public void SkillButton()
    {
        if (!IsChoosing || isInBattle || _isStarted)
            return;
        // Both flags are set before anything else happens, so a second press, or a check of the
        // commands, stops at its guard.
        isInBattle = _isStarted = true;
        Countdown?.StopTimer();
        Show(Countdown, false);
        SetBattleStat(BattleSceneStat.ON_PROGRESS);
        StartBattle();
        Describing?.ClearAllDescribeStr();
    }

    /// <summary>The pets choose for themselves, or the player does again.</summary>
    public void StartAIManagement()
    {
        if (Commands is not { } commands)
            return;
        isAIManagement = !isAIManagement;
        commands.SetConsigmentButtonState(isAIManagement ? PopupScript.ConsigmentButtonState.CBS_DEACTIVE : PopupScript.ConsigmentButtonState.CBS_ACTIVE);
        // During a round only the flag and the button change; the panels and the request are for
        // the command phase.
        if (isInBattle)
            return;
        if (!isAIManagement)
        {
            commands.ShowUP();
            return;
        }
        HideAllPanel(true, false, true, false);
        SwitchCamera("ready", null);
        StartBattle();
    }

    public void OnTacticsButtonClicked() => ProxyBattleAIModule.Open(gameVideo.id);

    /// <summary>Back from choosing a target to the pet's skills, or from catching to the commands.</summary>
    public void OnReturnButtonClicked()
    {
        // The clip is picked before ZoomOut, because that plays whatever CurrentCameraName holds.
        SwitchCamera("ready", null);
        ZoomOut();
        RestoreMonsterEffect();
        _isStarted = false;
        ShowMonsterSide(Both, true);
        // After choosing a target the same pet's skills open again. After catching, or when the
        // pet is gone, the choice is dropped and the general commands return.
        if (battleState != BattleSceneStat.ON_CAPTURE && GetChoosePet() is { } chosen)
        {
            SetBattleStat(BattleSceneStat.BATTLE_READY);
            ChoosePet(chosen);
            return;
        }
        _choosePet = null;
        ReturnToChoice();
    }

    /// <summary>Opens the skills of one of the player's pets.</summary>
    public void ChoosePet(MonsterController? pet)
    {
        // An enemy or null clears the former choice, and nothing is opened.
        _choosePet = pet is { side: MonsterController.MonsterSide.Player } ? pet : null;
        if (_choosePet is null)
            return;
        if (!_choosePet.CanChoose())
        {
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("本回合不能行动"));
            return;
        }
        HideAllPanel(false, false, false, false);
        if (Skills is { } skills)
            skills.Monster = _choosePet;
        ShowSkills(true);
        SetBattleStat(BattleSceneStat.ON_SELECT_TARGET);
        FaceCamera(_choosePet);
        _choosePet.DestroyTargetPrefab();
        battlePortraitManager.ShowGuide(_choosePet.GetSoldierID(), false);
        battlePortraitManager.ShowFocus(_choosePet.GetSoldierID());
        // The others are hidden so that they do not stand in the close view; CancelChosenPet,
        // OnReturnButtonClicked and CloseCommands show them again.
        ShowMonsterExcept(Both, _choosePet, false);
    }

    /// <summary>The skills were closed without a choice.</summary>
    public void CancelChosenPet()
    {
        ZoomOut();
        ShowSkills(false);
        ReturnToChoice();
        ShowMonsterSide(Both, true);
        // The mark for choosing comes back only on a living pet without a command; one that
        // already has its selector is left alone.
        if (GetChoosePet() is not { battleTargetSelector: null } pet)
            return;
        pet.AddTargetPrefab();
        battlePortraitManager.ShowGuide(pet.GetSoldierID(), true);
    }

    /// <summary>A request for a round or a catch goes out.</summary>
    public void CloseCommands()
    {
        // Set first, so that SkillButton and CheckBattleStart refuse while the request is under
        // way, although the state below becomes BATTLE_READY.
        isInBattle = true;
        ShowMonsterSide(Both, true);
        ActivateCameraAnimation();
        SetBattleStat(BattleSceneStat.BATTLE_READY);
        ResetPetState();
        foreach (var unit in _monsters)
            unit.DestroyTargetPrefab();
        battlePortraitManager.ShowAllGuide(false);
    }

    bool IsChoosing => battleState is BattleSceneStat.BATTLE_READY or BattleSceneStat.ON_SELECT_TARGET;

    void ReturnToChoice()
    {
        SetBattleStat(BattleSceneStat.BATTLE_READY);
        battleCommand.AddCommand(BattleCommand.Command.SHOW_POP_UP_UI);
    }

    /// <summary>Nothing of the last commands is left.</summary>
    void ResetPetState()
    {
        foreach (var unit in GetMonsterList(Own, true))
            unit.battleTargetSelector = null;
        foreach (var unit in GetMonsterList(true, Both, true))
        {
            unit.ClearMessageEffect();
            unit.ClearCircleEffect();
            unit.targetLine?.StopDrawing();
            unit.ResetorePetRenderStat();
            unit.CancelEffect();
            unit.CleanHudText();
        }
        Show(Pact, false);
        CloseStartTip();
    }

    /// <summary>Every pet has its command: the round may begin by itself, or the player is asked.</summary>
    void CheckBattleStart()
    {
        // One listed pet without a target is enough to wait: with two commands for three pets
        // nothing happens yet.
        if (!IsChoosing || isInBattle || GetMonsterList(true, Own, false).Exists(static unit => unit.target is null))
            return;
        // An earlier question is closed first, so that _startTip refers to the only one open.
        CloseStartTip();
        _needCheckBattleStart = false;
        // Set by the checkbox of the question below; once ticked, later rounds begin without
        // asking.
        if (SystemSetting.AutoBattle)
        {
            SkillButton();
            return;
        }
        _startTip = WindowManager.openConfirmCheckBoxWindowUserDefault(
            I18nMessagesManager.gettext("指令已下达完毕，点击开战结束本回合操作"),
            I18nMessagesManager.gettext("重下指令"), () => _startTip = 0,
            I18nMessagesManager.gettext("开  战"), () =>
            {
                _startTip = 0;
                SkillButton();
            },
            I18nMessagesManager.gettext("指令下达后自动开战"), static isChecked => SystemSetting.AutoBattle = isChecked);
        if (IsInOpening)
            BattleNeighbours.Current.KeepGuidingRound?.Invoke(battleRound + 1);
    }

    IEnumerator<Wait?> PreloadAndStart()
    {
        _isPreloading = true;
        // Six fighters with ten actions each make 60 requests; every callback lowers the shared
        // waiting, while total stays for the log.
        var (waiting, total) = (0, 0);
        foreach (var unit in GetMonsterList(true, Both, false))
            foreach (var action in BattleStartPreloadActions)
            {
                // Raised before the request, so that a clip which is there at once cannot bring
                // the count below zero.
                waiting++;
                total++;
                unit.PreloadBattleAnimationClip(action, _ => waiting--);
            }
        // Measured in real time, so a changed speed of the game does not stretch the wait. When it
        // runs out, the round is requested with the clips that have come.
        var end = Clock.RealNow + PreloadPatience;
        while (waiting > 0 && Clock.RealNow < end)
            yield return null;
        GameDebuger.Log($"Battle animation preload finish total={total}, finish={total - waiting}, timeout={waiting > 0}");
        // Released before the request, so that StartBattle can work again for the next round.
        _isPreloading = false;
        battleNetworkHandler?.RequestBattleStart();
        Countdown?.StopTimer();
        Show(Countdown, false);
    }
}
