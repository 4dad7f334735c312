/*
 * Checks the pet cage: the order and filters of its lists, and how it stays in line with the
 * battle line-up held by PlayerModel. Load hands the cage a record directly, without a request;
 * later changes are pushed through the server. A line-up is written into Me, the record
 * PlayerModel was given, before Load runs. Several tests then ask both models for the same pet,
 * because a new record has to replace the old one in both.
 */
namespace Game.Tests.Model;

public class PetCageTests : ModelTest
{
    static PetCageModel Cage => PetCageModel.Instance;

    [Fact]
    public void Fighters_lead_every_list_and_gods_the_rest()
    {
        Me.lineupDto = new LineupDto { first = [Entry("first")], bench = [Entry("bench")] };
        Load(
            Pet("plain 50", grade: 50, level: 3), Pet("plain 50 low", grade: 50, level: 2), Pet("kind 2", kind: 2), Pet("kind 1", kind: 1),
            Pet("god 10", grade: 10, variety: 1, realm: 2), Pet("god 10 high", grade: 10, variety: 1, realm: 5), Pet("god 20", grade: 20, variety: 1),
            Pet("bench", grade: 90), Pet("first"));
        // After the line-up come the gods, variety 1, by falling grade and then falling realm. The
        // rest follow by falling grade and level, and then by rising kind.
        Assert.Equal(
            ["first", "bench", "god 20", "god 10 high", "god 10", "plain 50", "plain 50 low", "kind 1", "kind 2"],
            Ids(Cage.getPets()));
        Assert.Equal(["first", "bench", "plain 50", "plain 50 low", "kind 1", "kind 2"], Ids(Cage.getPetsWithoutGod()));
        // Material is offered weakest first and leaves out the line-up. Plain pets run in the
        // reverse of their order above, and the gods follow with realms 0, 2 and 5.
        Assert.Equal(
            ["kind 2", "kind 1", "plain 50 low", "plain 50", "god 20", "god 10", "god 10 high"],
            Ids(Cage.getMaterialPets(Pet("other"), isGod: false, isAdvance: false)));
        // Nine pets less the two in the line-up.
        Assert.Equal(7, Cage.getOffLinePets().Count);
    }

    [Fact]
    public void An_advance_takes_pets_of_the_same_stage_and_way()
    {
        Load(
            Pet("me", level: 4), Pet("same", level: 4), Pet("lower", level: 3), Pet("god", variety: 1, level: 4, realm: 4),
            Pet("low god", variety: 1, level: 3));
        // A plain pet needs others of its own level: the god at level 4 is left out, and so is the
        // pet itself.
        Assert.Equal(["same"], Ids(Cage.getMaterialPets(Cage.GetPetDto("me")!, isGod: false, isAdvance: true)));
        // Level 1 against the other god's 4 shows that gods are matched by realm, here 4, and not
        // by level.
        var god = Pet("another god", variety: 1, level: 1, realm: 4);
        Assert.Equal(["god"], Ids(Cage.getMaterialPets(god, isGod: true, isAdvance: true)));
        // The list only looks.
        Assert.Equal((1, 0), (god.level, Cage.GetPetDto("me")!.cultivationId));
    }

    [Fact]
    public void Only_grown_pets_of_the_right_nature_are_mixed()
    {
        Rows(
            new StaticConfig { id = QVStaticConfigs.PET_COMPOSE_PET_GRADE_LIMIT, value = "15" },
            new StaticConfig { id = QVStaticConfigs.PET_COMPOSE_PET_GRADE_SPACE, value = "10" });
        Load(
            Pet("yang", grade: 20, nature: 1), Pet("yin", grade: 20, nature: 2), Pet("both", grade: 21, nature: 3),
            Pet("young", grade: 19, nature: 1), Pet("god", grade: 30, nature: 1, variety: 1));
        // A limit of 15 with a space of 10 makes 20 the least grade, so 19 is too young. Nature 3
        // serves on both sides, gods are left out even at 30, and the higher grade leads.
        Assert.Equal(["both", "yang"], Ids(Cage.getMixPositivePets()));
        Assert.Equal(["both", "yin"], Ids(Cage.getMixNegativePets()));
        Assert.Equal(20, PetCageModel.LeastGradeToMix);
        // Without the mixing rules, grade and variety don't matter, and the pets keep the order in
        // which they were loaded.
        Assert.Equal(["yang", "both", "young", "god"], Ids(Cage.getPositivePets()));
        Assert.Equal(["yin", "both"], Ids(Cage.getNegativePets()));
    }

