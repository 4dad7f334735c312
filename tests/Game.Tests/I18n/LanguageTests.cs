/*
 * Checks how a language is chosen, stored and loaded, and what texts, captions and fonts follow
 * from it. The constructor packages good catalogues for English and Japanese and a broken one for
 * French, and notes each reported change in _changes. Every test starts from the stored choice
 * zh-CN that GameTest sets. Tests add further files before the call that needs them.
 */
namespace Game.Tests.I18n;

public class LanguageTests : GameTest
{
    readonly List<string> _changes = [];

    public LanguageTests()
    {
        Files.Add("Localization/en/messages.mo", MoFileWriter.Write(false, ("攻击", "Attack"), ("防御", "DEF"), ("100", "hundred"), ("确定", "OK")));
        Files.Add("Localization/ja/messages.mo", MoFileWriter.Write(false, ("攻击", "攻撃"), ("防御", "ぼうぎょ")));
        Files.Add("Localization/fr/messages.mo", "broken");
        I18nMessagesManager.LanguageChanged += _changes.Add;
    }

    /// <summary>
    /// Case and the kind of separator do not matter, and regions are cut off except for zh-TW and
    /// zh-HK. Null and "" mean Chinese, but blanks count as an unknown code and give English.
    /// </summary>
    [Theory]
    [InlineData("zh_tw", "zh-TW")]
    [InlineData("ZH-hk", "zh-HK")]
    [InlineData("zh-Hant-TW", "zh-CN")]
    [InlineData("ZH", "zh-CN")]
    [InlineData("", "zh-CN")]
    [InlineData(null, "zh-CN")]
    [InlineData("EN-us", "en")]
    [InlineData("  ", "en")]
    [InlineData("pt_BR", "pt")]
    [InlineData("fil-PH", "fil")]
    [InlineData("xx", "en")]
    public void Codes_are_reduced_to_the_supported_ones(string? code, string supported) =>
        Assert.Equal(supported, I18nMessagesManager.NormalizeLanguageCode(code));

    /// <summary>
    /// German has no catalogue here, so English is taken; zh-TW is kept although none is packaged
    /// for it.
    /// </summary>
    [Theory]
    [InlineData("de", "en")]
    [InlineData("ja", "ja")]
    [InlineData("zh-TW", "zh-TW")]
    public void Who_speaks_no_language_of_the_game_begins_in_English(string system, string first) =>
        Assert.Equal(first, I18nMessagesManager.ForSystem(system));

    [Fact]
    public void A_choice_can_be_forgotten()
    {
        I18nMessagesManager.SetLanguage("ja");
        Assert.True(I18nMessagesManager.UseSystemLanguage());
        // The expected language is computed from the machine's own, so the test holds on any
        // machine. The stored choice must be gone, not overwritten.
        Assert.Equal((false, I18nMessagesManager.ForSystem(SystemLanguage.Code)), (Preferences.Has("I18n.Language"), I18nMessagesManager.CurrentLanguage));
    }

    /// <summary>
    /// Whichever of "no" and "nb" is packaged serves all Norwegian systems, nn-NO included.
    /// </summary>
    [Theory]
    [InlineData("no", "nb_NO.UTF-8", "no")]
    [InlineData("no", "nn-NO", "no")]
    [InlineData("nb", "nb-NO", "nb")]
    [InlineData("nb", "no_NO", "nb")]
    public void Norwegian_is_found_under_either_name(string catalogue, string system, string code)
    {
        Files.Add($"Localization/{catalogue}/messages.mo", MoFileWriter.Write(false, ("攻击", "Angrep")));
        Assert.Equal(code, SystemLanguage.CodeOf(system));
    }

    [Fact]
    public void Texts_follow_the_language()
    {
        Assert.Equal("攻击", I18nMessagesManager.gettext("攻击"));
        Assert.True(I18nMessagesManager.SetLanguage("en"));
        // "100" stays a number although the catalogue has an entry for it, and an unknown text
        // comes back unchanged, blanks included.
        Assert.Equal(["Attack", "Attack+5", "100", " 50% ", "没有"], new[] { "攻击", "攻击+5", "100", " 50% ", "没有" }.Select(I18nMessagesManager.gettext));
        Assert.True(I18nMessagesManager.SetLanguage("en"));
        Assert.True(I18nMessagesManager.SetLanguage("ja"));
        // The English word is first led back to 攻击 and then translated into Japanese.
        Assert.Equal("攻撃", I18nMessagesManager.gettextFromEnglishFallback("Attack"));
        I18nMessagesManager.ResetForRelogin();
        Assert.True(I18nMessagesManager.SetLanguage("zh-CN"));
        Assert.Equal("攻击", I18nMessagesManager.gettext("攻击"));
        // Neither the repeated "en" nor the return to Chinese after the reset is reported.
        Assert.Equal(["en", "ja"], _changes);
    }

