using System.Globalization;
using System.Numerics;

namespace Game.Core;

public static partial class AppUtils
{
    const float SkyHeight = 200, SkyDepth = 250;

    /// <summary>Gives the world the colours of a map at the player's time of day.</summary>
    /// <param name="dataInfo">The map's settings; without them the look stays.</param>
    public static void SetMapFog(MapDataInfo? dataInfo, SceneMap? sceneMap)
    {
        var phase = sceneMap?.dayNightChange switch { 1 => 0, 2 => 2, _ => PlayerModel.Instance.DayNightIndex };
        var scene = sceneMap is null ? "" : (sceneMap.sceneResId > 0 ? sceneMap.sceneResId : sceneMap.id).ToString(CultureInfo.InvariantCulture);
        SetLook(dataInfo, scene, WorldManager.GameStartPlotMode ? 2 : phase);
    }

    /// <summary>Gives a battle the colours of its map, the night's when it has them.</summary>
    /// <param name="sceneId">The name of the battle's scene, which may have a light map.</param>
    public static void SetBattleMapFog(MapDataInfo? dataInfo, string sceneId = "") => SetLook(dataInfo, sceneId, 2);

    /// <summary>The ground below or above a point, else below the other point when one is given.</summary>
    /// <returns>The point itself where there is no ground.</returns>
    public static Vector3 GetSceneStandPosition(Vector3 position, Vector3 defaultPosition = default)
    {
        var down = new Ray(position with { Y = SkyHeight }, -Vector3.UnitY);
        if (Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var ground))
            return ground.Point;
        return defaultPosition == default ? position : GetSceneStandPosition(defaultPosition);
    }

    /// <summary>A way for an effect of the interface, which wavers up and down.</summary>
    /// <param name="pCount">Points between the two ends.</param>
    /// <param name="pointDeviation">How far each may lie above or below the straight line.</param>
    public static Vector3[] GenerateRandomPath(Vector3 origin, Vector3 target, int pCount, float pointDeviation)
    {
        target.Z = origin.Z;
        var path = new Vector3[pCount + 2];
        for (var i = 0; i < path.Length; i++)
            path[i] = Vector3.Lerp(origin, target, i / (pCount + 1f));
        for (var i = 1; i <= pCount; i++)
            path[i].Y += (Random.Shared.NextSingle() * 2 - 1) * pointDeviation;
        return path;
    }

    static void SetLook(MapDataInfo? map, string sceneId, int phase)
    {
        if (map?.renderSettingInfos is not [var first, ..] settings)
        {
            SetLightMap(null);
            if (map is not null)
                CameraMask.TintScene(null);
            return;
        }
        var setting = phase < settings.Count ? settings[phase] : first;
        CameraMask.TintScene(setting);
        UpdateSceneSkybox(setting.middleGroundMaterialPath, setting.skyBoxMaterialPath);
        UpdateSceneLightMap(sceneId, phase);
        var look = SceneLook.Current;
        look.Fog = setting.fog;
        (look.Shade, look.Haze, look.Ink) = (setting.ambientLight, setting.hazeColor, setting.inkColor);
        (look.WaterShallow, look.WaterDeep, look.Lamps) = (setting.shallowWaterColor, setting.deepWaterColor, setting.lamps);
        if (SceneObject.Find("Directional light")?.Get<Light>() is { } sun)
        {
            (sun.Colour, sun.Intensity) = (setting.color, setting.intensity);
            if (setting.towardsSun != default)
                sun.Node.LookAt(sun.Node.Position - setting.towardsSun);
        }
        if (!setting.fog)
            return;
        (look.FogColour, look.FogMode, look.FogDensity) = (setting.fogColor, (FogMode)setting.fogMode, setting.fogDensity);
        (look.FogStart, look.FogEnd, look.HaloStrength) = (setting.fogStartDistance, setting.fogEndDistance, setting.haloStrength);
    }
}
