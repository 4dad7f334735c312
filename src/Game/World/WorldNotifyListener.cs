using Game.Model;
using Game.Net;

namespace Game.World;

/// <summary>Hands what the server pushes about the scene to those who show it.</summary>
public sealed class WorldNotifyListener(WorldView view) : IDtoListenerExcute
{
    static readonly Type[] Records =
    [
        typeof(EnterSceneNotify), typeof(KickoutSceneNotify), typeof(LeaveSceneNotify), typeof(PlanWalkPointNotify), typeof(PointResetNotify),
        typeof(NpcAppearNotify), typeof(NpcDisappearNotify), typeof(NpcBusyNotify), typeof(SceneDto), typeof(PointChangeNotify),
        typeof(SceneWeatherNotify), typeof(MazeSceneDto), typeof(TextNotify),
        .. typeof(SystemNotify).Assembly.GetTypes().Where(static type => type.Name.StartsWith("SystemNoticeNotify_", StringComparison.Ordinal)),
    ];

    readonly MultipleNotifyListener _listener = new();

    /// <summary>The server has news for all players.</summary>
    public static event Action<SystemNotify>? onSystemMessageReceive
    {
        add => Lifetime.Get<Listeners>().SystemMessage += value;
        remove => Lifetime.Get<Listeners>().SystemMessage -= value;
    }

    public void Start()
    {
        foreach (var record in Records)
            _listener.AddNotify(record);
        _listener.Start(this);
        PlayerModel.Instance.OnDayNightIndexChanged += OnDayNightIndexChanged;
    }

    public void Destroy()
    {
        _listener.Stop();
        PlayerModel.Instance.OnDayNightIndexChanged -= OnDayNightIndexChanged;
    }

    public void ExcuteDto(object dto)
    {
        switch (dto)
        {
            case EnterSceneNotify { player: { } player }: view.AddNewPlayer(player); break;
            case KickoutSceneNotify { player: { } player }: view.LeavePlayer(player); break;
            case LeaveSceneNotify { player: { } player }: view.LeavePlayer(player); break;
            case PlanWalkPointNotify walk: view.PlanWalkPoint(walk); break;
            case PointResetNotify reset:
                view.ResetPlayerPoint(reset);
                break;
            case NpcAppearNotify { npcState: { } state }: view.NpcAppear(state); break;
            case NpcDisappearNotify gone: view.NpcDisapear(gone.npcId); break;
            case NpcBusyNotify busy:
                view.npcView?.UpdateNpcBusy(busy);
                break;
            case SceneDto scene: WorldManager.Instance.EnterWithSceneDto(scene, -1); break;
            case PointChangeNotify change: view.ChangePlayerPosition(change); break;
            case SceneWeatherNotify weather: view.ChangeSceneWeather(weather); break;
            case SystemNotify notice: Lifetime.Get<Listeners>().SystemMessage?.Invoke(notice); break;
        }
    }

    static void OnDayNightIndexChanged(int index)
    {
        if (WorldManager.Instance.worldModel is { } model)
            MapLook.SetMapFog(model.mapRenderInfo, model.sceneDto?.sceneMap);
    }

    sealed class Listeners
    {
        public Action<SystemNotify>? SystemMessage;
    }
}
