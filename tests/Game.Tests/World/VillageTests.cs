/*
 * Plays the village as a player would: taps and drags go in at the screen, the client walks the
 * hero or opens a talk, and the practice server answers and records. A test usually acts, lets
 * frames pass with Play.Step or StepUntil, and then compares the client's figures with the
 * requests in Asked or with the server's records. Cut and Reconnect break the link and mend it,
 * WorldManager.Stop and Start stand for a battle, and World.Enter begins a change of scene. Since
 * most effects come some frames after their cause, the waits between the steps are part of what is
 * tested.
 */
using System.Numerics;
using Game.App;
using Game.Tests.Server;

namespace Game.Tests.World;

/// <summary>Standing, walking and talking in the village.</summary>
public class VillageTests : WorldTest
{
    const int Elder = 13400001, Child = 13400004, WayToTeaHill = 13407001;

    /// <summary>
    /// A point on the screen, not in the world, at which a press begins to steer the hero instead
    /// of hitting somebody.
    /// </summary>
    static readonly Vector2 OpenGround = new(640, 300);

    public VillageTests() => EnterVillage();

    [Fact]
    public void The_hero_walks_where_he_is_sent_and_the_server_knows()
    {
        // Forgets the requests made on the way into the village, so that those of the walk alone
        // are left.
        Play.Asked.Clear();
        var goal = Hero.Position + new Vector3(0.5f, 0, -3);
        Tap(goal);
        Assert.False(HeroView.IsStop());
        StepUntil(() => HeroView.IsStop());
        Assert.True(Vector3.Distance(goal, Hero.Position) < 0.3f);
        // The hero's last place is reported some time after he stops, so the server's record may
        // be compared only after this wait.
        Play.Step(40);
        // Distinct keeps the order in which the requests first came: the plan goes out before any
        // report of where he is, and nothing else is asked.
        Assert.Equal(["/scene/planWalk", "/scene/verifyWalk"], Asked.Distinct());
        var record = Play.Server.Players.Single().Record;
        Assert.Equal((Hero.Position.X, Hero.Position.Z), (record.x, record.y));
    }

    /// <summary>West of the village lies a meadow that can be seen, but on which nobody walks.</summary>
    [Fact]
    public void A_tap_on_land_beyond_all_ways_leads_as_far_towards_it_as_one_can_go()
    {
        HeroView.StopWalk(SceneGround.GetSceneStandPosition(new(-20, 0, -1)));
        Play.Step(40);
        var meadow = SceneGround.GetSceneStandPosition(new(-26, 0, -1));
        // Makes sure of the premise: there is no place to walk on within 2 of the meadow.
        // Otherwise the tap would be an ordinary walk.
        Assert.False(Navigation.Nearest(meadow, 2, out _));
        Tap(meadow);
        Assert.False(HeroView.IsStop());
        StepUntil(static () => HeroView.IsStop());
        // He was set down near x = -20 and is sent towards -26. He gets to about -22, where the
        // ways end, and keeps to his line at z = -1.
        Assert.InRange(Hero.Position.X, -22.1f, -21.5f);
        Assert.Equal(-1, Hero.Position.Z, 0.3f);
    }

    [Fact]
    public void Who_has_stopped_before_his_steps_were_loaded_stands_still()
    {
        var body = Hero.GetBelow<AnimationPlayer>()!;
        // Holds the clip back for four frames. He stops after two, so it arrives when he is
        // already standing.
        LoadLate("ArtResources/Animation/Model/" + AppUtils.GetAnimationClipPath(body.Node, "run"), frames: 4);
        Assert.False(body.Has("run"));
        HeroView.WalkToPoint(Hero.Position + new Vector3(0, 0, -3));
        Play.Step(2);
        HeroView.StopAndIdle();
        Play.Step(6);
        // The clip is there by now, yet its late arrival must not start it.
        Assert.Equal((true, "idle"), (body.Has("run"), body.Current));
        // Takes away the errors noted during the late load; this test makes no claim about them.
        TakeErrors();
    }

    [Fact]
    public void Where_he_stopped_is_known_whatever_comes_before_the_next_report()
    {
        var (record, friend) = (Me.Record, new Caller(Play, Loop, () => Play.Step()));
        friend.LogIn("friend");
        friend.Ask(SceneService.enter(World.worldModel!.sceneDto!.id));
        WalkOff();
        // A screen that covers the land makes the client report his place early, within these five
        // frames.
        using (WorldStage.Current.Cover.Take("bag"))
            Play.Step(5);
        Assert.Equal((Hero.Position.X, Hero.Position.Z), (record.x, record.y));

        // The second round leaves him unreported again, but now the link breaks before the report
        // can go out.
        WalkOff();
        Cut();
        StepUntil(() => Reconnect is not null);
        Play.Step(4 * GameLoop.FramesPerSecond);
        Reconnect!();
        // After the new link the server must take over the place where he stands, and not call him
        // back to the one it last knew.
        StepUntil(() => (Hero.Position.X, Hero.Position.Z) == (record.x, record.y), seconds: 10);
        Play.Step(4 * GameLoop.FramesPerSecond);
        // Others see him there, too.
        var seen = friend.Heard<PlanWalkPointNotify>();
        Assert.Equal((Hero.Position.X, Hero.Position.Z), (seen.x, seen.y));
    }

