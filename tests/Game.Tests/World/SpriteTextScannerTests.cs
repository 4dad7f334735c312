/*
 * Checks the captions that I18nSpriteTextScanner lays over pictures with Chinese text, and the
 * removal of red writing from pixels. Speak loads a small package of translations, Add puts a
 * picture on a screen, and the scanner finds it as the frames pass and makes a label named after
 * the sprite. Caption reads that label, or gives an empty text if there is none. The switch for
 * replacing pictures is static, so Dispose turns it off after each test.
 */
using System.Numerics;
using Game.Tests.I18n;

namespace Game.Tests.World;

/// <summary>What lies over pictures with Chinese text in them, where no screen says so itself.</summary>
public class SpriteTextScannerTests : ScreenTest
{
    [Fact]
    public void Captions_lie_over_pictures_as_long_as_the_player_needs_them()
    {
        SceneChangeEffect.Cover.Open(LayerManager.Layer_SceneChangeEffect);
        Speak("en", ("放弃", "GIVE UP"));
        var (button, login) = (Add("BattleUI", "GiveUp"), Add("LoginUIAtlas", "startButton"));
        Add("BattleUI", "Aid_Normal").Enabled = false;
        // With the switch off, Begin makes no scanner. Once it is on, calling it twice still
        // leaves a single one.
        I18nSpriteTextScanner.Begin();
        Assert.Null(SceneObject.FindAny<I18nSpriteTextScanner>());
        I18nSpriteTextScanner.RuntimeSpriteReplacementEnabled = true;
        I18nSpriteTextScanner.Begin();
        I18nSpriteTextScanner.Begin();
        Assert.Single(SceneObject.FindAll<I18nSpriteTextScanner>());
        StepSeconds(1);
        // A whole second passes without a caption while the scene change covers the screen; it
        // comes soon after the cover is hidden.
        Assert.Equal("", Caption);
        SceneChangeEffect.Cover.Hide();
        StepSeconds(0.3);
        Assert.Equal(("GIVE UP", false, true), (Caption, button.Enabled, login.Enabled));
        Assert.Null(SceneObject.Find("_I18nSpriteText_Aid_Normal"));

        // Something else gives the button another picture while its caption is shown. The scanner
        // is expected to set the name back to GiveUp and to follow the new language.
        button.SpriteName = "Attack";
        Speak("ja", ("放弃", "やめる"));
        StepSeconds(0.6);
        Assert.Equal(("やめる", "GiveUp", false), (Caption, button.SpriteName, button.Enabled));
        // The label must vanish within one frame of its screen being switched off, not at the next
        // slow look round.
        button.Node.Parent!.Active = false;
        Step();
        Assert.Equal("", Caption);
        button.Node.Parent.Active = true;
        // In Chinese the picture speaks for itself, so it is shown again and its caption goes.
        I18nMessagesManager.SetLanguage("zh-CN");
        StepSeconds(0.6);
        Assert.Equal(("", true), (Caption, button.Enabled));
    }

    [Theory]
    [InlineData("BattleUI", "Attack", 100, 40, 1, 13.6f, 100, 0)]
    [InlineData("BattleUI", "GiveUp", 10, 10, 2, 12, 20, 0)]
    [InlineData("SevenDayActivityUIAltas", "5", 100, 40, 2, 13.6f, 100, 0)]
    [InlineData("SetUpRoleAtlas", "tip", 400, 200, 3, 26, 400, 0)]
    [InlineData("BattleUI", "tab_damage", 100, 40, 2, 13.6f, 100, 0)]
    [InlineData("MainUIAtlas", "daily", 100, 40, 1, 13.6f, 100, -0.34f)]
    public void A_caption_fits_its_picture(string atlas, string name, float width, float height, int lines, float textHeight, float lineWidth, float offset)
    {
        Speak("en");
        var picture = Add(atlas, name);
        (picture.Pivot, picture.Size) = (Pivot.TopLeft, new Vector2(width, height));
        // Added directly, so this test needs neither Begin nor the switch.
        Layer.Add<I18nSpriteTextScanner>();
        Step();
        var caption = SceneObject.Find("_I18nSpriteText_" + name)!.Get<Label>()!;
        // The text height follows the picture only within bounds: a height of 40 gives 13.6, but
        // 10 gives 12 and 200 gives 26. A width of 10 still gets a line of 20.
        Assert.Equal((lines, textHeight, lineWidth), (caption.MostLines, caption.TextHeight, caption.LineWidth));
        // The pivot is the top left corner, so the middle lies at half the width and minus half
        // the height. For the last row that is 40 * (-0.34 - 0.5) = -33.6, below the middle, and
        // the upper 0.72 of the picture stays visible.
        Assert.Equal((width / 2, height * (offset - 0.5f)), (caption.Node.LocalPosition.X, caption.Node.LocalPosition.Y));
        Assert.Equal(offset == 0 ? (false, 1) : (true, 0.72f), (picture.Enabled, picture.FillAmount));
    }

    [Theory]
    [InlineData(200, 100, 100, 255, 0)]
    [InlineData(200, 150, 100, 255, 255)]
    [InlineData(200, 50, 50, 20, 20)]
    public void Red_writing_vanishes(byte red, byte green, byte blue, byte alpha, byte left)
    {
        byte[] pixels = [1, 2, 3, 4, red, green, blue, alpha];
        // Works on four bytes a pixel and in place. The first pixel must stay as it is, and in the
        // second the alpha alone may change.
        I18nSpriteTextLocalizer.RemoveRedPixels(pixels);
        Assert.Equal([1, 2, 3, 4, red, green, blue, left], pixels);
    }

    public override void Dispose()
    {
        I18nSpriteTextScanner.RuntimeSpriteReplacementEnabled = false;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    static string Caption => SceneObject.Find("_I18nSpriteText_GiveUp")?.Get<Label>()!.Text ?? "";

    void Speak(string language, params (string, string)[] words)
    {
        // An empty list of words is allowed too; the language can then be set though nothing is
        // translated.
        Package(new MemorySource { { $"Localization/{language}/messages.mo", MoFileWriter.Write(false, words) } });
        Assert.True(I18nMessagesManager.SetLanguage(language));
    }

    Sprite Add(string atlas, string name)
    {
        // Each picture gets a screen of its own as parent, so a test can switch one off without
        // touching the others.
        var sprite = Layer.AddChild("Screen").AddChild("Picture").Add<Sprite>();
        (sprite.Atlas, sprite.SpriteName) = (new Atlas(atlas, Texture.White), name);
        return sprite;
    }
}