    [Fact]
    public void A_pet_is_gained_until_the_cage_is_full_and_another_is_let_go()
    {
        Rows(new Pet { id = 1, name = "青鸾" }, new TraceType { id = 104 });
        Load(Pet("a"));
        Cage.setCapability(2);
        Assert.False(Cage.isFull());
        var shown = new List<string>();
        Cage.PetWon += pet => shown.Add(pet.pet!.name);
        // The pushed pets carry no species name; the one shown is found in the table by petId.
        Push(new PetAddNotify { pets = [Pet("b"), Pet("c")], traceTypeId = 104, lineupPets = [new SimpleLineupPetDto { id = "b", first = true, position = 3 }] });
        Push(new PetAddNotify { pets = [Pet("d")], traceTypeId = 303, lineupPets = [] });
        // Three pets came in two pushes, yet there is just one show.
        Assert.Equal(["青鸾"], shown);
        // A push is not held back by the capability: the cage holds 4 with room for 2.
        Assert.Equal((4, true), (Cage.GetPetsCount(), Cage.isFull()));
        Assert.Same(Cage.GetPetDto("b"), PlayerModel.Instance.GetPetDtoInBattleLine("b"));
        // Letting a pet go takes it out of the line-up as well, and an id that isn't there is
        // passed over.
        Cage.removePet(["b", "c", "gone"]);
        Assert.Equal(["a", "d"], Ids(Cage.getPets()).Order());
        Assert.False(PlayerModel.Instance.isPetInBattleLine("b"));
        Assert.Equal(2, Cage.GetPetCageDto()!.pets.Count);
    }

    [Fact]
    public void New_pets_and_levels_are_counted()
    {
        Rows(new Pet { id = 1, name = "青鸾", level = 2 }, new TraceType { id = 104, name = "出售物品" }, new TraceType { id = 501, name = "任务" });
        Load(Pet("a"));
        // Ways 104 and 303 leave no line. 501 is written with the name from its row, and 9, which
        // has no row, as an unknown way.
        foreach (var way in (int[])[104, 303, 501, 9])
            Push(new PetAddNotify { pets = [Pet("b" + way)], traceTypeId = way, lineupPets = [] });
        Push(new PetUpgradeNotify { oldGrade = 1, playerPet = new() { id = "b501", grade = 2 } });
        Push(new PlayerExpNotify { playerId = MyId, oldGrade = Me.grade, grade = Me.grade + 1 });
        Assert.Equal(["妖灵获得 任务 青鸾_2", "妖灵获得 未知途径 青鸾_2", "妖灵等级 Lv_2 青鸾", $"人物等级 Lv_{Me.grade}"],
            Lines.Where(static line => line.Contains("Event=")).Select(static line => line.Split("Event=")[1]));
    }

