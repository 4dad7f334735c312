using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Draws a mesh at its node with one material for each part of the mesh.</summary>
public abstract class Renderer : Component
{
    /// <summary>The rows of meshes whose points are in the world's space.</summary>
    private protected static readonly Vector4[] WorldRows = [Vector4.UnitX, Vector4.UnitY, Vector4.UnitZ];

    static readonly List<Renderer> All = [];

    Material[] _materials = [];
    bool _ownsMaterials;
    Bounds? _localBounds;
    int _place = -1;

    /// <summary>Those that are enabled on active nodes.</summary>
    public static ReadOnlySpan<Renderer> Active => CollectionsMarshal.AsSpan(All);

    public abstract Mesh? Mesh { get; }

    /// <summary>The materials as others may use them too: changing one changes all its users.</summary>
    public Material[] SharedMaterials
    {
        get => _materials;
        set => (_materials, _ownsMaterials) = (value, false);
    }

    /// <summary>The first of <see cref="SharedMaterials"/>.</summary>
    public Material? SharedMaterial
    {
        get => _materials is [var first, ..] ? first : null;
        set => SharedMaterials = value is null ? [] : [value, .. _materials.Skip(1)];
    }

    /// <summary>A picture of an atlas in place of a material: it is painted as it is, without light.</summary>
    [InFile("sprite")]
    public AtlasSprite? Picture
    {
        get;
        set
        {
            field = value;
            SharedMaterial = value is null ? null : PictureMaterials.For(value);
        }
    }

    /// <summary>Materials that no other renderer uses; copies of the shared ones are made when first asked for.</summary>
    public Material[] Materials
    {
        get
        {
            if (!_ownsMaterials)
                _materials = [.. _materials.Select(static material => material.Copy())];
            _ownsMaterials = true;
            return _materials;
        }
        set => (_materials, _ownsMaterials) = (value, true);
    }

    /// <summary>The first of <see cref="Materials"/>.</summary>
    public Material? Material
    {
        get => Materials is [var first, ..] ? first : null;
        set => Materials = value is null ? [] : [value, .. Materials.Skip(1)];
    }

    /// <summary>What is drawn lies within them; the mesh's own until they are set.</summary>
    public Bounds LocalBounds
    {
        get => _localBounds ?? OwnBounds;
        set => _localBounds = value;
    }

    private protected virtual Bounds OwnBounds => Mesh?.Bounds ?? Bounds.Empty;

    /// <summary>The same in the world.</summary>
    public virtual Bounds WorldBounds => LocalBounds.In(Node.World);

    /// <summary>The place in <see cref="SceneLook.LightMaps"/>; -1 for none.</summary>
    public int LightMapIndex { get; set; } = -1;

    /// <summary>Scale (x, y) and offset (z, w) of the mesh's part of the light map.</summary>
    public Vector4 LightMapPlace { get; set; } = new(1, 1, 0, 0);

    /// <summary>Steps out of the picture for a while. The land keeps its shadow, and so need not be painted anew, as it is for whoever is disabled.</summary>
    public bool IsLeftOut { get; set; }

    internal virtual bool IsSkinned => false;

    /// <summary>Called before a camera draws it, for meshes that depend on who looks.</summary>
    internal virtual void Prepare(Camera camera) { }

    /// <summary>Three rows that bring a point of the mesh into the world, for each bone or for the whole.</summary>
    public abstract ReadOnlySpan<Vector4> Rows { get; }

    protected internal override void OnEnabled()
    {
        _place = All.Count;
        All.Add(this);
    }

    protected internal override void OnDisabled()
    {
        All[^1]._place = _place;
        All[_place] = All[^1];
        All.RemoveAt(All.Count - 1);
    }

    /// <summary>What only the original may change becomes the copy's own.</summary>
    protected internal override void OnCopied()
    {
        if (_ownsMaterials)
            _materials = [.. _materials.Select(static material => material.Copy())];
    }

    protected static void WriteRows(in Matrix4x4 matrix, Span<Vector4> rows)
    {
        rows[0] = new Vector4(matrix.M11, matrix.M21, matrix.M31, matrix.M41);
        rows[1] = new Vector4(matrix.M12, matrix.M22, matrix.M32, matrix.M42);
        rows[2] = new Vector4(matrix.M13, matrix.M23, matrix.M33, matrix.M43);
    }
}
