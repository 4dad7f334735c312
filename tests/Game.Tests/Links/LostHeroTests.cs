/*
 * Checks that the client agrees with the server again after answers went missing, and that a hunt
 * or a walk survives a broken link as far as it should. In the first test Lose spoils the answer
 * to one action, lets the waiting run out and compares the client's models with the server's
 * records. Its calls build on each other, as scene, mount and follower carry over from one to the
 * next. The other tests script silence or cut the link, and watch the hunting state or the hero's
 * position.
 */
using System.Numerics;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Links;

/// <summary>The server has done what the player wanted, but its answer is lost, and the link stands.</summary>
public class LostHeroTests : LostLinkTest
{
    const int Beyond = 1341, Mount = 1006, Blossoms = 1010, Mirror = 1055;

    static WorldManager World => WorldManager.Instance;

    [Fact]
    public void He_is_shown_where_and_how_the_server_has_him()
    {
        Enter("百灵");
        var lark = Play.Server.Player("百灵");
        Lose("/scene/enter", static () => World.Enter(Beyond, -1, false));
        Lose("/mount/rideOn", static () => PetRiding.SetRidingPetDataToService(Mount));
        Lose("/mount/rideOff", PetRiding.SetRideOffPetDateToService);
        Lose("/pet/follow", static () =>
        {
            // Takes the second pet, so the account needs at least two.
            PetFollowModel.Instance.CurFollowPetId = PetCageModel.Instance.getPets()[1].id;
            PetFollowModel.Instance.SetFolloDataToServies(true);
        });
        // The last one was a single battle, and nobody has told of its end.
        CopyModel.Instance.Enter(new PlayerCopyDto { copyId = Mirror }, Copy.CopyDifficultyType_Easy);
        Lose("/copy/challenge", () =>
        {
            ProxyCopyModule.Open(Blossoms);
            Play.Step(10);
            Loop.Click(SceneObject.FindAny<CopyController>()!.ChallengeBtn.Node);
        });
        // And he knows how far he has got there.
        Assert.Equal((Blossoms, "剩余怪物:3"), (CopyModel.Instance.MyCopyDto?.copyId, CopyModel.Instance.Remaining));

        void Lose(string action, Action deed)
        {
            var before = OnServer();
            var asked = Play.Server.Asked;
            // The earlier handler is wrapped, not replaced, so it goes on seeing each request. It
            // is put back after ten frames, and whatever the client asks during the recovery gets
            // its proper answer.
            Play.Server.Asked = request =>
            {
                asked!(request);
                if (request.action == action)
                    request.serial = 0;
            };
            deed();
            Play.Step(10);
            Play.Server.Asked = asked;
            // Proves that the server did act although the answer was spoilt. Every deed given to
            // Lose, the challenge included, must therefore change the scene, the mount or the
            // follower.
            Assert.NotEqual(before, OnServer());
            // A second for each frame.
            Play.Slowness = GameLoop.FramesPerSecond;
            // Fifty frames pass for fifty seconds here, enough for the client to give up waiting.
            // The speed must be normal again before the wait for freedom.
            Play.Step(50);
            Play.Slowness = 1;
            StepUntil(static () => IsFree);
            Play.Step(20);
            Assert.Equal(OnServer(), (World.worldModel!.sceneDto!.id, PetRidingModel.Instance.CurRidingPetID, World.worldModel.GetSimpleQVPlayerDto(lark.Id)!.followPetId));
        }

        (int Scene, int Mount, int Follower) OnServer() => (lark.Record.sceneId, lark.Record.mountDto!.ridingPetId, Play.Server.Module<PetModule>().Following(lark));
    }

    /// <summary>Each try brings him back over a new link, and his hunt with him.</summary>
    [Fact]
    public void A_hunt_ends_at_a_gate_that_never_opens()
    {
        Enter("百灵");
        PlayerModel.Instance.SetAutoHangUpActive(true);
        Play.Server.Script("/scene/enter", Answers.Silence, times: 2);
        // One silent answer falls to each round: after the first the hunt is still on, after the
        // second it is off.
        foreach (var goesOn in (bool[])[true, false])
        {
            World.Enter(Beyond, -1, false);
            Play.Step(5);
            Play.Slowness = GameLoop.FramesPerSecond;
            Play.Step(50);
            Play.Slowness = 1;
            StepUntil(static () => IsFree);
            Assert.Equal(goesOn, PlayerModel.Instance.IsAutoHangUp());
        }
    }

    [Fact]
    public void He_goes_on_to_where_the_player_sent_him_last()
    {
        Enter("百灵");
        var hero = World.GetHeroView()!;
        var (one, other) = (Around(-5), Around(5));
        Walk(one);
        LinkLoss.Current.Renew();
        Play.Step(2);
        // Makes sure that the link is really down when the wait for his arrival begins.
        Assert.False(XSocket.IsOnLink);
        AwaitArrival(one);
        Walk(other);
        // The goal given while the link is cut is newer than the one given before, so he has to
        // end at the first place.
        Return(() => Walk(one));
        AwaitArrival(one);
        // The link breaks again before he is back.
        Walk(other);
        // The first attempt to come back is cut as well. No new goal was given meanwhile, so the
        // one from before the break must hold.
        Play.Server.Script("/player/relogin", Answers.CutLink);
        Return();
        AwaitArrival(other);

        // Moves five units along X and takes the nearest walkable place, or the zero vector if
        // there is none.
        Vector3 Around(float x) => Navigation.Nearest(hero.Position + new Vector3(x, 0, 0), 5, out var place) ? place : default;

        void Walk(Vector3 goal)
        {
            hero.Get<PlayerView>()!.WalkToPoint(goal);
            Play.Step(5);
        }

        void AwaitArrival(Vector3 goal) => StepUntil(() => Vector3.Distance(goal, hero.Position) < 0.1f, seconds: 10);
    }
}
