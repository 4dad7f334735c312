using Game.Assets;

namespace Game.App;

/// <summary>A model with the actions that it can play.</summary>
static class Figure
{
    const string Models = "ArtResources/Prefabs/Model/Character/", Clips = "ArtResources/Animation/Model/";

    /// <param name="model">Its path below the characters; the size for pictures from close by is taken.</param>
    /// <returns>Null when there is no such model.</returns>
    public static AnimationPlayer? Add(SceneObject parent, string model, params ReadOnlySpan<string> actions)
    {
        if (ResourceLoader.Load<SceneObject>($"{Models}{model}.near") is not { } template)
            return null;
        var player = parent.AddChild(template).GetOrAdd<AnimationPlayer>();
        Utility.SetPetShadow(player.Node, 0.5f);
        foreach (var action in actions)
            if (ResourceLoader.Load<AnimationClip>($"{Clips}{Path.GetFileName(model)}/{action}") is { } clip)
                player.Add(action, clip);
        return player;
    }
}
