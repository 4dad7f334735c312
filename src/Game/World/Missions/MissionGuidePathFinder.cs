using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>
/// Leads the hero to somebody or to a place, through as many scenes as it takes. The way is a list: a gate for each change of
/// scene and then the goal. Whoever on it is reached makes the next one due.
/// </summary>
public sealed partial class MissionGuidePathFinder
{
    /// <summary>How near to a place he counts as there.</summary>
    const float Near = 1;

    readonly List<Npc> _linkNpcs = [];
    SceneRoutes? _routes;
    Npc? _pathNpc;
    int _currentPathIndex;
    PlayerMissionDto? _playerMission;

    /// <summary>Whether the mark over the hero tells that he is being led, once he has set out.</summary>
    bool _isMarked;

    /// <summary>He is where no road leads out of.</summary>
    bool _isCutOff;

    /// <summary>Where he wants to go once he has got out of there, and where that is.</summary>
    (Action GoOn, int SceneId)? _afterwards;

    /// <summary>Where he goes now, when nobody waits for him there.</summary>
    Vector3? _lastNpcPosition;

    public static MissionGuidePathFinder Instance => Lifetime.Get<MissionGuidePathFinder>();

    static int SceneId => WorldManager.Instance.worldModel?.sceneDto?.id ?? 0;

    static SceneObject? Hero => WorldManager.Instance.GetHeroView();

    SceneRoutes Routes => _routes ??= new SceneRoutes();

    /// <param name="_inEscort">Whether the mark over the hero tells that he is being led.</param>
    public void FindNpc(Npc? npc, bool _inEscort)
    {
        if (npc is null || Hero is null)
            return;
        Begin(null);
        _isMarked = _inEscort;
        if (GotoNpc(npc))
            JudgeMissionOrEscort(true);
        else
            LeadOut(() => FindNpc(npc, _inEscort));
    }

    public void FindNpcWithId(int npcId) => FindNpc(DataCache.getDtoByCls<Npc>(npcId), true);

    /// <summary>Leads the hero to somebody in the scene to which he is being carried, as soon as he is there.</summary>
    public void FindNpcAfterJourney(int npcId)
    {
        if (DataCache.getDtoByCls<Npc>(npcId) is not { } npc)
            return;
        if (npc.sceneId == SceneId && WorldManager.Instance.SceneToCome is null)
        {
            FindNpc(npc, true);
            return;
        }
        Begin(null);
        _linkNpcs.Add(npc);
        InMissionMark = true;
    }

    public bool FindScene(SceneMap sceneMap) => FindScene(sceneMap.id, 0, 0);

    public bool FindScene(int sceneId, float x, float z)
    {
        Begin(_playerMission);
        _isMarked = true;
        if (!GotoNpc(Place(sceneId, x, z)))
        {
            LeadOut(() => FindScene(sceneId, x, z));
            return false;
        }
        JudgeMissionOrEscort(true);
        return true;
    }

    /// <summary>Whom the hero is being led to; null when he is not, or has got there.</summary>
    public Npc? GetNextNpc() => _currentPathIndex < _linkNpcs.Count ? _linkNpcs[_currentPathIndex] : null;

    public Npc? GetPathNpc() => _pathNpc;

    /// <summary>He has come to somebody.</summary>
    public void CheckNpcFinded(Npc npc)
    {
        if (npc == _pathNpc)
            _currentPathIndex++;
    }

    /// <summary>Leads him on, or ends the way.</summary>
    public void GotoNextNpc()
    {
        if (GetNextNpc() is { } next)
        {
            if (GateTo(next) is { } gate)
                _linkNpcs.Insert(_currentPathIndex, next = gate);
            GotoCurrentSceneNpc(next);
            return;
        }
        _lastNpcPosition = null;
        CheckPlayerMissionSubmit();
        ClearNpcPath();
    }

    /// <summary>The hero has been put elsewhere, where he has no marks yet.</summary>
    public void LeadOn()
    {
        if (_afterwards is { } wish)
        {
            if (Routes.LeadOut(SceneId))
                wish.GoOn();
            else if (SceneId != wish.SceneId)
                ClearNpcPath();
        }
        else if (GetNextNpc() is not { } next || next.sceneId == SceneId)
            GotoNextNpc();
        // Unless he is still on his way there, something else has taken him along: the guilds' battle, a boss, the server.
        else if (_pathNpc is not null && !UIManager.UILOCK)
            ClearNpcPath();
        JudgeMissionOrEscort(true);
    }

    public bool IsPathFinding(Vector3 heroPosition)
    {
        if (GetNextNpc() is null)
            return false;
        if (_lastNpcPosition is not { } place || Vector3.Distance(place, heroPosition) >= Near)
            return true;
        _lastNpcPosition = null;
        return false;
    }

    /// <summary>The hero goes his own way again.</summary>
    public void ClearNpcPath()
    {
        Forget();
        HideAllGuildMark();
    }

    /// <summary>Asked whether he wants to leave for where he is going, he has said no.</summary>
    public void StayHere()
    {
        if (_afterwards is not null)
            ClearNpcPath();
    }

