using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.World;

namespace Game.Features.Missions;

/// <summary>
/// The player's missions at the edge of the screen: on one page those that he has, on the other those that he can take. A
/// tap on one leads the hero there.
/// </summary>
public sealed partial class MissionGuideController : Component
{
    /// <summary>Stands for the bounties of the day; a mission has its id, a man with a chain of missions his own.</summary>
    const int BountyKey = 0;

    /// <summary>Of a mission's name, from its corner.</summary>
    static readonly Vector3 FirstWord = new(20, -20, 0);

    readonly Dictionary<int, MissionGuideCell> _cells = [];
    readonly Queue<MissionGuideCell> _emptyCells = [];
    readonly HashSet<int> _listed = [];
    SceneObject? _cellTemplate;
    bool _showsAccepted = true, _isOpen = true;

    [FromFile] public Sprite missionTitle_all;

    [FromFile] public Sprite missionTitle_avalb;

    [FromFile] public SceneObject btnHide;

    [FromFile] public SceneObject btnOpen;

    [FromFile] public PositionTween showHideTween;

    [FromFile] public Table missionTable;

    /// <summary>Behind the missions; in the file as high as it may get.</summary>
    [FromFile] public Sprite ground;

    /// <summary>Leads to the other page while the player has no mission.</summary>
    [FromFile] public SceneObject Hint;

    public string MissionCellPrefab { get; set; } = "Prefabs/Module/MissionGuidePanel/MissionGuideCellPrefab";

    public string SpriteName_AcceptedOn { get; set; } = "missionTitleOn";

    public string SpriteName_AcceptedOff { get; set; } = "missionTitleOff";

    public string SpriteName_AcceptableOn { get; set; } = "missionAvlbTitleOn";

    public string SpriteName_AcceptableOff { get; set; } = "missionAvlbTitleOff";

    /// <summary>The first line that leads somewhere, if the player can see it; null otherwise.</summary>
    public MissionGuideCell? FirstWay => _cells.Values.Where(static cell => cell.MissionDto is { } mission && MissionGuidePathFinder.LeadsOn(mission))
        .MinBy(static cell => cell.Node.Name, StringComparer.Ordinal)?.MissionDto is { } first ? LineOf(first) : null;

    static MissionModel Model => MissionManager.Instance.model;

    static MissionGuidePathFinder Guide => MissionGuidePathFinder.Instance;

    static int CurGuideMissionId => Guide.GetPlayerPrefabInt();

    /// <summary>The line of a mission that the player has, if he can see its name; null otherwise.</summary>
    public MissionGuideCell? LineOf(PlayerMissionDto mission) =>
        _isOpen && _showsAccepted && _cells.GetValueOrDefault(mission.missionId) is { Node.ActiveInHierarchy: true } line
        && missionTable.Node.GetAbove<ScrollView>()?.Panel.Shows(line.Node.ToWorld(FirstWord)) is not false ? line : null;

    protected override void OnStart()
    {
        _cellTemplate = ResourcePoolManager.Instance.SpawnUIPrefab(MissionCellPrefab);
        if (_cellTemplate is null)
            return;
        _mostHeight = ground.Size.Y;
        Guide.changeMissionGuide += ChangeCurMission;
        PlayerModel.Instance.OnPlayerUpgrade += UpdatePlayerGrade;
        PlayerModel.Instance.GuildChanged += Renew;
        WorldManager.Instance.OnSceneChanged += UpdateScene;
        Model.callMissionListUpdate += UpdateMissionList;
        Model.callMissionRemove += UpdateMissionList;
        Model.callMissionAdd += PlayerMissionUpdate;
        Model.callMissionUpdate += PlayerMissionUpdate;
        I18nMessagesManager.LabelsTranslated += Renew;
        UpdateMissionList(null);
    }

