/*
 * Shows the cage's current pet and follows it as it changes. OnCreated subscribes to the cage and
 * fills the pane once; from then on OnCurrPetUpDate notes the pet's id, draws the figure and lets
 * SetPet write the labels, the experience bar and the pentagon. Only the id is kept, and Shown
 * fetches the record by it, so the handlers work with what the cage holds at that moment. The
 * other handlers open windows for feeding, resetting and help.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Tells all about one pet: what it is, how far it has grown and what it is worth in a battle.</summary>
public sealed partial class PetPropertyNavigatorContent : BaseTabContentView
{
    const string Value = "FEF9AD", MagicValue = "C616FE", Realm = "1fdbad";
    /// <summary>
    /// The size of the bar when it is full; upDateExp scales only the width.
    /// </summary>
    const float BarWidth = 795, BarHeight = 22;

    /// <summary>
    /// Empty while the cage has no current pet.
    /// </summary>
    string _petId = "";

    [FromFile] public PetFigure petFigure;
    [FromFile] public PolygonStateController pentagonDraw;
    [FromFile] public Sprite petExpBarSprite;
    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public Label petShapeTypeLal;
    [FromFile] public Label petRaceLal;
    [FromFile] public Label petNatureLal;
    [FromFile] public Label petPopulationLal;
    [FromFile] public Label petLevelLal;
    [FromFile] public Label petType;
    [FromFile] public Label petRarityLal;
    [FromFile] public Label petIntimateLal;
    [FromFile] public Label petExpLal;

    static PetCageModel Cage => PetCageModel.Instance;

    PetDto? Shown => Cage.GetPetDto(_petId);

    protected override void OnCreated()
    {
        // Hidden until upDateExp finds some width to show, so that no bar stands there without a
        // pet.
        petExpBarSprite.Node.Active = false;
        Cage.OnCurrPetUpDate += OnCurrPetUpDate;
        Cage.Inquiry.Tell(this, OnCurrPetUpDate);
        // The subscriptions report only later changes, so the first filling has to be asked for
        // here.
        OnCurrPetUpDate();
    }

    /// <summary>
    /// The cage's event would otherwise keep this view referenced and call it after its end.
    /// </summary>
    protected override void OnDestroyed() => Cage.OnCurrPetUpDate -= OnCurrPetUpDate;

    void OnCurrPetUpDate()
    {
        _petId = Cage.CurrPet?.id ?? "";
        // The figure is told of a missing pet too, whereas the labels below keep their last texts
        // then.
        petFigure.Show(Shown, OnCurrPetUpDate);
        if (Shown is { } pet)
            SetPet(pet);
    }

    void SetPet(PetDto dto)
    {
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(dto.name), AppUtils.GetColorByPetQuality(dto));
        petLVLal.Text = Texts.createColorText($" Lv {Texts.Number(dto.grade)}/{Texts.Number(PetExperience.GetPetLevelLimit(dto))}", "FFFFFF");
        // A record without its species is shown as one of size 1, so that ShowKind needs no null
        // checks for it.
        ShowKind(dto, dto.pet ?? new Pet { population = 1 });
        upDateExp(dto);
        upDateProperty(dto);
        pentagonDraw.Show(dto);
    }

    void ShowKind(PetDto dto, Pet pet)
    {
        var race = I18nMessagesManager.gettext(dto.race?.name);
        var size = AppUtils.getPopulation(pet.population);
        // Whatever isn't a ghost is treated as a god here, other varieties included.
        var isGod = pet.variety != Pet.VarietyType_Ghost;
        petShapeTypeLal.Text = $"[{AppUtils.getShapeType(pet.shapeType)}]";
        if (isGod)
        {
            // The same four labels carry different facts in the two branches: petPopulationLal has
            // the highest realm here and the body size below.
            petRaceLal.Text = Line("境界：", I18nMessagesManager.gettext(dto.cultivation?.name), Realm, AppUtils.GetColorByCultivation(dto.cultivationId));
            petPopulationLal.Text = Line("上限：", I18nMessagesManager.gettext(pet.maxCultivation?.name), Realm, AppUtils.GetColorByCultivation(pet.maxCultivationId));
            petNatureLal.Text = Line("体型：", size);
            petLevelLal.Text = Line("种族：", race);
        }
        else
        {
            petRaceLal.Text = Line("种族：", race);
            petNatureLal.Text = Line("属性：", AppUtils.getPetNature(dto.nature));
            petPopulationLal.Text = Line("体型：", size);
            petLevelLal.Text = Line("品阶：", Texts.Number(dto.level));
        }
        petType.Text = Line("类型：", IsMagic(dto) ? "法术" : "物理");
        petRarityLal.Text = Line("稀有度：", pet.rarity switch { 1 => "稀有", 2 => "珍品", _ => "普通" });
        petIntimateLal.Text = Line("亲密：", Texts.Number(dto.intimate));
    }

    void upDateExp(PetDto dto)
    {
        // The needed experience is listed by size, so a pet of population 3 reads index 2. A
        // missing grade or entry gives 0.
        var need = dto.petGrade?.needExp.ElementAtOrDefault((dto.pet?.population ?? 1) - 1) ?? 0;
        // A need of 0 counts as the top, which also keeps the division below from dividing by
        // zero.
        var isAtTop = need == 0 || dto.grade >= GameRules.getBaseFactor(QVStaticConfigs.PET_OPEN_MAX_GRADE, 0);
        petExpLal.Text = isAtTop ? I18nMessagesManager.gettext("满级") : $"{Texts.Number(dto.exp)}/{Texts.Number(need)}";
        // With 300 of 1200 the bar is 300 * 795 / 1200 = 198.75 wide. Experience can exceed the
        // need, hence the cap.
        var width = isAtTop ? BarWidth : Math.Min(dto.exp * BarWidth / need, BarWidth);
        petExpBarSprite.Node.Active = width > 0;
        if (width > 0)
            petExpBarSprite.Size = new(width, BarHeight);
    }

    void OnAddPetExp() => ProxyPetAddExpModule.Open();

    void OnResetPetProperty()
    {
        if (FunctionPermissionConst.resetPetProperty())
            ProxyPetPropertyResetModule.Open();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.PetProperties);

    /// <summary>Only the pet's own type counts; one that does everything fights like a physical one.</summary>
    static bool IsMagic(PetDto dto) => dto.type == Pet.PetType_Magic;

    /// <summary>
    /// A null value becomes an empty text, so a missing realm or race doesn't break the line.
    /// </summary>
    static string Line(string caption, string? value, string captionColour = AppUtils.TermColour, string colour = Value) =>
        AppUtils.Term(caption, captionColour) + Texts.createColorText(I18nMessagesManager.gettext(value ?? ""), colour);
}
