namespace Game.I18n;

public static partial class I18nMessagesManager
{
    const string LanguagePreferenceKey = "I18n.Language";

    static readonly HashSet<string> OtherLanguages =
    [
        "ja", "ko", "es", "pt", "fr", "de", "it", "tr", "id", "vi", "th", "ru", "uk", "bg", "el", "pl", "nl",
        "cs", "ro", "hu", "sv", "da", "no", "nb", "fi", "my", "km", "lo", "hi", "bn", "ta", "te", "ms", "fil", "fa",
        "ur", "ar", "he", "af", "am", "ca", "hr", "et", "gu", "is", "kn", "lt", "lv", "ml", "mr", "or", "pa", "sk",
        "sl", "sr", "sw", "zu",
    ];

    /// <summary>Tells the code of a language that has just become the current one.</summary>
    public static event Action<string>? LanguageChanged
    {
        add => State.Changed += value;
        remove => State.Changed -= value;
    }

    /// <summary>The same for what lives and dies with its screen; a new session does not end it.</summary>
    internal static event Action? LabelsTranslated
    {
        add => State.LabelsTranslated += value;
        remove => State.LabelsTranslated -= value;
    }

    public static string CurrentLanguage => State.Current;

    /// <summary>What the player can choose from; Chinese and English come first.</summary>
    public static IReadOnlyList<Language> Languages => State.Languages;

    /// <summary>The one that follows the current language, or else the first.</summary>
    public static Language NextOf(IReadOnlyList<Language> languages) =>
        languages.SkipWhile(static language => language.Code != CurrentLanguage).ElementAtOrDefault(1) ?? languages[0];

    /// <summary>The language to start with: the player's choice, or else the system's.</summary>
    public static string FirstLanguage => Preferences.Has(LanguagePreferenceKey) ? Preferences.GetText(LanguagePreferenceKey) : ForSystem(SystemLanguage.Code);

    public static void Load() => LoadLanguage(FirstLanguage, persist: false);

    /// <summary>Changes to a language and remembers it.</summary>
    /// <returns>False when it has no catalogue; the game then speaks Chinese.</returns>
    public static bool SetLanguage(string languageCode) => LoadLanguage(languageCode, persist: true);

    /// <summary>Forgets the player's choice and speaks the system's language again. Nothing in this client calls it.</summary>
    /// <returns>False when the game speaks Chinese instead, as the catalogue is broken.</returns>
    public static bool UseSystemLanguage()
    {
        Preferences.Delete(LanguagePreferenceKey);
        return LoadLanguage(FirstLanguage, persist: false);
    }

    /// <summary>The supported language that a code such as "pt_BR" means.</summary>
    public static string NormalizeLanguageCode(string? languageCode)
    {
        if (string.IsNullOrEmpty(languageCode))
            return DefaultLanguage;
        var code = languageCode.Trim().Replace('_', '-');
        if (code.Equals("zh-TW", StringComparison.OrdinalIgnoreCase))
            return "zh-TW";
        if (code.Equals("zh-HK", StringComparison.OrdinalIgnoreCase))
            return "zh-HK";
        if (code.StartsWith("zh", StringComparison.OrdinalIgnoreCase))
            return DefaultLanguage;
        var language = code.Split('-')[0].ToLowerInvariant();
        return OtherLanguages.Contains(language) || LanguageState.Exists(language) ? language : EnglishLanguage;
    }

    /// <summary>English for those whose language the game doesn't speak.</summary>
    internal static string ForSystem(string code) =>
        code.StartsWith("zh", StringComparison.Ordinal) || LanguageState.Exists(code) ? code : EnglishLanguage;

    /// <summary>Drops all who listen; the language stays.</summary>
    public static void ResetForRelogin() => State.Changed = null;

    static bool LoadLanguage(string languageCode, bool persist)
    {
        var wanted = NormalizeLanguageCode(languageCode);
        var previous = State.Current;
        // While the old catalogue still knows what they mean.
        RegisterExistingRuntimeLabels();
        State.Reader = wanted == DefaultLanguage ? null : LanguageState.Read(wanted);
        State.Current = State.Reader is null ? DefaultLanguage : wanted;
        if (persist)
            Preferences.Set(LanguagePreferenceKey, wanted);
        Label.Appeared = State.Reader is null ? null : LocalizeLabel;
        RefreshTrackedLabels();
        if (State.Current != previous)
        {
            State.LabelsTranslated?.Invoke();
            State.Changed?.Invoke(State.Current);
        }
        GameDebuger.Log("Localization language: " + State.Current);
        return State.Current == wanted;
    }
}
