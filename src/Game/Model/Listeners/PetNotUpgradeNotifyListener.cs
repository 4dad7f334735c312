/*
 * Shows the player a message when the server reports that a pet can't rise. The notice is first
 * matched with the cage's own record; ReasonFor then picks a template by the pet's variety, and
 * null from it means that nothing is shown.
 */
using Game.Net;

namespace Game.Model;

/// <summary>Tells why a pet has enough experience and yet no new level.</summary>
sealed class PetNotUpgradeNotifyListener : PushListener<PetNotUpgradeNotify>
{
    const int DefaultLead = 5;

    protected override void process(PetNotUpgradeNotify record)
    {
        // Grade and experience must both equal the cage's: a notice for grade 31 is dropped while
        // the cage still has 30.
        if (record.playerId != PlayerModel.Instance.GetPlayerId()
            || record.petDto is not { } told
            || PetCageModel.Instance.GetPetDto(told.id) is not { } pet
            || (pet.grade, pet.exp) != (told.grade, told.exp))
            return;
        if (ReasonFor(pet) is { } reason)
            // The server counts what a battle has taught while the player still watches it.
            TipManager.AddNews(Texts.toText(
                I18nMessagesManager.gettext(reason),
                I18nMessagesManager.gettext(pet.name),
                GameRules.GetStaticConfigValue(QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE, DefaultLead).ToString()));
    }

    /// <summary>
    /// The order of the arms matters: a god below its realm's maxGrade, or without a realm, falls
    /// through to the later god arm. A ghost of grade 40 with limit 40 is told to raise its level
    /// if that is 3 of 5 rows, and that it is full at 5.
    /// </summary>
    static string? ReasonFor(PetDto pet) => pet switch
    {
        { pet: { variety: Pet.VarietyType_God } species, cultivation: { } realm } when pet.grade >= realm.maxGrade =>
            pet.cultivationId < species.maxCultivationId ? "{}境界提升后可提高等级上限" : "{}已满级",
        { pet.variety: Pet.VarietyType_Ghost } => DataCache.getDtoByCls<PetLevel>(pet.level) switch
        {
            null => null,
            { maxGrade: var limit } when pet.grade < limit => TooFarAhead,
            _ => pet.level < DataCache.getArrayByCls<PetLevel>()?.Count ? "{}品阶提升后可提高等级上限" : "{}已满级",
        },
        { pet.variety: Pet.VarietyType_God } => TooFarAhead,
        _ => null,
    };

    const string TooFarAhead = "{}不能超过人物{}级";
}
