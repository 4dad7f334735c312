using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Game.I18n;

/// <summary>Translates every text that the player sees; the Chinese text in the program is its own key.</summary>
public static partial class I18nMessagesManager
{
    public const string DefaultLanguage = "zh-CN";
    public const string EnglishLanguage = "en";

    /// <summary>A blank at which no line ends.</summary>
    const char NoBreak = '\u00A0';

    /// <summary>What stands between two words: nothing in Chinese.</summary>
    public static string WordGap => State.Reader is null ? "" : " ";

    static LanguageState State => Lifetime.Get<LanguageState>();

    /// <summary>The text in the current language, or the text itself when it has no translation.</summary>
    [return: NotNullIfNotNull(nameof(sourceText))]
    public static string? gettext(string? sourceText)
    {
        if (State.Reader is not { } reader || string.IsNullOrEmpty(sourceText) || IsNumericValue(sourceText))
            return sourceText;
        var translation = reader.translate(sourceText);
        return translation.Length > 0 ? translation : sourceText;
    }

    /// <summary>The same for a word that means several things: the catalogue may have a translation for this one alone.</summary>
    public static string gettext(string sourceText, string meaning) =>
        State.Reader?.translate(sourceText, meaning) ?? gettext(sourceText);

    /// <summary>How many there are of something, as it stands behind the thing's name.</summary>
    public static string Times(int count) => gettext("x", "times") + count.ToString(CultureInfo.InvariantCulture);

    /// <summary>Things with their numbers, one behind the other; a line ends only between two of them. More can follow.</summary>
    public static string List(IEnumerable<string> things) =>
        string.Join(gettext(" ", "things"), things.Select(static thing => thing.Replace(' ', NoBreak))) + " ";

    /// <summary>The Chinese source of an English caption, or the caption itself.</summary>
    public static string GetButtonSourceText(string englishText) =>
        string.IsNullOrEmpty(englishText) || IsNumericValue(englishText)
            ? englishText
            : State.English?.getSourceText(englishText) ?? englishText;

    /// <summary>An English caption in the current language, by way of its Chinese source.</summary>
    public static string gettextFromEnglishFallback(string englishText) =>
        State.Reader is null ? englishText : gettext(GetButtonSourceText(englishText));

    /// <summary>Numbers, times, fractions and percentages are the same in every language.</summary>
    public static bool IsNumericValue(string text)
    {
        var hasDigit = false;
        foreach (var letter in text)
            if (char.IsDigit(letter))
                hasDigit = true;
            else if (!char.IsWhiteSpace(letter) && letter is not ('%' or '+' or ',' or '-' or '.' or '/' or ':'))
                return false;
        return hasDigit;
    }
}
