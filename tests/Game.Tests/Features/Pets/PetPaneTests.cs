/*
 * Checks the pet cell, the pet panes and the models behind them, with the practice server
 * answering the requests. Screen tests set `Cage.CurrPet` first, because the pane they then open
 * takes its pet from there, and afterwards tap nodes by the end of their paths and read labels or
 * the requests in `Asked`. Other tests call a model directly with made-up values or a replaced
 * table. Server state reaches the client only by an answer or a push, so frames must be stepped
 * before the result is read.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetPaneTests : PetScreenTest
{
    [Fact]
    public void A_cell_shows_what_the_pet_is()
    {
        var cell = PetTextureCell.Make(Layer)!;
        cell.setData(Named("弦月照影鹿"), null);
        Assert.Equal("[f8b700]弦月照影鹿[-][FFFFFF]Lv40[-]", cell.petName.Text);
        Assert.Equal([true, false, false], cell.godStarList.Select(static star => star.Node.Active));
        Assert.Equal((false, "PetMagic", "sj_orange", "zhenpin"), (cell.levelSprte.Node.Active, cell.typeSprite.SpriteName, cell.qualitySprite.SpriteName, cell.raritySprite.SpriteName));
        // The same cell is filled again and again, so each call must also undo what the one before
        // it showed. The two flags switch on the level sprite and the selection here, and the next
        // call, which leaves them out, has to find the selection off and the name empty.
        cell.setData(Named("灯芯猫"), null, true, true);
        Assert.Equal((true, "9", true), (cell.levelSprte.Node.Active, cell.levelSprte.SpriteName, cell.selectSprite.Active));
        Assert.True(cell.mixSprite!.Node.Active && cell.mixSprite.Node.LocalPosition.X < -50);
        cell.setData(Named("绒灯蛾"));
        Assert.Equal(("", "BenchA", false), (cell.petName.Text, cell.battleLineSprite.SpriteName, cell.selectSprite.Active));
        cell.setDataJustIcon(Named("云冠雀"));
        Assert.Equal((false, "PetMagic", false), (cell.battleLineSprite.Node.Active, cell.typeSprite.SpriteName, cell.raritySprite.Node.Active));
        cell.clear();
        Assert.Equal((false, "PetTextureCellPrefab(Clone)"), (cell.Node.Active, cell.Node.Name));
    }

    [Fact]
    public void A_magic_pet_shows_the_critical_chance_with_which_it_fights()
    {
        // The rate must be above zero, or the label could show a bare 0% for the wrong value and
        // still pass.
        Cage.CurrPet = Cage.getPets().Find(static pet => pet is { type: Pet.PetType_Magic, bpDto.magicCritRate: > 0 });
        var pane = Open<PetPropertyNavigatorContent>("PetPropertyNavigatorContentPane");
        // The rate is kept in hundredths of a percent, so 500 reads as 5%. The brackets of the
        // colour tags on both sides make the whole number match; without the first one, 5% would
        // also be found in 15%.
        Assert.Contains($"]{Texts.Number(Cage.CurrPet!.bpDto!.magicCritRate / 100f)}%[", pane.petPhyAttackLal.Text);
    }

    [Fact]
    public void The_attributes_follow_the_pet_that_is_fed()
    {
        Cage.CurrPet = Named("柿子鸮");
        var pane = Open<PetPropertyNavigatorContent>("PetPropertyNavigatorContentPane");
        Assert.Equal("[FFFFFF] Lv 25/48[-]", pane.petLVLal.Text);
        Assert.Equal("[549686]类型：[-][FEF9AD]法术[-]", pane.petType.Text);
        Assert.StartsWith("[549686]法攻：[-][C616FE]", pane.petActionSpeedLal.Text);
        // Kept to show later that new texts in the pane don't shift this label.
        var shape = pane.petShapeTypeLal.Node.LocalPosition;

        Tap("addPetExpBtn");
        Tap("ItemCell_24121");
        // The scripted error answers one request only. The first tap therefore shows the message,
        // and the second, with the same item still chosen, reaches the real module and feeds the
        // pet.
        Server.Script("/backpack/applyToPet", Answers.Error("稍后再试"));
        Tap("useBtn");
        Assert.True(Reads("稍后再试"));
        Tap("useBtn");
        Assert.True(Reads("柿子鸮获得经验20000") && Reads("气血上限 +"));
        Assert.Equal(("[FFFFFF] Lv 27/48[-]", shape), (pane.petLVLal.Text, pane.petShapeTypeLal.Node.LocalPosition));
        Assert.True(Reads("气血上限 +"));
        // The same stack stays chosen, however many came before it.
        Assert.True(Reads("九转妖灵经验丹"));
        Tap("ItemCell_24122");
        Tap("useBtn");
        Assert.True(Reads("已进化次数：1"));
        // This item asks before it is used, so a further tap on the question is needed.
        Tap("ItemCell_24120");
        Tap("useBtn");
        Tap("okBtn");
        Assert.True(Reads("柿子鸮获得经验15000"));
    }

    [Theory]
    [InlineData("attributes", "/backpack/applyToPet ")]
    [InlineData("skills", "/pet/studySkill ")]
    [InlineData("cage", "/pet/drop ")]
    public void The_pet_on_show_gets_what_he_does_whoever_grows_meanwhile(string page, string request)
    {
        // Two different pets: one is on show, and the other gets the server's news in the middle
        // of the action. A page that took its pet from the latest news would send the wrong id.
        var (shown, grown) = (Named("弦月照影鹿"), Named("墨尾狸"));
        Cage.CurrPet = shown;
        switch (page)
        {
            case "attributes":
                Open<PetPropertyNavigatorContent>("PetPropertyNavigatorContentPane");
                Tap("addPetExpBtn");
                Tap("ItemCell_24121");
                // The news comes after the item is chosen and before it is used, where a mix-up
                // would do harm.
                Grow();
                Tap("useBtn");
                break;
            case "skills":
                Open<TabPetSkillInfoContent>("PetSkillContent/PetSkillInfo");
                Grow();
                Tap("Books");
                Tap("ItemCell_20041");
                Tap("underStandBtn");
                Confirm();
                break;
            default:
                Open<PetCageNavigatorContent>("PetCageNavigatorContentPane");
                Grow();
                Tap("sellButton");
                Tap("sellPane/Ok");
                break;
        }
        // Each request is its action and parameters joined by spaces. The space that ends the
        // expected text keeps a longer action name from matching.
        Assert.Contains(Asked, asked => asked.StartsWith(request, StringComparison.Ordinal) && asked.Contains(shown.id, StringComparison.Ordinal));

        void Grow()
        {
            // Proves that the push was handled. Without it the test would also pass if the news
            // never arrived.
            var isTold = false;
            Cage.SkillInReach += () => isTold = true;
            Server.Push(new PetUpgradeNotify { oldGrade = grown.grade, playerPet = new SimplePetDto { id = grown.id, grade = grown.grade + 20 } }, Server.Player(Collector.Account));
            Step();
            Assert.True(isTold);
        }
    }

    /// <summary>
    /// Radii here are multiples of 5, and nothing goes below 0. The last two rows stand on both
    /// sides of an edge: 156 still gives 60, and 157 is the first to give 65.
    /// </summary>
    [Theory]
    [InlineData(-4, 0)]
    [InlineData(0, 0)]
    [InlineData(2, 5)]
    [InlineData(3, 10)]
    [InlineData(144, 60)]
    [InlineData(156, 60)]
    [InlineData(157, 65)]
    public void Corners_lie_further_out_the_higher_the_attribute(int value, float radius) => Assert.Equal(radius, PolygonState.RadiusOf(value));

    /// <summary>
    /// With 10 points in the series, 15 are enough for the pet and 13 are not. The last row has
    /// reached 22, the final entry of the series, so even 99 points leave nothing to learn.
    /// </summary>
    [Theory]
    [InlineData(5, 0, true)]
    [InlineData(15, 10, true)]
    [InlineData(13, 10, false)]
    [InlineData(99, 22, false)]
    public void A_pet_can_learn_when_its_points_pay_for_a_step(int points, int spent, bool canLearn)
    {
        var series = new SkillSeriesDto { skillPoint = spent, skillSeries = new SkillSeries { skillPoint = [5, 10, 18, 22] } };
        var pet = new PetDto { skillPoint = points, petSkillDto = new PetSkillDto { skillSeriesDtos = [series] } };
        Assert.Equal(canLearn, PetLineupSkillUIInfoModel.Instance.JudgeSkillInPet(pet));
    }

    [Fact]
    public void Who_can_learn_is_marked_however_that_has_come()
    {
        PetLineupSkillUIInfoModel.Instance.Start();
        var (player, marks) = (Server.Player(Collector.Account), new List<bool>());
        var (pets, lineup) = (Server.Module<PetModule>().enterCage(player).pets, player.Record.lineupDto!);
        // He hasn't heard of it: the link was lost.
        foreach (var points in (int[])[0, 99, 0])
        {
            // Changes the server's own records without a push. Only the first pet of the lineup
            // gets points and all others are set to 0, so the mark can come from that pet alone.
            // The comparison is by reference and relies on cage and lineup holding the same
            // object.
            pets.ForEach(pet => pet.skillPoint = pet == lineup.first[0].petDto ? points : 0);
            // Asks for the cage anew, which is how the client catches up here. The closing 0 of
            // the three rounds shows that the mark also goes out again.
            Cage.UpDate();
            Step();
            marks.Add(HudNews.Current.IsPetMarked);
        }
        // A mix has brought another one.
        lineup.first[0].petDto!.skillPoint = 99;
        // This time the lineup itself is pushed and the cage isn't refreshed, so the mark has to
        // follow from the push.
        Server.Push(lineup, player);
        Step();
        Assert.Equal([false, true, false, true], marks.Append(HudNews.Current.IsPetMarked));
    }

    [Fact]
    public void The_handbook_has_its_pets_by_race_and_order()
    {
        // These rows replace the whole sample table of pets, so the counts below depend on them
        // alone.
        Rows(Row(1, 5), Row(2, 3), Row(3, 0), Row(4, 5), Row(5, -1), Row(6, 1, race: 2));
        var handbook = IllustrationManager.Instance;
        Assert.Equal(0, handbook.PetCount(1));
        handbook.SetUp();
        // A second set-up must not enter the pets twice.
        handbook.SetUp();
        // Orders are -1, 3, 5 and 5 for pets 5, 2, 1 and 4. Equal orders keep the order of the
        // table, and pet 3 is left out because its order is 0, while a negative order counts.
        Assert.Equal([5, 2, 1, 4], Enumerable.Range(0, handbook.PetCount(1)).Select(place => handbook.GetPetId(1, place)));
        // The total spans both races, four pets and one. An unknown race gives 0 instead of
        // failing.
        Assert.Equal((5, 0, 0), (handbook.PetTotalCount(), handbook.PetCount(9), handbook.GetPetId(9, 0)));

        static Pet Row(int id, int order, int race = 1) => new() { id = id, guideOrder = order, raceId = race };
    }
}
