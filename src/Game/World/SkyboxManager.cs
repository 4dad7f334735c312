/*
 * Holds one far and one near sky material, each with the path it was stored under; setting another
 * replaces it.
 */
namespace Game.World;

/// <summary>Keeps the materials of the last sky, which the next scene often shares.</summary>
public sealed class SkyboxManager
{
    (string Path, Material Material)? _far, _near;

    static SkyboxManager Current => Lifetime.Get<SkyboxManager>();

    /// <summary>
    /// Null before the first material is set, since an empty field fails the pattern, and null for
    /// any other path.
    /// </summary>
    public static Material? GetFarSkyboxMaterial(string path) => Current._far is var (known, material) && known == path ? material : null;

    public static Material? GetNearSkyboxMaterial(string path) => Current._near is var (known, material) && known == path ? material : null;

    public static void SetFarSkyboxMaterial(string path, Material material) => Current._far = (path, material);

    public static void SetNearSkyboxMaterial(string path, Material material) => Current._near = (path, material);
}
