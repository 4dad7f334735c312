using System.Globalization;

namespace Game.Platform;

/// <summary>
/// What a publishing channel does for the game. A desktop has no channel kit of its own: developers and game masters log in
/// without one, every other build is told that logins and payments are not to be had here.
/// </summary>
public sealed partial class ServiceProviderManager
{
    bool _isPaying;

    /// <summary>The build belongs to a channel, which would have to log its players in.</summary>
    public static bool HasSP() => Version.ClientMode is not (AgencyPlatform.ClientMode_test or AgencyPlatform.ClientMode_gmtest);

    /// <summary>Logs the player in at the channel.</summary>
    /// <param name="onLoginError">Called instead, since there is no channel kit.</param>
    public static void Login(Action onLoginError)
    {
        TipManager.AddRedTip(I18nMessagesManager.gettext("此版本无法登录渠道账号"));
        onLoginError();
    }

    /// <summary>Buys gold, one package at a time. Without a channel the practice servers of developers may credit it.</summary>
    /// <param name="amount">In yuan.</param>
    public static void Charge(float amount, string commodityId, bool isAlipay)
    {
        if (HasSP())
        {
            GameDebuger.Log("No payment here: " + commodityId);
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本暂不支持充值"));
            return;
        }
        var self = Current;
        if (self._isPaying)
            return;
        self._isPaying = true;
        var gold = (amount * 10).ToString("0.#######", CultureInfo.InvariantCulture);
        ServiceRequestAction.requestServer(GmService.execute($"#deposit {DateTime.Now.Ticks} {gold} {isAlipay}"), "Charge",
            _ => TipManager.AddGreenTip(I18nMessagesManager.gettext("充值成功")), onFinish: () => self._isPaying = false);
    }
}