    [Fact]
    public void A_new_record_takes_the_old_one_s_place_everywhere()
    {
        Me.lineupDto = new LineupDto { first = [Entry("a")], bench = [] };
        Load(Pet("a"), Pet("b"));
        var heard = new List<string>();
        Cage.OnCurrPetUpDate += () => heard.Add("current");
        PetDtoNotifyListener.onPetDtoUpdated += pet => heard.Add(pet.id);
        Assert.Equal("a", Cage.CurrPet!.id);
        Push(Pet("b"));
        Push(Pet("a", grade: 7));
        // Only the change of the current pet raises OnCurrPetUpDate, and it does so before the
        // listener hears the pet's id.
        Assert.Equal(["b", "current", "a"], heard);
        Assert.Same(Cage.GetPetDto("a"), PlayerModel.Instance.GetPetDtoInBattleLine("a"));
        // This push carries a single value, so the grade of 7 from the record before must survive
        // it.
        Push(new PetIntimateNotify { playerPetId = "a", intimate = 40 });
        Assert.Equal((7, 40), (Cage.CurrPet.grade, Cage.CurrPet.intimate));
        Assert.Same(Cage.CurrPet, PlayerModel.Instance.GetPetDtoInBattleLine("a"));
        // A pushed line-up brings whole records, and these replace the cage's record and the
        // current pet too.
        Push(new LineupDto { first = [], bench = [new LineupPetDto { petDto = Pet("a", grade: 8) }] });
        Assert.Equal((8, true), (Cage.CurrPet.grade, PlayerModel.Instance.isPetInBattleLineBench("a")));
    }

    [Fact]
    public void The_line_up_keeps_its_pets_until_the_cage_has_come()
    {
        Me.lineupDto = new LineupDto { first = [Entry("a"), Entry("sold")], bench = [] };
        // Touches the line-up while the cage is still unknown. A pet missing from the cage may be
        // dropped only after Load, or the line-up would be emptied too early.
        Push(new PetIntimateNotify { playerPetId = "a" });
        Assert.True(PlayerModel.Instance.isPetInBattleLine("sold"));
        Load(Pet("a"));
        Assert.Equal((true, false), (PlayerModel.Instance.isPetInBattleLine("a"), PlayerModel.Instance.isPetInBattleLine("sold")));
    }

    /// <summary>
    /// The bench factor counts ten-thousandths, so 5000 is half: 100 gives 50, and 3 gives 1, cut
    /// down from 1.5. A pet named in done gets nothing here, while null and an empty list both
    /// leave nobody out.
    /// </summary>
    [Theory]
    [InlineData(100, null, 100, 50)]
    [InlineData(3, null, 3, 1)]
    [InlineData(100, "first", 0, 50)]
    [InlineData(100, "", 100, 50)]
    public void Experience_is_shared_with_the_bench(int exp, string? done, int first, int bench)
    {
        // 1000 to the next level keeps these gains clear of the cap.
        Rows(new StaticConfig { id = QVStaticConfigs.BENCH_PET_EXP_FACTOR, value = "5000" }, new PetGrade { id = 1, needExp = [1000] });
        Me.lineupDto = new LineupDto { first = [Entry("first")], bench = [Entry("bench")] };
        Load(Pet("first"), Pet("bench"));
        PlayerModel.Instance.AddPetExp(exp, done is null ? null : done == "" ? [] : [done]);
        Assert.Equal((first, bench), (Cage.GetPetDto("first")!.exp, Cage.GetPetDto("bench")!.exp));
    }

    /// <summary>
    /// With 5 points spent the next step of the series stands at 9, so 9 points reach it and 8
    /// don't. With 9 spent the series is at its end and 18 points open nothing. Grade 2 is too low
    /// even with enough points.
    /// </summary>
    [Theory]
    [InlineData(2, 9, false)]
    [InlineData(3, 9, true)]
    [InlineData(3, 8, false)]
    [InlineData(3, 18, false, 9)]
    public void A_grown_pet_that_can_learn_is_shown(int grade, int points, bool isShown, int spent = 5)
    {
        Rows(
            new SkillSeries { id = 1, skillPoint = [3, 5, 9] }, new PetGrade { id = grade, skillPoint = [points], needExp = [10] },
            new Pet { id = 1, population = 1 });
        var pet = Pet("a");
        pet.petSkillDto = new PetSkillDto { trickId = [], trickGrade = [], skillSeriesDtos = [new SkillSeriesDto { skillSeriesId = 1, skillPoint = spent }] };
        // "b" is loaded first and so is the current pet; the choice moves to "a" only when a skill
        // is in reach.
        Load(Pet("b"), pet);
        var shown = 0;
        Cage.SkillInReach += () => shown++;
        Push(new PetUpgradeNotify { oldGrade = grade - 1, playerPet = new SimplePetDto { id = "a", grade = grade, power = 12 } });
        Assert.Equal((isShown ? 1 : 0, isShown ? "a" : "b"), (shown, Cage.CurrPet!.id));
        // The push brings grade and power, while the skill points come from the PetGrade row of
        // the new grade.
        Assert.Equal((grade, points, 12), (Cage.GetPetDto("a")!.grade, Cage.GetPetDto("a")!.skillPoint, Cage.GetPetDto("a")!.power));
    }

