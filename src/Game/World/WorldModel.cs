using System.Globalization;
using Game.Model;

namespace Game.World;

/// <summary>The scene that is shown, its map's files and the players in it.</summary>
public sealed class WorldModel
{
    public SceneDto? sceneDto { get; private set => PlayerModel.Instance.Scene = field = value; }

    public MapDataInfo? mapDataInfo { get; private set; }

    public MapInfo? mapInfo { get; private set; }

    /// <summary>The data of the map whose land is shown, which may be another one's.</summary>
    public MapDataInfo? mapRenderInfo { get; private set; }

    /// <summary>Where the map's monsters can be met, in the order that the server counts them; null when the map has no such file.</summary>
    public List<RandomTollgateInfo>? randomTollgateInfo { get; set; }

    /// <summary>Somebody has come, gone, or begun or ended a battle.</summary>
    public event Action? OnPlayerListUpdate;

    public List<SimpleQVPlayerDto> players => sceneDto?.playerDtos ?? [];

    /// <summary>In a boss's scene: why the player may not fight now; null when he may.</summary>
    public string? BossRefusal => sceneDto is not BossActivitySceneDto { activityInfo: { } hunt } ? null
        : hunt.status == BossActivityInfoDto.BossActivityState_READY ? "活动尚未开始，请耐心等待"
        : hunt.playerInfo?.reliveCd > 0 ? "您的生命垂危，请耐心等待复活" : null;

    /// <summary>The number of the map whose land a scene shows.</summary>
    public static int MapOf(SceneDto scene) => scene.sceneMap is { sceneResId: > 0 } map ? map.sceneResId : scene.id;

    /// <summary>Takes a scene with its map's files.</summary>
    public void SetSceneDto(SceneDto dto)
    {
        sceneDto = dto;
        mapDataInfo = MapLoader.Instance.loadData(Text(dto.id));
        mapInfo = MapLoader.Instance.loadInfo(Text(dto.id));
        mapRenderInfo = MapOf(dto) == dto.id ? mapDataInfo : MapLoader.Instance.loadData(GetReourceID());
        randomTollgateInfo = mapInfo?.randomTollgateInfo;
        PlayerModel.Instance.InHuntingGround = dto.sceneMap is { sceneType: SceneMap.SceneType_Duplication } || randomTollgateInfo is [_, ..];
    }

    /// <summary>Takes a fresh record of the same scene.</summary>
    public void UpdateSceneDto(SceneDto dto)
    {
        sceneDto = dto;
        OnPlayerListUpdate?.Invoke();
    }

    public string GetReourceID() => sceneDto is { } scene ? Text(MapOf(scene)) : "";

    public string GetBattleSceneName() => "BattleScene_" + (sceneDto?.sceneMap is { gameMapId: not 0 and var map } ? map : 11);

    public SimpleQVPlayerDto? GetSimpleQVPlayerDto(string playerId) => sceneDto?.playerDtos.Find(player => player.id == playerId);

    /// <param name="isFirst">He stands before all others, where they are listed.</param>
    public void AddPlayer(SimpleQVPlayerDto playerDto, bool isFirst = false)
    {
        if (sceneDto is null || GetSimpleQVPlayerDto(playerDto.id) is not null)
            return;
        sceneDto.playerDtos.Insert(isFirst ? 0 : sceneDto.playerDtos.Count, playerDto);
        OnPlayerListUpdate?.Invoke();
    }

    public void RemovePlayer(string id)
    {
        if (GetSimpleQVPlayerDto(id) is not { } player)
            return;
        sceneDto!.playerDtos.Remove(player);
        OnPlayerListUpdate?.Invoke();
    }

    /// <param name="state">He is in a battle.</param>
    public void UpdatePlayerGameState(string playerId, bool state)
    {
        if (GetSimpleQVPlayerDto(playerId) is { } player)
            player.game = state;
        OnPlayerListUpdate?.Invoke();
    }

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
