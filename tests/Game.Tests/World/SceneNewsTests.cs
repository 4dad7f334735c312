/*
 * Checks that what the practice server tells about a scene reaches the model and the figures of
 * the scene that the player is entering, even while it is still loading. A test prepares the
 * server through its modules or a scripted answer, sends the hero off, lets some frames pass and
 * pushes notices into the gap. It then waits until World.worldModel holds the new scene and
 * AwaitHero returns, and only then looks at figures and records. Client and server run side by
 * side in one process, so both can be read directly: World, Hero and People are the client's side,
 * Me.Record is the server's.
 */
using System.Numerics;
using Game.Tests.Model;
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.World;

/// <summary>What the server tells of a scene belongs to the one that the player is in or on his way into.</summary>
public class SceneNewsTests : WorldTest
{
    /// <summary>
    /// Road is where most trips lead and Village is where each test begins, so a trip to Road is a
    /// real change of scene.
    /// </summary>
    const int Road = 1341, Village = 1340, Mount = 1003;

    /// <summary>
    /// xUnit makes a new instance for each case, so each row of a theory starts with the hero
    /// standing in the village.
    /// </summary>
    public SceneNewsTests() => EnterVillage();

    /// <summary>
    /// Looked up anew at each use, because a change of scene puts another record into the model. A
    /// test that compares before and after has to keep the old one in a local.
    /// </summary>
    static SceneDto Scene => World.worldModel!.sceneDto!;

    SceneModule Scenes => Play.Server.Module<SceneModule>();

    /// <summary>
    /// The server's own player, found by the id that the client holds. Changing his Record changes
    /// what the server knows, not what the client shows.
    /// </summary>
    Player Me => Play.Server.WithId(PlayerModel.Instance.GetPlayerId());

    /// <summary>From the answer of the server on, through the fade and the load, to the last frame before the hero stands there.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    [InlineData(31)]
    public void Who_comes_walks_and_goes_while_the_next_scene_loads_is_seen_there(int frames)
    {
        // The friend is a second client that sends requests of its own, whereas the leaver is
        // moved by calling the server's module. So both ways in which others can move are covered.
        var friend = new Caller(Play, Loop, () => Play.Step());
        var (id, leaver) = (friend.LogIn("friend").id, Folk.Person(Play.Server, "过客"));
        friend.Ask(SceneService.enter(Village));
        // He stands on the road before the hero asks for it, so that his leaving later has to undo
        // something that the answer could already contain.
        Scenes.Bring(leaver, Road, 0, 0);
        World.Enter(Road, -1, false);
        Play.Step(frames);
        // Makes sure that the server has already moved the player while the client is still under
        // way. Without that the notices below would not fall into the gap that is tested.
        Assert.Equal(Road, Me.Record.sceneId);
        // Asks the server's module once more for the scene, just to learn the id of a personal NPC
        // that can be made to vanish.
        var monster = Scenes.enter(Me, Road).personalNpcStates[0].npcId;
        friend.Send(SceneService.enter(Road));
        friend.Send(SceneService.planWalk(Road, 6, 7));
        Play.Step();
        Scenes.Bring(leaver, Village, 0, 0);
        // This and the next two notices speak of somebody on the road whose figure the client may
        // not have built yet, so they have to be kept in the data of the coming scene.
        Play.Server.Push(new MountNotify { playerId = id, ridingPetId = Mount, opType = 1 }, Me);
        Play.Server.Push(new TitleNotify { playerId = id, titleId = 1, otType = TitleNotify.TitleNotifyOpType_Update }, Me);
        Play.Server.Push(new NpcDisappearNotify { sceneId = Road, npcId = monster }, Me);
        // Of the scene that he has left.
        Play.Server.Push(new SceneWeatherNotify { sceneId = Village, weatherId = 3, addNpcStates = [], removeNpcStates = [] }, Me);
        // The model gets the new scene before the hero is ready, so both waits are needed before
        // figures may be looked at.
        StepUntil(() => World.worldModel?.sceneDto?.id == Road);
        AwaitHero();
        var seen = World.worldModel!.GetSimpleQVPlayerDto(id)!;
        // The goal (6, 7) of the friend's walk counts as his place, and his mount and title come
        // from the two notices. The record's y is the z of the world.
        Assert.Equal((6f, 7f, Mount, 1), (seen.x, seen.y, seen.mountDto!.ridingPetId, seen.titleId));
        Assert.NotNull(World.worldView!.GetPlayerObject(id));
        Assert.Null(World.worldView.GetPlayerObject(leaver.Id));
        Assert.Null(People.GetNpcUnit(monster));
        // The notice about weather 3 named the village, so it must not colour the road.
        Assert.NotEqual(3, Scene.weatherId);
    }

