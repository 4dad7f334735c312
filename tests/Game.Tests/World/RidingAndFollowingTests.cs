/*
 * Checks mounts and following pets at the level of their models, with figures but with a scripted
 * server. The constructor fills the tables, enters a scene with the hero and a second player, and
 * connects the choice of a pet with the figures that follow. News about others comes in through
 * Push, while the hero's own requests get what Answer has laid ready and finish in a Step. Riding,
 * Chosen and Following are shared singletons, so the state that one call leaves is what the next
 * one starts from.
 */
using Game.Tests.Model;

namespace Game.Tests.World;

public class RidingAndFollowingTests : ModelTest
{
    /// <summary>
    /// Kept as a field because the notices write into this very object; the tests read followPetId
    /// from it afterwards.
    /// </summary>
    readonly SimpleQVPlayerDto _other = Passer("2");

    public RidingAndFollowingTests()
    {
        // Mount 4 has no pet of the same id, and property 404 has no row; the order of mounts and
        // the riding tips below depend on both gaps.
        Rows(
            new Pet { id = 1, name = "鹿", style = "1001", level = 10, rideSpeed = 1250, keepRun = 0 }, new Pet { id = 2, level = 5 }, new Pet { id = 3, level = 5 },
            Mount(1, 0), Mount(2, 90), Mount(3, 80), Mount(4, 0), new QVProperty { id = 6, name = "气血" });
        Enter(new SceneDto(), Passer(MyId), _other);
        Files.Add(ModelPaths.GetCharacterPrefabPath("") + ".xml", """<node name="pet"/>""");
        // Carries the choice made in the model over to the figures. The test of the cage needs
        // this link, since it sends a choice and then expects the pet beside the hero.
        Chosen.FollowerChanged += Following.ChangeOwn;
    }

    static PetRidingModel Riding => PetRidingModel.Instance;

    static PetFollowModel Chosen => PetFollowModel.Instance;

    static PetFollowers Following => PetFollowers.Instance;

    [Fact]
    public void The_hero_mounts_and_dismounts_when_the_server_agrees()
    {
        var heard = new List<string>();
        Riding.onSuccessRequest += () => heard.Add("done");
        Riding.onRidingBuff += () => heard.Add("buff");
        Riding.onRideOffBuff += () => heard.Add("no buff");
        // Nobody is riding yet, so this sends nothing, as the list of requests below shows.
        PetRiding.SetRideOffPetDateToService();
        // The answer has to be laid ready before the request. A refusal shows its message in red,
        // raises none of the three events and leaves the hero on foot.
        Answer("/mount/rideOn", new ErrorResponse { message = "元宝不足" });
        PetRiding.SetRidingPetDataToService(1);
        Step();
        Answer("/mount/rideOn", new SuccessResponse());
        PetRiding.SetRidingPetDataToService(1);
        Step();
        // He rides this mount already, so there is no third request.
        PetRiding.SetRidingPetDataToService(1);
        Assert.Equal(["/mount/rideOn 1", "/mount/rideOn 1"], Asked);
        Assert.Equal(["red: 元宝不足", "获得骑乘效果，移动速度增加12.5%"], Told);
        // A rideSpeed of 1250 counts in ten-thousandths, which is 12.5 percent: the speed goes
        // from 5 to 5.625.
        Assert.Equal((1, 5 * 1.125f, true, true), (FigureOf(MyId).Riding, FigureOf(MyId).Speed, Riding.isRiding, Riding.isOwnedMount(1)));
        // His own pet goes with him all the same.
        Following.ChangeOwn(2);
        Assert.True(Follows(MyId));
        // 1.1 to the power of 29 times 10, and 5.
        Assert.Equal("[FFFFFF]所有妖灵\n[-][FFFFFF]气血[-][31FF21]+164[-]\n", Riding.CurRidingPetBuffTips);
        I18nMessagesManager.SetLanguage("en");
        Assert.StartsWith("[FFFFFF]All pets\n", Riding.CurRidingPetBuffTips, StringComparison.Ordinal);
        Answer("/mount/rideOff", new SuccessResponse());
        PetRiding.SetRideOffPetDateToService();
        Step();
        Assert.Equal((0, false, ""), (FigureOf(MyId).Riding, Riding.isRiding, Riding.CurRidingPetBuffTips));
        // The general event comes before the one for the buff, both on mounting and on
        // dismounting.
        Assert.Equal(["done", "buff", "done", "no buff"], heard);
    }

