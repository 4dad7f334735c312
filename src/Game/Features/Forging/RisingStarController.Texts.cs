/*
 * Fills the texts of the star pane: the odds of the next star, the smeltings done and the price.
 * What is shown follows from Next, which is worked out anew at each read from currentStar and
 * Extra, so both must be up to date before these methods run. SetEquipmentInfo sees to that and
 * then calls ShowChances and ShowCosts. ShowCosts also runs alone when the way of paying changes.
 */
using Game.Model;

namespace Game.Features.Forging;

/// <content>How likely the next star is, and what it costs.</content>
public sealed partial class RisingStarController
{
    /// <summary>
    /// Success rates are counted in ten-thousandths, so this is certainty, and dividing a rate by
    /// 100 gives percent: 3500 is shown as 35%.
    /// </summary>
    const int Whole = 10000;

    [FromFile] public SceneObject _risingStarGroup;
    [FromFile] public SceneObject _vipRisingStarGroup;

    /// <summary>One for each smelting done.</summary>
    [FromFile] public List<SceneObject> _equipmentRefineList;

    /// <summary>What only a piece that can rise has: its chances, and what a failure does.</summary>
    [FromFile] public SceneObject Chances;

    /// <summary>All in all, with what earlier failures add.</summary>
    [FromFile] public Label Chance;

    [FromFile] public Label _highAdditionSuccessLabel;
    [FromFile] public Label _lowAdditionSuccessLabel;
    [FromFile] public Label _curStarStaticAdditionLabel;
    [FromFile] public Label _failedDescLabel;
    [FromFile] public Label _fullLevelNoteLabel;
    [FromFile] public Label _tipsLabel;
    [FromFile] public Label _vipRisingStarCountLabel;
    [FromFile] public Label _vipRisingStarLabel;
    [FromFile] public Label _vipRisingStarSuccessTipsLabel;

    /// <summary>The first VIP level that may smelt.</summary>
    static int? FirstSmelter => DataCache.getArrayByCls<Vip>()?.Where(static row => row.maxRefineCount > 0).Min(static row => (int?)row.id);

    void ShowChances()
    {
        // Change comes up both when all smeltings are used and when the player's VIP level allows
        // none. Only the first belongs to the smelting group; with a maximum of 0 the rising group
        // stays and shows the full-level note instead.
        var smelts = Next is Work.Smelt or Work.Change && MostSmeltings > 0;
        _risingStarGroup.Active = Next != Work.Choose && !smelts;
        _vipRisingStarGroup.Active = smelts;
        if (smelts)
            ShowSmeltings(Extra!);
        else if (currentStar is { } star)
            ShowChances(star, Extra!);
    }

    /// <summary>
    /// Runs for a star that can be bought and for one that is full without smelting; the second
    /// hides the chances and shows the note.
    /// </summary>
    void ShowChances(EquipmentStar star, EquipmentExtraDto extra)
    {
        Chances.Active = Next == Work.Rise;
        _fullLevelNoteLabel.Node.Active = Next != Work.Rise;
        _fullLevelNoteLabel.Text = I18nMessagesManager.gettext("该装备已经升星达上限");
        _tipsLabel.Text = Next == Work.Rise
            ? I18nMessagesManager.gettext("装备升星到[00FF00]+9[-],[00FF00]+15[-]可增加宝石孔")
            : FirstSmelter is { } level ? ForgeText.Fill("[00FF00]VIP{0}[-]可进行熔炼,提升装备星数,且100%成功", level) : "";
        // Scales the additions below. A setting equal to Whole, which is also the fallback, gives
        // 1 and leaves them as they are.
        var factor = GameRules.GetStaticConfigValue(QVStaticConfigs.EQUIPMENT_STAR_ADDITION_SUCCESS_FACTOR, Whole) / Whole;
        _lowAdditionSuccessLabel.Text = ForgeText.Fill("低级附加成功率    [00FF00]+{0}%[-]", extra.lowStar * factor / 100);
        _highAdditionSuccessLabel.Text = ForgeText.Fill("高级附加成功率    [00FF00]+{0}%[-]", extra.highStar * factor / 100);
        // From this star id on, the high additions count instead of the low ones; the two are
        // never summed.
        var isHigh = star.id >= GameRules.GetStaticConfigValue(QVStaticConfigs.EQUIPMENT_STAR_HIGH, 0);
        // Capped at Whole, so the label can't exceed 100%. With a rate of 3000, a factor of 1 and
        // a stored addition of 500 it reads 35%.
        Chance.Text = ForgeText.Fill("升星成功率    [00FF00]{0}%[-]", Math.Min(Whole, star.successRate + factor * (isHigh ? extra.highStar : extra.lowStar)) / 100);
        // A star that names itself as the one to fall to loses nothing on failure.
        _failedDescLabel.Text = star.failToId == star.id ? I18nMessagesManager.gettext("失败不降级") : ForgeText.Fill("失败降到+{0}", star.failToId);
        // Taken from the row of the star itself, unlike the two labels above, which show what the
        // piece has stored.
        _curStarStaticAdditionLabel.Text = isHigh
            ? ForgeText.Fill("高级附加成功率 +{0}%", factor * star.high / 100)
            : ForgeText.Fill("低级附加成功率 +{0}%", factor * star.low / 100);
    }

