/*
 * Keeps the viewports of the world's and the interface's cameras at the whole window and logs
 * their state. Every update ends in FillWindow, either directly or through ApplyAndLog, which also
 * writes the lines for the log at the start, after a change of size and periodically early on.
 */
using System.Globalization;
using Game.UI;
using Game.World;

namespace Game.App;

/// <summary>Lets the world and the interface fill the window, and notes its shape for those who read a player's log.</summary>
sealed class AspectRuntimeGuard : Component
{
    const double Period = 5, Watch = 30;

    static readonly Rect FullRect = new(0, 0, 1, 1);

    (int Width, int Height) _last;
    double _nextLogTime;

    /// <summary>
    /// Looked up anew at each use, so a camera that is replaced or missing is noticed.
    /// </summary>
    static (string Label, SceneObject? Node)[] Cameras =>
        [("MainCamera", WorldStage.Current.Camera?.Node), ("UILayer/Camera", LayerManager.getUILayer())];

    protected override void OnStart() => ApplyAndLog("Start");

    /// <summary>
    /// A new size goes before the periodic lines. Those come at least 5 seconds apart and end once
    /// RealNow reaches 30, so there are at most six.
    /// </summary>
    protected override void OnUpdate()
    {
        var screen = GameLoop.Current.Screen;
        if (_last != (screen.Width, screen.Height))
            ApplyAndLog("ResolutionChanged");
        else if (Clock.RealNow < Watch && Clock.RealNow >= _nextLogTime)
        {
            _nextLogTime = Clock.RealNow + Period;
            ApplyAndLog("Periodic");
        }
        else
            FillWindow();
    }

    static void FillWindow()
    {
        foreach (var (_, node) in Cameras)
            if (node?.Get<Camera>() is { } camera && camera.Viewport != FullRect)
            {
                // Set and logged just when it differs, or each frame would add a line.
                camera.Viewport = FullRect;
                Log.Info("[AspectRuntimeGuard] force camera full rect: " + node.Name);
            }
    }

    void ApplyAndLog(string reason)
    {
        FillWindow();
        var screen = GameLoop.Current.Screen;
        _last = (screen.Width, screen.Height);
        var safeArea = new Rect(0, 0, screen.Width, screen.Height);
        Write($"reason={reason} screen={screen.Width}x{screen.Height} aspect={screen.Aspect:0.000} safeArea={safeArea} fullscreen={GameLoop.Current.Host.FullScreen}");
        foreach (var (label, node) in Cameras)
            if (node is null)
                Write($"{label} missing");
            else if (node.Get<Camera>() is not { } camera)
                Write($"{label} has no Camera");
            else
                Write($"{label} enabled={camera.Enabled} rect={camera.Viewport} pixelRect={camera.PixelRect} clearFlags={camera.Clear} fov={camera.FieldOfView:0.0}");
    }

    /// <summary>
    /// The parameter must stay a FormattableString: as a string, the numbers would already be
    /// written in the player's culture, perhaps with decimal commas.
    /// </summary>
    static void Write(FormattableString line) => Log.Info("[AspectRuntimeGuard] " + line.ToString(CultureInfo.InvariantCulture));
}
