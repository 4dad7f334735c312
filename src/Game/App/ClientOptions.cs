using System.Reflection;

namespace Game.App;

/// <summary>What the player or a test asks for on the command line.</summary>
public sealed record ClientOptions
{
    /// <summary>Graphics devices draw no larger pictures.</summary>
    const int MostSide = 16384;

    public static string Help => $"""
        Options of the client:
          --data FOLDER        keep settings and downloads there; a second client needs a place of its own
          --fresh              begin with a new world on the practice server; the old one is put aside
          --size WIDTHxHEIGHT  the window's size; where it was last time unless given
          --full-screen        fill the screen
          --painting LOOK      "full" or "light"; chosen by what the graphics device can do unless given
          --web ADDRESS        where the game servers are listed, as in http://play.example.com/channel; without it the client
                               starts a practice server beside itself
          --service ADDRESS    where the accounts' characters are known; the same address unless given
          --pay ADDRESS        where payments are prepared; the same address unless given
          --reports ADDRESS    where error reports go, if the build's settings ask for them; they stay on this machine unless given
          --developer          the main screen has the developers' console, Escape copies where and when one plays, and files in
                               the data folder tell how long requests took
          --gallery            show every widget, model and effect, for people who work on the game; the arrow keys turn its pages
          --pictures FOLDER    with --gallery: save a picture of each page there, then end

        Playing together on this machine: one starts the server, and each player a client with a folder of his own.
          {Programs.Server} --http 18231 --data world --english
          {Programs.Client} --web http://127.0.0.1:18231 --data NAME
        The account Lark, which starts far ahead, is one and the same in every language.
        """;

    /// <summary>How they are started: as they lie in a release, or else as the build has left them.</summary>
    static (string Server, string Client) Programs
    {
        get
        {
            var starter = typeof(ClientOptions).Assembly.GetCustomAttribute<AssemblyTitleAttribute>()!.Title + (OperatingSystem.IsWindows() ? ".exe" : "");
            if (!File.Exists(Path.Combine(AppContext.BaseDirectory, "..", starter)))
                return (Built("PracticeServer"), Built("Game"));
            // PowerShell takes a line that begins with a quotation mark for a text, so on Windows the old prompt runs it.
            return (Path.Combine("app", "PracticeServer"), OperatingSystem.IsWindows() ? $"cmd /c \"{starter}\"" : $"\"./{starter}\"");
        }
    }

    public string Data { get; private init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qv");

    /// <summary>
    /// Where the practice server keeps who has played; null where nothing can be kept. A world that is there already is named
    /// all the same: the server then says that it can't be opened, and no new one seems to have taken its place.
    /// </summary>
    public string? World
    {
        get
        {
            var world = Path.Combine(Path.GetFullPath(Data), "server");
            return Folders.IsTemporary && IsEmpty(world) ? null : world;
        }
    }

    /// <summary>The practice server forgets who has played.</summary>
    public bool IsFresh { get; private init; }

    /// <summary>How the window is to be is said here, wherever it was last time.</summary>
    public bool HasWindow { get; private init; }

    public int Width { get; private init; } = 1280;

    public int Height { get; private init; } = 720;

    public bool IsFullScreen { get; private init; }

    public Painting? Painting { get; private init; }

    /// <summary>"" when the client is to start a server itself.</summary>
    public string Web { get; private init; } = "";

    public string Service { get => field ?? Web; private init; }

    public string Pay { get => field ?? Web; private init; }

    /// <summary>"" when reports stay here.</summary>
    public string Reports { get; private init; } = "";

    /// <summary>Whoever plays works on the game.</summary>
    public bool IsForDeveloper { get; private init; }

    public bool ShowsGallery { get; private init; }

    public string? Pictures { get; private init; }

    /// <exception cref="FormatException">An option is unknown or lacks its value.</exception>
    public static ClientOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new ClientOptions();
        var i = 0;
        for (; i < arguments.Count; i++)
            options = arguments[i] switch
            {
                "--data" => options with { Data = Next() },
                "--fresh" => options with { IsFresh = true },
                "--size" => options.WithSize(Next()),
                "--full-screen" => options with { IsFullScreen = true, HasWindow = true },
                "--painting" => options with
                {
                    Painting = Enum.GetNames<Painting>().Contains(Next(), StringComparer.OrdinalIgnoreCase)
                        ? Enum.Parse<Painting>(arguments[i], ignoreCase: true)
                        : throw new FormatException($"--painting is \"full\" or \"light\", not \"{arguments[i]}\""),
                },
                "--web" => options with { Web = NextAddress() },
                "--service" => options with { Service = NextAddress() },
                "--pay" => options with { Pay = NextAddress() },
                "--reports" => options with { Reports = NextAddress() },
                "--developer" => options with { IsForDeveloper = true },
                "--gallery" => options with { ShowsGallery = true },
                "--pictures" => options with { Pictures = Path.GetFullPath(Next()) },
                var unknown => throw new FormatException($"There is no option \"{unknown}\""),
            };
        return options;

        string Next() => ++i < arguments.Count && arguments[i] != "" ? arguments[i] : throw new FormatException($"{arguments[i - 1]} needs a value");

        string NextAddress()
        {
            var address = Next();
            return Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https"
                ? address
                : throw new FormatException($"{arguments[i - 1]} is as in http://play.example.com, not \"{address}\"");
        }
    }

    /// <summary>On a server that takes everything, error reports too unless they were to go elsewhere.</summary>
    public ClientOptions PlayedOn(string server) => this with { Web = server, Reports = Reports == "" ? server : Reports };

    /// <summary>From now on the client asks these addresses, and shows what it was told to.</summary>
    public void Apply()
    {
        GameInfo.CHANNEL_ROOT = Web;
        GameInfo.SERVICE_ROOT = Service;
        GameInfo.PAY_ROOT = Pay;
        GameInfo.REPORT_ROOT = Reports;
        GameInfo.IsForDeveloper = IsForDeveloper;
    }

    static string Built(string program) => "dotnet " + Path.GetRelativePath(".", Path.Combine(AppContext.BaseDirectory, program + ".dll"));

    /// <summary>What can't be looked into may hold anything.</summary>
    static bool IsEmpty(string folder)
    {
        try
        {
            return !Directory.Exists(folder) || !Directory.EnumerateFileSystemEntries(folder).Any();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    ClientOptions WithSize(string size) =>
        size.Split('x') is [var width, var height] && int.TryParse(width, out var w) && int.TryParse(height, out var h) && w is > 0 and <= MostSide && h is > 0 and <= MostSide
            ? this with { Width = w, Height = h, HasWindow = true }
            : throw new FormatException($"--size is as in 1280x720 and at most {MostSide}x{MostSide}, not \"{size}\"");
}
