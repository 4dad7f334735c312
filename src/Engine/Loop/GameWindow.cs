using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Why no window can open.</summary>
public enum WindowFault { NoDisplay, NoGraphics }

/// <summary>
/// The game's window: tells the loop what the player does, steps it 30 times a second and draws as many pictures as the machine can.
/// </summary>
public sealed class GameWindow : Host, IDisposable
{
    const string FullScreenKey = "Window.FullScreen", MaximisedKey = "Window.Maximised";

    /// <summary>No screen is read with more.</summary>
    const int MostScale = 4;

    /// <summary>Frames that the system may take to put the window where it was told to. Until then it tells where it was.</summary>
    const int Settling = 15;

    /// <summary>Milliseconds that the start waits for that at most. A desktop that places windows itself never does it.</summary>
    const int Patience = 100;

    readonly GameLoop _loop;
    readonly WindowInput _input;
    readonly DrawSystem _drawing;
    readonly X11Clipboard? _clipboard;
    readonly SleeplessWatch _watch = new();
    readonly FramePace _pace = new();
    bool _closes, _keepsPlace, _isFullScreen, _isMaximised, _isStepping, _isHeld;
    WindowPlace _place, _kept;
    int _settling;

    /// <exception cref="PlatformNotSupportedException">There is no graphics device.</exception>
    /// <param name="loop">Asked for when the window is open, so it can be made meanwhile.</param>
    /// <param name="painting">How the world is drawn; chosen by what the device can do when left out.</param>
    public GameWindow(Func<GameLoop> loop, string title, int width = 1280, int height = 720, Painting? painting = null)
    {
        var log = GraphicsLog.Listen();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint);
        if (OperatingSystem.IsLinux())
            X11.WithoutInputMethod(() => Raylib.InitWindow(width, height, title));
        else
            Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
            throw new PlatformNotSupportedException("The window did not open: " + log.LastWarning);
        if (OperatingSystem.IsLinux())
            X11.HearErrors();
        log.HasWindow = true;
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(WindowPlace.LeastWidth, WindowPlace.LeastHeight);
        GraphicsAdapter = log.Adapter;
        Graphics.Open();
        _loop = loop();
        _loop.Host = this;
        _input = new WindowInput(_loop.Input, Listen);
        _clipboard = OperatingSystem.IsLinux() ? new X11Clipboard() : null;
        _drawing = _loop.Get<DrawSystem>();
        _drawing.WhenWaiting = Listen;
        _drawing.Painting = painting ?? GraphicsAdapters.PaintingFor(GraphicsAdapter);
        TakeSize();
    }

    /// <summary>No window can open, and the program ends as soon as all have heard of it.</summary>
    public static event Action<WindowFault>? Refused;

    public override string Clipboard
    {
        get => _clipboard is null ? Raylib.GetClipboardText_() ?? "" : _clipboard.Text;
        set
        {
            Raylib.SetClipboardText(value);
            _clipboard?.Keep(value);
        }
    }

    public override string Title
    {
        set => Raylib.SetWindowTitle(base.Title = value);
    }

    public override bool FullScreen
    {
        get => _isFullScreen;
        set
        {
            if (value == _isFullScreen)
                return;
            KeepFullScreen(value);
            _settling = Settling;
            // A desktop that gives the screen also puts the window back as it was. The library has to take back only what it did itself.
            var isGiven = OperatingSystem.IsLinux() && X11.AskForFullScreen(value);
            if (value ? isGiven : !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode))
                return;
            // A maximised window would keep its edges, or forget where it was before.
            if (value && _isMaximised)
                Raylib.RestoreWindow();
            Raylib.ToggleBorderlessWindowed();
            if (!value)
                Put(_place, _isMaximised);
        }
    }

    public override bool VerticalSync
    {
        get => Raylib.IsWindowState(ConfigFlags.VSyncHint);
        set
        {
            if (value)
                Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else
                Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }
    }

    /// <summary>
    /// What the system has given. The library's "screen" size may be what the game has asked for, and a desktop that tiles its windows
    /// refuses that. On macOS it is right all the same, and the other one counts finer pixels than the pointer does.
    /// </summary>
    internal static (int Width, int Height) Size => OperatingSystem.IsMacOS()
        ? (Raylib.GetScreenWidth(), Raylib.GetScreenHeight())
        : (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>How much larger than usual the system draws. On Linux it may say so in two places, or in one of them.</summary>
    static float SystemScale => OperatingSystem.IsMacOS() ? 1 // It enlarges windows itself.
        : OperatingSystem.IsLinux() && int.TryParse(Environment.GetEnvironmentVariable("GDK_SCALE"), CultureInfo.InvariantCulture, out var scale)
            ? Math.Max(Raylib.GetWindowScaleDPI().Y, Math.Min(scale, MostScale))
            : Raylib.GetWindowScaleDPI().Y;

    static WindowPlace Place => new((int)Raylib.GetWindowPosition().X, (int)Raylib.GetWindowPosition().Y, Size.Width, Size.Height);

    /// <summary>What the system shows of the window besides its title.</summary>
    public static unsafe void SetIcon(Texture icon)
    {
        fixed (byte* data = icon.Pixels)
            Raylib.SetWindowIcon(new Image { Data = data, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    /// <summary>Fills the window with a picture at once, long before the scene can be drawn.</summary>
    public void Show(Texture picture)
    {
        // A window that has just opened shows only its second picture, and one that has just got another size, its third.
        for (var i = 0; i < 2; i++)
        {
            var before = _loop.Screen.Size;
            Listen();
            TakeSize();
            var window = _loop.Screen.Size;
            if (window != before)
                i = -1;
            var size = picture.Size * Math.Max(window.X / picture.Width, window.Y / picture.Height);
            var place = new Rectangle((window - size) / 2, size);
            Raylib.BeginDrawing();
            Raylib.DrawTexturePro(new Texture2D { Id = picture.Id, Width = picture.Width, Height = picture.Height }, new Rectangle(0, 0, picture.Size), place, Vector2.Zero, 0, Color.White);
            Rlgl.DrawRenderBatchActive();
            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>
    /// Puts the window where it was when the game ended last, as far as today's screens allow, and does so again at the next
    /// start. The first time it is as large as other programs' windows on the same screen.
    /// </summary>
    public void KeepPlace()
    {
        var screens = WorkArea.Of(Enumerable.Range(0, Raylib.GetMonitorCount()).Select(static screen =>
            new WindowPlace((int)Raylib.GetMonitorPosition(screen).X, (int)Raylib.GetMonitorPosition(screen).Y, Raylib.GetMonitorWidth(screen),
                Raylib.GetMonitorHeight(screen))));
        var scale = SystemScale;
        var place = (WindowPlace.Kept ?? Place.Grown(screens, scale)).Within(screens, scale);
        _isMaximised = Preferences.GetInt(MaximisedKey) == 1;
        var fills = Preferences.GetInt(FullScreenKey) == 1;
        // Moving it to where it stands would hold up its first picture.
        if (place != Place || _isMaximised)
        {
            Put(place, _isMaximised);
            // It will fill the screen on which it stands.
            if (fills)
                SpinWait.SpinUntil(() => (Place.X, Place.Y) == (place.X, place.Y), Patience);
        }
        _place = place;
        FullScreen = fills;
        _keepsPlace = true;
    }

    /// <summary>Steps the loop until the game ends.</summary>
    public void Run()
    {
        _watch.Restart();
        _input.HearSystem();
        WindowClicks.GoOn = GoOnWhileHeld;
        while (!QuitAsked)
        {
            Poll();
            if (!StepWhenDue())
                Thread.Sleep(_pace.Due - _watch.Elapsed.TotalSeconds > 0.002 ? 2 : 1);
        }
        End();
    }

    /// <summary>One frame of the usual length, for those who step the window by hand.</summary>
    /// <param name="draws">False for one that nobody needs to see.</param>
    public void Step(bool draws = true)
    {
        Poll();
        Step(1f / GameLoop.FramesPerSecond, draws);
    }

    /// <summary>Writes what the window showed last as a PNG.</summary>
    public unsafe void SaveScreenshot(string path)
    {
        var pixels = _drawing.ReadScreen(out var width, out var height);
        fixed (byte* data = pixels)
        {
            var image = new Image { Data = data, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            if (!Raylib.ExportImage(image, path))
                throw new IOException($"{path}: the screenshot could not be written");
        }
    }

    public void Dispose()
    {
        if (!Graphics.IsReady)
            return;
        _loop.Dispose();
        _input.Dispose();
        _clipboard?.Dispose();
        Graphics.Close();
        Raylib.CloseWindow();
    }

    internal static void TellFault(WindowFault fault) => Refused?.Invoke(fault);

    /// <returns>False when it is too early for the next one.</returns>
    bool StepWhenDue()
    {
        var now = _watch.Elapsed.TotalSeconds;
        if (_pace.Take(now, HasFocus) is not var (seconds, draws))
            return false;
        Step(seconds, draws);
        if (draws)
            _drawing.Took(_watch.Elapsed.TotalSeconds - now);
        return true;
    }

    /// <summary>Windows calls it while the player holds the title or an edge of the window.</summary>
    /// <returns>False in the middle of a step, where no other may begin.</returns>
    bool GoOnWhileHeld()
    {
        if (_isStepping)
            return false;
        _isHeld = true;
        if (!QuitAsked)
            StepWhenDue();
        _isHeld = false;
        return true;
    }

    void Poll()
    {
        WindowClicks.TakeUpGrip();
        Listen();
        if (_closes)
        {
            _closes = false;
            AskToClose();
        }
        if (_input.SwitchesScreen)
        {
            _input.SwitchesScreen = false;
            FullScreen = !FullScreen;
        }
        SetFocus(Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized());
        _input.TellCaret(HasFocus);
    }

    /// <summary>
    /// The library tells only the state at this moment, so it is asked often: while a picture is being drawn, too. The game
    /// hears of it later.
    /// </summary>
    void Listen()
    {
        // The system is still busy with what it told last.
        if (_isHeld)
            return;
        Raylib.PollInputEvents();
        _closes |= Raylib.WindowShouldClose();
        _input.Take();
    }

    void Step(float realSeconds, bool draws)
    {
        _isStepping = true;
        TakeSize();
        _loop.Step(1f / GameLoop.FramesPerSecond, realSeconds, draws);
        if (draws)
        {
            var drawn = Stopwatch.GetTimestamp();
            Raylib.SwapScreenBuffer();
            _pace.Waited(Stopwatch.GetElapsedTime(drawn).TotalSeconds);
        }
        _isStepping = false;
    }

    void TakeSize()
    {
        // On Windows it has no size while it is put away, and nothing needs to be laid out for that.
        if (Raylib.IsWindowMinimized())
            return;
        var isChanged = Size != (_loop.Screen.Width, _loop.Screen.Height);
        _loop.Screen.Resize(Size.Width, Size.Height);
        if (_settling > 0)
        {
            if (--_settling > 0)
                return;
            isChanged = true;
            // A tiling desktop answers with the size of before when it is asked in the middle of a change, and tells the right one only
            // when it is asked again. Others would put a window that has its size elsewhere.
            if (!FullScreen && OperatingSystem.IsLinux() && Size != (_place.Width, _place.Height))
                Raylib.SetWindowSize(_place.Width, _place.Height);
        }
        // Many desktops have a key of their own for full screen. Of what the library has filled they know nothing.
        if (isChanged && OperatingSystem.IsLinux() && !Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode) && X11.IsFullScreen is { } isGiven)
            KeepFullScreen(isGiven);
        // What fills the screen has no place of its own.
        if (!FullScreen)
            TakePlace();
    }

    void TakePlace()
    {
        if (_isMaximised != Raylib.IsWindowMaximized())
        {
            _isMaximised = !_isMaximised;
            if (_keepsPlace)
                Preferences.Set(MaximisedKey, _isMaximised ? 1 : 0);
        }
        if (_isMaximised)
            return;
        var (before, place) = (_place, Place);
        _place = place;
        // While it is being moved there is no need to.
        if (!_keepsPlace || place != before || place == _kept)
            return;
        place.Keep();
        _kept = place;
    }

    /// <summary>For the next start, too.</summary>
    void KeepFullScreen(bool isOn)
    {
        if (_keepsPlace && isOn != _isFullScreen)
            Preferences.Set(FullScreenKey, isOn ? 1 : 0);
        _isFullScreen = isOn;
    }

    void Put(WindowPlace place, bool isMaximised)
    {
        _settling = Settling;
        Raylib.SetWindowSize(place.Width, place.Height);
        Raylib.SetWindowPosition(place.X, place.Y);
        if (isMaximised)
            Raylib.MaximizeWindow();
    }
}
