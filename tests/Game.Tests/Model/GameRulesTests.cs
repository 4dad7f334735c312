/*
 * Checks the lookups that turn table rows into rule values, monsters, descriptions and colours.
 * The constructor hands Rows the tables for the rule and attribute tests; the monster test adds
 * its own, and the pet colours are worked out from objects built on the spot. Gaps in the rows
 * matter: rule 4 and a share of 0.6 have none, which is how the tests reach the fallbacks.
 */
namespace Game.Tests.Model;

public class GameRulesTests : GameTest
{
    public GameRulesTests() => Rows(
        new StaticConfig { id = 1, value = "10000" }, new StaticConfig { id = 2, value = "-2.9" }, new StaticConfig { id = 3, value = "16777217" },
        new StaticConfig { id = 5, value = "1001-5" },
        new QVProperty { id = 0, name = "零" }, new QVProperty { id = 1, name = "攻击", percent = true }, new QVProperty { id = 2, name = "生命" },
        new PropertyRarity { id = 1, min = 0, max = 0.2f }, new PropertyRarity { id = 2, min = 0.2f, max = 0.5f }, new PropertyRarity { id = 5, min = 0.9f, max = 1 });

    /// <summary>
    /// Read whole, rule 2 loses its fraction towards zero: -2.9 gives -2. Rule 3 is 2^24 + 1, which
    /// a float can't hold, so its factor is 16777216.
    /// </summary>
    [Theory]
    [InlineData(1, 10000, 10000)]
    [InlineData(2, -2, -2.9f)]
    [InlineData(3, 16777217, 16777216)]
    [InlineData(4, -1, -1)]
    public void Rules_come_from_the_server_or_the_code(int key, int whole, float factor)
    {
        Assert.Equal(whole, GameRules.GetStaticConfigValue(key, -1));
        Assert.Equal(factor, GameRules.getBaseFactor(key, -1));
    }

    [Fact]
    public void A_rule_may_name_a_thing()
    {
        Assert.True(GameRules.getBaseFactorItem(5) is { itemId: 1001, count: 5 });
        Assert.Null(GameRules.getBaseFactorItem(4));
    }

    [Fact]
    public void Monsters_are_found_by_their_tollgate()
    {
        // tollgateId is text while the lookup takes a number, so "nowhere" has to be passed over
        // without failing. Matches keep the table's order, 3 before 1.
        Rows(new Monster { id = 3, tollgateId = "7" }, new Monster { id = 1, tollgateId = "7" }, new Monster { id = 2, tollgateId = "nowhere" });
        Assert.Equal([3, 1], SpecialDataHandler.GetMonster(7)?.Select(static monster => monster.id));
        Assert.Null(SpecialDataHandler.GetMonster(8));
    }

    [Fact]
    public void Attributes_are_described_and_coloured()
    {
        // A percent property counts hundredths of a percent, so 250 reads 2.5%.
        Assert.Equal("[549686]攻击[-]    [00FF1E]+2.5%[-]", EquipmentValues.GetPropertyDescription(1, 250));
        Assert.Equal("[549686]生命[-]    [00FF1E]+250[-]", EquipmentValues.GetPropertyDescription(2, 250));
        Assert.Equal("", EquipmentValues.GetPropertyDescription(0, 250));
        // An upper bound belongs to its own row: 0.2 still has the first row's colour, 0.5 the
        // second's.
        Assert.Equal(["FFFFFF", "FFFFFF", "5CD880", "FFFFFF", "FFA853"], new[] { 0, 0.2f, 0.5f, 0.6f, 1 }.Select(EquipmentValues.GetRefreshColorStringByPercent));
    }

    [Theory]
    [InlineData(0, 1, 9, "ff0000", "red", "Red")]
    [InlineData(0, 9, 1, "ffffff", "white", "White")]
    [InlineData(2, 6, 1, "e864b7", "sj_puple", "Blue")]
    [InlineData(2, 19, 1, "fa03f1", "sj_pink", "Pink")]
    public void A_pet_is_coloured_by_its_own_cultivation_or_level(int variety, int cultivation, int level, string colour, string frame, string effect)
    {
        // Variety 0 goes by level and variety 2 by cultivation, which a species holds as
        // initCultivationId.
        var species = new Pet { variety = variety, initCultivationId = cultivation, level = level };
        var pet = new PetDto { pet = species, cultivationId = cultivation, level = level };
        Assert.Equal((colour, frame), (AppUtils.GetColorByPetQuality(species), AppUtils.GetPetQualityUIAtlasName(species)));
        Assert.Equal((colour, frame, effect), (AppUtils.GetColorByPetQuality(pet), AppUtils.GetPetQualityUIAtlasName(pet), AppUtils.GetEffectColor(pet)));
    }
}
