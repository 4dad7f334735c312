using System.ComponentModel;
using System.Diagnostics;

namespace Game.Features.Social;

/// <summary>Joins chat groups outside the game, in the player's browser.</summary>
static class QQHelper
{
    public static void JoinQQGroup(string url, string code)
    {
        if (!Open(url + code))
            TipManager.AddRedTip(I18nMessagesManager.gettext("无法打开加群页面"));
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("社交网络")} {I18nMessagesManager.gettext("QQ加群")}");
    }

    /// <summary>The address comes from the web, so nothing but a page is opened.</summary>
    static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
            return false;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
