/*
 * Checks the way of a text from its tags to lines on the screen. TextTags splits it into runs of
 * one colour and size, Font measures it in units of the text height, and Label wraps, evens out or
 * shrinks it to LineWidth and MostLines. WrappedText shows the lines that result, while Text keeps
 * what was set. Nearly all labels here are 20 high, and a Chinese character is as wide as it is
 * high, so widths can be counted in characters.
 */
using System.Numerics;

namespace Engine.Tests;

public class TextTests : SceneTest
{
    const string Red = "FF0000FF", Green = "00FF00FF";

    /// <summary>
    /// Expected runs are parted by blanks and written as colour/size:text, with a blank inside a
    /// run shown as "·". A closing tag returns to the colour before: in the third case "[-]" after
    /// b brings back red for c, and the next one leaves d without colour. Surplus closing tags
    /// vanish; brackets that hold no known tag are printed.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("[ff0000]ab[-]c", Red + ":ab c")]
    [InlineData("[FF0000]a[00ff00]b[-]c[-]d", Red + ":a " + Green + ":b " + Red + ":c d")]
    [InlineData("[ff0000]unclosed", Red + ":unclosed")]
    [InlineData("[-][-]surplus[-]", "surplus")]
    [InlineData("a[]b", "a b")]
    [InlineData("[#ff0000]a", Red + ":a")]
    [InlineData("[人型] [12] [fff [gg0000]", "[人型]·[12]·[fff·[gg0000]")]
    [InlineData("two  blanks\n\t", "two··blanks\n\t")]
    [InlineData("<color=#ff0000>a</color>b", Red + ":a b")]
    [InlineData("<color=#00FF00><size=20>a</size>b</color> 1 < 2", Green + "/20:a " + Green + ":b ·1·<·2")]
    [InlineData("</size></color>1<b>", "1<b>")]
    public void Tags_colour_and_size_what_follows_and_other_brackets_print(string text, string expected)
    {
        var runs = TextTags.Read(text).Select(run =>
            (run.Colour is null && run.Size is null ? "" : $"{run.Colour}{(run.Size is { } size ? $"/{size}" : "")}:")
            + text.Substring(run.Start, run.Length).Replace(' ', '·'));
        Assert.Equal(expected, string.Join(' ', runs));
    }

    [Theory]
    [InlineData('[')]
    [InlineData('<')]
    [InlineData('山')]
    public void A_text_without_end_does_not_hold_the_game(char character)
    {
        // All that makes a label search for a fitting layout is switched on at once, and each
        // character is a hard case: "[" and "<" may begin a tag everywhere, and "山" allows a break
        // everywhere.
        var label = NewLabel("", 20);
        label.LineWidth = 300;
        label.MostLines = 3;
        label.Shrinks = true;
        label.IsEven = true;
        Effort.AssertGrowsWithWork(200_000, length =>
        {
            label.Text = new string(character, length);
            Assert.NotEqual("", label.WrappedText);
            Step(2);
            // Emptied so that the next round sets a text that differs from the present one.
            label.Text = "";
        });
    }

    [Fact]
    public void A_text_measures_the_same_at_every_size_and_without_its_tags()
    {
        var font = TestFont.Usual;
        Assert.Equal(font.Measure("ab 墨尾狸").X, font.Measure("[ff0000]ab[-] 墨尾狸").X);
        Assert.Equal(new Vector2(3, 1), font.Measure("墨尾狸"));
        // Unread, the brackets and what they hold count as characters and widen the text.
        Assert.True(font.Measure("[ff0000]ab[-]", readsTags: false).X > font.Measure("ab").X + 4);
        // Widths simply add up, with no kerning between neighbours, so a line can be measured
        // piece by piece.
        Assert.Equal(font.Measure("a_ _b").X, "a_ _b".Sum(letter => font.Measure(letter.ToString()).X), 4);
        var small = NewLabel("伤害 128", 10);
        var large = NewLabel("伤害 128", 20);
        Assert.Equal(2 * small.WorldBounds.Size.X, large.WorldBounds.Size.X, 3);
    }

