/*
 * Pins down what AppUtils does with texts, colours and the settings of the current player, by
 * comparing results with fixed examples.
 */
namespace Game.Tests.Core;

public class AppUtilsTests : GameTest
{
    /// <summary>
    /// An inserted text isn't searched again: "a{}" keeps its braces and "b" goes unused. A
    /// placeholder without an argument stays as it is.
    /// </summary>
    [Theory]
    [InlineData("『{}』要{}级才能开启", "『帮派』要30级才能开启", "帮派", "30")]
    [InlineData("{}-{}", "ab-{}", "a{}", "b")]
    [InlineData("{}", "$0", "$0", "surplus")]
    [InlineData("{}", "{}")]
    public void Placeholders_are_filled_in_turn(string text, string filled, params string[] arguments) =>
        Assert.Equal(filled, AppUtils.toText(text, arguments));

    /// <summary>
    /// Eight columns fit, a Chinese character taking two: "abc一二" makes 7 and one more would make
    /// 9. "李_白_S1" is just 8 wide, yet loses its last "_" part.
    /// </summary>
    [Theory]
    [InlineData("abcdefghij", "abcdefgh")]
    [InlineData("一二三四五六七", "一二三四")]
    [InlineData("abc一二三", "abc一二")]
    [InlineData("李_白_S1", "李_白")]
    [InlineData("", "")]
    public void Names_are_shortened_for_lists(string name, string shown) => Assert.Equal(shown, AppUtils.PlayerNameProcessor(name));

    [Fact]
    public void Colour_tags_and_signs()
    {
        Assert.Equal("[FED36A]A[-]", AppUtils.createColorText("A", "FED36A"));
        Assert.Equal("[0000FF]A[-]", AppUtils.createColorText("A", 0xFF));
        Assert.Equal(["+0", "+2.5", "-2"], new[] { 0, 2.5f, -2 }.Select(AppUtils.valueStrWithSign));
        Assert.Equal(new Colour(180 / 255f, 1, 196 / 255f), AppUtils.GetColorByItemQuality(2));
    }

    [Fact]
    public void Settings_belong_to_one_player()
    {
        AppUtils.LocalPlayerId = "7";
        AppUtils.SaveLocalString("MusicVolume", "0.5");
        AppUtils.SaveLocalInt("UsePool", 1);
        AppUtils.LocalPlayerId = "8";
        // Keys are stored as "7_UsePool", so player 8 finds defaults and deletes nothing of player
        // 7's.
        Assert.Equal(("", 0, false), (AppUtils.LoadLocalString("MusicVolume"), AppUtils.LoadLocalInt("UsePool"), AppUtils.HasKey("UsePool")));
        AppUtils.DeletePlayerPrefsKey("UsePool");
        Assert.Equal(("0.5", 1), (Preferences.GetText("7_MusicVolume"), Preferences.GetInt("7_UsePool")));
    }
}
