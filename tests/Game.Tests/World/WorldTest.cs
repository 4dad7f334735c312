using System.Numerics;
using Game.App;
using Protocol.Gateway;

namespace Game.Tests.World;

/// <summary>A player of the practice server in the packaged village, with the shell's screens and a hand that taps.</summary>
public abstract class WorldTest : ScreenTest, ILinkMaker
{
    ILink? _link;

    private protected Play Play { get; private set; } = null!;

    /// <summary>What the first button does that the player sees when the link is lost.</summary>
    protected Action? Reconnect { get; set; }

    protected static WorldManager World => WorldManager.Instance;

    protected static SceneObject Hero => World.GetHeroView()!;

    protected static NpcView People => World.GetNpcView()!;

    public async Task<ILink> Connect(string host, int port, CancellationToken cancel) => _link = await Play.Connect(host, port, cancel);

    public override void Dispose()
    {
        DataManager.Instance.CleanData().Wait();
        base.Dispose();
    }

    /// <summary>Logs in and waits until the hero stands in the village and can be seen.</summary>
    protected void EnterVillage()
    {
        Play = new Play(Loop);
        HaConfiguration.Instance.Links = this;
        SessionScreens.Current.Question = (_, first, _) => Reconnect = first.Run;
        var session = LoginManager.Instance;
        session.playerArrived += static player => PlayerModel.Instance.UpdateDto(player);
        session.finishedLogin += () =>
        {
            session.EnterGame();
            AppManager.InitAppManager();
        };
        LogIn();
    }

    protected void LogIn()
    {
        LoginManager.Instance.start("hero", "host", 443, 7);
        DataManager.Instance.PreLoadDataCache().Wait();
        AwaitHero();
    }

    protected void AwaitHero() => StepUntil(() => World.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady()
        && SceneChangeEffect.changeEffect is not { Node.Active: true });

    protected void Cut() => _link?.Close();

    protected void StepUntil(Func<bool> condition, int seconds = 60)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < seconds * GameLoop.FramesPerSecond, "Still waiting\n" + string.Join('\n', Lines.TakeLast(40)));
            Play.Step();
        }
    }

    /// <summary>Taps what the player sees at a point of the world.</summary>
    protected void Tap(Vector3 point)
    {
        var seen = LayerManager.getWorldCamera()!.ToScreen(point);
        Press(new Vector2(seen.X, seen.Y));
        Release(new Vector2(seen.X, seen.Y));
        Play.Step();
    }

    protected void Press(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Press, pixel));

    protected void Move(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Move, pixel));

    protected void Release(Vector2 pixel) => Loop.Input.Queue(new InputEvent(InputKind.Release, pixel));
}
