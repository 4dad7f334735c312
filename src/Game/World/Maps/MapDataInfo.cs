using System.Numerics;

namespace Game.World;

/// <summary>What the data file of a map says: cameras, story zones, and how it looks at each time of day.</summary>
public sealed class MapDataInfo
{
    public int id;
    public List<CameraConfigInfo> cameras = [];
    public List<StoryConfigInfo> storys = [];

    /// <summary>By day, at dusk and at night; a map may have fewer.</summary>
    public List<RenderSettingInfo> renderSettingInfos = [];
}

/// <summary>One way to look at a map.</summary>
public sealed record CameraConfigInfo
{
    public int id;
    public Vector3 lookAtPosition;

    /// <summary>In degrees around the point, and up from the ground.</summary>
    public float panAngle, tiltAngle = 90;

    public float distance = 50;

    /// <summary>The one that a map begins with.</summary>
    public bool init;

    /// <summary>Looks at the hero wherever he goes.</summary>
    public bool follow;

    /// <summary>Seconds that the camera glides when it changes to this view; with 0 the screen fades.</summary>
    public int movieFrameTime;

    /// <summary>No weather is to be seen.</summary>
    public bool overpassWeather;

    public List<CameraTriggerInfo> cameraTriggerList = [];
}

/// <summary>A box in which the camera changes to the view that it belongs to.</summary>
public sealed class CameraTriggerInfo
{
    public Vector3 position, rotation, size;

    /// <summary>Where the hero is put then; nowhere at the origin.</summary>
    public Vector3 initPersonPoint;
}

/// <summary>A place where a story begins, for a player whose mission is ready to be handed in.</summary>
public sealed class StoryConfigInfo
{
    public int storyId, missionID;
    public Vector3 position;
    public float radius = 1;
}

/// <summary>Light, air and water at one time of day.</summary>
public sealed class RenderSettingInfo
{
    public bool fog;
    public int fogMode;
    public float fogDensity, fogStartDistance, fogEndDistance, haloStrength, intensity;
    public Colour fogColor, ambientLight, color, hazeColor, inkColor, shallowWaterColor, deepWaterColor;

    /// <summary>How bright lanterns and windows are, from 0 to 1.</summary>
    public float lamps;

    public Vector3 towardsSun;

    /// <summary>A colour that lies over the whole picture, on one of two masks.</summary>
    public int camerMaskType = 1;

    public Colour camerMaskColor;

    /// <summary>What the sky's two layers are painted with; a layer without is hidden.</summary>
    public string? middleGroundMaterialPath, skyBoxMaterialPath;

    /// <summary>Nothing in this client goes by them.</summary>
    public List<string> hideEffects = [];
}
