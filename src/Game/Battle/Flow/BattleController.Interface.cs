/*
 * Connects the battle to the pieces of its screen and decides which buttons the player gets.
 * TakeInterface looks the pieces up and hides them; SetGameVideo then takes the battle itself,
 * fixes the lasting bans through OfferButtons and picks either the countdown or the turn display.
 * UpdateBattleRound loosens or tightens the run and end buttons as rounds go by, and
 * ReadyForBattle swaps the countdown for the turn display. TakeInterface has to come before
 * SetGameVideo: a piece that is still null then is skipped without notice and isn't set up later.
 */
namespace Game.Battle;

/// <content>The battle's interface, and which of its buttons a battle offers. A piece that a screen lacks is passed over.</content>
public sealed partial class BattleController
{
    [FromFile] public CharacterPortrait? heroPortrait;

    SceneObject? _screen;
    /// <summary>
    /// The alert rate grows with failed catches in a PveGameVideo. The tip is a window handle, and
    /// 0 means that there is none to close.
    /// </summary>
    int _currentAlertRate, _startTip;
    /// <summary>
    /// Set once by BattleEnd, so that UpdateBattleRound doesn't bring the end button back in a
    /// later round.
    /// </summary>
    bool _skipsToEnd;

    public UISkillOperator? Skills { get; private set; }

    public PopupScript? Commands { get; private set; }

    public BattleLaunchTimer? Countdown { get; private set; }

    BattleTurnController? Turn { get; set; }

    BattlePactController? Pact { get; set; }

    BattleSkillDisplayPanel? SkillName { get; set; }

    BattleEnemyPetPanel? EnemyPets { get; set; }

    BattleDescribeTipPanel? Describing { get; set; }

    UILeftButtonPanel? OwnWill { get; set; }

    /// <summary>Finds the pieces of the battle's screen.</summary>
    public void TakeInterface(SceneObject? screen)
    {
        _screen = screen;
        Skills = screen?.GetBelow<UISkillOperator>();
        Commands = screen?.GetBelow<PopupScript>();
        Countdown = screen?.GetBelow<BattleLaunchTimer>();
        Turn = screen?.GetBelow<BattleTurnController>();
        Pact = screen?.GetBelow<BattlePactController>();
        SkillName = screen?.GetBelow<BattleSkillDisplayPanel>();
        EnemyPets = screen?.GetBelow<BattleEnemyPetPanel>();
        Describing = screen?.GetBelow<BattleDescribeTipPanel>();
        OwnWill = screen?.GetBelow<UILeftButtonPanel>();
        // Which of these two belongs to the battle is known only in SetGameVideo; the pact piece
        // waits for OnCatchPet.
        Show(Countdown, false);
        Show(Turn, false);
        Show(Pact, false);
        HideAllPanel(false, false, false, false);
    }

    public void SetGameVideo(GameVideo gamevideo)
    {
        gameVideo = gamevideo;
        if (IsAuto)
            battleCommand.AddCommand(BattleCommand.Command.HIDE_ALL_PANEL);
        if (Commands is { } commands)
            OfferButtons(commands);
        // The opponent is whichever contingent isn't the player's: B when A carries his id,
        // otherwise A. A watcher who is neither therefore sees the name of A.
        if (gamevideo is PvpGameVideo && (gamevideo.AContingent?.playerId == PlayerModel.Instance.GetPlayerId() ? gamevideo.BContingent : gamevideo.AContingent) is { } opponent)
            EnemyPets?.setEnemyNameLv(opponent);
        if (isAIManagement)
        {
            Commands?.SetConsigmentButtonState(PopupScript.ConsigmentButtonState.CBS_DEACTIVE);
            HideAllPanel(true, false, true, false);
        }
        // Only a player who gives his own commands is timed, so a boss battle on auto shows the
        // turn and no countdown. Of the two displays one is switched on and the other off.
        var isTimed = (IsPvP || IsBossBattle) && !IsAuto && !IsWatching;
        if (isTimed)
            StartCountdown();
        Show(Countdown, isTimed);
        Show(Turn, !isTimed);
        // Round 0 is the time before the first round, which makes NextGameRound 1. The call reads
        // gameVideo.maxRound, so gameVideo must be set by now.
        UpdateBattleRound(0);
    }

    /// <summary>A round begins to be played.</summary>
    public void UpdateBattleRound(int round)
    {
        BattleManager.Instance.NextGameRound = round + 1;
        battleRound = round;
        Turn?.UpdateTurn(round, gameVideo.maxRound);
        if (IsWatching || Commands is not { } commands)
            return;
        // The && binds tighter than the ||: on auto the end button comes with round 2, in a
        // BossActivityPveGameVideo already with round 1. The run button gives way to it.
        if (round > 0 && !_skipsToEnd && (IsAuto && round != 1 || gameVideo is BossActivityPveGameVideo))
        {
            commands.AlwaysHideRunBtn = true;
            commands.AlwaysHideBattleEndBtn = false;
            commands.ShowBattleEndButton(true);
        }
        // Standing last, this overrides the ban set above. With a configured value of 3, rounds 0
        // to 2 forbid running and round 3 lifts the ban.
        if (gameVideo is CrossPvpGameVideo)
            commands.AlwaysHideRunBtn = round < AppUtils.GetStaticConfigValue(QVStaticConfigs.CROSS_FLEE_ROUND, 0);
    }

