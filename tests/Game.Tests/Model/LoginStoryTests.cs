using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Model;

public class LoginStoryTests : ModelTest
{
    [Fact]
    public void After_a_login_the_models_hold_what_the_server_has()
    {
        var tables = Tables.Sample;
        DataCache.setup(tables.Classes.ToDictionary(type => type.FullName!, type => new DataList { items = [.. tables.All(type)] }));
        ServiceRequestAction.requestServer(PlayerService.newLogin("test", ""), done: reply => PlayerModel.Instance.UpdateDto((QVPlayerDto)reply));
        Step();
        PetCageModel.Instance.UpDate();
        PacketModel.Instance.update();
        Step();
        var pet = Assert.Single(PetCageModel.Instance.getPets());
        Assert.Same(pet, PlayerModel.Instance.GetPetDtoInBattleLine(pet.id));
        Assert.True(PetPropertyUtils.maxHP(pet, pet.endurance) > 0);
        var gourd = tables.Find<Props>(20003)!;
        Server.Module<BackpackModule>().Give(Server.Player("test"), [new ItemDto { itemId = gourd.id, itemCount = 3 }], 100);
        Step();
        Assert.Equal([$"获得物品: [{PackItemUtils.getNameColorStr(gourd)}]{gourd.name}[-]x3 "], TakeTold());
        var silver = PlayerModel.Instance.GetWealth().silver;
        PacketModel.Instance.soldProp(PacketModel.Instance.getData()!.Single(stack => stack.itemId == gourd.id).index, 1);
        Step();
        Assert.Equal((2, silver + gourd.salePrice), (PacketModel.Instance.getPropNumByID(gourd.id), PlayerModel.Instance.GetWealth().silver));
        Assert.Contains("成功出售物品", Told);
    }
}
