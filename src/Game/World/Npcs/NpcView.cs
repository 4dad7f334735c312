using Game.Model;
using Game.UI;

namespace Game.World;

/// <summary>The people, monsters, gates and things of the scene.</summary>
public sealed class NpcView
{
    readonly Dictionary<int, TriggerNpcUnit> _npcs = [];
    readonly Queue<TriggerNpcUnit> _loadNpcUnitPool = [];
    readonly List<TriggerNpcUnit> _hidden = [];
    WorldModel _model = null!;
    RandomTollgateTrigger? _encounters;
    bool _worldSceneFinish, _isStopped;

    /// <summary>Whether they notice the hero; not while something else has the player's attention.</summary>
    public static bool EnableTrigger => !UIManager.UILOCK && UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD
        && !ModuleManager.Instance.FullScreens.IsHeld && !Attention.IsHeld;

    /// <summary>Held by what the player has to answer or to wait for before his hero meets anybody else.</summary>
    public static Holds Attention => Lifetime.Get<PlayersAttention>().Holds;

    public IReadOnlyDictionary<int, TriggerNpcUnit> GetNpcs() => _npcs;

    public void Start(WorldModel model, SceneObject? hero)
    {
        _model = model;
        _encounters = new RandomTollgateTrigger(model.randomTollgateInfo ?? [], hero);
        foreach (var state in States(model.sceneDto!))
            AddNpcUnit(state, needUpdatePosition: true);
        foreach (var npc in DataCache.getArrayByCls<Npc>() ?? [])
            if (npc.sceneId == model.sceneDto!.id && npc is not (NpcVariable or NpcRandom))
                AddNpcUnit(npc, needUpdatePosition: true);
    }

    /// <summary>After a new login: monsters and plants that are no longer there go.</summary>
    public void UpdateSceneDto()
    {
        var states = States(_model.sceneDto!).ToList();
        foreach (var state in states)
            AddNpcUnit(state, needUpdatePosition: false);
        foreach (var (id, unit) in _npcs.ToList())
            if (unit.GetNpc() is NpcVariable && !states.Exists(state => state.npcId == id))
                RemoveNPC(id);
    }

    public void AddNpcUnit(NpcStateDto state, bool needUpdatePosition)
    {
        if ((state.npc ?? DataCache.getDtoByCls<Npc>(state.npcId)) is not { } npc)
        {
            Log.Error("npc data error,npc id = " + state.npcId);
            return;
        }
        if (needUpdatePosition && float.IsFinite(state.x) && float.IsFinite(state.y))
            (npc.x, npc.z) = (state.x, state.y);
        AddNpcUnit(npc, needUpdatePosition);
        switch (GetNpcUnit(npc.id))
        {
            case MonsterUnit monster: monster.IsBusy = state.busy; break;
            case ResourceCollectUnit point: point.State = state as ResourceNpcStateDto; break;
            case GateUnit gate: gate.State = state as GateNpcStateDto; break;
        }
    }

    public void RemoveNPC(int npcId)
    {
        if (!_npcs.Remove(npcId, out var unit))
            return;
        _hidden.Remove(unit);
        if (unit.IsAlive())
            unit.Node.Destroy();
    }

    public TriggerNpcUnit? GetNpcUnit(int npcId) => _npcs.GetValueOrDefault(npcId) is { } unit && unit.IsAlive() ? unit : null;

    /// <summary>Whose model, name or bubble a node is.</summary>
    public TriggerNpcUnit? GetNpcUnit(SceneObject sceneObject) => sceneObject.GetAbove<TriggerNpcUnit>();

    public void UpdateNpcBusy(NpcBusyNotify notify)
    {
        if (GetNpcUnit(notify.npcMonsterId) is MonsterUnit monster)
            monster.IsBusy = notify.busy;
    }

    /// <summary>The hero goes elsewhere: nobody waits for him any more, and all may be triggered again.</summary>
    public void ResetWaitingTrigger()
    {
        foreach (var unit in _npcs.Values)
            if (unit is { IsReady: false } or { IsAwaited: true })
                unit.Reset();
    }

    /// <summary>The hero is led elsewhere: whoever waited for him would stop him as he passes.</summary>
    public void EndWaiting()
    {
        foreach (var unit in _npcs.Values)
            if (unit.IsAwaited)
                unit.Reset();
    }

    public void Play()
    {
        _isStopped = false;
        ResetWaitingTrigger();
        _encounters?.Play();
        foreach (var unit in _hidden)
            if (unit.IsAlive())
                unit.SetActiveUnit(true);
        _hidden.Clear();
    }

    public void Stop()
    {
        _isStopped = true;
        _encounters?.Stop();
        foreach (var unit in _npcs.Values)
            if (unit.IsAlive() && unit.Node.Active)
            {
                _hidden.Add(unit);
                unit.SetActiveUnit(false);
            }
    }

