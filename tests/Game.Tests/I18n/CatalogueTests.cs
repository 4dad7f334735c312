/*
 * Checks the catalogue reader on files that MoFileWriter builds in memory, so each case controls
 * every byte. A text is looked up whole, then by phrases, and also backwards from translation to
 * source. Damaged files must fail in the constructor, before a lookup is possible.
 */
using System.Buffers.Binary;

namespace Game.Tests.I18n;

public class CatalogueTests
{
    /// <summary>
    /// For a source given twice the first translation wins, and "Power" leads back to the first
    /// source that has it. An empty translation leaves the source as it is, but an empty first form
    /// before a \0 is a real, empty result.
    /// </summary>
    static readonly (string, string)[] Pairs =
    [
        ("", "Language: en"), ("攻击", "Attack"), ("攻击力", "Power"), ("攻击力", "Second"), ("次", "Time"), ("个物品", "item\0items"),
        ("无", ""), ("空的", "\0x"), ("100", "hundred"), ("Strength", "Power"),
    ];

    /// <summary>
    /// A phrase touching other Chinese characters stays, while digits, "·" and "！" set it free. A
    /// comma does not: in "攻击，快跑！攻击" the first word stays because its neighbour 快跑 is unknown.
    /// </summary>
    [Theory]
    [InlineData("攻击", "Attack")]
    [InlineData("攻击力+5，攻击！", "Power+5，Attack！")]
    [InlineData("攻击次", "攻击次")]
    [InlineData("猛攻击", "猛攻击")]
    [InlineData("猛·攻击", "猛·Attack")]
    [InlineData("攻击，攻击力", "Attack，Power")]
    [InlineData("攻击，快跑！攻击", "攻击，快跑！Attack")]
    [InlineData("快跑，攻击", "快跑，攻击")]
    [InlineData("个物品", "item")]
    [InlineData("3个物品", "3item")]
    [InlineData("无", "无")]
    [InlineData("空的", "")]
    [InlineData("空的+攻击", "+Attack")]
    [InlineData("unknown 5", "unknown 5")]
    [InlineData("", "")]
    public void A_text_is_translated_whole_or_by_the_phrases_that_stand_alone(string source, string translation)
    {
        foreach (var bigEndian in (ReadOnlySpan<bool>)[false, true])
        {
            var catalogue = new I18nGettextReader(MoFileWriter.Write(bigEndian, Pairs));
            Assert.Equal(translation, catalogue.translate(source));
            // The second call checks that asking again gives the same answer.
            Assert.Equal(translation, catalogue.translate(source));
            Assert.Equal("攻击力", catalogue.getSourceText("Power"));
            Assert.Equal(9, catalogue.EntryCount);
        }
    }

    /// <summary>A server's message may be of any length, and the game waits for it.</summary>
    [Fact]
    public void A_long_list_of_known_words_does_not_hold_the_game() => Effort.AssertGrowsWithWork(200_000, static words =>
        Assert.Equal(string.Join('，', Enumerable.Repeat("Attack", words)),
            new I18nGettextReader(MoFileWriter.Write(false, Pairs)).translate(string.Join('，', Enumerable.Repeat("攻击", words)))));

    [Fact]
    public void A_word_has_a_translation_for_each_meaning()
    {
        var catalogue = new I18nGettextReader(MoFileWriter.Write(false, ("装备", "Gear"), ("button\u0004装备", "Equip")));
        Assert.Equal(("Gear", "Equip", null), (catalogue.translate("装备"), catalogue.translate("装备", "button"), catalogue.translate("装备", "tab")));
        Assert.Equal("装备", catalogue.getSourceText("Equip"));
    }

    /// <summary>
    /// The offsets hit the magic value, revision, entry count, both table offsets and the length of
    /// the first source. That file has 46 bytes and its first text starts at 44, so a length of 3
    /// ends at 47, outside.
    /// </summary>
    [Theory]
    [InlineData(0, 0x12345678u, "MO file has an invalid magic value.")]
    [InlineData(4, 0x10000u, "MO file revision is not supported: 65536")]
    [InlineData(8, 1_000_001u, "MO file contains too many entries.")]
    [InlineData(8, 1_000_000u, "MO descriptor table points outside the file.")]
    [InlineData(12, 0x80000000u, "MO table offset exceeds the supported size.")]
    [InlineData(16, 0x7FFFFFFFu, "MO descriptor table points outside the file.")]
    [InlineData(28, 3u, "MO string points outside the file.")]
    [InlineData(28, 0x80000000u, "MO string descriptor exceeds the supported size.")]
    public void A_damaged_file_is_refused_with_the_reason(int offset, uint value, string reason)
    {
        var file = MoFileWriter.Write(false, ("a", "b"));
        // Reading the file intact first proves that the changed number alone causes the refusal.
        _ = new I18nGettextReader(file);
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(offset), value);
        Assert.Equal(reason, Assert.Throws<InvalidDataException>(() => new I18nGettextReader(file)).Message);
    }

    [Fact]
    public void The_shortest_file_is_a_header()
    {
        var file = MoFileWriter.Write(false);
        Assert.Equal(0, new I18nGettextReader(file).EntryCount);
        Assert.Throws<InvalidDataException>(() => new I18nGettextReader(file[..^1]));
    }
}
