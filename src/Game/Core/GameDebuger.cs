namespace Game.Core;

/// <summary>
/// Notes the steps of a start, a login, a story or a battle, for the log and for the report of a run that ends badly. What is
/// wrong is told to <see cref="Engine.Log"/>.
/// </summary>
public static class GameDebuger
{
    /// <summary>Notes a step; any thread may call it.</summary>
    /// <param name="logToFile">Offers the line to the debug files too.</param>
    public static void Log(object? message, bool logToFile = true)
    {
        var text = message?.ToString() ?? "Null";
        Engine.Log.Info(text);
        if (logToFile)
            Lifetime.Find<GameDebugCollector>()?.CollectDebugInfo(text);
    }
}
