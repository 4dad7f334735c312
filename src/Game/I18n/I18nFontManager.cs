namespace Game.I18n;

/// <summary>The fonts of languages that the screens' own fonts don't serve.</summary>
public static class I18nFontManager
{
    /// <summary>Null when labels keep their own font: in Chinese, and where no other is packaged.</summary>
    public static Font? GetFont(string language) => language switch
    {
        "" or I18nMessagesManager.DefaultLanguage => null,
        "zh-TW" or "zh-HK" or "ja" or "ko" or "vi" => FindShared(),
        _ => Find(language) ?? FindShared(),
    };

    static Font? FindShared() => Find("cjk") ?? Find("wqy-microhei");

    static Font? Find(string name)
    {
        var path = "I18nFonts/" + name;
        return Resources.Exists(path) ? Resources.Load<Font>(path) : null;
    }
}
