namespace Game.I18n;

/// <summary>The captions that stand in for text drawn into a button's picture. They are written in English.</summary>
public static class I18nButtonText
{
    const string MainBarAtlas = "BtnFunItemAtlas";

    /// <summary>The caption in the current language.</summary>
    public static string Get(string englishText)
    {
        if (string.IsNullOrEmpty(englishText) || I18nMessagesManager.CurrentLanguage == I18nMessagesManager.EnglishLanguage)
            return englishText ?? "";
        var translated = I18nMessagesManager.gettextFromEnglishFallback(englishText);
        // The catalogue takes these two abbreviations for other words.
        var isKnown = englishText.ToUpperInvariant() is not ("DEF" or "END")
            && !translated.Equals(englishText, StringComparison.OrdinalIgnoreCase)
            && translated != I18nMessagesManager.GetButtonSourceText(englishText);
        return isKnown ? translated : Lifetime.Get<CaptionTables>().FindCaption(englishText) ?? translated;
    }

    /// <summary>The short caption of a button in the main bar; there is none in Chinese, where the picture says it.</summary>
    public static bool TryGetMainBottomButtonText(string atlasName, string spriteName, out string text)
    {
        text = "";
        if (atlasName != MainBarAtlas || I18nMessagesManager.CurrentLanguage == I18nMessagesManager.DefaultLanguage)
            return false;
        text = Lifetime.Get<CaptionTables>().FindShortcut(spriteName) ?? "";
        return text.Length > 0;
    }
}
