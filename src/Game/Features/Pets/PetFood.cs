using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Feeds a pet from the backpack and tells what it has gained.</summary>
public static class PetFood
{
    /// <param name="onFed">Gets the pet as it has become, if the server tells.</param>
    /// <param name="onFinish">Runs however the request ends.</param>
    public static void Give(PackItemDto stack, int count, PetDto pet, Action<PetDto>? onFed = null, Action? onFinish = null)
    {
        if (!PacketModel.Instance.IsStillThere(stack))
        {
            onFinish?.Invoke();
            return;
        }
        var (grade, exp, before) = (pet.grade, pet.exp, PetValues.ValuesOf(pet));
        ServiceRequestAction.requestServer(BackpackService.applyToPet(stack.index, count, pet.id), "", reply =>
        {
            if (reply is not PetDto fed)
            {
                TipManager.AddGreenTip(I18nMessagesManager.gettext("成功增加妖灵经验"));
                return;
            }
            if (GainedExp(fed, grade, exp) is > 0 and var gained)
                TipManager.AddGreenTip(Texts.toText(I18nMessagesManager.gettext("{}获得经验{}"), I18nMessagesManager.gettext(fed.name), gained.ToString(CultureInfo.InvariantCulture)));
            PetCageModel.Instance.UpDatePet(fed, before);
            onFed?.Invoke(fed);
        }, ended: onFinish, refused: TipManager.ShowError);
    }

    /// <summary>Asks the player who is about to give a pet more experience than it can use.</summary>
    public static void AskAboutLoss(PetDto pet, long lost, Action goOn) => WindowManager.openConfirmWindowUserDefault(
        TextOfLoss(pet, lost) + I18nMessagesManager.WordGap + I18nMessagesManager.gettext("仍要升级吗？"), callBack: goOn);

    public static string TextOfLoss(PetDto pet, long lost) =>
        Texts.toText(I18nMessagesManager.gettext("{}用不上全部经验，其中{}点会散去。"), I18nMessagesManager.gettext(pet.name), Texts.Number(lost));

    /// <summary>How many of a stack fill the pet's bar at the highest level that it can reach now.</summary>
    public static int PortionsFor(PackItemDto stack, PetDto pet) => stack.item is Props { propsParam: PropsParam_42 { exp: > 0 } food }
        ? (int)Math.Min((PetExperience.GetPetRoom(pet) + food.exp - 1) / food.exp, stack.count)
        : stack.count;

    /// <summary>From a level and its experience to where the pet is now.</summary>
    static long GainedExp(PetDto pet, int oldGrade, long oldExp)
    {
        if (pet.grade < oldGrade)
            return 0;
        var gained = pet.exp - oldExp;
        for (var grade = oldGrade; grade < pet.grade && PetExperience.GetPetNeedExp(pet, grade) is { } need; grade++)
            gained += need;
        return gained;
    }
}
