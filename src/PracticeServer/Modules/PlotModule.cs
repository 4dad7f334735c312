namespace PracticeServer.Modules;

/// <summary>Remembers the story scenes that a player has seen.</summary>
sealed class PlotModule : Module
{
    public void record(Player player, int plotId)
    {
        if (!player.Record.playerPlots.Contains(plotId))
            player.Record.playerPlots.Add(plotId);
    }
}
