using System.ComponentModel;
using Game.App;
using Game.App.Gallery;

if (args is ["--help" or "-h", ..])
{
    Console.WriteLine(ClientOptions.Help);
    return 0;
}
try
{
    var options = ClientOptions.Parse(args);
    // Ready when the window is; until then nobody else may read or load anything.
    var meanwhile = Task.Run(() =>
    {
        var loop = new GameLoop();
        Folders.UseData(options.Data);
        var painting = options.ShowsGallery ? null : StartPicture.Read();
        // The whole of it would take the graphics device too long.
        return (Loop: loop, LoginPainting: painting, First: painting?.Resized(options.Width, options.Width * painting.Height / painting.Width));
    });
    Win32Exception? fault = null;
    using var window = new GameWindow(() => meanwhile.GetAwaiter().GetResult().Loop, GameInfo.GameName, options.Width, options.Height, options.Painting);
    var (_, loginPainting, first) = meanwhile.GetAwaiter().GetResult();
    if (options.HasWindow || options.ShowsGallery)
        window.FullScreen = options.IsFullScreen;
    else
        window.KeepPlace();
    if (!options.ShowsGallery)
    {
        if (first is not null)
            window.Show(first);
        // Players see something before their machine has two programs to start.
        var server = options.Web == "" ? new LocalServer(options.World, options.IsFresh) : null;
        options.Apply();
        StartPicture.Show(window, loginPainting);
        try
        {
            if (server is not null)
                options.PlayedOn(server.Address).Apply();
        }
        catch (Win32Exception error)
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
    }
    else
    {
        OriginMain.Refuse();
    }
    window.Run();
    return fault is null ? 0 : throw fault;
}
catch (Exception error) when (error is FormatException or PlatformNotSupportedException or Win32Exception or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
