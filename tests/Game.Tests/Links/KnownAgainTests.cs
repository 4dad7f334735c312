/*
 * Checks that after the link has been cut and restored, the client's models and screens agree with
 * what the server holds. Most tests enter the world as a named player, change something on the
 * server inside Lose or break the link with Return, and then compare models such as PlayerModel
 * with Player.Record or with texts on the screen. Others read Play.Asked, the requests made so
 * far, to show that what is needed is asked for and nothing is asked too often. The tests drive
 * the game by frames through Play.Step, so a check has to come after enough of them.
 */
using System.Reflection;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>Who comes back after a lost link was never gone: he knows as much as after a new login, and sees it.</summary>
public class KnownAgainTests : LostLinkTest
{
    static WorldManager World => WorldManager.Instance;

    /// <summary>
    /// Compares the whole packed record, so a field that the client fails to take over shows up
    /// even if no line here names it. The first loss adds things, the second takes some away, and
    /// at the end a day passes.
    /// </summary>
    [Fact]
    public void The_player_s_record_is_the_server_s()
    {
        const int Title = 2, Clothes = 26001, Mount = 1006;
        Enter("云舟");
        var (server, me, grades) = (Play.Server, PlayerModel.Instance, new List<int>());
        // By the end of the first loss the list must hold one entry, the server's grade, so an
        // upgrade missed while he was away is announced once and with its final value.
        me.OnPlayerUpgrade += (player, _) => grades.Add(player.grade);
        var paid = 0;
        // Reads the total inside the event, so the record must already hold the new sum of 60 when
        // Paid is raised. If it is not raised, paid stays 0.
        me.Paid += () => paid = me.GetPlayer().newDepositTotal;
        // Another player founds the guild, so that Player joins as a plain member and can be
        // expelled by the founder later. These two make up the 2 members checked below.
        var (guilds, boss) = (server.Module<GuildModule>(), server.Player("别人"));
        var guild = guilds.Found(boss, "云海盟");

        Lose(() =>
        {
            guilds.Join(guild, Player, GuildPosition.GuildPositionEnum_Masses);
            // Titles, payment and clothes are written straight into the record, past the modules,
            // so he can learn of them only from the record itself.
            Player.Record.titleIds.Add(Title);
            (Player.Record.titleId, Player.Record.vip!.vipId, Player.Record.newDepositTotal) = (Title, 1, 60);
            Player.Record.dress!.dress.Add(new DressDto { uniqueId = "1", dressPropId = Clothes, part = 1 });
            server.Module<PetModule>().Give(Player, Mount, 0);
            server.Module<PlayerModule>().Gain(Player, QVVirtualItem.VirtualItemEnum_EXP, 1000, 0);
            server.Module<PlayerModule>().buyPoint(Player);
            server.Module<PlayerModule>().GiveBuff(Player, Known.Buffer.Haste, 600, 5000);
            server.Module<PlayerConfigModule>().pvpInviteEnable(Player, false);
            server.Module<MountModule>().rideOn(Player, Mount);
        });
        AssertSame();
        Assert.Equal([Player.Record.grade], grades);
        Assert.Equal(60, paid);
        // Riding has a model of its own, so equal records alone would not prove that he sits on
        // the mount.
        Assert.Equal(Mount, PetRidingModel.Instance.CurRidingPetID);
        Assert.Equal(("云海盟", 2), (me.GetPlayer().guildName, GuildModel.Instance.getMyGuildInfo()?.players.Count));

        // Now guild, haste and ride have to vanish again. A client that only adds what it hears
        // would keep them.
        Lose(() =>
        {
            guilds.expel(boss, Player.Id);
            server.Module<PlayerModule>().removeBuff(Player, Known.Buffer.Haste);
            server.Module<MountModule>().rideOff(Player);
        });
        AssertSame();
        Assert.Null(GuildModel.Instance.getMyGuildInfo());

        // What is counted by the day begins anew.
        Assert.Equal(1, me.GetPlayer().boughtPointTime);
        // The one buyPoint above makes 1 for today. After midnight both sides must stand at 0.
        PassDay();
        AssertSame();
        Assert.Equal(0, me.GetPlayer().boughtPointTime);

        // What changes by itself is copied from the server's record into the client's before the
        // two are compared, so only real differences are left.
        void AssertSame()
        {
            var (theirs, ours) = (Player.Record, me.GetPlayer());
            // He may have been walking, and time goes on.
            ours.x = theirs.x;
            ours.y = theirs.y;
            ours.shotId = theirs.shotId;
            // Buffs are paired by their place in the list. Zip stops at the shorter list, but a
            // missing or surplus buff is still found, because the lists are packed with the
            // records.
            foreach (var (buff, known) in theirs.buffs.Zip(ours.buffs))
                known.remainTime = buff.remainTime;
            Assert.Equal(Packed(theirs), Packed(ours));
        }

        static byte[]? Packed(QVPlayerDto record)
        {
            // Both records get the same serial, so that this number can't make equal contents
            // differ. It is changed in the record itself, not in a copy.
            record.serial = 0;
            return com.zevazozadu.qv.proto.ProtobufUtilsNet.packIntoData(record);
        }
    }

