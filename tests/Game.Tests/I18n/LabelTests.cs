/*
 * Checks that labels, input hints and picture captions follow the chosen language and find their
 * way back to Chinese. The constructor packages an English and a Thai catalogue and a Thai font,
 * before any test switches. Tests place labels below one screen with Add, switch with Speak and
 * compare the texts. Many cases turn on the source a label remembers, since a translation alone
 * does not always lead back to it.
 */
namespace Game.Tests.I18n;

public class LabelTests : GameTest
{
    readonly SceneObject _screen;

    public LabelTests()
    {
        _screen = new SceneObject("Screen");
        // Some translations are ambiguous on purpose: "System" has two sources, and "Guard"
        // belongs to 守御 and, under the meaning "tactics", to 守护. Only a remembered source can tell
        // 系统 and 设置 apart again.
        Files.Add("Localization/en/messages.mo", MoFileWriter.Write(false,
            ("攻击", "Attack"), ("防御", "Defence"), ("系统", "System"), ("设置", "System"), ("button\u0004装备", "Equip"), ("装备", "Gear"), ("tactics\u0004守护", "Guard"), ("守护", "Guarded"), ("守御", "Guard"), ("四个字啊", "ten letter"), ("八个字啊", "eight let")));
        Files.Add("I18nFonts/th.ttf", File.ReadAllBytes(TestFont.Path));
        Files.Add("Localization/th/messages.mo", MoFileWriter.Write(false, ("攻击", "Attack")));
    }

    [Fact]
    public void A_label_keeps_its_own_source_and_takes_a_new_text_as_a_new_one()
    {
        var (attack, system, settings, date) = (Add("攻击"), Add("系统"), Add("设置"), Add("12/30"));
        Speak("en");
        Assert.Equal(["Attack", "System", "System", "12/30"], new[] { attack, system, settings, date }.Select(static label => label.Text));
        // The new text replaces the remembered source, so the way back gives 防御 and not 攻击.
        attack.Text = "防御";
        Speak("en");
        Assert.Equal("Defence", attack.Text);
        // An inactive label has to be switched too, or it would show the old language when it
        // appears again.
        settings.Node.Active = false;
        Speak("zh-CN");
        Assert.Equal(["防御", "系统", "设置", "12/30"], new[] { attack, system, settings, date }.Select(static label => label.Text));
    }

    [Fact]
    public void A_word_for_one_meaning_stays_as_it_is()
    {
        Speak("en");
        // These labels begin with English text and so have no Chinese source. On the way back
        // "Guard" becomes 守御, the source without a meaning, while "Equip" is known only under
        // "button" and still leads to 装备.
        var (guard, equip) = (Add("Guard"), Add("Equip"));
        I18nMessagesManager.LocalizeLabels(_screen);
        Assert.Equal(("Guard", "Equip"), (guard.Text, equip.Text));
        Speak("zh-CN");
        Assert.Equal(("守御", "装备"), (guard.Text, equip.Text));
    }

    [Fact]
    public void What_appears_later_speaks_the_language_too()
    {
        Speak("en");
        var label = Add("攻击");
        Assert.Equal("Attack", label.Text);
        // The text given is already English; its source is found backwards, which the 防御 after the
        // switch shows.
        I18nMessagesManager.SetRuntimeLabelText(label, "Defence");
        Assert.Equal("Defence", label.Text);
        I18nMessagesManager.SetRuntimeLabelText(Add("攻击", "_I18nSpriteText_x"), "");
        Speak("zh-CN");
        Assert.Equal("防御", label.Text);
        // Clearing the text must clear the source as well, or the next switch would bring
        // "Defence" back.
        I18nMessagesManager.SetRuntimeLabelText(label, "");
        Speak("en");
        Assert.Equal("", label.Text);
    }

    [Fact]
    public void A_hint_comes_back_in_the_language_of_now_and_what_was_typed_stays()
    {
        var input = new SceneObject("Input", _screen).Add<TextInput>();
        input.Label = input.Node.AddChild("Label").Add<Label>();
        input.Hint = "防御";
        Speak("en");
        // 攻击 has a translation, but as a typed value it must survive both switches.
        input.Value = "攻击";
        Speak("zh-CN");
        Speak("en");
        Assert.Equal("攻击", input.Label.Text);
        // Emptying the field brings the hint back, in the language spoken now and not in the one
        // it was set in.
        input.Value = "";
        Assert.Equal("Defence", input.Label.Text);
        Speak("zh-CN");
        Assert.Equal("防御", input.Label.Text);
    }

    [Fact]
    public void What_somebody_has_written_stays_whatever_it_means()
    {
        var (name, word) = (Add("攻击"), Add("攻击"));
        name.IsVerbatim = true;
        Speak("en");
        I18nMessagesManager.LocalizeLabels(_screen);
        Assert.Equal(("攻击", "Attack"), (name.Text, word.Text));
        // "Attack" could be led back to 攻击, so its staying in Chinese shows that the label is left
        // alone in both directions.
        I18nMessagesManager.SetPlayerRuntimeLabelText(name, "Attack");
        Speak("zh-CN");
        Assert.Equal(("Attack", "攻击"), (name.Text, word.Text));
        (word.IsVerbatim, word.Text) = (true, "防御");
        // The flag was set before the text, so 防御 already counts as somebody's own words.
        Speak("en");
        Assert.Equal("防御", word.Text);
    }