    void ShowSmeltings(EquipmentExtraDto extra)
    {
        // With a refineCount of 2 the first two marks are lit and the rest go dark.
        foreach (var (i, mark) in _equipmentRefineList.Index())
            mark.Active = i < extra.refineCount;
        _vipRisingStarCountLabel.Text = Texts.toText(
            I18nMessagesManager.gettext("熔炼次数 ({}/{})"), Texts.Number(extra.refineCount), Texts.Number(MostSmeltings));
        _vipRisingStarLabel.Text = I18nMessagesManager.gettext("15星装备可以进行熔炼\n熔炼[00FF00]100%[-]成功\n且有几率大幅度提升星级");
        // Each refresh blanks this, so a success message has to be written after SetEquipmentInfo.
        _vipRisingStarSuccessTipsLabel.Text = "";
    }

    protected override void ShowCosts()
    {
        // The caption is also used as the verb in the message about missing means when the button
        // is clicked.
        _shengXingBtnLabel.Text = Next switch
        {
            Work.Choose => ChooseCaption,
            Work.Change => ChangeCaption,
            Work.Smelt => I18nMessagesManager.gettext("熔炼"),
            _ => I18nMessagesManager.gettext("升星"),
        };
        Forge.Means(Next);
        Costs.Node.Active = Anvil.Glow.Active = Next is Work.Rise or Work.Smelt;
        // The price of a smelting is in the row after the number done: a piece smelted twice reads
        // row 3. For Choose and Change the last need remains, but its node is hidden.
        if (Next == Work.Rise)
            Costs.Need = new(currentStar!.propsId, currentStar.propsAmount, currentStar.silver);
        else if (Next == Work.Smelt && DataCache.getDtoByCls<EquipmentRefine>(Extra!.refineCount + 1) is { } smelting)
            Costs.Need = new(smelting.propsId, smelting.propsAmount, smelting.silver);
        var need = Costs.Need;
        Costs.Show(
            ItemText(need), ForgeText.Fill("[549686]需要铜贝:[-]  [FFFFFF]{0}[-]", Costs.Silver),
            Costs.isUseCrash ? ForgeText.Fill("[549686]需要元宝:[-]  [FFFFFF]{0}[-]", Costs.Gold) : "");
    }

    string ItemText(in ForgeNeed need)
    {
        // Grey while paying with gold, dark when nothing is needed, otherwise the colour of the
        // item's quality, with 0 for an unknown item.
        var colour = Costs.isUseCrash ? "636363" : need.Count == 0 ? "4b4748" : PackItemUtils.GetColorByItemQualityToString(need.Item?.quality ?? 0);
        return ForgeText.Fill("[549686]需要:[-]  [{0}]{1}个{2}[-]", colour, Costs.Stock, need.Name);
    }
}
