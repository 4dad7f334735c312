/*
 * Tests the server's modules, first by reflection against the declared services, then by play
 * through connected callers. A caller's Do, Ask and Refused send a request that should pass,
 * answer or fail with a given text, while Heard and Pushes show what the server sent unasked.
 * Tests often reach past the callers into Server to set up or check a player's record. Game time
 * moves when Play or Loop is stepped, so waits are written as numbers of frames. The mission tests
 * share Meet, which fulfils one condition, and the chapter test keeps its book of missions current
 * with Learn.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class ModuleTests : ServerTest
{
    /// <summary>An action with a parameter too many, or of another name, would never be reached.</summary>
    [Fact]
    public void Modules_answer_what_their_services_ask()
    {
        List<string> wrong = [];
        // Only the assembly of Module is searched, so the JournalModule below, which is wrong on
        // purpose, isn't counted here.
        foreach (var module in typeof(Module).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Module)) && !type.IsAbstract))
        {
            // The pairing is by name alone: the module's name loses "Module" and gains "Service",
            // so PetModule is held against PetService.
            var service = typeof(PetService).Assembly.GetType($"{typeof(PetService).Namespace}.{module.Name[..^"Module".Length]}Service")!;
            // A public method declared by the module itself counts as an action when its name
            // begins in lower case. Helpers such as Count or Bring begin with a capital and are
            // passed over. The first parameter is the player, which the service doesn't have,
            // hence the Skip(1) in the comparison. Names, types and order of the rest must all
            // agree.
            foreach (var action in module.GetMethods().Where(method => method.DeclaringType == module && char.IsLower(method.Name[0])))
                if (service.GetMethod(action.Name)?.GetParameters().Select(parameter => (parameter.Name, parameter.ParameterType)) is not { } asked
                    || !asked.SequenceEqual(action.GetParameters().Skip(1).Select(parameter => (parameter.Name, parameter.ParameterType))))
                    wrong.Add($"{module.Name}.{action.Name}");
        }
        // All mismatches are gathered first, so one failed run lists every wrong action on a line
        // of its own.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>
    /// Declares the wrong answer on purpose: a MailDto where the service of the same name declares
    /// a JournalDto.
    /// </summary>
    sealed class JournalModule : Module
    {
        public MailDto getJournals(Player player) => new() { body = player.Id };
    }

    [Fact]
    public void A_module_that_answers_with_another_record_than_declared_stops_the_start()
    {
        // ToList walks the whole sequence, so the check runs even if the actions are worked out
        // one by one on demand.
        var mistake = Assert.Throws<InvalidOperationException>(() => ModuleActions.Of(new JournalModule()).ToList());
        Assert.Equal("JournalModule.getJournals answers with a MailDto, but JournalService declares a JournalDto", mistake.Message);
    }

    [Fact]
    public void A_new_player_makes_one_hero_and_gets_his_first_pet()
    {
        // Has to be off before anyone logs in, since this test makes the hero itself with alter.
        MakesHeroes = false;
        var anna = Connect();
        Assert.Equal(QVPlayerDto.QVPlayerType_Mysterious, anna.LogIn("anna").type);
        // The account name is the letter a repeated 65 times.
        Assert.Equal("用户无效", Connect().Refused(PlayerService.newLogin(new('a', 65), "")));
        var proposed = anna.Ask<PlayerNickNameDto>(PlayerService.random(0)).nickname;
        Assert.DoesNotContain(proposed, char.IsAsciiDigit);
        anna.Do(PlayerService.isNickNameAvailable(proposed));
        // The first name is a single Chinese character and so too short. The second has eight
        // characters, which would be long enough, but the brackets are neither letters nor digits.
        foreach (var name in (string[])["安", "[ff0000]"])
            Assert.Equal("名字要2到4个汉字，或4到8个字母数字", anna.Refused(PlayerService.isNickNameAvailable(name)));
        // Differs from the accepted request below only in its last argument, 3 instead of 1, so
        // that is what gets refused.
        Assert.Equal("请重新选择角色", anna.Refused(PlayerService.alter("安娜", 0, 2, 3)));
        anna.Do(PlayerService.alter("安娜", 0, 2, 1));
        Assert.Equal("角色已经创建", anna.Refused(PlayerService.alter("安妮", 0, 2, 1)));
        Assert.Equal(1002, Assert.Single(anna.Heard<PetAddNotify>().pets).petId);
        // The name counts as taken even when its own bearer asks.
        Assert.Equal("这个名字已经有人用了", anna.Refused(PlayerService.isNickNameAvailable("安娜")));
        // A second connection to the same account shows that the name, scene and pet were kept by
        // the server and not just told to the first caller.
        var record = Connect().LogIn("anna");
        Assert.Equal(("安娜", 1340, 1002), (record.nickname, record.sceneId, record.lineupDto!.first[0].petDto!.petId));
    }

    [Fact]
    public void Players_of_one_scene_see_each_other_come_walk_and_go()
    {
        var anna = Enter("安娜");
        var bo = Connect();
        Assert.Equal("请先登录", bo.Refused(SceneService.enter(1340)));
        Assert.Equal(QVPlayerDto.QVPlayerType_Certified, bo.LogIn("波波").type);
        var scene = bo.Ask<SceneDto>(SceneService.enter(1340));
        // The list is in order of arrival. The checks below rely on it when they take
        // playerDtos[1] to be 波波.
        Assert.Equal(["安娜", "波波"], scene.playerDtos.Select(player => player.nickname));
        Assert.Equal("波波", anna.Heard<EnterSceneNotify>().player!.nickname);

        bo.Do(SceneService.planWalk(1340, 3, 4));
        var walk = anna.Heard<PlanWalkPointNotify>();
        // The walk carries the player's id in another type than the scene's list does, so Concat
        // turns it into text for the comparison.
        Assert.Equal((scene.playerDtos[1].id, 3f, 4f), (string.Concat(walk.playerId), walk.x, walk.y));
        // Who comes now sees him where he will be, until he is put elsewhere.
        Assert.Equal((3, 4), SeenAt(Enter("程寻")));
        // The walker's own answer doesn't place him at the end of his walk; only the others are
        // shown him there.
        Assert.NotEqual((3, 4), SeenAt(bo));
        Server.Module<SceneModule>().Bring(Server.Player("波波"), 1340, 5, 6);
        Assert.Equal((5, 6), SeenAt(anna));
        // Cutting the line isn't a request, so nothing answers it. The step after it gives the
        // server a frame in which to notice and tell the others.
        Server.Player("波波").Client!.Cut();
        Play.Step();
        Assert.Equal(scene.playerDtos[1].id, anna.Heard<LeaveSceneNotify>().player!.id);

        (float, float) SeenAt(Caller eyes)
        {
            // Entering the scene again returns a fresh list, so each look is a new request and not
            // a reading of old pushes.
            var seen = eyes.Ask<SceneDto>(SceneService.enter(1340)).playerDtos.Find(static player => player.nickname == "波波")!;
            return (seen.x, seen.y);
        }
    }

    /// <summary>Clients keep settings by a player's id.</summary>
    [Fact]
    public void A_new_world_begins_with_other_ids()
    {
        // They count from the first day of 2020 on, which at noon hasn't begun yet in Greenwich for the easternmost.
        Loop.Clock.Start = Loop.Clock.Start.AddDays(1);
        // Both servers get the same tables, clock and nickname, so the 60 frames stepped in
        // between are all that can make the ids differ.
        var first = new GameServer(Tables.Sample, Loop.Clock).Player("安娜");
        Loop.Step(1f / GameLoop.FramesPerSecond, 60);
        Assert.NotEqual(first.Id, new GameServer(Tables.Sample, Loop.Clock).Player("安娜").Id);
    }

    [Fact]
    public void A_plant_is_gathered_from_nearby_and_not_twice_at_once()
    {
        var anna = Enter("安娜");
        // Any plant of scene 1340 will do, the scene in which new players stand.
        var plant = Server.Tables.All<NpcCollection>().First(static plant => plant.sceneId == 1340);
        Gather(anna, plant, 1);
        Assert.Equal("慢慢采，别着急", anna.Refused(SceneService.collect(plant.id)));
        // Moves her 20 away along x. The ground plane is x and z in the plant's row, so z goes in
        // as the second coordinate. The refusal then speaks of the place and no longer of haste.
        anna.Do(SceneService.verifyWalk(plant.sceneId, plant.x + 20, plant.z, 0));
        Assert.Equal("这里没有可以采集的东西", anna.Refused(SceneService.collect(plant.id)));
    }

    [Fact]
    public void The_villages_folk_walk_about()
    {
        // Making the object is enough to set 云舟 walking; the test needs no reference to it
        // afterwards.
        _ = new Folk(Server, "云舟");
        var anna = Enter("安娜");
        Play.Step(10 * GameLoop.FramesPerSecond);
        Assert.Equal(Server.Player("云舟").Id, string.Concat(anna.Heard<PlanWalkPointNotify>().playerId));
    }

    [Fact]
    public void The_first_chapter_can_be_played_to_its_end()
    {
        var hero = Enter("安娜");
        // Set directly, so that no mission of the chapter waits for levels that the test doesn't
        // play for.
        Server.Player("安娜").Record.grade = 20;
        Dictionary<int, PlayerMissionDto> book = [];
        List<int> done = [];
        foreach (var offer in hero.Ask<PlayerMissionList>(MissionService.enter()).acceptables)
            book[offer.missionId] = offer;
        // Each turn takes one mission that needs action. An acceptable one is accepted and its
        // conditions met; one in any other state but progress is submitted and leaves the book.
        // Missions in progress are passed over until a push changes their status. If one is stuck,
        // the loop still ends, and the check that no first-chapter mission is left in the book
        // fails.
        while (book.Values.FirstOrDefault(static mission => IsOfFirstChapter(mission.missionId) && mission.status != PlayerMissionDto.PlayerMissionStatus_Progress) is { } next)
        {
            if (next.status == PlayerMissionDto.PlayerMissionStatus_Acceptable)
            {
                // The answer replaces the offer in the book, so the mission isn't accepted a
                // second time in the next turn.
                book[next.missionId] = hero.Ask<PlayerMissionDto>(MissionService.accept(next.missionId));
                var mission = Server.Tables.Find<Mission>(next.missionId)!;
                hero.Ask<SceneDto>(SceneService.enter(mission.sceneId));
                foreach (var condition in mission.submitConditions!.submitConditionArray)
                    Meet(hero, condition, mission.sceneId);
            }
            else
            {
                hero.Ask<SubmitRewards>(MissionService.submit(next.missionId));
                book.Remove(next.missionId);
                done.Add(next.missionId);
            }
            // Pushes of this turn bring in newly opened missions and changed states. Without this
            // step the loop would see only the first offers.
            Learn(hero, book);
        }
        Assert.DoesNotContain(book.Keys, IsOfFirstChapter);
        // Compares against the tables, so a mission that was never offered is noticed too. Cycle
        // missions are left out, as they are also rows of Mission but belong to no chapter.
        Assert.Equal(Server.Tables.All<Mission>().Where(static mission => mission is not CycleMission && IsOfFirstChapter(mission.id)).Select(static mission => mission.id).Order(), done.Order());
        Assert.Equal([1001, 1003, 1006], hero.Ask<PetCageDto>(PetService.enterCage()).pets.Select(pet => pet.petId));
        Assert.Contains(hero.Ask<PlayerActiveDto>(ActiveService.info()).activeEvents, static deed => deed is { activeEventId: ActiveModule.Mission, finish: true });
        // Whoever wanted herbs has got them.
        Assert.Equal(0, Server.Module<BackpackModule>().Count(Server.Player("安娜"), 20008));
    }

    /// <summary>In each series the later chapters begin with 2000.</summary>
    static bool IsOfFirstChapter(int mission) => mission % 10000 < 2000;

    /// <summary>
    /// Fulfils one condition by playing it out, or by giving the pet directly where one has to be
    /// owned. A kind of condition without a case here is passed over silently, and its mission then
    /// stays in progress, so new kinds in the tables need a case.
    /// </summary>
    void Meet(Caller hero, SubmitCondition condition, int scene)
    {
        switch (condition)
        {
            case SubmitCondition_13 talk: Talk(talk.npcId); break;
            case SubmitCondition_26 talk: Talk(talk.npcId); break;
            case SubmitCondition_14 place:
                hero.Do(SceneService.verifyWalk(place.sceneId, place.x, place.y, 0));
                // He is told what there is to see or to hear.
                hero.Until(() => hero.Pushes.Exists(static push => push is TextNotify));
                break;
            // Matches for item 20008 alone, which is gathered from plants; the same condition with
            // another item falls through the switch.
            case SubmitCondition_2 { itemId: 20008 } bring: Gather(bring.itemCount); break;
            case SubmitCondition_24 gather: Gather(gather.itemCount); break;
            case SubmitCondition_27 gather: Gather(gather.itemCount); break;
            case SubmitCondition_32 species: Server.Module<PetModule>().Give(Server.Player("安娜"), species.petId, Trace.Catch); break;
            case SubmitCondition_1 beat: Beat(Server.Tables.Find<MissionTarget>(beat.missionTargetId)!.npcMonsterId, beat.missionTargetCount); break;
            case SubmitCondition_11 fight: Beat(Server.Tables.All<NpcMonster>().First(monster => monster.tollgateId == fight.tollgateId).id, fight.tollgateCount); break;
        }

        void Beat(int monster, int times)
        {
            for (var i = 0; i < times; i++)
            {
                // Makes the whole lineup strong enough to win. It is done again before each fight,
                // so a pet that joined in the meantime is covered as well.
                Server.Player("安娜").Record.lineupDto!.first.ForEach(static pet => (pet.petDto!.bpDto!.phyAttack, pet.petDto.bpDto.maxHp) = (10_000, 10_000));
                var battle = hero.Ask<PveGameVideo>(PveService.ready(monster));
                // Each request plays one more round, and the answer says whether the battle is
                // over.
                while (!hero.Ask<GameVideoRound>(PveService.start(battle.id)).over) { }
                Play.Step(61 * GameLoop.FramesPerSecond);
            }
        }

        void Talk(int npc)
        {
            // The person to talk to may stand in another scene than the one the mission names, so
            // his own is looked up and entered first.
            hero.Ask<SceneDto>(SceneService.enter(Server.Tables.Find<Npc>(npc)!.sceneId));
            hero.Ask<NpcTalkDto>(SceneService.talk(npc));
        }

        // The local name hides the inherited Gather, which therefore has to be called through
        // this. The plant is the first one of the mission's scene.
        void Gather(int count) => this.Gather(hero, Server.Tables.All<NpcCollection>().First(plant => plant.sceneId == scene), count);
    }

    [Fact]
    public void Chains_and_bounties_are_drawn_anew()
    {
        var hero = Enter("安娜");
        var player = Server.Player("安娜");
        Server.Module<PlayerModule>().Gain(player, QVVirtualItem.VirtualItemEnum_EXP, 5000, Trace.Present);
        var last = 0;
        for (var i = 0; i < 6; i++)
        {
            hero.Ask<SceneDto>(SceneService.enter(1340));
            var errand = Assert.Single(hero.Ask<NpcTalkDto>(SceneService.talk(13400021)).acceptables);
            // Only two errands in a row must differ; an earlier one may come back.
            Assert.NotEqual(last, errand.missionId);
            last = errand.missionId;
            var taken = hero.Ask<PlayerMissionDto>(MissionService.accept(errand.missionId));
            // While an errand is taken, the same person offers no other.
            Assert.Empty(hero.Ask<NpcTalkDto>(SceneService.talk(13400021)).acceptables);
            Meet(hero, taken.completions!.submitConditionArray[0], 1340);
            hero.Ask<SubmitRewards>(MissionService.submit(errand.missionId));
        }
        var chain = Assert.Single(hero.Ask<PlayerMissionList>(MissionService.enter()).cycleMissionProgresses!.cycleMissionType);
        // Six errands submitted make one type of chain with a submit count of 6.
        Assert.Equal((1, 1, 6), (chain.cycleMissionTypeId, chain.progressCount, chain.submitCount));

        var board = hero.Ask<CycleRefreshMissonDto>(MissionService.openCycleRefresh());
        // One bounty stays in progress and the other is finished, so the refresh can be seen to
        // treat them differently.
        var (kept, done) = (board.missions[0].missionId, board.missions[1].missionId);
        hero.Ask<PlayerMissionDto>(MissionService.accept(kept));
        hero.Ask<PlayerMissionDto>(MissionService.accept(done));
        hero.Ask<SubmitRewards>(MissionService.autoFinish(done));
        board = hero.Ask<CycleRefreshMissonDto>(MissionService.cycleRefresh());
        // After the refresh there are five bounties again, one counted as over and one in
        // progress. The accepted one survives in its first place.
        Assert.Equal((5, 1, 1), (board.missions.Count, board.overCount, board.missions.Count(bounty => bounty.status == PlayerMissionDto.PlayerMissionStatus_Progress)));
        Assert.Equal(kept, board.missions[0].missionId);
        Assert.Equal("还不能领取", hero.Refused(MissionService.rewardCycleRefresh()));
    }

    static void Learn(Caller hero, Dictionary<int, PlayerMissionDto> book)
    {
        // A push with a status of 0 or less never overwrites a mission already in the book, but it
        // may add one that is missing. The pushes are cleared afterwards, or an old one could put
        // back a mission that has been submitted and removed.
        foreach (var told in hero.Pushes.OfType<PlayerMissionDto>())
            if (told.status > 0 || !book.ContainsKey(told.missionId))
                book[told.missionId] = told;
        hero.Pushes.Clear();
    }

    [Fact]
    public void A_friend_is_invited_by_mail_and_can_leave_again()
    {
        var (anna, bo) = (Enter("安娜"), Enter("波波"));
        // Invites twice, though Single further down lets 波波 have just one invitation.
        for (var i = 0; i < 2; i++)
            anna.Do(FriendService.inviteByNickname("波波"));
        bo.Do(FriendService.inviteByNickname("安娜"));
        Assert.Equal(MailDto.MailType_Invite, bo.Heard<MailNotify>().type);
        // What he has not read is news again at his next login, once.
        bo = Enter("波波");
        bo.Ask<SceneDto>(SceneService.enter(Server.Player("波波").Record.sceneId));
        Assert.Equal(MailDto.MailType_Invite, Assert.Single(bo.Pushes.OfType<MailNotify>()).type);
        var invitation = bo.Ask<DataList>(MailService.mine()).items.Cast<MailDto>().Single(mail => mail.type == MailDto.MailType_Invite);
        Assert.Equal("安娜", bo.Ask<FriendRelationDto>(FriendService.agree(invitation.id)).player!.nickname);
        // Both have asked, and one of them has taken another name since.
        Server.Player("安娜").Record.nickname = "安妮";
        anna.Ask<FriendRelationDto>(FriendService.agree(anna.Ask<DataList>(MailService.mine()).items.Cast<MailDto>().Single(static mail => mail.type == MailDto.MailType_Invite).id));
        Assert.Equal("安妮", bo.Heard<FriendRelationDto>().player!.nickname);
        var relation = Assert.Single(anna.Ask<PlayerFriendDto>(FriendService.enter()).friendRelations);
        anna.Do(FriendService.remove(relation.player!.id));
        Assert.Equal(Server.Player("安娜").Id, bo.Heard<FriendRemoveNotify>().friendId);
        Assert.Empty(bo.Ask<PlayerFriendDto>(FriendService.enter()).friendRelations);
    }

    [Fact]
    public void Attachments_go_into_the_bag_once_and_can_be_sold()
    {
        var anna = Enter("安娜");
        var mail = Assert.IsType<MailDto>(Assert.Single(anna.Ask<DataList>(MailService.mine()).items));
        // A letter can't be thrown away while something is attached to it.
        Assert.Equal("请先领取附件", anna.Refused(MailService.remove(mail.id)));
        // While the bag is full the letter keeps them.
        var bag = Server.Player("安娜").Known<BackpackDto>()!;
        var room = bag.capability;
        // This is the server's own bag and not an answer sent to a caller, so a capacity of 0
        // makes it full at once. The old value has to be put back before the next extraction.
        bag.capability = 0;
        Assert.Equal("背包已满", anna.Refused(MailService.extract(mail.id)));
        bag.capability = room;
        anna.Do(MailService.extract(mail.id));
        // The second extraction is accepted but brings nothing: the stack below holds 5 and not
        // 10.
        anna.Do(MailService.extract(mail.id));
        var gourds = Assert.Single(anna.Ask<BackpackDto>(BackpackService.getBackpack()).dtos, static stack => stack.itemId == 20003);
        Assert.Equal(5, gourds.count);
        var silver = anna.Heard<WealthNotify>().silver;
        anna.Do(BackpackService.sold(gourds.index, 5));
        // Selling all five empties the stack, so its index is reported as deleted. The sale brings
        // 50 silver, and the next one finds nothing at that index.
        Assert.Equal([gourds.index], anna.Heard<PackItemNotify>().deleteItems);
        Assert.Equal(silver + 50, anna.Heard<WealthNotify>().silver);
        Assert.Equal("没有这么多物品", anna.Refused(BackpackService.sold(gourds.index, 1)));
    }

    [Fact]
    public void Talk_reaches_those_who_can_hear_it()
    {
        var (anna, bo) = (Enter("安娜"), Enter("波波"));
        anna.Do(ChatService.talk(ChannelTalk.ChannelType_CurrentChannel, "", "你好"));
        // Whoever speaks in the current channel hears the words too, like the others in the scene.
        Assert.Equal(("安娜", "你好"), (bo.Heard<ChannelTalk>().sayerName, anna.Heard<ChannelTalk>().message));
        Assert.Equal("找不到这位玩家", anna.Refused(ChatService.talk(ChannelTalk.ChannelType_PrivalChannel, "1", "你好")));
    }
}