    [Fact]
    public void Tools_for_developers_stay_as_they_are()
    {
        var label = new SceneObject("GMtool", _screen).AddChild("Command").Add<Label>();
        label.Text = "攻击";
        // Below "GMtool" the call changes nothing at all: the label keeps 攻击 and takes neither 防御
        // nor its translation.
        I18nMessagesManager.SetRuntimeLabelText(label, "防御");
        Speak("en");
        Assert.Equal("攻击", label.Text);
    }

    /// <summary>
    /// Only a label with a width and outside a scroll view is made to shrink. Two lines may grow to
    /// five, while limits of 0 and 1 stay as they are.
    /// </summary>
    [Theory]
    [InlineData("四个字啊", 2, 100, false, true, 5)]
    [InlineData("四个字啊", 2, 0, false, false, 2)]
    [InlineData("四个字啊", 2, 100, true, false, 2)]
    [InlineData("四个字啊", 1, 100, false, true, 1)]
    [InlineData("攻击", 0, 100, false, true, 0)]
    public void A_longer_translation_finds_room(string text, int lines, float width, bool scrolls, bool shrinks, int linesAfter)
    {
        var label = Add(text);
        (label.MostLines, label.LineWidth) = (lines, width);
        if (scrolls)
            _screen.Add<ScrollView>();
        Speak("en");
        // Repeating must not add up: the room is worked out from the label's own limit, so 2
        // becomes 5 once and stays 5.
        for (var times = 0; times < 3; times++)
            I18nMessagesManager.LocalizeLabels(_screen);
        Assert.Equal((shrinks, linesAfter), (label.Shrinks, label.MostLines));
        Speak("zh-CN");
        Assert.False(label.Shrinks);
    }

    [Fact]
    public void A_label_borrows_the_font_of_a_language()
    {
        var label = Add("");
        I18nMessagesManager.SetPlayerRuntimeLabelText(label, "攻击");
        Assert.Null(label.Font);
        Speak("th");
        Assert.Equal("th", label.Font?.Name);
        // The reset comes while the font is borrowed, and the label must still get its own font
        // back, here none.
        I18nMessagesManager.ResetForRelogin();
        Speak("zh-CN");
        Assert.Null(label.Font);
    }

    [Fact]
    public void A_label_with_the_font_of_its_language_keeps_its_source()
    {
        Speak("en");
        var (settings, gain) = (Add(""), Add(""));
        // Both texts come back exactly: 设置 although "System" also belongs to 系统, and 攻击+5 although
        // it was translated by phrase.
        I18nMessagesManager.SetPlayerRuntimeLabelText(settings, "设置");
        I18nMessagesManager.SetPlayerRuntimeLabelText(gain, "攻击+5");
        Assert.Equal(("System", "Attack+5"), (settings.Text, gain.Text));
        Speak("zh-CN");
        Assert.Equal(("设置", "攻击+5"), (settings.Text, gain.Text));
    }

    [Fact]
    public void A_caption_lies_over_a_picture_with_text_in_it()
    {
        var atlas = new Atlas("PetCellUIAtlas", Texture.White);
        // "BenchA" has a base picture of its own, named after atlas and sprite, "Bench" has none
        // and takes the neutral one, and "frame" holds no text.
        foreach (var name in (ReadOnlySpan<string>)["Bench", "BenchA", "frame", "PetCellUIAtlas__BenchA__i18n_base", "blank"])
            atlas.Add(name, new Rect(0, 0, 1, 1));
        var sprite = _screen.AddChild("Seal").Add<Sprite>();
        sprite.Picture = atlas.Find("Bench");
        var caption = Add("");
        _screen.AddChild("Caption").Add(new I18nStaticSpriteLabel { targetSprite = sprite, targetLabel = caption, neutral = atlas.Find("blank") });
        Assert.Equal(("Bench", false), (sprite.SpriteName, caption.Node.Active));
        Speak("en");
        Assert.Equal(("blank", "BENCH", true), (sprite.SpriteName, caption.Text, caption.Node.Active));
        // A picture changed from outside is noticed at the next step, which then swaps it and sets
        // the caption anew.
        sprite.SpriteName = "BenchA";
        Step();
        Assert.Equal(("PetCellUIAtlas__BenchA__i18n_base", "SUB"), (sprite.SpriteName, caption.Text));
        sprite.SpriteName = "frame";
        Step();
        Assert.Equal(("frame", false), (sprite.SpriteName, caption.Node.Active));
        sprite.SpriteName = "BenchA";
        Step();
        Speak("zh-CN");
        Assert.Equal(("BenchA", false), (sprite.SpriteName, caption.Node.Active));
    }

    /// <summary>
    /// Names must match in case too. Unknown or null names give false and an empty text.
    /// </summary>
    [Theory]
    [InlineData("BattleUI", "GiveUp", "GIVE UP")]
    [InlineData("Common", "BenchA", "SUB")]
    [InlineData("battleui", "GiveUp", "")]
    [InlineData("LoginUIAtlas", "zbg", "")]
    [InlineData(null, null, "")]
    public void Pictures_with_text_are_known(string? atlas, string? sprite, string text)
    {
        Assert.Equal(text != "", I18nSpriteTextLocalizer.TryGetDefinitionText(atlas, sprite, out var found));
        Assert.Equal(text, found);
    }

    /// <summary>
    /// SetLanguage answers false when it falls back to Chinese, so a bad catalogue fails here and
    /// not at a later comparison.
    /// </summary>
    static void Speak(string language) => Assert.True(I18nMessagesManager.SetLanguage(language));

    Label Add(string text, string name = "Label")
    {
        // As in a file, the text is there before the label appears.
        var template = SceneObject.NewTemplate(name);
        template.Add<Label>().Text = text;
        return template.Copy(_screen, name).Get<Label>()!;
    }
}
