using Game.Model;

namespace Game.World;

/// <summary>Writes what happens in a scene into its record, as long as nobody of it is shown.</summary>
static class SceneNews
{
    public static void Note(SceneDto scene, object news)
    {
        switch (news)
        {
            case EnterSceneNotify { player: { } player }:
                Leave(scene, player.id);
                if (!scene.playerDtos.Exists(listed => listed.id == player.id))
                    scene.playerDtos.Insert(0, player);
                break;
            case KickoutSceneNotify { player: { } player }: Leave(scene, player.id); break;
            case LeaveSceneNotify { player: { } player }: Leave(scene, player.id); break;
            case PlanWalkPointNotify walk: Put(scene, string.Concat(walk.playerId), walk.x, walk.y); break;
            case PointResetNotify reset: Put(scene, reset.playerId, reset.x, reset.y); break;
            case PointChangeNotify change: Put(scene, change.playerId, change.x, change.y, change.shotId); break;
            case NpcAppearNotify { npcState: { } state }: Appear(scene, state); break;
            case NpcDisappearNotify gone: Disappear(scene, gone.npcId); break;
            case NpcBusyNotify busy:
                foreach (var state in StatesOf(scene).SelectMany(static states => states).Where(state => state.npcId == busy.npcMonsterId))
                    state.busy = busy.busy;
                break;
            case SceneWeatherNotify weather:
                (scene.weatherId, scene.weather) = (weather.weatherId, weather.weather);
                weather.addNpcStates.ForEach(state => Appear(scene, state));
                weather.removeNpcStates.ForEach(id => Disappear(scene, id));
                break;
        }
    }

    /// <summary>The hero himself stays: he is on his way there.</summary>
    static void Leave(SceneDto scene, string playerId)
    {
        if (playerId != PlayerModel.Instance.GetPlayerId())
            scene.playerDtos.RemoveAll(player => player.id == playerId);
    }

    static void Put(SceneDto scene, string playerId, float x, float y, int shotId = -1)
    {
        if (scene.playerDtos.Find(player => player.id == playerId) is not { } player || !float.IsFinite(x) || !float.IsFinite(y))
            return;
        (player.x, player.y) = (x, y);
        if (shotId < 0)
            return;
        player.shotId = shotId;
        if (playerId == PlayerModel.Instance.GetPlayerId())
            WorldManager.Instance.ComeByView(shotId);
    }

    static void Appear(SceneDto scene, NpcStateDto state)
    {
        Disappear(scene, state.npcId);
        (scene.commonNpcStates ??= []).Add(state);
    }

    static void Disappear(SceneDto scene, int npcId)
    {
        foreach (var states in StatesOf(scene))
            states.RemoveAll(state => state.npcId == npcId);
    }

    static IEnumerable<List<NpcStateDto>> StatesOf(SceneDto scene) => [scene.personalNpcStates ?? [], scene.commonNpcStates ?? []];
}
