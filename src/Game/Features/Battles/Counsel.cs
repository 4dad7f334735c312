using Game.Features.MainWindow;
using Game.Features.Pets;
using Game.Features.Players;
using Game.Model;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>Something that the player has left undone, and that would have helped him in a battle.</summary>
/// <param name="Place">Where he can do it.</param>
sealed record Counsel(string Words, string Place, Action Open)
{
    /// <summary>What helps most of all that he can do right now; null when nothing is left.</summary>
    public static Counsel? Best()
    {
        var lineup = PlayerModel.Instance.getLineupDto();
        List<PetDto> team = [.. (lineup?.first ?? []).Concat(lineup?.bench ?? []).Select(static place => place.Pet).OfType<PetDto>()];
        if (FunctionPermissionConst.petEquipment() && PacketModel.Instance.getData() is { } goods && team.Find(pet => PetOutfit.Choose(pet, goods).Count > 0) is { } bare)
            return About(bare, "背包里有更好的装备，{}穿得上。", "装备", ProxyMainModule.OpenPetEquipment);
        if (FunctionPermissionConst.petSkill() && team.Find(PetSkillPoints.CanGainStrength) is { } pupil)
            return About(pupil, "{}还有技能点，能学新本事。", "技能", ProxyMainModule.OpenPetSkill);
        if (UITalentManger.CanShowTalentTab() && UITalentManger.Instance is { HasData: true, FreePoints: > 0 and var points })
            return new(Texts.toText(I18nMessagesManager.gettext("天赋点还没用：{}"), $"{points}"), "天赋", ProxyMainModule.OpenTalent);
        if (FunctionPermissionConst.godAltar(false) && team.Find(GodAltarController.HasHelpToAdvance) is { } grown)
            return About(grown, "{}长到头了，灵神枢能让它进阶。", "灵神枢", ProxyGodAltarModule.Open);
        return null;
    }

    static Counsel About(PetDto pet, string words, string place, Action open) => new(
        Texts.toText(I18nMessagesManager.gettext(words), I18nMessagesManager.gettext(pet.name)), place, () =>
        {
            PetCageModel.Instance.CurrPet = pet;
            open();
        });
}
