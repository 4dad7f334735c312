using System.Numerics;

namespace Game.World;

/// <summary>What the info file of a map says: who stands where, and where one runs into monsters.</summary>
public sealed class MapInfo
{
    public int id;
    public List<NpcConfigInfo> npc = [];

    /// <summary>Their order is what the server counts them by.</summary>
    public List<RandomTollgateInfo> randomTollgateInfo = [];

    /// <summary>How players stand when they come, as the y of a turn whose w is 1.</summary>
    public float rotationY;

    /// <summary>Nothing in this client goes by these.</summary>
    public float x, y, radius = 10;

    /// <inheritdoc cref="x"/>
    public string? grids;
}

/// <summary>Where somebody stands on a map, and what he does there.</summary>
public sealed class NpcConfigInfo
{
    public int id;
    public float x = 100, y = 100, z = 100;
    public float rotateY;
    public float scale = 1;

    /// <summary>For a gate that leads elsewhere than its row says.</summary>
    public int toSceneId, toSceneCameraID;

    /// <summary>He is there only after one story and before another; 0 for no condition.</summary>
    public int missionAppear, missionDisAppear;

    /// <summary>What he says when the hero comes near, for how long and how often.</summary>
    public string? popoMsg = "";

    public float popoStayTime, popoDelay;

    /// <summary>1 wanders about, 2 walks from point to point; anybody else stands.</summary>
    public int findPathType;

    public float randomFindPathRadius = 1, randomFindPathRunbackDelay = 1, randomFindPathAIDelay = 3;
    public List<FindPathPoint> findPathPoints = [];

    /// <summary>0 goes home from the last point at once, anything else by all the points again.</summary>
    public int assignRunBackType;

    public float assignFindPathAIDelay = 3;

    /// <summary>What he does while he stands; "" for idle.</summary>
    public string? defaultAnim = "";
}

/// <summary>A point of somebody's way, and how long he rests there.</summary>
public sealed class FindPathPoint
{
    public float x, y, z;
    public float stopTime = 1;

    public Vector3 GetVector3() => new(x, y, z);
}