    [Fact]
    public void Mounts_are_ordered_by_level_and_price()
    {
        Riding.InitPetRidingModel([2], 3);
        // Pets 2 and 3 have level 5 and pet 1 has level 10, so the lower level comes first.
        // Between 2 and 3 the price decides, 80 before 90. Mount 4 is left out for want of a pet.
        Assert.Equal([3, 2, 1], Riding.GetPetMountList().Select(mount => mount.id));
        Assert.Equal((0, 3, 0), (Riding.GetCurPetRidingIndex(), Riding.GetPetMountId(0), Riding.GetLastOwnedMountIndex()));
        Push(new PetIllustrationNotify { id = 2, status = PetIllustrationNotify.IllustrationStatus_Own });
        // The notice makes 2 an owned one, and it stands at index 1 in the order 3, 2, 1.
        Assert.Equal(1, Riding.GetLastOwnedMountIndex());
    }

    [Fact]
    public void A_pet_follows_its_master_but_not_beside_his_mount()
    {
        Push(new PetFollowNotify { playerId = "2", petId = 2 });
        Assert.Equal((2, true), (_other.followPetId, Follows("2")));
        // A notice about the hero himself changes nothing: he mounts through the answer to his own
        // request. The same notice about the other player takes effect.
        Push(new MountNotify { playerId = MyId, ridingPetId = 1, opType = 1 });
        Push(new MountNotify { playerId = "2", ridingPetId = 1, opType = 1 });
        Assert.Equal((0, 1, false), (FigureOf(MyId).Riding, FigureOf("2").Riding, Follows("2")));
        // Showing the pets again doesn't override the mount; the pet stays away until its master
        // dismounts with opType 2.
        Following.ShowOrHideAllFollowPet(true);
        Assert.False(Follows("2"));
        Push(new MountNotify { playerId = "2", ridingPetId = 1, opType = 2 });
        Assert.Equal((0, true), (FigureOf("2").Riding, Follows("2")));
        Assert.NotNull(SceneObject.Find("2 FollowPet: 2"));
        // Without a petId the field is 0, which means that no pet follows any more.
        Push(new PetFollowNotify { playerId = "2" });
        Assert.Equal((0, false), (_other.followPetId, Follows("2")));
    }

    [Fact]
    public void Settings_and_scenes_send_the_pets_away()
    {
        Push(new PetFollowNotify { playerId = "2", petId = 2 });
        Following.ChangeOwn(2);
        SystemSetting.ShowFollowPet = false;
        // The setting alone moves nothing in this test; this call applies it to the pets that are
        // there.
        Following.CheckShowOrHideAllFollowPet();
        Assert.Equal((false, false, false), (Follows("2"), Follows(MyId), Following.ShouldWaitFollowPetVisual(_other)));
        SystemSetting.ShowFollowPet = true;
        Following.CheckShowOrHideAllFollowPet();
        Assert.Equal((true, true, true), (Follows("2"), Follows(MyId), Following.ShouldWaitFollowPetVisual(_other)));
        // Taken away first, so that the call below would have to bring the pet anew, which it must
        // not do in this kind of scene.
        Following.RemoveFollowPet("2");
        WorldManager.Instance.worldModel!.UpdateSceneDto(new BossActivitySceneDto { playerDtos = [_other] });
        Following.ShowOrHideAllFollowPet(true);
        Assert.Equal((false, false), (Follows("2"), Following.ShouldWaitFollowPetVisual(_other)));
    }

    [Fact]
    public void Where_others_are_hidden_so_are_their_pets()
    {
        Push(new PetFollowNotify { playerId = "2", petId = 2 });
        Following.ChangeOwn(2);
        SystemSetting.ShowPlayer = false;
        Following.CheckShowOrHideAllFollowPet();
        Assert.Equal((false, true), (Shows("2"), Shows(MyId)));
        SystemSetting.ShowPlayer = true;
        Following.CheckShowOrHideAllFollowPet();
        Assert.Equal((true, true), (Shows("2"), Shows(MyId)));

        // False when there is no such figure as well as when it or something above it is switched
        // off.
        static bool Shows(string playerId) => SceneObject.Find(playerId + " FollowPet: 2") is { ActiveInHierarchy: true };
    }

