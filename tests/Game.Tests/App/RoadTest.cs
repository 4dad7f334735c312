using Game.App;
using PracticeServer;
using PracticeServer.Storage;
using Protocol.Gateway;

namespace Game.Tests.App;

/// <summary>The client from its first frame on, with a practice server. The test plays with the player's hands.</summary>
public abstract class RoadTest : ScreenTest, ILinkMaker
{
    const string Buttons = "Actions/serverStartPanel";

    ILink? _link;

    private protected Play Play { get; private set; } = null!;

    /// <summary>Whether the gateway can be reached.</summary>
    protected bool IsReachable { get; set; } = true;

    /// <summary>Whether a new player's road leads through his first battle.</summary>
    protected bool Fights { get; init; }

    protected int WorldsEntered => Play.Asked.Count(static request => request.action == "/scene/enter");

    /// <summary>Whether the world is really entered; else the road ends at its door.</summary>
    protected bool WalksOn { get; init; }

    protected static Login Screen => SceneObject.FindAny<Login>()!;

    protected static bool IsAtLogin => SceneObject.FindAny<Login>() is { IsStarted: true, loginingPanel.Active: false }
        && ScreenFadeInOut.Current.Alpha == 0 && !RequestLoadingTip.Current.IsShown;

    protected static bool IsInWorld => WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady()
        && SceneChangeEffect.changeEffect is not { Node.Active: true };

    /// <summary>The opening's stories are over.</summary>
    protected static bool IsInVillage => !SceneStoryManager.IsStoryPlaying() && WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady();

    protected static string Message => Screen.loginingPanel.Active ? Screen.loadingLabel.Text : "";

    public async Task<ILink> Connect(string host, int port, CancellationToken cancel) =>
        IsReachable ? _link = await Play.Connect(host, port, cancel) : throw new IOException("Refused");

    public override void Dispose()
    {
        DataManager.Instance.CleanData().Wait();
        base.Dispose();
    }

    private protected void Begin(bool makesHeroes, int clientMode = AgencyPlatform.ClientMode_test, Action? whenStarted = null, Database? world = null)
    {
        Play = new Play(Loop, makesHeroes, world);
        if (!Fights)
            Play.Server.Script("/example/ready", Answers.Error("今日休战"));
        HaConfiguration.Instance.Links = this;
        if (!WalksOn)
            Play.Server.Script("/scene/enter", Answers.Silence);
        OriginMain.Begin();
        Version.ClientMode = clientMode;
        Play.Step(5);
        whenStarted?.Invoke();
        AwaitLogin();
    }

    protected void Cut() => _link?.Close();

    /// <summary>Until the screen has faded in, and the buttons take clicks.</summary>
    protected void AwaitLogin() => StepUntil(static () => IsAtLogin);

    /// <summary>Types a name where there is none yet, and presses the red button.</summary>
    protected void LogIn(string name = "云舟")
    {
        Click(Buttons + "/LoginBtn");
        if (!Screen.GmAccountInputGroup.Node.Active)
            return;
        Screen.GmAccountInputGroup.nameInput.Value = name;
        StepSeconds(0.5);
        Click("GmAccountInputGroup/Ok");
    }

    protected void Leave()
    {
        AppManager.GotoLoginScene();
        AwaitLogin();
    }

    /// <summary>A new player's way up to the moment when he asks for his hero.</summary>
    protected void MakeHero()
    {
        Begin(makesHeroes: false);
        LogIn();
        NameHero();
        ChoosePet();
    }

    /// <summary>The server proposes no such name.</summary>
    protected void NameHero()
    {
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        SceneObject.FindAny<ChoseRole>()!.InputNameLbl.Value = "远舟";
        Click("HeroPanel/Card/BeginGameBtn");
    }

    protected void ChoosePet()
    {
        StepUntil(() => SceneObject.FindAny<ChoseRole>()!.SelectPetPanel.Node.Active);
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(0.5);
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
    }

    /// <summary>Waits for the next story, and presses the button that ends it.</summary>
    protected void SkipStory()
    {
        StepUntil(() => SceneStoryManager.Instance.IsPlaying && SceneObject.Find("StoryExitButton") is not null && ScreenFadeInOut.Current.Alpha == 0);
        StepSeconds(0.5);
        Click("StoryAnchor/StoryExitButton/Button");
        Assert.False(SceneStoryManager.Instance.IsPlaying);
    }

    /// <summary>The web answers beside the game, so frames take a moment.</summary>
    protected void StepUntil(Func<bool> condition, int seconds = 120)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < seconds * GameLoop.FramesPerSecond, string.Join("\n", Lines.TakeLast(10)) + "\nStill waiting: " + (SceneObject.FindAny<Login>() is null ? "" : Message));
            Play.Step();
            if (frame % 5 == 0 || GameInfo.CHANNEL_ROOT != "")
                Thread.Sleep(1);
        }
    }
}
