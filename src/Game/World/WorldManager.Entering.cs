using Game.Assets;
using Game.Model;
using Game.UI;

namespace Game.World;

/// <content>From the record of a scene to the hero who stands in it.</content>
public sealed partial class WorldManager
{
    SceneDto? _sceneDto;

    /// <summary>Enters the scene that a record describes, also when it is the one that is shown.</summary>
    /// <inheritdoc cref="Enter"/>
    public void EnterWithSceneDto(SceneDto? dto, int toSceneCameraId)
    {
        if (dto is null)
            return;
        if (!HasLand(dto))
        {
            AbortWithoutLand();
            return;
        }
        HeroRecord.Mend(dto);
        // Whatever is told of its players from now on belongs there.
        PlayerModel.Instance.Scene = dto;
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
        {
            InBattleTempSceneDto = dto;
            return;
        }
        Guard.Run(nameof(Departed), Departed);
        var before = _sceneDto;
        var keepsHunting = before is not null && before.sceneMap?.sceneType == dto.sceneMap?.sceneType && PlayerModel.Instance.IsAutoHangUp();
        _sceneDto = dto;
        _toSceneCameraId = toSceneCameraId;
        ReportArrival(dto);
        if (!dto.explored)
            UmengAnalyticsHelper.onEvent(I18nMessagesManager.gettext("首次进入_") + dto.id);
        PlayerView.StopStepSound();
        Lock();
        UIManager.Instance.CloseOtherModule();
        MapAreasDataController.Instance.WaitChecking(() =>
        {
            var map = dto.sceneMap?.id ?? dto.id;
            if (MapAreasDataController.Instance.IsAreaComplete(Text(map)))
                Go();
            else
                LandMissing?.Invoke(new(Text(map), Go, () => Stay(Abort), IsForced: true));
        });

        void Go()
        {
            if (!HasLand(dto))
                Stay(AbortWithoutLand);
            else if (!ShowChange(dto, keepsHunting))
                Stay(Abort);
        }

        void Stay(Action abort)
        {
            // The server may have sent him on meanwhile.
            if (_sceneDto == dto)
                _sceneDto = PlayerModel.Instance.Scene = before;
            abort();
        }
    }

    /// <summary>Whether the client has the scene's land, or can load it. If not, a player in the world is told.</summary>
    public bool HasLand(SceneDto dto)
    {
        var land = WorldModel.MapOf(dto);
        return !MapAreasDataController.Instance.IsAreaComplete(Text(land)) || CheckSceneAsset(land);
    }

    /// <summary>The server has put the hero somewhere else in the scene to come, where it is looked at in another way.</summary>
    internal void ComeByView(int shotId) => _toSceneCameraId = shotId;

    /// <summary>The server sends him elsewhere. Before his first scene he has to come by himself.</summary>
    internal void Send(SceneDto dto)
    {
        if (_sceneDto is not null)
            EnterWithSceneDto(dto, -1);
    }

    /// <summary>A fresh record of the scene that is shown; its map and figures stay.</summary>
    public void UpdateSceneDto(SceneDto dto)
    {
        if (worldView is null)
            return;
        // A record that leaves the hero out says nothing new of him.
        if (worldModel?.GetSimpleQVPlayerDto(PlayerModel.Instance.GetPlayerId()) is { } hero && !dto.playerDtos.Exists(player => player.id == hero.id))
            dto.playerDtos.Add(hero);
        _sceneDto = dto;
        worldModel?.UpdateSceneDto(dto);
        worldView.UpdateSceneDto();
        SceneHud.Show(dto);
        WeatherController.Instance?.Take(dto.weatherId);
    }

    /// <summary>The server says where a player is who has connected again. A new one hears his story to its end first.</summary>
    public void Return(SceneDto dto)
    {
        if (GameStartPlotMode)
            return;
        var me = dto.playerDtos.Find(static player => player.id == PlayerModel.Instance.GetPlayerId());
        if (SceneToCome is null && worldModel?.sceneDto?.id == dto.id)
            UpdateSceneDto(dto);
        else
            EnterWithSceneDto(dto, -1);
        if (me is not null)
            PlayerModel.Instance.CatchUp(me);
    }

    /// <summary>The player logs out.</summary>
    public void ForceDestroy()
    {
        Exit();
        _sceneDto = InBattleTempSceneDto = null;
        GameStartPlotMode = false;
        Unlock();
        Resume();
        WorldStage.Current.Remove();
        WorldView.FirstEnter = true;
    }

    void ReportArrival(SceneDto dto)
    {
        if (dto.playerDtos.Find(static player => player.id == PlayerModel.Instance.GetPlayerId()) is not { } me)
            return;
        if (_toSceneCameraId == -1 && me.shotId >= 0)
            _toSceneCameraId = me.shotId;
        if (_toSceneCameraId < 0)
            return;
        VerifyWalk(me.x, me.y, _toSceneCameraId);
    }

    /// <returns>False when there is no screen for it.</returns>
    bool ShowChange(SceneDto dto, bool keepsHunting)
    {
        var isLoaded = false;
        return SceneChangeEffect.Show(dto, Renew, (allFinish, isAutoHangUp) =>
        {
            if (!allFinish || isLoaded)
                return;
            isLoaded = true;
            OnLoadMapFinish(isAutoHangUp);
        }, keepsHunting);
    }

    /// <summary>The screen is black: the old figures go, and new ones wait for their map.</summary>
    void Renew()
    {
        GameDebuger.Log("StartLoadMap");
        Exit();
        WorldStage.Build();
        (worldModel, worldView) = (new WorldModel(), new WorldView());
    }

    /// <summary>Puts a scene there that no server has sent.</summary>
    internal void Put(WorldModel? model, WorldView? view = null) => (worldModel, worldView) = (model, view);

    void Exit()
    {
        worldView?.destroy();
        (worldModel, worldView) = (null, null);
    }

    void OnLoadMapFinish(bool isAutoHangUp)
    {
        // The player may have logged out meanwhile.
        if (_sceneDto is not { } scene || worldModel is null || worldView is null)
            return;
        try
        {
            ReadyMap(scene);
        }
        finally
        {
            Resume();
        }
        worldView.CallFinishAllMap();
        SceneHud.Show(scene);
        PlayerModel.Instance.SetAutoHangUp(isAutoHangUp);
    }

    void ReadyMap(SceneDto scene)
    {
        Unlock();
        _isLandGone = false;
        worldModel!.SetSceneDto(scene);
        MapLook.SetMapFog(worldModel.mapRenderInfo, scene.sceneMap);
        worldView!.Start(worldModel, _toSceneCameraId);
        OnSceneChanged?.Invoke(scene);
        LoadWorldSceneMusic();
        RequestLoadingTip.ForceStopAll("WorldManager.ReadyMap");
    }
}
