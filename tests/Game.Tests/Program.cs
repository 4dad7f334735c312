using Game.Tests.App;
using Game.Tests.Net;

// What a test starts as a process of its own: because it is to be killed, or because it opens a window.
GameWindow.Refused += static fault => Console.Error.WriteLine(fault == WindowFault.NoDisplay
    ? "This opens a window and needs a display. \"xvfb-run -a\" before the line lends it one."
    : "The graphics driver doesn't support OpenGL 3.3.");
if (args is ["save-tables", var folder, var edition])
    TableSaver.Run(folder, int.Parse(edition));
else if (args is ["road", var pictures])
    PicturedRoad.Run(pictures);
else if (args is ["typed-text"])
    TypedText.Run();
else if (args is ["copied-text"])
    TypedText.Copy();
else if (args is ["tour", var album, var width, var height, var language, var painting, var wanted])
    PicturedTour.Run(album, int.Parse(width), int.Parse(height), language, Enum.Parse<Painting>(painting), wanted);
else if (args is ["tours", ..])
    PicturedTour.RunAll(args.ElementAtOrDefault(1) ?? "", args.ElementAtOrDefault(2) ?? "");
else if (args is ["stories", var reels, .. var stories])
    PicturedStories.Run(reels, stories);
else if (args is ["faces", var faces, .. var styles])
    PicturedFaces.Run(faces, styles);