    /// <summary>
    /// Uses Begin and LogIn instead of Enter, to stop in the middle of the login: StepUntil ends
    /// once /player/newLogin has been asked. Gold and guild come after that but before he is free
    /// to act, and both must be in the models when AwaitFreedom is done.
    /// </summary>
    [Fact]
    public void What_he_gets_while_his_login_loads_is_there_in_the_first_scene()
    {
        Begin(makesHeroes: true);
        LogIn("云舟");
        StepUntil(() => Play.Asked.Exists(static request => request.action == "/player/newLogin"));
        Play.Server.Module<PlayerModule>().Gain(Player, QVVirtualItem.VirtualItemEnum_GOLD, 5, 0);
        var guilds = Play.Server.Module<GuildModule>();
        guilds.Join(guilds.Found(Play.Server.Player("别人"), "云海盟"), Player, GuildPosition.GuildPositionEnum_Masses);
        AwaitFreedom("at the start");
        Assert.Equal((Player.Record.wealth!.gold, 2), (PlayerModel.Instance.GetWealth().gold, GuildModel.Instance.getMyGuildInfo()?.players.Count));
    }

    /// <summary>
    /// Looks at models that keep lists of their own: bag, cage, illustrations and missions. Counts
    /// are taken before the loss because he may own some already: with 3 potions before, 3 + 7 = 10
    /// are expected after it.
    /// </summary>
    [Fact]
    public void What_the_server_did_last_is_known_afterwards()
    {
        const int Potion = 20003, Gain = 7, Fox = 1002;
        Enter("云舟");
        var (potions, pets) = (PacketModel.Instance.getPropNumByID(Potion), PetCageModel.Instance.GetPetsCount());
        // Without this the check at the end would prove nothing, as the fox might have been known
        // from the start.
        Assert.False(IllustrationModel.Instance.hasPet(Fox));
        var mission = MissionManager.Instance.model.GetAcceptables()[0].missionId;

        Lose(() =>
        {
            Play.Server.Module<BackpackModule>().Give(Player, [new ItemDto { itemId = Potion, itemCount = Gain }], 0);
            Play.Server.Module<PetModule>().Give(Player, Fox, 0);
            Play.Server.Module<MissionModule>().accept(Player, mission);
        });

        Assert.Equal((potions + Gain, pets + 1), (PacketModel.Instance.getPropNumByID(Potion), PetCageModel.Instance.GetPetsCount()));
        Assert.True(IllustrationModel.Instance.hasPet(Fox));
        Assert.NotEqual(PlayerMissionDto.PlayerMissionStatus_Acceptable, MissionManager.Instance.model.GetPlayerMissionDto(mission)!.status);
    }

