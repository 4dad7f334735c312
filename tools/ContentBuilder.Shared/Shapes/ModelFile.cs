using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Transforms;

namespace ContentBuilder.Shapes;

/// <summary>Writes models and clips as binary glTF.</summary>
class ModelFile
{
    readonly ModelRoot _model = ModelRoot.CreateModel();
    readonly Dictionary<Paint, Material> _materials = [];
    readonly Dictionary<string, Node> _bones = [];

    /// <summary>Carries all nodes.</summary>
    public Scene Scene => _model.UseScene(0);

    /// <summary>Makes a mesh of one primitive for each paint; any number of nodes can show it.</summary>
    public Mesh AddMesh(string name, params IEnumerable<(Paint Paint, SolidMesh Solid)> parts)
    {
        var mesh = _model.CreateMesh(name);
        foreach (var (paint, solid) in parts)
        {
            if (solid.Corners.Count > ushort.MaxValue)
                throw new InvalidDataException($"{name} has {solid.Corners.Count} corners in one part; {ushort.MaxValue} is the most");
            var corners = CollectionsMarshal.AsSpan(solid.Corners);
            var primitive = mesh.CreatePrimitive();
            primitive.DrawPrimitiveType = PrimitiveType.TRIANGLES;
            primitive.Material = MaterialOf(paint);
            primitive.SetVertexAccessor("POSITION", Column(corners, static corner => corner.Position));
            primitive.SetVertexAccessor("NORMAL", Column(corners, static corner => corner.Normal));
            primitive.SetVertexAccessor("TANGENT", Column(corners, static corner => PackWay(corner.Outward), EncodingType.BYTE));
            // Most have no texture.
            if (solid.Corners.Exists(static corner => corner.Place != Vector2.Zero))
                primitive.SetVertexAccessor("TEXCOORD_0", Column(corners, static corner => corner.Place));
            // The way across the land is enough, as crowns are flat. The game mirrors x, but not in here.
            if (solid.Corners.Exists(static corner => corner.Middle is not null))
                primitive.SetVertexAccessor("TEXCOORD_1", Column(corners, static corner =>
                    corner.Middle is { } middle ? new Vector2(corner.Position.X - middle.X, middle.Z - corner.Position.Z) : Vector2.Zero));
            else if (solid.Corners.Exists(static corner => corner.Sway != Vector2.Zero))
                primitive.SetVertexAccessor("TEXCOORD_1", Column(corners, static corner => corner.Sway));
            primitive.SetVertexAccessor("COLOR_0", Column(corners, static corner => Pack(corner.Colour), EncodingType.UNSIGNED_BYTE));
            if (_bones.Count > 0)
            {
                primitive.SetVertexAccessor("JOINTS_0", Column(corners, static corner => (uint)(corner.Bones.First | corner.Bones.Second << 8)));
                primitive.SetVertexAccessor("WEIGHTS_0", Column(corners, static corner => PackShares(corner.Bones.FirstShare), EncodingType.UNSIGNED_BYTE));
            }
            primitive.SetIndexAccessor(Indices(solid));
        }
        return mesh;
    }

    /// <summary>Adds the bones and mount points as nodes; meshes added from now on hang on them.</summary>
    public void AddSkeleton(Skeleton skeleton)
    {
        foreach (var bone in skeleton.Bones)
        {
            var node = bone.Parent is null ? Scene.CreateNode(bone.Name) : _bones[bone.Parent].CreateNode(bone.Name);
            node.LocalTransform = new AffineTransform(null, null, skeleton.Offset(bone));
            _bones.Add(bone.Name, node);
        }
    }

    /// <summary>A node that shows a mesh moved by the skeleton.</summary>
    public Node AddSkinned(string name, Mesh mesh, Skeleton skeleton)
    {
        var skin = _model.LogicalSkins.Count > 0 ? _model.LogicalSkins[0] : null;
        if (skin is null)
        {
            skin = _model.CreateSkin();
            skin.BindJoints([.. skeleton.Moving.Select(bone => (_bones[bone], Matrix4x4.CreateTranslation(-skeleton.At(bone))))]);
        }
        var node = Scene.CreateNode(name);
        node.Mesh = mesh;
        node.Skin = skin;
        return node;
    }

