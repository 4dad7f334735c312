using Game.Model;
using Game.UI;
using Game.World;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>The battle's screen: its pieces, and which of its buttons a battle offers. A piece that a screen lacks is passed over.</summary>
public sealed class BattlePanels(BattleController battle)
{
    BattleTurnController? _turn;
    BattlePactController? _pact;
    BattleSkillDisplayPanel? _skillName;
    BattleEnemyPetPanel? _enemyPets;
    UILeftButtonPanel? _ownWill;

    public UISkillOperator? Skills { get; private set; }

    public PopupScript? Commands { get; private set; }

    public BattleLaunchTimer? Countdown { get; private set; }

    public BattleDescribeTipPanel? Describing { get; private set; }

    /// <summary>Takes the taps on fighters, while there is somebody to choose.</summary>
    public SceneObject? Stage { get; private set; }

    public BattlePortraitManager Portraits { get; } = new();

    /// <summary>The health bars of the player's fighters.</summary>
    public Dictionary<MonsterController, SceneObject> petHealth { get; } = [];

    static bool IsInOpening => WorldManager.GameStartPlotMode;

    static bool IsWatching => BattleManager.Instance.isWatchMode();

    /// <summary>Finds the pieces of the battle's screen.</summary>
    public void TakeInterface(SceneObject? screen)
    {
        Skills = screen?.GetBelow<UISkillOperator>();
        Commands = screen?.GetBelow<PopupScript>();
        Countdown = screen?.GetBelow<BattleLaunchTimer>();
        Describing = screen?.GetBelow<BattleDescribeTipPanel>();
        _turn = screen?.GetBelow<BattleTurnController>();
        _pact = screen?.GetBelow<BattlePactController>();
        _skillName = screen?.GetBelow<BattleSkillDisplayPanel>();
        _enemyPets = screen?.GetBelow<BattleEnemyPetPanel>();
        _ownWill = screen?.GetBelow<UILeftButtonPanel>();
        Stage = screen?.FindChild("Stage");
        Show(Countdown, false);
        Show(_turn, false);
        Show(_pact, false);
        HideAllPanel();
    }

    /// <summary>Offers what this battle allows. What is hidden here stays hidden until its end.</summary>
    public void OfferButtons()
    {
        if (Commands is not { } commands)
            return;
        var place = BattleManager.TollgateOf(battle.gameVideo);
        // Those who fight there are not the player's own.
        var isPractice = battle.gameVideo is DemoGameVideo;
        commands.AlwaysHideBattleEndBtn = true;
        commands.AlwaysHideRunBtn = IsInOpening || place is { fleeRate: 0 } || battle.IsPvP && battle.gameVideo is not CrossPvpGameVideo;
        commands.AlwaysHideCatchPetButton = isPractice || IsInOpening || battle.IsPvP || place is { catchable: false };
        commands.AlwaysHideSwitchPetBtn = isPractice || IsInOpening;
        commands.AlwaysHideTrusteeshipButton = IsWatching || IsInOpening || BattleManager.IsLesson(battle.gameVideo) || !FunctionPermissionConst.aiManager();
        commands.AlwaysHideTacticsButton = !IsWatching && (isPractice || battle.IsAuto || IsInOpening || !FunctionPermissionConst.tactics());
        commands.AlwaysHideEndButton = IsWatching || battle.IsAuto || IsInOpening || battle.IsPvP || !FunctionPermissionConst.PvEBattleEnd();
        commands.AlwaysHideWacthEndButton = !IsWatching;
        commands.ShowWatchBtn(IsWatching);
        commands.ShowConsignmentButton(!commands.AlwaysHideTrusteeshipButton);
        if (!IsWatching)
            return;
        commands.ShowReturnButton(false);
        commands.ShowCircleGameObject(true);
        commands.ShowTacticsButton(false);
    }

    /// <summary>The player gives his commands for this round.</summary>
    public void ShowNextRound(int round) => _turn?.UpdateTurn(round, battle.gameVideo.maxRound);

    /// <summary>A round begins to be played.</summary>
    public void ShowRound(int round)
    {
        _turn?.UpdateTurn(round, battle.gameVideo.maxRound);
        if (IsWatching || Commands is not { } commands)
            return;
        if (round > 0 && (battle.IsAuto && round != 1 || battle.gameVideo is BossActivityPveGameVideo))
        {
            commands.AlwaysHideRunBtn = true;
            OfferSkip(true);
        }
        if (battle.gameVideo is CrossPvpGameVideo)
            commands.AlwaysHideRunBtn = round < GameRules.GetStaticConfigValue(QVStaticConfigs.CROSS_FLEE_ROUND, 0);
    }

