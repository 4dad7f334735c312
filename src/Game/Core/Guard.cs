namespace Game.Core;

/// <summary>Runs the callbacks of others, one at a time: one that fails is logged, and all others run none the less.</summary>
public static class Guard
{
    /// <param name="what">Names the caller in the log.</param>
    public static void Run(string what, Action? callbacks)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Error(what, error);
            }
    }

    /// <inheritdoc cref="Run(string, Action?)"/>
    public static void Run<T>(string what, Action<T>? callbacks, T argument)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try
            {
                callback(argument);
            }
            catch (Exception error)
            {
                Log.Error(what, error);
            }
    }
}
