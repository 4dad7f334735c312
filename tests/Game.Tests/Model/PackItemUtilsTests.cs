/*
 * Checks how items are named, coloured and wrapped for a cell of the backpack.
 */
namespace Game.Tests.Model;

public class PackItemUtilsTests : GameTest
{
    /// <summary>
    /// Quality 7 lies past the last colour, 6, and falls back to white in all three forms.
    /// </summary>
    [Theory]
    [InlineData(0, "ffffff", 0xffffff, "白色")]
    [InlineData(2, "62cc67", 0x62cc67, "绿色")]
    [InlineData(6, "ff0000", 0xff0000, "赤色")]
    [InlineData(7, "ffffff", 0xffffff, "白色")]
    public void Names_are_coloured_by_quality(int quality, string text, int number, string name) => Assert.Equal(
        (text, number, name),
        (PackItemUtils.getItemNameColorStr(quality), PackItemUtils.getItemNameColorInt(quality), PackItemUtils.getItemNameColorName(quality)));

    /// <summary>
    /// partType is a list parted by commas, and a blank after the comma does no harm.
    /// </summary>
    [Theory]
    [InlineData("0,1", "武器,仙石")]
    [InlineData("8", "乾")]
    [InlineData("3, 9", "披风,其他")]
    public void Equipment_says_where_it_is_worn(string parts, string names) =>
        Assert.Equal(names, PackItemUtils.getEquipmentPosName(new Equipment { partType = parts }));

    [Fact]
    public void A_cell_shows_one_of_anything()
    {
        var piece = new EquipmentDto { equipment = new Equipment { id = 5 } };
        var cell = PackItemUtils.getPackitemDto(piece)!;
        Assert.Equal((1, 5, piece, piece.equipment), (cell.count, cell.itemId, cell.extra, cell.item));
        // The cast chooses the overload for items, since a bare null would not say which one is
        // meant.
        Assert.Null(PackItemUtils.getPackitemDto((QVItem?)null));
        Assert.Equal("不是装备", PackItemUtils.getEquipmentPosName(null));
    }
}
