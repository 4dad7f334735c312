/*
 * Checks the mixing of two pets into one: the rule that lists the possible children, the window
 * that foretells child and price, the questions before it, and what client and server hold
 * afterwards. A typical test prepares the parents with Ready, picks them with OpenWith, may choose
 * a result, and calls Mix. The child is then read from Cage.CurrPet and compared with the forecast
 * or the server's record. Ready changes both sides, so it has to run before the window is opened.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class PetMixTests : PetScreenTest
{
    PetMixController Window => Layer.GetBelow<PetMixController>()!;

    /// <summary>
    /// The first name goes into the positive slot and the second into the negative one. The order
    /// matters, since the same two pets the other way round can have another first result.
    /// </summary>
    void OpenWith(string yang, string yin)
    {
        // The server's dice are replaced before anything is mixed, so that chance doesn't decide
        // the outcome of a test.
        Server.Dice = new Fate(0);
        ProxyPetMixModule.Open();
        Step();
        Tap("PositiveSpriteBg");
        TapPet(yang);
        Tap("NegativeSpriteBg");
        TapPet(yin);
    }

    /// <summary>The pet is old and fond enough to be mixed, and all materials are there.</summary>
    void Ready(string name, int grade)
    {
        var keeper = Server.Player(Collector.Account);
        // 24105 are the stones that a mix uses up and 24106 the pearls for a mixed nature. Two
        // calls of Ready add up to 40 of each.
        Server.Module<BackpackModule>().Give(keeper, [new() { itemId = 24105, itemCount = 20 }, new() { itemId = 24106, itemCount = 20 }], Trace.Present);
        // The server's own record of the pet is changed, not the client's. Its tier goes back to
        // that of its species.
        var parent = Server.Module<PetModule>().Find(keeper, Named(name).id);
        (parent.grade, parent.level) = (grade, Server.Tables.Find<Pet>(parent.petId)!.level);
        parent.exp = 900;
        parent.nature = 0;
        parent.intimate = 999;
        // The client gets a copy, so later changes on one side don't show on the other without a
        // message.
        Cage.UpDatePet(Records.Copy(parent));
    }

    void Mix()
    {
        TapSkill();
        Tap("PetPanel/MixButton");
        // He could keep more than one.
        Confirm();
        // Several requests may follow one another, such as taking equipment off, mixing and
        // putting it on the child, so one step would not be enough.
        Step(10);
    }

    /// <summary>
    /// NextSkill is null once no further skill can be chosen, so this may be called only while
    /// there is one.
    /// </summary>
    void TapSkill()
    {
        Loop.Click(Window.NextSkill!);
        Step();
    }

    /// <summary>
    /// Cells without a result have no data and are passed over. The parents must have been picked
    /// before, as they fill the list.
    /// </summary>
    void ChooseResult(string name)
    {
        Loop.Click(Window.resultList.Find(cell => cell.GetData?.name == name)!.Node);
        Step();
    }

    /// <summary>Each species is "id race tier material result"; the parents are "id tier degree".</summary>
    [Theory]
    [InlineData("the same twice", "1 1 1 10 10", "1 3 98", "1 3 40", "1:99")]
    [InlineData("as good and of one race", "1 1 1 10 10;2 1 1 10 10", "1 1 5", "2 1 5", "")]
    [InlineData("one race", "1 1 1 10 10;2 1 1 20 20;3 1 2 30 25", "1 1 30", "2 1 50", "3:35")]
    [InlineData("one race at its best", "1 1 1 10 10;2 1 1 20 20", "1 1 30", "2 2 50", "2:51")]
    [InlineData("two races", "1 1 1 10 10;2 2 1 20 20;3 1 1 30 21;4 3 1 5 10", "1 1 10", "2 1 20", "3:11 2:21 4:20")]
    [InlineData("nobody wants the result", "1 1 1 10 10;2 2 1 20 20;3 1 1 0 21", "1 1 10", "2 1 20", "2:21")]
    public void Two_pets_make_others(string what, string species, string yang, string yin, string results)
    {
        // The first argument merely names the case in the test report.
        Assert.NotEmpty(what);
        // The five numbers of a species become its row, and a population of 1 is the same for all.
        var rows = species.Split(';').Select(static text => Array.ConvertAll(text.Split(' '), int.Parse))
            .Select(static row => new Pet { id = row[0], raceId = row[1], level = row[2], materialValue = row[3], resultValue = row[4], population = 1 }).ToList();
        Rows([.. rows, new PetGrade { id = 1, needExp = [10] }, new PetGeneralRaceCompose { id = 1, raceId = [1, 3] }]);
        // In the case of two races, 3 has the race of the first parent and its degree plus one,
        // 11, and 2 follows the second parent with 21. Species 4 has race 3, which the general row
        // brings in. In the last case 3 has a material value of 0 and is not offered.
        Assert.Equal(results, string.Join(' ', PetMixRule.mix(Parent(yang), Parent(yin)).Select(static pet => $"{pet.petId}:{pet.degree}")));

        PetDto Parent(string text)
        {
            var values = Array.ConvertAll(text.Split(' '), int.Parse);
            var row = rows.Find(pet => pet.id == values[0])!;
            // The tier comes from the text of the parent and may be above that of its species, as
            // in "1 3 98".
            return new() { petId = row.id, pet = row, raceId = row.raceId, level = values[1], degree = values[2], grade = 1 };
        }
    }

    [Fact]
    public void Whoever_has_been_to_the_altar_isnt_mixed_into_something_less_without_a_question()
    {
        var lamb = Named("梅角羊");
        // Raises the tier in the client's copy alone, which is enough for the question that the
        // client asks.
        lamb.level = 9;
        OpenWith("丹羽鹤", "梅角羊");
        _ = Asked;
        Mix();
        // Mix has answered the question about skills. A second one is still open and holds the
        // request back until the next Confirm.
        Assert.Empty(Asked);
        Confirm();
        Assert.Contains(Asked, static request => request.StartsWith("/pet/petCompose", StringComparison.Ordinal));
    }

    [Fact]
    public void What_a_mix_would_lose_is_told_before()
    {
        Ready("墨尾狸", 44);
        Ready("蜜桃灵", 44);
        OpenWith("墨尾狸", "蜜桃灵");
        ChooseResult("柿子鸮");
        // Hardly any child has the best of its kind.
        Assert.Equal($"≤{DataCache.getDtoByCls<Pet>(Window.resultList.Find(static cell => cell.GetData?.name == "柿子鸮")!.GetData!.petId)!.maxPower}", Window.petInfoLbls[2].Text);
        // Without intimacy the button goes, and with it the button returns. 999 comes last because
        // the mix goes on from there.
        foreach (var fondness in (int[])[0, 999])
        {
            Server.Push(new PetIntimateNotify { playerPetId = Named("墨尾狸").id, intimate = fondness });
            Step();
            Assert.Equal(fondness > 0, Window.mixBtn.Active);
        }
        _ = Asked;
        var skill = Window.NextSkill!;
        // The second press takes the choice back, so the question below still counts two skills
        // that could be kept.
        for (var press = 0; press < 2; press++)
        {
            Loop.Click(skill);
            Step();
        }
        Tap("PetPanel/MixButton");
        Assert.True(Reads("还能再保留2个技能系"));
        Confirm();
        Assert.True(Reads("蜜桃灵有5阶，合成的妖灵只有1阶"));
        // Saying no to the second question stops the mix but leaves the window as it was, so the
        // test can go on with the skills.
        Tap("WindowPrefab/Cancel");
        // With all skills chosen the first question no longer comes. The one about the lower tier
        // remains and needs its own answer.
        while (Window.NextSkill is not null)
            TapSkill();
        Tap("PetPanel/MixButton");
        Assert.False(Reads("还能再保留"));
        // Covers the attempt that was called off, too: until the last Confirm nothing has been
        // sent.
        Assert.Empty(Asked);
        Confirm();
        Step(10);
        Assert.Equal(("柿子鸮", 3), (Cage.CurrPet!.name, Cage.CurrPet.petSkillDto!.skillSeriesDtos.Count));
    }

    /// <summary>Whoever has a new place is named, and who has lost his, too.</summary>
    [Theory]
    [InlineData("墨尾狸:绒灯蛾:灯芯猫,笋尖儿:参娃:云冠雀", "墨尾狸", "绒灯蛾", "蕈山熊", "参娃 笋尖儿 灯芯猫 / 蕈山熊")]
    [InlineData("墨尾狸:柿子鸮:灯芯猫,笋尖儿:绒灯蛾:云冠雀", "笋尖儿", "绒灯蛾", "蜜桃灵", "墨尾狸 柿子鸮 灯芯猫 / 蜜桃灵 蜜桃灵 云冠雀")]
    [InlineData("丹羽鹤:灯芯猫:,笋尖儿:绒灯蛾:云冠雀", "丹羽鹤", "梅角羊", "丹羽鹤", "丹羽鹤 灯芯猫 / 笋尖儿 绒灯蛾 云冠雀")]
    [InlineData("墨尾狸:柿子鸮:灯芯猫,笋尖儿::", "丹羽鹤", "梅角羊", "丹羽鹤", "墨尾狸 柿子鸮 灯芯猫 / 笋尖儿 丹羽鹤")]
    [InlineData("丹羽鹤:灯芯猫:,笋尖儿:绒灯蛾:云冠雀", "丹羽鹤", "梅角羊", "丹羽鹤", "丹羽鹤 灯芯猫 / 笋尖儿 绒灯蛾 云冠雀", true)]
    public void The_places_of_parents_are_filled(string lineup, string yang, string yin, string result, string lines, bool isAnswerLost = false)
    {
        var keeper = Server.Player(Collector.Account);
        // Names become ids and empty places stay empty. The line-up is set on the server directly,
        // so the client has to be given a copy afterwards.
        Server.Module<PetModule>().lineupUpdate(keeper, string.Join(',', lineup.Split(',').Select(static line =>
            string.Join(':', line.Split(':').Select(static name => name == "" ? "" : Named(name).id)))));
        PlayerModel.Instance.ResetPlayerLineupDto(Records.Copy(keeper.Record.lineupDto!));
        Ready(yang, 44);
        Ready(yin, 44);
        OpenWith(yang, yin);
        ChooseResult(result);
        // The compose request reaches the server with serial 0, which stands for an answer that
        // never finds its way back. The child exists all the same, and the client must learn of it
        // through Cage.UpDate.
        if (isAnswerLost)
            Server.Asked = static request => request.serial = request.action == "/pet/petCompose" ? 0 : request.serial;
        Mix();
        if (isAnswerLost)
        {
            Server.Asked = null;
            Cage.UpDate();
            Step();
        }
        var known = PlayerModel.Instance.getLineupDto()!;
        // When neither parent stood in the line-up, the child goes to a free place: the fourth
        // case adds 丹羽鹤 to the bench behind 笋尖儿.
        Assert.Equal(lines, $"{LineOf(known.first)} / {LineOf(known.bench)}");
        // Ids and positions are compared as well, because names alone can't tell two pets of one
        // species apart, as in the second case.
        Assert.Equal((PlacesOf(keeper.Record.lineupDto!.first), PlacesOf(keeper.Record.lineupDto.bench)), (PlacesOf(known.first), PlacesOf(known.bench)));

        // Sorted by position, since the list need not be in that order.
        static string LineOf(List<LineupPetDto> line) => string.Join(' ', line.OrderBy(static place => place.position).Select(static place => place.Pet!.name));

        static string PlacesOf(List<LineupPetDto> line) => string.Join(' ', line.OrderBy(static place => place.position).Select(static place => $"{place.petDto!.id}:{place.position}"));
    }

    [Fact]
    public void The_child_inherits_skills_and_equipment()
    {
        var (crane, lamb) = (Named("丹羽鹤"), Named("梅角羊"));
        OpenWith("丹羽鹤", "梅角羊");
        // Nothing has been chosen, so this is the result that the window suggests by itself.
        var result = Window.resultList[0].GetData!;
        Assert.Equal(("丹羽鹤", crane.level, crane.initPower), (result.name, result.level, result.initPower));
        _ = Asked;
        Mix();
        var child = Cage.CurrPet!;
        // The order is the point: equipment must be off the parent before it is used up, and can
        // be put on only when the child is there.
        Assert.Equal(["/petEquipment/takeoff", "/pet/petCompose", "/petEquipment/wear"], Asked.Select(static request => request.Split(' ')[0]));
        Assert.Equal((null, null, "丹羽鹤"), (Cage.GetPetDto(crane.id), Cage.GetPetDto(lamb.id), child.name));
        // The parent has left the cage by now, but the object taken at the start still has its
        // figures.
        Assert.Equal((crane.level, crane.initPower, crane.initSpirit), (child.level, child.initPower, child.initSpirit));
        Assert.Equal((6, 1), (child.equipmentDtos.Count, child.petSkillDto!.skillSeriesDtos.Count));
        Assert.False(Window.lockGo.Active);
    }

    [Fact]
    public void The_child_is_presented_as_it_is_and_not_as_its_kind_is_born()
    {
        var crane = Server.Module<PetModule>().Find(Server.Player(Collector.Account), Named("丹羽鹤").id);
        // Both sides get tier 9, so a card that showed the tier the species is born with would be
        // found out.
        crane.level = Named("丹羽鹤").level = 9;
        OpenWith("丹羽鹤", "梅角羊");
        Loop.Click(Window.resultList[0].Node.FindBelow("showBtn")!);
        Step();
        // The tier stands between colour tags, hence the brackets around the 9.
        Assert.Contains("]9[", Window.petMixPetInfoController.petLevelLal.Text);
        Assert.EndsWith($" {crane.initPower}", Window.petMixPetInfoController.pentagonDraw._powerLabel!.Text);
        Window.petMixPetInfoController.Close();
        Mix();
        // The card of the child appears some time after the mix, not with the answer.
        StepSeconds(5);
        var (card, child) = (Layer.GetBelow<PetGetController>()!, Cage.CurrPet!);
        Assert.True(Reads("品阶: [FFFFFF]9") && card.NameLabel.Text.Contains(AppUtils.GetColorByPetQuality(child)));
        Assert.Equal(("9", false), (card.PetFaceSprite.levelSprte.SpriteName, card.PetFaceSprite.loveGroup.Active));
        Assert.Contains(DataCache.getDtoByCls<SkillSeries>(child.petSkillDto!.skillSeriesDtos[0].skillSeriesId)!.name, card.InfoBLabel.Text);
    }

    [Fact]
    public void What_a_mix_has_cost_does_not_cover_the_child()
    {
        Ready("墨尾狸", 44);
        Ready("蜜桃灵", 44);
        OpenWith("墨尾狸", "蜜桃灵");
        Mix();
        // The costs are told at once. Two seconds later they must have made way for the message
        // about the child.
        Assert.True(Reads("消耗升星石x6") && Reads("花费铜贝:6000"));
        StepSeconds(2);
        Assert.True(Reads("获得妖灵") && !Reads("消耗") && !Reads("花费"));
    }

    [Fact]
    public void Parents_whose_child_was_told_to_nobody_are_gone_from_the_cave()
    {
        OpenWith("丹羽鹤", "梅角羊");
        Tap("LockNegative");
        Tap("LockNegative");
        Assert.Equal("lock", Window.negativePetLockSprite.SpriteName);
        var (player, pets) = (Server.Player(Collector.Account), Server.Module<PetModule>());
        // 梅角羊 begins in the first line, so the line-up is reduced to 笋尖儿 before the pet is
        // dropped.
        pets.lineupUpdate(player, $"{Named("笋尖儿").id}::,::");
        pets.drop(player, Named("梅角羊").id);
        // The client hears of the loss only by this refresh. Both slots are emptied then, although
        // one parent was dropped, and the list of choices opens again.
        Cage.UpDate();
        Step();
        Assert.Equal((null, null), (Window.PositivePet, Window.NegativePet));
        Assert.True(Window.choices.Node.Active);
        // Who lies in the place of the pet that he takes isn't meant for the other one.
        StepSeconds(0.5);
        for (var press = 0; press < 2; press++)
        {
            Loop.Click(Window.choices.pets.Node.Children[0]);
            Step();
        }
        Assert.Equal((true, null), (Window.PositivePet is not null, Window.NegativePet));
    }

    [Fact]
    public void A_mix_that_fails_gives_everything_back()
    {
        OpenWith("丹羽鹤", "梅角羊");
        var worn = Named("丹羽鹤").equipmentDtos.Select(static piece => piece.uniqueId).Order().ToList();
        // The equipment has already been taken off when the mix fails, so it must be put back on.
        Server.Script("/pet/petCompose", Answers.Error("炉火灭了"));
        Mix();
        Assert.True(Reads("炉火灭了"));
        // Both lists are sorted, because the pieces may come back in another order.
        Assert.Equal(worn, Named("丹羽鹤").equipmentDtos.Select(static piece => piece.uniqueId).Order());
        Assert.Equal(("丹羽鹤", false), (Window.PositivePet!.name, Window.lockGo.Active));
    }

    [Fact]
    public void Who_makes_something_special_with_the_first_parent_is_marked()
    {
        Ready("蕈山熊", 44);
        Ready("柿子鸮", 44);
        Ready("绒灯蛾", 44);
        ProxyPetMixModule.Open();
        Step();
        // The window opens ready for the first parent, so no slot needs to be tapped.
        TapPet("蕈山熊");
        Assert.Equal(["柿子鸮", "绒灯蛾"], Window.choices.Node.GetAllBelow<PetTextureCell>().Where(static cell => cell.selectSprite.Active).Select(static cell => cell.getData()!.name));
    }

    /// <summary>A pearl makes a pet of mixed nature, and some pets are made of one.</summary>
    /// <param name="locked">Stays what it is.</param>
    [Theory]
    [InlineData("蕈山熊", "柿子鸮", "", 1, 0, 999, "合成妖灵需要50元宝")]
    [InlineData("蕈山熊", "柿子鸮", "", 2, 0, 999, "选择混元宠物需要消耗定性珠")]
    [InlineData("笋尖儿", "梅角羊", "梅角羊", 1, 0, 30, "合成妖灵需要90元宝;选择混元宠物需要消耗定性珠")]
    [InlineData("笋尖儿", "梅角羊", "梅角羊", 1, 1, 30, "合成妖灵需要10元宝;选择混元宠物需要消耗定性珠;锁定宠物需要消耗同心锁")]
    public void All_that_a_mix_takes_is_told(string yang, string yin, string locked, int pearls, int locks, int intimacy, string told)
    {
        var (keeper, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        Ready(yang, 44);
        Ready(yin, 44);
        // Ready has set 999, so the lower value must come after it, and on both sides.
        Server.Module<PetModule>().Find(keeper, Named(yin).id).intimate = Named(yin).intimate = intimacy;
        // Cuts down the pearls that Ready has handed out. The first pair pays with pearls if it
        // has two; with one, 50 gold are asked instead. A lock in the bag lowers the price of the
        // last pair from 90 gold to 10.
        Keep(24106, pearls);
        Keep(24107, locks);
        OpenWith(yang, yin);
        if (locked != "")
        {
            Tap("LockNegative");
            ChooseResult(locked);
        }
        // Read before and after the tap, so the mark is known to come from the choice of a mixed
        // nature.
        Assert.False(HasMixedMark());
        Tap("MixNature");
        Assert.True(HasMixedMark());
        if (Window.intimateCheckbox.Node.Active)
            Tap("intimateCheckbox");
        // Cuts the colour code from each line: eight characters in front, as in "[549686]", and
        // the three of "[-]" at the end.
        Assert.Equal(told, string.Join(';', Window.tiplbl.Text.Split('\n').Select(static line => line[8..^3])));
        List<string> tips = [];
        // Listening begins only now, so messages from the preparations are not counted as costs.
        TipManager.Current.Told += (text, _, _) => tips.Add(text);
        var before = Held();
        Mix();
        Assert.Equal(0, Cage.CurrPet!.nature);
        // What the server's stock has lost is turned into the expected messages, in the order of
        // Held. Goods that did not change must not be mentioned.
        Assert.Equal(
            before.Zip(Held()).Where(static pair => pair.First != pair.Second).Select(static pair => $"消耗{pair.First.Name}x{pair.First.Count - pair.Second.Count}"),
            tips.Where(static tip => tip.StartsWith("消耗", StringComparison.Ordinal)));

        void Keep(int item, int count)
        {
            // One more than needed is given, so there is always something to take. With 40 in the
            // bag and 1 wanted, 2 are added and 41 taken; with none and 0 wanted, 1 comes and
            // goes.
            bag.Give(keeper, [new() { itemId = item, itemCount = 1 + count }], Trace.Present);
            bag.Take(keeper, item, bag.Count(keeper, item) - count, Trace.Use);
            Step();
        }

        bool HasMixedMark() => Window.resultList.Find(static cell => cell.GetData is not null)!.Node.GetBelow<PetTextureCell>()!.mixSprite!.Node.Active;

        // Counts on the server's side, so the messages of the client are held against what was
        // really taken.
        List<(string Name, long Count)> Held() =>
            [("元宝", keeper.Record.wealth!.gold), ("升星石", bag.Count(keeper, 24105)), ("定性珠", bag.Count(keeper, 24106)), ("同心锁", bag.Count(keeper, 24107))];
    }

    [Theory]
    [InlineData("丹羽鹤", "梅角羊", "丹羽鹤")]
    [InlineData("梅角羊", "丹羽鹤", "蕈山熊")]
    [InlineData("蕈山熊", "柿子鸮", "负松龟")]
    [InlineData("绒灯蛾", "灯芯猫", "蕈山熊")]
    public void What_the_window_foretells_is_what_comes_and_costs(string yang, string yin, string result)
    {
        var (keeper, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        Ready(yang, 44);
        // The parents differ in grade, so the forecast can't be right merely by repeating a figure
        // they share.
        Ready(yin, 41);
        // The first parent follows the player. Once it is used up, nobody may be following, which
        // the last line checks.
        Server.Module<PetModule>().follow(keeper, Named(yang).id);
        OpenWith(yang, yin);
        ChooseResult(result);
        // The forecast and the silver are noted before the mix, which replaces the parents and
        // changes the purse.
        var (foretold, silver) = (Window.resultList.Find(cell => cell.GetData?.name == result)!.GetData!, PlayerModel.Instance.GetWealth().silver);
        var material = Window.itemCell.dto!.itemId;
        var before = bag.Count(keeper, material);
        // The count label reads as stock and need with a slash between them, and the part after
        // the slash is the price.
        var price = (Window.itemCountlbl.Text.Split('/')[^1], Window.constLabel.Text);
        Mix();
        var child = Cage.CurrPet!;
        Assert.Equal((foretold.petId, foretold.grade, foretold.level, foretold.degree), (child.petId, child.grade, child.level, child.degree));
        Assert.InRange(child.grade, 1, DataCache.getDtoByCls<PetLevel>(child.level)!.maxGrade);
        // The price on the labels must equal what has left the server's bag and the client's
        // purse.
        Assert.Equal(price, ($"{before - bag.Count(keeper, material)}", $"{silver - PlayerModel.Instance.GetWealth().silver}"));
        Assert.Equal(0, Server.Module<PetModule>().Following(keeper));
    }
}
