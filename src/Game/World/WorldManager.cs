namespace Game.World;

/// <summary>Owns the scene that the hero is in.</summary>
public sealed class WorldManager
{
    public static WorldManager Instance => Lifetime.Get<WorldManager>();

    /// <summary>What is known about the scene; null between two scenes.</summary>
    public WorldModel? worldModel { get; set; }

    /// <summary>The scene's figures; null between two scenes.</summary>
    public WorldView? worldView { get; set; }

    public SceneObject? GetHeroView() => worldView?.heroPlayer;
}
