namespace PracticeServer.Modules;

/// <summary>Gold that comes back day by day, an offer for a player's first days; here they are over.</summary>
sealed class CornucopiaModule : Module
{
    static readonly TimeSpan LongAgo = TimeSpan.FromDays(30);

    public GeneralResponse meCornucopia(Player player) =>
        new PlayerCornucopiaDto { bodyDto = [], createPLayerTimes = (long)LongAgo.TotalMilliseconds };
}