    [Fact]
    public void Nobody_is_listed_twice_however_often_his_coming_is_told()
    {
        var friend = Folk.Person(Play.Server, "过客");
        World.Enter(Road, -1, false);
        Play.Step(20);
        // Three rounds for two players make six notices, and one of the two is the player himself,
        // who is in his own scene anyway.
        for (var i = 0; i < 3; i++)
            foreach (var player in (ReadOnlySpan<Player>)[Me, friend])
                Play.Server.Push(new EnterSceneNotify { scene = new() { id = Road }, player = new() { id = player.Id, nickname = "", sceneId = Road } }, Me);
        StepUntil(() => World.worldModel?.sceneDto?.id == Road);
        // Sorting makes the comparison independent of the order of arrival; it relies on the
        // friend's id sorting after the player's. One entry too many for either would make the
        // list longer than two.
        Assert.Equal([friend.Id, Me.Id], World.worldModel!.players.Select(static player => player.id).Where(id => id == Me.Id || id == friend.Id).Order().Reverse());
    }

    [Fact]
    public void Who_comes_to_the_boss_as_the_fight_begins_may_fight()
    {
        const int Lair = 1600, Rest = 99, Level = 3;
        Me.Record.grade = 40;
        Play.Server.Module<BossActivityModule>().Open();
        World.Enter(Lair, -1, false);
        // After 20 frames the lair is still loading, so the begin of the fight and the new VIP
        // level both arrive before there is a lair in the model.
        Play.Step(20);
        Play.Server.Push(new BossActivityBeginNotify { remainTime = Rest }, Me);
        Play.Server.Push(new VipDto { playerId = Me.Id, vipId = Level }, Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Lair);
        AwaitHero();
        // A null refusal means that he may fight, and the level is read from the hero's view to
        // show that it got as far as the new figure.
        Assert.Equal((null, Level), (World.worldModel!.BossRefusal, Hero.Get<PlayerView>()!.GetSimpleQVPlayerDto()!.vip!.vipId));
        // The time runs on while the scene loads. From 99 it may have fallen to 79 at the lowest,
        // but it must neither start afresh higher up nor be lost.
        Assert.InRange(BossModel.Instance.activityInfo!.remainTime, Rest - 20, Rest);
    }

