/*
 * Guards the rule that a picture with a drawn character can also be shown with a word. The first
 * test searches the SVG sources for such pictures and asks for a base picture and a text
 * definition for each; the second loads the XML resources and asks that each sprite whose atlas
 * holds a base picture is the target of an I18nStaticSpriteLabel. Both rest on the name
 * atlas__name__i18n_base.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.I18n;

/// <summary>No picture that a screen shows speaks Chinese only.</summary>
public partial class SealTests
{
    [Fact]
    public void Every_picture_with_a_character_has_one_for_a_word()
    {
        var art = AppContext.BaseDirectory;
        // Climbs from the build output until a folder holds content/art; above the root there is
        // none, and the climb ends in an exception.
        while (!Directory.Exists(Path.Combine(art, "content", "art")))
            art = Path.GetDirectoryName(art)!;
        var pictures = Directory.EnumerateFiles(Path.Combine(art, "content", "art"), "*.svg", SearchOption.AllDirectories).Where(HasCharacter).ToList();
        // Assert.All passes on an empty list, so a broken search would go unnoticed without this.
        Assert.NotEmpty(pictures);
        Assert.All(pictures, static picture =>
        {
            var (folder, name) = (Path.GetDirectoryName(picture)!, Path.GetFileNameWithoutExtension(picture));
            var atlas = Path.GetFileName(folder);
            Assert.True(File.Exists(Path.Combine(folder, $"{atlas}__{name}__i18n_base.svg")), picture);
            Assert.True(I18nSpriteTextLocalizer.TryGetDefinitionText(atlas, name, out _), picture);
        });
    }

    [Fact]
    public void Every_screen_puts_a_word_on_its_seals()
    {
        ComponentTypes.Add(typeof(GameInfo).Assembly);
        Resources.Source = null;
        List<string> silent = [];
        var seals = 0;
        foreach (var file in Resources.Source.Files.Where(static file => file.EndsWith(".xml", StringComparison.Ordinal)))
        {
            if (Resources.Load(Path.ChangeExtension(file, null)) is not SceneObject screen)
                continue;
            var speaking = screen.GetAllBelow<I18nStaticSpriteLabel>().Select(static word => word.targetSprite).ToHashSet();
            // The atlas decides what a seal is: without a base picture in it, a sprite isn't
            // counted.
            foreach (var seal in screen.GetAllBelow<Sprite>().Where(static sprite => sprite.Atlas?.Find($"{sprite.Atlas.Name}__{sprite.SpriteName}__i18n_base") is not null))
            {
                seals++;
                if (!speaking.Contains(seal))
                    silent.Add($"{file}: {seal.Node.Name}");
            }
        }
        Assert.NotEqual(0, seals);
        Assert.Empty(silent);
    }

    /// <summary>Characters are drawn as one long outline, put in its place. A picture may borrow another one's.</summary>
    static bool HasCharacter(string path)
    {
        var picture = File.ReadAllText(path);
        // The name is tested first, and again for a borrowed picture, so borrowing from vip1.svg
        // doesn't count as a character.
        return !InLatin().IsMatch(Path.GetFileName(path))
            && (Glyph().IsMatch(picture) || picture.Contains("<text", StringComparison.Ordinal)
                || Borrowed().Match(picture) is { Success: true } other && HasCharacter(Path.Combine(Path.GetDirectoryName(path)!, other.Groups[1].Value)));
    }

    [GeneratedRegex("""transform="translate\([0-9. ]+\)" d="M[^"]{150,}""")]
    private static partial Regex Glyph();

    /// <summary>
    /// Without a # in the link, so a reference to a shape inside the same picture isn't taken for a
    /// file.
    /// </summary>
    [GeneratedRegex("""<use href="([^"#]+\.svg)"/>""")]
    private static partial Regex Borrowed();

    [GeneratedRegex("""^(vip|gm|GameUIUpx|\d)""")]
    private static partial Regex InLatin();
}
