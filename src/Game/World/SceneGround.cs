using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>What the figures of a scene stand on.</summary>
public static class SceneGround
{
    const float SkyHeight = 200, SkyDepth = 250, Sight = 500;

    /// <summary>From so far off the walkable land one still gets back onto it.</summary>
    const float Reach = 3;

    /// <summary>The ground below or above a point, else below the other point when one is given.</summary>
    /// <returns>The point itself where there is no ground.</returns>
    public static Vector3 GetSceneStandPosition(Vector3 position, Vector3 defaultPosition = default)
    {
        if (!float.IsFinite(position.X + position.Y + position.Z))
            return defaultPosition == default ? default : GetSceneStandPosition(defaultPosition);
        if (Find(position, out var ground))
            return ground;
        if (defaultPosition == default)
            return position;
        var other = GetSceneStandPosition(defaultPosition);
        return other == defaultPosition ? position : other;
    }

    /// <summary>Puts a figure on the ground below or above a point, and leaves it only its turn about the upright axis.</summary>
    /// <returns>False when there is no ground; then it stays as it is.</returns>
    public static bool SnapToTerrain(SceneObject figure, Vector3 place)
    {
        if (!Find(place, out var ground))
            return false;
        (figure.Position, figure.Angles) = (ground, figure.Angles with { X = 0, Z = 0 });
        return true;
    }

    /// <summary>Whether the player has just let go of the mouse over the ground: for figures that go there by themselves.</summary>
    /// <param name="camera">Null for the world's own.</param>
    public static bool IsTapped(Camera? camera, out Vector3 point)
    {
        point = default;
        var tap = GameLoop.Current.Input.Events.LastOrDefault(static input => input is { Kind: InputKind.Release, Code: 0 });
        if (tap.Kind != InputKind.Release || (camera ?? LayerManager.getWorldCamera()) is not { } eye
            || !Physics.Raycast(eye.RayThrough(tap.Point), Sight, Layers.Mask("Terrain"), out var ground))
            return false;
        point = ground.Point;
        return true;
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

    static bool Find(Vector3 place, out Vector3 ground)
    {
        var down = new Ray(place with { Y = SkyHeight }, -Vector3.UnitY);
        var isThere = Physics.Raycast(down, SkyDepth, Layers.Mask("Terrain"), out var hit);
        ground = hit.Point;
        return isThere;
    }
}
