using System.Globalization;
using Game.Platform;

namespace Game.UI;

/// <summary>
/// A button with which the player tells others what he has just won: it copies the channel's words for the occasion, with a link to
/// the game. Unseen where the channel has none or wants nothing shared.
/// </summary>
public sealed class SNSShareController : Component
{
    /// <summary>The occasions, as the channel's templates name them.</summary>
    public const string GOT_PET = "GOT_PET", PVP = "PVP", INTERCEPT = "INTERCEPT", BOSS_BATTLE = "BOSS_BATTLE";

    string _words = "";

    /// <summary>Finds the words for an occasion, and shows the button if there are any.</summary>
    /// <param name="exlbl">What has been won; for a boss its number, which must be among those of the first template.</param>
    public void SetClientIden(string clientIden, string exlbl = "")
    {
        var file = SocialFileModel.SocialFile;
        var templates = file?.shareTemplates?.FindAll(template => template.clientIden == clientIden) ?? [];
        var isShared = templates.Count > 0
            && file!.disableSocialChannels?.Contains(Version.GetComeFrom()) is not true
            && file.disableSocialOrigins?.Contains(ServiceProviderManager.GetOrigin()) is not true;
        if (clientIden == BOSS_BATTLE)
        {
            isShared &= templates.FirstOrDefault()?.clientParams?.Contains(exlbl, StringComparison.Ordinal) is true;
            if (int.TryParse(exlbl, CultureInfo.InvariantCulture, out var id) && DataCache.getDtoByCls<Npc>(id) is { } boss)
                exlbl = I18nMessagesManager.gettext(boss.name);
        }
        _words = string.Join('\n', templates.Select(template => WordsOf(template, exlbl, file!.shareGoURL)));
        Node.Active = isShared;
    }

    void OnClickBtn()
    {
        var host = GameLoop.Current.Host;
        host.Clipboard = _words;
        // Another program may hold the clipboard.
        if (host.Clipboard == _words)
            TipManager.AddWhiteTip(I18nMessagesManager.gettext("已复制"));
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("还没有复制任何内容"));
    }

    static string WordsOf(ShareTemplateDto template, string exlbl, string? shareGoURL)
    {
        var words = (I18nMessagesManager.gettext(template.summaryTemplate) ?? "").Replace("{N}", I18nMessagesManager.gettext(GameInfo.GameName));
        var link = !string.IsNullOrEmpty(template.hardURL) ? template.hardURL
            : string.IsNullOrEmpty(shareGoURL) ? ""
            : shareGoURL + Version.GetComeFrom();
        return $"{(exlbl == "" ? words : words.Replace("{V}", exlbl))} {link}".Trim();
    }
}
