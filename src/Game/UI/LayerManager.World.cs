namespace Game.UI;

/// <content>The nodes that carry the world. They stand from a login to the logout.</content>
public static partial class LayerManager
{
    /// <summary>The parent of all figures in the scene.</summary>
    public static SceneObject? getWorldLayer() => WorldStage.Current.Layer;

    public static Camera? getWorldCamera() => WorldStage.Current.Camera;

    /// <summary>Where the world's camera looks.</summary>
    public static SceneObject? getCamPrivot() => WorldStage.Current.Pivot;
}
