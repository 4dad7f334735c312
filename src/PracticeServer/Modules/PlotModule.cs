namespace PracticeServer.Modules;

/// <summary>Remembers the story scenes that a player has seen, and does what they lead to.</summary>
sealed class PlotModule : Module
{
    /// <summary>Who leaves in the middle of a story finds himself there again.</summary>
    public void doing(Player player, int plotId) => player.Record.plotId = plotId;

    public void record(Player player, int plotId)
    {
        player.Record.plotId = 0;
        if (!player.Record.playerPlots.Contains(plotId))
            player.Record.playerPlots.Add(plotId);
    }

    /// <summary>The battle that a story ends with. Whom it is about is there, whoever has beaten him a moment ago; nobody else is.</summary>
    public GameVideo ready(Player player, int npcMonsterId) =>
        Tables.Find<NpcMonster>(npcMonsterId) is { } monster && monster.sceneId == player.Record.sceneId
        && Tables.All<Plot>().Any(plot => ParamOf(plot, Plot.PlotEndType_Battle) == monster.id)
            ? Server.Module<PveModule>().Begin(player, monster)
            : throw new Refusal("它已经不在这里了");

    /// <summary>Takes one mission in and gives out the next.</summary>
    public PlotMissionDto end(Player player, int plotId)
    {
        var plot = Tables.Find<Plot>(plotId) ?? throw new Refusal("没有这段剧情");
        var missions = Server.Module<MissionModule>();
        return new PlotMissionDto
        {
            submitMissionReward = missions.submit(player, ParamOf(plot, Plot.PlotEndType_SubmitMission)),
            acceptMission = missions.accept(player, ParamOf(plot, Plot.PlotEndType_AcceptMission)),
        };
    }

    static int ParamOf(Plot plot, int type) => plot.type.IndexOf(type) is >= 0 and var place ? plot.param[place] : 0;
}
