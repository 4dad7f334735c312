/*
 * Sends the two requests that change the points of a series: learning raises them to the chosen
 * skill's threshold, resetting brings them to 0. A press passes the checks and, except for
 * learning in the first scene, a confirmation, then goes to the server; on success OnAllocated
 * writes the points into the pet's local record and redraws. An answer can arrive when the pane is
 * gone or shows another pet, so the callbacks look at IsDestroyed and compare _petId with the pet
 * that the request was for.
 */
using System.Globalization;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Pets;

/// <content>Learns skills and takes them back.</content>
public sealed partial class TabPetSkillInfoContent
{
    /// <summary>
    /// False while a skill is being learned; SetSkillItem and SetSkillSeriesBtn then leave the
    /// choice alone. Forget sets it to true again when the pane shows a pet anew.
    /// </summary>
    bool canSelectNextSkill = true;
    /// <summary>
    /// Unlike canSelectNextSkill, this is not cleared by Forget: it stays set until the reset
    /// request has ended, even if the pane turns to another pet.
    /// </summary>
    bool _isResetting;

    [FromFile] public Button resetBtn;

    /// <summary>The points that every series is to hold, as "12:30,15:0".</summary>
    static string AllocateCase(PetDto pet, SkillSeriesDto learned, int points) => string.Join(',', pet.petSkillDto!.skillSeriesDtos.Select(
        series => $"{series.skillSeriesId}:{(series.skillSeriesId == learned.skillSeriesId ? points : series.skillPoint)}"));

    void OnClickSureAssign()
    {
        if (oldSkillItemInfo is not { skill: { } skill, skillSeriesDto: { } series } item || petDto is not { } pet || !canSelectNextSkill)
            return;
        if (remainSkillPoint < needSkillPoint)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("您的剩余技能点不足"));
            return;
        }
        // The total that the series is to hold, not the price: with thresholds 5 and 15, the
        // second skill sends 15 while needSkillPoint is 10. It is read now because the chain
        // reuses its items, and this one may stand for another skill by the time the player
        // confirms.
        var points = item.skillPoint;
        if (WorldManager.Instance.InFirstScene())
            Learn(pet, series, points, skill);
        else
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("学习[f8c460]") + I18nMessagesManager.gettext(skill.name) + I18nMessagesManager.gettext("[-]需要消耗")
                    + needSkillPoint.ToString(CultureInfo.InvariantCulture) + I18nMessagesManager.gettext("点技能点,是否确认学习该技能？"),
                I18nMessagesManager.gettext("学习"), () => Learn(pet, series, points, skill), I18nMessagesManager.gettext("取消"));
    }

    void Learn(PetDto pet, SkillSeriesDto series, int points, Skill skill)
    {
        // Checked again, since the pane may have gone or another request begun while the
        // confirmation was open.
        if (IsDestroyed || !canSelectNextSkill)
            return;
        canSelectNextSkill = learnBtn.TakesClicks = false;
        // The pet may have a newer record since he was asked.
        ServiceRequestAction.requestServer(
            PetService.allocate(pet.id, AllocateCase(Cage.GetPetDto(pet.id) ?? pet, series, points)), I18nMessagesManager.gettext("学习技能中"), _ =>
            {
                ProxyQuestionModule.MissionAcceptTips(I18nMessagesManager.gettext("[ffffff]成功学习技能:[-][f8c460]") + I18nMessagesManager.gettext(skill.name), true);
                OnAllocated(pet.id, series.skillSeriesId, points);
            }, ended: () =>
            {
                // Another pet's skills are not to be touched.
                if (IsDestroyed || _petId != pet.id)
                    return;
                canSelectNextSkill = true;
                if (oldSkillItemInfo is { skillIsLearn: false })
                    learnBtn.TakesClicks = true;
            }, refused: TipManager.ShowError);
    }

    /// <summary>Shows the series as it is now, unless the player looks at another one.</summary>
    void OnAllocated(string petId, int seriesId, int points)
    {
        if (Cage.GetPetDto(petId)?.petSkillDto?.skillSeriesDtos.Find(series => series.skillSeriesId == seriesId) is not { } series)
            return;
        // Written before the check below, so that the record is right even when the pane no longer
        // shows this pet.
        series.skillPoint = points;
        if (IsDestroyed || _petId != petId)
            return;
        // Must come before ShowChain, which chooses through SetSkillItem, and that does nothing
        // while the flag is false. The remaining points must be fresh by then too, as the price's
        // colour and the button's look depend on them.
        canSelectNextSkill = true;
        RemainSkillPoint();
        SeriesButtons.ForEach(static button => button.SetSkillCount());
        // After learning, the item is passed on so that it stays chosen once the whole series is
        // known; a reset passes null.
        if (oldSkillSeriesBtn?.skillSeriesDto == series)
            ShowChain(points > 0 ? oldSkillItemInfo : null);
        JudgeResetCanClick();
        SetPetSkillTipMark();
    }

    void ClearAllSkillSeriesData()
    {
        if (oldSkillSeriesBtn?.skillSeriesDto is not { } series || oldSkillItemInfo is null || petDto is not { } pet
            || DataCache.getDtoByCls<GeneralItem>(GameRules.GetStaticConfigValue(QVStaticConfigs.PET_SKILL_POINT_RESET_PROPS, 0)) is not RealItem item)
            return;
        // Decides both the text and the check on confirming: with the item no gold is looked at,
        // without it buyPrice must be covered.
        var hasItem = PacketModel.Instance.getData()?.Exists(stack => stack.itemId == item.id) ?? false;
        var text = I18nMessagesManager.gettext("重置妖灵技能系[f8c460]") + I18nMessagesManager.gettext(series.skillSeries?.name) + (hasItem
            ? I18nMessagesManager.gettext("[-]需要消耗一个[f8c460]") + I18nMessagesManager.gettext(item.name) + I18nMessagesManager.gettext("[-]，是否确认重置?")
            : I18nMessagesManager.gettext("[-]需要花费") + item.buyPrice.ToString(CultureInfo.InvariantCulture) + I18nMessagesManager.gettext("元宝，是否确认重置?"));
        WindowManager.openConfirmWindowUserDefault(text, I18nMessagesManager.gettext("重置"), () =>
        {
            if (hasItem || GoldCheck.Covers(item.buyPrice, I18nMessagesManager.gettext("元宝不足，请先充值"), static () => ProxyPayModule.OpenShop()))
                Reset(pet, series);
        }, I18nMessagesManager.gettext("取消"));
    }

    void Reset(PetDto pet, SkillSeriesDto series)
    {
        if (IsDestroyed || _isResetting)
            return;
        _isResetting = true;
        JudgeResetCanClick();
        ServiceRequestAction.requestServer(
            PetService.resetSkillPoint(pet.id, series.skillSeriesId), I18nMessagesManager.gettext("重置技能系中"), _ =>
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("成功重置技能系:") + I18nMessagesManager.gettext(series.skillSeries?.name));
                OnAllocated(pet.id, series.skillSeriesId, 0);
            }, ended: () =>
            {
                _isResetting = false;
                if (!IsDestroyed)
                    JudgeResetCanClick();
            }, refused: TipManager.ShowError);
    }

    /// <summary>
    /// Reads the count stored in the button, so SetSkillCount has to run before this whenever
    /// points change.
    /// </summary>
    void JudgeResetCanClick() => resetBtn.IsUsable = !_isResetting && oldSkillSeriesBtn is { learnedSkillCount: > 0 };
}
