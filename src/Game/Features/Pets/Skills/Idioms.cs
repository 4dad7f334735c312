using System.Globalization;

namespace Game.Features.Pets;

/// <summary>What a species or a skill is good for, line by line: the rows keep ids and values, as "3|12%,5|2".</summary>
static class Idioms
{
    /// <summary>Fills the lines in order and hides those that are left.</summary>
    /// <returns>Whether there is any.</returns>
    public static bool Show(string? idioms, List<Label> lines, Func<AuthcodeChannel, string> caption)
    {
        var count = 0;
        foreach (var idiom in (idioms ?? "").Split(','))
            if (count < lines.Count && idiom.Split('|') is [var id, var value, ..]
                && int.TryParse(id, CultureInfo.InvariantCulture, out var key) && DataCache.getDtoByCls<AuthcodeChannel>(key) is { } row)
                lines[count++].Text = $"{I18nMessagesManager.gettext(caption(row))}: {I18nMessagesManager.gettext(value)}";
        for (var i = 0; i < lines.Count; i++)
            lines[i].Node.Active = i < count;
        return count > 0;
    }
}