    [Fact]
    public void Every_packaged_language_can_be_chosen()
    {
        Files.Add("Localization/languages.txt", "en\tEnglish\nja\t日本語\neu\tEuskara\n");
        Files.Add("Localization/eu/messages.mo", MoFileWriter.Write(false, ("攻击", "Eraso")));
        List<string> names = [];
        // Chinese is not in the file but belongs to the list, so four steps from it go once around
        // and end at it.
        for (var i = 0; i < 4; i++)
        {
            var next = I18nMessagesManager.NextOf(I18nMessagesManager.Languages);
            Assert.True(I18nMessagesManager.SetLanguage(next.Code));
            names.Add(next.Name);
        }
        Assert.Equal(["English", "日本語", "Euskara", "中文"], names);
    }

    [Theory]
    [InlineData("de", "#Warning : Localization resource is missing - Localization/de/messages")]
    [InlineData("fr", "#Error : Localization resource is invalid - Localization/fr/messages - MO file is shorter than its header.")]
    public void A_language_without_catalogue_becomes_Chinese_and_stays_chosen(string code, string line)
    {
        I18nMessagesManager.SetLanguage("en");
        Assert.False(I18nMessagesManager.SetLanguage(code));
        Assert.Equal("zh-CN", I18nMessagesManager.CurrentLanguage);
        Assert.Contains(line, Lines);
        // This plays a new start of the game. The stored choice is still the failed code, the
        // language ends as Chinese again, and _changes gets no third entry.
        Lifetime.Clear();
        I18nMessagesManager.Load();
        Assert.Equal(("zh-CN", code), (I18nMessagesManager.CurrentLanguage, Preferences.GetText("I18n.Language")));
        Assert.Equal(["en", "zh-CN"], _changes);
    }

    [Fact]
    public void Captions_come_from_the_catalogue_then_from_the_table()
    {
        // For "Attack" the Japanese catalogue comes before the table, so "unused" never shows.
        // "OK" has no Japanese entry there and takes the table's. Rows without a language or a
        // third column are passed over, which leaves "OK2" as it is.
        Files.Add("Localization/button_translations.txt", "ja\tOK\t決定\r\nja\tDEF\t防御\nja\tAttack\tunused\n\tOK\tx\nja\tOK2\nzh-CN\tOK\t好\n");
        // The row of Japanese texts has an empty field, and "Fun_Guild" comes out as the built-in
        // "Gld". The row with too few fields is ignored.
        Files.Add("Localization/main_bottom_shortcuts.txt", "# sprites\nja\t袋\t図鑑\t\t強化\t家\t霊\t主\nja\ttoo\tfew\n");
        Assert.Equal("好", I18nButtonText.Get("OK"));
        Assert.False(I18nButtonText.TryGetMainBottomButtonText("BtnFunItemAtlas", "Fun_Packet", out _));
        I18nMessagesManager.SetLanguage("ja");
        Assert.Equal(["決定", "防御", "攻撃", "OK2", ""], new[] { "OK", "DEF", "Attack", "OK2", "" }.Select(I18nButtonText.Get));
        Assert.Equal(["袋", "Gld", "主", "-", "-"], new[] { "Fun_Packet", "Fun_Guild", "Fun_Player", "Fun_Other", "Common/Fun_Packet" }.Select(Shortcut));
        I18nMessagesManager.SetLanguage("en");
        Assert.Equal(("OK", "Bag"), (I18nButtonText.Get("OK"), Shortcut("Fun_Packet")));
    }

    [Fact]
    public void Only_other_languages_have_fonts_of_their_own()
    {
        var font = File.ReadAllBytes(TestFont.Path);
        foreach (var name in (ReadOnlySpan<string>)["cjk", "th", "ja"])
            Files.Add($"I18nFonts/{name}.ttf", font);
        // Chinese needs no font, Thai has its own, and French takes the shared "cjk". Japanese
        // takes it too, although a "ja" file is packaged.
        Assert.Equal([null, "th", "cjk", "cjk"], new[] { "zh-CN", "th", "fr", "ja" }.Select(language => I18nFontManager.GetFont(language)?.Name));
    }

    /// <summary>
    /// "-" stands for a refused lookup, which keeps it apart from an empty text.
    /// </summary>
    static string Shortcut(string sprite) =>
        I18nButtonText.TryGetMainBottomButtonText("BtnFunItemAtlas", sprite, out var text) ? text : "-";
}
