using System.Globalization;
using Game.Net;

namespace Game.Platform;

/// <content>Buying gold, one package at a time.</content>
public sealed partial class ServiceProviderManager
{
    bool _isPaying;

    /// <param name="amount">In yuan.</param>
    public static void Charge(float amount, string commodityId, bool isAlipay)
    {
        if (Current._isPaying)
            return;
        Current._isPaying = true;
        GameDebuger.Log("Charge " + commodityId);
        if (HasSP())
            Order(amount);
        else
            Deposit(amount, isAlipay);
    }

    /// <summary>Without a channel the practice servers of developers may credit it.</summary>
    static void Deposit(float amount, bool isAlipay)
    {
        var self = Current;
        var gold = (amount * 10).ToString("0.#######", CultureInfo.InvariantCulture);
        ServiceRequestAction.requestServer(GmService.execute($"#deposit {SystemTimeManager.GetDateTime().Ticks} {gold} {isAlipay}"), "Charge",
            _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("充值成功")), ended: () => self._isPaying = false);
    }

    /// <summary>
    /// Gets as far as the web does: to the order's number, and to the text with which the payment kit of a phone would pay
    /// for it. There is no such kit here, so the payment always fails.
    /// </summary>
    static void Order(float amount)
    {
        var self = Current;
        var wait = RequestLoadingTokenManager.Show(I18nMessagesManager.gettext("请求充值，请稍候"));
        ServerManager.Instance.RequestOrderId((orderId, fault) =>
        {
            if (orderId is null)
                OnPayError(I18nMessagesManager.gettext("充值失败:") + fault);
            else if (GameInfo.PAY_ROOT == "")
                OnPayError(I18nMessagesManager.gettext("此版本暂不支持充值"));
            else
                AliAppPayHttpPost.SendTest(amount, order => OnPayError(order is null
                    ? I18nMessagesManager.gettext("充值失败:") + I18nMessagesManager.gettext("网络请求失败")
                    : I18nMessagesManager.gettext("此版本暂不支持充值")));
        });

        void OnPayError(string reason)
        {
            RequestLoadingTokenManager.Stop(wait);
            self._isPaying = false;
            TipManager.AddRedTip(reason);
        }
    }
}