    /// <summary>A mission that nobody waits for is handed in where its way ends.</summary>
    public void CheckPlayerMissionSubmit()
    {
        var mission = _playerMission;
        _playerMission = null;
        if (mission is not { status: PlayerMissionDto.PlayerMissionStatus_Submitable, mission.submitNpc: null })
            return;
        MissionManager.Instance.SubmitMission(mission);
    }

    /// <summary>The scenes on the way from the first one to the farthest of the others.</summary>
    /// <param name="mapList">The first one is taken out of it.</param>
    public List<int> GetMapPathList(List<int> mapList)
    {
        if (mapList is not [var first, ..])
            return [];
        mapList.RemoveAt(0);
        return mapList.Count == 0
            ? [first]
            : [first, .. (Routes.Find(first, mapList.MaxBy(map => GetLinkCount(first, map))) ?? []).Select(static gate => gate.toSceneId)];
    }

    /// <summary>How many gates lie between two scenes; 0 when no way leads there.</summary>
    public int GetLinkCount(int map1, int map2) => Routes.Find(map1, map2)?.Count ?? 0;

    /// <summary>Somewhere that has no NPC.</summary>
    static Npc Place(int sceneId, float x, float z) => new() { sceneId = sceneId, x = x, z = z };

    /// <summary>He is led elsewhere, and no longer runs after anybody.</summary>
    void Begin(PlayerMissionDto? mission)
    {
        Hero?.Get<HeroView>()?.EndFollowing();
        Forget();
        _playerMission = mission;
    }

    void Forget()
    {
        _linkNpcs.Clear();
        (_pathNpc, _playerMission) = (null, null);
        _currentPathIndex = 0;
        _lastNpcPosition = null;
        (_isCutOff, _afterwards) = (false, null);
    }

    /// <summary>Offers the way out of a dungeon and its like, where the hero is wanted outside.</summary>
    void LeadOut(Action goOn)
    {
        if (!_isCutOff)
            return;
        // Whoever comes to where he was going has nowhere else to go.
        WorldManager.Instance.StopHero();
        if (SceneHud.Leave())
            _afterwards = (goOn, SceneId);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("请先离开本场景再进行操作"));
    }

    /// <returns>True when he sets out.</returns>
    bool GotoNpc(Npc? npc) => npc is not null && Follow(npc.sceneId, npc);

    /// <returns>False also when he is there already.</returns>
    bool GotoScene(SceneMap scene)
    {
        if (WorldManager.Instance.worldModel is null)
            return false;
        if (scene.id != SceneId)
            return Follow(scene.id, null);
        CheckPlayerMissionSubmit();
        return false;
    }

    bool Follow(int sceneId, Npc? goal)
    {
        if (sceneId != SceneId)
        {
            if (Routes.Find(SceneId, sceneId) is not { } gates)
            {
                _isCutOff = !Routes.LeadOut(SceneId);
                return false;
            }
            _linkNpcs.AddRange(gates);
        }
        if (goal is not null)
            _linkNpcs.Add(goal);
        (InMissionMark, _isCutOff) = (_isMarked, false);
        GotoNextNpc();
        return true;
    }

    /// <summary>The gate that stands between the hero and his goal; null when he can walk there, or when none leads there.</summary>
    static NpcGate? GateTo(Npc goal)
    {
        if (Hero is not { Position: var here } || Leads(here, goal.x, goal.z))
            return null;
        return WorldManager.Instance.GetNpcView()?.GetNpcs().Values.Select(static unit => unit.GetNpc()).OfType<NpcGate>()
            .FirstOrDefault(gate => Leads(here, gate.x, gate.z) && Leads(Ground(gate.toX, gate.toY), goal.x, goal.z));

        static bool Leads(Vector3 from, float x, float z) => Navigation.Connects(from, Ground(x, z));

        static Vector3 Ground(float x, float z) => SceneGround.GetSceneStandPosition(new Vector3(x, 0, z));
    }

    void GotoCurrentSceneNpc(Npc npc)
    {
        _pathNpc = npc;
        _lastNpcPosition = null;
        var people = WorldManager.Instance.GetNpcView();
        people?.EndWaiting();
        if (people?.GetNpcUnit(npc.id) is not { } unit)
        {
            WalkTo(npc);
            return;
        }
        if (unit is DoubleTeleportUnit)
            _lastNpcPosition = unit.Node.Position;
        else if (unit is CollectUnit && !unit.Node.Active)
        {
            TellNotThere();
            return;
        }
        else
            unit.SetActiveUnit(true);
        unit.Reset();
        unit.Trigger();
    }

    void WalkTo(Npc place)
    {
        if (place is { x: 0, z: 0 })
        {
            ClearNpcPath();
            return;
        }
        var ground = SceneGround.GetSceneStandPosition(new Vector3(place.x, place.y, place.z));
        _lastNpcPosition = ground;
        Hero?.Get<PlayerView>()?.WalkToPoint(ground);
        if (place is NpcCollection or NpcMonster)
            TellNotThere();
    }

    void TellNotThere()
    {
        TipManager.AddRedTip(I18nMessagesManager.gettext("该Npc还未刷新"));
        ClearNpcPath();
    }
}
