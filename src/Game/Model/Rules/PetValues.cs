using System.Globalization;

namespace Game.Model;

/// <summary>What a pet is worth in its values, and which of them have changed.</summary>
public static class PetValues
{
    const string Rise = "ffeb04", Fall = "ff4b4b";
    const int ChangesInLine = 5;

    /// <summary>Tells in which values a pet's new record differs from the old one, several in a line.</summary>
    /// <param name="before">The <see cref="ValuesOf"/> the pet when the player did something for it, if the old record has changed since.</param>
    public static void ShowPetUpgradeInfo(PetDto oldPet, PetDto newPet, IReadOnlyList<(string Name, int Value, bool IsPercent)>? before = null)
    {
        var changes = (before ?? ValuesOf(oldPet)).Zip(ValuesOf(newPet)).Where(static pair => pair.First.Value != pair.Second.Value)
            .Select(static pair => Describe(I18nMessagesManager.gettext(pair.First.Name), pair.Second.Value - pair.First.Value, pair.First.IsPercent));
        // Pieces have values of the same names.
        var name = string.IsNullOrEmpty(newPet.name) ? "" : I18nMessagesManager.gettext(newPet.name) + "   ";
        foreach (var line in changes.Chunk(ChangesInLine))
            TipManager.AddWhiteTip(name + string.Join("   ", line));
    }

    /// <param name="isPercent">The change is in hundredths of a per cent.</param>
    static string Describe(string name, int change, bool isPercent)
    {
        var text = isPercent ? (change / 100f).ToString("0.0", CultureInfo.InvariantCulture) + "%" : $"{change}";
        return Texts.createColorText(change > 0 ? $"{name} +{text}" : $"{name} {text}", change > 0 ? Rise : Fall);
    }

    /// <summary>What a pet is worth at this moment.</summary>
    public static IReadOnlyList<(string Name, int Value, bool IsPercent)> ValuesOf(PetDto pet)
    {
        var power = PetPropertyUtils.basalProperty(pet.initPower, pet.grade);
        var agility = PetPropertyUtils.basalProperty(pet.initAgility, pet.grade);
        var intelligence = PetPropertyUtils.basalProperty(pet.initIntelligence, pet.grade);
        var endurance = PetPropertyUtils.basalProperty(pet.initEndurance, pet.grade);
        var spirit = PetPropertyUtils.basalProperty(pet.initSpirit, pet.grade);
        var battle = pet.bpDto ?? new();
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
