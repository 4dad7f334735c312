namespace Game.Platform;

/// <summary>
/// What a publishing channel does for the game. A desktop has no channel kit of its own: developers and game masters log in
/// without one, every other build is told that logins are not to be had here, and its payments fail.
/// </summary>
public sealed partial class ServiceProviderManager
{
    /// <summary>The build belongs to a channel, which would have to log its players in.</summary>
    public static bool HasSP() => Version.ClientMode is not (AgencyPlatform.ClientMode_test or AgencyPlatform.ClientMode_gmtest);

    /// <summary>Logs the player in at the channel.</summary>
    /// <param name="onLoginError">Called instead, since there is no channel kit.</param>
    public static void Login(Action onLoginError)
    {
        TipManager.AddRedTip(I18nMessagesManager.gettext("此版本无法登录渠道账号"));
        onLoginError();
    }
}
