namespace Game.I18n;

/// <summary>Captions by language, from two packaged tables with tabs between their columns.</summary>
sealed class CaptionTables
{
    /// <summary>The buttons of the main bar in the order of the table's columns, with their English captions.</summary>
    static readonly (string Sprite, string English)[] MainBar =
    [
        ("Fun_Packet", "Bag"),
        ("Fun_Illustrations", "Cod"),
        ("Fun_Guild", "Gld"),
        ("Fun_Intensify", "Enh"),
        ("Fun_Dongfu", "Home"),
        ("Fun_Pets", "Pets"),
        ("Fun_Player", "Hero"),
    ];

    readonly Dictionary<(string Language, string Key), string> _captions = [];
    readonly Dictionary<(string Language, string Key), string> _shortcuts = [];

    public CaptionTables()
    {
        foreach (var line in ReadLines("Localization/button_translations"))
            if (line.Split('\t', 3) is [{ Length: > 0 } language, { Length: > 0 } english, var caption])
                _captions[(language, english)] = caption;
        foreach (var line in ReadLines("Localization/main_bottom_shortcuts"))
            if (line.Trim() is not ['#', ..] and var row && row.Split('\t', StringSplitOptions.TrimEntries) is [{ Length: > 0 } language, .. var captions])
                AddShortcuts(language, captions);
    }

    /// <summary>Null when the table has none for the current language.</summary>
    public string? FindCaption(string english) => Find(_captions, english);

    /// <summary>Null for a sprite that is no button of the main bar.</summary>
    public string? FindShortcut(string sprite) =>
        Find(_shortcuts, sprite) ?? Array.Find(MainBar, button => button.Sprite == sprite).English;

    void AddShortcuts(string language, string[] captions)
    {
        if (captions.Length != MainBar.Length)
            return;
        for (var i = 0; i < captions.Length; i++)
            if (captions[i].Length > 0)
                _shortcuts[(language, MainBar[i].Sprite)] = captions[i];
    }

    static string? Find(Dictionary<(string, string), string> table, string key) =>
        table.GetValueOrDefault((I18nMessagesManager.CurrentLanguage, key)) is { Length: > 0 } caption ? caption : null;

    static string[] ReadLines(string path) =>
        Resources.Exists(path) && Resources.Load<TextAsset>(path) is { } file
            ? file.Text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries)
            : [];
}
