/*
 * Turns the system's locale name into a language code. Windows is asked through kernel32, other
 * systems through environment variables; both ways give an empty string when they find nothing,
 * and CodeOf maps that to English.
 */
using System.Runtime.InteropServices;

namespace Game.I18n;

/// <summary>The language of the player's computer.</summary>
static unsafe partial class SystemLanguage
{
    const int LongestName = 85;

    /// <summary>A supported code; English when the system doesn't say.</summary>
    public static string Code => CodeOf(OperatingSystem.IsWindows() ? ReadFromWindows() : ReadFromEnvironment());

    /// <param name="locale">A name such as "pt_BR.UTF-8" or "pt-BR".</param>
    public static string CodeOf(string locale) => locale.Split('.', '@')[0] switch
    {
        "" => I18nMessagesManager.EnglishLanguage,
        ['n', 'b' or 'n' or 'o', ..] => LanguageState.Exists("nb") ? "nb" : "no",
        ['s', 'h', ..] => "sr",
        ['z', 'h', '-' or '_', 'H', 'a', 'n', 't', ..] => "zh-TW",
        var name => I18nMessagesManager.NormalizeLanguageCode(name),
    };

    /// <summary>
    /// The first variable that isn't empty wins, so LANG counts only when LC_ALL and LC_MESSAGES
    /// are unset or empty.
    /// </summary>
    static string ReadFromEnvironment()
    {
        foreach (var variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } locale)
                return locale;
        return "";
    }

    static string ReadFromWindows()
    {
        // The string is read up to its terminating null, so the returned length serves only to
        // tell success from failure, which is 0.
        var name = stackalloc char[LongestName];
        return GetUserDefaultLocaleName(name, LongestName) > 0 ? new string(name) : "";
    }

    [LibraryImport("kernel32")]
    private static partial int GetUserDefaultLocaleName(char* name, int length);
}
