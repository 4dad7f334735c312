/*
 * Joins the mission manager and the path finder to the world, the stories and the loss of the
 * connection, which know them through delegates. GameStarts fills in those delegates once for the
 * whole run, while PlayerEnters and PlayerLeaves set up and forget what belongs to one player.
 * MissionBook shows the manager to the world as an IMissionBook and passes the model's events on.
 */
using Game.App;

namespace Game.Story;

/// <summary>What the people of the world want done.</summary>
sealed class MissionFeature : IFeature
{
    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PlayerMissionDtoListener(),
        new CycleMissionProgressNotifyListener(),
    ];

    /// <summary>
    /// Meant to run once: the plain assignments could be repeated, but the event handlers added
    /// here and in MissionBook would then be called twice.
    /// </summary>
    public void GameStarts()
    {
        var world = WorldNeighbours.Current;
        world.Missions = new MissionBook(MissionManager.Instance);
        world.FindNpc = static npc => Guide.FindNpc(npc, true);
        world.NextNpc = static () => Guide.GetNextNpc();
        world.NpcReached = static npc => Guide.CheckNpcFinded(npc);
        world.IsLed = static place => Guide.IsPathFinding(place);
        world.LeadOn = static () =>
        {
            Guide.GotoNextNpc();
            // The hero of a new scene has no marks yet.
            Guide.JudgeMissionOrEscort(true);
        };
        world.HideGuideMarks = static () => Guide.HideAllGuildMark();
        var stories = StoryNeighbours.Current;
        stories.AcceptMission = static id => MissionManager.Instance.AcceptMission(id);
        stories.MissionSubmitted = static (mission, outcome) =>
            MissionManager.Instance.SubmitMissionSuccessed(mission, outcome.submitMissionReward, outcome.acceptMission);
        WorldHold.Current.ClearNpcPath = static () => Guide.ClearNpcPath();
        LinkLoss.Current.Lost += static () => Guide.ClearNpcPath();
        // Without a hero view, or without a name plate on it, the call is dropped.
        Guide.callShowHeroTop += static (isShown, picture) =>
            WorldManager.Instance.GetHeroView()?.Get<PlayerNameAndTitle>()?.CallShowHeroTop(isShown, picture);
    }

    public void PlayerEnters() => MissionManager.Instance.SetUp();

    /// <summary>
    /// The handlers from GameStarts stay in place and serve the next player too.
    /// </summary>
    public void PlayerLeaves()
    {
        Guide.ClearNpcPath();
        MissionManager.Instance.model.Forget();
    }

    /// <summary>The player's missions for the people of the world.</summary>
    sealed class MissionBook : IMissionBook
    {
        readonly MissionManager _manager;

        /// <summary>
        /// The handlers are never taken off, so the manager keeps this book alive. They read
        /// Changed and Refused when an event comes, so whoever subscribes later is still reached.
        /// </summary>
        public MissionBook(MissionManager manager)
        {
            _manager = manager;
            manager.model.callMissionListUpdate += record => Changed?.Invoke(record);
            manager.model.callMissionAdd += record => Changed?.Invoke(record);
            manager.model.callMissionUpdate += record => Changed?.Invoke(record);
            manager.model.callMissionRemove += record => Changed?.Invoke(record);
            manager.model.callMissionError += () => Refused?.Invoke();
        }

        /// <summary>
        /// The record may be null, so a handler must not count on getting one.
        /// </summary>
        public event Action<PlayerMissionDto?>? Changed;

        public event Action? Refused;

        public IEnumerable<PlayerMissionDto> Records => _manager.model.GetPlayerMissionDic().Values;

        /// <summary>
        /// Missions of this person without a player's record are left out: of three missions with
        /// one record, one comes back. The mission list is fetched at the call, but the records are
        /// looked up while the result is being read.
        /// </summary>
        public IEnumerable<PlayerMissionDto> RecordsOf(Npc npc) =>
            from mission in _manager.GetNpcMissionList(npc) ?? []
            let record = _manager.model.GetPlayerMissionDto(mission.id)
            where record is not null
            select record;

        /// <summary>
        /// A cycle mission person is judged by his own chain. Anybody else must be a refresh
        /// person, and the player must be able to get such a mission now.
        /// </summary>
        public bool HasCycleFor(Npc npc) => npc is NpcCycleMission chain
            ? _manager.model.CanGetCycleMission(chain)
            : MissionModel.IsCycleRefreshNpc(npc) && _manager.model.JudgePlayerCanGetRefreshMission();

        public void AcceptMission(PlayerMissionDto mission) => _manager.AcceptMission(mission);

        public void SubmitMission(PlayerMissionDto mission) => _manager.SubmitMission(mission);
    }
}
