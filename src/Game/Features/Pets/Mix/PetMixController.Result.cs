/*
 * Shows the result that the player has selected and fills the fields that a plan is made from.
 * OnResultPet stores the pet, sets material and silver, writes the attributes and offers the
 * skills, then calls UpdateTip to judge the whole. ClearResult empties the same places when there
 * is no result. The ticks on the skill cells are the record of what is to be kept, and onMixBtn
 * reads them from there.
 */
using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <content>The chosen result: what it is like, what it costs, and which skills it can keep.</content>
public sealed partial class PetMixController
{
    const string SkillTemplate = "Prefabs/Module/PetMix/SkillCell";
    const int OpenSkillGrade = 1;

    /// <summary>
    /// Grows as needed and never shrinks; cells without data are left over from a longer list and
    /// do not count as offered.
    /// </summary>
    readonly List<SkillCell> skillList = [];
    GeneralItem? _material;
    int _itemCount, _const;

    [FromFile] public Grid skillGrid;

    /// <summary>How many skills can be kept.</summary>
    [FromFile] public Label tipLabel;

    [FromFile] public Label petInfoName;

    /// <summary>Race, tier and the five attributes.</summary>
    [FromFile] public List<Label> petInfoLbls;

    /// <summary>The material that the result needs.</summary>
    [FromFile] public ItemCell itemCell;

    [FromFile] public Label itemCountlbl;
    [FromFile] public Label constLabel;

    /// <summary>A series that the result could still keep; null when it can keep no more.</summary>
    internal SceneObject? NextSkill => SkillsLeft > 0 ? Offered.Find(static cell => !cell.IsSelected)?.Node : null;

    /// <summary>How many more series could be kept than are ticked.</summary>
    int SkillsLeft => _resultPet?.pet is { } pet ? Math.Min(MostSkills(pet), Offered.Count) - Offered.Count(static cell => cell.IsSelected) : 0;

    List<SkillCell> Offered => skillList.FindAll(static cell => cell.GetData is not null);

    void OnResultPet(PetDto? dto)
    {
        // The choice stays fixed during an attempt, which works from the plan made at its start.
        if (dto?.pet is not { } pet || _isMixing)
            return;
        _resultPet = dto;
        foreach (var cell in resultList)
            cell.SetSelect(cell.GetData?.petId == dto.petId);
        // In the special case the rule's own material replaces the pet's, but the silver still
        // comes from the pet.
        if (PetMixRule.Special && dto.petId == PetMixRule.ComposePetId)
            SetMaterial(PetMixRule.ComposeMaterialId, PetMixRule.ComposeMaterialNum, pet.composeDeSilver);
        else
            SetMaterial(pet.composeMateridlId, pet.composeMaterialNum, pet.composeDeSilver);
        petInfoName.Text = Texts.createColorText(I18nMessagesManager.gettext(dto.name), AppUtils.GetColorByPetQuality(dto));
        var bound = IsNewKind(dto) ? PolygonStateController.AtMost : "";
        // Seven values in the order of petInfoLbls, which must not hold more labels than that, or
        // the loop below runs past the end.
        string[] values =
        [
            I18nMessagesManager.gettext(pet.race?.name ?? ""), Texts.Number(dto.level),
            .. new[] { dto.initPower, dto.initIntelligence, dto.initAgility, dto.initSpirit, dto.initEndurance }.Select(value => bound + Texts.Number(value)),
        ];
        for (var i = 0; i < petInfoLbls.Count; i++)
            petInfoLbls[i].Text = values[i];
        var inherits = PlayerModel.Instance.GetPlayerGrade() >= OpenSkillGrade;
        // Below the grade no parents are passed, so only the result's own series are offered.
        ShowSkills(SkillsOf(pet, inherits ? [PositivePet, NegativePet] : []));
        tipLabel.Text = inherits
            ? Texts.toText(I18nMessagesManager.gettext("※可保留{}个技能系，技能要重新学"), Texts.Number(MostSkills(pet)))
            : Texts.toText(I18nMessagesManager.gettext("{}级开启技能继承"), Texts.Number(OpenSkillGrade));
        // Comes last, since it judges the plan from the fields set above.
        UpdateTip();
    }

    /// <summary>
    /// A population of 1 allows three series. If only two are offered, SkillsLeft counts against
    /// those two.
    /// </summary>
    static int MostSkills(Pet pet) => pet.population + 2;

    void ClearResult()
    {
        ShowSkills([]);
        tipLabel.Text = petInfoName.Text = constLabel.Text = "";
        petInfoLbls.ForEach(static label => label.Text = "");
        SetMaterial(0, 0, 0);
        UpdateTip();
    }

    /// <summary>
    /// An id of 0 means no material and raises no tip; another id without data does.
    /// </summary>
    void SetMaterial(int itemId, int count, int silver)
    {
        var stack = new PackItemDto { itemId = itemId, count = 1 };
        _material = stack.item;
        _itemCount = count;
        _const = silver;
        constLabel.Text = Texts.Number(silver);
        var isKnown = _material is not null;
        itemCell.Node.Active = isKnown;
        // UpdateTip writes the stock here, and only when there is a material.
        itemCountlbl.Text = "";
        if (isKnown)
            itemCell.setData(stack);
        else if (itemId != 0)
            TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("物品id={},没有数据"), Texts.Number(itemId)));
    }

    /// <summary>The result's own series and those of its parents, each as far as somebody has learned it.</summary>
    static List<SkillSeriesDto> SkillsOf(Pet result, PetDto?[] parents)
    {
        List<SkillSeriesDto> skills = [.. result.skillSeriesId.Select(static id => new SkillSeriesDto { skillSeriesId = id })];
        // Of the same series the entry with more points wins, and a tie keeps the earlier one.
        // With 30 points from one parent and 50 from the other, the one with 50 is offered.
        foreach (var series in parents.SelectMany(static parent => parent?.petSkillDto?.skillSeriesDtos ?? []))
            if (skills.FindIndex(known => known.skillSeriesId == series.skillSeriesId) is var place and >= 0)
                skills[place] = series.skillPoint > skills[place].skillPoint ? series : skills[place];
            else
                skills.Add(series);
        return skills;
    }

    void ShowSkills(List<SkillSeriesDto> skills)
    {
        var template = ResourcePoolManager.Instance.SpawnUIPrefab(SkillTemplate);
        // Without the template no cells are added, and series beyond the existing cells stay
        // unshown.
        while (skillList.Count < skills.Count && template is not null)
            skillList.Add(skillGrid.Node.AddChild(template).Get<SkillCell>()!);
        for (var i = 0; i < skillList.Count; i++)
            if (i < skills.Count)
                skillList[i].setData(skills[i], petMixPetSkillController.Show, static () => Lifetime.Get<Listeners>().SkillChosen?.Invoke());
            else
                skillList[i].clear();
        skillGrid.IsFlagged = true;
    }
}
