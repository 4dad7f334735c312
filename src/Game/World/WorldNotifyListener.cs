/*
 * Brings the server's pushes about the scene to whoever needs them. ForSession makes one listener
 * for each type in Records, and they share a single WorldNotifyListener. ExcuteDto then sorts what
 * arrives: system notices go to the subscribers, a whole scene to WorldManager, and other news
 * into the record of the scene to come or, without one, to the view of the shown scene through
 * Show. News that names a different scene is dropped by IsOf.
 */
using Game.Net;

namespace Game.World;

/// <summary>
/// Hands what the server pushes about the scene to those who show it. While the next scene is under way it is that one's news,
/// and goes into its record.
/// </summary>
public sealed class WorldNotifyListener : IDtoListenerExcute
{
    /// <summary>
    /// A new kind of scene news needs its type here and a case in Show, or it is silently lost.
    /// Subclasses of SystemNotify are found by reflection, but only in its own assembly.
    /// </summary>
    static readonly Type[] Records =
    [
        typeof(EnterSceneNotify), typeof(KickoutSceneNotify), typeof(LeaveSceneNotify), typeof(PlanWalkPointNotify), typeof(PointResetNotify),
        typeof(NpcAppearNotify), typeof(NpcDisappearNotify), typeof(NpcBusyNotify), typeof(SceneDto), typeof(PointChangeNotify),
        typeof(SceneWeatherNotify), typeof(MazeSceneDto),
        .. typeof(SystemNotify).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(SystemNotify))),
    ];

    /// <summary>The server has news for all players.</summary>
    public static event Action<SystemNotify>? onSystemMessageReceive
    {
        add => Lifetime.Get<Listeners>().SystemMessage += value;
        remove => Lifetime.Get<Listeners>().SystemMessage -= value;
    }

    /// <summary>One for each kind of news.</summary>
    internal static IEnumerable<BaseDtoListener> ForSession()
    {
        var world = new WorldNotifyListener();
        // Select is lazy, so each enumeration makes new listeners around the same world.
        return Records.Select(record => new BaseDtoExcuteListener(record, world));
    }

    public void ExcuteDto(object dto)
    {
        var world = WorldManager.Instance;
        switch (dto)
        {
            case SystemNotify notice: Lifetime.Get<Listeners>().SystemMessage?.Invoke(notice); break;
            case SceneDto scene: world.Send(scene); break;
            // Must stand before the shown scene's case: with scene 7 shown and 12 to come, news of
            // 7 ends here unused.
            case var _ when world.SceneToCome is { } next:
                if (IsOf(next, dto))
                    SceneNews.Note(next, dto);
                break;
            // NpcBusyNotify and PointChangeNotify give IsOf no scene id, so they pass for
            // whichever scene is current.
            case var _ when world is { worldView: { } view, worldModel.sceneDto: { } shown } && IsOf(shown, dto):
                // The record is changed before the view. Players who come or go are missing here
                // because the view updates the model's list itself.
                if (dto is NpcAppearNotify or NpcDisappearNotify or NpcBusyNotify or SceneWeatherNotify)
                    SceneNews.Note(shown, dto);
                Show(view, dto);
                break;
        }
    }

    /// <summary>News may still come of a scene that the player has left, or of one that he can't enter.</summary>
    static bool IsOf(SceneDto scene, object news) => news switch
    {
        EnterSceneNotify enter => enter.player?.sceneId,
        KickoutSceneNotify kickout => kickout.scene?.id,
        LeaveSceneNotify leave => leave.scene?.id,
        PlanWalkPointNotify walk => walk.sceneId,
        PointResetNotify reset => reset.sceneId,
        NpcAppearNotify appear => appear.sceneId,
        NpcDisappearNotify gone => gone.sceneId,
        SceneWeatherNotify weather => weather.sceneId,
        _ => null,
    } is not { } id || id == scene.id;

    /// <summary>
    /// A notice whose player or npcState is null matches no case and does nothing.
    /// </summary>
    static void Show(WorldView view, object dto)
    {
        switch (dto)
        {
            case EnterSceneNotify { player: { } player }: view.AddNewPlayer(player); break;
            case KickoutSceneNotify { player: { } player }: view.LeavePlayer(player); break;
            case LeaveSceneNotify { player: { } player }: view.LeavePlayer(player); break;
            case PlanWalkPointNotify walk: view.PlanWalkPoint(walk); break;
            case PointResetNotify reset: view.ResetPlayerPoint(reset); break;
            case NpcAppearNotify { npcState: { } state }: view.NpcAppear(state); break;
            case NpcDisappearNotify gone: view.NpcDisapear(gone.npcId); break;
            case NpcBusyNotify busy: view.npcView?.UpdateNpcBusy(busy); break;
            case PointChangeNotify change: view.ChangePlayerPosition(change); break;
            case SceneWeatherNotify weather: view.ChangeSceneWeather(weather); break;
        }
    }

    sealed class Listeners
    {
        public Action<SystemNotify>? SystemMessage;
    }
}