    /// <summary>
    /// Variety 0 is measured by its level against PetLevel, variety 1 by its realm against
    /// Cultivation. At the limit the message depends on whether a further stage exists; below it,
    /// the player's grade is the reason, with 7.9 cut to 7. Level 3 has no row and variety 2 no
    /// rule, so both stay silent.
    /// </summary>
    [Theory]
    [InlineData(0, 30, 1, "小白品阶提升后可提高等级上限")]
    [InlineData(0, 30, 2, "小白已满级")]
    [InlineData(0, 29, 1, "小白不能超过人物7级")]
    [InlineData(0, 30, 3, null)]
    [InlineData(1, 40, 1, "小白境界提升后可提高等级上限")]
    [InlineData(1, 40, 2, "小白已满级")]
    [InlineData(1, 39, 2, "小白不能超过人物7级")]
    [InlineData(2, 30, 1, null)]
    public void A_pet_that_stays_behind_says_why(int variety, int grade, int stage, string? reason)
    {
        Rows(
            new Pet { id = 1, variety = variety, maxCultivationId = 2 },
            new PetLevel { id = 1, maxGrade = 30 }, new PetLevel { id = 2, maxGrade = 30 },
            new Cultivation { id = 1, maxGrade = 40 }, new Cultivation { id = 2, maxGrade = 40 },
            new StaticConfig { id = QVStaticConfigs.PET_OVER_PLAYER_MAX_GRADE, value = "7.9" });
        var pet = Pet("a", grade: grade, level: stage, realm: stage);
        (pet.name, pet.pet) = ("小白", null);
        // With its species cleared, the pet depends on the table row for variety and
        // maxCultivationId. The name is set only here, so the message must take it from the cage's
        // record and not from the push.
        Load(pet);
        // Neither push may be told: the first has a grade other than the cage's, the second
        // belongs to another player.
        Push(new PetNotUpgradeNotify { playerId = MyId, petDto = Pet("a", grade: grade - 1) });
        Push(new PetNotUpgradeNotify { playerId = "2", petDto = Pet("a", grade: grade) });
        Assert.Empty(Told);
        Push(new PetNotUpgradeNotify { playerId = MyId, petDto = Pet("a", grade: grade) });
        Assert.Equal(reason is null ? [] : [reason], Told);
    }

    static LineupPetDto Entry(string id) => new() { petDto = Pet(id) };

    /// <summary>
    /// kind is both the petId and the id of the species, and variety is set on both records, so
    /// either can be read.
    /// </summary>
    static PetDto Pet(string id, int kind = 1, int grade = 1, int level = 1, int variety = 0, int realm = 0, int nature = 1) => new()
    {
        id = id,
        petId = kind,
        grade = grade,
        level = level,
        variety = variety,
        cultivationId = realm,
        nature = nature,
        equipmentDtos = [],
        parentPetId = [],
        pet = new Pet { id = kind, variety = variety, population = 1, materialValue = 1 },
    };

    static IEnumerable<string> Ids(List<PetDto> pets) => pets.Select(pet => pet.id);

    /// <summary>
    /// The capability of 99 keeps the cage from being full unless a test lowers it.
    /// </summary>
    static void Load(params List<PetDto> pets) => Cage.OnUpDate(new PetCageDto { pets = pets, capability = 99, maxCapability = 100, followPetId = "" });
}
