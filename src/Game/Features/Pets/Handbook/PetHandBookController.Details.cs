/*
 * Writes the texts, figure and polygon for the chosen species, and answers clicks on its series
 * and tricks. ShowPet fills the view and ResetAllStatus blanks it. SeriesAt and TrickAt look up
 * what belongs to a label by its place in the lists of mCurrentPet, so drawing and clicking agree
 * as long as that field is set before ShowPet runs.
 */
using System.Globalization;
using Game.UI;

namespace Game.Features.Pets;

/// <content>What the handbook tells of a species.</content>
public sealed partial class PetHandBookController
{
    const string White = "FFFFFF", Gap = "    ";

    [FromFile] public PolygonStateController _polygonStatus;
    [FromFile] public PetMixPetSkillController petMixPetSkillController;
    [FromFile] public ScrollView _detailScroll;
    [FromFile] public Label _petNameLabel;
    [FromFile] public Label _petDetailLabel;

    /// <summary>One for each series that the species is born with.</summary>
    [FromFile] public List<Label> _SpecialSkillValueLabels;

    /// <summary>One for each trick.</summary>
    [FromFile] public List<Label> _skillValueLabels;

    [FromFile] public PetFigure petFigure;

    /// <summary>Where species live that can be walked to.</summary>
    [FromFile] public SceneObject petPathFindBtn;

    /// <summary>Opens the parents of the species.</summary>
    [FromFile] public SceneObject Pedigree;

    void ShowPet(Pet pet)
    {
        _petNameLabel.Text = I18nMessagesManager.gettext(pet.name);
        // Each Line ends in a line break, so the last one is cut off here.
        _petDetailLabel.Text = Describe(pet).TrimEnd();
        _detailScroll.Reset();
        for (var i = 0; i < _skillValueLabels.Count; i++)
        {
            // Null when the species has no trick at this place, when its id is 0 or when it is
            // hidden. The label is then switched off but later tricks aren't moved up, so label 2
            // still belongs to ExplainTrick(2).
            var trick = TrickAt(i);
            _skillValueLabels[i].Node.Active = trick is not null;
            _skillValueLabels[i].Text = trick is null ? "" : $"[{I18nMessagesManager.gettext(trick.name)}]";
        }
        for (var i = 0; i < _SpecialSkillValueLabels.Count; i++)
            _SpecialSkillValueLabels[i].Text = SeriesAt(i) is { } series ? $"[{I18nMessagesManager.gettext(series.name)}]" : "";
        petFigure.Show(pet);
        _polygonStatus.Show(pet);
    }

    /// <summary>
    /// A ghost is described by its level, any other variety by its present and highest cultivation
    /// in their own colours. A species without series gets an empty line before the way to get it.
    /// </summary>
    static string Describe(Pet pet)
    {
        var isGod = pet.variety != Pet.VarietyType_Ghost;
        return Fact("种族:", I18nMessagesManager.gettext(pet.race?.name)) + Gap
            + (isGod ? "" : Fact("品阶:", pet.level.ToString(CultureInfo.InvariantCulture)) + Gap)
            + Line("体型:", AppUtils.getPopulation(pet.population))
            + (isGod
                ? Fact("当前境界:", I18nMessagesManager.gettext(pet.initCultivation?.name), AppUtils.GetColorByCultivation(pet.initCultivationId)) + Gap
                    + Line("境界上线:", I18nMessagesManager.gettext(pet.maxCultivation?.name), AppUtils.GetColorByCultivation(pet.maxCultivationId))
                : "")
            + (pet.skillSeriesId.Count == 0 ? "\n" : "")
            + Line("获取途径:", I18nMessagesManager.gettext(pet.howToGet))
            + Line("妖灵简介:", I18nMessagesManager.gettext(pet.description));
    }

    static string Line(string caption, string? value, string colour = White) => Fact(caption, value, colour) + "\n";

    static string Fact(string caption, string? value, string colour = White) =>
        $"{AppUtils.Term(caption)} {Texts.createColorText(value, colour)}";

    /// <summary>The trick of a place, unless it is one that no screen shows.</summary>
    Trick? TrickAt(int place) =>
        mCurrentPet?.trickId.ElementAtOrDefault(place) is { } id and not 0 && !PetTrickContent.HiddenTricks.Contains(id.ToString(CultureInfo.InvariantCulture))
            ? DataCache.getDtoByCls<Trick>(id)
            : null;

    /// <summary>
    /// Clears the species first, since ShowButtons and ShowCoolDown read it: with null the buttons
    /// for summoning, walking and pedigree go away and the rest counts as 0 seconds. The captions
    /// stay, with empty values.
    /// </summary>
    void ResetAllStatus()
    {
        mCurrentPet = null;
        ShowButtons();
        _petNameLabel.Text = "???";
        _petDetailLabel.Text = string.Concat(new[] { "种族:", "品阶:", "体型:", "获取途径:", "妖灵简介:" }.Select(static caption => Line(caption, "")));
        _SpecialSkillValueLabels.ForEach(static label => label.Text = "");
        _skillValueLabels.ForEach(static label => label.Node.Active = false);
        petFigure.Show(null);
        _polygonStatus.Show(0, 0, 0, 0, 0);
        _detailScroll.Reset();
        ShowCoolDown();
    }

    /// <summary>
    /// Without a species, or with a place past the end of its list, the lookup is made with id 0.
    /// </summary>
    SkillSeries? SeriesAt(int place) => DataCache.getDtoByCls<SkillSeries>(mCurrentPet?.skillSeriesId.ElementAtOrDefault(place) ?? 0);

    void ExplainSeries(int place)
    {
        // Looked up again at the click, so a label without a series does nothing.
        if (SeriesAt(place) is { } series)
            petMixPetSkillController.Show(new SkillSeriesDto { skillSeriesId = series.id });
    }

    void OnClickSkillValueLabel() => ExplainSeries(0);

    void OnClickSkillValue1Label() => ExplainSeries(1);

    /// <summary>
    /// Goes through TrickAt as the labels do, which keeps a hidden trick from being explained.
    /// </summary>
    void ExplainTrick(int place)
    {
        if (TrickAt(place) is { } trick)
            petMixPetSkillController.Show(trick.id, I18nMessagesManager.gettext(trick.name), I18nMessagesManager.gettext(trick.description), trick.icon);
    }

    void OnClickTrickValue0Label() => ExplainTrick(0);

    void OnClickTrickValue1Label() => ExplainTrick(1);

    void OnClickTrickValue2Label() => ExplainTrick(2);

    void OnClickTrickValue3Label() => ExplainTrick(3);
}
