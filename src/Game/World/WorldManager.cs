namespace Game.World;

/// <summary>Owns the scene that the hero is in.</summary>
public sealed class WorldManager
{
    public static WorldManager Instance => Lifetime.Get<WorldManager>();

    /// <summary>What is known about the scene; null between two scenes.</summary>
    public WorldModel? worldModel { get; set; }

    /// <summary>The scene's figures; null between two scenes.</summary>
    public WorldView? worldView { get; set; }

    /// <summary>The hero has come into a scene.</summary>
    public event Action<SceneDto>? OnSceneChanged;

    /// <param name="toSceneCameraId">-1 for the scene's own.</param>
    public void Enter(int sceneId, int toSceneCameraId, bool singleTeleport) => ServiceRequestAction.requestServer(
        SceneService.enter(sceneId), onSuccess: reply =>
        {
            if (reply is not SceneDto scene)
                return;
            (worldModel ??= new WorldModel()).UpdateSceneDto(scene);
            OnSceneChanged?.Invoke(scene);
        });

    public SceneObject? GetHeroView() => worldView?.heroPlayer;
}
