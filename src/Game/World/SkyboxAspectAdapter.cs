using System.Numerics;
using Game.UI;

namespace Game.World;

/// <summary>Widens the sky's layers in a window that is wider than the pictures were painted for.</summary>
public sealed class SkyboxAspectAdapter : Component
{
    const float DesignAspect = 16 / 9f, maxHorizontalScaleFactor = 1.8f;

    readonly Dictionary<SceneObject, Vector3> _layers = [];
    Vector2 _screen;

    /// <summary>Fits the sky of the scene, which has just been put in place.</summary>
    public static void ApplyCurrentSkybox() => LayerManager.getSkyboxTransform()?.GetOrAdd<SkyboxAspectAdapter>().CaptureConfiguredScale();

    /// <summary>Takes the layers' scales of now as those for a usual window.</summary>
    public void CaptureConfiguredScale()
    {
        _layers.Clear();
        foreach (var name in (ReadOnlySpan<string>)["skybox_far", "skybox_near"])
            if (Node.FindChild(name) is { } layer)
                _layers[layer] = layer.LocalScale;
        Fit();
    }

    protected override void OnLateUpdate()
    {
        if (GameLoop.Current.Screen.Size != _screen)
            Fit();
    }

    void Fit()
    {
        _screen = GameLoop.Current.Screen.Size;
        var factor = _screen.Y > 0 ? Math.Clamp(_screen.X / _screen.Y / DesignAspect, 1, maxHorizontalScaleFactor) : 1;
        foreach (var (layer, scale) in _layers)
            layer.LocalScale = scale with { X = scale.X * factor };
    }
}
