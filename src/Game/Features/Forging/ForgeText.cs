using System.Globalization;

namespace Game.Features.Forging;

/// <summary>What the forge says.</summary>
static class ForgeText
{
    /// <param name="template">With places for the values, translated first.</param>
    public static string Fill(string template, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, I18nMessagesManager.gettext(template), values);

    /// <summary>Counts the work that players do here.</summary>
    /// <param name="deed">Translated, like the forge's own name.</param>
    public static void Record(string deed) =>
        UmengAnalyticsHelper.onEvent($"{I18nMessagesManager.gettext("装备强化")} {I18nMessagesManager.gettext(deed)}");
}