    /// <summary>Moves the bones; the file should hold nothing else.</summary>
    public void AddClip(Clip clip, Skeleton skeleton)
    {
        var animation = _model.CreateAnimation(clip.Name);
        animation.Extras = new JsonObject { ["wrap"] = clip.Wrap };
        foreach (var track in clip.Tracks)
        {
            var node = _bones[track.Bone];
            var offset = skeleton.Offset(skeleton.Bones.First(bone => bone.Name == track.Bone));
            if (track.Turns.Count > 0)
                animation.CreateRotationChannel(node, track.Turns);
            if (track.Moves.Count > 0)
                animation.CreateTranslationChannel(node, track.Moves.ToDictionary(static key => key.Key, key => key.Value + offset));
            if (track.Sizes.Count > 0)
                animation.CreateScaleChannel(node, track.Sizes);
        }
    }

    public void Save(string file) => _model.SaveGLB(file);

    Material MaterialOf(Paint paint)
    {
        if (!_materials.TryGetValue(paint, out var material))
        {
            material = _model.CreateMaterial(paint.Shader);
            material.Extras = paint.Values?.DeepClone();
            _materials.Add(paint, material);
        }
        return material;
    }

    /// <param name="shares">Bytes stand for numbers up to 1; signed ones for those from -1 on.</param>
    Accessor Column<T>(ReadOnlySpan<Corner> corners, Func<Corner, T> read, EncodingType? shares = null) where T : unmanaged
    {
        var values = new T[corners.Length];
        for (var i = 0; i < values.Length; i++)
            values[i] = read(corners[i]);
        var format = default(T) switch
        {
            Vector2 => new AttributeFormat(DimensionType.VEC2),
            Vector3 => new AttributeFormat(DimensionType.VEC3),
            _ => new AttributeFormat(DimensionType.VEC4, shares ?? EncodingType.UNSIGNED_BYTE, shares is not null),
        };
        var accessor = _model.CreateAccessor();
        accessor.SetVertexData(View<T>(values, BufferMode.ARRAY_BUFFER), 0, values.Length, format);
        return accessor;
    }

    Accessor Indices(SolidMesh solid)
    {
        ushort[] indices = [.. solid.Indices.Select(static index => (ushort)index)];
        var accessor = _model.CreateAccessor();
        accessor.SetIndexData(View<ushort>(indices, BufferMode.ELEMENT_ARRAY_BUFFER), 0, indices.Length, IndexEncodingType.UNSIGNED_SHORT);
        return accessor;
    }

    BufferView View<T>(ReadOnlySpan<T> values, BufferMode mode) where T : unmanaged =>
        _model.UseBufferView(MemoryMarshal.AsBytes(values).ToArray(), 0, null, 0, mode);

    /// <summary>One byte a number is enough for the way of an ink line. The last one says, as the format wants it, that nothing is mirrored.</summary>
    static uint PackWay(Vector3 way)
    {
        return (uint)(Share(way.X) | Share(way.Y) << 8 | Share(way.Z) << 16 | sbyte.MaxValue << 24);

        static byte Share(float share) => (byte)(sbyte)MathF.Round(Math.Clamp(share, -1, 1) * sbyte.MaxValue);
    }

    /// <summary>The two bones' shares, which make a whole after rounding too.</summary>
    static uint PackShares(float first)
    {
        var share = (uint)MathF.Round(Math.Clamp(first, 0, 1) * byte.MaxValue);
        return share | (byte.MaxValue - share) << 8;
    }

    static uint Pack(Vector4 colour)
    {
        var bytes = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }
}

/// <summary>A material: the shader's name and what it is told.</summary>
class Paint(string shader, JsonNode? values = null)
{
    public static readonly Paint Scenery = new("Paint/Scenery");

    public string Shader { get; } = shader;

    public JsonNode? Values { get; } = values;
}