    /// <summary>
    /// Finds the models by reflection, so a new Inquiry field is covered without a change here.
    /// Each inquiry gets a listener at the moment the new login has succeeded, and each must then
    /// report under the name of its model and field.
    /// </summary>
    [Fact]
    public void Each_model_asks_again_for_what_it_has_to_know()
    {
        Enter("云舟");
        var guilds = Play.Server.Module<GuildModule>();
        guilds.Join(guilds.Found(Play.Server.Player("别人"), "云海盟"), Player, GuildPosition.GuildPositionEnum_Masses);
        Play.Step(20);
        // A lambda that captures an Inquiry gets a class whose name begins with '<'. That is no
        // model, and ObjectOf could not find an object for it.
        var models = typeof(Inquiry).Assembly.GetTypes().Where(static type => type.Name[0] != '<' && InquiriesOf(type).Any()).ToList();
        List<string> told = [];
        var screen = new SceneObject("screen").Add<Grid>();
        // Now all have asked, and nobody has been answered.
        LoginManager.Instance._callBackReLoginSuccess += () =>
        {
            foreach (var model in models)
                foreach (var field in InquiriesOf(model))
                    ((Inquiry)field.GetValue(ObjectOf(model))!).Tell(screen, () => told.Add(model.Name + field.Name));
        };
        Cut();
        AwaitFreedom("after the link was lost");
        // Sorted, because answers may come in any order. Duplicates are kept, so an inquiry that
        // tells twice fails just like one that stays silent.
        Assert.Equal(models.SelectMany(static model => InquiriesOf(model).Select(field => model.Name + field.Name)).Order(), told.Order());

        static IEnumerable<FieldInfo> InquiriesOf(Type model) => FieldsOf(model).Where(static field => field.FieldType == typeof(Inquiry));

        // DeclaredOnly keeps an inherited field from being listed for the base type and again for
        // a derived one.
        static FieldInfo[] FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly);

