/*
 * Builds items in code, lets ItemTipManager write their tips into a label and compares the text
 * with its colour codes. Nearly all tests go through Describe, and rows that a tip looks up, such
 * as properties, races and pets, must be stored with Rows before that. What a tip says also
 * depends on the fields around the item, such as uniqueId, extra and expireAt, and on the pet
 * passed along, so the tests vary those while the item stays the same.
 */
namespace Game.Tests.UI;

public class MainItemTipTests : MainWindowTest
{
    /// <summary>
    /// One plain property and one in percent, because a tip prints their effects differently: +15
    /// for the first, +12.5% for the second.
    /// </summary>
    static readonly QVProperty Strength = new() { id = 1, name = "力量" }, Critical = new() { id = 2, name = "暴击", percent = true };

    [Fact]
    public void Ordinary_items_tell_what_they_are_for_and_worth()
    {
        Assert.Equal("""
            [62cc67]回春丹[-]

            [FFFFFF]物品类型:[-][FED36A]药品[-]
            [FFFFFF]等级需求: [-][FF0000]40~60[-]
            [FFFFFF]可堆叠: [-][FED36A]1~99[-]

            [FF9900]恢复气血[-]

            [FFFFFF]出售价格: [-][FED36A]20铜贝[-]
            """, Describe(new() { item = new QVItem { name = "回春丹", quality = 2, itemType = 1, levelLowerLimit = 40, levelUpperLimit = 60, maxOverlay = 99, description = "恢复气血", salePrice = 20 } }));
    }

    [Fact]
    public void A_gem_tells_what_it_gives_and_never_a_level()
    {
        Rows(Critical);
        var tip = Describe(new() { item = new Gem { name = "", itemType = 4, levelLowerLimit = 9, mainPropertyId = 2, mainPropertyEffect = 1250, salePrice = -1 } });
        // The effect of a percent property is stored in hundredths of a percent, so 1250 reads
        // 12.5%. The price of -1 makes the gem unsellable, and its levelLowerLimit of 9 must not
        // show up.
        Assert.Contains("[5FFFC5]暴击[-][5FFFC5] +12.5%[-]", tip);
        Assert.Contains("[FED36A]无法出售[-]", tip);
        Assert.DoesNotContain("等级需求", tip);
    }

    [Theory]
    [InlineData(0, "[FED36A]永久")]
    [InlineData(-1, "[ff4b4b]已过期")]
    [InlineData(59, "[FED36A]即将过期")]
    [InlineData(90 * 60, "[FED36A]1 小时30 分钟")]
    [InlineData(3 * 86400 + 5, "[FED36A]3 天")]
    public void Clothes_tell_how_long_they_last(int seconds, string time)
    {
        // An expireAt of 0 means no end, so the row with 0 seconds passes 0 itself and not the
        // present time. The others are turned into milliseconds from now: 59 seconds only read as
        // ending soon, 90 minutes as hours and minutes, and 3 days with 5 seconds as days alone.
        Assert.Contains($"剩余时间：[-]{time}[-]", Describe(new() { item = MakeDress(), expireAt = seconds == 0 ? 0 : SystemTimeManager.time + seconds * 1000L }));
    }

    [Theory]
    [InlineData("", "30 天")]
    [InlineData("7", "永久")]
    public void Clothes_on_offer_tell_how_long_they_will_last(string uniqueId, string time)
    {
        var dress = MakeDress();
        // applyTime is in minutes, so this is 30 days. It is told only while uniqueId is empty;
        // with an id, the missing expireAt makes the clothes permanent.
        dress.applyTime = 30 * 24 * 60;
        Assert.Contains($"剩余时间：[-][FED36A]{time}[-]", Describe(new() { item = dress, uniqueId = uniqueId }));
    }

    [Fact]
    public void Equipment_tells_its_values_by_aura_and_star()
    {
        var star = new EquipmentStar { id = 2, factor = 20000, fixValue = 3 };
        Rows(Strength, Critical, star, new EquipmentStar { id = 0, factor = 10000 },
            new PropertyRefresh { seat = 0, gradeUpperLimit = 99, propertyId = [1], formula = [0], factor1 = [1], factor2 = [0], minEffect = [10], maxEffect = [20] });
        var sword = new Equipment
        {
            id = 5,
            name = "赤霄",
            itemType = 0,
            partType = "0",
            levelLowerLimit = 31,
            extraCount = 2,
            mainPropertyId = [1, 2],
            mainPropertyEffect = [100, 500],
            factor1 = [1, 1],
            factor2 = [0, 0],
            factor3 = [0.125, 1],
            ignoreStarId = [0, 1],
            suitId = 7,
            suit = new Suit { name = "七星", needCount = [2, 3], propertyId = [1, 2], propertyEffect = [30, 1] },
        };
        // As it will be at the level from which on it can be worn.
        var offered = Describe(new() { item = sword });
        // The number fits 100 * 0.125 = 12.5, rounded up to 13.
        Assert.Contains("力量: [-][2aff00]13[-]", offered);
        Assert.Contains("灵气: [-][d18c48]31[-]", offered);

        var worn = new EquipmentDto
        {
            equipment = sword,
            equipmentExtraDto = new() { nimbus = 75, starId = 2, star = star, holeCount = 1, embedGemList = [], extraPropertyList = [new() { id = 1, effect = 15, property = Strength }] },
        };
        // Wearing the sword twice makes two pieces of the suit, so the line for 2 pieces is lit
        // and the one for 3 stays grey.
        var pet = new PetDto { name = "墨尾狸", grade = 31, equipmentDtos = [worn, worn] };
        var tip = Describe(new() { item = sword, extra = worn, uniqueId = "" }, pet);
        Assert.StartsWith("[ffffff]赤霄[-][2aff00] +2[-]   [FED36A]武器[-]\n", tip);
        // Strength fits 12.5 * 2 + 3 = 28, with the star's factor in ten-thousandths and rounding
        // left to the end. Critical stays at 5% because its ignoreStarId is 1. One of two extra
        // properties is given, so the other reads 未鉴定, and the single hole without a gem reads
        // 未镶嵌. Suit effects are divided by the pieces needed: 30 / 2 = 15 and 1 / 3 = 33%.
        foreach (var line in (ReadOnlySpan<string>)
        [
            "[d18c48]使用等级: [-][d18c48]31[-]", "力量: [-][2aff00]28[-]", "暴击: [-][2aff00]5%[-]", "[636363]未鉴定[-]", "[636363]未镶嵌[-]",
            "[FED36A]  2件: 力量+15[-]", "[636363]  3件: 暴击+33%[-]",
        ])
            Assert.Contains(line, tip);
        // The same sword on the same pet: only the full flag takes the suit out of the tip.
        Assert.DoesNotContain("套装", Describe(new() { item = sword, extra = worn }, pet, full: false));
    }

