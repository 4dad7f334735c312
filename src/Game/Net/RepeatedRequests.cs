namespace Game.Net;

/// <summary>Keeps an impatient player from paying twice: what changes his goods is not sent again while it is under way.</summary>
sealed class RepeatedRequests : IPlayerState
{
    readonly HashSet<string> _underWay = [];

    static RepeatedRequests Current => Lifetime.Get<RepeatedRequests>();

    /// <summary>The same for requests that ask for the same; null when they may be repeated.</summary>
    public static string? KeyOf(GeneralRequest request, DeedKind deed) =>
        deed == DeedKind.Once ? string.Join('|', [request.action, .. request.xparams]) : null;

    /// <returns>False when such a request is under way.</returns>
    public static bool Enter(string? key) => key is null || Current._underWay.Add(key);

    public static void Leave(string? key)
    {
        if (key is not null)
            Current._underWay.Remove(key);
    }
}
