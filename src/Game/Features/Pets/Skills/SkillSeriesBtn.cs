/*
 * Fills one series button with its name and the number of skills learned in it, and hands itself
 * to the pane when pressed; the pane keeps the choice. SetData must run first, because the count
 * and the press both use what it stored. The pane calls SetSkillCount again when points have
 * changed, and SetBtnType when the choice moves.
 */
using System.Globalization;

namespace Game.Features.Pets;

/// <summary>Turns the pane of the skills to one series.</summary>
public sealed class SkillSeriesBtn : Component
{
    const string Chosen = "new_btn_1", Idle = "new_btn_2";

    TabPetSkillInfoContent? tabPetSkillInfoContent;
    /// <summary>
    /// Taken from the label at the first SetBtnType, before that call recolours it, so that the
    /// caption can go back to it.
    /// </summary>
    Colour? _idleCaption;

    /// <summary>The chosen one is of paper.</summary>
    public Colour ChosenCaptionColour { get; set; }

    [FromFile] public Label skillSeriesName;
    [FromFile] public Label learnedSkillCountLbl;
    [FromFile] public Sprite btnBgSprite;

    public SkillSeriesDto? skillSeriesDto { get; private set; }

    public int learnedSkillCount { get; private set; }

    public void SetData(SkillSeriesDto skillSeriesDto, TabPetSkillInfoContent tabPetSkillInfoContent)
    {
        (this.skillSeriesDto, this.tabPetSkillInfoContent) = (skillSeriesDto, tabPetSkillInfoContent);
        skillSeriesName.Text = I18nMessagesManager.gettext(skillSeriesDto.skillSeries?.name) ?? "";
        SetSkillCount();
    }

    public void SetSkillCount()
    {
        if (skillSeriesDto is null)
            return;
        learnedSkillCount = JudgeLearnedSkillCount();
        learnedSkillCountLbl.Node.Parent!.Active = learnedSkillCount > 0;
        learnedSkillCountLbl.Text = learnedSkillCount == 0 ? "" : "[f5b219]" + learnedSkillCount.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Counts the thresholds that the points reach: with thresholds 5, 15 and 30, a series holding
    /// 15 points gives 2.
    /// </summary>
    public int JudgeLearnedSkillCount() =>
        skillSeriesDto?.skillSeries is { } series ? series.skillId.Zip(series.skillPoint).Count(skill => skill.Second <= skillSeriesDto.skillPoint) : 0;

    public void SetBtnType(bool b)
    {
        // The first button is chosen before it is created.
        var idle = _idleCaption ??= skillSeriesName.Colour;
        btnBgSprite.SpriteName = b ? Chosen : Idle;
        skillSeriesName.Colour = b ? ChosenCaptionColour : idle;
    }

    void SetSkillSeriesBtn() => tabPetSkillInfoContent?.SetSkillSeriesBtn(this);
}
