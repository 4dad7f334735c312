namespace Game.Core;

/// <summary>The game's log.</summary>
public static class GameDebuger
{
    /// <summary>Writes a line for developers; any thread may call it.</summary>
    /// <param name="logToFile">Offers the line to the debug files too.</param>
    public static void Log(object? message, bool logToFile = true)
    {
        var text = message?.ToString() ?? "Null";
        Engine.Log.Info(text);
        if (logToFile)
            Lifetime.Find<MachineManager>()?.DebugLogCollect(text);
    }
}
