/*
 * Describes a pet by its kind and its battle values. SetPet does it all: it writes the heading,
 * lets ShowKind and ShowValues fill the lines and hands the pet to pentagonDraw. It also keeps the
 * pet in _petDto, from which the handlers for the formula and for further properties take it
 * later.
 */
using Game.Features.Pets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>What a shown pet is, and what it is worth in a battle.</summary>
public sealed class ChatShowPetPropertyNavigatorContent : BaseTabContentView
{
    /// <summary>
    /// Colours of the text in hex: the first for values, the second for the captions of the two
    /// realm lines.
    /// </summary>
    const string Value = "FEF9AD", Realm = "1fdbad";

    PetTextureCell? petFace;
    PetDto? _petDto;

    [FromFile] public SceneObject petCellPos;

    /// <summary>The five attributes as a shape, with their names and numbers.</summary>
    [FromFile] public PolygonStateController pentagonDraw;

    [FromFile] public Button formulaBtn;
    [FromFile] public Label petNameLal;
    [FromFile] public Label petLVLal;
    [FromFile] public Label petShapeTypeLal;
    [FromFile] public Label petRaceLal;
    [FromFile] public Label petNatureLal;
    [FromFile] public Label petPopulationLal;
    [FromFile] public Label petLevelLal;
    [FromFile] public Label petType;
    [FromFile] public Label petCombatEffectivenessLal;
    [FromFile] public Label petActionSpeedLal;
    [FromFile] public Label petHpLal;
    [FromFile] public Label petPhyAttackLal;
    [FromFile] public Label petMagicAttackLal;
    [FromFile] public Label petPhyDefenseLal;
    [FromFile] public Label petMagicDefenseLal;
    [FromFile] public Label treatmentLal;

    public void SetPet(PetDto dto)
    {
        _petDto = dto;
        petNameLal.Text = Texts.createColorText(I18nMessagesManager.gettext(dto.name), AppUtils.GetColorByPetQuality(dto));
        petLVLal.Text = Texts.createColorText(" " + AppUtils.LevelOf(dto.grade), "FFFFFF");
        // Made by the first call and kept for later pets. If it can't be made, the texts are still
        // filled.
        petFace ??= PetTextureCell.Make(petCellPos);
        petFace?.ShowWhole();
        petFace?.setData(dto);
        ShowKind(dto, dto.pet ?? new Pet { population = 1 });
        ShowValues(dto);
        pentagonDraw.Show(dto);
        // Only a pet with parents has a formula to show; a missing list counts like an empty one.
        formulaBtn.IsUsable = dto.parentPetId is { Count: > 0 };
    }

    void ShowKind(PetDto dto, Pet kind)
    {
        var (race, size) = (I18nMessagesManager.gettext(dto.race?.name), AppUtils.getPopulation(kind.population));
        // Whatever isn't a ghost is treated as a god.
        var isGod = kind.variety != Pet.VarietyType_Ghost;
        petShapeTypeLal.Text = $"[{AppUtils.getShapeType(kind.shapeType)}]";
        petPopulationLal.Text = Line("体型：", size);
        if (isGod)
        {
            // The names of these three labels fit ghosts only. For a god petRaceLal holds the
            // present realm, petNatureLal the highest one it can reach, and petLevelLal the race.
            petRaceLal.Text = Line("当前境界：", I18nMessagesManager.gettext(dto.cultivation?.name), Realm, AppUtils.GetColorByCultivation(dto.cultivationId));
            petNatureLal.Text = Line("境界上限：", I18nMessagesManager.gettext(kind.maxCultivation?.name), Realm, AppUtils.GetColorByCultivation(kind.maxCultivationId));
            petLevelLal.Text = Line("种族：", race);
        }
        else
        {
            petRaceLal.Text = Line("种族：", race);
            petNatureLal.Text = Line("属性：", AppUtils.getPetNature(dto.nature));
            petLevelLal.Text = Line("品阶：", Texts.Number(dto.level));
        }
        // Each type other than magic is shown as physical.
        petType.Text = Line("类型：", I18nMessagesManager.gettext(dto.type == Pet.PetType_Magic ? "法术系" : "物理系"));
    }

    void ShowValues(PetDto dto)
    {
        // The battle values that came with the pet go first; only without them is the strength
        // made from the pet's own data.
        var strength = dto.bpDto is { } battle ? new PetStrength(battle) : new PetStrength(dto);
        petHpLal.Text = Line("生命：", Texts.Number(strength.Hp));
        petActionSpeedLal.Text = Line("速度：", Texts.Number(strength.Speed));
        petPhyAttackLal.Text = Line("物攻：", Texts.Number(strength.Attack));
        petMagicAttackLal.Text = Line("法攻：", Texts.Number(strength.MagicAttack));
        petPhyDefenseLal.Text = Line("物防：", Texts.Number(strength.Defence));
        petMagicDefenseLal.Text = Line("法防：", Texts.Number(strength.MagicDefence));
        treatmentLal.Text = Line("治疗：", Texts.Number(strength.Healing));
        petCombatEffectivenessLal.Text = Line("战斗力：", Texts.Number(strength.Total));
    }

    void OnFormulaBtn()
    {
        if (_petDto is not null)
            ProxyFormulaModule.Open(_petDto);
    }

    void OnShowMoreProperty()
    {
        // Does nothing for a pet without battle values, since the view is opened with them.
        if (_petDto is { bpDto: { } battle } pet)
            BattlePropertiesView.Open(pet, battle);
    }

    /// <summary>
    /// The default colours serve most lines. The realm lines pass their own, because the colour of
    /// a realm's name depends on its id.
    /// </summary>
    static string Line(string caption, string? value, string captionColour = AppUtils.TermColour, string colour = Value) =>
        AppUtils.Term(caption, captionColour) + Texts.createColorText(value, colour);
}
