using System.Globalization;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>
/// The skills of the pet on show, one series after another. Skill points buy the next skill of a series, and come back when
/// the series is reset.
/// </summary>
public sealed partial class TabPetSkillInfoContent : BaseTabContentView
{
    const string Enough = "[4bff39]", Lacking = "[ff4d4d]", Named = "[f8c460]";

    string _petId = "";
    SkillSeriesBtn? oldSkillSeriesBtn;
    int remainSkillPoint;

    [FromFile] public PetFigure petFigure;
    [FromFile] public Label petNameLbl;
    [FromFile] public Label petLv;
    [FromFile] public Label remainSkillPointLbl;

    /// <summary>Its children are the places for series.</summary>
    [FromFile] public Grid skillSeriesTable;

    /// <summary>The player looks at the skills of a pet.</summary>
    public static event Action? PetShown
    {
        add => Lifetime.Get<Listeners>().PetShown += value;
        remove => Lifetime.Get<Listeners>().PetShown -= value;
    }

    static PetCageModel Cage => PetCageModel.Instance;

    PetDto? petDto => Cage.GetPetDto(_petId);

    List<SkillSeriesDto> SeriesOfPet => petDto?.petSkillDto?.skillSeriesDtos ?? [];

    List<SkillSeriesBtn> SeriesButtons => skillSeriesTable.Node.GetAllBelow<SkillSeriesBtn>();

    /// <summary>
    /// The pet has a new record. The player keeps the series and the skill that he has chosen, unless the series has other points by
    /// now: then the next skill is the one to learn.
    /// </summary>
    public void UpdateSkillPanel()
    {
        if (IsDestroyed)
            return;
        var (petId, series, skill) = (_petId, oldSkillSeriesBtn?.skillSeriesDto, oldSkillItemInfo?.count);
        ShowPet();
        if (_petId == petId && SeriesButtons.Find(button => button.Node.Active && button.skillSeriesDto?.skillSeriesId == series?.skillSeriesId) is { } chosen)
        {
            SetSkillSeriesBtn(chosen);
            if (chosen.skillSeriesDto!.skillPoint == series!.skillPoint && _chain[skill ?? -1] is { } item)
                SetSkillItem(item);
        }
        SetPetSkillTipMark();
    }

    public void SetSkillSeriesBtn(SkillSeriesBtn newSkillSeriesBtn)
    {
        if (newSkillSeriesBtn == oldSkillSeriesBtn || !canSelectNextSkill)
            return;
        oldSkillSeriesBtn?.SetBtnType(false);
        oldSkillSeriesBtn = newSkillSeriesBtn;
        newSkillSeriesBtn.SetBtnType(true);
        ShowChain();
        JudgeResetCanClick();
    }

    protected override void OnCreated()
    {
        _chain = new(skillItemTable, skillArrowTable, PlaceOf, ArrowAfter);
        Cage.OnCurrPetUpDate += UpdateSkillPanel;
        Cage.Inquiry.Tell(this, UpdateSkillPanel);
        PacketModel.Instance.Inquiry.Insist();
        ShowPet();
    }

    protected override void OnDestroyed() => Cage.OnCurrPetUpDate -= UpdateSkillPanel;

    void ShowPet()
    {
        Lifetime.Get<Listeners>().PetShown?.Invoke();
        Forget();
        _petId = Cage.CurrPet?.id ?? "";
        if (petDto is not { } pet)
            return;
        RemainSkillPoint();
        petFigure.ShowLearner(pet, ShowPet);
        petNameLbl.Text = Texts.createColorText(I18nMessagesManager.gettext(pet.name), AppUtils.GetColorByPetQuality(pet));
        petLv.Text = pet.grade.ToString(CultureInfo.InvariantCulture);
        ShowSeries();
    }

    /// <summary>Takes back all choices, also those of a request that is under way.</summary>
    void Forget()
    {
        canSelectNextSkill = true;
        oldSkillSeriesBtn?.SetBtnType(false);
        oldSkillSeriesBtn = null;
        HideChain();
    }

    /// <summary>Turns to the first series that has something to learn now, else to one that has something left.</summary>
    void ShowSeries()
    {
        var buttons = SeriesButtons;
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Node.Active = i < SeriesOfPet.Count;
            if (i < SeriesOfPet.Count)
                buttons[i].SetData(SeriesOfPet[i], this);
        }
        skillSeriesTable.IsFlagged = true;
        var shown = buttons.FindAll(static button => button.Node.Active);
        if ((shown.Find(button => PetUpgradeNotifyListener.CoversNextSkill(button.skillSeriesDto!, remainSkillPoint))
            ?? shown.Find(static button => button.skillSeriesDto!.skillSeries?.skillPoint.Exists(point => point > button.skillSeriesDto.skillPoint) ?? false)
            ?? shown.FirstOrDefault()) is { } first)
            SetSkillSeriesBtn(first);
        else
            JudgeResetCanClick();
    }

    void RemainSkillPoint()
    {
        remainSkillPoint = PetLineupSkillUIInfoModel.Instance.RemainSkillPoint(petDto!);
        remainSkillPointLbl.Text = Enough + remainSkillPoint.ToString(CultureInfo.InvariantCulture);
        // With each point another skill is next, which the player has yet to see.
        learnBtn.Node.Means(remainSkillPoint);
    }

    void SetPetSkillTipMark()
    {
        petFigure.MarkSkills();
        if (PetLineupSkillUIInfoModel.Instance.JugdePetInLineup(_petId))
            PetLineupSkillUIInfoModel.Instance.JudgePetSkillAllInLineup();
    }

    void ClickUnderstandSkillBtn() => ProxyUnderstandSkillModule.Open(UpdateSkillPanel);

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.PetSkills);

    sealed class Listeners
    {
        public Action? PetShown;
    }
}