    [Fact]
    public void Who_comes_to_the_battle_of_the_guilds_sees_who_is_where()
    {
        const int Field = 1360, Vein = 13605001, LaterVein = 13605002, Gate = 13606001, Other = 13606002;
        // They are two parts of one.
        ((NpcGate)DataCache.getDtoByCls<Npc>(Other)!).groupId = ((NpcGate)DataCache.getDtoByCls<Npc>(Gate)!).groupId;
        // Replaces the server's answer to the request, so that the starting point is known: nine
        // resources, player 7 on the first seat, nobody on the second, two empty queues and a
        // battle that has yet to begin.
        Play.Server.Script("/scene/enter", Answers.Reply(() => new GuildBattleSceneDto
        {
            id = Field,
            name = "",
            playerDtos = [],
            state = GuildBattleSceneDto.GuildBattleStateEnum_READY,
            personalNpcStates = [],
            commonNpcStates =
            [
                new ResourceNpcStateDto { npcId = Vein, remainResources = 9, seats = [new() { playerInfos = [new() { playerId = "7" }] }, new() { playerInfos = [] }] },
                new GateNpcStateDto { npcId = Gate, queue = [] },
                new GateNpcStateDto { npcId = Other, queue = [] },
            ],
        }));
        World.Enter(Field, -1, false);
        // The answer is in by now but the field is not shown yet, so the six notices that follow
        // have to change the waiting record.
        Play.Step(20);
        Play.Server.Push(new GuildBattleBeginNotify { remainTime = 600 }, Me);
        Play.Server.Push(new PlayerGuildBattleInfoDto { reliveCd = 60 }, Me);
        Play.Server.Push(new QueueOutNotify { npcId = Vein, pos = 0, playerInfo = new() { playerId = "7" } }, Me);
        Play.Server.Push(new QueueInNotify { npcId = Vein, pos = 1, playerInfo = new() { playerId = "8" } }, Me);
        // Names one gate alone. As both gates have been given the same groupId, the newcomer is
        // expected in the queue of each.
        Play.Server.Push(new QueueInNotify { npcId = Gate, playerInfo = new() { playerId = "9" } }, Me);
        Play.Server.Push(new ResourcePointUpdateNotify { npcId = Vein, remainResource = 5 }, Me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Field);
        AwaitHero();
        var ore = ((ResourceCollectUnit)People.GetNpcUnit(Vein)!).State!;
        // Traced through the notices: the resources go from 9 to 5, player 7 leaves seat 0 and so
        // empties it, and player 8 is the single one on seat 1.
        Assert.Equal((5, 0, "8"), (ore.remainResources, ore.seats[0].playerInfos.Count, Assert.Single(ore.seats[1].playerInfos).playerId));
        Assert.All([Gate, Other], static gate => Assert.Single(((GateUnit)People.GetNpcUnit(gate)!).State!.queue));
        // The begin notice ends the ready state that the answer had set, and a reliveCd of 60 puts
        // the player into his waiting time.
        Assert.Equal((false, true), (GuildBattleModel.Instance.IsGuildBattleReadyState(), GuildBattleModel.Instance.IsPlayerReliveCdState()));
        // This vein comes after the arrival, and somebody sits down at it before a frame has
        // passed. The state must therefore be in place as soon as the first notice is handled. The
        // second gives no pos, and the test expects him on seat 0.
        Play.Server.Push(new NpcAppearNotify { sceneId = Field, npcState = new ResourceNpcStateDto { npcId = LaterVein, seats = [new() { playerInfos = [] }] } }, Me);
        Play.Server.Push(new QueueInNotify { npcId = LaterVein, playerInfo = new() { playerId = "8" } }, Me);
        Play.Step(2);
        Assert.Single(((ResourceCollectUnit)People.GetNpcUnit(LaterVein)!).State!.seats[0].playerInfos);
    }

    /// <summary>The record of the next scene was made before the server heard of it. For a while there is no figure at all.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(31)]
    public void Who_mounts_and_dresses_while_he_is_sent_elsewhere_arrives_so(int frames)
    {
        // The scripted success says nothing of the mount, so the mount that he arrives on must
        // come from what the client itself remembers.
        Play.Server.Script("/mount/rideOn", Answers.Reply(static () => new SuccessResponse()));
        // Bring makes the record of the road right here, with the hero on foot and in his old
        // dress. What he changes from now on is missing in it.
        Play.Server.Push(Scenes.Bring(Me, Road, 0, 0), Me);
        Play.Step(frames);
        PetRiding.SetRidingPetDataToService(Mount);
        // One frame lets the answer to the mount request arrive before the dress changes.
        Play.Step();
        PlayerModel.Instance.UpdatePlayerDressDtoWhenDressOn(new DressDto { part = 1, dressPropId = 7 });
        StepUntil(() => World.worldModel?.sceneDto?.id == Road);
        AwaitHero();
        var hero = Hero.Get<PlayerView>()!;
        // Both are read from the new hero, since the old figure is gone with the village.
        Assert.Equal((Mount, 7), (new Figure(hero).Riding, Assert.Single(hero.GetSimpleQVPlayerDto()!.dress!.dress).dressPropId));
        Play.Server.Script("/mount/rideOff", Answers.Reply(static () => new SuccessResponse()));
        // The way back tests the reverse: this record is made while he still rides, and he gets
        // off after it was sent.
        Play.Server.Push(Scenes.Bring(Me, Village, 0, 0), Me);
        Play.Step(frames);
        PetRiding.SetRideOffPetDateToService();
        StepUntil(() => World.worldModel?.sceneDto?.id == Village);
        AwaitHero();
        Assert.Equal(0, new Figure(Hero.Get<PlayerView>()!).Riding);
    }

