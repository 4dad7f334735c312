/*
 * Joins a client to a practice server and turns what the client shows or reports into plain text
 * that tests can compare. The constructor puts the test itself in place as the maker of links and
 * hooks the screens and the session's events, so it has to run before a login is started. A test
 * then calls LogIn or Start, moves both sides on with Step or StepUntil, and reads the collected
 * texts and buttons.
 */
using Protocol.Gateway;

namespace Game.Tests.Net;

/// <summary>A client before the login of a practice server. What the player is told and asked stands in <see cref="Told"/>.</summary>
public abstract class SessionTest : GameTest, ILinkMaker
{
    protected const string Token = "secret-token";

    ILink? _link;

    protected SessionTest()
    {
        Play = new Play(Loop);
        HaConfiguration.Instance.Links = this;
        TipManager.Current.Told += (text, _, _) => Told.Add(text);
        var screens = SessionScreens.Current;
        screens.MessageBox = (text, ok) => Ask(text, ok);
        screens.Question = (text, first, second) => Ask(text, first.Run, second.Run);
        LinkLoss.Current.BackToLogin = () => Told.Add("back to login");
        Session.finishedLogin += () =>
        {
            // Entering comes first, so whoever waits for "in game" finds that EnterGame has been
            // called.
            Session.EnterGame();
            Told.Add("in game");
        };
        Session.loginFatalError += _ => Told.Add("login failed");
        Session.loginRefused += Told.Add;
        Session.loginQueue += place => Told.Add("queue " + place.waitCount);
        Session.sceneReturned += scene => Told.Add("scene");
    }

    protected static LoginManager Session => LoginManager.Instance;

    private protected Play Play { get; }

    protected List<string> Told { get; } = [];

    /// <summary>The buttons of the last question.</summary>
    protected Action[] Buttons { get; private set; } = [];

    /// <summary>Whether the gateway can be reached.</summary>
    protected bool IsReachable { get; set; } = true;

    /// <summary>
    /// Counts attempts, including those that are refused.
    /// </summary>
    protected int Connections { get; private set; }

    public Task<ILink> Connect(string host, int port, CancellationToken cancel)
    {
        Connections++;
        // A refusal is a failed task, not an exception thrown by the call. The link remembered
        // before it stays the one that Cut closes.
        return IsReachable ? Remember(Play.Connect(host, port, cancel)) : Task.FromException<ILink>(new IOException("Refused"));
    }

    public override void Dispose()
    {
        Assert.DoesNotContain(Lines, line => line.Contains(Token));
        // Ends after all other work on the files.
        DataManager.Instance.CleanData().Wait();
        base.Dispose();
    }

    /// <summary>
    /// Does nothing as long as no link has been made.
    /// </summary>
    protected void Cut() => _link?.Close();

    protected void LogIn()
    {
        Start();
        StepUntil(() => Told.Contains("in game"));
        // What was told during the login is dropped, so that a test sees only what follows.
        Told.Clear();
    }

    protected static void Start(string? token = Token, int server = 7, string? doc = null)
    {
        Session.start(token, "host", 443, server, doc);
        ReadTables();
    }

    /// <summary>Frames are much shorter here than the disk may take.</summary>
    protected static void ReadTables() => DataManager.Instance.PreLoadDataCache().Wait();

    /// <summary>
    /// Hides the step of the base class, which would not deliver the bytes under way between client
    /// and server.
    /// </summary>
    protected new void Step(int frames = 1) => Play.Step(frames);

    protected void StepUntil(Func<bool> condition, int seconds = 300)
    {
        for (var frame = 0; !condition(); frame++)
        {
            // The limit counts frames, not real time, so a slow machine does not fail here. A
            // condition that holds from the start takes no frame at all.
            Assert.True(frame < seconds * GameLoop.FramesPerSecond, $"Still waiting; told: {string.Join(", ", Told)}");
            Play.Step();
        }
    }

    void Ask(string text, params Action[] buttons)
    {
        Told.Add(text);
        Buttons = buttons;
    }

    async Task<ILink> Remember(Task<ILink> link) => _link = await link;
}
