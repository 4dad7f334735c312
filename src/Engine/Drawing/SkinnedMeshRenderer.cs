using System.Numerics;

namespace Engine;

/// <summary>Where each bone stood when the skin was laid on; shared by all copies of a model.</summary>
public sealed class Skin(Matrix4x4[] inverses)
{
    public const int MostBones = 32;

    public ReadOnlySpan<Matrix4x4> Inverses => inverses;
}

/// <summary>Draws a mesh that follows the bones of a skeleton.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    SceneObject[] _bones = [];
    Vector4[] _rows = [];
    Skin _skin = new([]);
    Mesh? _mesh;
    long _rowsAreOf = -1;

    public override Mesh? Mesh => _mesh;

    /// <summary>The name of the bone that carries the others.</summary>
    public string RootBone => _bones is [var root, ..] ? root.Name : "";

    public IReadOnlyList<SceneObject> Bones => _bones;

    public Skin Skin => _skin;

    /// <summary>In the space of the root bone: the place of the node itself plays no part.</summary>
    private protected override Bounds OwnBounds => _bones.Length == 0 ? base.OwnBounds : base.OwnBounds.In(_skin.Inverses[0]);

    public override Bounds WorldBounds
    {
        get
        {
            // A pose reaches further than the upright body that the mesh was made with.
            var bounds = LocalBounds;
            var room = new Vector3(bounds.Extents.Length() * 0.3f);
            return new Bounds(bounds.Min - room, bounds.Max + room).In((_bones is [var root, ..] ? root : Node).World);
        }
    }

    internal override bool IsSkinned => true;

    public override ReadOnlySpan<Vector4> Rows
    {
        get
        {
            if (_rowsAreOf == Clock.Frame)
                return _rows;
            _rowsAreOf = Clock.Frame;
            for (var i = 0; i < _bones.Length; i++)
                WriteRows(_skin.Inverses[i] * _bones[i].World, _rows.AsSpan(i * 3));
            return _rows;
        }
    }

    public void SetMesh(Mesh mesh, Skin skin, SceneObject[] bones)
    {
        if (skin.Inverses.Length != bones.Length || bones.Length > Skin.MostBones)
            throw new ArgumentException($"{mesh.Name}: {bones.Length} bones; there are {Skin.MostBones} at most, each with its place", nameof(bones));
        _mesh = mesh;
        _skin = skin;
        _bones = bones;
        _rows = new Vector4[bones.Length * 3];
    }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _rowsAreOf = -1;
    }
}
