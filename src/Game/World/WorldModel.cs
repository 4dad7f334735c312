namespace Game.World;

/// <summary>The scene that is shown and the players in it.</summary>
public sealed class WorldModel
{
    public SceneDto? sceneDto { get; private set; }

    /// <summary>Where the map's monsters can be met, in the order that the server counts them; null when the map has no such file.</summary>
    public List<RandomTollgateInfo>? randomTollgateInfo { get; set; }

    public void UpdateSceneDto(SceneDto dto) => sceneDto = dto;

    public SimpleQVPlayerDto? GetSimpleQVPlayerDto(string playerId) => sceneDto?.playerDtos.Find(player => player.id == playerId);

    public void UpdateSameScenePlayerGrade(PlayerExpNotify notify)
    {
        foreach (var player in sceneDto?.playerDtos ?? [])
            if (player.id == notify.playerId)
                player.grade = notify.grade;
    }
}
