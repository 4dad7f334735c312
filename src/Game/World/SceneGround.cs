using System.Numerics;

namespace Game.World;

/// <summary>What the figures of a scene stand on.</summary>
public static class SceneGround
{
    const float SkyHeight = 200, SkyDepth = 250;

    /// <summary>The ground below or above a point, else below the other point when one is given.</summary>
    /// <returns>The point itself where there is no ground.</returns>
    public static Vector3 GetSceneStandPosition(Vector3 position, Vector3 defaultPosition = default)
    {
        var down = new Ray(position with { Y = SkyHeight }, -Vector3.UnitY);
        if (Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var ground))
            return ground.Point;
        return defaultPosition != default && GetSceneStandPosition(defaultPosition) is var other && other != defaultPosition ? other : position;
    }
}
