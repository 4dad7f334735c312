/*
 * Buys, uses and wears things as one player and compares the server's answers, refusals included,
 * with her money and her bag. Some values are set or read straight on the server's record, to
 * bring about a state such as the top grade, while the actions themselves go through the services.
 * Steps within a test build on each other: what one spends, fills or uses up is counted in the
 * numbers that later ones expect. The helpers at the end ask for the bag anew on each call, so
 * they show it as it is then.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class TradeTests : ServerTest
{
    /// <summary>
    /// Ids of mall offers, not of items. The test asks for the one that does not suit the player's
    /// gender.
    /// </summary>
    const int PlainDress = 43, PlainRobe = 47;

    [Fact]
    public void Goods_and_time_are_sold_for_money_that_is_there()
    {
        var anna = Enter("安娜");
        // Taken before the first purchase, because the balances below are reckoned from these two.
        var (silver, gold) = (Server.Player("安娜").Record.wealth!.silver, Server.Player("安娜").Record.wealth!.gold);
        anna.Do(ShopService.buy(1, 3));
        Assert.Equal((silver - 150, 3), (anna.Heard<WealthNotify>().silver, Held(anna, 20003)));
        Assert.Equal("铜贝不足", anna.Refused(ShopService.buy(1, 999)));
        Assert.Equal("云阶不足", anna.Refused(ShopService.buy(31, 1)));
        Assert.Equal("数量错误", anna.Refused(ShopService.buy(1, -5)));
        // Lent so that the purchase fails for want of room and not of money, then taken back, or
        // the silver expected further down would be 100,000 off.
        Server.Player("安娜").Record.wealth!.silver += 100_000;
        Assert.Equal("背包已满", anna.Refused(ShopService.buy(5, 60)));
        Server.Player("安娜").Record.wealth!.silver -= 100_000;

        // The limit of five counts over several purchases: 6 at once is refused, 2 + 3 reach it,
        // and 1 more is refused. Refused ones do not count, so the list still says 5.
        Assert.Equal("超过了限购数量", anna.Refused(ShopService.purchase(7, 6)));
        anna.Do(ShopService.purchase(7, 2));
        anna.Do(ShopService.purchase(7, 3));
        Assert.Equal("超过了限购数量", anna.Refused(ShopService.purchase(7, 1)));
        Assert.Equal("这件时装不适合您", anna.Refused(ShopService.purchase(Server.Player("安娜").Record.gender == QVPlayerDto.Gender_Male ? PlainDress : PlainRobe, 1)));
        Assert.Equal(5, anna.Ask<PlayerBuyMallItemListDto>(ShopService.allBuyMallItem()).items.Find(static offer => offer.mallItemId == 7)!.mallItemCount);
        anna.Do(ShopService.buyAndSold(2));
        Assert.Equal((silver - 150 + 2000, gold - 10 - 20), (anna.Heard<WealthNotify>().silver, anna.Heard<WealthNotify>().gold));

        // Nobody has to wait for his next duel.
        Server.Player("波波");
        // The duel comes first because it starts the wait that speedup ends for 5 gold.
        anna.Ask<ChallengeGameVideo>(ChallengeService.start(anna.Ask<ChallengeLobby>(ChallengeService.enter()).challengeList!.playerDtos[0].player!.id));
        anna.Do(ChallengeService.speedup());
        Assert.Equal((0, gold - 10 - 20 - 5), (anna.Ask<ChallengeInfo>(ChallengeService.refreshMineChallenge()).coolTime, anna.Heard<WealthNotify>().gold));
    }

    [Fact]
    public void Nobody_eats_what_does_him_no_good()
    {
        const int Pill = 20035;
        var anna = Enter("安娜");
        Server.Player("安娜").Record.grade = 60;
        var held = Held(anna, Pill);
        Assert.Equal("您已经满级，用不上它了", anna.Refused(BackpackService.apply(Bag(anna).dtos.Find(static stack => stack.itemId == Pill)!.index, 1)));
        Assert.Equal(held, Held(anna, Pill));

        // One level takes more than he has left to learn.
        (Server.Player("安娜").Record.grade, Server.Player("安娜").Record.exp) = (59, Server.Tables.Find<ExpGrade>(59)!.needExp - 1500);
        anna.Do(GmService.execute($"#add_item {Pill} 9"));
        // She lacks 1500 experience for grade 60. One pill does not cover that and two do, so of
        // held + 9 two are eaten and held + 7 stay, though she asked to eat them all.
        anna.Do(BackpackService.apply(Bag(anna).dtos.Find(static stack => stack.itemId == Pill)!.index, held + 9));
        Assert.Equal((60, held + 7), (Server.Player("安娜").Record.grade, Held(anna, Pill)));
        // From the arena he brings home what he can use.
        Server.Player("波波");
        anna.Ask<ChallengeGameVideo>(ChallengeService.start(anna.Ask<ChallengeLobby>(ChallengeService.enter()).challengeList!.playerDtos[0].player!.id));
        Assert.DoesNotContain(anna.Ask<ChallengeInfo>(ChallengeService.refreshMineChallenge()).recordDtos[^1].bonusList, static item => item.itemId == QVVirtualItem.VirtualItemEnum_EXP);
    }

    [Fact]
    public void The_days_of_new_clothes_begin_when_those_of_the_old_ones_are_over()
    {
        const int Days = 30;
        var anna = Enter("安娜");
        var robe = Server.Tables.All<DressProp>().First(item => Server.Module<DressModule>().Fits(Server.Player("安娜"), item.id)).id;
        anna.Do(GmService.execute($"#add_item {robe} 1"));
        // The worn robe leaves the bag with its 30 days running. The next two queue behind it and
        // end after 60 and 90, which is why the list below has two entries.
        anna.Ask<DataList>(DressService.dressOn($"{Robes()[0].index}"));
        anna.Do(GmService.execute($"#add_item {robe} 2"));
        Assert.Equal([Days * 2, Days * 3], Robes().Select(stack => (int)Math.Round((DateTimeOffset.FromUnixTimeMilliseconds(stack.expireAt) - Server.Time.GetUtcNow()).TotalDays)));

        List<PackItemDto> Robes() => Bag(anna).dtos.FindAll(stack => stack.itemId == robe);
    }

    /// <summary>The village head's letter takes none, and the client counts so too.</summary>
    [Fact]
    public void The_last_slot_of_the_bag_can_be_filled()
    {
        const int Letter = 25003, Cloak = 22013;
        var anna = Enter("安娜");
        var bag = Bag(anna);
        // Stacks other than the letter take a slot: with 60 slots and 12 stacks, the letter among
        // them, 60 - 11 = 49 would be free.
        var free = bag.capability - bag.dtos.Count(static stack => stack.itemId != Letter);
        Assert.True(bag.dtos.Exists(static stack => stack.itemId == Letter));
        anna.Do(GmService.execute($"#add_item {Cloak} {free}"));
        Assert.Equal("背包已满", anna.Refused(GmService.execute($"#add_item {Cloak} 1")));
        anna.Do(GmService.execute($"#add_item {Letter} 1"));
    }

    [Fact]
    public void Changing_goods_run_out_for_one_player()
    {
        // By bad luck all that he can pay for would be missing.
        Server.Dice = new Random(1);
        var anna = Enter("安娜");
        var offer = anna.Ask<RandomShopDto>(RandomShopService.shop(1003));
        Assert.Equal((9, 3600), (offer.items.Count, offer.refreshRemainTime));
        // Picks an offer she can pay in silver and keeps its position, since buy checks that the
        // position still holds the named goods.
        var (index, goods) = offer.items.Index().First(item => Server.Tables.Find<RandomShopItem>(item.Item.shopItemId) is { silver: > 0 and < 4000 });
        anna.Do(RandomShopService.buy(1003, index, 1, goods.shopItemId));
        // One piece is gone, so asking for the first count is one too many.
        Assert.Equal("该物品已经卖完", anna.Refused(RandomShopService.buy(1003, index, goods.remainBuyTimes, goods.shopItemId)));
        Assert.Equal("货物已经更换了", anna.Refused(RandomShopService.buy(1003, index, 1, 1)));
        Assert.Equal(goods.remainBuyTimes - 1, anna.Ask<RandomShopDto>(RandomShopService.shop(1003)).items[index].remainBuyTimes);
    }

    [Fact]
    public void Things_do_what_they_say_and_are_gone()
    {
        var anna = Enter("安娜");
        var silver = Server.Player("安娜").Record.wealth!.silver;
        anna.Do(BackpackService.apply(Slot(anna, 20043), 1));
        Assert.Equal((silver + 3000, 0), (anna.Heard<WealthNotify>().silver, Held(anna, 20043)));
        // The count is checked before the level: 99 pieces fail for their number, and a single one
        // then fails for the grade.
        Assert.Equal("没有这么多物品", anna.Refused(BackpackService.apply(Slot(anna, 20035), 99)));
        Assert.Equal("需要达到等级10", anna.Refused(BackpackService.apply(Slot(anna, 20035), 1)));
        Assert.Equal("这件物品不能在背包中使用", anna.Refused(BackpackService.apply(Slot(anna, 20012), 1)));
        var pet = Server.Player("安娜").Record.lineupDto!.first[0].petDto!;
        var grade = pet.grade;
        Assert.True(anna.Ask<PetDto>(BackpackService.applyToPet(Slot(anna, 20029), 5, pet.id)).grade > grade);

        anna.Do(BackpackService.expandCapability(2));
        Assert.Equal(66, anna.Heard<BackpackCapabillityNotify>().newCapability);
        anna.Do(BackpackService.autoMaxBackpack());
        Assert.Equal("背包容量已经是最大", anna.Refused(BackpackService.expandCapability(1)));
        // The cage is filled up by hand first, so that autoMaxPetCage has nothing left to add.
        anna.Do(PetService.expandCapability(80));
        Assert.Equal("妖笼容量已经是最大", anna.Refused(PetService.autoMaxPetCage()));
    }

    [Fact]
    public void Of_the_things_in_a_choice_box_the_player_takes_one()
    {
        const int Box = 20044, Charm = 20004, Cloak = 22013;
        var anna = Enter("安娜");
        var slot = Slot(anna, Box);
        // Applying a choice box opens nothing yet. The answer borrows a PetDto: agility holds the
        // slot, grade the number of boxes, id the items and name their counts for both boxes
        // together, so 20004 comes to 6.
        var choice = anna.Ask<PetDto>(BackpackService.apply(slot, 2));
        Assert.Equal((slot, 2, "24105,24103,20004,23012", "20,10,6,2"), (choice.agility, choice.grade, choice.id, choice.name));
        Assert.Equal("匣中没有这件物品", anna.Refused(BackpackService.applyNew(slot, 1, Box)));
        Assert.Equal(2, Held(anna, Box));
        // In a full bag it may lie where the last box has lain.
        anna.Do(GmService.execute($"#add_item {Cloak} {Server.Module<BackpackModule>().FreeSlots(Server.Player("安娜"))}"));
        // One box of the two would stay in the slot, leaving no place for the charms. Opening both
        // frees it.
        Assert.Equal("背包已满", anna.Refused(BackpackService.applyNew(slot, 1, Charm)));
        anna.Do(BackpackService.applyNew(slot, 2, Charm));
        Assert.Equal((0, 6), (Held(anna, Box), Held(anna, Charm)));
    }

    static BackpackDto Bag(Caller caller) => caller.Ask<BackpackDto>(BackpackService.getBackpack());

    /// <summary>
    /// Sums over stacks, as an item may lie in several, and gives 0 when there is none.
    /// </summary>
    static int Held(Caller caller, int itemId) => Bag(caller).dtos.Where(stack => stack.itemId == itemId).Sum(static stack => stack.count);

    /// <summary>
    /// Gives the first stack's place. The item must be in the bag, or Find returns null and the
    /// test breaks off here.
    /// </summary>
    static int Slot(Caller caller, int itemId) => Bag(caller).dtos.Find(stack => stack.itemId == itemId)!.index;
}
