/*
 * Gathers flat cards for one camera into a mesh per material. Clear empties the meshes, AddShadows
 * and AddHalos append four corners per card, and Meshes hands out the result. Without Clear in
 * between, cards of an earlier camera would stay, with halos turned towards that one.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Soft shadows under units and halos around lanterns: one mesh for all cards of a material, so that a crowd's shadows
/// cost one call.
/// </summary>
sealed class LooseCards
{
    const float HaloRadius = 1.1f;

    static readonly Lazy<Material> Shadow = new(static () => new Material("blob shadow", "Paint/Blob"));
    static readonly Lazy<Material> Halo = new(static () => new Material("halo", "Paint/Halo"));

    readonly List<WorldMesh> _meshes = [];

    /// <summary>
    /// Looks straight into the list, so take it after adding: a new material may move the list's
    /// storage.
    /// </summary>
    public ReadOnlySpan<WorldMesh> Meshes => CollectionsMarshal.AsSpan(_meshes);

    /// <summary>
    /// Meshes stay listed with their materials for reuse, so some may be empty afterwards.
    /// </summary>
    public void Clear()
    {
        foreach (var mesh in _meshes)
            mesh.Mesh.Clear();
    }

    public void AddShadows(Camera camera)
    {
        foreach (var shadow in BlobShadow.Active)
        {
            if (!Layers.Holds(camera.LayerMask, shadow.Node.Layer))
                continue;
            var across = shadow.Turns ? shadow.Node.Right : Vector3.UnitX;
            var along = shadow.Turns ? shadow.Node.Forward : Vector3.UnitZ;
            // Girth reaches from the middle to each side: 0.5 makes a card one metre wide.
            Add(shadow.Material ?? Shadow.Value, shadow.OnGround(), across * shadow.Girth, along * shadow.Girth, Tint.White);
        }
    }

    public void AddHalos(Camera camera)
    {
        var strength = SceneLook.Current.HaloStrength;
        if (strength <= 0 || SceneLook.Current.Lamps <= 0)
            return;
        var (across, up) = (camera.Node.Right * HaloRadius, camera.Node.Up * HaloRadius);
        // The camera's own axes make the halo face it, 0.4 metres nearer than the lantern.
        foreach (var light in Light.Active)
            if (light.IsLantern && Layers.Holds(camera.LayerMask, light.Node.Layer))
                Add(Halo.Value, light.Node.Position - camera.Node.Forward * 0.4f, across, up, light.Colour with { A = strength });
    }

    void Add(Material material, Vector3 centre, Vector3 across, Vector3 up, Tint tint)
    {
        var mesh = MeshOf(material);
        // The mesh may hold cards already, so corners count from this index: a second card starts
        // at 4.
        var first = mesh.Add(centre - across - up, new Vector2(0, 1), tint);
        mesh.Add(centre - across + up, new Vector2(0, 0), tint);
        mesh.Add(centre + across + up, new Vector2(1, 0), tint);
        mesh.Add(centre + across - up, new Vector2(1, 1), tint);
        mesh.AddQuad(first, first + 1, first + 2, first + 3);
    }

    Mesh MeshOf(Material material)
    {
        foreach (var known in _meshes)
            if (known.SharedMaterial == material)
                return known.Mesh;
        var made = new WorldMesh { SharedMaterial = material };
        _meshes.Add(made);
        return made.Mesh;
    }
}
