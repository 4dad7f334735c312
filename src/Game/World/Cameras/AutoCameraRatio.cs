namespace Game.World;

/// <summary>
/// Gives the camera at its node a picture of the usual shape in the middle of the window. Nothing in this client has one: all
/// its cameras fill the window.
/// </summary>
public sealed class AutoCameraRatio : Component
{
    protected override void OnStart()
    {
        var ratio = GameLoop.Current.Screen.Aspect / VertMinusCameraFOV.DesignAspect;
        GameDebuger.Log(ratio);
        var (width, height) = (Math.Min(1, 1 / ratio), Math.Min(1, ratio));
        Node.Get<Camera>()?.Viewport = new Rect((1 - width) / 2, (1 - height) / 2, width, height);
    }
}
