/*
 * Compiles a vertex and a fragment shader into one program and hands it its uniforms, leaving out
 * values that it already holds. Uniforms go to the enabled program, so Use comes before Take,
 * SetBones and SetLightMap. The scene's stamp and the last material are remembered here because a
 * program keeps its uniforms while others draw. Texture slots are shared by all programs, so Take
 * binds textures every time.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A shader compiled for one way to draw.</summary>
sealed unsafe class ShaderProgram
{
    /// <summary>The slots above those of a material's own textures.</summary>
    public const int GrainSlot = 5, ShadowSlot = 6, LightMapSlot = 7, SpareSlot = 8;

    readonly uint _id;
    readonly int _scene, _bones, _lightMap;
    readonly ShaderProperty[] _properties;
    /// <summary>
    /// Runs parallel to _properties, and Take reads Material.InOrder by the same index; -1 marks a
    /// uniform that the compiled program lacks.
    /// </summary>
    readonly int[] _locations;
    Material? _material;
    long _sceneStamp = -1;

    /// <summary>One that no material uses.</summary>
    public ShaderProgram(string file, List<string> switches) : this(file, ShaderCode.Read(file), switches, [])
    {
    }

    public ShaderProgram(string name, string code, List<string> switches, IReadOnlyList<ShaderProperty> properties)
    {
        fixed (byte* vertex = Text(ShaderCode.Expand(code, "VERTEX", switches)))
        fixed (byte* fragment = Text(ShaderCode.Expand(code, "FRAGMENT", switches)))
            _id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // A failure is only logged, and the constructor goes on with the id it got.
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault())
            Log.Error($"The shader \"{name}\" ({string.Join(' ', switches)}) does not compile; the lines above tell why");
        _scene = Locate("scene");
        _bones = Locate("bones");
        _lightMap = Locate("lightMapPlace");
        _properties = [.. properties];
        _locations = [.. properties.Select(property => Locate(property.Uniform))];
        Rlgl.EnableShader(_id);
        SetSlot("grain", GrainSlot);
        SetSlot("shadowMap", ShadowSlot);
        SetSlot("lightMap", LightMapSlot);
        // Textures count up from 0 in property order, and Take must count alike: Texture, Number,
        // Texture gives slots 0 and 1. Slots 0 to 4 lie below GrainSlot.
        var slot = 0;
        foreach (var property in properties)
            if (property.Kind == PropertyKind.Texture)
                SetSlot(property.Uniform, slot++);
    }

    /// <summary>Makes this the program that draws, for those who set its uniforms themselves.</summary>
    public void Use() => Rlgl.EnableShader(_id);

    /// <summary>Makes this the program that draws, with the scene's state as it is now.</summary>
    public void Use(in SceneUniforms scene, long stamp)
    {
        Rlgl.EnableShader(_id);
        if (_sceneStamp == stamp)
            return;
        _sceneStamp = stamp;
        // Forgetting the material makes the next Take send all its values again, so changes made
        // to it since then arrive with a new stamp.
        _material = null;
        fixed (SceneUniforms* values = &scene)
            Rlgl.SetUniform(_scene, values, (int)ShaderUniformDataType.Vec4, sizeof(SceneUniforms) / sizeof(Vector4));
    }

    /// <summary>Hands over a material's values, if the last drawing of this camera with this program had others.</summary>
    public void Take(Material material)
    {
        var slot = 0;
        var known = _material == material;
        _material = material;
        var values = material.InOrder;
        for (var i = 0; i < _properties.Length; i++)
        {
            ref readonly var value = ref values[i];
            // Bound even for a known material, as another program may have filled the slot since.
            // A missing texture becomes white.
            if (_properties[i].Kind == PropertyKind.Texture)
                Bind(slot++, value.Texture ?? Texture.White);
            else if (!known && _locations[i] >= 0)
                Set(_locations[i], _properties[i].Kind, value);
        }
    }

    /// <summary>Three rows for each bone, or for the place of a mesh without any.</summary>
    public void SetBones(ReadOnlySpan<Vector4> rows)
    {
        // The count is in rows, not bones: 32 bones make 96.
        fixed (Vector4* data = rows)
            Rlgl.SetUniform(_bones, data, (int)ShaderUniformDataType.Vec4, rows.Length);
    }

    public void SetLightMap(Vector4 place)
    {
        if (_lightMap >= 0)
            Rlgl.SetUniform(_lightMap, &place, (int)ShaderUniformDataType.Vec4, 1);
    }

    public static void Bind(int slot, Texture texture) => Bind(slot, texture.Id);

    public static void Bind(int slot, uint texture)
    {
        // The slot stays active afterwards, so later texture calls act on it.
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    static void Set(int location, PropertyKind kind, MaterialValue value)
    {
        switch (kind)
        {
            case PropertyKind.Matrix:
                // System.Numerics keeps the translation in the fourth row, raylib in the fourth
                // column.
                Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value.Matrix));
                break;
            case PropertyKind.Number:
                // Reads only the vector's first float, X.
                Rlgl.SetUniform(location, &value.Vector, (int)ShaderUniformDataType.Float, 1);
                break;
            default:
                Rlgl.SetUniform(location, &value.Vector, (int)ShaderUniformDataType.Vec4, 1);
                break;
        }
    }

    public void SetSlot(string sampler, int slot)
    {
        var location = Locate(sampler);
        if (location >= 0)
            Rlgl.SetUniform(location, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    public int Locate(string uniform)
    {
        fixed (byte* name = Text(uniform))
            return Rlgl.GetLocationUniform(_id, (sbyte*)name);
    }

    /// <summary>
    /// The native side reads up to a zero byte, which C# strings do not bring along.
    /// </summary>
    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + '\0');
}