    [Fact]
    public void Others_are_told_where_he_goes_and_where_he_stays()
    {
        var friend = new Caller(Play, Loop, () => Play.Step());
        friend.LogIn("friend");
        friend.Ask(SceneService.enter(World.worldModel!.sceneDto!.id));
        Play.Step(4 * GameLoop.FramesPerSecond);
        // What the friend heard while the hero arrived would otherwise be counted as plans of this
        // walk.
        friend.Pushes.Clear();
        var goal = Hero.Position + new Vector3(0.5f, 0, -3);
        // The way is about 3 long, so at 0.5 a second it takes some six seconds. He is thus still
        // walking after four, when a report of his place would be due.
        Hero.Get<NavigationAgent>()!.Speed = 0.5f;
        HeroView.WalkToPoint(goal);
        Play.Step(4 * GameLoop.FramesPerSecond);
        Assert.False(HeroView.IsStop());
        // His place of the moment would call him back there.
        Assert.Equal([(goal.X, goal.Z)], Plans());
        // As when a screen opens.
        UIManager.Instance.GetVirtualJoystick()!.Active = false;
        World.StopHero();
        Play.Step(5);
        // The goal is out of date once he is stopped, so the last plan that others hear must be
        // the place where he really stands.
        Assert.Equal((Hero.Position.X, Hero.Position.Z), Plans().Last());

        IEnumerable<(float, float)> Plans() => friend.Pushes.OfType<PlanWalkPointNotify>().Select(static walk => (walk.x, walk.y));
    }

    [Fact]
    public void A_drag_steers_the_hero_for_as_long_as_it_lasts()
    {
        var start = Hero.Position;
        Press(OpenGround);
        Play.Step();
        for (var i = 1; i <= 30; i++)
        {
            // The finger goes down by 4 each frame, to 120 in the end, which has to lead him
            // towards greater z and hardly to the side.
            Move(OpenGround + new Vector2(0, 4 * i));
            Play.Step();
        }
        var way = Hero.Position - start;
        Assert.True(way.Z > 2 && MathF.Abs(way.X) < 1, $"{way}");
        // Let go where the last move ended, so that the release adds no pull of its own.
        Release(OpenGround + new Vector2(0, 120));
        // Two frames are allowed for him to come to rest; the next ten must not move him at all.
        Play.Step(2);
        var end = Hero.Position;
        Play.Step(10);
        Assert.Equal(end, Hero.Position);
        Assert.True(HeroView.IsStop());
    }

