/*
 * Plays a hero called 安娜 through stories, missions, guild errands and item effects, and checks
 * what the server answers. Each test takes a caller from Enter and prepares the state through the
 * server's modules or the player's record. It then sends the requests a client would send and
 * compares their answers, refusals or pushes. Ids of missions, plots and monsters are taken from
 * the server's tables or stand as constants in the test. Battles pass through Begin, which makes
 * the pets overwhelming, and then Win, which plays rounds until one is the last.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

/// <summary>What the sample stories lead to, and the missions of a guild.</summary>
public class StoryModuleTests : ServerTest
{
    const int Village = 1340, TeaHill = 1341, GuildLand = 1343;

    /// <summary>
    /// Raises attack and health of the pets in the first line-up on the server before the battle is
    /// asked for, so that strength doesn't decide the outcome. The record changed is that of 安娜,
    /// whichever caller is passed in.
    /// </summary>
    PveGameVideo Begin(Caller hero, GeneralRequest battle)
    {
        Server.Player("安娜").Record.lineupDto!.first.ForEach(static place => (place.petDto!.bpDto!.phyAttack, place.petDto.bpDto.maxHp) = (100_000, 100_000));
        return hero.Ask<PveGameVideo>(battle);
    }

    /// <summary>
    /// Each request plays one round, and its answer tells whether the battle is over. The loop has
    /// no other limit and doesn't look at who won, so callers prove the victory by what it leads
    /// to.
    /// </summary>
    static void Win(Caller hero, GameVideo battle)
    {
        while (!hero.Ask<GameVideoRound>(PveService.start(battle.id)).over) { }
    }

    [Fact]
    public void A_story_waits_for_who_leaves_it_and_ends_as_its_row_says()
    {
        var hero = Enter("安娜");
        var (player, plots) = (Server.Player("安娜"), Server.Tables.All<Plot>().ToList());
        player.Record.grade = 10;
        // The list pattern takes a plot whose only way to end is a battle. Its triggerParam serves
        // as the mission to accept, and param[0] as the monster to fight.
        var fight = plots.Find(static plot => plot.type is [Plot.PlotEndType_Battle])!;
        Server.Module<MissionModule>().Reach(player, fight.triggerParam);
        hero.Ask<PlayerMissionDto>(MissionService.accept(fight.triggerParam));
        var others = Server.Tables.All<NpcMonster>().Where(monster => monster.sceneId == player.Record.sceneId && monster.id != fight.param[0]).ToList();
        // Assert.All passes on an empty list, so there must be other monsters in the scene for the
        // refusals to mean anything.
        Assert.NotEmpty(others);
        Assert.All(others, monster => Assert.Equal("它已经不在这里了", hero.Refused(PlotService.ready(monster.id))));
        Win(hero, Begin(hero, PlotService.ready(fight.param[0])));
        // The mission can be handed in only if the victory has counted for it.
        hero.Ask<SubmitRewards>(MissionService.submit(fight.triggerParam));

        var ride = plots.Find(static plot => plot.plotScene != "")!;
        hero.Ask<PlayerMissionDto>(MissionService.accept(ride.triggerParam));
        // After doing, a new login still names the plot, so a story that was interrupted can go
        // on. Only then is it recorded and its scene asked for.
        hero.Do(PlotService.doing(ride.id));
        Assert.Equal(ride.id, hero.LogIn("安娜").plotId);
        hero.Do(PlotService.record(ride.id));
        Assert.Equal(TeaHill, hero.Ask<SceneDto>(SceneService.plot(ride.id)).id);

        // This plot ends in two ways at once: param[0] is the mission that is handed in, param[1]
        // the one that is accepted next, and triggerParam the tollgate whose victory sets it off.
        var peace = plots.Find(static plot => plot.type.Count == 2)!;
        Server.Module<MissionModule>().Reach(player, peace.param[0]);
        hero.Ask<PlayerMissionDto>(MissionService.accept(peace.param[0]));
        var bear = Server.Tables.All<NpcMonster>().First(monster => monster.tollgateId == peace.triggerParam);
        Win(hero, Begin(hero, PveService.ready(bear.id)));
        var outcome = hero.Ask<PlotMissionDto>(PlotService.end(peace.id));
        Assert.Equal(peace.param[1], outcome.acceptMission!.missionId);
        Assert.NotEmpty(outcome.submitMissionReward!.rewardArray);
    }

    [Fact]
    public void Whoever_has_a_lamb_meets_the_lost_one_all_the_same_and_has_two_then()
    {
        const int LostLamb = 1010605, Species = 1006;
        var hero = Enter("安娜");
        var player = Server.Player("安娜");
        Server.Module<MissionModule>().Reach(player, LostLamb);
        // The pet is given before the mission is accepted, so the second condition stands at 1
        // from the start while the first still waits for the fight.
        Server.Module<PetModule>().Give(player, Species, Trace.Summon);
        hero.Ask<PlayerMissionDto>(MissionService.accept(LostLamb));
        Assert.Equal([0, 1], Counts());
        // A fight that ends with a pact is won.
        Server.Dice = new Fate(0);
        var battle = Begin(hero, PveService.ready(Server.Tables.All<NpcMonster>().First(static monster => monster.tollgateId == Known.Tollgate.FirstCatch).id));
        hero.Ask<CatchPetResult>(CommandService.catchPet(battle.id, 1, battle.BContingent!.first!.soldiers[0].id));
        Assert.Equal([1, 1], Counts());
        hero.Ask<SubmitRewards>(MissionService.submit(LostLamb));
        // One was given at the start and one was caught, so a catch doesn't replace the pet he
        // had.
        Assert.Equal(2, hero.Ask<PetCageDto>(PetService.enterCage()).pets.Count(static pet => pet.petId == Species));

        // Asks the server anew at each call, so it shows progress as a client would see it.
        // Assert.Single demands that exactly one mission is accepted at that time.
        IEnumerable<int> Counts() => Assert.Single(hero.Ask<PlayerMissionList>(MissionService.enter()).acceptedmissions).completions!.submitConditionArray.Select(static condition => condition.currentCount);
    }

    /// <summary>However many friends he has already.</summary>
    [Fact]
    public void Whoever_is_sent_to_the_gate_has_to_knock_and_a_free_call_will_do()
    {
        const int Knock = 1022006, Plain = 1, Companions = 6;
        var hero = Enter("安娜");
        var (player, bag) = (Server.Player("安娜"), Server.Module<BackpackModule>());
        player.Record.grade = 5;
        for (var i = 0; i < Companions; i++)
            Server.Module<PetModule>().Give(player, 1001, Trace.Summon);
        Server.Module<MissionModule>().Reach(player, Knock);
        hero.Ask<PlayerMissionDto>(MissionService.accept(Knock));
        // Six pets came by Give and none by a call, so this refusal shows that owning companions
        // doesn't fulfil the mission.
        Assert.Equal("任务还没有完成", hero.Refused(MissionService.submit(Knock)));
        // Counted before the call to show that it costs no charm and yet satisfies the mission.
        var charms = bag.Count(player, Known.GeneralItem.Charm);
        hero.Ask<PetCallResultDto>(PetDrawService.call(Plain));
        Assert.Equal(charms, bag.Count(player, Known.GeneralItem.Charm));
        hero.Ask<SubmitRewards>(MissionService.submit(Knock));
    }

    /// <summary>Two people wait for tea, and he has one cup.</summary>
    [Fact]
    public void Whoever_has_lost_what_he_was_to_bring_has_to_fetch_it_again()
    {
        const int FirstTea = 1020101, SecondTea = 1010805, Tea = 20030;
        var hero = Enter("安娜");
        var (player, bag) = (Server.Player("安娜"), Server.Module<BackpackModule>());
        // Takes whatever tea he has, so that each cup counted below is one that GiveTea handed
        // out.
        bag.Take(player, Tea, bag.Count(player, Tea), Trace.Sale);
        Array.ForEach([FirstTea, SecondTea], mission =>
        {
            Server.Module<MissionModule>().Reach(player, mission);
            hero.Ask<PlayerMissionDto>(MissionService.accept(mission));
        });
        GiveTea();
        // Handing in the first mission uses up the only cup, and the second mission, which had
        // counted the same cup, must fall back to 0.
        hero.Ask<SubmitRewards>(MissionService.submit(FirstTea));
        AssertLost();
        GiveTea();
        Assert.Equal(PlayerMissionDto.PlayerMissionStatus_Submitable, Told().status);
        // This time the cup is lost by using it from the backpack, not by handing it in, and the
        // second mission must notice that too.
        hero.Do(BackpackService.apply(hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == Tea)!.index, 1));
        AssertLost();

        void GiveTea()
        {
            bag.Give(player, [new() { itemId = Tea, itemCount = 1 }], Trace.Present);
            Play.Step();
        }

        void AssertLost()
        {
            Assert.Equal((PlayerMissionDto.PlayerMissionStatus_Progress, 0), (Told().status, Told().completions!.submitConditionArray[0].currentCount));
            Assert.Equal("任务还没有完成", hero.Refused(MissionService.submit(SecondTea)));
        }

        // Reads the newest push about the second mission instead of asking, so it also proves that
        // the server tells of the change by itself. Last throws if nothing was pushed.
        PlayerMissionDto Told() => hero.Pushes.OfType<PlayerMissionDto>().Last(static told => told.missionId == SecondTea);
    }

    [Fact]
    public void A_guild_has_errands_that_end_with_the_membership()
    {
        var steward = Server.Tables.All<NpcCycleMission>().First(static npc => npc.cycleMissionTypeId == CycleMissionType.CycleMissionTypeEnum_GUILD).id;
        var hero = Enter("安娜");
        var player = Server.Player("安娜");
        player.Record.grade = 20;
        var guild = Server.Module<GuildModule>().Found(player, "青溪会");
        hero.Ask<SceneDto>(GuildService.corpsEnter());
        var errand = Assert.Single(hero.Ask<NpcTalkDto>(SceneService.talk(steward)).acceptables);
        var taken = hero.Ask<PlayerMissionDto>(MissionService.accept(errand.missionId));
        // An errand is drawn, so the test must be able to fulfil each kind it may get. A kind
        // without a case here would stay undone and the submission below would be refused.
        foreach (var condition in taken.completions!.submitConditionArray.Cast<CycleSubmitCondition>())
            switch (condition)
            {
                case SubmitCondition_25 bring:
                    Server.Module<BackpackModule>().Give(player, [new() { itemId = bring.itemId, itemCount = bring.itemCount }], Trace.Present);
                    break;
                case SubmitCondition_24 gather:
                    hero.Ask<SceneDto>(SceneService.enter(condition.sceneId));
                    Gather(hero, Server.Tables.Find<NpcCollection>(gather.npcCollectionId)!, gather.itemCount);
                    break;
                case SubmitCondition_26 talk:
                    hero.Ask<SceneDto>(SceneService.enter(condition.sceneId));
                    hero.Ask<NpcTalkDto>(SceneService.talk(talk.npcId));
                    break;
            }
        // What the daily window tells of the first errand of a round at level 20.
        var row = Server.Tables.Find<CycleMissionType>(CycleMissionType.CycleMissionTypeEnum_GUILD)!;
        var rewards = hero.Ask<SubmitRewards>(MissionService.submit(errand.missionId)).rewardArray;
        // The division by 10000 comes last. With expFactor1 at 10000 and expFactor2 at 2, for
        // example, it is 400 * 3 = 1200.
        Assert.Equal(400 * (1 + row.expFactor2) * row.expFactor1 / 10000, rewards.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_EXP)!.itemCount);
        // Totals are compared, not differences, which works because the guild was founded in this
        // test and this is its first errand.
        Assert.Equal((row.contributionFactor2 + row.contributionFactor1, row.guildAssetsFactor2 + row.guildAssetsFactor1),
            ((int)Server.Module<GuildModule>().EntryOf(player)!.contributionTotal, (int)guild.Record.assets));

        // The errand may have led to another scene, so he returns to the guild before talking to
        // the steward again. This second errand stays open until the guild is dismissed.
        hero.Ask<SceneDto>(GuildService.corpsEnter());
        hero.Ask<PlayerMissionDto>(MissionService.accept(Assert.Single(hero.Ask<NpcTalkDto>(SceneService.talk(steward)).acceptables).missionId));
        hero.Do(GuildService.dismiss());
        Assert.Empty(hero.Ask<PlayerMissionList>(MissionService.enter()).acceptedmissions);
        Assert.Empty(hero.Ask<NpcTalkDto>(SceneService.talk(steward)).acceptables);
    }

    [Fact]
    public void A_drill_asks_for_nothing_that_has_to_wait_until_tomorrow()
    {
        const int Trainer = 18000021;
        var (hero, player, arena) = (Enter("安娜"), Server.Player("安娜"), Server.Module<ChallengeModule>());
        (player.Record.grade, Server.Player("波波").Record.grade) = (40, 40);
        hero.Ask<SceneDto>(SceneService.enter(Server.Tables.Find<Npc>(Trainer)!.sceneId));
        // Draws until a drill appears that depends on a daily allowance. This proves that such
        // drills are offered while chances remain; without it the check at the end could pass for
        // the wrong reason.
        while (!HasToWait(Drawn()))
            Redraw();

        // From here on the daily chances are used up one after another: arena, dungeons, then
        // escorts.
        while (arena.RemainingOf(player) > 0)
        {
            arena.start(player, arena.refreshChallengeList(player).playerDtos[0].player!.id);
            Pass(TimeSpan.FromMinutes(20));
        }
        foreach (var dungeon in Server.Tables.All<Copy>())
            Server.Module<CopyModule>().openCopy(player, dungeon.id).lastTimes = 0;
        while (Server.Module<EscortModule>().RemainingOf(player) > 0)
        {
            // Refilled before each start, so that the loop ends by the escorts running out and not
            // by a lack of points.
            player.Record.wealth!.point = 100;
            Server.Module<EscortModule>().startEscort(player, isSecure: false);
            Server.Module<EscortModule>().abandonEscort(player);
        }
        // Drills are drawn by chance, so one look would prove little; thirty draws in a row must
        // all be free of the waiting kinds.
        for (var i = 0; i < 30; i++)
        {
            Assert.False(HasToWait(Drawn()));
            Redraw();
        }

        PlayerMissionDto Drawn() => Assert.Single(hero.Ask<NpcTalkDto>(SceneService.talk(Trainer)).acceptables);

        // Accepting and dropping the drill makes the trainer offer a newly drawn one. Its id is
        // read first, while it is still among those offered.
        void Redraw()
        {
            var drawn = Drawn().missionId;
            hero.Ask<PlayerMissionDto>(MissionService.accept(drawn));
            hero.Ask<DropRewards>(MissionService.drop(drawn));
        }

        static bool HasToWait(PlayerMissionDto drawn) => drawn.completions!.submitConditionArray[0]
            is SubmitCondition_34 or SubmitCondition_35 or SubmitCondition_39 or SubmitCondition_40 or SubmitCondition_41;
    }

    [Fact]
    public void Clothes_come_with_a_mission_and_fit_and_go_with_it()
    {
        const int NewClothes = 1011320;
        var hero = Enter("安娜");
        Server.Player("安娜").Record.grade = 10;
        hero.Ask<PlayerMissionDto>(MissionService.accept(NewClothes));
        var clothes = Assert.Single(Clothes());
        // The way goes from the item to its DressProp row and from there to the Dress row, whose
        // sex must be that of the hero.
        Assert.Equal(Server.Player("安娜").Record.gender, Server.Tables.Find<Dress>(Server.Tables.Find<DressProp>(clothes.itemId)!.dressId)!.sex);
        Assert.Equal(clothes.itemId, Assert.Single(hero.Ask<DropRewards>(MissionService.drop(NewClothes)).descreaseArray).itemId);
        Assert.Empty(Clothes());

        // Who wears them keeps them, and there are no others.
        hero.Ask<PlayerMissionDto>(MissionService.accept(NewClothes));
        hero.Ask<DataList>(DressService.dressOn($"{Assert.Single(Clothes()).index}"));
        Assert.Empty(hero.Ask<DropRewards>(MissionService.drop(NewClothes)).descreaseArray);
        hero.Ask<PlayerMissionDto>(MissionService.accept(NewClothes));
        Assert.Empty(Clothes());

        // A stack counts as clothes if its item has a row in DressProp. The backpack is fetched
        // anew each time, so indexes are current.
        List<PackItemDto> Clothes() => hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.FindAll(stack => Server.Tables.Find<DressProp>(stack.itemId) is not null);
    }

    [Fact]
    public void Things_put_the_hero_into_a_state_for_a_while()
    {
        const int Wind = 20045, Incense = 20046, Haste = 1009;
        var hero = Enter("安娜");
        Server.Dice = new Fate(0);
        Server.Player("安娜").Record.grade = 8;
        Server.Module<BackpackModule>().Give(Server.Player("安娜"), [new() { itemId = Wind, itemCount = 2 }, new() { itemId = Incense, itemCount = 1 }], Trace.Present);
        // The scene must have random fights, as tollgate(0) is asked for in it twice.
        var scene = Server.Tables.All<SceneMap>().First(static scene => scene is { grade: 1, randomTollgateInfo.Count: > 0 });
        hero.Ask<SceneDto>(SceneService.enter(scene.id));
        Use(Incense);
        // Under the incense this request brings no battle. The same request at the end, with the
        // same dice, is answered with one, so the state makes the difference.
        hero.Do(PveService.tollgate(0));
        Use(Wind);
        Use(Wind);
        // Two were used, yet 600,000 ms remain, the ten minutes of one: the second use doesn't add
        // its time to the first.
        Assert.Equal((Haste, 600_000), (hero.Heard<PlayerBuffNotify>().buffId, (int)hero.Heard<PlayerBuffNotify>().remainTime));
        hero.Do(PlayerService.removeBuff(Haste));
        Assert.Equal(PlayerBuffNotify.PlayerBuffOpType_Remove, hero.Heard<PlayerBuffNotify>().opType);
        // Haste is gone already, so what has to run out here is the state left by the incense; 601
        // seconds are stepped through frame by frame.
        Play.Step(601 * GameLoop.FramesPerSecond);
        Assert.Empty(Server.Player("安娜").Record.buffs);
        hero.Ask<PveGameVideo>(PveService.tollgate(0));

        void Use(int item) => hero.Do(BackpackService.apply(hero.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(stack => stack.itemId == item)!.index, 1));
    }
}
