/*
 * Checks the arithmetic of pet experience, level limits and the message about changed values. The
 * constructor's small table rules the numbers: grades 1 to 3 need 10, 20 and 30, and grade 4 needs
 * 0, which marks the top. PET_OVER_PLAYER_MAX_GRADE has no row at first, so a pet may be 5 grades
 * above its master until the limits test sets 8.
 */
namespace Game.Tests.Model;

public class PetExperienceTests : ModelTest
{
    public PetExperienceTests()
    {
        Rows(
            Grade(1, 10), Grade(2, 20), Grade(3, 30), Grade(4, 0), new PetPartOpenGrade { id = 5, openGrade = 35 },
            new StaticConfig { id = QVStaticConfigs.PET_INTIMATE_LIMIT, value = "100" }, new StaticConfig { id = QVStaticConfigs.PET_OPEN_MAX_GRADE, value = "80" },
            new PetLevel { id = 2, maxGrade = 50 });
    }

    /// <summary>
    /// A gain that would fill the level is refused whole, not trimmed: 4 + 5 gives 9, but 4 + 6
    /// leaves 4. At the top grade nothing is added.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 5, 9)]
    [InlineData(1, 4, 6, 4)]
    [InlineData(4, 4, 1, 4)]
    public void Experience_stops_short_of_the_next_level(int grade, long exp, int gain, long result)
    {
        var pet = Pet(grade, exp);
        PetExperience.AddPetExp(pet, gain);
        Assert.Equal(result, pet.exp);
        PetExperience.AddPetExp(null, 1);
    }

    /// <summary>
    /// Here a level is left only with more than it needs: 4 + 6 stays in grade 1 at 10 of 10, and
    /// one more point gives grade 2 with 1. No gain at all yields zeros.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(6, 1, 10, 10)]
    [InlineData(7, 2, 1, 20)]
    [InlineData(57, 4, 1, 0)]
    public void Experience_lifts_a_pet_to_a_level(long gain, int grade, long current, long most)
    {
        Assert.Equal(grade, PetExperience.GetPetToLevelByExp(Pet(1, 4), gain, out var exp, out var need));
        Assert.Equal((current, most), (exp, need));
    }

    /// <summary>
    /// Here an exact fill does lift the pet: 6 + 20 + 30 = 56 points bring it to grade 4 and 44
    /// remain. Outcome -1 is the end of the table. Outcome -2 is the master's limit, where the pet
    /// stops one short, at 9 of 10; a master of -4 allows grade 1. At the top grade, -1 wins over
    /// -2.
    /// </summary>
    [Theory]
    [InlineData(30, 1, 10, 0, 2, 0, 10, 4, 20)]
    [InlineData(30, 1, 100, -1, 4, 44, 56, 0, 0)]
    [InlineData(30, 4, 100, -1, 4, 100, 0, 0, 0)]
    [InlineData(-4, 1, 100, -2, 1, 95, 5, 9, 10)]
    [InlineData(-5, 1, 100, -2, 1, 95, 5, 9, 10)]
    [InlineData(-5, 4, 100, -1, 4, 100, 0, 0, 0)]
    public void Points_are_eaten_up_to_the_limit(
        int master, int grade, long points, int outcome, int newGrade, long remain, long eaten, long current, long most)
    {
        Me.grade = master;
        var result = PetExperience.GetPetToLevelByExpPoint(
            Pet(grade, 4), points, out var reached, out var left, out var actual, out var onTheWay, out var need);
        Assert.Equal((outcome, newGrade, remain, eaten, current, most), (result, reached, left, actual, onTheWay, need));
    }

    [Fact]
    public void Limits_come_from_stage_realm_and_server()
    {
        Assert.Equal(50, PetExperience.GetPetLevelLimit(new PetDto { level = 2, pet = new Pet() }));
        // A level without a row falls back to PET_OPEN_MAX_GRADE.
        Assert.Equal(80, PetExperience.GetPetLevelLimit(new PetDto { level = 404, pet = new Pet() }));
        Assert.Equal(70, PetExperience.GetPetLevelLimit(new PetDto { pet = new Pet { variety = 1 }, cultivation = new Cultivation { maxGrade = 70 } }));
        Assert.Equal((100, 95), (PetExperience.ChangeIntimacy(90, 20), PetExperience.ChangeIntimacy(90, 5)));
        Assert.Equal((true, false), (PetExperience.IsPlayerAndPetGradeLimit(35), PetExperience.IsPlayerAndPetGradeLimit(34)));
        Assert.Equal((35, 0), (PetExperience.GetPetNeedGradeByEquipmentPart(5), PetExperience.GetPetNeedGradeByEquipmentPart(6)));
        Assert.Equal((true, false), (PetExperience.JudgeEquipmentIsOpenByPetGrade(2, 1), PetExperience.JudgeEquipmentIsOpenByPetGrade(2, 2)));
        // The finished grades count in full: 10 + 20 + 4.
        Assert.Equal(34, PetExperience.GetPetTotalExp(Pet(3, 4)));
        List<PetDto> pets = [Pet(3, 0), Pet(4, 0)];
        // Pets at the top grade are taken out of the list that is passed in.
        PetExperience.BreakThePetsWhichMaxLevel(pets);
        Assert.Equal(3, Assert.Single(pets).grade);
        Rows(new StaticConfig { id = QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE, value = "8" });
        Assert.Equal((true, false), (PetExperience.IsPlayerAndPetGradeLimit(38), PetExperience.IsPlayerAndPetGradeLimit(37)));
    }

    [Fact]
    public void Each_changed_value_of_a_pet_is_told()
    {
        var old = Pet(1, 0);
        var grown = Pet(1, 0);
        (old.initPower, grown.initPower) = (10, 7);
        (old.bpDto, grown.bpDto) = (new() { phyHitRate = 50, toxin = 1 }, new() { phyHitRate = 200, toxin = 3 });
        PetValues.ShowPetUpgradeInfo(old, grown);
        // Only differences are told, joined in one message. The hit rate counts hundredths of a
        // percent, so 150 more reads 1.5%, while toxin is a plain number.
        Assert.Equal("[ff4b4b]力量 -3[-]   [ffeb04]物理命中 +1.5%[-]   [ffeb04]抗毒 +2[-]", Assert.Single(Told));
    }

    /// <summary>
    /// needExp has a single entry, which serves the pets of population 1 built below.
    /// </summary>
    static PetGrade Grade(int id, long need) => new() { id = id, needExp = [need], skillPoint = [id], openEquipmentPart = [1] };

    static PetDto Pet(int grade, long exp) => new() { grade = grade, exp = exp, equipmentDtos = [], pet = new Pet { population = 1 } };
}
