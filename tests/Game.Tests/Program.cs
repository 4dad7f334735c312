using Game.Tests.Net;

// What a test starts as a process of its own, because it is to be killed.
if (args is ["save-tables", var folder, var edition])
    TableSaver.Run(folder, int.Parse(edition));
