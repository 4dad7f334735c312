using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.World;

/// <content>The sky's two layers and the light that is painted on a scene.</content>
public static partial class MapLook
{
    const string LightMaps = "ArtResources/LightMap/";

    /// <summary>Puts the light map of a scene in place; there may be one for each time of day, or none.</summary>
    public static void UpdateSceneLightMap(string sceneid, int dayNightIndex)
    {
        var path = Sky.Current.LightMap = $"{LightMaps}{sceneid}/LightmapFar-{sceneid}-{dayNightIndex}";
        if (LightmapManager.GetLightmapTexture(sceneid, dayNightIndex) is { } known)
            SetLightMap(known);
        else if (!ResourceLoader.IsAssetExist(path, isCollectAsset: true))
            SetLightMap(null);
        else
            ResourceLoader.LoadAsync(path, asset =>
            {
                if (asset?.asset is Texture texture)
                    LightmapManager.SetLightmapTexture(sceneid, dayNightIndex, texture);
                // Another scene may have begun meanwhile.
                if (Sky.Current.LightMap == path)
                    SetLightMap(asset?.asset as Texture);
            });
    }

    public static void SetLightMap(Texture? lightmapTexture)
    {
        var maps = SceneLook.Current.LightMaps;
        maps.Clear();
        if (lightmapTexture is not null)
            maps.Add(lightmapTexture);
    }

    /// <summary>Paints the sky's layers; one without a material is hidden.</summary>
    public static void UpdateSceneSkybox(string? nearMaterialPath, string? farMaterialPath)
    {
        Paint(LayerManager.getFarSkyboxTransform() ?? SceneObject.Find("skybox_far"), farMaterialPath,
            SkyboxManager.GetFarSkyboxMaterial, SkyboxManager.SetFarSkyboxMaterial, "Far");
        Paint(LayerManager.getNearSkyboxTransform() ?? SceneObject.Find("skybox_near"), nearMaterialPath,
            SkyboxManager.GetNearSkyboxMaterial, SkyboxManager.SetNearSkyboxMaterial, "Near");
    }

    /// <summary>Where the scene of now has its sky's layers; null when no scene has said so.</summary>
    public static SceneSkyboxData? SkyboxBasicInfo => Sky.Current.Layout;

    /// <summary>Puts the sky's layers where a scene has them.</summary>
    public static void SetSkyboxBasicInfo(SceneSkyboxData? skyboxData)
    {
        if (skyboxData is null)
            return;
        var sky = Sky.Current;
        sky.Layout = skyboxData;
        if (LayerManager.getSkyboxTransform() is not { } root)
            return;
        root.Position = new Vector3((float)skyboxData.x, (float)skyboxData.y, (float)skyboxData.z);
        Place(root.FindChild("skybox_far"), skyboxData.far);
        Place(root.FindChild("skybox_near"), skyboxData.near);
        SkyboxAspectAdapter.ApplyCurrentSkybox();
    }

    static void Paint(SceneObject? layer, string? path, Func<string, Material?> find, Action<string, Material> keep, string name)
    {
        if (layer is null)
            return;
        Sky.Current.Materials[name] = path;
        if (string.IsNullOrEmpty(path) || !layer.Active)
            layer.Active = false;
        else if (find(path) is { } known)
            Cover(known);
        else
            ResourceLoader.LoadAsync(path, asset =>
            {
                var material = asset?.asset as Material;
                if (material is not null)
                    keep(path, material);
                // Another scene may have begun meanwhile.
                if (Sky.Current.Materials.GetValueOrDefault(name) != path)
                    return;
                if (material is not null)
                    Cover(material);
                else if (layer.IsAlive())
                    layer.Active = false;
            });

        void Cover(Material material)
        {
            if (layer.IsAlive() && layer.Get<Renderer>() is { } renderer)
                renderer.SharedMaterial = material;
        }
    }

    static void Place(SceneObject? layer, SkyboxItem? place)
    {
        if (layer is null)
            return;
        layer.Active = place is not null;
        if (place is null)
            return;
        layer.LocalPosition = new Vector3((float)place.local_p_x, (float)place.local_p_y, (float)place.local_p_z);
        layer.LocalAngles = new Vector3((float)place.local_r_x, (float)place.local_r_y, (float)place.local_r_z);
        layer.LocalScale = new Vector3((float)place.local_s_x, (float)place.local_s_y, (float)place.local_s_z);
    }

    sealed class Sky
    {
        public SceneSkyboxData? Layout;
        public string LightMap = "";

        /// <summary>What each layer is to be painted with.</summary>
        public readonly Dictionary<string, string?> Materials = [];

        public Spot? Dressed;

        public static Sky Current => Lifetime.Get<Sky>();
    }
}
