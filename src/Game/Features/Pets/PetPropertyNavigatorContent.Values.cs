/*
 * Turns a pet's record into the battle lines of the pane and the texts of two boxes.
 * upDateProperty runs at each refresh of the pane, while OnShowInfo and OnShowMoreProperty look
 * the pet up again through Shown when they are called. IsMagic splits the work: the pane shows
 * attack, defence, critical, drain and hit values of the pet's own kind, and the info box begins
 * with those of the other. Values come from PetStrength, from the rates in bpDto and from
 * PetPropertyUtils.cal by property number. Rates and percentage properties are held in hundredths
 * of a per cent, so they are divided by 100 before they are shown.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <content>What the pet is worth in a battle, on the pane and in its two boxes.</content>
public sealed partial class PetPropertyNavigatorContent
{
    /// <summary>The values of one half of the info box, which both halves go on with.</summary>
    static readonly (string Caption, int Property, bool IsPercent)[] FurtherValues =
    [
        ("招架", 39, true), ("格挡", 40, true), ("忽视抗冰", 86, true), ("冰抗", 21, true), ("强冰法术", 19, false), ("附冰伤害", 83, false),
        ("忽视抗火", 87, true), ("火抗", 24, true), ("强火法术", 22, false), ("附火伤害", 84, false), ("忽视抗雷", 88, true), ("雷抗", 27, true),
        ("强雷法术", 25, false), ("附雷伤害", 85, false), ("忽视减伤", 50, true), ("忽视抗毒", 75, true), ("毒抗", 29, true), ("治疗增加", 76, true),
        ("治疗削弱", 77, true), ("异常加深", 73, true), ("异常抗性", 72, true), ("混乱加深", 68, true), ("混乱抗性", 46, true), ("魅惑加深", 81, true),
        ("魅惑抗性", 80, true), ("昏睡加深", 69, true), ("昏睡抗性", 47, true), ("石化加深", 70, true), ("石化抗性", 51, true), ("封印加深", 71, true),
        ("封印抗性", 52, true), ("禁武加深", 79, true), ("禁武抗性", 78, true), ("削弱加深", 91, true), ("削弱抗性", 74, true),
    ];

    [FromFile] public Label petCombatEffectivenessLal;
    [FromFile] public Label petPowerLal;
    [FromFile] public Label petAgilityLal;
    [FromFile] public Label petIntelligenceLal;
    [FromFile] public Label petEnduranceLal;
    [FromFile] public Label petSpiritLal;
    [FromFile] public Label petHpLal;
    [FromFile] public Label petActionSpeedLal;
    [FromFile] public Label petPhyAttackLal;
    [FromFile] public Label petMagicAttackLal;
    [FromFile] public Label petPhyDefenseLal;
    [FromFile] public Label petMagicDefenseLal;
    [FromFile] public Label treatmentLal;

    /// <summary>The labels are named after what they showed once.</summary>
    void upDateProperty(PetDto dto)
    {
        // A record without bpDto gets the rates of a new, empty one, so the lines below need no
        // null checks.
        var (strength, chances) = (new PetStrength(dto), dto.bpDto ?? new());
        var isMagic = IsMagic(dto);
        petHpLal.Text = Line("生命：", Texts.Number(strength.Hp));
        petPowerLal.Text = Line("速度：", Texts.Number(strength.Speed));
        petEnduranceLal.Text = Line("念力：", Texts.Number(strength.Healing));
        // The 150 is added after the division, so it counts in whole per cent: a property value of
        // 2000 gives 20 + 150 and shows as 170%.
        petAgilityLal.Text = Line("暴伤：", Share(dto, 90, 150));
        petSpiritLal.Text = Line("反击：", Share(dto, 41));
        treatmentLal.Text = Line("反震：", Share(dto, 43));
        petActionSpeedLal.Text = isMagic ? MagicLine("法攻：", Texts.Number(strength.MagicAttack)) : Line("物攻：", Texts.Number(strength.Attack));
        petIntelligenceLal.Text = isMagic ? MagicLine("法防：", Texts.Number(strength.MagicDefence)) : Line("物防：", Texts.Number(strength.Defence));
        petPhyAttackLal.Text = isMagic ? MagicLine("法暴：", Chance(chances.magicCritRate)) : Line("物暴：", Chance(chances.phyCritRate));
        // Property 42 is the drain of a magic pet and 44 that of a physical one. OnShowInfo has
        // them the other way round, so change both places together.
        petMagicAttackLal.Text = isMagic ? MagicLine("法吸：", Share(dto, 42)) : Line("物吸：", Share(dto, 44));
        petPhyDefenseLal.Text = isMagic ? MagicLine("命中：", Chance(chances.magicHitRate)) : Line("命中：", Chance(chances.phyHitRate));
        // Both dodge rates share one per cent sign: the first loses its last character, so 500 and
        // 700 read "5/7%". The cut comes before any colour is put on, or it would hit the
        // colouring and not the sign.
        petMagicDefenseLal.Text = Line("闪避：", Chance(chances.phyDodgeRate)[..^1] + "/") + Texts.createColorText(Chance(chances.magicDodgeRate), MagicValue);
        petCombatEffectivenessLal.Text = Line("战斗力：", Texts.Number(strength.Total));
    }

    /// <summary>The values of the other kind than the pane shows, and all further ones that are not 0.</summary>
    void OnShowInfo()
    {
        // Without a pet no box opens.
        if (Shown is not { } dto)
            return;
        var (strength, chances) = (new PetStrength(dto), dto.bpDto ?? new());
        (string Caption, float Value, bool IsPercent)[] own = IsMagic(dto)
            ?
            [
                ("物攻", strength.Attack, false), ("物防", strength.Defence, false), ("物理暴击", chances.phyCritRate / 100f, true),
                ("物理吸血", Percent(dto, 44), true), ("物理闪避", chances.phyDodgeRate / 100f, true), ("物理命中", chances.phyHitRate / 100f, true),
            ]
            :
            [
                ("法攻", strength.MagicAttack, false), ("法防", strength.MagicDefence, false), ("法术暴击", chances.magicCritRate / 100f, true),
                ("法术吸血", Percent(dto, 42), true), ("法术闪避", chances.magicDodgeRate / 100f, true), ("法术命中", chances.magicHitRate / 100f, true),
            ];
        // Nothing is worked out here yet; the query runs when the text is joined below. A
        // percentage row of 1250 becomes 12.5, a plain row stays as cal gives it.
        var further = FurtherValues.Select(value =>
            (value.Caption, Value: value.IsPercent ? Percent(dto, value.Property) : PetPropertyUtils.cal(dto, value.Property), value.IsPercent));
        // The filter covers the other kind's values too, and drops negative ones along with zeros.
        // If nothing is left, the box still opens, with an empty text under its title.
        WindowManager.showHelpBox(string.Concat(own.Concat(further)
            .Where(static value => value.Value > 0)
            .Select(static value => $"{I18nMessagesManager.gettext(value.Caption)}：{Texts.Number(value.Value)}{(value.IsPercent ? "%" : "")}\n")), title: I18nMessagesManager.gettext("其他属性"));
    }

    void OnShowMoreProperty()
    {
        // Needs the server's battle values as well as the pet; without bpDto the press does
        // nothing.
        if (Shown is { bpDto: { } battle } dto)
            BattlePropertiesView.Open(dto, battle);
    }

    /// <summary>A value that counts in hundredths of a per cent.</summary>
    static float Percent(PetDto dto, int property) => PetPropertyUtils.cal(dto, property) / 100f;

    /// <summary>
    /// The extra share is in whole per cent, unlike the property itself.
    /// </summary>
    static string Share(PetDto dto, int property, float more = 0) => Texts.Number(Percent(dto, property) + more) + "%";

    /// <summary>What it fights with: what all are born with, and what it has gained.</summary>
    static string Chance(int rate) => Texts.Number(rate / 100f) + "%";

    /// <summary>
    /// Only the value takes the magic colour; the caption keeps the usual one.
    /// </summary>
    static string MagicLine(string caption, string value) => Line(caption, value, colour: MagicValue);
}
