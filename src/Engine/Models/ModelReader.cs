using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Engine;

/// <summary>
/// Reads glTF files (.glb). A model becomes a template whose root is named like the file and carries the file's own
/// nodes with meshes, materials, skins, colliders and lights; a file that only moves nodes becomes a clip.
/// </summary>
public sealed class ModelReader(MaterialReader materials)
{
    static readonly ReadSettings Settings = new() { Validation = ValidationMode.Skip };

    /// <returns>A template or an <see cref="AnimationClip"/>.</returns>
    /// <exception cref="InvalidDataException">The file is broken or holds what the engine can't draw; tells the node.</exception>
    public object Read(string name, byte[] file)
    {
        var node = "";
        try
        {
            var model = ModelRoot.ParseGLB(file, Settings);
            return model is { LogicalMeshes.Count: 0, LogicalAnimations: [var animation, ..] }
                ? ClipReader.Read(animation, ref node)
                : ReadModel(name, model, ref node);
        }
        catch (Exception error)
        {
            // The innermost one says what is wrong, the others only who noticed.
            var reason = error.GetBaseException().Message.ReplaceLineEndings(" ");
            throw new InvalidDataException(node == "" ? reason : $"node \"{node}\": {reason}", error);
        }
    }

    /// <param name="current">The node that is being read, for messages.</param>
    SceneObject ReadModel(string name, ModelRoot model, ref string current)
    {
        var root = SceneObject.NewTemplate(name);
        var nodes = new Dictionary<Node, SceneObject>();
        foreach (var node in model.DefaultScene.VisualChildren)
            AddNode(node, root, nodes);
        var parts = new PartReader(materials, nodes);
        foreach (var node in nodes.Keys)
        {
            current = node.Name;
            parts.Dress(node);
        }
        return root;
    }

    static void AddNode(Node source, SceneObject parent, Dictionary<Node, SceneObject> nodes)
    {
        var place = source.LocalTransform.GetDecomposed();
        var node = new SceneObject(source.Name ?? "node", parent)
        {
            LocalPosition = Mirror.Point(place.Translation),
            LocalRotation = Mirror.Turn(place.Rotation),
            LocalScale = place.Scale,
        };
        nodes.Add(source, node);
        foreach (var child in source.VisualChildren)
            AddNode(child, node, nodes);
    }
}
