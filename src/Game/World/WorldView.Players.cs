using System.Numerics;
using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <content>Players who come, walk and go.</content>
public sealed partial class WorldView
{
    /// <summary>Where a figure stands until it is put on the ground.</summary>
    const float NoGround = 10;

    const float Shoulders = 0.7f, Aside = 1.2f;
    const int PlacesAround = 8;

    readonly Dictionary<string, PointChangeNotify> _changePositionPlayers = [];
    readonly Dictionary<int, NpcStateDto> _waitingNpcs = [];

    /// <summary>Whom the player waits for has only just come.</summary>
    public void AddNewPlayer(SimpleQVPlayerDto dto)
    {
        _model?.AddPlayer(dto, isFirst: true);
        AddPlayer(dto);
    }

    /// <summary>The hero himself stays until his next scene is there: without him there would be nobody to play.</summary>
    public void LeavePlayer(ShortQVPlayerDto dto)
    {
        if (dto.id == PlayerModel.Instance.GetPlayerId())
            return;
        Remove(dto.id);
        _model?.RemovePlayer(dto.id);
        AddPlayers();
    }

    public void PlanWalkPoint(PlanWalkPointNotify walk)
    {
        var playerId = string.Concat(walk.playerId);
        if (_isActive && ViewOf(playerId) is { } view)
            view.WalkToPoint(Ground(walk.x, walk.y));
        else
        {
            _changePositionPlayers.Remove(playerId);
            Note(playerId, walk.x, walk.y);
        }
    }

    /// <summary>The server puts a player back to where it believes him to be.</summary>
    public void ResetPlayerPoint(PointResetNotify reset)
    {
        if (!_isActive)
            MarkChangePosition(reset.playerId, reset.x, reset.y, -1);
        else if (reset.sceneId == _model!.sceneDto!.id && SceneGround.CanStand(reset.x, reset.y, out var place))
        {
            ViewOf(reset.playerId)?.StopWalk(place);
            PetFollowers.Instance.ResetFolloPetPosition(reset.playerId);
            MissionGuidePathFinder.Instance.LeadOn();
        }
    }

    public void ChangePlayerPosition(PointChangeNotify change)
    {
        if (!_isActive)
            MarkChangePosition(change.playerId, change.x, change.y, change.shotId);
        else if (_camera is not null && ViewOf(change.playerId) is HeroView && CameraOf(change.shotId) is { } camera)
        {
            if (!SceneGround.CanStand(change.x, change.y, out var place))
                return;
            _camera.MoveHero(place, camera);
            PetFollowers.Instance.ResetFolloPetPosition(change.playerId);
        }
        else
            Put(change, change.shotId);
    }

    public void NpcAppear(NpcStateDto dto)
    {
        if (_isActive)
            npcView?.AddNpcUnit(dto, needUpdatePosition: true);
        else
            _waitingNpcs[dto.npcId] = dto;
    }

    public void NpcDisapear(int npcId)
    {
        npcView?.RemoveNPC(npcId);
        _waitingNpcs.Remove(npcId);
        // The hero may be on his way to it.
        if (_isActive && MissionGuidePathFinder.Instance.GetNextNpc()?.id == npcId)
            MissionGuidePathFinder.Instance.LeadOn();
    }

    public void ChangeSceneWeather(SceneWeatherNotify notify)
    {
        notify.addNpcStates.ForEach(NpcAppear);
        notify.removeNpcStates.ForEach(NpcDisapear);
        WeatherController.Instance?.Take(notify.weatherId);
    }

    void Remove(string playerId)
    {
        if (_players.Remove(playerId, out var player) && player.IsAlive())
            player.Get<PlayerView>()?.DestroyMe();
    }

    /// <summary>Others have come, walked on and gone; the hero stays where he is seen.</summary>
    void RenewPlayers()
    {
        if (_model is null)
            return;
        var myId = PlayerModel.Instance.GetPlayerId();
        foreach (var id in _players.Keys.ToList())
            if (id != myId && _model.GetSimpleQVPlayerDto(id) is null)
                Remove(id);
        foreach (var player in _model.players)
        {
            AddPlayer(player);
            if (ViewOf(player.id) is not { } view || view.GetSimpleQVPlayerDto() == player)
                continue;
            view.Renew(player);
            if (player.id != myId)
                view.StopWalk(Ground(player.x, player.y));
        }
    }

    /// <summary>Somebody may have found no room until now, or have come unseen.</summary>
    void AddPlayers()
    {
        foreach (var player in _model?.players ?? [])
            AddPlayer(player);
    }

