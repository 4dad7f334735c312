using System.Numerics;

namespace Game.Fx;

/// <summary>Lets a texture run over its node's surface.</summary>
public abstract class RunningTexture : Component
{
    Renderer? _renderer;

    /// <summary>How far it has run.</summary>
    protected float Way { get; set; }

    /// <summary>Seconds since it began.</summary>
    protected float Time { get; private set; }

    /// <summary>Textures a second.</summary>
    protected abstract float Speed { get; }

    protected abstract void Show(Material material);

    protected override void OnStart() => _renderer = Node.Get<Renderer>();

    protected override void OnUpdate()
    {
        Time += Clock.Delta;
        if (_renderer?.Material is { } material)
            Show(material);
        Way += Clock.Delta * Speed;
    }
}

/// <summary>Arrows that run along a strip and blink; the sheet has the dim ones above the bright ones.</summary>
public sealed class FXArrow : RunningTexture
{
    public float _Speed = 3, _SpdBlink = 5;

    protected override float Speed => _Speed;

    protected override void Show(Material material) =>
        material.SetPlace("_TexMatrix", new Vector2(Way, MathF.Sin(Time * _SpdBlink) > -0.35f ? -0.5f : 0), new Vector2(1, 0.5f));
}

/// <summary>A strip that speeds people up: it runs and changes its colour.</summary>
public sealed class FXSpeedUp : RunningTexture
{
    public float m_Speed = 3;

    protected override float Speed => m_Speed;

    protected override void Show(Material material)
    {
        material.SetPlace("_TexMatrix", new Vector2(0, -Way), Vector2.One);
        var (sine, cosine) = MathF.SinCos(Time * MathF.PI / 2);
        material.SetColour("_ColorMove", new Colour(1, MathF.Abs(sine), MathF.Abs(cosine)));
    }
}

/// <summary>A long title that runs past.</summary>
public sealed class UVTitleY : RunningTexture
{
    const float Lines = 60;

    public float m_Speed = 3;

    protected override float Speed => m_Speed;

    protected override void Show(Material material) => material.SetPlace("_TexMatrix", new Vector2(0, -Way), new Vector2(1, Lines));
}

/// <summary>Lets the textures of some materials run in step with the game's clock.</summary>
public sealed class SetMaterialOffset : Component
{
    public List<Material> materialList = [];

    /// <summary>To the right, and upwards.</summary>
    public bool isX, isY;

    /// <summary>Textures a second.</summary>
    public float speed;

    protected override void OnUpdate()
    {
        var way = (float)(Clock.Now * speed % 1);
        foreach (var material in materialList)
            material.SetOffsetUp("_MainTex", new Vector2(isX ? -way : 0, isY ? way : 0));
    }
}

/// <summary>Lets the second texture of a piece of water drift; all water of its material drifts along.</summary>
public sealed class WaterScript : Component
{
    const double Speed = 0.01;

    protected override void OnUpdate()
    {
        var way = (float)(Clock.Now * Speed % 1);
        Node.Get<Renderer>()?.SharedMaterial?.SetPlace("_WaveMatrix", new Vector2(way), new Vector2(5));
    }
}
