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
        SetLook(dataInfo, WorldManager.GameStartPlotMode ? 2 : phase);
    }

    /// <summary>Gives a battle the colours of its map, the night's when it has them.</summary>
    public static void SetBattleMapFog(MapDataInfo? dataInfo) => SetLook(dataInfo, 2);

    /// <summary>The ground below or above a point, else below the other point when one is given.</summary>
    /// <returns>The point itself where there is no ground.</returns>
    public static Vector3 GetSceneStandPosition(Vector3 position, Vector3 defaultPosition = default)
    {
        var down = new Ray(position with { Y = SkyHeight }, -Vector3.UnitY);
        if (Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var ground))
            return ground.Point;
        return defaultPosition == default ? position : GetSceneStandPosition(defaultPosition);
    }

    static void SetLook(MapDataInfo? map, int phase)
    {
        if (map?.renderSettingInfos is not [var first, ..] settings)
            return;
        var setting = phase < settings.Count ? settings[phase] : first;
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
