using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>A bone, or a plain node that hangs on one. Bones rest unturned, so every place is a model's own.</summary>
/// <param name="At">Its place in the model.</param>
record Bone(string Name, string? Parent, Vector3 At)
{
    /// <summary>Places where effects, names or riders go move nothing.</summary>
    public bool IsMount => Name.StartsWith("Mount_", StringComparison.Ordinal);
}

/// <summary>The bones of a model, parents first.</summary>
class Skeleton(IReadOnlyList<Bone> bones)
{
    /// <summary>What one draw call can move.</summary>
    public const int MostBones = 32;

    readonly string[] _moving = [.. bones.Where(static bone => !bone.IsMount).Select(static bone => bone.Name)];

    public IReadOnlyList<Bone> Bones => bones;

    public IReadOnlyList<string> Moving => _moving;

    /// <summary>The number that corners use.</summary>
    public int this[string name] => Array.IndexOf(_moving, name) is >= 0 and var index
        ? index
        : throw new InvalidDataException($"no bone is called \"{name}\"");

    public Vector3 At(string name) => bones.First(bone => bone.Name == name).At;

    /// <summary>From its parent bone.</summary>
    public Vector3 Offset(Bone bone) => bone.Parent is null ? bone.At : bone.At - At(bone.Parent);
}
