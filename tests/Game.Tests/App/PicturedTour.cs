using System.Text.RegularExpressions;
using PracticeServer.Modules;
using PracticeServer.Web;

namespace Game.Tests.App;

/// <summary>A player far ahead goes through all screens, talks, battlegrounds and maps, and keeps a picture of each.</summary>
sealed partial class PicturedTour : RoadTest
{
    static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1024, 768), (2560, 1080)];

    /// <summary>The channel's files, with the activities, the news and the prices of gold.</summary>
    readonly WebServer _web = new(0);

    readonly GameWindow _window;
    readonly string _folder;
    readonly Regex _wanted;
    readonly List<string> _kept = [];

    PicturedTour(string folder, int width, int height, string language, Painting painting, string wanted)
    {
        (_folder, _wanted) = (folder, new Regex(wanted, RegexOptions.IgnoreCase));
        Preferences.Set("I18n.Language", language);
        // A Wednesday, as some of what the screens offer has its day of the week.
        Loop.Clock.Start = new DateTimeOffset(2026, 5, 13, 0, 0, 0, TimeSpan.Zero);
        _window = new GameWindow(() => Loop, GameInfo.GameName, width, height, painting);
        WalksOn = true;
    }

    /// <summary>Opens the window, so it needs a process and a display of its own.</summary>
    /// <param name="wanted">Only pictures whose names it matches.</param>
    public static void Run(string folder, int width, int height, string language, Painting painting, string wanted)
    {
        using var tour = new PicturedTour(folder, width, height, language, painting, wanted);
        tour.Go();
    }

    /// <summary>In windows of all shapes and in all languages, each in a folder of its own.</summary>
    /// <param name="wanted">Only pictures whose names it matches, as in "shop|battle 1".</param>
    /// <param name="kind">Only folders whose names hold it, as in "1280x720 en"; "1280x720 en full" is the full painting, which is slow and only taken when asked for.</param>
    public static void RunAll(string wanted, string kind)
    {
        var tours = from size in Sizes
                    from language in I18nMessagesManager.Languages.Select(static language => language.Code)
                    from painting in (Painting[])[Painting.Light, Painting.Full]
                    let isFull = painting == Painting.Full
                    let name = $"{size.Width}x{size.Height} {language}{(isFull ? " full" : "")}"
                    where name.Contains(kind) && isFull == kind.Contains("full")
                    select (name, size, language, painting);
        Parallel.ForEach(tours, new ParallelOptions { MaxDegreeOfParallelism = 3 }, tour =>
        {
            var folder = Directory.CreateDirectory(Client.Pictures("tour/" + tour.name)).FullName;
            var fault = Client.RunProgram("Game.Tests.dll", TimeSpan.FromMinutes(5), "tour", folder, $"{tour.size.Width}", $"{tour.size.Height}", tour.language, $"{tour.painting}", wanted);
            Console.WriteLine(fault is null ? folder : $"{tour.name}: {fault}");
        });
    }

    public override void Dispose()
    {
        base.Dispose();
        _web.Dispose();
        _window.Dispose();
    }

    void Go()
    {
        _window.Step(draws: false);
        Begin(makesHeroes: true);
        Play.Server.IsEnglish = I18nMessagesManager.CurrentLanguage != I18nMessagesManager.DefaultLanguage;
        var folk = Folk.Usual(Play.Server);
        _ = new Folk(Play.Server, folk);
        _ = new Society(Play.Server, folk);
        _ = new Gossip(Play.Server, folk[1..]);
        ShowLogin();
        LogIn("百灵");
        AwaitHero();
        ServeFiles();
        // What lies behind the screens has been seen by then.
        _window.Step();
        _window.Step(draws: false);
        Clear();
        Keep("main screen");
        ShowScreens();
        ShowMotions();
        ShowTalks();
        ShowRides();
        ShowBattles();
        ShowChiefs();
        ShowMaps();
        ShowBeginner();
        ShowNewcomer();
        foreach (var kind in _kept.GroupBy(static name => name.Split(' ')[0]))
            ContactSheet.Save([.. kind.Select(PathOf)], Path.Combine(_folder, $"all {kind.Key}s.png"));
    }

    void ServeFiles()
    {
        _ = _web.Run(new WebFiles(Play.Server, _web.Address, 0).Get);
        GameInfo.CHANNEL_ROOT = _web.Address + "/test";
        ServiceProviderManager.ResetForRelogin();
        ServiceProviderManager.RequestPayconfig(PayInfoModel.instance.OnPayInfoGot);
        ActivityTipsModel.instance.UpdateActivityTipsList();
        StepUntil(static () => PayInfoModel.instance.GetPayInfoVO() is not null && ActivityTipsModel.instance.GetActivityTipsList() is not null);
    }

    void AwaitHero()
    {
        StepUntil(static () => IsInWorld);
        Play.Step(60);
    }

    void Clear()
    {
        UIManager.Instance.CloseOtherModule();
        ModuleManager.Instance.ClearAllModules();
        WindowManager.ClostAllTheConfirmView();
        PointToGameObject.Instance?.PointTo(null);
        Play.Step(45);
    }

    /// <param name="end">How the path of something on the screen ends, as a pattern; the first one is clicked.</param>
    void Press(string end)
    {
        if (Layer.AllBelow().FirstOrDefault(node => node.ActiveInHierarchy && Regex.IsMatch(node.Path.Replace("(Clone)", ""), end + "$")) is { } node)
            Loop.Click(node);
        else
            Complain("nothing to press: " + end);
    }

    /// <summary>A picture shows something else than its name says, or is missing; whoever wants it is told at the end.</summary>
    static void Complain(string fault)
    {
        Console.Error.WriteLine(fault);
        Environment.ExitCode = 1;
    }

    bool IsWanted(string name) => _wanted.IsMatch(name);

    string PathOf(string name) => Path.Combine(_folder, name + ".png");

    /// <param name="hour">Day (0), dusk or night (2); as it is when left out.</param>
    void Keep(string name, int? hour = null)
    {
        if (!IsWanted(name))
            return;
        if (hour is { } index)
        {
            PlayerModel.Instance.UpdateDayNightIndex(index);
            Play.Step(10);
        }
        // Pictures within the picture are there one frame later.
        _window.Step();
        _window.Step();
        _window.SaveScreenshot(PathOf(name));
        _window.Step(draws: false);
        _kept.Add(name);
        Console.WriteLine(name);
    }
}