    protected override void OnDestroyed()
    {
        if (_cellTemplate is null)
            return;
        Guide.changeMissionGuide -= ChangeCurMission;
        PlayerModel.Instance.OnPlayerUpgrade -= UpdatePlayerGrade;
        PlayerModel.Instance.GuildChanged -= Renew;
        WorldManager.Instance.OnSceneChanged -= UpdateScene;
        Model.callMissionListUpdate -= UpdateMissionList;
        Model.callMissionRemove -= UpdateMissionList;
        Model.callMissionAdd -= PlayerMissionUpdate;
        Model.callMissionUpdate -= PlayerMissionUpdate;
        I18nMessagesManager.LabelsTranslated -= Renew;
    }

    void UpdatePlayerGrade(QVPlayerDto player, int oldGrade) => UpdateMissionList(null);

    /// <summary>Who has the guild's errands for him depends on where he is.</summary>
    void UpdateScene(SceneDto scene) => UpdateMissionList(null);

    /// <summary>A line is put together from several texts, and a guild has errands of its own.</summary>
    void Renew() => UpdateMissionList(null);

    /// <summary>Writes all lines anew: with one that ends, the count in others moves on.</summary>
    void UpdateMissionList(PlayerMissionDto? ended)
    {
        _listed.Clear();
        foreach (var record in _showsAccepted ? Model.GetAcceptedmissions() : Model.GetAcceptables())
            Fill(record);
        if (!_showsAccepted)
        {
            CheckShowCycleRefreshMission();
            CheckShowCycleMission();
        }
        // A mission that stays keeps its line, so that the table knows whether it has moved.
        foreach (var key in _cells.Keys.Except(_listed).ToList())
            if (_cells.Remove(key, out var cell))
                Release(cell);
        LayOut();
    }

    void PlayerMissionUpdate(PlayerMissionDto mission)
    {
        if (_showsAccepted == mission.status is not PlayerMissionDto.PlayerMissionStatus_Acceptable)
        {
            Fill(mission);
            LayOut();
        }
        else if (!_showsAccepted && IsOffered(mission))
            // The player has taken it, and wants to know what to do for it.
            OnShowAccepted();
    }

    /// <summary>An errand is listed under who hands it out.</summary>
    bool IsOffered(PlayerMissionDto mission) => _cells.ContainsKey(mission.missionId) || mission.mission switch
    {
        { type: Mission.MissionType_Cycle_Daily_Refresh } => _cells.ContainsKey(BountyKey),
        CycleMission errand => _cells.Keys.Any(key => DataCache.getDtoByCls<Npc>(key) is NpcCycleMission npc && npc.cycleMissionTypeId == errand.cycleMissionTypeId),
        _ => false,
    };

    /// <summary>Another mission leads the list.</summary>
    void ChangeCurMission(PlayerMissionDto mission) => UpdateMissionList(null);

    void Fill(PlayerMissionDto mission)
    {
        var cell = CellFor(mission.missionId);
        if (_showsAccepted)
            cell.SetMissionData(mission, CurGuideMissionId, OnClickMissionCell);
        else
            cell.SetMission(mission, OnClickMissionNpcCell);
    }

    void CheckShowCycleRefreshMission()
    {
        if (Model.JudgePlayerCanGetRefreshMission()
            && !Model.GetAcceptedmissions().Exists(static record => record.mission?.type == Mission.MissionType_Cycle_Daily_Refresh))
            CellFor(BountyKey).SetNpcCycleRefreshMissionData(OnClickMissionNpcCell);
    }

    void CheckShowCycleMission()
    {
        foreach (var npc in (DataCache.getArrayByCls<Npc>() ?? []).OfType<NpcCycleMission>().Where(Model.CanGetCycleMission))
            CellFor(npc.id).SetNpcCycleMissionData(npc, OnClickMissionNpcCell);
    }

    MissionGuideCell CellFor(int key)
    {
        _listed.Add(key);
        if (!_cells.TryGetValue(key, out var cell))
            _cells[key] = cell = _emptyCells.TryDequeue(out var free) ? free : missionTable.Node.AddChild(_cellTemplate!).Get<MissionGuideCell>()!;
        return cell;
    }

    void Release(MissionGuideCell cell)
    {
        cell.Node.Active = false;
        _emptyCells.Enqueue(cell);
    }
}
