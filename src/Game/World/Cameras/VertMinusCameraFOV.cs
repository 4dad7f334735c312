namespace Game.World;

/// <summary>Keeps as much of the world in view from left to right as on the usual screen, and more on very wide ones.</summary>
public sealed class VertMinusCameraFOV : Component
{
    /// <summary>Width to height of the usual screen.</summary>
    internal const float DesignAspect = 854 / 480f;

    const float DesignFov = 45, WidestFov = 80, WidestAspect = 7 / 3f;

    float _aspect;

    /// <summary>Very wide screens see less from top to bottom, but not of somebody who stands near.</summary>
    public bool KeepsHeight
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    }

    public static float For(float aspect)
    {
        var usual = 2 * MathF.Atan(Tangent(DesignFov) * DesignAspect) * 180 / MathF.PI;
        var widening = Math.Clamp((aspect - DesignAspect) / (WidestAspect - DesignAspect), 0, 1);
        return 2 * MathF.Atan(Tangent(float.Lerp(usual, WidestFov, widening)) / aspect) * 180 / MathF.PI;
    }

    protected override void OnUpdate()
    {
        var aspect = GameLoop.Current.Screen.Aspect;
        if (aspect == _aspect)
            return;
        _aspect = aspect;
        Fit();
    }

    void Fit()
    {
        var angle = For(GameLoop.Current.Screen.Aspect);
        foreach (var camera in Node.GetAllBelow<Camera>())
            camera.FieldOfView = KeepsHeight ? MathF.Max(angle, DesignFov) : angle;
    }

    static float Tangent(float degrees) => MathF.Tan(degrees * MathF.PI / 360);
}
