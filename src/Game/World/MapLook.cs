using System.Globalization;
using Game.Model;

namespace Game.World;

/// <summary>Gives the world the colours, the light and the sky of its map.</summary>
public static partial class MapLook
{
    /// <summary>Gives the world the colours and the sounds of a map at the player's time of day.</summary>
    /// <param name="dataInfo">The map's settings; without them the look stays.</param>
    public static void SetMapFog(MapDataInfo? dataInfo, SceneMap? sceneMap)
    {
        var scene = sceneMap is null ? "" : (sceneMap.sceneResId > 0 ? sceneMap.sceneResId : sceneMap.id).ToString(CultureInfo.InvariantCulture);
        Dress(new(dataInfo, scene, sceneMap));
    }

    /// <summary>Gives a battle the colours of its map, at the hour that it has around it.</summary>
    /// <param name="sceneId">The name of the battle's scene, which may have a light map.</param>
    /// <param name="land">Where it is fought; null for nowhere in the world.</param>
    public static void SetBattleMapFog(MapDataInfo? dataInfo, string sceneId, SceneMap? land) => Dress(new(dataInfo, sceneId, land));

    /// <summary>The hour has changed, for whatever is seen now.</summary>
    public static void FollowHour()
    {
        if (Sky.Current.Dressed is { } spot)
            Dress(spot);
    }

    /// <summary>The player's time of day, unless it is always the same there: 0 by day, 1 at dusk, 2 by night.</summary>
    internal static int PhaseOf(SceneMap? land) => land?.dayNightChange switch { 1 => 0, 2 => 2, _ => PlayerModel.Instance.DayNightIndex };

    static void Dress(Spot spot)
    {
        Sky.Current.Dressed = spot;
        var phase = PhaseOf(spot.Land);
        SetLook(spot.Map, spot.Scene, WorldManager.GameStartPlotMode ? 2 : phase);
        if (spot.Land is not null)
            LandSounds.Show(spot.Land, phase);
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
        look.Shade = setting.ambientLight;
        look.Haze = setting.hazeColor;
        look.Ink = setting.inkColor;
        look.WaterShallow = setting.shallowWaterColor;
        look.WaterDeep = setting.deepWaterColor;
        look.Lamps = setting.lamps;
        if (SceneObject.Find("Directional light")?.Get<Light>() is { } sun)
        {
            (sun.Colour, sun.Intensity) = (setting.color, setting.intensity);
            if (setting.towardsSun != default)
                sun.Node.LookAt(sun.Node.Position - setting.towardsSun);
        }
        if (!setting.fog)
            return;
        look.FogColour = setting.fogColor;
        look.FogMode = (FogMode)setting.fogMode;
        look.FogDensity = setting.fogDensity;
        look.FogStart = setting.fogStartDistance;
        look.FogEnd = setting.fogEndDistance;
        look.HaloStrength = setting.haloStrength;
    }

    /// <param name="Scene">The name of its light maps.</param>
    /// <param name="Land">Says whether the hour changes there.</param>
    sealed record Spot(MapDataInfo? Map, string Scene, SceneMap? Land);
}
