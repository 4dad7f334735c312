namespace Game.World;

/// <summary>
/// The ways from scene to scene through the gates that lead both ways. A step costs as much as the scenes' ids differ, since
/// those of one province lie close together. Of two that cost the same, the one with fewer gates is shorter.
/// </summary>
sealed class SceneRoutes
{
    /// <summary>By the scene that they stand in; one to each neighbour.</summary>
    readonly Dictionary<int, List<NpcDoubleTeleport>> _gates = [];

    public SceneRoutes()
    {
        foreach (var scene in DataCache.getArrayByCls<SceneMap>() ?? [])
            _gates[scene.id] = [];
        foreach (var gate in (DataCache.getArrayByCls<Npc>() ?? []).OfType<NpcDoubleTeleport>())
        {
            if (!_gates.TryGetValue(gate.sceneId, out var others) || !_gates.ContainsKey(gate.toSceneId))
                continue;
            if (gate.sceneId == gate.toSceneId)
                Log.Warning($"Gate {gate.id} leads back to its own scene {gate.sceneId}");
            else if (!others.Exists(other => other.toSceneId == gate.toSceneId))
                others.Add(gate);
        }
    }

    /// <summary>False in a dungeon, a maze or the land of a guild. The gates between a dungeon's layers lead on, but never back.</summary>
    public bool LeadOut(int scene) => _gates.GetValueOrDefault(scene)?.Exists(gate => Find(gate.toSceneId, scene) is not null) is true;

    /// <returns>The gates to go through, in their order; null when no way leads there.</returns>
    public List<NpcDoubleTeleport>? Find(int from, int to)
    {
        if (!_gates.ContainsKey(from) || !_gates.ContainsKey(to))
            return null;
        var entries = new Dictionary<int, NpcDoubleTeleport>();
        var done = new HashSet<int>();
        var open = new PriorityQueue<(int Scene, int Cost, int Gates, NpcDoubleTeleport? Entry), (int Cost, int Gates)>([((from, 0, 0, null), default)]);
        while (open.TryDequeue(out var step, out _))
        {
            if (!done.Add(step.Scene))
                continue;
            if (step.Entry is not null)
                entries[step.Scene] = step.Entry;
            if (step.Scene == to)
                return Collect(entries, from, to);
            foreach (var gate in _gates[step.Scene])
            {
                var cost = step.Cost + Math.Abs(gate.toSceneId - step.Scene);
                open.Enqueue((gate.toSceneId, cost, step.Gates + 1, gate), (cost + Math.Abs(to - gate.toSceneId), step.Gates + 1));
            }
        }
        return null;
    }

    static List<NpcDoubleTeleport> Collect(Dictionary<int, NpcDoubleTeleport> entries, int from, int to)
    {
        List<NpcDoubleTeleport> way = [];
        for (var scene = to; scene != from; scene = way[^1].sceneId)
            way.Add(entries[scene]);
        way.Reverse();
        return way;
    }
}
