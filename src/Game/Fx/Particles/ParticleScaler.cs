using System.Numerics;

namespace Game.Fx;

/// <summary>
/// Shows an effect larger or smaller than it was drawn. Particles, strokes and trails follow the size of their node, so
/// that is all it takes; only where the node has to keep its own size are the particles themselves changed.
/// </summary>
public sealed class ParticleScaler : Component
{
    const int BeforeInterface = 3001;

    float _prevParticleScale = 1, _prevScale = 1;
    bool _isInFront;

    public float particleScale = 1;

    public bool alsoScaleGameobject = true;

    /// <summary>Comes on top of every <see cref="particleScale"/>.</summary>
    public float scaleMultiple = 1;

    /// <summary>Draws the effect before the interface instead of among its widgets.</summary>
    public bool InFrontOfUI
    {
        get => _isInFront;
        set
        {
            if (_isInFront == value)
                return;
            _isInFront = value;
            foreach (var renderer in Node.GetAllBelow<Renderer>(withInactive: false))
                foreach (var material in renderer.Materials)
                    material.RenderQueue = value ? BeforeInterface : material.Shader.Queue;
        }
    }

    public void SetscaleMultiple(float scale)
    {
        particleScale = _prevParticleScale = scale;
        Apply();
    }

    /// <summary>What flew before the start had another size.</summary>
    protected override void OnStart()
    {
        _prevParticleScale = particleScale;
        foreach (var system in Node.GetAllBelow<ParticleSystem>(withInactive: false))
            if (system.IsPlaying && system.Time > 0)
                system.Restart();
        if (particleScale * scaleMultiple != 1)
            Apply();
    }

    protected override void OnUpdate()
    {
        if (particleScale == _prevParticleScale)
            return;
        _prevParticleScale = particleScale;
        Apply();
    }

    void Apply()
    {
        var scale = particleScale * scaleMultiple;
        if (scale <= 0)
            return;
        // A pool gives a node its old size back, so this is done also when nothing seems to have changed.
        if (alsoScaleGameobject)
            Node.LocalScale = new Vector3(scale);
        else if (scale != _prevScale)
            ScaleParts(scale / _prevScale);
        _prevScale = scale;
    }

    void ScaleParts(float factor)
    {
        foreach (var system in Node.GetAllBelow<ParticleSystem>())
        {
            (system.Size, system.Speed) = (system.Size.Times(factor), system.Speed.Times(factor));
            system.ShapeSize *= factor;
            system.Wind *= factor;
            system.Gravity *= factor;
        }
        foreach (var trail in Node.GetAllBelow<Trail>(withInactive: false))
            (trail.StartWidth, trail.EndWidth) = (trail.StartWidth * factor, trail.EndWidth * factor);
    }
}
