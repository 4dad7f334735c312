/*
 * Compares two states of a pet value by value and shows a coloured tip for each value that moved.
 * ValuesOf turns a record into a list in fixed order, ShowPetUpgradeInfo pairs two such lists by
 * position, and ShowPetChangePropertie words one pair. A caller whose old record gets changed in
 * place has to take ValuesOf beforehand and hand that list over.
 */
using System.Globalization;

namespace Game.UI;

public static partial class AppUtils
{
    static readonly Colour Rise = Colour.Parse("ffeb04");
    static readonly Colour Fall = new(1, 0, 0);

    /// <summary>Shows a tip for each value in which a pet's new record differs from the old one.</summary>
    /// <param name="before">The <see cref="ValuesOf"/> the pet when the player did something for it, if the old record has changed since.</param>
    public static void ShowPetUpgradeInfo(PetDto oldPet, PetDto newPet, IReadOnlyList<(string Name, int Value, bool IsPercent)>? before = null)
    {
        // Pairs go by position and the name comes from the first list alone, so a given list must
        // keep the order of ValuesOf; oldPet isn't read then.
        foreach (var ((name, old, percent), (_, now, _)) in (before ?? ValuesOf(oldPet)).Zip(ValuesOf(newPet)))
            ShowPetChangePropertie(I18nMessagesManager.gettext(name), old, now, percent);
    }

    /// <param name="percent">The values are hundredths of a per cent.</param>
    public static void ShowPetChangePropertie(string name, int oldValue, int newValue, bool percent)
    {
        if (oldValue == newValue)
            return;
        var change = newValue - oldValue;
        // A change of 150 reads "1.5%" as a percentage, but "150" as a plain value.
        var text = percent ? (change / 100f).ToString("0.0", CultureInfo.InvariantCulture) + "%" : change.ToString();
        // A fall brings its own minus sign, so only a rise needs a plus; zero has returned above.
        if (change > 0)
            TipManager.AddColorTip($"{name} +{text}", Rise);
        else
            TipManager.AddColorTip($"{name} {text}", Fall);
    }

    /// <summary>What a pet is worth at this moment.</summary>
    public static IReadOnlyList<(string Name, int Value, bool IsPercent)> ValuesOf(PetDto pet)
    {
        var power = PetPropertyUtils.basalProperty(pet.initPower, pet.grade);
        var agility = PetPropertyUtils.basalProperty(pet.initAgility, pet.grade);
        var intelligence = PetPropertyUtils.basalProperty(pet.initIntelligence, pet.grade);
        var endurance = PetPropertyUtils.basalProperty(pet.initEndurance, pet.grade);
        var spirit = PetPropertyUtils.basalProperty(pet.initSpirit, pet.grade);
        // Without battle values a fresh record stands in, so the list keeps its length and order.
        var battle = pet.bpDto ?? new();
        // Names stay untranslated here, since ShowPetUpgradeInfo looks them up when it shows them.
        return
        [
            ("气血上限", PetPropertyUtils.maxHP(pet, endurance), false),
            ("法力上限", battle.maxMp, false),
            ("力量", power, false),
            ("敏捷", agility, false),
            ("智力", intelligence, false),
            ("耐力", endurance, false),
            ("精神", spirit, false),
            ("物攻", PetPropertyUtils.phyAttack(pet, power), false),
            ("法攻", PetPropertyUtils.magicAttack(pet, intelligence), false),
            ("物防", PetPropertyUtils.phyDefense(pet, endurance, power, agility), false),
            ("法防", PetPropertyUtils.magicDefense(pet, spirit), false),
            ("速度", PetPropertyUtils.speed(pet, agility), false),
            ("治疗能力", PetPropertyUtils.treatment(pet, spirit), false),
            ("物理命中", battle.phyHitRate, true),
            ("法术命中", battle.magicHitRate, true),
            ("物理暴击", battle.phyCritRate, true),
            ("法术暴击", battle.magicCritRate, true),
            ("物理闪避", battle.phyDodgeRate, true),
            ("法术闪避", battle.magicDodgeRate, true),
            ("抗毒", battle.toxin, false),
            ("冰抗", battle.ice, true),
            ("火抗", battle.fire, true),
            ("雷抗", battle.thunder, true),
        ];
    }
}