    /// <summary>
    /// The width is in text heights, and 0 lines means no limit. In "击杀青藤，回来" four characters would
    /// fit, but the comma may not begin the second line, so "藤" moves down with it. Tags take no
    /// width, and a no-break blank (U+00A0) holds its neighbours together.
    /// </summary>
    [Theory]
    // Chinese breaks anywhere, but no line begins with a closing mark or ends with an opening one.
    [InlineData("前往西山昆仑", 4, 0, "前往西山\n昆仑")]
    [InlineData("击杀青藤，回来", 4, 0, "击杀青\n藤，回来")]
    [InlineData("击杀青《藤》", 4, 0, "击杀青\n《藤》")]
    // Latin words and numbers stay whole unless a line can't hold them; blanks hang over the end.
    [InlineData("one two  three", 4.2f, 0, "one two  \nthree")]
    [InlineData("获得12,345元宝", 4, 0, "获得\n12,345\n元宝")]
    [InlineData("妖兽牙x1", 3, 0, "妖兽\n牙x1")]
    [InlineData("击杀青藤(完成)", 6, 0, "击杀青藤\n(完成)")]
    [InlineData("击杀（一二三四五）", 5, 0, "击杀（一二\n三四五）")]
    [InlineData("Red\u00A0Ruby\u00A0×1 Star\u00A0×2", 8, 0, "Red\u00A0Ruby\u00A0×1 \nStar\u00A0×2")]
    [InlineData("abcdefghijklmn", 3, 0, "abcde\nfghijkl\nmn")]
    [InlineData("一\n二三四五", 3, 0, "一\n二三四\n五")]
    [InlineData("[ff0000]一二[-]三四", 3, 0, "[ff0000]一二[-]三\n四")]
    // What finds no room in the last line is left out.
    [InlineData("一二三四五六七", 3, 2, "一二三\n四五六")]
    public void Lines_wrap_where_a_reader_expects_it(string text, float width, int lines, string expected)
    {
        var label = NewLabel(text, 20);
        label.LineWidth = 20 * width;
        label.MostLines = lines;
        Assert.Equal(expected, label.WrappedText);
        // Wrapping must not write its line breaks back into the text.
        Assert.Equal(text, label.Text);
    }

    [Fact]
    public void Even_lines_leave_no_character_alone()
    {
        var label = NewLabel("一二三四五六七八九", 20);
        label.LineWidth = 20 * 8;
        Assert.Equal("一二三四五六七八\n九", label.WrappedText);
        label.IsEven = true;
        // Nine characters need two lines at a width of eight. Evened out they part into 5 and 4
        // instead of 8 and 1.
        Assert.Equal("一二三四五\n六七八九", label.WrappedText);
        label.Text = "Morning Sun";
        label.LineWidth = 20 * 4;
        // Evening out moves breaks only to where a line may break, so the word stays whole.
        Assert.Equal("Morning \nSun", label.WrappedText);
    }

    [Fact]
    public void A_long_name_shrinks_to_its_width_and_keeps_its_scale()
    {
        var label = NewLabel("云中谁寄锦书来", 20);
        label.LineWidth = 100;
        label.MostLines = 1;
        label.Shrinks = true;
        // Seven characters of 20 make 140, so the label shrinks to the 100 it may take.
        Assert.InRange(label.WorldBounds.Size.X, 90, 100);
        Assert.Equal("云中谁寄锦书来", label.WrappedText);
        // Shrinking acts on the drawing only. Were it written to Size, the shorter text below
        // could not return to full height.
        Assert.Equal(new Vector2(20, 20), label.Size);
        label.Text = "云中";
        Assert.Equal(40, label.WorldBounds.Size.X, 3);
    }

    [Fact]
    public void A_font_tells_which_characters_it_has()
    {
        Assert.True(TestFont.Usual.Has('魂'));
        // U+0E01 is a Thai letter, which this font lacks.
        Assert.False(TestFont.Usual.Has('\u0E01'));
        Assert.Throws<InvalidDataException>(() => Font.Read([1, 2, 3], "broken"));
    }

    [Fact]
    public void A_packaged_font_may_be_another_one_with_its_own_size()
    {
        Package(new MemorySource
        {
            { "Fonts/Main.ttf", File.ReadAllBytes(TestFont.Path) },
            { "Fonts/Critical.font", """{"font":"Fonts/Main","size":74}""" },
        });
        var label = NewLabel("-2,846", 20);
        label.Font = Resources.Load<Font>("Fonts/Critical");
        // Takes over the font's size of 74. UnitSize is free of that size, so it equals the
        // measure of the usual font, whose file is the same.
        label.MakePixelPerfect();
        Assert.Equal(74, label.TextHeight);
        Assert.Equal(TestFont.Usual.Measure("-2,846"), label.UnitSize);
    }

    static Label NewLabel(string text, float size)
    {
        var label = new SceneObject("label").Add<Label>();
        (label.Text, label.TextHeight) = (text, size);
        return label;
    }
}
