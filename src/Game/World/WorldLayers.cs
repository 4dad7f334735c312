using Game.UI;

namespace Game.World;

/// <summary>The nodes that carry the world, beside the interface's own. They stand from a login to the logout.</summary>
public static class WorldLayers
{
    extension(LayerManager)
    {
        /// <summary>The parent of all figures in the scene.</summary>
        public static SceneObject? getWorldLayer() => WorldStage.Current.Layer;

        /// <summary>The parent of all that belongs to a story.</summary>
        public static SceneObject? getStoryLayer() => WorldStage.Current.StoryLayer;

        public static Camera? getWorldCamera() => WorldStage.Current.Camera;

        /// <summary>Where the world's camera looks.</summary>
        public static SceneObject? getCamPrivot() => WorldStage.Current.Pivot;

        /// <summary>Carries the two layers of the sky, in scenes that come without one of their own.</summary>
        public static SceneObject? getSkyboxTransform() => SceneObject.Find("Skybox");

        public static SceneObject? getFarSkyboxTransform() => getSkyboxTransform()?.FindChild("skybox_far");

        public static SceneObject? getNearSkyboxTransform() => getSkyboxTransform()?.FindChild("skybox_near");
    }
}
