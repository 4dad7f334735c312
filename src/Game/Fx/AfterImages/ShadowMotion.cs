/*
 * Fades one still copy of a model in and out. Init takes the figure from the model and sets the
 * clock; OnUpdate then moves the alpha up to its maximum and down again, and at the end gives the
 * node back to the pool. A pooled node can come again, so Init sets time, alpha and direction
 * anew, while figure and material are kept.
 */
using System.Numerics;
using Game.Assets;

namespace Game.Fx;

/// <summary>A picture that a unit has left behind: it stands still, comes up, fades and goes.</summary>
public sealed class ShadowMotion : Component
{
    /// <summary>It would be over at once without any.</summary>
    const float FirstAlpha = 1e-5f;

    StillFigure? _figure;
    Material? _material;
    BlendMode _blendMode;
    Colour _color;
    float _time, _a, _maxAlpha, _direction;

    public enum BlendMode { Additive, Normal }

    string Property => _blendMode == BlendMode.Additive ? "_TintColor" : "_Color";

    /// <param name="duration">In seconds.</param>
    /// <param name="yAngle">Where the figure looks, in degrees.</param>
    public void Init(SceneObject petPrefab, float duration, float scale, Colour color, float maxAlpha, BlendMode blendMode, Shader shader, float yAngle)
    {
        _time = duration;
        _a = FirstAlpha;
        _maxAlpha = maxAlpha;
        _direction = 1;
        (_blendMode, _color) = (blendMode, color);
        // Rotation and scale build on what the node has, so the caller must set both before each
        // Init, or a reused node would turn and grow further.
        Node.LocalRotation *= SceneObject.FromAngles(new Vector3(0, yAngle, 0));
        Node.LocalScale = petPrefab.LocalScale * (Node.LocalScale.X * scale);
        _figure ??= Node.GetOrAdd<StillFigure>();
        // Without a mesh the figure is switched off, so a reused node can't show its last model.
        _figure.Enabled = (petPrefab.GetBelow<SkinnedMeshRenderer>() ?? petPrefab.GetBelow<Renderer>()) is { Mesh: not null } renderer && Take(renderer, petPrefab, shader);
    }

    protected override void OnUpdate()
    {
        _time -= Clock.Delta;
        if (_time <= 0 || _a <= 0)
        {
            ResourcePoolManager.Instance.Despawn(Node);
            return;
        }
        // Divides by the time left, so the steps grow: with 1 s and a maximum of 0.5, the peak
        // comes after about 0.39 s and the end after about 0.63 s.
        _a += Clock.Delta / _time * _direction;
        if (_a >= _maxAlpha)
            (_a, _direction) = (_maxAlpha, -1);
        Show();
    }

    bool Take(Renderer renderer, SceneObject model, Shader shader)
    {
        _figure!.Take(renderer, model);
        if (_material is null || _material.Shader != shader)
            _material = new Material("after-image", shader);
        if (_figure.SharedMaterial != _material || _figure.SharedMaterials.Length != renderer.Mesh!.PartCount)
            _figure.SharedMaterials = [.. Enumerable.Repeat(_material, renderer.Mesh!.PartCount)];
        Show();
        return true;
    }

    void Show() => _material?.SetColour(Property, _color with { A = Math.Clamp(_a, 0, 1) });
}