    /// <summary>Somebody was hidden for a while, and is seen again as soon as the others are.</summary>
    public void Return(TriggerNpcUnit unit)
    {
        if (_isStopped)
            _hidden.Add(unit);
        else
            CheckNpcPlotCondition(unit);
    }

    /// <summary>Every frame: lets them notice the hero, and prepares one of them.</summary>
    public void Tick()
    {
        if (!EnableTrigger)
            return;
        var next = MissionGuidePathFinder.Instance.GetNextNpc();
        foreach (var unit in _npcs.Values)
            if ((next is null || next.id == unit.GetNpc().id) && unit.IsAlive() && unit.Tick())
                break;
        // Somebody may just have asked for a battle with the hero: whoever lies in wait comes after him.
        if (EnableTrigger)
            _encounters?.Tick();
        if (_loadNpcUnitPool.TryDequeue(out var loaded) && loaded.IsAlive())
            loaded.LoadNpcGO();
    }

    /// <summary>The map stands: models may come, one in a frame.</summary>
    public void LoadNpcUnitGO()
    {
        _worldSceneFinish = true;
        RestoreNpcAsset();
    }

    /// <summary>The map has been let go, and so are the models.</summary>
    public void CleanNpcAsset()
    {
        foreach (var unit in _npcs.Values)
            if (unit.IsAlive())
                unit.RemoveNpcGO();
    }

    public void RestoreNpcAsset()
    {
        foreach (var unit in _npcs.Values)
            _loadNpcUnitPool.Enqueue(unit);
    }

    /// <summary>Shows and hides those who come or go with a story.</summary>
    public void OnPlotFinish(int plotId)
    {
        foreach (var unit in _npcs.Values)
            if (unit.IsAlive() && (unit.Config.missionAppear == plotId || unit.Config.missionDisAppear == plotId))
                CheckNpcPlotCondition(unit);
    }

    public void Destroy()
    {
        _encounters?.Stop();
        foreach (var id in _npcs.Keys.ToList())
            RemoveNPC(id);
    }

    static IEnumerable<NpcStateDto> States(SceneDto scene) => [.. scene.personalNpcStates ?? [], .. scene.commonNpcStates ?? []];

    void AddNpcUnit(Npc npc, bool needUpdatePosition)
    {
        if (GetNpcUnit(npc.id) is { } known)
        {
            // A monster that walks about stays where it has got to.
            if (needUpdatePosition)
                known.UpdateNpcPosition();
            return;
        }
        if (npc.sceneId != _model.sceneDto!.id)
            Log.Warning($"{npc.name} of scene {npc.sceneId} appears in {_model.sceneDto.id}");
        var config = _model.mapInfo?.npc.Find(config => config.id == npc.id);
        if (config is not null)
        {
            npc.x = config.x;
            npc.y = config.y;
            npc.z = config.z;
        }
        if (Make(npc, config ?? new NpcConfigInfo { id = npc.id, rotateY = npc.rotateY }) is not { } unit)
            return;
        var node = new SceneObject("", LayerManager.getWorldLayer()) { Layer = Layers.Of("UnitLayer") };
        node.Add(unit);
        _npcs[npc.id] = unit;
        if (_worldSceneFinish)
            _loadNpcUnitPool.Enqueue(unit);
        CheckNpcPlotCondition(unit);
    }

    static TriggerNpcUnit? Make(Npc npc, NpcConfigInfo config) => npc switch
    {
        NpcDoubleTeleport or NpcSingleTeleport => new DoubleTeleportUnit { Npc = npc, Config = config },
        NpcMaze or NpcRandom => new NpcMazeUnit { Npc = npc, Config = config },
        NpcGeneral or NpcCycleMission => new GeneralUnit { Npc = npc, Config = config },
        NpcMonster => new MonsterUnit { Npc = npc, Config = config },
        NpcCollection => new CollectUnit { Npc = npc, Config = config },
        NpcResourceCollect => new ResourceCollectUnit { Npc = npc, Config = config },
        NpcGate => new GateUnit { Npc = npc, Config = config },
        _ => null,
    };

    void CheckNpcPlotCondition(TriggerNpcUnit unit)
    {
        var (appears, leaves) = (unit.Config.missionAppear, unit.Config.missionDisAppear);
        var isThere = (appears < 1 || IsFinished(appears)) && (leaves < 1 || !IsFinished(leaves));
        unit.SetActiveUnit(isThere);
        if (!isThere)
            _hidden.Remove(unit);

        static bool IsFinished(int plot) => PlayerModel.Instance.GetPlayer().playerPlots.Contains(plot);
    }

    sealed class PlayersAttention : IPlayerState
    {
        public readonly Holds Holds = new();
    }
}