    /// <summary>The button says whether the pets choose for themselves.</summary>
    public void ShowAuto(bool isOn) =>
        Commands?.SetConsigmentButtonState(isOn ? PopupScript.ConsigmentButtonState.CBS_DEACTIVE : PopupScript.ConsigmentButtonState.CBS_ACTIVE);

    /// <summary>What is decided already need not be watched.</summary>
    public void OfferSkip(bool isOffered)
    {
        if (Commands is not { } commands)
            return;
        commands.AlwaysHideBattleEndBtn = !isOffered;
        commands.ShowBattleEndButton(isOffered);
    }

    /// <summary>Who only looks on has no commands to give.</summary>
    public void ShowCommands()
    {
        if (!IsWatching)
            Commands?.ShowUP();
    }

    /// <summary>Puts the commands away, and all buttons beside them.</summary>
    public void HideAllPanel() => HideCommands(keepsOthers: false);

    /// <summary>Puts the commands away for a round. The pets may still be left to themselves, or the battle ended at once.</summary>
    public void HideBattlePanel() => HideCommands(keepsOthers: true);

    /// <summary>Opens the skills of a pet.</summary>
    public void ShowSkills(MonsterController pet)
    {
        if (Skills is { } skills)
        {
            skills.Monster = pet;
            skills.Visible = true;
        }
        if (FunctionPermissionConst.aiManager() && !IsInOpening)
            _ownWill?.InitPanel(pet.skillList, pet.GetPetName(), DataCache.getArrayByClsWithoutSort<GameAi>()?.FindAll(static ai => ai.petAiable) ?? [], pet);
        else
            _ownWill?.Close();
    }

    public void HideSkills()
    {
        if (Skills is { } skills)
            skills.Visible = false;
        _ownWill?.Close();
    }

    /// <summary>Nobody is being given a command.</summary>
    public void EndChoice()
    {
        Commands?.ShowReturnButton(false);
        Commands?.ShowCircleGameObject(true);
        Skills?.HideSkillDescription();
        Portraits.HideFocus();
    }

    /// <summary>Shows the seconds that are left for the commands, in place of the round's number.</summary>
    /// <param name="finished">The time is up.</param>
    /// <inheritdoc cref="BattleLaunchTimer.LaunchTimer"/>
    public void StartCountdown(Action finished, double late)
    {
        Countdown?.SetFinishEvent(finished, BattleManager.Instance.TellExchangeOver);
        Countdown?.LaunchTimer(battle.gameVideo.commandTime, late);
        Show(Countdown, true);
        Show(_turn, false);
    }

    public void StopCountdown()
    {
        Countdown?.StopTimer();
        Show(Countdown, false);
    }

    public void ShowTurn()
    {
        StopCountdown();
        Show(_turn, true);
    }

    /// <summary>Shows what there is to catch pets with.</summary>
    public void ShowPact(bool isShown) => Show(_pact, isShown);

    public void SetSkillPanelText(string text) => _skillName?.SetText(text);

    /// <summary>It is over: nobody needs the round, everybody's health, the last skill and the place's advice any more.</summary>
    public void HideStates()
    {
        StopCountdown();
        Describing?.Hide();
        SetSkillPanelText("");
        Show(_turn, false);
        Show(_enemyPets, false);
        foreach (var bar in petHealth.Values)
            if (bar.IsAlive())
                bar.Parent?.Active = false;
    }

    /// <summary>Others have come to stand before the player's pets.</summary>
    public void ShowEnemies() => _enemyPets?.setData(battle.Units.GetMonsterList(true, Side.Enemy, true));

    public void ShowOpponent(ContingentDto opponent) => _enemyPets?.setEnemyNameLv(opponent);

    public void UpdateEnemyPetStatus(MonsterController monster) => _enemyPets?.UpdatePetStatus(monster);

    public void setEnemyPetDie(PetController monster) => _enemyPets?.setPetDie(monster);

    /// <summary>Takes the states away that have ended.</summary>
    public void HidePetBuff(MonsterController monster) => _enemyPets?.HidePetBuff(monster);

    /// <summary>A new or healed fighter is shown with his bar and portrait.</summary>
    public void FreshMonsterStateUI()
    {
        PetHealthControl.InitHealthBar(battle);
        Portraits.FreshPortraits(petHealth);
    }

    static void Show(Component? piece, bool isShown)
    {
        if (piece.IsAlive())
            piece.Node.Active = isShown;
    }

    void HideCommands(bool keepsOthers)
    {
        if (Commands is { } commands)
        {
            commands.HideAndMove();
            commands.ShowConsignmentButton(keepsOthers);
            commands.ShowTacticsButton(false);
            commands.ShowEndButton(keepsOthers);
        }
        HideSkills();
    }
}
