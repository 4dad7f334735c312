/*
 * Works out what the selected materials would do to the pet and what that costs, without changing
 * the pet. SetPetInfoWithMertial is the way in and runs whenever the selection is set with a pet
 * on the altar. It clears the former preview and then shows the pet as it is, an advance through
 * handleUpgrade or new levels through handleExp. The selection and the pair _canAdvanceUp and
 * _canLevelUp must be set before. The _cost it leaves behind is printed by ShowCost and checked
 * again by OnDevourBtn.
 */
using System.Numerics;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <content>What the materials would make of the pet.</content>
public sealed partial class GodAltarController
{
    const float BarWidth = 192, BarHeight = 22;
    const string Realm = "1fdbad", Gain = "1eff2e";

    /// <summary>Leaves room for the arrow between the old level and the new one.</summary>
    const string Gap = "                ";

    /// <summary>The pet with its level, now and then.</summary>
    [FromFile] public Label tiplbl;

    [FromFile] public SceneObject lvupSprite;
    [FromFile] public Label CultivationLabel;

    /// <summary>Power, intelligence, agility, endurance and spirit.</summary>
    [FromFile] public List<Label> Attributes;

    /// <summary>The column of the next stage.</summary>
    [FromFile] public SceneObject lvupGroup;

    [FromFile] public Label CultivationLabelUp;
    [FromFile] public List<Label> AttributesUp;
    [FromFile] public Sprite spiritualPowerBarSprite;
    [FromFile] public Label spiritualPowerLal;

    void SetPetInfoWithMertial(PetDto dto)
    {
        // Whatever the last selection switched on goes off first, so each branch below only has to
        // show its own parts.
        lvupGroup.Active = lvupSprite.Active = false;
        // Without materials it says what stands above it.
        CultivationLabel.Node.Active = _materialPetSelectList.Count > 0;
        _cost = 0;
        ShowAttributes(Attributes, dto, 0, "");
        if (_materialPetSelectList.Count == 0)
        {
            tiplbl.Text = CultivationLabel.Text = AppUtils.NameAndLevelOf(dto);
            SetSpiritualPowerBar(dto.exp, NeedOf(dto, dto.grade));
        }
        else if (_canAdvanceUp)
            handleUpgrade(dto);
        else if (_canLevelUp)
        {
            var exp = _materialPetSelectList.Sum(MaterialChosePanel.GetExp);
            // The cast drops the fraction: with a factor of 1.5, 301 experience would cost 451.
            _cost = (long)(GameRules.getBaseFactor(QVStaticConfigs.PET_DEVOUR_CONSUME_FACTOR, 0) * exp);
            handleExp(dto, exp);
        }
        ShowCost();
    }

    /// <summary>
    /// Open calls this as well, because the text depends on the player's silver, which can change
    /// while _cost stays the same.
    /// </summary>
    void ShowCost() => costLabel.Text = _materialPetSelectList.Count == 0
        ? ""
        : I18nMessagesManager.gettext("消耗铜贝:") + AppUtils.PriceText(_cost, PlayerModel.Instance.GetWealth().silver);

    void handleUpgrade(PetDto dto)
    {
        var (stage, colour) = (PetCageModel.Stage(dto), AppUtils.GetColorByPetQuality(dto));
        var caption = I18nMessagesManager.gettext("品阶: ");
        // At the last stage the column of the next one stays hidden, as it was switched off
        // before.
        if (!HasNextStage(dto))
        {
            CultivationLabel.Text = Texts.createColorText(caption, colour) + Texts.Number(stage) + I18nMessagesManager.gettext("(已经达到上限)");
            return;
        }
        CultivationLabel.Text = Texts.createColorText(caption, Realm) + Texts.createColorText(Texts.Number(stage), colour);
        lvupGroup.Active = true;
        CultivationLabelUp.Text = Texts.createColorText(Texts.Number(stage + 1), colour);
        ShowAttributes(AttributesUp, dto, 1, Gain);
    }