    /// <summary>The commands are given.</summary>
    public void ReadyForBattle()
    {
        BattleManager.Instance.UpdateLastSkills();
        BattleManager.Instance.UpdateCommonUsedPetSkill();
        Show(Countdown, false);
        Show(Turn, true);
        CloseStartTip();
    }

    /// <summary>Puts the commands away, all but the named buttons.</summary>
    public void HideAllPanel(bool showConsignmentButton, bool showTacticsButton, bool showEndButton, bool showSkillPanel)
    {
        if (Commands is { } commands)
        {
            commands.HideAndMove();
            commands.ShowConsignmentButton(showConsignmentButton);
            commands.ShowTacticsButton(showTacticsButton);
            commands.ShowEndButton(showEndButton);
        }
        ShowSkills(showSkillPanel);
    }

    public void SetSkillPanelText(string text) => SkillName?.SetText(text);

    public void UpdateEnemyPetStatus(MonsterController monster) => EnemyPets?.UpdatePetStatus(monster);

    public void setEnemyPetDie(MonsterController monster) => EnemyPets?.setPetDie(monster);

    internal static void Show(Component? piece, bool isShown)
    {
        if (piece.IsAlive())
            piece.Node.Active = isShown;
    }

    void ShowSkills(bool isShown)
    {
        if (Skills is { } skills)
            skills.Visible = isShown;
        // The panel needs a chosen pet, the permission and a battle outside the opening. If one of
        // them is lacking it is closed, even when the skills are shown.
        if (isShown && GetChoosePet() is { } pet && FunctionPermissionConst.aiManager() && !IsInOpening)
            OwnWill?.InitPanel(pet.GetPetName(), DataCache.getArrayByClsWithoutSort<GameAi>()?.FindAll(static ai => ai.petAiable) ?? [], pet);
        else
            OwnWill?.Close();
    }

    /// <summary>What is hidden here stays hidden for the whole battle.</summary>
    void OfferButtons(PopupScript commands)
    {
        var place = BattleManager.TollgateOf(gameVideo);
        // OnCatchPet tests the same id to withhold the return button, so the two places must
        // change together.
        var isCatchGuide = place?.id == 31340003;
        commands.AlwaysHideBattleEndBtn = true;
        // A null place doesn't match the pattern and so forbids nothing by itself. PvP forbids
        // running except in a CrossPvpGameVideo, where UpdateBattleRound sets the flag anew for
        // each round.
        commands.AlwaysHideRunBtn = IsInOpening || place is { fleeRate: 0 } || IsPvP && gameVideo is not CrossPvpGameVideo;
        commands.AlwaysHideCatchPetButton = IsInOpening || IsPvP || place is { catchable: false };
        commands.AlwaysHideSwitchPetBtn = IsInOpening;
        commands.AlwaysHideTrusteeshipButton = IsWatching || IsInOpening || isCatchGuide || !FunctionPermissionConst.aiManager();
        // A watcher escapes this ban, but the last lines of the method put the button away for him
        // all the same.
        commands.AlwaysHideTacticsButton = !IsWatching && (IsAuto || IsInOpening || !FunctionPermissionConst.tactics());
        commands.AlwaysHideEndButton = IsAuto || IsInOpening || IsPvP || !FunctionPermissionConst.PvEBattleEnd();
        commands.AlwaysHideWacthEndButton = !IsWatching;
        commands.ShowWatchBtn(IsWatching);
        commands.ShowConsignmentButton(!commands.AlwaysHideTrusteeshipButton);
        if (!IsWatching)
            return;
        commands.ShowReturnButton(false);
        commands.ShowCircleGameObject(true);
        commands.ShowTacticsButton(false);
    }

    /// <summary>Time is up: the server begins the round.</summary>
    void StartCountdown()
    {
        if (Countdown is not { } countdown)
            return;
        // ON_PROGRESS has no case in TakeTap, so once the time is up a tap on a pet changes
        // nothing.
        countdown.SetFinishEvent(() =>
        {
            CloseCommands();
            SetBattleStat(BattleSceneStat.ON_PROGRESS);
            battleCommand.AddCommand(BattleCommand.Command.HIDE_BATTLE_PANEL);
        }, ProxyBattleChangeModule.Close);
        countdown.LaunchTimer(gameVideo.commandTime);
    }

    void CloseStartTip()
    {
        if (_startTip != 0)
            WindowManager.CloseViewByWindowHandleID(_startTip);
        // Forgetting the handle lets StartBattle and ReadyForBattle both call this without closing
        // the same window twice.
        _startTip = 0;
    }
}
