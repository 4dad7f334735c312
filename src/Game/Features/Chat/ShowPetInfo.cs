/*
 * Writes a pet's data as coloured text. Show is the way in: it keeps the pet for the formula
 * button, fills face and heading, and leaves the block about the kind to ShowKind, the numbers to
 * ShowValues and the lists of skills and tricks to Names. Realm, Fill and Line build the pieces,
 * with colours as tags within the text, such as [549686] up to [-].
 */
using System.Globalization;
using Game.Features.Pets;
using Game.Goods;
using Game.UI;

namespace Game.Features.Chat;

/// <summary>Tells about a pet in a few words.</summary>
public sealed class ShowPetInfo : Component
{
    const int NamesPerLine = 3;

    PetTextureCell? _cell;
    PetDto? mPetDto;

    [FromFile] public SceneObject petInfoParent;
    [FromFile] public Label petNameAndLevel;
    [FromFile] public Label petInfoGroup1Label;
    [FromFile] public Label petHpLabel;
    [FromFile] public Label petPowerLabel;
    [FromFile] public Label petActionSpeedLabel;
    [FromFile] public Label petIntelligenceLabel;
    [FromFile] public Label petPhyAttackLabel;
    [FromFile] public Label petAgilityLabel;
    [FromFile] public Label petMagicAttackLabel;
    [FromFile] public Label petEnduranceLabel;
    [FromFile] public Label petPhyDefenseLabel;
    [FromFile] public Label petSpiritLabel;
    [FromFile] public Label petMagicDefenseLabel;
    [FromFile] public Label petTreatmentLabel;
    [FromFile] public Label petSkillsLabel;
    [FromFile] public Label petStuntsLabel;

    /// <summary>Leads to the pet's parents, if it has some.</summary>
    [FromFile] public SceneObject buttonObject;

    /// <param name="fighting">What the pet is worth in a battle.</param>
    public void Show(PetDto petDto, int fighting)
    {
        mPetDto = petDto;
        // One cell serves all later calls too; without it the texts are still written.
        _cell ??= PetTextureCell.Make(petInfoParent);
        _cell?.setDataJustIconWithoutIntimate(petDto);
        // The face is only a picture here, so its collider, if it has one, is turned off and
        // catches no touches.
        _cell?.Node.Get<BoxCollider>()?.Enabled = false;
        petNameAndLevel.Text = $"{Texts.createColorText(I18nMessagesManager.gettext(petDto.name), AppUtils.GetColorByPetQuality(petDto))}    [FFFFFF]      Lv {petDto.grade}[-]";
        ShowKind(petDto, petDto.pet ?? new Pet { population = 1 }, fighting);
        // A pet without battle values gets an empty set, so that its lines show defaults and not
        // the numbers of the pet before.
        ShowValues(petDto, petDto.bpDto ?? new());
        petSkillsLabel.Text = Names(petDto.petSkillDto?.skillSeriesDtos.Select(static series => I18nMessagesManager.gettext(series.skillSeries?.name)));
        petStuntsLabel.Text = Names(petDto.petSkillDto?.trickId.Select(static id => I18nMessagesManager.gettext(DataCache.getDtoByCls<Trick>(id)?.name)));
        // A missing list of parents hides the button just like an empty one.
        buttonObject.Active = petDto.parentPetId is { Count: > 0 };
    }

    void ShowKind(PetDto dto, Pet kind, int fighting)
    {
        var (race, type, size) = (I18nMessagesManager.gettext(dto.race?.name), AppUtils.getPetType(dto.type), AppUtils.getPopulation(kind.population));
        // A negative width pads on the right: {0,-6} adds four spaces to a name of two characters.
        // The realm's field is as wide as 16 because its colour tags are part of the value and
        // count too, while those written in the template don't. A ghost has no realms here but its
        // nature and level, with widths of their own.
        petInfoGroup1Label.Text = kind.variety != Pet.VarietyType_Ghost
            ? Fill("[549686]种族：[-][fef9ad]{0,-6}[-][549686]当前境界：[-]{1,-16}[549686]类型：[-][fef9ad]{2}[-]",
                race, Realm(dto.cultivation, dto.cultivationId), type) + "\n\n"
            + Fill("[549686]体型：[-][fef9ad]{0,-8}[-][549686]境界上限：[-]{1,-16}[549686]战斗力：[-][fef9ad]{2}[-]",
                size, Realm(kind.maxCultivation, kind.maxCultivationId), fighting)
            : Fill("[549686]种族：[-][fef9ad]{0,-12}[-][549686]属性：[-][fef9ad]{1,-12}[-][549686]类型：[-][fef9ad]{2}[-]",
                race, AppUtils.getPetNature(dto.nature), type) + "\n\n"
            + Fill("[549686]体型：[-][fef9ad]{0,-14}[-][549686]品阶：[-] [fef9ad]{1,-12}[-][549686]战斗力：[-][fef9ad]{2}[-]",
                size, dto.level, fighting);
    }

    /// <summary>
    /// Two sources: the first seven lines come from the battle values, the last five from the pet's
    /// own attributes.
    /// </summary>
    void ShowValues(PetDto dto, BattlePropertiesDto battle)
    {
        petHpLabel.Text = Line("生命：", battle.maxHp);
        petActionSpeedLabel.Text = Line("速度：", battle.actionSpeed);
        petPhyAttackLabel.Text = Line("物攻：", battle.phyAttack);
        petMagicAttackLabel.Text = Line("法攻：", battle.magicAttack);
        petPhyDefenseLabel.Text = Line("物防：", battle.phyDefense);
        petMagicDefenseLabel.Text = Line("法防：", battle.magicDefense);
        petTreatmentLabel.Text = Line("治疗：", battle.treatment);
        petPowerLabel.Text = Line("力量：", dto.power);
        petIntelligenceLabel.Text = Line("智力：", dto.intelligence);
        petAgilityLabel.Text = Line("敏捷：", dto.agility);
        petEnduranceLabel.Text = Line("耐力：", dto.endurance);
        petSpiritLabel.Text = Line("精神：", dto.spirit);
    }

    static string Realm(Cultivation? realm, int id) => Texts.createColorText(I18nMessagesManager.gettext(realm?.name), AppUtils.GetColorByCultivation(id));

    /// <summary>
    /// The whole template is the key for the translation and is filled only afterwards. A change to
    /// its text therefore needs a matching translation, and a translation must not use a
    /// placeholder above the values passed, or Format throws.
    /// </summary>
    static string Fill(string template, params object?[] values) => string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext(template), values);

    static string Line(string caption, long value) =>
        AppUtils.Term(caption) + Texts.createColorText(value.ToString(CultureInfo.InvariantCulture), "FFFFFF");

    /// <summary>
    /// Drops names that are null, then sets three to a line, each padded to 6 characters: five
    /// names give a line of three and one of two. A pet without skill data passes null and gets an
    /// empty text.
    /// </summary>
    static string Names(IEnumerable<string?>? names) => names is null ? "" : Texts.createColorText(
        string.Join('\n', names.OfType<string>().Chunk(NamesPerLine).Select(static line => string.Join(' ', line.Select(static name => name.PadRight(6))))), "fef9ad");

    void OnCloseButtonClicked() => ProxyShowPetInfoModule.Close();

    void OnFormulaButtonClicked()
    {
        if (mPetDto is not null)
            ProxyFormulaModule.Open(mPetDto);
    }
}
