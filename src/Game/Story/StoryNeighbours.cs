namespace Game.Story;

/// <summary>What stories ask of missions beyond their book, which hook in when the game starts.</summary>
public sealed class StoryNeighbours
{
    public static StoryNeighbours Current => Lifetime.Get<StoryNeighbours>();

    /// <summary>Accepts a mission of which the player has no record yet.</summary>
    public Action<int>? AcceptMission;

    /// <summary>The server has taken a mission in at the end of a story, and may have given out the next one with it.</summary>
    public Action<PlayerMissionDto, PlotMissionDto>? MissionSubmitted;
}
