using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>
/// The figures of the scene. While a battle or story hides the world it only notes what the server pushes, and catches up
/// when the world is back.
/// </summary>
public sealed partial class WorldView
{
    readonly Dictionary<string, SceneObject> _players = [];
    WorldModel? _model;
    CameraController? _camera;
    bool _isActive;

    /// <summary>How many other players are shown at most.</summary>
    public static int MAX_PLAYER_COUNT => SystemSetting.LowMemory ? 10 : 25;

    /// <summary>No scene has begun since the login.</summary>
    public static bool FirstEnter { get => State.IsFirst; set => State.IsFirst = value; }

    /// <summary>The view that the server is told with the hero's place.</summary>
    public static int CurrentCameraId { get => State.Camera; private set => State.Camera = value; }

    /// <summary>The view in use, for who places things on a map; 0 without one.</summary>
    public static int CurrentHeroCameraId => LayerManager.getWorldCamera()?.Node.Get<CameraController>()?.camInfo?.id ?? 0;

    /// <summary>False while a dialogue hides all but the hero.</summary>
    public static bool ShowOtherPlayer { get => State.ShowsOthers; set => State.ShowsOthers = value; }

    static Session State => Lifetime.Get<Session>();

    /// <summary>The same, and what the player has chosen.</summary>
    internal static bool ShowsOthers => ShowOtherPlayer && SystemSetting.ShowPlayer;

    public SceneObject? heroPlayer { get => field.IsAlive() ? field : null; internal set; }

    public NpcView? npcView { get; private set; }

    public Dictionary<string, SceneObject> GetCurrentPlayersObjDic() => _players;

    public SceneObject? GetPlayerObject(string playerId) =>
        _players.GetValueOrDefault(playerId) is { } player && player.IsAlive() ? player : null;

    /// <summary>The map stands: brings everybody in.</summary>
    /// <param name="toCameraId">-1 for the map's own view.</param>
    public void Start(WorldModel model, int toCameraId)
    {
        (_model, _isActive) = (model, true);
        _camera = LayerManager.getWorldCamera()?.Node.Get<CameraController>();
        var myId = PlayerModel.Instance.GetPlayerId();
        // The hero and his friends first, so that they are never those too many.
        foreach (var player in model.players.OrderBy(player => player.id != myId).ThenBy(static player => !PlayerModel.Instance.isFriend(player.id)).ToList())
            AddPlayer(player);
        if (heroPlayer is not null)
            MakeRoom(heroPlayer);
        npcView = new NpcView();
        npcView.Start(model, heroPlayer);
        if (_camera is not null)
            _camera.heroGO = heroPlayer;
        ChooseCamera(toCameraId);
        if (heroPlayer is { Position: var place })
        {
            WorldManager.Instance.PlanWalk(place.X, place.Z);
            WorldManager.Instance.VerifyWalk(place.X, place.Z, CurrentCameraId);
        }
        BeginReports();
        WorldStage.Current.IsLeft = false;
        UIManager.Instance.StartWorldTrigger();
        var isFirst = FirstEnter;
        FirstEnter = false;
        if (isFirst)
            BeginSession();
        WorldManager.Instance.TellArrived(model.sceneDto!, isFirst);
    }

    public void Play()
    {
        if (_isActive || _model is null)
            return;
        _isActive = true;
        npcView?.Play();
        CatchUp();
    }

    public void Stop()
    {
        if (!_isActive)
            return;
        _isActive = false;
        npcView?.Stop();
    }

    /// <summary>After a new login: what has happened while nobody told of it.</summary>
    public void UpdateSceneDto()
    {
        RenewPlayers();
        npcView?.UpdateSceneDto();
        // The hero's last steps may have been lost with the link.
        BeginReports();
    }

    void BeginReports() => LayerManager.getWorldLayer()?.Get<WorldClickChecker>()?.Take(npcView, heroPlayer);

    /// <summary>All of the map is there: people get their models.</summary>
    public void CallFinishAllMap() => npcView?.LoadNpcUnitGO();

    /// <summary>Notes how the map is looked at, unless the next login begins elsewhere: that scene's view is still wanted then.</summary>
    internal static void NoteCamera(CameraConfigInfo view)
    {
        if (WorldManager.Instance.worldModel?.sceneDto?.sceneMap is not { loginSceneId: not 0 })
            CurrentCameraId = view.id;
    }

    /// <summary>Follows the setting, and the dialogue that hides all but the hero.</summary>
    public void CheckPlayerShowOrHide()
    {
        foreach (var player in _players.Values)
            if (player.IsAlive() && player != heroPlayer)
                player.Active = ShowsOthers;
    }

    /// <summary>Whether names float over the players' heads.</summary>
    public void ShowNames(bool isShown)
    {
        foreach (var player in _players.Values)
            if (player.IsAlive())
                player.Get<PlayerNameAndTitle>()?.Show(isShown);
    }

    /// <summary>Dresses the hero from the player's record.</summary>
    public void ResetPlayerDress()
    {
        var player = PlayerModel.Instance.GetPlayer();
        heroPlayer?.Get<PlayerView>()?.WearDress(player.dress, player.gender);
    }

    public void destroy()
    {
        _isActive = false;
        if (_camera.IsAlive())
            _camera.Forget();
        foreach (var player in _players.Values)
            if (player.IsAlive())
                player.Get<PlayerView>()?.DestroyMe();
        _players.Clear();
        npcView?.Destroy();
        if (LayerManager.getWorldLayer() is not { } layer)
            return;
        layer.DestroyChildren();
    }

    static void BeginSession()
    {
        // Before anybody else asks for something.
        ServiceRequestAction.requestServer(PlayerService.logon());
        WorldManager.Instance.TellBegun();
        PlayerModel.Instance.NewPlayerMode = false;
    }

    /// <summary>Looks at the map as wanted, else as the player did last, else as the map begins.</summary>
    void ChooseCamera(int cameraId)
    {
        if (FirstEnter && !PlayerModel.Instance.NewPlayerMode && _model!.sceneDto!.sceneMap is not { loginSceneId: not 0 })
            cameraId = PlayerModel.Instance.GetPlayer().shotId;
        if (_model!.mapDataInfo is not { } map)
            return;
        foreach (var view in map.cameras)
        {
            view.movieFrameTime = 0;
            foreach (var box in view.cameraTriggerList)
                MapCameraTrigger.Add(view, box);
        }
        if (CameraOf(cameraId) is { } chosen)
            _camera?.Enter(chosen);
    }

    CameraConfigInfo? CameraOf(int id) =>
        _model?.mapDataInfo?.cameras is { } views ? views.FindLast(view => view.id == id) ?? views.FindLast(static view => view.init) : null;

    sealed class Session
    {
        public bool IsFirst = true, ShowsOthers = true;
        public int Camera;
    }
}
