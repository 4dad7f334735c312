/*
 * Sends the forging requests for equipment and gems as one logged-in account and compares each
 * answer with the bag, the purse and the server's records. The constructor logs in, and the small
 * helpers ask for the bag anew on each use, so a count shows the state after the last request.
 * Where chance decides, a test sets Server.Dice before the request that rolls. The expected
 * numbers run on from one request to the next, so the steps within a test cannot be reordered or
 * dropped.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class ForgeModuleTests : ServerTest
{
    const int Sword = 22101, Spear = 22102, Bow = 22103, Ruby = 23011, Sapphire = 23021;

    readonly Caller _smith;

    /// <summary>
    /// xUnit builds the class anew for each test, so the login comes before each of them.
    /// </summary>
    public ForgeModuleTests() => _smith = Enter(Collector.Account);

    /// <summary>
    /// Two uses are two requests. Take the list once where two values must come from the same
    /// moment.
    /// </summary>
    List<PackItemDto> Bag => _smith.Ask<BackpackDto>(BackpackService.getBackpack()).dtos;

    /// <summary>
    /// An item may lie in several stacks, so they are summed; an item that is missing gives 0.
    /// </summary>
    int Held(int item) => Bag.Where(stack => stack.itemId == item).Sum(static stack => stack.count);

    /// <summary>
    /// Takes the first stack of the item and throws if there is none, so ask for a piece only while
    /// it is in the bag.
    /// </summary>
    EquipmentDto Piece(int item) => (EquipmentDto)Bag.Find(stack => stack.itemId == item)!.extra!;

    string IdOf(int item) => Piece(item).uniqueId;

    [Fact]
    public void Hidden_properties_are_found_one_by_one_and_washed()
    {
        var known = Piece(Sword).equipmentExtraDto!.extraPropertyList;
        // The sword starts with two known properties, and the bag with twenty of 24103.
        Assert.Equal((2, 20), (known.Count, Held(24103)));
        // With false the search is paid in 24103: 20 become 15, and the third property shows up.
        known = _smith.Ask<EquipmentDto>(PetEquipmentService.identify(IdOf(Sword), false)).equipmentExtraDto!.extraPropertyList;
        Assert.Equal((3, 3, 15), (known.Count, known.DistinctBy(static property => property.id).Count(), Held(24103)));
        // With true two more are found, making five, while 24103 stays at 15.
        for (var i = 0; i < 2; i++)
            _smith.Ask<EquipmentDto>(PetEquipmentService.identify(IdOf(Sword), true));
        Assert.Equal((15, "这件装备没有未鉴定的属性"), (Held(24103), _smith.Refused(PetEquipmentService.identify(IdOf(Sword), true))));

        known = Piece(Sword).equipmentExtraDto!.extraPropertyList;
        // Four of the five ids are locked, so only the last property can change.
        var locked = string.Join(',', known.Take(4).Select(static property => property.id));
        var washed = _smith.Ask<EquipmentDto>(PetEquipmentService.refresh(IdOf(Sword), locked, "", false, "")).equipmentExtraDto!.extraPropertyList;
        // Locked properties have to keep their place, id and effect.
        Assert.Equal(known.Take(4).Select(static property => (property.id, property.effect)), washed.Take(4).Select(static property => (property.id, property.effect)));
        // Five different ids prove that the new property does not repeat a locked one.
        Assert.Equal((5, 10), (washed.DistinctBy(static property => property.id).Count(), Held(24104)));
        Assert.Equal("找不到锁定的属性", _smith.Refused(PetEquipmentService.refresh(IdOf(Sword), "999", "", false, "")));
    }

    [Fact]
    public void Stars_rise_fall_and_open_holes()
    {
        // At level 0 the bow is refused further down, and level 1 lets the same request through.
        Server.Player(Collector.Account).Record.vip!.vipId = 0;
        var wealth = Server.Player(Collector.Account).Record.wealth!;
        var (gold, silver) = (wealth.gold, wealth.silver);
        // A roll of 0 succeeds at each step, so four requests take the sword from five stars to
        // nine.
        Server.Dice = new Fate(0);
        for (var star = 6; star <= 9; star++)
            Assert.Equal(star, _smith.Ask<EquipmentDto>(PetEquipmentService.star(IdOf(Sword), true)).equipmentExtraDto!.starId);
        // Eleven stones.
        Assert.Equal((4, gold - 11 * 12, silver - 6000), (Piece(Sword).equipmentExtraDto!.holeCount, wealth.gold, wealth.silver));
        // A roll of 0.99 fails. The answer is still a piece of equipment and no refusal, so its
        // fields tell how it went.
        Server.Dice = new Fate(0.99);
        var failed = _smith.Ask<EquipmentDto>(PetEquipmentService.star(IdOf(Spear), true)).equipmentExtraDto!;
        Assert.Equal((3, 200), (failed.starId, failed.lowStar));

        Assert.Equal("熔炼次数已用完", _smith.Refused(PetEquipmentService.star(IdOf(Bow), true)));
        // The level is read from the record at the request, so no new login is needed.
        Server.Player(Collector.Account).Record.vip!.vipId = 1;
        Server.Dice = new Fate(0.5);
        var smelted = _smith.Ask<EquipmentDto>(PetEquipmentService.star(IdOf(Bow), false)).equipmentExtraDto!;
        Assert.Equal((17, 1, 14), (smelted.starId, smelted.refineCount, Held(24104)));
    }

    [Fact]
    public void A_pet_gains_what_its_equipment_says()
    {
        var (player, pieces, pets) = (Server.Player(Collector.Account), Server.Module<PetEquipmentModule>(), Server.Module<PetModule>());
        var pet = pets.enterCage(player).pets[0];
        foreach (var row in Server.Tables.All<Equipment>())
        {
            // Without its old pieces the pet is worked out afresh, so each table row is measured
            // alone.
            pet.equipmentDtos.Clear();
            pets.Strengthen(player, pet);
            // The numbers are copied into an array here, since dressing the pet changes what bpDto
            // shows.
            var before = ValuesOf(pet.bpDto!);
            pieces.Dress(player, pet, [(row.id, 3)]);
            // Growth and expected value are paired by index: the third number after dressing, less
            // the third before, has to be ValueOf for Defence. ValuesOf must therefore give the
            // same order each time.
            Assert.Equal(ValuesOf(pet.bpDto!).Select((value, i) => value.Value - before[i].Value), before.Select(value => (long)pieces.ValueOf(pet.equipmentDtos[0], value.Property)));
        }

        static (int Property, long Value)[] ValuesOf(BattlePropertiesDto pet) =>
        [
            (Known.QVProperty.Health, pet.maxHp), (Known.QVProperty.Attack, pet.phyAttack), (Known.QVProperty.Defence, pet.phyDefense), (Known.QVProperty.MagicAttack, pet.magicAttack),
            (Known.QVProperty.MagicDefence, pet.magicDefense), (Known.QVProperty.Treatment, pet.treatment), (Known.QVProperty.Speed, pet.actionSpeed),
        ];
    }

    [Fact]
    public void A_piece_gives_its_stars_away_or_is_melted_down()
    {
        Assert.Equal("这件装备不能用来融星", _smith.Refused(PetEquipmentService.moveStar(IdOf(Sword), IdOf(Spear), false)));
        var wealth = Server.Player(Collector.Account).Record.wealth!;
        var silver = wealth.silver;
        // The second piece is used up: the bow is gone, while the spear stays and can be melted
        // down below.
        var merged = _smith.Ask<EquipmentDto>(PetEquipmentService.moveStar(IdOf(Spear), IdOf(Bow), false));
        // Two of its holes come with the stars.
        Assert.Equal((15, 4, 0, silver - 7500), (merged.equipmentExtraDto!.starId, merged.equipmentExtraDto.holeCount, Held(Bow), wealth.silver));
        // The news of the bag may come after the answer, so it is waited for.
        _smith.Until(() => _smith.Pushes.OfType<PackItemNotify>().Any(static push => push.traceTypeId == 603));

        // One request takes several ids, parted by commas.
        _smith.Do(PetEquipmentService.decompose($"{IdOf(Spear)},{IdOf(Sword)}"));
        Assert.Equal((0, 0, 24), (Held(Spear), Held(Sword), Held(24104)));
        Assert.Equal("找不到这件装备", _smith.Refused(PetEquipmentService.decompose("no")));
    }

    [Fact]
    public void Gems_go_into_holes_and_come_out_again()
    {
        // The slot is looked up once and used twice, which works because seven rubies stay in the
        // stack.
        var slot = Bag.Find(static stack => stack.itemId == Ruby)!.index;
        var set = _smith.Ask<EquipmentDto>(PetEquipmentService.embedGem(IdOf(Sword), slot, 1)).equipmentExtraDto!.embedGemList;
        Assert.Equal((Ruby, 1, 7), (Assert.Single(set).gemId, set[0].position, Held(Ruby)));
        // Position 1 is taken by now, so a second gem is refused there.
        Assert.Equal("这里不能镶嵌宝石", _smith.Refused(PetEquipmentService.embedGem(IdOf(Sword), slot, 1)));
        Assert.Equal("请先取下装备上的宝石", _smith.Refused(PetEquipmentService.decompose(IdOf(Sword))));
        // The gem moves from 1 to 2, which is why picking at 1 finds nothing and picking at 2
        // brings the eighth ruby back.
        Assert.Equal(2, _smith.Ask<EquipmentDto>(PetEquipmentService.moveGem(IdOf(Sword), 1, 2)).equipmentExtraDto!.embedGemList[0].position);
        Assert.Equal("这里没有宝石", _smith.Refused(PetEquipmentService.pickGem(IdOf(Sword), 1)));
        Assert.Empty(_smith.Ask<EquipmentDto>(PetEquipmentService.pickGem(IdOf(Sword), 2)).equipmentExtraDto!.embedGemList);
        Assert.Equal(8, Held(Ruby));
    }

    [Fact]
    public void Three_gems_become_one()
    {
        var wealth = Server.Player(Collector.Account).Record.wealth!;
        var silver = wealth.silver;
        Server.Dice = new Fate(0);
        // Success turns three rubies into one of the next id: 8 become 5.
        Assert.True(_smith.Ask<GemMixResultDto>(PetEquipmentService.compose($"{Ruby}")).success);
        Assert.Equal((5, 4), (Held(Ruby), Held(Ruby + 1)));
        Server.Dice = new Fate(0.99);
        // Failure costs a single ruby, 5 to 4, and makes nothing.
        Assert.False(_smith.Ask<GemMixResultDto>(PetEquipmentService.compose($"{Ruby}")).success);
        Assert.Equal((4, 4), (Held(Ruby), Held(Ruby + 1)));
        Server.Dice = new Fate(0);
        // Four rubies are no multiple of three, so the run has to mix both kinds to leave none.
        // Three mixes at 100 silver each, with the two above, make the 500 checked next.
        var result = _smith.Ask<GemAutoMixResultDto>(PetEquipmentService.autoCompose($"{Ruby},{Sapphire}"));
        Assert.Equal((3, 0, 300, 0), (result.successTimes, result.failTimes, result.silverConsume, Held(Ruby) + Held(Sapphire)));
        Assert.Equal(silver - 500, wealth.silver);
        Assert.Equal("宝石数量不足", _smith.Refused(PetEquipmentService.compose($"{Ruby}")));
        // Of two kinds each becomes something now and then.
        Server.Module<BackpackModule>().Give(Server.Player(Collector.Account), [new() { itemId = Ruby, itemCount = 30 }, new() { itemId = Sapphire, itemCount = 30 }], Trace.Present);
        var (rubies, sapphires) = (Held(Ruby + 1), Held(Sapphire + 1));
        // A seeded Random gives the same draws on each run. Nine mixes need at most 27 gems, so
        // even one kind alone would last.
        Server.Dice = new Random(1);
        for (var i = 0; i < 9; i++)
            _smith.Ask<GemMixResultDto>(PetEquipmentService.compose($"{Ruby},{Sapphire}"));
        Assert.True(Held(Ruby + 1) > rubies && Held(Sapphire + 1) > sapphires);
        // Ruby + 1 is one level higher, and levels do not mix.
        Assert.Equal("只能合成相同等级的宝石", _smith.Refused(PetEquipmentService.compose($"{Ruby},{Ruby + 1}")));
    }
}
