using System.Numerics;
using Game.App;

namespace Game.Battle;

/// <content>The command phase: which pet acts, with what, on whom.</content>
public sealed partial class BattleController
{
    const int Alarmed = 10000, LaterCommandTime = 30;
    const float TapReach = 500, AutoStartDelay = 0.7f, AskStartDelay = 0.4f, ArrowHeight = 0.07f, ArrowBend = 1.75f;

    /// <summary>Real seconds for which a round waits for the clips of its fighters.</summary>
    const double PreloadPatience = 6;

    /// <summary>What nearly every fighter does in a round.</summary>
    static readonly string[] BattleStartPreloadActions = ["pant", "run", "hit", "dodge", "die", "attack_01", "attack_02", "skill_01", "skill_02", "win"];

    MonsterController? _choosePet;
    bool _isStarted, _needCheckBattleStart = true, _isPreloading;

    /// <summary>No commands are taken: a request is under way, or a round is played.</summary>
    public bool isInBattle { get; private set; }

    public MonsterController? GetChoosePet() => _choosePet.IsAlive() ? _choosePet : null;

    /// <summary>Opens the phase.</summary>
    public void SetReadyState()
    {
        if (IsPvP || IsBossBattle && !IsWatching)
        {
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
        SwitchCamera("ready", null);
        ZoomOut();
        RestoreMonsterEffect();
        _isStarted = false;
        ShowMonsterSide(Both, true);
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
        ShowMonsterExcept(Both, _choosePet, false);
    }

    /// <summary>The chosen pet is to use this skill; the player says on whom, when it can have a target.</summary>
    public void SelectSkill(Skill skill)
    {
        if (GetChoosePet() is not { } pet)
            return;
        pet.SetSelectSkill(skill);
        if (GetMonsterList(true, Own, false).TrueForAll(static unit => unit.battleTargetSelector is not null))
            Commands?.StartButtonEffect();
        ShowMonsterSide(Both, true);
        ShowSkills(false);
        Commands?.ShowCircleGameObject(false);
        var targets = pet.GetTargetType();
        if (AppUtils.IsDefendSkill(skill.id) || targets == BattleTargetSelector.TargetType.NONE)
        {
            FinishedSelectTarget(null);
            return;
        }
        if (targets == BattleTargetSelector.TargetType.ALL)
        {
            ActivateCameraAnimation();
            SwitchCamera("ready", null);
        }
        else
        {
            var isOwn = targets == BattleTargetSelector.TargetType.PLAYER;
            ShowMonsterSide(isOwn ? Enemy : Own, false);
            ZoomIn(isOwn ? Own : Enemy);
            Skills?.ShowSkillDescription(skill);
        }
        OnSelectEffect();
    }

    public BattleTargetSelector.TargetType GetSkillTargetType() => GetChoosePet()?.GetTargetType() ?? BattleTargetSelector.TargetType.ALL;

    /// <summary>A portrait was tapped while a target is wanted.</summary>
    public void ChooseTargetPet(MonsterController target)
    {
        if (GetChoosePet() is { battleTargetSelector: { } selector } pet && selector.CanSetTarget(pet, target))
            SetTarget(pet, target);
    }

    /// <summary>The skills were closed without a choice.</summary>
    public void CancelChosenPet()
    {
        ZoomOut();
        ShowSkills(false);
        ReturnToChoice();
        ShowMonsterSide(Both, true);
        if (GetChoosePet() is not { battleTargetSelector: null } pet)
            return;
        pet.AddTargetPrefab();
        battlePortraitManager.ShowGuide(pet.GetSoldierID(), true);
    }

    /// <summary>The chosen pet has its command.</summary>
    /// <param name="target">Null for a skill without one.</param>
    public void FinishedSelectTarget(MonsterController? target)
    {
        ShowMonsterSide(Both, true);
        if (target is null)
        {
            ActivateCameraAnimation();
            SwitchCamera("ready", null);
        }
        if (GetChoosePet() is not { } pet)
            return;
        pet.target?.RemoveCircleReference();
        pet.target = target ?? pet;
        if (target is null)
        {
            pet.targetLine?.StopDrawing();
            pet.SetSkillTarget("");
        }
        else
        {
            ZoomOut();
            if (pet.GetMountFace() is null)
                SwitchCamera("ready", null);
            Highlight(static unit => unit.OnPressedEffect());
            target.AddCircleReference();
            DrawArrow(pet, target);
        }
        Commands?.ShowBattleStartButtonStatus(true);
        pet.StoneEffect();
        Skills?.HideSkillDescription();
        ReturnToChoice();
        if (_needCheckBattleStart)
            CallLater(CheckBattleStart, SystemSetting.AutoBattle ? AutoStartDelay : AskStartDelay);
        RequestCurrentSkillTarget();
    }

    /// <summary>A request for a round or a catch goes out.</summary>
    public void CloseCommands()
    {
        isInBattle = true;
        ShowMonsterSide(Both, true);
        ActivateCameraAnimation();
        SetBattleStat(BattleSceneStat.BATTLE_READY);
        ResetPetState();
        foreach (var unit in _monsters)
            unit.DestroyTargetPrefab();
        battlePortraitManager.ShowAllGuide(false);
    }

    /// <summary>Shows on whom the skill may be used.</summary>
    public void OnSelectEffect()
    {
        Highlight(static unit => unit.OnSelectEffect());
        Commands?.ShowReturnButton(!IsInOpening);
        if (IsInOpening)
            Commands?.ShowCircleGameObject(true);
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

    void TakeTap()
    {
        var input = GameLoop.Current.Input;
        if (!input.WentDown() || isInBattle || _isZooming || IsAuto
            || BattleNeighbours.Current.TakesAllTaps?.Invoke() is true || InterfaceInput.Current.UnderPointer is not null)
            return;
        if (UnitAt(input.Pointer) is not { } unit)
            return;
        switch (battleState)
        {
            case BattleSceneStat.ON_CAPTURE:
                Catch(unit);
                break;
            case BattleSceneStat.BATTLE_READY when !unit.IsDead() && !IsWatching:
                ChoosePet(unit);
                break;
            case BattleSceneStat.ON_SELECT_TARGET:
                ShowMonsterSide(Both, true);
                if (GetChoosePet() is { battleTargetSelector: { } selector } pet)
                {
                    if (selector.CanSetTarget(pet, unit))
                    {
                        SetTarget(pet, unit);
                        break;
                    }
                    TipManager.AddWhiteTip(I18nMessagesManager.gettext("不能选择该妖灵作为目标"));
                    RestoreMonsterEffect();
                }
                ZoomOut();
                ShowSkills(false);
                ReturnToChoice();
                break;
        }
    }

    /// <summary>Who stands under the pointer; a great pet may also stand around the camera.</summary>
    MonsterController? UnitAt(Vector2 pointer)
    {
        if (GetCurrentCamera() is not { } camera)
            return null;
        if (Physics.Raycast(camera.RayThrough(pointer), TapReach, Layers.Mask("Pet"), out var hit))
            return hit.Node.GetAbove<MonsterController>();
        return IsInOpening && battleRound < 2
            ? null
            : GetMonsterList(true, Both, true).Find(unit => unit.petCollider is { IsActive: true } box && box.Contains(camera.Node.Position));
    }

    void SetTarget(MonsterController pet, MonsterController target)
    {
        pet.SetSkillTarget(GetPetSkillTarget(pet, target));
        FinishedSelectTarget(target);
    }

    /// <summary>One target, or everybody on its side.</summary>
    string GetPetSkillTarget(MonsterController source, MonsterController target) => source.battleTargetSelector?.IsSingleTarget() is true
        ? target.GetSoldierID()
        : string.Join(':', GetMonsterList(true, target.side, true).Select(static unit => unit.GetSoldierID()));

    void Highlight(Action<MonsterController> show)
    {
        MonsterController.MonsterSide? side = GetSkillTargetType() switch
        {
            BattleTargetSelector.TargetType.ENEMY => Enemy,
            BattleTargetSelector.TargetType.PLAYER => Own,
            BattleTargetSelector.TargetType.ALL => Both,
            _ => null,
        };
        if (side is { } wanted)
            GetMonsterList(true, wanted, true).ForEach(show);
    }

    static void DrawArrow(MonsterController pet, MonsterController target)
    {
        if (pet.targetLine is not { } arrow)
            return;
        if (pet == target)
        {
            arrow.StopDrawing();
            return;
        }
        var up = new Vector3(0, ArrowHeight, 0);
        var (start, end) = (pet.Node.Position + up, target.Node.Position + up);
        var bend = start + (end - start) / 2;
        var isOwn = target.side == Own;
        if (isOwn)
            bend.Z -= ArrowBend;
        arrow.SetArrowType(isOwn ? BattleDrawLine.ArrowType.ARROW2 : BattleDrawLine.ArrowType.ARROW1);
        arrow.DrawPosition(start, end, bend);
        arrow.StartDrawing();
    }

    /// <summary>The server always knows the latest commands of all pets, should the time run out.</summary>
    void RequestCurrentSkillTarget()
    {
        var commands = GetMonsterList(true, Own, true).Select(static unit => unit.GetParameterForServer()).Where(static command => !string.IsNullOrEmpty(command));
        if (string.Join(',', commands) is { Length: > 0 } all)
            battleNetworkHandler?.RequestSkillTarget(all);
    }

    /// <summary>Every pet has its command: the round may begin by itself, or the player is asked.</summary>
    void CheckBattleStart()
    {
        if (!IsChoosing || isInBattle || GetMonsterList(true, Own, false).Exists(static unit => unit.target is null))
            return;
        CloseStartTip();
        _needCheckBattleStart = false;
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
        var (waiting, total) = (0, 0);
        foreach (var unit in GetMonsterList(true, Both, false))
            foreach (var action in BattleStartPreloadActions)
            {
                waiting++;
                total++;
                unit.PreloadBattleAnimationClip(action, _ => waiting--);
            }
        var end = Clock.RealNow + PreloadPatience;
        while (waiting > 0 && Clock.RealNow < end)
            yield return null;
        GameDebuger.Log($"Battle animation preload finish total={total}, finish={total - waiting}, timeout={waiting > 0}");
        _isPreloading = false;
        battleNetworkHandler?.RequestBattleStart();
        Countdown?.StopTimer();
        Show(Countdown, false);
    }
}
