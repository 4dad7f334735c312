/*
 * Loads the finer model that belongs to a path, if there is one, and puts its meshes on the parts
 * of the same name, moved by the model's own bones; End puts the usual meshes back.
 */
namespace Game.Assets;

/// <summary>Gives a figure more corners on the same bones, for as long as it is looked at from close by.</summary>
public sealed class CloseLook
{
    readonly List<(SkinnedMeshRenderer Part, Mesh Mesh, Skin Skin, SceneObject[] Bones)> _usual = [];
    bool _hasEnded;

    /// <param name="path">Where the model comes from.</param>
    public CloseLook(SceneObject model, string path)
    {
        var near = ModelPaths.ForPortrait(path);
        if (near != path)
            ResourceLoader.LoadAsync(near, asset =>
            {
                // The load can finish after End, and a swap made then would stay.
                if (!_hasEnded && model.IsAlive() && asset?.asset is SceneObject finer)
                    Take(model, finer);
            });
    }

    public void End()
    {
        _hasEnded = true;
        foreach (var (part, mesh, skin, bones) in _usual)
            if (part.IsAlive())
                part.SetMesh(mesh, skin, bones);
        _usual.Clear();
    }

    void Take(SceneObject model, SceneObject finer)
    {
        foreach (var part in model.GetAllBelow<SkinnedMeshRenderer>())
        {
            if (part.Mesh is not { } usual || finer.FindBelow(part.Node.Name)?.Get<SkinnedMeshRenderer>() is not { Mesh: { } mesh } other)
                continue;
            // OfType drops bones without a namesake in the model: with one of 20 unknown, 19
            // remain and the part keeps its usual mesh.
            var bones = other.Bones.Select(bone => model.FindBelow(bone.Name)).OfType<SceneObject>().ToArray();
            if (bones.Length != other.Bones.Count)
                continue;
            // Noted before SetMesh replaces them, as End restores from here.
            _usual.Add((part, usual, part.Skin, [.. part.Bones]));
            part.SetMesh(mesh, other.Skin, bones);
        }
    }
}
