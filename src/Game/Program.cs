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
    Folders.UseData(options.Data);
    using var window = new GameWindow(new GameLoop(), GameInfo.GameName, options.Width, options.Height, options.Painting);
    window.FullScreen = options.IsFullScreen;
    if (!options.ShowsGallery)
    {
        (GameInfo.CHANNEL_ROOT, GameInfo.SERVICE_ROOT, GameInfo.PAY_ROOT, GameInfo.REPORT_ROOT) = (options.Web, options.Service, options.Pay, options.Reports);
        StartPicture.Show(window);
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
    else
    {
        OriginMain.Begin();
    }
    window.Run();
    return 0;
}
catch (Exception error) when (error is FormatException or PlatformNotSupportedException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
