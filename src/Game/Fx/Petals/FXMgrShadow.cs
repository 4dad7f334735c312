using System.Numerics;

namespace Game.Fx;

/// <summary>Collects the small shadows of a frame and draws them as one mesh; what doesn't fit is left out.</summary>
public sealed class FXMgrShadow : Component
{
    /// <summary>The most shadows of a frame.</summary>
    public int _Cap = 32;

    public Material? _Material;

    Shadow[] _buf = [];
    Vector2 _textureSize;
    WorldMesh? _output;
    int _size;

    /// <summary>Four corners around, a part of the texture in pixels from its upper left corner, and a colour.</summary>
    record struct Shadow(Vector3 lt, Vector3 rt, Vector3 rb, Vector3 lb, Rect uv, Colour clr);

    /// <summary>Sets it up by code, unless its file has done so.</summary>
    public void Init(Material mtl, Texture? tex, int Cap)
    {
        if (_Material is not null)
            return;
        (_Material, _Cap) = (mtl, Cap);
        Prepare(tex);
    }

    /// <summary>Adds a rectangle around a point.</summary>
    public void AddShadow(Vector3 pos, Vector3 fwd, Vector3 side, float fwdScale, float sideScale, Rect uv, Colour clr)
    {
        (fwd, side) = (fwd * fwdScale, side * sideScale);
        AddShadow(pos + fwd - side, pos + fwd + side, pos - fwd + side, pos - fwd - side, uv, clr);
    }

    public void AddShadow(Vector3 lt, Vector3 rt, Vector3 rb, Vector3 lb, Rect uv, Colour clr)
    {
        if (_size < _buf.Length)
            _buf[_size++] = new Shadow(lt, rt, rb, lb, uv, clr);
    }

    protected override void OnCreated()
    {
        if (_Material is { } material)
            Prepare(material.GetTexture("_MainTex"));
    }

    protected override void OnLateUpdate()
    {
        if (_output?.Mesh is not { } mesh)
            return;
        mesh.Clear();
        foreach (ref readonly var shadow in _buf.AsSpan(0, _size))
        {
            var (first, last) = PartOf(shadow.uv);
            Tint tint = shadow.clr;
            // The picture's lower edge lies ahead.
            var corner = mesh.Add(shadow.lt, new Vector2(first.X, last.Y), tint);
            mesh.Add(shadow.rt, last, tint);
            mesh.Add(shadow.rb, new Vector2(last.X, first.Y), tint);
            mesh.Add(shadow.lb, first, tint);
            mesh.AddQuad(corner, corner + 1, corner + 2, corner + 3);
        }
        _size = 0;
    }

    void Prepare(Texture? texture)
    {
        _textureSize = texture?.Size ?? Vector2.Zero;
        _buf = new Shadow[_Cap];
        _output = Node.Add<WorldMesh>();
        _output.SharedMaterial = _Material;
    }

    /// <summary>Without a texture, the material draws its shadows by itself.</summary>
    (Vector2 First, Vector2 Last) PartOf(Rect pixels) => _textureSize is { X: > 0, Y: > 0 } size
        ? (new Vector2(pixels.X, pixels.Y + 1) / size, new Vector2(pixels.X + pixels.Width, pixels.Y + pixels.Height + 1) / size)
        : (Vector2.Zero, Vector2.One);
}
