using System.Numerics;
using Game.Model;
using Game.UI;
using Game.World;
using Phase = Game.Battle.BattleController.BattleSceneStat;
using Side = Game.Battle.MonsterController.MonsterSide;

namespace Game.Battle;

/// <summary>The player gives his pets their commands: which one acts, with what, and on whom.</summary>
public sealed class PetOrders : BattlePart
{
    const float TapReach = 500, ArrowBend = 1.75f, AutoStartDelay = 0.7f, AskStartDelay = 0.4f;

    MonsterController? _choosePet;
    int _startTip;

    static bool IsInOpening => WorldManager.GameStartPlotMode;

    /// <summary>Those who are to get a command. Who sleeps can't.</summary>
    List<MonsterController> Awaited => Units.GetMonsterList(true, Side.Player, false).FindAll(static unit => unit.CanChoose());

    /// <summary>Every pet has its command.</summary>
    bool IsComplete => Awaited.TrueForAll(static unit => unit.target is not null);

    /// <summary>The skill for which the player chooses a target; null while the pet's skills are open, whatever it was told before.</summary>
    BattleTargetSelector? Wanted => Panels.Skills is { Visible: true } ? null : GetChoosePet()?.battleTargetSelector;

    public MonsterController? GetChoosePet() => _choosePet.IsAlive() ? _choosePet : null;

