using Game.Model;

namespace Game.UI;

/// <summary>Whether the player can pay what he asks for. If not he is told so, and led to more gold where it is sold.</summary>
public static class GoldCheck
{
    /// <summary>Asks before gold is spent, unless the player wants no more questions and has agreed to as much.</summary>
    /// <param name="purpose">What his answer holds for.</param>
    /// <returns>The question's handle, or 0.</returns>
    public static int Ask(string purpose, int price, string question, Action pay, string? yes = null)
    {
        if (!GameTempDateManager.Instance.HasAgreed(purpose, price))
            return WindowManager.openConfirmCheckBoxWindowUserDefault(question, yes, pay, null, default, I18nMessagesManager.gettext("不再提示"), isTicked =>
            {
                if (isTicked)
                    GameTempDateManager.Instance.Agree(purpose, price);
            });
        pay();
        return 0;
    }

    /// <param name="question">Offers him more gold, where it is sold.</param>
    /// <param name="recharge">Takes him there.</param>
    public static bool Covers(int price, string question, Action recharge, string title = "", string? yes = null, string? no = null)
    {
        if (!Version.IsInAppPurchase)
            return Covers(price);
        if (AppUtils.HasGold(price))
            return true;
        WindowManager.openConfirmWindowUserDefault(title, question, yes ?? I18nMessagesManager.gettext("充值"), recharge, no);
        return false;
    }

    /// <summary>The same without an offer.</summary>
    /// <param name="lack">Says that there is too little, in place of the usual words.</param>
    public static bool Covers(int price, string? lack = null)
    {
        var isCovered = AppUtils.HasGold(price);
        if (!isCovered)
            TipManager.AddRedTip(lack ?? I18nMessagesManager.gettext("元宝不足"));
        return isCovered;
    }
}
