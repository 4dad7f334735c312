namespace Game.Core;

/// <summary>Runs the callbacks of others: one that fails is logged, and whoever called it goes on.</summary>
public static class Guard
{
    /// <param name="what">Names the caller in the log.</param>
    public static void Run(string what, Action? callback) => Run(what, static callback => callback?.Invoke(), callback);

    /// <inheritdoc cref="Run(string, Action?)"/>
    public static void Run<T>(string what, Action<T>? callback, T argument)
    {
        try
        {
            callback?.Invoke(argument);
        }
        catch (Exception error)
        {
            Log.Error(what, error);
        }
    }
}
