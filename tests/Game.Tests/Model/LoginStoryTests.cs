/*
 * Plays whole stretches of the game against the practice server with its sample tables, instead of
 * scripted answers. Each test starts with LogIn, which fills the table cache and the player, pet
 * and backpack models. It then acts through the server's modules or the client's models, and steps
 * the loop so that the replies and pushes arrive before anything is checked.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Model;

public class LoginStoryTests : ModelTest
{
    [Fact]
    public void After_a_login_the_models_hold_what_the_server_has()
    {
        var tables = LogIn();
        var pet = Assert.Single(PetCageModel.Instance.getPets());
        Assert.Same(pet, PlayerModel.Instance.GetPetDtoInBattleLine(pet.id));
        Assert.True(PetPropertyUtils.maxHP(pet, pet.endurance) > 0);
        var gourd = tables.Find<Props>(20003)!;
        Server.Module<BackpackModule>().Give(Server.Player("test"), [new ItemDto { itemId = gourd.id, itemCount = 3 }], 100);
        Step();
        Assert.Equal([$"获得物品: [{PackItemUtils.getNameColorStr(gourd)}]{gourd.name}[-]x3 "], TakeTold());
        var silver = PlayerModel.Instance.GetWealth().silver;
        // A sale names the slot, not the item, so the slot is looked up first. One of three gourds
        // goes, leaving two and adding one salePrice to the silver.
        PacketModel.Instance.soldProp(PacketModel.Instance.getData()!.Single(stack => stack.itemId == gourd.id).index, 1);
        Step();
        Assert.Equal((2, silver + gourd.salePrice), (PacketModel.Instance.getPropNumByID(gourd.id), PlayerModel.Instance.GetWealth().silver));
        Assert.Contains("成功出售物品", Told);
    }

    /// <summary>Silver by the purse, goods by the mission.</summary>
    [Theory]
    [InlineData(1010101, 13400002, "获得铜贝")]
    [InlineData(1010103, 13400006, "清心茶")]
    public void What_a_mission_pays_is_told_once(int mission, int npc, string reward)
    {
        LogIn();
        var (player, missions) = (Server.Player("test"), Server.Module<MissionModule>());
        missions.Reach(player, mission);
        player.Record.grade = 10;
        missions.accept(player, mission);
        missions.Talk(player, npc);
        // Drops what accepting and talking have told, so that only the lines of the submission are
        // searched for the reward.
        TakeTold();
        MissionManager.Instance.SubmitMission(new() { missionId = mission });
        Step();
        Assert.Single(TakeTold(), told => told.Contains(reward));
    }

    /// <summary>
    /// The tables go into the cache first, keyed by full type name. The reply then replaces the
    /// record that the base constructor gave PlayerModel, and only after that step are pets and
    /// backpack asked for; the last step lets their answers in.
    /// </summary>
    Tables LogIn()
    {
        var tables = Tables.Sample;
        DataCache.setup(tables.Classes.ToDictionary(type => type.FullName!, type => new DataList { items = [.. tables.All(type)] }));
        ServiceRequestAction.requestServer(PlayerService.newLogin("test", ""), done: reply => PlayerModel.Instance.UpdateDto((QVPlayerDto)reply));
        Step();
        PetCageModel.Instance.UpDate();
        PacketModel.Instance.update();
        Step();
        return tables;
    }
}
