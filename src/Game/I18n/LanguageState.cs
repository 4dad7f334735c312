namespace Game.I18n;

/// <summary>The language that the client speaks, and its catalogue.</summary>
sealed class LanguageState
{
    const string ListPath = "Localization/languages";

    bool _hasLookedForEnglish;

    public string Current { get; set; } = I18nMessagesManager.DefaultLanguage;

    public Action<string>? Changed { get; set; }

    public Action? LabelsTranslated { get; set; }

    /// <summary>None for Chinese, the language of the program's own texts.</summary>
    public I18nGettextReader? Reader { get; set; }

    /// <summary>What the player can choose from; Chinese and English come first.</summary>
    public IReadOnlyList<Language> Languages => field ??= [new(I18nMessagesManager.DefaultLanguage, "中文"), .. ReadList()];

    /// <summary>Leads from the English captions that some buttons were made with back to their sources.</summary>
    public I18nGettextReader? English
    {
        get
        {
            if (_hasLookedForEnglish)
                return field;
            _hasLookedForEnglish = true;
            return field = Exists(I18nMessagesManager.EnglishLanguage) ? Read(I18nMessagesManager.EnglishLanguage) : null;
        }
    }

    public static bool Exists(string language) => Resources.Exists(PathOf(language));

    /// <summary>The catalogue of a language; null, and a line in the log, when it is missing or broken.</summary>
    public static I18nGettextReader? Read(string language)
    {
        var path = PathOf(language);
        if (Resources.Load<TextAsset>(path) is not { Bytes.Length: > 0 } file)
        {
            Log.Warning($"#Warning : Localization resource is missing - {path}");
            return null;
        }
        try
        {
            return new I18nGettextReader(file.Bytes);
        }
        catch (Exception error) when (error is InvalidDataException or ArgumentException)
        {
            Log.Warning($"#Error : Localization resource is invalid - {path} - {error.Message}");
            return null;
        }
        finally
        {
            // The reader holds its own copies.
            Resources.Unload(file);
        }
    }

    static IEnumerable<Language> ReadList() =>
        Resources.Exists(ListPath) && Resources.Load<TextAsset>(ListPath) is { } file
            ? file.Text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(static line => line.Split('\t')).Select(static line => new Language(line[0], line[^1]))
            : [new(I18nMessagesManager.EnglishLanguage, "English")];

    static string PathOf(string language) => $"Localization/{language}/messages";
}

/// <param name="Name">What it calls itself.</param>
public sealed record Language(string Code, string Name);
