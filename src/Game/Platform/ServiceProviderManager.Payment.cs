using System.Globalization;
using Game.Net;

namespace Game.Platform;

/// <content>Buying gold, one package at a time. The gold comes from the game server, once it is paid for.</content>
public sealed partial class ServiceProviderManager
{
    /// <summary>Whose players only try payments out.</summary>
    const string TestOrigin = "1000000";

    long _payLock;

    /// <param name="amount">In yuan.</param>
    public static void Charge(float amount, string commodityId, bool isAlipay)
    {
        var payment = Lifetime.Get<Payment>();
        if (payment.IsBegun)
            return;
        GameDebuger.Log("Charge");
        if (!HasSP())
            Deposit(payment, amount, isAlipay);
        else if (GetSP() is { } kit)
            Order(payment, kit, new("", commodityId, GetOrigin() == TestOrigin ? 1 : amount, isAlipay));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本暂不支持充值"));
    }

    public static void OnPaySuccess() => EndPayment(TipManager.AddGreenTip, "充值成功");

    public static void OnPayError() => EndPayment(TipManager.AddRedTip, "充值失败");

    public static void OnPayCancle() => EndPayment(TipManager.AddWhiteTip, "充值已取消");

    static void EndPayment(Action<string> tell, string outcome) => Take(self =>
    {
        RequestLoadingTokenManager.Stop(self._payLock);
        tell(I18nMessagesManager.gettext(outcome));
    });

    /// <summary>Without a channel the practice servers of developers may credit it.</summary>
    static void Deposit(Payment payment, float amount, bool isAlipay)
    {
        payment.IsBegun = true;
        var gold = (amount * 10).ToString("0.#######", CultureInfo.InvariantCulture);
        ServiceRequestAction.requestServer(GmService.execute($"#deposit {SystemTimeManager.GetDateTime().Ticks} {gold} {isAlipay}"), "Charge",
            _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("充值成功")), ended: () => payment.IsBegun = false);
    }

    /// <summary>Gets the order's number, and leaves the rest to the kit.</summary>
    static void Order(Payment payment, BaseIServiceProvider kit, ChargeInfo info)
    {
        payment.IsBegun = true;
        var wait = RequestLoadingTokenManager.Show(I18nMessagesManager.gettext("请求充值，请稍候"));
        ServerManager.Instance.RequestOrderId((orderId, fault) =>
        {
            RequestLoadingTokenManager.Stop(wait);
            payment.IsBegun = false;
            if (Lifetime.Find<Payment>() != payment)
                return;
            if (orderId is null)
            {
                TipManager.AddRedTip(I18nMessagesManager.gettext("充值失败:") + fault);
                return;
            }
            if (kit.IsPaymentScreenLock)
                Current._payLock = Lock();
            if (!Guard.Run("The channel's payment", kit.Charge, info with { orderId = orderId }))
                OnPayError();
        });
    }

    /// <summary>It goes with the player: an order number that comes after his logout starts nothing.</summary>
    sealed class Payment : IPlayerState
    {
        /// <summary>It has yet to reach the kit, which may take any time and never tell its end.</summary>
        public bool IsBegun;
    }
}
