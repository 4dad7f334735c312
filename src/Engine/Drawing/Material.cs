using System.Numerics;

namespace Engine;

/// <summary>How a surface looks: a shader and what it is told. What the shader doesn't know is ignored.</summary>
public sealed class Material(string name, Shader shader)
{
    readonly Dictionary<string, MaterialValue> _values = [];
    MaterialValue[] _inOrder = [];
    bool _inOrderIsOld = true;
    int? _queue;

    /// <exception cref="ArgumentException">There is no such shader.</exception>
    public Material(string name, string shader)
        : this(name, Shader.Find(shader) ?? throw new ArgumentException($"{name}: no shader is called \"{shader}\"", nameof(shader)))
    {
    }

    public string Name { get; set; } = name;

    public Shader Shader
    {
        get;
        set
        {
            field = value;
            _inOrderIsOld = true;
        }
    } = shader;

    /// <summary>Lower ones are drawn first: the shader's own until it is set. 3001 lies in front of the interface.</summary>
    public int RenderQueue
    {
        get => _queue ?? Shader.Queue;
        set => _queue = value;
    }

    public bool Has(string property) => Shader.Has(property);

    public Colour GetColour(string property) => Get(property).Vector;

    public void SetColour(string property, Colour colour) => Set(property, new MaterialValue { Vector = colour });

    public float GetNumber(string property) => Get(property).Vector.X;

    public void SetNumber(string property, float number) => Set(property, new MaterialValue { Vector = new Vector4(number) });

    public Texture? GetTexture(string property) => Get(property).Texture;

    public void SetTexture(string property, Texture? texture) => Set(property, new MaterialValue { Texture = texture });

    public Matrix4x4 GetMatrix(string property) => Get(property).Matrix;

    public void SetMatrix(string property, Matrix4x4 matrix) => Set(property, new MaterialValue { Matrix = matrix });

    /// <summary>How far a texture is moved, in shares of its size.</summary>
    public void SetOffset(string texture, Vector2 offset)
    {
        var property = PlaceOf(texture);
        SetColour(property, Get(property).Vector with { Z = offset.X, W = offset.Y });
    }

    /// <summary>How much of a texture the surface shows, in shares of its size; more than 1 repeats it.</summary>
    public Vector2 GetTiling(string texture)
    {
        var place = Get(PlaceOf(texture)).Vector;
        return new Vector2(place.X, place.Y);
    }

    /// <summary>Shows a picture of an atlas in place of a whole texture.</summary>
    public void SetPicture(string texture, AtlasSprite picture)
    {
        var (area, size) = (picture.Area, picture.Atlas.Texture.Size);
        SetTexture(texture, picture.Atlas.Texture);
        SetColour(PlaceOf(texture), new Vector4(area.Width / size.X, area.Height / size.Y, area.X / size.X, area.Y / size.Y));
    }

    /// <summary>A material of its own with the same name and look.</summary>
    public Material Copy()
    {
        var copy = new Material(Name, Shader) { _queue = _queue };
        foreach (var (property, value) in _values)
            copy._values.Add(property, value);
        return copy;
    }

    public override string ToString() => Name;

    /// <summary>The values in the order of the shader's properties.</summary>
    internal ReadOnlySpan<MaterialValue> InOrder
    {
        get
        {
            if (!_inOrderIsOld)
                return _inOrder;
            var properties = Shader.Properties;
            if (_inOrder.Length != properties.Count)
                _inOrder = new MaterialValue[properties.Count];
            for (var i = 0; i < _inOrder.Length; i++)
                _inOrder[i] = _values.TryGetValue(properties[i].Name, out var value) ? value : DefaultOf(properties[i]);
            _inOrderIsOld = false;
            return _inOrder;
        }
    }

    void Set(string property, in MaterialValue value)
    {
        if (!Has(property))
            return;
        _values[property] = value;
        _inOrderIsOld = true;
    }

    MaterialValue Get(string property)
    {
        var known = Shader.Properties;
        for (var i = 0; i < known.Count; i++)
            if (known[i].Name == property)
                return _values.TryGetValue(property, out var value) ? value : DefaultOf(known[i]);
        return default;
    }

    /// <summary>The shader's name for the place of a texture; empty when that can't be moved.</summary>
    string PlaceOf(string texture)
    {
        const string end = "_Place";
        var known = Shader.Properties;
        for (var i = 0; i < known.Count; i++)
        {
            var name = known[i].Name;
            if (name.Length == texture.Length + end.Length && name.StartsWith(texture, StringComparison.Ordinal) && name.EndsWith(end, StringComparison.Ordinal))
                return name;
        }
        return "";
    }

    static MaterialValue DefaultOf(ShaderProperty property) => new() { Vector = property.Default, Matrix = Matrix4x4.Identity };
}

/// <summary>One value of a material; its property's kind tells which field counts.</summary>
struct MaterialValue
{
    public Vector4 Vector;
    public Matrix4x4 Matrix;
    public Texture? Texture;
}
