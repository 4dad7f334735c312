using Game.Tests.App;
using Game.Tests.Net;

// What a test starts as a process of its own: because it is to be killed, or because it opens a window.
if (args is ["save-tables", var folder, var edition])
    TableSaver.Run(folder, int.Parse(edition));
else if (args is ["road", var pictures])
    PicturedRoad.Run(pictures);
