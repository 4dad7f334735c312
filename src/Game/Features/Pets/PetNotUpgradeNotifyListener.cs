using Game.Battle;
using Game.Model;
using Game.Net;

namespace Game.Features.Pets;

/// <summary>Tells why a pet has enough experience and yet no new level.</summary>
sealed class PetNotUpgradeNotifyListener : PushListener<PetNotUpgradeNotify>
{
    const string NextRealm = "{}境界提升后可提高等级上限", NextTier = "{}品阶提升后可提高等级上限", TooFarAhead = "{}不能超过人物{}级";

    protected override void process(PetNotUpgradeNotify record)
    {
        if (record.playerId != PlayerModel.Instance.GetPlayerId()
            || record.petDto is not { } told
            || PetCageModel.Instance.GetPetDto(told.id) is not { } pet
            || (pet.grade, pet.exp) != (told.grade, told.exp))
            return;
        if (ReasonFor(pet) is not { } reason)
            return;
        // The server counts what a battle has taught while the player still watches it. Whoever feeds his pets has to hear it before he goes on.
        var isOfBattle = BattleManager.IsBattlePlaying() || BattleManager.Instance.tempGameVideo is not null;
        Action<string> tell = isOfBattle ? TipManager.AddNews : TipManager.AddGreenTip;
        tell(Texts.toText(
            I18nMessagesManager.gettext(reason),
            I18nMessagesManager.gettext(pet.name),
            PetExperience.Lead.ToString()));
        // A pet can be ready for the altar before the player is: then he hears when it opens.
        if (reason is NextRealm or NextTier && DataCache.getDtoByCls<FunctionOpen>(Known.FunctionOpen.GodAltar) is { } altar && altar.grade > PlayerModel.Instance.GetPlayerGrade())
            tell(Texts.toText(I18nMessagesManager.gettext("『{}』要{}级才能开启"), I18nMessagesManager.gettext(altar.name), altar.grade.ToString()));
    }

    static string? ReasonFor(PetDto pet) => pet switch
    {
        { pet: { variety: Pet.VarietyType_God } species, cultivation: { } realm } when pet.grade >= realm.maxGrade =>
            pet.cultivationId < species.maxCultivationId ? NextRealm : "{}已满级",
        { pet.variety: Pet.VarietyType_Ghost } => DataCache.getDtoByCls<PetLevel>(pet.level) switch
        {
            null => null,
            { maxGrade: var limit } when pet.grade < limit => TooFarAhead,
            _ => pet.level < DataCache.getArrayByCls<PetLevel>()?.Count ? NextTier : "{}已满级",
        },
        { pet.variety: Pet.VarietyType_God } => TooFarAhead,
        _ => null,
    };
}
