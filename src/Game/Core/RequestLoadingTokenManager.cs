namespace Game.Core;

/// <summary>
/// Gives each request a token for its wait, so that one that ends twice, or after all waits were ended, can't end the
/// wait of another.
/// </summary>
public sealed class RequestLoadingTokenManager
{
    readonly HashSet<long> _active = [];
    long _last;

    static RequestLoadingTokenManager Current => Lifetime.Get<RequestLoadingTokenManager>();

    /// <returns>A token for <see cref="Stop"/>, never 0.</returns>
    public static long Show(string tip, bool showCircle = true)
    {
        if (!RequestLoadingTip.Current.IsWaiting)
            ForceClearAllTokens();
        Current._active.Add(++Current._last);
        RequestLoadingTip.Show(tip, showCircle);
        return Current._last;
    }

    /// <summary>Ends the wait of a token, once; 0 stands for no wait.</summary>
    public static void Stop(long token)
    {
        if (Current._active.Remove(token))
            RequestLoadingTip.Stop();
    }

    internal static void ForceClearAllTokens() => Current._active.Clear();
}
