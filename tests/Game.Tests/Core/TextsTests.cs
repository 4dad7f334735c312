/*
 * Holds the helpers of Texts to fixed examples, along with the item colours of PackItemUtils and
 * the settings that PlayerPreferences keeps for each player. Nearly all are plain calls; only the
 * settings test changes shared state, by switching LocalPlayerId.
 */
namespace Game.Tests.Core;

public class TextsTests : GameTest
{
    /// <summary>
    /// Arguments are put in literally: "$0" isn't taken for a regex group, and surplus ones are
    /// ignored.
    /// </summary>
    [Theory]
    [InlineData("『{}』要{}级才能开启", "『帮派』要30级才能开启", "帮派", "30")]
    [InlineData("{}-{}", "ab-{}", "a{}", "b")]
    [InlineData("{}", "$0", "$0", "surplus")]
    [InlineData("{}", "{}")]
    public void Placeholders_are_filled_in_turn(string text, string filled, params string[] arguments) =>
        Assert.Equal(filled, Texts.toText(text, arguments));

    /// <summary>
    /// The limit is a width of 8, so four Chinese characters fill it as eight letters do. A last
    /// "_" part goes even where the name would fit.
    /// </summary>
    [Theory]
    [InlineData("abcdefghij", "abcdefgh")]
    [InlineData("一二三四五六七", "一二三四")]
    [InlineData("abc一二三", "abc一二")]
    [InlineData("李_白_S1", "李_白")]
    [InlineData("", "")]
    public void Names_are_shortened_for_lists(string name, string shown) => Assert.Equal(shown, Texts.PlayerNameProcessor(name));

    /// <summary>
    /// A Chinese character is two wide and is never halved, so a width of 3 holds one.
    /// </summary>
    [Theory]
    [InlineData("契印", 0, "")]
    [InlineData("契印", 3, "契")]
    [InlineData("契印", 4, "契印")]
    [InlineData(null, 4, "")]
    public void Texts_are_cut_to_a_width(string? text, int width, string shown) => Assert.Equal(shown, Texts.SubString(text, width));

    [Fact]
    public void Shares_and_numbers_are_told_from_others()
    {
        // A share lies strictly between -1 and 1 and isn't 0.
        Assert.Equal([false, true, true, false, false], new[] { 0, -0.5f, 0.99f, 1, -1 }.Select(Texts.isPercent));
        // A number needs a digit before its point but none after it. "12\n" is there because "$"
        // in a regex would also match before a final line break.
        Assert.Equal(["12", "12.", "-3.50"], new[] { "12", "12.", "-3.50", ".5", "+1", "", "1.2.3", "12\n" }.Where(Texts.IsNumeric));
    }

    [Fact]
    public void Colour_tags_and_signs()
    {
        Assert.Equal("[FED36A]A[-]", Texts.createColorText("A", "FED36A"));
        // A colour given as a number is padded to six hex digits.
        Assert.Equal("[0000FF]A[-]", Texts.createColorText("A", 0xFF));
        Assert.Equal("<color=#0000FF><size=20>A</size></color>", Texts.createColorAndSizeText("A", 0xFF, 20));
        Assert.Equal(["+0", "+2.5", "-2"], new[] { 0, 2.5f, -2 }.Select(Texts.valueStrWithSign));
        Assert.Equal(new Colour(180 / 255f, 1, 196 / 255f), PackItemUtils.GetColorByItemQuality(2));
    }

    [Fact]
    public void Settings_belong_to_one_player()
    {
        PlayerPreferences.LocalPlayerId = "7";
        PlayerPreferences.SaveLocalString("MusicVolume", "0.5");
        PlayerPreferences.SaveLocalInt("UsePool", 1);
        PlayerPreferences.LocalPlayerId = "8";
        Assert.Equal(("", 0, false), (PlayerPreferences.LoadLocalString("MusicVolume"), PlayerPreferences.LoadLocalInt("UsePool"), PlayerPreferences.HasKey("UsePool")));
        // This deletes under player 8, so player 7's value must still be there.
        PlayerPreferences.DeletePlayerPrefsKey("UsePool");
        Assert.Equal(("0.5", 1), (Preferences.GetText("7_MusicVolume"), Preferences.GetInt("7_UsePool")));
    }
}