    [Fact]
    public void A_rank_in_a_guild_takes_no_other_title_off()
    {
        const int Newcomer = 1;
        var (guilds, friend) = (Play.Server.Module<GuildModule>(), Folk.Person(Play.Server, "过客"));
        // The friend has to be in the same scene, because the titles are read from the client's
        // list of the people there.
        Scenes.Bring(friend, Village, 0, 0);
        foreach (var player in (ReadOnlySpan<Player>)[Me, friend])
        {
            player.Record.titleId = Newcomer;
            Play.Server.Push(new TitleNotify { playerId = player.Id, titleId = Newcomer, otType = TitleNotify.TitleNotifyOpType_Update }, Me);
        }
        var guild = guilds.Found(friend, "青溪会");
        // The three steps depend on their order: the player must be a member before he can be made
        // the head, and the founder leaves after he has handed the guild over.
        foreach (var change in (ReadOnlySpan<Action>)[
            () => guilds.Join(guild, Me, GuildPosition.GuildPositionEnum_Elder), () => guilds.transferBoss(friend, Me.Id), () => guilds.leave(friend)])
        {
            change();
            Play.Step(3);
            Assert.All([Me, friend], player => Assert.Equal(Newcomer, World.worldModel!.GetSimpleQVPlayerDto(player.Id)!.titleId));
        }
        // Shows that the guild's news did reach the client. Otherwise the titles could have stayed
        // the same simply because nothing was heard.
        Assert.Equal("", World.worldModel!.GetSimpleQVPlayerDto(friend.Id)!.guildId);
    }

    [Fact]
    public void The_last_scene_to_which_the_player_is_sent_counts()
    {
        // The three counts put the second order at different moments of the first trip. Each round
        // ends in the village, so the next can start from there.
        foreach (var frames in (int[])[1, 31, 33])
        {
            World.Enter(Road, -1, false);
            Play.Step(frames);
            Play.Server.Push(Scenes.Bring(Me, Village, -2.4f, -3), Me);
            Play.Step(2);
            AwaitHero();
            // Client and server must agree; if the first trip won on one side, the two ids would
            // differ.
            Assert.Equal((Village, Village), (Scene.id, Me.Record.sceneId));
        }
    }

    [Fact]
    public void A_land_that_this_client_lacks_changes_nothing_also_during_a_battle()
    {
        var before = Scene;
        Play.Server.Push(new SceneDto { id = 99, name = "", playerDtos = [], personalNpcStates = [], commonNpcStates = [] }, Me);
        Play.Step(5);
        // During a battle a scene is put aside for later instead of being entered, which is a
        // second way for the unknown land to get in.
        Game.UI.UIManager.Instance.EnterBattleMode();
        Play.Server.Push(new SceneDto { id = 99, name = "", playerDtos = [], personalNpcStates = [], commonNpcStates = [] }, Me);
        Play.Step(5);
        // Nothing may be put aside, or leaving the battle would start a trip to a land that cannot
        // be loaded.
        Assert.Null(World.InBattleTempSceneDto);
        Game.UI.UIManager.Instance.ExitBattleMode(true);
        // The old scene is still the current one and the interface is not left locked by a trip
        // that did not take place.
        Assert.Equal((before, false), (Scene, Game.UI.UIManager.UILOCK));
        Assert.NotNull(WorldStage.Current.Land);
    }

