/*
 * Holds a loaded object; its scene view is null for other types.
 */
namespace Game.Assets;

/// <summary>A loaded asset.</summary>
public sealed record AssetBase(object asset)
{
    public SceneObject? assetSceneObject => asset as SceneObject;
}
