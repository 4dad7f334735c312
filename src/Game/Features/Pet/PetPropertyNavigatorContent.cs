/*
 * Shows the cage's current pet on its property tab. OnCreated makes the face cell, subscribes to
 * the cage's change event and then calls the handler once by hand, so that the tab is filled
 * before any event arrives. OnCurrPetUpDate keeps only the id, looks the pet up again and lets
 * SetPet fill the labels, the experience bar and the pentagon. The chooser opened from the face
 * returns through OnPetSelectCallBack, which writes the choice back to the cage.
 */
using System.Globalization;
using System.Numerics;

namespace Game.Features.Pets;

/// <summary>Tells all about one pet: what it is, how far it has grown and what it is worth in a battle.</summary>
public sealed partial class PetPropertyNavigatorContent : BaseTabContentView
{
    const string Caption = "549686", Value = "FEF9AD", MagicValue = "C616FE", Realm = "1fdbad";
    const float BarWidth = 795, BarHeight = 22;

    /// <summary>The shape stands after the race, or after the longer name of a god's realm.</summary>
    static readonly Vector3 ShapePlace = new(8, 64, 0), GodShapePlace = new(75, 64, 0);

    string _petId = "";
    PetTextureCell? petFace;

    [FromFile] public SceneObject petCellPos;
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
    [FromFile] public Label petExpLal;

    /// <summary>Lead to the developers' console.</summary>
    [FromFile] public SceneObject GmTool;

    static PetCageModel Cage => PetCageModel.Instance;

    /// <summary>
    /// Looked up anew at each read, so callers get what the cage holds under this id now, or null.
    /// </summary>
    PetDto? Shown => Cage.GetPetDto(_petId);

    protected override void OnCreated()
    {
        GmTool.Active = ProxyTestModule.IsForHere;
        petFace = PetTextureCell.Make(petCellPos);
        petExpBarSprite.Node.Active = false;
        Cage.OnCurrPetUpDate += OnCurrPetUpDate;
        OnCurrPetUpDate();
    }

    /// <summary>
    /// The cage would otherwise keep calling a view that has been destroyed.
    /// </summary>
    protected override void OnDestroyed() => Cage.OnCurrPetUpDate -= OnCurrPetUpDate;

    void OnCurrPetUpDate()
    {
        _petId = Cage.CurrPet?.id ?? "";
        if (Shown is { } pet)
            SetPet(pet);
        else
            petFace?.clear();
    }

    void SetPet(PetDto dto)
    {
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(dto.name), AppUtils.GetColorByPetQuality(dto));
        petLVLal.Text = Texts.createColorText($" Lv {Number(dto.grade)}/{Number(PetExperience.GetPetLevelLimit(dto))}", "FFFFFF");
        petFace?.setData(dto, OnClickPetFace, "");
        petFace?.SetSelect(true);
        // A null dto.pet is replaced here so that ShowKind needs no null checks. Population 1 is
        // also what upDateExp falls back to.
        ShowKind(dto, dto.pet ?? new Pet { population = 1 });
        upDateExp(dto);
        upDateProperty(dto);
        (pentagonDraw.Intelligence, pentagonDraw.Agility, pentagonDraw.Power) = (dto.initIntelligence, dto.initAgility, dto.initPower);
        (pentagonDraw.Endurance, pentagonDraw.Spirit) = (dto.initEndurance, dto.initSpirit);
        pentagonDraw.UpdateView();
    }

    /// <summary>
    /// The label names fit only the Ghost layout. Any other variety takes the god layout, where
    /// petRaceLal holds the realm, petPopulationLal the highest realm, petNatureLal the size and
    /// petLevelLal the race.
    /// </summary>
    void ShowKind(PetDto dto, Pet pet)
    {
        var race = I18nMessagesManager.gettext(dto.race?.name);
        var size = AppUtils.getPopulation(pet.population);
        var isGod = pet.variety != Pet.VarietyType_Ghost;
        petShapeTypeLal.Node.LocalPosition = isGod ? GodShapePlace : ShapePlace;
        petShapeTypeLal.Text = $"[{AppUtils.getShapeType(pet.shapeType)}]";
        if (isGod)
        {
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
            petLevelLal.Text = Line("品阶：", Number(dto.level));
        }
        petType.Text = Line("类型：", IsMagic(dto) ? "法术" : "物理");
    }

    void upDateExp(PetDto dto)
    {
        // The list is indexed by population less one, so population 1 reads the first entry. A
        // missing petGrade or a place outside the list gives 0, which the next line takes for the
        // top level.
        var need = dto.petGrade?.needExp.ElementAtOrDefault((dto.pet?.population ?? 1) - 1) ?? 0;
        var isAtTop = need == 0 || dto.grade >= GameRules.getBaseFactor(QVStaticConfigs.PET_OPEN_MAX_GRADE, 0);
        petExpLal.Text = isAtTop ? I18nMessagesManager.gettext("满级") : $"{Number(dto.exp)}/{Number(need)}";
        // The test for a need of 0 comes first and so keeps this division from dividing by zero.
        // With 300 of 1200 the bar is 300 * 795 / 1200 = 198.75 wide; more experience than needed
        // stops at 795.
        var width = isAtTop ? BarWidth : Math.Min(dto.exp * BarWidth / need, BarWidth);
        petExpBarSprite.Node.Active = width > 0;
        if (width > 0)
            petExpBarSprite.Size = new(width, BarHeight);
    }

    void OnClickPetFace(PetDto? petDto) => ProxyChosePet.Open(Cage.getPets(), OnPetSelectCallBack, true);

    /// <summary>
    /// Null means that nobody was chosen. The choice is stored even when this view has been
    /// destroyed in the meantime; only the redrawing is left out then.
    /// </summary>
    void OnPetSelectCallBack(PetDto? petDto, int page)
    {
        if (petDto is null)
            return;
        Cage.CurrPet = petDto;
        if (!IsDestroyed)
            OnCurrPetUpDate();
    }

    void OnAddPetExp() => ProxyPetAddExpModule.Open();

    void OnResetPetProperty()
    {
        if (FunctionPermissionConst.resetPetProperty())
            ProxyPetPropertyResetModule.Open();
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(11);

    void OnAddExp() => OpenConsole(ProxyTestModule.OpenPetUpdate);

    void OnAddIntimate() => OpenConsole(ProxyTestModule.OpenPetIntimate);

    /// <summary>
    /// Both console buttons come through here, so the conditions stand in one place. The console
    /// gets the id, not the pet.
    /// </summary>
    void OpenConsole(Action<string> open)
    {
        if (Shown is null || !ProxyTestModule.IsForHere)
            return;
        ProxyMainModule.Close();
        open(_petId);
    }

    /// <summary>Only the pet's own type counts; one that does everything fights like a physical one.</summary>
    static bool IsMagic(PetDto dto) => dto.type == Pet.PetType_Magic;

    static string Line(string caption, string? value, string captionColour = Caption, string colour = Value) =>
        Texts.createColorText(I18nMessagesManager.gettext(caption), captionColour) + Texts.createColorText(I18nMessagesManager.gettext(value ?? ""), colour);

    static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Integers take the long overload, because long converts to float and not the other way round.
    /// G7 keeps seven significant digits: 1234.5 stays as it is, 12345678 turns into 1.234568E+07.
    /// </summary>
    static string Number(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
}
