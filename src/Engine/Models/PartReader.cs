/*
 * Fills the scene objects already made for a model's nodes with lights, walkable areas, renderers,
 * colliders, layers and tags. Dress handles one node and chooses by what the glTF node holds;
 * whatever needs a mesh goes through MeshesOf, which converts a source mesh at its first use and
 * pairs it with materials from MaterialOf. The node dictionary must be complete before the first
 * call, because skins look up their joints in it.
 */
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Engine;

/// <summary>Gives the nodes of one model what they carry; meshes, materials and skins are made once and shared.</summary>
sealed class PartReader(MaterialReader materials, Dictionary<Node, SceneObject> nodes)
{
    /// <summary>A mesh that is not drawn: agents walk on it.</summary>
    const string Walkable = "Walkable";

    /// <summary>
    /// Shared by the readers of all models, and made when the first part without a material turns
    /// up.
    /// </summary>
    static readonly Lazy<Material> Plain = new(static () => new Material("plain", "Paint/Scenery"));

    /// <summary>
    /// Keyed by the source object and kept as long as this reader, so nodes with the same glTF mesh
    /// get the same Mesh objects and material arrays.
    /// </summary>
    readonly Dictionary<SharpGLTF.Schema2.Mesh, List<(Mesh Mesh, Material[] Materials)>> _meshes = [];
    readonly Dictionary<SharpGLTF.Schema2.Material, Material> _materials = [];
    readonly Dictionary<SharpGLTF.Schema2.Skin, Skin> _skins = [];

    public void Dress(Node source)
    {
        var node = nodes[source];
        if (source.PunctualLight is { } light)
            AddLight(node, light);
        // Only this exact name counts. Such a node gets no renderer, but its extras are still read
        // below.
        if (source.Mesh is not null && source.Name == Walkable)
            node.Add(new WalkableArea { Triangles = TrianglesOf(source.Mesh) });
        else if (source.Mesh is not null)
            AddMeshes(node, source);
        if (source.Extras is JsonObject extras)
            Mark(node, source, extras);
    }

    static void AddLight(SceneObject node, PunctualLight light)
    {
        // glTF lights shine along -z, ours along +z.
        node.LocalRotation *= SceneObject.FromAngles(new(0, 180, 0));
        // Lights that are not directional, spot lights included, become lanterns. An infinite,
        // zero or negative range gives way to Light.UsualRange.
        node.Add(new Light
        {
            IsSun = light.LightType == PunctualLightType.Directional,
            IsLantern = light.LightType != PunctualLightType.Directional,
            Colour = new Colour(light.Color.X, light.Color.Y, light.Color.Z),
            Intensity = light.Intensity,
            Range = float.IsFinite(light.Range) && light.Range > 0 ? light.Range : Light.UsualRange,
        });
    }

    void Mark(SceneObject node, Node source, JsonObject extras)
    {
        if ((string?)extras["layer"] is { } layer)
            node.Layer = Layers.Of(layer);
        if ((string?)extras["tag"] is { } tag)
            node.Tag = tag;
        if ((string?)extras["collider"] is { } collider)
            node.Add(ColliderOf(collider, source.Mesh ?? throw new InvalidDataException("a collider without a mesh")));
    }

    Collider ColliderOf(string kind, SharpGLTF.Schema2.Mesh mesh)
    {
        if (kind == "mesh")
            return new MeshCollider { Mesh = TrianglesOf(mesh) };
        if (kind != "box")
            throw new InvalidDataException($"\"{kind}\" is no collider: mesh or box");
        var bounds = Bounds.Empty;
        // The source mesh may have been split into several, so the box spans the bounds of them
        // all.
        foreach (var (part, _) in MeshesOf(mesh))
            bounds = bounds.With(part.Bounds);
        return new BoxCollider { Centre = bounds.Centre, Size = bounds.Size };
    }

    TriangleMesh TrianglesOf(SharpGLTF.Schema2.Mesh source)
    {
        var positions = new List<System.Numerics.Vector3>();
        var indices = new List<int>();
        foreach (var (mesh, _) in MeshesOf(source))
        {
            // Each mesh counts its vertices from 0, so its indices move up by the number of
            // positions before it: after a mesh of 4 vertices, index 2 becomes 6.
            var first = positions.Count;
            foreach (var vertex in mesh.Vertices)
                positions.Add(vertex.Position);
            foreach (var index in mesh.Indices)
                indices.Add(first + index);
        }
        return new TriangleMesh([.. positions], [.. indices]);
    }

    void AddMeshes(SceneObject node, Node source)
    {
        foreach (var (mesh, dress) in MeshesOf(source.Mesh))
        {
            // What one mesh can't hold goes to children.
            var carrier = node.Get<Renderer>() is null ? node : new SceneObject(mesh.Name, node);
            if (source.Skin is { } skin)
                AddSkinned(carrier, mesh, dress, skin);
            else
                carrier.Add(new MeshRenderer { SharedMesh = mesh, SharedMaterials = dress });
        }
    }

    void AddSkinned(SceneObject node, Mesh mesh, Material[] dress, SharpGLTF.Schema2.Skin source)
    {
        // The matrices are mirrored like the vertices, since both must be in the same space for
        // the bones to move them rightly.
        if (!_skins.TryGetValue(source, out var skin))
            _skins.Add(source, skin = new Skin([.. source.InverseBindMatrices.Select(Mirror.Space)]));
        var renderer = new SkinnedMeshRenderer { SharedMaterials = dress };
        // The joints keep the skin's order, which the matrices and the vertices' bone numbers rely
        // on. The lookup throws for a joint that is not among the model's nodes. Joints are given
        // to each renderer, while the skin is shared.
        renderer.SetMesh(mesh, skin, [.. source.Joints.Select(joint => nodes[joint])]);
        node.Add(renderer);
    }

    List<(Mesh Mesh, Material[] Materials)> MeshesOf(SharpGLTF.Schema2.Mesh source)
    {
        if (!_meshes.TryGetValue(source, out var meshes))
            _meshes.Add(source, meshes = [.. MeshReader.Read(source).Select(read => (read.Mesh, read.Materials.Select(MaterialOf).ToArray()))]);
        return meshes;
    }

    Material MaterialOf(SharpGLTF.Schema2.Material? source)
    {
        // Null can't be a dictionary key, so it is dealt with before the lookup.
        if (source is null)
            return Plain.Value;
        if (!_materials.TryGetValue(source, out var material))
            _materials.Add(source, material = materials.Read(source.Name, source.Name, source.Extras as JsonObject));
        return material;
    }
}
