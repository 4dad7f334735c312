/*
 * Starts the game and returns its exit code: 0 after the help, saved gallery pictures or a normal
 * run, 2 when arguments can't be read, no world can be had or something throws. A background task
 * builds the game loop and reads the start picture while this thread opens the window; they meet
 * before anything else loads. Options, server, audio, screens and features follow in that order,
 * then window.Run plays. A NoWorldException is kept in fault instead of ending the start, so that
 * the player reads the reason on a screen.
 */
using System.Text;
using Game.App;
using Game.App.Gallery;
using Game.Net;
using Game.Platform;

BackgroundJob.Allow();
if (OperatingSystem.IsWindows())
    Console.OutputEncoding = Encoding.UTF8;
if (args is ["--help" or "-h", ..])
{
    if (OperatingSystem.IsWindows())
        MessageBox.Show(GameInfo.GameName, ClientOptions.Help);
    else
        Console.WriteLine(ClientOptions.Help);
    return 0;
}
ClientOptions options;
try
{
    options = ClientOptions.Parse(args);
}
catch (FormatException error)
{
    MessageBox.Show(GameInfo.GameName, error.Message);
    return 2;
}
// Declared outside the try, so it is still open when the last catch writes its error.
using var log = new LogFile(options.Data);
// On the game's own thread they are caught below, where the window has gone already.
AppDomain.CurrentDomain.UnhandledException += (_, end) => LastError.Tell((Exception)end.ExceptionObject, options.Data);
try
{
    // Ready when the window is; until then nobody else may read or load anything.
    var meanwhile = Task.Run(() =>
    {
        var loop = new GameLoop();
        Folders.UseData(options.Data);
        // The copy takes the window's width and keeps the proportions: 1920 x 1080 at a width of
        // 1280 becomes 1280 * 1080 / 1920 = 720 high.
        var painting = options.ShowsGallery ? null : StartPicture.Read();
        // The whole of it would take the graphics device too long.
        return (Loop: loop, LoginPainting: painting, First: painting?.Resized(options.Width, options.Width * painting.Height / painting.Width));
    });
    GameWindow.Refused += fault =>
    {
        // The texts need the data folder, which the task sets.
        meanwhile.Wait();
        I18nMessagesManager.Load();
        MessageBox.Show(I18nMessagesManager.gettext(GameInfo.GameName), SystemLibraries.Advice ?? I18nMessagesManager.gettext(
            fault == WindowFault.NoDisplay ? "找不到可以打开窗口的屏幕" : "显卡驱动不支持 OpenGL 3.3，请更新驱动后再试"));
    };
    NoWorldException? fault = null;
    LocalServer? server = null;
    using var window = new GameWindow(() => meanwhile.GetAwaiter().GetResult().Loop, GameInfo.GameName, options.Width, options.Height, options.Painting);
    // GetResult rethrows the task's own exception, not an AggregateException around it.
    var (_, loginPainting, first) = meanwhile.GetAwaiter().GetResult();
    if (options.HasWindow || options.ShowsGallery)
        window.FullScreen = options.IsFullScreen;
    else
        window.KeepPlace();
    if (!options.ShowsGallery)
    {
        if (first is not null)
            window.Show(first);
        options.Apply();
        try
        {
            // Players see something before their machine has two programs to start.
            server = options.Web == "" ? new LocalServer(options.World, options.IsFresh) : null;
            StartPicture.Show(window, loginPainting);
            GameWindow.SetIcon(Resources.Load<Texture>("Textures/Login/icon")!);
            // The server's address is known only once it runs, so the options are applied a second
            // time with it.
            if (server is not null)
                options.PlayedOn(server.Address).Apply();
        }
        catch (NoWorldException error)
        {
            fault = error;
        }
    }
    Audio.OpenDevice();
    var screens = InterfaceStage.Build();
    GameFeatures.Start();
    if (options.ShowsGallery)
    {
        var gallery = GalleryScreen.Show(screens);
        if (options.Pictures is { } folder)
        {
            gallery.SavePictures(window, folder);
            return 0;
        }
    }
    else if (fault is null)
    {
        OriginMain.Begin();
        if (server is not null)
        {
            // The server hears the language when a session begins and again whenever the labels
            // change.
            LoginManager.Instance.SessionBegins += Speak;
            I18nMessagesManager.LabelsTranslated += Speak;
            if (server.DamagedWorld is { } file)
                OriginMain.TellDamaged(Path.Combine(options.World!, file));
            // It is told once, so nobody who has read this hears of his settings later.
            if (options.World is null)
                Preferences.Lost += () => OriginMain.TellNotKept(Path.GetFullPath(options.Data));

            void Speak() => server.Speak(I18nMessagesManager.CurrentLanguage);
        }
    }
    else
    {
        OriginMain.Refuse(fault.Fault);
    }
    window.Run();
    return fault is null ? 0 : 2;
}
catch (Exception error)
{
    Log.Error("The game has ended", error);
    LastError.Tell(error, options.Data);
    return 2;
}
