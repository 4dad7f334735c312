using Game.Features.Recharge;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>Whether the player can pay what he asks for. If not he is told so, and led to more gold where it is sold.</summary>
static class GoldCheck
{
    public static bool Covers(int price, string question, Action recharge, string title = "")
    {
        if (AppUtils.CheckGoldPass(price))
            return true;
        if (Version.IsInAppPurchase)
            WindowManager.openConfirmWindowUserDefault(title, question, I18nMessagesManager.gettext("充值"), recharge);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("元宝不足"));
        return false;
    }

    /// <summary>The window where gold is sold, which is another one before the first time.</summary>
    public static void OpenShop()
    {
        if (PlayerModel.Instance.IsFistPayActivety())
            ProxyPayModule.OpenFirstPay();
        else
            ProxyPayModule.Open(LayerManager.Layer_Module);
    }
}