    [Fact]
    public void Who_no_longer_walks_by_hand_stops_at_once()
    {
        var (box, start) = (SceneObject.Find("JoystickAnchor")!.GetBelow<CheckBox>()!, Hero.Position);
        Press(OpenGround);
        Play.Step();
        Move(OpenGround + new Vector2(0, 60));
        Play.Step(5);
        // The tick is taken away while the finger is still down, so the steering has to end
        // without a release.
        box.IsTicked = false;
        var end = Hero.Position;
        Assert.NotEqual(start, end);
        // Neither the rest of this drag nor a fresh tap may move him as long as the box is without
        // its tick.
        Move(OpenGround + new Vector2(0, 90));
        Play.Step(5);
        Release(OpenGround + new Vector2(0, 90));
        Tap(end + new Vector3(0.5f, 0, -3));
        Play.Step(5);
        Assert.Equal((end, true), (Hero.Position, HeroView.IsStop()));
        box.IsTicked = true;
        // Gives the client half a second after the tick is back before the tap that has to work
        // again.
        StepSeconds(0.5);
        Tap(end + new Vector3(0.5f, 0, -3));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void Others_come_walk_and_leave()
    {
        var other = Play.Server.Player("苏小满");
        var scenes = Play.Server.Module<PracticeServer.Modules.SceneModule>();
        scenes.enter(other, other.Record.sceneId);
        // He doesn't wait until he is seen.
        scenes.planWalk(other, other.Record.sceneId, -2.4f, -3);
        // The object of a player can exist before his model, so the wait is for the model.
        StepUntil(() => World.worldView!.GetPlayerObject(other.Id)?.Get<PlayerView>() is { heroModelObject: not null });
        var figure = World.worldView!.GetPlayerObject(other.Id)!;
        StepUntil(() => Stands(-2.4f, -3), seconds: 10);
        scenes.planWalk(other, other.Record.sceneId, -2.4f, -1);
        Play.Step(2);
        // The second walk begins with his model in place, so it can be seen that he really walks
        // there and doesn't jump.
        Assert.False(figure.Get<PlayerView>()!.IsStop());
        StepUntil(() => Stands(-2.4f, -1), seconds: 10);
        Play.Server.Push(new LeaveSceneNotify { player = new() { id = other.Id } });
        Play.Step(2);
        // Leaving has to clear both sides: the figure in the world and the record in the model.
        Assert.False(figure.IsAlive());
        Assert.Null(World.worldModel!.GetSimpleQVPlayerDto(other.Id));

        bool Stands(float x, float z) => Vector2.Distance(new(figure.Position.X, figure.Position.Z), new(x, z)) < 0.1f;
    }

    [Fact]
    public void The_hero_stays_whoever_is_said_to_leave()
    {
        // The notice names the hero himself. Treated like anybody else's leaving it would take
        // away the figure that the player steers.
        Play.Server.Push(new KickoutSceneNotify { player = new() { id = PlayerModel.Instance.GetPlayerId() } });
        Play.Step(2);
        Assert.Equal((true, true), (Hero.IsAlive(), World.worldModel!.GetSimpleQVPlayerDto(PlayerModel.Instance.GetPlayerId()) is not null));
    }

    [Fact]
    public void A_tap_on_somebody_begins_a_talk_that_ends_when_he_goes()
    {
        var elder = People.GetNpcUnit(Elder)!;
        // The talk moves the camera, so its place is kept to see later that it comes back exactly.
        var camera = LayerManager.getWorldCamera()!.Node.LocalPosition;
        // Holds both things that the dialogue changes: a Windows line break becomes a plain one,
        // and the $ becomes the name of the player.
        elder.GetNpc().description = "坐。\r\n$，喝茶。";
        // Until the elder has a figure there is nothing that a tap could hit.
        StepUntil(() => elder.GetNpcUnitGO() is not null);
        // Aims 0.8 above his feet, at the body and not at the ground on which he stands.
        Tap(elder.Node.Position + new Vector3(0, 0.8f, 0));
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        var screen = SceneObject.FindAny<NPCDialogue>()!;
        Assert.Equal((elder.GetNpc().name, $"坐。\n{PlayerModel.Instance.GetPlayer().nickname}，喝茶。"), (screen.npcNameLabel.Text, screen.contentLabel.Text));
        Play.Step();
        Assert.Contains("/scene/talk", Asked);
        Assert.False(UIManager.Instance.GetMainUIObj()!.Active);
        Assert.NotEqual(camera, LayerManager.getWorldCamera()!.Node.LocalPosition);

        // The end comes from the server and not from the player, so everything that the talk had
        // changed has to be put back without a click: the main screen, the camera and the freedom
        // to walk.
        Play.Server.Push(new NpcDisappearNotify { npcId = Elder, sceneId = 1340 });
        Play.Step(3);
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active);
        Assert.Equal(camera, LayerManager.getWorldCamera()!.Node.LocalPosition);
        Tap(Hero.Position + new Vector3(0, 0, -2));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void The_hero_can_talk_to_whom_he_has_run_into_until_he_leaves_him()
    {
        var (elder, trigger) = (People.GetNpcUnit(Elder)!, Hero.Get<JoystickTigger>()!);
        StepUntil(() => elder.Node.GetBelow<BoxCollider>() is not null);
        // Lets two seconds pass before he is moved, so that the first meeting below is a fresh
        // one.
        Play.Step(2 * GameLoop.FramesPerSecond);
        var home = Hero.Position;
        Hero.Get<PlayerView>()!.StopWalk(elder.Node.Position);
        Play.Step(2);
        // He has touched the elder and left him again, so the button must no longer find anybody
        // to talk to.
        Hero.Get<PlayerView>()!.StopWalk(home);
        Play.Step(2);
        trigger.ClickTrick();
        Assert.False(elder.IsAwaited);
        // The second meeting shows that leaving has not made the elder deaf for good.
        Hero.Get<PlayerView>()!.StopWalk(elder.Node.Position);
        Play.Step(2);
        trigger.ClickTrick();
        Assert.True(NPCDialogue.IsNpcDialogueMode);
    }

    [Fact]
    public void What_somebody_offers_opens_when_the_talk_is_over()
    {
        const int HandOverGoods = 7, GiftCodes = 5;
        var elder = People.GetNpcUnit(Elder)!;
        ((NpcGeneral)elder.GetNpc()).npcFunctionId = [HandOverGoods, GiftCodes];
        // Sends the hero to the elder as a mission would; the talk opens by itself when he gets
        // there.
        MissionGuidePathFinder.Instance.FindNpcWithId(Elder);
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(2);
        // Only who escorts something has goods to hand over.
        var offer = Assert.Single(SceneObject.FindAny<NPCDialogue>()!.functionCellAnchor.Children);
        // Choosing the offer first ends the talk, and the window for gift codes opens after that.
        Loop.Click(offer.GetBelow<Button>()!.Node);
        Play.Step(2);
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        Assert.NotNull(SceneObject.FindAny<AuthcodeWinController>());
    }

    [Fact]
    public void Who_opens_a_screen_instead_of_a_talk_goes_on_walking()
    {
        var child = People.GetNpcUnit(Child)!;
        StepUntil(() => child.Node.Get<NpcWalkAI>() is not null);
        // Turns the child's one function into a kind that opens a screen at once, so there is no
        // talk for which she would have to stand still.
        DataCache.getDtoByCls<NpcFunction>(1)!.type = NpcFunction.NpcFunctionType_HolyTree;
        ((NpcGeneral)child.GetNpc()).npcFunctionId = [1];
        Hero.Get<PlayerView>()!.StopWalk(child.Node.Position);
        child.Trigger();
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        // Standing still is ended by the close of a talk. As none was opened, she has to be
        // walking already.
        Assert.True(child.Node.Get<NpcWalkAI>()!.Enabled);
    }

    [Fact]
    public void Who_talks_stays_though_the_hero_steps_back_and_walks_on_afterwards()
    {
        var child = TouchChild();
        // The touch alone has stopped her, before any talk begins.
        Assert.False(Walks());
        child.Trigger();
        // By himself stepping back would let her go on, but the talk holds her until it is closed.
        Hero.Get<PlayerView>()!.StopWalk(child.Node.Position + new Vector3(0, 0, -2));
        Play.Step(2);
        Assert.Equal((true, false), (NPCDialogue.IsNpcDialogueMode, Walks()));
        NPCDialogue.CloseDialogue();
        Assert.True(Walks());

        bool Walks() => child.Node.Get<NpcWalkAI>()!.Enabled;
    }

    [Fact]
    public void A_very_wide_window_shows_somebody_whole_who_talks()
    {
        // In a wide window the usual angle of view is below 45 degrees, too narrow to show
        // somebody whole close up.
        Loop.Screen.Resize(2100, 900);
        Play.Step();
        var camera = LayerManager.getWorldCamera()!;
        var (usual, elder) = (camera.FieldOfView, People.GetNpcUnit(Elder)!);
        Hero.Get<PlayerView>()!.StopWalk(elder.Node.Position);
        elder.Trigger();
        // The talk widens the angle to 45. The narrower window of 1024 by 768 then needs 57.86, so
        // the angle is worked out anew on each resize.
        Assert.Equal((true, 45), (usual < 45, camera.FieldOfView));
        Loop.Screen.Resize(1024, 768);
        Play.Step();
        Assert.Equal(57.86, camera.FieldOfView, 0.01);
        Loop.Screen.Resize(2100, 900);
        Play.Step();
        NPCDialogue.CloseDialogue();
        // The window is wide again before the talk ends, so the angle has to return to exactly
        // what it was.
        Assert.Equal(usual, camera.FieldOfView);
    }

    [Fact]
    public void A_large_pet_leaves_its_master_room()
    {
        const int Crane = 1009;
        var me = PlayerModel.Instance.GetPlayerId();
        PetFollowers.Instance.ChangeOwn(Crane);
        StepUntil(() => PetFollowers.Instance.IsFollowPetVisualReady(me));
        // The pet's object is named after its master and its kind, which is how it is found here.
        var pet = SceneObject.Find($"{me} FollowPet: {Crane}")!;
        // A second is allowed for the pet to find its place before the distance is measured.
        Play.Step(GameLoop.FramesPerSecond);
        Assert.True(Apart() > 1.5);
        HeroView.WalkToPoint(Hero.Position + new Vector3(0, 0, -4));
        StepUntil(() => HeroView.IsStop());
        // The walk could bring the two together, so the distance is measured once more when both
        // have come to rest.
        Play.Step(3 * GameLoop.FramesPerSecond);
        Assert.True(Apart() > 1.5);

        float Apart() => Vector3.Distance(pet.Position, Hero.Position);
    }

    [Fact]
    public void A_pet_without_a_figure_stays_away_in_silence()
    {
        const int Crane = 1009;
        var me = PlayerModel.Instance.GetPlayerId();
        // This look has no model, so loading the figure has to fail.
        DataCache.getDtoByCls<Pet>(Crane)!.style = "nobody";
        PetFollowers.Instance.ChangeOwn(Crane);
        // The pet counts as ready although it has no figure. If it did not, whoever waits for it
        // would wait for ever.
        StepUntil(() => PetFollowers.Instance.IsFollowPetVisualReady(me));
        // Takes the errors of the first attempt, so that the check at the end sees later ones
        // alone.
        TakeErrors();
        PetFollowers.Instance.ResetFolloPetPosition(me);
        // In 40 seconds nothing more may be reported, neither by moving the missing pet nor by
        // trying again and again to load it.
        Play.Step(40 * GameLoop.FramesPerSecond);
        Assert.Empty(TakeErrors());
    }

    [Fact]
    public void Whom_the_hero_left_behind_a_battle_walks_on()
    {
        var child = TouchChild();
        // Stop and Start hide and show the world as a battle does. As the hero is still beside
        // her, she has to go on waiting.
        WorldManager.Stop();
        Play.Step(2);
        WorldManager.Start();
        Play.Step(2);
        Assert.False(child.Node.Get<NpcWalkAI>()!.Enabled);
        WorldManager.Stop();
        // He is moved while the world is stopped, when the end of the touch can't be noticed as
        // usual. It has to be made up for at the start.
        Hero.Get<PlayerView>()!.StopWalk(child.Node.Position + new Vector3(0, 0, -3));
        Play.Step(2);
        WorldManager.Start();
        Play.Step(2);
        Assert.True(child.Node.Get<NpcWalkAI>()!.Enabled);
    }

    [Fact]
    public void Only_the_one_to_whom_the_hero_goes_waits_for_him()
    {
        MissionGuidePathFinder.Instance.FindNpcWithId(Elder);
        // The second goal replaces the first, so the elder must be released when the child is
        // chosen.
        MissionGuidePathFinder.Instance.FindNpcWithId(Child);
        Assert.Equal((false, true), (People.GetNpcUnit(Elder)!.IsAwaited, People.GetNpcUnit(Child)!.IsAwaited));
    }

    [Fact]
    public void A_lost_link_stops_the_hero_and_a_new_one_lets_him_go_on()
    {
        // Kept to show later that the new link goes on with the same hero and does not build
        // another.
        var hero = Hero;
        Tap(Hero.Position + new Vector3(0.3f, 0, -4));
        var (comes, goes) = (Play.Server.Player("苏小满"), Passer("8001"));
        // The client alone hears of this passer and the server has no such player, so he is
        // missing from what it says after the new link.
        Play.Server.Push(new EnterSceneNotify { player = goes });
        Play.Step(10);
        Assert.NotNull(World.worldView!.GetPlayerObject(goes.id));
        Cut();
        StepUntil(() => Reconnect is not null);
        Assert.True(HeroView.IsStop());
        // He comes while nobody can be told, so the scene that is sent after the new link is the
        // one way to learn of him.
        Play.Server.Module<PracticeServer.Modules.SceneModule>().enter(comes, comes.Record.sceneId);
        Reconnect!();
        // The wait is for the new logon; the frames after it let the client match its people with
        // the server's list.
        StepUntil(() => Asked.Contains("/player/logon"));
        Play.Step(10);
        Assert.Same(hero, Hero);
        Assert.Equal((true, false), (World.worldView.GetPlayerObject(comes.Id) is not null, World.worldView.GetPlayerObject(goes.id) is not null));
        Tap(Hero.Position + new Vector3(0, 0, 2));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void Who_has_changed_while_the_link_was_lost_is_seen_as_he_is_now()
    {
        var (other, pets) = (Play.Server.Player("苏小满"), Play.Server.Module<PracticeServer.Modules.PetModule>());
        Play.Server.Module<PracticeServer.Modules.SceneModule>().enter(other, other.Record.sceneId);
        StepUntil(() => View() is { heroModelObject: not null });
        Cut();
        StepUntil(() => Reconnect is not null);
        // The pet is chosen while the link is down, so no notice of it can reach the client.
        pets.follow(other, pets.enterCage(other).pets[0].id);
        Reconnect!();
        StepUntil(() => PetFollowers.Instance.IsFollowPetVisualReady(other.Id));
        Miss(() => Play.Server.Module<PracticeServer.Modules.PveModule>().Ambush(other));
        // The two marks of a fight are the one on his own figure and the one with his pet, and
        // both have to follow the same news.
        Assert.Equal((true, true), Swords());
        Miss(() => Play.Server.Arena.Break(Play.Server.Arena.Of(other)!, null));
        Assert.Equal((false, false), Swords());
        // With the link up this goes the ordinary way, as a notice, and takes away the pet that
        // had been learned of by catching up.
        pets.unFollow(other);
        Play.Step(3);
        Assert.False(PetFollowers.Instance.IsFollowPetVisualReady(other.Id));
        Assert.True(View()!.IsSceneChangeVisualReady());

        void Miss(Action news)
        {
            // Cleared so that the wait below ends with a new offer to connect and not with the one
            // left over from the last cut.
            Reconnect = null;
            Cut();
            StepUntil(() => Reconnect is not null);
            news();
            // The record from before the new link. As soon as the view holds another one, the news
            // has been taken over.
            var seen = View()!.GetSimpleQVPlayerDto();
            Reconnect!();
            StepUntil(() => View()!.GetSimpleQVPlayerDto() != seen);
        }

        (bool, bool) Swords() => (View()!.Node.FindBelow("Mark_3")!.Get<Sprite>()!.Enabled, SceneObject.FindAny<PetFollowNameAndMark>()!.fightting.Active);

        PlayerView? View() => World.worldView!.GetPlayerObject(other.Id)?.Get<PlayerView>();
    }

    [Fact]
    public void A_logout_in_the_middle_of_a_talk_leaves_nothing_behind()
    {
        Hero.Get<PlayerView>()!.StopWalk(People.GetNpcUnit(Elder)!.Node.Position);
        People.GetNpcUnit(Elder)!.Trigger();
        Play.Step(2);
        Assert.True(NPCDialogue.IsNpcDialogueMode);
        // Leaves the world without closing the talk first, so the way out has to clear the
        // dialogue as well.
        AppManager.GotoLoginScene();
        Play.Step(3);
        Assert.False(NPCDialogue.IsNpcDialogueMode);
        Assert.Null(LayerManager.getWorldLayer());
        Assert.Null(SceneObject.Find("SceneLayer"));
        // A second login in the same run shows what was left behind: a main screen still hidden or
        // a hero who may not walk.
        LogIn();
        Assert.True(UIManager.Instance.GetMainUIObj()!.Active);
        Tap(Hero.Position + new Vector3(0, 0, -2));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void The_window_with_the_maps_lists_the_people_and_sends_him_to_them()
    {
        // The tab has to be chosen before the window opens, as Open takes no argument for it.
        ProxyMapAndScenesModule.CurrTabType = 3;
        ProxyMapAndScenesModule.Open();
        Play.Step(3);
        var cells = SceneObject.FindAny<ScenesNpcWinController>()!.npcGroup.Node.GetAllBelow<NPCButtonCell>();
        // Chains first, then by what people do; the others have a colour of their own.
        Assert.Equal(["驿使阿驰", "帮会执事老岳", "船家老篙", "渡口守卫铁山"], cells.Take(4).Select(static cell => cell.npc.name));
        Assert.Equal(("[5bcb93]村长柏翁[-]", "YellowAccept"), cells.Where(static cell => cell.npc.id == Elder).Select(static cell => (cell.npcNameLabel.Text, cell.missionSprite.SpriteName)).Single());
        // A click on a cell closes the window, makes the child the goal of the path and sets the
        // hero walking, all within the next frame.
        cells.Find(static cell => cell.npc.id == Child)!.OnClick();
        Play.Step();
        Assert.Equal((null, Child, false), (SceneObject.FindAny<ScenesNpcWinController>(), MissionGuidePathFinder.Instance.GetPathNpc()?.id, HeroView.IsStop()));
    }

    [Fact]
    public void A_gate_takes_him_along_in_the_middle_of_a_walk()
    {
        // Both are kept from the old scene in order to see that they are gone after the change.
        var (hero, elder) = (Hero, People.GetNpcUnit(Elder)!);
        HeroView.WalkToPoint(People.GetNpcUnit(WayToTeaHill)!.Node.Position);
        // The lock shows that the gate has begun the change. At that moment the hero is still on
        // his way.
        StepUntil(() => UIManager.UILOCK);
        Assert.False(HeroView.IsStop());
        StepUntil(() => World.worldModel?.sceneDto?.id == 1341);
        AwaitHero();
        // The old figures are gone, and lock and pause are both released; either of them left over
        // would keep the new hero from walking.
        Assert.False(hero.IsAlive() || elder.IsAlive() || UIManager.UILOCK || GamePauseController.Instance.IsPause());
        Assert.Equal(1, Loop.Clock.Scale);
        Tap(Hero.Position + new Vector3(0, 0, 1.5f));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void A_duel_that_begins_while_the_scene_changes_waits_for_the_new_one()
    {
        World.Enter(1341, -1, false);
        // Ten frames into the trip there is a request or a load under way, so the duel comes at a
        // moment when it cannot be shown.
        Play.Step(10);
        Play.Server.Push(new PvpInviteGameVideo { id = "7" });
        Play.Step(2);
        // The duel is put aside in tempGameVideo instead of being started or dropped.
        Assert.Equal(("7", false), (Game.Battle.BattleManager.Instance.tempGameVideo?.id, Game.Battle.BattleManager.IsBattlePlaying()));
        StepUntil(Game.Battle.BattleManager.IsBattlePlaying);
        // It begins in the new scene, and the place where it waited is empty, so it is not fought
        // twice.
        Assert.Equal((1341, null, false), (World.worldModel?.sceneDto?.id, Game.Battle.BattleManager.Instance.tempGameVideo, UIManager.Instance.GetMainUIObj()!.Active));
    }

    [Fact]
    public void A_duel_that_begins_while_a_scene_is_refused_is_fought_in_this_one()
    {
        // The duel is pushed out before the refusal, so it reaches the client while the request is
        // still open.
        Play.Server.Script("/scene/enter", (client, request) =>
        {
            Play.Server.Push(new PvpInviteGameVideo { id = "7" });
            Play.Server.PushNow();
            PracticeServer.Answers.Error("此路不通")(client, request);
        });
        World.Enter(1341, -1, false);
        StepUntil(Game.Battle.BattleManager.IsBattlePlaying, 5);
        // No new scene will come, so the refusal itself has to set the waiting duel going.
        Assert.Equal((1340, null), (World.worldModel?.sceneDto?.id, Game.Battle.BattleManager.Instance.tempGameVideo));
    }

    [Fact]
    public void Who_is_sent_elsewhere_during_a_battle_goes_there_when_it_is_called_off()
    {
        var server = Play.Server;
        server.Push(new PvpInviteGameVideo { id = "7" });
        StepUntil(Game.Battle.BattleManager.IsBattlePlaying);
        server.Push(server.Module<PracticeServer.Modules.SceneModule>().Bring(server.Players.Single(), 1341, -3, -3));
        Play.Step(3);
        // Three frames after the order he is still in the village, since the trip has to wait for
        // the end of the battle.
        Assert.Equal(1340, World.worldModel!.sceneDto!.id);
        // The battle is called off and not fought to its end; this way out must start the waiting
        // trip, too.
        server.Push(new GameDestroyNotify());
        StepUntil(() => World.worldModel?.sceneDto?.id == 1341);
        AwaitHero();
        Assert.False(Game.Battle.BattleManager.IsBattlePlaying() || UIManager.UILOCK || GamePauseController.Instance.IsPause());
    }

    [Fact]
    public void A_battle_that_is_called_off_while_it_waits_never_begins()
    {
        // The lock keeps the battle from starting, so it is still waiting when it is called off.
        using (UIManager.Instance.Lock.Take("story"))
        {
            Play.Server.Push(new PvpInviteGameVideo { id = "7" });
            Play.Server.Push(new GameDestroyNotify());
            Play.Step(2);
        }
        // Asks for the waiting battle once the lock is gone. There must be nothing left to play.
        Game.Battle.BattleManager.Instance.PlayWaiting();
        Assert.False(Game.Battle.BattleManager.IsBattlePlaying());
    }

    [Fact]
    public void A_battle_that_is_told_again_after_it_has_waited_is_fought_once()
    {
        // The first telling falls into the lock and has to wait; the second comes when the battle
        // can start.
        using (UIManager.Instance.Lock.Take("story"))
            Tell();
        Tell();
        // The battle is running and none is waiting. A copy left over would be fought after this
        // one.
        Assert.Equal(("7", null), (Game.Battle.BattleManager.Instance.GetCurrentGameVideo()?.id, Game.Battle.BattleManager.Instance.tempGameVideo));

        void Tell()
        {
            Play.Server.Push(new LogonPvpGameVideo { gameVideo = new PvpInviteGameVideo { id = "7" } });
            Play.Step(2);
        }
    }

    [Fact]
    public void A_herb_takes_no_second_press_until_the_first_is_answered()
    {
        // Takes the first herb that is not bound to a mission, so no mission has to be prepared.
        var herb = People.GetNpcs().Values.First(static unit => unit.GetNpc() is NpcCollection { missionLimit: false });
        Hero.Get<PlayerView>()!.StopWalk(herb.Node.Position);
        // The request to collect stays without an answer, which keeps the first press open for the
        // rest of the test.
        Play.Server.Script("/scene/collect", PracticeServer.Answers.Silence);
        Play.Step(30);
        herb.Trigger();
        Play.Step(3);
        // This press was for the ground.
        Loop.Tap(SceneObject.FindAny<NewProgressBar>()!.Veil);
        // The tap on the veil did not break off the gathering, for the request still goes out.
        StepUntil(() => Asked.Contains("/scene/collect"), 10);
        herb.Trigger();
        Play.Step(2);
        // A second progress bar would mean that the herb had taken another press while the first
        // was open.
        Assert.Null(SceneObject.FindAny<NewProgressBar>());
    }

    [Fact]
    public void A_tap_ends_the_chase_of_another_player()
    {
        // A bare object serves as the other player. It stands far off on one side, and the tap
        // goes to the other, so the two aims cannot be mistaken.
        var other = new SceneObject("other", LayerManager.getWorldLayer()) { Position = Hero.Position + new Vector3(0, 0, -8) };
        HeroView.SetFollowTarget(other, static () => { });
        Play.Step(3);
        var goal = Hero.Position + new Vector3(0.5f, 0, 1);
        Tap(goal);
        Play.Step(60);
        Assert.True(Vector3.Distance(goal, Hero.Position) < 0.3f);
    }

    [Fact]
    public void A_beginner_who_stands_about_is_shown_the_way_every_second()
    {
        var hints = 0;
        WorldManager.Instance.HeroIdled += () => hints++;
        HeroView.StopWalk(Hero.Position + new Vector3(0.5f, 0, -1));
        // The first hint comes about two seconds after he stops, and the two extra frames leave
        // room for the start. In the next two seconds there are two more, which makes three: one
        // each second.
        Play.Step(2 * GameLoop.FramesPerSecond + 2);
        Assert.Equal(1, hints);
        Play.Step(2 * GameLoop.FramesPerSecond);
        Assert.Equal(3, hints);
    }

    [Fact]
    public void A_tap_on_a_gate_leads_through_it_and_not_to_the_ground_behind()
    {
        var gate = People.GetNpcUnit(WayToTeaHill)!.Node.Position;
        // Sets him down away from the gate, so that he doesn't go through it by standing in it.
        Hero.Get<PlayerView>()!.StopWalk(gate + new Vector3(3, 0, 3));
        Play.Step(40);
        // The line of sight through a point 2.2 above the gate would meet the ground further back.
        // The gate has to be hit first.
        Tap(gate + new Vector3(0, 2.2f, 0));
        StepUntil(() => World.worldModel?.sceneDto?.id == 1341, 10);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_refused_scene_leaves_him_where_he_is(bool isError)
    {
        // The second case is a success of the wrong kind: the request is answered, but with no
        // scene in it.
        Play.Server.Script("/scene/enter", isError ? PracticeServer.Answers.Error("此路不通") : PracticeServer.Answers.Reply(() => new SuccessResponse()));
        World.Enter(1341, -1, false);
        // Enter pauses the game at once, so each way in which it can fail has to take the pause
        // away again.
        Assert.True(GamePauseController.Instance.IsPause());
        Play.Step(5);
        Assert.False(GamePauseController.Instance.IsPause() || UIManager.UILOCK);
        Assert.True(NpcView.EnableTrigger);
        // A refusal is an ordinary answer and leaves no error, while the answer without a scene is
        // noted once.
        Assert.Equal(isError ? 0 : 1, TakeErrors().Count);
        Tap(Hero.Position + new Vector3(0, 0, -2));
        Assert.False(HeroView.IsStop());
    }

    [Fact]
    public void What_happens_during_a_battle_shows_after_it()
    {
        var (stays, goes) = (Passer("8001"), Passer("8002"));
        WorldManager.Stop();
        Assert.False(People.GetNpcUnit(Elder)!.Node.Active);
        foreach (var passer in (SimpleQVPlayerDto[])[stays, goes])
            Play.Server.Push(new EnterSceneNotify { player = passer });
        Play.Server.Push(new LeaveSceneNotify { player = new() { id = goes.id } });
        // He is moved twice while he cannot be seen, and the later place has to win.
        Play.Server.Push(new PointChangeNotify { playerId = stays.id, x = 3, y = 3, shotId = -1 });
        Play.Server.Push(new PointChangeNotify { playerId = stays.id, x = -2.4f, y = -3, shotId = -1 });
        Play.Step(3);
        // Nobody is built during the battle; the news is kept until the world starts again.
        Assert.Null(World.worldView!.GetPlayerObject(stays.id));
        WorldManager.Start();
        // Looked at without a single frame in between, so Start itself has to catch up on what was
        // missed.
        Assert.Equal((-2.4f, -3), (World.worldView.GetPlayerObject(stays.id)!.Position.X, World.worldView.GetPlayerObject(stays.id)!.Position.Z));
        Assert.Null(World.worldView.GetPlayerObject(goes.id));
        Assert.True(People.GetNpcUnit(Elder)!.Node.Active);
    }

    /// <summary>
    /// Asked of the present hero each time, since a change of scene gives him a new figure.
    /// </summary>
    static HeroView HeroView => Hero.Get<HeroView>()!;

    IEnumerable<string> Asked => Play.Asked.Select(request => request.action);

    /// <summary>
    /// A record complete enough to be shown: lists and texts are empty, not null, and he stands in
    /// the village.
    /// </summary>
    static SimpleQVPlayerDto Passer(string id) => new()
    {
        id = id,
        nickname = id,
        sceneId = 1340,
        x = -2,
        y = 2,
        titleIds = [],
        guildId = "",
        guildName = "",
        dress = new() { dress = [] },
        mountDto = new() { riddenPetIds = [] },
    };

    /// <summary>She walks about until the hero stands beside her.</summary>
    TriggerNpcUnit TouchChild()
    {
        var child = People.GetNpcUnit(Child)!;
        // She has to be walking at first, or it would prove nothing that she stands still
        // afterwards.
        StepUntil(() => child.Node.Get<NpcWalkAI>() is { Enabled: true });
        Play.Step(GameLoop.FramesPerSecond);
        HeroView.StopWalk(child.Node.Position);
        // The two frames let the touch be noticed; callers may rely on it when they get her back.
        Play.Step(2);
        return child;
    }

    PracticeServer.Player Me => Play.Server.WithId(PlayerModel.Instance.GetPlayerId());

    /// <summary>Leaves him where the server doesn't know him yet.</summary>
    void WalkOff()
    {
        var record = Me.Record;
        Tap(Hero.Position + new Vector3(0.5f, 0, -3));
        // Long enough to be on his way and short enough that no report has gone out yet.
        Play.Step(20);
        HeroView.StopAndIdle();
        // Guards the premise of its callers: if the server already knew this place, their later
        // comparison would succeed without any report.
        Assert.NotEqual((Hero.Position.X, Hero.Position.Z), (record.x, record.y));
    }
}
