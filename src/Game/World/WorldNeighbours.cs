using System.Numerics;

namespace Game.World;

/// <summary>What the world asks of missions, stories and battles, each of which hooks in when it starts.</summary>
public sealed class WorldNeighbours
{
    public static WorldNeighbours Current => Lifetime.Get<WorldNeighbours>();

    // Missions.

    public IMissionBook? Missions;

    /// <summary>Leads the hero to somebody, with marks on his way; without missions he just goes there.</summary>
    public Action<Npc>? FindNpc;

    /// <summary>Whom the hero is being led to; null when he goes where the player wants.</summary>
    public Func<Npc?>? NextNpc;

    /// <summary>The hero has come to somebody.</summary>
    public Action<Npc>? NpcReached;

    /// <summary>From where he stands, the hero is still being led on.</summary>
    public Func<Vector3, bool>? IsLed;

    /// <summary>The hero has been put elsewhere and may be led on.</summary>
    public Action? LeadOn;

    public Action? HideGuideMarks;

    /// <summary>The hero stands about; a beginner is shown where to go.</summary>
    public Action? HeroIdles;

    /// <summary>A mission has been taken or handed in, or the hero is being led on in it. A beginner is shown something then.</summary>
    public Action<int>? MissionAccepted, MissionSubmitted, MissionLed;

    /// <summary>Somebody talks about a mission, by its id, and here is the button for it.</summary>
    public Action<int, SceneObject>? MissionOffered;

    // Stories.

    /// <summary>The mission that a story has put behind another one; 0 for none.</summary>
    public Func<int, int>? MissionAfterStory;

    /// <summary>Ends the story that is being shown, if there is one.</summary>
    public Action? LeaveStory;

    public Func<int, bool>? IsPlotFinished;

    /// <summary>Plays a story of the scene; false when it can't begin.</summary>
    public Func<int, bool>? PlayStory;

    /// <summary>Begins what follows on an event, by its Plot.PlotTriggerType_ and the scene or person that it is about.</summary>
    public Action<int, int>? TriggerStory;

    /// <summary>Goes back into the story in which the player left the game; false when there was none.</summary>
    public Func<bool>? ResumeStory;

    // All others.

    /// <summary>The first scene after a login stands. Whoever has to ask the server for something then listens here.</summary>
    public event Action? WorldBegan;

    /// <summary>In a boss's scene: why nobody may fight now; null when he may.</summary>
    public Func<string?>? BossRefusal;

    internal void TellWorldBegan() => WorldBegan?.Invoke();
}

/// <summary>The player's missions, as the people of the world show and hand them out.</summary>
public interface IMissionBook
{
    /// <summary>Those that he may take and those that he has.</summary>
    IEnumerable<PlayerMissionDto> Records { get; }

    /// <summary>A record has come, changed or gone; null when all of them are new.</summary>
    event Action<PlayerMissionDto?>? Changed;

    /// <summary>The server has refused what was asked last.</summary>
    event Action? Refused;

    /// <summary>What somebody gives or takes, in the order in which he tells of it.</summary>
    IEnumerable<PlayerMissionDto> RecordsOf(Npc npc);

    /// <summary>He hands out missions that come again and has one for the player, who learns only from him which.</summary>
    bool HasCycleFor(Npc npc);

    void AcceptMission(PlayerMissionDto mission);

    void SubmitMission(PlayerMissionDto mission);
}
