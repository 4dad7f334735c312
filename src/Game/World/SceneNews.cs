/*
 * Applies a server notice to the SceneDto it is given, changing its lists in place. Note chooses
 * the case by the notice's type and passes departures to Leave, moves to Put, and NPC states to
 * Appear and Disappear. StatesOf joins the personal and common NPC lists, either of which may be
 * null, and QueuesAt picks out of them the player lists that a queue notice alters. DeedOf only
 * reads the same states.
 */
using Game.Model;

namespace Game.World;

/// <summary>Writes what happens in a scene into its record. Players who are shown keep theirs themselves.</summary>
static class SceneNews
{
    public static void Note(SceneDto scene, object news)
    {
        switch (news)
        {
            case EnterSceneNotify { player: { } player }:
                Leave(scene, player.id);
                // Leave has just removed an older record of anybody but the hero, so only his can
                // still be found here. His is kept and the arriving one ignored; other players get
                // the fresh record, at the front.
                if (!scene.playerDtos.Exists(listed => listed.id == player.id))
                    scene.playerDtos.Insert(0, player);
                break;
            case KickoutSceneNotify { player: { } player }: Leave(scene, player.id); break;
            case LeaveSceneNotify { player: { } player }: Leave(scene, player.id); break;
            case PlanWalkPointNotify walk: Put(scene, string.Concat(walk.playerId), walk.x, walk.y); break;
            case PointResetNotify reset: Put(scene, reset.playerId, reset.x, reset.y); break;
            // Of the three moves only this one passes a shotId, so only it can change the view.
            case PointChangeNotify change: Put(scene, change.playerId, change.x, change.y, change.shotId); break;
            case NpcAppearNotify { npcState: { } state }: Appear(scene, state); break;
            case NpcDisappearNotify gone: Disappear(scene, gone.npcId); break;
            case NpcBusyNotify busy:
                foreach (var state in StatesOf(scene).Where(state => state.npcId == busy.npcMonsterId))
                    state.busy = busy.busy;
                break;
            case SceneWeatherNotify weather:
                (scene.weatherId, scene.weather) = (weather.weatherId, weather.weather);
                weather.addNpcStates.ForEach(state => Appear(scene, state));
                // Removals come after additions: an NPC named in both lists ends up gone.
                weather.removeNpcStates.ForEach(id => Disappear(scene, id));
                break;
            // At a gate the player joins the queue of each part in the same group, whatever the
            // seat. At ore he joins one seat, and a seat number out of range yields no queue, so
            // nothing changes.
            case QueueInNotify { playerInfo: { } player } come: QueuesAt(scene, come.npcId, come.pos).ForEach(queue => queue.Add(player)); break;
            case QueueOutNotify { playerInfo: { } player } gone:
                QueuesAt(scene, gone.npcId, gone.pos).ForEach(queue => queue.RemoveAll(other => other.playerId == player.playerId));
                break;
            case ResourcePointUpdateNotify point:
                foreach (var ore in StatesOf(scene).OfType<ResourceNpcStateDto>().Where(ore => ore.npcId == point.npcId))
                {
                    ore.remainResources = point.remainResource;
                    // Where none is left nobody stays.
                    if (ore.remainResources == 0)
                        ore.seats.ForEach(static seat => seat.playerInfos.Clear());
                }
                break;
        }
    }

    /// <summary>What a player does on the guilds' battlefield: one of the Type_ constants of its posts.</summary>
    public static int DeedOf(SceneDto? scene, string playerId)
    {
        // The first post that lists the player decides. At a seat holding [A, B], A collects and B
        // defends; the first entry is there to read because Find has already matched somebody in
        // that list.
        foreach (var post in StatesOf(scene))
            if (post is GateNpcStateDto gate && gate.queue.Exists(IsHe))
                return GateUnit.Type_DefenceGate;
            else if (post is ResourceNpcStateDto ore && ore.seats.Find(seat => seat.playerInfos.Exists(IsHe)) is { } seat)
                return IsHe(seat.playerInfos[0]) ? ResourceCollectUnit.Type_Collect : ResourceCollectUnit.Type_Defence;
        return ResourceCollectUnit.Type_Null;

        bool IsHe(SeatPlayerInfoDto player) => player.playerId == playerId;
    }

    /// <summary>The hero himself stays: he is on his way there.</summary>
    static void Leave(SceneDto scene, string playerId)
    {
        if (playerId != PlayerModel.Instance.GetPlayerId())
            scene.playerDtos.RemoveAll(player => player.id == playerId);
    }

    /// <summary>
    /// An unknown player or a coordinate that is not finite leaves the whole record as it was,
    /// shotId included. A negative shotId means that the notice carries none.
    /// </summary>
    static void Put(SceneDto scene, string playerId, float x, float y, int shotId = -1)
    {
        if (scene.playerDtos.Find(player => player.id == playerId) is not { } player || !float.IsFinite(x) || !float.IsFinite(y))
            return;
        (player.x, player.y) = (x, y);
        if (shotId < 0)
            return;
        // The record gets its new place and shotId before the hero's view is switched.
        player.shotId = shotId;
        if (playerId == PlayerModel.Instance.GetPlayerId())
            WorldManager.Instance.ComeByView(shotId);
    }

    static void Appear(SceneDto scene, NpcStateDto state)
    {
        // Clearing both lists first makes the new state replace the old: a personal state with
        // npcId 7 goes, and the new one stands in the common list.
        Disappear(scene, state.npcId);
        (scene.commonNpcStates ??= []).Add(state);
    }

    static void Disappear(SceneDto scene, int npcId)
    {
        scene.personalNpcStates?.RemoveAll(state => state.npcId == npcId);
        scene.commonNpcStates?.RemoveAll(state => state.npcId == npcId);
    }

    /// <summary>Monsters, plants and posts.</summary>
    public static IEnumerable<NpcStateDto> StatesOf(SceneDto? scene) => (scene?.personalNpcStates ?? []).Concat(scene?.commonNpcStates ?? []);

    /// <summary>Who is at a seat of a place with ore, or at a gate: its parts fall together, and each knows who defends them.</summary>
    static List<List<SeatPlayerInfoDto>> QueuesAt(SceneDto scene, int npcId, int seat) => DataCache.getDtoByCls<Npc>(npcId) is NpcGate { groupId: var group }
        ? [.. StatesOf(scene).OfType<GateNpcStateDto>().Where(gate => gate.npc is NpcGate part && part.groupId == group).Select(static gate => gate.queue)]
        : [.. StatesOf(scene).OfType<ResourceNpcStateDto>().Where(ore => ore.npcId == npcId && seat >= 0 && seat < ore.seats.Count).Select(ore => ore.seats[seat].playerInfos)];
}
