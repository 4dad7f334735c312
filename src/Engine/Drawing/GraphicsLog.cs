using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Hears what the window library says: its warnings go to the engine's log, and it names the graphics device.</summary>
sealed unsafe class GraphicsLog
{
    /// <summary>No OpenGL, not the version asked for, no such kind of picture, or another reason.</summary>
    static readonly string[] NoWindow = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545", "GLFW: Failed to initialize Window"];

    /// <summary>The display has refused.</summary>
    const string NoDisplay = "GLFW: Failed to initialize GLFW";

    static GraphicsLog _current = new();

    public string Adapter { get; private set; } = "";

    public string LastWarning { get; private set; } = "no reason given";

    /// <summary>What the library complains of from then on ends nothing: an empty clipboard, for one, sounds like a missing device.</summary>
    public bool HasWindow { get; set; }

    public static GraphicsLog Listen()
    {
        _current = new GraphicsLog();
        Raylib.SetTraceLogCallback(&Hear);
        return _current;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments).Trim();
        if (text.StartsWith("> Renderer:", StringComparison.Ordinal))
            _current.Adapter = text["> Renderer:".Length..].Trim();
        if (level < (int)TraceLogLevel.Warning)
            return;
        _current.LastWarning = text;
        Log.Warning(text);
        if (_current.HasWindow)
            return;
        // The library would go on without a window and end in a fault of memory.
        if (text.StartsWith(NoDisplay, StringComparison.Ordinal))
            End(WindowFault.NoDisplay, "No display to open a window on");
        if (NoWindow.Any(reason => text.StartsWith(reason, StringComparison.Ordinal)))
            End(WindowFault.NoGraphics, "The graphics device offers no OpenGL 3.3");
    }

    static void End(WindowFault fault, string reason)
    {
        Log.Error(reason);
        GameWindow.TellFault(fault);
        Environment.Exit(1);
    }
}
