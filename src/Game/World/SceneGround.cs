using System.Numerics;

namespace Game.World;

/// <summary>What the figures of a scene stand on.</summary>
public static class SceneGround
{
    const float SkyHeight = 200, SkyDepth = 250;

    /// <summary>From so far off the walkable land one still gets back onto it.</summary>
    const float Reach = 3;

    /// <summary>The ground below or above a point, else below the other point when one is given.</summary>
    /// <returns>The point itself where there is no ground.</returns>
    public static Vector3 GetSceneStandPosition(Vector3 position, Vector3 defaultPosition = default)
    {
        if (!float.IsFinite(position.X + position.Y + position.Z))
            return defaultPosition == default ? default : GetSceneStandPosition(defaultPosition);
        var down = new Ray(position with { Y = SkyHeight }, -Vector3.UnitY);
        if (Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var ground))
            return ground.Point;
        if (defaultPosition == default)
            return position;
        var other = GetSceneStandPosition(defaultPosition);
        return other == defaultPosition ? position : other;
    }

    /// <summary>Where somebody stands whom the server puts at a point; false when he could not walk away from there.</summary>
    public static bool CanStand(float x, float y, out Vector3 place)
    {
        place = default;
        if (float.IsFinite(x) && float.IsFinite(y) && Navigation.Nearest(place = GetSceneStandPosition(new Vector3(x, 0, y)), Reach, out _))
            return true;
        Log.Warning(FormattableString.Invariant($"Nobody can stand at ({x}, {y})"));
        return false;
    }
}