    /// <summary>The first letter says whom it is for: races, pets, both or anybody.</summary>
    [Theory]
    [InlineData("p", "墨尾狸", "(墨尾狸 )有效", true, true)]
    [InlineData("p", "荷盖蛙", "(墨尾狸 )有效", false, true)]
    [InlineData("r", "荷盖蛙", "(狐 有效)", true, true)]
    [InlineData("b", "墨尾狸", "狐 有效 (墨尾狸 )有效", true, false)]
    [InlineData("b", null, "狐 有效 (墨尾狸 )有效", false, true)]
    [InlineData("n", "墨尾狸", null, false, false)]
    [InlineData("n", null, null, false, true)]
    public void An_artifact_wakes_on_the_right_pet(string forWhom, string? wearer, string? whom, bool isAwake, bool tellsTricks)
    {
        var race = new Race { id = 1, name = "狐" };
        Rows(race, new Pet { id = 11, name = "墨尾狸" });
        // Pet 11 is listed for "p" and "b", race 1 for "r" and "b". With "n" both lists are empty,
        // and the tip has no line about whom the artifact serves.
        var bell = MakeBell(forWhom is "p" or "b" ? "11" : "");
        bell.increaseGrade = [2, 1];
        bell.collectionRace = forWhom is "r" or "b" ? "1" : "";
        var pet = wearer is null ? null : new PetDto { name = wearer, race = race, equipmentDtos = [] };
        var tip = Describe(new() { item = bell, extra = pet is null ? null : new EquipmentDto(), uniqueId = "" }, pet);
        var colour = isAwake ? "00FF00" : "FF0000";
        if (whom is null)
            Assert.DoesNotContain("神器属性", tip);
        else
            Assert.Contains($"[549686]神器属性 [-][{colour}]{whom}[-]", tip);
        // The +3 is the sum of the two values in increaseGrade. It is looked for in the colour
        // that goes with isAwake, green or grey, so a false in the row means that it is absent in
        // that colour.
        Assert.Equal(tellsTricks, tip.Contains($"所有特技等级[-][{(isAwake ? "00FF00" : "636363")}] +3[-]"));
    }

    [Fact]
    public void English_parts_its_words()
    {
        Rows(Strength, new Pet { id = 11, name = "墨尾狸" }, new Pet { id = 12, name = "荷盖蛙" });
        // The rows hold Chinese names; the English ones come from the localization files that the
        // base class packages, so a change to those texts can break this test.
        I18nMessagesManager.SetLanguage("en");
        Assert.Equal("1 d 2 h", DateUtil.getVipTime(26 * 3600));
        Assert.Contains("1 h 30 min", Describe(new() { item = MakeDress(), expireAt = SystemTimeManager.time + 90 * 60_000 }));
        var bell = MakeBell("11,12");
        bell.suit = new Suit { name = "", needCount = [2], propertyId = [1], propertyEffect = [30] };
        var tip = Describe(new() { item = bell });
        foreach (var part in (ReadOnlySpan<string>)["(Inktail Fox, Lotus Frog) only", "Strength[-][636363] +8", "2 pieces: Strength +15"])
            Assert.Contains(part, tip);
    }

    /// <summary>
    /// A value between 0 and 1 is read as a share, so 0.5 becomes +50%, while 2.5 stays a plain
    /// number. Zero gets a plus sign too.
    /// </summary>
    [Theory]
    [InlineData(0.5f, "+50%")]
    [InlineData(0, "+0")]
    [InlineData(-2, "-2")]
    [InlineData(2.5f, "+2.5")]
    public void Gains_have_a_sign(float value, string text) => Assert.Equal(text, EquipmentValues.getShowValue(value));

    /// <summary>
    /// With no main properties there is nothing to look up, so the tests about clothes need no
    /// property rows.
    /// </summary>
    static DressProp MakeDress() => new() { name = "", itemType = 5, dress = new Dress { mainPropertyId = [], part = 1 } };

    /// <param name="pets">Those that it wakes on.</param>
    static Equipment MakeBell(string pets) =>
        new() { name = "", partType = "0", mainPropertyId = [], mainPropertyEffect = [], rankType = Equipment.RankType_Artifact, power = 8, collectionPet = pets };

    /// <summary>
    /// Each call adds a new label, so several tips in one test can't mix. The text is there as soon
    /// as showItem returns, without a step of the game.
    /// </summary>
    string Describe(PackItemDto item, PetDto? pet = null, bool full = true)
    {
        var label = Layer.AddChild("Tip").Add<Label>();
        ItemTipManager.Instance.showItem(item, label, pet, full);
        return label.Text;
    }
}
