/*
 * Checks the arithmetic behind a pet's figures: battle values lifted by attributes, the sum of
 * equipment, mount and clothes, growth with the level, the forge's results and the single strength
 * figure. Where a formula takes its factors from table rows, the test loads them with Rows before
 * it calls the static helper. The sums also read state outside the pet, namely the mount model and
 * the player's dress, so both are set up before the first sum is taken. Results are compared as
 * exact numbers, so a changed rounding shows up as a failure.
 */
namespace Game.Tests.Model;

public class PetPropertyTests : ModelTest
{
    /// <summary>
    /// Empty entries and ones too short to hold a factor are passed over, so a good entry behind
    /// them still counts.
    /// </summary>
    [Theory]
    [InlineData("1#100#0.5", 125, 175, 125)]
    [InlineData("1#100#x|5#1", 100, 100, 100)]
    [InlineData("||5#1|1#300#2", 150, 200, 150)]
    [InlineData("", 100, 100, 100)]
    public void An_attribute_lifts_a_battle_value(string factors, int first, int second, int third)
    {
        Rows(new StaticConfig { id = QVStaticConfigs.GAME_FACTOR, value = factors });
        // The figures fit value * (1 + b * v / (v + a)), with an entry read as id#a#b and v as the
        // last argument: 100 / 200 * 0.5 adds a quarter and gives 125, 100 / 400 * 2 adds a half
        // and gives 150. The second value gains a further half as long as the entry can be read.
        Assert.Equal((first, second, third), (
            PetPropertyUtils.battleProperty1(1, 100, 1, 0, 100),
            PetPropertyUtils.battleProperty2(1, 100, 1, 0, 100),
            PetPropertyUtils.battleProperty3(1, 100, 1, 0, 100, 100, 100)));
    }

    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(1, 3, 8)]
    [InlineData(1, 7, 18)]
    [InlineData(2, 1000, 2625)]
    [InlineData(3, 1000, 2756)]
    public void Values_grow_with_the_level_and_halves_go_to_the_even(int grade, int value, int result)
    {
        Rows(new StaticConfig { id = QVStaticConfigs.GAME_FACTOR, value = "9#100#2" });
        // At grade 1 the value is multiplied by 2.5, so 1, 3 and 7 land on 2.5, 7.5 and 17.5 and
        // go to the even neighbours 2, 8 and 18. A further grade multiplies by 1.05: 2500 becomes
        // 2625, then 2756.25.
        Assert.Equal(result, PetPropertyUtils.battleProperty2(9, value, grade, 0, 100));
    }

    [Fact]
    public void Equipment_mount_and_clothes_add_up()
    {
        Rows(
            new QVProperty { id = 12 }, new QVProperty { id = 13, percent = true },
            new PetMount { id = 3, mainPropertyId = [12], mainPropertyValue = [10], factor1 = [1], factor2 = [0.5f] },
            new PropertyRefresh { id = 1, seat = 1, gradeUpperLimit = 20, propertyId = [12, 13], formula = [0, 1], factor1 = [1, 0.5], factor2 = [7, 0] });
        PetRidingModel.Instance.InitPetRidingModel([], 3);
        DressDto Clothes(long expireAt) => new()
        {
            expireAt = expireAt,
            dressProp = new DressProp { dress = new Dress { mainPropertyId = [12], mainPropertyValue = [100], factor1 = [1], factor2 = [0] } },
        };
        // The second piece expired long ago; were it counted, the clothes would give 200 instead
        // of 100.
        Me.dress = new PlayerDressDto { dress = [Clothes(long.MaxValue), Clothes(1)] };
        var pet = new PetDto
        {
            equipmentDtos =
            [
                new EquipmentDto
                {
                    // The rule for place 1 takes 10 for one, too.
                    equipment = new Equipment
                    {
                        partType = "10", levelUpperLimit = 20, maxNimbus = 3,
                        mainPropertyId = [5, 12], mainPropertyEffect = [0, 300], factor1 = [0, 2], factor2 = [0, 9], factor3 = [0, 1.5], ignoreStarId = [],
                    },
                    equipmentExtraDto = new EquipmentExtraDto
                    {
                        star = new EquipmentStar { factor = 15000, fixValue = 4 },
                        extraPropertyList = [new ExtraPropertyDto { id = 12, effect = 20 }, new ExtraPropertyDto { id = 13, effect = 150 }, new ExtraPropertyDto { id = 14, effect = 1 }],
                        embedGemList = [new EmbedGemProertyDto { extraProperty = new ExtraPropertyDto { id = 12, effect = 1000 } }],
                    },
                },
            ],
        };
        // 2 to the power of 2, times 450, times 1.5, and 4 and 9; then 27 of the refresh and the gem.
        Assert.Equal(2713 + 27 + 1000, PetPropertyUtils.GetPetEquipmentProperty(pet, 12));
        Assert.Equal((10, 100), (PetPropertyUtils.GetPetMountProperty(12), PetPropertyUtils.GetDressProperty(12)));
        Assert.Equal(3740 + 110, PetPropertyUtils.cal(pet, 12));
        // 3 times 0.5, times 150, in tenths rounded up: 2.3 %, of which the computer keeps 229 hundredths.
        Assert.Equal(229, PetPropertyUtils.GetPetEquipmentProperty(pet, 13));
        // Property 14 has no row in the tables, so the effect of 1 on the equipment adds nothing.
        Assert.Equal(0, PetPropertyUtils.cal(pet, 14));
    }

    /// <summary>
    /// Up to level 65 a level is one step, above it 0.3 of one: level 70 has 64 + 5 * 0.3 = 65.5.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(65, 64)]
    [InlineData(70, 65.5f)]
    [InlineData(117, 79.600006f)]
    public void Above_level_65_equipment_grows_slower(int level, float steps) => Assert.Equal(steps, EquipmentValues.Growth(level));

    [Fact]
    public void The_forge_rounds_up_and_lets_some_values_ignore_the_stars()
    {
        Rows(new EquipmentStar { id = 0, factor = 10000 });
        var star = new EquipmentStar { id = 3, factor = 12000, fixValue = 5 };
        var piece = new Equipment { mainPropertyEffect = [101, 101], ignoreStarId = [0, 1] };
        // 101 * 1.2 * 1.5 = 181.8 is rounded up to 182 once, at the end; the 5 is the star's
        // fixValue.
        Assert.Equal(5 + 2 + 182, EquipmentValues.getMainPropertyValue(star, piece, 0, 1, 2, 1.5, 30));
        // The second entry of ignoreStarId is 1, so the star's factor and fixValue both drop out:
        // 101 * 1.5 = 151.5 becomes 152.
        Assert.Equal(2 + 152, EquipmentValues.getMainPropertyValue(star, piece, 1, 1, 2, 1.5, 30));
        // A rate is held in hundredths of a percent, so the 189 from above is cut to 1%.
        Assert.Equal("1%", EquipmentValues.getMainPropertyValueString(star, piece, new QVProperty { type = QVProperty.PropertyType_Rate }, 0, 1, 2, 1.5, 30));
    }

    [Fact]
    public void Strength_is_one_figure()
    {
        // This has to run before the factors are loaded, as it shows that missing rows give 0 and
        // not an exception.
        Assert.Equal(0, PetPropertyUtils.CombatEffectiveness(10000, 200, 200, 50, 50));
        Rows(new StaticConfig { id = QVStaticConfigs.FIGHTING_FACTOR_1, value = "110" }, new StaticConfig { id = QVStaticConfigs.FIGHTING_FACTOR_2, value = "3" });
        Assert.Equal(60, PetPropertyUtils.CombatEffectiveness(10000, 200, 200, 50, 50));
    }
}
