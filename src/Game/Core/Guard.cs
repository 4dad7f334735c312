namespace Game.Core;

/// <summary>Runs the callbacks of others, one at a time: one that fails is logged, and all others run none the less.</summary>
public static class Guard
{
    /// <param name="what">Names the caller in the log.</param>
    /// <returns>False when one has failed.</returns>
    public static bool Run(string what, Action? callbacks)
    {
        var isFine = true;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try
            {
                callback();
            }
            catch (Exception error)
            {
                Log.Error(what, error);
                isFine = false;
            }
        return isFine;
    }

    /// <inheritdoc cref="Run(string, Action?)"/>
    public static bool Run<T>(string what, Action<T>? callbacks, T argument)
    {
        var isFine = true;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try
            {
                callback(argument);
            }
            catch (Exception error)
            {
                Log.Error(what, error);
                isFine = false;
            }
        return isFine;
    }
}