    [Fact]
    public void Who_has_no_look_of_his_own_has_that_of_his_kind()
    {
        // The look is emptied before the road is entered, since the figures are made from this
        // data on arrival.
        foreach (var npc in DataCache.getArrayByCls<Npc>()!.Where(static npc => npc.sceneId == Road))
            npc.style = "";
        World.Enter(Road, -1, false);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Road);
        // Each name is the look chosen for want of one, followed by the id. The three ids give
        // three different looks, so the choice depends on the kind and is not one look for all.
        Assert.Equal(["common_01_13410002", "collect_01_13415001", "12_13416001"],
            new[] { 13410002, 13415001, 13416001 }.Select(static id => People.GetNpcUnit(id)?.Node.Name));
    }

    [Theory]
    [InlineData(float.NaN, 0)]
    [InlineData(1e30f, 1e30f)]
    [InlineData(5000, 5000)]
    [InlineData(-500, -500)]
    public void Nobody_is_put_where_he_could_not_walk(float x, float y)
    {
        var (me, place) = (PlayerModel.Instance.GetPlayerId(), Hero.Position);
        Play.Server.Push(new PointChangeNotify { playerId = me, x = x, y = y, shotId = 0 }, Me);
        // The same place comes by two kinds of notice, since either can move the hero.
        Play.Server.Push(new PointResetNotify { playerId = me, sceneId = Village, x = x, y = y }, Me);
        Play.Step(5);
        Assert.Equal(place, Hero.Position);
        // The camera is checked as well, because a NaN spreads through each sum in which it is
        // used.
        Assert.True(float.IsFinite(LayerManager.getCamPrivot()!.Position.X));
    }

    [Theory]
    [InlineData(-100)]
    [InlineData(1)]
    [InlineData(1_000_000)]
    [InlineData(int.MinValue)]
    public void No_buff_nails_the_hero_down(int effect)
    {
        var usual = Hero.Get<PlayerView>()!.Speed;
        PlayerModel.Instance.UpdateBuff(new PlayerBuffNotify { buffId = 1001, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate, effect = effect });
        // Whatever the effect, the speed stays between a quarter and four times the usual, so he
        // neither stands still nor races off.
        Assert.InRange(Hero.Get<PlayerView>()!.Speed, usual / 4, usual * 4);
    }

    [Fact]
    public void Who_comes_by_the_same_way_stands_beside_those_before_him()
    {
        Scenes.Bring(Folk.Person(Play.Server, "先到的"), Road, 0, 0);
        var entrance = DataCache.getDtoByCls<SceneMap>(Road)!;
        var first = Folk.Person(Play.Server, "先来的");
        Scenes.Bring(first, Road, entrance.x, entrance.y);
        // He gets exactly the same coordinates as the one before him, so any distance between them
        // has to be made by the client.
        Play.Server.Push(Scenes.Bring(Me, Road, entrance.x, entrance.y), Me);
        StepUntil(() => World.worldModel?.sceneDto?.id == Road);
        AwaitHero();
        Assert.InRange(Vector3.Distance(Hero.Position, World.worldView!.GetPlayerObject(first.Id)!.Position), 0.7f, 1.6f);
    }

    /// <summary>He goes on while he is hidden, or has yet to find room in the crowd.</summary>
    [Theory]
    [InlineData("talk")]
    [InlineData("bag")]
    [InlineData("battle")]
    [InlineData("crowd")]
    [InlineData("tower")]
    public void Who_walks_unseen_stands_where_he_was_going(string cover)
    {
        var (here, crowd) = (Hero.Position, new List<Player>());
        // Nobody finds them while the land is covered.
        var (one, other) = (Near(5), Near(-5));
        // Fills the village until there are more figures than MAX_PLAYER_COUNT. The two frames in
        // each round let the newcomer be counted before the next check.
        while (cover == "crowd" && World.worldView!.GetCurrentPlayersObjDic().Count <= WorldView.MAX_PLAYER_COUNT)
        {
            crowd.Add(Folk.Person(Play.Server, $"路人{crowd.Count}"));
            Scenes.Bring(crowd[^1], Village, here.X, here.Z);
            Play.Step(2);
        }
        // Its screen is there between two battles, too.
        var bag = cover == "tower" ? WorldStage.Current.Cover.Take(cover) : null;
        // The tower goes through a whole battle first and keeps its cover afterwards, so the
        // walker arrives between two battles while the land is still covered.
        if (bag is not null)
        {
            Show(false);
            Game.UI.UIManager.Instance.ExitBattleMode(true);
        }
        var walker = Folk.Person(Play.Server, "过客");
        Scenes.Bring(walker, Village, here.X, here.Z);
        Play.Step(5);
        // He sets out while nothing hides him apart from the crowd or the tower's cover; the
        // hiding starts in the next line.
        Walk(one);
        Show(false);
        Play.Step(5);
        // With a bag or a battle he gets no second goal and must turn up at the first. In the
        // other cases he is sent on while hidden, and the second goal counts.
        var goesOn = cover is not ("bag" or "battle");
        if (goesOn)
            Walk(other);
        Show(true);
        Play.Step(3);
        Assert.InRange(Vector3.Distance(World.worldView!.GetPlayerObject(walker.Id)!.Position, goesOn ? other : one), 0, 0.1f);

        void Walk(Vector3 goal)
        {
            Scenes.planWalk(walker, Village, goal.X, goal.Z);
            Play.Step(5);
        }

        // Takes the nearest place to walk on, within 5 of the point wished for. If there is none,
        // the result is the zero vector.
        Vector3 Near(float way) => Navigation.Nearest(here + new Vector3(way, 0, 0), 5, out var place) ? place : default;

        void Show(bool isShown)
        {
            // Each cover has its own way of hiding and showing. Hiding does nothing for the crowd,
            // as it is already full; showing sends one of the crowd to the road, which makes room.
            switch (cover)
            {
                case "talk":
                    WorldView.ShowOtherPlayer = isShown;
                    World.worldView!.CheckPlayerShowOrHide();
                    break;
                case "bag" when isShown: bag!.Dispose(); break;
                case "bag": bag = WorldStage.Current.Cover.Take(cover); break;
                case "battle" or "tower" when isShown:
                    Game.UI.UIManager.Instance.ExitBattleMode(true);
                    bag?.Dispose();
                    break;
                case "battle" or "tower": Game.UI.UIManager.Instance.EnterBattleMode(); break;
                case "crowd" when isShown: Scenes.Bring(crowd[0], Road, 0, 0); break;
            }
        }
    }

    /// <summary>Of a herb that he has picked nobody has told him, nor that a trader has set out with his load.</summary>
    [Fact]
    public void After_a_lost_link_all_are_as_the_server_says()
    {
        const int Herb = 13415001;
        var trader = Folk.Person(Play.Server, "过客");
        Scenes.Bring(trader, Road, 3, 0);
        Play.Server.Push(Scenes.Bring(Me, Road, 0, 0), Me);
        StepUntil(() => World.worldModel?.sceneDto?.id == Road);
        AwaitHero();
        // His model loads later than his entry in the scene, and the check of the collider at the
        // end needs it.
        StepUntil(() => ViewOf(trader).heroModelObject is not null);
        // Kept before the buff, as both later speeds are measured by it.
        var usual = ViewOf(trader).Speed;
        Assert.NotNull(People.GetNpcUnit(Herb));
        Scene.sceneMap!.sceneType = SceneMap.SceneType_Escort;
        // He has brought one home before.
        World.worldModel!.GetSimpleQVPlayerDto(trader.Id)!.escortId = 1;
        Play.Server.Push(new EscortBuffNotify { playerId = trader.Id }, Me);
        // The buff doubles the speed. This has to be seen first, or its end could not be told from
        // its never having begun.
        StepUntil(() => ViewOf(trader).Speed == 2 * usual);
        // A fresh record of the scene as the server sees it, which is then altered into what the
        // client has missed.
        var next = Scenes.enter(Me, Road);
        next.sceneMap = Scene.sceneMap;
        // The herb is taken from both lists, so the test need not know in which of them it stands.
        next.personalNpcStates.RemoveAll(static state => state.npcId == Herb);
        next.commonNpcStates.RemoveAll(static state => state.npcId == Herb);
        var record = next.playerDtos.Find(player => player.id == trader.Id)!;
        (record.escortId, record.moveSpeed) = (1, record.moveSpeed - 2);
        World.UpdateSceneDto(next);
        Play.Step(2);
        Assert.Null(People.GetNpcUnit(Herb));
        // The record alone counts now: the speed goes from twice the usual to the usual less 2, so
        // the doubling is gone, and the load gives his model a collider.
        Assert.Equal((usual - 2, true), (ViewOf(trader).Speed, ViewOf(trader).heroModelObject!.Get<BoxCollider>() is not null));

        static PlayerView ViewOf(Player player) => World.worldView!.GetPlayerObject(player.Id)!.Get<PlayerView>()!;
    }

    [Fact]
    public void Friends_and_who_is_near_are_seen_first_in_a_crowd()
    {
        var (here, people) = (Hero.Position, new List<Player>());
        for (var i = 0; i < 12; i++)
        {
            people.Add(Folk.Person(Play.Server, $"路人{i}"));
            // They stand in a row, each 0.05 further from the hero than the last, so that nearness
            // gives a clear order.
            Scenes.Bring(people[i], Village, here.X + 4 + 0.05f * i, here.Z);
        }
        Play.Step(60);
        var hidden = people.Where(person => !IsSeen(person)).ToList();
        // Twelve have come and ten get a model; the two left over are the ones to be moved up.
        Assert.Equal(2, hidden.Count);
        PlayerModel.Instance.Friends = new() { friendRelations = [new() { player = new() { id = hidden[0].Id } }] };
        // One of them is made a friend where he stands, the other is put right beside the hero, so
        // each has just one reason to be seen.
        World.worldView!.GetPlayerObject(hidden[1].Id)!.Get<PlayerView>()!.StopWalk(here);
        Play.Step(90);
        Assert.Equal((true, true), (IsSeen(hidden[0]), IsSeen(hidden[1])));
        // The number stays at ten, so two others had to give up their models for them.
        Assert.Equal(10, people.Count(IsSeen));

        // A player can have an object in the world without a model. Being seen means having the
        // model.
        static bool IsSeen(Player player) => World.worldView!.GetPlayerObject(player.Id)?.Get<PlayerView>()?.heroModelObject is not null;
    }
}
