using Game.Net;
using Game.Platform;

namespace Game.App;

/// <summary>Which of the servers a player is offered, and which one he is likely to want.</summary>
/// <param name="Shown">New ones, and those where the account has a character, also during their maintenance.</param>
/// <param name="Last">Those he was on last, likewise; a suggestion when there is none.</param>
/// <param name="Selected">The first choice.</param>
sealed record ServerChoice(List<ServerInfo> Shown, List<ServerInfo> Last, ServerInfo? Selected)
{
    const string LastKey = "lastServerId", PreviousKey = "preServerId";

    public static ServerChoice From(IReadOnlyList<ServerInfo> servers, IReadOnlySet<int> withCharacters)
    {
        var known = servers.Where(IsOffered).ToList();
        var open = known.FindAll(static server => server.dboState == ServerInfo.Open);
        var recommended = open.FindAll(static server => server.recommend == 1);
        var shown = known.FindAll(server => recommended.Contains(server) || withCharacters.Contains(server.serviceId));
        string last = Preferences.GetText(LastKey), previous = Preferences.GetText(PreviousKey);
        List<ServerInfo> rows = [];
        // A server that has moved is the last one no more, but his hero is still there.
        if ((known.FindLast(server => server.GetServerUID() == last)
            ?? open.Find(server => withCharacters.Contains(server.serviceId))
            ?? (recommended.Count > 0 ? recommended[Random.Shared.Next(recommended.Count)] : open.LastOrDefault())) is { } first)
            rows.Add(first);
        if (previous != last && known.FindLast(server => server.GetServerUID() == previous) is { } previousServer && !rows.Contains(previousServer))
            rows.Add(previousServer);
        return new ServerChoice(shown, rows, rows.FirstOrDefault());
    }

    /// <summary>The next start begins with this server.</summary>
    public static void SaveLastServerId(ServerInfo server)
    {
        var (last, current) = (Preferences.GetText(LastKey), server.GetServerUID());
        if (last == current)
            return;
        if (last != "")
            Preferences.Set(PreviousKey, last);
        Preferences.Set(LastKey, current);
    }

    /// <summary>Released builds see only the servers that take their version.</summary>
    static bool IsOffered(ServerInfo server) =>
        server.dboState is ServerInfo.Open or ServerInfo.Maintenance
        && (!Version.Release || !ServiceProviderManager.HasSP() || (Version.ver >= server.limitVer && Version.ver <= server.limitMaxVer));
}