    /// <summary>
    /// Plays the levels through one by one on local copies. Say a pet of grade 10 has 50 experience
    /// and gets 300, and grades 10 and 11 need 100 and 200: 350 - 100 = 250, then 250 - 200 = 50,
    /// so it ends at grade 12 with 50 on the bar.
    /// </summary>
    void handleExp(PetDto dto, long addExp)
    {
        var (most, overPlayer) = (
            (int)GameRules.getBaseFactor(QVStaticConfigs.PET_OPEN_MAX_GRADE, 1000),
            PetExperience.Lead + PlayerModel.Instance.GetPlayerGrade());
        var (exp, grade, note) = (dto.exp + addExp, dto.grade, "");
        // A level without a row, or one that needs nothing more, is the last.
        while (NeedOf(dto, grade) is > 0 and var need && exp >= need)
        {
            // The order sets which reason is named when several limits are met: the highest level
            // of all, then the player's own level, then the stage. A limit stops the loop before
            // the need is taken off, so the bar's text can read 350/100 while its width stays at
            // the full one.
            note = grade + 1 > most ? I18nMessagesManager.gettext(" (最高等级)")
                : grade + 1 > overPlayer ? Texts.toText(I18nMessagesManager.gettext(" (不能超过人物{}级)"), Texts.Number(PetExperience.Lead))
                : grade + 1 > StageCap(dto) ? I18nMessagesManager.gettext(" (可进阶)")
                : "";
            if (note != "")
                break;
            exp -= need;
            grade++;
        }
        SetSpiritualPowerBar(exp, NeedOf(dto, grade));
        lvupSprite.Active = grade > dto.grade;
        // The reason for stopping is shown only if not even one level is gained; otherwise the new
        // level takes its place.
        tiplbl.Text = AppUtils.NameAndLevelOf(dto) + (grade > dto.grade ? Gap + LevelOf(grade) : note == "" ? "" : Texts.createColorText(note, "FF0000"));
        CultivationLabel.Text = Texts.createColorText(I18nMessagesManager.gettext("品阶: "), Realm)
            + Texts.createColorText(Texts.Number(PetCageModel.Stage(dto)), AppUtils.GetColorByPetQuality(dto));
    }

    /// <param name="stages">How many stages from now.</param>
    /// <param name="colour">Without one the values have their captions.</param>
    static void ShowAttributes(List<Label> labels, PetDto dto, int stages, string colour)
    {
        // The order must match GetPetQualify and the label lists. A list of more than five labels
        // would run past both arrays.
        string[] captions = ["力量: ", "智力: ", "敏捷: ", "耐力: ", "精神: "];
        var values = GetPetQualify(stages, dto);
        for (var i = 0; i < labels.Count; i++)
            labels[i].Text = colour != ""
                ? Texts.createColorText(Texts.Number(values[i]), colour)
                : AppUtils.Term(captions[i]) + Texts.Number(values[i]);
    }

    /// <summary>
    /// Growth is added once for each stage: 100 power with a growth of 15 gives 115 for one stage
    /// on. Without dto.pet the values stay as they are.
    /// </summary>
    static int[] GetPetQualify(int stages, PetDto dto) =>
    [
        dto.initPower + stages * (dto.pet?.evolvePowerGrowing ?? 0), dto.initIntelligence + stages * (dto.pet?.evolveIntelligenceGrowing ?? 0),
        dto.initAgility + stages * (dto.pet?.evolveAgilityGrowing ?? 0), dto.initEndurance + stages * (dto.pet?.evolveEnduranceGrowing ?? 0),
        dto.initSpirit + stages * (dto.pet?.evolveSpiritGrowing ?? 0),
    ];

    /// <summary>
    /// A missing need becomes 0, which handleExp and SetSpiritualPowerBar both take for the last
    /// level.
    /// </summary>
    static long NeedOf(PetDto dto, int grade) => PetExperience.GetPetNeedExp(dto, grade) ?? 0;

    static string LevelOf(int grade) => Texts.createColorText(AppUtils.LevelOf(grade), 0xFFFFFF);

    /// <param name="total">0 at the last level.</param>
    void SetSpiritualPowerBar(long remains, long total)
    {
        spiritualPowerLal.Text = total == 0 ? I18nMessagesManager.gettext("满级") : $"{Texts.Number(remains)}/{Texts.Number(total)}";
        var width = total == 0 ? BarWidth : MathF.Min((float)remains * BarWidth / total, BarWidth);
        spiritualPowerBarSprite.Node.Active = width > 0;
        if (width > 0)
            spiritualPowerBarSprite.Size = new Vector2(width, BarHeight);
    }
}
