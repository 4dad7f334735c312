using com.zevazozadu.qv.services;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class PetModuleTests : ServerTest
{
    [Fact]
    public void Pets_are_fed_from_the_bag_and_the_cage_grows_for_gold()
    {
        var keeper = Enter(Collector.Account);
        var cage = keeper.Ask<PetCageDto>(PetService.enterCage());
        var wren = cage.pets.Find(static pet => pet.name == "云冠雀")!;
        var bag = keeper.Ask<BackpackDto>(BackpackService.getBackpack()).dtos;
        int meal = SlotOf(24120), evolution = SlotOf(24122), book = SlotOf(20012);
        Assert.Equal(9, keeper.Ask<PetDto>(BackpackService.applyToPet(meal, 10, wren.id)).grade);
        Assert.Equal(26, Assert.Single(keeper.Heard<PackItemNotify>().updateItems).count);
        Assert.Equal("没有这么多物品", keeper.Refused(BackpackService.applyToPet(meal, 27, wren.id)));
        Assert.Equal("妖灵不吃这个", keeper.Refused(BackpackService.applyToPet(book, 1, wren.id)));
        var evolved = keeper.Ask<PetDto>(BackpackService.applyToPet(evolution, 10, wren.id));
        Assert.Equal((10, wren.initPower + 10), (evolved.evloveItemCount, evolved.initPower));
        Assert.Equal("这只妖灵不能再进化了", keeper.Refused(BackpackService.applyToPet(evolution, 1, wren.id)));

        var gold = Server.Player(Collector.Account).Record.wealth!.gold;
        keeper.Do(PetService.expandCapability(2));
        Assert.Equal((22, gold - 10), (keeper.Ask<PetCageDto>(PetService.enterCage()).capability, keeper.Heard<WealthNotify>().gold));
        Assert.Equal("妖笼容量已经是最大", keeper.Refused(PetService.expandCapability(1000)));
        Assert.Equal("阵容人口已满", keeper.Refused(PetService.lineupUpdate($"{IdOf("负松龟")}:{wren.id}:,::")));

        int SlotOf(int item) => bag.Find(stack => stack.itemId == item)!.index;
        string IdOf(string name) => cage.pets.Find(pet => pet.name == name)!.id;
    }
}
