/*
 * Swaps the shaders on a model's skinned meshes to make it see-through or outlined, fades it in
 * and out, and puts back the shaders noted at construction. Only one fade runs at a time: Fade,
 * Hide and Restore each stop the one before. _alpha carries the opacity reached from one fade to
 * the next.
 */
namespace Game.Battle;

/// <summary>Changes how a model is painted, and finds back to how it was.</summary>
sealed class UnitLook
{
    const float FadeTime = 1;

    readonly List<(Renderer Renderer, Shader Shader)> _parts;
    Tween? _fade;
    float _alpha = 1;

    /// <summary>
    /// Parts without a material are left out, and Restore relies on that.
    /// </summary>
    public UnitLook(SceneObject model) =>
        _parts = [.. model.GetAllBelow<SkinnedMeshRenderer>().Where(static part => part.Material is not null).Select(static part => ((Renderer)part, part.Material!.Shader))];

    public void Show(bool isVisible)
    {
        foreach (var (part, _) in _parts)
            if (part.IsAlive())
                part.Enabled = isVisible;
    }

    /// <summary>At once, and until it fades in or is restored.</summary>
    public void Hide()
    {
        StopFade();
        _alpha = 0;
        Show(false);
    }

    public void Restore()
    {
        StopFade();
        _alpha = 1;
        foreach (var (part, shader) in _parts)
            if (part.IsAlive())
            {
                part.Material!.Shader = shader;
                part.Enabled = true;
            }
    }

    public void SeeThrough(float alpha) => Paint("Transparent/Diffuse", material => material.SetColour("_Color", Colour.White with { A = alpha }));

    public void Outline(Colour colour, float width) => Paint("Rim Light", material =>
    {
        material.SetColour("Rim Color", colour);
        material.SetNumber("Main Color", width);
    });

    /// <param name="alpha">1 to appear, 0 to vanish.</param>
    public void Fade(SceneObject unit, float alpha)
    {
        StopFade();
        // Starting from the opacity reached so far keeps a fade that is turned round midway from
        // jumping: from 0.4 towards 1, a share of 0.5 gives 0.4 + 0.6 * 0.5 = 0.7.
        var from = _alpha;
        Show(true);
        var tween = FactorTween.Begin(unit, FadeTime, share => SeeThrough(_alpha = from + (alpha - from) * share));
        tween.InGameTime = true;
        tween.WhenFinished = () =>
        {
            _fade = null;
            // Full opacity ends with the noted shaders instead of the transparent one; anything
            // less ends with the renderers off.
            if (alpha >= 1)
                Restore();
            else
                Show(false);
        };
        _fade = tween;
    }

    void StopFade()
    {
        if (_fade.IsAlive())
            _fade.Enabled = false;
        _fade = null;
    }

    void Paint(string shader, Action<Material> set)
    {
        if (Shader.Find(shader) is not { } found)
            return;
        foreach (var (part, _) in _parts)
            if (part.IsAlive() && part.Material is { } material)
            {
                material.Shader = found;
                set(material);
            }
    }
}
