/*
 * Closes servers and starts new ones on the same world to see what survives. Start opens the
 * database in the test's folder, adds the society and logs the collector in; closing the server
 * writes the world down, so changes to the file itself come after Close and before the next Start.
 * Some tests make a world look older by changing records or deleting marks from the table, others
 * spoil its bytes, and the last group uses the database without a server. Messages about lost or
 * displaced data gather in one list, which must stay empty where nothing went wrong.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Storage;
using PracticeServer.Web;
using ProtobufUtilsNet = com.zevazozadu.qv.proto.ProtobufUtilsNet;

namespace Game.Tests.Server;

/// <summary>Whoever plays today finds his hero tomorrow.</summary>
public class SavingTests : ServerTest
{
    const int Blossoms = 1010, Easy = 1, Meal = 24120, Crane = 1009, Cloak = 22013;

    /// <summary>
    /// What the database has to say when it opens a world. An empty list shows that nothing was put
    /// aside.
    /// </summary>
    readonly List<string> _told = [];

    string Worlds => Path.Combine(Folder, "worlds");

    [Fact]
    public void A_player_finds_all_that_he_had_on_the_next_server()
    {
        var (first, hero) = Start();
        var society = first.Server.Players.Count;
        var guild = first.Server.Player(Collector.Account).Record.guildId;
        // A pet below 50 still has use for the meals fed to it here, and being in the lineup it
        // also serves the comparison of cage and lineup at the end.
        var pet = first.Server.Player(Collector.Account).Record.lineupDto!.first.Find(static place => place.petDto!.grade < 50)!.petDto!.id;
        hero.Ask<PetDto>(BackpackService.applyToPet(SlotOf(Meal), 3, pet));
        var crane = hero.Ask<PetCageDto>(PetService.enterCage()).pets.Find(static known => known.petId == Crane)!.id;
        hero.Ask<PetDto>(PetEquipmentService.wear(crane, $"{SlotOf(Cloak)}_{first.Server.Tables.Find<Equipment>(Cloak)!.partType}"));
        hero.Ask<PlayerMissionDto>(MissionService.accept(hero.Ask<PlayerMissionList>(MissionService.enter()).acceptables[0].missionId));
        var bounty = hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()).missions[0].missionId;
        hero.Ask<PlayerMissionDto>(MissionService.accept(bounty));
        var rival = first.Server.WithId(hero.Ask<ChallengeLobby>(ChallengeService.enter()).challengeList!.playerDtos[^1].player!.id);
        // Weak opponents let the hero win, so that the arena has a streak to remember.
        rival.Record.lineupDto!.first.ForEach(place => first.Server.Module<PetModule>().SetGrade(rival, place.petDto!, 1));
        hero.Ask<ChallengeGameVideo>(ChallengeService.start(rival.Id));
        hero.Do(EscortService.startEscort(false));
        // Has to be read before he enters the tower and the dungeon, because the next server puts
        // him back where he stood outside.
        var state = State();
        hero.Do(TowerService.enter(Easy, 1));
        hero.Do(CheckInService.dailyReward());
        hero.Do(ShopService.purchase(hero.Ask<PlayerBuyMallItemListDto>(ShopService.allBuyMallItem()).items[0].mallItemId, 1));
        hero.Do(MailService.extract(((MailDto)hero.Ask<DataList>(MailService.mine()).items[0]).id));
        hero.Ask<SceneDto>(CopyService.challenge(Blossoms, Easy));
        GeneralRequest[] questions =
        [
            PetService.enterCage(), BackpackService.getBackpack(), MissionService.enter(), FriendService.enter(), MailService.mine(), TowerService.info(),
            TalentService.enter(), CopyService.openCopy(Blossoms), CheckInService.myCheckIn(), ActiveService.info(), IllustrationService.pets(),
            ChallengeService.refreshMineChallenge(), PetService.petGrowthEnter(), GuildService.holyTreeDto(),
        ];
        // The answers are kept as bytes, so one differing field is enough to be noticed. The guild
        // is compared by its members' id, position and contribution only.
        var (before, members) = (questions.Select(question => Answer(hero, question)).ToList(), Members());
        first.Server.Close();

        (first, hero) = Start();
        // Collecting the names of the questions makes a failure say which answers have changed.
        Assert.Empty(questions.Where((question, i) => !Answer(hero, question).SequenceEqual(before[i])).Select(static question => question.action));
        Assert.Equal(members, Members());
        Assert.Equal(1, hero.Ask<PlayerBuyMallItemListDto>(ShopService.allBuyMallItem()).items[0].mallItemCount);
        // Setting up the society in a world that has one already must not add its people a second
        // time.
        Assert.Equal(society, first.Server.Players.Count);
        Assert.Equal(state, State());
        hero.Ask<SubmitRewards>(MissionService.autoFinish(bounty));
        Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Over, hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh()).missions[0].status);
        // What comes now has numbers that nothing else has.
        hero.Do(GmService.execute($"#add_item {Cloak} 1"));
        hero.Do(GmService.execute($"#add_pet {Crane} 1"));
        hero.Do(MailService.send(Collector.Account, "明天", "别忘了浇树"));
        first.Server.Module<GuildModule>().Found(first.Server.Player("云舟"), "青溪会");
        // Numbers given out after the start must go on beyond those in the saved world, or two
        // things would share one.
        Assert.Distinct(first.Server.Players.SelectMany(static player => player.Known<BackpackDto>()!.dtos).Select(static piece => piece.uniqueId));
        Assert.Distinct(first.Server.Players.SelectMany(static player => player.Known<PetCageDto>()!.pets).Select(static pet => pet.id));
        var letters = MailModule.Box(first.Server.Player(Collector.Account)).ConvertAll(static letter => int.Parse(letter.id));
        // The newest letter comes last and must have the highest number, compared as a number and
        // not as text.
        Assert.Equal(letters.Max(), letters[^1]);
        Assert.Distinct(first.Server.Module<GuildModule>().Guilds.Select(static guild => guild.Id));
        // A pet that fights is still the one in the cage.
        hero.Do(GmService.execute($"#add_pet_exp {pet} 1"));
        // Cage and lineup must hold the same pet after loading. If they were two copies, the
        // experience would reach only one and the values would differ.
        Assert.Equal(hero.Ask<PetCageDto>(PetService.enterCage()).pets.Find(known => known.id == pet)!.exp, first.Server.Player(Collector.Account).Record.lineupDto!.first.Find(place => place.petDto!.id == pet)!.petDto!.exp);
        Assert.Empty(_told);

        // Two days go by without a server.
        first.Server.Close();
        // The clock moves while no server runs, so the next one has to find out by itself that new
        // days have begun.
        Loop.Step(1f / 30, (float)TimeSpan.FromDays(2).TotalSeconds);
        (first, hero) = Start();
        // He used a visit before, so the full number shows that the daily count was set back.
        Assert.Equal(first.Server.Tables.Setting(QVStaticConfigs.TOWER_FREE_PER_DAY), hero.Ask<TowerDto>(TowerService.info()).remainCount);

        int SlotOf(int item) => hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(stack => stack.itemId == item)!.index;

        // Where he stands outside the dungeon, what he carries, and the arena's record.
        (int, float, float, int, int) State()
        {
            var player = first.Server.Player(Collector.Account);
            return (player.Record.sceneId, player.Record.x, player.Record.y, EscortModule.LoadOf(player), hero.Ask<ChallengeLobby>(ChallengeService.enter()).topWinStreak);
        }

        List<(string, int, long)> Members() =>
            hero.Ask<GuildDto>(GuildService.getGuildById(guild)).players.ConvertAll(static member => (member.playerId, member.position, member.contributionTotal));
    }

    /// <summary>The login screen asks for them before the server has told the client its own number.</summary>
    [Fact]
    public void A_channel_s_account_finds_its_hero_on_the_next_server_too()
    {
        // The first time a login ties the account to the hero. The second time there is none, so
        // the answer can only come from the saved world.
        Assert.Equal(Collector.Account, HeroOf("sid=" + Uri.EscapeDataString(Collector.Account) + "&uid=account%207"));
        Assert.Equal(Collector.Account, HeroOf(login: null));

        string? HeroOf(string? login)
        {
            var (play, _) = Start();
            var web = new WebFiles(play.Server, "http://localhost", 0);
            if (login is not null)
                web.Get("/login?" + login);
            // Without an account no heroes are listed, although one is tied to an account.
            Assert.Empty(Heroes(web, ""));
            var hero = Assert.Single(Heroes(web, "account%207"))!["nickname"]!.GetValue<string>();
            play.Server.Close();
            return hero;
        }

        static JsonArray Heroes(WebFiles web, string account) => JsonNode.Parse(web.Get("/player/players.json?uid=" + account)!)!["players"]!.AsArray();
    }

    [Fact]
    public void A_world_in_which_people_stood_inside_each_other_is_mended()
    {
        var (first, _) = Start();
        // Puts everybody on one spot before the world is saved; the next start has to spread them
        // out.
        foreach (var player in first.Server.Players)
            (player.Record.x, player.Record.y) = (0, 0);
        first.Server.Close();
        (first, _) = Start();
        // The hero's own place is not judged, only that of people without a client.
        AssertApart(first.Server.Module<SceneModule>().Present(first.Server.Player(Collector.Account).Record.sceneId).Where(static player => player.Client is null), least: 3);
    }

    [Fact]
    public void Activities_keep_their_days_until_they_are_over()
    {
        var first = Days();
        Assert.Equal(first, Days());
        Loop.Step(1f / 30, (float)TimeSpan.FromDays(8).TotalSeconds);
        // Once over, the activities get a new period. Its end lies eight to nine days after the
        // old one, in milliseconds.
        Assert.InRange(Days() - first, TimeSpan.FromDays(8).TotalMilliseconds, TimeSpan.FromDays(9).TotalMilliseconds);

        long Days()
        {
            var (play, hero) = Start();
            var end = hero.Ask<ActivityListDto>(ActivityService.enter()).activities[0].rewardEndTime;
            play.Server.Close();
            return end;
        }
    }

    [Fact]
    public void People_begin_to_talk_about_something_else_each_time()
    {
        HashSet<string> heard = [];
        for (var i = 0; i < 12; i++)
        {
            var (play, hero) = Start();
            // A seed of its own for each run makes the test repeatable, and it has to be in place
            // before the talk begins.
            play.Server.Dice = new Random(i);
            _ = new Gossip(play.Server, "苏小满", "顾听澜", "云舟");
            play.Step(8 * GameLoop.FramesPerSecond);
            heard.Add(hero.Heard<ChannelTalk>().message);
            // Only the first of the twelve servers starts in a world that has no past.
            Assert.Equal(i > 0, play.Server.HasPast);
            play.Server.Close();
        }
        // Chance may repeat a topic, so four different openings out of twelve are enough.
        Assert.InRange(heard.Count, 4, 12);
    }

    /// <summary>A client that still shows one from before would go on with it in the other.</summary>
    [Fact]
    public void No_two_servers_have_a_battle_of_the_same_number()
    {
        // Each server is closed before its number is returned, so the second one opens the world
        // that the first has left.
        var numbers = Enumerable.Range(0, 2).Select(_ =>
        {
            var server = Start().Play.Server;
            var battle = server.Module<PveModule>().Ambush(server.Player(Collector.Account));
            server.Close();
            return battle.id;
        });
        Assert.Distinct(numbers);
    }

    [Fact]
    public void What_nobody_knows_any_more_is_left_out_and_the_player_keeps_the_rest()
    {
        var (first, hero) = Start();
        var player = first.Server.Player(Collector.Account);
        var (things, pets, lineup) = (player.Known<BackpackDto>()!.dtos, player.Known<PetCageDto>()!.pets, player.Record.lineupDto!.bench);
        var (thingsBefore, petsBefore, lineupBefore) = (things.Count, pets.Count, lineup.Count);
        // Thing, pet and the place in the lineup carry an id that no table has. They go into the
        // live lists, so that Close saves them with the rest.
        things.Add(new() { index = 99, itemId = 99999, count = 1, uniqueId = "" });
        pets.Add(new() { id = "1", petId = 99999, name = "", equipmentDtos = [], parentPetId = [] });
        lineup.Add(new() { petDto = pets[^1] });
        // Once a pet's record held only what it had gained.
        pets[0].bpDto!.magicCritRate = 0;
        first.Server.Close();
        // Three bytes that are no talents replace the saved ones. This has to follow Close, which
        // would write the good ones over them.
        using (var world = Open())
            world.Write([new(new(Collector.Account), nameof(PlayerTalentDto), [1, 2, 3])]);

        (_, hero) = Start();
        Assert.Equal(thingsBefore, hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Count);
        pets = hero.Ask<PetCageDto>(PetService.enterCage()).pets;
        // The unknown pet is gone, and the first one has its basic 500 back in place of the 0 that
        // was saved.
        Assert.Equal((petsBefore, 500), (pets.Count, pets[0].bpDto!.magicCritRate));
        Assert.Equal(lineupBefore, hero.LogIn(Collector.Account).lineupDto!.bench.Count);
        Assert.NotEmpty(hero.Ask<PlayerTalentDto>(TalentService.enter()).talents);
    }

    /// <summary>A few wrong bytes can cost a record one of its parts, while the rest can still be read.</summary>
    [Fact]
    public void Who_has_lost_a_part_gets_a_plain_one()
    {
        var (first, hero) = Start();
        var player = first.Server.Player(Collector.Account);
        var (cage, lineup) = (player.Known<PetCageDto>()!, player.Record.lineupDto!);
        var crane = cage.pets.Find(static pet => pet.petId == Crane)!;
        (crane.petSkillDto, crane.equipmentDtos[0].equipmentExtraDto) = (null, null);
        // The places stay but lose their pets, so the next start has to fill the row again.
        lineup.first.ForEach(static place => place.petDto = null);
        player.Known<PlayerFriendDto>()!.friendRelations[0].player = null;
        (player.Record.wealth, player.Record.vip) = (null, null);
        player.Record.configDto = null;
        // Counted before the restart: only the friend without a player may be missing afterwards,
        // while the crane and its damaged equipment stay.
        var (pets, friends, worn) = (cage.pets.Count, player.Known<PlayerFriendDto>()!.friendRelations.Count, crane.equipmentDtos.Count);
        first.Server.Close();

        (first, hero) = Start();
        cage = hero.Ask<PetCageDto>(PetService.enterCage());
        crane = cage.pets.Find(static pet => pet.petId == Crane)!;
        Assert.Equal((pets, worn, friends - 1), (cage.pets.Count, crane.equipmentDtos.Count, hero.Ask<PlayerFriendDto>(FriendService.enter()).friendRelations.Count));
        Assert.Equal(first.Server.Tables.Find<Pet>(Crane)!.skillSeriesId, crane.petSkillDto!.skillSeriesDtos.Select(static series => series.skillSeriesId));
        Assert.True(first.Server.Module<PetModule>().HasFullRow(first.Server.Player(Collector.Account)));
        hero.Do(PlayerConfigService.pvpInviteEnable(false));
        var config = first.Server.Player(Collector.Account).Record.configDto!;
        // The new settings start with invitations allowed; only the one that he switched off is
        // false.
        Assert.Equal((true, false), (config.challengeInviteEnable, config.pvpInviteEnable));
        // Two seconds of play show that the server can run on with the mended records.
        first.Step(2 * GameLoop.FramesPerSecond);
    }

    /// <summary>In older worlds the server's own people were so charming that nobody came near them.</summary>
    [Fact]
    public void A_contest_for_charm_can_be_won_in_an_old_world_and_ends_though_the_server_sleeps()
    {
        const int Contest = 801, Charm = 400;
        var (first, hero) = Start();
        foreach (var player in first.Server.Players)
            player.Record.charm = player.Token == Collector.Account ? Charm : 5940;
        first.Server.Close();
        // The missing mark makes the world look older than it is, and the next start then corrects
        // the others' charm.
        Change("DELETE FROM kept WHERE name = 'Society.Bouquets'");
        (first, hero) = Start();
        // With 400 he leads the list only if the 5940 of the others have been lowered.
        Assert.Equal(Charm, ((ShortQVPlayerDto)hero.Ask<DataList>(FriendService.charmList()).items[0]).charm);
        first.Server.Close();

        // The contest ends while no server runs, and its reward must still be there at the next
        // start.
        Loop.Clock.Start = Loop.Clock.Start.AddDays(20);
        (first, hero) = Start();
        hero.Do(ActivityService.reward(Contest));
        first.Server.Close();
        (_, hero) = Start();
        // The claim itself was saved, so it cannot be repeated after another restart.
        Assert.Equal("现在没有可以领取的奖励", hero.Refused(ActivityService.reward(Contest)));
    }

    [Fact]
    public void Pets_of_an_older_world_are_what_their_kind_is_now()
    {
        const int Imp = 1005, Finch = 1015, Deer = 1010, Woods = 7, Experienced = 20;
        var (first, hero) = Start();
        var (imp, finch) = (PetOf(first, Imp), PetOf(first, Finch));
        // Keeps the right series of spells for later, and parts the others at grade 20 into grown
        // people and newcomers.
        var (spells, (grown, newcomers)) = (imp.petSkillDto!.skillSeriesDtos[0].skillSeriesId, PeopleOf(first));
        // Gives the imp a series that is not its own, with four points in it. The series must be
        // put right and the points must stay.
        imp.petSkillDto.skillSeriesDtos[0].skillSeriesId = Woods;
        imp.petSkillDto.skillSeriesDtos[0].skillPoint = 4;
        finch.type = Pet.PetType_General;
        foreach (var player in grown.Concat(newcomers))
        {
            // With an empty lineup the deer given next can take the first place, which makes it
            // easy to see who keeps his pets.
            player.Record.lineupDto = new() { first = [], bench = [] };
            first.Server.Module<PetModule>().Give(player, Deer, Trace.Start);
            player.Known<PlayerTalentDto>()!.talents.Clear();
        }
        // One newcomer logs in once. From then on he is somebody's hero, and his pets must be left
        // alone.
        var played = newcomers[0].Token;
        new Caller(first, Loop, () => first.Step()).LogIn(played);
        first.Server.Close();

        (first, hero) = Start();
        (imp, finch) = (PetOf(first, Imp), PetOf(first, Finch));
        Assert.Equal((spells, 4, Pet.PetType_Magic), (imp.petSkillDto!.skillSeriesDtos[0].skillSeriesId, imp.petSkillDto.skillSeriesDtos[0].skillPoint, finch.type));
        (grown, newcomers) = PeopleOf(first);
        Assert.Contains(newcomers.Find(player => player.Token == played)!.Known<PetCageDto>()!.pets, static pet => pet.petId == Deer);
        // Taken out before the check below, which is for newcomers whom nobody has played.
        newcomers.RemoveAll(player => player.Token == played);
        // Grown people keep the deer in front, while newcomers who never played get a full row
        // without it.
        Assert.All(grown, static player => Assert.Equal(Deer, player.Record.lineupDto!.first[0].petDto!.petId));
        Assert.All(newcomers, player =>
        {
            Assert.True(first.Server.Module<PetModule>().HasFullRow(player));
            Assert.DoesNotContain(player.Known<PetCageDto>()!.pets, static pet => pet.petId == Deer);
        });
        Assert.All(grown.Concat(newcomers), static player => Assert.NotEmpty(player.Known<PlayerTalentDto>()!.talents));

        static PetDto PetOf(Play play, int species) => play.Server.Player(Collector.Account).Known<PetCageDto>()!.pets.Find(pet => pet.petId == species)!;

        static (List<PracticeServer.Player> Grown, List<PracticeServer.Player> Newcomers) PeopleOf(Play play)
        {
            var people = play.Server.Players.Where(static player => player.Token != Collector.Account).ToList();
            return (people.FindAll(static player => player.Record.grade >= Experienced), people.FindAll(static player => player.Record.grade < Experienced));
        }
    }

    [Fact]
    public void Whose_client_has_outlived_the_server_comes_back()
    {
        Start().Play.Server.Close();
        var play = new Play(Loop, world: Open());
        // This client never logged in to the new server; it only comes back under its account, and
        // must be given a scene.
        new Caller(play, Loop, () => play.Step()).Ask<SceneDto>(PlayerService.relogin(Collector.Account, ""));
    }

    [Fact]
    public void A_story_that_has_changed_meanwhile_can_be_gone_on_with()
    {
        const int Greeting = 1010101, Rascals = 1020202, Tea = 1010103, Gossip = 1011426;
        var (first, hero) = Start();
        hero.Ask<PlayerMissionDto>(MissionService.accept(Greeting));
        hero.Ask<PlayerMissionDto>(MissionService.accept(Gossip));
        var taken = first.Server.Module<MissionModule>().enter(first.Server.Player(Collector.Account)).acceptedmissions;
        // Once the tea came right after the greeting, and gossip was for the strong.
        var greeting = taken.Find(static mission => mission.missionId == Greeting)!;
        (greeting.missionId, greeting.status) = (Tea, PlayerMissionDto.PlayerMissionStatus_Submitable);
        hero.Ask<SubmitRewards>(MissionService.submit(Greeting));
        // Puts in place a condition that he cannot meet, as an older story might have had it.
        taken.Find(static mission => mission.missionId == Gossip)!.completions!.submitConditionArray = [new SubmitCondition_3 { id = 3, grade = 99 }];
        first.Server.Close();

        (first, hero) = Start();
        // He never did this one, but it counts as done after the restart, or the story would have
        // a gap behind him.
        Assert.True(MissionModule.HasDone(first.Server.Player(Collector.Account), Rascals));
        var gossip = hero.Ask<PlayerMissionList>(MissionService.enter()).acceptedmissions.Find(static mission => mission.missionId == Gossip)!;
        // The condition is taken from the present story again: to speak to somebody and not to
        // reach grade 99.
        Assert.Equal(13400012, Assert.IsType<SubmitCondition_13>(Assert.Single(gossip.completions!.submitConditionArray)).npcId);
    }

    [Theory]
    [InlineData("damaged", false)]
    [InlineData("newer", true)]
    [InlineData("whole", true)]
    public void An_old_world_is_put_aside_untouched(string state, bool isFresh)
    {
        // The large record makes the file reach well beyond its first 4096 bytes, where the damage
        // is done.
        using (var world = Open())
            world.Write([new(new(""), Player.Himself, new byte[50_000])]);
        var file = Path.Combine(Worlds, "world.db");
        // Bytes 4097 to 4999 are overwritten and the first 4096 stay, so the file still begins
        // like a database.
        if (state == "damaged")
            File.WriteAllBytes(file, [.. File.ReadAllBytes(file).Select(static (value, i) => i is > 4096 and < 5000 ? (byte)0xAA : value)]);
        if (state == "newer")
            Change("PRAGMA user_version = 99");
        var old = File.ReadAllBytes(file);

        // The first opening puts the old world aside and begins an empty one. The second finds
        // that new world and must leave it alone, so there is one message and not two.
        for (var i = 0; i < 2; i++)
            using (var world = Database.Open(Worlds, isFresh && i == 0, _told.Add))
                Assert.Equal((0, state == "damaged" && i == 0), (world.Shelves.Count, world.Damaged is not null));
        // Equal bytes show that the old file was moved and not repaired or changed.
        Assert.Equal(old, File.ReadAllBytes(Path.Combine(Worlds, "world.old1.db")));
        Assert.Contains("world.old1.db", Assert.Single(_told));
    }

    [Fact]
    public void A_world_of_a_newer_version_waits_for_it()
    {
        Open().Dispose();
        Change("PRAGMA user_version = 99");
        // Unlike a damaged world, one with a higher version is neither opened nor put aside. With
        // the version set back it opens again, and no message has come.
        Assert.Throws<NewerWorldException>(Open);
        Change("PRAGMA user_version = 1");
        Open().Dispose();
        Assert.Empty(_told);
    }

    [Fact]
    public void What_can_not_be_read_is_kept_under_another_name()
    {
        var (first, _) = Start();
        first.Server.Close();
        var stranger = first.Server.Players.First(static player => player.Token != Collector.Account).Token;
        byte[] spoilt = [1, 2, 3];
        // Spoils one person's whole record and one part of the collector's, after Close so that
        // nothing writes over it.
        using (var world = Open())
            world.Write([new(new(stranger), Player.Himself, spoilt), new(new(Collector.Account), nameof(PlayerTalentDto), spoilt)]);

        var (next, hero) = Start();
        // One message covers both losses and does not name the person.
        Assert.DoesNotContain(stranger, Assert.Single(_told));
        Assert.NotEmpty(hero.Ask<PlayerTalentDto>(TalentService.enter()).talents);
        // Saving twice must neither repeat the letter nor lose the bytes that were set aside.
        next.Server.Save();
        next.Server.Save();
        foreach (var player in new[] { Collector.Account, stranger })
            Assert.Single(MailModule.Box(next.Server.Player(player)), static letter => letter.subject == "有些东西没能保住");
        next.Server.Close();
        // A spoilt person is kept under another owner that ends in his token, a spoilt part under
        // a longer name with the same owner. UNION ALL is needed because the two values are equal
        // and UNION would merge them.
        Assert.Equal([spoilt, spoilt], Found($"SELECT value FROM kept WHERE owner LIKE '%{stranger}' AND name = '{Player.Himself}' AND owner <> '{stranger}' "
            + $"UNION ALL SELECT value FROM kept WHERE owner = '{Collector.Account}' AND name LIKE '{nameof(PlayerTalentDto)}%' AND name <> '{nameof(PlayerTalentDto)}'"));
    }

    [Fact]
    public void Pets_of_an_older_world_are_as_fond_of_their_master_as_others_once()
    {
        var (play, _) = Start();
        var before = Fondness();
        var grades = play.Server.Player(Collector.Account).Known<PetCageDto>()!.pets.ConvertAll(static pet => pet.grade);
        play.Server.Close();
        // Without this mark the server takes the world for one from before fondness grew with the
        // grade.
        Change("DELETE FROM kept WHERE name = 'PetModule._areFond'");
        // The second start must not add the fondness again, because the first has left its mark in
        // the world.
        for (var i = 0; i < 2; i++)
        {
            (play, _) = Start();
            // Each grade above the first is worth 2, up to 1000 in all: a pet of grade 9 gets 16
            // more.
            Assert.Equal(before.Zip(grades, static (intimate, grade) => Math.Min(1000, intimate + 2 * (grade - 1))), Fondness());
            play.Server.Close();
        }

        List<int> Fondness() => play.Server.Player(Collector.Account).Known<PetCageDto>()!.pets.ConvertAll(static pet => pet.intimate);
    }

    [Fact]
    public void A_server_killed_while_it_saves_has_lost_nothing_but_that()
    {
        var atDeath = Path.Combine(Folder, "death");
        using (var world = Open())
        {
            world.Write(Everything(1));
            // The changes are made one by one while they are being written. At number 60 the
            // folder is copied, which leaves the files as a killed server would.
            world.Write(Everything(2).Select((change, i) =>
            {
                if (i == 60)
                    Copy(Worlds, atDeath);
                return change;
            }));
        }
        using var found = Database.Open(atDeath, isFresh: false, _told.Add);
        // Each of the hundred records must be wholly the old one, with no byte of the second
        // round.
        Assert.All(Enumerable.Range(0, 100), i => Assert.Equal([1], ((byte[])found.Shelves[0].Unpack($"{i}", typeof(byte[]))).Distinct()));
        Assert.Empty(_told);

        // More than the database holds back in memory.
        static IEnumerable<Change> Everything(byte value) =>
            Enumerable.Range(0, 100).Select(i => new Change(new(""), $"{i}", Packing.Pack(Enumerable.Repeat(value, 100_000).ToArray())));

        // Takes along the files beside the database too, since SQLite needs its journal to undo a
        // write that was cut short.
        static void Copy(string from, string to)
        {
            Directory.CreateDirectory(to);
            foreach (var file in Directory.EnumerateFiles(from))
                File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("world.db")]
    public void A_world_that_was_deleted_meanwhile_is_put_back(string deleted)
    {
        if (OperatingSystem.IsWindows())
            return; // nobody can delete it there
        using (var world = Open())
        {
            world.Write([new(new("a"), "old", [1])]);
            if (deleted == "")
                Directory.Delete(Worlds, recursive: true);
            else
                File.Delete(Path.Combine(Worlds, deleted));
            // The database is still open when its file disappears. This write must bring back a
            // file with the earlier record as well as the new one.
            world.Write([new(new("b"), "new", [2])]);
        }
        Assert.Equal([[1], [2]], Found("SELECT value FROM kept ORDER BY owner"));
    }

    (Play Play, Caller Hero) Start()
    {
        var play = new Play(Loop, world: Open());
        // Comes before the login, so that the hero enters a world that has its people.
        _ = new Society(play.Server);
        var hero = new Caller(play, Loop, () => play.Step());
        // Enters the scene that the login names, which is the one where he was last.
        hero.Ask<SceneDto>(SceneService.enter(hero.LogIn(Collector.Account).sceneId));
        return (play, hero);
    }

    /// <summary>
    /// Deletions and settings return no rows, so the list that comes back is empty and can be
    /// dropped.
    /// </summary>
    void Change(string command) => Found(command);

    /// <summary>What the first column holds, asked of the file itself.</summary>
    List<byte[]> Found(string question)
    {
        // Without pooling the file is let go at the end of the method; a pooled connection would
        // hold it open while a test reads or deletes it.
        using var connection = new SqliteConnection($"Data Source={Path.Combine(Worlds, "world.db")};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = question;
        using var rows = command.ExecuteReader();
        List<byte[]> found = [];
        while (rows.Read())
            found.Add(rows.GetFieldValue<byte[]>(0));
        return found;
    }

    Database Open() => Database.Open(Worlds, isFresh: false, _told.Add);

    static byte[] Answer(Caller caller, GeneralRequest question)
    {
        var answer = caller.Ask(question);
        // Two equal refusals would otherwise pass for an unchanged answer.
        Assert.IsNotType<ErrorResponse>(answer);
        // The serial belongs to the single request, so it is cleared before answers from two
        // servers are compared.
        answer.serial = 0;
        return ProtobufUtilsNet.packIntoData(answer)!;
    }
}