    [Fact]
    public void The_choice_of_the_cage_is_sent_when_it_is_a_new_one()
    {
        PetDto Pet(string id, int kind) => new() { id = id, petId = kind, equipmentDtos = [], parentPetId = [] };
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [Pet("a", 1), Pet("b", 2)], followPetId = "a" });
        // This pet follows already according to the cage, so sending the choice asks the server
        // nothing; the list below holds the request for b alone.
        Chosen.CurFollowPetId = "a";
        Chosen.SetFolloDataToServies(true);
        Chosen.CurFollowPetId = "b";
        Answer("/pet/follow", new SuccessResponse());
        Chosen.SetFolloDataToServies(true);
        Step();
        Assert.Equal(["/pet/follow b"], Asked);
        // Once the server agrees, the cage remembers b, the pending choice is empty again and the
        // figure follows.
        Assert.Equal(("b", null, true), (PetCageModel.Instance.GetPetCageDto()!.followPetId, Chosen.CurFollowPetId, Follows(MyId)));
        Chosen.SetFolloDataToServies(false);
        Answer("/pet/unFollow", new SuccessResponse());
        // No pet is chosen now, and the two calls together lead to one request, which sends the
        // pet home.
        Chosen.SetFolloDataToServies(true);
        Step();
        Assert.Equal(["/pet/unFollow"], Asked);
        Following.ShowOrHideAllFollowPet(true);
        Assert.False(Follows(MyId));
    }

    [Fact]
    public void A_pet_keeps_near_its_master_and_strolls_when_he_rests()
    {
        Navigation.Use(new TriangleMesh([new(0, 0, 0), new(60, 0, 0), new(60, 0, 60), new(0, 0, 60)], [0, 1, 2, 0, 2, 3]));
        var master = FigureOf("2").Node;
        master.Position = new(19.1f, 0, 20);
        Following.InitFollowPet("2", 2);
        Step();
        var pet = SceneObject.Find("2 FollowPet: 2")!;
        master.Position = new(21.1f, 0, 20);
        StepSeconds(1);
        // The last argument is a number of decimals and not a tolerance, so the pet is at 20.00,
        // which is 1.1 short of its master.
        Assert.Equal(20, pet.Position.X, 2);
        master.Position = new(30, 0, 20);
        StepSeconds(5);
        Assert.InRange(30 - pet.Position.X, 0.9f, 1.2f);
        var rest = pet.Position;
        // For twenty seconds of rest the pet doesn't stir. Within the next fifteen it strolls to a
        // place two units from its master, and it comes close again when he moves on.
        StepSeconds(20);
        Assert.Equal(rest, pet.Position);
        StepSeconds(15);
        Assert.Equal(2, System.Numerics.Vector3.Distance(master.Position, pet.Position), 2);
        master.Position = new(40, 0, 20);
        StepSeconds(5);
        Assert.InRange(40 - pet.Position.X, 0.9f, 1.2f);
        Navigation.Use(null);
    }

    /// <summary>On the guilds' battlefield a name and a title tell whom one may fight.</summary>
    [Theory]
    [InlineData("own", true)]
    [InlineData("ally", true)]
    [InlineData("other", false)]
    public void Friends_are_green_and_enemies_red_where_guilds_fight(string guild, bool isFriend)
    {
        Me.guildId = "own";
        PlayerModel.Instance.Guild = new() { alliances = [new() { guildId = "ally" }] };
        (_other.guildId, _other.title) = (guild, new Title { name = "侠客" });
        WorldManager.Instance.worldModel!.UpdateSceneDto(new GuildBattleSceneDto { playerDtos = [_other] });
        var figure = FigureOf("2");
        // The guild was changed after the figure had been made, so the figure has to be told to
        // read its player again.
        figure.View.Renew(_other);
        var (name, title) = (figure.Node.FindBelow("NpcNameLabel2")!.Get<Label>()!, figure.Node.FindBelow("title")!.Get<Label>()!);
        // The name is judged by whether green outweighs red. The title is judged by its first
        // eight characters, which are the colour mark.
        Assert.Equal((isFriend, isFriend ? "[00ff00]" : "[ff0000]"), (name.Colour.G > name.Colour.R, title.Text[..8]));
    }

    static bool Follows(string playerId) => Following.IsFollowPetVisualReady(playerId);

    /// <summary>
    /// A mount with one property that has a row and one that has none. For the first the tips show
    /// 10 times 1.1 to the power of 29, about 158.6, plus 5, rounded to 164.
    /// </summary>
    static PetMount Mount(int id, int price) => new()
    {
        id = id,
        ridePrice = price,
        rideSpeed = 1250,
        mainPropertyId = [6, 404],
        mainPropertyValue = [10, 1],
        factor1 = [1.1f, 1],
        factor2 = [5, 1],
    };
}
