using System.Numerics;
using PracticeServer;

namespace Game.Tests.Server;

/// <summary>The practice server with callers in place of a game.</summary>
public abstract class ServerTest : GameTest
{
    /// <summary>Seconds after which a plant can be picked again.</summary>
    const int Growth = 17;

    Play? _play;

    private protected bool MakesHeroes { get; set; } = true;

    private protected Play Play => _play ??= new Play(Loop, MakesHeroes);

    private protected GameServer Server => Play.Server;

    private protected Caller Connect() => new(Play, Loop, () => Play.Step());

    /// <summary>A player who is logged in and stands in the village.</summary>
    private protected Caller Enter(string name)
    {
        var caller = Connect();
        caller.Ask<SceneDto>(SceneService.enter(caller.LogIn(name).sceneId));
        return caller;
    }

    /// <summary>Each of them can be told from the others.</summary>
    private protected static void AssertApart(IEnumerable<Player> people, int least)
    {
        var places = people.Select(static player => new Vector2(player.Record.x, player.Record.y)).ToList();
        Assert.InRange(places.Count, least, int.MaxValue);
        Assert.All(places, one => Assert.Single(places, other => Vector2.Distance(one, other) < 0.7f));
    }

    /// <summary>Time goes by, as it does for a server that runs.</summary>
    private protected void Pass(TimeSpan time)
    {
        Loop.Step(1f / GameLoop.FramesPerSecond, (float)time.TotalSeconds);
        Play.Step(3);
    }

    private protected void WaitUntil(TimeOnly time) => Pass(time - TimeOnly.FromDateTime(Server.Time.GetLocalNow().DateTime));

    /// <summary>Goes to a plant of this scene and gathers, each time after it has grown again.</summary>
    private protected void Gather(Caller hero, NpcCollection plant, int count)
    {
        hero.Do(SceneService.verifyWalk(plant.sceneId, plant.x, plant.z, 0));
        for (var i = 0; i < count; i++)
        {
            Play.Step(Growth * GameLoop.FramesPerSecond);
            hero.Do(SceneService.collect(plant.id));
        }
    }
}
