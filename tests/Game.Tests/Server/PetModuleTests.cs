/*
 * Plays through the care of pets on a server inside the test process: food, evolution, fusion, new
 * attributes, the cage, the lineup and the first draws. Most tests enter as the well-stocked
 * collector, send requests through his client and compare the reply, the notices pushed to him and
 * the server's own records. What Ask returns shows the moment of the answer and serves for ids and
 * earlier values, while objects from Server.Player and Server.Module are live, so a test sets up
 * its case by writing to them. The expected numbers rest on the collector's stock, such as 36
 * meals of item 24120.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class PetModuleTests : ServerTest
{
    [Fact]
    public void Pets_grow_fond_of_who_feeds_them_and_the_cage_grows_for_gold()
    {
        var keeper = Enter(Collector.Account);
        var cage = keeper.Ask<PetCageDto>(PetService.enterCage());
        var wren = cage.pets.Find(static pet => pet.name == "云冠雀")!;
        var bag = keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos;
        int meal = SlotOf(24120), evolution = SlotOf(24122), book = SlotOf(20012);
        // Ten meals take the bird from grade 1 to 9, and each grade gained adds 2 to its fondness:
        // 8 * 2 = 16. The bird in hand still has the values from before the meal and serves as the
        // baseline.
        var fed = keeper.Ask<PetDto>(BackpackService.applyToPet(meal, 10, wren.id));
        Assert.Equal((9, wren.intimate + 16), (fed.grade, fed.intimate));
        Assert.Equal(26, Assert.Single(keeper.Heard<PackItemNotify>().updateItems).count);
        // Ten of 36 are gone and 26 are left, so 27 is the smallest number that must be refused.
        Assert.Equal("没有这么多物品", keeper.Refused(BackpackService.applyToPet(meal, 27, wren.id)));
        Assert.Equal("妖灵不吃这个", keeper.Refused(BackpackService.applyToPet(book, 1, wren.id)));
        var evolved = keeper.Ask<PetDto>(BackpackService.applyToPet(evolution, 10, wren.id));
        // Each of the ten adds one to the initial power and counts towards a limit of ten, which
        // is why the eleventh is refused.
        Assert.Equal((10, wren.initPower + 10), (evolved.evloveItemCount, evolved.initPower));
        Assert.Equal("这只妖灵不能再进化了", keeper.Refused(BackpackService.applyToPet(evolution, 1, wren.id)));

        var gold = Server.Player(Collector.Account).Record.wealth!.gold;
        keeper.Do(PetService.expandCapability(2));
        // Two more places turn 20 into 22 and cost 10 gold.
        Assert.Equal((22, gold - 10), (keeper.Ask<PetCageDto>(PetService.enterCage()).capability, keeper.Heard<WealthNotify>().gold));
        Assert.Equal("妖笼容量已经是最大", keeper.Refused(PetService.expandCapability(1000)));
        // A lineup is written as three places parted by colons, a comma, and three more for the
        // bench. Two pets in front are already more than the collector's population allows.
        Assert.Equal("阵容人口已满", keeper.Refused(PetService.lineupUpdate($"{IdOf("负松龟")}:{wren.id}:,::")));

        // Requests name a slot of the bag and not an item, so the slot is looked up by item id. An
        // item that he lacks would end the test with a null reference.
        int SlotOf(int item) => bag.Find(stack => stack.itemId == item)!.index;
        string IdOf(string name) => cage.pets.Find(pet => pet.name == name)!.id;
    }

    /// <summary>At the end of its tier, or too far ahead of its master, a pet makes nothing of what is paid for it.</summary>
    [Theory]
    [InlineData(1, 12, 60, "妖灵已达等级上限，请先进阶")]
    [InlineData(9, 15, 10, "妖灵等级太高，请先提升人物等级")]
    [InlineData(9, 60, 60, "妖灵已经满级")]
    public void Nothing_is_paid_for_growth_that_a_pet_cannot_take(int tier, int grade, int master, string reason)
    {
        // A pet can be five grades above its master at most, never above 60, and a low tier stops
        // it earlier. Tier 1 ends at 12 even under a master of 60; at tier 9 a master of 10 stops
        // it at 10 + 5 = 15.
        var keeper = Enter(Collector.Account);
        var (player, pets) = (Server.Player(Collector.Account), Server.Module<PetModule>());
        player.Record.grade = master;
        var cage = keeper.Ask<PetCageDto>(PetService.enterCage()).pets;
        // Only the id comes from the client's answer. The pet itself is the server's own, so the
        // values written below count for the requests that follow.
        var pet = pets.Find(player, cage.Find(static pet => pet.name == "灯芯猫")!.id);
        pet.level = tier;
        pet.grade = grade;
        pet.exp = 0;
        pets.GainExp(player, pet.id, 10_000_000);
        // So much experience fills the bar without lifting the grade. At 60 there is no bar to
        // fill, and it stays at 0.
        Assert.Equal(grade == 60, pet.exp == 0);
        // Read before the three ways to pay are tried, so that the last check can show that none
        // of them took silver or a meal.
        var (silver, meal) = (player.Record.wealth!.silver, keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == 24120)!);
        Assert.Equal(reason, keeper.Refused(BackpackService.applyToPet(meal.index, 1, pet.id)));
        Assert.Equal(reason, keeper.Refused(PetService.petGrowth(pet.id, 8, 1)));
        Assert.Equal(reason, keeper.Refused(PetService.culture(pet.id, cage.Find(static pet => pet.name == "云冠雀")!.id)));
        // Below grade 60 a single notice comes, although four attempts came to nothing; at 60
        // there is none.
        Assert.Equal(grade == 60 ? [] : [pet.id], keeper.Pushes.OfType<PetNotUpgradeNotify>().Select(static told => told.petDto!.id));
        Assert.Equal((silver, 36), (player.Record.wealth.silver, Server.Module<BackpackModule>().Count(player, 24120)));
    }

    [Fact]
    public void Who_wears_something_helps_nobody_at_the_altar()
    {
        var keeper = Enter(Collector.Account);
        var player = Server.Player(Collector.Account);
        // With an empty lineup neither bird stands in it, so what the crane wears is all that
        // differs between the refusal and the success below.
        player.Record.lineupDto = new() { first = [], bench = [] };
        // Asked of the module directly, the cage holds the live pets, so undressing the crane here
        // is enough for the server.
        var cage = Server.Module<PetModule>().enterCage(player).pets;
        var (wren, crane) = (cage.Find(static pet => pet.name == "云冠雀")!, cage.Find(static pet => pet.name == "丹羽鹤")!);
        Assert.Equal("这些妖灵不能作为材料", keeper.Refused(PetService.culture(wren.id, crane.id)));
        crane.equipmentDtos.Clear();
        // Read after the refusal, so the 6600 below are the price of the one fusion that went
        // through.
        var silver = player.Record.wealth!.silver;
        Assert.True(keeper.Ask<PetDto>(PetService.culture(wren.id, crane.id)).grade > 1);
        Assert.Equal(silver - 6600, player.Record.wealth.silver);
    }

    [Fact]
    public void Pets_leave_what_does_them_no_good_and_say_once_that_they_are_full()
    {
        const int Meal = 24120;
        var keeper = Enter(Collector.Account);
        var (player, pets) = (Server.Player(Collector.Account), Server.Module<PetModule>());
        var wren = keeper.Ask<PetCageDto>(PetService.enterCage()).pets.Find(static pet => pet.name == "云冠雀")!;
        // A master of grade 1 lets a pet reach 1 + 5 = 6.
        player.Record.grade = 1;
        var meals = keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == Meal)!;
        // The whole stack of 36 is offered, but the bird is at its limit after five meals and 31
        // stay in the bag.
        Assert.Equal(6, keeper.Ask<PetDto>(BackpackService.applyToPet(meals.index, meals.count, wren.id)).grade);
        Assert.Equal(meals.count - 5, Server.Module<BackpackModule>().Count(player, Meal));

        // The master holds nobody back now, since 59 + 5 lies beyond 60. What stops a pet is its
        // tier or the last grade.
        player.Record.grade = 59;
        var (first, bench) = (player.Record.lineupDto!.first, player.Record.lineupDto.bench);
        // Without anybody on the bench, the comparison below could not show that the bench sends
        // no notices.
        Assert.NotEmpty(bench);
        // The meal above may have caused a notice of its own, which must not be counted.
        keeper.Pushes.Clear();
        // Three gifts must lead to one notice for each full fighter, not three.
        for (var i = 0; i < 3; i++)
            pets.GainExp(player, 100_000_000);
        // The gifts went to the module and not through a request, so a frame runs to let the
        // notices reach the client.
        Play.Step();
        // Whoever is at the very last level has nothing to complain of.
        Assert.Equal(first.Select(static place => place.petDto!).Where(static pet => pet.grade < 60).Select(static pet => pet.id), keeper.Pushes.OfType<PetNotUpgradeNotify>().Select(static told => told.petDto!.id));
    }

    [Fact]
    public void The_bench_learns_half_and_eats_of_a_meal_for_all_only_when_nobody_else_can()
    {
        const int Gourd = 20003;
        var keeper = Enter(Collector.Account);
        var (player, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        // Pets may now reach 10 + 5 = 15. That puts the fighters at their limit and leaves the
        // bench room to grow.
        player.Record.grade = 10;
        var (first, bench) = (player.Record.lineupDto!.first.ConvertAll(static place => place.petDto!), player.Record.lineupDto.bench.ConvertAll(static place => place.petDto!));
        foreach (var pet in first.Concat(bench))
        {
            // Tier 9 stops nobody before the master's limit does.
            pet.level = 9;
            pet.exp = 0;
            pet.grade = first.Contains(pet) ? 15 : 1;
        }
        Server.Module<PetModule>().GainExp(player, 20);
        // Half of 20 is 10, too little to lift a pet from grade 1, so it can be read straight from
        // the bar.
        Assert.All(bench, static pet => Assert.Equal(10, pet.exp));
        // Tops the gourds up to 99, whatever he had before, so that the ranges below have a known
        // start.
        bag.Give(player, [new() { itemId = Gourd, itemCount = 99 - bag.Count(player, Gourd) }], Trace.Present);
        var left = Eat();
        // One use ends with gourds left over and the bench still below 15, so the second use must
        // find somebody who eats.
        Assert.InRange(left, 1, 98);
        Assert.All(bench, static pet => Assert.InRange(pet.grade, 1, 14));
        Assert.InRange(Eat(), 0, left - 1);

        // Looks the stack up again, because its count changes with each use, then offers all of it
        // and returns what is left.
        int Eat()
        {
            var stack = keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == Gourd)!;
            keeper.Do(BackpackService.apply(stack.index, stack.count));
            return bag.Count(player, Gourd);
        }
    }

    [Fact]
    public void The_first_whom_a_newcomer_calls_is_somebody_new()
    {
        const int Plain = 1, Strong = 2;
        // One hero alone might miss his starter by luck, so thirty try.
        for (var i = 0; i < 30; i++)
        {
            var hero = Enter($"新人{i}");
            var starter = Assert.Single(hero.Ask<PetCageDto>(PetService.enterCage()).pets).petId;
            Assert.NotEqual(starter, Assert.Single(hero.Ask<PetCallResultDto>(PetDrawService.call(Plain)).petItems).petId);
            // The story is about to bring him the bear.
            Assert.NotEqual(1003, Assert.Single(hero.Ask<PetCallResultDto>(PetDrawService.call(Strong)).petItems).petId);
        }
    }

    [Fact]
    public void What_a_pet_was_fed_to_evolve_stays_when_its_attributes_are_drawn_anew()
    {
        var keeper = Enter(Collector.Account);
        var (player, cat) = (Server.Player(Collector.Account), Server.Tables.Find<Pet>(1015)!);
        var pet = keeper.Ask<PetCageDto>(PetService.enterCage()).pets.Find(static pet => pet.petId == 1015)!;
        // These ten items add 10 to the power, and that must outlast both draws.
        keeper.Ask<PetDto>(BackpackService.applyToPet(keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == 24122)!.index, 10, pet.id));
        // The lowest throw has to give the least power of the kind and the highest the most, each
        // with the 10 on top.
        foreach (var (fall, power) in new[] { (0, cat.minPower), (0.99, cat.maxPower) })
        {
            Server.Dice = new Fate(fall);
            // A draw only offers values, and the pet has them once the offer is taken. An offer
            // can be taken once; after that the server asks for a new draw.
            var drawn = keeper.Ask<PetQualificationDto>(PetService.refreshQualification(pet.id));
            Assert.Equal(power + 10, drawn.power);
            var taken = keeper.Ask<PetDto>(PetService.replaceQualification(pet.id));
            Assert.Equal((drawn.power, drawn.agility, drawn.intelligence, drawn.endurance, drawn.spirit), (taken.power, taken.agility, taken.intelligence, taken.endurance, taken.spirit));
            Assert.Equal("请先洗髓", keeper.Refused(PetService.replaceQualification(pet.id)));
        }
    }

    /// <summary>Nor can it be lifted or fed from the beginning again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_parent_that_stays_what_it_is_keeps_all_that_was_put_into_it(bool isLocked)
    {
        const int Fox = 1001, Mushroom = 24122;
        var keeper = Enter(Collector.Account);
        var (player, pets) = (Server.Player(Collector.Account), Server.Module<PetModule>());
        // Two of one kind, so that a child of that kind is what its parents were. Only the first
        // is built up, which shows whose values the child has.
        PetDto fox = pets.Give(player, Fox, Trace.Start), other = pets.Give(player, Fox, Trace.Start);
        // Tier, evolution and trick are moved away from those of a fresh fox; otherwise a child
        // with plain values would pass too.
        fox.level++;
        NewPet.Evolve(fox, Server.Tables.Find<Pet>(Fox)!, 1);
        pets.Feed(player, fox.id, Server.Tables.Find<Props>(Mushroom)!, 10);
        fox.petSkillDto!.trickGrade = [4];
        var stranger = pets.Give(player, 1002, Trace.Start);
        // The locked pet has to be one of the two parents.
        Assert.Equal("请求参数错误", keeper.Refused(Mix(stranger.id)));
        // Here the locked fox is a parent, but the child would be of another kind, 1006, and that
        // is refused as well.
        Assert.Equal("请求参数错误", keeper.Refused(PetService.petCompose(fox.id, stranger.id, "1", "1006;1", fox.id, 3, true)));

        var child = Assert.Single(keeper.Ask<PetComposeResultDto>(Mix(isLocked ? fox.id : "")).addPlayerPets!.pets);
        Assert.Equal(ValuesOf(fox), ValuesOf(child));
        // The ten items came along with the other values, so the child is at its limit and one
        // more is too many. The module is called directly, and the refusal arrives as an
        // exception.
        Assert.Throws<Refusal>(() => pets.Feed(player, child.id, Server.Tables.Find<Props>(Mushroom)!, 1));

        // The built-up fox is the second parent, so a child that merely copied the first would
        // fail.
        GeneralRequest Mix(string locked) => PetService.petCompose(other.id, fox.id, "1", $"{Fox};1", locked, 3, true);

        static (int, int, int, int, int, int, int, int) ValuesOf(PetDto pet) =>
            (pet.level, pet.evloveItemCount, pet.petSkillDto!.trickGrade[0], pet.initPower, pet.initAgility, pet.initIntelligence, pet.initEndurance, pet.initSpirit);
    }

    /// <summary>A middle pet and its neighbour have the first two places; whoever stands in the third makes way.</summary>
    [Theory]
    [InlineData(0, "1006:1 1001:0")]
    [InlineData(1, "1006:0 1001:1")]
    [InlineData(2, "1006:1 1001:0")]
    public void A_new_pet_stands_where_the_lineup_can_show_it(int place, string line)
    {
        var anna = Enter("安娜");
        Server.Module<PetModule>().Give(Server.Player("安娜"), 1006, Trace.Present);
        var pets = anna.Ask<PetCageDto>(PetService.enterCage()).pets;
        // The text replaces the whole lineup: the older pet gets the given place and the others
        // stay empty. For place 1 it reads ":id:,::".
        anna.Do(PetService.lineupUpdate(string.Join(':', Enumerable.Range(0, 3).Select(i => i == place ? pets[0].id : "")) + ",::"));
        Server.Module<PetModule>().Give(Server.Player("安娜"), 1006, Trace.Present);
        // Sorted by kind, the new 1006 comes first. The old pet keeps place 0 or 1 and the new one
        // takes the other; from place 2 the old one moves to 0 and the new one gets 1.
        Assert.Equal(line, string.Join(' ', Server.Player("安娜").Record.lineupDto!.first.OrderByDescending(static place => place.petDto!.petId).Select(static place => $"{place.petDto!.petId}:{place.position}")));
        anna.Ask<PetCageDto>(PetService.enterCage());
        // The last notice belongs to the second gift. It names the newcomer alone, or both pets
        // when the old one had to leave place 2.
        Assert.Equal(place == 2 ? 2 : 1, anna.Pushes.OfType<PetAddNotify>().Last().lineupPets.Count);
    }

    /// <summary>The bar at the highest level that a pet can reach now is filled, and the rest stays in the bag.</summary>
    [Theory]
    [InlineData("笋尖儿", 12, 816, 4)]
    [InlineData("笋尖儿", 12, 2718, 1)]
    [InlineData("笋尖儿", 1, 0, 28)]
    public void A_pet_leaves_what_it_can_make_nothing_of(string name, int grade, int exp, int eaten)
    {
        var keeper = Enter(Collector.Account);
        var pet = Server.Module<PetModule>().Find(Server.Player(Collector.Account), keeper.Ask<PetCageDto>(PetService.enterCage()).pets.Find(pet => pet.name == name)!.id);
        (pet.grade, pet.exp) = (grade, exp);
        // Thirty are more than the hungriest case can use, so the pet's limit decides and not the
        // number offered.
        keeper.Ask<PetDto>(BackpackService.applyToPet(keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == 24120)!.index, 30, pet.id));
        Assert.Equal(36 - eaten, Server.Module<BackpackModule>().Count(Server.Player(Collector.Account), 24120));
    }

    [Fact]
    public void Food_for_all_who_fight_lasts_until_none_of_them_can_grow()
    {
        var keeper = Enter(Collector.Account);
        var (player, bag) = (Server.Player(Collector.Account), Server.Module<BackpackModule>());
        // Fills everybody up first, so that the gap made below is the only room for food.
        foreach (var place in player.Record.lineupDto!.first.Concat(player.Record.lineupDto.bench))
            Server.Module<PetModule>().GainExp(player, place.petDto!.id, 100_000_000);
        // The fighter must be below 60, because a pet at the last grade has no bar to take from.
        player.Record.lineupDto.first.Find(static place => place.petDto!.grade < 60)!.petDto!.exp -= 700;
        var (food, had) = (keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == 20029)!, bag.Count(player, 20029));
        keeper.Do(BackpackService.apply(food.index, 30));
        // One portion does not close a gap of 700 and two do, so 28 of the 30 are left alone.
        Assert.Equal(had - 2, bag.Count(player, 20029));
        Assert.StartsWith("妖灵", keeper.Refused(BackpackService.apply(food.index, 1)));
        Assert.Equal(had - 2, bag.Count(player, 20029));
    }
}