        // The game's own one, or a part of one.
        static object ObjectOf(Type model)
        {
            // The type is known only at run time, so the generic Find is called by reflection. If
            // it finds nothing, a field of exactly this type is looked for, and its value is read
            // from the object of the declaring type, found in the same way. So a part within a
            // part is reached step by step; First throws if no field has the type.
            if (typeof(Lifetime).GetMethod(nameof(Lifetime.Find))!.MakeGenericMethod(model).Invoke(null, null) is { } found)
                return found;
            var part = model.Assembly.GetTypes().SelectMany(FieldsOf).First(field => field.FieldType == model);
            return part.GetValue(ObjectOf(part.DeclaringType!))!;
        }
    }

    /// <summary>
    /// Counts requests by action over the login, a return, a midnight, and a midnight during his
    /// absence. The list is cleared between these stretches, so each is counted alone.
    /// </summary>
    [Fact]
    public void Nothing_is_asked_twice()
    {
        // His device is two days behind.
        Assert.NotEqual(0, SystemTimeManager.time);
        Loop.Clock.Start += TimeSpan.FromDays(2);
        Enter("百灵");
        Assert.Single(Play.Asked, static request => request.action == "/pet/enterCage");
        Play.Asked.Clear();
        Return();
        AssertOnce();
        PassDay();
        AssertOnce();
        // Midnight comes while he is away.
        Return(PassDay);
        AssertOnce();
        // A server that is too busy for five answers gets no more to do than for two.
        foreach (var deed in (string[])["one", "two", "three", "four", "five"])
        {
            Play.Server.Script("/test/" + deed, Answers.Silence);
            ServiceRequestAction.requestServer(new Request<GeneralResponse>(new GeneralRequest { action = "/test/" + deed, xparams = [] }), ended: static () => { });
        }
        Play.Step(48 * GameLoop.FramesPerSecond);
        // Five unanswered deeds must not bring five rounds of the same questions. After 48 seconds
        // each action may have been asked twice at most.
        AssertOnce(times: 2);

        void AssertOnce(int times = 1)
        {
            // He may be walking.
            var asked = Play.Asked.Select(static request => request.action).Where(static action => !action.EndsWith("Walk", StringComparison.Ordinal)).ToList();
            // Proves that a round of questions took place at all. Otherwise an empty list would
            // pass the next check.
            Assert.Contains("/pet/enterCage", asked);
            Assert.Empty(asked.GroupBy(static action => action).Where(group => group.Count() > times).Select(static group => group.Key));
            Play.Asked.Clear();
        }
    }

    /// <summary>Some servers tell with each answer what they know of the player; he knows it, too.</summary>
    [Fact]
    public void What_is_told_again_with_an_answer_asks_for_nothing()
    {
        Enter("百灵");
        ProxySevenDayActivityModule.Open();
        Play.Step(30);
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        // The values that Listen pushes are read from the record and from this open screen, so
        // they tell him what he knows already.
        var (record, star) = (player.Record, SceneObject.FindAny<SevenDayActivityController>()!.Achievements!.achievements[0]);
        Play.Asked.Clear();
        // Listen pushes only after a frame in which something was asked, so a first request is
        // needed to set it going.
        PlayerGoodsModel.Instance.GetList();
        Listen(seconds: 5);
        // The day that has begun is asked for once.
        Assert.Single(Play.Asked, static request => request.action == "/active/info");
        Play.Asked.Clear();
        Listen(seconds: 20);
        Assert.Empty(Play.Asked);

        void Listen(int seconds)
        {
            // Each frame that brings a request is followed by the same set of notices. If one of
            // them caused a new request, that would bring the notices again, and so on without
            // end; the second stretch of 20 seconds has to stay quiet.
            for (var frame = 0; frame < seconds * GameLoop.FramesPerSecond; frame++)
            {
                var asked = Play.Asked.Count;
                Play.Step();
                if (Play.Asked.Count == asked)
                    continue;
                server.Push(new VipDto { playerId = player.Id, vipId = record.vip!.vipId }, player);
                server.Push(new DepositNotify { depositTotal = record.deposit, newDepositTotal = record.newDepositTotal }, player);
                server.Push(new PlayerExpNotify { playerId = player.Id, grade = record.grade, exp = record.exp }, player);
                server.Push(new NewGuyAchievementUpdateNotify { achievementId = star.achievementId, state = star.state }, player);
                server.Push(new PlayerActiveResetNotify(), player);
            }
        }
    }

    /// <summary>
    /// Takes three offers backwards as 2, 1, 0, then gives up 2 and takes it again, which puts it
    /// last: 1, 0, 2. This differs from the order of the offers, so a list that is merely rebuilt
    /// in that order after the return would fail.
    /// </summary>
    [Fact]
    public void His_missions_stand_in_the_order_in_which_he_has_taken_them()
    {
        Enter("百灵");
        var missions = MissionManager.Instance;
        // ToList fixes the ids now. A lazy query would run again after each acceptance, when the
        // acceptable missions have changed.
        var offers = missions.model.GetAcceptables().TakeLast(3).Select(static offer => offer.missionId).ToList();
        for (var i = 2; i >= 0; i--)
            Take(offers[i]);
        missions.GiveMission(missions.model.GetPlayerMissionDto(offers[2])!, null);
        Play.Step(5);
        Take(offers[2]);
        int[] order = [offers[1], offers[0], offers[2]];
        Assert.Equal(order, Taken());
        Return();
        Assert.Equal(order, Taken());

        void Take(int mission)
        {
            missions.AcceptMission(mission);
            Play.Step(5);
        }

        IEnumerable<int> Taken() => missions.model.GetAcceptedmissions().Select(static mission => mission.missionId);
    }

    /// <summary>
    /// After a lost link he must stand where he was, and after a new login in the scene where he
    /// began. The maze differs in its second half: he loses the link again while the maze is quit,
    /// and even this return has to end at home.
    /// </summary>
    [Theory]
    [InlineData("maze")]
    [InlineData("dungeon")]
    [InlineData("lair")]
    public void He_comes_back_to_where_he_was_and_with_a_new_login_to_where_people_are(string place)
    {
        Enter("百灵");
        var (server, player, home) = (Play.Server, Play.Server.Player("百灵"), World.worldModel!.sceneDto!.id);
        switch (place)
        {
            case "maze":
                server.Module<MazeModule>().Open(player);
                break;
            case "dungeon":
                // The module hands back the answer to a request that the client never sent, so the
                // test pushes it itself.
                server.Push(server.Module<CopyModule>().challenge(player, 1010, Copy.CopyDifficultyType_Easy), player);
                break;
            default:
                server.Module<BossActivityModule>().Open();
                server.Push(server.Module<SceneModule>().enter(player, 1600), player);
                break;
        }
        // Taken from the server before the client has loaded the scene. Both sides have to name
        // this scene after the loss.
        var there = player.Record.sceneId;
        AwaitFreedom("there");
        Lose(static () => { });
        Assert.Equal((there, there), (World.worldModel!.sceneDto!.id, player.Record.sceneId));
        if (place == "maze")
            // It closes while he is away.
            Lose(() =>
            {
                server.Module<MazeModule>().quit(player);
                // Puts the maze's scene back after quitting, so that the record names a place to
                // which he no longer belongs. Client and server must still agree on home
                // afterwards.
                player.Record.sceneId = there;
            });
        else
        {
            Leave();
            LogIn();
            AwaitFreedom("after a new login");
        }
        Assert.Equal((home, home), (World.worldModel!.sceneDto!.id, player.Record.sceneId));
    }

    /// <summary>
    /// Starts a walk to another scene, and later the automatic hunt, and breaks the link during
    /// each. After the return the test gives no further order and only waits, so both have to go on
    /// by themselves.
    /// </summary>
    [Fact]
    public void The_hunt_goes_on_and_so_does_a_long_way()
    {
        const int Wood = 1342;
        Enter("百灵");
        BattleController.isAIManagement = true;
        MissionGuidePathFinder.Instance.FindScene(Wood, 0, 0);
        Play.Step(10);
        Return();
        StepUntil(static () => World.worldModel?.sceneDto?.id == Wood && IsFree);
        BattleController.isAIManagement = false;
        var me = PlayerModel.Instance;
        me.SetAutoHangUp(true);
        Play.Step(30);
        Assert.True(me.IsAutoHangUp());
        Return();
        // Read after the return, so only a count that grows from then on ends the wait. The flag
        // alone could still be set while nothing happens.
        var times = me.AutoGameTimes;
        StepUntil(() => me.AutoGameTimes > times);
    }

    /// <summary>The page behind the window is filled while he still chooses.</summary>
    [Fact]
    public void What_he_is_about_to_choose_counts()
    {
        Enter("百灵");
        ProxyMainModule.OpenPetTeam();
        Play.Step(20);
        Loop.Click(SceneObject.FindAll<PetLineupCell>().First(static cell => cell.Node.ActiveInHierarchy && cell.petDto is { pet.population: 1 }).Node);
        Loop.Click(SceneObject.Find("changePetButton")!);
        Play.Step(20);
        // The link breaks between opening the choice and choosing. The cells are looked up only
        // afterwards, since the return may have filled the list anew.
        Return();
        var choice = SceneObject.FindAll<PetTextureCell>().First(static cell => cell.getData() is { pet: { population: 1, variety: not Pet.VarietyType_God } });
        var id = choice.getData()!.id;
        Loop.Click(choice.Node);
        Play.Step(20);
        Assert.Contains(Play.Server.Player("百灵").Record.lineupDto!.first, place => place.petDto!.id == id);
        Assert.True(SceneObject.FindAny<PetLineupController>()!.IsExistInPetLineup(id));
    }

    /// <summary>
    /// The tower is entered with 16 and he picks 11, so the two can be told apart: a return that
    /// put the server's number back would not leave 11 on the label.
    /// </summary>
    [Fact]
    public void Who_chooses_a_floor_of_the_tower_goes_on_choosing()
    {
        Enter("百灵");
        Play.Server.Module<TowerModule>().enter(Play.Server.Player("百灵"), Tower.DifficultyType_Easy, 16);
        TowerModel.Instance.OnClickTowerBtn();
        Play.Step(20);
        Loop.Click(SceneObject.Find("TowerChallengeView(Clone)")!.FindBelow("Again")!);
        Play.Step(20);
        Loop.Click(SceneObject.FindAny<TowerEntryViewContent>()!.Node.FindBelow("Start")!);
        Play.Step(5);
        Loop.Click(SceneObject.FindAll<TowerCountItem>().Find(static item => item.currTowerCount == 11)!.Node);
        Return();
        Assert.Equal("11", SceneObject.FindAny<TowerEntryViewContent>()!.CurrentTowerCountLbl.Text);
    }

    /// <summary>
    /// The pets set out from floor 11, and ten seconds pass inside Return, while he is away. The
    /// screen opened before must then show floor 19 and offer the climb by hand, and the window
    /// about the finished run must have appeared.
    /// </summary>
    [Fact]
    public void The_tower_tells_how_far_the_pets_have_climbed_without_him()
    {
        Enter("百灵");
        var (tower, player) = (Play.Server.Module<TowerModule>(), Play.Server.Player("百灵"));
        tower.enter(player, Tower.DifficultyType_Easy, 11);
        tower.autoGame(player, goldDraw: false, catchPet: false);
        tower.goldExec(player);
        TowerModel.Instance.OnClickTowerBtn();
        Play.Step(20);
        Return(() => Play.Step(10 * GameLoop.FramesPerSecond));
        var floor = SceneObject.FindAny<TowerChallengeViewContent>()!;
        Assert.Equal(("第19层", "手动挑战"), (floor.rightTowerCountLbl.Text, floor.challengeBtn.Caption!.Text));
        Assert.NotNull(SceneObject.FindAny<TowerMopUpFinishController>());
    }

    /// <summary>He has paid for it, and should not be told that it got away.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Of_a_pet_that_wants_to_come_along_he_hears_whether_it_did(bool comes, bool withTheLink)
    {
        const int Fox = 1002;
        Enter("云舟");
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        Play.Server.Module<PetModule>().Offer(Player, "7", [Fox]);
        // Whether the pet comes and whether the link breaks are decided apart: the cases are
        // caught and cut, only cut, and caught with the link whole.
        Play.Server.Script("/pet/surrender", (client, _) =>
        {
            if (comes)
                Play.Server.Module<PetModule>().surrender(Player, "7", Fox);
            if (withTheLink)
                client.Cut();
        });
        ProxyPetGetModule.OpenPetCatch("7", DataCache.getDtoByCls<Pet>(Fox)!, null);
        var window = SceneObject.FindAny<PetCatchController>()!;
        StepUntil(() => window.PetCatchGroup.Active);
        Play.Step(15);
        Loop.Click(window.PetCatchGroup.FindBelow("Catch")!);
        Play.Step(2);
        // With the link whole there is no return to wait for, so 47 seconds of frames go by
        // instead.
        if (withTheLink)
            Return();
        else
            Play.Step(47 * GameLoop.FramesPerSecond);
        Assert.Equal(comes, told.Exists(static text => text.Contains("收服成功", StringComparison.Ordinal)));
        Assert.Equal(comes, window.IsDestroyed);
        // Else it still waits for an answer, and the window gives it for him.
        Assert.True(comes || window.CatchTimeLabel.Text != "");
        // Holds in all the cases: even when the pet has not come, the server has not refused it,
        // so a message of failure would be wrong.
        Assert.DoesNotContain(told, static text => text.Contains("收服失败", StringComparison.Ordinal));
    }
}
