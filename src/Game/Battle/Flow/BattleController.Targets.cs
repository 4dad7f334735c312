/*
 * Turns the player's taps into one command for each pet. SelectSkill gives the chosen pet its
 * skill and either finishes at once, when no target is needed, or shows the possible ones. A
 * target then arrives from TakeTap or ChooseTargetPet and passes through SetTarget, which stores
 * the text for the server, to FinishedSelectTarget, which draws the arrow, goes back to the choice
 * of a pet and sends all commands so far. What a tap means depends on battleState, and the acting
 * pet is whatever GetChoosePet returns at that moment.
 */
using System.Numerics;
using Game.App;

namespace Game.Battle;

/// <content>The command phase: with what a pet acts, and on whom.</content>
public sealed partial class BattleController
{
    /// <summary>
    /// Lengths in the scene: how far the ray of a tap reaches, how high the arrow lies above the
    /// pets' positions, and how far its middle is pulled along Z.
    /// </summary>
    const float TapReach = 500, ArrowHeight = 0.07f, ArrowBend = 1.75f;

    /// <summary>The chosen pet is to use this skill; the player says on whom, when it can have a target.</summary>
    public void SelectSkill(Skill skill)
    {
        if (GetChoosePet() is not { } pet)
            return;
        // This has to come first, because the target type below is asked of the pet and not of the
        // skill.
        pet.SetSelectSkill(skill);
        if (GetMonsterList(true, Own, false).TrueForAll(static unit => unit.battleTargetSelector is not null))
            Commands?.StartButtonEffect();
        ShowMonsterSide(Both, true);
        ShowSkills(false);
        Commands?.ShowCircleGameObject(false);
        var targets = pet.GetTargetType();
        // Such a skill skips the choice. The null makes FinishedSelectTarget enter the pet as its
        // own target, with an empty text for the server.
        if (AppUtils.IsDefendSkill(skill.id) || targets == BattleTargetSelector.TargetType.NONE)
        {
            FinishedSelectTarget(null);
            return;
        }
        // When anybody may be the target both sides stay visible; otherwise the side that can't be
        // chosen is hidden and the camera moves to the other one.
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

    /// <summary>
    /// Without a chosen pet the answer is ALL, so Highlight then reaches both sides.
    /// </summary>
    public BattleTargetSelector.TargetType GetSkillTargetType() => GetChoosePet()?.GetTargetType() ?? BattleTargetSelector.TargetType.ALL;

    /// <summary>A portrait was tapped while a target is wanted.</summary>
    public void ChooseTargetPet(MonsterController target)
    {
        // An unsuitable portrait is passed over in silence and the choice stays open, unlike a tap
        // on an unsuitable pet in the scene.
        if (GetChoosePet() is { battleTargetSelector: { } selector } pet && selector.CanSetTarget(pet, target))
            SetTarget(pet, target);
    }

    /// <summary>The chosen pet has its command.</summary>
    /// <param name="target">Null for a skill without one.</param>
    public void FinishedSelectTarget(MonsterController? target)
    {
        // Comes before the check for a pet, so a side hidden by SelectSkill returns even when
        // nobody is chosen any more.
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
        // Stands after the target has been stored, since it gathers the commands from the pets
        // themselves and would otherwise send the old one.
        RequestCurrentSkillTarget();
    }

    /// <summary>Shows on whom the skill may be used.</summary>
    public void OnSelectEffect()
    {
        Highlight(static unit => unit.OnSelectEffect());
        Commands?.ShowReturnButton(!IsInOpening);
        if (IsInOpening)
            Commands?.ShowCircleGameObject(true);
    }

    void TakeTap()
    {
        var input = GameLoop.Current.Input;
        // A press on a button also points at the scene behind it. Without the check for
        // UnderPointer it would choose the pet that stands there as well.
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
                    // A valid target ends the tap here. An unsuitable one gets a tip and then runs
                    // on into the lines below, which give up the selection and return to the
                    // choice, just as when no pet is chosen.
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
        // Reached when the ray met no pet: the first unit whose box holds the camera is taken. In
        // the opening this is off for rounds 0 and 1 and works from round 2.
        return IsInOpening && battleRound < 2
            ? null
            : GetMonsterList(true, Both, true).Find(unit => unit.petCollider is { IsActive: true } box && box.Contains(camera.Node.Position));
    }

    void SetTarget(MonsterController pet, MonsterController target)
    {
        // The text must be in place before the next call, which sends it. For a skill on a whole
        // side it holds the ids of that side's front row, joined by colons.
        pet.SetSkillTarget(GetPetSkillTarget(pet, target));
        FinishedSelectTarget(target);
    }

    /// <summary>One target, or everybody on its side.</summary>
    string GetPetSkillTarget(MonsterController source, MonsterController target) => source.battleTargetSelector?.IsSingleTarget() is true
        ? target.GetSoldierID()
        : string.Join(':', GetMonsterList(true, target.side, true).Select(static unit => unit.GetSoldierID()));

    void Highlight(Action<MonsterController> show)
    {
        // The type NONE gives null, and then nobody is highlighted.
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
        // A pet that is its own target needs no arrow, and one left from an earlier choice is
        // stopped.
        if (pet == target)
        {
            arrow.StopDrawing();
            return;
        }
        var up = new Vector3(0, ArrowHeight, 0);
        var (start, end) = (pet.Node.Position + up, target.Node.Position + up);
        // The middle of the line, pulled aside only for a target on the player's own side. From Z
        // 2 to Z 4 the middle is 3, and the bend lies at 1.25.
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
        // Pets without a command yet are left out, so "a", "" and "b" become "a,b". If none has
        // one, nothing is sent.
        var commands = GetMonsterList(true, Own, true).Select(static unit => unit.GetParameterForServer()).Where(static command => !string.IsNullOrEmpty(command));
        if (string.Join(',', commands) is { Length: > 0 } all)
            battleNetworkHandler?.RequestSkillTarget(all);
    }
}