    /// <summary>Opens the skills of one of the player's pets, in place of another one's.</summary>
    public void ChoosePet(MonsterController? pet)
    {
        if (pet is not { side: Side.Player })
        {
            _choosePet = null;
            return;
        }
        if (!pet.CanChoose())
        {
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("本回合不能行动"));
            return;
        }
        _choosePet = pet;
        Units.ShowMonsterSide(Side.None, true);
        Battle.ResetBattleStat();
        Panels.HideAllPanel();
        Panels.ShowSkills(pet);
        Battle.SetBattleStat(Phase.ON_SELECT_TARGET);
        Cameras.FaceCamera(pet);
        pet.DestroyTargetPrefab();
        Panels.Portraits.ShowGuide(pet.GetSoldierID(), false);
        Panels.Portraits.ShowFocus(pet.GetSoldierID());
        Units.ShowMonsterExcept(Side.None, pet, false);
    }

    /// <summary>The skills were closed without a choice.</summary>
    public void CancelChosenPet()
    {
        Cameras.ZoomOut();
        Panels.HideSkills();
        Units.ShowMonsterSide(Side.None, true);
        Battle.ResetBattleStat();
    }

    /// <summary>The chosen pet is to use this skill; the player says on whom, when it can have a target.</summary>
    public void SelectSkill(Skill skill)
    {
        if (GetChoosePet() is not { } pet)
            return;
        pet.SetSelectSkill(skill);
        Units.ShowMonsterSide(Side.None, true);
        Panels.HideSkills();
        Panels.Commands?.ShowCircleGameObject(false);
        var targets = pet.GetTargetType();
        if (AppUtils.IsDefendSkill(skill.id) || targets == BattleTargetSelector.TargetType.NONE)
        {
            FinishedSelectTarget(pet, null);
            return;
        }
        if (targets == BattleTargetSelector.TargetType.ALL)
        {
            Cameras.ActivateCameraAnimation();
            Cameras.SwitchCamera("ready");
        }
        else
        {
            var isOwn = targets == BattleTargetSelector.TargetType.PLAYER;
            Units.ShowMonsterSide(isOwn ? Side.Enemy : Side.Player, false);
            Cameras.ZoomIn(isOwn ? Side.Player : Side.Enemy);
            Panels.Skills?.ShowSkillDescription(skill);
        }
        PossibleTargets(pet).ForEach(static unit => unit.OnSelectEffect());
        Panels.Commands?.ShowReturnButton(!IsInOpening);
        if (IsInOpening)
            Panels.Commands?.ShowCircleGameObject(true);
    }

    /// <summary>A fighter's face, name or health was tapped in place of himself.</summary>
    public void TakeTapOnCard(MonsterController unit)
    {
        if (BattleManager.Instance.isWatchMode() || Battle.IsAuto)
            return;
        switch (Battle.battleState)
        {
            case Phase.ON_CAPTURE:
                Battle.Catching.Catch(unit);
                break;
            case Phase.ON_SELECT_TARGET when Wanted is not null:
                ChooseTargetPet(unit);
                break;
            case Phase.BATTLE_READY or Phase.ON_SELECT_TARGET when unit.side == Side.Player && !unit.IsDead():
                ChoosePet(unit);
                BattleAnalytics.TellDeed("点击妖灵头像");
                break;
        }
    }

    /// <summary>This one is to be the target, if it can.</summary>
    public void ChooseTargetPet(MonsterController target)
    {
        if (GetChoosePet() is { } pet && Wanted?.CanSetTarget(pet, target) is true)
            SetTarget(pet, target);
    }

    /// <summary>Back from choosing a target to the pet's skills, or from catching to the commands.</summary>
    public void OnReturnButtonClicked()
    {
        Cameras.SwitchCamera("ready");
        Cameras.ZoomOut();
        RestoreMonsterEffect();
        Units.ShowMonsterSide(Side.None, true);
        var chosen = Battle.battleState == Phase.ON_CAPTURE ? null : GetChoosePet();
        Battle.ResetBattleStat();
        ChoosePet(chosen);
    }

    /// <summary>Marks those who still need a command or, when nobody does, the button that begins the round.</summary>
    public void MarkWaiting()
    {
        if (IsComplete)
            Panels.Commands?.StartButtonEffect();
        foreach (var unit in Awaited)
            if (unit.target is null)
            {
                unit.AddTargetPrefab();
                Panels.Portraits.ShowGuide(unit.GetSoldierID(), !BattleManager.Instance.isWatchMode());
            }
    }

    /// <summary>Nothing of the last commands is left.</summary>
    public void ResetPetState()
    {
        foreach (var unit in Units.GetMonsterList(Side.Player, true))
            unit.battleTargetSelector = null;
        foreach (var unit in Units.GetMonsterList(true, Side.None, true))
        {
            unit.ClearMessageEffect();
            unit.ClearCircleEffect();
            unit.targetLine?.StopDrawing();
            unit.ResetorePetRenderStat();
            unit.CancelEffect();
            unit.CleanHudText();
        }
        Panels.Commands?.ShowBattleStartButtonStatus(false);
        Panels.ShowPact(false);
        CloseStartTip();
    }

    public void CloseStartTip()
    {
        if (_startTip != 0)
            WindowManager.CloseViewByWindowHandleID(_startTip);
        _startTip = 0;
    }

    protected override void OnUpdate()
    {
        if (Panels.Stage is not { } stage)
            return;
        var takesTaps = !Battle.isInBattle && !Cameras.IsZooming && !Battle.IsAuto;
        // He has waited for the round to end, or for the camera to get there.
        if (takesTaps && !stage.Active)
            InterfaceInput.Current.Answer();
        stage.Active = takesTaps;
    }

    void OnStagePress()
    {
        // The first half of a double click may have turned the camera.
        if (!InterfaceInput.Current.IsPressedAgain && UnitAt(InterfaceInput.Current.Pointer) is { } unit)
            TakeTap(unit);
    }

    void TakeTap(MonsterController unit)
    {
        switch (Battle.battleState)
        {
            case Phase.ON_CAPTURE:
                Battle.Catching.Catch(unit);
                break;
            case Phase.BATTLE_READY when !unit.IsDead() && !BattleManager.Instance.isWatchMode():
                BattleAnalytics.TellDeed("点击妖灵模型");
                ChoosePet(unit);
                break;
            case Phase.ON_SELECT_TARGET:
                if (GetChoosePet() is { } pet && Wanted is { } skill)
                {
                    if (skill.CanSetTarget(pet, unit))
                    {
                        SetTarget(pet, unit);
                        break;
                    }
                    TipManager.AddWhiteTip(I18nMessagesManager.gettext("不能选择该妖灵作为目标"));
                    RestoreMonsterEffect();
                }
                CancelChosenPet();
                break;
        }
    }

    /// <summary>
    /// Who stands under the pointer. The boxes are wider than the bodies: where several lie there, the one whose middle is nearest
    /// is meant. A great pet may also stand around the camera.
    /// </summary>
    MonsterController? UnitAt(Vector2 pointer)
    {
        if (Cameras.GetCurrentCamera() is not { } camera)
            return null;
        var touched = Physics.RaycastAll(camera.RayThrough(pointer), TapReach, Layers.Mask("Pet"));
        if (touched.Count > 0)
            return touched.MinBy(hit => DistanceTo(hit.Collider)).Node.GetAbove<MonsterController>();
        return IsInOpening && Battle.battleRound < 2
            ? null
            : Units.GetMonsterList(true, Side.None, true).Find(unit => unit.Surrounds(camera.Node.Position));

        float DistanceTo(Collider body)
        {
            var middle = camera.ToScreen(((BoxCollider)body).Box.Centre);
            return Vector2.DistanceSquared(pointer, new Vector2(middle.X, middle.Y));
        }
    }

    /// <summary>One target, or everybody on its side.</summary>
    void SetTarget(MonsterController pet, MonsterController target)
    {
        pet.SetSkillTarget(pet.battleTargetSelector?.IsSingleTarget() is true
            ? target.GetSoldierID()
            : string.Join(':', Units.GetMonsterList(true, target.side, true).Select(static unit => unit.GetSoldierID())));
        FinishedSelectTarget(pet, target);
    }

    /// <summary>The pet has its command.</summary>
    /// <param name="target">Null for a skill without one.</param>
    void FinishedSelectTarget(MonsterController pet, MonsterController? target)
    {
        Units.ShowMonsterSide(Side.None, true);
        BattleManager.Instance.UpdatePetCurrentSkill(pet.GetSoldierID(), pet.battleTargetSelector!.GetSkill());
        var isFirst = pet.target is null;
        pet.target = target ?? pet;
        pet.AimAt(target);
        if (target is null)
        {
            Cameras.ActivateCameraAnimation();
            Cameras.SwitchCamera("ready");
            pet.targetLine?.StopDrawing();
            pet.SetSkillTarget("");
        }
        else
        {
            Cameras.ZoomOut();
            if (pet.GetMountFace() is null)
                Cameras.SwitchCamera("ready");
            PossibleTargets(pet).ForEach(static unit => unit.OnPressedEffect());
            DrawArrow(pet, target);
        }
        Panels.Commands?.ShowBattleStartButtonStatus(true);
        pet.StoneEffect();
        Battle.ResetBattleStat();
        // Whoever then changes a command has been asked already, and begins the round himself.
        if (isFirst)
            CallLater(CheckBattleStart, SystemSetting.AutoBattle ? AutoStartDelay : AskStartDelay);
        RequestCurrentSkillTarget();
    }

    /// <summary>The round may begin by itself, or the player is asked.</summary>
    void CheckBattleStart()
    {
        if (!Battle.IsChoosing || !IsComplete)
            return;
        CloseStartTip();
        if (SystemSetting.AutoBattle)
        {
            Battle.SkillButton();
            return;
        }
        _startTip = WindowManager.openConfirmCheckBoxWindowUserDefault(
            I18nMessagesManager.gettext("指令已下达完毕，点击开战结束本回合操作"),
            I18nMessagesManager.gettext("重下指令"), () => _startTip = 0,
            I18nMessagesManager.gettext("开  战"), SecondButton.Leads(() =>
            {
                _startTip = 0;
                Battle.SkillButton();
            }),
            I18nMessagesManager.gettext("指令下达后自动开战"), static isChecked => SystemSetting.AutoBattle = isChecked);
        BattleManager.Instance.TellCommandsGiven(Battle.battleRound + 1);
    }

    /// <summary>Everybody looks as he is, without what was shown to choose among them.</summary>
    void RestoreMonsterEffect()
    {
        Units.OpaqueAllMonsters();
        foreach (var unit in Units.GetMonsterList(Side.None, true))
        {
            unit.DestroyTargetPrefab();
            unit.CleanHudText();
        }
        Panels.ShowPact(false);
    }

    List<MonsterController> PossibleTargets(MonsterController pet) => pet.GetTargetType() switch
    {
        BattleTargetSelector.TargetType.ENEMY => Units.GetMonsterList(true, Side.Enemy, true),
        BattleTargetSelector.TargetType.PLAYER => Units.GetMonsterList(true, Side.Player, true),
        BattleTargetSelector.TargetType.ALL => Units.GetMonsterList(true, Side.None, true),
        _ => [],
    };

    static void DrawArrow(MonsterController pet, MonsterController target)
    {
        if (pet.targetLine is not { } arrow)
            return;
        if (pet == target)
        {
            arrow.StopDrawing();
            return;
        }
        var isOwn = target.side == Side.Player;
        arrow.SetArrowType(isOwn ? BattleDrawLine.ArrowType.ARROW2 : BattleDrawLine.ArrowType.ARROW1);
        arrow.DrawPosition(pet, target, isOwn ? new Vector3(0, 0, -ArrowBend) : Vector3.Zero);
        arrow.StartDrawing();
    }

    /// <summary>The server always knows the latest commands of all pets, should the time run out.</summary>
    public void RequestCurrentSkillTarget()
    {
        var commands = Units.GetMonsterList(true, Side.Player, true).Select(static unit => unit.GetParameterForServer()).Where(static command => !string.IsNullOrEmpty(command));
        if (string.Join(',', commands) is { Length: > 0 } all)
            Battle.battleNetworkHandler?.RequestSkillTarget(all);
    }
}
