using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>Offers stamina for gold, so often a day as the player's VIP level allows.</summary>
static class StaminaForSale
{
    /// <summary>Stamina can be bought now.</summary>
    public static bool IsOnSale => TimesLeft > 0 && HasRoom;

    static Vip? Terms => PlayerModel.Instance.GetVip()?.vip;

    /// <summary>How often he can still buy some today.</summary>
    static int TimesLeft => Math.Max(0, (Terms?.buyPointTime ?? 0) - PlayerModel.Instance.GetPlayer().boughtPointTime);

    static bool HasRoom => PlayerModel.Instance.GetWealth().point + (Terms?.buyAddPoint ?? 0) <= PlayerModel.Instance.MostPoint;

    /// <summary>Stamina can be bought so many times now; a tip says why not.</summary>
    /// <param name="DoSomethingAfterOpenVipView">Runs when the player prefers to become a VIP.</param>
    public static bool CheckNeedBuyPowerPoint(int times, Action? DoSomethingAfterOpenVipView = null)
    {
        if (times < 1)
            return true;
        if (times > TimesLeft)
        {
            if (PlayerModel.Instance.isVip())
                TipManager.AddRedTip(I18nMessagesManager.gettext("VIP购买次数已满"));
            else
                CheckPlayerIsVipAndTipBuyVip(DoSomethingAfterOpenVipView);
            return false;
        }
        if (!HasRoom)
            TipManager.AddRedTip(I18nMessagesManager.gettext("体力充足，无需补充"));
        return HasRoom;
    }

    /// <summary>Offers the VIP page to a player who is none.</summary>
    public static void CheckPlayerIsVipAndTipBuyVip(Action? DoSomethingAfterOpenVipView = null)
    {
        if (!PlayerModel.Instance.isVip())
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("需要成为VIP才可以继续购买，是否现在[6bff5c]购买VIP[-]"),
                callBack: () =>
                {
                    ProxyVipModule.Open(LayerManager.Layer_Module);
                    DoSomethingAfterOpenVipView?.Invoke();
                });
    }

    /// <summary>What stamina costs in gold next time.</summary>
    public static int PowerPointPrice => GameRules.GetStaticConfigValue(QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_A, 0)
        + GameRules.GetStaticConfigValue(QVStaticConfigs.VIP_SPECIAL_BUY_PLAYER_POINT_FACTOR_B, 0) * (PlayerModel.Instance.GetPlayer().boughtPointTime + 1);

    /// <summary>Offers stamina for gold, if the player can have more of it now.</summary>
    public static void OfferPowerPoint()
    {
        if (CheckNeedBuyPowerPoint(1))
            WindowManager.CloseWithDay(WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("购买体力"),
                Texts.toText(I18nMessagesManager.gettext("需要花费{}元宝恢复{}点体力"), $"{PowerPointPrice}", $"{Terms?.buyAddPoint ?? 0}"),
                I18nMessagesManager.gettext("购买"), BuyPowerPoint));
    }

    /// <summary>Buys stamina, which gets dearer each time.</summary>
    public static void BuyPowerPoint()
    {
        var player = PlayerModel.Instance.GetPlayer();
        if (GoldCheck.Covers(PowerPointPrice, I18nMessagesManager.gettext("元宝不足，请先充值")))
            ServiceRequestAction.requestServer(PlayerService.buyPoint(), I18nMessagesManager.gettext("购买体力"), _ =>
            {
                player.boughtPointTime++;
                // Who may buy no more is offered none: screens look at it when they hear of money.
                PlayerModel.Instance.TellWealth();
            });
    }
}
