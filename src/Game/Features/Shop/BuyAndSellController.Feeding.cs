namespace Game.Features.Shop;

/// <content>Items that give a pet experience.</content>
public sealed partial class BuyAndSellController
{
    /// <param name="before">The pet as it is now; the reply brings it anew.</param>
    static void Feed(PackItemDto stack, int count, PetDto before)
    {
        var (grade, exp) = (before.grade, before.exp);
        ServiceRequestAction.requestServer(BackpackService.applyToPet(stack.index, count, before.id), "", reply =>
        {
            if (reply is not PetDto pet)
            {
                TipManager.AddGreenTip(Translate("成功增加妖灵经验"));
                return;
            }
            TipManager.AddGreenTip(AppUtils.toText(Translate("{}获得经验{}"), pet.name, GainedExp(pet, grade, exp).ToString()));
            PetCageModel.Instance.UpDatePet(pet);
            ProxyMainModule.OpenPetProperty();
        });
        ProxyPetAddExpModule.Close();
    }

    /// <summary>From a level and its experience to where the pet is now.</summary>
    static long GainedExp(PetDto pet, int oldGrade, long oldExp)
    {
        if (pet.grade < oldGrade)
            return 0;
        var gained = pet.exp - oldExp;
        for (var grade = oldGrade; grade < pet.grade; grade++)
            gained += Needed(pet, grade) ?? (grade == oldGrade ? oldExp : 0);
        return gained;
    }

    static long? Needed(PetDto pet, int grade) =>
        pet.pet is { } species && DataCache.getDtoByCls<PetGrade>(grade)?.needExp is { } needs && species.population > 0 && species.population <= needs.Count
            ? needs[species.population - 1]
            : null;
}