    void AddPlayer(SimpleQVPlayerDto dto)
    {
        if (!_isActive || dto.sceneId != _model!.sceneDto!.id)
            return;
        if (_players.ContainsKey(dto.id) || _players.Count > MAX_PLAYER_COUNT && !PlayerModel.Instance.isFriend(dto.id))
            return;
        var isHero = dto.id == PlayerModel.Instance.GetPlayerId();
        var figure = new SceneObject(isHero ? "hero" : "player_" + dto.id, LayerManager.getWorldLayer()) { Layer = Layers.Of("UnitLayer") };
        _players.Add(dto.id, figure);
        if (_model.mapInfo is { } map)
            figure.Rotation = Quaternion.Normalize(new Quaternion(0, map.rotationY, 0, 1));
        var entrance = _model.sceneDto.sceneMap is { } scene ? new Vector3(scene.x, NoGround, scene.y) : default;
        figure.Position = SceneGround.GetSceneStandPosition(new Vector3(dto.x, NoGround, dto.y), entrance);
        var view = isHero ? figure.Add<HeroView>() : figure.Add<PlayerView>();
        view.LoadPlayerObject(dto);
        if (isHero)
            MakeHero(figure);
        else
            figure.Active = ShowsOthers;
    }

    void MakeHero(SceneObject figure)
    {
        heroPlayer = figure;
        // A tap goes through him to whoever stands behind.
        GamePauseController.AddToPauseControl(figure);
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/NpcUI/HeroLookAtNpcPrefab") is { } eye)
            figure.AddChild(eye).LocalPosition = Vector3.Zero;
        figure.Add(new CapsuleCollider { Centre = new Vector3(0, 0.75f, 0), Radius = 0.4f, Height = 2 });
        figure.Add<JoystickTigger>();
        figure.Add<PlayerUpgradeEffect>();
        figure.Add<PlayerAutoFighting>();
    }

    /// <summary>Another player stands so close to a place that the hero could not be told from him there.</summary>
    internal bool IsTaken(Vector3 place) => _players.Values.Any(player =>
        player.IsAlive() && player != heroPlayer && Vector3.DistanceSquared(player.Position with { Y = 0 }, place with { Y = 0 }) < Shoulders * Shoulders);

    /// <summary>Others have come by the same way and stand where he would: he takes a free place beside them.</summary>
    void MakeRoom(SceneObject hero)
    {
        if (!IsTaken(hero.Position))
            return;
        for (var turn = 0; turn < PlacesAround; turn++)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau / PlacesAround);
            if (!Navigation.Nearest(hero.Position + new Vector3(cos, 0, sin) * Aside, Aside / 4, out var place) || IsTaken(place))
                continue;
            hero.Get<PlayerView>()!.StopWalk(place);
            return;
        }
    }

    /// <summary>Applies what came while the world was hidden.</summary>
    void CatchUp()
    {
        AddPlayers();
        foreach (var change in _changePositionPlayers.Values)
            Put(change, change.shotId);
        _changePositionPlayers.Clear();
        foreach (var state in _waitingNpcs.Values)
            npcView?.AddNpcUnit(state, needUpdatePosition: true);
        _waitingNpcs.Clear();
    }

    /// <param name="shotId">The view for the hero's new place; -1 leaves it as it is.</param>
    void Put(PointChangeNotify change, int shotId)
    {
        if (ViewOf(change.playerId) is not { } view || !SceneGround.CanStand(change.x, change.y, out var place))
            return;
        view.StopWalk(place);
        if (view is HeroView && shotId != -1)
        {
            if (CameraOf(shotId) is { } camera)
                _camera?.Enter(camera);
            WorldManager.Instance.VerifyWalk(place.X, place.Z, CurrentCameraId);
        }
        PetFollowers.Instance.ResetFolloPetPosition(change.playerId);
    }

    void MarkChangePosition(string playerId, float x, float y, int shotId)
    {
        _changePositionPlayers[playerId] = new PointChangeNotify { playerId = playerId, x = x, y = y, shotId = shotId };
        Note(playerId, x, y);
    }

    /// <summary>There he will stand when he is seen.</summary>
    void Note(string playerId, float x, float y)
    {
        if (_model?.GetSimpleQVPlayerDto(playerId) is { } player)
            (player.x, player.y) = (x, y);
    }

    PlayerView? ViewOf(string playerId) => GetPlayerObject(playerId)?.Get<PlayerView>();

    static Vector3 Ground(float x, float y) => SceneGround.GetSceneStandPosition(new Vector3(x, 0, y));
}
